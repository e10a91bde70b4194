using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells when the player has rested for a while, and when he is back: then things may wink at him.</summary>
public sealed class UserIdleDetect : ElementComponent
{
    public enum State { IDLE, ACTIVE }

    const float idleTime = 10;

    double startTime;

    /// <summary>Whoever goes on tapping doesn't rest. Otherwise the clock starts with the change to active alone, and he is idle for a moment between two taps.</summary>
    public bool MindsEachTap { get; init; }

    public static UserIdleDetect? instance => World.Only<UserIdleDetect>();

    public State state { get; private set; } = State.ACTIVE;
    public event Action? EnterIdleState, EnterActiveState;

    protected override void Created() => startTime = Clock.Now;

    protected override void Frame()
    {
        if (MindsEachTap && Input.IsAnythingDown)
            startTime = Clock.Now;
        if (Input.IsAnythingDown && state == State.IDLE)
        {
            (startTime, state) = (Clock.Now, State.ACTIVE);
            EnterActiveState?.Invoke();
        }
        else if (!Input.IsAnythingDown && state == State.ACTIVE && Clock.Now - startTime > idleTime)
        {
            state = State.IDLE;
            EnterIdleState?.Invoke();
        }
    }
}
