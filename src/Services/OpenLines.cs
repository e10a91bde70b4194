using System.Net;
using Microsoft.AspNetCore.Connections;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Connections that stand open, whether anything is asked on them or not. When there are too many, the machine that has most of
/// them loses its oldest: so nobody keeps others out, and whoever comes is heard.
/// </summary>
sealed class OpenLines(int most, IReadOnlyCollection<IPAddress> proxies)
{
    /// <summary>New ones of each machine in ten seconds. With a certificate each costs a handshake, and thousands would take all the time there is.</summary>
    readonly Allowance comers = new(400, TimeSpan.FromSeconds(10));

    readonly Dictionary<string, LinkedList<ConnectionContext>> machines = [];
    int count;

    public ConnectionDelegate Watch(ConnectionDelegate next) => async line =>
    {
        var address = (line.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.Loopback;
        address = address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;
        var machine = Addresses.SubscriberOf(address);
        if (!IPAddress.IsLoopback(address) && !proxies.Contains(address) && !comers.Take(machine))
        {
            line.Abort();
            return;
        }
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
