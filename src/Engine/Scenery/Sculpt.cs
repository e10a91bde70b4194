using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Builds a coloured <see cref="Shape"/> out of simple solids. Colour sits on the vertices, so a whole figure is one mesh,
/// one material and no texture. Every solid is closed and turns its faces outward by itself. What is built after
/// <see cref="On"/> follows that joint.
/// </summary>
/// <param name="detail">1 for a figure seen close up, less for the coarser versions that serve at a distance.</param>
public sealed class Sculpt(float detail = 1)
{
    readonly List<Vector3> points = [];
    readonly List<Vector3> normals = [];
    readonly List<uint> colours = [];
    readonly List<byte> bones = [];
    readonly List<int> corners = [];
    readonly List<Joint> joints = [];
    readonly Stack<Matrix4x4> places = new();
    readonly Buried buried = new();
    Matrix4x4 place = Matrix4x4.Identity;
    uint paint = 0xFFFFFF, fade = 0xFFFFFF;
    byte bone;

    /// <summary>Too far away for glints, buttons and round edges.</summary>
    public bool IsCoarse => detail < 0.6f;

    /// <summary>The figure is one of a crowd, too small for hands and belts.</summary>
    public bool IsTiny => detail < 0.3f;
    public int Triangles => corners.Count / 3;

    /// <summary>Builds a recipe once for each distance from which a coarser version serves, nearest first.</summary>
    public static Shape Build(string name, Action<Sculpt> recipe, params (float From, float Detail)[] levels)
    {
        var finest = new Sculpt(levels[0].Detail);
        recipe(finest);
        var shape = finest.Finish(name, new(() => Coarser(name, recipe, levels[1..])));
        if (Animation.IsSeen)
            _ = shape.Coarser; // not in the middle of the first picture
        return shape;
    }

    static (float From, Shape Shape)[] Coarser(string name, Action<Sculpt> recipe, (float From, float Detail)[] levels)
    {
        List<(float From, Shape Shape)> coarser = [];
        var triangles = 0;
        foreach (var (from, detail) in levels.Reverse())
        {
            var sculpt = new Sculpt(detail);
            recipe(sculpt);
            // Of several that are nearly the same, the finest one serves for all their distances.
            if (coarser.Count > 0 && sculpt.Triangles <= triangles * 1.15f)
                coarser.RemoveAt(0);
            else
                triangles = sculpt.Triangles;
            coarser.Insert(0, (from, sculpt.Finish(name)));
        }
        return [.. coarser];
    }

    Shape Finish(string name, Lazy<(float, Shape)[]>? coarser = null)
    {
        // Points that nothing needs any more are left out.
        var seen = buried.Seen(points, bones, corners);
        int[] kept = [.. seen.Distinct().Order()];
        var places = new int[points.Count];
        for (var i = 0; i < kept.Length; i++)
            places[kept[i]] = i;
        return new()
        {
            Name = name,
            Points = Array.ConvertAll(kept, i => points[i]),
            Normals = Array.ConvertAll(kept, i => normals[i]),
            Colours = Array.ConvertAll(kept, i => colours[i]),
            Corners = [.. seen.Select(corner => places[corner])],
            Bones = joints.Count > 0 ? Array.ConvertAll(kept, i => bones[i]) : [],
            Joints = [.. joints],
            coarser = coarser,
        };
    }

    /// <summary>How far the middles of flat faces lie below a circle through their corners.</summary>
    static float Flat(int segments) => MathF.Cos(MathF.PI / segments) * 0.985f;

    /// <summary>What follows is solid: nothing within it is seen.</summary>
    void Solid(Vector3 low, Vector3 high, Func<Vector3, bool> holds) => buried.Add(bone, place, low, high, holds);

    /// <summary>The colour of what follows, as 0xRRGGBB or a <see cref="Paint"/>.</summary>
    public Sculpt Colour(uint rgb) => Colour(rgb, rgb);

    /// <summary>What follows fades from one colour at its lower end to another at its upper end.</summary>
    public Sculpt Colour(uint low, uint high) { (paint, fade) = (Dyed(low), Dyed(high)); return this; }

    /// <summary>Whatever has nearly the same hue as the first colour of a pair gets the second one instead, light and dark shades alike.</summary>
    public (uint From, uint To)[] Dyes { get; set; } = [];

    /// <summary>Colours that take no dye, such as those of a face.</summary>
    public uint[] Fast { get; set; } = [];

    uint Dyed(uint colour)
    {
        if (Dyes.Length == 0 || colour >> 24 != 0 || Fast.Contains(colour))
            return colour;
        var own = Hue(colour);
        foreach (var (from, to) in Dyes)
        {
            var like = Hue(from);
            if (MathF.Abs((own.Hue - like.Hue + 540) % 360 - 180) > 8 || MathF.Abs(own.Grey - like.Grey) > 0.25f)
                continue;
            uint Channel(int shift) => (uint)Math.Clamp((to >> shift & 255) * own.Light / like.Light, 0, 255) << shift;
            return Channel(16) | Channel(8) | Channel(0);
        }
        return colour;
    }

    static (float Hue, float Grey, float Light) Hue(uint rgb)
    {
        float r = rgb >> 16 & 255, g = rgb >> 8 & 255, b = rgb & 255;
        float most = MathF.Max(r, MathF.Max(g, b)), least = MathF.Min(r, MathF.Min(g, b)), span = MathF.Max(most - least, 1);
        var hue = most == r ? (g - b) / span : most == g ? 2 + (b - r) / span : 4 + (r - g) / span;
        return ((hue * 60 + 360) % 360, least / MathF.Max(most, 1), MathF.Max(r * 0.3f + g * 0.59f + b * 0.11f, 1));
    }

    /// <summary>Adds a joint under another one (the root for none).</summary>
    public Sculpt Joint(string name, Vector3 at, string? parent = null)
    {
        joints.Add(new(name, parent is null ? -1 : Number(parent), Vector3.Transform(at, place)));
        return this;
    }

    /// <summary>What follows is fixed to this joint.</summary>
    public Sculpt On(string joint) { bone = (byte)Number(joint); return this; }

    int Number(string joint) => joints.FindIndex(known => known.Name == joint) is var number and >= 0
        ? number
        : throw new ArgumentException($"There is no joint {joint}.");

    /// <summary>What follows is built at this place, turned by degrees, until <see cref="Pop"/>.</summary>
    public Sculpt Push(Vector3 move, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1)
    {
        places.Push(place);
        place = Matrix4x4.CreateScale(scale)
              * Matrix4x4.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), float.DegreesToRadians(roll))
              * Matrix4x4.CreateTranslation(move) * place;
        return this;
    }

    public Sculpt Pop() { place = places.Pop(); return this; }

    /// <summary>So many segments that a circle of this radius looks round.</summary>
    int Round(float radius, int segments) =>
        Math.Max((int)MathF.Round((segments > 0 ? segments : 4 + 17 * MathF.Sqrt(MathF.Min(radius, 1))) * detail), Fewest(radius));

    /// <summary>Of tiny figures the head has to stay round, for it is all that is seen.</summary>
    int Fewest(float radius) => radius > 0.7f ? 8 : !IsTiny ? 5 : radius > 0.25f ? 6 : 4;

    /// <summary>A squashed sphere; softness below 1 pushes it toward a box with round edges.</summary>
    public Sculpt Blob(Vector3 centre, Vector3 half, float softness = 1, int segments = 0)
    {
        static float Bend(float x, float power) => MathF.Sign(x) * MathF.Pow(MathF.Abs(x), power);

        var around = Round((half.X + half.Y + half.Z) / 3, segments);
        var rows = Math.Max((around + 1) / 2, IsCoarse ? 3 : 4);
        var (power, inside) = (2 / softness, half * Flat(around) * Flat(rows * 2));
        Solid(centre - inside, centre + inside, point =>
        {
            var share = Vector3.Abs((point - centre) / inside);
            return MathF.Pow(share.X, power) + MathF.Pow(share.Y, power) + MathF.Pow(share.Z, power) < 1;
        });
        return Surface(around, rows, (u, v) =>
        {
            var (sinA, cosA) = MathF.SinCos(-u * MathF.Tau);
            var (sinB, cosB) = MathF.SinCos((v - 0.5f) * MathF.PI);
            var s = softness;
            var point = new Vector3(Bend(cosB, s) * Bend(cosA, s), Bend(sinB, s), Bend(cosB, s) * Bend(sinA, s)) * half;
            var normal = new Vector3(Bend(cosB, 2 - s) * Bend(cosA, 2 - s), Bend(sinB, 2 - s), Bend(cosB, 2 - s) * Bend(sinA, 2 - s)) / half;
            return (centre + point, v is 0 or 1 ? new(0, MathF.Sign(sinB), 0) : normal);
        });
    }

    /// <summary>
    /// A layer over part of a blob: hair on a head, an apron on a belly. It spreads from a pole, straight up unless leaned forward,
    /// as many degrees as <paramref name="reach"/> tells for each direction around it (0 is the front of an upright pole, the foot of a leaning one).
    /// With an arc below 360 it is a slice, as of an orange.
    /// </summary>
    public Sculpt Shell(Vector3 centre, Vector3 half, float softness, float thick, float lean, Func<float, float> reach,
        int segments = 0, float turn = 0, float arc = 360)
    {
        if (IsCoarse)
            thick += (half.X + half.Y + half.Z) * 0.025f; // flatter faces below would cut through
        var power = 2 / softness;
        var pole = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(turn), float.DegreesToRadians(lean), 0);
        var around = Math.Max(Round((half.X + half.Y + half.Z) / 3, segments) * (int)arc / 360, 3);
        var rows = Math.Max(around / 4, 2) + 1; // the first one is the edge, sunk into what lies below
        if (arc >= 360)
            Solid(centre - half * 1.02f, centre + half * 1.02f, point =>
            {
                // It hides the skin below it, but for a little at its edge.
                const float edge = 9;
                var share = Vector3.Abs((point - centre) / half) / 1.01f;
                if (MathF.Pow(share.X, power) + MathF.Pow(share.Y, power) + MathF.Pow(share.Z, power) > 1)
                    return false;
                var toward = Vector3.Transform(Vector3.Normalize(point - centre), Quaternion.Conjugate(pole));
                var heading = (float.RadiansToDegrees(MathF.Atan2(toward.X, toward.Z)) + 360) % 360;
                return float.RadiansToDegrees(MathF.Acos(Math.Clamp(toward.Y, -1, 1))) < reach(heading) - edge;
            });
        return Surface(around, rows, (u, v) =>
        {
            var row = (int)MathF.Round(v * rows);
            var heading = u * arc % 360;
            var (sinA, cosA) = MathF.SinCos(float.DegreesToRadians(heading));
            var away = float.DegreesToRadians(reach(heading)) * (row == 0 ? 1.02f : 1 - (row - 1) / (rows - 1f));
            var (sinB, cosB) = MathF.SinCos(away);
            var toward = Vector3.Transform(new(sinA * sinB, cosB, cosA * sinB), pole) / half;
            var size = MathF.Pow(MathF.Pow(MathF.Abs(toward.X), power) + MathF.Pow(MathF.Abs(toward.Y), power)
                + MathF.Pow(MathF.Abs(toward.Z), power), -1 / power);
            toward *= size;
            Vector3 normal = default;
            for (var axis = 0; axis < 3; axis++)
                normal[axis] = MathF.Sign(toward[axis]) * MathF.Pow(MathF.Abs(toward[axis]), power - 1) / half[axis];
            normal = Vector3.Normalize(normal);
            return (centre + toward * half + normal * (row == 0 ? -thick : thick), normal);
        });
    }

    public Sculpt Ball(Vector3 centre, float radius, int segments = 0) => Blob(centre, new(radius), 1, segments);

    /// <summary>A box with slightly rounded edges; its top may be smaller or larger than its foot.</summary>
    public Sculpt Box(Vector3 centre, Vector3 size, float edge = 0.03f, float top = 1)
    {
        var half = size / 2;
        edge = IsCoarse ? 0 : MathF.Min(edge, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.6f);

        var room = half - new Vector3(edge + 0.002f);
        Solid(centre - room, centre + room, point => (point.Y - centre.Y) / size.Y + 0.5f is var up
            && MathF.Abs(point.X - centre.X) < half.X * float.Lerp(1, top, up) - edge - 0.002f
                && MathF.Abs(point.Z - centre.Z) < half.Z * float.Lerp(1, top, up) - edge - 0.002f);

        // Each corner holds three points, one for each face that meets there: 24 in all.
        var first = points.Count;
        for (var corner = 0; corner < 8; corner++)
            for (var face = 0; face < 3; face++)
            {
                Vector3 side = new((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1), point = side * half, normal = default;
                for (var axis = 0; axis < 3; axis++)
                    if (axis != face)
                        point[axis] -= side[axis] * edge;
                normal[face] = side[face];
                if (face != 1)
                    normal.Y = (1 - top) * half[face] / size.Y;
                var up = point.Y / size.Y + 0.5f;
                var taper = float.Lerp(1, top, up);
                Point(centre + point * new Vector3(taper, 1, taper), normal, up);
            }

        int At(int corner, int face) => first + corner * 3 + face;
        int[] bits = [1, 2, 4];
        for (var axis = 0; axis < 3; axis++)
        {
            int own = bits[axis], next = bits[(axis + 1) % 3], last = bits[(axis + 2) % 3];
            for (var side = 0; side <= own; side += own)
                Quad(At(side, axis), At(side | next, axis), At(side | next | last, axis), At(side | last, axis));
            if (edge <= 0)
                continue;
            for (var side = 0; side < 4; side++) // the four edges along this axis
            {
                var at = (side & 1) * next | (side >> 1) * last;
                Quad(At(at, (axis + 1) % 3), At(at | own, (axis + 1) % 3), At(at | own, (axis + 2) % 3), At(at, (axis + 2) % 3));
            }
        }
        for (var corner = 0; edge > 0 && corner < 8; corner++)
            Triangle(At(corner, 0), At(corner, 1), At(corner, 2));
        return this;
    }

    /// <summary>A turned solid: (radius, height) pairs from the bottom up. Edges sharper than 50 degrees stay sharp.</summary>
    public Sculpt Lathe(int segments, params (float radius, float height)[] profile)
    {
        var around = Round(profile.Max(ring => ring.radius), segments);
        var (foot, rise) = (profile[0].height, profile[^1].height - profile[0].height);
        var slopes = new Vector2[profile.Length - 1];
        for (var k = 0; k < slopes.Length; k++)
            slopes[k] = Vector2.Normalize(new(profile[k + 1].height - profile[k].height, profile[k].radius - profile[k + 1].radius));

        Vector2 Meet(int k, int neighbour) =>
            neighbour < 0 || neighbour >= slopes.Length || Vector2.Dot(slopes[k], slopes[neighbour]) < 0.64f
                ? slopes[k]
                : Vector2.Normalize(slopes[k] + slopes[neighbour]);

        SolidLathe(profile, Flat(around));
        for (var k = 0; k < slopes.Length; k++)
        {
            var (low, high) = (profile[k], profile[k + 1]);
            var (below, above) = (Meet(k, k - 1), Meet(k, k + 1));
            Surface(around, 1, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
                var radius = float.Lerp(low.radius, high.radius, v);
                var slope = Vector2.Lerp(below, above, v);
                return (new(cos * radius, float.Lerp(low.height, high.height, v), sin * radius), new(cos * slope.X, slope.Y, sin * slope.X));
            }, v => rise == 0 ? 0 : (float.Lerp(low.height, high.height, v) - foot) / rise);
        }
        return this;
    }

    /// <summary>Only a closed top makes it solid. The foot may be open, since it stands on something: a hat on its head.</summary>
    void SolidLathe((float Radius, float Height)[] profile, float flat)
    {
        for (var k = 1; k < profile.Length; k++)
            if (profile[k].Height < profile[k - 1].Height)
                return;
        if (profile[^1].Radius > 0.001f)
            return;
        var (low, high, wide) = (profile[0].Height, profile[^1].Height, profile.Max(ring => ring.Radius));
        if (profile[0].Radius > 0.001f)
            low += MathF.Min(wide, high - low) * 0.2f;
        Solid(new(-wide, low, -wide), new(wide, high, wide), point =>
        {
            var above = Array.FindIndex(profile, ring => ring.Height > point.Y);
            if (above < 1)
                return false;
            var (a, b) = (profile[above - 1], profile[above]);
            var radius = float.Lerp(a.Radius, b.Radius, (point.Y - a.Height) / (b.Height - a.Height)) * flat - 0.003f;
            return radius > 0 && point.X * point.X + point.Z * point.Z < radius * radius;
        });
    }

    /// <summary>An arm, a leg, a stick: round at both ends.</summary>
    public Sculpt Limb(Vector3 from, Vector3 to, float fromRadius, float toRadius, int segments = 0)
    {
        var length = Vector3.Distance(from, to);
        var along = (to - from) / length;
        var (side, front) = Across(along);
        var caps = IsTiny ? 0 : IsCoarse || MathF.Max(fromRadius, toRadius) < 0.05f ? 1 : 2; // rings on each round end; a tiny one's are hidden
        var rings = caps * 2 + 1;
        var around = Round(MathF.Max(fromRadius, toRadius), segments);
        var (flat, most) = (Flat(around), new Vector3(MathF.Max(fromRadius, toRadius)));
        Solid(Vector3.Min(from, to) - most, Vector3.Max(from, to) + most, point =>
        {
            var at = Vector3.Dot(point - from, along);
            return at > 0 && at < length && Vector3.Distance(point, from + along * at) < float.Lerp(fromRadius, toRadius, at / length) * flat;
        });

        return Surface(around, rings, (u, v) =>
        {
            var ring = (int)MathF.Round(v * rings);
            var second = ring > caps;
            var lean = (second ? ring - caps - 1 : ring - caps) / MathF.Max(caps, 1) * MathF.PI / 2;
            var (up, wide) = MathF.SinCos(lean);
            var (centre, radius) = second ? (length, toRadius) : (0, fromRadius);
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            var outward = side * cos + front * sin;
            return (from + along * (centre + radius * up) + outward * radius * wide, outward * wide + along * up);
        });
    }

    /// <summary>A rope through several points, each with its own radius.</summary>
    public Sculpt Rope(int segments, params (Vector3 At, float Radius)[] path)
    {
        var around = Round(path.Max(knot => knot.Radius), segments);
        var (side, front) = Across(Vector3.Normalize(path[1].At - path[0].At));
        var rings = new (Vector3 Side, Vector3 Front)[path.Length];
        for (var k = 0; k < path.Length; k++)
        {
            var along = Vector3.Normalize(path[Math.Min(k + 1, path.Length - 1)].At - path[Math.Max(k - 1, 0)].At);
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along)); // carried along, so that the rope doesn't twist
            rings[k] = (side, Vector3.Cross(along, side));
        }

        var rows = path.Length + 1; // one more at each end, drawn together to close it
        return Surface(around, rows, (u, v) =>
        {
            var row = (int)MathF.Round(v * rows);
            var k = Math.Clamp(row - 1, 0, path.Length - 1);
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            var outward = rings[k].Side * cos + rings[k].Front * sin;
            if (row == 0 || row == rows)
                return (path[k].At, Vector3.Cross(rings[k].Side, rings[k].Front) * (row == 0 ? -1 : 1));
            return (path[k].At + outward * path[k].Radius, outward);
        });
    }

    /// <summary>A ring that lies flat, like a wheel on the ground.</summary>
    public Sculpt Ring(Vector3 centre, float radius, float thickness, int segments = 0, float height = 0)
    {
        var tall = height > 0 ? height : thickness;
        return Surface(Round(radius + 0.1f, segments), thickness < 0.03f || IsCoarse ? 4 : Round(thickness, 0) - 1, (u, v) =>
        {
            var (sinA, cosA) = MathF.SinCos(-u * MathF.Tau);
            var (sinB, cosB) = MathF.SinCos(v * MathF.Tau);
            var outward = new Vector3(cosA, 0, sinA);
            return (centre + outward * (radius + cosB * thickness) + Vector3.UnitY * sinB * tall, outward * cosB / thickness + Vector3.UnitY * sinB / tall);
        });
    }

    /// <summary>A flat piece cut along an outline that any of its points can be seen from the middle of; it stands upright and faces forward.</summary>
    public Sculpt Slab(Vector3 centre, float thick, params Vector2[] outline)
    {
        var middle = Vector2.Zero;
        foreach (var point in outline)
            middle += point / outline.Length;
        float low = outline.Min(point => point.Y), tall = outline.Max(point => point.Y) - low;
        Vector3 Place(Vector2 point, float side) => centre + new Vector3(point, side * thick / 2);

        foreach (var side in (int[])[-1, 1])
        {
            var normal = new Vector3(0, 0, side);
            var hub = Point(Place(middle, side), normal, (middle.Y - low) / tall);
            foreach (var point in outline)
                Point(Place(point, side), normal, (point.Y - low) / tall);
            for (var i = 0; i < outline.Length; i++)
                Triangle(hub, hub + 1 + i, hub + 1 + (i + 1) % outline.Length);
        }
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            var across = Vector2.Normalize(new(b.Y - a.Y, a.X - b.X));
            if (Vector2.Dot(across, a - middle) < 0)
                across = -across;
            var first = points.Count;
            foreach (var (point, side) in ((Vector2, int)[])[(a, -1), (b, -1), (b, 1), (a, 1)])
                Point(Place(point, side), new(across, 0), (point.Y - low) / tall);
            Quad(first, first + 1, first + 2, first + 3);
        }
        return this;
    }

    /// <summary>A bare rectangle that faces forward, for windows and signs.</summary>
    public Sculpt Panel(Vector3 centre, float wide, float tall) =>
        Surface(1, 1, (u, v) => (centre + new Vector3((u - 0.5f) * wide, (v - 0.5f) * tall, 0), Vector3.UnitZ));

    /// <summary>A surface over a grid of (u, v) in 0..1; the function gives the point and its normal.</summary>
    public Sculpt Surface(int columns, int rows, Func<float, float, (Vector3 point, Vector3 normal)> shape, Func<float, float>? fading = null)
    {
        var first = points.Count;
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                var (point, normal) = shape(column / (float)columns, row / (float)rows);
                Point(point, normal, fading is null ? row / (float)rows : fading(row / (float)rows));
            }

        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var corner = first + row * (columns + 1) + column;
                Triangle(corner, corner + columns + 1, corner + 1);
                Triangle(corner + 1, corner + columns + 1, corner + columns + 2);
            }
        return this;
    }

    static (Vector3 Side, Vector3 Front) Across(Vector3 along)
    {
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
        return (side, Vector3.Cross(side, along));
    }

    int Point(Vector3 point, Vector3 normal, float up)
    {
        points.Add(Vector3.Transform(point, place));
        normals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, place)));
        colours.Add(paint == fade ? paint : Mix(paint, fade, up));
        bones.Add(bone);
        return points.Count - 1;
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    void Triangle(int a, int b, int c)
    {
        var facing = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
        if (facing.LengthSquared() < 1e-12f)
            return;
        corners.AddRange(Vector3.Dot(facing, normals[a] + normals[b] + normals[c]) >= 0 ? [a, b, c] : [a, c, b]);
    }

    static uint Mix(uint a, uint b, float share)
    {
        uint Channel(int shift) => (uint)float.Lerp(a >> shift & 255, b >> shift & 255, Math.Clamp(share, 0, 1)) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}
