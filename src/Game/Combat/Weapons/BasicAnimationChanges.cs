namespace Ruckus.Game;

/// <summary>Other basic-attack animations for a series of strikes.</summary>
public sealed class OnceShootChangeAnimation(params string[] animations) : IChangerBasicAnimationStrategy
{
    int next;
    public string? Next() => next < animations.Length ? animations[next++] : null;
    public void ForceBackToStandardSet() => next = animations.Length;
}

/// <summary>Other basic-attack animations for good.</summary>
public sealed class PermanentChangeAnimation(params string[] animations) : IChangerBasicAnimationStrategy
{
    int next;
    public string? Next() => animations[next++ % animations.Length];
    public void ForceBackToStandardSet() { }
}
