using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The announcer. Each client hears its own team's line, one at a time, with a rest after each. What is reported meanwhile is old news
/// when he has finished, and stays unsaid; but a warning keeps nobody from hearing what comes of it.
/// </summary>
public sealed class Narrator : NetworkBehaviour
{
    /// <summary>Seconds of rest after each line.</summary>
    const float soundCoolDown = 3;

    /// <summary>Decibels by which the battle steps back for him.</summary>
    const float whileSpeaking = -8;

    /// <summary>What he has warned of lately.</summary>
    readonly List<(string Line, double At)> warnings = [];

    HeroVoice? myHeroVoice;

    /// <summary>The announcer neither speaks nor rests.</summary>
    bool playSound = true;
    Routine? speech;

    /// <summary>He warns of an attack, and this is what he has heard meanwhile.</summary>
    bool isWarning;
    string news = "";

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
    public void playGameOverSound(GameVars.GameTeam winner) => playGameOverSoundRPC(winner);
    public void playTowerIsDownSound(GameVars.GameTeam team) => Tell(nameof(playTowerIsDownSoundRPC), playTowerIsDownSoundRPC, team);
    public void playInhibitorIsDownSound(GameVars.GameTeam team) => Tell(nameof(playInhibitorIsDownSoundRPC), playInhibitorIsDownSoundRPC, team);
    public void playInhibitorIsBackUpSound(GameVars.GameTeam team) => Tell(nameof(playInhibitorIsBackUpSoundRPC), playInhibitorIsBackUpSoundRPC, team);
    public void playTowerIsUnderAttackSound(GameVars.GameTeam team) => Tell(nameof(playTowerIsUnderAttackSoundRPC), playTowerIsUnderAttackSoundRPC, team);
    public void playInhibitorIsUnderAttackSound(GameVars.GameTeam team) =>
        Tell(nameof(playInhibitorIsUnderAttackSoundRPC), playInhibitorIsUnderAttackSoundRPC, team);
    public void playBaseIsUnderAttackSound(GameVars.GameTeam team) => Tell(nameof(playBaseIsUnderAttackSoundRPC), playBaseIsUnderAttackSoundRPC, team);

    /// <param name="team">Who took the flag.</param>
    /// <param name="locally">Every peer sees it happen and says it itself.</param>
    public void playFlagCapturedSound(GameVars.GameTeam team, bool locally) => Tell(nameof(playFlagCapturedSoundRPC), playFlagCapturedSoundRPC, team, locally);
    public void playBothFlagsCapturedSound(GameVars.GameTeam team, bool locally) =>
        Tell(nameof(playBothFlagsCapturedSoundRPC), playBothFlagsCapturedSoundRPC, team, locally);

    /// <param name="team">Who took the flag away from the other side.</param>
    /// <param name="locally">Every peer sees it happen and says it itself.</param>
    public void playFlagLostSound(GameVars.GameTeam team, bool locally) => Tell(nameof(playFlagLostSoundRPC), playFlagLostSoundRPC, team, locally);

    /// <summary>A feat of arms, by the kind of its notice, such as FIRSTBLOOD.</summary>
    public void playNoticeSound(string kind) => Say(kind);

    // ---- what each client makes of it; attacks are told to the owners alone

    [Remote(From.Server)] public void playTowerIsDownSoundRPC(GameVars.GameTeam team) => Say(team, "your_tower_fell", "enemy_tower_fell");
    [Remote(From.Server)] public void playInhibitorIsDownSoundRPC(GameVars.GameTeam team) => Say(team, "your_book_opened", "enemy_book_opened");
    [Remote(From.Server)] public void playInhibitorIsBackUpSoundRPC(GameVars.GameTeam team) => Say(team, "your_book_closed", "enemy_book_closed");
    [Remote(From.Server)] public void playTowerIsUnderAttackSoundRPC(GameVars.GameTeam team) => Alarm(team, "your_tower_attacked");
    [Remote(From.Server)] public void playInhibitorIsUnderAttackSoundRPC(GameVars.GameTeam team) => Alarm(team, "your_book_attacked");
    [Remote(From.Server)] public void playBaseIsUnderAttackSoundRPC(GameVars.GameTeam team) => Alarm(team, "your_base_attacked");
    [Remote(From.Server)] public void playFlagCapturedSoundRPC(GameVars.GameTeam team) => Say(team, "you_took_a_flag", "enemy_took_a_flag");
    [Remote(From.Server)] public void playBothFlagsCapturedSoundRPC(GameVars.GameTeam team) => Say(team, "you_hold_both_flags", "enemy_holds_both_flags");
    [Remote(From.Server)] public void playFlagLostSoundRPC(GameVars.GameTeam team) => Say(team, "enemy_lost_a_flag", "you_lost_a_flag");

    /// <summary>The end is never old news: whatever is being said breaks off.</summary>
    [Remote(From.Server)]
    public void playGameOverSoundRPC(GameVars.GameTeam winner)
    {
        speech?.Stop();
        MakeRoom(false);
        (playSound, isWarning, news) = (true, false, "");
        Say(winner == GameVars.gameTeam || GameVars.spectateMode ? "victory" : "defeat");
    }

    void Tell(string handler, Action<GameVars.GameTeam> here, GameVars.GameTeam team, bool locally = false)
    {
        if (NetworkUtils.IsServer && !locally)
            View.Call(handler, To.Others, team);
        else
            here(team);
    }

    /// <summary>An attack is told to its owners alone, with words once in two minutes; after that a bell says as much.</summary>
    void Alarm(GameVars.GameTeam team, string line)
    {
        const double known = 120;
        if (!SideColours.IsFriend(team) || !playSound || !IsHeard)
            return;
        warnings.RemoveAll(warning => Clock.Now - warning.At > known);
        if (IsTurnedDown || warnings.Exists(warning => warning.Line == line))
        {
            SoundManager.PlayOneOf("ui_warning");
            return;
        }
        warnings.Add((line, Clock.Now));
        isWarning = true;
        Say(line);
    }

    void Say(GameVars.GameTeam team, string toOwners, string toOthers = "") => Say(SideColours.IsFriend(team) ? toOwners : toOthers);

    static bool IsHeard => NetworkUtils.IsNotServer && !GameVars.muteSound && !World.IsCatchingUp;

    /// <summary>The player doesn't want him: then nobody makes room for him, either.</summary>
    static bool IsTurnedDown => Mixers.Narrator.Gain == 0;

    void Say(string line)
    {
        if (line == "" || !IsHeard || IsTurnedDown)
            return;
        if (playSound)
            speech = Run(playSoundAndWait(line));
        else if (isWarning)
            news = line;
    }

    /// <summary>The fight is quieter while he speaks.</summary>
    void MakeRoom(bool speaks)
    {
        Mixers.Battle.Set("BattleVol", speaks ? whileSpeaking : 0);
        myHeroVoice.OrNull()?.setNarratorSpeaking(speaks);
    }

    IEnumerator<Wait> playSoundAndWait(string line)
    {
        playSound = false;
        MakeRoom(true);
        yield return Wait.Seconds(SoundManager.PlayOneOf($"narrator_{line}") * 1.1f);
        MakeRoom(false);
        for (var rest = 0f; rest < soundCoolDown && news == ""; rest += Clock.Delta)
            yield return Wait.Steps(1);
        (playSound, isWarning) = (true, false);
        var next = news;
        news = "";
        Say(next);
    }
}
