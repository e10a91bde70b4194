using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Pennants on a line, from one edge of the window to the other. They stir a little.</summary>
public sealed class Bunting : Element
{
    const float apart = 47, sag = 34, drop = 36, swing = 3;

    /// <summary>Between two places where the line is held up, and of those in all.</summary>
    const int pennants = 9, spans = 7;

    static readonly Colour line = 0x2B2858;
    static readonly Colour[] colours = [0xFFC94A, 0xE2574C, 0xF5ECD6, 0x3F9FE9];

    public Bunting() => (Dock, Size, PassesPointer) = (Dock.TopCentre, new(spans * pennants * apart, 60), true);

    protected override void Paint(Brush brush)
    {
        var area = Area;
        for (var i = 0; i < spans * pennants; i++)
        {
            Vector2 from = At(i), to = At(i + 1), along = Vector2.Normalize(to - from);
            var tip = (from + to) / 2 + new Vector2(along.Y, -along.X) * drop + new Vector2(MathF.Sin((float)Clock.Real * 1.6f + i * 0.7f) * swing, 0);
            var colour = colours[i % colours.Length];
            brush.Polygon([from + along * 4, to - along * 4, tip], colour.Darker(0.12f));
            brush.Polygon([from + along * 4, (from + to) / 2, tip], colour);
            brush.Line(from, to, 4, line);
        }

        Vector2 At(int i)
        {
            var share = i % pennants / (float)pennants;
            return new(area.X + i * apart, area.Max.Y - 4 * share * (1 - share) * sag);
        }
    }
}
