using Ruckus.Engine;
using static Ruckus.Game.ModeManager.modeGameEnum;

namespace Ruckus.Game;

/// <summary>Open a match, join one, or be taken to any; each way on a page of its own beside the buttons.</summary>
public class PlayChooseModeUI : SlidingPanel
{
    readonly ModeManager selectModePanel, selectJoinModePanel;
    readonly Button buttonCreateGame, buttonJoinGame, buttonMatch, buttonTournament;

    public PlayChooseModeUI() : base("older modes")
    {
        Dock = Dock.Centre;
        Children =
        [
            new Row
            {
                Gap = 20, Align = Align.Start,
                Children =
                [
                    new Column
                    {
                        Width = 300, Back = Theme.Panel, Padding = (22, 20), Gap = 12,
                        Children =
                        [
                            Way("older create", "rooms_open", showModePanel).As(out buttonCreateGame),
                            Way("older join", "rooms_join", showJoinModePanel).As(out buttonJoinGame),
                            Way("older match", "older_match_me", showMatchMePanel).As(out buttonMatch),
                            Way("older tournament", "gameMode_tournament", TournamentMode).As(out buttonTournament),
                            new Button
                            {
                                Name = "older back", Key = "CANCEL", Height = 46, Style = Theme.Quiet,
                                Clicked = hidePlacChoosePanel,
                            },
                        ],
                    },
                    new Element
                    {
                        Size = new(420, 330),
                        Children =
                        [
                            new ModeManager(this, new ModeTemplate(fiveVSfive, createGame: true)).As(out selectModePanel),
                            new ModeManager(this, new ModeTemplate(fiveVSfive, createGame: false),
                                new ModeTemplate(spectator, createGame: false)).As(out selectJoinModePanel),
                        ],
                    },
                ],
            },
        ];
        Add<Filling>();
    }

    protected override bool Slides => false;

    static Button Way(string name, string key, Action clicked) => new()
    {
        Name = name, Key = key, Height = 58, Clicked = clicked, Style = Theme.Cool,
    };

    public void activeAllButtons() => Enable(GameVars.privilege_create, GameVars.privilege_join, GameVars.privilege_match);
    public void deactivateAllButtons() => Enable(false, false, false);

    protected void Enable(bool create, bool join, bool match)
    {
        buttonCreateGame.IsUsable = create;
        buttonJoinGame.IsUsable = join;
        buttonMatch.IsUsable = match;
        buttonTournament.IsUsable = false;
        GameVars.spectateMode = false;
    }

    public void showModePanel() => Show(selectModePanel);
    public void showJoinModePanel() => Show(selectJoinModePanel);

    void Show(ModeManager? sub)
    {
        selectModePanel.showHide(sub == selectModePanel);
        selectJoinModePanel.showHide(sub == selectJoinModePanel);
        if (sub != null)
            deactivateAllButtons();
    }

    protected void HideAll() => Show(null);

    /// <summary>In league mode the entry is paid for first.</summary>
    public void showMatchMePanel()
    {
        if (GameVars.TOURNAMENT)
        {
            MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("older_patience"), Localization.Localize("older_league_pays"));
            // The services alone know the price: their answer tells what is left.
            Deal.MakeByForm(new PayForLeague(), 0, buttonMatch, reply => reply.Contains("true"), constructLeaguePay,
                constructLeaguePay);
            return;
        }
        HideAll();
        deactivateAllButtons();
        OlderWays.MatchMe();
    }

    public void constructLeaguePay(string reply)
    {
        Dictionary<string, string> answer = [];
        try
        {
            answer = CityConstructor.parseJSON(reply)[0] ?? [];
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException)
        {
            Log.Error($"Error league message: There was an error: {reply}");
        }
        if (answer.GetValueOrDefault("success") == "true" && int.TryParse(answer.GetValueOrDefault("hardCurrency"), out var hard))
        {
            LeagueMode();
            AccountUser.instance.OrNull()?.setHardCurrency(hard);
        }
        else
            OlderWays.Tell("older_league", answer.GetValueOrDefault("message") ?? "older_no_answer");
    }

    public void LeagueMode()
    {
        OlderWays.Network?.matchMeForLeague();
        OlderWays.Wait("TOURNAMENT_TITLE", "TOURNAMENT_MESSAGE");
    }

    public void TournamentMode() => OlderWays.Tell("TOURNAMENT_TITLE", "TOURNAMENT_MESSAGE");

    public void hidePlacChoosePanel() => showHide(false);

    sealed class Filling : ElementComponent
    {
        protected override void Enabled()
        {
            base.Enabled();
            var panel = (PlayChooseModeUI)Element;
            panel.buttonMatch.Key = GameVars.TOURNAMENT ? "older_league" : "older_match_me";
            panel.HideAll();
            panel.activeAllButtons();
        }
    }
}

/// <summary>The same, but it slides in and out.</summary>
public sealed class PlayChooseMode : PlayChooseModeUI
{
    protected override bool Slides => true;

    [Page("Older modes")]
    static PlayChooseMode Example()
    {
        (GameVars.privilege_create, GameVars.privilege_join) = (true, true);
        var panel = new PlayChooseMode();
        panel.showHide(true);
        return panel;
    }

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            activeAllButtons();
        else
        {
            HideAll();
            Enable(create: true, join: true, GameVars.privilege_match);
        }
    }
}
