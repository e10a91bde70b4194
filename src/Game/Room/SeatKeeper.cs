using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows who stands at a room's door. Nobody is believed when he names himself.</summary>
/// <param name="key">The room's key, for tickets that the lobby has made; null where everybody may come.</param>
sealed class SeatKeeper(string? key)
{
    /// <summary>Seconds until somebody who was let in must have spoken.</summary>
    const double toSpeak = 15;

    readonly Dictionary<Player, Guest> guests = [];
    readonly Dictionary<int, string> secrets = [];

    /// <summary>By player: the last seat that he had here and doesn't want any more.</summary>
    readonly Dictionary<int, int> givenUp = [];

    /// <param name="Team">1 or 2; -1 when the room chooses.</param>
    internal sealed record Guest(int Id, int Team, bool Watches)
    {
        /// <summary>What he may bring is being asked for.</summary>
        internal bool IsExpected { get; set; }
        internal double Since { get; } = Clock.Now;
    }

    internal Guest? Of(Player player) => guests.GetValueOrDefault(player);

    /// <summary>Null for a ticket that isn't good.</summary>
    internal Guest? Recognise(string ticket)
    {
        if (key is null)
            return new(NumberOf(ticket), Team: -1, Watches: false);
        return SeatTickets.Read(key, ticket) is var (player, team, watches, number) && number > givenUp.GetValueOrDefault(player, -1)
            ? new(player, team, watches) : null;
    }

    internal int Watching => guests.Values.Count(guest => guest.Watches);

    /// <summary>Of the connection to the network over which most are watching, the one who came last; null where each has its own.</summary>
    internal Player? WatchesBesideOthers() => guests.Where(one => one.Value.Watches && Network.AddressOf(one.Key) is not null)
        .GroupBy(one => Addresses.SubscriberOf(Network.AddressOf(one.Key)!.Address), one => one.Key)
        .MaxBy(place => place.Count()) is { } most && most.Count() > 1 ? most.MaxBy(player => player.Id) : null;

    /// <summary>Players who have a ticket for a seat and haven't asked for it yet, the oldest first.</summary>
    internal Player[] Undecided(Func<Player, bool> hasSeat) =>
        [.. guests.Where(one => one.Value is { Watches: false, IsExpected: false } && !hasSeat(one.Key)).Select(one => one.Key).OrderBy(player => player.Id)];

    /// <summary>All who have come with the same ticket, the oldest first.</summary>
    internal Player[] With(Guest same) =>
        [.. guests.Where(one => one.Value.Id == same.Id && one.Value.Watches == same.Watches).Select(one => one.Key).OrderBy(player => player.Id)];

    /// <summary>Some are let in and never say a word.</summary>
    internal void ForgetSilent()
    {
        foreach (var (player, guest) in guests)
            if (Clock.Now - guest.Since > toSpeak && !Network.Players.Contains(player))
                guests.Remove(player);
    }

    internal void LetIn(Player player, Guest guest) => guests[player] = guest;
    internal void Forget(Player player) => guests.Remove(player);
    internal void TakeBack(int player, int number) => givenUp[player] = number;

    /// <summary>Without a lobby, players are counted as they come. A player who comes again brings the secret of his first time.</summary>
    int NumberOf(string secret)
    {
        foreach (var (number, known) in secrets)
            if (known == secret && secret != "")
                return number;
        secrets[secrets.Count + 1] = secret;
        return secrets.Count;
    }
}
