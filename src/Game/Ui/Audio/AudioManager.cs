using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Passes the player's volumes on to the mixers, at once and whenever one of them changes.</summary>
public sealed class AudioManager : Component
{
    /// <summary>The level, in decibels, that stands for off.</summary>
    public const float muteValue = Mixer.Silence;

    protected override void Created()
    {
        base.Created();
        setInitialAudioSettings();
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (NetworkUtils.IsServer)
            return;
        SavedPreferences.MainMusicValueChanged += MainVolume;
        SavedPreferences.NarataorValueChanged += NarratorVolume;
        SavedPreferences.MusicValueChanged += MusicVolume;
        SavedPreferences.VoicesValueChanged += VoiceVolume;
        SavedPreferences.SfxValueChanged += SfxVolume;
        SavedPreferences.AmbienceValueChanged += AmbienceVolume;
        SavedPreferences.SoundValueChanged += UISoundVolume;
    }

    protected override void Disabled()
    {
        SavedPreferences.MainMusicValueChanged -= MainVolume;
        SavedPreferences.NarataorValueChanged -= NarratorVolume;
        SavedPreferences.MusicValueChanged -= MusicVolume;
        SavedPreferences.VoicesValueChanged -= VoiceVolume;
        SavedPreferences.SfxValueChanged -= SfxVolume;
        SavedPreferences.AmbienceValueChanged -= AmbienceVolume;
        SavedPreferences.SoundValueChanged -= UISoundVolume;
        base.Disabled();
    }

    void setInitialAudioSettings()
    {
        MainVolume(SavedPreferences.MainMusicValue);
        NarratorVolume(SavedPreferences.NaratorValue);
        MusicVolume(SavedPreferences.MusicValue);
        VoiceVolume(SavedPreferences.VoicesValue);
        SfxVolume(SavedPreferences.SfxValue);
        AmbienceVolume(SavedPreferences.AmbienceValue);
        UISoundVolume(SavedPreferences.SoundValue);
    }

    void MainVolume(float value) => Mixers.Main.Set("Master", value);
    void NarratorVolume(float value) => Mixers.Narrator.Set("NarratorVol", value);
    void MusicVolume(float value) => SetMusic(CalculateVolumeCurve(value));
    void VoiceVolume(float value) => Mixers.Voices.Set("VoicesVol", value);
    void SfxVolume(float value) => Mixers.Sfx.Set("WeaponsVol", value);
    void AmbienceVolume(float value) => Mixers.Environment.Set("AmbienceVol", value);
    void UISoundVolume(float value) => Mixers.UISound.Set("UISoundVol", CalculateVolumeCurve(value));

    static void SetMusic(float level)
    {
        Mixers.Music.Set("MusicVol", level);
        Mixers.Fanfare.Set("MusicVol", level);
    }

    /// <summary>What a slider says as a level that ears follow: half-way is 12 dB down, and the last stretch goes steeply to nothing.</summary>
    public static float CalculateVolumeCurve(float value) => value <= muteValue ? muteValue : MathF.Log10(1 - value / muteValue) * muteValue * -0.5f;

    // ---- switches: on is the level that holds for those who never moved the slider

    public static void MainToggle(bool on) => Mixers.Main.Set("Master", on ? GameVars.main : muteValue);
    public static void AmbientToggle(bool on) => Mixers.Environment.Set("EnviroVol", on ? GameVars.enviro : muteValue);
    public static void VoicesToggle(bool on) => Mixers.Voices.Set("VoiceVol", on ? GameVars.voices : muteValue);
    public static void SfxToggle(bool on) => Mixers.Sfx.Set("WeaponVol", on ? GameVars.sfx : muteValue);
    public static void MusicToggle(bool on) => SetMusic(on ? GameVars.music : muteValue);
    public static void NarratorToggle(bool on) => Mixers.Narrator.Set("NarratorVol", on ? GameVars.narrator : muteValue);
}
