using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The way to a match of an earlier time: a name, a game to create or join, others to wait for, a hero. It only shows and hides these
/// pages and fills in their texts. Ctrl+H brings what developers connect with.
/// </summary>
public sealed partial class ClientGUIReference : Pane
{
    const int places = 5, shortestName = 4;
    const float tall = 54, tallUnknown = 44;

    static readonly TextStyle text = Theme.Body with { Size = 17 };

    readonly Column panelPlayerMain, panelStartGame, panelCreateGame, panelNumberOfPlayers, joinGamePanel, waitPanel, panelOptions, panelLoading,
        popUpInputName;
    readonly Column panelSelectHero, panelCustom;
    readonly Label listOfPlayers, headLabel, waitingPlayer, messageSteps, minimumLabel;
    readonly InputField inputNumberOfPlayers, inputName;
    readonly Button buttonMatchMe, buttonLockIn;
    readonly Button[] buttonHeroSelect;
    readonly Element bigPictures;
    readonly Image[] spriteUsers;
    readonly Label[] nameUsers, stateUsers;
    readonly Toggle customServerCB, offlineCB, localLobbyCB, remoteLobbyCB;
    Element? currentBigPics;

    public ClientGUIReference() : base("older way to a match")
    {
        (Dock, Back) = (Dock.Fill, new() { Fill = 0x4A4478, FillBelow = 0x2E5A86, Corner = 0 });
        var heroes = Enum.GetValues<GameVars.TypeOfHero>().Where(hero => hero >= 0 && hero != GameVars.TypeOfHero.undefined).ToArray();
        buttonHeroSelect = [.. heroes.Select(hero => new Button
        {
            Name = $"{hero}", Icon = Pictures.Hero(hero), Size = new(74), Style = Theme.Quiet with { IconSize = 64 },
            Clicked = () => showHeroBigPicture((Element)bigPictures!.Find($"big {hero}")!),
        })];
        spriteUsers = [.. Enumerable.Range(0, places).Select(_ => new Image { Size = new(tall), Corner = 10, IsActive = false })];
        nameUsers = [.. spriteUsers.Select(_ => new Label { Style = text, Width = 150, Overflow = Overflow.Shorten })];
        stateUsers = [.. spriteUsers.Select(_ => new Label { Style = Theme.Small, Width = 150, Overflow = Overflow.Shorten })];
        Children =
        [
            new Column
            {
                Dock = Dock.TopLeft, Position = new(24, -20), Gap = 4, Align = Align.Start, PassesPointer = true,
                Children = [new Label { Style = Theme.Heading }.As(out headLabel), new Label { Style = text, Width = 260 }.As(out listOfPlayers)],
            },
            new Label { Dock = Dock.TopCentre, Position = new(0, -22), Style = Theme.Heading }.As(out messageSteps),
            new Label(GameVars.version) { Dock = Dock.BottomLeft, Position = new(24, 16), Style = Theme.Small },
            Page("main", Press("Play", displayInputName), Press("Options", showOptionsPanel),
                Press("Match me", () => CommandLine.matchMe([])).As(out buttonMatchMe), Press("Exit", WayToMatch.GoHome)).As(out panelPlayerMain),
            Page("name", new Label("Your name") { Style = Theme.Heading }, Field("InputName").As(out inputName),
                new Label($"At least {shortestName} characters") { Style = text with { Colour = 0xFFB09A }, IsActive = false }.As(out minimumLabel),
                Press("OK", setUserName)).As(out popUpInputName),
            Page("start", Press("Create game", showCreateGamePanel), Press("Join game", showJoinGamePanel),
                Press("Back", showFirstPanel)).As(out panelStartGame),
            Page("create", new Label("New game") { Style = Theme.Heading }, Press("Number of players", showSetNumberOfPlayerForGamePanel),
                Press("Create", Create)).As(out panelCreateGame),
            Page("number", new Label("Number of players") { Style = text },
                Field("number of players").As(out inputNumberOfPlayers)).As(out panelNumberOfPlayers),
            Page("join", new Label("Join a game") { Style = Theme.Heading }, new JoinGamePanel(), Press("Join", hideJoinGamePanel)).As(out joinGamePanel),
            Page("wait", new Label { Style = Theme.Heading }.As(out waitingPlayer), Press("Select hero", showSelectHeroPanel),
                Press("Leave", Leave)).As(out waitPanel),
            Page("options", new Label("Options") { Style = Theme.Heading }, Press("Done", showFirstPanel)).As(out panelOptions),
            Page("loading", new Label("Loading...") { Style = Theme.Heading }).As(out panelLoading),
            Selection(heroes, out bigPictures, out buttonLockIn).As(out panelSelectHero),
            new Column
            {
                Name = "custom server", Dock = Dock.BottomRight, Position = new(-20, 20), Width = 250, Gap = 8, Padding = 14, Back = Theme.Panel,
                Children = [Shown("Custom server").As(out customServerCB), Shown("Offline").As(out offlineCB),
                    Shown("Local lobby").As(out localLobbyCB), Shown("Remote lobby").As(out remoteLobbyCB)],
            }.As(out panelCustom),
        ];
        panelNumberOfPlayers.Position = new(0, 210); // beside the game that it is for
        customServerCB.SetQuietly(GameVars.customServer);
        offlineCB.SetQuietly(GameVars.DEBUG);
        localLobbyCB.SetQuietly(GameVars.playingLocally);
        remoteLobbyCB.SetQuietly(!GameVars.playingLocally);
        popUpInputName.SetActive(false);
        showFirstPanel();
        EachFrame(HearKeys);
    }

    Column Selection(GameVars.TypeOfHero[] heroes, out Element bigPictures, out Button lockIn)
    {
        var seats = spriteUsers.Select((face, at) => new Row
        {
            Gap = 8, Height = tall + 4, Align = Align.Centre, Children = [face, new Column { Gap = 0, Children = [nameUsers[at], stateUsers[at]] }]
        });
        bigPictures = new()
        {
            Size = new(260),
            Children = [.. heroes.Select(hero => new Image(Pictures.Hero(hero)) { Name = $"big {hero}", Dock = Dock.Fill, Corner = 24, IsActive = false })]
        };
        return new()
        {
            Name = "hero selection", Dock = Dock.Centre, Gap = 14, Align = Align.Centre, Children =
            [
                new Row
                {
                    Gap = 24, Align = Align.Centre,
                    Children = [new Column { Gap = 6, Children = [.. seats] },
                        new Grid { Columns = 5, Gap = 8, LineGap = 8, Cell = new(74), Children = buttonHeroSelect }, bigPictures],
                },
                Press("Lock in", showLoadingPanel).As(out lockIn),
            ],
        };
    }

    [Page("Older way to a match")] static ClientGUIReference Example() => new();

    [Page("Older choice of a hero")]
    static ClientGUIReference Heroes()
    {
        var older = new ClientGUIReference();
        older.hideMainPanel();
        older.showSelectHeroPanel();
        older.updatePlayersList(
        [
            .. new[] { GameVars.TypeOfHero.cop, GameVars.TypeOfHero.undefined, GameVars.TypeOfHero.mimi }
                .Select((hero, at) => new PlayerInfo { heroName = $"Player {at + 1}", heroType = hero, gameTeam = GameVars.gameTeam })
        ]);
        return older;
    }

    static Column Page(string name, params Element[] lines) => new()
    {
        Name = $"older {name}", Dock = Dock.Centre, Width = 340, Padding = 22, Gap = 12, Back = Theme.Panel, Align = Align.Stretch, Children = lines,
    };

    static Button Press(string words, Action act) => new(words) { Name = $"older {words.ToLowerInvariant()}", Height = 52, Clicked = act };
    static InputField Field(string name) => new() { Name = name, Height = 46, Limit = 20 };
    static Toggle Shown(string words) => new() { Name = $"older {words.ToLowerInvariant()}", Text = words, Height = 32, IsUsable = false };
}
