using System.Collections.Concurrent;

namespace Ruckus.Services;

/// <summary>
/// A limit that makes wait rather than refuse: so many at once, from then on one after the other with a pause between them.
/// Only who would have to wait for too long is turned away.
/// </summary>
sealed class Turns(int atOnce, TimeSpan pause, TimeSpan longest, TimeProvider time)
{
    /// <summary>When each will have all of his turns again, in milliseconds.</summary>
    readonly ConcurrentDictionary<string, long> rested = [];

    /// <summary>Milliseconds after which those are forgotten who have all of theirs.</summary>
    const long tidy = 60_000;
    long tidied;

    /// <returns>Whether it came.</returns>
    public async Task<bool> Wait(string who)
    {
        var now = (long)time.GetElapsedTime(0).TotalMilliseconds;
        if (Interlocked.Exchange(ref tidied, now / tidy) != now / tidy)
            foreach (var one in rested)
                if (one.Value < now)
                    rested.TryRemove(one);
        var (free, wait) = (atOnce * (long)pause.TotalMilliseconds, 0L);
        rested.AddOrUpdate(who, _ => now + (long)pause.TotalMilliseconds, (_, at) =>
        {
            var next = Math.Max(now, at) + (long)pause.TotalMilliseconds;
            wait = next - now - free;
            return wait > longest.TotalMilliseconds ? at : next;
        });
        if (wait > longest.TotalMilliseconds)
            return false;
        if (wait > 0)
            await Task.Delay(TimeSpan.FromMilliseconds(wait), time);
        return true;
    }
}
