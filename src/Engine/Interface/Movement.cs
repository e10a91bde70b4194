namespace Ruckus.Engine;

/// <summary>How a movement runs from its begin to its end.</summary>
public enum Ease { Linear, In, Out, InOut, Overshoot, Bounce }

/// <summary>A movement under way.</summary>
public sealed class Movement
{
    internal Element Of = null!;
    internal Action<float> Apply = null!;
    internal Action? Done;
    internal Ease Ease;
    internal float Length, Passed;
    internal bool InGameTime;

    public bool IsDone { get; internal set; }

    /// <summary>Leaves things as they are; what should have come afterwards doesn't.</summary>
    public void Stop() => IsDone = true;
}
