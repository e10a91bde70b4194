using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// How one figure on two legs carries itself. All of the cast walk, strike and fall by the same few moves;
/// the measures below give each its own manner.
/// </summary>
sealed partial class Moves(Build build)
{
    /// <summary>How arms, hands and prop are held at rest, in degrees from hanging down.</summary>
    public Dictionary<string, Vector3> Stance { get; init; } = [];

    /// <summary>Degrees that a leg swings forward and back.</summary>
    public float Step { get; init; } = 40;
    public float Bounce { get; init; } = 0.09f;

    /// <summary>Degrees that the body leans forward, rolls from foot to foot, and turns with the arms.</summary>
    public float Lean { get; init; } = 9;
    public float Waddle { get; init; } = 4;
    public float Twist { get; init; } = 9;
    public float ArmSwing { get; init; } = 34;

    /// <summary>How much of the swing the hand with the prop takes part in.</summary>
    public float PropSwing { get; init; } = 0.4f;

    /// <summary>Seconds of one breath.</summary>
    public float Breath { get; init; } = 2.4f;

    /// <summary>Joints of what hangs loose, such as hair or a cape, with the degrees it swings out behind the movement.</summary>
    public (string Joint, float Degrees)[] Trails { get; init; } = [];

    /// <summary>What the figure does while it waits, from the middle of the idle clip on.</summary>
    public Action<Score>? Habit { get; init; }

    /// <summary>Adds what only this figure has, such as a turning propeller.</summary>
    public Action<Score, string>? Extra { get; init; }

    /// <summary>All that a soldier or a creature needs.</summary>
    public Clip[] Common() =>
        [Idle(), Walk(), Hit(), Die(), Cheer(), Chop("Strike", 0), Swing("Strike0b", 0),
            Swing("Strike1", 1, back: true), Slam("Strike2", 2)];

    /// <summary>All that a hero needs besides its own strikes.</summary>
    public Clip[] With(params Clip[] strikes) => [Idle(), Walk(), Hit(), Die(), Cheer(), Touchdown(), Pass(), .. strikes];

    /// <summary>Two breaths; in the second one there is time for a habit.</summary>
    public Clip Idle()
    {
        var score = Write("Idle", Breath * 2, loops: true)
            .Move("Body", (0, default, default, 1), (0.25f, new(2, 0, 0), new(0, -0.012f, 0), 1.025f), (0.5f, default, default, 1),
                (0.75f, new(2, 0, 0), new(0, -0.012f, 0), 1.025f))
            .Turn("Head", (0, 0, 0, 0), (0.12f, -2, 9, 2), (0.3f, 1, 7, 1), (0.42f, 0, -6, -2), (0.54f, 0, 0, 0))
            .Turn("ArmR", (0, 0, 0, 0), (0.25f, -3, 0, 4), (0.5f, 0, 0, 0), (0.75f, -3, 0, 4))
            .Turn("ArmL", (0, 0, 0, 0), (0.25f, 3, 0, -5), (0.5f, 0, 0, 0), (0.75f, 3, 0, -5));
        Habit?.Invoke(score);
        return score.End();
    }

    /// <summary>A light run. A foot rests on the ground for a third of each cycle, and moves back as fast as the figure moves on.</summary>
    public Clip Walk()
    {
        const float stand = 0.34f;
        var length = 2 * build.Leg * MathF.Sin(float.DegreesToRadians(Step)) / stand; // seconds at 1 unit a second
        var score = Write("Walk", length, loops: true);

        (float At, Vector3, Vector3, float)[] right =
        [
            (0, new(-Step, 0, 0), default, 1),
            (stand / 2, default, default, 1),
            (stand, new(Step, 0, 0), default, 1),
            (0.5f, new(Step * 1.35f, 0, 0), new(0, 0.05f, -0.04f), 1),
            (0.74f, new(-Step * 0.5f, 0, 0), new(0, 0.13f, 0.04f), 1),
            (0.9f, new(-Step * 1.2f, 0, 0), new(0, 0.04f, 0), 1),
        ];
        // The other leg does the same half a cycle later.
        var left = new (float At, Vector3, Vector3, float)[right.Length];
        for (var i = 0; i < left.Length; i++)
        {
            left[i] = right[(i + 3) % right.Length];
            left[i].At = (left[i].At + 0.5f) % 1;
        }
        score.Move("LegR", right).Move("LegL", left);

        // Lowest in the middle of each stand, highest between them.
        score.Move("Root",
            (0.15f, new(0, 0, -Waddle), new(0, -Bounce * 0.35f, 0), 0.97f), (0.42f, new(0, 0, -Waddle * 0.3f), new(0, Bounce, 0), 1.03f),
            (0.65f, new(0, 0, Waddle), new(0, -Bounce * 0.35f, 0), 0.97f), (0.92f, new(0, 0, Waddle * 0.3f), new(0, Bounce, 0), 1.03f));
        score.Turn("Body", (0, Lean, Twist, 0), (0.25f, Lean + 3, 0, 0), (0.5f, Lean, -Twist, 0), (0.75f, Lean + 3, 0, 0));
        score.Turn("Head", (0.05f, -Lean * 0.6f, -Twist * 0.7f, 0), (0.3f, -Lean * 0.6f - 4, 0, 0),
            (0.55f, -Lean * 0.6f, Twist * 0.7f, 0), (0.8f, -Lean * 0.6f - 4, 0, 0));
        score.Turn("ArmR", (0, ArmSwing * PropSwing, 0, 4), (0.5f, -ArmSwing * PropSwing, 0, 4));
        score.Turn("ArmL", (0, -ArmSwing, 0, -6), (0.5f, ArmSwing, 0, -6));
        score.Turn("HandL", (0.05f, -50, 0, 0), (0.55f, -25, 0, 0));
        return score.End(new(0, 0, 1));
    }

    /// <summary>For those without feet.</summary>
    public Clip Float() => Write("Walk", 1.6f, loops: true)
        .Move("Root", (0, new(10, 0, 4), default, 1), (0.25f, new(14, 0, 0), new(0, 0.14f, 0), 1.04f), (0.5f, new(10, 0, -4), default, 1),
        (0.75f, new(14, 0, 0), new(0, 0.14f, 0), 1.04f))
        .Turn("ArmR", (0, 0, 0, 0), (0.5f, -16, 0, 8)).Turn("ArmL", (0, -16, 0, -8), (0.5f, 0, 0, 0)).End(new(0, 0, 1));

    public Clip Hit() => Write("Hit", 0.4f)
        .Move("Root", (0, default, default, 1), (0.2f, new(-9, 8, 0), new(0, 0, -0.09f), 0.93f),
            (0.5f, new(4, -3, 0), default, 1.02f), (1, default, default, 1))
        .Turn("Head", (0, 0, 0, 0), (0.25f, -22, -14, 8), (0.55f, 10, 5, -3), (1, 0, 0, 0))
        .Turn("ArmL", (0, 0, 0, 0), (0.25f, -40, 0, -50), (1, 0, 0, 0))
        .Turn("ArmR", (0, 0, 0, 0), (0.25f, -20, 0, 35), (1, 0, 0, 0))
        .End();

    /// <summary>Reels, tips over backward, bounces once and stays down.</summary>
    public Clip Die() => Write("Die", 1.3f)
        .Move("Root",
            (0, default, default, 1), (0.12f, new(12, 0, 5), new(0, 0, 0.04f), 0.9f), (0.3f, new(-14, 20, -7), new(0, 0, -0.1f), 1.06f),
            (0.56f, new(-88, 26, 0), new(0, 0.19f, -0.1f), 0.97f), (0.68f, new(-80, 26, 0), new(0, 0.36f, -0.14f), 1),
            (0.8f, new(-90, 26, 0), new(0, 0.19f, -0.16f), 0.98f), (1, new(-90, 26, 0), new(0, 0.19f, -0.16f), 1))
        .Turn("Head", (0, 0, 0, 0), (0.15f, 18, 0, 0), (0.35f, -25, 20, 0), (0.56f, 22, 0, 0), (0.7f, -8, 12, 0), (1, -4, 18, 6))
        .Turn("ArmR", (0, 0, 0, 0), (0.3f, -60, 0, 50), (0.56f, -120, 0, 60), (0.75f, -40, 0, 72), (1, -30, 0, 74))
        .Turn("ArmL", (0, 0, 0, 0), (0.3f, -70, 0, -60), (0.56f, -130, 0, -50), (0.75f, -30, 0, -70), (1, -25, 0, -72))
        .Turn("LegR", (0, 0, 0, 0), (0.3f, -10, 0, 0), (0.56f, -55, 0, 8), (0.78f, -4, 0, 12), (1, -2, 0, 14))
        .Turn("LegL", (0, 0, 0, 0), (0.3f, 10, 0, 0), (0.6f, -70, 0, -8), (0.84f, -8, 0, -10), (1, -3, 0, -12))
        .Say(1, "FinishedDeadAnimation")
        .End();

    /// <summary>Two hops with a fist in the air.</summary>
    public Clip Cheer() => Write("Cheer", 1.2f, loops: true)
        .Move("Root",
            (0, default, default, 0.94f), (0.2f, new(0, 10, 0), new(0, 0.34f, 0), 1.06f), (0.42f, default, default, 0.9f), (0.5f, default, default, 0.94f),
            (0.7f, new(0, -10, 0), new(0, 0.34f, 0), 1.06f), (0.92f, default, default, 0.9f))
        .Turn("Head", (0, 8, 0, 0), (0.22f, -16, 8, 0), (0.5f, 8, 0, 0), (0.72f, -16, -8, 0))
        .Turn("ArmR", (0, -90, 0, 0), (0.22f, -165, 0, -14), (0.5f, -100, 0, 0), (0.72f, -165, 0, -14))
        .Turn("ArmL", (0, -60, 0, -20), (0.22f, -160, 0, 20), (0.5f, -70, 0, -20), (0.72f, -160, 0, 20))
        .Turn("LegR", (0, 0, 0, 0), (0.2f, -25, 0, 12), (0.42f, 0, 0, 0), (0.7f, 30, 0, 8), (0.92f, 0, 0, 0))
        .Turn("LegL", (0, 0, 0, 0), (0.2f, 30, 0, -8), (0.42f, 0, 0, 0), (0.7f, -25, 0, -12), (0.92f, 0, 0, 0))
        .End();

    public Score Write(string name, float length, bool loops = false)
    {
        var score = new Score(name, length, Stance, loops);
        Extra?.Invoke(score, name);
        foreach (var (joint, degrees) in Trails)
        {
            (float, float, float, float)[] keys = name switch
            {
                "Idle" => [(0, 0, 0, 0), (0.55f, degrees * 0.25f, 0, 0)],
                "Walk" => [(0.08f, degrees, 0, 5), (0.3f, degrees * 0.35f, 0, 0), (0.58f, degrees, 0, -5), (0.8f, degrees * 0.35f, 0, 0)],
                "Cheer" => [(0, degrees, 0, 0), (0.25f, -degrees * 0.6f, 0, 0), (0.5f, degrees, 0, 0), (0.75f, -degrees * 0.6f, 0, 0)],
                _ => [(0, 0, 0, 0), (0.3f, -degrees * 0.5f, 0, 0), (0.48f, degrees * 1.4f, 0, 0), (0.64f, degrees * 0.3f, 0, 0),
                    (0.8f, degrees * 0.6f, 0, 0), (1, 0, 0, 0)],
            };
            score.Turn(joint, keys);
        }
        return score;
    }
}
