/*
 * Builds four figures from coloured shapes, each in a method of its own that Models lists. Each
 * method opens a frame to tilt, turn or shrink a part and closes it before it ends, so the figure
 * keeps its own space. Where one part has to show on another, it is a little wider or set further
 * forward; keep that margin when changing sizes.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What stands for matches and contests: a sword, the podium, a medal on its ribbon, and the rocket of the Sunday Smash.</summary>
static class Honours
{
    public static Model[] Models => [new("podium", 1.6f, Podium), new("medal", 1.8f, Medal), new("smash", 2.4f, Rocket), new("sword", 2.2f, Sword)];

    static void Podium(Sculpt figure)
    {
        // Each box has its middle at half its height, so all three stand on the ground, with their
        // tops at 1.1, 0.76 and 0.54. The last push, to the top of the middle step, is meant for
        // the cup.
        figure.Colour(0xC8501E, 0xF08A3C).Box(new(0, 0.55f, 0), new(0.9f, 1.1f, 0.86f), 0.05f)
            .Colour(0x3A6ABA, 0x5C9CF0).Box(new(-0.92f, 0.38f, 0), new(0.9f, 0.76f, 0.86f), 0.05f)
            .Colour(0x3A8A4A, 0x66C06A).Box(new(0.92f, 0.27f, 0), new(0.9f, 0.54f, 0.86f), 0.05f)
            .Colour(0xFFF6E8).Slab(new(0, 0.62f, 0.43f), 0.06f, Doll.Star(0.28f)).Slab(new(-0.92f, 0.4f, 0.43f), 0.06f, Doll.Star(0.2f))
            .Slab(new(0.92f, 0.28f, 0.43f), 0.06f, Doll.Star(0.17f)).Push(new(0, 1.1f, 0), scale: 0.62f);
        // Drawn at the zero point of the open frame, the cup lands on the middle step at 0.62 of
        // its size.
        City.Cup(figure, default, 1);
        figure.Pop();
    }

    static void Medal(Sculpt figure)
    {
        // The opposite rolls spread the ribbons at the top and bring their lower ends together
        // behind the disc.
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.24f, 1.32f, -0.1f), roll: side * -22).Colour(side > 0 ? 0xE8484Au : 0x3F8FE0u)
                .Slab(default, 0.08f, new(-0.22f, -0.3f), new(0.22f, -0.3f), new(0.22f, 0.6f), new(-0.22f, 0.6f)).Pop();
        // The pitch turns the disc to the front, so heights in the profile become depth. Rim,
        // slope and inner plate overlap by 0.01 where they meet, which leaves no crack. The star
        // comes after the pop and is placed in the figure's own space.
        figure.Push(new(0, 0.66f, 0), pitch: 90, scale: 0.68f).Colour(Treasure.Gold, Treasure.GoldLight)
            .Lathe(26, (0, -0.16f), (0.94f, -0.16f), (1.04f, -0.08f), (1.04f, 0.08f), (0.94f, 0.17f), (0.78f, 0.17f))
            .Colour(0xB86A12).Lathe(26, (0.79f, 0.17f), (0.72f, 0.1f)).Colour(0xFFA826).Lathe(26, (0.73f, 0.1f), (0, 0.11f)).Pop()
            .Colour(0xFFF0B8).Slab(new(0, 0.66f, 0.1f), 0.14f, Doll.Star(0.4f));
    }

    /// <summary>Wide and blunt, for nobody is meant to be hurt.</summary>
    static void Sword(Sculpt figure) => figure.Push(new(0.66f, 0.16f, 0), roll: 38)
        .Colour(0x9AA8C4, 0xE8F0FF).Slab(new(0, 1.3f, 0), 0.2f, new(-0.24f, -0.7f), new(0.24f, -0.7f), new(0.27f, 0.56f), new(0, 0.94f), new(-0.27f, 0.56f))
        .Colour(0xFFFFFF).Slab(new(0, 1.26f, 0), 0.24f, new(-0.06f, -0.6f), new(0.06f, -0.6f), new(0.06f, 0.5f), new(0, 0.62f), new(-0.06f, 0.5f))
        .Colour(Treasure.Gold, Treasure.GoldLight).Limb(new(-0.5f, 0.56f, 0), new(0.5f, 0.56f, 0), 0.13f, 0.13f, 14).Ball(new(0, -0.04f, 0), 0.18f, 14)
        .Colour(0x7A3A30, 0xC8503C).Limb(new(0, 0.5f, 0), new(0, 0.04f, 0), 0.11f, 0.12f, 12).Pop();

    static void Rocket(Sculpt figure)
    {
        // This push leans the whole rocket and is closed by the last line. The stripe's 0.43
        // clears the hull's 0.42, and the last colour is for the fins.
        figure.Push(default, roll: -18).Colour(0xD03048, 0xF0586A).Lathe(20, (0.3f, 0.5f), (0.4f, 0.6f), (0.42f, 1.3f), (0.36f, 1.62f))
            .Colour(0xFFF2DC).Lathe(20, (0.43f, 0.86f), (0.43f, 1.08f)).Colour(0xFFC030, 0xFFE27A).Lathe(20, (0.5f, 1.6f), (0.34f, 1.94f), (0, 2.3f))
            .Colour(0xFF7A28, 0xFFE070).Lathe(14, (0, -0.2f), (0.2f, 0.2f), (0.24f, 0.46f), (0, 0.5f))
            .Colour(0xFFF0B8).Slab(new(0, 1.3f, 0.42f), 0.06f, Doll.Star(0.2f)).Colour(0x3E8EE0, 0x6CB8F8);
        // Starting at 45 degrees keeps the fins away from the star at the front.
        for (var fin = 0; fin < 4; fin++)
            figure.Push(default, yaw: fin * 90 + 45)
                .Slab(new(0.46f, 0.7f, 0), 0.08f, new(-0.1f, -0.2f), new(0.3f, -0.36f), new(0.26f, 0), new(-0.1f, 0.4f)).Pop();
        figure.Pop();
    }
}
