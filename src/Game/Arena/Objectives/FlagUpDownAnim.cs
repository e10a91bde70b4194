using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flag for show: it goes up by itself, and later whenever it is told to.</summary>
public sealed class FlagUpDownAnim : Component
{
    public enum flagStates { TOP, BOTTOM, MOVINGTOP, MOVINGBOTTOM }

    const float startDelay = 2, animationTimer = 2;

    // ---- set by who makes it
    public Animator myFlag = null!;

    public flagStates myFlagState { get; private set; } = flagStates.BOTTOM;

    protected override void Started()
    {
        myFlag.Set("RiseUpSpeed", 1 / animationTimer);
        After(startDelay, FlagUp);
    }

    public void FlagUp() => Move(flagStates.BOTTOM, flagStates.MOVINGTOP, flagStates.TOP, "Rise");
    public void FlagDown() => Move(flagStates.TOP, flagStates.MOVINGBOTTOM, flagStates.BOTTOM, "Lower");

    /// <summary>On its way it listens to nobody.</summary>
    void Move(flagStates from, flagStates way, flagStates to, string movement)
    {
        if (myFlagState != from)
            return;
        myFlagState = way;
        myFlag.Trigger(movement);
        After(animationTimer, () => myFlagState = to);
    }
}
