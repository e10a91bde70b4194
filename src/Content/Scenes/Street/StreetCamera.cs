using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Hangs over the fight as in a match, and drifts along the lane.</summary>
sealed class StreetCamera : Component
{
    const float distance = 37, pitch = 40;

    protected override void Started() => Frame();

    protected override void Frame()
    {
        var turned = Turn.Euler(pitch, 0, 0);
        var middle = new Vector3(MathF.Sin((float)Clock.Real * 0.25f) * 6, 0, 1);
        Transform.Place(middle - Vector3.Transform(Vector3.UnitZ, turned) * distance, turned);
    }
}
