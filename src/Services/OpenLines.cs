using System.Net;
using Microsoft.AspNetCore.Connections;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Connections that stand open, whether anything is asked on them or not.</summary>
sealed class OpenLines(int most, IReadOnlyCollection<IPAddress> proxies)
{
    /// <summary>New ones of each machine in ten seconds. With a certificate each costs a handshake, and thousands would take all the time there is.</summary>
    readonly Allowance comers = new(400, TimeSpan.FromSeconds(10));

    readonly Shares lines = new(most);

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
        var place = lines.Take(machine, 1, line.Abort);
        try
        {
            await next(line);
        }
        finally
        {
            lines.GiveBack(place);
        }
    };
}
