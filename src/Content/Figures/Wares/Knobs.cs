/*
 * Draws one thing for each of eight settings, out of coloured shapes on a Sculpt. Flat things such
 * as the painting, the window and the screen are layers of boxes, where each layer ends a little
 * further forward than the one it lies on. The two sticks share one method, which returns the
 * figure so that the screws can be added to it. Frames that are pushed are popped within the same
 * method.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What settings are about, as things. For some of them the town has one already.</summary>
static class Knobs
{
    /// <summary>
    /// The lean is the only difference in the stick itself: 0.28 puts the knob aside, 0 leaves it
    /// upright for the version that is screwed down.
    /// </summary>
    public static Model[] Models =>
    [
        new("setting_mouse", 1, Mouse), new("setting_glass", 1.6f, Glass), new("setting_target", 1.6f, Target),
        new("setting_stick", 1.4f, figure => Stick(figure, 0.28f)), new("setting_fixed_stick", 1.4f, figure => Screws(Stick(figure, 0))),
        new("setting_painting", 1.6f, Painting), new("setting_window", 1.7f, Window), new("setting_screen", 1.6f, Screen),
    ];

    /// <summary>
    /// The roll turns the wheel's axis from upright to sideways, so that it runs along the mouse.
    /// The cable starts inside the body and then bends aside.
    /// </summary>
    static void Mouse(Sculpt figure) => figure.Colour(0xB8C4E0, 0xFFFFFF).Blob(new(0, 0.26f, 0), new(0.5f, 0.32f, 0.76f), 0.8f, 22)
        .Colour(0x5A6488).Box(new(0, 0.5f, 0.42f), new(0.03f, 0.16f, 0.5f), 0)
        .Rope(8, (new(0, 0.26f, 0.72f), 0.06f), (new(0, 0.2f, 0.92f), 0.055f), (new(0.2f, 0.12f, 1.04f), 0.055f), (new(0.44f, 0.08f, 0.92f), 0.055f))
        .Colour(0x3F8FE0).Push(new(0, 0.52f, 0.36f), roll: 90).Lathe(14, (0, -0.07f), (0.14f, -0.06f), (0.14f, 0.06f), (0, 0.07f)).Pop();

    /// <summary>
    /// Everything hangs in one frame rolled about the middle of the lens. Only the rim needs the
    /// extra pitch, for a ring lies flat while a slab already faces the front. The lens, 0.5 wide,
    /// has its edge hidden in the rim, which begins at 0.45.
    /// </summary>
    static void Glass(Sculpt figure) => figure.Push(new(0, 0.9f, 0), roll: 40)
        .Colour(0x9A5A30, 0xD08A50).Limb(new(0, -0.6f, 0), new(0, -1.24f, 0), 0.13f, 0.16f, 12)
        .Push(default, pitch: 90).Colour(Treasure.Gold, Treasure.GoldLight).Ring(default, 0.56f, 0.11f, 28).Pop()
        .Colour(0x7CC8F4, 0xE8FAFF).Slab(default, 0.06f, Treasure.Disc(0.5f))
        .Colour(0xFFFFFF).Slab(new(-0.12f, 0.14f, 0.05f), 0.03f, new(-0.18f, -0.1f), new(-0.08f, -0.16f), new(0.16f, 0.14f), new(0.04f, 0.2f)).Pop();

    static void Target(Sculpt figure)
    {
        // Here ring is the position in the list: the radii are 0.86, 0.635, 0.41 and 0.185, and
        // each smaller disc comes 0.04 further forward, or the bigger one would hide it.
        foreach (var (ring, colour) in ((uint[])[0xE2484A, 0xFFF6E8, 0xE2484A, 0xFFD060]).Index())
            figure.Colour(colour).Slab(new(0, 0.9f, ring * 0.04f), 0.16f, Treasure.Disc(0.86f - ring * 0.225f));
        figure.Colour(0x8A5A34).Limb(new(0.02f, 0.92f, 0.2f), new(0.6f, 1.3f, 1.0f), 0.05f, 0.05f, 8).Colour(0x3F8FE0).Ball(new(0.6f, 1.3f, 1.0f), 0.13f, 9);
    }

    /// <param name="lean">So far aside is its knob.</param>
    static Sculpt Stick(Sculpt figure, float lean) => figure
        .Colour(0x4A4478, 0x7A72B4).Lathe(28, (0, 0), (0.84f, 0), (0.86f, 0.08f), (0.76f, 0.3f), (0.3f, 0.36f), (0, 0.37f))
        .Colour(0xB8C4E0).Limb(new(0, 0.34f, 0), new(lean, 0.94f, 0), 0.1f, 0.09f, 10).Colour(0xD02C40, 0xFF6A6A).Ball(new(lean, 1.12f, 0), 0.32f, 18);

    static void Screws(Sculpt figure)
    {
        // The heights and places fit the sloping top of the plate in Stick, so they have to move
        // with its profile. All four are on the front half, where they can be seen.
        foreach (var (x, z) in ((float, float)[])[(0.62f, 0.2f), (-0.62f, 0.2f), (0.3f, 0.6f), (-0.3f, 0.6f)])
            figure.Colour(Treasure.Gold, Treasure.GoldLight).Ball(new(x, 0.32f, z), 0.12f, 9);
    }

    /// <summary>
    /// The picture ends 0.03 in front of the frame and leaves 0.18 of gold on each side. The hills
    /// start at 0.23, just on its lower edge.
    /// </summary>
    static void Painting(Sculpt figure) => figure.Colour(Treasure.Gold, Treasure.GoldLight).Box(new(0, 0.8f, 0), new(1.9f, 1.5f, 0.2f), 0.05f)
        .Colour(0x58A8F0, 0xBCE6FF).Box(new(0, 0.8f, 0.06f), new(1.54f, 1.14f, 0.14f), 0)
        .Colour(0xFFE070).Slab(new(0.42f, 1.1f, 0.14f), 0.04f, Treasure.Disc(0.15f))
        .Colour(0x4A9A58, 0x8FD06A).Slab(new(0, 0.23f, 0.14f), 0.05f, new(-0.76f, 0), new(0.76f, 0), new(0.76f, 0.3f), new(0.4f, 0.44f), new(0, 0.3f),
            new(-0.4f, 0.62f), new(-0.76f, 0.34f));

    static void Window(Sculpt figure)
    {
        figure.Colour(0xF4EBDC, 0xFFFFFF).Box(new(0, 0.9f, 0), new(1.5f, 1.6f, 0.16f), 0.03f).Box(new(0, 0.1f, 0.1f), new(1.74f, 0.16f, 0.4f), 0.03f);
        // Each side gets two panes and a red board. The panes leave bars of 0.14 and 0.1 between
        // them, where the frame shows through, and the boards begin just outside the frame.
        foreach (var side in Doll.Sides)
            figure.Colour(0x3E8ED0, 0xB8E8FF).Box(new(side * 0.33f, 0.58f, 0.05f), new(0.52f, 0.6f, 0.14f), 0)
                .Box(new(side * 0.33f, 1.28f, 0.05f), new(0.52f, 0.6f, 0.14f), 0)
                .Colour(0xC83C50, 0xE8685A).Box(new(side * 0.98f, 0.92f, 0.12f), new(0.42f, 1.5f, 0.1f), 0.03f);
    }

    /// <summary>
    /// The neck goes from 0.08 to 0.48, so it sinks into both the foot and the case.
    /// </summary>
    static void Screen(Sculpt figure) => figure.Colour(0x3A3560, 0x5A5290).Box(new(0, 1.0f, 0), new(2.1f, 1.3f, 0.2f), 0.06f)
        .Box(new(0, 0.28f, -0.02f), new(0.26f, 0.4f, 0.16f), 0.02f).Lathe(24, (0, 0), (0.5f, 0), (0.46f, 0.1f), (0, 0.12f))
        .Colour(0x2A7EC0, 0x8CE0FF).Box(new(0, 1.0f, 0.06f), new(1.86f, 1.06f, 0.14f), 0).Colour(0xFFE07A).Slab(new(0, 1.0f, 0.14f), 0.05f, Doll.Star(0.34f));
}
