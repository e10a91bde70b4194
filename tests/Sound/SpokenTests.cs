using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The speakers of a match, and their moments.</summary>
public sealed class SpokenTests : InWorld
{
    static Dictionary<string, SoundClip[]> Lines(params string[] names) => names.ToDictionary(name => name, name => (SoundClip[])[new(name, 1, () => [])]);

    static IEnumerable<string> Heard => Sound.Voices.Select(voice => voice.Clip.Name);

    public override void Dispose()
    {
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        base.Dispose();
    }

    /// <summary>What wasn't told while he spoke is never heard: it is old news by then.</summary>
    [Fact]
    public void The_announcer_says_one_thing_at_a_time_and_rests()
    {
        SoundManager.Open(Lines("narrator_your_tower_fell", "narrator_enemy_tower_fell", "narrator_your_base_attacked"));
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        var narrator = new SceneObject("Narrator").Add<Narrator>();
        World.Run(0.1);
        narrator.playBaseIsUnderAttackSound(GameVars.GameTeam.TeamB);
        Assert.Empty(Heard);
        narrator.playTowerIsDownSound(GameVars.GameTeam.TeamB);
        narrator.playTowerIsDownSound(GameVars.GameTeam.TeamA);
        Assert.Equal(["narrator_enemy_tower_fell"], Heard);
        World.Run(3.9);
        narrator.playBaseIsUnderAttackSound(GameVars.GameTeam.TeamA);
        Assert.Empty(Heard);
        World.Run(0.4);
        narrator.playTowerIsDownSound(GameVars.GameTeam.TeamA);
        Assert.Equal(["narrator_your_tower_fell"], Heard);
    }

    [Fact]
    public void He_warns_once_in_two_minutes_then_a_bell_does_and_what_comes_of_it_is_told()
    {
        SoundManager.Open(Lines("narrator_your_tower_attacked", "narrator_your_tower_fell", "ui_warning"));
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        var narrator = new SceneObject("Narrator").Add<Narrator>();
        List<string> heard = [];
        for (var times = 0; times < 3; times++)
        {
            narrator.playTowerIsUnderAttackSound(GameVars.GameTeam.TeamA);
            heard.AddRange(Heard);
            World.Run(44);
        }
        Assert.Equal(["narrator_your_tower_attacked", "ui_warning", "ui_warning"], heard);
        narrator.playTowerIsUnderAttackSound(GameVars.GameTeam.TeamA);
        Assert.Equal(["narrator_your_tower_attacked"], Heard);
        narrator.playTowerIsDownSound(GameVars.GameTeam.TeamA);
        World.Run(1.5);
        Assert.Equal(["narrator_your_tower_fell"], Heard);
    }

    /// <summary>Whomever he looks at: blue is his side, and what happens to the other one he is told in other words.</summary>
    [Fact]
    public void Who_watches_is_warned_of_one_side()
    {
        SoundManager.Open(Lines("narrator_your_tower_attacked"));
        (GameVars.spectateMode, GameVars.gameTeam) = (true, GameVars.GameTeam.TeamB);
        var narrator = new SceneObject("Narrator").Add<Narrator>();
        narrator.playTowerIsUnderAttackSound(GameVars.GameTeam.TeamB);
        Assert.Empty(Heard);
        narrator.playTowerIsUnderAttackSound(GameVars.GameTeam.TeamA);
        Assert.Single(Heard);
    }

    /// <summary>A bomb does that.</summary>
    [Fact]
    public void A_tower_that_falls_at_one_blow_has_fallen_and_is_not_under_attack()
    {
        TestMatch.OfBots();
        World.Run(0.5);
        SoundManager.Open(Lines("narrator_your_tower_attacked", "narrator_your_tower_fell"));
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        ArenaMap.GetLaneManager(GameVars.GameTeam.TeamA, Lane.Mid)!.buildings[0].hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.Bomb);
        Assert.Equal(["narrator_your_tower_fell"], Heard.Where(line => line.StartsWith("narrator")));
    }

    /// <summary>Else the music would dip again and again, and nobody would know why.</summary>
    [Fact]
    public void Nobody_makes_room_for_an_announcer_who_is_turned_down()
    {
        SavedPreferences.NaratorValue = AudioManager.muteValue;
        SoundManager.Open(Lines("narrator_your_tower_attacked", "narrator_your_tower_fell", "ui_warning"));
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        var narrator = new SceneObject("Narrator").Add<Narrator>();
        World.Run(0.1);
        narrator.playTowerIsDownSound(GameVars.GameTeam.TeamA);
        narrator.playTowerIsUnderAttackSound(GameVars.GameTeam.TeamA);
        Assert.Equal((0f, "ui_warning"), (Mixers.Battle.Level, Assert.Single(Heard)));
    }

    [Fact]
    public void A_match_begins_with_one_voice()
    {
        SoundManager.Open(Lines("narrator_battle_begins", "voice_cop_respawn"));
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(0.2);
        Assert.Equal(["narrator_battle_begins"], Heard);
    }

    /// <summary>A fall is told when the announcer has finished, or never; anything else he silences for good.</summary>
    [Fact]
    public void The_own_hero_is_silent_while_the_announcer_speaks_and_tells_of_his_fall_afterwards()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(1);
        SoundManager.Open(Lines("voice_cop_death", "voice_cop_hurt", "voice_cop_attack", "voice_cop_begin", "voice_cop_move", "voice_cop_respawn"));
        var voice = GameVars.heroesList.Find(hero => hero.isMyHero())!.myVoice!;
        World.Run(8);
        voice.playAttackSound(5);
        Assert.Empty(Heard);
        voice.playTakingDamageSounds();
        Assert.Equal(["voice_cop_hurt"], Heard);
        voice.playDeathSound(); // too soon after the last word
        World.Run(2.9);
        voice.playMovementSound();
        Assert.Empty(Heard);
        World.Run(0.2);
        Assert.Empty(Heard);
        voice.setNarratorSpeaking(true);
        voice.playMovementSound();
        Assert.Empty(Heard);
        voice.setNarratorSpeaking(false);
        Assert.Equal(["voice_cop_death"], Heard);

        voice.playDeathSound();
        World.Run(9);
        voice.playRespawnSound();
        Assert.Equal(["voice_cop_respawn"], Heard);
        World.Run(9);
        voice.setNarratorSpeaking(true);
        voice.setNarratorSpeaking(false);
        Assert.Empty(Heard); // he lives
    }
}
