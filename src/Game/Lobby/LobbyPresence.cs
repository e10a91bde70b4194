using Ruckus.Engine;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>The players who are there, what they do, and who hears of it.</summary>
public sealed class LobbyPresence : LobbyPart
{
    /// <summary>Records in a list, at most.</summary>
    const int longest = 100;

    /// <summary>Seconds between two lists that come unasked, and for which the order of available players is kept.</summary>
    const double pause = 3;

    /// <summary>Seconds for which an account needn't be read again: who signs in sends his data right after it.</summary>
    const double freshness = 1;

    /// <summary>Lists that are looked at anew in a step, so that a full lobby goes on answering.</summary>
    const int mostAStep = 30;

    /// <summary>Players who look at a list: what it held when they last got one, and when it is looked at again.</summary>
    readonly Dictionary<LobbyPlayer, (int Sum, double Due)> looking = [];
    readonly Queue<(LobbyPlayer Player, double Due)> turns = [];
    LobbyPlayer[] available = [];
    int[] points = [];
    double sortedAt = double.MinValue;

    readonly RateLimit questions = new(3, 1);

    [Message(Sender.Anyone)]
    void SignIn(string token, LinkPeer from) => Lobby.SignIn(from, token);

    [Message(Sender.Anyone)]
    void isMyPlayerOnline(int id, bool isOnline, LinkPeer from) =>
        Lobby.For(from, player => from.confirmationForPlayerOnlineStatus(player.Id, true, true));

    /// <summary>Nothing here is believed but his wish to be suggested: the account is read anew.</summary>
    [Message(Sender.Anyone)]
    void receivePlayerInfo(int peer, string name, int id, string country, string clan, string avatar, int games, bool isReconnecting, string lastPlayed,
        int league, int points, bool isAvailable, LinkPeer from) => Lobby.For(from, player =>
    {
        player.IsAvailable = isAvailable;
        if (!isReconnecting)
        {
            // His program is new: it searches for nothing, watches nobody, sits nowhere, and nobody waits for it.
            Get<MatchQueue>()!.TurnBack(player);
            Get<LobbyDuo>()!.Gone(player);
            Get<LobbySeats>()!.BeginAnew(player.Id);
        }
        Get<LobbyEngagements>()!.Changed(player);
        if (Clock.Now - player.ReadAt < freshness)
            Announce(player);
        else
            Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
            {
                player.Account = account ?? player.Account;
                Announce(player);
            });
    });

    void Announce(LobbyPlayer player)
    {
        if (player.IsAnnounced || player.Peer is null)
            return;
        player.IsAnnounced = true;
        foreach (var friend in FriendsOf(player))
            friend.Peer?.PlayerConnected(player.Info());
    }

    [Message(Sender.Anyone)]
    void receivePlayerStatus(int peer, Status status, LinkPeer from) => Lobby.For(from, player =>
    {
        player.Status = status;
        if (status == Status.Pregame)
        {
            Get<LobbyEngagements>()!.Changed(player); // he is home again, and hears what has become of everything
            Get<MatchQueue>()!.Fetch(player);
            return;
        }
        looking.Remove(player);
        Get<LobbyDuo>()!.TurnAway(player);
    });

    /// <summary>Asked after a lost link. "Loading" makes a client that waits in the arena ask for its match again.</summary>
    [Message(Sender.Anyone)]
    void getPlayerStatus(int id, LinkPeer from) => Lobby.For(from, player =>
    {
        var hasPlace = Get<MatchQueue>()!.Has(player);
        from.receiveLobbyPlayerStatus(
            Get<LobbySeats>()!.Of(player.Id) is not null ? Status.InGame
            : player.IsWaiting && !hasPlace ? Status.Loading
            : hasPlace ? Status.Search
            : player.Status is Status.Loading or Status.Accept ? Status.undefined
            : player.Status);
    });

    [Message(Sender.Anyone)]
    void setSuggestionAvailableStatus(int id, bool isAvailable, LinkPeer from) => Lobby.For(from, player => player.IsAvailable = isAvailable);

    [Message(Sender.Anyone)]
    void GetOnlinePlayersStatus(int id, LinkPeer from) => Lobby.For(from, player =>
    {
        if (!questions.Allows(player))
            return; // he has just been told, and hears of changes by himself
        var list = ListFor(player);
        Remember(player, list);
        from.PlayersOnline(Records(player, list));
    });

    protected override void Step()
    {
        base.Step();
        for (var left = mostAStep; left > 0 && turns.TryPeek(out var next) && next.Due <= Clock.Now; left--)
        {
            turns.Dequeue();
            if (!looking.TryGetValue(next.Player, out var last) || last.Due != next.Due)
                continue; // he has turned away, or has asked himself meanwhile
            var list = ListFor(next.Player);
            if (Sum(next.Player, list) != last.Sum)
                next.Player.Peer?.receiveLobbyPlayersList(Records(next.Player, list));
            Remember(next.Player, list);
        }
    }

    /// <summary>Nobody is offered to play with somebody who can't come along.</summary>
    LobbyPlayerInfo[] Records(LobbyPlayer player, List<LobbyPlayer> list) => [.. list.Select(one =>
    {
        var record = one.Info();
        record.availableForSuggestion = Get<LobbyDuo>()!.MayOffer(player, one);
        return record;
    })];

    void Remember(LobbyPlayer player, List<LobbyPlayer> list)
    {
        var due = Clock.Now + pause;
        looking[player] = (Sum(player, list), due);
        turns.Enqueue((player, due));
    }

    internal override void Lost(LobbyPlayer player)
    {
        looking.Remove(player);
        Lobby.Tell(Lobby.Backend.HasLeft(player.Id));
    }

    internal override void Gone(LobbyPlayer player)
    {
        foreach (var friend in FriendsOf(player))
            friend.Peer?.PlayerDisconnected(player.Info());
    }

    IEnumerable<LobbyPlayer> FriendsOf(LobbyPlayer player) =>
        player.Account.friends.Concat(player.Account.clanMates).Concat(Get<LobbyDuo>()!.PartnersOf(player)).Distinct().Select(Lobby.Find).OfType<LobbyPlayer>();

    /// <summary>Players who matter to this one, then available ones near his league points.</summary>
    List<LobbyPlayer> ListFor(LobbyPlayer player)
    {
        if (Clock.Now - sortedAt >= pause)
        {
            sortedAt = Clock.Now;
            available = [.. Lobby.Players.Where(one => one.IsAvailable && one.Peer is not null).OrderBy(one => one.Account.league_points)];
            points = [.. available.Select(one => one.Account.league_points)];
        }
        List<LobbyPlayer> list = [.. FriendsOf(player).Where(one => one.Peer is not null).Take(longest)];
        var own = player.Account.league_points;
        var above = Array.BinarySearch(points, own);
        above = above < 0 ? ~above : above;
        for (var below = above - 1; list.Count < longest && (below >= 0 || above < points.Length);)
        {
            var isAboveNearer = below < 0 || above < points.Length && points[above] - own <= own - points[below];
            var next = available[isAboveNearer ? above++ : below--];
            if (next != player && next.Peer is not null && !list.Contains(next))
                list.Add(next);
        }
        return list;
    }

    int Sum(LobbyPlayer player, List<LobbyPlayer> list)
    {
        var sum = new HashCode();
        foreach (var one in list)
        {
            sum.Add(one.Id);
            sum.Add(one.Status);
            sum.Add(Get<LobbyDuo>()!.MayOffer(player, one));
            sum.Add((one.Account.nickName, one.Account.avatar_id, one.Account.country, one.Account.league_points, one.Account.clanName));
        }
        return sum.ToHashCode();
    }
}
