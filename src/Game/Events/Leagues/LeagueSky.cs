using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Behind the league road: it leads from a morning in the sandpit up into the stars, and the sky goes with it.</summary>
sealed class LeagueSky : Element
{
    static readonly (Colour Above, Colour Middle, Colour Below, Colour Hill)[] hours =
    [
        (0x3CA8F0, 0x9CE0FC, 0xE4F8E8, 0x7ECB5C), (0x3098F0, 0x96DCFF, 0xFFF6D0, 0x72C464), (0x3C8CF0, 0xA4D4FF, 0xFFE6BC, 0x62B870),
        (0x6A6CE4, 0xE0A8EC, 0xFFB484, 0x6A9C8C), (0x4038A4, 0x9A58C8, 0xF07CA4, 0x5A62B0), (0x14163C, 0x302C78, 0x7A4CC0, 0x3A3A86),
    ];

    static readonly string[] greens = ["bush1", "flowers", "rock1", "bush2", "tree2", "flowerbed", "stump", "bush1", "reeds", "tree4", "rock2"];

    static readonly Surface cloud = new() { Corner = 100 };

    readonly LeaguePanel page;
    readonly Carousel road;

    public LeagueSky(LeaguePanel page) => (this.page, road, Dock, CatchesPointer) = (page, page.Road, Dock.Fill, true);

    protected override void Paint(Brush brush)
    {
        var (area, at) = (Area, road.At);
        var hour = Math.Clamp(at / 14 * (hours.Length - 1), 0, hours.Length - 1.001f);
        var (from, to, share) = (hours[(int)hour], hours[(int)hour + 1], hour % 1);
        var hill = from.Hill.Mix(to.Hill, share);
        var (above, middle, below) = (from.Above.Mix(to.Above, share), from.Middle.Mix(to.Middle, share), from.Below.Mix(to.Below, share));
        brush.Surface(area with { Y = area.Centre.Y, Height = area.Height / 2 }, new() { Fill = above, FillBelow = middle, Corner = 0 }, Colour.White);
        brush.Surface(area with { Height = area.Height / 2 + 1 }, new() { Fill = middle, FillBelow = below, Corner = 0 }, Colour.White);
        if (Pictures.Find("glow") is { } glow)
            brush.Sprite(new(area.Centre.X - 460, area.Centre.Y - 300, 920, 760), glow, below.Lighter(0.5f).With(0.55f), Area.Whole);
        Stars(brush, area, at, Math.Clamp((at - 8) / 4, 0, 1));
        Clouds(brush, area, at, middle.Lighter(0.6f));

        // Roofs and hills, the nearer the faster.
        if (Pictures.Find("skyline") is { } town)
            brush.Sprite(new(area.X, area.Y + 330 - at * 9, area.Width, 190), town, hill.Lighter(0.25f).With(0.55f), new(at * 0.22f, 0, area.Width / 190, 1));
        Hills(brush, area, at * 0.55f, 330 - at * 8, hill.Lighter(0.3f));
        Way(brush, hill);
    }

    static void Stars(Brush brush, Area area, float at, float light)
    {
        for (var i = 0; light > 0 && i < 46; i++)
        {
            var (x, y) = (((i * 0.618f - at * 0.02f) % 1 + 1) % 1, i * 0.377f % 1);
            var size = 2 + i % 4 * 1.4f;
            brush.Sprite(new(area.X + x * area.Width, area.Y + area.Height * (0.42f + 0.56f * y), size * 3, size * 3), Pictures.Find("glow")!,
                Colour.White.With(light * (0.6f + 0.4f * MathF.Sin((float)Clock.Real * 2 + i))), Area.Whole);
        }
    }

    static void Clouds(Brush brush, Area area, float at, Colour colour)
    {
        for (var i = 0; i < 5; i++)
        {
            var (size, along) = (1 + i % 3 * 0.35f, (i * 0.27f + (float)Clock.Real * 0.004f - at * 0.05f) % 1.25f);
            var (x, y) = (area.X + (along < 0 ? along + 1.25f : along) * area.Width * 1.1f - 200, area.Max.Y - 130 - i * 67 % 190);
            brush.Surface(new(x, y, 150 * size, 34 * size), cloud, colour);
            brush.Surface(new(x + 28 * size, y + 8 * size, 62 * size, 48 * size), cloud, colour);
            brush.Surface(new(x + 72 * size, y + 6 * size, 48 * size, 36 * size), cloud, colour);
        }
    }

    static void Hills(Brush brush, Area area, float along, float high, Colour colour)
    {
        const int steps = 20;
        Vector2 Top(int step) => new(area.X + area.Width * step / steps,
            area.Y + high + 34 * MathF.Sin(step * 0.55f + along * 1.6f) + 16 * MathF.Sin(step * 1.2f + along * 3.4f));
        for (var step = 0; step < steps; step++)
        {
            var (left, right) = (Top(step), Top(step + 1));
            brush.Polygon([new(left.X, area.Y), left, right + new Vector2(0.6f, 0), new(right.X + 0.6f, area.Y)], colour);
        }
    }

    /// <summary>The road from place to place: paved as far as the player has come.</summary>
    void Way(Brush brush, Colour ground)
    {
        var stops = road.Children;
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i + 1 < stops.Count; i++)
        {
            if (!stops[i].IsActive || !stops[i + 1].IsActive)
                continue;
            Vector2 from = Foot(stops[i]), to = Foot(stops[i + 1]);
            var before = from;
            for (var part = 1; part <= 12; part++)
            {
                var share = part / 12f;
                Vector2 point = new(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, Motion.Eased(share, Ease.InOut)));
                brush.Polygon([new(before.X, Area.Y), before, point + new Vector2(0.7f, 0), new(point.X + 0.7f, Area.Y)], ground);
                brush.Polygon([before - new Vector2(0, 34), before, point + new Vector2(0.7f, 0), point + new Vector2(0.7f, -34)], ground.Lighter(0.22f));
                brush.Line(before, point, 38, 0xB89A6C);
                brush.Line(before + new Vector2(0, 5), point + new Vector2(0, 5), 30, i < page.Reached ? 0xFFE7A8 : 0xE4DCD0);
                before = point;
            }
            // Something green in the grass below the road.
            for (var plant = 0; plant < 3; plant++)
            {
                var (share, size) = (0.2f + plant * 0.3f, 54f + (i * 3 + plant) % 4 * 14);
                var grows = Vector2.Lerp(from, to, share);
                brush.Sprite(new(grows.X - size / 2, grows.Y - 66 - size * 0.5f - (i + plant) % 2 * 22, size, size),
                    Pictures.Find($"toy_{greens[(i * 3 + plant) % greens.Length]}")!, Colour.White.Mix(ground, i < page.Reached + 4 ? 0 : 0.3f), Area.Whole);
            }
        }

        // Before the first place and behind the last one it goes on.
        if (stops[0].IsActive && Foot(stops[0]) is var first && first.X > Area.X)
            Plain(Area.X, first.X, first.Y, 0xFFE7A8);
        if (stops[^1].IsActive && Foot(stops[^1]) is var last && last.X < Area.Max.X)
            Plain(last.X, Area.Max.X, last.Y, 0xE4DCD0);

        void Plain(float left, float right, float high, Colour stone)
        {
            brush.Polygon([new(left, Area.Y), new(left, high), new(right, high), new(right, Area.Y)], ground);
            brush.Polygon([new(left, high - 34), new(left, high), new(right, high), new(right, high - 34)], ground.Lighter(0.22f));
            brush.Line(new(left, high), new(right, high), 38, 0xB89A6C);
            brush.Line(new(left, high + 5), new(right, high + 5), 30, stone);
        }

        Vector2 Foot(Element stop) => FromScreen(stop.ToScreen(new(12, stop.Area.Y + 22)));
    }
}
