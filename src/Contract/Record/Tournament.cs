using Ruckus.Engine;

namespace Ruckus;

// The tournament event, as it stands for the player. Steps and places count from 1. What the game never asks for is read by older programs.

public sealed class TournamentBase
{
    /// <summary>The tracks of all heroes, one after the other.</summary>
    public List<TournamentReward> hero_rewards = [];
    public List<TournamentHeroProgressBase> hero_progress = [];
    public TournamentGlobalRewardBase hero_tournament_rewards = new();
    public TournamentGlobalProgress tournament_progress = new();
    public List<TournamentLeaderboardReward> hero_leaderboard_rewards = [];

    /// <summary>The player's own place, if he has one.</summary>
    public List<LeaderboardProgress> leaderboard_progress = [];
    public LeaderboardRewardBase leaderboard_rewards = new();
    public TournamentEventData event_values = new();
}

/// <summary>The player's own track: one row for everybody, and one that is bought.</summary>
public sealed class TournamentGlobalRewardBase { public List<TournamentReward> free = [], bonus = []; }

/// <summary>A step of a hero's track, or of the player's own.</summary>
public sealed class TournamentReward
{
    public int id, eventID = TownEvent.Tournament, from_placeI_in_the_league, to_placeI_in_the_league, qty, max_qty;

    /// <summary>Of experience its amount, of a pack its name; "money", "xp" or "deck".</summary>
    public string rewardValue = "", rewardType = "";
    public int currencyID, bonus;

    /// <summary>The hero's number, on his track.</summary>
    [IfAny] public int heroID;
}

public sealed class TournamentHeroProgressBase
{
    /// <summary>What can become of a step. A defeat blocks the last one.</summary>
    public const int open = 0, claimed = 1, blocked = 2;

    public int id;
    public string name = "";
    public int type, on_sale, sale, black_market_hero_tile, soft_currency, hard_currency, active = 1;

    /// <summary>1 while he is in it.</summary>
    public int owned_for_tournament;
    public int price_for_torunamenet, price_type_for_tournament;
    public List<int> rewardStates = [];
    public TournamentHeroProgress progress = new();
}

public sealed class TournamentHeroProgress
{
    public int id, userID, eventID = TownEvent.Tournament, heroID;

    /// <summary>Steps reached; the one that is claimed next; above 0 after a defeat.</summary>
    public int quantity, for_claim, need_to_buy, progres;
}

/// <summary>All wins together.</summary>
public sealed class TournamentGlobalProgress
{
    public int id, userID, eventID = TownEvent.Tournament, quantity, bonus, for_claim, for_claim_bonus, progress, progress_bonus;
    public List<int> rewardStates = [], rewardBonusStates = [];
}

/// <summary>What a place on the board brings.</summary>
public sealed class TournamentLeaderboardReward
{
    public int id, eventID = TownEvent.Tournament, from_placeI_in_the_league, to_placeI_in_the_league, qty, max_qty, currencyID, rewardValue;
    public string rewardType = "";
}

public sealed class LeaderboardProgress { public int id, userID, eventID = TownEvent.Tournament, quantity1, quantity2, for_claim, position; }

/// <summary>What the last tournament has brought, until the player has seen it.</summary>
public sealed class LeaderboardRewardBase { public List<LeaderboardReward> player_rewards = []; }

public sealed class LeaderboardReward
{
    public PaidXp xp_info = new();
    public XpData checkAccountLevel = new();

    public sealed class PaidXp { public int qty; }
}

public sealed class TournamentEventData
{
    /// <summary>Gems in the row that is bought.</summary>
    public int value_of_rewards, value_of_rewards_currencyID;

    /// <summary>A hero's entry, the second row of rewards, and a defeat that never happened.</summary>
    public int tournament_reset_price, tournament_reset_price_type, bonus_price, bonus_price_currencyID, need_to_buy_price, need_to_buy_price_currencyID;

    /// <summary>The coming runs, the next one first.</summary>
    public List<TournamentTime> next_event = [];
}

public sealed class TournamentTime
{
    public int eventID = TownEvent.Tournament;
    public string start_date = "", end_date = "";
}
