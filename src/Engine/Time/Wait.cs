namespace Ruckus.Engine;

/// <summary>What a routine yields to wait. A value without state: it may be kept and yielded many times.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Steps, Seconds, RealSeconds, EndOfStep, CollisionStep, Until, Routine }

    internal readonly Kind What;
    internal readonly double Amount;
    internal readonly object? For;

    Wait(Kind what, double amount = 0, object? @for = null) => (What, Amount, For) = (what, amount, @for);

    /// <summary>Until the next step, or the next drawn frame for what lies under a canvas.</summary>
    public static readonly Wait Next = new(Kind.Steps, 1);
    public static readonly Wait EndOfStep = new(Kind.EndOfStep);
    public static readonly Wait CollisionStep = new(Kind.CollisionStep);

    /// <summary>Made in step 100, a wait of 3 steps goes on in step 103. One of 0 steps doesn't wait.</summary>
    public static Wait Steps(int count) => new(Kind.Steps, Math.Max(0, count));

    /// <summary>Seconds of game time, counted from when the routine's wait before was due; 0 s waits for the next step.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until the test holds; goes on at once when it does already.</summary>
    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);

    /// <summary>Until another routine has ended, by itself or stopped. <c>yield return Run(Other());</c> says the same.</summary>
    public static Wait Until(Routine routine) => new(Kind.Routine, 0, routine);

    public static implicit operator Wait(Routine routine) => Until(routine);
}
