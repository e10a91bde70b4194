using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which machines have a cut-out in their screen, and how far it reaches. The first entry stands for all that aren't named.</summary>
public static class DeviceInfo
{
    public enum DeviceNames { iPhoneX, iPhoneXR, iPhoneXS, iPhoneXSMax, iPhone11, iPhone11Pro, iPhone11ProMax, Unknown }
    public enum NotchOrientation { left, right, bottom, top }

    /// <param name="deviceString">A part of the machine's model.</param>
    public sealed record DeviceData(DeviceNames deviceName, string deviceString, float notchSize, float bottomNotchSize, NotchOrientation notch);

    public const string fileName = "deviceNotch";
    const string product = "/sys/class/dmi/id/product_name";

    /// <summary>What the machine calls itself. Only some tell.</summary>
    public static Func<string> Model { get; set; } = () => File.Exists(product) ? File.ReadAllText(product).Trim() : "";

    public static DeviceData? currentDevice { get; private set; }

    /// <summary>Chooses this machine's entry. A table with a fault counts as none.</summary>
    public static void SetupDeviceData()
    {
        try
        {
            currentDevice = GetDeviceType([.. Json.Parse(Resources.Text(fileName) ?? "[]").Select(Read)]);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            currentDevice = new(DeviceNames.Unknown, "Unknown", 0, 0, NotchOrientation.left);
        }
        (Device.NotchSize, Device.BottomNotchSize) = (currentDevice.notchSize, currentDevice.bottomNotchSize);
    }

    static DeviceData GetDeviceType(DeviceData[] all)
    {
        var model = Model();
        return Array.Find(all, one => model.Contains(one.deviceString, StringComparison.Ordinal)) ?? all.First();
    }

    static DeviceData Read(Json entry) => new((DeviceNames)entry["deviceName"].Int, entry["deviceString"].Text, entry["notchSize"].Float,
        entry["bottomNotchSize"].Float, Enum.Parse<NotchOrientation>(entry["notchOrientation"].Text));
}
