using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>
/// Clicks that are over before anybody looks, as touchpads, remote desktops and scripts make them: the window's library
/// keeps only the last state of a button. The X server tells of them all the same.
/// </summary>
static partial class ShortClicks
{
    const int generic = 35, wentDown = 15, wentUp = 16, allMasters = 1;

    /// <summary>Milliseconds. A longer one is only overlooked by a picture that takes as long; otherwise it was meant for somebody else.</summary>
    const long usual = 200;

    /// <summary>By the server's numbers: from 1, with the middle button before the right one.</summary>
    static readonly Button[] buttons = new Button[4];

    static nint server;
    static bool hasCounts;
    static long lastLook = Environment.TickCount64, longest = usual;

    struct Button
    {
        /// <summary>Times it went down that the library hasn't told of yet.</summary>
        public int Untold;
        public long DownAt;
        public bool WasShort, WasAskedFor;
    }

    internal static void Open()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                WindowsClicks.Open();
            for (var i = 1; i < buttons.Length && OperatingSystem.IsMacOS(); i++)
            {
                MacClicks.News(i); // what was before doesn't count
                hasCounts = true;
            }
            if (!OperatingSystem.IsLinux())
                return;
            var (major, minor, mask) = (2, 2, 1 << wentDown | 1 << wentUp);
            server = OpenDisplay(0);
            if (server == 0)
                return;
            if (QueryVersion(server, ref major, ref minor) != 0)
                Close();
            else
                unsafe
                {
                    _ = SelectEvents(server, DefaultRootWindow(server), new() { Device = allMasters, Length = sizeof(int), Bits = &mask }, 1);
                }
        }
        catch (TypeLoadException) // a library, or what is wanted of it, isn't there
        {
            Close();
        }
    }

    internal static void Close()
    {
        if (server != 0)
            _ = CloseDisplay(server);
        server = 0;
    }

    /// <summary>Before the buttons are asked for, each time after the library has looked at its events.</summary>
    internal static void Read()
    {
        var now = Environment.TickCount64;
        (longest, lastLook) = (Math.Max(usual, now - lastLook), now);
        for (var i = 1; i < buttons.Length && hasCounts; i++)
        {
            var (down, up) = MacClicks.News(i);
            if (down > 0)
                Note(ref buttons[i], isDown: true, Environment.TickCount64);
            if (up > 0)
                Note(ref buttons[i], isDown: false, Environment.TickCount64);
        }
        while (server != 0 && Pending(server) > 0)
        {
            _ = NextEvent(server, out var news);
            if (news.Type != generic || GetEventData(server, ref news) == 0)
                continue;
            var raw = Marshal.PtrToStructure<RawEvent>(news.Data);
            if (raw.Button is > 0 and < 4)
                Note(ref buttons[raw.Button], news.What == wentDown, raw.Time);
            FreeEventData(server, ref news);
        }
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].Untold = Math.Max(0, buttons[i].Untold);
    }

    /// <summary>True when a click of this button was overlooked. What has only just happened may still reach the library.</summary>
    internal static bool Missed(int number, bool isTold)
    {
        if (OperatingSystem.IsWindows())
            return WindowsClicks.Missed(number, isTold);
        ref var button = ref buttons[number];
        if (isTold)
            button.Untold--;
        if (button.Untold <= 0 || !button.WasShort)
            return button.WasAskedFor = false;
        if (!button.WasAskedFor)
            return !(button.WasAskedFor = true);
        (button.Untold, button.WasAskedFor) = (0, false);
        return true;
    }

    static void Note(ref Button button, bool isDown, long time)
    {
        if (isDown)
            (button.Untold, button.DownAt, button.WasShort) = (button.Untold + 1, time, false);
        else if (!(button.WasShort = time - button.DownAt < longest))
            button.Untold = 0;
    }

    // ---- the X server's own forms

    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Server;
        public int Extension, What;
        public uint Cookie;
        public nint Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Server;
        public int Extension, What;
        public nint Time;
        public int Device, Source, Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    unsafe struct EventMask
    {
        public int Device, Length;
        public int* Bits;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);
    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint server);
    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint DefaultRootWindow(nint server);
    [LibraryImport("libX11.so.6", EntryPoint = "XPending")]
    private static partial int Pending(nint server);
    [LibraryImport("libX11.so.6", EntryPoint = "XNextEvent")]
    private static partial int NextEvent(nint server, out Event news);
    [LibraryImport("libX11.so.6", EntryPoint = "XGetEventData")]
    private static partial int GetEventData(nint server, ref Event news);
    [LibraryImport("libX11.so.6", EntryPoint = "XFreeEventData")]
    private static partial void FreeEventData(nint server, ref Event news);
    [LibraryImport("libXi.so.6", EntryPoint = "XIQueryVersion")]
    private static partial int QueryVersion(nint server, ref int major, ref int minor);
    [LibraryImport("libXi.so.6", EntryPoint = "XISelectEvents")]
    private static partial int SelectEvents(nint server, nint window, in EventMask mask, int count);
}
