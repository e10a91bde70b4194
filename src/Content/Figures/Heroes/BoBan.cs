using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A panda who learned one trade, fireworks, and stopped being careful long ago.</summary>
static class BoBan
{
    const uint Dark = 0x45405A, Pale = 0xF6EEDF;
    static readonly Build build = new() { Leg = 0.34f, Stance = 0.19f, Neck = 1.14f, Shoulder = 1.0f, Width = 0.42f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.54f, 0.04f), skull = new(0.52f, 0.44f, 0.44f), belly = new(0.5f, 0.5f, 0.44f);

    public static Model Model => new("bo_ban", 2.14f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, Dark, Dark, 0.17f).Arms(build, Dark, Dark, Dark, 0.135f);

        figure.On("Body").Colour(0xE2D8C8, Pale).Blob(new(0, 0.74f, 0), belly, 0.88f, 18);
        figure.Colour(0xB4283A, 0xDD3F4E).Shell(new(0, 0.74f, 0), belly, 0.88f, 0.035f, 0, heading => heading is < 30 or > 330 ? 26 : 96, 24);
        figure.Colour(Doll.Gold).Ring(new(0, 0.66f, 0), 0.5f, 0.05f, 18);
        figure.Blob(new(0, 0.66f, 0.48f), new(0.1f, 0.1f, 0.05f), 0.8f, 8);
        figure.Colour(Paint.Team).Ring(new(0, 1.17f, 0.02f), 0.25f, 0.09f);

        figure.On("Head").Colour(Pale).Blob(head, skull, 0.92f, 18);
        foreach (var side in Doll.Sides)
        {
            figure.Colour(Dark).Blob(head + new Vector3(side * 0.38f, 0.38f, -0.04f), new(0.17f, 0.17f, 0.1f), 1, 10);
            figure.Shell(head, skull, 0.92f, 0.018f, 92, Doll.Oval(17, 21), 10, side * 25);
            figure.Colour(0xFFFFFF).Blob(head + new Vector3(side * 0.17f, 0.02f, 0.425f), new(0.06f, 0.075f, 0.035f), 1, 8);
            figure.Colour(Doll.Ink).Blob(head + new Vector3(side * 0.162f, 0.015f, 0.452f), new(0.036f, 0.05f, 0.02f), 1, 7);
        }
        figure.Colour(0xFFF9EE).Blob(head + new Vector3(0, -0.17f, 0.37f), new(0.19f, 0.13f, 0.13f), 1, 10);
        figure.Colour(Dark).Blob(head + new Vector3(0, -0.1f, 0.49f), new(0.075f, 0.05f, 0.04f), 1, 8);
        figure.Smile(head + new Vector3(0, -0.2f, 0.49f), 0.08f, 0.04f, Dark);
        figure.Colour(0xDD3F4E).Push(head + new Vector3(0, 0.2f, 0), pitch: -6).Ring(default, 0.49f, 0.04f, 18, 0.06f).Pop();

        foreach (var (side, colour) in ((float, uint)[])[(-0.24f, 0x5BC0E8), (0, 0xF5C93C), (0.24f, 0x7CCB5A)])
            figure.On("Body").Push(new(side, 0.95f, -0.5f), pitch: -8, roll: side * -50).Colour(colour).Lathe(9, (0.1f, -0.3f), (0.1f, 0.28f))
                .Colour(0xE2483A).Lathe(9, (0.15f, 0.28f), (0, 0.52f)).Pop();

        figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.5f, 0), new(0, 0.3f, 0), 0.035f, 0.035f, 6);
        figure.Colour(0xF5C93C).Lathe(12, (0, 0.22f), (0.16f, 0.22f), (0.16f, 0.82f)).Colour(0xDD3F4E)
            .Lathe(12, (0.165f, 0.42f), (0.17f, 0.42f), (0.17f, 0.62f), (0.165f, 0.62f))
            .Lathe(12, (0.15f, 0.82f), (0.25f, 0.82f), (0.12f, 1.08f), (0, 1.24f)).Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 34, Waddle = 10, Lean = 5, Bounce = 0.06f, Breath = 2.6f,
            Habit = score => score.Reach("ArmL", (0.5f, 0, 0, 0), (0.6f, -34, 0, 34), (0.67f, -20, 0, 34),
                (0.74f, -36, 0, 34), (0.81f, -20, 0, 34), (0.92f, 0, 0, 0))
                .Reach("HandL", (0.5f, -20, 0, 0), (0.6f, -66, 0, 60), (0.82f, -66, 0, 60), (0.92f, -20, 0, 0)),
            Stance = new() { ["ArmR"] = new(-14, 0, 18), ["HandR"] = new(-66, 24, 0), ["HandL"] = new(-20, 0, 0) },
        };
        return moves.With(moves.Shoot("Strike", 0, 0.75f, lets: true), moves.Throw("Strike0b", 0, 0.75f, lets: true), moves.Raise("Strike1", 1, lets: true),
            moves.Shoot("Strike2", 2, 0.9f, 1.6f, lets: true));
    }
}
