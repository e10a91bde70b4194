using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The game's window: keys and pointer go in, pictures come out.</summary>
public static class GameWindow
{
    static Painter painter = null!;
    static double last;

    /// <summary>What draws the scene.</summary>
    public static SceneView View { get; private set; } = null!;

    /// <summary>Draws less when the machine can't keep up, and more when it easily can.</summary>
    public static bool Adapts { get; set; } = true;

    /// <summary>What takes a while and can go on while the program does other things.</summary>
    public static void Prepare() => VirtualScreen.Prepare();

    /// <summary>
    /// Where no window can be opened, with a line for developers. It ends the program: the library
    /// would go on without a window, and crash.
    /// </summary>
    public static Action<string> Failed { get; set; } = why =>
    {
        Console.Error.WriteLine(why);
        Environment.Exit(1);
    };

    /// <summary>A program has one window; opening it again changes nothing.</summary>
    /// <param name="isFine">Draws as well as it can, however long that takes: for pictures to keep.</param>
    /// <param name="isForPlayer">Somebody wants to see it. Otherwise a virtual screen serves where there is no display.</param>
    public static void Open(int width, int height, bool isFine = false, bool isForPlayer = false)
    {
        if (Raylib.IsWindowReady())
            return;
        if (!isForPlayer)
            VirtualScreen.Enter();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        DisplayFollower.Open(width, height, isFine);
        ShortClicks.Open();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error); // a machine without loudspeakers is no fault
        Speaker.Open();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Animation.IsSeen = true;
        Picture.Read = Textures.Read;
        (Typing.ReadClipboard, Typing.WriteClipboard) = (() => Raylib.GetClipboardText_() ?? "", Raylib.SetClipboardText);
        Application.KeepPicture = Keep;
        Application.Notices = DesktopNotices.Open();
        Application.Battery = Battery.Level;
        if (isForPlayer)
            WakefulScreen.Open();
        (painter, View) = (new(), new());
        last = Raylib.GetTime();
    }

    /// <summary>Gives the window a size that suits the player's display.</summary>
    /// <param name="isNew">Nobody has chosen one yet.</param>
    public static void Suit(bool isNew) => DisplayFollower.Suit(isNew);

    /// <summary>One picture, and the world steps that were due before it.</summary>
    public static void Turn()
    {
        Listener.Listen();
        Cleaning.Use();
        DisplayFollower.Wait(last);
        var now = Raylib.GetTime();
        var seconds = Math.Min(now - last, 0.25);
        last = now;
        DisplayFollower.Follow();
        Effort.Follow(Camera.Main);
        World.Play(seconds);
        View.Move(Clock.Delta);
        Speaker.Follow();
        Draw();
        World.EndFrame();
        if (Adapts)
            Effort.Adapt(Raylib.GetTime() - now);
    }

    /// <summary>One world step, as fast as it goes, and no picture.</summary>
    public static void TurnUnseen()
    {
        World.Turn();
        View.Move(Clock.Delta);
    }

    /// <summary>Draws what is there now, with everything that belongs to it.</summary>
    public static void Show()
    {
        do
            Draw();
        while (View.OwesPortraits);
    }

    /// <summary>Keeps what is to be seen now. It is drawn for that: what has been handed over may be gone, and perhaps nothing was drawn yet.</summary>
    static bool Keep(string file)
    {
        Paint();
        Rlgl.DrawRenderBatchActive();
        return Save(file);
    }

    /// <summary>Keeps the picture in the window as a file.</summary>
    /// <returns>False if it could not be written.</returns>
    public static unsafe bool Save(string file)
    {
        var isKept = true;
        var (width, height, size) = ((int)Canvas.Window.X, (int)Canvas.Window.Y, 0);
        var pixels = Rlgl.ReadScreenPixels(width, height);
        fixed (byte* type = ".png"u8)
        {
            var image = new Raylib_cs.Image { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var bytes = Raylib.ExportImageToMemory(image, (sbyte*)type, &size);
            try
            {
                // On Windows the library itself finds no folder with letters of other countries.
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
                File.WriteAllBytes(file, new ReadOnlySpan<byte>(bytes, size));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                isKept = false;
                Log.Error($"The picture {file} could not be written: {error.Message}");
            }
            Raylib.MemFree(bytes);
        }
        Raylib.MemFree(pixels);
        return isKept;
    }

    public static void Close()
    {
        Application.Quit();
        WakefulScreen.Close();
        Speaker.Close();
        ShortClicks.Close();
        Raylib.CloseWindow();
        VirtualScreen.End();
    }

    static void Draw()
    {
        Paint();
        Raylib.EndDrawing();
        View.Tell("handing over");
    }

    static void Paint()
    {
        View.Tell("world");
        View.TakePortraits(4);
        View.Tell("portraits");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib.GetColor(Daylight.Now.Horizon << 8 | 255));
        // Each camera does this for itself, but a scene may have none.
        Rlgl.Viewport(0, 0, (int)Canvas.Window.X, (int)Canvas.Window.Y);
        var from = int.MinValue;
        foreach (var camera in Canvas.IsSceneHidden ? [] : Camera.Running)
        {
            if (camera.Order > from)
                painter.Show(from, camera.Order);
            from = camera.Order;
            View.Draw(camera);
        }
        painter.Show(from);
        View.Tell("interface");
    }
}
