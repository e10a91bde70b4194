using Ruckus.Engine;

namespace Ruckus;

/// <summary>Takes what a quest of today has earned.</summary>
public sealed class ClaimQuest : IAsk<PaidQuest>
{
    public const string Name = "daily-quests/claim";
    public string Request => Name;
    public required int questID { get; init; }
}

/// <summary>Buys other quests. What is done is paid first.</summary>
public sealed class RenewQuests : IBuy<DailyQuestData>
{
    public const string Name = "daily-quests/refresh";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
}

/// <summary>Opens the chest that the keys of quests belong to.</summary>
public sealed class OpenQuestChest : IBuy<OpenedChest>
{
    public const string Name = "daily-quests/piggy-bank";
    public string Request => Name;
    public Currency Currency => Currency.Hard;

    public required ChestKind type { get; init; }
}

/// <summary>Opens the chest of a quest in the adventure.</summary>
public sealed class OpenAdventureChest : IBuy<OpenedChest>
{
    public const string Name = "adventure/deck/claim";
    public string Request => Name;
    public Currency Currency => Currency.Hard;

    public required ChestKind type { get; init; }
    public required string deckName { get; init; }
}

/// <summary>How far a player is with each achievement.</summary>
public sealed class Achievements : IRead<Json>
{
    public const string Name = "achievements";
    public string Request => Name;
    public required int userID { get; init; }
}

/// <summary>Takes what the next level of an achievement has earned.</summary>
public sealed class TakeAchievement : IAsk<XpData>
{
    public const string Name = "achievements/claim";
    public string Request => Name;
    public required string achievementName { get; init; }
}

public sealed class PaidQuest
{
    public int quest_id { get; init; }

    /// <summary>Coins.</summary>
    public int value { get; init; }

    /// <summary>Keys that have found room in the chest, and those that are in it now.</summary>
    public int key_for_piggy_bank { get; init; }
    public int player_id { get; init; }
    public int piggyBank { get; init; }
}

public sealed class OpenedChest
{
    /// <summary>A document of its own: [{"items": [card record], "userID"}].</summary>
    public string data { get; init; } = "";
    public string error { get; init; } = "";
}
