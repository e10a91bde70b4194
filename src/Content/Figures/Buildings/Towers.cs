/*
 * Makes five tiers of tower, each as three models: the shaft, the gun that sits on its mount and
 * the ruin. A name's position in the list is its tier, and the tier sets the height through Top
 * and decides which ornaments Shaft adds. All tiers share one set of gun clips, and GunWays picks
 * Strike and Die from them by name. MainBase uses GunWays for its own gun too, so a clip renamed
 * here must be renamed there.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// The towers of a lane, from a plain one far out to a proud one near the base, and the two that guard the base itself.
/// The gun on top is a figure of its own ("tower0_gun"), because it turns toward whom it aims at; it sits at the tower's mount.
/// </summary>
static class Towers
{
    const uint Stone = 0xC9BCA4, Light = 0xE8DCC6, Dark = 0xA39680;

    /// <summary>
    /// tower0 is tier 0 and towerBase tier 4, so reordering the names changes how the towers look.
    /// The sequence is lazy: each pass over it makes the models anew.
    /// </summary>
    public static IEnumerable<Model> Models => ((string[])["tower0", "tower1", "tower2", "tower3", "towerBase"]).SelectMany((name, tier) => (Model[])
    [
        new(name, Top(tier) + 2.1f, figure => Shaft(figure, tier)) { Mount = new(0, Top(tier), 0) },
        new(name + "_gun", 2.1f, figure => Gun(figure, tier), GunMoves, GunWays),
        new(name + "_ruins", 2.4f, figure => Ruins(figure, tier)),
    ]);

    public static readonly Func<IReadOnlyDictionary<string, Clip>, Machine> GunWays = Machines.Acts(("Strike", "Strike", false), ("Dying", "Die", true));

    /// <summary>
    /// From 5.2 for tier 0 to 7.0 for tier 4. Shaft builds up to this height and the gun is mounted
    /// at it, so the two stay together.
    /// </summary>
    static float Top(int tier) => 5.2f + tier * 0.45f;

    static void Shaft(Sculpt figure, int tier)
    {
        var top = Top(tier);
        figure.Colour(Dark, Stone).Lathe(8, (2.3f, 0), (2.3f, 0.35f), (2.0f, 0.6f), (1.85f, 0.62f));
        // The upper points hang from top and the lower ones are fixed, so a higher tier only
        // stretches the wall between 1.4 and top - 1.1. The platform ends at top - 0.1, and the
        // gun's foot reaches 0.12 below its mount to meet it.
        figure.Colour(Stone, Light).Lathe(14, (1.8f, 0.5f), (1.55f, 1.4f), (1.35f, top - 1.1f), (1.65f, top - 0.7f),
            (1.65f, top - 0.12f), (1.3f, top - 0.1f), (0, top - 0.1f));
        figure.Colour(Paint.Team).Lathe(14, (1.5f, 2.5f), (1.6f, 2.54f), (1.54f, 3.1f), (1.4f, 3.15f));
        Battlements(figure, 8, 1.5f, top, new(0.55f, 0.55f, 0.36f));

        // A door, and windows with somebody home.
        figure.Colour(0x6A4432).Push(new(0, 0.55f, 1.72f), pitch: -10)
            .Slab(default, 0.16f, new(-0.42f, 0), new(0.42f, 0), new(0.42f, 0.75f), new(0.28f, 1.08f), new(0, 1.2f), new(-0.28f, 1.08f), new(-0.42f, 0.75f));
        // Still in the door's frame, so the knob leans back with the door; Pop then leaves that
        // frame.
        figure.Colour(Doll.Gold).Ball(new(0.22f, 0.5f, 0.12f), 0.06f, 6).Pop();
        // None at 0, where the door is. The height suits the lowest tier as well, whose wall runs
        // straight up to 4.1.
        foreach (var turn in (int[])[50, 180, 310])
            figure.Push(default, yaw: turn).Colour(0x8A7A66).Box(new(0, 3.65f, 1.37f), new(0.44f, 0.62f, 0.1f), 0.02f)
                .Colour(0xF8D674).Box(new(0, 3.65f, 1.41f), new(0.28f, 0.44f, 0.08f), 0).Pop();

        // From here on ornaments add up: tier 3 has buttresses, banners and collar. Buttresses and
        // turrets stand on the diagonals, 45, 135, 225 and 315, which leaves 90 and 270 free for
        // the banners.
        if (tier >= 1) // buttresses
            for (var i = 0; i < 4; i++)
                figure.Push(default, yaw: 45 + i * 90).Colour(Dark, Stone).Box(new(0, 1.1f, 1.85f), new(0.5f, 1.5f, 0.55f), 0.05f, 0.6f).Pop();
        if (tier >= 2) // banners
            foreach (var turn in (int[])[90, 270])
                figure.Push(default, yaw: turn).Colour(Doll.Wood).Push(new(0, 4.05f, 1.46f), roll: 90)
                    .Limb(new(0, -0.45f, 0), new(0, 0.45f, 0), 0.05f, 0.05f, 5).Pop()
                    .Colour(Paint.Team).Slab(new(0, 4.0f, 1.52f), 0.06f, new(-0.36f, 0), new(0.36f, 0),
                        new(0.36f, -1.1f), new(0, -1.45f), new(-0.36f, -1.1f)).Pop();
        if (tier >= 3) // a gilded collar
            figure.Colour(Doll.Gold).Ring(new(0, top - 0.4f, 0), 1.67f, 0.08f, 16, 0.12f).Ring(new(0, 0.62f, 0), 1.9f, 0.08f, 16, 0.1f);
        // Two frames for each turret, one for the direction and one for the place at the rim,
        // hence the two Pops.
        if (tier >= 4) // little turrets
            for (var i = 0; i < 4; i++)
                figure.Push(default, yaw: 45 + i * 90).Push(new(0, top - 1.2f, 1.6f)).Colour(Stone, Light)
                    .Lathe(8, (0.1f, -0.5f), (0.42f, 0), (0.42f, 1.1f), (0, 1.1f))
                    .Colour(Paint.Team).Lathe(8, (0.54f, 1.05f), (0, 2.0f)).Pop().Pop();
    }

    public static void Battlements(Sculpt figure, int count, float radius, float height, Vector3 size)
    {
        // The half step leaves a gap straight ahead: with 8 blocks the first stands at 22.5
        // degrees. A block's underside is 0.15 below the given height, which sinks it into a
        // platform at 0.1 below. A count of zero draws nothing.
        for (var i = 0; i < count; i++)
            figure.Colour(Stone, Light).Push(default, yaw: (i + 0.5f) * 360 / count).Box(new(0, height + size.Y / 2 - 0.15f, radius), size, 0.05f).Pop();
    }

    /// <summary>A brass cannon between two gears, under a dome in the team's colour.</summary>
    static void Gun(Sculpt figure, int tier)
    {
        // Each gear's joint lies at the middle of its wheel, so it spins in place; a joint
        // elsewhere would swing it round in a circle. All hang from Head and go down with it in
        // Die.
        figure.Joint("Head", default).Joint("Gun", new(0, 0.85f, 0), "Head").Joint("GearR", new(0.62f, 0.85f, 0), "Head")
            .Joint("GearL", new(-0.62f, 0.85f, 0), "Head")
            .Joint("Crank", new(0.78f, 0.85f, 0), "Head");
        figure.On("Head").Colour(Doll.Iron).Lathe(12, (0.9f, -0.12f), (0.9f, 0.1f), (0.5f, 0.3f), (0.4f, 0.5f), (0, 0.5f));
        foreach (var side in Doll.Sides)
        {
            // Head has to be chosen again on each round, since the gear of the round before is
            // still the current joint.
            figure.On("Head").Colour(Doll.Wood, 0xB47C52).Box(new(side * 0.45f, 0.6f, 0), new(0.16f, 0.8f, 0.6f), 0.04f, 0.75f);
            figure.On(side > 0 ? "GearR" : "GearL").Colour(Doll.Gold).Push(new(side * 0.62f, 0.85f, 0), roll: 90)
                .Lathe(10, (0, -0.08f), (0.3f, -0.08f), (0.3f, 0.08f), (0, 0.08f));
            // Within the gear's tipped frame this yaw runs round its axle, which puts six teeth at
            // every 60 degrees.
            for (var tooth = 0; tooth < 6; tooth++)
                figure.Push(default, yaw: tooth * 60).Box(new(0.33f, 0, 0), new(0.14f, 0.13f, 0.13f), 0).Pop();
            figure.Pop();
        }
        figure.On("Crank").Colour(Doll.Iron).Limb(new(0.7f, 0.85f, 0), new(0.86f, 0.85f, 0), 0.06f, 0.06f, 6)
            .Limb(new(0.84f, 0.85f, 0), new(0.84f, 1.2f, 0), 0.06f, 0.05f, 6)
            .Colour(Doll.Wood).Limb(new(0.82f, 1.2f, 0), new(1.04f, 1.2f, 0), 0.08f, 0.08f, 6);
        figure.On("Gun").Push(new(0, 0.85f, 0), pitch: 90).Colour(0xC88A34, 0xF0BC58)
            .Lathe(14, (0, -0.62f), (0.26f, -0.55f), (0.36f, -0.2f), (0.3f, 0.5f), (0.26f, 1.0f), (0.36f, 1.05f), (0.36f, 1.25f), (0.22f, 1.25f), (0.2f, 0.9f));
        // A dark disc at 1.1 inside the bore, whose mouth is at 1.25, so one sees a hole there and
        // not the brass behind.
        figure.Colour(0x4A3F50).Lathe(10, (0.21f, 1.1f), (0, 1.1f));
        figure.Colour(Paint.Team).Ring(new(0, 0.2f, 0), 0.34f, 0.07f, 14).Pop();
        // The barrel's tilt has been popped, so the dome is drawn upright, yet on Gun, and nods
        // with it.
        figure.Push(new(0, 0.85f, 0)).Colour(Paint.Team).Lathe(14, (0.3f, 0.2f), (0.44f, 0.36f), (0.42f, 0.44f), (0.3f, 0.68f), (0, 0.82f));
        // The one thing here that depends on the tier: the knob grows from 0.12 to 0.18.
        figure.Colour(Doll.Gold).Ball(new(0, 0.88f, 0), 0.12f + tier * 0.015f, 8).Pop();
    }

    /// <summary>
    /// The gears reach 50 degrees at 0.12, the very moment the barrel is furthest back, and return
    /// with it by 1. Move a key of the recoil and theirs must follow.
    /// </summary>
    static Clip[] GunMoves()
    {
        Dictionary<string, Vector3> stance = [];
        return
        [
            new Score("Idle", 4, stance, loops: true).Turn("Gun", (0, 0, 0, 0), (0.5f, -4, 0, 0)).End(),
            new Score("Strike", 0.5f, stance)
                .Move("Gun", (0, default, default, 1), (0.12f, new(-10, 0, 0), new(0, 0, -0.42f), 1),
                    (0.55f, new(3, 0, 0), new(0, 0, 0.05f), 1), (1, default, default, 1))
                .Turn("GearR", (0, 0, 0, 0), (0.12f, 50, 0, 0), (1, 0, 0, 0)).Turn("GearL", (0, 0, 0, 0), (0.12f, 50, 0, 0), (1, 0, 0, 0)).End(),
            new Score("Die", 1.2f, stance)
                .Move("Head", (0, default, default, 1), (0.15f, new(0, 30, 12), new(0, 0.1f, 0), 1), (0.3f, new(0, 60, -14), new(0, 0.1f, 0), 1),
                (0.45f, new(10, 110, 16), new(0, 0.5f, 0), 1), (1, new(80, 170, 30), new(0.9f, -5.4f, 1.8f), 1))
                .Turn("Gun", (0, 0, 0, 0), (0.4f, 35, 0, 0)).End(),
        ];
    }

    static void Ruins(Sculpt figure, int tier)
    {
        figure.Colour(Dark, Stone).Lathe(8, (2.3f, 0), (2.3f, 0.35f), (2.0f, 0.6f), (0, 0.6f));
        for (var i = 0; i < 9; i++)
        {
            // What is left of the wall ends in broken steps.
            var height = 0.5f + (i * 7 % 5) * 0.34f;
            // The heights above go 0.5, 1.18, 1.86, 0.84, 1.52 and start over. Each piece begins
            // at 0.5, under the foot's top at 0.6, so none floats.
            figure.Colour(Stone, Light).Push(default, yaw: i * 40).Box(new(0, 0.5f + height / 2, 1.48f), new(1.06f, height, 0.44f), 0.06f, 0.94f).Pop();
        }
        // A spiral in steps of 2.4 radians, from 1.1 out to 2.3, sinking from 0.62 to 0.32 as it
        // leaves the foot.
        for (var i = 0; i < 7; i++)
            figure.Colour(i % 3 == 0 ? Paint.Team : i % 3 == 1 ? Stone : Light)
                .Push(new(MathF.Sin(i * 2.4f) * (1.1f + i * 0.2f), 0.62f - i * 0.05f, MathF.Cos(i * 2.4f) * (1.1f + i * 0.2f)), yaw: i * 50, pitch: i * 23)
                .Box(default, new(0.6f, 0.42f, 0.5f), 0.05f).Pop();
        // Only the peak of this heap tells the tiers apart, 1.0 for the first and 1.2 for the
        // last.
        figure.Colour(0x5A5048).Lathe(9, (1.25f, 0.6f), (0.7f, 0.9f), (0, 1.0f + tier * 0.05f));
    }
}
