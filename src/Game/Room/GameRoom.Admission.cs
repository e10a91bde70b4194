using Ruckus.Engine;

namespace Ruckus.Game;

// Players who come in, and their sides.
public sealed partial class GameRoom
{
    const int longestName = 24, toAsk = 5;

    /// <summary>Accounts that watch over the room without a seat. They are told of every change.</summary>
    readonly List<PlayerInfo> administrators = [];

    /// <summary>By player: what the accounts say that he may bring.</summary>
    readonly Dictionary<int, SeatRecord> accounts = [];
    readonly HashSet<int> kicked = [];
    double? firstCameAt;

    /// <summary>Somebody has taken a seat.</summary>
    public event Action<PlayerInfo>? Admitted;

    /// <summary>Bots are counted below 0, also those that play on for somebody who has left before his hero was there.</summary>
    static bool IsPerson(PlayerInfo player) => player.playerID > 0;
    static IEnumerable<PlayerInfo> People => GameVars.playersList.Where(IsPerson);

    public static int number_of_players_connected => People.Count(player => player.connected);
    public static int PlayersInTeamA => Placed(GameVars.GameTeam.TeamA);
    public static int PlayersInTeamB => Placed(GameVars.GameTeam.TeamB);

    /// <summary>Bots that the lobby has sent make room for nobody and take it from nobody: they are there for the seats that stay empty.</summary>
    static int Placed(GameVars.GameTeam team) => GameVars.playersList.Count(player => player.gameTeam == team && !(player.isBot && player.teamID > 0));

    static PlayerInfo? SeatOf(int id) => GameVars.playersList.Find(player => IsPerson(player) && player.playerID == id);

    /// <summary>The seat that a call comes from. What a record in the call says counts for nothing.</summary>
    static PlayerInfo? SeatOf(Caller caller) => GameVars.playersList.Find(player => IsPerson(player) && player.networkPlayer == caller.Player);

    Answer Approve(Player player, Packet values)
    {
        if (keeper.Recognise(values.Read<string>()) is not { } guest || !guest.Watches && kicked.Contains(guest.Id))
            return Answer.Refuse("This ticket isn't good here.");
        if (!HasPlace(guest))
            return Answer.Refuse("The server is full.");
        keeper.LetIn(player, guest);
        return Answer.Accept(Scene);
    }

    /// <summary>A ticket takes no place from others, however often it is shown.</summary>
    bool HasPlace(SeatKeeper.Guest guest)
    {
        if (Pass is null)
            return Network.Players.Count < GameVars.MAX_NUMBER_OF_PLAYERS + mostWatching;
        keeper.ForgetSilent();
        if (keeper.With(guest) is [var seated, .., var latest])
            PutOut(HasSeat(latest) ? seated : latest);
        if (guest.Watches)
            return keeper.Watching < mostWatching || keeper.With(guest).Length > 0;
        if (keeper.Undecided(HasSeat) is { Length: >= mostUndecided } idle)
            PutOut(idle[0]);
        return true;
    }

    /// <summary>A ticket holds one connection, the newest. Only an older one that has the seat stays until the new one asks for it.</summary>
    void PutOutOlder(Player player)
    {
        if (Pass is null || keeper.Of(player) is not { } guest)
            return;
        foreach (var before in keeper.With(guest))
            if (before.Id < player.Id && !HasSeat(before))
                PutOut(before);
    }

    void PutOut(Player player)
    {
        keeper.Forget(player);
        Network.Close(player);
    }

    void Greet(Player player)
    {
        PutOutOlder(player);
        foreach (var (message, values) in said)
            View.Call(message, player, values);
        View.Call(nameof(ClientRoomCommunicator.receiveGameRoomInfo), player, Network.Me);
        foreach (var unit in World.FindAll<ObjectActor>())
            unit.TellStanding(player);
    }

    /// <summary>A player asks for a seat. If he has one already, his program has been started again.</summary>
    [Remote(From.Anyone)]
    public void receivePlayerInfo(PlayerInfo wish, Caller caller)
    {
        if (keeper.Of(caller.Player) is not { Watches: false } guest || guest.IsExpected)
            return;
        if (SeatOf(guest.Id) is { } seat)
        {
            if (seat.networkPlayer != caller.Player)
                reconnectPlayer(wish, caller);
            return;
        }
        guest.IsExpected = true;
        Run(Admit(wish, guest, caller.Player));
    }

    IEnumerator<Wait> Admit(PlayerInfo wish, SeatKeeper.Guest guest, Player player)
    {
        var record = RecordOf(wish, guest, player);
        Log.Info($"receivePlayerInfo: {record}");
        if (Pass is not null && (!game_closed || wish.administrator))
        {
            // The account says who he is and what he owns.
            string? answer = null;
            PHPCommunicator.SendRequestGET("players/seat", new() { ["userID"] = guest.Id }, text => answer = text, (_, _) => answer = "");
            for (var end = Clock.Now + toAsk; answer is null && Clock.Now < end;)
                yield return Wait.Next;
            accounts[guest.Id] = new(answer);
            accounts[guest.Id].Introduce(record);
        }
        if (keeper.Of(player) != guest)
            yield break; // he has left meanwhile
        guest.IsExpected = false;
        if (SeatOf(guest.Id) is not null)
            reconnectPlayer(wish, new(player, Clock.Now)); // he has come twice at a time
        else if (wish.administrator && (Pass is null || record.IsAdmin))
            Observe(record);
        else if (game_closed)
            Refuse(record, "game is closed");
        else if (PlayersInTeamA + PlayersInTeamB >= GameVars.MAX_NUMBER_OF_PLAYERS)
            Refuse(record, "room is full");
        else
            Seat(record);
    }

    PlayerInfo RecordOf(PlayerInfo wish, SeatKeeper.Guest guest, Player player)
    {
        var record = RecordOf(wish, guest, player, knowsTeam: Pass is not null);
        record.tournamentPlayer = GameMode == GameModeType.tournament;
        // His hero's way is at stake: the services know whether he has one.
        record.isTournament = wish.isTournament || GameMode == GameModeType.tournament;
        return record;
    }

    /// <summary>What he says of himself, without what isn't his to say.</summary>
    /// <param name="knowsTeam">The ticket says on which side he is.</param>
    internal static PlayerInfo RecordOf(PlayerInfo wish, SeatKeeper.Guest guest, Player player, bool knowsTeam = false) => new(player)
    {
        playerID = guest.Id, facebookID = guest.Id.ToString(), teamID = knowsTeam ? guest.Team : wish.teamID,
        heroName = wish.heroName is "" or "noname" ? $"Player {guest.Id}" : Short(wish.heroName),
        country = Short(wish.country), avatar_id = Short(wish.avatar_id), clanName = Short(wish.clanName), teamName = Short(wish.teamName),
        heroType = Enum.IsDefined(wish.heroType) ? wish.heroType : GameVars.TypeOfHero.undefined,
        skin = wish.skin, gliderSkin = wish.gliderSkin,
        lobyAbbility = Enum.IsDefined(wish.lobyAbbility) ? wish.lobyAbbility : GameVars.LobbyAbility.none,
    };

    /// <summary>Names are shown, logged and reported: one line, and not a long one.</summary>
    static string Short(string text) => string.Concat(text.Where(letter => !char.IsControl(letter)).Take(longestName));

    void Refuse(PlayerInfo player, string why)
    {
        Log.Warning($"youHaveBeenRefused because {why}!!!");
        Tell(player.playerID, SeatChange.refused);
        View.Call(nameof(ClientRoomCommunicator.youHaveBeenRefused), player.networkPlayer);
    }

    void Observe(PlayerInfo record)
    {
        Log.Info($"administrator: {record}");
        administrators.Add(record);
        TellList();
    }

    void Seat(PlayerInfo record)
    {
        var isFirst = number_of_players_connected == 0;
        firstCameAt ??= Clock.Now;
        record.isAdmin = isFirst && HasAdministrator;
        PlaceInTeam(record);
        GameVars.addPlayerToList(record);
        GiveWay(record);
        var role = isFirst ? "player game admin" : "player is a player";
        Log.Info($"[~] player [{record}] connected. total number of players: {number_of_players_connected}. {role}");
        if (isFirst)
            GameVars.gameState = GameVars.GameState.StartGame;
        if (!record.isAdmin)
            View.Call(nameof(ClientRoomCommunicator.clientIsGamePlayer), record.networkPlayer);
        Tell(record.playerID, SeatChange.taken);
        TellList();
        Admitted?.Invoke(record);
    }

    /// <summary>Friends stay together: the lobby has said who belongs to whom. Others go where fewer are.</summary>
    void PlaceInTeam(PlayerInfo record)
    {
        var (a, b, half) = (PlayersInTeamA, PlayersInTeamB, GameVars.MAX_NUMBER_OF_PLAYERS / 2);
        if (IsRanked && record.teamID > 0)
            record.gameTeam = (People.FirstOrDefault() ?? record).teamID == record.teamID ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        else if (a <= b && a <= half)
            record.gameTeam = GameVars.GameTeam.TeamA;
        else if (b <= half)
            record.gameTeam = GameVars.GameTeam.TeamB;
        else
            Log.Info("[~] something went wrong - new player but all teams are full");
    }

    // ---- what others learn of it

    void TellList()
    {
        object players = GameVars.playersList.ToArray();
        foreach (var player in People)
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), player.networkPlayer, players);
        foreach (var observer in administrators)
        {
            Log.Info($"send to administrator: {observer}");
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), observer.networkPlayer, players);
        }
        lobby?.Tell(lobby => lobby.setNumberOfPlayersByID(Pass!.Instance, number_of_players_connected));
    }

    void Tell(int player, SeatChange change) => lobby?.Tell(lobby => lobby.SeatChanged(player, change.ToString()));
}
