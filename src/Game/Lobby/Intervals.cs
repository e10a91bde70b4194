/*
 * Remembers when each key was last let through and refuses it until the interval is over.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the same two through only once in so many seconds.</summary>
sealed class Intervals<T>(double seconds) where T : notnull
{
    const int many = 10_000;

    readonly Dictionary<T, double> last = [];

    internal bool HavePassed(T two) => !last.TryGetValue(two, out var at) || Clock.Now - at >= seconds;

    internal bool Allow(T two)
    {
        // A refused try doesn't prolong the wait: with 5 seconds and a pass at 100, 104 is refused
        // and 105 allowed.
        if (!HavePassed(two))
            return false;
        if (last.Count > many)
            foreach (var (old, at) in last)
                if (Clock.Now - at >= seconds)
                    last.Remove(old);
        last[two] = Clock.Now;
        return true;
    }

    internal void Forget(T two) => last.Remove(two);
}
