using Ruckus.Engine;

namespace Ruckus;

/// <summary>Buys a hero into the tournament. What he had left to take on his last way comes with it.</summary>
public sealed class EnterTournament : IBuy<ClaimedReward>
{
    public const string Name = "event/tournament/buy/hero";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
    public required string heroID { get; init; }
}

/// <summary>Buys off the hero's defeat, so that he goes on.</summary>
public sealed class BuyOffDefeat : IBuy<Nothing>
{
    public const string Name = "event/tournament/buy/defeat";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
    public required string heroID { get; init; }
}

/// <summary>Buys the second row of rewards for all victories.</summary>
public sealed class BuyTournamentBonus : IBuy<Nothing>
{
    public const string Name = "event/tournament/buy/bonus";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
}

/// <summary>Takes the next reward of the hero's track.</summary>
public sealed class ClaimHeroReward : IAsk<ClaimedReward>
{
    public const string Name = "event/tournament/claim/hero";
    public string Request => Name;
    public required string heroID { get; init; }
    public required int rewardID { get; init; }
}

/// <summary>Takes the next reward for all victories.</summary>
public sealed class ClaimTournamentReward : IAsk<ClaimedReward>
{
    public const string Name = "event/tournament/claim";
    public string Request => Name;
    public required int rewardID { get; init; }

    /// <summary>1 for the row that is bought.</summary>
    public int bonusReward { get; init; }
}

public sealed class ClaimedReward : ICutApart
{
    /// <summary>What a box held; an empty list for all else.</summary>
    public Json player_rewards { get; init; } = Json.Array();
}

/// <summary>How far the player's team came in its last cup of teams. It is told once.</summary>
public sealed class ReadCupResult : IRead<CupResult>
{
    public const string Name = "tournament/get";
    public string Request => Name;
    public required int userID { get; init; }
}

public sealed class CupResult
{
    /// <summary>Cards of the winners' pack.</summary>
    public Json items { get; init; } = Json.Array();

    /// <summary>Coins.</summary>
    public int reward { get; init; }

    /// <summary>1 out in the first round, 4 the winners; 0 if there is nothing to tell.</summary>
    public int step { get; init; }
    public List<TeamMate> team { get; init; } = [];

    public sealed class TeamMate
    {
        public int id { get; init; }
        public string name { get; init; } = "";
        public string avatar { get; init; } = "";
    }
}
