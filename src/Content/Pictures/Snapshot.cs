/*
 * Turns a model into a square RGBA picture, in steps that Of runs in order. It poses and turns the
 * points, frames them by their extent, lights each point, and passes the triangles to Fill, which
 * keeps the nearest colour at each sample in two shared buffers. OnCard then averages the samples
 * over the card and reads the depth buffer again for the shadow, so it has to follow the last
 * Fill. The buffers are never cleared, which is why Of makes a new instance for each picture.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// Takes portraits of figures on a coloured card. It reckons every pixel itself, so that all machines show the same picture,
/// and none needs a window for it. Light and colours are those of the scene.
/// </summary>
sealed class Snapshot
{
    const int side = 224, fine = 2, wide = side * fine;

    /// <summary>
    /// Minus z of the nearest surface at each sample, row by row from the top, so larger is nearer.
    /// </summary>
    readonly float[] near = new float[wide * wide];
    readonly Vector3[] paint = new Vector3[wide * wide];
    readonly Daylight light = new();

    /// <summary>
    /// Negative infinity marks a sample that nothing covers, and any real depth beats it in Fill.
    /// </summary>
    Snapshot() => Array.Fill(near, float.NegativeInfinity);

    /// <param name="turn">Degrees to the picture's right.</param>
    /// <param name="joints">Only what is fixed to these joints decides how much is shown.</param>
    /// <param name="only">Nothing else is shown at all.</param>
    public static Picture Of(Model model, uint card, float turn = 24, float tilt = -8, float roll = 0, float room = 1.12f, Vector2 shift = default, string[]? joints = null, bool only = false)
    {
        var shape = model.Shape;
        var points = Posed(model, out var normals);
        // Concatenate applies its first argument first: heading, then tilt, then roll.
        var view = Quaternion.Concatenate(Quaternion.Concatenate(Turn.Heading(180 + turn), Turn.Euler(tilt, 0, 0)), Turn.Euler(0, 0, roll));
        for (var i = 0; i < points.Length; i++)
            (points[i], normals[i]) = (Vector3.Transform(points[i], view), Vector3.Transform(normals[i], view));

        var counts = joints?.Select(shape.JointOf).ToArray();
        // Without a list of joints every point counts; with one, a shape without bones has no
        // point that does.
        bool Counts(int point) => counts is null || shape.Bones.Length > 0 && counts.Contains(shape.Bones[point]);
        var (low, high) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        for (var i = 0; i < points.Length; i++)
            if (Counts(i))
                (low, high) = (Vector3.Min(low, points[i]), Vector3.Max(high, points[i]));
        // The larger of width and height sets the scale for both, so proportions hold. With a room
        // of 1.12 it spans about -0.89 to 0.89 of the picture's -1 to 1.
        var size = MathF.Max(high.X - low.X, high.Y - low.Y) * room / 2;
        // The shift counts in half pictures and moves the view, so a positive X pushes the figure
        // to the left.
        var middle = (low + high) / 2 + new Vector3(shift * size, 0);

        var taken = new Snapshot();
        var colours = new Vector3[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            // Lighting comes after the turn, so the light stays fixed to the picture whichever way
            // the figure faces.
            colours[i] = taken.Lit(ColourOf(shape.Colours[i]), Vector3.Normalize(normals[i]));
            points[i] = (points[i] - middle) / size;
        }
        for (var i = 0; i < shape.Corners.Length; i += 3)
        {
            // The first corner speaks for the whole triangle when only some joints are shown.
            var (a, b, c) = (shape.Corners[i], shape.Corners[i + 1], shape.Corners[i + 2]);
            if (!only || Counts(a))
                taken.Fill(points[a], points[b], points[c], colours[a], colours[b], colours[c]);
        }
        return new Picture(side, side, taken.OnCard(ColourOf(card)));
    }

    /// <summary>As it stands at rest.</summary>
    static Vector3[] Posed(Model model, out Vector3[] normals)
    {
        // Points and normals are copied, because Of overwrites them and the model's shape must
        // stay as it is.
        var shape = model.Shape;
        Vector3[] points = [.. shape.Points];
        normals = [.. shape.Normals];
        if (shape.Bones.Length == 0 || !model.Clips.TryGetValue("Idle", out var clip))
            return points;
        var pose = new JointPose[shape.Joints.Length];
        var places = new Matrix4x4[shape.Joints.Length];
        Posing.Read(clip, 0, shape.Joints, pose);
        Posing.Compose(shape.Joints, pose, places);
        for (var i = 0; i < points.Length; i++)
            (points[i], normals[i]) = (Vector3.Transform(points[i], places[shape.Bones[i]]), Vector3.TransformNormal(normals[i], places[shape.Bones[i]]));
        return points;
    }

    /// <summary>
    /// Two Paint values are swapped for fixed colours; the rest are read as 0xRRGGBB. 0x3F8FD9
    /// gives 63, 143 and 217, or about 0.25, 0.56 and 0.85.
    /// </summary>
    static Vector3 ColourOf(uint colour)
    {
        var rgb = colour switch { Paint.Team => 0x3F8FD9u, Paint.Accent => 0xE9B44Cu, _ => colour };
        return new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255;
    }

    Vector3 Lit(Vector3 colour, Vector3 normal)
    {
        static float Smooth(float from, float to, float at) => Motion.Eased(Math.Clamp((at - from) / (to - from), 0, 1), Ease.InOut);

        // Squaring brings the colour close to linear light, where contributions can be added; the
        // square root in Film takes it back.
        colour *= colour;
        var toEye = -Vector3.UnitZ;
        var lit = Smooth(-0.12f, 0.65f, Vector3.Dot(normal, light.Sun));
        var ambient = Vector3.Lerp(light.FromGround, light.FromSky, normal.Y * 0.5f + 0.5f);
        // The rim grows toward the outline: none where the surface faces the eye, an eighth at a
        // dot product of 0.5. It is gone where normal.Y is -0.5 or less.
        var rim = MathF.Pow(Math.Clamp(1 - Vector3.Dot(normal, toEye), 0, 1), 3) * 0.56f * Smooth(-0.2f, 0.8f, normal.Y + 0.3f);
        var shine = MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(light.Sun + toEye)), 0), 40) * 0.12f * lit;
        return Film(colour * (ambient * 1.15f + lit * light.SunColour * 1.1f + new Vector3(rim * (0.35f + 0.65f * lit))) + new Vector3(shine));
    }

    static Vector3 Film(Vector3 c)
    {
        // Bends strong light gently toward white: 1 becomes 2.54 / 3.16, about 0.80, and the root
        // makes it 0.90. The curve can pass 1 slightly, hence the clamp.
        var bright = c * (2.51f * c + new Vector3(0.03f)) / (c * (2.43f * c + new Vector3(0.59f)) + new Vector3(0.14f));
        return Vector3.SquareRoot(Vector3.Clamp(bright, Vector3.Zero, Vector3.One));
    }

    /// <summary>A triangle; -1 to 1 spans the picture, and the smallest z is the nearest.</summary>
    void Fill(Vector3 a, Vector3 b, Vector3 c, Vector3 paintA, Vector3 paintB, Vector3 paintC)
    {
        static Vector2 Pixel(Vector3 point) => new((point.X + 1) / 2 * wide, (1 - point.Y) / 2 * wide);
        static float Side(Vector2 from, Vector2 to, Vector2 at) => (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X);

        var (pa, pb, pc) = (Pixel(a), Pixel(b), Pixel(c));
        // Twice the signed area. Dividing by it cancels the sign, so triangles of either winding
        // are drawn; a flat one would divide by zero.
        var whole = Side(pa, pb, pc);
        if (whole == 0)
            return;
        var (low, high) = (Vector2.Min(pa, Vector2.Min(pb, pc)), Vector2.Max(pa, Vector2.Max(pb, pc)));
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(wide - 1, (int)high.Y); y++)
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(wide - 1, (int)high.X); x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                float shareA = Side(pb, pc, at) / whole, shareB = Side(pc, pa, at) / whole, shareC = 1 - shareA - shareB;
                if (shareA < 0 || shareB < 0 || shareC < 0)
                    continue;
                var nearness = -(a.Z * shareA + b.Z * shareB + c.Z * shareC);
                // At equal depth the triangle drawn first stays.
                if (nearness <= near[y * wide + x])
                    continue;
                near[y * wide + x] = nearness;
                paint[y * wide + x] = paintA * shareA + paintB * shareB + paintC * shareC;
            }
    }

    /// <summary>The figure before a card that glows softly and catches its shadow.</summary>
    byte[] OnCard(Vector3 card)
    {
        var pixels = new byte[side * side * 4];
        for (var y = 0; y < side; y++)
            for (var x = 0; x < side; x++)
            {
                var (seen, covered) = (Vector3.Zero, 0);
                for (var sample = 0; sample < fine * fine; sample++)
                {
                    // Sample 3 of pixel (10, 5) lies in row 11, column 21 of the buffer, at 11 *
                    // 448 + 21 = 4949.
                    var at = (y * fine + sample / fine) * wide + x * fine + sample % fine;
                    if (float.IsNegativeInfinity(near[at]))
                        continue;
                    seen += paint[at];
                    covered++;
                }
                var share = covered / (float)(fine * fine);
                var glow = 1 - Math.Clamp(Vector2.Distance(new(x, y), new(side * 0.42f, side * 0.36f)) / (side * 0.85f), 0, 1);
                var ground = Vector3.Lerp(card * 0.62f, Vector3.Lerp(card, Vector3.One, 0.42f), glow) * (1 - 0.3f * ShadowAt(x - 9, y - 9));
                // Dividing by all four samples already weights the figure by its share: with three
                // covered, a quarter of the ground shows through.
                var colour = Vector3.Clamp(ground * (1 - share) + seen / (fine * fine), Vector3.Zero, Vector3.One) * 255;
                var first = (y * side + x) * 4;
                (pixels[first], pixels[first + 1], pixels[first + 2], pixels[first + 3]) = ((byte)colour.X, (byte)colour.Y, (byte)colour.Z, 255);
            }
        return pixels;
    }

    /// <summary>
    /// Nine probes, three pixels apart, soften the edge. Three hits give a third, which darkens the
    /// ground by a tenth; probes outside the picture count as empty.
    /// </summary>
    float ShadowAt(int x, int y)
    {
        const int soft = 3;
        var covered = 0;
        for (var dy = -soft; dy <= soft; dy += soft)
            for (var dx = -soft; dx <= soft; dx += soft)
                if (x + dx is >= 0 and < side && y + dy is >= 0 and < side && !float.IsNegativeInfinity(near[(y + dy) * fine * wide + (x + dx) * fine]))
                    covered++;
        return covered / 9f;
    }
}
