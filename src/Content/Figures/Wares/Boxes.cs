using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What cards come in, from a lunch tin to a treasure chest. It drops in, rattles, and springs open.</summary>
static class Boxes
{
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        Box("deck_box_0", 0xA866CC, 0x6A3F96, 0xFFD75E), Box("deck_box_1", 0x58B4E8, 0xF6EEDF, 0xF5C93C), Box("deck_box_2", 0xC08A58, 0x8E5E36, 0x8C96AC),
        Box("deck_box_3", 0x6CBF5A, 0x3E7C58, 0xF5C93C), Box("deck_box_4", 0xF0B840, 0xC8342C, 0xFFF0A8),
        .. Packs.Models.Select((pack, number) => new Model($"deck_box_{UICoinHandler.OwnBoxes + number}", pack.Height, figure =>
        {
            const float tallest = 2.3f; // the window has no room for more
            figure.Joint("Box", default).Joint("Lid", default, "Box").On("Box").Push(default, scale: Math.Min(1, tallest / pack.Height));
            pack.Build(figure);
            figure.Pop();
        }, Moves, Ways)),
        new("card", 1.4f, figure => figure.Colour(0xF5ECD6).Box(new(0, 0.7f, 0), new(0.98f, 1.4f, 0.05f), 0.02f)
            .Colour(0x8E5AA8).Box(new(0, 0.7f, 0.02f), new(0.84f, 1.26f, 0.04f), 0.01f).Colour(0xF0B840).Slab(new(0, 0.7f, 0.05f), 0.03f, Doll.Star(0.3f))
            .Colour(0x8E5AA8).Box(new(0, 0.7f, -0.02f), new(0.84f, 1.26f, 0.04f), 0.01f)),
        new("trophy", 1.6f, figure => City.Cup(figure, default, 1)),
    ];

    static Model Box(string name, uint side, uint trim, uint metal) => new(name, 1.6f, figure =>
    {
        figure.Joint("Box", default).Joint("Lid", new(0, 0.86f, -0.5f), "Box");
        figure.On("Box").Colour(side).Box(new(0, 0.46f, 0), new(1.7f, 0.84f, 1.05f), 0.06f).Colour(trim);
        foreach (var x in (float[])[-0.78f, 0, 0.78f])
            figure.Box(new(x, 0.46f, 0), new(0.2f, 0.88f, 1.11f), 0.02f);
        figure.Colour(0xFFE88A).Box(new(0, 0.86f, 0), new(1.5f, 0.06f, 0.86f), 0); // the glow of what is inside

        figure.On("Lid").Push(new(0, 0.9f, 0), roll: 90).Colour(side).Surface(12, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return (new(sin * 0.46f, (v - 0.5f) * 1.7f, -cos * 0.54f), new(sin, 0, -cos));
        }).Colour(0x5A3F4C).Surface(8, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return (new(sin * 0.42f, (v - 0.5f) * 1.68f, -cos * 0.5f), new(-sin, 0, cos));
        }).Pop();
        foreach (var end in Doll.Sides)
            figure.Colour(side).Push(new(end * 0.85f, 0.9f, 0), yaw: 90)
                .Slab(default, 0.04f, [.. Enumerable.Range(0, 9)
                    .Select(i => new Vector2(MathF.Cos(i * MathF.PI / 8) * 0.54f, MathF.Sin(i * MathF.PI / 8) * 0.46f))]).Pop();
        foreach (var x in (float[])[-0.78f, 0, 0.78f])
            figure.Colour(trim).Push(new(x, 0.9f, 0), yaw: 90)
                .Slab(default, 0.2f, [.. Enumerable.Range(0, 9)
                    .Select(i => new Vector2(MathF.Cos(i * MathF.PI / 8) * 0.58f, MathF.Sin(i * MathF.PI / 8) * 0.5f))]).Pop();
        figure.Colour(metal).Box(new(0, 0.88f, 0.58f), new(0.36f, 0.4f, 0.12f), 0.03f).Colour(0x4A3F50).Ball(new(0, 0.86f, 0.65f), 0.05f, 6);
    }, Moves, Ways);

    static Clip[] Moves() =>
    [
        new Score("Show", 0.8f, stance)
            .Move("Box", (0, default, new(0, 5, 0), 1.2f), (0.5f, default, default, 1.1f), (0.58f, default, default, 0.7f),
                (0.72f, default, new(0, 0.14f, 0), 1.1f),
            (0.86f, default, default, 0.95f), (1, default, default, 1)).Say(1, "ShowFinished").End(),
        new Score("Idle", 2.2f, stance, loops: true)
            .Move("Box", (0, default, default, 1), (0.06f, new(0, 0, 3), new(0, 0.03f, 0), 1),
                (0.12f, new(0, 0, -3), new(0, 0.03f, 0), 1), (0.18f, new(0, 0, 2), default, 1),
            (0.24f, default, default, 1), (0.99f, default, default, 1)).Turn("Lid", (0, 0, 0, 0), (0.09f, -6, 0, 0), (0.2f, 0, 0, 0), (0.99f, 0, 0, 0)).End(),
        new Score("Open", 1.3f, stance).Say(0.05f, "ShakeStarted")
            .Move("Box", (0, default, default, 1), (0.1f, new(0, 0, 6), default, 0.95f), (0.18f, new(0, 0, -7), default, 0.97f),
                (0.26f, new(0, 0, 8), default, 0.95f),
            (0.34f, new(0, 0, -9), default, 0.93f), (0.44f, default, default, 0.7f), (0.54f, default, new(0, 0.3f, 0), 1.25f), (0.68f, default, default, 0.9f),
                (0.8f, default, default, 1.02f), (1, default, default, 1))
            .Turn("Lid", (0, 0, 0, 0), (0.3f, -8, 0, 0), (0.44f, 4, 0, 0), (0.58f, -128, 0, 0), (0.72f, -104, 0, 0),
                (0.86f, -116, 0, 0), (1, -112, 0, 0)).Say(1, "OpenFinished").End(),
        new Score("Aside", 0.5f, stance).Move("Box", (0, default, default, 1), (0.3f, default, default, 0.9f), (1, new(0, 24, 0), new(-3.2f, 0, 0), 1))
            .Turn("Lid", (0, -112, 0, 0)).Say(1, "MoveFinished").End(),
    ];

    static Machine Ways(IReadOnlyDictionary<string, Clip> clips) => new()
    {
        States = [new("Show", clips["Show"]) { Ways = [new("Idle")] }, new("Idle", clips["Idle"]), new("Open", clips["Open"]), new("Aside", clips["Aside"])],
        Anywhere = [new("Open") { On = "openBox" }, new("Open") { On = "OpenChest" }, new("Aside") { On = "moveBox" }],
    };
}
