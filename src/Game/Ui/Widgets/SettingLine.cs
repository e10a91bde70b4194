using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One setting: a thing, a word, and its switch or slider at the right.</summary>
public sealed class SettingLine : Row
{
    /// <summary>How high a line is: on a page of few, on one of many, and in a menu, where it is bare.</summary>
    public const float High = 74, Low = 50, Bare = 32;

    static readonly Surface plate = new()
    {
        Fill = 0x56509A, FillBelow = 0x3F3878, Corner = 18, Edge = 0x7E76C8, EdgeWidth = 2, Lip = 0x231E4A, LipHeight = 5, Shadow = 9, ShadowDrop = 4
    };

    static readonly Dictionary<string, string> pictures = new()
    {
        ["mouse_speed"] = "toy_setting_mouse", ["near_view"] = "toy_setting_glass", ["smart_cast"] = "toy_setting_target", ["stick"] = "toy_setting_stick",
        ["fixed_stick"] = "toy_setting_fixed_stick", ["quality"] = "toy_setting_painting", ["window_size"] = "toy_setting_window", ["full_screen"] = "toy_setting_screen",
        ["high_resolution"] = "toy_prize_hard", ["shadows"] = "toy_tree1", ["smooth_edges"] = "toy_apple", ["high_frame_rate"] = "toy_wheel", ["vertical_sync"] = "toy_bench",
        ["sound"] = "toy_bandstand", ["music"] = "toy_piano", ["narrator"] = "toy_mayor", ["ambience"] = "toy_fountain", ["voices"] = "toy_parrot", ["effects"] = "toy_bomb",
    };

    public SettingLine(string key, Element control, float tall = Bare)
    {
        var isBare = tall <= Bare;
        (Name, MinSize, Gap, Control) = ($"line of {key}", new(0, tall), isBare ? 14 : 16, control);
        var label = new Label
        {
            Key = key, Height = isBare ? tall : tall - 14, Fits = true, Overflow = isBare ? Overflow.Run : default, PassesPointer = true,
            Style = isBare ? Theme.Body : Theme.Body with { Size = 21, Weight = Weight.Black, LineHeight = 1.05f }
        };
        if (control is Toggle toggle)
            (label.Grow, Clicked) = (1, () => toggle.IsOn = !toggle.IsOn); // the whole line switches it
        else
            (label.Width, control.Grow) = (isBare ? 110 : 210, 1);
        Children = [label, control];
        if (isBare)
            return;
        (Back, Padding) = (plate, (tall + 26, 0, 22, 0));
        Put(new Image(Pictures.Find(pictures.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"SettingLine.pictures has none for {key}")))
        {
            IsFree = true, Dock = Dock.Left, Position = new(-tall - 12, 3), Size = new(tall + 8), PassesPointer = true
        });
        if (control is DropDown)
            control.Height = tall - 12;
    }

    /// <summary>What can be done with it.</summary>
    public Element Control { get; }

    public static SettingLine Switch(string key, bool isOn, Action<bool> changed, float tall = Bare)
    {
        var toggle = new CheckBoxCustom { Name = key };
        toggle.SetInitial(isOn);
        toggle.ChangeHappend += changed;
        return new(key, toggle, tall);
    }

    /// <param name="least">Where the slider ends.</param>
    public static SettingLine Volume(string key, float now, Action<float> changed, float tall, float least = SoundAndLanguage.silence)
    {
        var slider = SoundAndLanguage.Loudness(key, now, changed, least);
        var line = new SettingLine(key, slider, tall);
        line.Put(new ScrollBarValue(slider));
        return line;
    }
}
