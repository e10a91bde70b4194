using System.ComponentModel.DataAnnotations;
using Ruckus.Engine;

namespace Ruckus;

/// <summary>The cards that the player owns. Without a kind, his gear.</summary>
public sealed class OwnedCards : IRead<Json>
{
    public const string Name = "cards";
    public string Request => Name;
    public int? userID { get; init; }

    /// <summary>"plants", "heropowers" or "lobbypowers".</summary>
    public string? itemType { get; init; }
}

/// <summary>What the player's heroes wear, or one of them.</summary>
public sealed class WornCards : IRead<Json>
{
    public const string Name = "cards/get-items-equipped";
    public string Request => Name;
    public int? userID { get; init; }
    public string? heroID { get; init; }
    public string matchType { get; init; } = "";
}

/// <summary>How far the story of a hero is told.</summary>
public sealed class ReadStory : IRead<Story>
{
    public const string Name = "cards/level";
    public string Request => Name;
    public required string heroName { get; init; }
    public required string type { get; init; }
}

/// <summary>Puts cards on a hero.</summary>
public sealed class WearCards : IAsk<Nothing>
{
    public const string Name = "cards/equip";
    public string Request => Name;
    public required int userID { get; init; }
    public required string heroID { get; init; }
    public required List<string> itemIDs { get; init; }

    /// <summary>1 if these are all: every other slot is empty then.</summary>
    public required int delete { get; init; }
}

/// <summary>Takes a card off a hero.</summary>
public sealed class TakeOffCard : IAsk<Nothing>
{
    public const string Name = "cards/unequip";
    public string Request => Name;
    public required int userID { get; init; }
    public required string heroID { get; init; }
    public required string itemID { get; init; }
    public required string category { get; init; }
}

/// <summary>Raises a piece of gear to its next level, or a plant where "type" says so.</summary>
public sealed class UpgradeCard : IAsk<XpData?>
{
    public const string Name = "cards/upgrade";
    public string Request => Name;
    public required int userID { get; init; }
    public required string itemID { get; init; }
    public string? itemType { get; init; }
    public string? type { get; init; }
    public string? currencyType { get; init; }
}

public sealed class UpgradeLobbyPower : IAsk<XpData?>
{
    public const string Name = "upgradeLobbypowers";
    public string Request => Name;
    public required int userID { get; init; }
    public required string itemID { get; init; }
    public required string type { get; init; }
}

public sealed class UpgradeHeroPower : IAsk<XpData?>
{
    public const string Name = "upgradeHeropowers";
    public string Request => Name;
    public required int userID { get; init; }
    public required string itemID { get; init; }
    public required string type { get; init; }
}

/// <summary>The player has seen a new piece of gear.</summary>
public sealed class SeeCard : IAsk<Nothing>
{
    public const string Name = "cards/remove-items-flag";
    public string Request => Name;
    public required int userID { get; init; }
    public required string itemID { get; init; }
    public required string type { get; init; }
}

/// <summary>The player has seen a new card of another kind.</summary>
public sealed class SeeOtherCard : IAsk<Nothing>
{
    public const string Name = "removeNewPlayerItemsFlag";
    public string Request => Name;
    public required int userID { get; init; }
    public required string itemID { get; init; }
    public required string type { get; init; }
}

/// <summary>Buys today's card of the shop, or one more copy of an owned one for dust.</summary>
public sealed class BuyCard : IAsk<Nothing>
{
    public const string Name = "shop/purchase/card";
    public string Request => Name;
    public required string itemID { get; init; }

    /// <summary>The card's rarity, if it is for dust.</summary>
    public string? dust_type { get; init; }
    public string? currencyType { get; init; }
}

/// <summary>After a match that was played alone. The card came with the report already.</summary>
public sealed class KeepCards : IAsk<Nothing>
{
    public const string Name = "cards/add";
    public string Request => Name;
    [MaxLength(10_000)]
    public string playerCards { get; init; } = "";
}

public sealed class Story
{
    /// <summary>One of them.</summary>
    public List<StoryLevel> player { get; init; } = [];
}

/// <summary>The chapter that a hero's story has come to, and its cards.</summary>
public sealed class StoryLevel
{
    public const int Quests = 25, CardsOfQuest = 5;

    public int level { get; init; }
    public int quantity { get; init; }
    public int cards { get; init; }
    public int requiredCards { get; init; }
}
