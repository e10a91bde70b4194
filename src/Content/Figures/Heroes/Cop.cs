using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Law and order, with a stun baton for the latter.</summary>
static class Cop
{
    static readonly Build build = new() { Leg = 0.44f, Stance = 0.15f, Neck = 1.18f, Shoulder = 1.06f, Width = 0.36f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.56f, 0), skull = new(0.43f, 0.42f, 0.41f);

    public static Model Model => new("cop", 2.28f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x344A86, 0x3A3648, 0.12f).Arms(build, 0x3E62B4, 0x3E62B4, Doll.Tan, 0.1f);

        figure.On("Body").Colour(0x3252A0, 0x4C78CC).Blob(new(0, 0.82f, 0), new(0.38f, 0.42f, 0.3f), 0.75f, 16);
        figure.Colour(0x3A3648).Ring(new(0, 0.6f, 0), 0.34f, 0.055f, 16, 0.06f);
        figure.Colour(Doll.Gold).Box(new(0, 0.6f, 0.385f), new(0.15f, 0.12f, 0.05f), 0.02f);
        figure.Slab(new(0.16f, 0.94f, 0.3f), 0.06f, Doll.Star(0.1f));
        figure.Colour(Paint.Team);
        foreach (var side in Doll.Sides)
            figure.Blob(new(side * 0.37f, 1.13f, 0), new(0.16f, 0.075f, 0.16f), 0.8f, 10);
        figure.Push(new(0, 0.98f, 0.3f)).Box(new(0, -0.02f, 0.01f), new(0.09f, 0.26f, 0.05f), 0.02f).Pop();

        figure.Skull(head, Doll.Tan, skull, 0.08f).Face(head, 0x4A3026, 14, 0.165f, 0.385f).Smile(head + new Vector3(0.02f, -0.21f, 0.39f), 0.09f, -0.02f);
        figure.Hair(head, 0x5A3A2A, 62, 84, 106, 0.03f, skull);
        figure.Colour(0x2F4C94, 0x4670C4).Push(head + new Vector3(0, 0.26f, -0.02f), pitch: -7)
            .Lathe(20, (0.42f, -0.06f), (0.43f, 0.1f), (0.63f, 0.28f), (0.58f, 0.38f), (0.3f, 0.43f), (0, 0.44f));
        figure.Colour(0x3A3648).Lathe(20, (0.435f, -0.05f), (0.445f, -0.05f), (0.445f, 0.07f), (0.435f, 0.07f))
            .Blob(new(0, -0.05f, 0.42f), new(0.31f, 0.04f, 0.2f), 0.9f, 12);
        figure.Colour(Doll.Gold).Blob(new(0, 0.15f, 0.5f), new(0.1f, 0.11f, 0.05f), 0.8f, 8).Pop();

        figure.InHand(build).Colour(0x3F3B50).Limb(new(0, -0.16f, 0), new(0, 0.56f, 0), 0.06f, 0.065f, 8);
        figure.Push(new(0, 0.06f, 0), pitch: -90).Limb(default, new(0, 0.16f, 0), 0.045f, 0.045f, 6).Pop();
        figure.Colour(0x6FE3F5).Ring(new(0, 0.4f, 0), 0.075f, 0.03f, 9).Ring(new(0, 0.52f, 0), 0.075f, 0.03f, 9).Ball(new(0, 0.64f, 0), 0.085f, 8).Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 40, Waddle = 4, Lean = 6, Bounce = 0.08f,
            Habit = score => score.Reach("ArmL", (0.5f, 4, 0, -12), (0.58f, -40, 0, 16), (0.86f, -40, 0, 16), (0.95f, 4, 0, -12))
                .Reach("HandL", (0.5f, -20, 0, 30), (0.58f, -46, 0, 20), (0.86f, -46, 0, 20), (0.95f, -20, 0, 30))
                .Turn("HandR", (0.56f, 0, 0, 0), (0.62f, -16, -10, 0), (0.66f, 26, -60, 0), (0.72f, -12, -10, 0), (0.76f, 26, -60, 0), (0.86f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-16, 0, 18), ["HandR"] = new(-64, 22, 0), ["ArmL"] = new(4, 0, -12), ["HandL"] = new(-20, 0, 30) },
        };
        return moves.With(moves.Chop("Strike", 0), moves.Swing("Strike0b", 0, back: true), moves.Thrust("Strike1", 1, 0.7f), moves.Raise("Strike2", 2),
            moves.Spin("StrikeAOE", 2, 0.8f, 1, 0.4f));
    }
}
