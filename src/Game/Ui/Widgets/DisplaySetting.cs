using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How good the picture is, and how large. Each choice acts at once.</summary>
public sealed class DisplaySetting : Column
{
    readonly DropDown size;
    readonly Toggle fullScreen, shadows, smoothEdges;
    readonly (int Width, int Height)[] sizes = [.. DisplaySettingsHelper.OfferedResolutions(Display.Resolutions).Select(one => (one.Width, one.Height))];

    /// <param name="tall">Of each line.</param>
    public DisplaySetting(float tall = SettingLine.Bare)
    {
        Gap = tall > SettingLine.Bare ? 10 : 6;
        Children =
        [
            new SettingLine("quality", new ThreeStateOptions { Name = "quality" }.As(out var _qualitySettings), tall),
            new SettingLine("window_size", new DropDown
            {
                Name = "window_size", Options = [.. sizes.Select(one => $"{one.Width} x {one.Height}")],
                Changed = chosen => Display.Resize(sizes[chosen].Width, sizes[chosen].Height, !Display.IsFullScreen && IsScreen(sizes[chosen])),
            }.As(out size), tall),
            SettingLine.Switch("full_screen", Display.IsFullScreen, on => Display.Resize(Display.Window.Width, Display.Window.Height, on), tall)
                .As(out var full),
            SettingLine.Switch("high_resolution", Display.IsFine, DisplaySettingsHelper.SetHighResolution, tall),
            SettingLine.Switch("shadows", Display.HasShadows, DisplaySettingsHelper.SetShadows, tall).As(out var shade),
            SettingLine.Switch("smooth_edges", Display.HasSmoothEdges, DisplaySettingsHelper.SetAntiAliasing, tall).As(out var smooth),
            SettingLine.Switch("high_frame_rate", SavedPreferences.HighFrameRate, on => SavedPreferences.HighFrameRate = on, tall),
            SettingLine.Switch("vertical_sync", Display.WaitsForScreen, DisplaySettingsHelper.SetVSync, tall),
        ];
        (fullScreen, shadows, smoothEdges) = ((Toggle)full.Control, (Toggle)shade.Control, (Toggle)smooth.Control);
        switch (SavedPreferences.GraphicsDetails)
        {
            case 0:
                _qualitySettings.SetLowQuality();
                break;
            case 1 or 2:
                _qualitySettings.SetMediumQuality();
                break;
            case 3:
                _qualitySettings.SetHightQuality();
                break;
        }
        _qualitySettings.QualityChanged += DisplaySettingsHelper.SetGraphicQuality;
        EachFrame(Follow);
    }

    /// <summary>No window is as large as that: with its border it wouldn't fit.</summary>
    static bool IsScreen((int, int) size) => size == (Display.Screen.Width, Display.Screen.Height);

    /// <summary>A quality sets switches, and the window is changed by its border and by F11 too. From the full screen every size leads back, also the one that it had before.</summary>
    void Follow()
    {
        foreach (var (toggle, isOn) in new[] { (fullScreen, Display.IsFullScreen), (shadows, Display.HasShadows), (smoothEdges, Display.HasSmoothEdges) })
            if (toggle.IsOn != isOn)
                toggle.SetQuietly(isOn);
        var (width, height) = Display.IsFullScreen ? (Display.Screen.Width, Display.Screen.Height) : Display.Window;
        size.Otherwise = $"{width} x {height}";
        var now = Display.IsFullScreen ? -1 : Array.IndexOf(sizes, Display.Window);
        if (size.Selected != now)
            size.SetQuietly(now);
    }
}
