using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The announcer. Each client hears its own team's line, one at a time, with a rest after each. What is reported meanwhile is old news
/// when he has finished, and stays unsaid.
/// </summary>
public sealed class Narrator : NetworkBehaviour
{
    /// <summary>Seconds of rest after each line.</summary>
    const float soundCoolDown = 3;

    /// <summary>Decibels by which the battle steps back for him.</summary>
    const float whileSpeaking = -8;

    HeroVoice? myHeroVoice;

    /// <summary>He neither speaks nor rests.</summary>
    bool playSound = true;

    public static Narrator? Instance => World.Only<Narrator>();

    protected override void Destroyed()
    {
        Mixers.Battle.Set("BattleVol", 0);
        base.Destroyed();
    }

    /// <summary>The own hero holds its tongue while the announcer speaks.</summary>
    public void setHeroVoice(HeroVoice voice)
    {
        if (NetworkUtils.IsNotServer && !GameVars.muteSound)
            myHeroVoice = voice;
    }

    public void playBattleBeginsSound() => Say("battle_begins");
    public void playGameOverSound(GameVars.GameTeam winner) => Say(winner == GameVars.gameTeam || GameVars.spectateMode ? "victory" : "defeat");

    public void playTowerIsDownSound(GameVars.GameTeam team) => Tell(team, "your_tower_fell", "enemy_tower_fell");
    public void playInhibitorIsDownSound(GameVars.GameTeam team) => Tell(team, "your_book_opened", "enemy_book_opened");
    public void playInhibitorIsBackUpSound(GameVars.GameTeam team) => Tell(team, "your_book_closed", "enemy_book_closed");
    public void playTowerIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_tower_attacked");
    public void playInhibitorIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_book_attacked");
    public void playBaseIsUnderAttackSound(GameVars.GameTeam team) => Tell(team, "your_base_attacked");

    /// <param name="team">Who took the flag.</param>
    /// <param name="locally">Every peer sees it happen and says it itself.</param>
    public void playFlagCapturedSound(GameVars.GameTeam team, bool locally) => Tell(team, "you_took_a_flag", "enemy_took_a_flag", locally);
    public void playBothFlagsCapturedSound(GameVars.GameTeam team, bool locally) => Tell(team, "you_hold_both_flags", "enemy_holds_both_flags", locally);

    /// <param name="team">Who took the flag away from the other side.</param>
    public void playFlagLostSound(GameVars.GameTeam team, bool locally) => Tell(team, "enemy_lost_a_flag", "you_lost_a_flag", locally);

    /// <summary>A feat of arms, by the kind of its notice, such as FIRSTBLOOD.</summary>
    public void playNoticeSound(string kind) => Say(kind);

    /// <summary>Attacks are told to the owners alone.</summary>
    void Tell(GameVars.GameTeam team, string toOwners, string toOthers = "", bool locally = false)
    {
        if (NetworkUtils.IsServer && !locally)
            View.Call(nameof(Announce), To.Others, team, toOwners, toOthers);
        else
            Announce(team, toOwners, toOthers);
    }

    [Remote(From.Server)]
    public void Announce(GameVars.GameTeam team, string toOwners, string toOthers) => Say(team == GameVars.gameTeam ? toOwners : toOthers);

    void Say(string line)
    {
        if (playSound && line != "" && NetworkUtils.IsNotServer && !GameVars.muteSound)
            Run(playSoundAndWait(line));
    }

    IEnumerator<Wait> playSoundAndWait(string line)
    {
        playSound = false;
        Mixers.Battle.Set("BattleVol", whileSpeaking);
        myHeroVoice.OrNull()?.setNarratorSpeaking(true);
        yield return Wait.Seconds(SoundManager.PlayOneOf($"narrator_{line}") * 1.1f);
        Mixers.Battle.Set("BattleVol", 0);
        myHeroVoice.OrNull()?.setNarratorSpeaking(false);
        yield return Wait.Seconds(soundCoolDown);
        playSound = true;
    }
}
