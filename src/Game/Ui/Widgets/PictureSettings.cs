using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How good the picture is, and how large. Each choice acts at once.</summary>
public sealed class PictureSettings : Column
{
    static readonly string[] qualities = ["quality_low", "quality_medium", "quality_high"];

    readonly DropDown size;
    readonly Toggle fullScreen;
    readonly (int Width, int Height)[] sizes = [.. DisplaySettingsHelper.OfferedResolutions(Display.Resolutions).Select(one => (one.Width, one.Height))];

    public PictureSettings()
    {
        Gap = 6;
        Children =
        [
            SoundAndLanguage.Line("quality", new DropDown
            {
                Name = "quality", HasKeys = true, Options = qualities, Selected = Display.Quality,
                Changed = chosen => DisplaySettingsHelper.SetGraphicsDetails(chosen == Display.HighestQuality ? 3 : chosen),
            }),
            SoundAndLanguage.Line("window_size", new DropDown
            {
                Name = "window_size", Options = [.. sizes.Select(one => $"{one.Width} x {one.Height}")],
                Changed = chosen => Display.Resize(sizes[chosen].Width, sizes[chosen].Height, isFullScreen: false),
            }.As(out size)),
            Switch("full_screen", Display.IsFullScreen, on => Display.Resize(Display.Window.Width, Display.Window.Height, on)).As(out fullScreen),
            Switch("high_resolution", Display.IsFine, DisplaySettingsHelper.SetHighResolution),
            Switch("shadows", Display.HasShadows, DisplaySettingsHelper.SetShadows),
            Switch("smooth_edges", Display.HasSmoothEdges, DisplaySettingsHelper.SetAntiAliasing),
            Switch("high_frame_rate", Display.FrameRate != 30, DisplaySettingsHelper.SetHighFrameRate),
            Switch("vertical_sync", Display.WaitsForScreen, DisplaySettingsHelper.SetVSync),
        ];
        Add<Follower>().Settings = this;
    }

    internal static Toggle Switch(string key, bool isOn, Action<bool> changed)
    {
        var toggle = new CheckBoxCustom { Name = key, Key = key };
        toggle.SetInitial(isOn);
        toggle.ChangeHappend += changed;
        (toggle.Caption.Fits, toggle.Caption.Overflow) = (true, Overflow.Run);
        return toggle;
    }

    /// <summary>The window is changed by its border and by F11 too.</summary>
    sealed class Follower : ElementComponent
    {
        public PictureSettings Settings = null!;

        protected override void Frame()
        {
            if (Settings.fullScreen.IsOn != Display.IsFullScreen)
                Settings.fullScreen.SetQuietly(Display.IsFullScreen);
            Settings.size.Otherwise = $"{Display.Window.Width} x {Display.Window.Height}";
            var now = Array.IndexOf(Settings.sizes, Display.Window);
            if (Settings.size.Selected != now)
                Settings.size.SetQuietly(now);
        }
    }
}
