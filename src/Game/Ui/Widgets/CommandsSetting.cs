using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the player steers and sees. Each choice acts at once.</summary>
public sealed class CommandsSetting : Column
{
    /// <param name="tall">Of each line.</param>
    public CommandsSetting(float tall = SettingLine.Bare)
    {
        Gap = 10;
        Children =
        [
            new SettingLine("mouse_speed", new Slider
            {
                Name = "mouse_speed", Min = 0.1f, Max = 1, Value = SavedPreferences.MouseSensitivityFactor,
                Changed = value => SavedPreferences.MouseSensitivityFactor = value,
            }, tall),
            SettingLine.Switch("near_view", SavedPreferences.CameraZoom, on => SavedPreferences.CameraZoom = on, tall),
            SettingLine.Switch("smart_cast", SavedPreferences.SmartCast, on => SavedPreferences.SmartCast = on, tall).As(out var smartCast),
            SettingLine.Switch("stick", SavedPreferences.UsesStick, on => GameVars.PlayerUseJoystick = SavedPreferences.UsesStick = on, tall).As(out var stick),
            SettingLine.Switch("fixed_stick", SavedPreferences.FixedJoystick, on => SavedPreferences.FixedJoystick = on, tall),
        ];
        EachFrame(() =>
        {
            Follow(smartCast, SavedPreferences.SmartCast); // lessons have their own
            Follow(stick, SavedPreferences.UsesStick); // the right mouse button and a second finger change it too
        });
    }

    static void Follow(SettingLine line, bool isOn)
    {
        if (line.Control is Toggle toggle && toggle.IsOn != isOn)
            toggle.SetQuietly(isOn);
    }
}
