using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every sound goes through one of these, and through <see cref="Main"/>. Three have a second name, which the switches of the options use.</summary>
public static class Mixers
{
    public static readonly Mixer
        Main = new(null, "Master"),
        Battle = new(Main, "BattleVol"),
        Environment = new(Battle, "AmbienceVol", "EnviroVol"),
        Voices = new(Battle, "VoicesVol", "VoiceVol"),
        Sfx = new(Battle, "WeaponsVol", "WeaponVol"),
        Music = new(Battle, "MusicVol"),
        Narrator = new(Main, "NarratorVol"),
        UISound = new(Main, "UISoundVol");
}
