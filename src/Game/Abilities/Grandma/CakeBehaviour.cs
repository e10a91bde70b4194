using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flies to a point, turning over, and bursts there.</summary>
public sealed class CakeBehaviour : Component
{
    const float turn = 10;

    double timeSinceStartedLerping;
    bool isLerping;
    Vector3 _startPos, _endPos;

    // ---- set by whoever makes it
    public Transform target = null!;
    public float lerpRate = 1;
    public SceneObject explosion = null!;

    protected override void Created()
    {
        base.Created();
        StartLerping();
    }

    public void StartLerping() =>
        (isLerping, timeSinceStartedLerping, _startPos, _endPos) = (true, Clock.Now, Transform.Position, target.Position);

    protected override void Step()
    {
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Transform.Right, turn * MathF.PI / 180) * Transform.Rotation;
        if (!isLerping)
            return;
        var share = MathF.Min(1, (float)(Clock.Now - timeSinceStartedLerping) / lerpRate);
        Transform.Position = Vector3.Lerp(_startPos, _endPos, share);
        if (share < 1)
            return;
        explosion.SetActive(true);
        isLerping = false;
        Transform.Jump(_startPos);
        Object.SetActive(false);
    }
}
