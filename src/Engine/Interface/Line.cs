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
        var children = Elements;
        Span<float> lengths = children.Length <= 64 ? stackalloc float[children.Length] : new float[children.Length];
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
        var children = Elements;
        Span<float> lengths = children.Length <= 64 ? stackalloc float[children.Length] : new float[children.Length];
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
                var (right, width) = Across(child, room, Math.Min(child.Preferred(room).X,
                    child.HasOwnWidth ? float.PositiveInfinity : room), child.HasOwnWidth);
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
        var children = Elements;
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
            texts += Elements[i] is Label { HasOwnWidth: false } ? lengths[i] : 0;
        var share = texts > 0 ? Math.Min(1, over / texts) : 0;
        for (var i = 0; i < lengths.Length; i++)
            lengths[i] *= Elements[i] is Label { HasOwnWidth: false } ? 1 - share : 1;
        return texts * share;
    }
}

/// <summary>Children side by side, from left to right.</summary>
public class Row() : Line(isRow: true, Align.Centre);

/// <summary>Children one below the other.</summary>
public class Column() : Line(isRow: false, Align.Stretch);
