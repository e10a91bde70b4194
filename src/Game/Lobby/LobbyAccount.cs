namespace Ruckus.Game;

/// <summary>What the lobby needs to know of an account. The names are those of the account's record.</summary>
public sealed class LobbyAccount
{
    public int userID, totalGames, account_level = 1, league_points;

    /// <summary>From 1.</summary>
    public int league_level = 1;
    public string nickName = "", country = "", avatar_id = "", last_played = "";

    /// <summary>"no_clan" for none.</summary>
    public string clanName = ClanInfo.None;

    /// <summary>"admin", "vip", "tester" or nothing.</summary>
    public string role = "";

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
