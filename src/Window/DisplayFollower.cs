using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Opens the window, and does with it what the game asks of its <see cref="Display"/>.</summary>
static class DisplayFollower
{
    static readonly (int Width, int Height)[] sizes =
    [
        (1024, 768), (1280, 720), (1280, 800), (1366, 768), (1440, 900), (1600, 900), (1680, 1050), (1920, 1080), (1920, 1200),
        (2560, 1080), (2560, 1440), (2560, 1600), (3440, 1440), (3840, 1600), (3840, 2160),
    ];

    static bool isFullScreen, waitsForScreen;

    public static void Open(int width, int height, bool isFine)
    {
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        OpeningFaults.Watch(GameWindow.Failed);
        Raylib.InitWindow(width, height, "Ruckus");
        OpeningFaults.Leave();
        if (!Raylib.IsWindowReady())
            GameWindow.Failed("No window could be opened.");
        Raylib.SetWindowMinSize(1024, 576);
        ShowPicture();
        Raylib.SetExitKey(KeyboardKey.Null);
        Gl.Open();
        (isFullScreen, waitsForScreen) = (false, false);
        if (!Gl.HasCard)
            KeptMemory.Use();

        var monitor = Raylib.GetCurrentMonitor();
        Display.Graphics = Gl.Renderer;
        Display.Screen = new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor), Math.Max(Raylib.GetMonitorRefreshRate(monitor), 30));
        Display.Resolutions =
        [
            .. sizes.Where(size => size.Width <= Display.Screen.Width && size.Height <= Display.Screen.Height
                && size != (Display.Screen.Width, Display.Screen.Height))
                .Select(size => new Resolution(size.Width, size.Height, Display.Screen.Rate)),
            Display.Screen,
        ];
        Display.Dpi = 96 * Raylib.GetWindowScaleDPI().X;
        Effort.Begin(Gl.HasCard || isFine);
        Measure();
    }

    /// <summary>In the window's corner and in the bar. A Mac takes that of the program.</summary>
    static void ShowPicture()
    {
        using var file = typeof(DisplayFollower).Assembly.GetManifestResourceStream("Ruckus.png")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        var picture = Raylib.LoadImageFromMemory(".png", bytes);
        Raylib.SetWindowIcon(picture);
        Raylib.UnloadImage(picture);
    }

    /// <summary>As large as the display enlarges everything else, and no larger than there is room.</summary>
    public static void Suit(bool isNew)
    {
        var size = new Vector2(Display.Window.Width, Display.Window.Height);
        var suited = Fitted(isNew ? size * Enlarged : size);
        if (suited != size)
            Place(suited);
    }

    /// <summary>A Mac counts in points, which are enlarged already.</summary>
    static float Enlarged => OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().X;

    static Vector2 Screen => new(Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));

    static Vector2 Fitted(Vector2 size)
    {
        const int bars = 80; // the window's own and the system's
        var room = (Screen - new Vector2(0, bars * Enlarged)) / size;
        return size * Math.Min(1, Math.Min(room.X, room.Y));
    }

    /// <summary>In the middle of the screen: from where it was, a larger one would reach beyond it.</summary>
    static void Place(Vector2 size)
    {
        var corner = Raylib.GetMonitorPosition(Raylib.GetCurrentMonitor()) + (Screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    /// <summary>Once for each picture.</summary>
    public static void Follow()
    {
        if (Display.IsFullScreen != isFullScreen)
        {
            var size = Size;
            Raylib.ToggleBorderlessWindowed();
            isFullScreen = Display.IsFullScreen;
            AwaitOther(size);
        }
        if (Display.Wanted is { } wanted && !isFullScreen && wanted != (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()))
            Place(Fitted(new(wanted.Width, wanted.Height)));
        Display.Wanted = null;
        if (Display.WaitsForScreen != waitsForScreen)
        {
            waitsForScreen = Display.WaitsForScreen;
            if (waitsForScreen)
                Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else
                Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }
        Measure();
    }

    /// <summary>Keeps to the number of pictures that the game wants in a second, and listens meanwhile.</summary>
    public static void Wait(double last)
    {
        const double moment = 0.003;
        if (Display.FrameRate <= 0)
            return;
        for (var due = last + 1.0 / Math.Min(Display.FrameRate, Effort.MostPictures); Raylib.GetTime() < due; Listener.Poll())
            Raylib.WaitTime(Math.Min(due - Raylib.GetTime(), moment));
    }

    static Vector2 Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>The system changes the window a moment after it is asked to. A picture before that would stand in a corner of it.</summary>
    static void AwaitOther(Vector2 size)
    {
        const double patience = 0.5, moment = 0.005;
        for (var end = Raylib.GetTime() + patience; Size == size && Raylib.GetTime() < end; Listener.Poll())
            Raylib.WaitTime(moment);
    }

    static void Measure()
    {
        Canvas.Window = Size;
        if (!isFullScreen && !Raylib.IsWindowMinimized())
            Display.Window = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }
}
