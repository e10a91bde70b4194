/*
 * Describes one hero: Sculpt builds smock, head, hair and brush, Moves the clips, and Model hands
 * both on to be run on first use. Both take their measures from the same build, so a change there
 * moves limbs and joints together. The rainbow colours the paint spots and the hair.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Zedu paints the town, and whoever stands in the way.</summary>
static class Zedu
{
    /// <summary>
    /// Used by position: the hair takes the six in order and the last again on top, the spots take
    /// 0, 4, 2 and 3. The tip of the brush repeats number 4 as a plain value, so change both
    /// together.
    /// </summary>
    static readonly uint[] rainbow = [0xE8484A, 0xF5943A, 0xF7D046, 0x6CC95A, 0x48B4EC, 0x9A62D8];
    static readonly Build build = new() { Leg = 0.42f, Stance = 0.14f, Neck = 1.1f, Shoulder = 0.98f, Width = 0.29f, Arm = 0.25f };
    static readonly Vector3 head = new(0, 1.5f, 0.04f), skull = new(0.43f, 0.41f, 0.41f);

    /// <summary>
    /// The 2.3 counts the hair: the top ball ends at 1.5 + 0.52 + 0.27 = 2.29.
    /// </summary>
    public static Model Model => new("zedu", 2.3f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x5A78C8, 0xF7D046, 0.11f).Arms(build, 0xF2E6D0, Doll.Brown, Doll.Brown, 0.088f);

        figure.On("Body").Colour(0xDCCBB0, 0xF8EEDC).Lathe(16, (0.2f, 0.36f), (0.4f, 0.36f), (0.41f, 0.42f), (0.33f, 0.72f), (0.27f, 0.98f), (0, 1.1f));
        // The smock narrows upwards, so a higher spot has to sit further back: at 0.8 its z is
        // 0.345 - 0.3 * 0.16 = 0.297, just inside the cloth, and its depth of 0.05 lets it show.
        foreach (var (i, x, y) in ((int, float, float)[])[(0, -0.14f, 0.56f), (4, 0.15f, 0.66f), (2, -0.05f, 0.8f), (3, 0.2f, 0.46f)])
            figure.Colour(rainbow[i]).Blob(new(x, y, 0.345f - (y - 0.5f) * 0.16f), new(0.085f, 0.075f, 0.05f), 1, 8);
        figure.Colour(Paint.Team).Ring(new(0, 1.08f, 0.01f), 0.2f, 0.085f).Push(new(-0.16f, 0.9f, 0.28f), roll: -8)
            .Box(default, new(0.12f, 0.34f, 0.06f), 0.03f).Pop();

        figure.Skull(head, Doll.Brown, skull, 0.065f).Face(head, 0x4A2E30, -10, 0.165f, 0.385f, 1.1f, 0xC05A54)
            .Smile(head + new Vector3(0, -0.2f, 0.395f), 0.14f, 0.06f, 0xF6EAD8);
        // Six balls in a ring, 60 degrees apart. Starting at 90 puts two of them at 330 and 30, to
        // the sides of the forehead, and none in its middle. The ring is moved back by 0.12 to
        // keep the hair out of the face.
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * 60 + 90));
            figure.Colour(rainbow[i]).Ball(head + new Vector3(sin * 0.36f, 0.35f - cos * 0.02f, cos * 0.32f - 0.12f), 0.31f, 12);
        }
        figure.Colour(rainbow[5]).Ball(head + new Vector3(0, 0.52f, -0.08f), 0.27f, 12);

        // Handle, steel and bristles are made in the frame of the hand, which stays open until the
        // Pop two statements on.
        figure.InHand(build).Colour(0xB07444, 0xD89A5C).Limb(new(0, -0.45f, 0), new(0, 0.62f, 0), 0.045f, 0.055f, 7);
        figure.Colour(Doll.Steel).Lathe(10, (0.06f, 0.58f), (0.11f, 0.64f), (0.11f, 0.8f));
        // Each piece begins with the ring on which the one before ended, 0.11 at 0.8 and 0.155 at
        // 0.96, so the brush has no gaps.
        figure.Colour(0xF2E0B8).Lathe(10, (0.11f, 0.8f), (0.155f, 0.96f)).Colour(0x48B4EC).Lathe(10, (0.155f, 0.96f), (0.13f, 1.14f), (0, 1.32f)).Pop();
    }

    static Clip[] Moves()
    {
        // The arm has no key before 0.5: he stands still for half of the clip, then paints in the
        // air, and is back at zero by 0.92, before it starts over.
        var moves = new Moves(build)
        {
            Step = 42, Bounce = 0.11f, Lean = 6, Twist = 13, Breath = 2.1f,
            Habit = score => score
                .Turn("ArmR", (0.5f, 0, 0, 0), (0.56f, -30, 14, 0), (0.62f, -56, 0, 0), (0.68f, -40, -30, 0),
                    (0.74f, -14, -16, 0), (0.8f, -36, 10, 0), (0.92f, 0, 0, 0))
                .Turn("Head", (0, 0, 0, 0), (0.3f, 0, 10, 0), (0.6f, -8, 0, 12), (0.8f, -4, 0, -10), (0.95f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-16, 0, 26), ["HandR"] = new(-62, 30, 0), ["HandL"] = new(-24, 0, 0) },
        };
        // One round instead of two, and the shot comes at 0.45 of 0.85 seconds, about 0.38 seconds
        // in, not at the usual 0.2 of the clip.
        return moves.With(moves.Swing("Strike", 0), moves.Chop("Strike0b", 0), moves.Drop("Strike1", 1), moves.Spin("Strike2", 2, 0.85f, 1, 0.45f));
    }
}
