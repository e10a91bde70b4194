namespace Ruckus.Game;

/// <summary>Numbers of the configuration that the lobby goes by.</summary>
public sealed class LobbyRules(Configuration configuration)
{
    /// <summary>Matches after which somebody may search for others, and play with a friend.</summary>
    public int GamesBeforeSearch { get; } = configuration.fake_casual_treshold;
    public int GamesBeforeDuo { get; } = configuration.duo_treshold;

    /// <summary>How far apart players of one match may be at first.</summary>
    public int LeagueTolerance { get; } = configuration.ranked_league_tolerance;
    public int PointsTolerance { get; } = configuration.ranked_trophys_tolerance;

    /// <summary>Seconds that the longest may wait before bots fill up, and those to answer an invitation.</summary>
    public int CasualWait { get; } = configuration.ranked_start_first;
    public int CompetitiveWait { get; } = configuration.ranked_start_second;
    public int ToAnswer { get; } = configuration.ranked_start_accept;

    /// <summary>Seconds.</summary>
    public int BanTime { get; } = configuration.ban_time;
    public string Region { get; } = configuration.region;
}
