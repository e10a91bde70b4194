using Ruckus.Engine;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>What somebody is doing, in a colour and a few words.</summary>
public static class PersonState
{
    static readonly Colour free = 0x5FD04B, busy = 0xFFC24A, away = 0x9A92BC;

    /// <param name="status">None for who isn't there.</param>
    public static Row Of(Status? status, DateTime lastPlayed) => status switch
    {
        Status.Pregame => PersonRow.State("in_town", free),
        null when lastPlayed.Year < 2000 => PersonRow.State("away", away),
        null => PersonRow.State("last_seen", away, DateTimeHelper.GetTimeSpanPretty(lastPlayed, TimeUtils.GetCurrentCET())),
        _ => PersonRow.State("in_match", busy),
    };
}
