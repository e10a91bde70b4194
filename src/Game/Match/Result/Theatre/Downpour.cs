/*
 * Paints a rainy backdrop anew from the clock: falling streaks, rings on the ground, and clouds
 * over both. No drop is remembered between frames; its number and the time give its place, so the
 * three painting methods share nothing but the area and the time handed to them.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Clouds under the upper edge, and what falls out of them.</summary>
sealed class Downpour : Element
{
    const int drops = 84, puddles = 9;

    /// <summary>How high the lowest puffs reach below the edge, and how large they are, one after the other.</summary>
    static readonly (float Down, float Size)[] puffs = [(70, 190), (120, 170), (84, 210), (130, 190), (96, 230), (134, 190), (92, 215), (126, 175), (80, 195)];

    public Downpour()
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Back = new() { Fill = 0x4C5A76, FillBelow = 0x93A2B8, Corner = 0 };
    }

    protected override void Paint(Brush brush)
    {
        base.Paint(brush);
        var (area, time) = (Area, (float)Clock.Real);
        Rain(brush, area, time);
        Splash(brush, area, time);
        // Clouds come last, because they hide where the drops begin.
        Cover(brush, area, time);
    }

    static void Rain(Brush brush, Area area, float time)
    {
        for (var drop = 0; drop < drops; drop++)
        {
            // The share of the way down, from 0 to 1. Speeds lie between 1 and about 1.32 falls a
            // second, and 100 + 99 * sin stays above zero, so the remainder is never negative.
            var fallen = (time * (1 + drop * 37 % 200 / 620f) + 100 + 99 * MathF.Sin(drop * 12.9898f)) % 1;
            // A drop ends between 60 above the lower edge and 4 below it, by its number modulo 5.
            var at = new Vector2(area.X + 60 + drop * 0.75488f % 1 * (area.Width - 100) - fallen * 36,
                area.Max.Y - 170 - fallen * (area.Height - 230 + drop % 5 * 16));
            brush.Line(at, at + new Vector2(2.2f, 30), 2.6f, new(0.78f, 0.87f, 0.97f, 0.5f));
        }
    }

    static void Splash(Brush brush, Area area, float time)
    {
        for (var puddle = 0; puddle < puddles; puddle++)
        {
            // A ring widens from 0.2 to 1.2 of its size while it fades to nothing, then starts
            // again.
            var grown = (time * 1.1f + puddle * 0.37f) % 1;
            brush.Oval(new(-500 + puddle * 293 % 1000, area.Y + 22 + puddle * 17 % 52), new Vector2(30, 7) * (0.2f + grown),
                new(0.85f, 0.92f, 1, 0.34f * (1 - grown)));
        }
    }

    static void Cover(Brush brush, Area area, float time)
    {
        var apart = area.Width / puffs.Length;
        // The lighter layer lies 14 higher and is 8.4 smaller each way, which leaves a dark rim
        // below.
        foreach (var (inner, colour) in (ReadOnlySpan<(float, Colour)>)[(0, 0x4E5C76), (14, 0x74839E)])
            foreach (var (number, (down, size)) in puffs.Index())
                brush.Oval(new(area.X + (number + 0.5f) * apart + 10 * MathF.Sin(time * 0.5f + number * 2), area.Max.Y - down + inner),
                    new Vector2(Math.Max(0.62f * size, apart * 0.8f), 0.46f * size) - new Vector2(inner * 0.6f), colour);
    }
}
