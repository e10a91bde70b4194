using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Ruckus.App;

/// <summary>Where others in its networks reach this machine: what an operator tells his friends.</summary>
static class OwnAddresses
{
    internal static IPAddress[] All => [.. NetworkInterface.GetAllNetworkInterfaces()
        .Where(one => one.OperationalStatus == OperationalStatus.Up && one.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .SelectMany(one => one.GetIPProperties().UnicastAddresses).Select(one => one.Address)
        .Where(one => one.AddressFamily == AddressFamily.InterNetwork)];
}
