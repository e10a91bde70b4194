namespace Ruckus.Services;

/// <summary>So much is at work at a time, and the rest waits. Those who wait take turns, however much each of them wants.</summary>
public sealed class FairQueue(int atOnce)
{
    readonly Dictionary<string, Queue<TaskCompletionSource>> waiting = [];
    readonly Queue<string> turns = [];
    int free = atOnce;

    public async Task<T> Run<T>(string who, Func<Task<T>> work)
    {
        if (Enqueue(who) is { } turn)
            await turn.Task;
        try
        {
            return await work();
        }
        finally
        {
            // Whom it wakes may take the processor at once: nobody must wait for the lock then.
            Next()?.SetResult();
        }
    }

    /// <returns>What to wait for; nothing while there is room.</returns>
    TaskCompletionSource? Enqueue(string who)
    {
        lock (turns)
        {
            if (free > 0)
            {
                free--;
                return null;
            }
            if (!waiting.TryGetValue(who, out var its))
            {
                waiting[who] = its = [];
                turns.Enqueue(who);
            }
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            its.Enqueue(turn);
            return turn;
        }
    }

    TaskCompletionSource? Next()
    {
        lock (turns)
        {
            if (!turns.TryDequeue(out var who))
            {
                free++;
                return null;
            }
            var its = waiting[who];
            var next = its.Dequeue();
            if (its.Count > 0)
                turns.Enqueue(who);
            else
                waiting.Remove(who);
            return next;
        }
    }
}
