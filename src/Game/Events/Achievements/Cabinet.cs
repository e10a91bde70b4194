using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Boards on a wall, as many as it takes, and what stands on them.</summary>
public sealed class Cabinet : Grid
{
    /// <summary>From one board to the next, and how thick a board is.</summary>
    public const float Tall = 196, Board = 40;

    const float between = 9;

    static readonly Surface
        wall = new() { Fill = ((Colour)0x16133A).With(0.5f), FillBelow = ((Colour)0x4A3F9A).With(0.5f), Corner = 14 },
        board = new()
        {
            Fill = 0x6E5AB4, FillBelow = 0x4E3E8E, Corner = 10, Edge = 0x9A88DC, EdgeWidth = 2, Lip = 0x2A2158, LipHeight = 6, Shadow = 12, ShadowDrop = 7
        };

    public Cabinet() => (ColumnWidth, Gap, LineGap, Padding) = (288, 12, between, (6, 0, 6, 8));

    protected override void Paint(Brush brush)
    {
        var area = Area;
        for (var foot = area.Max.Y - Tall; foot > area.Y; foot -= Tall + between)
        {
            brush.Surface(new(area.X + 8, foot + Board / 2, area.Width - 16, Tall - Board / 2), wall, Tint);
            brush.Surface(new(area.X, foot, area.Width, Board), board, Tint);
        }
        base.Paint(brush);
    }
}
