using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets so many through in a time, for each object that asks. Numbers and other values are for <see cref="RateLimits{T}"/>: they are a new object each time.</summary>
public sealed class RateLimit(int count, double seconds)
{
    /// <summary>Forgets whoever is gone.</summary>
    readonly ConditionalWeakTable<object, Queue<double>> passed = [];

    public bool Allows<T>(T who) where T : class
    {
        if (!WouldAllow(who))
            return false;
        passed.GetOrCreateValue(who).Enqueue(Clock.Now);
        return true;
    }

    public bool WouldAllow<T>(T who) where T : class
    {
        var times = passed.GetOrCreateValue(who);
        while (times.Count > 0 && Clock.Now - times.Peek() >= seconds)
            times.Dequeue();
        return times.Count < count;
    }
}
