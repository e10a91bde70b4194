using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The biggest of the cast: a barrel of a man with a cleaver to match.</summary>
static class Butcher
{
    static readonly Build build = new() { Leg = 0.4f, Stance = 0.2f, Neck = 1.32f, Shoulder = 1.14f, Width = 0.5f, Arm = 0.3f };
    static readonly Vector3 head = new(0, 1.68f, 0.03f), skull = new(0.42f, 0.4f, 0.4f), belly = new(0.56f, 0.54f, 0.48f);

    public static Model Model => new("butcher", 2.55f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x54465E, Doll.Leather, 0.16f).Arms(build, 0xE0523C, Doll.Rosy, Doll.Rosy, 0.14f);

        figure.On("Body").Colour(0xC84434, 0xE85A42).Blob(new(0, 0.82f, 0), belly, 0.85f, 18);
        figure.Colour(Doll.Paper).Shell(new(0, 0.82f, 0), belly, 0.85f, 0.03f, 96, Doll.Oval(50, 62, 3.4f), 20);
        figure.Colour(0xDB6A55).Shell(new(0, 0.82f, 0), belly, 0.85f, 0.042f, 78, Doll.Oval(8, 7), 9, 14)
            .Shell(new(0, 0.82f, 0), belly, 0.85f, 0.042f, 108, Doll.Oval(11, 8), 9, -16);
        figure.Colour(Paint.Team).Ring(new(0, 1.28f, 0.02f), 0.3f, 0.1f).Blob(new(0.1f, 1.16f, 0.4f), new(0.13f, 0.14f, 0.07f), 0.7f, 8);

        figure.Skull(head, Doll.Rosy, skull, 0.095f).Face(head, 0x6A3A26, 10, 0.16f, 0.375f, 0.95f);
        foreach (var side in Doll.Sides)
            figure.Colour(0x6A3A26).Push(head + new Vector3(side * 0.13f, -0.2f, 0.39f), roll: side * 14).Blob(default, new(0.17f, 0.065f, 0.07f), 1, 9).Pop();
        figure.Colour(0xE6DCCB, 0xFBF4E6).Lathe(18, (0.35f, 1.9f), (0.36f, 2.1f), (0.47f, 2.28f), (0.46f, 2.42f), (0.3f, 2.53f), (0, 2.56f));

        figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.14f, 0), new(0, 0.2f, 0), 0.06f, 0.055f);
        figure.Push(new(0, 0.2f, 0), yaw: -90).Colour(0xB9C2D4, 0xD6DCE8)
            .Slab(default, 0.07f, new(-0.09f, 0), new(0.3f, -0.02f), new(0.34f, 0.28f), new(0.3f, 0.58f), new(-0.1f, 0.6f)).Pop().Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 34, Waddle = 8, Lean = 6, Bounce = 0.06f,
            Habit = score => score.Turn("HandR", (0.54f, 0, 0, 0), (0.6f, -26, 0, 0), (0.65f, 16, 0, 0),
                (0.72f, -22, 0, 0), (0.77f, 16, 0, 0), (0.86f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-16, 0, 12), ["HandR"] = new(-64, 14, 0), ["Prop"] = new(0, 0, -70), ["HandL"] = new(-14, 0, 0) },
        };
        return moves.With(moves.Chop("Strike", 0), moves.Swing("Strike0b", 0, back: true), moves.Spin("Strike1", 1, 1, 3), moves.Leap("Strike2", 2));
    }
}
