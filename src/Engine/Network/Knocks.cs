namespace Ruckus.Engine;

/// <summary>
/// Those who have knocked at a <see cref="Door"/> and wait for a key. The machines take turns, however often each knocks: a flood fills
/// only its own place, and there chance decides who stays. It never takes up more room than that. Any thread may use it.
/// </summary>
sealed class Knocks
{
    /// <summary>Seconds of silence after which nobody waits any more: clients say it again twice a second.</summary>
    const double patience = 2;

    const int places = 1024, mostAtOne = 32;

    readonly Dictionary<int, List<Visitor>> waiting = [];
    readonly Queue<int> turns = [];

    internal bool IsEmpty => turns.Count == 0;

    internal void Add(Visitor visitor)
    {
        // Which machines share a place differs from one process to the next, so that nobody can choose his neighbour.
        var place = Addresses.MachineOf(visitor.Address) & places - 1;
        lock (turns)
        {
            if (!waiting.TryGetValue(place, out var others))
            {
                waiting[place] = others = [];
                turns.Enqueue(place);
            }
            if (others.Find(one => one.Tag == visitor.Tag) is { } same)
                same.KnockedAt = visitor.KnockedAt;
            else if (others.Count < mostAtOne)
                others.Add(visitor);
            else
                others[Random.Shared.Next(mostAtOne)] = visitor;
        }
    }

    internal bool TryTake(double now, out Visitor visitor)
    {
        lock (turns)
            while (turns.TryDequeue(out var place))
            {
                var its = waiting[place];
                visitor = its[0];
                its.RemoveAt(0);
                if (its.Count > 0)
                    turns.Enqueue(place);
                else
                    waiting.Remove(place);
                if (now - visitor.KnockedAt < patience)
                    return true;
            }
        visitor = null!;
        return false;
    }
}
