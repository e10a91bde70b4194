namespace Ruckus;

/// <summary>What services and lobby go by of "config.json". An operator may change each of these numbers, so nobody has one of his own.</summary>
public sealed class Configuration
{
    /// <summary>So many first matches lead into the game: after them a player may search for others, and has the hero whom he has chosen at first.</summary>
    public int fake_casual_treshold { get; init; }

    /// <summary>Matches after which somebody may play with a friend.</summary>
    public int duo_treshold { get; init; }

    /// <summary>How far apart players of one match may be at first.</summary>
    public int ranked_league_tolerance { get; init; }
    public int ranked_trophys_tolerance { get; init; }

    /// <summary>Seconds that the longest may wait before bots fill up, in matches for fun and for trophies, and those to answer an invitation.</summary>
    public int ranked_start_first { get; init; }
    public int ranked_start_second { get; init; }
    public int ranked_start_accept { get; init; }

    /// <summary>Seconds.</summary>
    public int ban_time { get; init; }

    /// <summary>Hours that the game's clock is ahead of UTC; some zones have half ones.</summary>
    public float time_zone { get; init; }
    public string region { get; init; } = "";
    public string store_url { get; init; } = "";
    public bool force_tutorial { get; init; }
}
