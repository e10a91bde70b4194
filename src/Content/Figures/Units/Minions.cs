using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The kitchen's volunteers. With each rank the same small fellow comes better armed.</summary>
static class Minions
{
    static readonly Build build = new() { Leg = 0.24f, Stance = 0.12f, Neck = 0.62f, Shoulder = 0.56f, Width = 0.26f, Arm = 0.16f };
    static readonly Vector3 head = new(0, 0.86f, 0.02f), skull = new(0.32f, 0.28f, 0.29f);

    public static Model[] Models =>
    [
        new("minion1", 1.3f, figure => Sculpt(figure, 1), Moves),
        new("minion2", 1.4f, figure => Sculpt(figure, 2), Moves),
        new("minion3", 1.6f, figure => Sculpt(figure, 3), Moves),
    ];

    static void Sculpt(Sculpt figure, int rank)
    {
        figure.Bones(build).Legs(build, 0x5A5068, 0x5A5068, 0.085f);
        figure.Arms(build, Paint.Team, 0xF0D8A8, 0xF0D8A8, 0.07f);
        figure.On("Body").Colour(Paint.Team).Blob(new(0, 0.42f, 0), new(0.27f, 0.26f, 0.23f), 0.85f, 11);
        if (!figure.IsTiny)
            figure.Colour(0x7A5A48).Ring(new(0, 0.32f, 0), 0.25f, 0.04f, 11);

        figure.On("Head").Colour(0xF0D8A8).Blob(head, skull, 0.95f, 12);
        figure.Face(head, 0, 0, 0.12f, 0.265f, 0.85f);

        switch (rank)
        {
            case 1: // a saucepan and a wooden spoon
                figure.Colour(Paint.Accent).Lathe(13, (0.33f, 0.95f), (0.36f, 0.97f), (0.33f, 1.16f), (0.27f, 1.22f), (0, 1.23f));
                figure.Colour(Doll.Wood).Limb(new(0, 1.06f, -0.32f), new(0, 1.1f, -0.62f), 0.035f, 0.035f, 5);
                figure.InHand(build).Colour(0xB07848).Limb(new(0, -0.1f, 0), new(0, 0.4f, 0), 0.03f, 0.03f, 5)
                    .Blob(new(0, 0.5f, 0), new(0.1f, 0.14f, 0.05f), 1, 8).Pop();
                break;
            case 2: // a bucket, a rolling pin and a lid for a shield
                figure.Colour(Paint.Accent).Lathe(13, (0.36f, 0.9f), (0.37f, 0.93f), (0.3f, 1.26f), (0, 1.27f));
                figure.Colour(Doll.Gold).Ring(new(0, 0.98f, 0), 0.355f, 0.03f, 13);
                figure.InHand(build).Colour(0xB07848).Limb(new(0, -0.12f, 0), new(0, 0.62f, 0), 0.03f, 0.03f, 5)
                    .Colour(0xD89C60).Lathe(9, (0.05f, 0.1f), (0.085f, 0.13f), (0.085f, 0.5f), (0.05f, 0.53f)).Pop();
                Lid(figure, 0.24f);
                break;
            default: // full armour, a plume, and a proper mace
                figure.Colour(Paint.Accent).Lathe(13, (0.35f, 0.88f), (0.37f, 0.92f), (0.34f, 1.1f), (0.2f, 1.26f), (0, 1.3f));
                figure.Colour(Paint.Team).Push(new(0, 1.32f, -0.06f)).Blob(default, new(0.07f, 0.16f, 0.26f), 1, 9).Pop();
                figure.On("Body").Colour(Paint.Accent);
                foreach (var side in Doll.Sides)
                    figure.Blob(new(side * 0.29f, 0.61f, 0), new(0.14f, 0.09f, 0.14f), 0.8f, 8);
                figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.12f, 0), new(0, 0.46f, 0), 0.035f, 0.035f, 5);
                figure.Colour(0x6C7690).Ball(new(0, 0.56f, 0), 0.15f, 8);
                if (!figure.IsCoarse)
                    foreach (var (x, y, z) in ((float, float, float)[])[(1, 0, 0), (-1, 0, 0), (0, 1, 0), (0, 0, 1), (0, 0, -1)])
                        figure.Limb(new(x * 0.1f, 0.56f + y * 0.1f, z * 0.1f), new(x * 0.21f, 0.56f + y * 0.21f, z * 0.21f), 0.045f, 0.01f, 5);
                figure.Pop();
                Lid(figure, 0.3f);
                break;
        }
    }

    static void Lid(Sculpt figure, float radius)
    {
        figure.On("HandL").Push(build.HandAt(-1) + new Vector3(-0.09f, 0.02f, 0.02f), roll: 90, yaw: 10);
        figure.Colour(Paint.Accent).Lathe(13, (0, -0.02f), (radius, -0.02f), (radius, 0.03f), (radius * 0.5f, 0.08f), (0, 0.09f));
        figure.Colour(Paint.Team).Ball(new(0, 0.1f, 0), radius * 0.34f, 7).Pop();
    }

    static Clip[] Moves() => new Moves(build)
    {
        Step = 44, Waddle = 9, Lean = 10, Bounce = 0.07f, Breath = 1.6f,
        Stance = new() { ["ArmR"] = new(-20, 0, 14), ["HandR"] = new(-60, 12, 0), ["ArmL"] = new(-14, 0, -8), ["HandL"] = new(-30, 0, 0) },
    }.Common();
}
