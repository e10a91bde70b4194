using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>A screen in memory for machines without a display, so that pictures can be taken there too.</summary>
static partial class VirtualScreen
{
    const string packages = "xvfb libgl1 libglx-mesa0 libgl1-mesa-dri";

    static Process? screen;

    static bool IsNeeded => OperatingSystem.IsLinux() && !Has("DISPLAY") && !Has("WAYLAND_DISPLAY");

    /// <summary>Begins to start one if there is no display. That takes a moment, in which other things can be done.</summary>
    public static void Prepare()
    {
        if (screen is not null || !IsNeeded)
            return;
        // A driver that draws on the processor may free memory into which its own drawing thread still writes. It does without one, if that is
        // said while nothing else reads the environment.
        _ = SetVariable("LP_NUM_THREADS", "0", 0);
        try
        {
            screen = Start();
        }
        catch (Win32Exception)
        {
            Install();
            screen = Start();
        }
    }

    /// <summary>Moves to the virtual screen, unless there is a real one.</summary>
    public static void Enter()
    {
        Prepare();
        if (screen is null)
            return;
        var number = screen.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The virtual screen did not start: {screen.StandardError.ReadToEnd()}");
        _ = SetVariable("DISPLAY", ":" + number, 1);
    }

    public static void End()
    {
        if (screen?.WaitForExit(1000) == false)
            screen.Kill();
        screen = null;
    }

    static bool Has(string name) => Environment.GetEnvironmentVariable(name) is not (null or "");

    // It looks for a free number by itself and ends when its only guest has left, also when that one crashed.
    static Process Start() => Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -terminate -nolisten tcp -screen 0 3840x2160x24")
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
    })!;

    static void Install()
    {
        if (!File.Exists("/usr/bin/apt-get"))
            throw new PlatformNotSupportedException("There is no display. Xvfb, with an OpenGL driver that needs no graphics card, would serve as one.");
        Console.Error.WriteLine($"There is no display: installing a virtual one ({packages}).");
        var sudo = Environment.IsPrivilegedProcess ? "" : "sudo ";
        using var work = Process.Start("sh", ["-c", $"({sudo}apt-get update && {sudo}apt-get install -y --no-install-recommends {packages}) > /dev/null"]);
        work.WaitForExit();
    }

    // The window's library doesn't see what .NET keeps as its own copy of the environment.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
