using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How to play: with others for trophies or for fun, alone, among friends, as somebody who watches, or to learn.</summary>
public sealed class ChooseGamePanel : HubPage
{
    const float apart = 0.05f, gap = 18;

    readonly ChooseGameButton competitive, casual, single, custom, spectate, training;
    readonly List<ChooseGameButton> buttons;
    readonly Element free;

    public ChooseGamePanel() : base("modes", Quarter.Contests, TownView.Hub)
    {
        Body.Children =
        [
            new Element { Dock = Dock.Fill, Margin = (0, 0, 2 * (ChooseGameButton.Wide + gap), 0), PassesPointer = true }.As(out free),
            new Grid
            {
                Dock = Dock.Right, Columns = 2, Gap = gap, Cell = new(ChooseGameButton.Wide, ChooseGameButton.Tall),
                Children =
                [
                    new ChooseGameButton(GameModeType.competitive, "toy_trophy", Tones.Of(Quarter.Contests), MatchMeCompetitive).As(out competitive),
                    new ChooseGameButton(GameModeType.casual, "toy_mainBuilding", Tones.Of(Quarter.Town), MatchMeGame).As(out casual),
                    new ChooseGameButton(GameModeType.singlePlayer, "toy_minion1", Tones.Of(Quarter.Heroes), SinglePlayer).As(out single),
                    new ChooseGameButton(GameModeType.custom, "toy_clanBuilding", Tones.Of(Quarter.People), CreateCustomGame).As(out custom),
                    new ChooseGameButton(GameModeType.spectate, "toy_npc_park_1", Tones.Of(Quarter.Shop), SpectateGame).As(out spectate),
                    new ChooseGameButton(GameModeType.training, "toy_mayor", (Theme.Gold, Theme.Rust), TrainingLevelOne).As(out training),
                ],
            },
        ];
        buttons = [competitive, casual, single, custom, spectate, training];
        buttons.ForEach(button => button.Chosen = () => ShreadButtons(button));
        EachFrame(() => competitive.Ban(SecondsOfBan));
    }

    /// <summary>The hero waits at the left.</summary>
    protected override Element Room => free;

    [Page] static ChooseGamePanel Example() => Opened(new ChooseGamePanel());

    static bool IsOffline => AccountUserLoginData.IsOffline;
    static int SecondsOfBan => ClientNetworkManagerNew.Instance.OrNull()?.SecondsOfBan ?? 0;

    protected override void Refresh()
    {
        TwitchPlayUser.TwitchPlayGameStarted = false;
        var isNew = AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: false };
        competitive.Lock(IsOffline ? "needs_others" : isNew ? "finish_6_games" : null, FakeCasualParams.Left);
        custom.Lock(IsOffline ? "needs_others" : null);
        spectate.Lock(IsOffline ? "needs_others" : null);
        training.Pays(TrainingPorgressPanel.Unearned);
        foreach (var (number, button) in buttons.Index())
            button.Appear((number + 1) * apart);
    }

    /// <summary>For who has come to play with this hero. If he goes back without playing, he stays who he was.</summary>
    internal static void OpenFor(GameVars.TypeOfHero hero)
    {
        var before = HeroShopPanel.Chosen;
        PrefManager.SetSelectedHero(hero);
        GuiOrganize.Open<ChooseGamePanel>()?.hasLeft = () =>
        {
            if (HeroShopPanel.Chosen == hero)
                PrefManager.SetSelectedHero(before);
        };
    }

    /// <summary>Unless a match begins.</summary>
    Action? hasLeft;

    public override void Close()
    {
        hasLeft?.Invoke();
        hasLeft = null;
        base.Close();
    }

    /// <summary>The chosen one stays, and all others leave.</summary>
    void ShreadButtons(ChooseGameButton chosen)
    {
        foreach (var button in buttons.Where(button => button != chosen))
            button.ShreadButton();
    }

    void Begin(GameModeType mode)
    {
        (GameVars.spectateMode, GameVars.gameMode) = (false, mode);
        hasLeft = null;
        Close();
        GuiOrganize.instance!.Play(mode);
        ZQK.AnalyticsManager.SetEvent("SelectGame", GameVars.gameMode.ToString());
    }

    void MatchMeCompetitive() => Begin(GameModeType.competitive);

    /// <summary>A new player's first matches are against bots who look like people.</summary>
    void MatchMeGame() => Begin(GameModeType.casual);

    void SinglePlayer() => Begin(GameModeType.singlePlayer);

    void CreateCustomGame() => OpenRooms(watches: false);

    void SpectateGame()
    {
        if (GameVars.wSpectator)
            OpenRooms(watches: true);
        else
            Say(spectate);
    }

    static void TrainingLevelOne()
    {
        (GameVars.spectateMode, GameVars.gameMode) = (false, GameModeType.training);
        GuiOrganize.Open<TrainingPorgressPanel>();
        ZQK.AnalyticsManager.SetEvent("SelectGame", GameVars.gameMode.ToString());
    }

    /// <summary>From the team's page, once all its places are taken.</summary>
    public static void AutoBattlerGame()
    {
        GameVars.spectateMode = false;
        GameVars.customServer = false;
        GameVars.gameMode = GameModeType.singlePlayer;
        ClientNetworkManagerNew.Instance.OrNull()?.matchingAutoBattler();
    }

    void Say(ChooseGameButton button)
    {
        Refresh();
        GuiOrganize.ComingSoon(button);
    }

    void OpenRooms(bool watches)
    {
        if (ClientNetworkManagerNew.Instance.OrNull() is not { lobbyCommunicator.connectedToLobby: true })
        {
            Refresh();
            Hints.Tell(watches ? spectate : custom, "needs_others");
            return;
        }
        GameVars.gameMode = watches ? GameModeType.spectate : GameModeType.custom;
        GuiOrganize.instance!.JoinRoomPanelUI.Open(watches);
        ZQK.AnalyticsManager.SetEvent("SelectGame", GameVars.gameMode.ToString());
    }
}
