using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Animals of the fair and what is sold there. What moves by itself is a figure by itself.</summary>
static class Funfair
{
    const uint Grey = 0x8E9AB4, Pale = 0xB4BED2, Pink = 0xF0A0A8, Hide = 0xF2B84C, Spot = 0xB4683A, Cream = 0xFFF0D0;

    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        new("elephant", 3.9f, Elephant), new("elephant_ear", 1.4f, Ear,
            () => [Once("Idle", 1.2f, "Root", (0, 0, 0, 0), (0.25f, 0, 42, 0), (0.5f, 0, -8, 0), (0.75f, 0, 28, 0), (1, 0, 0, 0))],
            Machines.Acts()),
        new("elephant_arm", 1.2f, Arm, () => [Once("Idle", 1, "Root", (0, 0, 0, 0), (0.2f, -26, 0, 0), (0.6f, 6, 0, 0), (1, 0, 0, 0))], Machines.Acts()),
        new("elephant_rod", 3.4f, Rod, () => [Once("Idle", 1.6f, "Root", (0, 0, 0, 0), (0.1f, 16, 0, 0), (0.2f, -3, 0, 0),
            (0.32f, 20, 0, 0), (0.6f, -24, 0, 0), (1, 0, 0, 0))], Machines.Acts()),
        new("giraffe", 3.2f, Giraffe), new("giraffe_neck", 1.3f, figure => figure.Colour(Hide).Limb(default, new(0, 1.1f, 0), 0.34f, 0.3f, 9)
            .Colour(Spot).Blob(new(0.24f, 0.4f, 0.16f), new(0.12f, 0.16f, 0.1f), 1, 6)
                .Blob(new(-0.2f, 0.8f, 0.2f), new(0.12f, 0.14f, 0.1f), 1, 6)
                .Blob(new(0.04f, 0.55f, -0.26f), new(0.14f, 0.16f, 0.1f), 1, 6)),
        new("giraffe_head", 1.5f, Head, () =>
        [
            new Score("Idle", 4, stance, loops: true).Turn("Ears", (0, 0, 0, 0), (0.8f, 0, 0, 0), (0.84f, 0, 0, 12), (0.88f, 0, 0, -6), (1, 0, 0, 0)).End(),
            new Score("Surprise", 1.6f, stance).Move("Root", (0, default, default, 1), (0.1f, new(-14, 0, 0), new(0, 0.2f, 0), 1.16f),
                (0.7f, new(-10, 8, 0), new(0, 0.16f, 0), 1.1f), (1, default, default, 1)).End(),
        ], Machines.Acts(("surprise", "Surprise", false))),
        new("balloons", 3.4f, Balloons), new("spiral", 2, Spiral),
        new("meatball", 0.5f, figure => figure.Colour(0x8A4A30, 0xC87A4C).Blob(default, new(0.26f, 0.24f, 0.25f), 1, 8)),
        new("pot", 1.1f, figure => figure.Colour(0x4A5068, 0x7C86A0).Lathe(14, (0.5f, 0), (0.72f, 0.16f), (0.74f, 0.8f), (0.8f, 0.86f),
            (0.68f, 0.86f), (0.66f, 0.62f), (0, 0.6f)).Colour(0xD8583A).Lathe(12, (0.67f, 0.66f), (0, 0.68f))),
        new("paper_moon", 4.2f, figure => figure.Colour(0x6A5A78).Limb(default, new(0, 3, 0), 0.07f, 0.05f, 5)
            .Colour(0xFFE9A0, 0xFFF8DC).Rope(6, [.. Enumerable.Range(0, 9).Select(i =>
            (new Vector3(MathF.Cos(i * 0.5f - 0.6f), MathF.Sin(i * 0.5f - 0.6f), 0) * -0.62f + new Vector3(0, 3.6f, 0),
                0.04f + 0.2f * MathF.Sin(i / 8f * MathF.PI)))])),
    ];

    static Clip Once(string name, float length, string joint, params (float, float, float, float)[] keys) =>
        new Score(name, length, stance).Turn(joint, keys).End();

    /// <summary>Sits on an upturned bucket and waits for a bite.</summary>
    static void Elephant(Sculpt figure)
    {
        figure.Colour(0xC85A48, 0xE8785C).Lathe(12, (0.95f, 0), (0.75f, 0.9f), (0, 0.92f));
        figure.Colour(Grey, Pale).Blob(new(0, 1.75f, 0), new(1.05f, 1.05f, 0.95f), 0.95f, 14).Blob(new(0, 3, 0.35f), new(0.72f, 0.68f, 0.66f), 0.95f, 13);
        foreach (var side in Doll.Sides)
            figure.Colour(Grey, Pale).Limb(new(side * 0.5f, 1.15f, 0.6f), new(side * 0.62f, 0.5f, 1.35f), 0.36f, 0.34f, 9).Colour(Cream)
                .Blob(new(side * 0.62f, 0.42f, 1.66f), new(0.26f, 0.12f, 0.08f), 1, 7)
                .Colour(Doll.Ink).Ball(new(side * 0.3f, 3.16f, 0.94f), 0.08f, 7).Colour(Cream)
                    .Limb(new(side * 0.26f, 2.7f, 0.9f), new(side * 0.34f, 2.5f, 1.3f), 0.08f, 0.03f, 6);
        figure.Colour(Grey, Pale).Rope(9, (new(0, 2.95f, 0.9f), 0.24f), (new(0, 2.6f, 1.25f), 0.2f),
            (new(0.1f, 2.2f, 1.35f), 0.17f), (new(0.3f, 1.95f, 1.55f), 0.14f));
        figure.Colour(0xF2C860).Lathe(14, (0.95f, 3.45f), (0.5f, 3.5f), (0.44f, 3.85f), (0, 3.95f)).Colour(0x4C8AD0).Lathe(12, (0.52f, 3.5f), (0.5f, 3.62f));
    }

    static void Ear(Sculpt figure) =>
        figure.Joint("Root", default).On("Root").Colour(Grey, Pale).Blob(new(0.5f, 0, 0), new(0.56f, 0.68f, 0.08f), 1, 11)
            .Colour(Pink).Blob(new(0.52f, -0.02f, 0.05f), new(0.38f, 0.48f, 0.06f), 1, 9);

    static void Arm(Sculpt figure) => figure.Joint("Root", default).On("Root").Colour(Grey, Pale).Limb(default, new(0.1f, -0.3f, 0.85f), 0.28f, 0.24f, 9);

    static void Rod(Sculpt figure)
    {
        figure.Joint("Root", default).On("Root").Colour(Doll.Wood).Limb(new(0, -0.5f, -0.3f), new(0, 2.6f, 2.2f), 0.06f, 0.03f, 6);
        figure.Colour(Cream).Limb(new(0, 2.6f, 2.2f), new(0, 0.9f, 2.35f), 0.012f, 0.012f, 4).Colour(0xE8584A).Ball(new(0, 0.85f, 2.35f), 0.13f, 7);
    }

    static void Giraffe(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
            foreach (var end in (float[])[0.7f, -0.7f])
                figure.Colour(0x6A4630, Hide).Limb(new(side * 0.42f, 0.1f, end), new(side * 0.36f, 1.9f, end * 0.9f), 0.16f, 0.2f, 8);
        figure.Colour(Hide).Blob(new(0, 2.3f, 0), new(0.66f, 0.72f, 1.15f), 0.9f, 14).Limb(new(0, 2.6f, 0.7f), new(0, 3.1f, 0.95f), 0.42f, 0.36f, 9);
        for (var i = 0; i < 8; i++)
            figure.Colour(Spot).Push(new(0, 2.3f, -0.7f + i / 2 * 0.46f), yaw: i % 2 * 180)
                .Blob(new(0.6f, i * 7 % 3 * 0.22f - 0.1f, 0), new(0.1f, 0.17f, 0.18f), 1, 6).Pop();
        figure.Colour(0x6A4630).Limb(new(0, 2.5f, -1.1f), new(0, 1.7f, -1.3f), 0.05f, 0.09f, 6);
    }

    static void Head(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Ears", new(0, 0.5f, 0), "Root");
        figure.On("Root").Colour(Hide).Blob(new(0, 0.3f, 0.2f), new(0.38f, 0.36f, 0.46f), 0.95f, 12).Colour(Cream)
            .Blob(new(0, 0.16f, 0.62f), new(0.26f, 0.2f, 0.24f), 0.95f, 10);
        figure.Face(new(0, 0.42f, 0.12f), Spot, 0, 0.2f, 0.4f, 0.9f, 0);
        figure.On("Ears");
        foreach (var side in Doll.Sides)
            figure.Colour(Spot).Limb(new(side * 0.14f, 0.58f, 0), new(side * 0.17f, 0.95f, 0), 0.045f, 0.05f, 5).Ball(new(side * 0.17f, 1, 0), 0.09f, 6)
                .Colour(Hide, Pink).Blob(new(side * 0.48f, 0.56f, 0), new(0.2f, 0.09f, 0.08f), 1, 7);
    }

    static void Balloons(Sculpt figure)
    {
        uint[] colours = [0xE8584A, 0xF5C93C, 0x58B4E8, 0xA566D6, 0x6CC95A];
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.26f);
            Vector3 at = new(sin * 0.5f, 2.6f + i % 3 * 0.32f, cos * 0.5f);
            figure.Colour(Cream).Limb(new(0, 0.2f, 0), at - new Vector3(0, 0.4f, 0), 0.012f, 0.012f, 4)
                .Colour(colours[i]).Blob(at, new(0.32f, 0.4f, 0.32f), 1, 9);
        }
    }

    static void Spiral(Sculpt figure)
    {
        figure.Push(default, pitch: 90).Colour(Cream).Lathe(20, (0, -0.06f), (0.95f, -0.06f), (0.95f, 0.04f), (0, 0.05f)).Pop();
        for (var arm = 0; arm < 2; arm++)
            figure.Colour(0xE8584A).Rope(4, [.. Enumerable.Range(0, 14)
                .Select(i => (new Vector3(MathF.Sin(i * 0.55f + arm * MathF.PI), MathF.Cos(i * 0.55f + arm * MathF.PI),
                0) * (0.06f + i * 0.064f) + new Vector3(0, 0, 0.05f), 0.03f + i * 0.005f))]);
    }
}
