using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A meatball that flies into the pot, spinning. Then it is gone until somebody throws the next one.</summary>
public sealed class MeatBallBehaviour : Component
{
    const float spin = 10; // degrees in each step

    bool isLerping;
    double timeSinceStartedLerping;
    Vector3 _startPos, _endPos;

    // ---- set with the thing: seconds of its flight
    public required Transform target;
    public float lerpRate = 1;

    protected override void Created() => StartLerping();

    public void StartLerping() => (isLerping, timeSinceStartedLerping, _startPos, _endPos) = (true, Clock.Now, Transform.Position, target.Position);

    protected override void Step()
    {
        Transform.LocalRotation *= Turn.Euler(spin, 0, 0);
        if (!isLerping)
            return;
        var flown = (float)(Clock.Now - timeSinceStartedLerping) / lerpRate;
        Transform.Position = Vector3.Lerp(_startPos, _endPos, MathF.Min(flown, 1));
        if (flown < 1)
            return;
        Transform.Position = _startPos;
        isLerping = false;
        Object.SetActive(false);
    }
}
