using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows who stands at a room's door. Nobody is believed when he names himself.</summary>
/// <param name="key">The room's key, for tickets that the lobby has made; null where everybody may come.</param>
sealed class SeatKeeper(string? key)
{
    /// <summary>Seconds of silence after which somebody with the same secret may be the same player, started again.</summary>
    const float patience = 1;

    readonly Dictionary<Player, Guest> guests = [];
    readonly Dictionary<int, string> secrets = [];

    /// <param name="Team">1 or 2; -1 when the room chooses.</param>
    internal sealed record Guest(int Id, int Team, bool Watches)
    {
        /// <summary>What he may bring is being asked for.</summary>
        internal bool IsExpected { get; set; }
    }

    internal Guest? Of(Player player) => guests.GetValueOrDefault(player);

    /// <summary>Null for a ticket that isn't good.</summary>
    internal Guest? Recognise(string ticket)
    {
        if (key is null)
            return new(NumberOf(ticket), Team: -1, Watches: false);
        return SeatTickets.Read(key, ticket) is var (player, team, watches) ? new(player, team, watches) : null;
    }

    internal void LetIn(Player player, Guest guest) => guests[player] = guest;
    internal void Forget(Player player) => guests.Remove(player);

    /// <summary>Without a lobby, players are counted as they come. Who comes again brings the secret of his first time.</summary>
    int NumberOf(string secret)
    {
        foreach (var (number, known) in secrets)
            if (known == secret && secret != "" && !guests.Any(one => one.Value.Id == number && Network.SilenceOf(one.Key) < patience))
                return number;
        secrets[secrets.Count + 1] = secret;
        return secrets.Count;
    }
}
