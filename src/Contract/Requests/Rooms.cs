using Ruckus.Engine;

namespace Ruckus;

/// <summary>What a player may bring into his match, and who he is.</summary>
public sealed class ReadSeat : IRead<Json>
{
    public const string Name = "players/seat";
    public string Request => Name;
    public required int userID { get; init; }
}

/// <summary>The plants that a player brings along.</summary>
public sealed class ReadPlants : IRead<Json>
{
    public const string Name = "plantsEquipped";
    public string Request => Name;
    public required int userID { get; init; }
    public required string matchType { get; init; }
}

/// <summary>All documents in one.</summary>
public sealed class ReadDocuments : IRead<string>
{
    public const string Name = "load-json-files";
    public string Request => Name;
}
