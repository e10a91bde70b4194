using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Every sound goes through one of these, and through <see cref="Main"/>. Three have a second name, which the switches of the options use.
/// In a fight the own hero comes first, then enemies, friends, and the crowd.
/// </summary>
public static class Mixers
{
    public static readonly Mixer
        Main = new(null, "Master"),
        Battle = new(Main, "BattleVol"),
        Environment = new(Battle, "AmbienceVol", "EnviroVol") { Trim = 2, Yields = 5 },
        Voices = new(Battle, "VoicesVol", "VoiceVol") { Trim = -1, Most = 1 },
        Sfx = new(Battle, "WeaponsVol", "WeaponVol"),
        Mine = new(Sfx) { Trim = -1, Most = 6, Leads = true, Varies = 0.15f },
        Foes = new(Sfx) { Trim = -5, Most = 5, Yields = 5, Varies = 0.6f },
        Friends = new(Sfx) { Trim = -7, Most = 4, Yields = 6, Varies = 0.6f },
        Minions = new(Sfx) { Most = 4, Yields = 6, Varies = 1.6f },
        Buildings = new(Sfx) { Trim = 2, Most = 3, Yields = 2, Varies = 0.4f },
        Music = new(Battle, "MusicVol") { Yields = 4 },
        Calm = new(Music, "CalmVol") { Yields = 4 },
        Fight = new(Music, "FightVol") { Yields = 4, Trim = -2 },
        LastMinutes = new(Music, "LastVol") { Yields = 4, Trim = -1 },
        Fanfare = new(Main, "MusicVol") { Yields = 3 }, // begins while the announcer speaks, and is heard from its first note
        Narrator = new(Main, "NarratorVol") { Most = 1, Leads = true },
        UISound = new(Main, "UISoundVol") { Most = 4, Yields = 5 };

    /// <summary>By who makes the sound, and whose side he is on.</summary>
    public static Mixer Of(ObjectActor? actor) =>
        actor == null ? Sfx
        : GameManager4AutoBattler.Instance != null ? OfBattle(actor)
        : actor.IsBuilding() || actor.IsPlant() ? Buildings
        : actor.isMyHero() ? Mine
        : !actor.IsHero() ? Minions
        : SideColours.IsFriend(actor.gameTeam) ? Friends : Foes;

    /// <summary>Where nobody plays a hero himself, the whole own side stands in front.</summary>
    static Mixer OfBattle(ObjectActor actor) =>
        actor.gameTeam == GameVars.gameTeam ? actor.IsHero() ? Mine : Buildings : actor.IsHero() ? Foes : Minions;
}
