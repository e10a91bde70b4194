/*
 * Shapes the tall bearded man and his furled umbrella, and supplies his clips. Model carries
 * Sculpt and Moves to the engine as callbacks that share build. The custom skull radii go to
 * Skull, Beard and Hair alike, since each wraps the same head. In Moves the left arm's resting
 * pose appears twice, in Stance and in Habit, and the two must agree.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Tall and thin, mostly beard; his umbrella is not for rain.</summary>
static class Hipster
{
    static readonly Build build = new() { Leg = 0.56f, Stance = 0.13f, Neck = 1.36f, Shoulder = 1.24f, Width = 0.29f, Arm = 0.28f };
    static readonly Vector3 head = new(0, 1.76f, 0), skull = new(0.41f, 0.42f, 0.4f);

    public static Model Model => new("hipster", 2.5f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x4B5878, 0xC98A4A, 0.1f).Arms(build, 0x2FA79B, 0x2FA79B, Doll.Fair, 0.085f);

        figure.On("Body").Colour(0x238A82, 0x3BBBAE).Blob(new(0, 0.94f, 0), new(0.29f, 0.44f, 0.23f), 0.8f, 14);
        // Same centre and radii as the Blob before it, so the shirt lies 0.015 above the jacket;
        // edit them as a pair.
        figure.Colour(Doll.Paper).Shell(new(0, 0.94f, 0), new(0.29f, 0.44f, 0.23f), 0.8f, 0.015f, 80, Doll.Oval(14, 50), 10);
        figure.Colour(Paint.Team).Ring(new(0, 1.33f, 0), 0.22f, 0.1f).Push(new(-0.17f, 1.1f, 0.27f), roll: 6)
            .Box(default, new(0.16f, 0.46f, 0.07f), 0.03f).Pop();

        figure.Skull(head, Doll.Fair, skull, 0.08f).Face(head, 0x7A4226, -6, 0.155f, 0.375f, 0.85f, 0);
        figure.Beard(head, skull, 0xC2622C, 0xE08A44, new(0.27f, 0.3f, 0.2f));
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0xB25526).Push(head + new Vector3(side * 0.13f, -0.17f, 0.42f), roll: side * -16).Blob(default, new(0.17f, 0.05f, 0.06f), 1, 8).Pop();
            figure.Colour(0x3A3448).Push(head + new Vector3(side * 0.165f, 0.01f, 0.41f), pitch: 90).Ring(default, 0.13f, 0.026f, 12).Pop();
        }
        figure.Hair(head, 0x8A4A28, 50, 74, 112, 0.05f, skull);
        figure.Colour(0x7A3F22, 0xA05A30).Blob(head + new Vector3(0, 0.5f, -0.1f), new(0.17f, 0.17f, 0.17f), 1, 11);

        figure.InHand(build).Colour(Doll.Wood)
            .Rope(7, (new(0, 0.1f, 0), 0.035f), (new(0, -0.22f, 0), 0.035f), (new(0, -0.33f, 0.05f), 0.035f),
                (new(0, -0.35f, 0.14f), 0.035f), (new(0, -0.27f, 0.19f), 0.035f));
        // The furled cloth starts at 0.06, below the handle's top at 0.1, and tapers to 0.02 at
        // height 1.05, so it hides both joins. The gold band's radius of 0.12 is the cloth's own
        // radius at height 0.62; reshape the cloth and the band needs a new radius. The Pop after
        // the tip leaves InHand.
        figure.Colour(0xD8503E, 0xF58A54).Lathe(10, (0.05f, 0.06f), (0.17f, 0.16f), (0.14f, 0.5f), (0.06f, 0.98f), (0.02f, 1.05f));
        figure.Colour(Doll.Gold).Ring(new(0, 0.62f, 0), 0.12f, 0.025f, 10).Limb(new(0, 1.0f, 0), new(0, 1.16f, 0), 0.022f, 0.015f, 5).Pop();
    }

    static Clip[] Moves()
    {
        // Habit uses Reach here, whose first and last keys repeat the Stance: (6, 0, -14) for ArmL
        // and (-50, 0, 40) for HandL. Alter one of those Stance angles without its keys and the
        // arm jumps when the beard stroke begins and ends. Between them the arm rocks from -58 to
        // -50 and back, which makes the strokes.
        var moves = new Moves(build)
        {
            Step = 34, Waddle = 3, Lean = 2, Bounce = 0.07f, Twist = 14,
            Habit = score => score.Reach("ArmL", (0.5f, 6, 0, -14), (0.6f, -58, 0, 30), (0.68f, -50, 0, 26),
                (0.74f, -60, 0, 30), (0.82f, -50, 0, 26), (0.94f, 6, 0, -14))
                .Reach("HandL", (0.5f, -50, 0, 40), (0.6f, -112, 0, 20), (0.82f, -100, 0, 20), (0.94f, -50, 0, 40)),
            Stance = new()
            {
                ["Body"] = new(-4, 0, 0), ["ArmR"] = new(-14, 0, 20), ["HandR"] = new(-56, 30, 0), ["ArmL"] = new(6, 0, -14),
                ["HandL"] = new(-50, 0, 40)
            },
        };
        return moves.With(moves.Thrust("Strike", 0), moves.Swing("Strike0b", 0, back: true), moves.Spin("Strike1", 1, 0.8f, 1), moves.Raise("Strike2", 2),
            moves.Slam("StrikeAOE", 0, 0.8f));
    }
}
