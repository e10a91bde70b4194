using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Looks at the window as its player would, and tells which words something lies on, and which are cut off.</summary>
sealed class Reader : Brush
{
    /// <summary>A line of letters: the middle of each in pixels, and which of them can't be seen.</summary>
    sealed class Words(Element of, string text, Vector2[] letters)
    {
        public Element Of => of;
        public string Text => text;
        public Vector2[] Letters => letters;
        public Vector2 Min { get; } = letters.Aggregate(Vector2.Min);
        public Vector2 Max { get; } = letters.Aggregate(Vector2.Max);
        public bool[] IsHidden { get; } = new bool[letters.Length];
        public string By { get; set; } = "";
    }

    const float solid = 0.45f, veil = 0.25f;

    readonly List<Words> seen = [];
    readonly List<string> cut = [];

    /// <summary>What is wrong with the words and buttons in the window, a line for each.</summary>
    public IEnumerable<string> Faults()
    {
        seen.Clear();
        cut.Clear();
        Draw(int.MinValue, int.MaxValue);
        return seen.Where(words => words.By != "").Select(words => $"\"{words.Text}\" {words.By}").Concat(cut);
    }

    public override void Text(Lettering text, Vector2 corner, TextStyle style, Colour colour)
    {
        if (Alpha * colour.A < solid)
            return;
        var scroll = Painting!.Above<Scroll>();
        foreach (var line in text.Letters.GroupBy(letter => letter.At.Y))
        {
            var letters = line.ToArray();
            var half = Typeface.Of(style.Weight).CapHeight / 2;
            var all = Array.ConvertAll(letters, letter => Pixel(corner + letter.At + new Vector2(Typeface.Of(letter.Weight).Advance(letter.Code) / 2, half) * letter.Size));
            var shown = Array.FindAll(all, IsInView);
            if (shown.Length == 0)
                continue;
            var words = new Words(Painting, string.Concat(letters.Select(letter => letter.Code)), shown);
            if (shown.Length < all.Length && scroll is not { IsHorizontal: true })
                words.By = "is cut off";
            if (Painting is Label { Key: not null } label && letters[^1].Code == '…' && !label.Text.Contains('…'))
                words.By = "is too long";
            Vector2 min = corner + letters[0].At, max = corner + letters[^1].At + new Vector2(Typeface.Of(letters[^1].Weight).Advance(letters[^1].Code), half * 2) * letters[^1].Size;
            Cover(new(min.X, min.Y, max.X - min.X, max.Y - min.Y), $"the words \"{words.Text}\"", _ => colour.A);
            seen.Add(words);
        }
    }

    public override void Surface(Area area, Surface surface, Colour tint, float sunk = 0)
    {
        var (isButton, isFrame) = (Painting is Button { Clicked: not null }, surface.Corner > 0 && surface.Fill.A > solid);
        if ((isButton || isFrame) && Alpha * tint.A > veil && Painting!.Above<Scroll>() is null)
        {
            var (min, max) = (Pixel(area.Min - new Vector2(0, isButton ? surface.LipHeight : 0)), Pixel(area.Max)); // its foot casts a shadow
            var (isTooHigh, isTooWide) = (min.Y < -1 || max.Y > Canvas.Window.Y + 1, min.X < -1 || max.X > Canvas.Window.X + 1);
            if (isButton ? isTooHigh || isTooWide : isTooHigh && Painting is not HealthBarController && Painting.Below<Label>().Any()) // roads go on at the side, and bars go with their heroes
                cut.Add($"the {(isButton ? $"button \"{Painting.Name}\"" : $"frame of {NameOf(Painting)}")} is cut off by the window's edge: there is more on this page than it has room for. Make something lower, or put it into a Scroll");
        }
        var corner = Math.Min(surface.Corner, Math.Min(area.Width, area.Height) / 2);
        Cover(area, "a surface", at =>
        {
            var inner = Vector2.Clamp(at * area.Size, new(corner), area.Size - new Vector2(corner));
            return Vector2.Distance(inner, at * area.Size) > corner ? 0
                : tint.A * surface.Fill.Mix(surface.FillBelow ?? surface.Fill, surface.IsSideways ? at.X : 1 - at.Y).A;
        });
    }

    public override void Sprite(Area area, Sprite sprite, Colour tint, Area part, float corner = 0, float blur = 0) =>
        Cover(area, "a picture", at => tint.A * OpacityOf(sprite, new Vector2(part.X, part.Y) + at * part.Size));

    // Balloons' tails, and what flies or falls by.
    public override void Polygon(ReadOnlySpan<Vector2> corners, Colour colour) { }

    public override void Line(Vector2 from, Vector2 to, float width, Colour colour) { }

    public override void Arc(Vector2 centre, float radius, float width, float from, float to, Colour colour) { }

    // ---- what lies where

    bool IsInView(Vector2 pixel)
    {
        foreach (var line in Clip)
            if (line.X * pixel.X + line.Y * pixel.Y + line.Z < 0)
                return false;
        return true;
    }

    /// <param name="opacity">Of a point, from (0, 0) at the lower left of the area to (1, 1).</param>
    void Cover(Area area, string what, Func<Vector2, float> opacity)
    {
        Vector2 from = Pixel(area.Min), across = Pixel(new(area.Max.X, area.Y)) - from, up = Pixel(new(area.X, area.Max.Y)) - from, window = Canvas.Window;
        var size = across.X * up.Y - across.Y * up.X;
        if (MathF.Abs(size) < 1 || Alpha < veil || Painting is Scroll || Painting!.Above<Pane>() is { Name: "coins" })
            return; // The ends of a list are in the shade on purpose, and coins fly by.
        if (MathF.Abs(size) > 0.6f * window.X * window.Y && Alpha * opacity(new(0.5f)) > veil)
        {
            seen.Clear(); // The page before this one.
            return;
        }
        Vector2 min = from + Vector2.Min(default, across) + Vector2.Min(default, up), max = from + Vector2.Max(default, across) + Vector2.Max(default, up);
        foreach (var words in seen)
        {
            if (words.Max.X < min.X || words.Max.Y < min.Y || words.Min.X > max.X || words.Min.Y > max.Y)
                continue;
            for (var i = 0; i < words.Letters.Length; i++)
            {
                var way = words.Letters[i] - from;
                var at = new Vector2(way.X * up.Y - way.Y * up.X, way.Y * across.X - way.X * across.Y) / size;
                if (at.X is <= 0 or >= 1 || at.Y is <= 0 or >= 1 || !IsInView(words.Letters[i]) || Alpha * opacity(at) < solid)
                    continue;
                words.IsHidden[i] = true;
                words.By = $"lies under {what} of {NameOf(Painting!)}";
            }
        }
    }

    static string NameOf(Element element)
    {
        for (var at = element; at is not null; at = at.Parent)
            if (at.Name != "" || at.GetType().Assembly != typeof(Element).Assembly)
                return $"{at.GetType().Name} {at.Name}";
        return "";
    }

    static float OpacityOf(Sprite sprite, Vector2 at) => sprite switch
    {
        Icon icon => IsIn(icon.For(1), at * Icon.Side) ? 1 : 0,
        Picture { Pixels: { } pixels } picture =>
            pixels[((int)((1 - at.Y) * (picture.Height - 1)) * picture.Width + (int)(at.X * (picture.Width - 1))) * 4 + 3] / 255f,
        Portrait { Card: not null } => 1,
        _ => Vector2.Distance(at, new(0.5f)) < 0.3f ? 1 : 0, // A figure in the middle, and nothing around it.
    };

    static bool IsIn(Icon.Mesh mesh, Vector2 at)
    {
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            if (IsIn([mesh.Corners[mesh.Triangles[i]].At, mesh.Corners[mesh.Triangles[i + 1]].At, mesh.Corners[mesh.Triangles[i + 2]].At], at))
                return true;
        return false;
    }

    static bool IsIn(ReadOnlySpan<Vector2> corners, Vector2 at)
    {
        var (left, right) = (false, false);
        for (var i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            var side = (b.X - a.X) * (at.Y - a.Y) - (b.Y - a.Y) * (at.X - a.X);
            (left, right) = (left || side > 0, right || side < 0);
        }
        return !(left && right);
    }
}
