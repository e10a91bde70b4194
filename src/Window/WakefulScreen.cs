using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Ruckus.Engine;
using Tmds.DBus.Protocol;

namespace Ruckus.Window;

/// <summary>Keeps the screen from going dark while the game is in front: who watches a battle presses nothing for minutes.</summary>
static partial class WakefulScreen
{
    /// <summary>What asks for it: it holds as long as this lives. Windows needs none.</summary>
    static IDisposable? asking;

    internal static void Open()
    {
        Application.FocusChanged += Keep;
        Keep(Application.IsFocused);
    }

    internal static void Close()
    {
        Application.FocusChanged -= Keep;
        Keep(false);
    }

    static void Keep(bool isOn)
    {
        const uint fromNowOn = 0x80000000, screen = 2;
        (asking as Process)?.Kill();
        asking?.Dispose();
        asking = null;
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(isOn ? fromNowOn | screen : fromNowOn);
        else if (isOn)
            asking = OperatingSystem.IsMacOS() ? AskMac() : AskDesktop();
    }

    /// <summary>It ends with this program, however that ends.</summary>
    static Process? AskMac()
    {
        try
        {
            return Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);
        }
        catch (Win32Exception error)
        {
            Log.Info($"The screen may go dark: {error.Message}");
            return null;
        }
    }

    /// <summary>A Linux desktop listens over D-Bus, and forgets it when the connection ends.</summary>
    static DBusConnection? AskDesktop()
    {
        if (DBusAddress.Session is not { } bus)
            return null;
        var connection = new DBusConnection(bus);
        _ = Task.Run(async () =>
        {
            try
            {
                await connection.ConnectAsync();
                await connection.CallMethodAsync(Call(connection));
            }
            catch (Exception error) when (error is DBusExceptionBase or IOException or ObjectDisposedException)
            {
                Log.Info($"The screen may go dark: {error.Message}");
            }
        });
        return connection;

        static MessageBuffer Call(DBusConnection connection)
        {
            const string service = "org.freedesktop.ScreenSaver", place = "/org/freedesktop/ScreenSaver";
            using var call = connection.GetMessageWriter();
            call.WriteMethodCallHeader(service, place, service, "Inhibit", "ss");
            call.WriteString("Ruckus");
            call.WriteString("A match is watched");
            return call.CreateMessage();
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);
}
