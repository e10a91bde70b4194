using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Matches that players have opened for their friends, to join one; those
/// under way, to watch one; and those of streamers for their audience.
/// </summary>
public sealed class JoinRoomPanelUI : HubPage
{
    static readonly string[] tabs = ["rooms_join", "rooms_watch", "rooms_streams"], doors = ["rooms_any_door", "rooms_public", "rooms_private"],
        modes = ["rooms_any_size", "5 VS 5", "3 vs 3"];

    /// <summary>Places of a match of three against three.</summary>
    const int few = 6;

    readonly Tabs ways;
    readonly InputField _inputName;
    readonly DropDownList _modesList, _passwordList;
    readonly RecyclerList _grid;
    readonly EmptyNotice _noRoomsAvailable;
    string shown = "";

    public JoinRoomPanelUI() : base("rooms", Quarter.People)
    {
        ways = new() { Name = "ways", Width = 400, Grow = HubCanvas.IsNarrow ? 1 : 0, HasKeys = true, Options = tabs, Changed = _ => GetRooms() };
        _inputName = new() { Name = "room search", HintKey = "rooms_search", Grow = 1, Changed = _ => MakeRoomList() };
        (_modesList, _passwordList) = (new() { Name = "sides", HasKeys = true, Width = 176 }, new() { Name = "doors", HasKeys = true, Width = 176 });
        var open = new Button { Name = "rooms_open", Key = "rooms_open", Icon = Icons.Plus, Width = 230, Clicked = ShowCreateGame };
        Body.Children =
        [
            new Column
            {
                Dock = Dock.Fill, Gap = 14, Align = Align.Stretch,
                Children =
                [
                    // In a narrow window there are two rows: names have to be read there, too.
                    .. HubCanvas.IsNarrow ? (Row[])[Bar(ways, open), Bar(_inputName, _modesList, _passwordList)] : [Bar(ways, _inputName, _modesList, _passwordList, open)],
                    new Company("cop_skin_0", "rooms_about", new Element
                    {
                        Children =
                        [
                            new RecyclerList { Name = "rooms", Dock = Dock.Fill }.As(out _grid),
                            new EmptyNotice("toy_clanBuilding", "rooms_none") { IsActive = false }.As(out _noRoomsAvailable),
                        ],
                    }),
                ],
            },
        ];
        foreach (var (list, options) in new[] { (_modesList, modes), (_passwordList, doors) })
        {
            list.SetupOptions([.. options.Select(option => new ListElement(option, option))]);
            list.ChangeHappened += _ => MakeRoomList();
        }
        _grid.SetupEelementSize(RoomTemplate.Tall + 9);
        Add(new News());
    }

    static Row Bar(params Element[] parts) => new() { Height = 52, Gap = 12, Align = Align.Stretch, Children = parts };

    /// <summary>Friends of whom one has hardly played yet can't search together, but they can play here.</summary>
    public static void OfferToBeginners() =>
        Offer("gameMode_custom", string.Format(Localization.Localize(PersonState.Beginner), FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO));

    /// <param name="why">They can't do something else together yet.</param>
    public static void Offer(string title, string why) => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize(title), $"{why} {Localization.Localize("friends_at_once")}", yes =>
    {
        if (!yes || GuiOrganize.instance.OrNull() is not { } town)
            return;
        GameVars.gameMode = GameModeType.custom;
        town.JoinRoomPanelUI.Open(watches: false);
    });

    [Page("Open matches")]
    static JoinRoomPanelUI Example()
    {
        var panel = Opened(new JoinRoomPanelUI());
        panel.Show([new(new(0, 1), "Pia's evening", false, 3, 10, (int)GameModeType.custom),
            new(new(0, 2), "Only for the bold", true, 7, 10, (int)GameModeType.custom)]);
        return panel;
    }

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();

    /// <summary>Only those under way are shown.</summary>
    bool Watches => ways.Selected == 1;
    bool IsOfStreams => ways.Selected == 2;

    /// <param name="watches">Begins with the matches under way.</param>
    public void Open(bool watches) => OpenAll(watches ? 1 : 0);

    /// <summary>Begins with those of streamers.</summary>
    internal void OpenStreams() => OpenAll(2);

    /// <summary>Whatever was looked for last time hides nothing.</summary>
    void OpenAll(int way)
    {
        _inputName.SetQuietly("");
        _modesList.SetQuietly(0);
        _passwordList.SetQuietly(0);
        Open(way);
    }

    void Open(int way)
    {
        ways.SetQuietly(way);
        showHide(true);
    }

    protected override void Refresh() => GetRooms();
    protected override void Refit() => GuiOrganize.MakeAnew(this, next =>
    {
        next._inputName.SetQuietly(_inputName.Text);
        (next._modesList.Selected, next._passwordList.Selected) = (_modesList.Selected, _passwordList.Selected);
        next.Open(ways.Selected);
    });

    void GetRooms()
    {
        if (Client is not { } client)
            return;
        if (Watches && !GameVars.wSpectator)
        {
            GuiOrganize.ComingSoon(ways);
            ways.SetQuietly(0);
        }
        if (Watches)
            client.buttonSpectateGame();
        else if (IsOfStreams)
            client.lobbyCommunicator.GetListOfTwitchRooms(client.defaultRoomType);
        else
            client.buttonJoinGame();
    }

    void MakeRoomList() => Show(Client?.availableServers ?? []);

    void Show(ServerData[] known)
    {
        ServerData[] rooms = [.. known.Where(CheckFilters)];
        var now = $"{ways.Selected} {string.Join(' ', rooms.Select(room => $"{room.serverEndPoint} {room.serverName} {room.isPrivate} {room.currentPlayer}"))}";
        _noRoomsAvailable.SetActive(rooms.Length == 0);
        _noRoomsAvailable.Key = known.Any(IsOffered) ? "rooms_none_such" : Watches ? "rooms_none_to_watch" : "rooms_none";
        if (now == shown || _grid.Below<RoomTemplate>().Any(row => row.IsAsking))
            return; // whoever types a password isn't disturbed
        shown = now;
        _grid.Fill(rooms, room => new RoomTemplate(room, Watches, word => TryJoinGame(room, word)));
    }

    internal static string SidesOf(ServerData room) => modes[room.maxPlayer <= few ? 2 : 1];

    /// <summary>Only rooms that players have opened can be joined; all others can be watched, and streamers' have no mode of their own.</summary>
    bool IsOffered(ServerData room) => Watches || IsOfStreams || room.gameModeType == GameModeType.custom;

    /// <summary>What is looked for, behind the doors that are asked for.</summary>
    bool CheckFilters(ServerData room) =>
        IsOffered(room)
        && room.serverName.Contains(_inputName.Text, StringComparison.CurrentCultureIgnoreCase)
        && (_modesList.Selected?.Key == modes[0] || _modesList.Selected?.Key == SidesOf(room))
        && (_passwordList.Selected?.Key == doors[0] || room.isPrivate == (_passwordList.Selected?.Key == doors[2]));

    void TryJoinGame(ServerData room, string password)
    {
        if (Client is not { } client)
            return;
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("room_connecting"), Localization.Localize("please_wait"),
            _ => client.GiveUpRoom());
        if (Watches)
            client.sendSpectateGameRoomRequest(room.serverEndPoint, password);
        else
            client.sendJoinGameServerRequest(room.serverEndPoint, password);
    }

    void ShowCreateGame()
    {
        var town = GuiOrganize.instance!;
        (IsOfStreams ? town.CreateTwtichPlayRoom : town.CreateGameUI).showHide(true);
    }

    /// <summary>Hears of rooms as long as it is looked at, and asks again now and then.</summary>
    sealed class News : ElementComponent
    {
        const float pause = 4;

        ClientNetworkManagerNew? client;

        JoinRoomPanelUI Panel => (JoinRoomPanelUI)Element;

        protected override void Enabled()
        {
            base.Enabled();
            if ((client = Client) is null)
                return;
            client.OnRoomsListed += Panel.MakeRoomList;
            Run(KeepAsking());
        }

        protected override void Disabled()
        {
            if (client != null)
                client.OnRoomsListed -= Panel.MakeRoomList;
            base.Disabled();
        }

        IEnumerator<Wait> KeepAsking()
        {
            while (true)
            {
                yield return Wait.Seconds(pause);
                Panel.GetRooms();
            }
        }
    }
}
