using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lays the walkable ground into the scene as a surface that rays meet.</summary>
public sealed class NavMeshManager : Component
{
    protected override void Created()
    {
        base.Created();
        var (points, corners) = Walking.Triangles;
        Object.Add(new ShapeCollider { Points = points, Corners = corners });
    }
}
