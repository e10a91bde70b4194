namespace Ruckus.Engine;

/// <summary>A size in pixels, and how often a second the screen can show another picture.</summary>
public readonly record struct Resolution(int Width, int Height, int Rate = 60);

/// <summary>The player's screen. The game says what it would like; a window does it, and tells what there is.</summary>
public static class Display
{
    // ---- what there is

    /// <summary>Name of the graphics card, or of what stands in for it; empty without a window.</summary>
    public static string Graphics { get; internal set; } = "";

    /// <summary>The whole screen, and everything it can be set to, the smallest first.</summary>
    public static Resolution Screen { get; internal set; } = new(1280, 720);
    public static IReadOnlyList<Resolution> Resolutions { get; internal set; } = [new(1280, 720)];
    public static float Dpi { get; internal set; } = 96;

    /// <summary>Size of the window while it doesn't fill the screen.</summary>
    public static (int Width, int Height) Window { get; internal set; } = (1280, 720);

    // ---- what the game would like

    public const int HighestQuality = 2;

    /// <summary>From 0, plain, to <see cref="HighestQuality"/>. A machine that can't keep up gets less by itself.</summary>
    public static int Quality { get; set; } = HighestQuality;

    /// <summary>Without them, everything that moves has a round spot beneath it.</summary>
    public static bool HasShadows { get; set; } = true;
    public static bool HasSmoothEdges { get; set; } = true;

    /// <summary>The scene is drawn with every pixel of the window; otherwise with half as many each way. The interface always stays sharp.</summary>
    public static bool IsFine { get; set; } = true;

    /// <summary>How often the portraits that are taken from now on are halved; 0 leaves them whole.</summary>
    public static int TextureLimit { get; set; }
    public const int HighestTextureLimit = 3;

    /// <summary>Pictures change only while the screen takes a break between two.</summary>
    public static bool WaitsForScreen { get; set; }

    /// <summary>Pictures a second at most; 0 for as many as there can be.</summary>
    public static int FrameRate { get; set; } = 60;

    public static bool IsFullScreen { get; private set; }

    /// <summary>The size that the window shall get, until it has it.</summary>
    internal static (int Width, int Height)? Wanted { get; set; }

    /// <summary>Gives the window another size, or the whole screen whatever size is given.</summary>
    public static void Resize(int width, int height, bool isFullScreen)
    {
        IsFullScreen = isFullScreen;
        Wanted = (width, height);
    }

    internal static void Reset() =>
        (Quality, HasShadows, HasSmoothEdges, IsFine, TextureLimit, WaitsForScreen, FrameRate, IsFullScreen,
            Wanted) = (HighestQuality, true, true, true, 0, false, 60, false, null);
}
