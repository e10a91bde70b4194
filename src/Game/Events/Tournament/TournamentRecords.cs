using RewardType = Ruckus.Game.UICoinHandler.RewardType;

namespace Ruckus.Game;

// The parts of the tournament's record. Steps and places count from 1.

/// <summary>What a place on the board brings.</summary>
public sealed class TournamentLeaderboardReward
{
    public int from_placeI_in_the_league, rewardValue;
    public string rewardType = "";
}

public sealed class TournamentGlobalRewardBase
{
    public List<TournamentReward> free = [], bonus = [];
}

/// <summary>A step of a hero's track, or of the player's own.</summary>
public sealed class TournamentReward
{
    /// <summary>The hero's number and one more; 0 on the player's own track.</summary>
    public int heroID;
    public int from_placeI_in_the_league, qty, currencyID;

    /// <summary>Of experience its amount, of a pack its name.</summary>
    public string rewardValue = "", rewardType = "";

    public int Step => from_placeI_in_the_league;
    public RewardType Kind => UICoinHandler.GetRewardType(rewardType);
    public UICoinHandler.CurrencyType Currency => Kind == RewardType.xp ? UICoinHandler.CurrencyType.xp : UICoinHandler.GetCurrencyTypeByIndex(currencyID);
    public CardsParamsCalculator.DeckType Deck => CardsParamsCalculator.GetDeckType(rewardValue);
    public int Amount => Kind == RewardType.xp && int.TryParse(rewardValue, out var experience) ? experience : qty;
    public string Picture => UICoinHandler.PictureOf(Kind, Currency, Kind == RewardType.deck ? Deck : default);
}

public sealed class TournamentHeroProgressBase
{
    public const int claimed = 1;

    public string name = "";

    /// <summary>1 while he is in it.</summary>
    public int owned_for_tournament;

    /// <summary>By step: 0 open, 1 claimed, 2 blocked by a defeat.</summary>
    public List<int> rewardStates = [];
    public TournamentHeroProgress progress = new();

    public int IndexOfFirstClaimable => rewardStates.IndexOf(0);
}

public sealed class TournamentHeroProgress
{
    /// <summary>Steps reached; the one that is claimed next; above 0 after a defeat.</summary>
    public int quantity, for_claim, need_to_buy;
}

/// <summary>All wins together.</summary>
public sealed class TournamentGlobalProgress
{
    public int quantity, bonus, for_claim, for_claim_bonus, progress, progress_bonus;
    public List<int> rewardStates = [], rewardBonusStates = [];
}

public sealed class LeaderboardProgress
{
    public int position;
}

/// <summary>What the last tournament has brought, until the player has seen it.</summary>
public sealed class LeaderboardRewardBase
{
    public List<LeaderboardReward> player_rewards = [];
}

public sealed class LeaderboardReward
{
    public XpData checkAccountLevel = new();
}

public sealed class TournamentEventData
{
    public int value_of_rewards, value_of_rewards_currencyID;

    /// <summary>In gems: a hero's entry, the second row of rewards, and a defeat that never happened.</summary>
    public int tournament_reset_price, bonus_price, need_to_buy_price;

    /// <summary>The coming runs, the next one first.</summary>
    public List<TournamentTime> next_event = [];
}

public sealed class TournamentTime
{
    public string start_date = "";
}
