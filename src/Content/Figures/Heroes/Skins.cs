/*
 * Makes the list of looks for one hero. Of picks his entries from the wardrobe, puts a plain one
 * in front as number 0, and hands the dyes and the extra to Model.Dressed. Dressed runs the hero's
 * own recipe with the dyes on, takes them off and then runs the extra, so added parts keep the
 * colours written here. The methods below Of build extras too long for the table. They draw on a
 * Sculpt that remembers joint, colour and frame from call to call, so the order of calls counts
 * and a Push needs its Pop.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What heroes can wear. Skin 0 is how everybody knows them; the others change colours and add one thing.</summary>
static class Skins
{
    /// <summary>
    /// Hero has to equal Model.Name to the letter, since Of compares the two strings: a misspelt
    /// entry is passed over without an error. From is a colour that the hero's recipe draws with.
    /// Without an Extra the skin changes colours only.
    /// </summary>
    sealed record Skin(string Hero, (uint From, uint To)[] Dyes, Action<Sculpt>? Extra = null);

    /// <summary>
    /// The order within one hero is his numbering, because Of counts the entries as they come: the
    /// butcher with the fish is 1, the one with the crown 2. Putting a new skin before an old one
    /// of the same hero renumbers the old one; what stands between different heroes doesn't matter.
    /// One dye can reach several parts: 0x4A4664 is both the thief's trousers and his dark stripes.
    /// </summary>
    static readonly Skin[] wardrobe =
    [
        // The fishmonger, and the king of the grill.
        new("butcher", [(0xE0523C, 0x3F8FC0), (0x54465E, 0x3C6E5A)], figure => figure.On("Head").Push(new(0.1f, 2.3f, 0.44f), roll: 20)
            .Colour(0xF08A5C, 0xFFC09A).Blob(default, new(0.26f, 0.13f, 0.08f), 1, 9)
                .Slab(new(-0.3f, 0, 0), 0.06f, new(0.08f, 0), new(-0.12f, 0.13f), new(-0.12f, -0.13f))
            .Colour(Doll.Ink).Ball(new(0.15f, 0.03f, 0.07f), 0.03f, 5).Pop()),
        new("butcher", [(0xE0523C, 0x7A4AA8), (0xF4EBDC, 0x4A4258)], figure => Crown(figure, 2.42f, 0.46f)),

        // The young wizard, and the farmer's boy.
        new("joffrey", [(0x9CCB3C, 0x4A4C9C), (0xE2574C, 0x6A4AB0), (0xD9772E, 0x9A6240)], figure => Stars(figure, new(0, 1.5f, 0), 0.56f)),
        new("joffrey", [(0x9CCB3C, 0xD8503E), (0xF5C93C, 0xE8C880), (0xE2574C, 0xC8A05C), (0x7A5A3A, 0x4C7AC0)]),

        // Samurai, street ball, bingo night.
        new("grandma", [(0x8E58A8, 0xB8323C), (0xE58AB0, 0xF0B840)], figure =>
        {
            // Only x is multiplied by side, so one set of numbers makes both horns. They thin out
            // from 0.055 to 0.02 towards the tip.
            foreach (var side in Doll.Sides)
                figure.On("Head").Colour(Doll.Gold).Rope(6, (new(side * 0.06f, 1.82f, 0.4f), 0.055f),
                    (new(side * 0.32f, 2.0f, 0.44f), 0.05f), (new(side * 0.42f, 2.28f, 0.42f), 0.02f));
        }),
        new("grandma", [(0x8E58A8, 0xF0802C), (0xE58AB0, 0x3F6FB5), (0xC4C8D8, 0xF48FB8)], figure => figure.On("Head").Colour(0xE2483A)
            .Push(new(0, 1.68f, 0.02f), pitch: -8).Ring(default, 0.49f, 0.05f, 18, 0.09f).Pop()),
        new("grandma", [(0x8E58A8, 0x3F9A6C), (0xE58AB0, 0xF5C93C), (0xC4C8D8, 0xB4A0E0)], figure => Flower(figure, new(0.4f, 1.72f, 0.2f), 0xF06A5A)),

        // The musketeer, and the lumberjack.
        new("hipster", [(0x2FA79B, 0x3F5FB8), (0xD8503E, 0xD8DCE8)], figure => Hat(figure, new(0, 2.06f, -0.04f), 0x3A4A8C, 0xF06A5A)),
        new("hipster", [(0x2FA79B, 0xC83A34), (0x4B5878, 0x6A5040)], figure => figure.On("Head")
            .Colour(0x3F6A50, 0x5C9470).Shell(new(0, 1.76f, 0), new(0.41f, 0.42f, 0.4f), 0.92f, 0.09f, -8, _ => 58, 18).Ball(new(0, 2.3f, -0.08f), 0.19f, 9)),

        // First snow, and the lucky one.
        new("chimney", [(0x49526A, 0x8CB8DC), (0xE98A3A, 0xF4F0FA), (0xD9B070, 0xF4F0FA)], figure => Stars(figure, new(0, 2.24f, 0), 0.44f)),
        new("chimney", [(0x49526A, 0x3F9A54), (0xE98A3A, 0xF0B840)], figure => Flower(figure, new(0.02f, 2.0f, 0.42f), 0x7CD060)),

        new("invalidos", [(0xE57C26, 0x4C6CC8), (0xE8602C, 0xF0B840), (0xD84A3C, 0xF0B840), (0x5F7A54, 0x8C96AC)]),
        new("fisherman", [(0xF4C430, 0xB8323C), (0xFFDA52, 0x4A4560), (0x3E7C78, 0x4A4258)], figure => figure.On("Head")
            .Colour(Doll.Paper).Ball(new(0, 1.9f, 0.42f), 0.1f, 8).Limb(new(-0.14f, 1.8f, 0.44f), new(0.14f, 1.72f, 0.45f), 0.03f, 0.03f, 5)
            .Limb(new(0.14f, 1.8f, 0.44f), new(-0.14f, 1.72f, 0.45f), 0.03f, 0.03f, 5)),
        new("thief", [(0x4A4664, 0xE8762C), (0x3D5A6E, 0xD8602C), (0xA8743E, 0x6A8A5C)]),
        new("mimi", [(0xE85C98, 0x6A4AA0), (0xF2C04A, 0xF0488C), (0xE2483A, 0x4A4560)], figure => Shades(figure, new(0, 1.34f, 0.42f), 0xF5C93C)),

        // The red panda.
        new("bo_ban", [(0xE2D8C8, 0xE07A3C), (0xF6EEDF, 0xE8884A), (0x45405A, 0x6A3A34), (0xB4283A, 0x2F8A7C)]),

        // Unicorn, and giraffe.
        new("amy", [(0xE86A2C, 0xF08AC8), (0x4FA85A, 0xB49AE8), (0xD9BC82, 0xF6F0FA)], figure => figure.On("Head").Push(new(0, 1.86f, 0.3f), pitch: 24)
            .Colour(0xF5C93C, 0xFFF0B0).Lathe(9, (0.1f, 0), (0, 0.5f)).Pop()),
        new("amy", [(0xE86A2C, 0xC8843C), (0x4FA85A, 0xF2C04A), (0xD9BC82, 0xE8A848)], figure =>
        {
            // The horn colour is set again on the second pass, because the first one ends with the
            // brown of the knob.
            foreach (var side in Doll.Sides)
                figure.On("Head").Colour(0xE8A848).Limb(new(side * 0.18f, 1.86f, 0.04f), new(side * 0.22f, 2.16f, 0.04f), 0.055f, 0.05f, 6)
                    .Colour(0x8A5430).Ball(new(side * 0.22f, 2.2f, 0.04f), 0.1f, 7);
        }),

        // The legionary, and the sheriff.
        new("cop", [(0x3252A0, 0xB8323C), (0x3A3648, 0xD8A038), (0x6FE3F5, 0xFFE07A)], figure => figure.On("Head")
            .Colour(0xD23C42).Blob(new(0, 2.3f, -0.06f), new(0.1f, 0.26f, 0.5f), 1, 11)),
        new("cop", [(0x3252A0, 0xA87444), (0x344A86, 0x5A6C9C)]),

        new("ninja", [(0x5F52A2, 0xC8CCDC), (0xF27FB0, 0x58E0D0)], figure => Stars(figure, new(0, 0.74f, 0), 0.5f)),

        // Still teething, and what came out of the drain.
        new("foodini", [(0xB4347E, 0x7CC0E8), (0x5A3A5E, 0xF4EBDC), (0x86E0C0, 0xFFC0D4), (0x6A3FA0, 0xF5C93C)]),
        new("foodini", [(0xB4347E, 0x5A9A3C), (0x5A3A5E, 0x5A5068), (0x86E0C0, 0xB8F04C), (0x6A3FA0, 0x6A4A34), (0xE2344A, 0x8A4CC8)]),

        // The witch.
        new("zedu", [(0xF8EEDC, 0x5A4A80), (0x5A78C8, 0x8A4CB4)], figure => Hat(figure, new(0, 2.18f, -0.06f), 0x4A3A70, 0xF0802C, 0.8f)),
    ];

    /// <summary>
    /// The plain entry is put in front before the counting, so it gets 0 and the wardrobe starts at
    /// 1: the thief yields thief_skin_0 and thief_skin_1, and a hero with no entries just his skin
    /// 0. The query runs anew whenever it is enumerated and makes new models, which build their
    /// shapes separately, so keep the result instead of enumerating twice.
    /// </summary>
    public static IEnumerable<Model> Of(Model hero) =>
        wardrobe.Where(skin => skin.Hero == hero.Name).Prepend(new(hero.Name, []))
            .Select((skin, number) => hero.Dressed($"{hero.Name}_skin_{number}", skin.Dyes, skin.Extra));

    /// <summary>
    /// Height is where the band lies and radius how wide it is; the points rise 0.28 above that
    /// height.
    /// </summary>
    static void Crown(Sculpt figure, float height, float radius)
    {
        figure.On("Head").Colour(Doll.Gold).Ring(new(0, height, 0), radius, 0.04f, 16, 0.07f);
        // Eight points, 45 degrees apart. The first Push turns, the second goes outward along the
        // turned z, so the point travels round the band; in the other order it would spin on the
        // spot. Two Pushes need two Pops, or the next point would start from this one. The gold is
        // still set from the band.
        for (var i = 0; i < 8; i++)
            figure.Push(new(0, height, 0), yaw: i * 45).Push(new(0, 0.04f, radius)).Lathe(5, (0.09f, 0), (0, 0.24f)).Pop().Pop();
    }

    /// <summary>
    /// Tall stretches the crown but not the brim: at 0.42 the side ends at 0.336 and the top at
    /// 0.42, at 0.8 they are 0.64 and 0.8, which makes a pointed hat. Below 0.1 the side would fall
    /// under the 0.08 where the brim ends.
    /// </summary>
    static void Hat(Sculpt figure, Vector3 at, uint colour, uint feather, float tall = 0.42f)
    {
        // This Push stays open past the end of the statement, so that band and feather tilt with
        // the hat; the last Pop of the method closes it.
        figure.On("Head").Push(at, pitch: -8).Colour(colour)
            .Lathe(18, (0.3f, -0.06f), (0.74f, 0), (0.7f, 0.05f), (0.36f, 0.08f), (0.3f, tall * 0.8f), (0.08f, tall), (0, tall));
        figure.Colour(feather).Ring(new(0, 0.11f, 0), 0.35f, 0.04f, 14, 0.05f)
            .Push(new(0.34f, 0.24f, -0.1f), pitch: -50, roll: -20).Blob(default, new(0.06f, 0.36f, 0.12f), 1, 8).Pop().Pop();
    }

    static void Shades(Sculpt figure, Vector3 at, uint colour)
    {
        // The star glasses stand 0.18 to either side of the middle and 0.03 in front of the bar.
        foreach (var side in Doll.Sides)
            figure.On("Head").Colour(colour)
                .Slab(at + new Vector3(side * 0.18f, 0, 0.03f), 0.07f, Doll.Star(0.2f));
        // The bar takes joint and colour from the last pass of the loop, so it has to come after
        // it.
        figure.Box(at, new(0.3f, 0.04f, 0.04f), 0);
    }

    static void Flower(Sculpt figure, Vector3 at, uint colour)
    {
        // Five petals, 72 degrees apart. The frame is rolled first and the petal set 0.11 up in
        // it, so the petals fan out around the middle.
        for (var i = 0; i < 5; i++)
            figure.On("Head").Colour(colour).Push(at, roll: i * 72).Blob(new(0, 0.11f, 0), new(0.075f, 0.1f, 0.05f), 1, 7).Pop();
        // Moved 0.04 forward, the heart reaches 0.105 and stands out of the petals, which are 0.05
        // deep.
        figure.Colour(0xF5C93C).Ball(at + new Vector3(0, 0, 0.04f), 0.065f, 7);
    }

    static void Stars(Sculpt figure, Vector3 around, float radius)
    {
        // The height decides what the stars move with: 0.74 for the ninja goes to the body, 1.5
        // and 2.24 go to the head.
        figure.On(around.Y > 1.2f ? "Head" : "Body").Colour(0xFFE07A);
        // Six stars at 30, 90, 150 degrees and so on, which leaves the middle of the face at 0
        // free. The remainder comes before the product, so the heights alternate between 0 and
        // 0.2.
        for (var i = 0; i < 6; i++)
            figure.Push(around, yaw: 30 + i * 60)
                .Slab(new(0, i % 2 * 0.2f, radius), 0.05f, Doll.Star(0.11f)).Pop();
    }
}
