using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the player steers and sees. Each choice acts at once.</summary>
public sealed class ControlSettings : Column
{
    public ControlSettings()
    {
        Gap = 10;
        Children =
        [
            SoundAndLanguage.Line("mouse_speed", new Slider
            {
                Name = "mouse_speed", Min = 0.1f, Max = 1, Value = SavedPreferences.MouseSensitivityFactor,
                Changed = value => SavedPreferences.MouseSensitivityFactor = value,
            }),
            PictureSettings.Switch("near_view", SavedPreferences.CameraZoom, on => SavedPreferences.CameraZoom = on),
            PictureSettings.Switch("smart_cast", SavedPreferences.SmartCast, on => SavedPreferences.SmartCast = on),
            PictureSettings.Switch("stick", SavedPreferences.UsesStick, on => GameVars.PlayerUseJoystick = SavedPreferences.UsesStick = on),
            PictureSettings.Switch("fixed_stick", SavedPreferences.FixedJoystick, on => SavedPreferences.FixedJoystick = on),
        ];
    }
}
