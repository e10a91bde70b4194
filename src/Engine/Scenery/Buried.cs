using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Solids are stuck into each other like clay, and what lies inside another one is never seen. It costs as much to draw as the rest,
/// so it is cut away. Only solids on the same joint count: others may move apart.
/// </summary>
sealed class Buried
{
    /// <summary>A box and what it holds, and the box around that box in the figure, beyond which nobody has to look closely.</summary>
    sealed record Solid(byte Bone, Matrix4x4 ToOwn, Vector3 Low, Vector3 High, Func<Vector3, bool> Holds, Vector3 First, Vector3 Last);

    readonly List<Solid> solids = [];

    /// <param name="holds">Whether a point of the box is certainly inside. Flat faces lie a little below the round surface that they stand for.</param>
    public void Add(byte bone, in Matrix4x4 place, Vector3 low, Vector3 high, Func<Vector3, bool> holds)
    {
        if (!Matrix4x4.Invert(place, out var toOwn))
            return;
        var (first, last) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            var at = Vector3.Transform(new((corner & 1) == 0 ? low.X : high.X, (corner & 2) == 0 ? low.Y : high.Y, (corner & 4) == 0 ? low.Z : high.Z), place);
            (first, last) = (Vector3.Min(first, at), Vector3.Max(last, at));
        }
        var hair = new Vector3(0.001f);
        solids.Add(new(bone, toOwn, low, high, holds, first - hair, last + hair));
    }

    /// <summary>The corners of those triangles that can be seen.</summary>
    public List<int> Seen(List<Vector3> points, List<byte> bones, List<int> corners)
    {
        var isHidden = new bool[corners.Count / 3];
        var isInside = new bool[points.Count];
        foreach (var (bone, toOwn, low, high, holds, first, last) in solids)
        {
            var found = 0;
            for (var i = 0; i < isInside.Length; i++)
            {
                isInside[i] = false;
                var at = points[i];
                if (at.X < first.X || at.X > last.X || at.Y < first.Y || at.Y > last.Y || at.Z < first.Z || at.Z > last.Z || bones[i] != bone)
                    continue;
                var own = Vector3.Transform(at, toOwn);
                if (Vector3.Clamp(own, low, high) == own && holds(own))
                    (isInside[i], found) = (true, found + 1);
            }
            for (var i = 0; found >= 3 && i < isHidden.Length; i++)
                isHidden[i] |= isInside[corners[i * 3]] && isInside[corners[i * 3 + 1]] && isInside[corners[i * 3 + 2]];
        }
        List<int> seen = new(corners.Count);
        for (var i = 0; i < corners.Count; i++)
            if (!isHidden[i / 3])
                seen.Add(corners[i]);
        return seen;
    }
}
