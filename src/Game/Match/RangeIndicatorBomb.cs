using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a carried bomb would fly, and where it would land.</summary>
public sealed class RangeIndicatorBomb : Component
{
    const float lengthPerUnit = 1.3f;

    // ---- set on the template
    public GroundMark platoRange = null!;
    public Transform targetPoint = null!;

    public void SetRangeAtTarget(Vector3 target, Vector3 ownerPosition)
    {
        Transform.Position = ownerPosition;
        Transform.Rotation = Turn.Heading(Turn.HeadingOf(target - ownerPosition));
        targetPoint.Position = target;
        platoRange.Reach = Vector3.Distance(target, ownerPosition) * lengthPerUnit;
    }
}
