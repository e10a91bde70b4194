using System.Net;
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

// Rooms that players open, list, join and watch.
partial class ClientNetworkManagerNew
{
    /// <summary>Where a room listens that was started by hand.</summary>
    const int customPort = 7199;

    /// <summary>By room: what the lobby has given this player to show there, and the key by which he knows the room.</summary>
    readonly Dictionary<string, (string ticket, string key)> tickets = [];

    /// <summary>Tickets for matches that are over for this player, even if the lobby hasn't heard of it yet.</summary>
    readonly HashSet<string> used = [];

    /// <summary>The lobby has said so when its line stood again.</summary>
    bool hasNoSeat;

    /// <summary>Where the player still has a seat from before the program was started anew.</summary>
    IPEndPoint? lostRoom;

    /// <summary>The player is asked whether he goes back to his match.</summary>
    Doorbell.Ring? wayBack;

    /// <summary>The lobby is asked for a way into a room.</summary>
    public bool connectingToServer
    {
        get;
        set
        {
            field = value;
            hasGivenUp &= !value;
        }
    }

    /// <summary>He doesn't wait for it any longer.</summary>
    bool hasGivenUp;

    public bool connectedToServer => Network.IsConnected;

    /// <summary>The player's own record for a match, with what he has chosen for it.</summary>
    public static PlayerInfo createMyPlayerInfo()
    {
        var account = AccountUserLoginData.IfAny;
        var hero = Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var known)
            && known != GameVars.TypeOfHero.undefined ? known : GameVars.TypeOfHero.grandma;
        return new()
        {
            heroName = account?.nickName is { Length: > 0 } name ? name : Localization.Localize("player"),
            playerID = Math.Max(1, account?.playerID ?? 1), facebookID = $"{account?.playerID}",
            heroType = hero, skin = PrefManager.GetSelectedSkin(hero), gliderSkin = PrefManager.GetSelectedGliderID(), lobyAbbility = PowerChoice.Chosen,
            clanName = account?._clanID ?? "", country = account?.country ?? "", avatar_id = account?.avatar_id ?? $"face_{hero}",
            member_role = account?.role ?? "", isTournament = account?.isTournament ?? false,
            teamID = GameVars.TOURNAMENT_OR_RANKED_TEAM_ID, currentTrophy = Math.Max(1, account?.leaguePoints ?? 1),
            currentAccountLevel = Math.Max(1, account?.account_level ?? 1),
            balancePoints = account?.BalancePoints ?? 0,
            coefficient_battle1 = account is { offlineMode: false } ? account.Record.coefficient_battle1 : 1,
            coefficient_battle2 = account is { offlineMode: false } ? account.Record.coefficient_battle2 : 1,
        };
    }

    /// <summary>A list of rooms has come, perhaps an empty one.</summary>
    public event Action? OnRoomsListed;

    internal void Show(ServerData[]? rooms)
    {
        availableServers = rooms;
        OnRoomsListed?.Invoke();
    }

    public void sendCreateGameRequest(string name, string password, RoomType type) => lobbyCommunicator.sendCreateGameRequest(name, password, type);
    public void sendListOfAvailableServersRequest(RoomType type) => lobbyCommunicator.sendListOfAvailableServersRequest(type);
    public void sendListOfAllAvailableServersRequest(RoomType type) => lobbyCommunicator.sendListOfAllAvailableServersRequest(type);
    public void sendListOfSpectatableGameRoomsRequest(RoomType type) => lobbyCommunicator.sendListOfSpectatableGameRoomsRequest(type);
    public void sendJoinGameServerRequest(IPEndPoint room, string password) => lobbyCommunicator.sendJoinGameServerRequest(room, password);
    public void sendSpectateGameRoomRequest(IPEndPoint room, string password) => lobbyCommunicator.sendSpectateGameRoomRequest(room, password);
    public void sendMatchMeRequest(RoomType type, string key) => lobbyCommunicator.sendMatchMeRequest(type, key);

    public void connectToCustomServer()
    {
        connectingToServer = true;
        ConnectToRoom(new(IPAddress.TryParse(GameVars.serverLocal, out var address) ? address : IPAddress.Loopback, customPort));
    }

    /// <summary>Whoever is on his way to another scene arrives there first: else that one would take the place of the room's, and forget what is known of it.</summary>
    void OnceArrived(Action follow)
    {
        if (LoadingScreenController.IsOver)
            follow();
        else
            Run(Follow());

        IEnumerator<Wait> Follow()
        {
            yield return Wait.Until(() => LoadingScreenController.IsOver);
            follow();
        }
    }

    public void GiveUpRoom() => (connectingToServer, hasGivenUp) = (false, true);

    /// <summary>A way that comes after the player has given it up isn't taken.</summary>
    internal bool Declines(IPEndPoint room)
    {
        if (!hasGivenUp)
            return false;
        hasGivenUp = false;
        Decline(room);
        return true;
    }

    /// <summary>The room needn't wait for him.</summary>
    void Decline(IPEndPoint room)
    {
        var (ticket, key) = tickets.GetValueOrDefault(room.ToString(), ("", ""));
        Forgo(ticket);
        Farewell.Say(room, ticket, PublicKey.From(key));
    }

    /// <summary>Goes there with the lobby's ticket, if it has given one.</summary>
    public void ConnectToRoom(IPEndPoint room)
    {
        connectingToServer = false;
        changeLobbyPlayerStatus(Status.Loading);
        var (ticket, key) = tickets.GetValueOrDefault(room.ToString(), ("", ""));
        ClientRoomCommunicator.Join(room.Address.ToString(), room.Port, createMyPlayerInfo(), ticket, key);
    }

    /// <param name="leave">For good; else it is only noted.</param>
    public void disconnectPlayer(bool leave)
    {
        Log.Info("disconnect player");
        if (leave)
            ClientRoomCommunicator.Instance.OrNull()?.MakeWay();
    }

    [Message(Sender.Server)]
    void SeatTicket(IPEndPoint room, string ticket, string key)
    {
        tickets[room.ToString()] = (ticket, key);
        hasNoSeat &= ticket == "";
        if (ticket != "")
            return;
        ClientRoomCommunicator.Instance.OrNull()?.Revoke(room);
        if (wayBack is not { Box.IsOver: false } || wayBack.Holds())
            return;
        Bell.End(wayBack);
        Bell.Tell("return_late");
    }
    [Message(Sender.Server)] void createGameRoomResponse(IPEndPoint room) => OnceArrived(() => lobbyCommunicator.createGameRoomResponse(room));
    [Message(Sender.Server)] void createGameRoomDuplicateResponse() => lobbyCommunicator.createGameRoomDuplicateResponse();
    [Message(Sender.Server)]
    void getListOfAvailableGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most, int[] modes) =>
        lobbyCommunicator.ReceiveRooms(addresses, ports, names, isPrivate, connected, most, modes);
    [Message(Sender.Server)] void getListOfAvailableGameRoomsEmptyResponse() => lobbyCommunicator.ReceiveNoRooms();
    [Message(Sender.Server)]
    void getListOfSpectatableGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most, int[] modes) =>
        lobbyCommunicator.ReceiveRooms(addresses, ports, names, isPrivate, connected, most, modes, isWatched: true);
    [Message(Sender.Server)] void getListOfSpectatableGameRoomsEmptyResponse() => lobbyCommunicator.ReceiveNoRooms(isWatched: true);
    [Message(Sender.Server)]
    void getListOfAllGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most,
        bool[] isOpen, bool[] isLocked, bool[] isSpectable, bool[] isTournament, bool[] isRanked, int[] modes) =>
        lobbyCommunicator.ReceiveRooms(addresses, ports, names, isPrivate, connected, most, modes);
    [Message(Sender.Server)]
    void getListOfAvailableTwitchPlayGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most) =>
        lobbyCommunicator.ReceiveRooms(addresses, ports, names, isPrivate, connected, most, null);
    [Message(Sender.Server)] void getListOfAvailableTwitchPlayGameRoomsEmptyResponse() => lobbyCommunicator.ReceiveNoRooms();
    [Message(Sender.Server)]
    void joinGameRoomResponse(bool isAccepted, IPEndPoint room, RoomType type, string reason) =>
        OnceArrived(() => lobbyCommunicator.joinGameRoomResponse(isAccepted, room, defaultRoomType, reason));
    [Message(Sender.Server)]
    void spectateGameRoomResponse(bool isAccepted, IPEndPoint room, RoomType type, string reason) =>
        OnceArrived(() => lobbyCommunicator.spectateGameRoomResponse(isAccepted, room, defaultRoomType, reason));
    [Message(Sender.Server)]
    void getAvailableGameRoomResponse(IPEndPoint room, bool isReady)
    {
        if (isReady)
            OnceArrived(() => lobbyCommunicator.ConnectTo_MatchMe_GameRoom(room));
        else
            lobbyCommunicator.WaitFor_MatchMe_GameRoom();
    }
    [Message(Sender.Server)]
    void gameRoomPlayerCountUpdate(IPEndPoint room, int players, int most)
    {
        if (Array.Find(availableServers ?? [], one => one.serverEndPoint.Equals(room)) is not { } known)
            return;
        (known.currentPlayer, known.maxPlayer) = (players, most);
        Show(availableServers);
    }

    [Message(Sender.Server)]
    void ReconnectWithRoom(IPEndPoint room)
    {
        Log.Info($"Player can reconnect with Room: {room}");
        if (!GameVars.wReconnect || IsOver(room))
            return;
        if (ClientRoomCommunicator.Instance.OrNull() is { } here && here.HasLost(room))
            return;
        lostRoom = room;
        if (HasArrived && At == Whereabouts.Town)
            OfferReturn();
    }

    /// <summary>For this player, who may have left it a moment ago.</summary>
    bool IsOver(IPEndPoint room) => used.Contains(tickets.GetValueOrDefault(room.ToString()).ticket ?? "");

    /// <summary>The lobby has taken it back, perhaps while its line was dead: its room is gone.</summary>
    internal bool HasLost(string ticket) => ticket != "" && (hasNoSeat || !tickets.Values.Any(one => one.ticket == ticket));

    internal void Forgo(string ticket)
    {
        if (ticket != "")
            used.Add(ticket);
    }

    /// <summary>Without a question, if the last match is known.</summary>
    public bool ReconnectToGameRoom()
    {
        var room = lostRoom ?? (IPAddress.TryParse(ReconnectManager.IPAddress, out var address) ? new(address, ReconnectManager.Port) : null);
        if (room is null || Network.IsConnected)
        {
            ReconnectManager.DisableReconnect();
            return false;
        }
        lostRoom = null;
        ConnectToRoom(room);
        return true;
    }

    /// <summary>A player who has lost his match may go back to it, as long as the lobby keeps his seat.</summary>
    /// <returns>Whether he is asked.</returns>
    bool OfferReturn()
    {
        if (Network.IsConnected)
            return false;
        if (lostRoom is not { } room || tickets.GetValueOrDefault(room.ToString()).ticket is null or "")
            return ReconnectManager.InitializationFinished(GoBack); // it may have been a room that no lobby knows
        lostRoom = null;
        Bell.End(wayBack); // the lobby offers it whenever its line stands again
        wayBack = Bell.Take(new()
        {
            From = Visitor.WayBack, Holds = () => tickets[room.ToString()].ticket != "",
            Title = Localization.Localize("return_title"), Text = AwayCost.Ask("return_question", WayToMatch.LastMode),
            IsQuestion = true, Buttons = ("return_yes", "LEAVEMATCH"), Answered = yes =>
            {
                if (yes)
                    GoBack(room);
                else
                    Decline(room);
            },
        });
        return true;
    }

    /// <summary>It may take a while until that room answers, or until it is clear that it won't.</summary>
    void GoBack(IPEndPoint room)
    {
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("return_title"), Localization.Localize("joining"));
        ConnectToRoom(room);
    }
}
