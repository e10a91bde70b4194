using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns by as much in each step, for ever or until it has run down; it may draw its first child to its middle meanwhile.</summary>
public sealed class RotateAround : Component
{
    const float slowsBy = 1 / 32f, isThere = 0.1f;

    // ---- set with the thing: degrees a step, about which axis, and whether it runs down
    public float angleSpeed = 30;
    public bool z, fadeRotation, lerptoParent;

    /// <summary>The share of its way that the child goes in a second.</summary>
    public float convergenceSpeed;

    protected override void LateStep()
    {
        Transform.LocalRotation *= Turn.Euler(z ? new Vector3(0, 0, angleSpeed) : new(0, angleSpeed, 0));
        if (lerptoParent)
            Draw();
        if (fadeRotation)
            Slow();
    }

    void Draw()
    {
        if (Transform.Children is not [var child, ..])
            return;
        child.LocalPosition = Vector3.Lerp(child.LocalPosition, default, MathF.Min(1, Clock.Delta * convergenceSpeed));
        lerptoParent = child.LocalPosition.Length() >= isThere;
    }

    void Slow()
    {
        angleSpeed -= angleSpeed * slowsBy;
        if (angleSpeed <= 0)
            (angleSpeed, fadeRotation) = (0, false);
    }
}
