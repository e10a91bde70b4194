using Ruckus.Engine;
using static Ruckus.Game.GameVars;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>One side has nobody left, or the player leaves.</summary>
public sealed partial class GameManager4AutoBattler
{
    /// <summary>Seconds in which the last blow is looked at.</summary>
    const float GAME_OVER_ANIMATION_DELAY = 3;

    /// <summary>Then a press calls what the battle has brought; before that it was still meant for the fight.</summary>
    const float untilSkipped = 1.2f;

    static readonly BattleStreak streak = new();

    Routine? victoryRoutine;
    bool isDemo, isDecided, hasLeft;

    /// <summary>Somebody fights for the player, and whoever leaves now has lost.</summary>
    public bool IsUnderWay => !GameBlocked && !actorsDistribution.FirstHero && !GameVars.TUTORIAL;

    public int CoinsInBox => streak.CoinsInBox;

    /// <summary>With whether the player has won.</summary>
    public event Action<bool>? OnBattleOver, OnResult;

    /// <summary>
    /// The rewards are known, or won't be; null then. First those of all battles since the player left home, then those of this one,
    /// and whether he may have another at once.
    /// </summary>
    public event Action<GameOverInfo?, GameOverInfo?, bool>? OnRewards;

    /// <summary>The rematch that was asked for can't be had.</summary>
    public event Action? OnRematchFailed;

    /// <param name="loser">The side that has nobody left, or no wave.</param>
    public void showGameOver(GameTeam loser)
    {
        if (GameBlocked || GameVars.TUTORIAL)
            return;
        Log.Info(nameof(showGameOver));
        Decide(loser);
        var isWon = winnerTeam == gameTeam;
        formationScheduler.Stop();
        AISession.GetInstance()?.PauseAllBOTS();
        InvokeOnGameOver(winnerTeam);
        OnBattleOver?.Invoke(isWon);
        Narrator.Instance.OrNull()?.playGameOverSound(winnerTeam);
        victoryRoutine = Run(ShowResult(isWon));
    }

    /// <summary>From here on it counts.</summary>
    void Decide(GameTeam loser, bool leaves = false)
    {
        (isDemo, isDecided) = (AccountUserLoginData.IfAny is { IsOnlyShown: true }, true);
        winnerTeam = loser == GameTeam.TeamA ? GameTeam.TeamB : GameTeam.TeamA;
        GameBlocked = true;
        MatchRewards.Forget();
        if (isDemo || AccountUserLoginData.IfAny is not { } account)
            return;
        streak.Count(winnerTeam == gameTeam);
        if (playerInfo is { } mine)
            mine.is_leaver = leaves;
        MatchRewards.Report(leaves);
        account.finishedGames++;
    }

    /// <summary>Also when the program ends.</summary>
    void GiveUp()
    {
        if (IsUnderWay)
            Decide(gameTeam, leaves: true);
    }

    IEnumerator<Wait> ShowResult(bool isWon)
    {
        yield return Wait.RealSeconds(GAME_OVER_ANIMATION_DELAY);
        OnResult?.Invoke(isWon);
        var end = Clock.Real + GAMEOVER_TIME + GAMEOVERANIMATION_TIME - GAME_OVER_ANIMATION_DELAY;
        yield return Wait.RealSeconds(untilSkipped);
        yield return Wait.Until(() => Clock.Real >= end || Presses.Any);
        var goesOn = false;
        for (var waited = 0; MatchRewards.IsAwaited && waited <= APItimeout && !goesOn; waited++)
        {
            Log.Info($"waiting for response from server...({waited} / {APItimeout})");
            if (waited == 1)
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("important"), Localization.Localize("no_connection_skip_cards"), _ => goesOn = true);
            yield return Wait.RealSeconds(1);
        }
        Collect(isWon);
        MessageBox.TakeAllBack();
        Tell(leaver: isDemo || MatchRewards.IsAwaited);
        if (MatchRewards.IsAwaited)
            MatchRewards.Forget(); // he goes on without it, and is told when it has come
        OnRewards?.Invoke(streak.Rewards, MatchRewards.Last, !isDemo && MayPlayAgain(isWon));
    }

    /// <summary>What this battle has brought lies with what the earlier ones have.</summary>
    static void Collect(bool isWon)
    {
        if (MatchRewards.Last is not { } rewards)
            return;
        // What a defeat costs is told as a positive number.
        if (!isWon)
            rewards.NegativeLeagePoints();
        Log.Info($"This game rewards: {rewards}");
        streak.Collect(rewards, isWon);
        Log.Info($"Cumulative rewards: {streak.Rewards}");
    }

    /// <summary>Not so often that the day's deck waits, not for beginners, and not when a quest is done: that is to be seen first.</summary>
    static bool MayPlayAgain(bool isWon)
    {
        if (AccountUserLoginData.IfAny is not { } account || streak.Battles >= account.taskMax || account.Record.totalGames <= MINIMUMMATCHESFORREMATCH)
            return false;
        return !isWon || account.Record.adventure.GetCurrentQuest is not { } quest || quest.progress < quest.progress_max - 1;
    }

    /// <summary>Once for each battle.</summary>
    void Tell(bool leaver)
    {
        if (hasLeft)
            return;
        hasLeft = true;
        StatsGatheringMechanism.Instance?.SendFPSAndPing();
        SetEvent(MATCHSTATUS, [$"{formationScheduleB?.id}", $"{GameStateController.Instance.OrNull()?.GetTime()}", winnerTeam == gameTeam ? VICTORY : DEFEAT]);
        SetEvent(GAME, [$"{gameMode}", leaver ? ABORT : COMPLETE]);
        if (!leaver)
            SetProgressionEventComplete($"{GAME}{gameMode}");
        numberOfGamesPlayed++;
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.GameOver);
    }

    /// <summary>
    /// What the battles have brought is still to be seen before the player goes home. With whether he has won the last one, and what leads there.
    /// </summary>
    public event Action<GameOverInfo, bool, Action>? OnLeft;

    /// <summary>Home. What was won already counts all the same, and is shown.</summary>
    public void HomeButton()
    {
        var isWon = isDecided && winnerTeam == gameTeam;
        if (isDecided)
            Collect(isWon); // he doesn't wait for the result
        var rewards = streak.Rewards;
        GiveUp();
        MatchRewards.Forget(); // he goes on without it, and is told when it has come
        GameBlocked = true;
        victoryRoutine?.Stop(); // its result would come over what he looks at
        formationScheduler.Stop();
        AISession.GetInstance()?.PauseAllBOTS();
        Tell(leaver: true);
        SetEvent(LEAVEGAME);
        if (rewards is not null && OnLeft is { } show)
            show(rewards, isWon, Leave);
        else
            Leave();
    }

    /// <summary>Back to the adventure's map, where the quest may be done by now.</summary>
    public void ContinueToGameOverScene()
    {
        if (!isDemo)
            AdventureController.ComeBack();
        Leave();
    }

    /// <summary>Home in a moment, whoever is ahead.</summary>
    public IEnumerator<Wait> OnGameFinishDelay()
    {
        Log.Info(nameof(OnGameFinishDelay));
        yield return Wait.Seconds(2 * GAMEOVER_TIME);
        Tell(leaver: !GameBlocked);
        Leave();
    }

    void Leave()
    {
        victoryRoutine?.Stop();
        Clock.Scale = 1;
        WayToMatch.GoHome();
    }

    /// <summary>The next enemy, here and now.</summary>
    public void Rematch()
    {
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
        {
            Again();
            return;
        }
        PHPCommunicator.Read(new ReadPlayer(), answer =>
        {
            var account = AccountUserLoginData.Instance;
            Records.ReadOver(account.PlayerLoginData, new Json { ["player_data"] = answer });
            account.RefreshUserData(account.PlayerLoginData, withEvent: true);
            client.rematchingAutoBattler(Again, () => OnRematchFailed?.Invoke());
        }, (_, _) => OnRematchFailed?.Invoke(), isQuiet: true);

        void Again()
        {
            if (AccountUserLoginData.IfAny is { formationSchedule: not { CanBeFought: true } } and { offlineMode: false })
            {
                OnRematchFailed?.Invoke();
                return;
            }
            streak.Continue();
            Curtain.Change(SCENE_AUTOBATTLER);
        }
    }

    void cleanUp()
    {
        victoryRoutine?.Stop();
        Clock.Scale = 1;
        disposableObjects.ForEach(service => service.Dispose());
        disposableObjects.Clear();
        foreach (var hero in heroesList)
            hero.OrNull()?.Dispose();
        heroesList.Clear();
        ArenaMap.Dispose();
        BehaviourFactory.Dispose();
        GameObjectPoolManager.Instance.Dispose();
    }
}
