/*
 * Finds the nearest triangle that a ray meets. The constructor stores the triangles and splits one
 * box around them all again and again, reordering the triangle array so that every box without
 * children owns an unbroken run of it. Meets then walks down from box 0 and skips boxes that the
 * ray misses or reaches only beyond the nearest hit so far. After construction nothing changes, so
 * other points or corners need a new tree, as ShapeCollider makes.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The triangles of a shape in nested boxes, so that a ray looks at a few of them only.</summary>
sealed class TriangleTree
{
    /// <summary>
    /// One corner and the two edges that leave it, the form in which the ray test needs them.
    /// </summary>
    readonly record struct Triangle(Vector3 A, Vector3 AB, Vector3 AC)
    {
        internal Vector3 Low => Vector3.Min(A, Vector3.Min(A + AB, A + AC));
        internal Vector3 High => Vector3.Max(A, Vector3.Max(A + AB, A + AC));
    }

    /// <summary>A box with triangles, or for a count of 0 with two smaller boxes, which stand side by side.</summary>
    record struct Box(Vector3 Low, Vector3 High, int First, int Count);

    /// <summary>
    /// Most triangles a box keeps unsplit. Five become 2 and 3, so no half is ever empty and a
    /// count of 0 can safely mark a box with children.
    /// </summary>
    const int Few = 4;

    /// <summary>A hair's breadth more on each side, so that no ray slips through between two boxes or triangles.</summary>
    const float Hair = 1e-4f;

    readonly Triangle[] triangles;
    readonly Box[] boxes;

    internal TriangleTree(Vector3[] points, int[] corners)
    {
        // Corners left over after the last full three are ignored: 7 make 2 triangles.
        triangles = new Triangle[corners.Length / 3];
        for (var i = 0; i < triangles.Length; i++)
        {
            var a = points[corners[i * 3]];
            triangles[i] = new(a, points[corners[i * 3 + 1]] - a, points[corners[i * 3 + 2]] - a);
        }
        List<Box> made = [Around(0, triangles.Length)];
        // Split appends to the list while this loop runs, so the new boxes get their turn too,
        // without recursion.
        for (var i = 0; i < made.Count; i++)
            Split(made, i);
        boxes = [.. made];
    }

    /// <summary>
    /// Without triangles the only box is infinite and inside out, hence the default. The hair
    /// counts in: level ground is 0.0002 high.
    /// </summary>
    internal Vector3 Size => triangles.Length == 0 ? default : boxes[0].High - boxes[0].Low;
    internal Vector3 Middle => triangles.Length == 0 ? default : (boxes[0].High + boxes[0].Low) / 2;

    /// <summary>
    /// Distance counts in lengths of way, which needn't be 1, and changes only on a hit. The normal
    /// has no unit length and may point away from the ray's start; the caller sees to both.
    /// </summary>
    internal bool Meets(Vector3 from, Vector3 way, ref float distance, out Vector3 normal)
    {
        normal = default;
        var isMet = false;
        var inverse = new Vector3(Inverse(way.X), Inverse(way.Y), Inverse(way.Z));
        // Each level adds at most one open box, and since counts halve, even the largest array
        // gives far fewer than 64 levels.
        Span<int> open = stackalloc int[64];
        var left = triangles.Length > 0 ? 1 : 0;
        open[0] = 0;
        while (left > 0)
        {
            ref readonly var box = ref boxes[open[--left]];
            // Distance shrinks with every hit, so boxes put aside earlier may drop out here.
            if (!Crosses(box, from, inverse, distance))
                continue;
            if (box.Count == 0)
            {
                open[left++] = box.First;
                open[left++] = box.First + 1;
                continue;
            }
            for (var i = box.First; i < box.First + box.Count; i++)
                if (Meets(triangles[i], from, way, ref distance))
                {
                    isMet = true;
                    normal = Vector3.Cross(triangles[i].AB, triangles[i].AC);
                }
        }
        return isMet;

        // Not infinity, because that times 0 is not a number when the ray starts level with a
        // box's side.
        static float Inverse(float value) => value == 0 ? 1e30f : 1 / value;
    }

    static bool Crosses(in Box box, Vector3 from, Vector3 inverse, float distance)
    {
        // Where the line passes the two sides on each axis. It crosses if it has entered on all
        // axes before leaving on any. With sides at 2 and 4 and way 0.5 from 0, that is 4 to 8, so
        // a distance of 3 rules the box out.
        var (a, b) = ((box.Low - from) * inverse, (box.High - from) * inverse);
        var (first, last) = (Vector3.MinNative(a, b), Vector3.MaxNative(a, b));
        var enter = float.MaxNative(float.MaxNative(first.X, first.Y), float.MaxNative(first.Z, 0));
        return enter <= float.MinNative(float.MinNative(last.X, last.Y), float.MinNative(last.Z, distance));
    }

    static bool Meets(in Triangle triangle, Vector3 from, Vector3 way, ref float distance)
    {
        // Solves from + way * at = A + u * AB + v * AC. The sign of facing doesn't matter, so both
        // sides are hit; 0 means the ray runs alongside or the triangle has no area.
        var across = Vector3.Cross(way, triangle.AC);
        var facing = Vector3.Dot(triangle.AB, across);
        if (facing == 0)
            return false;
        var offset = from - triangle.A;
        var u = Vector3.Dot(offset, across) / facing;
        var turned = Vector3.Cross(offset, triangle.AB);
        var v = Vector3.Dot(way, turned) / facing;
        var at = Vector3.Dot(triangle.AC, turned) / facing;
        // Written as a negation so that a result that is not a number is refused as well.
        if (!(u >= -Hair && v >= -Hair && u + v <= 1 + Hair && at >= 0 && at < distance))
            return false;
        distance = at;
        return true;
    }

    Box Around(int first, int count)
    {
        var (low, high) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        for (var i = first; i < first + count; i++)
            (low, high) = (Vector3.Min(low, triangles[i].Low), Vector3.Max(high, triangles[i].High));
        return new(low - new Vector3(Hair), high + new Vector3(Hair), first, count);
    }

    void Split(List<Box> made, int index)
    {
        var box = made[index];
        if (box.Count <= Few)
            return;
        var size = box.High - box.Low;
        // The longest axis; of equal ones the later wins.
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        // Halved by count, not by space, so triangles in the same place still get divided.
        var half = box.Count / 2;
        Part(box.First, box.First + box.Count - 1, box.First + half, axis);
        // From here on First points into the boxes, no longer into the triangles. It must be read
        // before the two are added, which then stand at First and First + 1.
        made[index] = box with { First = made.Count, Count = 0 };
        made.Add(Around(box.First, half));
        made.Add(Around(box.First + half, box.Count - half));
    }

    /// <summary>Brings all that lie further along an axis than the one in the middle behind it, and the others before it.</summary>
    void Part(int first, int last, int middle, int axis)
    {
        while (first < last)
        {
            // One round sorts roughly about a pivot, then only the side that holds middle goes on.
            // 5 1 4 2 3 with pivot 4 becomes 3 1 2 | 4 5; for middle 2 the first three remain.
            var (pivot, low, high) = (Along(triangles[(first + last) / 2], axis), first, last);
            while (low <= high)
            {
                while (Along(triangles[low], axis) < pivot)
                    low++;
                while (Along(triangles[high], axis) > pivot)
                    high--;
                if (low <= high)
                {
                    (triangles[low], triangles[high]) = (triangles[high], triangles[low]);
                    low++;
                    high--;
                }
            }
            if (middle <= high)
                last = high;
            else if (middle >= low)
                first = low;
            else
                return;
        }
    }

    static float Along(in Triangle triangle, int axis)
    {
        // Twice the middle of the triangle's box; for comparing, the halving isn't needed.
        var middle = triangle.Low + triangle.High;
        return axis == 0 ? middle.X : axis == 1 ? middle.Y : middle.Z;
    }
}
