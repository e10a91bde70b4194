namespace Ruckus.Services;

/// <summary>Each may do so many things at a time. What goes beyond that waits, and keeps nobody else waiting.</summary>
sealed class Queues(int atOnce)
{
    readonly Dictionary<string, (SemaphoreSlim Free, int Present)> queues = [];

    public async Task<T> Run<T>(string who, Func<Task<T>> work, CancellationToken gone)
    {
        SemaphoreSlim free;
        lock (queues)
        {
            (free, var present) = queues.TryGetValue(who, out var known) ? known : (new(atOnce), 0);
            queues[who] = (free, present + 1);
        }
        try
        {
            await free.WaitAsync(gone);
            try
            {
                return await work();
            }
            finally
            {
                free.Release();
            }
        }
        finally
        {
            lock (queues)
                if (queues[who].Present == 1)
                    queues.Remove(who);
                else
                    queues[who] = (free, queues[who].Present - 1);
        }
    }
}
