using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What lets a player into a room: "player.team.play.number" or "player.team.watch.number" and a seal that only lobby and room can make, with the
/// room's key. The room's seats are counted as they are given out, and who has given his up can't come back with the old number.
/// </summary>
public static class SeatTickets
{
    /// <summary>By its public half, which comes with the ticket, a player knows that he shows it to this room and to nobody else.</summary>
    public static HostKey RoomKey(string key) => new(HMACSHA256.HashData(Convert.FromHexString(key), "room"u8));

    public static string Make(string key, int player, int team, bool watches, int number = 0)
    {
        var claim = $"{player}.{team}.{(watches ? "watch" : "play")}.{number}";
        return $"{claim}.{Seal(key, claim)}";
    }

    /// <summary>Whose ticket it is; null for one that this key hasn't made.</summary>
    public static (int Player, int Team, bool Watches, int Number)? Read(string key, string ticket)
    {
        var end = ticket.LastIndexOf('.');
        if (end < 0 || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Seal(key, ticket[..end])), Encoding.UTF8.GetBytes(ticket[(end + 1)..])))
            return null;
        var parts = ticket[..end].Split('.');
        return (int.Parse(parts[0]), int.Parse(parts[1]), parts[2] == "watch", int.Parse(parts[3]));
    }

    static string Seal(string key, string claim) => Convert.ToHexStringLower(HMACSHA256.HashData(Convert.FromHexString(key), Encoding.UTF8.GetBytes(claim)));
}
