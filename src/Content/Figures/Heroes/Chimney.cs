using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The chimney sweep: top hat, sooty nose, and a round brush on a long pole.</summary>
static class Chimney
{
    static readonly Build build = new() { Leg = 0.48f, Stance = 0.14f, Neck = 1.2f, Shoulder = 1.08f, Width = 0.31f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.58f, 0), skull = new(0.42f, 0.41f, 0.4f);

    public static Model Model => new("chimney", 2.62f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x4C5468, 0x3C3848, 0.11f).Arms(build, 0x5C667E, 0x5C667E, 0x4A4658, 0.09f);

        figure.On("Body").Colour(0x49526A, 0x66718C).Blob(new(0, 0.82f, 0), new(0.32f, 0.42f, 0.26f), 0.78f, 14);
        foreach (var row in (int[])[0, 1, 2])
            foreach (var side in Doll.Sides)
                figure.Colour(Doll.Gold).Ball(new(side * 0.11f, 0.66f + row * 0.14f, 0.262f), 0.035f, 6);
        figure.Colour(0xD9B070).Push(new(0, 0.84f, 0), roll: 38).Ring(default, 0.36f, 0.05f, 16).Pop();
        figure.Colour(Paint.Team).Ring(new(0, 1.18f, 0), 0.23f, 0.1f).Push(new(0.16f, 0.98f, -0.3f), pitch: -16, roll: 8)
            .Box(default, new(0.17f, 0.42f, 0.06f), 0.03f).Pop();

        figure.Skull(head, Doll.Tan, skull, 0.085f).Face(head, 0x4A3A3E, -12, 0.16f, 0.375f, 0.95f, 0)
            .Smile(head + new Vector3(-0.04f, -0.19f, 0.385f), 0.12f, 0.05f);
        figure.Colour(0x8A6A58).Shell(head, skull, 0.92f, 0.012f, 104, Doll.Oval(15, 9), 8, 38).Shell(head, skull, 0.92f, 0.012f, 86, Doll.Oval(10, 8), 8, -36);
        figure.Hair(head, 0x4A3A3E, 58, 86, 112, 0.05f, skull);
        figure.Colour(0x3F4660, 0x5A6484).Lathe(20, (0.3f, 1.8f), (0.62f, 1.8f), (0.62f, 1.86f), (0.38f, 1.88f),
            (0.36f, 2.2f), (0.42f, 2.56f), (0.38f, 2.6f), (0, 2.62f));
        figure.Colour(0xE98A3A).Lathe(20, (0.385f, 1.88f), (0.4f, 1.9f), (0.385f, 2.04f), (0.36f, 2.04f));

        figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.6f, 0), new(0, 1.0f, 0), 0.035f, 0.035f, 7);
        figure.Push(new(0, 1.05f, 0), pitch: 90).Colour(0xE98A3A, 0xF2A850);
        for (var i = 0; i < 12; i++)
            figure.Push(default, yaw: i * 30).Push(new(0, 0, 0.25f), pitch: 90).Lathe(5, (0.02f, -0.25f), (0.075f, 0.13f), (0, 0.15f)).Pop().Pop();
        figure.Colour(Doll.Iron).Ball(default, 0.1f, 8).Pop().Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 42, Bounce = 0.1f, Lean = 12, Twist = 12,
            Habit = score => score.Turn("Prop", (0, 0, 0, 0), (0.5f, 0, 0, 0), (0.9f, 0, 0, 720), (1, 0, 0, 720)),
            Stance = new()
            {
                ["ArmR"] = new(-12, 0, 30), ["HandR"] = new(-64, 34, 0), ["Prop"] = new(0, 0, -34), ["ArmL"] = new(4, 0, -8),
                ["HandL"] = new(-30, 0, 0)
            },
        };
        return moves.With(moves.Swing("Strike", 0), moves.Thrust("Strike0b", 0), moves.Chop("Strike1", 1, 0.75f), moves.Dash("Strike2", 2));
    }
}
