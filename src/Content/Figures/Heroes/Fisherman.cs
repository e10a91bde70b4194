/*
 * Gives the old fisherman his mesh, his rod and his clips. Reading Model passes the engine two
 * callbacks, Sculpt for the shape and Moves for the animation. Both work from the same build
 * proportions, so skeleton, limbs and poses agree. Sculpt has to lay down the bones first, because
 * the parts that follow hang on named joints; everything on the head is placed as an offset from
 * the shared head point.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>An old salt in yellow oilskins who never goes anywhere without his rod.</summary>
static class Fisherman
{
    static readonly Build build = new() { Leg = 0.36f, Stance = 0.17f, Neck = 1.14f, Shoulder = 1.0f, Width = 0.36f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.5f, 0.02f);

    public static Model Model => new("fisherman", 2.12f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x3E7C78, 0x2F6A68, 0.145f).Arms(build, 0xF4C430, 0xF4C430, Doll.Rosy, 0.115f);

        figure.On("Body").Colour(0xE0A81E, 0xFFD548).Lathe(18, (0.3f, 0.24f), (0.47f, 0.24f), (0.48f, 0.3f),
            (0.43f, 0.6f), (0.36f, 0.92f), (0.24f, 1.1f), (0, 1.16f));
        // Toggles climb the coat and step inward with it: they sit at heights 0.42, 0.62 and 0.82
        // and depths 0.465, 0.425 and 0.385, close to the Lathe radii at those heights (about
        // 0.46, 0.43 and 0.38). Reshape the coat alone and they sink in or float.
        foreach (var row in (int[])[0, 1, 2])
            figure.Colour(0x6A4A34).Push(new(0, 0.42f + row * 0.2f, 0.465f - row * 0.04f), roll: 90)
                .Limb(new(0, -0.05f, 0), new(0, 0.05f, 0), 0.028f, 0.028f, 6).Pop();
        figure.Colour(Paint.Team).Ring(new(0, 1.1f, 0), 0.26f, 0.1f);

        figure.Skull(head, Doll.Rosy, nose: 0.085f).Face(head, 0xE8E2D6, -4);
        figure.Beard(head, Doll.Head, 0xD8D2C8, 0xF2ECE0, new(0.28f, 0.22f, 0.2f));
        foreach (var side in Doll.Sides)
            figure.Colour(0xFBF6EA).Push(head + new Vector3(side * 0.12f, -0.18f, 0.43f), roll: side * 12).Blob(default, new(0.15f, 0.055f, 0.06f), 1, 8).Pop();

        // A sou'wester: short in front, long behind.
        figure.Colour(0xE8B224, 0xFFDA52).Shell(head + new Vector3(0, 0.06f, -0.02f), Doll.Head, 0.92f, 0.07f, -10, _ => 68, 20);
        // In the brim, u runs round the head and v from crown to edge. Negative sin is the back,
        // so Max adds width and droop only there: at v = 1 the front is 0.2 wide and falls 0.02,
        // while straight behind it is 0.44 wide and falls 0.32. The second Surface is the
        // underside, 0.03 lower with its normals reversed, so both formulas must change together.
        figure.Colour(0xE8B224).Surface(22, 2, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            var wide = v * (0.2f + 0.24f * MathF.Max(0, -sin));
            return (head + new Vector3(cos * (0.45f + wide), 0.27f - (0.02f + 0.3f * MathF.Max(0, -sin)) * v, sin * (0.44f + wide)),
                new(cos * 0.3f, 1, sin * 0.3f));
        }).Surface(22, 2, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            var wide = v * (0.2f + 0.24f * MathF.Max(0, -sin));
            return (head + new Vector3(cos * (0.45f + wide), 0.24f - (0.02f + 0.3f * MathF.Max(0, -sin)) * v, sin * (0.44f + wide)),
                new(-cos * 0.3f, -1, -sin * 0.3f));
        });

        figure.InHand(build).Colour(0x8A5A3A, 0xC08A54)
            .Rope(6, (new(0, -0.3f, 0), 0.045f), (new(0, 0.2f, 0), 0.04f), (new(0, 0.8f, 0.05f), 0.03f),
                (new(0, 1.3f, 0.2f), 0.025f), (new(0, 1.62f, 0.42f), 0.02f));
        figure.Colour(Doll.Iron).Push(new(0, 0.16f, 0.09f), roll: 90).Lathe(10, (0, -0.06f), (0.1f, -0.06f), (0.1f, 0.06f), (0, 0.06f)).Pop();
        // The line starts at the last point of the rod and ends inside the float, which spans 0.86
        // to 1.06 and so also hides the top of the hook at 0.88.
        figure.Colour(0xF4EBDC).Limb(new(0, 1.62f, 0.42f), new(0, 1.0f, 0.5f), 0.012f, 0.012f, 4);
        figure.Colour(0xE2483A, 0xF6EEE0).Ball(new(0, 0.96f, 0.5f), 0.1f, 9);
        figure.Colour(Doll.Steel).Rope(5, (new(0, 0.88f, 0.5f), 0.022f), (new(0, 0.74f, 0.5f), 0.022f),
            (new(0, 0.68f, 0.56f), 0.022f), (new(0, 0.74f, 0.64f), 0.02f)).Pop();
    }

    static Clip[] Moves()
    {
        // Both Habit tracks start and finish on zero, so hand and head leave the cast as they
        // entered it.
        var moves = new Moves(build)
        {
            Step = 36, Waddle = 7, Lean = 5, Bounce = 0.05f, Breath = 2.8f,
            Habit = score => score.Turn("HandR", (0.56f, 0, 0, 0), (0.62f, 22, 0, 0), (0.68f, -26, 0, 0), (0.76f, 6, 0, 0), (0.84f, 0, 0, 0))
                .Turn("Head", (0, 0, 0, 0), (0.3f, 6, 0, 0), (0.64f, -6, 14, 0), (0.8f, -6, 14, 0), (0.95f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-16, 0, 20), ["HandR"] = new(-54, 24, 0), ["HandL"] = new(-16, 0, 0) },
        };
        return moves.With(moves.Chop("Strike", 0), moves.Swing("Strike0b", 0), moves.Throw("Strike1", 1, 0.85f), moves.Slam("Strike2", 2));
    }
}
