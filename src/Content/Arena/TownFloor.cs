using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Streets, squares, paths, lawns and water, told for one quarter as far as they repeat.</summary>
static class TownFloor
{
    /// <summary>Nobody walks further out than this.</summary>
    public const float Edge = 68.4f;

    /// <summary>The ring of both outer lanes, which turn in wide corners.</summary>
    static readonly PathsD outerLanes = Shapes.Box(-66.5, -66.5, 66.5, 66.5, 13).Cut(Shapes.Box(-57.5, -57.5, 57.5, 57.5, 5));
    static readonly PathsD roads = outerLanes.Add(Shapes.Stroke(9, -52, -52, 52, 52));

    /// <summary>From the middle over fountain and market to the outer lane, with a green island on the way.</summary>
    static readonly PathsD streetOfHeroes = Twice(Shapes.Stroke(5.6, 0, 0, -38, 38)
        .Add(Round(Site.Fountain, 5.8f), Shapes.Poly(2.5, -47.5, 38, -38, 28.5, -28.5, 38, -38, 47.5),
        Round(Site.MarketIsland, 6.6f), Shapes.Stroke(6, -38, 38, -57, 57)).Cut(Round(Site.MarketIsland, 3))).Cut(roads.Grow(0.4));
    static readonly PathsD squares = Twice(Shapes.Box(-68.6, -68.6, -45, -45, 9))
        .Add(Shapes.Disc(0, 0, 9.5), streetOfHeroes, Fourfold(Round(Site.Plinth, Site.PlinthReach)));

    static readonly PathsD paths = Soft(Way(3, Site.NearCamp, new(-45.2f, -10), new(-45, 2), new(-45.2f, 13), Site.Plinth)
        .Add(Way(3.4, Site.NearCamp, new(-38, -17.5f), Site.NearGift, new(-25.5f, -5), Site.FarCamp, new(-25, 10), Site.FarGift, new(-37, 23), Site.Plinth),
            Way(3, Site.Heart, new(-33.5f, -6), Site.NearGift), Way(3, Site.Heart, new(-34, 9), Site.FarGift), Way(3, new(-45, 2), Site.Heart, Site.FarCamp),
            Way(3.4, new(-58, -25), new(-51.5f, -25), Site.NearCamp, new(-36, -29)), Way(3.4, new(-58, 2), new(-45, 2)),
            Way(3.4, new(-58, 27), new(-51.5f, 27), Site.Plinth, new(-39, 34)),
            Way(3.4, Site.NearGift, new(-24, -18)), Way(3.4, new(-13, -7), Site.FarCamp, new(-14, 11)), Way(3.4, Site.FarGift, new(-24, 24)),
            Round(Site.Heart, Site.HeartReach), Round(Site.NearCamp, Site.CampReach), Round(Site.FarCamp, Site.CampReach),
            Round(Site.SideCamp, Site.CampReach), Round(Site.Plinth, Site.PlinthReach + 0.9f),
            Round(Site.NearGift, Site.GiftReach + 1), Round(Site.FarGift, Site.GiftReach + 1)));

    /// <summary>Lawns end in round corners.</summary>
    static PathsD Soft(PathsD ways) => Clipper.SimplifyPaths(ways.Grow(1.6).Grow(-1.6), 0.07);

    public static List<Floor> Floors()
    {
        var pavement = roads.Grow(2.2);
        var open = squares.Add(Fourfold(paths));
        var quarters = Quarter.All.Index().ToArray();
        return
        [
            new(Signs(), At(0xF4EEDF, 0.01f)),
            new(HealingSigns(), At(0xF6F2E4, 0.01f)),
            new(Twice(Round(Site.Home, Site.HomeReach)).Cut(Twice(Round(Site.Home, Site.HomeReach - 0.4f))), At(0xF6F2E4, 0.01f)),
            new(Twice(Round(Site.Home, Site.HomeReach)).Add(Twice(Round(Site.Fountain, Site.FountainReach)
                .Cut(Round(Site.Fountain, Site.FountainReach - 0.5f)))), At(0x7CC8A0, 0.03f)),
            .. quarters.SelectMany(quarter => quarter.Item.Sign.Select(part => new Floor(In(quarter.Index, part.Area), At(part.Colour, 0.02f)))),
            new(Inlays(), At(0xB88C62, 0.03f)),
            new(squares, Slabs(0xD6C6AA, 0.07f)) { Slab = new(1.6f, 1.1f), Joint = 0xA8967A },
            new(Covers(), At(0x5E5C70, 0)),
            new(Patches(), At(0x767289, 0.02f)),
            new(roads, At(0x807C94, 0.03f)),
            new(roads.Grow(0.4).Cut(open.Grow(0.2)), At(0xE2D9CC, 0.02f)) { Height = 0.1f },
            new(Shapes.Box(-83, -83, 83, 83, 14).Cut(Shapes.Box(-78, -78, 78, 78, 10)), At(0xA79C98, 0.03f)),
            new(pavement.Cut(open), Slabs(0xC4B6A2, 0.05f)) { Slab = new(2, 2), Joint = 0x9C8E7C },
            .. quarters.Select(quarter => new Floor(In(quarter.Index, Beaten), At(Shade(quarter.Item.Path, 0.92f), 0.04f))),
            .. quarters.Select(quarter => new Floor(In(quarter.Index, paths), At(quarter.Item.Path, 0.05f))),
            .. quarters.Select(quarter => new Floor(In(quarter.Index, Clipper.SimplifyPaths(paths.Grow(0.32), 0.05)), At(quarter.Item.Border, 0.04f))),
            .. quarters.Select(quarter => new Floor(In(quarter.Index, mown), At(quarter.Item.Mown, 0.04f))),
            .. quarters.Select(quarter => new Floor(In(quarter.Index, whole), At(quarter.Item.Grass, 0.07f))),
            new(Shapes.Box(-120, -120, 120, 120), At(0x72B44E, 0.07f)),
        ];
    }

    /// <summary>The town on a map, from below upward: the lanes stand out, the rest only tells where one is.</summary>
    public static (uint Colour, PathsD Area)[] OnMap() =>
    [
        (0x3F6B3A, Shapes.Box(-120, -120, 120, 120)), (0x5F9A4A, Shapes.Box(-70, -70, 70, 70, 14)),
        .. Quarter.All.Index().SelectMany(quarter => ((uint, PathsD)[])[(quarter.Item.OnMap.Grass, In(quarter.Index, whole)),
            (quarter.Item.OnMap.Path, In(quarter.Index, paths))]), (0x2F4A34, roads.Grow(1.6)), (0xE9DAB8, roads), (0xCDB68E, squares),
    ];

    /// <summary>Crossings where paths meet a lane, and short lines along its middle.</summary>
    static PathsD Signs()
    {
        PathsD signs = [];
        foreach (var z in TownPlan.Entries)
            for (var stripe = 0; stripe < 5; stripe++)
                signs.AddRange(Shapes.Box(-65.6 + stripe * 1.7, z - 1.5, -64.7 + stripe * 1.7, z + 1.5));
        for (var z = -42f; z < 48; z += 5)
            if (!TownPlan.Entries.Any(entry => MathF.Abs(z - entry) < 3))
                signs.AddRange(Shapes.Box(-62.14, z - 1, -61.86, z + 1));
        signs = Fourfold(signs);
        for (var along = 13f; along < 47; along += 5)
            foreach (var side in (int[])[-1, 1])
                signs.AddRange(Shapes.Stroke(0.28, side * along, side * along, side * (along + 1.5), side * (along + 1.5)));
        return signs;
    }

    static PathsD Covers() =>
        Fourfold(Round(new(-64.6f, -34), 0.7f).Add(Round(new(-60.2f, -12), 0.7f), Round(new(-64, 21), 0.7f), Round(new(-59.6f, 40), 0.7f)))
        .Add(Twice(Round(new(-18, -20), 0.7f).Add(Round(new(-39, -37), 0.7f))));

    /// <summary>Where the road was mended.</summary>
    static PathsD Patches() =>
        Fourfold(Shapes.Box(-66, -16, -63.2, -10.5, 0.3)
            .Add(Shapes.Box(-61, 8, -58.2, 11, 0.3), Shapes.Box(-65.4, 33, -61.6, 36.4, 0.3), Shapes.Box(-60.6, -40, -58, -35, 0.3)))
        .Add(Twice(Shapes.Poly(0.3, -31, -33.6, -28, -30.6, -30, -28.6, -33, -31.6).Add(Shapes.Poly(0.3, -12.4, -8.6, -10.4, -10.6, -14, -14.2, -16, -12.2))));

    /// <summary>A cross tells where one gets well again: at home, and at the fountains.</summary>
    static PathsD HealingSigns()
    {
        static PathsD Cross(Vector2 place, float size) =>
            Shapes.Stroke(size * 0.62f, place.X - size, place.Y, place.X + size, place.Y)
                .Add(Shapes.Stroke(size * 0.62f, place.X, place.Y - size, place.X, place.Y + size));
        var signs = Cross(Site.Home, 1.8f);
        foreach (var (x, z) in ((float, float)[])[(3.3f, 0), (-3.3f, 0), (0, 3.3f), (0, -3.3f)])
            signs = signs.Add(Cross(Site.Fountain + new Vector2(x, z), 0.42f));
        return Twice(signs);
    }

    /// <summary>Rings of darker stone in the squares.</summary>
    static PathsD Inlays()
    {
        static PathsD Ring(Vector2 place, float radius, float wide) => Round(place, radius).Cut(Round(place, radius - wide));
        return Ring(default, 8.6f, 0.5f).Add(Ring(default, 4.4f, 0.4f), Shapes.Star(0, 0, 3.6, 1.5, 8),
            Twice(Ring(new(-57, -57), 7.4f, 0.5f)), Twice(Ring(Site.Market, 3, 0.4f)),
            Fourfold(Ring(Site.Heart, 5.4f, 0.3f).Add(Ring(Site.Plinth, Site.PlinthReach, 0.4f),
                Ring(Site.NearGift, 1.5f, 0.3f), Ring(Site.FarGift, 1.5f, 0.3f))));
    }

    /// <summary>Worn down by whoever lives there.</summary>
    static PathsD Beaten => Round(Site.NearCamp, 3.2f).Add(Round(Site.FarCamp, 3.2f), Round(Site.SideCamp, 3.2f));

    static readonly PathsD whole = Shapes.Poly(0, -57, -57, 0, 0, -57, 57), mown = Mown();

    /// <summary>Mown in stripes.</summary>
    static PathsD Mown()
    {
        PathsD stripes = [];
        for (var x = -57f; x < 0; x += 5)
            stripes.AddRange(Shapes.Box(x, -60, x + 2.5, 60));
        return stripes.Within(whole);
    }

    /// <summary>Whether grass grows here, and this far around, in the first quarter.</summary>
    public static bool IsLawn(Vector2 place, float reach)
    {
        lawns ??= Shapes.Box(-52.6, -42, -6, 42).Within(whole.Grow(-7))
            .Cut(paths.Grow(0.3), squares.Grow(0.6), roads.Grow(2.4), Round(Site.Pond, 4.4f), Round(Site.HotGround, 4.6f));
        return lawns.Add(Round(place, reach)) is var joined && Math.Abs(Clipper.Area(joined) - Clipper.Area(lawns)) < 0.05;
    }

    static PathsD? lawns;

    // ---- shapes

    static PathsD Round(Vector2 place, float radius) => Shapes.Disc(place.X, place.Y, radius);

    /// <summary>Smooth through all its points.</summary>
    static PathsD Way(double width, params Vector2[] points)
    {
        List<double> places = [];
        Vector2 At(int index) => points[Math.Clamp(index, 0, points.Length - 1)];
        for (var i = 0; i < points.Length - 1; i++)
            for (var step = 0; step < 5; step++)
            {
                var (t, a, b, c, d) = (step / 5f, At(i - 1), At(i), At(i + 1), At(i + 2));
                var point = 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
                places.AddRange([point.X, point.Y]);
            }
        places.AddRange([points[^1].X, points[^1].Y]);
        return Shapes.Stroke(width, [.. places]);
    }

    static PathsD Map(PathsD shape, Func<PointD, PointD> to, bool turnsOver) =>
        [.. shape.Select(path => new PathD(turnsOver ? path.Select(to).Reverse() : path.Select(to)))];

    /// <summary>The same on the other side of the middle lane.</summary>
    static PathsD Turned(PathsD shape) => Map(shape, point => new(point.y, point.x), turnsOver: true);

    /// <summary>The same for the other team.</summary>
    static PathsD Twice(PathsD shape) => shape.Add(Map(shape, point => new(-point.x, -point.y), turnsOver: false));

    /// <summary>What is told for the first quarter, in another one.</summary>
    static PathsD In(int quarter, PathsD shape)
    {
        var turned = quarter % 2 == 0 ? shape : Turned(shape);
        return quarter < 2 ? turned : Map(turned, point => new(-point.x, -point.y), turnsOver: false);
    }

    static PathsD Fourfold(PathsD shape) => Twice(shape.Add(Turned(shape)));

    // ---- colours

    /// <summary>Never quite even.</summary>
    static Func<Vector3, uint> At(uint colour, float uneven) => place =>
        Shade(colour, 1 + uneven * MathF.Sin(place.X * 0.31f + MathF.Sin(place.Z * 0.17f) * 2) * MathF.Cos(place.Z * 0.27f));

    /// <summary>For slabs, whose places are whole numbers.</summary>
    static Func<Vector3, uint> Slabs(uint colour, float uneven) => place =>
        Shade(colour, 1 + uneven * (((int)(place.X * 7 + place.Z * 13) & 1023) * 37 % 11 / 5f - 1));

    static uint Shade(uint colour, float by)
    {
        uint Channel(int shift) => (uint)Math.Clamp((colour >> shift & 255) * by, 0, 255) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}
