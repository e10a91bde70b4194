/*
 * Stands in for a match room when the lobby is tested. Start reads the secret, opens the room's
 * own network for players and then knocks at the lobby; from there the lobby's answers drive it,
 * each asking for the next document until the token comes. What the lobby says is noted in Diary,
 * and Tell, Begin, Enter, Report and Close speak for the room. All state is static, so Start has
 * to run before anything that uses Lobby.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A room as the lobby sees it: proves itself, asks for its documents, and lets in whoever has a ticket. Nobody fights here.</summary>
sealed class RoomEnd
{
    public static readonly List<string> Diary = [];
    /// <summary>
    /// Connection number to player number. Nothing is taken out, so Tell can still name a player
    /// whose connection has dropped.
    /// </summary>
    static readonly Dictionary<int, int> players = [];
    static string lobby = "";
    static Link? link;

    public static string Instance = "", Key = "";
    public static LinkPeer Lobby => link!.Peers[0];

    public static void Start(string[] arguments, string secret)
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        var told = Json.Parse(secret);
        (Instance, Key, lobby) = (told["instance"].Text, told["key"].Text, arguments[Array.IndexOf(arguments, "-LOBBYIP") + 1]);
        // Approval fills players, which Tell reads on Joined. Handlers are set before Host, and
        // Knock follows it because the lobby is told Network.Port.
        Network.Approve = (player, values) =>
        {
            if (SeatTickets.Read(Key, values.Read<string>()) is not { } ticket)
                return Answer.Refuse("no ticket");
            players[player.Id] = ticket.Player;
            return Answer.Accept();
        };
        Network.Joined += player => Tell(player.Id, SeatChange.taken);
        Network.Left += player => Tell(player.Id, SeatChange.dropped);
        Network.Host(told["port"].Int, 19, SeatTickets.RoomKey(Key));
        Knock();
    }

    /// <summary>
    /// Does nothing while the lobby is out of reach. Otherwise the connection must have been
    /// approved, or the lookup throws.
    /// </summary>
    public static void Tell(int connection, SeatChange change)
    {
        if (link?.IsConnected != true)
            return;
        Lobby.SeatChanged(players[connection], change.ToString());
        Lobby.setNumberOfPlayersByID(Instance, Network.Players.Count);
    }

    /// <summary>The heroes are chosen, and the fight begins.</summary>
    public static void Begin() => Lobby.lockSeverInstanceById(Instance);

    public static void Enter() => Lobby.allPlayersEnteredArenaByID(Instance);

    /// <summary>The match is over: everybody gets a deck with two cards, but not who has left.</summary>
    public static void Report()
    {
        // Whoever came back has two connections, hence Distinct. Those who have left are still in
        // players, and so in this list.
        var rewards = players.Values.Distinct().Select(player => $$$"""{"playerID":{{{player}}},"deck_info":{"deck_type":"battle1Deck","cards_won":2}}""");
        Lobby.SetPlayerCards($"[{string.Join(',', rewards)}]");
    }

    public static void Close()
    {
        Lobby.gameRoomDisconnected();
        Network.Stop();
    }

    /// <summary>
    /// Makes a new link whenever the last one ends or fails. Readiness is reported while Diary is
    /// empty; the documents are asked for on every connection.
    /// </summary>
    static void Knock()
    {
        var host = lobby.Split(':');
        link = Link.Join(host[0], int.Parse(host[1]), "room", Instance, Key);
        link.TimeOut = 5;
        link.Listen(new RoomEnd());
        link.Connected += _ =>
        {
            if (Diary.Count == 0)
                Lobby.InstanceReady(Instance, Network.Port);
            Lobby.loadConfigRequest();
        };
        link.Ended += _ => Knock();
        link.Failed += _ => Knock();
    }

    [Message(Sender.Server)] void loadConfigResponse(string text) => Lobby.loadAllJsonsRequest();
    [Message(Sender.Server)] void loadAllJsonsResponse(string text) => Lobby.GetToken();
    [Message(Sender.Server)] void ReceiveToken(string token) => Diary.Add(token);
    [Message(Sender.Server)] void GetPlayerCountRequestRPC(int request) => Lobby.GetPlayerCountResponseRPC(request, Network.Players.Count);
    [Message(Sender.Server)] void SetGameModeType(int people, GameModeType mode) => Diary.Add($"{mode} for {people}");
    [Message(Sender.Server)] void SetNumberOfDuoPlayers(int teamA, int teamB) => Diary.Add($"friends {teamA} {teamB}");
    [Message(Sender.Server)]
    void ReceiveBOTPlayers(bool _, LobbyPlayerInfo[] bots) => Diary.Add($"bots {bots.Count(bot => bot.teamID == 1)} {bots.Count(bot => bot.teamID == 2)}");
    [Message(Sender.Server)] void receiveLeagueStatus() => Diary.Add("league");
    [Message(Sender.Server)] void SetGameAsCustom() => Diary.Add("custom");
    [Message(Sender.Server)] void SeatGivenUp(int player, int number) => Diary.Add($"seat {number} of {player} given up");
}
