using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Until a match begins it says for whom it waits, and gives the player something to read.</summary>
public sealed class WaitForPlayersUI : Column
{
    const string kWaitForOtherPlayers = "wait_players", kPlayersAreComing = "players_are_coming", kWaitForTeam = "wait_for_team";
    const float wide = 620;

    readonly Label title, time;

    public WaitForPlayersUI()
    {
        (Dock, Position, Gap, Align, PassesPointer) = (Dock.TopCentre, new(0, -66), 10, Align.Centre, true);
        GameTipsLoading.GenereateScreenType(AccountUserLoginData.IfAny?.finishedGames ?? GameVars.numberOfGamesPlayed);
        Children =
        [
            new Row
            {
                Back = Theme.Plate, Padding = (22, 8), Gap = 14,
                Children = [new Label { Style = Theme.Heading with { Size = 20 } }.As(out title), new Label { Style = Theme.Number }.As(out time)],
            },
            new Row
            {
                Back = Theme.Pill, Padding = (18, 8), Gap = 12, Align = Align.Centre,
                Children =
                [
                    new Image(Icons.Info) { Size = new(24) },
                    new Label { Key = GameTipsLoading.Key, MaxSize = new(wide, 200), Style = Theme.Body with { Size = 17 } },
                ],
            },
            new HeroMasteryQuestsList(),
        ];
        ClearMessage();
    }

    [Page]
    static WaitForPlayersUI Example()
    {
        var panel = new WaitForPlayersUI();
        panel.SetWaitForOtherPlayers();
        panel.SetTime(12);
        return panel;
    }

    /// <summary>The lobby still looks for somebody.</summary>
    public void SetWaitForOtherPlayers() => SetTitle($"{Localization.Localize(kWaitForOtherPlayers)}...");

    /// <summary>All are known, and on their way.</summary>
    public void SetPlayersAreComing()
    {
        ClearMessage();
        SetTitle(Localization.Localize(kWaitForTeam));
    }

    public void SetPlayersAreComing(int totalPlayers, int answeredPlayers)
    {
        ClearMessage();
        SetTitle($"{Localization.Localize(kPlayersAreComing)} ({answeredPlayers}/{totalPlayers})");
    }

    public void SetTitle(string text)
    {
        title.Text = text;
        SetActive(true);
    }

    /// <summary>How long the search takes; 0 says nothing.</summary>
    public void SetTime(int seconds)
    {
        time.Text = seconds == 0 ? "" : seconds.ToString();
        time.SetActive(seconds != 0);
    }

    public void ClearMessage()
    {
        SetActive(false);
        title.Text = "";
        SetTime(0);
    }

    public void Hide()
    {
        SetActive(false);
        Canvas.OrNull()?.Destroy();
    }
}
