using System.Text.Json.Serialization;

namespace Ruckus.Services;

/// <summary>Level and copies toward the next one.</summary>
public sealed class Card
{
    public int Level { get; set; } = 1;
    public int Copies { get; set; }
    public bool IsNew { get; set; }
}

/// <summary>What a player has and has done with one hero.</summary>
public sealed class Hero
{
    public bool IsOwned { get; set; }
    public List<int> Skins { get; set; } = [];

    /// <summary>Card by slot.</summary>
    public Dictionary<string, string> Worn { get; set; } = [];

    /// <summary>How many of him fit on the auto-battler's grid.</summary>
    public int GridCount { get; set; } = 1;
    public int BonusPoints { get; set; }
    public int Matches { get; set; }
    public int Wins { get; set; }

    /// <summary>Cards of his story that matches have brought.</summary>
    public int StoryCards { get; set; }

    /// <summary>Mastery, and what counts toward its next level.</summary>
    public int Mastery { get; set; }
    public int MasteryWins { get; set; }
    public int MasteryKills { get; set; }
    public bool HasNewMastery { get; set; }
}

public sealed class Plant
{
    public int Level { get; set; } = 1;

    /// <summary>The thing's place in the loadout; 0 when it isn't in.</summary>
    public int Place { get; set; }
}

public sealed class Building
{
    public int Level { get; set; }

    /// <summary>When the next level stands; no time when none is being built.</summary>
    public DateTime Done { get; set; }
}

/// <summary>No competitive matches in this time.</summary>
public sealed class Ban
{
    public DateTime From { get; set; }
    public DateTime Until { get; set; }
}

/// <summary>The cards that a match has dealt.</summary>
public sealed class Draw
{
    public string Deck { get; set; } = "";
    public int League { get; set; }

    /// <summary>So many may be turned without paying.</summary>
    public int Free { get; set; }
    public DateTime Dealt { get; set; }
    public List<DrawnCard> Cards { get; set; } = [];

    /// <summary>The player hasn't turned the free ones.</summary>
    public bool IsUnseen { get; set; }

    /// <summary>Those that he needn't pay. The lobby chooses them; if it doesn't, they are the first ones.</summary>
    public IEnumerable<DrawnCard> FreeOnes() => Cards.OrderBy(card => !card.IsTaken).Take(Free);
}

public sealed class DrawnCard
{
    public string Id { get; set; } = "";
    public int Quantity { get; set; }
    public bool IsTaken { get; set; }

    /// <summary>It lies with his gear from then on, or with his heroes. Others are money.</summary>
    public bool IsThing() => Currencies.Find(Id) is null;
}

/// <summary>What counts for one day only.</summary>
public sealed class Today
{
    public DateTime Day { get; set; }

    /// <summary>In which the day began: its offers stay, also for who rises. 0 on days that began before this was kept.</summary>
    public int League { get; set; }

    /// <summary>Matches with others or against bots, battles of the auto-battler, and practice.</summary>
    public int Matches { get; set; }
    public int Battles { get; set; }
    public int Practice { get; set; }

    /// <summary>From local matches that paid nothing else.</summary>
    public int Coins { get; set; }
    public int Wins { get; set; }

    /// <summary>Those that the day's event has counted.</summary>
    public int PaidWins { get; set; }

    /// <summary>A booster has kept the points of a lost match.</summary>
    public bool WasShielded { get; set; }

    /// <summary>Of the daily deck.</summary>
    public int Task { get; set; }
    public bool HasClaimed { get; set; }

    /// <summary>The seven-day reward has been paid.</summary>
    public bool IsRewarded { get; set; }
    public List<Quest> Quests { get; set; } = [];

    /// <summary>How often new ones were bought.</summary>
    public int QuestSets { get; set; }

    /// <summary>Quests that these have replaced: who claims one a moment too late still hears what it has paid.</summary>
    public List<Quest> Earlier { get; set; } = [];

    public void Count(string quest, int more = 1)
    {
        foreach (var known in Quests)
            if (known.Name == quest && !known.IsClaimed)
                known.Progress += more;
    }
}

/// <summary>A quest of the day.</summary>
public sealed class Quest
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public int Progress { get; set; }
    public int Max { get; set; }
    public int Reward { get; set; }
    public bool IsClaimed { get; set; }
}

public sealed class Adventure
{
    /// <summary>The quest that he is on, from 1.</summary>
    public int Quest { get; set; } = 1;
    public int Wins { get; set; }

    /// <summary>A completed quest whose chest waits; 0 for none.</summary>
    public int Chest { get; set; }
}

/// <summary>Something that he has been told. His program has it in his language.</summary>
public sealed class Notice
{
    public DateTime At { get; set; }
    public string Title { get; set; } = "";
    public string Text { get; set; } = "";

    /// <summary>The player whom it is about; 0 for none.</summary>
    public int From { get; set; }

    /// <summary>Stands in its text.</summary>
    public int? Place { get; set; }

    /// <summary>What it has brought, as "softCurrency 500 hardCurrency 10".</summary>
    public string? Prize { get; set; }
}

public sealed class EventWins
{
    /// <summary>Days from the first Monday of the calendar to the event's first day; 0 for none.</summary>
    public int Run { get; set; }

    /// <summary>Which event it was, whatever the plan says of that day by now; 0 in older accounts.</summary>
    public int Event { get; set; }
    public int Wins { get; set; }

    /// <summary>When the last one came.</summary>
    public DateTime Reached { get; set; }
}

/// <summary>One run of the tournament event.</summary>
public sealed class TournamentEntry
{
    public int Run { get; set; }

    /// <summary>Steps reached on the player's own track, and how many of them are paid on its two lanes.</summary>
    public int Wins { get; set; }
    public int Claimed { get; set; }
    public bool HasBonus { get; set; }
    public int ClaimedBonus { get; set; }
    public Dictionary<string, TournamentHero> Heroes { get; set; } = [];
}

public sealed class TournamentHero
{
    public bool IsEntered { get; set; }
    public int Wins { get; set; }

    /// <summary>The hero plays on once the defeat is bought off.</summary>
    public bool HasLost { get; set; }
    public int[] States { get; set; } = [];

    [JsonIgnore] public bool IsPlayable => IsEntered && !HasLost && Wins < States.Length;

    /// <summary>The step that is paid next, from 1.</summary>
    [JsonIgnore] public int Next => Array.IndexOf(States, TournamentHeroProgressBase.open) is >= 0 and var index ? index + 1 : States.Length + 1;
    [JsonIgnore] public bool CanClaim => Next <= Wins;
}

public sealed class TournamentPrize
{
    public int Place { get; set; }
    public int Xp { get; set; }
}

/// <summary>How far his team came in a tournament of teams.</summary>
public sealed class BracketResult
{
    public string Id { get; set; } = "";

    /// <summary>1 out in the first round, 4 the winners.</summary>
    public int Step { get; set; }
    public int Reward { get; set; }
    public List<int> Team { get; set; } = [];

    /// <summary>The cards of the winners' pack, which are credited already. Nothing once they have been seen.</summary>
    public string Cards { get; set; } = "";
    public bool IsSeen { get; set; }
}

public sealed class PastMatch
{
    public string Status { get; set; } = "";
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int Assists { get; set; }
    public int Minions { get; set; }
    public int Seconds { get; set; }
}

public sealed class Pairing
{
    public int Enemy { get; set; }
    public DateTime Since { get; set; }
}

/// <summary>The seven-day reward: how often it was paid, and what the last one was.</summary>
public sealed class DayReward
{
    public int Paid { get; set; }
    public string Kind { get; set; } = "";
    public int Amount { get; set; }
}

/// <summary>A deal that was made, and the answer to it.</summary>
public sealed class Answered
{
    public DateTime At { get; set; }
    public string Deal { get; set; } = "";

    /// <summary>None when it was too long to be kept beside the others.</summary>
    public string? Text { get; set; }
}
