using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

// What the player is shown after a log-in, one thing after the other. Steps whose panels don't exist are passed over.
partial class GuiOrganize
{
    /// <summary>Begins when the town is seen, also after a match.</summary>
    void InitLoginStack()
    {
        showLeaguePanel();
        showRegistrationPanel();
        if (AccountUserLoginData.IfAny is { } account)
            account.justLoggedIn = false;
    }

    /// <summary>Whoever has played once may want a name of his own. Before that nobody is asked anything.</summary>
    void showRegistrationPanel()
    {
        if (AccountUserLoginData.IfAny is { offlineMode: false, is_registered: false, justLoggedIn: true, finishedGames: > 0 })
            RegistrationPanel.showHide(true);
    }

    /// <summary>Remembers the league, and counts the way up.</summary>
    static void showLeaguePanel()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false } account)
            return;
        var (last, now) = (PrefManager.GetLastLeague(), account.leagueLevel);
        PrefManager.SetLastLeague(now);
        if (!account.refreshLastLeaguePoints || last == now)
            return;
        SetEvent($"Arena{now + 1}");
        SetProgressionEventComplete($"Arena{now}");
        SetProgressionEventStart($"Arena{now + 1}");
    }
}
