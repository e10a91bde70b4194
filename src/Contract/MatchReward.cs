using Ruckus.Engine;

namespace Ruckus;

/// <summary>What a match has brought to one of its players. What is a document is left out where there is none.</summary>
public sealed class MatchReward
{
    public int playerID { get; init; }

    /// <summary>The best of the winners, and the best of all others.</summary>
    public bool is_mvp { get; init; }
    public bool is_mvp_second { get; init; }

    /// <summary>Coins, with what the booster has added.</summary>
    public int soft_sum { get; set; }

    /// <summary>How much the player's points have changed. A lost automatic battle tells what it costs as a number above 0.</summary>
    public int league_points { get; set; }
    public List<Deed> reward_list { get; init; } = [];

    /// <summary>"deck_type", "cards_won", and where they are handed out already "cards_list".</summary>
    public Json deck_info { get; set; } = Json.Parse("");

    /// <summary>In a match with others the player has done nothing at all, and gets nothing for it.</summary>
    public bool stood_by { get; set; }

    /// <summary>It isn't one of the day's that pay in full, and a booster adds nothing to it.</summary>
    public bool pays_less { get; set; }

    public bool booster_on { get; set; }

    /// <summary>A <see cref="BoosterGain"/>.</summary>
    public Json booster { get; set; } = Json.Parse("");

    /// <summary><see cref="StoryCards"/>.</summary>
    public Json story { get; set; } = Json.Parse("");

    /// <summary>What the day's event adds, and its track of victories.</summary>
    public Json eventRewards { get; set; } = Json.Parse("");
}

/// <summary>Something special that was done in a match. Its texts and picture go by its name.</summary>
public sealed class Deed
{
    public string reward_id { get; init; } = "";
    public int reward_level { get; init; }
    public int reward_soft { get; init; }
    public int reward_hard { get; init; }

    /// <summary>How often it was done.</summary>
    public int reward_count { get; init; }
}

/// <summary>What a booster has added to a match.</summary>
public sealed class BoosterGain
{
    public int soft_booster { get; init; }

    /// <summary>The defeat has cost no points.</summary>
    public bool trophy_shield { get; init; }
    public int card_booster { get; init; }
}

/// <summary>Cards that a match has brought to its hero's book.</summary>
public sealed class StoryCards
{
    public string hero { get; init; } = "";

    /// <summary>So many came; the quest that he is on now, and how many cards of it are there.</summary>
    public int won { get; set; }
    public int level { get; init; } = 1;
    public int quantity { get; init; }
    public int requiredCards { get; init; } = 1;
}
