using System.Globalization;
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>One letter in its place: where its pen starts on the line it stands on.</summary>
public readonly record struct Letter(char Code, Weight Weight, float Size, Vector2 At, Colour? Colour);

/// <summary>A stroke below letters.</summary>
public readonly record struct Underline(Vector2 At, float Length, float Size, Colour? Colour);

/// <summary>What happens to a line that is too long.</summary>
public enum Overflow
{
    Wrap,
    /// <summary>Text that is too long ends with three dots.</summary>
    Shorten,
    /// <summary>Text that is too long runs on.</summary>
    Run,
}

/// <summary>A text broken into lines. Places count from its upper left corner, y up.</summary>
public sealed class Lettering
{
    struct Mark
    {
        public char Code;
        public Weight Weight;
        public bool IsUnderlined;
        public float Size, X, Advance;
        public Colour? Colour;
    }

    static readonly List<Mark> marks = [];
    static readonly List<Colour?> colours = [];
    static readonly List<float> sizes = [];

    readonly List<Letter> letters = [];
    readonly List<Underline> underlines = [];

    public IReadOnlyList<Letter> Letters => letters;
    public IReadOnlyList<Underline> Underlines => underlines;
    public Vector2 Size { get; private set; }

    /// <summary>How wide letters are, as a share of what their size asks for.</summary>
    public float Narrowed { get; internal set; } = 1;
    public int Lines { get; private set; }

    /// <param name="scale">Multiplies all sizes, those in tags too.</param>
    /// <param name="width">The room for a line; lines are aligned in it when it is finite.</param>
    /// <param name="cutsWords">Breaks a word that is longer than a line.</param>
    public void Set(string text, TextStyle style, float scale = 1, float width = float.PositiveInfinity, Align align = Align.Start,
        Overflow overflow = Overflow.Wrap, bool hasTags = true, bool cutsWords = true)
    {
        letters.Clear();
        underlines.Clear();
        width /= Narrowed;
        Read(text, style, scale, hasTags);
        (Lines, Size) = (0, Vector2.Zero);
        float top = 0, widest = 0;
        for (var from = 0; from <= marks.Count;)
        {
            var (to, next) = overflow == Overflow.Shorten ? Shorten(from, width)
                : Break(from, overflow == Overflow.Run ? float.PositiveInfinity : width, cutsWords);
            var (length, size) = Measure(from, to, style.Size * scale);
            var height = size * style.LineHeight;
            var baseline = top - (height + Typeface.Of(style.Weight).CapHeight * size) / 2;
            Place(from, to, baseline, float.IsFinite(width) ? (width - length) * align switch { Align.Centre => 0.5f, Align.End => 1, _ => 0 } : 0);
            (top, widest) = (top - height, Math.Max(widest, length));
            Lines++;
            from = next;
        }
        Size = new(widest * Narrowed, -top);
    }

    /// <summary>How far a line goes up to each letter and behind the last one: spaces count, and tags are letters like all others.</summary>
    public static float[] Pens(string text, TextStyle style)
    {
        Read(text, style, 1, hasTags: false);
        var pens = new float[text.Length + 1];
        var x = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            if (i < marks.Count)
                Advance(i, 0, ref x);
            pens[i + 1] = x;
        }
        return pens;
    }

    // ---- tags

    static void Read(string text, TextStyle style, float scale, bool hasTags)
    {
        marks.Clear();
        colours.Clear();
        sizes.Clear();
        var (bold, underlined) = (0, 0);
        for (var i = 0; i < text.Length; i++)
        {
            var code = text[i];
            if (hasTags && code == '<' && text.IndexOf('>', i) is > 0 and var end
                && ReadTag(text.AsSpan(i + 1, end - i - 1), style, scale, ref bold, ref underlined))
            {
                i = end;
                continue;
            }
            if (hasTags && code == '[' && text.IndexOf(']', i) is > 0 and var close && ReadColour(text.AsSpan(i + 1, close - i - 1)))
            {
                i = close;
                continue;
            }
            if (code == '\r')
                continue;
            marks.Add(new()
            {
                Code = style.Upper ? char.ToUpperInvariant(code) : code,
                Weight = bold > 0 ? Weight.Black : style.Weight,
                IsUnderlined = underlined > 0,
                Size = sizes.Count > 0 ? sizes[^1] : style.Size * scale,
                Colour = colours.Count > 0 ? colours[^1] : null,
            });
        }
        if (marks.Exists(mark => RightToLeft.Is(mark.Code)))
            Join();
    }

    static void Join()
    {
        var codes = marks.ConvertAll(mark => mark.Code);
        for (var i = codes.Count - 1; i >= 0; i--)
        {
            var (form, takesNext) = RightToLeft.Join(i > 0 ? codes[i - 1] : ' ', codes[i], i + 1 < codes.Count ? codes[i + 1] : ' ');
            marks[i] = marks[i] with { Code = form };
            if (takesNext)
                marks.RemoveAt(i + 1);
        }
    }

    /// <summary>Puts the letters of a line where they are read.</summary>
    static void Turn(int from, int to)
    {
        var line = marks.GetRange(from, to - from);
        if (!line.Exists(mark => RightToLeft.Is(mark.Code)))
            return;
        var x = 0f;
        foreach (var (place, index) in RightToLeft.Order(line.ConvertAll(mark => mark.Code)).Index())
        {
            marks[from + place] = line[index] with { X = x };
            x += line[index].Advance;
        }
    }

    /// <summary>False for what only looks like a tag, which is then shown as it stands.</summary>
    static bool ReadTag(ReadOnlySpan<char> tag, TextStyle style, float scale, ref int bold, ref int underlined)
    {
        var equals = tag.IndexOf('=');
        var name = (equals < 0 ? tag : tag[..equals]).Trim();
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('\'').Trim('"');
        if (Is(name, "color"))
            colours.Add(Colour.TryRead(value, out var colour) ? colour : colours.Count > 0 ? colours[^1] : null);
        else if (Is(name, "size"))
            sizes.Add(float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0 ? size * scale : style.Size * scale);
        else if (Is(name, "b"))
            bold++;
        else if (Is(name, "u"))
            underlined++;
        else if (Is(name, "/color"))
            Drop(colours);
        else if (Is(name, "/size"))
            Drop(sizes);
        else if (Is(name, "/b"))
            bold--;
        else if (Is(name, "/u"))
            underlined--;
        else
            return Is(name, "i") || Is(name, "/i");
        return true;

        static bool Is(ReadOnlySpan<char> name, string wanted) => name.Equals(wanted, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The older form: [rrggbb] and [-].</summary>
    static bool ReadColour(ReadOnlySpan<char> tag)
    {
        if (tag is "-")
            Drop(colours);
        else if (tag.Length is 6 or 8 && tag[0] != '#' && Colour.TryRead(tag, out var colour))
            colours.Add(colour);
        else
            return false;
        return true;
    }

    static void Drop<T>(List<T> items)
    {
        if (items.Count > 0)
            items.RemoveAt(items.Count - 1);
    }

    // ---- lines

    /// <summary>Sets the advances of one line; returns where it ends and where the next begins.</summary>
    static (int to, int next) Break(int from, float width, bool cutsWords)
    {
        var x = 0f;
        var (to, next) = (-1, -1);
        for (var i = from; i < marks.Count; i++)
        {
            var code = marks[i].Code;
            if (code == '\n')
                return (i, i + 1);
            Advance(i, from, ref x);
            if (code == ' ' && !Clings(i))
                (to, next) = (i, i + 1);
            else if (x > width + 0.5f && i > from && (next > from || cutsWords))
                return next > from ? (to, next) : (i, i);
            else if (code is '-' or '\u2013')
                (to, next) = (i + 1, i + 1);
        }
        return (marks.Count, marks.Count + 1);
    }

    /// <summary>French has a space between a word and these, and no line begins or ends there.</summary>
    static bool Clings(int space) => space + 1 < marks.Count && marks[space + 1].Code is '\u00BB' or ':' or ';' or '!' or '?'
        || space > 0 && marks[space - 1].Code == '\u00AB';

    static (int to, int next) Shorten(int from, float width)
    {
        var x = 0f;
        for (var i = from; i < marks.Count; i++)
        {
            Advance(i, from, ref x);
            if (x <= width + 0.5f)
                continue;
            var dots = marks[i] with { Code = '\u2026' };
            var room = width - Typeface.Of(dots.Weight).Advance(dots.Code) * dots.Size;
            while (i > from && marks[i - 1].X + marks[i - 1].Advance > room)
                i--;
            (dots.X, dots.Advance) = (i > from ? marks[i - 1].X + marks[i - 1].Advance : 0, width - room);
            marks[i] = dots;
            return (i + 1, marks.Count + 1);
        }
        return (marks.Count, marks.Count + 1);
    }

    static void Advance(int i, int from, ref float x)
    {
        var mark = marks[i];
        var face = Typeface.Of(mark.Weight);
        if (i > from && marks[i - 1] is var before && before.Weight == mark.Weight)
            x += face.Kerning(before.Code, mark.Code) * mark.Size;
        (mark.X, mark.Advance) = (x, face.Advance(mark.Code) * mark.Size);
        x += mark.Advance;
        marks[i] = mark;
    }

    static (float length, float size) Measure(int from, int to, float size)
    {
        while (to > from && marks[to - 1].Code == ' ')
            to--;
        if (to == from)
            return (0, size);
        var largest = 0f;
        for (var i = from; i < to; i++)
            largest = Math.Max(largest, marks[i].Size);
        return (marks[to - 1].X + marks[to - 1].Advance, largest);
    }

    void Place(int from, int to, float baseline, float shift)
    {
        Turn(from, to);
        for (var i = from; i < to; i++)
        {
            var mark = marks[i];
            var at = new Vector2((mark.X + shift) * Narrowed, baseline);
            if (mark.Code > ' ')
                letters.Add(new(mark.Code, mark.Weight, mark.Size, at, mark.Colour));
            if (!mark.IsUnderlined)
                continue;
            var length = ((i + 1 < to ? marks[i + 1].X : mark.X + mark.Advance) - mark.X) * Narrowed;
            if (i > from && marks[i - 1].IsUnderlined && underlines[^1] is var last && last.Colour == mark.Colour && last.Size == mark.Size)
                underlines[^1] = last with { Length = last.Length + length };
            else
                underlines.Add(new(at, length, mark.Size, mark.Colour));
        }
    }
}
