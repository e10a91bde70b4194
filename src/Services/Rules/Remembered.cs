namespace Ruckus.Services;

/// <summary>Something that is dear to work out. Whoever finds it old gets it all the same, and has it worked out anew meanwhile.</summary>
sealed class Remembered<T>(GameClock clock, int seconds, Func<Task<T>> work) where T : class
{
    /// <summary>So many times older, nobody wants it any more.</summary>
    const int tooOld = 4;

    readonly Lock gate = new();
    Task<T>? last, next;
    long lastBegun, nextBegun;

    public Task<T> Get()
    {
        lock (gate)
        {
            if (next is { IsCompletedSuccessfully: true })
                (last, lastBegun, next) = (next, nextBegun, null);
            var age = clock.Seconds - lastBegun;
            if (last != null && age <= seconds)
                return last;
            if (next is null or { IsCompleted: true })
                (next, nextBegun) = (Task.Run(work), clock.Seconds);
            return last != null && age <= tooOld * seconds ? last : next;
        }
    }

    /// <summary>As it is known, for who can't wait; null before the first time.</summary>
    public T? Known => Get() is { IsCompletedSuccessfully: true } known ? known.Result : last?.Result;
}
