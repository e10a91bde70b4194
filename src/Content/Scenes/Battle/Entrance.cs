using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Lets a unit come onto the field out of the player's hand or out of a box, and fly when something strikes it. Only its figure does;
/// the unit stands there already. It goes by real time, so that it also ends while the battle waits for the player.
/// </summary>
sealed class Entrance : Component
{
    Vector3 from;
    float seconds, jump, passed;
    Action? landed;

    /// <param name="from">Where the figure begins, seen from the unit's place.</param>
    /// <param name="jump">How high it jumps on the way. At 0 it falls.</param>
    public static void Of(ObjectActor actor, Vector3 from, float seconds, float jump, Action? landed = null)
    {
        if (actor.mesh.GetInChildren<Figure>() is not { } figure)
            return;
        var way = figure.Get<Entrance>() ?? figure.Object.Add<Entrance>();
        (way.from, way.seconds, way.jump) = (from, seconds, jump);
        way.landed = landed;
        way.passed = 0;
        way.IsOn = true;
        way.Place();
    }

    protected override void Frame()
    {
        passed += Clock.RealDelta * (Clock.Scale > 0 ? Clock.Scale : 1) / seconds;
        Place();
        if (passed < 1)
            return;
        Transform.LocalPosition = default;
        IsOn = false;
        landed?.Invoke();
    }

    void Place()
    {
        var share = Math.Clamp(passed, 0, 1);
        var turned = Vector3.Transform(from, Quaternion.Inverse(Transform.Parent!.Rotation));
        var height = jump > 0 ? MathF.Sin(share * MathF.PI) * jump : from.Y * (1 - share * share);
        Transform.LocalPosition = (turned * (1 - share)) with { Y = height };
    }
}
