using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>A main base falls, or the player leaves.</summary>
public sealed partial class GameManager
{
    /// <summary>Then the announcer has told of the victory, and the hero may rejoice.</summary>
    const float afterAnnouncer = 3.5f;

    /// <summary>Then a press leads on to the result; before that it was still meant for the fight.</summary>
    const float untilSkipped = 1.2f;

    Routine? victoryScreenRoutine;

    /// <summary>The fallen base has been seen. True for a victory.</summary>
    public static event Action<bool>? OnOutcome;

    /// <summary>The match is over on this peer and the way is free to what comes next. True when the player doesn't want to see its result.</summary>
    public event Action<bool>? OnGameFinished;

    /// <param name="team">The side whose main base fell.</param>
    public void showGameOver(GameVars.GameTeam team)
    {
        if (!GameVars.playersReadyToPlay)
        {
            Run(ShowWhenBegun(team)); // he comes back at this very moment
            return;
        }
        if (GameVars.GameBlocked || GameVars.TUTORIAL)
            return;
        var winner = team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        GameVars.winnerTeam = winner;
        GameVars.GameBlocked = true;
        foreach (var hero in GameVars.heroesList)
            hero.attackable = false; // what still burns or flies comes too late
        AISession.GetInstance()?.PauseAllBOTS();
        ArenaMap.GetNpcManager().OrNull()?.StopAllCreatures();
        StopWatching();
        if (GameVars.spectateMode && NetworkUtils.IsDebug)
            LocalMatch.TakeSeat(); // a bot has played for him, and he has looked at others
        GameVars.InvokeOnGameOver(winner);
        if (NetworkUtils.IsServer)
            return;
        GetInGameGUI.OrNull()?.EndOfFight(winner);
        CursorSet.Default();
        if (mapFollow != null)
            mapFollow.mode = MapFollow.mapMode.gameover;
        if (winner == GameVars.GameTeam.TeamA)
            cameraSwitcher.OrNull()?.SwitchToMainbaseB();
        else
            cameraSwitcher.OrNull()?.SwitchToMainbaseA();
        VisualEffectController.ShakeView(0);
        foreach (var hero in GameVars.heroesList)
            if (!hero.dead && hero.gameTeam == winner)
                hero.Vkf.GetAnimationController.SetStrike("cheer");
        Narrator.Instance.OrNull()?.playGameOverSound(winner);
        if (winner == GameVars.gameTeam && playerHeroInfo.OrNull() is { dead: false } mine)
            After(afterAnnouncer, () => mine.myVoice.OrNull()?.playVictorySound());
        victoryScreenRoutine = Run(showVictoryScreen());
        if (GameVars.spectateMode || GameVars.gameMode == GameModeType.training)
            MatchRewards.Forget();
        else if (NetworkUtils.IsDebug)
            MatchRewards.Report();
        else
            MatchRewards.Await(); // a room reports its matches itself
        if (AccountUserLoginData.IfAny is { } account && GameVars.gameMode != GameModeType.training && !GameVars.spectateMode)
            (account.finishedGames, account.arenaGames) = (account.finishedGames + 1, account.arenaGames + 1);
    }

    IEnumerator<Wait> ShowWhenBegun(GameVars.GameTeam team)
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        showGameOver(team);
    }

    /// <summary>First the fallen base, then what the match has brought, then the result.</summary>
    IEnumerator<Wait> showVictoryScreen()
    {
        yield return Wait.Seconds(MapFollow.GAME_OVER_ANIMATION_DELAY);
        if (!GameVars.spectateMode)
            OnOutcome?.Invoke(GameVars.winnerTeam == GameVars.gameTeam);
        var end = Clock.Now + GameVars.GAMEOVER_TIME + GameVars.GAMEOVERANIMATION_TIME - MapFollow.GAME_OVER_ANIMATION_DELAY;
        yield return Wait.Seconds(untilSkipped);
        yield return Wait.Until(() => Clock.Now >= end || Presses.Any);
        if (GetInGameGUI is { } gui)
            yield return Wait.Until(Run(gui.showGameOverScreen()));
        for (var attempts = 1; MatchRewards.IsAwaited; attempts++)
        {
            yield return Wait.Seconds(1);
            if (!MatchRewards.IsAwaited)
                break;
            if (attempts > GameVars.APItimeout)
            {
                Finish(leaver: true);
                yield break;
            }
            if (attempts == 1)
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("important"),
                    Localization.Localize("no_connection_skip_cards"), _ => Finish(leaver: true));
        }
        Finish(leaver: false);

        void Finish(bool leaver)
        {
            MessageBox.TakeAllBack();
            OnGameFinish(leaver);
        }
    }

    public void OnGameFinish(bool leaver)
    {
        if (GameVars.TUTORIAL)
            return;
        victoryScreenRoutine?.Stop();
        if (leaver)
            MatchRewards.Forget(); // he goes on without it, and is told when it has come
        AISession.GetInstance()?.PauseAllBOTS();
        cleanUp();
        if (GameVars.gameTeam != GameVars.GameTeam.undefined) // not for a search that was given up
        {
            StatsGatheringMechanism.Instance?.SendFPSAndPing();
            SetEvent(MATCHSTATUS, GameVars.winnerTeam == GameVars.gameTeam ? VICTORY : DEFEAT);
        }
        SetEvent(GAME, [$"{GameVars.gameMode}", leaver ? ABORT : COMPLETE]);
        if (!leaver)
            SetProgressionEventComplete($"{GAME}{GameVars.gameMode}");
        if (!GameVars.spectateMode)
        {
            GameVars.numberOfGamesPlayed++;
            GameVars.numberOfGamesFinished += leaver ? 0 : 1;
        }
        OnGameFinished?.Invoke(leaver);
    }

    /// <summary>The last lesson has been given: nothing moves any more, and the next match is an ordinary one.</summary>
    public void TutorialOver()
    {
        AISession.GetInstance()?.PauseAllBOTS();
        cleanUp();
        GameVars.TUTORIAL = false;
        GameVars.GameBlocked = true;
        SetEvent(GAME, [$"{GameVars.gameMode}", COMPLETE]);
        SetProgressionEventComplete($"{GAME}{GameVars.gameMode}");
    }

    public void HomeButton()
    {
        if (GameVars.TUTORIAL)
        {
            TutorialOver();
            WayToMatch.GoHome();
            return;
        }
        GameVars.GameBlocked = true;
        OnGameFinish(leaver: true);
        SetEvent(LEAVEGAME);
    }
}
