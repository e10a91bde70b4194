using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The older room of a match among friends: who is there, in two columns, and nothing where nobody is.</summary>
public sealed class CreateGameRoom : SlidingPanel
{
    readonly Column teamA, teamB;
    readonly Button playButton;
    readonly ChatRoom_UI chatRoom;
    readonly CreateGameSwapPlayers creategameSwapPlayer = new();

    public CreateGameRoom() : base("older room")
    {
        Dock = Dock.Fill;
        Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Position = new(0, -20), Gap = 24, Align = Align.Start,
                Children = [new Column { Width = 440, Gap = 8 }.As(out teamA), new Column { Width = 440, Gap = 8 }.As(out teamB)],
            },
            new ChatRoom_UI(sendRPCForChat) { Dock = Dock.BottomLeft, Position = new(20, 14) }.As(out chatRoom),
            new Column
            {
                Dock = Dock.BottomRight, Position = new(-16, 14), Width = 260, Gap = 10,
                Children =
                [
                    new Button
                    {
                        Name = "older leave room", Key = "leave", Height = 46, Style = Theme.Quiet,
                        Clicked = () => OlderWays.AskToLeave(this),
                    },
                    new Button
                    {
                        Name = "older start", Key = "room_start", Height = 80, Sound = SoundType.TEAM_BATTLE_CLICK_READY,
                        Clicked = startGame,
                    }.As(out playButton),
                ],
            },
        ];
        creategameSwapPlayer.swapPlayers = (one, other) => Room?.swapPlayerTeam(one, other);
        Add<Listening>();
    }

    [Page]
    static CreateGameRoom Example()
    {
        GameVars.playersList = [.. new[] { "Pia_22", "Jean-Luc le Grand", "Zed" }.Select((name, i) => new PlayerInfo
        {
            heroName = name, playerID = i + 1, isAdmin = i == 0, clanName = i == 1 ? "no_clan" : "Crumbs",
            member_role = i == 0 ? "admin" : "member", gameTeam = i == 2 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA,
        })];
        GameVars.playerInfo = GameVars.playersList[0];
        GameVars.playerID = 1;
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        return new();
    }

    static ClientRoomCommunicator? Room => ClientRoomCommunicator.Instance.OrNull();
    static bool IsAdmin => GameVars.playerInfo?.isAdmin == true;

    public void setNewPlayers()
    {
        Log.Info($"isAdmin: {IsAdmin}");
        var rows = GameVars.playersList.Index().ToLookup(player => player.Item.gameTeam == GameVars.GameTeam.TeamA,
            player => Line(player.Index, player.Item));
        (teamA.Children, teamB.Children) = ([.. rows[true]], [.. rows[false]]);
        playButton.SetActive(IsAdmin);
    }

    CreateGameUserTemplate Line(int index, PlayerInfo player) => IsAdmin
        ? new(player, creategameSwapPlayer.Has(player), () => Room?.callChangeTeam(index),
            player == GameVars.playerInfo ? null : () => Room?.kickPlayerFromRoom(index), () => swapPlayer(player))
        : new(player, false, null, null, null);

    void swapPlayer(PlayerInfo player)
    {
        Log.Info($"Swap player->{GameVars.playersList.IndexOf(player)}");
        creategameSwapPlayer.selectPlayerForSwap(player);
        setNewPlayers();
    }

    /// <summary>The match begins with whoever is listed.</summary>
    void startGame() => Room?.forceNumberOfPlayers(GameVars.playersList.Count);

    void sendRPCForChat(string line)
    {
        if (Room is { } room)
            room.sendRoomChat(line);
        else
            chatRoom.Add(GameVars.heroName, line);
    }

    /// <summary>The room tells a new list whenever something in it changes.</summary>
    sealed class Listening : ElementComponent
    {
        ClientRoomCommunicator? room;
        List<PlayerInfo>? shown;

        CreateGameRoom Panel => (CreateGameRoom)Element;

        protected override void Enabled()
        {
            base.Enabled();
            (shown, room) = (null, Room);
            MessageBox.ForceHide();
            Panel.chatRoom.clearChat();
            if (room is not null)
                room.OnChat += Panel.chatRoom.Add;
        }

        protected override void Disabled()
        {
            if (room != null)
                room.OnChat -= Panel.chatRoom.Add;
            base.Disabled();
        }

        protected override void Frame()
        {
            base.Frame();
            if (GameVars.playersList == shown)
                return;
            shown = GameVars.playersList;
            Panel.setNewPlayers();
        }
    }
}
