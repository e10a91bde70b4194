using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Children in lines of cells, filled from the upper left.</summary>
public class Grid : Element
{
    int columns;
    float gap, columnWidth;
    float? lineGap;
    Vector2 cell;

    /// <summary>Cells in a line; 0 takes as many as fit.</summary>
    public int Columns { get => columns; set { columns = value; Relayout(); } }

    /// <summary>As many columns as fit with at least this width share the room.</summary>
    public float ColumnWidth { get => columnWidth; set { columnWidth = value; Relayout(); } }
    public float Gap { get => gap; set { gap = value; Relayout(); } }

    /// <summary>Between the lines, where it differs from <see cref="Gap"/>.</summary>
    public float? LineGap { get => lineGap; set { lineGap = value; Relayout(); } }

    /// <summary>Fixed size of a cell. Without one the columns share the width, and a line is as high as its highest child.</summary>
    public Vector2 Cell { get => cell; set { cell = value; Relayout(); } }

    private protected override Vector2 Measure(float room)
    {
        var (count, width) = Fit(room);
        var (height, lines) = (0f, 0);
        for (var first = 0; Line(first, count, width) is (var next, var high, > 0); first = next, lines++)
            height += high;
        return new(count * width + (count - 1) * gap, height + Math.Max(0, lines - 1) * (lineGap ?? gap));
    }

    private protected override void Arrange()
    {
        var inside = Inside;
        var (count, width) = Fit(inside.Width);
        var top = inside.Y + inside.Height;
        for (var first = 0; Line(first, count, width) is (var next, var high, > 0); first = next)
        {
            var x = inside.X;
            for (; first < next; first++)
                if (Counts(Elements[first]))
                {
                    Elements[first].Take(x, top - high, width, high);
                    x += width + gap;
                }
            top -= high + (lineGap ?? gap);
        }
        foreach (var child in Elements)
            if (child.IsActive && child.IsFree)
                child.PlaceIn(inside);
    }

    static bool Counts(Element child) => child.IsActive && !child.IsFree;

    /// <summary>The line that begins with a child: where the next one begins, how high it is and how many children it has.</summary>
    (int next, float height, int count) Line(int first, int most, float width)
    {
        var (height, count) = (0f, 0);
        for (; first < Elements.Length; first++)
        {
            if (!Counts(Elements[first]))
                continue;
            if (count == most)
                break;
            count++;
            height = Math.Max(height, cell.Y > 0 ? cell.Y : Elements[first].Preferred(width, fills: true).Y);
        }
        return (first, height, count);
    }

    /// <summary>How many columns there are, and how wide.</summary>
    (int count, float width) Fit(float room)
    {
        if (cell.X > 0)
            return (columns > 0 ? columns : float.IsFinite(room) ? Math.Max(1, (int)((room + gap + 0.01f) / (cell.X + gap)))
                : Math.Max(1, Elements.Length), cell.X);
        var count = columnWidth > 0 && float.IsFinite(room) ? Math.Max(1, (int)((room + gap) / (columnWidth + gap))) : Math.Max(1, columns);
        if (float.IsFinite(room))
            return (count, Math.Max(0, (room - (count - 1) * gap) / count));
        var widest = 0f;
        foreach (var child in Elements)
            if (Counts(child))
                widest = Math.Max(widest, child.Preferred(room).X);
        return (count, widest);
    }
}
