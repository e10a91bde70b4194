using Ruckus.Engine;

namespace Ruckus.Game;

// From the first pairs to the prizes.
partial class LobbyTournaments
{
    /// <summary>
    /// Seconds: to see whom one meets; between two steps, in which players see what they have won; for people and rooms to find a lobby that has started anew; for a match.
    /// </summary>
    const int toLook = 10, pause = 60, toReturn = 60, longest = 60 * 60;

    /// <summary>By room: the side that has won, 1 or 2; 0 when nobody can say.</summary>
    readonly Dictionary<string, int> results = [];

    /// <summary>Who has left his last match by choice is of his team all the same, but isn't paid for it.</summary>
    readonly HashSet<int> deserters = [];

    /// <summary>When the next step begins; over while one is being played.</summary>
    double nextAt;

    /// <param name="wasStored">Its people have to find this lobby first, and so have its rooms.</param>
    void Begin(Cup begun, bool wasStored = false)
    {
        cup = begun;
        foreach (var team in begun.teams.Where(team => team.isOut))
            Settle(begun, team); // the lobby that let them play may not have come to it
        Run(Play(begun, wasStored ? toReturn : toLook));
    }

    IEnumerator<Wait> Play(Cup cup, int wait)
    {
        Keep(cup);
        TellWait(cup, wait);
        yield return Wait.Seconds(wait);
        for (; cup.step <= Cup.Steps; cup.step++)
        {
            if (!Lobby.Backend.IsOpen)
            {
                yield return Wait.Until(() => Lobby.Backend.IsOpen);
                TellWait(cup, toLook);
                yield return Wait.Seconds(toLook);
            }
            Keep(cup);
            var isPlayed = cup.Pairs.Any(pair => pair.Length == 2); // not if an earlier lobby has come so far
            var pairs = cup.Pairs.Select(pair => Run(Meet(cup, pair))).ToArray();
            foreach (var pair in pairs)
                yield return pair;
            if (!cup.teams.Any(team => !team.isOut && team.players.Length > 0))
                break; // only bots are left, and nobody watches them
            if (cup.step == Cup.Steps)
                break;
            if (isPlayed)
                TellWait(cup, pause);
            while (Clock.Now < nextAt)
                yield return Wait.Next;
        }
        cup.step = Cup.Steps + 1;
        Keep(cup);
        this.cup = null;
        results.Clear();
        deserters.Clear();
    }

    /// <summary>Pays the team, and tells those of it who are in town already. The others ask when they come there.</summary>
    void Settle(Cup cup, CupTeam team)
    {
        int[] people = [.. team.players.Select(player => player.id).Except(deserters)];
        if (people.Length == 0)
            return;
        Lobby.Ask(Paid(), _ =>
        {
            foreach (var player in Present([team]))
                TellStatus(player);
        });

        async Task<bool> Paid()
        {
            await Lobby.Backend.SettleCup(cup.id, team.Result, people);
            return true;
        }
    }

    void TellWait(Cup cup, int seconds)
    {
        nextAt = Clock.Now + seconds;
        foreach (var player in Present(cup.teams.Where(cup.IsNext)))
            player.Peer!.updateTournamentWaitInfo(cup.teams.Count(team => !team.isOut), seconds);
    }

    /// <summary>Stores the cup, and shows it to all who are still in it and aren't playing.</summary>
    void Keep(Cup cup)
    {
        Lobby.Tell(Lobby.Backend.KeepCup(cup.step > Cup.Steps ? null : cup));
        Engagements.Changed(Present(cup.teams));
        foreach (var player in Present(cup.teams.Where(team => team is { isOut: false, hasWon: false })))
            if (Get<LobbySeats>()!.Of(player.Id) is not { Seat: { watches: false, isOver: false } })
                player.Peer!.tournamentScheldule(Document(cup));
    }

    /// <summary>As players see it.</summary>
    string Document(Cup cup) => cup.Document(team => RoomOf(team) is not null);

    IEnumerable<LobbyPlayer> Present(IEnumerable<CupTeam> teams) =>
        teams.SelectMany(team => team.players).Select(player => Lobby.Find(player.id)).OfType<LobbyPlayer>().Where(player => player.Peer is not null);

    /// <summary>
    /// Two teams in a room of their own. Where no people are, or no room can be had, the lot decides. A match whose room stops without a word
    /// is played anew, once; when all services stop, by those that come after them.
    /// </summary>
    IEnumerator<Wait> Meet(Cup cup, CupTeam[] pair)
    {
        if (pair.Length < 2)
            yield break; // decided before the lobby started anew
        for (var tries = 0; tries < 2 && !IsDecided(); tries++)
        {
            if (RoomOf(pair[0]) is null)
            {
                // Whose line is dead just now may be back in a moment, and his team with him.
                yield return Wait.Until(() => Present(pair).Any() || !pair.SelectMany(team => team.players).Any(player => Lobby.Find(player.id) is not null));
                if (!Present(pair).Any())
                    break;
                yield return Run(Start(cup, pair));
            }
            var room = RoomOf(pair[0]);
            yield return Wait.Until(Until(longest, () => IsDecided() || RoomOf(pair[0]) is null));
            if (room is not null && Array.TrueForAll(room.Match.seats, seat => seat.isOver || seat.watches))
                break; // all have left it by choice
            if (!IsDecided())
                yield return Wait.Until(() => Lobby.Backend.IsOpen);
        }
        var winner = results.Remove(pair[0].instance, out var side) && side > 0 ? side : Chance.Range(1, 3);
        var (won, lost) = (pair[winner - 1], pair[2 - winner]);
        (won.step, won.hasWon, lost.isOut) = (Math.Min(Cup.Steps, cup.step + 1), cup.step == Cup.Steps, true);
        won.instance = lost.instance = "";
        Keep(cup); // the others needn't be ready for it
        Settle(cup, lost);
        if (won.hasWon)
            Settle(cup, won);

        bool IsDecided() => results.ContainsKey(pair[0].instance);
    }

    GameRoomInstance? RoomOf(CupTeam team) => Get<InstanceManager>()!.Instances.FirstOrDefault(room => room.instanceId == team.instance);

    static Func<bool> Until(double seconds, Func<bool> holds)
    {
        var end = Clock.Now + seconds;
        return () => holds() || Clock.Now >= end;
    }

    IEnumerator<Wait> Start(Cup cup, CupTeam[] pair)
    {
        var rooms = Get<InstanceManager>()!;
        var names = new LobbyBots(Lobby.Rules.region, GameModeType.casual);
        (LobbyPlayer player, int team)[] people = [.. pair.SelectMany((team, index) => Present([team]).Select(player => (player, index + 1)))];
        var request = new InstanceRequest(rooms, new() { roomType = (int)GameRoomType.RoomType.liveArena, mode = (int)GameModeType.tournament })
        {
            Introduce = room =>
            {
                room.setTournamentInfo(Array.IndexOf(cup.teams, pair[0]) + 1);
                room.ReceiveBOTPlayers([.. new[] { 1, 2 }.SelectMany(team =>
                    Enumerable.Range(0, MatchMaker.TeamSize - people.Count(one => one.team == team)).Select(_ => Bot(team)))]);
            },
        };
        rooms.AddRequest(request);
        // Those who would like to watch know by it who plays.
        rooms.Run(rooms.CreateInstance(request, string.Join(' ', pair.Select(team => Array.IndexOf(cup.teams, team) + 1)), ""));
        yield return request.WaitUntilDone();
        if (request.Instance is not { } room)
            yield break;
        foreach (var team in pair)
            team.instance = room.instanceId;
        Lobby.Tell(Lobby.Backend.KeepCup(cup));
        foreach (var (player, _) in people)
            Get<MatchQueue>()!.Gone(player); // who has looked for another match meanwhile doesn't any more
        foreach (var (player, _) in people)
        {
            deserters.Remove(player.Id);
            Get<LobbyCards>()!.Forgo(player.Id);
            Get<LobbySeats>()!.Release(player.Id, isExcused: true);
        }
        Get<LobbySeats>()!.Give(room, people, watches: false,
            (player, address) => player.Peer!.createGameRoomResponseForTournament(address, people.First(one => one.player == player).team));

        LobbyPlayerInfo Bot(int team)
        {
            var bot = names.Make();
            bot.teamID = team;
            return bot;
        }
    }

    // ---- from rooms, each about its own match

    static GameRoomInstance? Own(LinkPeer from) => from.Account is InstanceService.Room { Record: { Mode: GameModeType.tournament } room } ? room : null;

    [Message(Sender.Trusted)]
    void TournamentRoomResult(int number, int team, bool hasWon, LinkPeer from)
    {
        if (Own(from) is { } room && team is 1 or 2)
            results[room.instanceId] = hasWon ? team : 3 - team;
    }

    [Message(Sender.Trusted)]
    void TournamentRoomResult_OnlyBots(int number, LinkPeer from)
    {
        if (Own(from) is { } room)
            results.TryAdd(room.instanceId, 0);
    }

    /// <summary>Of an older tournament, which nobody begins.</summary>
    [Message(Sender.Trusted)]
    void sendTournamentRoomResults(string room, string winner, string loser, LinkPeer from) => Log.Info($"{winner} has won against {loser} in {room}.");

    /// <summary>What became of his team says it already.</summary>
    [Message(Sender.Trusted)]
    void SetPlayerTournomentResult(int player, bool hasWon, LinkPeer from) { }

    /// <summary>By choice, or his line is dead: then he isn't in his seat any more.</summary>
    [Message(Sender.Trusted)]
    void PlayerLeftTournamentRoom(int player, LinkPeer from)
    {
        if (Own(from) is { } room && Array.Exists(room.Match.seats, seat => seat.player == player && seat.isIn))
            deserters.Add(player);
    }
}
