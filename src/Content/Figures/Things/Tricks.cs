/*
 * Sculpts the props of play, from thrown food to walls, puddles and a trotting pig, each from a
 * few plain shapes. Models ties each name to a lambda or method that does the sculpting and, for
 * those that move, to clips and Machines.Acts. The figure passed in carries state from call to
 * call: the colour, the joint chosen with On and the frame opened by Push hold until they are
 * changed or popped, so the order of calls matters. Clips reach joints by name, so the names in a
 * sculpting method and in its Score must agree.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What heroes throw, drop, raise and spill. Shots fly forward from their own middle; the rest stands on the ground.</summary>
static class Tricks
{
    static readonly Dictionary<string, Vector3> stance = [];

    /// <summary>
    /// The "Run" and "Idle" given to the pig's Machines.Acts are the names of the clips in Trot.
    /// The wheel's full turn is cut into steps of 120, since between keys less than 180 apart the
    /// way forward is also the shortest. The duck's clip alone is made without loops: true, and it
    /// says "AnimationFinished" at its last key. The two walls differ only in the blocks they ask
    /// for: 12 by 3 and 3 by 2.
    /// </summary>
    public static Model[] Models =>
    [
        new("meatloaf", 0.4f, figure => figure.Colour(0x8A4A2C, 0xC07848).Blob(default, new(0.2f, 0.16f, 0.3f), 0.75f, 10)
            .Colour(0xE2483A).Blob(new(0, 0.13f, 0), new(0.09f, 0.05f, 0.26f), 1, 7)),
        new("cake", 0.9f, Cake),
        new("dentures", 0.5f, Dentures, () => [new Score("Idle", 0.5f, stance, loops: true)
            .Turn("Jaw", (0, -34, 0, 0), (0.5f, 0, 0, 0)).End()], Machines.Acts()),
        new("apple", 0.4f, figure => figure.Colour(0xC82A34, 0xF05A48).Ball(default, 0.2f, 10).Colour(0x6A4630)
            .Limb(new(0, 0.16f, 0), new(0.03f, 0.3f, 0), 0.02f, 0.02f, 5)
            .Colour(0x5CB850).Blob(new(0.1f, 0.27f, 0), new(0.1f, 0.03f, 0.06f), 1, 6)),
        new("jar", 1.1f, Jar), new("paper_plane", 0.5f, PaperPlane),
        new("tomato", 0.4f, figure => figure.Colour(0xD8342C, 0xFF6A50).Blob(default, new(0.22f, 0.19f, 0.22f), 1, 10)
            .Colour(0x4FA84E).Lathe(5, (0.14f, 0.16f), (0, 0.22f))),
        new("splat", 0.1f, figure => Puddle(figure, 0xD8342C, 0xF05A44)),
        new("tar", 0.1f, figure => Puddle(figure, 0x3F3A4C, 0x625A74)),
        new("paint", 0.1f, figure => Puddle(figure, 0xA45CE0, 0xD0A4F4)),
        new("spill", 0.1f, figure => Puddle(figure, 0xA8D8D0, 0xF0FBF8)),
        new("slime", 0.1f, figure => Puddle(figure, 0x5CA838, 0xA8E070)),
        new("lava", 0.1f, figure => Puddle(figure, 0xF0562A, 0xFFC83C)),
        new("hook", 0.7f, Hook),
        new("octopus", 2.2f, Octopus, () => [new Score("Idle", 1.2f, stance, loops: true)
            .Move("Root", (0, new(0, 0, 5), default, 1), (0.5f, new(0, 0, -5), default, 1.08f)).End()], Machines.Acts()),
        new("sack", 0.9f, figure => figure.Colour(0xA8743E, 0xC9935A).Blob(default, new(0.36f, 0.34f, 0.34f), 0.95f, 11)
            .Lathe(9, (0.15f, 0.28f), (0.09f, 0.38f), (0.17f, 0.5f), (0, 0.45f))),
        new("wheel", 2.4f, Wheel, () => [new Score("Idle", 1.8f, stance, loops: true)
            .Turn("Wheel", (0, 0, 0, 0), (1 / 3f, 120, 0, 0), (2 / 3f, 240, 0, 0), (1, 360, 0, 0)).End()], Machines.Acts()),
        new("hammer", 3.0f, Hammer), new("wall_big", 3.0f, figure => Blocks(figure, 12, 3)), new("wall_small", 2.1f, figure => Blocks(figure, 3, 2)),
        new("firework", 1.6f, Firework), new("rocket", 1.0f, Rocket), new("jinjang", 0.3f, Token),
        new("toaster", 0.9f, Toaster), new("supply", 0.9f, Supply), new("tape", 1.1f, Tape),
        new("donut", 0.4f, figure => figure.Push(default, pitch: 90).Colour(0xD89A54).Ring(default, 0.2f, 0.11f, 13)
            .Colour(0xF27FB0).Ring(new(0, 0.03f, 0), 0.2f, 0.105f, 13).Pop()),
        new("candy", 1.0f, Candy),
        new("pig", 1.3f, Pig, Trot, Machines.Acts(("run", "Run", true), ("stay", "Idle", true))),
        new("duck", 1.3f, Duck, () => [new Score("Idle", 1.6f, stance)
            .Move("Duck", (0, default, default, 1), (0.3f, new(0, 0, 8), default, 0.9f), (0.6f, new(0, 0, -8), default, 1.1f), (0.85f, default, default, 0.75f),
            (1, default, default, 1.5f)).Say(1, "AnimationFinished").End()], Machines.Acts()),
        new("rainbow", 3.2f, Rainbow),
        new("lightning", 6.0f, Lightning),
        new("brush", 0.8f, figure => figure.Push(default, pitch: 90).Colour(0xE98A3A, 0xF2A850)
            .Lathe(10, (0.4f, -0.05f), (0.42f, 0.05f), (0, 0.09f), (0, -0.09f)).Pop()),
        new("shot", 0.5f, figure => figure.Colour(Paint.Team).Ball(default, 0.22f, 10).Colour(0xFFF4D0).Ring(default, 0.24f, 0.04f, 11)),
        new("seed", 0.4f, figure => figure.Colour(0x8A48C8, 0xC07AF0).Blob(default, new(0.14f, 0.14f, 0.22f), 1, 9)),
        new("bubble", 2.8f, figure => figure.Colour(0x7CC8F8, 0xE4F8FF).Ball(new(0, 1.2f, 0), 1.45f, 18)),
        new("spoon", 0.6f, figure => figure.Push(default, pitch: 90)
            .Colour(0xB07848).Limb(new(0, -0.3f, 0), new(0, 0.1f, 0), 0.03f, 0.03f, 5).Blob(new(0, 0.2f, 0), new(0.1f, 0.14f, 0.05f), 1, 8).Pop()),
    ];

    /// <summary>
    /// Here u runs round the puddle and v from the rim, 0, to the middle, 1. The function returns a
    /// point and its normal, and the two colours are all that tells one puddle from another.
    /// </summary>
    static void Puddle(Sculpt figure, uint low, uint high) => figure.Colour(low, high).Surface(44, 2, (u, v) =>
    {
        // The minus sign sets which way the corners run round; without it their winding would be
        // reversed.
        var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
        // The waves go round 5 and 3 whole times, so the edge meets itself at u = 1. They keep the
        // rim between 0.8 and 1.2 from the middle; at u = 0, v = 0 it is 1 + 0 + 0.07 = 1.07. The
        // factor 1 - v shrinks everything to one point in the middle.
        var reach = (1 - v) * (1 + 0.13f * MathF.Sin(u * MathF.Tau * 5) + 0.07f * MathF.Cos(u * MathF.Tau * 3));
        // The height rises from 0.02 at the rim, just clear of the ground, to 0.09 in the middle.
        // The normal leans outwards by 0.3 at the rim and stands upright in the middle, which
        // makes the flat shape look rounded.
        return (new(cos * reach, 0.02f + v * 0.07f, sin * reach), new(cos * (1 - v) * 0.3f, 1, sin * (1 - v) * 0.3f));
    });

    static void Cake(Sculpt figure)
    {
        // The sponge has no top of its own. The icing starts at 0.3, below the sponge's edge at
        // 0.4, and is slightly wider, so it closes the cake and hides the join.
        figure.Colour(0xF4D8A8).Lathe(16, (0.52f, 0), (0.52f, 0.4f)).Colour(0xF48FB8, 0xFFC0D8)
            .Lathe(16, (0.54f, 0.3f), (0.56f, 0.42f), (0.46f, 0.52f), (0, 0.54f));
        // Each dab and cherry is placed at the same spot and turned round the middle by a multiple
        // of 60. The Pop keeps the turns from adding up, which would give 0, 60, 180, 360 and so
        // on.
        for (var i = 0; i < 6; i++)
            figure.Push(default, yaw: i * 60).Colour(0xFFF6EA).Ball(new(0, 0.55f, 0.38f), 0.09f, 7).Colour(0xE2344A).Ball(new(0, 0.65f, 0.38f), 0.06f, 6).Pop();
        // The candle starts at 0.5, under the icing's 0.54, so no gap shows at its foot.
        figure.Colour(0x58B4E8).Limb(new(0, 0.5f, 0), new(0, 0.82f, 0), 0.045f, 0.045f, 6).Colour(0xFFC030)
            .Blob(new(0, 0.92f, 0), new(0.05f, 0.09f, 0.05f), 1, 6);
    }

    static void Dentures(Sculpt figure)
    {
        // The hinge lies behind the teeth, so turning "Jaw" lifts the front of that row most. The
        // clip in Models opens it by 34 and shuts it halfway through.
        figure.Joint("Root", default).Joint("Jaw", new(0, 0.2f, -0.2f), "Root");
        // Root carries the lower row and Jaw the upper. The sign of tip points the teeth at each
        // other: they sit at 0.1 + 0.08 = 0.18 and 0.36 - 0.08 = 0.28.
        foreach (var (joint, y, tip) in ((string, float, float)[])[("Root", 0.1f, 0.08f), ("Jaw", 0.36f, -0.08f)])
            for (var i = 0; i < 7; i++)
            {
                // Seven steps of 30 go from -90 to 90, a half circle that is open at the back.
                // With sine for X and cosine for Z, i = 3 is the front tooth at X 0.
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(-90 + i * 30));
                figure.On(joint).Colour(0xE86A80).Ball(new(sin * 0.3f, y, cos * 0.3f), 0.11f, 7)
                    .Colour(0xFFF8EA).Box(new(sin * 0.32f, y + tip, cos * 0.32f), new(0.12f, 0.13f, 0.1f), 0.02f);
            }
    }

    static void Jar(Sculpt figure)
    {
        // The glass ends in an open neck at 0.84, and the lid starts lower, at 0.8, and wider, so
        // it covers the opening.
        figure.Colour(0x9ADCE4, 0xCFF2F4).Lathe(13, (0, 0), (0.42f, 0.02f), (0.46f, 0.2f), (0.44f, 0.7f), (0.3f, 0.84f))
            .Colour(0xE8A050).Lathe(13, (0.36f, 0.8f), (0.36f, 0.98f), (0, 1.0f));
        // These balls reach through the wall to be seen from outside: the first lies 0.37 from the
        // axis and adds 0.14, which makes 0.51 against a wall of about 0.45.
        figure.Colour(0x7CCB4A).Ball(new(0.1f, 0.4f, 0.36f), 0.14f, 8).Ball(new(-0.16f, 0.28f, 0.35f), 0.11f, 7)
            .Colour(Doll.Ink).Ball(new(0.1f, 0.44f, 0.49f), 0.035f, 5);
    }

    static void PaperPlane(Sculpt figure)
    {
        // A slab is outlined in X and Y, so the inner pitch lays it flat with its Y pointing
        // forward, and the outer roll then lifts the wing's tip by 12. Two frames are opened,
        // hence two Pops.
        foreach (var side in Doll.Sides)
            figure.Colour(side > 0 ? 0xFBF6EAu : 0xE2DACCu).Push(default, roll: side * 12)
                .Push(default, pitch: 90).Slab(default, 0.03f, new(0, 0.8f), new(side * 0.62f, -0.5f), new(side * 0.08f, -0.5f)).Pop().Pop();
        // The yaw turns the slab's X to face backwards, so the point at -0.75 comes to lie near
        // the nose and the deep end at the tail.
        figure.Colour(0xC8D8EC).Push(default, yaw: 90).Slab(default, 0.03f, new(-0.75f, 0.02f), new(0.5f, 0.02f), new(0.5f, -0.22f)).Pop();
    }

    /// <summary>
    /// The rope is drawn upright and pitched forward as a whole. Its last radius, 0.02, makes the
    /// point, and the ring sits at the tail end.
    /// </summary>
    static void Hook(Sculpt figure) => figure.Push(default, pitch: 90)
        .Colour(Doll.Steel, 0xD0D6E2)
        .Rope(7, (new(0, -0.5f, 0), 0.05f), (new(0, 0.1f, 0), 0.06f), (new(0, 0.34f, 0.14f), 0.065f),
            (new(0, 0.3f, 0.4f), 0.06f), (new(0, 0.06f, 0.46f), 0.02f))
        .Ring(new(0, -0.56f, 0), 0.09f, 0.035f, 8).Colour(0xE2483A).Ball(new(0, -0.3f, 0), 0.13f, 8).Pop();

    static void Octopus(Sculpt figure)
    {
        // Everything hangs on Root, so the clip rocks body, arms and face as one. The eight arms
        // stand 45 apart but start at 22.5, which leaves the front free between two of them, where
        // the face is.
        figure.Joint("Root", default).On("Root").Colour(0xD8487A, 0xFF8AAE).Blob(new(0, 1.25f, 0), new(0.8f, 0.9f, 0.74f), 0.95f, 14);
        for (var i = 0; i < 8; i++)
            figure.Colour(0xC83A6A, 0xF47AA0).Push(default, yaw: 22.5f + i * 45)
                .Rope(7, (new(0, 0.7f, 0.4f), 0.26f), (new(0, 0.24f, 0.95f), 0.2f), (new(0, 0.14f, 1.6f), 0.15f),
                    (new(0, 0.4f, 2.0f), 0.1f), (new(0, 0.72f, 1.9f), 0.05f)).Pop();
        figure.Face(new(0, 1.3f, 0.04f), 0x8A2448, 16, 0.28f, 0.69f, 1.7f, 0xF04A6A).Colour(0x8A2448)
            .Blob(new(0, 0.98f, 0.72f), new(0.12f, 0.13f, 0.06f), 1, 8);
    }

    static void Wheel(Sculpt figure)
    {
        // The joint and the frame share the point 1.2 up, so the wheel turns about its own axle;
        // moving only one would make it swing. The ring's 1.12 plus its thickness of 0.08 also
        // makes 1.2, so the rim just touches the ground.
        figure.Joint("Wheel", new(0, 1.2f, 0)).On("Wheel").Push(new(0, 1.2f, 0), roll: 90);
        foreach (var side in Doll.Sides)
            figure.Colour(0x58B4E8).Ring(new(0, side * 0.5f, 0), 1.12f, 0.08f, 22);
        // Sixteen rungs, 22.5 apart, join the two rings. Numbers 0, 4, 8 and 12 take Paint.Team,
        // so the turning can be seen.
        for (var i = 0; i < 16; i++)
            figure.Colour(i % 4 == 0 ? Paint.Team : 0xF5C93C).Push(default, yaw: i * 22.5f)
                .Limb(new(0, -0.5f, 1.12f), new(0, 0.5f, 1.12f), 0.05f, 0.05f, 5).Pop();
        figure.Pop();
    }

    /// <summary>
    /// Only the head is pitched, so the inner frame is popped before the handle is drawn upright.
    /// The handle starts 0.4 above the head's middle, inside its radius of 0.6, so the two join
    /// without a gap.
    /// </summary>
    static void Hammer(Sculpt figure) => figure.Push(new(0, 0.7f, 0)).Colour(0xE2483A)
        .Push(default, pitch: 90).Lathe(18, (0, -1.2f), (0.66f, -1.2f), (0.74f, -1.0f), (0.6f, -0.5f), (0.6f, 0.5f), (0.74f, 1.0f), (0.66f, 1.2f), (0, 1.2f))
        .Colour(0xF5C93C).Ring(default, 0.6f, 0.09f, 18).Pop().Limb(new(0, 0.4f, 0), new(0, 2.6f, 0), 0.13f, 0.13f, 8).Pop();

    /// <summary>
    /// Builds a wall of unit blocks, centred on X and standing on the ground. Odd rows have one
    /// block fewer, which shifts them by half a block like real masonry: with wide = 3 the first
    /// row lies at -1.02, 0 and 1.02, the second at -0.51 and 0.51.
    /// </summary>
    static void Blocks(Sculpt figure, int wide, int tall)
    {
        // The modulus 5 below is the length of this list, so both must change together. Each step
        // along a row moves two colours on, so neighbours in a row differ.
        uint[] colours = [0xE8584A, 0x58B4E8, 0xF5C93C, 0x6CBF5A, 0xF48FB8];
        // The yaw comes from the block's place, not from chance, and stays between -4 and 4: the
        // wall looks hand-stacked but is the same each time. The spacing of 1.02 against a width
        // of 0.98 leaves room for the tilt.
        for (var row = 0; row < tall; row++)
            for (var i = 0; i < wide - row % 2; i++)
                figure.Colour(colours[(i * 2 + row * 3) % 5]).Push(new((i - (wide - 1 - row % 2) / 2f) * 1.02f, 0.5f + row, 0), yaw: (i * 7 + row * 5) % 9 - 4)
                    .Box(default, new(0.98f, 0.98f, 0.98f), 0.06f).Colour(0xFBF4E4).Panel(new(0, 0, 0.5f), 0.55f, 0.55f).Pop();
    }

    static void Firework(Sculpt figure)
    {
        // The whole rocket is drawn standing along Y, and this pitch points it forward. The frame
        // stays open through the fins and is closed only after the flame.
        figure.Push(default, pitch: 90).Colour(0xF5C93C).Lathe(12, (0, -0.6f), (0.24f, -0.6f), (0.24f, 0.3f))
            .Colour(0xDD3F4E).Lathe(12, (0.36f, 0.3f), (0.2f, 0.66f), (0, 0.9f)).Ring(new(0, -0.2f, 0), 0.23f, 0.04f, 12, 0.1f);
        for (var i = 0; i < 3; i++)
            figure.Colour(0x58B4E8).Push(default, yaw: i * 120)
                .Slab(new(0, 0, 0), 0.05f, new(0.2f, -0.6f), new(0.5f, -0.78f), new(0.5f, -0.5f), new(0.2f, -0.1f)).Pop();
        // The flame's tip comes first, at -1.15, and it widens to 0.16 just behind the tail,
        // narrower than the tube's 0.24.
        figure.Colour(0xFFC030, 0xFF7A28).Lathe(8, (0, -1.15f), (0.16f, -0.62f)).Pop();
    }

    /// <summary>
    /// Drawn upright and pitched forward like Firework, with the nose at 0.52 and the flame's tip
    /// at -0.66.
    /// </summary>
    static void Rocket(Sculpt figure) => figure.Push(default, pitch: 90).Colour(0xDD3F4E).Lathe(10, (0, -0.3f), (0.14f, -0.3f), (0.14f, 0.2f))
        .Colour(0xF5C93C).Lathe(10, (0.2f, 0.2f), (0, 0.52f)).Colour(0xFFC030, 0xFF7A28).Lathe(7, (0, -0.66f), (0.1f, -0.3f)).Pop();

    /// <summary>
    /// Lays a two-coloured disc from the bottom up. Each layer ends a little higher than the one
    /// below, from 0.16 for the disc to 0.23 for the last dot, so that no two tops share a plane
    /// and flicker.
    /// </summary>
    static void Token(Sculpt figure)
    {
        // The Paint.Team set at the end here colours both the half shell and the first small disc
        // after it.
        figure.Colour(0xFBF4E4).Lathe(16, (0.6f, 0), (0.6f, 0.14f), (0, 0.16f)).Colour(Paint.Team);
        figure.Shell(new(0, 0.04f, 0), new(0.61f, 0.15f, 0.61f), 0.5f, 0.01f, 0, _ => 89, 18, 0, 180);
        // A disc of radius 0.3, set 0.3 from the middle, reaches exactly from the centre to the
        // rim at 0.6. It leaves the light colour set, which the opposite disc then takes, so the
        // two are each other's reverse.
        figure.Push(new(0, 0, 0.3f)).Lathe(11, (0.3f, 0.1f), (0.3f, 0.19f), (0, 0.2f)).Colour(0xFBF4E4)
            .Lathe(8, (0.09f, 0.15f), (0.09f, 0.22f), (0, 0.22f)).Pop();
        figure.Push(new(0, 0, -0.3f)).Lathe(11, (0.3f, 0.1f), (0.3f, 0.2f), (0, 0.21f)).Colour(Paint.Team)
            .Lathe(8, (0.09f, 0.15f), (0.09f, 0.23f), (0, 0.23f)).Pop();
    }

    static void Toaster(Sculpt figure)
    {
        // The body's top is at 0.36 + 0.32 = 0.68, so the dark slots, centred there, stand out by
        // 0.02 and are not swallowed by it.
        figure.Colour(0xA8B4C8, 0xD8E0EC).Box(new(0, 0.36f, 0), new(0.9f, 0.64f, 0.6f), 0.12f)
            .Colour(0x3F3A4C).Box(new(0, 0.68f, 0.13f), new(0.66f, 0.04f, 0.13f), 0).Box(new(0, 0.68f, -0.13f), new(0.66f, 0.04f, 0.13f), 0);
        // The slices share the slots' Z of 0.13 and start at 0.6, below the top, so they seem to
        // stick out of them.
        foreach (var side in Doll.Sides)
            figure.Colour(0xC88A48, 0xE8B878).Box(new(0, 0.78f, side * 0.13f), new(0.56f, 0.36f, 0.1f), 0.05f);
        figure.Colour(0xE2483A).Box(new(0.49f, 0.44f, 0), new(0.1f, 0.1f, 0.2f), 0.03f)
            .Colour(0xFFE070).Slab(new(0, 0.36f, 0.31f), 0.03f, new(-0.05f, 0.16f), new(0.09f, 0.16f), new(0.03f, 0.04f),
                new(0.11f, 0.04f), new(-0.04f, -0.18f), new(0, -0.02f),
            new(-0.09f, -0.02f));
    }

    static void Supply(Sculpt figure)
    {
        figure.Colour(0x3E62B4, 0x5C86DC).Box(new(0, 0.32f, 0), new(1.1f, 0.6f, 0.8f), 0.06f).Colour(0xF48FB8)
            .Box(new(0, 0.66f, 0), new(1.16f, 0.12f, 0.86f), 0.04f);
        // The doughnuts rest on the lid: 0.8 less their thickness of 0.08 is 0.72, the lid's top.
        // The icing is a slightly thinner ring set 0.03 higher, so it shows only above.
        foreach (var side in Doll.Sides)
            figure.Colour(0xD89A54).Ring(new(side * 0.27f, 0.8f, 0), 0.15f, 0.08f, 11).Colour(side > 0 ? 0xF27FB0u : 0x8A5A3Cu)
                .Ring(new(side * 0.27f, 0.83f, 0), 0.15f, 0.075f, 11);
    }

    static void Tape(Sculpt figure)
    {
        // One post and the length of tape that leads to the next.
        figure.Colour(0xE8762C).Lathe(10, (0.3f, 0), (0.3f, 0.06f), (0.17f, 0.08f), (0.07f, 0.95f), (0, 1.0f))
            .Colour(0xFBF4E4).Lathe(10, (0.15f, 0.4f), (0.12f, 0.6f));
        // Eight stripes of 0.25 run from X 0.005 to 2.005, all to one side of the post. A post set
        // 2 further along X therefore meets the end of this one's tape.
        for (var i = 0; i < 8; i++)
            figure.Colour(i % 2 == 0 ? 0xF8D23Cu : 0x45405Au).Box(new(0.13f + i * 0.25f, 0.84f, 0), new(0.25f, 0.16f, 0.03f), 0);
    }

    static void Candy(Sculpt figure)
    {
        // The disc's frame is centred at 0.72, so its lower edge at 0.32 covers the end of the
        // stick. The last colour is for the spirals.
        figure.Colour(0xF6EEDF).Limb(new(0, 0.05f, 0), new(0, 0.6f, 0), 0.04f, 0.04f, 6).Push(new(0, 0.72f, 0), pitch: 90)
            .Colour(0xF06A9A).Lathe(16, (0, -0.09f), (0.4f, -0.09f), (0.4f, 0.09f), (0, 0.09f)).Colour(0xFFF6EA);
        // Angle and distance both grow with i, which draws a spiral on each face. The last point,
        // i = 12, lies 12 * 0.029 = 0.348 out, inside the disc's 0.4.
        foreach (var side in Doll.Sides)
            figure.Rope(5, [.. Enumerable.Range(0, 13).Select(i =>
                (new Vector3(MathF.Sin(i * 0.9f) * i * 0.029f, side * 0.1f, MathF.Cos(i * 0.9f) * i * 0.029f), 0.035f))]);
        figure.Pop();
    }

    static void Pig(Sculpt figure)
    {
        // Both front legs share one joint and both hind legs another, so each pair swings together
        // in Trot.
        figure.Joint("Root", default).Joint("Front", new(0, 0.4f, 0.36f), "Root").Joint("Back", new(0, 0.4f, -0.34f), "Root");
        figure.On("Root").Colour(0xE88CA8, 0xFFBCCC).Blob(new(0, 0.66f, -0.04f), new(0.44f, 0.4f, 0.6f), 0.95f, 13).Ball(new(0, 0.86f, 0.5f), 0.36f, 12)
            .Colour(0xF0829C).Blob(new(0, 0.8f, 0.84f), new(0.16f, 0.12f, 0.09f), 0.85f, 9);
        foreach (var side in Doll.Sides)
        {
            // Root has to be chosen anew on each pass, as the pass before ended on Back.
            figure.On("Root").Colour(0x9A3A58).Ball(new(side * 0.06f, 0.8f, 0.93f), 0.03f, 5).Colour(0xF0829C)
                .Push(new(side * 0.24f, 1.17f, 0.44f), roll: side * -22).Lathe(6, (0.13f, -0.08f), (0, 0.2f)).Pop();
            figure.On("Front").Colour(0xE88CA8).Limb(new(side * 0.22f, 0.45f, 0.34f), new(side * 0.22f, 0.1f, 0.34f), 0.11f, 0.1f, 7);
            // No colour is set, so the hind legs take that of the front ones.
            figure.On("Back").Limb(new(side * 0.22f, 0.45f, -0.36f), new(side * 0.22f, 0.1f, -0.36f), 0.11f, 0.1f, 7);
        }
        // The loop ends on Back; without this the tail, face and collar would swing with the hind
        // legs.
        figure.On("Root").Colour(0xF0829C)
            .Rope(5, (new(0, 0.76f, -0.62f), 0.04f), (new(0.1f, 0.86f, -0.7f), 0.035f), (new(0, 0.94f, -0.74f), 0.03f), (new(-0.08f, 0.86f, -0.78f), 0.02f));
        figure.Face(new(0, 0.94f, 0.5f), 0x9A3A58, -16, 0.15f, 0.31f, 0.75f).Colour(Paint.Team).Ring(new(0, 0.72f, 0.28f), 0.36f, 0.06f, 13);
    }

    /// <summary>
    /// In "Run" the front legs swing against the hind ones, and Root hops twice a round, by 0.14 at
    /// a quarter and 0.1 at three quarters. "Idle" only swells Root by 0.04.
    /// </summary>
    static Clip[] Trot() =>
    [
        new Score("Idle", 1.4f, stance, loops: true).Move("Root", (0, default, default, 1), (0.5f, default, default, 1.04f)).End(),
        new Score("Run", 0.7f, stance, loops: true)
            .Move("Root", (0, new(6, 0, 0), default, 1), (0.25f, default, new(0, 0.14f, 0), 1.03f),
                (0.5f, new(-6, 0, 0), default, 1), (0.75f, default, new(0, 0.1f, 0), 1.03f))
            .Turn("Front", (0, -42, 0, 0), (0.5f, 42, 0, 0)).Turn("Back", (0, 42, 0, 0), (0.5f, -42, 0, 0)).End(new(0, 0, 1)),
    ];

    static void Duck(Sculpt figure)
    {
        // All of it hangs on one joint, so the clip in Models, which scales "Duck" between 0.75
        // and 1.5, squashes and swells the figure as a whole.
        figure.Joint("Duck", default).On("Duck").Colour(0xF2B62C, 0xFFDC58).Blob(new(0, 0.42f, -0.05f), new(0.5f, 0.38f, 0.58f), 1, 13)
            .Ball(new(0, 0.95f, 0.24f), 0.36f, 13)
            .Colour(0xF0762C).Blob(new(0, 0.88f, 0.66f), new(0.22f, 0.09f, 0.2f), 0.9f, 9);
        figure.Face(new(0, 1.02f, 0.24f), 0x8A5A20, 22, 0.15f, 0.32f, 0.85f, 0).Colour(Paint.Team).Ring(new(0, 0.72f, 0.16f), 0.26f, 0.07f, 13);
    }

    static void Rainbow(Sculpt figure)
    {
        // Runs from the innermost band to the outermost: the first has radius 1.9, the last 1.9 +
        // 5 * 0.22 = 3.
        uint[] bands = [0x9A62D8, 0x48B4EC, 0x6CC95A, 0xF7D046, 0xF5943A, 0xE8484A];
        // Eleven points, a tenth of a half circle apart, take each band from one foot to the
        // other. Bands are 0.26 thick but only 0.22 apart, so they overlap and leave no gaps.
        for (var i = 0; i < bands.Length; i++)
            figure.Colour(bands[i])
                .Rope(6, [.. Enumerable.Range(0, 11).Select(k =>
                    (new Vector3(MathF.Cos(k * MathF.PI / 10), MathF.Sin(k * MathF.PI / 10), 0) * (1.9f + i * 0.22f), 0.13f))]);
        // The clouds cover the bands' open ends, which lie between 1.9 and 3 on either side.
        foreach (var side in Doll.Sides)
            figure.Colour(0xF6FAFF).Ball(new(side * 2.2f, 0.3f, 0.1f), 0.5f, 9).Ball(new(side * 2.8f, 0.2f, 0), 0.42f, 9);
    }

    /// <summary>
    /// Three slanted pieces overlap in height and end in a point on the ground. The middle one is
    /// set 0.05 forward so that the faces don't coincide where they overlap.
    /// </summary>
    static void Lightning(Sculpt figure) => figure.Colour(0xFFB81E, 0xFFE86A)
        .Slab(default, 0.16f, new(0.1f, 6), new(0.9f, 6), new(0.3f, 4), new(-0.7f, 3.8f))
        .Slab(new(0, 0, 0.05f), 0.16f, new(-0.2f, 4.2f), new(0.8f, 4.2f), new(0.1f, 2.2f), new(-0.6f, 2.1f))
        .Slab(default, 0.16f, new(-0.1f, 2.5f), new(0.5f, 2.5f), new(-0.3f, 0));
}
