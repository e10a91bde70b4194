using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets so many through in a time, for each who asks.</summary>
public sealed class RateLimit(int count, double seconds)
{
    readonly Dictionary<object, Queue<double>> passed = [];

    public bool Allows(object who)
    {
        if (!passed.TryGetValue(who, out var times))
            passed[who] = times = new(count);
        while (times.Count > 0 && Clock.Now - times.Peek() >= seconds)
            times.Dequeue();
        if (times.Count >= count)
            return false;
        times.Enqueue(Clock.Now);
        return true;
    }

    public void Forget(object who) => passed.Remove(who);
}
