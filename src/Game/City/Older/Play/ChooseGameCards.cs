using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The older way to choose how to play: cards in a row that can be pulled sideways.</summary>
public sealed class ChooseGameCards : HubPage
{
    const float firstAt = 37.5f, apart = 17, deltaWaitTime = 0.2f, rotateWaitTime = 0.5f;

    readonly Scroll _scrollContent;
    readonly List<ShowCardAnimation> _cards;
    readonly GameModeIconHolder icons = new((GameModeType.casual, Pictures.Find("toy_mainBuilding")),
        (GameModeType.competitive, Pictures.Find("toy_trophy")), (GameModeType.custom, Pictures.Find("toy_clanBuilding")));
    readonly ButtonPlayUI play;

    public ChooseGameCards() : base("modes", Quarter.Contests)
    {
        Body.Children =
        [
            new Scroll
            {
                Name = "game cards", Dock = Dock.Fill, Margin = (0, 0, 0, 150), IsVertical = false, IsHorizontal = true, HasShade = false,
                Content = new Element().As(out var row),
            }.As(out _scrollContent),
            new ButtonPlayUI { Name = "older play", Dock = Dock.BottomCentre, Clicked = MatchMeGame }.As(out play),
        ];
        _cards =
        [
            Card(row, GameModeType.casual, "toy_mainBuilding", Quarter.Town, MatchMeGame),
            Card(row, GameModeType.spectate, "toy_npc_park_1", Quarter.Shop, SpectateGame),
            Card(row, GameModeType.custom, "toy_clanBuilding", Quarter.People, CreateCustomGame),
            Card(row, GameModeType.training, "toy_mayor", Quarter.Heroes, TrainingLevelOne),
            Card(row, GameModeType.tournament, "toy_trophy", Quarter.Contests, TournamentGame),
            Card(row, GameModeType.twitch, "toy_minion1", Quarter.Heroes, ShowTwitchPlayPanel),
        ];
        row.Width = firstAt + _cards.Sum(card => card.Element.Width + apart);
    }

    [Page] static ChooseGameCards Example() => Opened(new ChooseGameCards());

    /// <summary>All cards are on their way.</summary>
    public Action? ShowCard { get; set; }

    /// <summary>The player wants to learn.</summary>
    public Action? SelectedTrainingMode { get; set; }

    ShowCardAnimation Card(Element row, GameModeType mode, string picture, Quarter quarter, Action chosen)
    {
        var card = row.Put(new ChooseGameButton(mode, picture, Tones.Of(quarter), chosen)
        {
            Dock = Dock.Left, Pivot = new(0.5f, 0.5f), Size = new(ChooseGameButton.Wide, ChooseGameButton.Tall),
        });
        return card.Add(new ShowCardAnimation { cardName = mode.ToString() });
    }

    protected override void Refresh()
    {
        (GameVars.TUTORIAL, GameVars.DEBUG, TwitchPlayUser.TwitchPlayGameStarted) = (false, false, false);
        EnableScroll(true);
        SetCardInitialPosition();
        var (x, delay) = (firstAt, rotateWaitTime);
        foreach (var card in _cards)
        {
            var half = card.Element.Width * card.Element.Scale.X / 2;
            card.ShowCard(x + half, delay);
            (x, delay) = (x + 2 * half + apart, delay + deltaWaitTime);
        }
        ShowCard?.Invoke();
        ShowLast();
    }

    /// <summary>The button below plays what was played last.</summary>
    void ShowLast()
    {
        var mode = icons.GetImage(GameVars.gameMode) is null ? GameModeType.casual : GameVars.gameMode;
        play.SetPicture(icons.GetImage(mode));
        play.SetMode(Localization.Localize($"gameMode_{mode}"));
        play.SetLabel(Localization.Localize("battle"));
        var done = AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: false } account ? account.arenaGames : -1;
        play.SetFinishToUnlock(done < 0 ? "" : $"{Localization.Localize("first_matches")} {done}/{FakeCasualParams.NUMBER_OF_FORCED_CASUAL}");
    }

    void SetCardInitialPosition()
    {
        _scrollContent.Place = new(0, 1);
        foreach (var card in _cards)
        {
            card.SetOnStarPosition();
            card.Element.SetActive(false);
        }
    }

    public void EnableScroll(bool enabled) => _scrollContent.IsUsable = enabled;

    public override void Close()
    {
        SetCardInitialPosition();
        base.Close();
    }

    /// <summary>Each way closes the cards first.</summary>
    void Go(bool watches, Action way)
    {
        Close();
        GameVars.spectateMode = watches;
        way();
    }

    public void MatchMeGame() => Go(false, OlderWays.MatchMe);
    public void SpectateGame() => Go(true, () => OlderWays.Rooms(this, watches: true));
    public void CreateCustomGame() => Go(false, () => OlderWays.Rooms(this, watches: false));
    public void TrainingLevelOne() => Go(false, () =>
    {
        OlderWays.Page<TrainingPorgressPanel>(this).showHide(true);
        SelectedTrainingMode?.Invoke();
    });
    public void TournamentGame() => Go(false, () => OlderWays.Page<ChooseTournamentPanel>(this).showHide(true));
    public void ShowTwitchPlayPanel() => Go(false, () => OlderWays.Page<JoinRoomPanelUI>(this).OpenStreams());
}
