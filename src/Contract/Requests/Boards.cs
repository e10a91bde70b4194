namespace Ruckus;

/// <summary>A board of league points.</summary>
public sealed class ReadBoard : IRead<Board>
{
    public const string Name = "leaderboard";
    public string Request => Name;

    public required LeaderboardType leaderboardType { get; init; }
}

/// <summary>The player's neighbours on the board of all.</summary>
public sealed class ReadNeighbours : IRead<Neighbours>
{
    public const string Name = "leaderboard/league";
    public string Request => Name;
}

/// <summary>Who has won most matches on the days of the event.</summary>
public sealed class ReadVictories : IRead<VictoryBoard>
{
    public const string Name = "sunday_smash/leaderboard";
    public string Request => Name;
}

/// <summary>Who has won most with the heroes of the tournament.</summary>
public sealed class ReadTournament : IRead<TournamentBoard>
{
    public const string Name = "leaderboard/events/league";
    public string Request => Name;
}

public sealed class Board
{
    public List<BoardRow> players { get; init; } = [];

    /// <summary>The player's own row.</summary>
    public List<BoardRow> player { get; init; } = [];

    /// <summary>His place, from 0.</summary>
    public int position { get; init; }
}

public sealed class Neighbours
{
    public List<BoardRow> players { get; init; } = [];

    /// <summary>The player's place, from 1.</summary>
    public int position { get; init; }
}

public sealed class BoardRow
{
    public string player_nickname { get; init; } = "";
    public int userID { get; init; }
    public int player_ID { get; init; }
    public int league_points { get; init; }
    public string avatar { get; init; } = "";
}

public sealed class VictoryBoard
{
    public List<VictoryRow> players { get; init; } = [];

    /// <summary>The player's own row.</summary>
    public List<VictoryRow> player { get; init; } = [];
}

public sealed class VictoryRow
{
    public string player_nickname { get; init; } = "";
    public int userID { get; init; }
    public int player_ID { get; init; }
    public int victories { get; init; }

    /// <summary>What the place brings.</summary>
    public int reward_count { get; init; }
    public string avatar { get; init; } = "";

    /// <summary>From 1; 0 for none.</summary>
    public int position { get; init; }
}

public sealed class TournamentBoard
{
    public List<TournamentRow> players { get; init; } = [];

    /// <summary>The player's own row, if he has one.</summary>
    public List<TournamentRow> player { get; init; } = [];
}

public sealed class TournamentRow
{
    public string player_nickname { get; init; } = "";
    public int userID { get; init; }

    /// <summary>Victories.</summary>
    public int league_points { get; init; }
    public string avatar { get; init; } = "";
    public string country { get; init; } = "";

    /// <summary>From 1.</summary>
    public int position { get; init; }
}
