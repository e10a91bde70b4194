using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cloth of the town's puppet theatre, in folds: it hangs closed, is drawn to both sides and held there by cords, and leaves.</summary>
sealed class StageCurtain : Element
{
    /// <summary>Each half in so many pieces; the folds between them are smooth.</summary>
    const int across = 35, down = 10;

    const int folds = 5, scallops = 9;

    /// <summary>How wide it is above, at the cord, and below that; and how high the cord holds it, as a share of the height.</summary>
    const float above = 262, held = 92, below = 138, knot = 0.4f;

    readonly Colour light, dark, hem;

    public StageCurtain(Colour light, Colour dark, Colour hem)
    {
        (this.light, this.dark, this.hem) = (light, dark, hem);
        (Dock, PassesPointer) = (Dock.Fill, true);
    }

    /// <summary>0 above the window, 1 all the way down.</summary>
    public float Fallen { get; set; }

    /// <summary>0 closed, 1 gathered at the sides.</summary>
    public float Drawn { get; set; }

    /// <summary>0 there, 1 out of the window.</summary>
    public float Gone { get; set; }

    protected override void Paint(Brush brush)
    {
        var area = Area with { Y = Area.Y + (1 - Fallen) * Area.Height };
        if (Gone >= 1 || Fallen <= 0)
            return;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Hang(brush, area, side);
            if (Drawn > knot)
                Tie(brush, area, side);
        }
        Crown(brush, area);
    }

    /// <summary>How far it reaches from its side at a height from 0, below, to 1.</summary>
    float Reach(Area area, float height)
    {
        var gathered = height > knot ? held + (above - held) * MathF.Pow((height - knot) / (1 - knot), 1.7f)
            : held + (below - held) * MathF.Sin((knot - height) / knot * MathF.PI / 2);
        return float.Lerp(area.Width / 2 + 12, gathered, Drawn);
    }

    /// <summary>A point of one half: a share of the way from the window's side to where it ends, at a height from 0 to 1.</summary>
    Vector2 At(Area area, int side, float share, float height) =>
        new(side * (area.Width / 2 + above * Gone - Reach(area, height) * share), area.Y + height * area.Height);

    void Hang(Brush brush, Area area, int side)
    {
        const float over = 0.4f, seam = 0.016f; // each piece lies a little over the last one, or light would fall through
        for (var row = 0; row < down; row++)
            for (var strip = 0; strip < across; strip++)
            {
                var (low, high) = (Math.Max(0, row - over / 4) / down, (row + 1f) / down);
                var (from, to) = (Math.Max(0, strip - over) / across, (strip + 1f) / across);
                var fold = 0.5f + 0.5f * MathF.Cos((from + to) / 2 * folds * MathF.Tau + 0.6f);
                Piece(low, high, dark.Mix(light, fold * (0.55f + 0.45f * high)));
                if (row == 0)
                    Piece(0, seam, hem.Darker(0.35f * (1 - fold)));

                void Piece(float low, float high, Colour colour) => brush.Polygon(
                    [At(area, side, from, low), At(area, side, to, low), At(area, side, to, high), At(area, side, from, high)], colour);
            }
    }

    /// <summary>A cord from the wall around the cloth, and its end.</summary>
    void Tie(Brush brush, Area area, int side)
    {
        Vector2 wall = At(area, side, 0, knot) + new Vector2(0, 12), edge = At(area, side, 1, knot) - new Vector2(side * 3, 4),
            from = edge + new Vector2(side * 11, 0), end = from + new Vector2(side * 6, -40);
        foreach (var (width, colour) in (ReadOnlySpan<(float, Colour)>)[(13, Theme.Ground), (8, hem)])
        {
            brush.Line(wall, edge, width, colour);
            brush.Line(from, end, width, colour);
        }
    }

    /// <summary>The scalloped strip along the top, with a hem.</summary>
    void Crown(Brush brush, Area area)
    {
        const float deep = 42, rises = 90;
        const int points = 12;
        var (wide, top) = (area.Width / scallops, area.Y + area.Height + rises * Gone);
        Span<Vector2> corners = stackalloc Vector2[points + 2];
        foreach (var (more, colour) in (ReadOnlySpan<(float, Colour?)>)[(9, Theme.Ground), (6, hem), (0, null)])
            for (var i = 0; i < scallops; i++)
            {
                var left = area.X + i * wide;
                (corners[0], corners[^1]) = (new(left - 1, top + 10), new(left + wide + 1, top + 10));
                for (var point = 0; point < points; point++)
                {
                    var share = point / (points - 1f);
                    corners[point + 1] = new(left - 1 + (wide + 2) * share, top - 14 - more - deep * MathF.Pow(MathF.Max(0, MathF.Sin(share * MathF.PI)), 0.7f));
                }
                brush.Polygon(corners, colour ?? (i % 2 == 0 ? light : dark.Mix(light, 0.6f)));
            }
    }
}
