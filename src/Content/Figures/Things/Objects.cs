using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What lies, stands or flies about in the arena for heroes to take, capture or use.</summary>
static class Objects
{
    const uint Stone = 0xC9BCA4, Light = 0xE8DCC6;
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        new("coin", 0.9f, Coin, () => [Drop(), Spin("Coin", 1.6f)],
            clips => new() { States = [new("CoinForShopShow", clips["Drop"]) { Ways = [new("Idle")] }, new("Idle", clips["Idle"])] }),
        new("powerup_box", 1.5f, figure => Gift(figure, 0x58B4E8, 0xF5C93C), Boxes, Machines.Acts(("open", "Open", true))),
        new("powerup_box_special", 1.5f, figure => Gift(figure, 0xF0B840, 0xE8484A), Boxes, Machines.Acts(("open", "Open", true))),
        new("bomb", 1.3f, Bomb, () => [Throb("Idle", 1.4f, 1.04f), Throb("Ticking", 0.5f, 1.12f), Throb("Bursting", 0.2f, 1.24f)],
            Machines.Acts(("rest", "Idle", true), ("tick", "Ticking", true), ("burst", "Bursting", true))),
        new("flag", 6.4f, Flag, Flags, FlagWays),
        new("cage", 3.2f, Cage, Cages, Machines.Acts(("Lock", "Lock", true), ("Unlock", "Unlock", true))),
        new("manhole", 0.4f, Manhole, Lids, Machines.Acts(("opening", "Opening", true), ("closing", "Closing", true))),
        new("portal", 4.6f, Portal, () => [Spin("Light", 3, roll: true)], Machines.Acts()),
        new("portal_door", 4.6f, PortalDoor),
        new("fountain", 3.3f, Fountain, () => [Spin("Water", 9),
            new Score("Dry", 1, stance).Move("Water", (0, default, default, 1), (1, default, new(0, -0.1f, 0), 0)).End()],
            Machines.Acts(("flow", "Idle", true), ("dry", "Dry", true))),
        new("parrot", 0.8f, Parrot, () => [Flutter("Idle", 0.6f), Flutter("Fly", 0.34f)], Machines.Acts(("fly", "Fly", true), ("stay", "Idle", true))),
        new("mine", 0.5f, Mine, () => [new Score("Activate", 0.5f, stance)
            .Move("Root", (0, default, new(0, -0.5f, 0), 1), (0.5f, default, new(0, 0.1f, 0), 1.2f), (1, default, default, 1)).End()],
                Machines.Acts(("activate", "Activate", true))),
        new("cannonball", 0.6f, figure => figure.Colour(0x4A4E64, 0x6C7290).Ball(default, 0.32f, 11)),
        new("pumpkin", 0.8f, figure => Plants.Pumpkin(figure, new(0, 0.33f, 0), 0.4f)),
        new("comet", 1.6f, figure => figure.Colour(0x6A4A50, 0xA06A58).Ball(default, 0.6f, 10).Colour(0xFF7A28, 0xFFD040)
            .Lathe(10, (0.62f, -0.1f), (0.5f, 0.5f), (0, 1.7f))),
        new("piano", 2.2f, Piano),
    ];

    static Clip Spin(string joint, float seconds, bool roll = false) => new Score("Idle", seconds, stance, loops: true)
        .Turn(joint, [.. Enumerable.Range(0, 4).Select(i => (i / 3f, 0f, roll ? 0 : i * 120f, roll ? i * 120f : 0))]).End();

    /// <summary>Leaps out of the ground and bounces once. Only then it can be taken.</summary>
    static Clip Drop() => new Score("Drop", 0.6f, stance)
        .Move("Coin", (0, default, default, 0), (0.35f, new(0, 300, 0), new(0, 1, 0), 1.1f), (0.7f, new(0, 600, 0), default, 0.8f),
        (0.85f, new(0, 660, 0), new(0, 0.2f, 0), 1.05f), (1, new(0, 720, 0), default, 1)).Say(1, "ShowAnimationFinished").End();

    static void Coin(Sculpt figure)
    {
        figure.Joint("Coin", default).On("Coin").Push(new(0, 0.45f, 0), pitch: 90)
            .Colour(0xE8A82C, 0xFFD75E).Lathe(14, (0, -0.07f), (0.3f, -0.07f), (0.32f, -0.1f), (0.4f, -0.1f),
                (0.4f, 0.1f), (0.32f, 0.1f), (0.3f, 0.07f), (0, 0.07f)).Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(0xFFF0A8)
                .Slab(new(0, 0.45f, side * 0.08f), 0.05f, new(-0.1f, -0.14f), new(0.1f, -0.14f), new(0.16f, 0.1f),
                    new(0.06f, 0.05f), new(0, 0.16f), new(-0.06f, 0.05f),
                new(-0.16f, 0.1f));
    }

    static void Gift(Sculpt figure, uint paper, uint ribbon)
    {
        figure.Joint("Box", default).Joint("Lid", new(0, 0.95f, -0.5f), "Box").On("Box").Colour(paper).Box(new(0, 0.5f, 0), new(1.05f, 0.95f, 1.05f), 0.05f)
            .Colour(ribbon).Box(new(0, 0.5f, 0), new(0.24f, 0.97f, 1.08f), 0.01f).Box(new(0, 0.5f, 0), new(1.08f, 0.97f, 0.24f), 0.01f);
        figure.On("Lid").Colour(paper).Box(new(0, 1.04f, 0), new(1.2f, 0.24f, 1.2f), 0.05f)
            .Colour(ribbon).Box(new(0, 1.05f, 0), new(0.26f, 0.26f, 1.23f), 0.01f).Box(new(0, 1.05f, 0), new(1.23f, 0.26f, 0.26f), 0.01f);
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.2f, 1.3f, 0), roll: side * -32).Blob(default, new(0.24f, 0.13f, 0.13f), 0.9f, 8).Pop();
        figure.Ball(new(0, 1.25f, 0), 0.1f, 7);
    }

    static Clip[] Boxes() =>
    [
        new Score("Idle", 1.8f, stance, loops: true)
            .Move("Box", (0, default, default, 1), (0.12f, new(0, 0, 4), new(0, 0.04f, 0), 0.97f),
                (0.24f, new(0, 0, -4), new(0, 0.04f, 0), 1.02f), (0.36f, default, default, 1),
            (0.99f, default, default, 1))
            .Turn("Lid", (0, 0, 0, 0), (0.14f, -10, 0, 0), (0.3f, 0, 0, 0), (0.99f, 0, 0, 0)).End(),
        new Score("Open", 0.7f, stance).Move("Box", (0, default, default, 1), (0.3f, default, default, 0.8f),
            (0.5f, default, default, 1.15f), (1, default, default, 1))
            .Turn("Lid", (0, 0, 0, 0), (0.3f, 4, 0, 0), (0.6f, -125, 0, 0), (1, -110, 0, 0)).End(),
    ];

    static void Bomb(Sculpt figure)
    {
        figure.Joint("Bomb", default).On("Bomb").Colour(0x454A66, 0x6A7196).Ball(new(0, 0.55f, 0), 0.55f, 14)
            .Lathe(10, (0.2f, 1.02f), (0.2f, 1.18f), (0, 1.18f));
        figure.Colour(Paint.Team).Push(new(0, 0.36f, 0), pitch: 10).Ring(default, 0.53f, 0.05f, 16, 0.08f).Pop();
        figure.Colour(0xC8A878).Rope(6, (new(0, 1.14f, 0), 0.05f), (new(0.05f, 1.32f, 0), 0.045f), (new(0.2f, 1.42f, 0.03f), 0.04f))
            .Colour(0xFFC030).Ball(new(0.25f, 1.45f, 0.04f), 0.1f, 7);
        figure.Face(new(0, 0.6f, 0), 0xF4EBDC, 22, 0.17f, 0.5f, 0.9f, 0);
    }

    /// <summary>The less time is left, the faster.</summary>
    static Clip Throb(string name, float seconds, float tall) => new Score(name, seconds, stance, loops: true)
        .Move("Bomb", (0, default, default, 1), (0.35f, new(0, 0, 3), default, tall), (0.7f, new(0, 0, -3), default, 2 - tall)).End();

    static void Flag(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Cloth", new(0, 5.9f, 0), "Root").Joint("Tip", new(2.0f, 5.0f, 0), "Cloth");
        figure.On("Root").Colour(Stone, Light).Lathe(12, (1.7f, 0), (1.7f, 0.05f), (1.3f, 0.06f), (1.2f, 0.09f), (0, 0.1f))
            .Colour(Paint.Team).Ring(new(0, 0.05f, 0), 1.5f, 0.05f, 16, 0.1f)
            .Colour(0xB07848, 0xD89C60).Lathe(8, (0.16f, 0.1f), (0.11f, 6.0f)).Colour(Doll.Gold).Ball(new(0, 6.15f, 0), 0.26f, 9);
        // As large as a town hall's door: it is read from the other side of the park.
        figure.On("Cloth").Colour(Paint.Team).Box(new(1.04f, 5.0f, 0), new(2.0f, 1.9f, 0.1f), 0.02f);
        figure.On("Tip").Slab(new(2.0f, 5.0f, 0), 0.1f, new(0, -0.95f), new(1.5f, -0.95f), new(0.9f, 0), new(1.5f, 0.95f), new(0, 0.95f));
        figure.On("Cloth").Colour(0xFBF4E4)
            .Slab(new(1.1f, 5.0f, 0), 0.15f, Doll.Star(0.62f));
    }

    // It rises for as long as it takes to conquer, and hangs down again once it is lost.
    static Machine FlagWays(IReadOnlyDictionary<string, Clip> clips) => new()
    {
        States = [new("FlagDown", clips["FlagDown"]), new("Rising", clips["Rising"]) { SpeedBy = "RiseUpSpeed" }],
        Anywhere = [new("Rising") { On = "Rise" }, new("FlagDown") { On = "Lower", Blend = 0.8f }],
    };

    // The cloth hangs at the foot of the pole until somebody has raised it.
    static Clip[] Flags()
    {
        (float, Vector3, Vector3, float)[] wave = [(0, new(0, -7, 0), default, 1), (0.5f, new(0, 7, 0), default, 1)];
        Vector3 down = new(0, -3.3f, 0);
        return
        [
            new Score("Idle", 1.4f, stance, loops: true).Move("Cloth", wave).Turn("Tip", (0, 0, 14, 0), (0.5f, 0, -14, 0)).End(),
            new Score("Rising", 1, stance)
                .Move("Cloth", (0, new(0, -7, 0), down, 1), (0.33f, new(0, 7, 0), down * 0.66f, 1),
                    (0.66f, new(0, -7, 0), down * 0.33f, 1), (1, default, default, 1))
                .Turn("Tip", (0, 0, 14, 0), (0.3f, 0, -14, 0), (0.6f, 0, 14, 0), (1, 0, 0, 0)).End(),
            new Score("FlagDown", 1.4f, stance, loops: true).Move("Cloth", (0, new(0, -4, 0), down, 1), (0.5f, new(0, 4, 0), down, 1))
                .Turn("Tip", (0, 0, 8, 0), (0.5f, 0, -8, 0)).End(),
        ];
    }

    static void Cage(Sculpt figure)
    {
        figure.Joint("Root", default).On("Root").Colour(0x6E7690).Ring(new(0, 0.12f, 0), 2.0f, 0.11f, 18).Ring(new(0, 1.9f, 0), 2.0f, 0.09f, 18);
        for (var i = 0; i < 12; i++)
            figure.Push(default, yaw: i * 30).Rope(5, (new(0, 0.1f, 2), 0.06f), (new(0, 1.9f, 2), 0.06f),
                (new(0, 2.7f, 1.3f), 0.06f), (new(0, 3.05f, 0.1f), 0.05f)).Pop();
        figure.Colour(Doll.Gold).Box(new(0, 1.25f, 2.1f), new(0.7f, 0.6f, 0.3f), 0.06f)
            .Push(new(0, 1.6f, 2.1f), pitch: 90).Ring(default, 0.22f, 0.06f, 10).Pop();
        figure.Colour(0x4A3F50).Box(new(0, 1.22f, 2.26f), new(0.1f, 0.24f, 0.04f), 0).Colour(Doll.Gold).Ball(new(0, 3.1f, 0), 0.2f, 8);
    }

    static Clip[] Cages() =>
    [
        new Score("Idle", 1, stance, loops: true).Move("Root", (0, default, new(0, -3.4f, 0), 1)).End(),
        new Score("Lock", 0.7f, stance)
            .Move("Root", (0, default, new(0, -3.4f, 0), 1), (0.5f, default, new(0, 0.25f, 0), 1.05f),
                (0.75f, default, default, 0.96f), (1, default, default, 1)).End(),
        new Score("Unlock", 0.6f, stance).Move("Root", (0, default, default, 1), (0.2f, default, new(0, 0.15f, 0), 1.03f),
            (1, default, new(0, -3.4f, 0), 1)).End(),
    ];

    static void Manhole(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Lid", new(-1.1f, 0.2f, 0), "Root");
        figure.On("Root").Colour(0x8E96A8, 0xB4BCCC).Lathe(18, (1.6f, 0), (1.55f, 0.14f), (1.2f, 0.2f), (1.15f, 0.04f))
            .Colour(0x3A5A88, 0x58D0F0).Lathe(16, (1.18f, 0.05f), (0.7f, 0.04f), (0, 0.03f));
        figure.On("Lid").Colour(0x5C6478, 0x7C86A0).Lathe(16, (0, 0.14f), (1.16f, 0.14f), (1.16f, 0.26f), (0, 0.28f))
            .Colour(0x98A2BA).Ring(new(0, 0.27f, 0), 0.85f, 0.05f, 14);
        for (var i = 0; i < 3; i++)
            figure.Push(new(0, 0.29f, 0), yaw: i * 60).Box(default, new(1.3f, 0.06f, 0.14f), 0).Pop();
    }

    static Clip[] Lids() =>
    [
        new Score("Idle", 1, stance, loops: true).End(),
        new Score("Opening", 0.6f, stance).Turn("Lid", (0, 0, 0, 0), (0.3f, 0, 0, 8), (0.75f, 0, 0, 116), (1, 0, 0, 104)).End(),
        new Score("Closing", 0.5f, stance).Turn("Lid", (0, 0, 0, 104), (0.6f, 0, 0, 0), (0.75f, 0, 0, 6), (1, 0, 0, 0)).End(),
    ];

    static void Portal(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Light", new(0, 2.3f, 0), "Root");
        figure.On("Root").Colour(0x6F7F94, 0x92A4B8).Lathe(10, (2.4f, 0), (2.4f, 0.25f), (2.0f, 0.4f), (0, 0.4f));
        for (var i = 0; i < 12; i++)
            figure.Colour(i % 3 == 0 ? 0x58E0F0u : 0x7E90A8u, i % 3 == 0 ? 0x58E0F0u : 0xA6B8CCu)
                .Push(new(0, 2.3f, 0), roll: i * 30).Box(new(0, 1.75f, 0), new(0.86f, 0.56f, 0.7f), 0.06f).Pop();
        figure.On("Light").Push(new(0, 2.3f, 0), pitch: 90).Colour(0x7A6CF0, 0x58D0F0).Lathe(18, (1.52f, -0.06f), (0, 0.02f))
            .Lathe(18, (0, -0.08f), (1.52f, -0.06f));
        for (var arm = 0; arm < 3; arm++)
            figure.Push(default, yaw: arm * 120).Colour(0xC8F4FF)
                .Rope(5, (new(0.2f, 0, 0), 0.12f), (new(0.6f, 0, 0.45f), 0.11f), (new(0.5f, 0, 1.05f), 0.08f), (new(0, 0, 1.35f), 0.03f)).Pop();
        figure.Pop();
    }

    /// <summary>Fills the ring of a portal for as long as its guardian lives.</summary>
    static void PortalDoor(Sculpt figure)
    {
        figure.Push(new(0, 2.3f, 0), pitch: 90).Colour(0x4E5E74, 0x8496AC).Lathe(16, (0, -0.2f), (1.5f, -0.2f), (1.5f, 0.2f), (0, 0.2f)).Pop();
        foreach (var side in Doll.Sides)
        {
            figure.Push(new(0, 2.3f, side * 0.24f), yaw: side > 0 ? 0 : 180);
            foreach (var high in (float[])[-0.75f, 0.75f])
                figure.Colour(0x2F3E54).Box(new(0, high, 0), new(2.3f, 0.24f, 0.1f), 0.02f);
            figure.Colour(Doll.Gold).Box(default, new(0.7f, 0.8f, 0.14f), 0.05f).Colour(0x3A2C44).Ball(new(0, 0.1f, 0.08f), 0.12f, 7)
                .Box(new(0, -0.12f, 0.08f), new(0.1f, 0.3f, 0.04f), 0).Pop();
        }
    }

    static void Fountain(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Water", default, "Root");
        figure.On("Root").Colour(Stone, Light).Lathe(16, (2.6f, 0), (2.6f, 0.2f), (2.35f, 0.25f), (2.45f, 0.7f), (2.15f, 0.72f), (2.1f, 0.4f))
            .Lathe(12, (0.5f, 0.3f), (0.3f, 0.8f), (0.26f, 1.5f), (1.2f, 1.8f), (1.25f, 2.0f), (1.1f, 2.0f), (1.0f, 1.86f))
                .Lathe(10, (0.2f, 1.8f), (0.16f, 2.5f), (0, 2.6f));
        figure.Colour(Paint.Team).Ring(new(0, 0.72f, 0), 2.3f, 0.1f, 20, 0.08f);
        figure.On("Water").Colour(0x4CC0E8, 0x9CE8F8).Lathe(16, (2.15f, 0.58f), (0, 0.62f)).Lathe(12, (1.1f, 1.92f), (0, 1.94f));
        figure.Colour(0x9CE0F4, 0xDCF8FF);
        for (var i = 0; i < 8; i++)
            figure.Push(default, yaw: i * 45).Rope(5, (new(0, 0.6f, 1.5f), 0.12f), (new(0, 1.2f, 1.46f), 0.07f),
                (new(0, 1.75f, 1.36f), 0.055f), (new(0, 1.98f, 1.16f), 0.05f)).Pop();
        figure.Lathe(10, (0.42f, 1.95f), (0.2f, 2.2f), (0.12f, 2.7f), (0.2f, 3.05f), (0.13f, 3.2f), (0, 3.25f));
    }

    static void Parrot(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("WingR", new(0.14f, 0.42f, 0), "Root").Joint("WingL", new(-0.14f, 0.42f, 0), "Root");
        figure.On("Root").Colour(0xC82A34, 0xF0504A).Push(new(0, 0.36f, -0.04f), pitch: -24).Blob(default, new(0.19f, 0.27f, 0.19f), 1, 11)
            .Pop().Ball(new(0, 0.62f, 0.06f), 0.18f, 11);
        figure.Colour(0xF5C93C).Push(new(0, 0.6f, 0.23f), pitch: 125).Lathe(7, (0.085f, -0.04f), (0, 0.17f)).Pop();
        foreach (var side in Doll.Sides)
        {
            figure.On("Root").Colour(0xFFFFFF).Ball(new(side * 0.12f, 0.66f, 0.17f), 0.05f, 7).Colour(Doll.Ink)
                .Ball(new(side * 0.125f, 0.665f, 0.205f), 0.025f, 5);
            figure.On(side > 0 ? "WingR" : "WingL").Colour(0x3F8FD9, 0x58C08A).Blob(new(side * 0.36f, 0.42f, -0.06f), new(0.28f, 0.035f, 0.17f), 0.9f, 9)
                .Colour(0xF5C93C).Blob(new(side * 0.5f, 0.415f, -0.14f), new(0.2f, 0.03f, 0.13f), 0.9f, 8);
        }
        figure.On("Root").Colour(0x3F8FD9).Push(new(0, 0.2f, -0.36f), pitch: 24).Blob(default, new(0.08f, 0.03f, 0.28f), 0.9f, 7).Pop();
    }

    static Clip Flutter(string name, float seconds) => new Score(name, seconds, stance, loops: true)
        .Move("Root", (0, default, new(0, -0.05f, 0), 1), (0.5f, default, new(0, 0.06f, 0), 1))
        .Turn("WingR", (0, 0, 0, 48), (0.5f, 0, 0, -36)).Turn("WingL", (0, 0, 0, -48), (0.5f, 0, 0, 36)).End();

    static void Mine(Sculpt figure)
    {
        figure.Joint("Root", default).On("Root").Colour(0x4A5270, 0x6E789C).Lathe(12, (0.62f, 0), (0.62f, 0.16f), (0.4f, 0.3f), (0, 0.32f))
            .Colour(Paint.Team).Lathe(9, (0.24f, 0.28f), (0.22f, 0.4f), (0, 0.44f));
        for (var i = 0; i < 6; i++)
            figure.Colour(Doll.Gold).Push(default, yaw: i * 60).Ball(new(0, 0.16f, 0.62f), 0.09f, 6).Pop();
    }

    static void Piano(Sculpt figure)
    {
        figure.Colour(0x5A3C34, 0x8A5C48).Box(new(0, 1.1f, -0.2f), new(2.6f, 2.1f, 0.9f), 0.06f).Box(new(0, 0.86f, 0.5f), new(2.6f, 0.22f, 0.8f), 0.04f)
            .Colour(0xFBF4E4).Box(new(0, 1.0f, 0.56f), new(2.3f, 0.08f, 0.56f), 0.01f).Colour(0x3A3448);
        for (var i = 0; i < 9; i++)
            figure.Box(new(-1.04f + i * 0.26f, 1.07f, 0.42f), new(0.11f, 0.08f, 0.32f), 0);
        foreach (var side in Doll.Sides)
            figure.Colour(0x5A3C34).Box(new(side * 1.1f, 0.4f, 0.75f), new(0.16f, 0.8f, 0.16f), 0.02f)
                .Colour(Doll.Gold).Ball(new(side * 0.7f, 1.6f, 0.28f), 0.08f, 6);
    }
}
