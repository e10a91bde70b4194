using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What grows out of the plant shop's pots. The rim has the colour of whoever planted it.</summary>
static class Plants
{
    const uint Leaf = 0x4FA84E, Bright = 0x86D05C, Deep = 0x2F7F4A;
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        new("plant_range", 2.3f, Range, () => [Sway("Stem"), Grow("Stem"), Shoot()], Machines.Acts(("grow", "Grow", false), ("attack", "Attack", false))),
        new("plant_health", 2.2f, Health, () => [Sway("Stem"), Grow("Stem")], Machines.Acts(("grow", "Grow", false))),
        new("plant_vulcano", 1.9f, Vulcano, () => [Sway("Cone", 2), Grow("Cone"), Spit()], Machines.Acts(("grow", "Grow", false), ("Fire", "Fire", false))),
        new("plant_destroyer", 2.1f, Destroyer, () => [Swell(), Grow("Bulb")], Machines.Acts(("grow", "Grow", false))),
        new("plant_tank", 2.3f, Tank, () => [Sway("Body", 2), Grow("Body"), Flinch()], Machines.Acts(("grow", "Grow", false), ("hit", "Hit", false))),
        new("plant_catapult_trap", 0.5f, Trap, () => [Sway("Leaf", 1), Grow("Leaf"), Spring()],
            Machines.Acts(("grow", "Grow", false), ("catapult", "Catapult", false))),
        new("plant_catapult_range", 2.2f, Catapult, () => [Sway("Arm", 2), Grow("Arm"), Throw()],
            Machines.Acts(("grow", "Grow", false), ("attack", "Attack", false))),
        new("mimiTower", 3.0f, MimiTower, () => [Sway("Head", 3), Grow("Head"), Shoot()], Machines.Acts(("grow", "Grow", false), ("attack", "Attack", false))),
    ];

    static Sculpt Pot(this Sculpt figure, float size = 1)
    {
        figure.On("Root").Push(default, scale: size).Colour(0xB4603C, 0xD88456).Lathe(14, (0, 0), (0.48f, 0), (0.6f, 0.44f));
        figure.Colour(Paint.Team).Lathe(14, (0.6f, 0.4f), (0.72f, 0.42f), (0.72f, 0.6f), (0.57f, 0.6f), (0.57f, 0.5f));
        return figure.Colour(0x6A4A3A).Lathe(12, (0.6f, 0.54f), (0, 0.58f)).Pop();
    }

    /// <summary>A leaf that reaches out from the middle and droops.</summary>
    static Sculpt Blade(this Sculpt figure, Vector3 at, float yaw, float length, float rise = 30, float wide = 0.3f) =>
        figure.Push(at, yaw: yaw).Push(default, pitch: -rise).Blob(new(0, 0, length / 2), new(length * wide, 0.05f, length / 2), 0.95f, 8).Pop().Pop();

    static void Range(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Stem", new(0, 0.55f, 0), "Root").Joint("Head", new(0, 1.45f, 0), "Stem").Pot();
        figure.Colour(Leaf, Bright);
        for (var i = 0; i < 4; i++)
            figure.Blade(new(0, 0.6f, 0), 45 + i * 90, 0.85f, 25);
        figure.On("Stem").Colour(Deep, Leaf).Rope(7, (new(0, 0.5f, 0), 0.11f), (new(0, 0.95f, -0.1f), 0.1f), (new(0, 1.4f, 0), 0.11f));

        // A trumpet blossom, mouth forward.
        figure.On("Head").Push(new(0, 1.58f, 0.05f), pitch: 90)
            .Colour(0x8A48C8, 0xC07AF0)
            .Lathe(14, (0, -0.46f), (0.3f, -0.36f), (0.42f, -0.1f), (0.3f, 0.22f), (0.32f, 0.34f), (0.56f, 0.52f), (0.52f, 0.58f), (0.22f, 0.4f), (0.2f, 0.2f));
        figure.Colour(0xF5C93C).Lathe(12, (0.22f, 0.34f), (0, 0.3f)).Pop();
        for (var i = 0; i < 5; i++)
            figure.Colour(0x5FB850).Push(new(0, 1.58f, -0.3f), roll: i * 72).Push(new(0, 0.3f, 0), pitch: 30)
                .Blob(default, new(0.12f, 0.26f, 0.05f), 1, 7).Pop().Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(Doll.Ink).Blob(new(side * 0.2f, 1.93f, 0.12f), new(0.065f, 0.05f, 0.1f), 1, 8)
                .Colour(0xFFFFFF).Ball(new(side * 0.19f, 1.965f, 0.17f), 0.025f, 5);
    }

    static void Health(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Stem", new(0, 0.55f, 0), "Root").Pot();
        figure.Colour(Leaf, Bright);
        for (var i = 0; i < 5; i++)
            figure.Blade(new(0, 0.6f, 0), i * 72, 0.75f, 35);
        figure.On("Stem").Colour(Deep, Leaf).Limb(new(0, 0.5f, 0), new(0, 1.35f, 0), 0.1f, 0.08f, 7);
        for (var i = 0; i < 8; i++)
            figure.Colour(i % 2 == 0 ? 0xFFF4F0u : 0xFFC8D4u).Push(new(0, 1.42f, 0), yaw: i * 45)
                .Push(default, pitch: -22).Blob(new(0, 0, 0.44f), new(0.2f, 0.06f, 0.36f), 1, 8).Pop().Pop();
        figure.Colour(0xF5C93C).Blob(new(0, 1.46f, 0), new(0.26f, 0.12f, 0.26f), 1, 10);

        // The heart says what it is for, from every side.
        foreach (var yaw in (int[])[0, 90])
        {
            figure.Push(new(0, 1.9f, 0), yaw: yaw).Colour(0xE8304C, 0xFF6478);
            foreach (var side in Doll.Sides)
                figure.Push(new(side * 0.12f, 0.04f, 0), roll: side * -38).Blob(default, new(0.15f, 0.27f, 0.13f), 1, 10).Pop();
            figure.Pop();
        }
    }

    static void Vulcano(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Cone", new(0, 0.55f, 0), "Root").Pot(1.12f);
        figure.Colour(Deep, Leaf);
        for (var i = 0; i < 5; i++)
            figure.Blade(new(0, 0.66f, 0), 36 + i * 72, 0.95f, 12);
        figure.On("Cone").Colour(0x6A4A50, 0x9A6A60).Lathe(12, (0.62f, 0.55f), (0.56f, 0.8f), (0.3f, 1.5f), (0.36f, 1.62f), (0.22f, 1.62f), (0.2f, 1.45f));
        figure.Colour(0xFF7A28, 0xFFD040).Lathe(10, (0.24f, 1.5f), (0.12f, 1.6f), (0, 1.62f));
        foreach (var (yaw, long_) in ((int, float)[])[(75, 0.55f), (180, 0.4f), (285, 0.65f)])
            figure.Colour(0xFF8A2C).Push(default, yaw: yaw)
                .Rope(6, (new(0, 1.62f, 0.3f), 0.08f), (new(0, 1.4f, 0.36f), 0.075f), (new(0, 1.55f - long_, 0.36f + long_ * 0.22f), 0.1f)).Pop();
        figure.Face(new(0, 1.06f, 0), 0x4A3038, 20, 0.17f, 0.46f, 0.9f, 0);
    }

    static void Destroyer(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Bulb", new(0, 0.6f, 0), "Root").Pot();
        figure.Colour(Deep, 0x58A860);
        for (var i = 0; i < 6; i++)
            figure.Blade(new(0, 0.6f, 0), i * 60, 0.7f, 40);
        figure.On("Bulb").Colour(0x4E4468, 0x7A6AA4).Ball(new(0, 1.2f, 0), 0.58f, 15);
        figure.Colour(0xE8484A);
        foreach (var (yaw, pitch) in ((int, int)[])[(60, 80), (120, 60), (180, 84), (240, 60), (300, 80),
            (90, 120), (180, 130), (270, 120), (150, 30), (210, 30)])
            figure.Push(new(0, 1.2f, 0), yaw: yaw).Push(default, pitch: pitch).Lathe(6, (0.12f, 0.52f), (0, 0.82f)).Pop().Pop();
        figure.Face(new(0, 1.22f, 0.02f), 0x2F2740, 26, 0.2f, 0.5f, 1.25f, 0);
        figure.Colour(0xFFF4E0).Push(new(0, 0.98f, 0.52f), pitch: 20).Box(default, new(0.34f, 0.1f, 0.06f), 0.02f).Pop();
        figure.Colour(0xC8A878).Rope(6, (new(0, 1.74f, 0), 0.05f), (new(0.04f, 1.92f, 0.02f), 0.045f), (new(0.14f, 2.04f, 0.04f), 0.04f));
        figure.Colour(0xFFC030).Ball(new(0.18f, 2.07f, 0.05f), 0.1f, 7);
    }

    static void Tank(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Body", new(0, 0.55f, 0), "Root").Pot(1.2f);

        // Scales as of an artichoke, row above row.
        figure.On("Body").Colour(0x3E8A58).Blob(new(0, 1.3f, 0), new(0.66f, 0.8f, 0.62f), 0.95f, 14);
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 8; i++)
                if ((row, i) is not ((1, 0) or (1, 7) or (2, 0)))
                    figure.Colour(row % 2 == 0 ? 0x4FA860u : 0x6CC070u, 0x9ADB78).Push(new(0, 0.86f + row * 0.34f, 0), yaw: i * 45 + row % 2 * 22.5f)
                        .Push(new(0, 0, 0.7f - row * row * 0.045f), pitch: -8 - row * 9).Blob(default, new(0.3f, 0.34f, 0.09f), 0.85f, 7).Pop().Pop();
        figure.Face(new(0, 1.3f, 0.12f), 0x2F5F3A, 10, 0.2f, 0.62f, 1.35f);
        figure.Colour(0x8A94AC, 0xB8C2D4).Lathe(13, (0.62f, 1.9f), (0.64f, 1.95f), (0.5f, 2.2f), (0.2f, 2.36f), (0, 2.38f));
        figure.Colour(Paint.Team).Ring(new(0, 1.94f, 0), 0.62f, 0.06f, 14);
    }

    static void Trap(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Leaf", new(0, 0.1f, -0.8f), "Root");
        figure.On("Root").Colour(0x6A4A3A).Lathe(12, (1.0f, 0), (0.8f, 0.08f), (0, 0.1f));
        figure.Colour(Deep, Leaf);
        for (var i = 0; i < 7; i++)
            figure.Blade(new(0, 0.06f, 0), i * 51, 1.15f, 8);
        figure.On("Leaf").Colour(0x6CC05A, 0x9EDC70).Blob(new(0, 0.18f, 0), new(0.72f, 0.09f, 0.8f), 0.9f, 12);
        figure.Colour(0xE86A8C).Blob(new(0, 0.24f, 0.06f), new(0.46f, 0.06f, 0.52f), 0.9f, 10);
        foreach (var side in Doll.Sides)
            for (var i = 0; i < 4; i++)
                figure.Colour(0xF8F2D8).Push(new(side * (0.68f - i * i * 0.03f), 0.22f, -0.4f + i * 0.32f), roll: side * -20)
                    .Lathe(5, (0.06f, 0), (0, 0.24f)).Pop();
    }

    static void Catapult(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Arm", new(0, 0.95f, -0.1f), "Root").Joint("Pumpkin", new(0, 1.5f, -1.0f), "Arm");
        figure.Pot(1.15f);
        figure.Colour(Doll.Wood, 0xB88458);
        foreach (var side in Doll.Sides)
            figure.Limb(new(side * 0.42f, 0.55f, 0.3f), new(side * 0.3f, 1.2f, -0.1f), 0.09f, 0.08f, 7)
                .Limb(new(side * 0.42f, 0.55f, -0.45f), new(side * 0.3f, 1.2f, -0.1f), 0.09f, 0.08f, 7);
        figure.Colour(Leaf).Limb(new(-0.46f, 1.16f, -0.1f), new(0.46f, 1.16f, -0.1f), 0.1f, 0.1f, 7);
        for (var i = 0; i < 4; i++)
            figure.Blade(new(0, 0.62f, 0), 45 + i * 90, 0.8f, 20);
        figure.On("Arm").Colour(Deep, 0x6CBF5A).Rope(7, (new(0, 0.75f, 0.55f), 0.09f), (new(0, 1.12f, -0.1f), 0.11f), (new(0, 1.3f, -0.75f), 0.09f));
        figure.Colour(Bright).Push(new(0, 1.36f, -1.0f), pitch: -14).Lathe(12, (0, -0.12f), (0.36f, -0.04f), (0.46f, 0.16f), (0.36f, 0.14f), (0, 0)).Pop();
        Pumpkin(figure.On("Pumpkin"), new(0, 1.62f, -1.0f), 0.33f);
    }

    public static void Pumpkin(Sculpt figure, Vector3 at, float size)
    {
        for (var i = 0; i < 5; i++)
            figure.Colour(0xE0701E, 0xFFA040).Push(at, yaw: i * 72).Blob(new(0, 0, size * 0.42f), new Vector3(0.62f, 0.82f, 0.6f) * size, 1, 8).Pop();
        figure.Colour(Leaf).Limb(at + new Vector3(0, size * 0.6f, 0), at + new Vector3(size * 0.2f, size * 1.15f, 0), size * 0.17f, size * 0.12f, 6);
    }

    static void MimiTower(Sculpt figure)
    {
        // Building blocks, a little out of line, and a duck that means business.
        figure.Joint("Root", default).Joint("Stem", default, "Root").Joint("Head", new(0, 1.95f, 0), "Stem");
        foreach (var (y, size, yaw, colour) in ((float, float, float, uint)[])[(0.42f, 0.84f, 4, 0xE8584A),
            (1.16f, 0.72f, -9, 0x58B4E8), (1.76f, 0.56f, 12, 0xF5C93C)])
        {
            figure.On("Root").Push(new(0, y, 0), yaw: yaw).Colour(colour).Box(default, new(size), 0.05f);
            figure.Colour(Doll.Paper);
            foreach (var turn in (int[])[0, 90, 180, 270])
                figure.Push(default, yaw: turn).Box(new(0, 0, size / 2), new(size * 0.5f, size * 0.5f, 0.05f), 0.01f).Pop();
            figure.Pop();
        }
        figure.Colour(Paint.Team).Ring(new(0, 0.08f, 0), 0.66f, 0.08f, 14);
        figure.On("Head").Colour(0xF2B62C, 0xFFDC58).Blob(new(0, 2.28f, -0.05f), new(0.36f, 0.28f, 0.42f), 1, 12).Ball(new(0, 2.66f, 0.18f), 0.27f, 12);
        figure.Colour(0xF0762C).Blob(new(0, 2.6f, 0.5f), new(0.17f, 0.07f, 0.16f), 0.9f, 8);
        figure.Face(new(0, 2.7f, 0.18f), 0x8A5A20, 18, 0.12f, 0.23f, 0.62f, 0);
    }

    static Clip Sway(string joint, float degrees = 5) => new Score("Idle", 2.6f, stance, loops: true)
        .Move(joint, (0, new(-degrees / 2, 0, degrees), default, 1), (0.25f, new(degrees / 2, 0, 0), default, 1.03f),
            (0.5f, new(-degrees / 2, 0, -degrees), default, 1),
        (0.75f, new(degrees / 2, 0, 0), default, 1.03f)).End();

    /// <summary>The pot drops to the ground first, then the plant shoots out of it.</summary>
    static Clip Grow(string joint) => new Score("Grow", 1, stance)
        .Move("Root", (0, default, new(0, 1.2f, 0), 0.6f), (0.2f, default, default, 0.8f), (0.3f, default, default, 1.06f),
            (0.4f, default, default, 1), (1, default, default, 1))
        .Size(joint, (0, 0), (0.34f, 0), (0.5f, 0.4f), (0.74f, 1.22f), (0.86f, 0.92f), (1, 1)).End();

    // The shot leaves when the clip ends, so the blossom snaps forward at the last moment.
    static Clip Shoot() => new Score("Attack", 0.5f, stance)
        .Move("Stem", (0, default, default, 1), (0.55f, new(-20, 0, 0), default, 0.9f), (1, new(14, 0, 0), default, 1.08f))
        .Move("Head", (0, default, default, 1), (0.55f, new(-12, 0, 0), default, 1.12f), (1, new(10, 0, 0), default, 0.86f)).Say(1, "AnimationFinished").End();

    static Clip Spit() => new Score("Fire", 0.7f, stance)
        .Move("Cone", (0, default, default, 1), (0.3f, default, default, 0.8f), (0.45f, new(8, 0, 0), default, 1.25f),
            (0.7f, default, default, 0.94f), (1, default, default, 1)).End();

    static Clip Swell() => new Score("Idle", 2, stance)
        .Move("Bulb", (0, default, default, 1), (0.15f, new(0, 0, 7), default, 1.06f),
            (0.3f, new(0, 0, -7), default, 0.96f), (0.45f, new(0, 0, 9), default, 1.1f),
        (0.6f, new(0, 0, -9), default, 0.94f),
            (0.72f, new(0, 0, 11), default, 1.14f), (0.84f, new(0, 0, -11), default, 0.9f), (1, default, new(0, 0.3f, 0), 1.3f))
                .Say(1, "AnimationFinished").End();

    static Clip Flinch() => new Score("Hit", 0.4f, stance)
        .Move("Body", (0, default, default, 1), (0.25f, new(-12, 0, 4), default, 0.9f), (0.6f, new(5, 0, -2), default, 1.04f), (1, default, default, 1)).End();

    static Clip Spring() => new Score("Catapult", 0.9f, stance)
        .Turn("Leaf", (0, 0, 0, 0), (0.12f, 5, 0, 0), (0.3f, -118, 0, 0), (0.45f, -96, 0, 0), (0.6f, -106, 0, 0), (1, 0, 0, 0)).End();

    /// <summary>The pumpkin flies at once; two seconds later the next one lies ready.</summary>
    static Clip Throw() => new Score("Attack", 2.1f, stance)
        .Turn("Arm", (0, 0, 0, 0), (0.03f, -10, 0, 0), (0.09f, 96, 0, 0), (0.15f, 80, 0, 0), (0.4f, 0, 0, 0), (1, 0, 0, 0))
        .Size("Pumpkin", (0, 0), (0.96f, 0), (1, 1)).End();
}
