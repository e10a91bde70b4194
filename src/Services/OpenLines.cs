using System.Net;
using Microsoft.AspNetCore.Connections;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Connections that stand open, whether anything is asked on them or not.</summary>
sealed class OpenLines(int most, IReadOnlyCollection<IPAddress> proxies, TimeProvider time)
{
    /// <summary>Seconds in which whoever has come says something.</summary>
    const double patience = 10;

    /// <summary>
    /// New ones of each machine that say something. With a certificate each costs a handshake, and thousands would take all the time there is.
    /// Others may share its address, so they wait rather than being turned away.
    /// </summary>
    readonly Turns comers = new(400, TimeSpan.FromMilliseconds(10), TimeSpan.FromSeconds(8), time);

    readonly Shares lines = new(most);

    public ConnectionDelegate Watch(ConnectionDelegate next) => async line =>
    {
        var address = (line.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.Loopback;
        address = address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;
        var machine = Addresses.SubscriberOf(address);
        var place = lines.Take(machine, 1, line.Abort);
        try
        {
            if (IPAddress.IsLoopback(address) || proxies.Contains(address) || await Speaks(line) && await comers.Wait(machine))
                await next(line);
        }
        finally
        {
            lines.GiveBack(place);
        }
    };

    static async Task<bool> Speaks(ConnectionContext line)
    {
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(patience));
        try
        {
            var said = await line.Transport.Input.ReadAsync(end.Token);
            line.Transport.Input.AdvanceTo(said.Buffer.Start); // and is read again by whom it is for
            return !said.Buffer.IsEmpty;
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)
        {
            return false;
        }
    }
}
