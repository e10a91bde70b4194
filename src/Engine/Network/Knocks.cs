namespace Ruckus.Engine;

/// <summary>
/// Those who have knocked at a <see cref="Door"/> and wait for a key. The machines take turns, however often each knocks: a flood fills
/// only its own place, and there chance decides who stays. It never takes up more room than that. Any thread may use it.
/// </summary>
sealed class Knocks
{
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
            if (others.Exists(one => one.Tag == visitor.Tag))
                return;
            if (others.Count < mostAtOne)
                others.Add(visitor);
            else
                others[Random.Shared.Next(mostAtOne)] = visitor;
        }
    }

    internal bool TryTake(out Visitor visitor)
    {
        lock (turns)
        {
            visitor = null!;
            if (!turns.TryDequeue(out var place))
                return false;
            var its = waiting[place];
            visitor = its[0];
            its.RemoveAt(0);
            if (its.Count > 0)
                turns.Enqueue(place);
            else
                waiting.Remove(place);
            return true;
        }
    }
}
