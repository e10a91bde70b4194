using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands above another thing, wherever that goes, and looks down on it. The map of a match is <see cref="Minimap"/>.</summary>
public sealed class MiniMap : Component
{
    public Transform? targetObject;
    public float height = 7;
    public bool moveable = true;

    protected override void Frame()
    {
        if (moveable && targetObject.OrNull() is { } target)
            Transform.Place(target.Position + Vector3.UnitY * height, Turn.Euler(90, 0, 0));
    }
}
