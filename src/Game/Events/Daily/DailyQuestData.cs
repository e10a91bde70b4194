namespace Ruckus.Game;

/// <summary>Today's quests, and the chest that their keys open.</summary>
public sealed class DailyQuestData
{
    public int newQuestsPriceInHard, piggyBankCurrentKeys;
    public List<DailyQuest> Quests = [];
    public List<DailyQuestAwards> Awards = [];

    public int KeysNeeded => GetAwardsByType("premium").piggyBankRequireKeys;

    /// <summary>An empty one where the services told of none.</summary>
    public DailyQuestAwards GetAwardsByType(string type) =>
        Awards.Find(award => (award.type != "" ? award.type : award.gliderChance > 0 ? "premium" : "free") == type) ?? new();

    /// <summary>So many of these keys still find room in the chest.</summary>
    public int Fitting(int keys) => KeysNeeded > 0 ? Math.Clamp(KeysNeeded - piggyBankCurrentKeys, 0, keys) : keys;

    /// <summary>Keys that no longer fit are not taken.</summary>
    public bool AddKeys(int amount)
    {
        if (piggyBankCurrentKeys + amount > KeysNeeded)
            return false;
        piggyBankCurrentKeys += amount;
        return true;
    }
}

public sealed class DailyQuest
{
    public int id, reward;
    public string name = "", status = "";
    public float progress = 1, max = 1;

    /// <summary>Progress never goes back: answers may overtake each other.</summary>
    /// <returns>Whether there was any.</returns>
    public bool Reach(float told)
    {
        if (told <= progress)
            return false;
        progress = told;
        if (progress >= max && status == nameof(QuestStatus.in_progress))
            status = nameof(QuestStatus.completed);
        return true;
    }
}

/// <summary>What is in one of the two chests.</summary>
public sealed class DailyQuestAwards
{
    public string type = "", uniqueItems = "";
    public int soft, hard, commonCards, rareCards, epicCards, blackMarketHeroTiles, blackMarketSkinTiles;
    public int piggyBankRequireKeys, premiumPriceInHard, gliderChance, gliderReplacementInHard;
    public List<int> gliders = [];
}
