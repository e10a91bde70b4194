using System.Diagnostics.CodeAnalysis;

namespace Ruckus.Engine;

/// <summary>
/// Anything that can be destroyed while others still hold it. From then on it compares as missing:
/// <c>unit != null</c> is false. Patterns and <c>?.</c> don't ask this question; <see cref="EngineObjects.OrNull"/> helps there.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    /// <summary>Goes at the end of this step; until then it takes part as before.</summary>
    internal bool IsDoomed;

    /// <summary>Leaves the play for good right now, its last hooks are running.</summary>
    internal bool IsDying;

    public static bool operator ==([NotNullWhen(true)] EngineObject? a, [NotNullWhen(true)] EngineObject? b)
    {
        if (a is null || a.IsDestroyed)
            return b is null || b.IsDestroyed;
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // Lists and tables go on finding a destroyed object, so that it can be taken out of them.
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class EngineObjects
{
    /// <summary>The object, or null when it is destroyed, for use before <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? item) where T : EngineObject => item is null || item.IsDestroyed ? null : item;
}
