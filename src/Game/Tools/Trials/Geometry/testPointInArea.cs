using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whether this thing stands inside an area of triangles, seen from above.</summary>
public sealed class testPointInArea : Component
{
    /// <summary>Corners in the area's own space, and three numbers of corners for each triangle.</summary>
    public Vector3[] corners = [];
    public int[] indices = [];
    public Transform? area;

    public Vector3[] vertexs { get; private set; } = [];
    public bool INAREA { get; private set; }

    protected override void Started() => vertexs = [.. corners.Select(corner => area?.ToWorld(corner) ?? corner)];

    protected override void Frame()
    {
        var lines = SceneLines.Of(this);
        lines.Begin();
        for (var corner = 1; corner < vertexs.Length; corner++)
            lines.Draw(vertexs[corner - 1], vertexs[corner], SceneLines.Red);
        lines.End();
        INAREA = false;
        for (var first = 0; first + 2 < indices.Length && !INAREA; first += 3)
            INAREA = ContainsPoint([vertexs[indices[first]], vertexs[indices[first + 1]], vertexs[indices[first + 2]]], Transform.Position);
    }

    /// <summary>On the ground.</summary>
    public static bool ContainsPoint(Vector3[] polyPoints, Vector3 p) =>
        ContainsPoint([.. polyPoints.Select(point => new Vector2(point.X, point.Z))], new Vector2(p.X, p.Z));

    /// <summary>A lower end of an edge belongs to it, an upper one doesn't.</summary>
    public static bool ContainsPoint(Vector2[] polyPoints, Vector2 p)
    {
        var inside = false;
        for (var (i, j) = (0, polyPoints.Length - 1); i < polyPoints.Length; j = i++)
        {
            var (a, b) = (polyPoints[i], polyPoints[j]);
            if ((p.Y >= a.Y && p.Y < b.Y || p.Y < a.Y && p.Y >= b.Y) && p.X < a.X + (p.Y - a.Y) * (b.X - a.X) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }

    public static bool PointInPolygon(Vector2[] poly, Vector2 point) => ContainsPoint(poly, point);
}
