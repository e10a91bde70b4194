using System.Net;
using Microsoft.AspNetCore.Connections;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Connections that stand open, whether anything is asked on them or not. When there are too many, the machine that has most of
/// them loses its oldest: so nobody keeps others out, and whoever comes is heard.
/// </summary>
sealed class OpenLines(int most)
{
    readonly Dictionary<string, LinkedList<ConnectionContext>> machines = [];
    int count;

    public ConnectionDelegate Watch(ConnectionDelegate next) => async line =>
    {
        var machine = Addresses.SubscriberOf((line.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.Loopback);
        var place = new LinkedListNode<ConnectionContext>(line);
        Add(machine, place)?.Abort();
        try
        {
            await next(line);
        }
        finally
        {
            lock (machines)
                Remove(machine, place);
        }
    };

    /// <returns>Who has to go for it.</returns>
    ConnectionContext? Add(string machine, LinkedListNode<ConnectionContext> line)
    {
        lock (machines)
        {
            if (!machines.TryGetValue(machine, out var lines))
                machines[machine] = lines = [];
            lines.AddLast(line);
            if (++count <= most)
                return null;
            var (greediest, its) = machines.MaxBy(one => one.Value.Count);
            var oldest = its.First!;
            Remove(greediest, oldest);
            return oldest.Value;
        }
    }

    void Remove(string machine, LinkedListNode<ConnectionContext> line)
    {
        if (line.List is not { } lines)
            return;
        lines.Remove(line);
        count--;
        if (lines.Count == 0)
            machines.Remove(machine);
    }
}
