/*
 * Builds a shut book in two parts, the stand and lower half on the Root joint and the upper board
 * on Cover, then swings Cover about its hinge to open or close it. Models hands Sculpt and Moves
 * to one Model, and the joint's name ties them together. Shapes and joints are both measured from
 * the figure's origin, so whatever is on Cover is drawn where it lies when shut.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The town's great book on its stand. It falls open when its defenders have lost it.</summary>
static class Inhibitor
{
    public static Model[] Models => [new("inhibitor", 2.9f, Sculpt, Moves, Machines.Acts(("opening", "Opening", true), ("closing", "Closing", false)))];

    static void Sculpt(Sculpt figure)
    {
        // The hinge at x -1.5 is close to the board's edge at -1.55, so a turn about z lifts the
        // far edge in an arc.
        figure.Joint("Root", default).Joint("Cover", new(-1.5f, 2.5f, 0), "Root");
        figure.On("Root").Colour(0xA39680, 0xC9BCA4).Lathe(8, (2.3f, 0), (2.3f, 0.3f), (1.9f, 0.6f), (0, 0.6f));
        figure.Colour(0xC9BCA4, 0xE8DCC6).Lathe(10, (1.2f, 0.55f), (0.8f, 0.8f), (0.75f, 1.05f), (1.5f, 1.45f), (0, 1.45f));
        figure.Colour(Paint.Team).Ring(new(0, 1.0f, 0), 0.84f, 0.12f, 12, 0.16f);

        figure.Colour(0x6E3894).Box(new(0, 1.54f, 0), new(3.1f, 0.18f, 3.7f), 0.06f)
            .Push(new(-1.44f, 2.0f, 0), pitch: 90).Lathe(12, (0, -1.87f), (0.55f, -1.87f), (0.55f, 1.87f), (0, 1.87f));
        // The spine's quarter turn still holds, so a band's height runs along z here; the Pop
        // below ends it.
        foreach (var band in (float[])[-1.2f, -0.4f, 0.4f, 1.2f])
            figure.Colour(Doll.Gold).Ring(new(0, band, 0), 0.55f, 0.06f, 12, 0.09f);
        figure.Pop().Colour(0xDCCBA4, 0xF8F0DA).Box(new(0.06f, 2.0f, 0), new(2.8f, 0.8f, 3.4f), 0.04f);
        figure.Colour(0xCDB98E);
        foreach (var line in (float[])[1.78f, 1.98f, 2.18f])
            figure.Box(new(0.08f, line, 0), new(2.82f, 0.035f, 3.42f), 0);
        // At 2.41 to 2.44 this lies within the thickness of the shut board, 2.41 to 2.59, and
        // shows once Cover swings away.
        figure.Colour(0x7FE0F5).Lathe(16, (0.95f, 2.41f), (0.7f, 2.43f), (0, 2.44f));
        figure.Colour(0xE2487E).Box(new(0.7f, 2.02f, 1.78f), new(0.26f, 0.7f, 0.05f), 0.01f).Box(new(0.7f, 1.4f, 1.9f), new(0.26f, 0.6f, 0.05f), 0.01f);

        figure.On("Cover").Colour(0x8A4CB4, 0xA866CC).Box(new(0, 2.5f, 0), new(3.1f, 0.18f, 3.7f), 0.06f);
        foreach (var (x, z) in ((float, float)[])[(1.32f, 1.62f), (1.32f, -1.62f), (-1.1f, 1.62f), (-1.1f, -1.62f)])
            figure.Colour(Doll.Gold).Box(new(x, 2.52f, z), new(0.55f, 0.26f, 0.55f), 0.05f);
        figure.Colour(Paint.Team).Lathe(18, (0.85f, 2.56f), (0.85f, 2.66f), (0.5f, 2.78f), (0, 2.8f));
        figure.Colour(Doll.Gold).Ring(new(0, 2.62f, 0), 0.9f, 0.09f, 18);
        foreach (var side in Doll.Sides)
            figure.Colour(Doll.Gold).Box(new(1.54f, 2.2f, side * 0.85f), new(0.18f, 0.9f, 0.34f), 0.04f);
    }

    /// <summary>
    /// Opening settles at 172 degrees and Closing starts there; change one without the other and
    /// the board jumps.
    /// </summary>
    static Clip[] Moves()
    {
        Dictionary<string, Vector3> stance = [];
        return
        [
            new Score("Idle", 3, stance, loops: true).Turn("Cover", (0, 0, 0, 0), (0.5f, 0, 0, 2.5f)).End(),
            new Score("Opening", 1.6f, stance).Turn("Cover", (0, 0, 0, 0), (0.16f, 0, 0, 14), (0.26f, 0, 0, 3),
                (0.6f, 0, 0, 176), (0.72f, 0, 0, 164), (1, 0, 0, 172)).End(),
            new Score("Closing", 1.2f, stance).Turn("Cover", (0, 0, 0, 172), (0.6f, 0, 0, 0), (0.72f, 0, 0, 8), (1, 0, 0, 0)).End(),
        ];
    }
}
