using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Drifts to one side, and comes again from the other.</summary>
public sealed class FogAnimation : Component
{
    public enum Direction { Left, Right }

    // ---- set with the thing: from where to where around its parent, and units a second
    public Vector2 startPosition, endPosition;
    public float speed = 1;
    public Direction direction;

    protected override void Started()
    {
        if (direction == Direction.Left)
            (speed, endPosition.X) = (-speed, -endPosition.X);
        else
            startPosition.X = -startPosition.X;
    }

    protected override void Step()
    {
        var place = Transform.LocalPosition;
        var x = place.X + speed * Clock.Delta;
        var isOver = direction == Direction.Left ? x < endPosition.X : x > endPosition.X;
        Transform.LocalPosition = isOver ? new(startPosition, 0) : new(x, place.Y, 0);
    }
}
