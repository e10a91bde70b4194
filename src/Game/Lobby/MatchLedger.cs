namespace Ruckus.Game;

/// <summary>
/// Keeps each match in the store as it stands now: one writing after the other, so that an older state never comes last
/// and a closed match never opens again.
/// </summary>
public sealed class MatchLedger(Lobby lobby)
{
    /// <summary>Matches that are being written, and what is to be done after the next writing.</summary>
    readonly Dictionary<LobbyMatch, List<Action<string>>> writing = [];

    /// <param name="then">Gets the token of the match's room, once all that holds now is stored; empty when that has failed.</param>
    public void Keep(LobbyMatch match, Action<string>? then = null)
    {
        if (match.IsClosed)
            then?.Invoke("");
        else if (writing.TryGetValue(match, out var next))
            next.Add(then ?? (_ => { }));
        else
        {
            writing[match] = [];
            lobby.Ask(lobby.Backend.KeepMatch(match), token =>
            {
                writing.Remove(match, out var waiting);
                then?.Invoke(token ?? "");
                if (waiting!.Count > 0)
                    Keep(match, again => waiting.ForEach(one => one(again)));
            });
        }
    }

    public void Close(LobbyMatch match, bool isLost)
    {
        if (writing.TryGetValue(match, out var next))
            next.Add(_ => Close(match, isLost));
        else if (!match.IsClosed)
        {
            match.IsClosed = true;
            // Now it is booked for those who have left it too.
            lobby.Tell(lobby.Backend.CloseMatch(match.instance, isLost), () =>
            {
                foreach (var seat in match.seats.Where(seat => seat is { isOver: true, watches: false }))
                    lobby.Find(seat.player)?.Peer?.MatchBooked();
            });
        }
    }
}
