using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// Where the creatures of the camps live. A den stays when its owner has fallen, and begins to stir shortly before he is back.
/// Heroes look over all of them, so nobody hides behind one.
/// </summary>
static class Dens
{
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        Den("den_nest", Nest), Den("den_bins", Bins), Den("den_toadstool", Toadstool),
        Den("den_tomb", Tomb), Den("den_patch", Patch), Den("den_coffin", Coffin),
        Den("den_hoard", Hoard), Den("den_roots", Roots), Den("den_kennel", Kennel), Den("den_toybox", Toybox),
    ];

    static Model Den(string name, Action<Sculpt> recipe) =>
        new(name, 1.3f, figure => recipe(figure.Joint("Root", default).Joint("Stir", new(0, 0.1f, 0), "Root").On("Root")),
        Moves, Machines.Acts(("stir", "Stir", true), ("rest", "Idle", true)));

    static Clip[] Moves() =>
    [
        new Score("Idle", 1, stance, loops: true).Move("Stir", (0, default, default, 1)).End(),
        new Score("Stir", 0.9f, stance, loops: true).Move("Stir", (0, default, default, 1), (0.1f, new(0, 6, 9), new(0, 0.1f, 0), 1.08f),
            (0.22f, new(0, -5, -9), default, 0.92f), (0.34f, new(0, 4, 7), new(0, 0.07f, 0), 1.05f),
            (0.46f, new(0, -2, -5), default, 0.96f), (0.58f, default, default, 1), (1, default, default, 1)).End(),
    ];

    static void Nest(Sculpt figure)
    {
        figure.Colour(0x9A6A3C, 0xD8AC62).Lathe(14, (1.2f, 0), (1.25f, 0.3f), (0.95f, 0.5f), (0.8f, 0.24f), (0, 0.16f));
        for (var i = 0; i < 12; i += figure.IsCoarse ? 2 : 1)
            figure.Colour(i % 4 == 0 ? 0xE8C67Eu : 0xB88A4Cu).Push(default, yaw: i * 30 + i % 3 * 6)
                .Limb(new(-0.46f, 0.3f + i % 3 * 0.09f, 1.06f), new(0.52f, 0.42f + i % 2 * 0.12f, 1.14f), 0.05f, 0.03f, 4).Pop();
        figure.On("Stir").Colour(0xE4DCC8, 0xFFFBF0);
        foreach (var (x, z, roll) in ((float, float, float)[])[(-0.32f, 0.1f, 12), (0.32f, 0.16f, -10), (0, -0.34f, 4)])
            figure.Push(new(x, 0.5f, z), roll: roll).Blob(default, new(0.25f, 0.34f, 0.25f), 1, 9).Pop();
    }

    static void Bins(Sculpt figure)
    {
        figure.Colour(0x4A4E66, 0x6C7290).Blob(new(0.9f, 0.34f, -0.2f), new(0.46f, 0.42f, 0.42f), 0.95f, 9)
            .Lathe(6, (0.12f, 0.7f), (0.05f, 0.8f), (0.14f, 0.92f));
        figure.Colour(0xF4EBDC).Push(new(0.2f, 0.06f, 0.9f), yaw: 30).Box(default, new(0.66f, 0.05f, 0.07f), 0)
            .Blob(new(0.4f, 0.02f, 0), new(0.13f, 0.07f, 0.11f), 1, 6);
        for (var i = 0; i < 3; i++)
            figure.Box(new(-0.2f + i * 0.17f, 0, 0), new(0.05f, 0.05f, 0.3f), 0);
        figure.Pop().Colour(0xE8584A).Push(new(-1.0f, 0.12f, 0.7f), roll: 70).Lathe(8, (0.12f, -0.2f), (0.12f, 0.2f), (0, 0.2f)).Pop();
        figure.On("Stir").Push(new(-0.3f, 0.52f, -0.3f), yaw: 24).Push(default, pitch: 84).Colour(0x6E9C8C, 0x9CC8B4)
            .Lathe(12, (0, -0.75f), (0.42f, -0.75f), (0.54f, 0.7f), (0.46f, 0.7f), (0.4f, 0.2f))
            .Colour(0x2F3448).Lathe(10, (0.46f, 0.5f), (0, 0.42f));
        foreach (var side in Doll.Sides)
            figure.Colour(0xFFE87A).Ball(new(side * 0.14f, 0.5f, -0.02f), 0.075f, 6);
        figure.Pop().Pop();
    }

    static void Toadstool(Sculpt figure)
    {
        figure.Colour(0xE4D4B0, 0xFBF2DC).Lathe(12, (0.62f, 0), (0.5f, 0.4f), (0.46f, 0.9f)).Colour(0x8A5A3C)
            .Slab(new(0, 0.04f, 0.56f), 0.1f, new(-0.2f, 0), new(0.2f, 0), new(0.2f, 0.4f), new(0, 0.58f), new(-0.2f, 0.4f))
            .Colour(0xFFDF7A).Ball(new(0.36f, 0.66f, 0.36f), 0.1f, 7).Colour(0xC83A34, 0xF0604C).Push(new(0.95f, 0, 0.4f)).Colour(0xF4E8CC)
                .Lathe(7, (0.12f, 0), (0.09f, 0.3f)).Colour(0xF0A03C)
                .Lathe(9, (0.08f, 0.26f), (0.3f, 0.3f), (0.2f, 0.46f), (0, 0.52f)).Pop();
        figure.On("Stir").Colour(0xC8283A, 0xF4584C).Lathe(16, (0.42f, 0.8f), (1.1f, 0.78f), (1.02f, 1.02f), (0.66f, 1.3f), (0, 1.44f)).Colour(0xFFF6E4);
        foreach (var (yaw, away, high) in ((int, float, float)[])[(10, 0.86f, 1.16f), (80, 0.78f, 1.22f), (150, 0.9f, 1.12f),
            (220, 0.76f, 1.22f), (290, 0.88f, 1.14f), (0, 0.2f, 1.4f)])
            figure.Push(default, yaw: yaw).Blob(new(0, high, away), new(0.17f, 0.07f, 0.17f), 1, 7).Pop();
    }

    static void Tomb(Sculpt figure)
    {
        figure.Colour(0x7C88A0, 0xA8B4C8).Box(new(0, 0.2f, 0), new(1.5f, 0.4f, 2.3f), 0.05f).Colour(0x8CF8E0).Box(new(0, 0.41f, 0), new(1.2f, 0.04f, 2.0f), 0)
            .Colour(0x8E9CB4, 0xC0CCDC).Push(new(0, 0.3f, -1.2f), pitch: -6)
                .Slab(default, 0.28f, new(-0.6f, 0), new(0.6f, 0), new(0.6f, 0.66f), new(0.34f, 0.96f),
                new(0, 1.04f), new(-0.34f, 0.96f), new(-0.6f, 0.66f)).Pop();
        figure.On("Stir").Colour(0x98A4BC, 0xCCD6E4).Push(new(0.34f, 0.52f, 0.1f), yaw: 14).Box(default, new(1.4f, 0.17f, 2.1f), 0.04f)
            .Colour(0x7C88A0).Box(new(0, 0.1f, 0.1f), new(0.14f, 0.05f, 1.1f), 0)
            .Box(new(0, 0.1f, -0.2f), new(0.66f, 0.05f, 0.14f), 0).Pop();
    }

    static void Patch(Sculpt figure)
    {
        figure.Colour(0x5A4034, 0x7A5A44).Blob(new(0, 0, 0), new(1.4f, 0.14f, 1.1f), 0.9f, 12).Colour(0x4F8A3C)
            .Rope(5, (new(-1.2f, 0.12f, 0.3f), 0.06f), (new(-0.4f, 0.2f, 0.5f), 0.06f),
            (new(0.5f, 0.16f, 0.3f), 0.06f), (new(1.3f, 0.1f, 0.6f), 0.04f));
        Plants.Pumpkin(figure, new(-0.86f, 0.36f, -0.2f), 0.36f);
        Plants.Pumpkin(figure, new(0.9f, 0.32f, 0.3f), 0.3f);
        Plants.Pumpkin(figure.On("Stir"), new(0.05f, 0.52f, -0.1f), 0.56f);
    }

    static void Coffin(Sculpt figure)
    {
        Vector2[] outline = [new(-0.42f, -1.1f), new(0.42f, -1.1f), new(0.66f, 0.42f), new(0.4f, 1.1f), new(-0.4f, 1.1f), new(-0.66f, 0.42f)];
        figure.Colour(0x5A4034, 0x7A5A44).Blob(new(0.2f, 0, 0.1f), new(1.3f, 0.2f, 1.5f), 0.9f, 11);
        figure.Colour(0x6E4630, 0x8E6044).Push(new(0, 0.24f, 0), pitch: -90).Slab(default, 0.4f, outline).Colour(0x3C2C44)
            .Push(new(0, 0, 0.19f), scale: 0.86f).Slab(default, 0.08f, outline).Pop().Pop();
        figure.On("Stir").Colour(0x8E5C3C, 0xB47C50).Push(new(0.62f, 0.52f, 0), roll: 20, yaw: 10).Push(default, pitch: -90)
            .Slab(default, 0.12f, outline).Colour(Doll.Gold).Box(new(0, 0.2f, 0.08f), new(0.12f, 0.9f, 0.05f), 0)
            .Box(new(0, 0.36f, 0.08f), new(0.5f, 0.12f, 0.05f), 0).Pop().Pop();
    }

    static void Hoard(Sculpt figure)
    {
        figure.Colour(0xA8661C, 0xE8A830).Lathe(12, (1.75f, 0), (1.2f, 0.4f), (0.6f, 0.86f), (0, 0.95f));
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var away = 0.45f + i % 9 * 0.17f;
            figure.Colour(i % 3 == 0 ? 0xFFF2B0u : 0xFFCF48u).Push(new(sin * away, 1.0f - away * 0.5f, cos * away), yaw: i * 50,
                pitch: 20 + i % 4 * 20).Lathe(8, (0.26f, -0.04f), (0.26f, 0.05f), (0, 0.06f)).Pop();
        }
        // Something better lies among them.
        figure.Colour(0x9A4A40, 0xC86A54).Push(new(-0.9f, 0.4f, 0.7f), yaw: 40, roll: 12).Box(default, new(0.8f, 0.6f, 0.6f), 0.04f)
            .Colour(0xFFCF48).Box(default, new(0.14f, 0.63f, 0.63f), 0).Pop();
        figure.On("Stir").Colour(Doll.Gold, 0xFFE88A).Push(new(0.2f, 0.95f, 0.1f), roll: -14).Lathe(10, (0.36f, 0), (0.4f, 0.24f), (0.3f, 0.22f));
        for (var i = 0; i < 5; i++)
            figure.Push(default, yaw: i * 72).Colour(0xFFD75E).Push(new(0, 0.2f, 0.36f)).Lathe(5, (0.12f, 0), (0, 0.3f))
                .Colour(0xE8484A).Ball(new(0, 0.32f, 0), 0.07f, 5).Pop().Pop();
        figure.Pop();
    }

    static void Roots(Sculpt figure)
    {
        figure.Colour(0x5A4034, 0x6E5040).Blob(default, new(1.7f, 0.16f, 1.7f), 0.95f, 14);
        for (var i = 0; i < 7; i++)
            figure.Push(default, yaw: i * 51).Colour(0x6A4630, 0x9A6C48)
                .Rope(6, (new(0.4f, 0.05f, 0.7f), 0.16f), (new(0.1f, 0.4f, 1.2f), 0.17f), (new(-0.1f, 0.3f, 1.7f), 0.13f),
                (new(0.1f, -0.05f, 2.1f), 0.08f)).Pop();
        figure.On("Stir").Colour(0x6A4630).Rope(6, (new(0, 0.1f, 0), 0.12f), (new(0.04f, 0.6f, 0), 0.08f), (new(0, 0.9f, 0), 0.06f))
            .Colour(0x4FAE54, 0x9ADC62).Ball(new(0, 1.02f, 0), 0.3f, 8);
        foreach (var side in Doll.Sides)
            figure.Push(new(0, 0.62f, 0), roll: side * -50).Blob(new(0, 0.34f, 0), new(0.13f, 0.26f, 0.05f), 0.9f, 7).Pop();
    }

    static void Kennel(Sculpt figure)
    {
        figure.Colour(0xB47C50, 0xD09A68).Box(new(0, 0.5f, -0.1f), new(1.5f, 1.0f, 1.5f), 0.04f).Colour(0x33283C)
            .Slab(new(0, 0.04f, 0.65f), 0.06f, new(-0.42f, 0), new(0.42f, 0), new(0.42f, 0.5f),
            new(0.22f, 0.8f), new(-0.22f, 0.8f), new(-0.42f, 0.5f));
        figure.Colour(0xF4EBDC).Limb(new(0.9f, 0.1f, 1.0f), new(1.4f, 0.1f, 1.2f), 0.06f, 0.06f, 5).Ball(new(0.88f, 0.14f, 0.92f), 0.1f, 5)
            .Ball(new(0.84f, 0.14f, 1.08f), 0.1f, 5).Ball(new(1.42f, 0.14f, 1.12f), 0.1f, 5).Ball(new(1.4f, 0.14f, 1.3f), 0.1f, 5);
        figure.On("Stir").Colour(0x3F5690, 0x5C78BC).Slab(new(0, 0.96f, -0.1f), 1.9f, new(-1.0f, -0.06f), new(1.0f, -0.06f),
            new(0.96f, 0.1f), new(0, 0.72f), new(-0.96f, 0.1f)).Colour(Doll.Gold).Slab(new(0, 1.14f, 0.87f), 0.06f, Doll.Star(0.24f));
    }

    static void Toybox(Sculpt figure)
    {
        uint[] sides = [0xE8584A, 0x58B4E8, 0xF5C93C, 0x6CC070];
        for (var i = 0; i < 4; i++)
            figure.Push(default, yaw: i * 90).Colour(sides[i]).Box(new(0.07f, 0.4f, 0.78f), new(1.56f, 0.8f, 0.14f), 0.03f)
                .Colour(0xFBF4E4).Slab(new(0, 0.42f, 0.87f), 0.04f, Doll.Star(0.26f)).Pop();
        figure.Colour(0x5A4034).Box(new(0, 0.34f, 0), new(1.5f, 0.1f, 1.5f), 0);
        figure.Colour(0xF48FB8).Ball(new(-0.34f, 0.66f, 0.2f), 0.34f, 9).Colour(0x58B4E8).Push(new(0.36f, 0.6f, -0.3f), yaw: 30, roll: 20)
            .Box(default, new(0.46f, 0.46f, 0.46f), 0.03f).Pop();
        figure.On("Stir").Colour(0x9A6240, 0xC08A58).Push(new(0, 0.84f, -0.84f), pitch: -158).Box(new(0, 0.06f, 0.8f), new(1.8f, 0.13f, 1.7f), 0.03f).Pop();
    }
}
