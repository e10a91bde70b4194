using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The mayor, who explains everything and is to blame for most of it.</summary>
static class Mayor
{
    static readonly Build build = new() { Leg = 0.36f, Stance = 0.17f, Neck = 1.2f, Shoulder = 1.06f, Width = 0.44f, Arm = 0.27f };
    static readonly Vector3 head = new(0, 1.58f, 0.02f), skull = new(0.46f, 0.42f, 0.42f), belly = new(0.5f, 0.5f, 0.45f);

    public static Model Model => new("mayor", 2.4f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x4A4A6C, 0x3A3648, 0.15f).Arms(build, 0x4E5584, 0x4E5584, Doll.Paper, 0.12f);
        figure.On("Body").Colour(0x434A76, 0x646CA4).Blob(new(0, 0.76f, 0), belly, 0.86f, 18).Colour(0xF4EBDC)
            .Shell(new(0, 0.76f, 0), belly, 0.86f, 0.02f, 80, Doll.Oval(26, 54), 16);
        figure.Colour(Paint.Team).Push(new(0, 0.8f, 0), roll: 36).Ring(default, 0.52f, 0.045f, 22, 0.12f).Pop();
        for (var i = 0; i < 9; i++)
            figure.Colour(Doll.Gold).Push(new(0, 1.14f, 0.02f), yaw: -80 + i * 20)
                .Ball(new(0, -0.12f * MathF.Cos(float.DegreesToRadians(-80 + i * 20)), 0.4f), 0.06f, 7).Pop();
        figure.Slab(new(0, 0.86f, 0.5f), 0.06f, Doll.Star(0.12f));
        figure.Skull(head, Doll.Rosy, skull, 0.1f).Face(head, 0xE8E2D6, -8, 0.17f, 0.39f);
        foreach (var side in Doll.Sides)
            figure.Colour(0xF2ECE0).Push(head + new Vector3(side * 0.14f, -0.19f, 0.41f), roll: side * 24).Blob(default, new(0.19f, 0.07f, 0.07f), 1, 9).Pop()
                .Blob(head + new Vector3(side * 0.43f, -0.08f, 0.06f), new(0.08f, 0.2f, 0.14f), 1, 8);
        figure.Colour(0x434A76, 0x646CA4).Lathe(20, (0.3f, 1.86f), (0.6f, 1.87f), (0.6f, 1.93f), (0.37f, 1.95f), (0.35f, 2.2f), (0.4f, 2.38f), (0, 2.4f))
            .Colour(Doll.Gold).Ring(new(0, 1.98f, 0), 0.37f, 0.03f, 18, 0.05f);
        figure.InHand(build).Colour(Doll.Gold, 0xFFE07A).Limb(new(0, -0.6f, 0), new(0, 0.4f, 0), 0.04f, 0.04f, 7).Ball(new(0, 0.46f, 0), 0.11f, 9).Pop();
    }

    static Clip[] Moves() => new Moves(build)
    {
        Step = 32, Waddle = 8, Lean = 2, Bounce = 0.05f,
        Habit = score => score.Reach("ArmL", (0.5f, 0, 0, -8), (0.58f, -150, 0, -16), (0.64f, -150, 0, 14),
            (0.7f, -150, 0, -20), (0.76f, -150, 0, 14), (0.9f, 0, 0, -8)),
        Stance = new() { ["ArmR"] = new(-14, 0, 20), ["HandR"] = new(-62, 20, 0), ["ArmL"] = new(0, 0, -8), ["HandL"] = new(-16, 0, 0) },
    }.Common();
}
