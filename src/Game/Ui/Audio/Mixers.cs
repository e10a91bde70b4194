using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every sound goes through one of these, and through <see cref="Main"/>. Three have a second name, which the switches of the options use.</summary>
public static class Mixers
{
    public static readonly Mixer
        Main = new(null, "Master"),
        Environment = new(Main, "AmbienceVol", "EnviroVol"),
        Voices = new(Main, "VoicesVol", "VoiceVol"),
        Sfx = new(Main, "WeaponsVol", "WeaponVol"),
        Music = new(Main, "MusicVol"),
        Narrator = new(Main, "NarratorVol"),
        UISound = new(Main, "UISoundVol");
}
