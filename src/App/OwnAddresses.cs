using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Ruckus.App;

/// <summary>Where others in its networks reach this machine: what an operator tells his friends.</summary>
static class OwnAddresses
{
    internal static IPAddress[] All => Of(AddressFamily.InterNetwork) is { Length: > 0 } usual ? usual : Of(AddressFamily.InterNetworkV6);

    static IPAddress[] Of(AddressFamily family) => [.. NetworkInterface.GetAllNetworkInterfaces()
        .Where(one => one.OperationalStatus == OperationalStatus.Up && one.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .SelectMany(one => one.GetIPProperties().UnicastAddresses).Select(one => one.Address)
        .Where(one => one.AddressFamily == family && !one.IsIPv6LinkLocal)];
}
