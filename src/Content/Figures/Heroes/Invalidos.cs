/*
 * Builds a racer fused with his wheelchair, then writes clips in which the wheels really turn.
 * Sculpt adds a joint at each hub, then hangs chair, wheels, legs, body and tomato launcher on
 * their joints. Moves takes the attack clips from the shared helper but writes its own Walk and
 * Strike1, because rolling replaces stepping. The helper Wheels adds the spin to both by joint
 * name, so the names WheelR and WheelL must agree between Sculpt and Wheels.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The champion racer: nobody in town is faster than his wheelchair, least of all with both rockets lit.</summary>
static class Invalidos
{
    /// <summary>
    /// Wheel radius, and also the hub's height, so the tyre just meets the ground: ring 0.40 plus
    /// tube 0.06 is 0.46. The Walk cycle takes its length from it too, 2π × 0.46 or about 2.89, so
    /// resizing the wheel keeps the roll matched to the road.
    /// </summary>
    const float Wheel = 0.46f;
    static readonly Build build = new() { Leg = 0.56f, Stance = 0.14f, Neck = 1.26f, Shoulder = 1.14f, Width = 0.33f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.64f, 0.02f);

    public static Model Model => new("invalidos", 2.16f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build);
        // The hub joints must exist before the On calls that draw the wheels, and must sit at the
        // wheels' centres, or the wheels would wobble instead of spinning in place.
        foreach (var side in Doll.Sides)
            figure.Joint(side > 0 ? "WheelR" : "WheelL", new(side * 0.5f, Wheel, -0.08f), "Root");

        figure.On("Root").Colour(0x3F4A66).Box(new(0, 0.5f, 0), new(0.72f, 0.1f, 0.62f), 0.03f).Box(new(0, 0.92f, -0.32f), new(0.66f, 0.8f, 0.1f), 0.04f);
        figure.Colour(Doll.Steel).Limb(new(-0.5f, Wheel, -0.08f), new(0.5f, Wheel, -0.08f), 0.05f, 0.05f, 6)
            .Box(new(0, 0.12f, 0.62f), new(0.5f, 0.05f, 0.26f), 0.02f);
        foreach (var side in Doll.Sides)
        {
            figure.Colour(Doll.Steel).Limb(new(side * 0.22f, 0.46f, 0.26f), new(side * 0.22f, 0.13f, 0.6f), 0.035f, 0.035f, 6);
            figure.Colour(0x4C5270).Push(new(side * 0.24f, 0.1f, 0.4f), roll: 90).Ring(default, 0.075f, 0.035f, 9).Pop();

            // Rocket bottles behind the back rest.
            figure.Colour(0xD84A3C, 0xF2705A).Push(new(side * 0.2f, 0.82f, -0.52f), pitch: -8)
                .Lathe(12, (0.07f, -0.42f), (0.15f, -0.34f), (0.15f, 0.2f), (0.09f, 0.38f), (0, 0.44f));
            // The nozzle is drawn before the Pop so that it shares the bottle's position and tilt.
            figure.Colour(Doll.Gold).Lathe(10, (0.15f, -0.56f), (0.08f, -0.4f)).Pop();

            // Roll 90 lays the ring's axis along the axle. Tyre, rim, spokes and hub all use this
            // frame, which ends at the Pop after the hub.
            figure.On(side > 0 ? "WheelR" : "WheelL").Push(new(side * 0.5f, Wheel, -0.08f), roll: 90);
            figure.Colour(0x4C5270).Ring(default, Wheel - 0.06f, 0.06f, 18);
            figure.Colour(0xF5943A).Ring(default, Wheel - 0.14f, 0.03f, 16);
            // Each Box spans the full width of the wheel, so three at 0, 60 and 120 degrees look
            // like six spokes.
            for (var spoke = 0; spoke < 3; spoke++)
                figure.Push(default, yaw: spoke * 60).Box(default, new(0.68f, 0.04f, 0.05f), 0).Pop();
            figure.Colour(Doll.Gold).Ball(default, 0.08f, 7).Pop();

            // The legs are drawn by hand instead of with Legs because he sits: the thigh runs 0.42
            // forward from the hip and the shin drops from there to the foot rest. They still hang
            // on LegR and LegL.
            var hip = new Vector3(side * build.Stance, build.Leg + 0.08f, 0);
            figure.On(side > 0 ? "LegR" : "LegL").Colour(0x5A6C9C).Limb(hip, hip + new Vector3(0, -0.02f, 0.42f), 0.12f, 0.11f)
                .Limb(hip + new Vector3(0, -0.02f, 0.42f), new(hip.X, 0.24f, 0.58f), 0.11f, 0.09f);
            figure.Colour(Doll.Paper).Blob(new(hip.X, 0.2f, 0.66f), new(0.1f, 0.085f, 0.16f), 0.8f);
        }

        figure.Arms(build, 0xF5943A, 0xF5943A, 0x5A4A58, 0.095f);
        figure.On("Body").Colour(0xE57C26, 0xFFA850).Blob(new(0, 0.9f, 0), new(0.33f, 0.4f, 0.26f), 0.8f, 14);
        figure.Colour(Doll.Paper)
            .Slab(new(0.02f, 1.0f, 0.27f), 0.05f, new(-0.1f, 0.16f), new(0.07f, 0.16f), new(0.03f, 0.03f),
                new(0.12f, 0.03f), new(-0.06f, -0.17f), new(-0.01f, -0.02f),
            new(-0.11f, -0.02f));
        figure.Colour(Paint.Team).Ring(new(0, 1.26f, 0), 0.22f, 0.09f).Push(new(0, 1.2f, -0.34f), pitch: -60).Box(default, new(0.3f, 0.4f, 0.05f), 0.02f).Pop();

        figure.Skull(head, Doll.Tan, nose: 0.07f).Face(head, 0x4A3026, 10).Smile(head + new Vector3(0.03f, -0.2f, 0.41f), 0.14f, 0.06f);
        // The helmet's lower edge depends on heading: 48 degrees from the top in front, about 63
        // at heading 60, and 112 from the sides all the way round the back, which leaves the face
        // open. Max is essential, as Pow of a negative cosine with exponent 0.4 would give NaN.
        figure.Colour(0xE2D4BC, 0xFBF2E0).Shell(head, Doll.Head, 0.92f, 0.1f, 0,
            heading => 112 - 64 * MathF.Pow(MathF.Max(0, MathF.Cos(float.DegreesToRadians(heading))), 0.4f), 24);
        figure.Colour(0xE8602C).Shell(head, Doll.Head, 0.92f, 0.135f, -30, Doll.Oval(15, 74, 5), 16);
        figure.Colour(0x4A4658).Push(head + new Vector3(0, 0.3f, 0.06f), pitch: -12).Ring(default, 0.47f, 0.045f, 16, 0.07f).Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(0x7FD4E8).Blob(head + new Vector3(side * 0.17f, 0.33f, 0.47f), new(0.155f, 0.11f, 0.09f), 0.8f, 9);

        // A launcher for ripe tomatoes.
        figure.InHand(build).Push(new(0, 0.06f, 0.16f), pitch: 90)
            .Colour(0x5F7A54, 0x7FA06C).Lathe(12, (0.1f, -0.34f), (0.13f, -0.3f), (0.13f, 0.3f), (0.2f, 0.5f), (0.15f, 0.5f), (0.1f, 0.3f));
        // The tomato spans 0.29 to 0.55 along the barrel, so it shows 0.05 beyond the muzzle at
        // 0.5. The Pops leave the barrel's frame, then InHand.
        figure.Colour(0xE2483A).Ball(new(0, 0.42f, 0), 0.13f, 9).Pop().Pop();
    }

    static Clip[] Moves()
    {
        // Only the Stance is set: his Walk is written below, with the arm, body and root keys of
        // the first half repeated half a cycle later for the second push.
        var moves = new Moves(build)
        {
            Stance = new() { ["ArmR"] = new(-10, 0, 4), ["HandR"] = new(-76, 0, 0), ["ArmL"] = new(14, 0, -10), ["HandL"] = new(-50, 0, 0) },
        };

        // One turn of the wheels for each circumference of road; the free hand pushes twice.
        var roll = moves.Write("Walk", MathF.Tau * Wheel, loops: true)
            .Move("Root", (0, new(-2, 0, 0), default, 1), (0.12f, new(-7, 0, 0), default, 1.01f),
                (0.5f, new(-2, 0, 0), default, 1), (0.62f, new(-7, 0, 0), default, 1.01f))
            .Turn("Body", (0, 14, -6, 0), (0.2f, -6, 4, 0), (0.5f, 14, -6, 0), (0.7f, -6, 4, 0))
            .Turn("Head", (0, -10, 4, 0), (0.2f, 2, -3, 0), (0.5f, -10, 4, 0), (0.7f, 2, -3, 0))
            .Turn("ArmL", (0, 22, 0, -6), (0.2f, -44, 0, -4), (0.36f, -20, 0, -16), (0.5f, 22, 0, -6), (0.7f, -44, 0, -4), (0.86f, -20, 0, -16));
        Wheels(roll, 360);

        // Both rockets lit: the front goes up, and the road goes by.
        var nitro = moves.Write("Strike1", 0.7f)
            .Move("Root", (0, default, default, 1), (0.2f, new(6, 0, 0), new(0, 0, -0.08f), 0.94f), (0.36f, new(-32, 0, 0), new(0, 0.1f, 0.1f), 1.05f),
            (0.74f, new(-26, 0, 0), new(0, 0.08f, 0.1f), 1), (0.9f, new(6, 0, 0), default, 0.95f), (1, default, default, 1))
            .Turn("Body", (0, 0, 0, 0), (0.2f, 16, 0, 0), (0.4f, 18, 0, 0), (0.74f, 20, 0, 0), (1, 0, 0, 0))
            .Reach("ArmL", (0.2f, 20, 0, -10), (0.4f, -150, 0, -24), (0.74f, -160, 0, -24))
            .Fires(1, 0.34f);
        Wheels(nitro, 1080);

        // Any Walk clip the helper returns is filtered out so that the rolling one is the only
        // clip of that name. End turns each hand-written score into a clip, so all tracks, the
        // wheels included, must be added before it.
        return [.. moves.With(moves.Shoot("Strike", 0), moves.Shoot("Strike0b", 0, kick: 1.4f), moves.Shoot("Strike2", 2, 0.8f, 1.8f))
            .Where(clip => clip.Name != "Walk"), roll
            .End(new(0, 0, 1)), nitro.End()];
    }

    /// <summary>
    /// Spins both wheels by the given angle at an even pace, with a third of the angle in each
    /// third of the clip: 360 gives keys at 120, 240 and 360. Pass a whole multiple of 360, as both
    /// callers do (1080 is three turns), so the spokes end where they began.
    /// </summary>
    static void Wheels(Score score, float degrees)
    {
        foreach (var wheel in (string[])["WheelR", "WheelL"])
            score.Turn(wheel, (0, 0, 0, 0), (1 / 3f, degrees / 3, 0, 0), (2 / 3f, degrees * 2 / 3, 0, 0), (1, degrees, 0, 0));
    }
}
