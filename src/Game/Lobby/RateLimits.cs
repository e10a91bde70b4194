using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets so many through in a time, for each value: an address, or who asks whom.</summary>
sealed class RateLimits<T>(int count, double seconds) where T : notnull
{
    const int few = 10_000;

    /// <summary>So many are looked through for those who are long gone: not at each question, or these would take the longer the more there are.</summary>
    int many = few;

    readonly Dictionary<T, (double Since, int Count)> passed = [];

    internal bool WouldAllow(T who) => CountOf(who) < count;

    internal bool Allows(T who)
    {
        var before = CountOf(who);
        if (before >= count)
            return false;
        if (passed.Count > many)
        {
            foreach (var old in passed.Keys)
                if (CountOf(old) == 0)
                    passed.Remove(old);
            many = Math.Max(few, 2 * passed.Count);
        }
        passed[who] = (before == 0 ? Clock.Now : passed[who].Since, before + 1);
        return true;
    }

    internal void Forget(T who) => passed.Remove(who);

    int CountOf(T who) => passed.TryGetValue(who, out var its) && Clock.Now - its.Since < seconds ? its.Count : 0;
}
