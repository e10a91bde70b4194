using System.Numerics;

namespace Ruckus.Game;

/// <summary>Where a glider may fly.</summary>
public interface iLimitGliderMovement
{
    Vector3 CheckForLimits(Vector3 current, Vector3 previous, bool collided);
}

/// <summary>Within a square: along its edge the glider slides on.</summary>
public sealed class LimitGliderMovementBasic(float limit4Movement = 77) : iLimitGliderMovement
{
    public Vector3 CheckForLimits(Vector3 current, Vector3 previous, bool collided) => current with
    {
        X = Math.Clamp(current.X, -limit4Movement, limit4Movement), Z = Math.Clamp(current.Z, -limit4Movement, limit4Movement),
    };
}

/// <summary>Until it bumps into something. No match has such gliders.</summary>
public sealed class LimitGliderMovementTutorial : iLimitGliderMovement
{
    public Vector3 CheckForLimits(Vector3 current, Vector3 previous, bool collided) => collided ? previous : current;
}
