using Ruckus.Engine;

namespace Ruckus.Game;

// Players who come in, their sides, and what the first of them may do.
public sealed partial class testGameRoom
{
    const int teamSize = 5;

    bool game_closed;
    int number_of_players_per_game;

    /// <summary>Only grows: it counts admissions.</summary>
    public int number_of_players_connected { get; private set; }

    static int Placed(GameVars.GameTeam team) => GameVars.playersList.Count(player => player.gameTeam == team);
    static PlayerInfo? SeatOf(Caller caller) => GameVars.playersList.Find(player => !player.isBot && player.networkPlayer == caller.Player);
    static bool IsAdministrator(Caller caller) => SeatOf(caller) is { isAdmin: true };
    static PlayerInfo? At(int position) => GameVars.playersList.ElementAtOrDefault(position);

    Answer Approve(Player player, Packet values)
    {
        keeper.LetIn(player, keeper.Recognise(values.Read<string>())!);
        return Answer.Accept(Scene);
    }

    void Greet(Player player) => View.Call(nameof(ClientRoomCommunicator.receiveGameRoomInfo), player, Network.Me);

    [Remote(From.Anyone)]
    public void receivePlayerInfo(PlayerInfo wish, Caller caller)
    {
        if (keeper.Of(caller.Player) is not { } guest || SeatOf(caller) is not null)
            return;
        var record = GameRoom.RecordOf(wish, guest, caller.Player);
        Log.Info($"receivePlayerInfo: {record}");
        if (GameVars.playersList.Exists(player => player.playerID == guest.Id))
            reconnectPlayer(wish, caller);
        else if (game_closed)
            Refuse(caller.Player, "game is closed");
        else if (Placed(GameVars.GameTeam.TeamA) + Placed(GameVars.GameTeam.TeamB) >= 2 * teamSize)
            Refuse(caller.Player, "room is full");
        else
            Seat(record);
    }

    /// <summary>He stays connected.</summary>
    void Refuse(Player player, string why)
    {
        View.Call(nameof(ClientRoomCommunicator.youHaveBeenRefused), player);
        Log.Warning($"youHaveBeenRefused because {why}!!!");
    }

    void Seat(PlayerInfo record)
    {
        number_of_players_connected++;
        record.isAdmin = number_of_players_connected == 1;
        checkForConnections = true;
        View.Call(record.isAdmin ? nameof(ClientRoomCommunicator.clientIsGameAdmin) : nameof(ClientRoomCommunicator.clientIsGamePlayer), record.networkPlayer);
        Log.Info($"[~] player [{record}] connected. total number of players: {number_of_players_connected}. "
            + (record.isAdmin ? "player game admin" : "player is a player"));
        record.gameTeam = Placed(GameVars.GameTeam.TeamA) <= Placed(GameVars.GameTeam.TeamB) ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        (record.heroType, record.lobyAbbility) = (GameVars.TypeOfHero.undefined, GameVars.LobbyAbility.none);
        GameVars.playersList.Add(record);
        TellList();
        if (number_of_players_connected == Options.Players)
            setMaxNumberOfPlayers(number_of_players_connected);
    }

    void TellList()
    {
        object players = GameVars.playersList.ToArray();
        foreach (var player in GameVars.playersList.Where(player => !player.isBot))
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), player.networkPlayer, players);
    }

    // ---- the end of admission

    [Remote(From.Anyone)]
    public void setMaxNumberOfPlayers(int count, Caller caller)
    {
        if (IsAdministrator(caller))
            setMaxNumberOfPlayers(count);
    }

    /// <summary>Nobody is let in any more, also when too few are there: then it waits for another call.</summary>
    public void setMaxNumberOfPlayers(int n)
    {
        if (selecting is not null)
            return;
        game_closed = true;
        Log.Info($"[~] number of players received: {n}");
        Log.Info($"[~] number of connected players: {number_of_players_connected}");
        var isComplete = GameVars.playersList.Count >= n;
        if (!isComplete)
            Log.Info("not all players connected");
        Log.Info($"[~] number of connected players [{number_of_players_connected}] {(isComplete ? ">=" : "<")} number of received players [{n}]");
        number_of_players_per_game = isComplete ? number_of_players_connected : n;
        if (!isComplete)
            return;
        GameVars.gameState = GameVars.GameState.SelectHero;
        TellList();
        selecting = Run(waitForPlayersToSelect());
    }

    public void onButtonStartGame()
    {
        setMaxNumberOfPlayers(GameVars.playersList.Count);
        View.Call(nameof(ClientRoomCommunicator.lockInHeroForced), To.OthersKept);
    }

    // ---- the administrator

    [Remote(From.Anyone)]
    public void kickPlayer(int position, Caller caller)
    {
        if (!IsAdministrator(caller) || At(position) is not { } player)
            return;
        if (player.isBot)
        {
            GameVars.playersList.Remove(player);
            TellList();
            return;
        }
        View.Call(nameof(ClientRoomCommunicator.youHaveBeenKicked), player.networkPlayer);
        Network.Close(player.networkPlayer);
    }

    [Remote(From.Anyone)]
    public void swapTeamForPlayer(int position, Caller caller)
    {
        if (!IsAdministrator(caller) || At(position) is not { } player)
            return;
        var (from, to, other) = player.gameTeam == GameVars.GameTeam.TeamA ? ("A", "B", GameVars.GameTeam.TeamB) : ("B", "A", GameVars.GameTeam.TeamA);
        var isFree = Placed(other) < teamSize;
        if (isFree)
            player.gameTeam = other;
        Log.Info(isFree ? $"[~] player swaped from team {from} to team {to}" : $"[~] no can do. team {to} is full");
        TellList();
    }

    [Remote(From.Anyone)]
    public void swapPlayers(int first, int second, Caller caller)
    {
        if (!IsAdministrator(caller) || At(first) is not { } one || At(second) is not { } other)
            return;
        foreach (var player in (ReadOnlySpan<PlayerInfo>)[one, other])
            player.gameTeam = player.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        (GameVars.playersList[first], GameVars.playersList[second]) = (other, one);
        TellList();
    }

    // ---- away and back

    void Drop(Player player)
    {
        Log.Info($"[~] player [{player}] disconnected");
        keeper.Forget(player);
        if (GameVars.playersList.Find(seat => !seat.isBot && seat.networkPlayer == player) is not { } seat)
            return;
        Log.Info("[~] player disconnected called");
        seat.connected = false;
    }

    /// <summary>The doorkeeper knows his program again.</summary>
    [Remote(From.Anyone)]
    public void reconnectPlayer(PlayerInfo _, Caller caller)
    {
        var seat = keeper.Of(caller.Player) is { } guest
            ? GameVars.playersList.Find(player => player.playerID == guest.Id && player is { reconnectFlag: true, connected: false }) : null;
        Log.Info($"[~] player <{seat}> wants to reconnect. reconnection {(seat is null ? "rejected" : "successful")}.");
        if (seat is not null)
        {
            (seat.networkPlayer, seat.connected) = (caller.Player, true);
            TellList();
        }
        View.Call(nameof(ClientRoomCommunicator.reconnectResponse), caller.Player, seat is not null, GameVars.playersList.ToArray());
    }

    [Remote(From.Anyone)]
    public void PlayerLeavesRoom(PlayerInfo _, Caller caller)
    {
        if (SeatOf(caller) is { } seat)
        {
            Log.Info($"[~] player <{seat}> left the room, can not reconnect.");
            seat.reconnectFlag = false;
        }
        Network.Close(caller.Player);
    }

    [Remote(From.Anyone)]
    public void spectateRoomRequest(Caller caller)
    {
        View.Call(nameof(ClientRoomCommunicator.spectateRoomResponse), caller.Player, (object)GameVars.playersList.ToArray());
        Log.Info("[~] new spectator.");
    }

    [Remote(From.Anyone)]
    public void forceSendPlayerListToAll(Caller caller) =>
        View.Call(nameof(ClientRoomCommunicator.receiveForcedRoomPlayersList), caller.Player, (object)GameVars.playersList.ToArray());
}
