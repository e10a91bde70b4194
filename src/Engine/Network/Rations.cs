namespace Ruckus.Engine;

/// <summary>
/// So many bytes a second for all who share a connection to the network. Questions are short and answers may be long: without this, anybody
/// could draw as much as the server's own line carries. Whatever is too much comes later, and nothing is lost. Any thread may use it.
/// </summary>
public sealed class Rations(double most)
{
    /// <summary>Seconds that are saved up for those who all come at once.</summary>
    const double saved = 5;
    const int few = 1000;

    readonly Dictionary<int, double> usedUpTo = [];
    int many = few;

    /// <summary>Seconds until there is something for them again.</summary>
    public double PauseOf(int who, double now)
    {
        lock (usedUpTo)
            return Math.Max(0, usedUpTo.GetValueOrDefault(who, double.NegativeInfinity) - now);
    }

    /// <summary>
    /// Sets something aside before it is sent, for thousands may ask at the same moment. What of it isn't needed is given back as a negative <see cref="Use"/>.
    /// </summary>
    /// <returns>Seconds until it is their turn.</returns>
    public double Reserve(int who, long bytes, double now)
    {
        lock (usedUpTo)
        {
            var pause = PauseOf(who, now);
            Use(who, bytes, now);
            return pause;
        }
    }

    public void Use(int who, long bytes, double now)
    {
        lock (usedUpTo)
        {
            if (usedUpTo.Count > many)
            {
                foreach (var (one, _) in usedUpTo.Where(one => one.Value < now - saved))
                    usedUpTo.Remove(one);
                many = Math.Max(few, 2 * usedUpTo.Count);
            }
            usedUpTo[who] = Math.Max(usedUpTo.GetValueOrDefault(who, double.NegativeInfinity), now - saved) + bytes / most;
        }
    }
}
