/*
 * Sculpts the buildings of a small town, and an empty building plot, out of boxes, slabs and
 * turned shapes. Models ties each name to its sculpting method; the main building's comes from
 * MainBase. The methods mostly work from the ground up: Ground lays the base, walls and roof
 * follow, and Door and an emblem go on the front, which faces +Z. Colours carry over from call to
 * call and each Push needs its Pop, so moving a line can recolour or displace what comes after it.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The player's own buildings in the hub. They carry the names of their kinds.</summary>
static class City
{
    const uint Stone = 0xC9BCA4, Light = 0xEFE2CA, Glass = 0x8CCBE4, Lit = 0xF8D674;

    public static Model[] Models =>
    [
        new("mainBuilding", 8.3f, MainBase.Hall), new("healthBuilding", 5.4f, Botanica),
        new("armorBuilding", 6.0f, Forge), new("speedBuilding", 6.2f, Shoemaker),
        new("lobbyPowersBuilding", 7.0f, Observatory), new("clanBuilding", 6.8f, ClanHall),
        new("bankBuilding", 6.0f, Bank), new("achievementBuilding", 6.6f, Trophies),
        new("damageBuilding", 6.0f, Gym), new("undeveloped", 2.0f, Plot),
    ];

    /// <summary>
    /// The base's top lies at 0.3, the height at which most doors here are set and from which walls
    /// must start or reach below.
    /// </summary>
    static void Ground(Sculpt figure, float wide = 7, float deep = 6) => figure.Colour(0xA39680, Stone).Box(new(0, 0.15f, 0), new(wide, 0.3f, deep), 0.06f);

    /// <summary>
    /// The point given is the middle of the threshold on the wall's face, and the door looks
    /// towards +Z. Frame, leaf and knob each stand further out than the last, so at.Z has to be at
    /// or just before the wall, as 2.12 is for a wall ending at 2.1.
    /// </summary>
    static void Door(Sculpt figure, Vector3 at, uint colour = 0x8A5238) => figure.Colour(Light).Box(at + new Vector3(0, 1.0f, 0), new(1.4f, 2.0f, 0.18f), 0.03f)
        .Colour(colour).Box(at + new Vector3(0, 0.92f, 0.07f), new(1.1f, 1.8f, 0.14f), 0.03f).Colour(Doll.Gold)
            .Ball(at + new Vector3(0.36f, 0.9f, 0.17f), 0.07f, 6);

    static void Botanica(Sculpt figure)
    {
        Ground(figure);
        // The glass walls end at 3.1, where the roof's slab begins; its depth of 4.2 is that of
        // the walls, so the gables lie flush.
        figure.Colour(Light).Box(new(0, 0.7f, 0), new(5.6f, 0.9f, 4.4f), 0.05f)
            .Colour(0x9CDCE0, 0xD0F4F0).Box(new(0, 2.1f, 0), new(5.4f, 2.0f, 4.2f), 0.05f)
            .Slab(new(0, 3.1f, 0), 4.2f, new(-2.7f, 0), new(2.7f, 0), new(1.6f, 1.2f), new(0, 1.7f), new(-1.6f, 1.2f));
        // One colour serves the ten bars and both beams after them. The bars are centred at 2.12,
        // just outside the glass at 2.1, so they show.
        figure.Colour(0xF6F0E2);
        foreach (var x in (float[])[-2.7f, -1.35f, 0, 1.35f, 2.7f])
            foreach (var side in Doll.Sides)
                figure.Box(new(x, 2.1f, side * 2.12f), new(0.12f, 2.0f, 0.1f), 0);
        // The first beam hides the seam between wall and roof, the second caps the ridge at 3.1 +
        // 1.7 = 4.8.
        figure.Box(new(0, 3.1f, 0), new(5.6f, 0.14f, 4.4f), 0).Box(new(0, 4.8f, 0), new(0.2f, 0.14f, 4.4f), 0);
        Door(figure, new(0, 0.3f, 2.12f), 0x4FA85A);
        foreach (var (x, z, size) in ((float, float, float)[])[(-2.2f, 2.6f, 0.5f), (2.2f, 2.6f, 0.5f), (-3.0f, 0, 0.42f)])
            figure.Colour(0xD88456).Push(new(x, 0.3f, z)).Lathe(9, (0.28f, 0), (0.4f, 0.5f), (0, 0.5f))
                .Colour(0x3E9A54, 0x8ED45E).Ball(new(0, 0.85f, 0), size, 9)
                .Colour(0xF06A8A).Ball(new(0.2f, 1.1f, 0.3f), 0.14f, 6).Pop();
        // Two long blobs lean apart at the top and cross at the bottom, which makes a heart. Its
        // frame lies at 2.2, in front of the gable.
        figure.Push(new(0, 3.9f, 2.2f)).Colour(0xE8304C);
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.22f, 0.05f, 0), roll: side * -38).Blob(default, new(0.28f, 0.5f, 0.14f), 1, 10).Pop();
        figure.Pop();
    }

    static void Forge(Sculpt figure)
    {
        Ground(figure);
        // The house is moved 0.6 to the left to make room for the chimney, which still cuts into
        // its right wall, so no gap is left between them.
        figure.Colour(0x7A7284, 0x9E94A8).Box(new(-0.6f, 1.7f, -0.4f), new(4.4f, 2.8f, 4.0f), 0.08f)
            .Colour(0x5A5F7E, 0x7A82A8).Box(new(-0.6f, 3.6f, -0.4f), new(5.0f, 1.2f, 4.6f), 0.08f, 0.45f);
        // The flame starts at 5.66, a little inside the chimney's top at 5.7, so it doesn't float.
        figure.Colour(0x8A5A50, 0xB47A68).Box(new(1.9f, 3.0f, -1.2f), new(1.3f, 5.4f, 1.3f), 0.06f, 0.8f).Colour(0xFF7A28, 0xFFD040)
            .Push(new(1.9f, 0, -1.2f)).Lathe(8, (0.4f, 5.66f), (0.2f, 6.0f), (0, 6.3f)).Pop();
        // The wall ends at -0.4 + 2 = 1.6. The dark opening and the glow lie at 1.62 and 1.66, so
        // each shows in front of the one behind.
        figure.Colour(0x3F3850).Box(new(-0.6f, 1.3f, 1.62f), new(2.2f, 2.0f, 0.1f), 0).Colour(0xFF8A2C).Box(new(-0.6f, 0.9f, 1.66f), new(1.4f, 0.8f, 0.1f), 0);
        figure.Colour(0x4A5068, 0x7078A0).Box(new(1.7f, 0.55f, 1.9f), new(0.5f, 0.6f, 0.5f), 0.04f).Box(new(1.7f, 1.0f, 1.9f), new(1.2f, 0.36f, 0.6f), 0.05f);
        figure.Push(new(-0.6f, 3.1f, 1.9f)).Colour(0xD8DEEA)
            .Slab(default, 0.16f, new(-0.55f, 0.6f), new(0.55f, 0.6f), new(0.5f, -0.1f), new(0, -0.7f), new(-0.5f, -0.1f))
            .Colour(0x3F8FD9).Slab(new(0, 0, 0.08f), 0.06f, new(-0.08f, 0.5f), new(0.08f, 0.5f), new(0.08f, -0.5f), new(-0.08f, -0.5f)).Pop();
    }

    static void Shoemaker(Sculpt figure)
    {
        // Naturally he lives in one.
        Ground(figure);
        // A flat sole, a round toe towards the front and a thick upright rope for the shaft make a
        // boot; the roof sits on the shaft.
        figure.Colour(0x8A5238).Blob(new(0, 0.45f, 0.5f), new(1.9f, 0.3f, 2.9f), 0.8f, 16)
            .Colour(0xB8703C, 0xE8A060).Blob(new(0, 1.3f, 1.3f), new(1.6f, 1.1f, 1.9f), 0.9f, 16)
                .Rope(16, (new(0, 1.2f, -0.9f), 1.6f), (new(0, 3.6f, -0.9f), 1.5f));
        // The roof starts at 3.55, just under the rope's end at 3.6, and its eaves reach 2 against
        // the shaft's 1.5.
        figure.Colour(0x3F8E9A, 0x6CC4CC).Push(new(0, 3.55f, -0.9f)).Lathe(14, (1.5f, 0), (2.0f, 0.05f), (0.9f, 1.3f), (0, 2.2f)).Pop();
        // The laces climb by 0.5 and fall back by 0.13 each, following the boot's slope: the third
        // lies at Y 2.9, Z 0.59.
        for (var i = 0; i < 3; i++)
            figure.Colour(0xF6EEDF).Push(new(0, 1.9f + i * 0.5f, 0.85f - i * 0.13f), roll: 90).Limb(new(0, -0.5f, 0), new(0, 0.5f, 0), 0.09f, 0.09f, 6).Pop();
        Door(figure, new(0, 0.4f, 3.0f), 0xE2574C);
        // The yaw turns each window to face outwards along X, so both sides can be drawn as if
        // they faced the front.
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 1.52f, 2.7f, -0.9f), yaw: side * 90).Colour(Light).Box(default, new(0.9f, 1.0f, 0.2f), 0.03f)
                .Colour(Lit).Panel(new(0, 0, 0.12f), 0.66f, 0.76f).Pop();
    }

    static void Observatory(Sculpt figure)
    {
        Ground(figure);
        // The wall widens to a ledge of 2.5 at 3.8, and the dome of 2.3 stands on that same
        // height, inside the ledge.
        figure.Colour(0x8A7AB8, 0xB4A4E0).Lathe(16, (2.6f, 0.3f), (2.3f, 3.4f), (2.5f, 3.6f), (2.5f, 3.8f))
            .Colour(0x3F3A74, 0x6A62B4).Shell(new(0, 3.8f, 0), new(2.3f, 2.3f, 2.3f), 1, 0.05f, 0, _ => 90, 22);
        // The telescope is drawn upright and tipped forward by 52. The pale disc near its end
        // closes the open tube as a lens.
        figure.Colour(Doll.Gold).Ring(new(0, 3.8f, 0), 2.4f, 0.1f, 22)
            .Push(new(0, 4.9f, 0.9f), pitch: 52).Lathe(12, (0.34f, 0), (0.34f, 1.6f), (0.46f, 1.7f), (0.46f, 2.1f), (0.3f, 2.1f))
            .Colour(0x9ADCF2).Lathe(10, (0.4f, 2.0f), (0, 2.05f)).Pop();
        // The stars go from yaw 100 to 308 in steps of 52, which leaves the front to the
        // telescope. The outer frame turns round the dome, the inner lifts by 38, and 2.33 puts
        // each star just outside the dome's 2.3.
        for (var i = 0; i < 5; i++)
            figure.Colour(0xFFE07A).Push(new(0, 3.8f, 0), yaw: 100 + i * 52).Push(default, pitch: -38)
                .Slab(new(0, 0, 2.33f), 0.1f, Doll.Star(0.3f)).Pop().Pop();
        Door(figure, new(0, 0.3f, 2.5f), 0x5A4A96);
        // Windows stand at 60 and 120 to either side; yaw 0 is left out because the door is there.
        foreach (var turn in (int[])[60, -60, 120, -120])
            figure.Push(default, yaw: turn).Colour(Light).Box(new(0, 2.1f, 2.4f), new(0.8f, 1.2f, 0.2f), 0.03f)
                .Colour(Lit).Panel(new(0, 2.1f, 2.52f), 0.56f, 0.94f).Pop();
    }

    static void ClanHall(Sculpt figure)
    {
        Ground(figure, 7.4f);
        figure.Colour(0xA87848, 0xD8A870).Box(new(0, 1.6f, 0), new(5.8f, 2.6f, 4.2f), 0.08f).Colour(0xB8443C, 0xE06A54);
        // Each roof board is 4.7 long and tilted by 48, so its upper end reaches the middle at a
        // height of about 5.95. Length, tilt and place depend on each other: changing one opens or
        // crosses the ridge.
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 1.55f, 4.2f, 0), roll: side * -48).Box(default, new(4.7f, 0.3f, 5.0f), 0.08f).Pop();
        // The gable fills the triangle under the boards, and the round beam at 6.1 covers the line
        // where they meet.
        figure.Colour(0xD8A870).Slab(new(0, 2.9f, 0), 4.2f, new(-2.9f, 0), new(2.9f, 0), new(0, 3.1f)).Colour(0x7A4A30)
            .Limb(new(0, 6.1f, -2.6f), new(0, 6.1f, 2.6f), 0.2f, 0.2f, 8);
        foreach (var side in Doll.Sides)
            figure.Colour(0x3F8FD9).Slab(new(side * 1.9f, 2.6f, 2.2f), 0.08f, new(-0.5f, 0), new(0.5f, 0), new(0.5f, -1.5f), new(0, -1.9f), new(-0.5f, -1.5f))
                .Colour(Doll.Gold).Slab(new(side * 1.9f, 1.9f, 2.27f), 0.06f, Doll.Star(0.32f));
        Door(figure, new(0, 0.3f, 2.12f), 0x6A4432);
        // Frame and steel colour for the crossed swords, set before the gable; the Pop after the
        // loop closes it.
        figure.Colour(0xD8DEEA).Push(new(0, 4.1f, 2.16f));
        // Each sword ends by setting the steel colour again, as otherwise the second blade would
        // take the gold of the first one's hilt.
        foreach (var side in Doll.Sides)
            figure.Push(default, roll: side * 42).Box(new(0, 0.1f, 0), new(0.16f, 1.9f, 0.1f), 0.02f).Colour(Doll.Gold)
                .Box(new(0, -0.55f, 0), new(0.6f, 0.14f, 0.14f), 0.02f)
                .Colour(0xD8DEEA).Pop();
        figure.Pop();
    }

    static void Bank(Sculpt figure)
    {
        Ground(figure, 7.4f);
        // The step's top lies at 0.75, which is why the door below is set at that height and not
        // at 0.3.
        figure.Colour(Light).Box(new(0, 0.5f, 0.2f), new(6.6f, 0.5f, 5.2f), 0.06f).Colour(0xD0C4AC, 0xF0E6D0)
            .Box(new(0, 2.3f, -0.4f), new(5.6f, 3.2f, 3.8f), 0.06f);
        // The middle gap is 1.8 wide and the outer ones 1.5, which leaves the way to the door
        // open. The columns start at 0.7, sunk into the step.
        foreach (var x in (float[])[-2.4f, -0.9f, 0.9f, 2.4f])
            figure.Colour(Light).Push(new(x, 0, 2.2f)).Lathe(9, (0.42f, 0.7f), (0.42f, 0.9f), (0.3f, 1.0f), (0.27f, 3.6f), (0.42f, 3.8f), (0, 3.8f)).Pop();
        figure.Colour(Light).Box(new(0, 4.05f, 0.2f), new(6.6f, 0.4f, 5.4f), 0.06f)
            .Colour(0x5A9A6C, 0x84C494).Slab(new(0, 4.25f, 0.2f), 5.2f, new(-3.3f, 0), new(3.3f, 0), new(0, 1.5f));
        // The pitch turns the coin's face to the front. Its profile drops from 0.1 at the rim to
        // 0.05 inside, which gives it a raised edge.
        figure.Push(new(0, 4.75f, 2.85f), pitch: 90).Colour(0xE8A82C, 0xFFD75E)
            .Lathe(16, (0.55f, -0.06f), (0.55f, 0.1f), (0.44f, 0.1f), (0.42f, 0.05f), (0, 0.05f)).Pop();
        Door(figure, new(0, 0.75f, 1.56f), 0x6E7690);
    }

    static void Trophies(Sculpt figure)
    {
        Ground(figure);
        figure.Colour(0xB8A0D8, 0xDCCCF0).Box(new(0, 1.7f, 0), new(5.2f, 2.8f, 4.2f), 0.08f).Colour(0x7A5AB0, 0x9A7CD0)
            .Box(new(0, 3.3f, 0), new(5.8f, 0.5f, 4.8f), 0.08f);
        // The cup stands on the roof's top, 3.3 + 0.25 = 3.55; at size 1.5 it is 1.6 * 1.5 = 2.4
        // tall.
        Cup(figure, new(0, 3.55f, 0), 1.5f);
        Door(figure, new(0, 0.3f, 2.12f), 0x7A5AB0);
        foreach (var side in Doll.Sides)
            figure.Colour(Light).Box(new(side * 1.7f, 1.8f, 2.12f), new(1.1f, 1.4f, 0.14f), 0.03f).Colour(Lit)
                .Panel(new(side * 1.7f, 1.8f, 2.21f), 0.86f, 1.16f);
    }

    /// <summary>
    /// The point given is the middle of the foot, and size scales everything from there, so a cup
    /// of any size stands on the same spot. The frame is popped at the end, so the caller's own is
    /// unchanged.
    /// </summary>
    public static void Cup(Sculpt figure, Vector3 at, float size)
    {
        // The profile climbs the outside to the lip at 1.6 and then turns inwards and down to 1.1,
        // so the bowl is hollow.
        figure.Push(at, scale: size).Colour(0xE0A028, 0xFFE07A)
            .Lathe(14, (0.42f, 0), (0.42f, 0.16f), (0.16f, 0.28f), (0.12f, 0.56f), (0.3f, 0.76f), (0.52f, 1.1f),
                (0.6f, 1.6f), (0.5f, 1.6f), (0.4f, 1.2f), (0, 1.1f));
        foreach (var side in Doll.Sides)
            figure.Rope(6, (new(side * 0.56f, 1.5f, 0), 0.06f), (new(side * 0.86f, 1.46f, 0), 0.06f),
                (new(side * 0.84f, 1.14f, 0), 0.06f), (new(side * 0.46f, 0.98f, 0), 0.06f));
        figure.Colour(0xFFF6D0).Slab(new(0, 1.3f, 0.56f), 0.06f, Doll.Star(0.2f)).Pop();
    }

    static void Gym(Sculpt figure)
    {
        Ground(figure);
        figure.Colour(0xD86A4C, 0xF09A74).Box(new(0, 1.9f, -0.2f), new(5.4f, 3.2f, 4.2f), 0.08f).Colour(0x4A4A6C, 0x6A6A98)
            .Box(new(0, 3.7f, -0.2f), new(5.8f, 0.44f, 4.6f), 0.08f);
        // Each side of the dumbbell has a large disc and a smaller one that stands out 0.21 beyond
        // it. The large ones reach down to 3.85, slightly into the roof at 3.92, so they rest on
        // it.
        foreach (var side in Doll.Sides)
            figure.Colour(0x58607E, 0x8A94B8).Push(new(side * 1.35f, 4.7f, 0.6f), roll: 90)
                .Lathe(14, (0, -0.35f), (0.85f, -0.35f), (0.85f, 0.35f), (0, 0.35f)).Pop()
                .Colour(0xF5C93C).Push(new(side * 1.75f, 4.7f, 0.6f), roll: 90).Lathe(12, (0, -0.16f), (0.5f, -0.16f), (0.5f, 0.16f), (0, 0.16f)).Pop();
        // The bar ends at 1.4 on either side, inside the large discs, which hide its ends.
        figure.Colour(0xD0D6E2).Limb(new(-1.4f, 4.7f, 0.6f), new(1.4f, 4.7f, 0.6f), 0.2f, 0.2f, 9);
        Door(figure, new(0, 0.3f, 1.92f), 0x3F4A74);
        foreach (var side in Doll.Sides)
            figure.Colour(Light).Box(new(side * 1.75f, 2.1f, 1.9f), new(1.2f, 1.2f, 0.14f), 0.03f).Colour(Glass)
                .Panel(new(side * 1.75f, 2.1f, 1.99f), 0.96f, 0.96f);
    }

    static void Plot(Sculpt figure)
    {
        // The plot has its own lower slab, 0.2 high, instead of Ground. The last colour is for the
        // four posts.
        figure.Colour(0xA88A60, 0xC8A878).Box(new(0, 0.1f, 0), new(6.4f, 0.2f, 5.4f), 0.05f).Colour(0xE8B04C);
        foreach (var (x, z) in ((float, float)[])[(-2.9f, 2.4f), (2.9f, 2.4f), (-2.9f, -2.4f), (2.9f, -2.4f)])
            figure.Limb(new(x, 0, z), new(x, 1.0f, z), 0.08f, 0.08f, 5);
        // Ropes run only along the front and the back; the two sides stay open.
        figure.Colour(0xE2574C).Limb(new(-2.9f, 0.85f, 2.4f), new(2.9f, 0.85f, 2.4f), 0.03f, 0.03f, 4)
            .Limb(new(-2.9f, 0.85f, -2.4f), new(2.9f, 0.85f, -2.4f), 0.03f, 0.03f, 4);
        figure.Colour(0xC87A50);
        // The remainder picks the column and the whole-number division the row, giving two rows of
        // three: i = 4 lies at X -0.98, Y 0.68.
        for (var i = 0; i < 6; i++)
            figure.Box(new(-1.6f + i % 3 * 0.62f, 0.36f + i / 3 * 0.32f, -0.9f), new(0.58f, 0.3f, 0.34f), 0.02f);
        // The board stands 0.08 in front of the post and the triangle 0.06 in front of the board's
        // middle, so each is seen whole.
        figure.Colour(Doll.Wood).Limb(new(1.4f, 0, 1.0f), new(1.4f, 1.7f, 1.0f), 0.08f, 0.08f, 6).Colour(0xF6EEDF)
            .Box(new(1.4f, 1.5f, 1.08f), new(1.5f, 0.9f, 0.1f), 0.03f)
            .Colour(0xE8762C).Slab(new(1.4f, 1.48f, 1.14f), 0.05f, new(-0.3f, -0.26f), new(0.3f, -0.26f), new(0, 0.3f));
    }
}
