using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets so many through in a time, for each who asks.</summary>
public sealed class RateLimit(int count, double seconds)
{
    /// <summary>Forgets whoever is gone.</summary>
    readonly ConditionalWeakTable<object, Queue<double>> passed = [];

    public bool Allows(object who)
    {
        if (!WouldAllow(who))
            return false;
        passed.GetOrCreateValue(who).Enqueue(Clock.Now);
        return true;
    }

    public bool WouldAllow(object who)
    {
        var times = passed.GetOrCreateValue(who);
        while (times.Count > 0 && Clock.Now - times.Peek() >= seconds)
            times.Dequeue();
        return times.Count < count;
    }
}
