using System.Numerics;

namespace Ruckus.Game;

/// <summary>Geometry on the ground, mostly in whole cells.</summary>
public static class MathUtils
{
    /// <summary>Cells of a ring. The steps are radians, so the cells don't come in the order of the ring.</summary>
    public static HashSet<Vector3> GetCircleAroundPoint(Vector3 centre, float radius)
    {
        HashSet<Vector3> cells = [];
        for (var i = 0; i < 360; i++)
            cells.Add(Cell(centre + new Vector3(MathF.Cos(i), 0, MathF.Sin(i)) * radius));
        return cells;
    }

    /// <summary>Cells on the way, from the source on; the target's own only when a step ends there.</summary>
    public static HashSet<Vector3> GetLineBetweenPoints(Vector3 source, Vector3 target)
    {
        HashSet<Vector3> cells = [];
        var length = Vector3.Distance(source, target);
        for (var a = 0; a < length; a++)
            cells.Add(Cell(source + (target - source) / length * a));
        return cells;
    }

    public static bool LineIntersectsPoints(Vector3 source, Vector3 target, Cells points)
    {
        var length = Vector3.Distance(source, target);
        for (var a = 0; a < length; a++)
            if (points.Contains(Cell(source + (target - source) / length * a)))
                return true;
        return false;
    }

    /// <summary>Exactly in one line on the ground, as cells can be.</summary>
    public static bool Collinear(Vector3 a, Vector3 b, Vector3 c) => a.X * (b.Z - c.Z) + b.X * (c.Z - a.Z) + c.X * (a.Z - b.Z) == 0;

    /// <summary>Counter-clockwise.</summary>
    public static Vector2 RotateVector2(Vector2 vector, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    /// <summary>Heading from one point to another: 0 is up, 90 is right.</summary>
    public static float AngleZeroToPlusZ(Vector2 from, Vector2 to) => float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Y - from.Y));

    /// <summary>The same on the ground: 0 is +Z, 90 is +X.</summary>
    public static float AngleZXZeroToPlusZ(Vector3 from, Vector3 to) => AngleZeroToPlusZ(new(from.X, from.Z), new(to.X, to.Z));

    static Vector3 Cell(Vector3 point) => new((int)point.X, 0, (int)point.Z);
}
