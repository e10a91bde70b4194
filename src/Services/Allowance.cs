using System.Collections.Concurrent;

namespace Ruckus.Services;

/// <summary>How often each may do something within a span of time.</summary>
sealed class Allowance(int times, TimeSpan span)
{
    readonly ConcurrentDictionary<string, (long Span, int Used)> used = [];

    public bool Take(string who)
    {
        var now = Environment.TickCount64 / (long)span.TotalMilliseconds;
        if (used.Count > 100_000)
            foreach (var (old, last) in used)
                if (last.Span != now)
                    used.TryRemove(old, out _);
        return used.AddOrUpdate(who, _ => (now, 1), (_, known) => known.Span == now ? (now, known.Used + 1) : (now, 1)).Used <= times;
    }
}
