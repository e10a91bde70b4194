using System.Net;
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

// Rooms that players open, list, join and watch.
partial class ClientLobbyCommunicator
{
    /// <summary>The port that a custom server's list entry names; connecting goes to its real one.</summary>
    const int customPort = 7100;

    ClientNetworkManagerNew Client => hostNetworkManager;

    // ---- asking

    public void sendCreateGameRequest(string name, string password, RoomType type)
    {
        if (GameVars.customServer)
        {
            Client.inCreateRoomScreen = true;
            Client.connectToCustomServer();
        }
        else if (Peer is null)
        {
            Log.Info("[!] not connected to lobby. didn't send a <create game> request");
            TellNoConnection();
        }
        else if (!IsOutdated())
        {
            Tell(lobby => lobby.createGameRoomRequest(name, password, type));
            Client.connectingToServer = true;
        }
    }

    public void sendListOfAvailableServersRequest(RoomType type)
    {
        if (CanList("available game servers"))
            Tell(lobby => lobby.getListOfAvailableGameRoomRequest(type));
    }

    public void sendListOfAllAvailableServersRequest(RoomType type)
    {
        if (CanList("available game servers"))
            Tell(lobby => lobby.getListOfAllGameRoomsRequest(type));
    }

    public void sendListOfSpectatableGameRoomsRequest(RoomType type)
    {
        if (CanList("spectatable game-rooms"))
            Tell(lobby => lobby.getListOfSpectatableGameRoomsRequest(type));
    }

    public void sendMatchMeRequest(RoomType type, string key)
    {
        if (Peer is null)
            Log.Info("[!] not connected to lobby. didn't request a game server to macth me");
        else if (IsFree("a game server to match me"))
            Begin(lobby => lobby.getAvailableGameRoomRequest(type, key));
    }

    public void sendJoinGameServerRequest(IPEndPoint room, string password)
    {
        if (IsFree("to join a room"))
            Begin(lobby => lobby.joinGameRoomRequest(room, password));
    }

    public void sendSpectateGameRoomRequest(IPEndPoint room, string password)
    {
        if (IsFree("to watch a room"))
            Begin(lobby => lobby.spectateGameRoomRequest(room, password));
    }

    public void SendCreateTwitchPlayRoomRequest(string name, string password, string channel, RoomType type)
    {
        Log.Info("Try to create Twitch Play room");
        Begin(lobby => lobby.sendCreateTwitchPlayRoomRequest(name, password, channel, type));
    }

    public void GetListOfTwitchRooms(RoomType type) => Tell(lobby => lobby.getListOfTwitchPlayAvailableGameRoomRequest(type));

    void Begin(Action<LinkPeer> message)
    {
        Client.connectingToServer = true;
        Tell(message);
    }

    /// <summary>The lobby doesn't answer players whose program is too old: they are told once more.</summary>
    internal static bool IsOutdated()
    {
        if (LoginManager.Instance is not { IsOutdated: true } login)
            return false;
        login.SoftLogin();
        return true;
    }

    bool IsFree(string what)
    {
        if (IsOutdated())
            return false;
        if (!Client.connectingToServer && !Client.connectedToServer)
            return true;
        Log.Info($"[!] player already connected or connecting to a server. didn't request {what}");
        return false;
    }

    /// <summary>With a server of his own the player sees that one alone, and nobody is asked.</summary>
    bool CanList(string what)
    {
        if (GameVars.customServer)
        {
            var address = IPAddress.TryParse(GameVars.serverLocal, out var known) ? known : IPAddress.Loopback;
            Show([new(new(address, customPort), "Custom", false, 0, 10, (int)GameModeType.casual)]);
            return false;
        }
        if (Peer is not null)
            return IsFree($"a list of {what}");
        Log.Info($"[!] not connected to lobby. didn't request a list of {what}");
        return false;
    }

    // ---- lists

    /// <param name="modes">Without them all are casual.</param>
    public void ReceiveRooms(string[] addresses, int[] ports, string[] names, bool[] isPrivate,
        int[] connected, int[] most, int[]? modes, bool isWatched = false)
    {
        var count = addresses.Length;
        if (ports.Length != count || names.Length != count || isPrivate.Length != count || connected.Length != count || most.Length != count
            || modes is not null && modes.Length != count || !addresses.All(address => IPAddress.TryParse(address, out _)))
        {
            Log.Info(isWatched ? "[!] recieved a broken list of spectatable game-rooms" : "[!] recieved a broken list of servers");
            return;
        }
        Show([.. Enumerable.Range(0, count).Select(i => new ServerData(new(IPAddress.Parse(addresses[i]), ports[i]), NameOf(names[i], modes?[i] ?? 0),
            isPrivate[i], connected[i], most[i], modes?[i] ?? 0))]);
    }

    static string NameOf(string given, int mode) => (GameModeType)mode == GameModeType.tournament && given.Split(' ') is [var one, var other]
        ? $"{Localization.Localize("cup")}: {Team(one)} - {Team(other)}"
        : given is "" ? Localization.Localize($"gameMode_{(GameModeType)mode}") : given;

    static string Team(string number) => string.Format(Localization.Localize("cup_team"), number);

    public void ReceiveNoRooms(bool isWatched = false)
    {
        Log.Info(isWatched ? "[~] received an empty game-rooms list" : "[~] received an empty game server list");
        Client.inJoinRoomScreen = false;
        Client.Show(null);
    }

    void Show(ServerData[] rooms)
    {
        Client.inJoinRoomScreen = true;
        foreach (var room in rooms)
            Log.Info($"Game Room: {room.serverName}");
        Client.Show(rooms);
    }

    // ---- the way into one

    public void createGameRoomResponse(IPEndPoint room)
    {
        Log.Info($"[~] received a new game server @ {room}");
        if (Client.Declines(room) || LeavesOld(room, "still connected to server, try again"))
            return;
        Client.inCreateRoomScreen = true;
        Client.ConnectToRoom(room);
    }

    public void createGameRoomDuplicateResponse()
    {
        Log.Info("[~] game room already taken.");
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("ERROR"), Localization.Localize("room_name_taken"));
        Client.connectingToServer = TwitchPlayUser.TwitchPlayGameStarted = false;
    }

    public void joinGameRoomResponse(bool isAccepted, IPEndPoint room, RoomType type, string reason)
    {
        var text = Localization.Localize(reason);
        if (!Accepts(isAccepted, room, reason, reason is "room full" or "bad password" ? text.ToUpperInvariant() : text)) // as on a door; nobody shouts whole sentences
            sendListOfAvailableServersRequest(type);
    }

    public void spectateGameRoomResponse(bool isAccepted, IPEndPoint room, RoomType type, string reason)
    {
        if (!Accepts(isAccepted, room, reason, Localization.Localize(reason)))
            sendListOfSpectatableGameRoomsRequest(type);
    }

    bool Accepts(bool isAccepted, IPEndPoint room, string reason, string shown)
    {
        Log.Info(isAccepted ? $"[~] request for {room} accepted" : $"[~] request for {room} refused: {reason}");
        if (isAccepted)
        {
            if (!Client.Declines(room))
                Client.ConnectToRoom(room);
            return true;
        }
        MessageBox.Show(MessageBox.Type.Info, reason == MatchQueue.Closed ? Localization.Localize("maintenance_title") : "", shown);
        Client.connectingToServer = TwitchPlayUser.TwitchPlayGameStarted = false;
        return false;
    }

    public void TournamentCreateGameRoomResponse(IPEndPoint room, int team)
    {
        Log.Info($"<T> Tournament received a new game server @ {room}");
        if (LeavesOld(room, "Disconnect from Game Room"))
            return;
        (GameVars.TOURNAMENT, GameVars.gameMode) = (true, GameModeType.tournament);
        WaitForPlayersUI.Shown?.SetPlayersAreComing(); // he may have looked for another match
        GoTo(room, team);
    }

    public void RankedCreateGameRoomResponse(IPEndPoint room, int team)
    {
        Log.Info($"<T> Ranked game received a new game server @ {room}");
        if (LeavesOld(room, "Disconnect from Game Room"))
            return;
        Log.Info("Connect to Game Room");
        GameVars.RANKED = true;
        GoTo(room, team);
    }

    public void ConnectTo_MatchMe_GameRoom(IPEndPoint room)
    {
        Log.Info($"[~] received game server @ {room} to match me");
        Client.ConnectToRoom(room);
    }

    public void WaitFor_MatchMe_GameRoom() => Log.Info("[~] waiting for game-room to be ready...");
    public void ConnectTo_Tournament_GameRoom(IPEndPoint room) => ConnectTo_MatchMe_GameRoom(room);

    void GoTo(IPEndPoint room, int team)
    {
        Application.ComeForward(); // many look at something else while they wait
        GameVars.TOURNAMENT_OR_RANKED_TEAM_ID = team;
        (Client.inCreateRoomScreen, Client.manualRoom, TwitchPlayUser.TwitchPlayGameStarted) = (true, false, false);
        Client.ConnectToRoom(room);
    }

    /// <summary>A player who still sits in another room leaves it. The lobby hears that, and calls him once more.</summary>
    bool LeavesOld(IPEndPoint room, string told)
    {
        if (!Network.IsConnected)
            return false;
        if (ClientRoomCommunicator.Instance.OrNull() is { } here && !room.Equals(here.gameServerEndPoint))
            Client.disconnectPlayer(true);
        Log.Info(told);
        return true;
    }

    /// <summary>Not during a match, nor while a scene loads.</summary>
    public void receiveLobbyPlayersListInLobby(LobbyPlayerInfo[] players)
    {
        if (GameVars.gameState is not (GameVars.GameState.InGame or GameVars.GameState.LoadingScene))
            Client.currentNumberOfLobbyPlayers = players.Length;
    }
}
