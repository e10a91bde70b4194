using System.Collections.Concurrent;

namespace Ruckus.Services;

/// <summary>How often each may do something within a span of time.</summary>
sealed class Allowance(int times, TimeSpan span, TimeProvider time)
{
    readonly ConcurrentDictionary<string, (long Span, int Used)> used = [];
    long tidied;

    public bool Take(string who)
    {
        var now = (long)(time.GetElapsedTime(0) / span);
        // Once a span, however many there are: whoever comes with a hundred thousand names makes nobody wait.
        if (Interlocked.Exchange(ref tidied, now) != now)
            foreach (var one in used)
                if (one.Value.Span != now)
                    used.TryRemove(one);
        return used.AddOrUpdate(who, _ => (now, 1), (_, known) => known.Span == now ? (now, known.Used + 1) : (now, 1)).Used <= times;
    }
}
