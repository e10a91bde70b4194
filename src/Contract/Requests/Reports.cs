using System.ComponentModel.DataAnnotations;
using Ruckus.Engine;

namespace Ruckus;

/// <summary>What a match was, and what each of its players did.</summary>
public abstract class Report
{
    const int longest = 400_000;

    /// <summary>For statistics alone, as documents.</summary>
    [MaxLength(longest)]
    public required string battleStats { get; init; }

    [MaxLength(longest)]
    public required string systemInfos { get; init; }

    /// <summary>One <see cref="ReportEntry"/> for each player.</summary>
    [MaxLength(longest)]
    public required Json battleHistories { get; set; }
    public required int numberOfPlayers { get; init; }
    public required string startTime { get; init; }
    public required string endTime { get; set; }
    public required string matchType { get; init; }
    public required bool sendStatistics { get; init; }
}

/// <summary>A room tells what its match was. The answer has what it has brought to each player.</summary>
public sealed class ReportMatch : Report, IAsk<Json>
{
    public const string Name = "match";
    public string Request => Name;
}

/// <summary>A player's program tells what it has played alone.</summary>
public sealed class ReportOwnMatch : Report, IAsk<Json>
{
    public const string Name = "players/single";
    public string Request => Name;

    /// <summary>The report's own name. It is booked once, however often it comes.</summary>
    public string deal { get; init; } = Guid.NewGuid().ToString("N");
    public required int totalGames { get; init; }

    /// <summary>Of the player and of his opponent, after a battle of the adventure.</summary>
    public required int points { get; init; }
    public required int opponentId { get; init; }
    public required int opponentPoints { get; init; }
}
