using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What both older panels of options have in common. Whoever opens them finds everything as it is now.</summary>
public abstract class OlderOptions : SlidingPanel
{
    protected readonly Toggle sounds, music, fullScreen, textures, smartCast, clickLeftRight, antiAliasing, vSync;
    protected readonly DropDown resolution;
    readonly Slider sensitivitySlider;
    readonly Label sensitivityValueLabel;

    protected OlderOptions(string name) : base(name)
    {
        Dock = Dock.Centre;
        Children =
        [
            new Row
            {
                Gap = 20, Align = Align.Start, Scale = new(HubCanvas.IsNarrow ? 0.84f : 1),
                Children =
                [
                    Card(Switch("sound", changeSoundsOnOff).As(out sounds), Switch("music", musicStatus).As(out music),
                        Switch("full_screen", ToggleFullscreen).As(out fullScreen),
                        new DropDown
                        {
                            Name = "older resolution", Changed = chosen => Apply(availableResolutions[chosen]),
                        }.As(out resolution),
                        Switch("older_textures", null).As(out textures)),
                    Card(Switch("smart_cast", changeSmartCast).As(out smartCast), Switch("older_click", changeClick).As(out clickLeftRight),
                        Switch("smooth_edges", OnAntiAliasingChange).As(out antiAliasing), Switch("vertical_sync", null).As(out vSync),
                        new Label { Key = "older_pointer", Style = Theme.Small },
                        new Row
                        {
                            Gap = 10,
                            Children =
                            [
                                new Slider
                                {
                                    Name = "older sensitivity", Grow = 1, Changed = OnSensitivityChange,
                                }.As(out sensitivitySlider),
                                new Label { Width = 50 }.As(out sensitivityValueLabel),
                            ],
                        },
                        new ExitGame { Height = 48 }),
                ],
            },
        ];
        Add<Filling>();
    }

    protected IReadOnlyList<Resolution> availableResolutions { get; private set; } = [];

    protected static Column Card(params Element[] lines) => new()
    {
        Width = 380, Back = Theme.Panel, Padding = (24, 22), Gap = 14, Children = lines,
    };

    /// <param name="changed">Null for what can only be read here.</param>
    protected static Toggle Switch(string key, Action<bool>? changed)
    {
        var toggle = new CheckBoxCustom { Name = $"older {key}", Key = key, IsUsable = changed is not null };
        toggle.SetInitial(false);
        toggle.ChangeHappend += changed ?? (_ => { });
        (toggle.Caption.Fits, toggle.Caption.Overflow) = (true, Overflow.Run);
        return toggle;
    }

    /// <summary>Nobody is told of what is only shown.</summary>
    public virtual void updateStates()
    {
        listAvailableResolution();
        sounds.Set(!GameVars.muteSound, sendCallback: false);
        fullScreen.Set(Display.IsFullScreen, sendCallback: false);
        textures.Set(SavedPreferences.Textures, sendCallback: false);
        smartCast.Set(SavedPreferences.SmartCast, sendCallback: false);
        clickLeftRight.Set(SavedPreferences.ClickRight, sendCallback: false);
        antiAliasing.Set(SavedPreferences.AntiAliasing, sendCallback: false);
        vSync.Set(SavedPreferences.VSync, sendCallback: false);
        sensitivitySlider.SetQuietly(SavedPreferences.MouseSensitivityFactor);
        ShowSensitivity(sensitivitySlider.Value);
    }

    /// <summary>Resolutions shaped like the screen, but for the usual small one; none where there is no choice.</summary>
    public void listAvailableResolution()
    {
        availableResolutions = Display.Resolutions.Count < 2 ? []
            : [.. DisplaySettingsHelper.OfferedResolutions(Display.Resolutions).Where(one => !isResolutionDisabled(one))];
        resolution.Options = [.. availableResolutions.Select(one => $"{one.Width} x {one.Height}")];
        resolution.SetActive(availableResolutions.Count > 0);
        resolution.Set(resolution.Options.ToList().IndexOf($"{Display.Window.Width} x {Display.Window.Height}"));
    }

    public static bool isResolutionDisabled(Resolution one) => (one.Width, one.Height) == (1280, 720);

    static void Apply(Resolution one) => Display.Resize(one.Width, one.Height, Display.IsFullScreen);

    public virtual void changeSoundsOnOff(bool on) => GameVars.muteSound = !on;
    public abstract void musicStatus(bool on);

    public virtual void ToggleFullscreen(bool on)
    {
        Display.Resize(Display.Window.Width, Display.Window.Height, on);
        resolution.IsUsable = on;
    }

    public void exitFullScreenModeFromExcape() => fullScreen.IsOn = false;
    public void changeSmartCast(bool on) => SavedPreferences.SmartCast = on;
    public void changeClick(bool on) => SavedPreferences.ClickRight = on;
    public void OnAntiAliasingChange(bool on) => DisplaySettingsHelper.SetAntiAliasing(on);

    public void OnSensitivityChange(float value) => ShowSensitivity(SavedPreferences.MouseSensitivityFactor = Math.Max(value, 0.1f));

    void ShowSensitivity(float value) => sensitivityValueLabel.Text = string.Format(CultureInfo.InvariantCulture, "{0:0.00}", value * 4);

    sealed class Filling : ElementComponent
    {
        protected override void Enabled()
        {
            base.Enabled();
            ((OlderOptions)Element).updateStates();
        }
    }
}
