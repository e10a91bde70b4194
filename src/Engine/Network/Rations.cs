namespace Ruckus.Engine;

/// <summary>
/// So many bytes a second for all clients of a machine together. Questions are short and answers may be long: without this, anybody
/// could draw as much as the server's line carries, over many connections. Whatever is too much comes later, and nothing is lost.
/// </summary>
sealed class Rations(double most)
{
    /// <summary>Seconds that are saved up for those who all come at once.</summary>
    const double saved = 5;
    const int few = 1000;

    readonly Dictionary<int, double> usedUpTo = [];
    int many = few;

    internal bool AreUsedUp(int machine, double now) => usedUpTo.GetValueOrDefault(machine, double.NegativeInfinity) > now;

    internal void Use(int machine, int bytes, double now)
    {
        if (usedUpTo.Count > many)
        {
            foreach (var (one, _) in usedUpTo.Where(one => one.Value < now - saved))
                usedUpTo.Remove(one);
            many = Math.Max(few, 2 * usedUpTo.Count);
        }
        usedUpTo[machine] = Math.Max(usedUpTo.GetValueOrDefault(machine, double.NegativeInfinity), now - saved) + bytes / most;
    }
}
