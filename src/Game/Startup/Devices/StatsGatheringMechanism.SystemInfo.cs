using System.Globalization;
using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Game;

// What kind of machine this is, for developers.
partial class StatsGatheringMechanism
{
    /// <summary>In one line, every value as text.</summary>
    public static string getSystemInfo()
    {
        const string graphics = "OpenGL 3.3";
        const int megabyte = 1 << 20;
        var (screen, window, room) = (Display.Screen, Display.Window, ClientRoomCommunicator.Instance.OrNull()?.gameServerEndPoint);
        (string Key, object Value)[] facts =
        [
            ("playerID", GameVars.playerID), ("playerName", FacebookManager.myName), ("operatingSystem", RuntimeInformation.OSDescription),
            ("processorType", RuntimeInformation.ProcessArchitecture), ("processorCount", Environment.ProcessorCount),
            ("systemMemorySize", GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / megabyte), ("deviceType", "Desktop"),
            ("deviceUniqueIdentifier", Environment.MachineName), ("ipAddress", $"{room?.Address}"), ("listenPort", room?.Port ?? 0),
            ("graphicsDeviceName", Display.Graphics), ("graphicsDeviceVendor", Display.Graphics.Split(' ')[0]), ("graphicsMemorySize", "unknown"),
            ("graphicsDeviceVersion", graphics), ("currentResolution", $"{screen.Width}x{screen.Height}"), ("refreshRate", screen.Rate),
            ("currentWidth", window.Width), ("currentHeight", window.Height), ("orientation", window.Width < window.Height ? "Portrait" : "Landscape"),
            ("fullScreen", Display.IsFullScreen), ("dpi", Display.Dpi), ("lockCursor", false), ("showCursor", true), ("graphicsPixelFillrate", "unknown"),
            ("graphicsShaderLevel", graphics), ("supportsComputeShaders", false), ("supportsImageEffects", true), ("supportsRenderTextures", true),
            ("supportsRenderToCubemap", true), ("supportsInstancing", true), ("supportsShadows", true), ("supportsStencil", true),
            ("supportsLocationService", false),
        ];
        var info = new Json();
        foreach (var (key, value) in facts)
            info[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        return info.ToString();
    }
}
