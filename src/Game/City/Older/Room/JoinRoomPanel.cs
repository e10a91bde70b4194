using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The older list of rooms. Its search minds capitals.</summary>
public sealed class JoinRoomPanel : HubPage
{
    readonly Column grid;
    readonly InputField findRoomInput;

    public JoinRoomPanel() : base("rooms", Quarter.People)
    {
        Body.Children =
        [
            new Column
            {
                Dock = Dock.Fill, Gap = 14, Align = Align.Stretch, Children =
                [
                    new Row
                    {
                        Height = 52, Gap = 12, Align = Align.Stretch, Children =
                        [
                            new InputField { Name = "older room search", HintKey = "rooms_search", Grow = 1, Submitted = _ => init() }.As(out findRoomInput),
                            new Button { Name = "older refresh", Icon = Icons.Swap, Width = 70, Style = Theme.Cool.ForIcon, Clicked = OnRefresh },
                        ],
                    },
                    new Scroll { Grow = 1, Content = new Column { Gap = 8, Padding = (0, 4, 14, 4) }.As(out grid) },
                ],
            },
        ];
        WhileSeen(() => OlderWays.Network?.OnRoomsListed += init, () => OlderWays.Network?.OnRoomsListed -= init);
    }

    [Page("Older open matches")]
    static JoinRoomPanel Example()
    {
        var panel = Opened(new JoinRoomPanel());
        panel.Show([new(new(0, 1), "Pia's evening", false, 3, 10, (int)GameModeType.custom),
            new(new(0, 2), "Only for the bold", true, 7, 10, (int)GameModeType.custom)]);
        return panel;
    }

    protected override void Refresh() => init();

    /// <summary>Makes the list anew from what the lobby has told last.</summary>
    public void init() => Show(OlderWays.Network?.availableServers ?? []);

    void Show(ServerData[] rooms) =>
        grid.Children = [.. rooms.Where(room => room.serverName.Contains(findRoomInput.Text, StringComparison.Ordinal)).Select(room => new JoinRoomTemplate(room))];

    static void OnRefresh()
    {
        if (GameVars.spectateMode)
            OlderWays.Network?.buttonSpectateGame();
        else
            OlderWays.Network?.buttonJoinGame();
    }
}

/// <summary>A room of the older list: a private one has a field for its password, a public one says that it is.</summary>
sealed class JoinRoomTemplate : Row
{
    internal JoinRoomTemplate(ServerData room)
    {
        var password = new InputField
        {
            Name = $"older password of {room.serverName}", HintKey = "rooms_password", IsSecret = true, Width = 220, Height = 46, Limit = Lengths.RoomPassword,
            IsActive = room.isPrivate,
        };
        Back = Theme.Plate;
        Padding = (18, 8);
        Gap = 14;
        Children =
        [
            new Label(room.serverName) { HasTags = false, Grow = 1, Height = 30, Overflow = Overflow.Shorten, Style = Theme.Heading with { Size = 20 } },
            new Label($"{room.currentPlayer}-{room.maxPlayer}") { Style = Theme.Number },
            new Label { Key = "rooms_public", Overflow = Overflow.Run, Style = Theme.Body, IsActive = !room.isPrivate },
            password,
            new Button
            {
                Name = $"older join {room.serverName}", Key = GameVars.spectateMode ? "rooms_watch" : "rooms_join", MinSize = new(150, 50), Style = Theme.Positive,
                Clicked = () => Go(room, room.isPrivate ? password.Text : "")
            },
        ];
    }

    static void Go(ServerData room, string password)
    {
        if (GameVars.spectateMode)
            OlderWays.Network?.sendSpectateGameRoomRequest(room.serverEndPoint, password);
        else
            OlderWays.Network?.sendJoinGameServerRequest(room.serverEndPoint, password);
    }
}
