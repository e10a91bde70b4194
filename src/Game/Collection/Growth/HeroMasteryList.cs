namespace Ruckus.Game;

/// <summary>How far the player has come with each hero, and the quests that bring him further.</summary>
public sealed class HeroMasteryList
{
    public List<HeroMasteryData> heroes = [];
    public XpData accountInfo = new();

    public HeroMasteryData? GetHeroData(GameVars.TypeOfHero hero) => heroes.Find(one => one.data.hero == hero.ToString());
}

public sealed class HeroMasteryData
{
    public HeroMastery data = new();
    public List<HeroMasteryQuest> quests = [];
}

/// <summary>How well the player knows a hero, and what the next level of that takes.</summary>
public sealed class HeroMastery
{
    public string hero = "", priceTypeForPurchaseLevel = "";
    public int currentLevel, maxLevel, currentXp, rewardXP, priceForPurchaseLevel, countCompletedQuests;

    /// <summary>Risen since the player last looked.</summary>
    public bool newLevel;

    /// <summary>Per cent.</summary>
    public float rewardPower, currentPower;
}

public sealed class HeroMasteryQuest
{
    public string questID = "";
    public float progress, finalProgress;
    public bool isComplete;
}
