using System.Diagnostics;

namespace Ruckus.Services;

/// <summary>
/// Something that may be dear to work out: the longer it takes, the longer it is kept. Whoever finds it old gets it all the
/// same, and has it worked out anew meanwhile; only when it is very old does he wait.
/// </summary>
/// <param name="seconds">It is never kept for longer.</param>
sealed class Remembered<T>(GameClock clock, int seconds, Func<Task<T>> work) where T : class
{
    /// <summary>An answer is kept for so many times of what it took; so many times older, nobody wants it any more.</summary>
    const int worth = 200, tooOld = 4;

    sealed record Answer(Task<T> Task, long Begun, Stopwatch Took);

    readonly Lock gate = new();
    Answer? last, next;

    public Task<T> Get()
    {
        lock (gate)
        {
            if (next is { Task.IsCompletedSuccessfully: true })
                (last, next) = (next, null);
            var (age, lifetime) = last is null ? (0, 0) : (clock.Seconds - last.Begun, Math.Min(seconds, last.Took.Elapsed.TotalSeconds * worth));
            if (last != null && age <= lifetime)
                return last.Task;
            if (next is null or { Task.IsCompleted: true })
                next = Begin();
            return last != null && age <= tooOld * lifetime ? last.Task : next.Task;
        }
    }

    Answer Begin()
    {
        var watch = Stopwatch.StartNew();
        return new(Task.Run(async () =>
        {
            var result = await work();
            watch.Stop();
            return result;
        }), clock.Seconds, watch);
    }

    /// <summary>As it is known, for who can't wait; null before the first time.</summary>
    public T? Known => Get() is { IsCompletedSuccessfully: true } known ? known.Result : last?.Task.Result;
}
