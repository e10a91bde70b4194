using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's settings. Whoever depends on one hears of each change at once.</summary>
public static class SavedPreferences
{
    public static event Action<bool>? SmartCastChanged, ClickRightChanged, CameraLockChanged, CameraZoomChanged;
    public static event Action<bool>? RTShadowsChanged, FrameRateChanged, HighResChanged, FixedJoystickChanged;
    public static event Action<float>? MouseSensitivityFactorChanged, NarataorValueChanged, MusicValueChanged, SoundValueChanged;
    public static event Action<float>? AmbienceValueChanged, VoicesValueChanged, SfxValueChanged, MainMusicValueChanged;
    public static event Action<int>? GraphicsDetailsChanged;

    /// <summary>Written by the automatic choice of quality.</summary>
    public static bool Textures => IsOn("QualityLevel", true);

    public static bool SmartCast
    {
        get => IsOn(Tags.SMARTCAST, true);
        set
        {
            taught.Remove(Tags.SMARTCAST); // whoever finds the switch during a lesson means it for later too
            Set(Tags.SMARTCAST, value, SmartCastChanged);
        }
    }

    /// <summary>Stored, but out of use: the left button never walks.</summary>
    public static bool ClickRight
    {
        get => false;
        set => Set(Tags.CLICK_RIGHT, value, ClickRightChanged);
    }

    public static float MouseSensitivityFactor
    {
        get => Preferences.GetFloat(Tags.MOUSE_SENS_FACTOR, 0.5f);
        set => Set(Tags.MOUSE_SENS_FACTOR, value, MouseSensitivityFactorChanged);
    }

    public static bool VSync
    {
        get => IsOn(Tags.V_SYNC, true);
        set => Set(Tags.V_SYNC, value, null);
    }

    public static bool AntiAliasing
    {
        get => IsOn(Tags.ANTI_ALIASING, true);
        set => Set(Tags.ANTI_ALIASING, value, null);
    }

    /// <summary>0 to 3.</summary>
    public static int GraphicsDetails
    {
        get => Preferences.GetInt(Tags.GRAPHICSDETAILSLEVEL, 3);
        set
        {
            Preferences.SetInt(Tags.GRAPHICSDETAILSLEVEL, value);
            GraphicsDetailsChanged?.Invoke(value);
        }
    }

    public static bool RTShadows
    {
        get => IsOn(Tags.RTSHADOWS, false);
        set => Set(Tags.RTSHADOWS, value, RTShadowsChanged);
    }

    public static bool HighFrameRate
    {
        get => IsOn(Tags.HIFRAMERATE, false);
        set => Set(Tags.HIFRAMERATE, value, FrameRateChanged);
    }

    public static bool FixedJoystick
    {
        get => IsOn(Tags.FIXEDJOYSTICK, false);
        set => Set(Tags.FIXEDJOYSTICK, value, FixedJoystickChanged);
    }

    /// <summary>The match shows a stick and large buttons, for fingers.</summary>
    public static bool UsesStick
    {
        get => IsOn(Tags.USESSTICK, false);
        set => Set(Tags.USESSTICK, value, null);
    }

    /// <summary>Stored, but every screen gets the high resolution.</summary>
    public static bool HighRes
    {
        get => true;
        set => Set(Tags.HIGHRES, value, HighResChanged);
    }

    public static bool CameraLocked
    {
        get => IsOn(Tags.Camera_Lock, true);
        set => Set(Tags.Camera_Lock, value, CameraLockChanged);
    }

    public static bool CameraZoom
    {
        get => IsOn(Tags.CAMERAZOOM, true);
        set => Set(Tags.CAMERAZOOM, value, CameraZoomChanged);
    }

    // ---- levels of the mixer

    public static float NaratorValue
    {
        get => Preferences.GetFloat(Tags.NARATOR, GameVars.narrator);
        set => Set(Tags.NARATOR, value, NarataorValueChanged);
    }

    public static float MusicValue
    {
        get => Preferences.GetFloat(Tags.MUSIC, GameVars.music);
        set => Set(Tags.MUSIC, value, MusicValueChanged);
    }

    public static float SoundValue
    {
        get => Preferences.GetFloat(Tags.SOUND, GameVars.voices);
        set => Set(Tags.SOUND, value, SoundValueChanged);
    }

    public static float AmbienceValue
    {
        get => Preferences.GetFloat(Tags.AMBIENCE, GameVars.enviro);
        set => Set(Tags.AMBIENCE, value, AmbienceValueChanged);
    }

    public static float VoicesValue
    {
        get => Preferences.GetFloat(Tags.VOICES, GameVars.voices);
        set => Set(Tags.VOICES, value, VoicesValueChanged);
    }

    public static float SfxValue
    {
        get => Preferences.GetFloat(Tags.SFX, GameVars.sfx);
        set => Set(Tags.SFX, value, SfxValueChanged);
    }

    public static float MainMusicValue
    {
        get => Preferences.GetFloat(Tags.MAINMUSIC, GameVars.main);
        set => Set(Tags.MAINMUSIC, value, MainMusicValueChanged);
    }

    // ---- in lessons

    static readonly Dictionary<string, bool> taught = [];

    /// <summary>The controls are as lessons explain them. Nothing of it is stored, so however the lessons end, the player's own settings hold again.</summary>
    public static void BeginLessons()
    {
        (taught[Tags.CLICK_RIGHT], taught[Tags.Camera_Lock], taught[Tags.SMARTCAST]) = (false, true, true);
        TellOfControls();
    }

    public static void EndLessons()
    {
        if (taught.Count == 0)
            return;
        taught.Clear();
        TellOfControls();
    }

    static void TellOfControls()
    {
        ClickRightChanged?.Invoke(ClickRight);
        CameraLockChanged?.Invoke(CameraLocked);
        SmartCastChanged?.Invoke(SmartCast);
    }

    static bool IsOn(string key, bool otherwise) =>
        taught.TryGetValue(key, out var value) ? value : Preferences.Has(key) ? Preferences.GetInt(key) == 1 : otherwise;

    static void Set(string key, bool value, Action<bool>? changed)
    {
        if (taught.ContainsKey(key))
            taught[key] = value;
        else
            Preferences.SetInt(key, value ? 1 : 0);
        changed?.Invoke(value);
    }

    static void Set(string key, float value, Action<float>? changed)
    {
        Preferences.SetFloat(key, value);
        changed?.Invoke(value);
    }
}
