using Ruckus.Engine;

namespace Ruckus;

/// <summary>Today's quests, and the chest that their keys open.</summary>
public sealed class DailyQuestData
{
    /// <summary>So many times the usual keys come on the day of <see cref="TownEvent.DoubleKeys"/>.</summary>
    public const int KeysWhenDouble = 2;

    public int newQuestsPriceInHard, piggyBankCurrentKeys;

    /// <summary>What each quest brings on all other days.</summary>
    public int keysEach = 1;
    public List<DailyQuest> Quests = [];
    public List<DailyQuestAwards> Awards = [];

    /// <summary>What was done and is paid now, when others are bought.</summary>
    [IfAny] public List<PaidQuest>? PrevQuests;
}

public sealed class DailyQuest
{
    public int id;
    public string name = "";
    public float progress = 1, max = 1;

    /// <summary>A <see cref="QuestStatus"/>.</summary>
    public string status = "";
    public int reward;
}

/// <summary>What is in one of a pair of chests.</summary>
public class DailyQuestAwards
{
    /// <summary>A <see cref="ChestKind"/>; how many kinds of cards.</summary>
    public string type = "", uniqueItems = "";
    public int soft, hard, commonCards, rareCards, epicCards, blackMarketHeroTiles, blackMarketSkinTiles;
    public int premiumPriceInHard, gliderChance, gliderReplacementInHard, piggyBankRequireKeys;
    public List<int> gliders = [];
}

/// <summary>What the seven days of a week bring to whoever comes back.</summary>
public sealed class RetentionModel
{
    public int currentDay;
    public bool collected;
    public List<RetentionDay> days = [];
}

public sealed class RetentionDay
{
    public int day, count;
    public string name = "", type = "";
}
