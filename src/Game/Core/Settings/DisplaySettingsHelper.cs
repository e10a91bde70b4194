using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How good the picture is and how large the window: what the player chooses acts at once, and is there again the next time.</summary>
public static class DisplaySettingsHelper
{
    internal const string width = "WindowWidth", height = "WindowHeight", fullScreen = "FullScreen", follows = "SwitchesFollowQuality";

    /// <summary>How the window was left, if it has ever been open.</summary>
    public static (int Width, int Height)? LastWindow =>
        Preferences.Has(width) && Preferences.Has(height) ? (Preferences.GetInt(width), Preferences.GetInt(height)) : null;

    /// <summary>Everything as it was left.</summary>
    public static void Restore()
    {
        SettingsForGPU(Display.Graphics);
        if (!Preferences.Has(follows)) // older programs left the switches on where the quality had neither
        {
            SavedPreferences.RTShadows &= SavedPreferences.GraphicsDetails > 0;
            SavedPreferences.AntiAliasing &= SavedPreferences.GraphicsDetails == 3;
            Preferences.SetInt(follows, 1);
        }
        SetGraphicsDetails(SavedPreferences.GraphicsDetails);
        SetHighFrameRate(SavedPreferences.HighFrameRate);
        SetHighResolution(Preferences.GetInt(Tags.HIGHRES, 1) == 1);
        SetShadows(SavedPreferences.RTShadows);
        SetVSync(SavedPreferences.VSync);
        SetAntiAliasing(SavedPreferences.AntiAliasing);
    }

    /// <summary>What suits a graphics chip, where the player has chosen nothing yet.</summary>
    public static void SettingsForGPU(string chip)
    {
        var table = JsonHelper.FromJson<HCLmodel>(Resources.Text("zqk-hcl") ?? "[]");
        var row = Array.Find(table, one => one.gpu == chip) ?? Array.Find(table, one => one.gpu == "unknown") ?? new();
        if (!Preferences.Has(Tags.GRAPHICSDETAILSLEVEL))
            SavedPreferences.GraphicsDetails = row.graphics_details;
        if (!Preferences.Has(Tags.HIFRAMERATE))
            SavedPreferences.HighFrameRate = row.high_frame_rate;
        if (!Preferences.Has(Tags.HIGHRES))
            SavedPreferences.HighRes = row.high_resolution;
        if (!Preferences.Has(Tags.RTSHADOWS))
            SavedPreferences.RTShadows = row.real_time_shadow;
    }

    /// <summary>Resolutions shaped like the screen, the largest first. The smallest of several isn't worth it.</summary>
    public static IEnumerable<Resolution> OfferedResolutions(IReadOnlyList<Resolution> supported)
    {
        if (supported.Count < 2)
            return supported;
        var shape = ShapeOf(supported[^1]);
        return supported.Skip(1).Reverse().Where(one => ShapeOf(one) == shape);

        static decimal ShapeOf(Resolution one) => Math.Round((decimal)one.Width / one.Height, 2);
    }

    /// <summary>The whole screen, if it was left so.</summary>
    public static void RestoreFullScreen()
    {
        if (Preferences.GetInt(fullScreen) == 1)
            Display.Resize(Display.Window.Width, Display.Window.Height, isFullScreen: true);
    }

    /// <summary>Notes what has become of the window, whoever changed it.</summary>
    public static void KeepWindow()
    {
        var isFull = Display.IsFullScreen;
        if (isFull != (Preferences.GetInt(fullScreen) == 1))
            Preferences.SetInt(fullScreen, isFull ? 1 : 0);
        if (isFull || Display.Window == LastWindow)
            return;
        Preferences.SetInt(width, Display.Window.Width);
        Preferences.SetInt(height, Display.Window.Height);
    }

    /// <param name="level">0 is plain, 1 and 2 are medium, 3 is the best. Others change nothing.</param>
    public static void SetGraphicsDetails(int level)
    {
        if (level is < 0 or > 3)
            return;
        var isBest = level == 3;
        (GameVars.wAmbient, GameVars.wVignette) = (AmbientOf(level), isBest);
        Display.Quality = isBest ? 2 : Math.Min(level, 1);
        SavedPreferences.GraphicsDetails = level == 2 ? 1 : level;
    }

    /// <summary>Of the three that players choose from. It sets the switches as well; who turns one on again has that in any quality.</summary>
    public static void SetGraphicQuality(ThreeStateOptions.Quality quality)
    {
        SetGraphicsDetails(quality == ThreeStateOptions.Quality.HIGH ? 3 : (int)quality);
        SetShadows(quality > ThreeStateOptions.Quality.LOW);
        SetAntiAliasing(quality == ThreeStateOptions.Quality.HIGH);
    }

    internal static int AmbientOf(int level) => level == 3 ? 3 : 0;

    /// <summary>60 pictures a second, or 30. The player's choice is for matches: the town always has the most.</summary>
    public static void SetHighFrameRate(bool high) => Limit(high ? 60 : 30);

    public static void SetFrameRateOfTown() => Limit(GameVars.targetFrameRate);

    /// <summary>Whoever measures has none.</summary>
    static void Limit(int rate)
    {
        if (Display.FrameRate > 0)
            Display.FrameRate = rate;
    }

    /// <summary>All pixels of the window, or half as many each way.</summary>
    public static void SetHighResolution(bool high)
    {
        Display.IsFine = high;
        SavedPreferences.HighRes = high;
    }

    public static void SetShadows(bool on)
    {
        Display.HasShadows = on;
        SavedPreferences.RTShadows = on;
    }

    public static void SetAntiAliasing(bool on)
    {
        Display.HasSmoothEdges = on;
        SavedPreferences.AntiAliasing = on;
    }

    public static void SetVSync(bool on)
    {
        Display.WaitsForScreen = on;
        SavedPreferences.VSync = on;
    }
}
