using System.Globalization;
using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>How full the machine's battery is, on Linux and Windows.</summary>
static partial class Battery
{
    const string supplies = "/sys/class/power_supply";

    /// <returns>From 0 to 1; 0 without a battery, or where nobody tells.</returns>
    internal static float Level()
    {
        if (OperatingSystem.IsWindows())
            return GetSystemPowerStatus(out var power) && power.Percent <= 100 ? power.Percent / 100f : 0;
        if (!OperatingSystem.IsLinux() || !Directory.Exists(supplies))
            return 0;
        try
        {
            return Directory.EnumerateDirectories(supplies).Select(Of).FirstOrDefault(level => level > 0);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return 0; // it has just been taken out
        }
    }

    /// <summary>Mice and headphones have batteries of their own.</summary>
    static float Of(string supply)
    {
        return Read("type") == "Battery" && Read("scope") != "Device" && int.TryParse(Read("capacity"), CultureInfo.InvariantCulture, out var percent)
            ? Math.Clamp(percent / 100f, 0, 1) : 0;

        string Read(string name) => Path.Join(supply, name) is var file && File.Exists(file) ? File.ReadAllText(file).Trim() : "";
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetSystemPowerStatus(out PowerStatus status);

    struct PowerStatus
    {
        public byte OnLine, Flags, Percent, Saves;
        public uint Seconds, FullSeconds;
    }
}
