namespace Ruckus.Game;

/// <summary>Today's quests, and the chest that their keys open.</summary>
public sealed class DailyQuestData
{
    public int newQuestsPriceInHard, piggyBankCurrentKeys;
    public List<DailyQuest> Quests = [];
    public List<DailyQuestAwards> Awards = [];
}

public sealed class DailyQuest
{
    public int id, reward;
    public string name = "", status = "";
    public float progress, max;
}

public sealed class DailyQuestAwards
{
    public string type = "", uniqueItems = "";
    public int soft, hard, commonCards, rareCards, epicCards, blackMarketHeroTiles, blackMarketSkinTiles;
    public int piggyBankRequireKeys, premiumPriceInHard, gliderChance, gliderReplacementInHard, gliders;
}
