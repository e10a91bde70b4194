using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A room that opens for people of the queue, and those who have been called there.</summary>
sealed class QueuedMatch(GameRoomType.RoomType type, GameModeType mode, string region)
{
    readonly Dictionary<QueuePlace, int> teams = [];
    readonly HashSet<LobbyPlayer> coming = [];
    readonly List<LobbyPlayerInfo> bots = [];
    readonly LobbyBots names = new(region, mode);

    internal (GameRoomType.RoomType, GameModeType) Kind => (type, mode);

    /// <summary>Null until it stands, and since when it does.</summary>
    internal GameRoomInstance? Room { get; set; }
    internal double Since { get; set; } = double.PositiveInfinity;

    /// <summary>When somebody was called last, or could have been.</summary>
    internal double LastCall { get; set; }

    /// <summary>He is there, and everybody else has been called.</summary>
    internal bool IsFound { get; set; }

    internal IReadOnlyCollection<QueuePlace> Places => teams.Keys;

    /// <summary>People with their sides.</summary>
    internal IEnumerable<(LobbyPlayer player, int team)> People => teams.SelectMany(one => one.Key.People.Select(player => (player, one.Value)));

    /// <summary>Bots take the seats that are left.</summary>
    internal void Add(IEnumerable<QueuePlace> chosen)
    {
        MatchMaker.Join(teams, chosen);
        var next = 0;
        for (var team = 1; team <= 2; team++)
            for (var free = MatchMaker.TeamSize - People.Count(one => one.team == team); free > 0; free--, next++)
            {
                if (next == bots.Count)
                    bots.Add(names.Make());
                bots[next].teamID = team;
            }
        bots.RemoveRange(next, bots.Count - next);
    }

    /// <summary>They hear now that they are called.</summary>
    internal void Note(List<QueuePlace> chosen)
    {
        LastCall = Clock.Now;
        chosen.ForEach(place => place.CalledAt = Clock.Now);
    }

    internal void Remove(QueuePlace place) => teams.Remove(place);

    internal void Remove(int player)
    {
        if (Places.FirstOrDefault(place => place.People.Any(one => one.Id == player)) is { } place)
            Remove(place);
    }

    /// <summary>One of each connection to the network goes ahead.</summary>
    internal bool TakesAhead(QueuePlace one) => !People.Any(other => one.People.Any(player => player.Place == other.player.Place));

    /// <summary>Half of the places are for those who follow.</summary>
    internal bool HasPlaceAhead(QueuePlace one) => People.Count() + one.People.Length <= MatchMaker.TeamSize;

    /// <summary>Who has said nothing for the longest time since he was called.</summary>
    internal QueuePlace? Silent => Places.Where(place => !place.People.Any(coming.Contains)).MinBy(place => place.CalledAt);

    /// <summary>Whoever wants no bots comes along if ten people play.</summary>
    internal List<QueuePlace> Followers(QueuePlace first, QueuePlace[] waiting)
    {
        var all = MatchMaker.Followers(first, teams, waiting);
        return People.Count() + all.Sum(place => place.People.Length) == MatchMaker.Places ? all : MatchMaker.Followers(first, teams, waiting.Where(place => place.TakesBots));
    }

    /// <summary>All ten, as they are shown to each other.</summary>
    internal LobbyPlayerInfo[] Everybody => [.. People.Select(one => one.player.Info(one.team)), .. bots];

    /// <summary>He is on his way. Bots always are.</summary>
    internal void Accept(LobbyPlayer player)
    {
        if (People.Any(one => one.player == player) && coming.Add(player))
            TellHowMany(player);
    }

    /// <param name="latest">Who has come last.</param>
    internal void TellHowMany(LobbyPlayer latest)
    {
        foreach (var (other, _) in People)
            other.Peer?.SendRankedInviteAnswerToAll(latest.Info(), accepts: true, MatchMaker.Places, MatchMaker.Places - People.Count(one => !coming.Contains(one.player)));
    }

    /// <summary>Tells the room who comes.</summary>
    internal void Introduce(LinkPeer room)
    {
        int Friends(int team) => teams.Where(one => one.Key.IsDuo && one.Value == team).Sum(one => one.Key.People.Length);
        room.SetNumberOfDuoPlayers(Friends(1), Friends(2));
        room.ReceiveBOTPlayers([.. bots]);
    }
}
