using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Names the effect that goes with an animation.</summary>
public sealed class AnimationVisualEffect : Component
{
    // ---- set with the thing
    public string animationKey = "";
    public bool fixedPosition;

    public string Key => animationKey;

    /// <summary>The effect stays where it began.</summary>
    public bool FixedPosition => fixedPosition;
}
