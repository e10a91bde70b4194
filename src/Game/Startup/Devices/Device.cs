using System.Net.NetworkInformation;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is asked of the machine: its network and disk before a download, and its screen.</summary>
public static class Device
{
    public enum Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }

    /// <summary>A desktop has a network or none; what it costs is nobody's to know.</summary>
    public static Func<Reachability> Network { get; set; } = () => NetworkInterface.GetIsNetworkAvailable() || IsHere
        ? Reachability.ReachableViaLocalAreaNetwork : Reachability.NotReachable;

    /// <summary>Megabytes that are left on the disk of the data folder.</summary>
    public static Func<int> FreeSpace { get; set; } = () =>
    {
        Directory.CreateDirectory(Files.Folder);
        return (int)Math.Min(int.MaxValue, new DriveInfo(Path.GetFullPath(Files.Folder)).AvailableFreeSpace >> 20);
    };

    /// <summary>How far cut-outs reach into the screen, from its sides and from its lower edge, in units of the canvas.</summary>
    public static float NotchSize { get; set; }
    public static float BottomNotchSize { get; set; }

    /// <summary>The services run on this machine: no network is needed.</summary>
    static bool IsHere => Uri.TryCreate(GameVars.ASSETS_URL, UriKind.Absolute, out var address)
        && address.IsLoopback;
}
