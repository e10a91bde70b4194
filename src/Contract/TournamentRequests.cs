using Ruckus.Engine;

namespace Ruckus;

/// <summary>Buys a hero into the tournament.</summary>
public sealed class EnterTournament : IAsk<Nothing>
{
    public const string Name = "event/tournament/buy/hero";
    public string Request => Name;
    public string heroID { get; init; } = "";
}

/// <summary>Buys off the hero's defeat, so that he goes on.</summary>
public sealed class BuyOffDefeat : IAsk<Nothing>
{
    public const string Name = "event/tournament/buy/defeat";
    public string Request => Name;
    public string heroID { get; init; } = "";
}

/// <summary>Buys the second row of rewards for all victories.</summary>
public sealed class BuyTournamentBonus : IAsk<Nothing>
{
    public const string Name = "event/tournament/buy/bonus";
    public string Request => Name;
}

/// <summary>Takes the next reward of the hero's track.</summary>
public sealed class ClaimHeroReward : IAsk<ClaimedReward>
{
    public const string Name = "event/tournament/claim/hero";
    public string Request => Name;
    public string heroID { get; init; } = "";
    public int rewardID { get; init; }
}

/// <summary>Takes the next reward for all victories.</summary>
public sealed class ClaimTournamentReward : IAsk<ClaimedReward>
{
    public const string Name = "event/tournament/claim";
    public string Request => Name;
    public int rewardID { get; init; }

    /// <summary>1 for the row that is bought.</summary>
    public int bonusReward { get; init; }
}

public sealed class ClaimedReward
{
    /// <summary>What a box held; an empty list for all else.</summary>
    public Json player_rewards { get; init; } = Json.Array();
}
