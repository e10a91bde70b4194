/*
 * Draws the containers and heaps that stand for six wares. A container is built first, and its
 * cards, dust or crystals are then put in at heights that fit its floor or boards, so both must
 * change together. Suitcase and Wardrobe return the figure with their frames closed, which lets
 * the caller fill them in plain coordinates. Lids and doors are drawn in a frame that sits at
 * their hinge, so the angle of that Push alone decides how far they stand open.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What the shop sells its cards and dust in: the things that their names promise, each with what lies in it.</summary>
static class Packs
{
    /// <summary>
    /// The wardrobe is filled twice: at 0.42, by the top of its base, and at 1.5, right on the
    /// upper board. Each read builds the list anew.
    /// </summary>
    public static Model[] Models =>
    [
        new("ware_shopDeck1", 1.4f, ShoeBox),
        new("ware_shopDeck2", 1.8f, figure => Suitcase(figure).Cards(new(0, 0.52f, 0.04f), 1.5f)),
        new("ware_shopDeck3", 2.8f, figure => Wardrobe(figure).Cards(new(0, 0.42f, 0.06f), 1.2f).Cards(new(0, 1.5f, 0.02f), 1.2f)),
        new("ware_shopItemDustDeck1", 0.8f, Spoon), new("ware_shopItemDustDeck2", 1.6f, Bucket), new("ware_shopItemDustDeck3", 1.2f, Carpet),
    ];

    // ---- cards

    static void ShoeBox(Sculpt figure)
    {
        figure.Colour(0xE8733C, 0xF59A52).Box(new(0, 0.4f, 0), new(1.9f, 0.8f, 1.12f), 0.03f)
            .Colour(0xFBF4E2).Box(new(0.45f, 0.4f, 0.56f), new(0.72f, 0.42f, 0.04f), 0.01f)
            // A shoe on its label.
            .Colour(0x3F6FB5).Slab(new(0.45f, 0.4f, 0.59f), 0.03f, new(-0.26f, -0.1f), new(0.27f, -0.1f), new(0.28f, -0.02f), new(0.1f, 0.04f),
                new(-0.04f, 0.14f), new(-0.24f, 0.12f));
        // The remainder scatters the tilt without chance, so the box looks the same each time: i =
        // 0, 1, 2 and 3 give -20, 11, 2 and -7 degrees. The sheets also stand in two rows by
        // turns, 0.1 apart.
        for (var i = 0; i < 7; i++) // tissue paper
            figure.Colour(0xFFF6E8).Push(new(-0.78f + i * 0.26f, 0.8f, 0.3f - i % 2 * 0.1f), roll: i * 31 % 40 - 20)
                .Slab(default, 0.04f, new(-0.2f, -0.1f), new(0.2f, -0.1f), new(0.06f, 0.24f)).Pop();
        figure.Cards(new(-0.1f, 0.62f, 0.05f), 1.2f);
        // The lid is wider and deeper than the box, as one that fits over it must be. Its pale
        // strip is 0.02 bigger than the lid in height and depth, so it shows all the way round.
        figure.Push(new(0.1f, 1.02f, -0.62f), pitch: -62, roll: 4).Colour(0xC8502A, 0xE8733C).Box(new(0, 0.1f, 0), new(2.04f, 0.26f, 1.24f), 0.03f)
            .Colour(0xFBF4E2).Box(new(0, 0.1f, 0), new(0.24f, 0.28f, 1.26f), 0.01f).Pop();
    }

    /// <summary>It lies open, its lid leaning back.</summary>
    public static Sculpt Suitcase(Sculpt figure)
    {
        figure.Colour(0xB8683A, 0xD98C50).Blob(new(0, 0.34f, 0), new(1.08f, 0.34f, 0.68f), 0.34f, 22)
            .Colour(0x6A3A26).Box(new(0, 0.58f, 0), new(1.86f, 0.12f, 1.06f), 0.03f);
        foreach (var side in Doll.Sides)
        {
            // The straps are deeper than the body, 1.4 against 1.36, and so lie on its outside;
            // the clasps go further forward still.
            figure.Colour(0x7A4228).Box(new(side * 0.56f, 0.34f, 0), new(0.2f, 0.7f, 1.4f), 0.03f)
                .Colour(Treasure.Gold, Treasure.GoldLight).Box(new(side * 0.56f, 0.48f, 0.71f), new(0.26f, 0.24f, 0.06f), 0.02f);
            // Two signs, one inside the other, give the four lower corners. The balls keep the
            // gold of the clasps.
            foreach (var end in Doll.Sides)
                figure.Ball(new(side * 0.98f, 0.14f, end * 0.56f), 0.14f, 8);
        }
        figure.Colour(0x6A3A26).Rope(8, (new(-0.24f, 0.42f, 0.68f), 0.06f), (new(-0.2f, 0.34f, 0.86f), 0.06f), (new(0.2f, 0.34f, 0.86f), 0.06f),
            (new(0.24f, 0.42f, 0.68f), 0.06f));
        // The frame sits at the back edge and turns the lid up by 72 degrees. Its shell is on the
        // local upper side and the red lining on the lower one, which now looks to the front. The
        // last colour is for the stripes that follow.
        figure.Push(new(0, 0.66f, -0.62f), pitch: -72).Colour(0xB8683A, 0xD98C50).Blob(new(0, 0.2f, 0.66f), new(1.08f, 0.26f, 0.68f), 0.34f, 22)
            .Colour(0xE8584A).Box(new(0, -0.02f, 0.66f), new(1.8f, 0.12f, 1.08f), 0.03f).Colour(0xFFD8A0);
        // Five stripes, 0.35 apart, come 0.01 out of the lining so that they can be seen.
        for (var i = 0; i < 5; i++)
            figure.Box(new(-0.7f + i * 0.35f, -0.05f, 0.66f), new(0.1f, 0.08f, 1.02f), 0);
        return figure.Pop();
    }

    /// <summary>Both doors stand open; it has two boards.</summary>
    public static Sculpt Wardrobe(Sculpt figure)
    {
        // The base ends at 0.43 and the top at 2.68, where the gable stands on it.
        figure.Colour(0x8A4A30, 0xB0683C).Box(new(0, 1.4f, -0.36f), new(1.9f, 2.36f, 0.1f), 0.02f).Box(new(0, 0.28f, 0), new(1.98f, 0.3f, 0.86f), 0.03f)
            .Box(new(0, 2.58f, 0), new(2.1f, 0.2f, 0.94f), 0.04f)
            .Colour(0xB0683C, 0xC87C48).Slab(new(0, 2.68f, 0.3f), 0.16f, new(-0.9f, 0), new(0.9f, 0), new(0.44f, 0.24f), new(0, 0.42f), new(-0.44f, 0.24f))
            .Colour(Treasure.Gold, Treasure.GoldLight).Slab(new(0, 2.84f, 0.4f), 0.08f, Doll.Star(0.15f));
        // A door hangs from its hinge at the outer edge and is drawn inwards from there, so
        // without the yaw it would close its half of the front. The sign makes the two swing
        // apart, 118 degrees each. The panes are thicker than the door and show on both faces.
        foreach (var side in Doll.Sides)
            figure.Colour(0x8A4A30, 0xB0683C).Box(new(side * 0.92f, 1.4f, 0), new(0.12f, 2.3f, 0.8f), 0.02f)
                .Colour(Treasure.Gold, Treasure.GoldLight).Ball(new(side * 0.84f, 0.08f, 0.3f), 0.13f, 9)
                .Push(new(side * 0.94f, 1.44f, 0.4f), yaw: side * 118).Colour(0x3E8ED0, 0x6CB8EE).Box(new(side * -0.46f, 0, 0), new(0.9f, 2.06f, 0.1f), 0.03f)
                .Colour(0xA8DCFA).Box(new(side * -0.46f, 0.42f, 0), new(0.6f, 0.86f, 0.14f), 0.02f)
                .Box(new(side * -0.46f, -0.56f, 0), new(0.6f, 0.74f, 0.14f), 0.02f)
                .Colour(Treasure.Gold, Treasure.GoldLight).Ball(new(side * -0.82f, 0, 0), 0.13f, 9).Pop();
        // The bright back wall lies just in front of the outer board. The shelf has its top at
        // 1.5, the height at which the upper cards are placed.
        return figure.Colour(0xFFE9A0, 0xFFD060).Box(new(0, 1.42f, -0.28f), new(1.7f, 2.1f, 0.06f), 0)
            .Colour(0x8A4A30).Box(new(0, 1.46f, 0), new(1.76f, 0.08f, 0.72f), 0.01f);
    }

    // ---- dust

    static void Spoon(Sculpt figure) => figure.Colour(0x9AA8C4, 0xF2F6FF).Blob(new(0.2f, 0.24f, 0), new(0.92f, 0.3f, 0.72f), 1, 24)
        .Rope(12, (new(-0.56f, 0.32f, 0), 0.16f), (new(-0.86f, 0.5f, 0), 0.1f), (new(-1.2f, 0.66f, 0), 0.11f), (new(-1.5f, 0.72f, 0), 0.17f),
            (new(-1.62f, 0.72f, 0), 0.12f))
        .Colour(0x5E6A88).Blob(new(0.2f, 0.38f, 0), new(0.8f, 0.2f, 0.6f), 1, 20)
        .Dust(new(0.2f, 0.34f, 0), new(0.6f, 0.22f, 0.44f), 12, 0.34f, Treasure.Rare, Treasure.Common)
        .Crystal(new(0.2f, 0.5f, 0), 0.62f, 20, 6, Treasure.Common).Crystal(new(-0.16f, 0.44f, 0.12f), 0.48f, 210, 16, Treasure.Rare)
        .Crystal(new(0.56f, 0.44f, 0.14f), 0.46f, 60, 18, Treasure.Common);

    /// <summary>
    /// Inside, the profile goes down only to 0.94 and closes there, so the bucket is shallow and
    /// the dust is heaped near its rim at 1.12.
    /// </summary>
    static void Bucket(Sculpt figure) =>
        figure.Colour(0x2F78C0, 0x58A8F4).Lathe(24, (0, 0), (0.62f, 0), (0.66f, 0.05f), (0.92f, 1.12f), (0.84f, 1.12f), (0.8f, 0.98f), (0, 0.94f))
            .Colour(0xF2F6FF).Ring(new(0, 1.12f, 0), 0.89f, 0.065f, 24).Ring(new(0, 0.34f, 0), 0.735f, 0.035f, 24)
            // The handle has fallen to the front.
            .Colour(0x8C96AC).Rope(8, [.. Enumerable.Range(0, 13).Select(i =>
            {
                // Thirteen points make half a turn, from one side of the bucket to the other. At i
                // = 0 the handle is at x 0.98 and y 1.04; at i = 6 it hangs lowest and furthest
                // out, at y 0.54 and z 0.98.
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 12);
                return (new Vector3(cos * 0.98f, 1.04f - sin * 0.5f, 0.2f + sin * 0.78f), 0.04f);
            })])
            .Dust(new(0, 0.98f, 0), new(0.68f, 0.3f, 0.62f), 20, 0.32f, Treasure.Epic, Treasure.Rare, Treasure.Common)
            .Crystal(new(0, 1.16f, 0), 0.56f, 20, 6, Treasure.Rare).Crystal(new(-0.36f, 1.1f, 0.16f), 0.46f, 200, 18, Treasure.Common)
            .Crystal(new(0.36f, 1.08f, 0.18f), 0.44f, 40, 20, Treasure.Epic);

    /// <summary>It sags under what was swept onto it, and one end is still rolled.</summary>
    static void Carpet(Sculpt figure)
    {
        // The value deep is half the depth, since z goes from deep to -deep.
        const float deep = 0.95f, thick = 0.08f;
        (float From, float To, uint Colour)[] bands =
        [
            (-1.3f, 1.2f, 0xC83C50), (-1.2f, -1.04f, 0xFFD060), (-0.94f, -0.84f, 0x3E8ED0), (0.84f, 0.92f, 0x3E8ED0), (0.98f, 1.1f, 0xFFD060),
        ];
        // The first band is the whole cloth, and the rest are stripes laid on it. A new stripe
        // must come after the first entry.
        foreach (var (number, (from, to, colour)) in bands.Index())
        {
            // Without this lift a stripe would lie in the very same plane as the cloth.
            var lift = number == 0 ? 0 : 0.012f;
            // Each band gets a top and a front edge. Sixteen steps along x let both follow the
            // sag. On the edge, v lowers a stripe from 0.012 to -0.08, so that its lower end meets
            // that of the cloth.
            figure.Colour(colour).Surface(16, 1, (u, v) => (At(float.Lerp(from, to, u), lift, (1 - 2 * v) * deep), Vector3.UnitY))
                .Surface(16, 1, (u, v) => (At(float.Lerp(from, to, u), lift * (1 - v) - thick * v, deep), Vector3.UnitZ));
        }
        // Twelve threads go from z -0.88 to 0.88 and start at 0.16, within the thickness of the
        // cloth at that end.
        for (var i = 0; i < 12; i++)
            figure.Colour(0xFFE9A8).Limb(new(-1.3f, 0.16f, -0.88f + i * 0.16f), new(-1.48f, 0.12f, -0.88f + i * 0.16f), 0.035f, 0.03f, 5);
        // The pitch lays the roll along z, a little longer than the carpet is deep, and it covers
        // the cloth's end at x 1.2. Two rings on its front end stand for the layers. The heap
        // comes after the pop, in plain coordinates.
        figure.Push(new(1.26f, 0.36f, 0), pitch: 90).Colour(0xA82C44, 0xC83C50).Lathe(20, (0, -0.96f), (0.3f, -0.96f), (0.3f, 0.96f), (0, 0.96f))
            .Colour(0xFFD060).Ring(new(0, 0.97f, 0), 0.2f, 0.03f, 16).Ring(new(0, 0.97f, 0), 0.08f, 0.03f, 12).Pop()
            .Dust(new(-0.1f, 0.12f, 0), new(0.86f, 0.66f, 0.7f), 32, 0.44f, Treasure.Epic, Treasure.Rare, Treasure.Common)
            .Crystal(new(-0.1f, 0.66f, 0), 0.86f, 20, 5, Treasure.Epic).Crystal(new(-0.5f, 0.46f, 0.2f), 0.7f, 200, 18, Treasure.Rare)
            .Crystal(new(0.34f, 0.46f, 0.22f), 0.68f, 40, 18, Treasure.Common);

        // The square makes the sag: y is 0.1 in the middle, about 0.2 at x 1.2 and 0.22 at x -1.3,
        // before lift is added.
        static Vector3 At(float x, float lift, float z) => new(x, 0.1f + x * x * 0.07f + lift, z);
    }
}
