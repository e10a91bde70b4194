namespace Ruckus;

/// <summary>What the lobby needs to know of an account. The names are those of the account's record.</summary>
public sealed class LobbyAccount : PersonRecord
{
    public int arena_games;

    /// <summary>From 1.</summary>
    public int league_level = 1;
    public string last_played = "";

    /// <summary>The channel of a registered streamer, else empty.</summary>
    public string channelName = "";

    /// <summary>Account ids of those who hear when he comes and goes.</summary>
    public int[] friends = [], clanMates = [];

    /// <summary>Seconds for which he may not play competitive matches yet.</summary>
    public int banSeconds;

    /// <summary>The player has paid for a league match that hasn't begun.</summary>
    public bool hasLeagueEntry;

    /// <summary>How far his team came in a tournament, while he hasn't seen it: 1 out in the first round, 4 the winners.</summary>
    public int bracketResult;

    /// <summary>Bans within the last day, the running one included.</summary>
    public int bansToday;
}
