using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The biggest of the cast: a barrel of a man with a cleaver to match.</summary>
static class Butcher
{
    static readonly Build build = new() { Leg = 0.4f, Stance = 0.2f, Neck = 1.32f, Shoulder = 1.16f, Width = 0.5f, Arm = 0.3f };
    static readonly Vector3 head = new(0, 1.68f, 0.03f);

    public static Model Model => new("butcher", 2.55f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0x54465E, Doll.Leather, 0.16f).Arms(build, 0xE0523C, Doll.Rosy, Doll.Rosy, 0.14f);

        figure.On("Body").Colour(0xE0523C).Blob(new(0, 0.82f, 0), new(0.56f, 0.54f, 0.48f), 0.85f, 18);
        figure.Colour(Doll.Paper).Blob(new(0, 0.74f, 0.2f), new(0.4f, 0.44f, 0.34f), 0.62f, 14);
        figure.Colour(0xD8604C).Blob(new(-0.12f, 0.95f, 0.51f), new(0.07f, 0.06f, 0.03f), 1, 7).Blob(new(0.14f, 0.66f, 0.53f), new(0.1f, 0.07f, 0.03f), 1, 7);
        figure.Colour(Paint.Team).Ring(new(0, 1.28f, 0.02f), 0.3f, 0.1f).Blob(new(0.1f, 1.18f, 0.38f), new(0.13f, 0.12f, 0.06f), 0.7f, 8);

        figure.Skull(head, Doll.Rosy, new(0.42f, 0.4f, 0.4f), 0.095f).Face(head, 0x6A3A26, -14, 0.16f, 0.375f, 0.95f);
        foreach (var side in Doll.Sides)
            figure.Colour(0x6A3A26).Push(head + new Vector3(side * 0.13f, -0.2f, 0.39f), roll: side * 14).Blob(default, new(0.17f, 0.065f, 0.07f), 1, 9).Pop();
        figure.Colour(Doll.Paper).Lathe(16, (0.34f, 1.9f), (0.35f, 2.12f), (0.46f, 2.3f), (0.44f, 2.44f), (0.28f, 2.53f), (0, 2.55f));

        figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.14f, 0), new(0, 0.2f, 0), 0.055f, 0.05f);
        figure.Push(new(0, 0.2f, 0), yaw: -90).Colour(0xB9C2D4, 0xD6DCE8)
            .Slab(default, 0.07f, new(-0.09f, 0), new(0.3f, -0.02f), new(0.34f, 0.28f), new(0.3f, 0.58f), new(-0.1f, 0.6f)).Pop().Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build) { Step = 34, Waddle = 8, Lean = 6, Bounce = 0.06f, Stance = new() { ["ArmR"] = new(-18, 0, 6), ["HandR"] = new(-62, 0, 0), ["Prop"] = new(0, 0, 45), ["HandL"] = new(-14, 0, 0) } };
        return [moves.Idle(), moves.Walk(), moves.Hit(), moves.Die(), moves.Cheer()];
    }
}
