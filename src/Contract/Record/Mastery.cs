using Ruckus.Engine;

namespace Ruckus;

/// <summary>How far the player has come with each hero, and the quests that bring him further.</summary>
public sealed class HeroMasteryList
{
    public List<HeroMasteryData> heroes = [];

    /// <summary>After a level was bought: it may bring gear points.</summary>
    [IfAny] public XpData? accountInfo;
}

public sealed class HeroMasteryData
{
    public HeroMastery data = new();
    public List<HeroMasteryQuest> quests = [];
}

/// <summary>How well the player knows a hero, and what the next level of that takes.</summary>
public sealed class HeroMastery
{
    public string hero = "";
    public int currentLevel, maxLevel, currentXp, rewardXP, priceForPurchaseLevel;
    public string priceTypeForPurchaseLevel = "";

    /// <summary>Risen since the player last looked.</summary>
    public bool newLevel;

    /// <summary>Per cent.</summary>
    public float rewardPower, currentPower;
    public int countCompletedQuests;
}

public sealed class HeroMasteryQuest
{
    /// <summary>1 matches won, 2 heroes beaten.</summary>
    public int questID;
    public float progress, finalProgress;
    public bool isComplete;
}
