using Ruckus.Engine;

namespace Ruckus.Game;

// Players who come in, and their sides.
public abstract partial class MatchRoom
{
    const int longestName = 24, toAsk = 5;

    /// <summary>Why nobody is let in any more, as keys of texts.</summary>
    internal const string HasBegun = "This match has begun.", IsGone = "This room is gone.";

    /// <summary>Besides those who play: so many may watch, and so many be on their way to a seat.</summary>
    const int mostWatching = 9, mostUndecided = 20;

    /// <summary>Accounts that watch over the room without a seat. They are told of every change.</summary>
    readonly List<PlayerInfo> administrators = [];

    /// <summary>By player: what the accounts say that he may bring.</summary>
    readonly Dictionary<int, SeatRecord> accounts = [];
    protected readonly HashSet<int> kicked = [];

    /// <summary>For each wish the services are asked, also for one that is refused.</summary>
    readonly RateLimit wishes = new(count: 5, seconds: 10);

    private protected SeatKeeper keeper = null!;

    /// <summary>Seconds for which the others of a league match are awaited.</summary>
    int leagueSecondsLeft = 600;
    double nextLeagueSecond;

    double listToldAt;
    bool isListDue;

    /// <summary>Since then the others are awaited.</summary>
    protected double? firstCameAt;

    /// <summary>Bots are counted below 0, also those that play on for somebody who has left before his hero was there.</summary>
    protected static bool IsPerson(PlayerInfo player) => player.playerID > 0;
    protected static IEnumerable<PlayerInfo> People => GameVars.playersList.Where(IsPerson);

    /// <summary>For what the other side mustn't know: a changed program would read all that it is told.</summary>
    internal static IEnumerable<Player> PlayersOf(GameVars.GameTeam side) => People.Where(player => player.gameTeam == side).Select(player => player.networkPlayer);

    public static int number_of_players_connected => People.Count(player => player.connected);
    public static int PlayersInTeamA => Placed(GameVars.GameTeam.TeamA);
    public static int PlayersInTeamB => Placed(GameVars.GameTeam.TeamB);

    /// <summary>Bots that the lobby has sent make room for nobody and take it from nobody: they are there for the seats that stay empty.</summary>
    protected static int Placed(GameVars.GameTeam team) => GameVars.playersList.Count(player => player.gameTeam == team && !(player.isBot && player.teamID > 0));

    protected static PlayerInfo? SeatOf(int id) => GameVars.playersList.Find(player => IsPerson(player) && player.playerID == id);

    /// <summary>The seat that a call comes from. What a record in the call says counts for nothing.</summary>
    protected static PlayerInfo? SeatOf(Caller caller) => GameVars.playersList.Find(player => IsPerson(player) && player.networkPlayer == caller.Player);

    Answer Approve(Player player, Packet values)
    {
        if (keeper.Recognise(values.Read<string>()) is not { } guest || !guest.Watches && kicked.Contains(guest.Id))
            return Answer.Refuse("This ticket isn't good here.");
        if (!HasPlace(guest))
            return Answer.Refuse("The server is full.");
        keeper.LetIn(player, guest);
        // What happens here looks different to each side: whoever comes back knows his before he hears of anything.
        return Answer.Accept(Scene, (int)GameMode, game_started, (int)(SeatOf(guest.Id)?.gameTeam ?? GameVars.GameTeam.undefined), GameVars.version);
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
        {
            var isHere = keeper.With(guest).Length > 0;
            if (!isHere && keeper.Watching >= mostWatching && keeper.WatchesBesideOthers() is { } neighbour)
                PutOut(neighbour);
            return isHere || keeper.Watching < mostWatching;
        }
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
        Network.AllowSilence(player, silenceInLoading);
        var own = keeper.Of(player) is { Watches: false } guest ? SeatOf(guest.Id)?.gameTeam : null;
        foreach (var (message, values, side) in said)
            if (side is null || side == own)
                View.Call(message, player, values);
        View.Call(nameof(ClientRoomCommunicator.receiveGameRoomInfo), player, Network.Me);
        foreach (var unit in World.FindAll<ObjectActor>())
            unit.TellStanding(player);
        GoldInstantiateManager.instance.OrNull()?.TellStanding(player);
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
        if (!wishes.Allows(guest))
            return;
        guest.IsExpected = true;
        Run(Admit(wish, guest, caller.Player));
    }

    IEnumerator<Wait> Admit(PlayerInfo wish, SeatKeeper.Guest guest, Player player)
    {
        var record = RecordOf(wish, guest, player);
        Log.Info($"receivePlayerInfo: {record}");
        if (Pass is not null && (!IsClosed || wish.administrator))
        {
            // The account says who he is and what he owns.
            string? answer = null;
            PHPCommunicator.Read(new ReadSeat { userID = guest.Id }, seat => answer = $"{seat}", (_, _) => answer = "");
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
        else if (wish.administrator && MayObserve(record))
            Observe(record);
        else if (IsClosed)
            Refuse(record, "game is closed");
        else if (PlayersInTeamA + PlayersInTeamB >= GameVars.MAX_NUMBER_OF_PLAYERS && !SendsBotAway())
        {
            View.Call(nameof(ClientRoomCommunicator.roomIsFull), player);
            Refuse(record, "room is full"); // older programs know only this
        }
        else
            Seat(record);
    }

    /// <summary>Whoever has opened the room may have filled it with bots before his friends were there. The last one goes.</summary>
    static bool SendsBotAway() =>
        GameVars.playersList.FindLast(player => player.isBot && !IsPerson(player) && player.teamID <= 0) is { } bot && GameVars.playersList.Remove(bot);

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
    static PlayerInfo RecordOf(PlayerInfo wish, SeatKeeper.Guest guest, Player player, bool knowsTeam = false) => new(player)
    {
        playerID = guest.Id, facebookID = guest.Id.ToString(), teamID = knowsTeam ? guest.Team : wish.teamID,
        heroName = wish.heroName is "" or "noname" ? $"Player {guest.Id}" : Short(wish.heroName),
        country = Short(wish.country), avatar_id = Short(wish.avatar_id), clanName = Short(wish.clanName), teamName = Short(wish.teamName),
        heroType = Enum.IsDefined(wish.heroType) ? wish.heroType : GameVars.TypeOfHero.undefined,
        skin = wish.skin, gliderSkin = wish.gliderSkin,
        lobyAbbility = Enum.IsDefined(wish.lobyAbbility) ? wish.lobyAbbility : GameVars.LobbyAbility.none,
    };

    /// <summary>Names are shown, logged and reported: one line, and not a long one.</summary>
    protected static string Short(string text) => string.Concat(text.Where(letter => !char.IsControl(letter)).Take(longestName));

    void Refuse(PlayerInfo player, string why)
    {
        Log.Warning($"youHaveBeenRefused because {why}!!!");
        Tell(player.playerID, SeatChange.refused);
        View.Call(nameof(ClientRoomCommunicator.youHaveBeenRefused), player.networkPlayer);
    }

    void Observe(PlayerInfo record)
    {
        Log.Info($"administrator: {record}");
        administrators.RemoveAll(one => one.networkPlayer == record.networkPlayer);
        administrators.Add(record);
        TellList();
    }

    /// <summary>Gives the player a place in a team, and tells him what he may do.</summary>
    protected abstract void Seat(PlayerInfo record);

    protected virtual bool MayObserve(PlayerInfo record) => Pass is null || record.IsAdmin;

    /// <summary>Until ten are there, or ten minutes have passed.</summary>
    protected void CountDownForLeague(int connected)
    {
        if (connected >= GameVars.MAX_NUMBER_OF_PLAYERS || leagueSecondsLeft == 0 && Clock.Now >= nextLeagueSecond)
        {
            setMaxNumberOfPlayers(connected);
            return;
        }
        if (Clock.Now < nextLeagueSecond)
            return;
        View.Call(nameof(ClientRoomCommunicator.waitLeagueGameStart), To.Others, leagueSecondsLeft--, connected);
        nextLeagueSecond = Clock.Now + 1;
    }

    // ---- what others learn of it

    protected void TellList()
    {
        (isListDue, listToldAt) = (false, Clock.Now);
        object players = GameVars.playersList.ToArray();
        foreach (var player in People)
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), player.networkPlayer, players);
        foreach (var observer in administrators)
        {
            Log.Info($"send to administrator: {observer}");
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), observer.networkPlayer, players);
        }
        foreach (var spectator in game_started ? SpectatorsManager.Instance.OrNull()?.Spectators ?? [] : [])
            View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), spectator, players);
        lobby?.Tell(lobby => lobby.setNumberOfPlayersByID(Pass!.Instance, number_of_players_connected));
    }

    /// <summary>The same for what a player may change as often as he likes: a few lists a second are enough for everybody.</summary>
    protected void TellListSoon()
    {
        const float pause = 0.3f;
        if (isListDue)
            return;
        if (Clock.Now - listToldAt >= pause)
            TellList();
        else
        {
            isListDue = true;
            After(pause, () =>
            {
                if (isListDue)
                    TellList();
            });
        }
    }

    private protected void Tell(int player, SeatChange change) => lobby?.Tell(lobby => lobby.SeatChanged(player, change.ToString()));
}
