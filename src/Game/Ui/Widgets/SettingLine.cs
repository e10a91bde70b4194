using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One setting: a thing, a word, and its switch or slider at the right.</summary>
public sealed class SettingLine : Row
{
    const float high = 74, low = 50;

    static readonly Surface plate = new()
    {
        Fill = 0x56509A, FillBelow = 0x3F3878, Corner = 18, Edge = 0x7E76C8, EdgeWidth = 2, Lip = 0x231E4A, LipHeight = 5, Shadow = 9, ShadowDrop = 4
    };

    static readonly Dictionary<string, string> pictures = new()
    {
        ["mouse_speed"] = "setting_mouse", ["near_view"] = "setting_glass", ["smart_cast"] = "setting_target", ["stick"] = "setting_stick",
        ["fixed_stick"] = "setting_fixed_stick", ["quality"] = "setting_painting", ["window_size"] = "setting_window", ["full_screen"] = "setting_screen",
        ["high_resolution"] = "prize_hard", ["shadows"] = "tree1", ["smooth_edges"] = "apple", ["high_frame_rate"] = "wheel", ["vertical_sync"] = "bench",
        ["sound"] = "bandstand", ["music"] = "piano", ["narrator"] = "mayor", ["ambience"] = "fountain", ["voices"] = "parrot", ["effects"] = "bomb",
    };

    /// <param name="isLow">Where there are many of them.</param>
    public SettingLine(string key, Element control, bool isLow = false)
    {
        var (tall, isSwitch) = (isLow ? low : high, control is Toggle);
        (Height, Back, Gap, Padding) = (tall, plate, 16, (tall + 26, 0, 22, 0));
        var label = new Label
        {
            Key = key, Height = tall - 14, Fits = true, PassesPointer = true, Style = Theme.Body with { Size = 21, Weight = Weight.Black, LineHeight = 1.05f }
        };
        if (isSwitch)
            label.Grow = 1;
        else
            (label.Width, control.Grow) = (210, 1);
        if (control is DropDown)
            control.Height = tall - 12;
        Children =
        [
            new Image(Pictures.Find($"toy_{pictures[key]}"))
            {
                IsFree = true, Dock = Dock.Left, Position = new(-tall - 12, 3), Size = new(tall + 8), PassesPointer = true
            },
            label, control,
        ];
        if (control is Toggle toggle)
            Clicked = () => toggle.IsOn = !toggle.IsOn;
        Control = control;
    }

    /// <summary>What can be done with it.</summary>
    public Element Control { get; }

    /// <summary>The whole line switches it.</summary>
    public static SettingLine Switch(string key, bool isOn, Action<bool> changed, bool isLow = false)
    {
        var toggle = new CheckBoxCustom { Name = key };
        toggle.SetInitial(isOn);
        toggle.ChangeHappend += changed;
        return new(key, toggle, isLow);
    }

    public static SettingLine Volume(string key, float now, Action<float> changed)
    {
        var slider = SoundAndLanguage.Loudness(key, now, changed);
        var line = new SettingLine(key, slider, isLow: true);
        line.Put(new ScrollBarValue(slider));
        return line;
    }
}
