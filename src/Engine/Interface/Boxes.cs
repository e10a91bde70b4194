using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Children one after the other. What its content doesn't need goes to those that <see cref="Element.Grow"/>.</summary>
public abstract class Line : Element
{
    readonly bool isRow;
    float gap;
    Align align, along;

    private protected Line(bool isRow, Align align) => (this.isRow, this.align) = (isRow, align);

    public float Gap { get => gap; set { gap = value; Relayout(); } }

    /// <summary>Where each child stands across the line.</summary>
    public Align Align { get => align; set { align = value; Relayout(); } }

    /// <summary>Where the children stand along the line when there is room left.</summary>
    public Align Along { get => along; set { along = value; Relayout(); } }

    private protected override Vector2 Measure(float room)
    {
        var children = Children;
        Span<float> lengths = children.Count <= 64 ? stackalloc float[children.Count] : new float[children.Count];
        var total = Lengths(lengths, room, float.PositiveInfinity);
        if (isRow && float.IsFinite(room))
            Lengths(lengths, room, room);
        var across = 0f;
        for (var i = 0; i < lengths.Length; i++)
            if (Counts(children[i]))
                across = Math.Max(across, isRow
                    ? children[i].Preferred(lengths[i], fills: true).Y + children[i].Margin.Height
                    : children[i].Preferred(room - children[i].Margin.Width).X + children[i].Margin.Width);
        return isRow ? new(total, across) : new(across, total);
    }

    private protected override void Arrange()
    {
        var inside = Inside;
        var children = Children;
        Span<float> lengths = children.Count <= 64 ? stackalloc float[children.Count] : new float[children.Count];
        var left = (isRow ? inside.Width : inside.Height) - Lengths(lengths, inside.Width, isRow ? inside.Width : inside.Height);
        var count = 0;
        foreach (var child in children)
            count += Counts(child) ? 1 : 0;
        var between = along == Align.Between && count > 1 && left > 0 ? gap + left / (count - 1) : gap;
        var at = along switch { Align.Centre => left / 2, Align.End => left, _ => 0 };

        for (var i = 0; i < lengths.Length; i++)
        {
            var child = children[i];
            if (child.IsActive && child.IsFree)
                child.PlaceIn(inside);
            if (!Counts(child))
                continue;
            var margin = child.Margin;
            if (isRow)
            {
                var (bottom, height) = Across(child, inside.Height - margin.Height, child.Preferred(lengths[i], fills: true).Y, child.HasOwnHeight);
                child.Take(inside.X + at + margin.Left, inside.Y + margin.Bottom + bottom, lengths[i], height);
                at += lengths[i] + margin.Width + between;
            }
            else
            {
                var room = inside.Width - margin.Width;
                var (right, width) = Across(child, room, Math.Min(child.Preferred(room).X, child.HasOwnWidth ? float.PositiveInfinity : room), child.HasOwnWidth);
                child.Take(inside.X + inside.Width - margin.Right - right - width, inside.Y + inside.Height - at - margin.Top - lengths[i], width, lengths[i]);
                at += lengths[i] + margin.Height + between;
            }
        }
    }

    static bool Counts(Element child) => child.IsActive && !child.IsFree;

    /// <summary>Size across the line, and the distance from its far side: the bottom of a row, the right of a column.</summary>
    (float from, float size) Across(Element child, float room, float size, bool isFixed)
    {
        var how = child.OwnAlign ?? align;
        if (how == Align.Stretch && !isFixed)
            return (0, room);
        return ((room - size) * how switch { Align.Start => 1, Align.End => 0, Align.Stretch when !isRow => 1, _ => 0.5f }, size);
    }

    /// <summary>How long each child is along the line; returns what they take together, gaps and margins included.</summary>
    float Lengths(Span<float> lengths, float width, float length)
    {
        var children = Children;
        float used = 0, shares = 0;
        var isFirst = true;
        for (var i = 0; i < lengths.Length; i++)
        {
            var child = children[i];
            lengths[i] = 0;
            if (!Counts(child))
                continue;
            used += (isFirst ? 0 : gap) + (isRow ? child.Margin.Width : child.Margin.Height);
            isFirst = false;
            if (child.Grow > 0 && float.IsFinite(length))
                shares += child.Grow;
            else
                used += lengths[i] = isRow
                    ? child.Preferred(Math.Max(0, width - used)).X
                    : child.Preferred(width - child.Margin.Width, fills: (child.OwnAlign ?? align) == Align.Stretch && float.IsFinite(width)).Y;
        }
        if (isRow && used > width)
            used -= Squeeze(lengths, used - width);
        var left = Math.Max(0, length - used);
        for (var i = 0; i < lengths.Length && shares > 0; i++)
            if (Counts(children[i]) && children[i].Grow > 0)
                used += lengths[i] = Math.Max(isRow ? children[i].MinSize.X : children[i].MinSize.Y, left * children[i].Grow / shares);
        return used;
    }

    /// <summary>Texts give way when a row is too long.</summary>
    float Squeeze(Span<float> lengths, float over)
    {
        var texts = 0f;
        for (var i = 0; i < lengths.Length; i++)
            texts += Children[i] is Label { HasOwnWidth: false } ? lengths[i] : 0;
        var share = texts > 0 ? Math.Min(1, over / texts) : 0;
        for (var i = 0; i < lengths.Length; i++)
            lengths[i] *= Children[i] is Label { HasOwnWidth: false } ? 1 - share : 1;
        return texts * share;
    }
}

/// <summary>Children side by side, from left to right.</summary>
public class Row() : Line(isRow: true, Align.Centre);

/// <summary>Children one below the other.</summary>
public class Column() : Line(isRow: false, Align.Stretch);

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
                if (Counts(Children[first]))
                {
                    Children[first].Take(x, top - high, width, high);
                    x += width + gap;
                }
            top -= high + (lineGap ?? gap);
        }
        foreach (var child in Children)
            if (child.IsActive && child.IsFree)
                child.PlaceIn(inside);
    }

    static bool Counts(Element child) => child.IsActive && !child.IsFree;

    /// <summary>The line that begins with a child: where the next one begins, how high it is and how many children it has.</summary>
    (int next, float height, int count) Line(int first, int most, float width)
    {
        var (height, count) = (0f, 0);
        for (; first < Children.Count; first++)
        {
            if (!Counts(Children[first]))
                continue;
            if (count == most)
                break;
            count++;
            height = Math.Max(height, cell.Y > 0 ? cell.Y : Children[first].Preferred(width, fills: true).Y);
        }
        return (first, height, count);
    }

    /// <summary>How many columns there are, and how wide.</summary>
    (int count, float width) Fit(float room)
    {
        if (cell.X > 0)
            return (columns > 0 ? columns : float.IsFinite(room) ? Math.Max(1, (int)((room + gap + 0.01f) / (cell.X + gap))) : Math.Max(1, Children.Count), cell.X);
        var count = columnWidth > 0 && float.IsFinite(room) ? Math.Max(1, (int)((room + gap) / (columnWidth + gap))) : Math.Max(1, columns);
        if (float.IsFinite(room))
            return (count, Math.Max(0, (room - (count - 1) * gap) / count));
        var widest = 0f;
        foreach (var child in Children)
            if (Counts(child))
                widest = Math.Max(widest, child.Preferred(room).X);
        return (count, widest);
    }
}
