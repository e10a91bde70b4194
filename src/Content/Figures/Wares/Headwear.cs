/*
 * Draws hats and rings, each with a method or a short lambda that adds shapes to the Sculpt it
 * gets. Hats are built around the vertical axis, often with a loop that repeats one part by yaw.
 * Several rings begin with Band, which draws a standing hoop and puts the frame back, so that the
 * stone can be placed from the ground up. Upright leaves its frame open instead, and its caller
 * has to close it. Colours carry over from one statement to the next, so moving a line can repaint
 * what comes after it.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Gear for the head, and rings. Like all wares they are seen on cards only.</summary>
static class Headwear
{
    /// <summary>
    /// A lambda that begins with Upright has to end with Pop; one that begins with Band pops only
    /// what it pushes itself.
    /// </summary>
    public static Model[] Models =>
    [
        new("propeller_cap", 1.0f, PropellerCap), new("colander_of_command", 0.9f, Colander), new("paper_crown", 0.9f, PaperCrown),
        new("disco_afro", 1.1f, DiscoAfro), new("captains_second_best_hat", 0.9f, CaptainsHat), new("tinfoil_thinker", 1.0f, Tinfoil),
        new("halo_on_a_stick", 1.2f, Halo), new("lampshade_of_doom", 1.1f, Lampshade), new("grand_turban", 1.0f, Turban),

        new("onion_ring", 1.0f, figure => figure.Upright().Colour(0xD89A3C, 0xF0BC60).Ring(default, 0.36f, 0.13f, 20)
            .Colour(0xB87828).Ball(new(0.42f, 0.08f, 0.2f), 0.07f, 6).Ball(new(-0.3f, 0.1f, -0.28f), 0.06f, 6).Pop()),
        new("curtain_ring", 1.0f, figure => figure.Band(0xB07848).Colour(Doll.Gold).Push(new(0, 0.95f, 0), pitch: 90).Ring(default, 0.08f, 0.03f).Pop()),
        new("bottle_cap_band", 1.0f, figure => { figure.Band(0xD0D6E2); Cap(figure, new(0, 0.96f, 0)); }),
        new("bubblegum_diamond", 1.1f, figure => figure.Band(Doll.Gold).Colour(0xF06AA8, 0xFFB4D8)
            .Lathe(8, (0, 0.78f), (0.27f, 1.0f), (0.18f, 1.12f), (0, 1.12f))),
        new("key_ring_of_every_door", 1.0f, KeyRing), new("ring_pull", 1.0f, RingPull),
        new("mood_ring_bad_mood", 1.1f, figure => figure.Band(0x8C96AC)
            .Colour(0x4A3F82, 0x7A5CC0).Blob(new(0, 0.98f, 0), new(0.25f, 0.19f, 0.2f), 1, 14).Face(new(0, 1.0f, 0), 0xF4EBDC, 26, 0.09f, 0.18f, 0.5f, 0)),
        new("ring_of_the_bell", 1.1f, figure => figure.Band(Doll.Gold)
            .Colour(0xD8A030, 0xFFD868).Lathe(14, (0.26f, 0.82f), (0.24f, 0.88f), (0.15f, 1.02f), (0.1f, 1.16f), (0, 1.18f))
                .Colour(0x8A5A20).Ball(new(0, 0.81f, 0), 0.07f, 7)),
        new("planet_ring", 1.2f, figure =>
        {
            // The ball reaches down to 0.77 and so sinks into the hoop, whose top is at 0.875.
            // Around it the tilted ring leaves 0.08 of air: 0.36 less its own 0.05 and the ball's
            // 0.23.
            figure.Band(0x58B4E8).Colour(0xE87A4C, 0xFFB878).Ball(new(0, 1.0f, 0), 0.23f, 14).Push(new(0, 1.0f, 0), roll: 20, pitch: 12)
                .Colour(0xF8DC9C).Ring(default, 0.36f, 0.05f, 22, 0.015f).Pop();
        }),
    ];

    /// <summary>
    /// Stands a lying thing up with its top to the front: its y then points forward and its z
    /// downwards.
    /// </summary>
    public static Sculpt Upright(this Sculpt figure) => figure.Push(new(0, 0.5f, 0), pitch: 90);

    /// <summary>
    /// The hoop reaches 0.435 from its middle at 0.44, so it just clears the ground and ends at
    /// 0.875; stones are placed to that height.
    /// </summary>
    static Sculpt Band(this Sculpt figure, uint colour) => figure.Colour(colour).Push(new(0, 0.44f, 0), pitch: 90).Ring(default, 0.36f, 0.075f, 22, 0.1f).Pop();

    static void Cap(Sculpt figure, Vector3 at)
    {
        // This frame stays open to the end of the method, so that the teeth and the inner disc
        // turn to the front along with the cap.
        figure.Push(at, pitch: 90).Colour(0xE2483A).Lathe(16, (0, -0.08f), (0.24f, -0.08f), (0.21f, 0.06f), (0, 0.08f));
        // Twelve steps of 30 degrees close the circle, with the teeth on the edge at 0.24.
        for (var i = 0; i < 12; i++)
            figure.Push(default, yaw: i * 30).Ball(new(0, -0.06f, 0.24f), 0.045f, 5).Pop();
        figure.Colour(0xFFF6EA).Lathe(10, (0.1f, 0.07f), (0, 0.1f)).Pop();
    }

    static void PropellerCap(Sculpt figure)
    {
        // Six slices of 60 degrees make the full round. With an odd number, two slices of one
        // colour would meet.
        for (var slice = 0; slice < 6; slice++)
            figure.Colour(slice % 2 == 0 ? 0xE2574Cu : 0x58B4E8u).Shell(new(0, 0.1f, 0), new(0.5f, 0.48f, 0.5f), 1, 0.02f, 0, _ => 88, 24, slice * 60, 60);
        figure.Colour(0xF5C93C).Blob(new(0, 0.12f, 0.52f), new(0.3f, 0.04f, 0.22f), 0.9f, 12).Limb(new(0, 0.56f, 0), new(0, 0.76f, 0), 0.03f, 0.03f, 6);
        // The sign tilts the blades in opposite ways, as on a real propeller. Each reaches 0.25
        // from its middle at 0.24, so the two meet over the stalk.
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.24f, 0.76f, 0), pitch: side * 18).Blob(default, new(0.25f, 0.025f, 0.1f), 0.9f, 9).Pop();
    }

    static void Colander(Sculpt figure)
    {
        figure.Colour(0xA8B2C6, 0xD8DEEA).Lathe(20, (0.6f, 0.1f), (0.6f, 0.16f), (0.5f, 0.18f), (0.45f, 0.45f), (0.26f, 0.66f), (0, 0.7f)).Colour(0x5A6280);
        // The holes are dark balls set into the wall, nine to a row, and their distance from the
        // middle follows the profile above. The rows are turned by 19.8 and 33 degrees, so no hole
        // stands right above another.
        for (var i = 0; i < 9; i++)
            foreach (var (away, up) in ((float, float)[])[(0.485f, 0.3f), (0.4f, 0.5f)])
                figure.Push(default, yaw: i * 40 + up * 66).Ball(new(0, up, away), 0.04f, 6).Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(0xE2574C).Push(new(side * 0.66f, 0.14f, 0)).Ring(default, 0.1f, 0.035f, 10).Pop();
        figure.Colour(0xF5C93C).Slab(new(0, 0.42f, 0.5f), 0.06f, Doll.Star(0.17f));
    }

    static void PaperCrown(Sculpt figure)
    {
        // Eight flat sheets at 0.5 from the middle form an octagon, whose half side is 0.5 times
        // the tangent of 22.5 degrees, about 0.207. The sheets take 0.215 and so overlap a little
        // at the corners instead of leaving gaps.
        for (var i = 0; i < 8; i++)
            figure.Push(default, yaw: i * 45).Colour(i % 2 == 0 ? 0xF5C93Cu : 0xFFDC78u)
                .Slab(new(0, 0.08f, 0.5f), 0.05f, new(-0.215f, 0), new(0.215f, 0), new(0.215f, 0.34f), new(0, 0.64f), new(-0.215f, 0.34f))
                .Colour(i % 2 == 0 ? 0xE2574Cu : 0x58B4E8u).Ball(new(0, 0.3f, 0.53f), 0.06f, 7).Pop();
    }

    static void DiscoAfro(Sculpt figure)
    {
        uint[] tiles = [0xF06AC8, 0x6AD8F0, 0xF5D84C, 0x9A7AF0, 0xD8E0F0];
        // This core closes the view through the gaps between the tiles.
        figure.Colour(0x9A7AF0).Ball(new(0, 0.55f, 0), 0.5f, 16);
        // Rows go from -72 to 72 degrees, with row 3 on the equator. Twelve tiles share a circle
        // that shrinks with the cosine, so they are 0.23 wide there and about 0.05 in the
        // outermost rows. The yaw is pushed outside the pitch: a tile is tilted to its row first
        // and then carried round. Steps of 2 through five colours keep neighbours in a row
        // different, even where tile 11 meets tile 0.
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 12; i++)
                figure.Colour(tiles[(i * 2 + row * 3) % 5]).Push(new(0, 0.55f, 0), yaw: i * 30 + row * 15)
                    .Push(default, pitch: -72 + row * 24).Box(new(0, 0, 0.5f),
                        new(0.26f * MathF.Cos(float.DegreesToRadians(-72 + row * 24)) - 0.03f, 0.17f, 0.06f), 0).Pop().Pop();
    }

    static void CaptainsHat(Sculpt figure)
    {
        // The blue band has to be wider than the white part it covers, 0.49 against at most 0.48,
        // or it would vanish inside.
        figure.Colour(0xE0DACC, 0xFBF6EA).Lathe(20, (0.46f, 0.2f), (0.48f, 0.34f), (0.66f, 0.5f), (0.6f, 0.62f), (0, 0.68f))
            .Colour(0x2F4478).Lathe(20, (0.47f, 0.08f), (0.49f, 0.1f), (0.49f, 0.3f), (0.46f, 0.32f))
                .Blob(new(0, 0.1f, 0.46f), new(0.36f, 0.045f, 0.24f), 0.9f, 12);
        figure.Colour(Doll.Gold).Limb(new(-0.3f, 0.16f, 0.44f), new(0.3f, 0.16f, 0.44f), 0.035f, 0.035f, 6)
            .Limb(new(0, 0.3f, 0.54f), new(0, 0.5f, 0.6f), 0.03f, 0.03f, 5)
            .Push(new(0, 0.32f, 0.55f), pitch: 90).Ring(default, 0.09f, 0.025f, 10).Pop();
        figure.Colour(0xB8A888).Box(new(0.34f, 0.5f, 0.44f), new(0.18f, 0.16f, 0.05f), 0.02f);
    }

    static void Tinfoil(Sculpt figure)
    {
        figure.Colour(0x9AA6BC, 0xE4EAF4);
        // Nine lopsided folds lean on a cone of nine sides; so few sides give it flat faces, like
        // creased foil.
        for (var i = 0; i < 9; i++)
            figure.Push(default, yaw: i * 40).Slab(new(0, 0.06f, 0.36f), 0.1f, new(-0.2f, 0), new(0.2f, 0.03f), new(0.1f, 0.5f), new(-0.07f, 0.6f)).Pop();
        figure.Lathe(9, (0.5f, 0.04f), (0.38f, 0.2f), (0.2f, 0.66f), (0.05f, 0.96f), (0, 1.0f)).Colour(0xE2574C).Ball(new(0, 1.0f, 0), 0.08f, 8);
    }

    /// <summary>
    /// The pitch lifts the back of the halo to about 1.11, which is 1 plus 0.4 times the sine of 16
    /// degrees. The stick ends at 1.06, within the thickness of the ring, and starts on the pink
    /// band.
    /// </summary>
    static void Halo(Sculpt figure) => figure.Colour(0xFFD84C, 0xFFF0A0).Push(new(0, 1.0f, 0), pitch: 16).Ring(default, 0.4f, 0.075f, 24).Pop()
        .Colour(0xB07848).Rope(6, (new(0, 0.12f, -0.42f), 0.035f), (new(0, 0.7f, -0.46f), 0.035f), (new(0, 1.06f, -0.4f), 0.035f))
        .Colour(0xF48FB8).Ring(new(0, 0.14f, 0), 0.42f, 0.045f, 20, 0.06f);

    static void Lampshade(Sculpt figure)
    {
        figure.Colour(0xB8324C, 0xE86A5C).Lathe(18, (0.62f, 0.12f), (0.3f, 0.86f), (0, 0.88f))
            .Colour(0xF5C93C).Ring(new(0, 0.14f, 0), 0.6f, 0.04f, 20).Ring(new(0, 0.85f, 0), 0.3f, 0.035f, 16);
        // Dividing by a float gives 25.7 degrees for each tassel. In whole numbers it would be 25,
        // and the round would end 10 degrees short.
        for (var i = 0; i < 14; i++)
            figure.Push(default, yaw: i * 360 / 14f).Limb(new(0, 0.12f, 0.6f), new(0, -0.02f, 0.6f), 0.03f, 0.035f, 5).Pop();
        figure.Face(new(0, 0.46f, 0), 0xFFE07A, 26, 0.15f, 0.45f, 0.9f, 0);
    }

    static void Turban(Sculpt figure)
    {
        // Neighbouring wraps lean in opposite ways, so they seem to cross. They are 0.26 thick but
        // at most 0.16 apart, which leaves no gap.
        foreach (var (y, radius, lean) in ((float, float, float)[])[(0.16f, 0.42f, 10), (0.3f, 0.45f, -10), (0.46f, 0.4f, 12), (0.6f, 0.3f, -12)])
            figure.Colour(0x2F9A9A, 0x6CD8CC).Push(new(0, y, 0), roll: lean).Ring(default, radius, 0.13f, 20).Pop();
        // Still in the colour of the cloth, the ball closes the hole in the topmost wrap, which is
        // 0.17 from middle to edge. The red stone ends further forward than its gold setting.
        figure.Ball(new(0, 0.6f, 0), 0.26f, 12).Colour(Doll.Gold).Blob(new(0, 0.42f, 0.54f), new(0.13f, 0.16f, 0.07f), 1, 10)
            .Colour(0xE2344A).Blob(new(0, 0.42f, 0.59f), new(0.08f, 0.11f, 0.05f), 1, 9);
        figure.Colour(0xF48FB8, 0xFFD0E0).Push(new(0, 0.78f, 0.46f), pitch: -12).Blob(default, new(0.1f, 0.3f, 0.05f), 1, 9).Pop();
    }

    static void KeyRing(Sculpt figure)
    {
        figure.Colour(0xA8B2C6).Push(new(0, 0.62f, 0), pitch: 90).Ring(default, 0.34f, 0.045f, 22).Pop();
        foreach (var (angle, colour) in ((float, uint)[])[(-34, 0xF0B840), (0, 0xD0D6E2), (34, 0xD88A50)])
        {
            // Each key is rolled about the middle of the big ring, so the three fan out along it.
            // The eye, 0.09 wide around a middle at 0.4, goes round the wire at 0.34. The outer
            // push stays open for the teeth of the key and is popped after them.
            figure.Push(new(0, 0.62f, 0), roll: angle).Colour(colour)
                .Push(new(0, -0.4f, 0.03f), pitch: 90).Ring(default, 0.09f, 0.035f, 10).Pop()
                    .Limb(new(0, -0.48f, 0.03f), new(0, -0.8f, 0.03f), 0.035f, 0.035f, 6);
            figure.Box(new(0.06f, -0.7f, 0.03f), new(0.12f, 0.05f, 0.05f), 0).Box(new(0.05f, -0.79f, 0.03f), new(0.1f, 0.05f, 0.05f), 0).Pop();
        }
    }

    /// <summary>
    /// Once upright, z counts downwards from 0.5: the loop at 0.12 has its middle at 0.38 and
    /// nearly touches the ground, and the tab at -0.28 ends up at 0.78.
    /// </summary>
    static void RingPull(Sculpt figure) => figure.Upright()
        .Colour(0xA8B4CA, 0xE0E6F0).Ring(new(0, 0, 0.12f), 0.27f, 0.09f, 20, 0.05f).Blob(new(0, 0, -0.28f), new(0.25f, 0.05f, 0.22f), 0.8f, 12)
        .Colour(0x7A86A0).Ball(new(0, 0.05f, -0.28f), 0.06f, 8).Pop();
}
