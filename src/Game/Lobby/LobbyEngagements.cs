using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>
/// What each player is engaged in. Every fact belongs to one of the lobby's parts; here they come together. Whoever wants to engage a player in
/// something asks <see cref="WhyNot"/> first, and says <see cref="Changed"/> afterwards: then he is told how he stands.
/// </summary>
public sealed class LobbyEngagements : LobbyPart
{
    internal enum Wish { Pair, MatchAsPair, Trophies, Room, Cup }

    const string busy = "You are in another match.", inCup = "engaged_cup";

    /// <summary>So many players are looked at in each step, in turn: whom somebody has forgotten to name hears a little later how he stands.</summary>
    const int looks = 10;

    readonly HashSet<LobbyPlayer> changed = [];
    Queue<LobbyPlayer> unseen = [];

    /// <summary>Why he can't do this now, as the key of a text; null if he can.</summary>
    internal string? WhyNot(LobbyPlayer player, Wish wish)
    {
        var isIn = Get<LobbySeats>()!.Of(player.Id)?.Seat.isIn == true;
        var plays = Get<LobbyTournaments>()!.Of(player) is PlayerStanding.InCup.accepted or PlayerStanding.InCup.playing;
        return wish switch
        {
            Wish.Trophies => plays ? inCup : null, // whoever searches has said where he is, and a repeated search changes nothing
            _ when isIn => busy,
            Wish.Cup => plays ? inCup : null,
            _ when Get<MatchQueue>()!.Has(player) || Get<LobbyRooms>()!.IsOpening(player) => busy,
            Wish.Room => null,
            _ when !IsInTown(player) => busy,
            Wish.MatchAsPair => plays ? inCup : null,
            _ => Get<LobbyDuo>()!.IsInPair(player) ? busy : null,
        };
    }

    /// <summary>He can be asked something, and fetched from there.</summary>
    internal static bool IsInTown(LobbyPlayer player) => player is { Peer: not null, Status: Status.Pregame };

    /// <summary>They are told at the end of the step, once.</summary>
    internal void Changed(params IEnumerable<LobbyPlayer> players) => changed.UnionWith(players);

    internal override void Arrived(LobbyPlayer player) => Changed(player);

    internal override void Gone(LobbyPlayer player) => changed.Remove(player);

    protected override void Step()
    {
        base.Step();
        if (unseen.Count == 0)
            unseen = new(Lobby.Players);
        for (var left = looks; left > 0 && unseen.TryDequeue(out var player); left--)
            if (player.Peer is not null && !Of(player).IsLike(player.Standing))
                changed.Add(player);
        foreach (var player in changed)
            player.Peer?.TellStanding(player.Standing = Of(player));
        changed.Clear();
    }

    PlayerStanding Of(LobbyPlayer player)
    {
        var standing = new PlayerStanding { isAwaited = Get<MatchQueue>()!.Has(player) || Get<LobbySeats>()!.Of(player.Id) is { Room.IsReported: false } };
        Get<LobbyDuo>()!.Describe(player, standing);
        Get<LobbyTournaments>()!.Describe(player, standing);
        return standing;
    }
}
