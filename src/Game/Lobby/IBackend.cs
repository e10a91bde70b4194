namespace Ruckus.Game;

/// <summary>
/// All that the lobby asks of the backend. It may answer later and from any thread: the lobby goes on meanwhile.
/// Only plain types pass here, for the backend knows nothing of the game.
/// </summary>
public interface IBackend
{
    /// <summary>Tells whose connection to the network has caused what is asked just now; empty for the lobby's own. Whoever asks much waits for his turn.</summary>
    Func<string> Asker { set; }

    // ---- documents

    /// <summary>The client version that is served.</summary>
    string Version { get; }

    /// <summary>Date and time of the game clock: UTC and the hours of "time_zone".</summary>
    DateTime Now { get; }

    /// <summary>The configuration for a reader who reaches these services at this host.</summary>
    string Configuration(string host);

    /// <summary>All balance documents in one object, a member each.</summary>
    string Bundle { get; }

    /// <summary>The text of "Passives.xml".</summary>
    string Passives { get; }

    /// <summary>Whether matches may begin. While the operator looks after the services, those that run end in peace.</summary>
    bool IsOpen { get; }

    // ---- players

    /// <summary>Whose token this is; 0 when it isn't good, or no longer.</summary>
    Task<int> PlayerOf(string token);

    /// <summary>Null for an id that nobody has.</summary>
    Task<LobbyAccount?> Account(int player);

    /// <summary>The player's link has ended: from now on others read how long ago that was.</summary>
    Task HasLeft(int player);

    /// <summary>Keeps him from competitive matches for so many seconds from now on.</summary>
    Task Ban(int player, int seconds);

    /// <summary>The league match that he has paid for has begun.</summary>
    Task UseLeagueEntry(int player);

    /// <summary>Answers who would like to be his friend, or to join his clan. Gives who had asked, or 0 when there is no such request.</summary>
    Task<int> Settle(int player, string request, bool accepts);

    /// <summary>The player would like to join the clan.</summary>
    Task AskClan(int player, string clan);

    /// <summary>Out of the player's own clan: himself, or somebody else if he may.</summary>
    Task LeaveClan(int player, int member);

    /// <summary>A line that his clan's members can read later.</summary>
    Task SayInClan(int player, string line);

    /// <summary>What has changed for a player since the last look, whoever has changed it. False when there is nothing more.</summary>
    bool Hear(out BackendHint hint);

    // ---- matches

    /// <summary>Whether a room may be called so: its name as it will stand, or the key of a text that says why not.</summary>
    bool MayBeCalled(string typed, out string name, out string refusal);

    /// <summary>
    /// Stores the match as it stands now, whole, and gives the token with which its room speaks for it.
    /// Called anew whenever something changes, also for those of <see cref="OpenMatches"/>; the token stays.
    /// </summary>
    Task<string> KeepMatch(LobbyMatch match);

    /// <summary>What was kept and not closed, for a lobby that starts anew.</summary>
    Task<LobbyMatch[]> OpenMatches();

    /// <summary>The room is gone. Without a report its token ends here.</summary>
    /// <param name="isLost">All people left a running competitive match: it counts as lost for each of them.</param>
    Task CloseMatch(string instance, bool isLost);

    // ---- tournaments of teams

    /// <summary>Stores the one that is being played, whole, as it stands now; null once it is over.</summary>
    Task KeepCup(Cup? cup);

    /// <summary>The last one that isn't over; null for none.</summary>
    Task<Cup?> OpenCup();

    /// <summary>Pays a team, once however often it is said.</summary>
    /// <param name="result">1 out in the first round, 4 the winners.</param>
    Task SettleCup(string id, int result, int[] team);

    // ---- cards after a match

    /// <summary>GET "decks/claimfree": gives the answer's text.</summary>
    /// <param name="players">The field of that name.</param>
    Task<string> ClaimDeck(string players);

    /// <summary>POST "cards/add". False when it was refused: the player is too poor for an extra card.</summary>
    /// <param name="playerCards">The field of that name.</param>
    Task<bool> AddCards(string playerCards);
}

/// <summary>Something in the store that a player should hear of while he is online.</summary>
/// <param name="From">Who has caused it, where that matters.</param>
public readonly record struct BackendHint(int Player, Hint What, int From = 0);
