using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flag for decoration: it goes up by itself after a moment, later when it is told to. What comes while it moves is dropped.</summary>
public sealed class FlagUpDownAnim : Component
{
    public enum flagStates { TOP, BOTTOM, MOVINGTOP, MOVINGBOTTOM }

    const float startDelay = 2, animationTimer = 2;

    // ---- set by the arena
    public Animator myFlag = null!;

    public flagStates myFlagState { get; private set; } = flagStates.BOTTOM;

    protected override void Started() => After(startDelay, FlagUp);

    public void FlagUp() => Move(flagStates.BOTTOM, flagStates.MOVINGTOP, flagStates.TOP, "Rise");
    public void FlagDown() => Move(flagStates.TOP, flagStates.MOVINGBOTTOM, flagStates.BOTTOM, "Lower");

    void Move(flagStates from, flagStates on, flagStates to, string trigger)
    {
        if (myFlagState != from)
            return;
        myFlagState = on;
        myFlag.Set("RiseUpSpeed", 1 / animationTimer);
        myFlag.Trigger(trigger);
        After(animationTimer, () => myFlagState = to);
    }
}
