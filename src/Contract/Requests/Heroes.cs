using Ruckus.Engine;

namespace Ruckus;

/// <summary>All heroes with their prices, and which of them are the player's.</summary>
public sealed class AllHeroes : IRead<Json>
{
    public const string Name = "players/heroes";
    public string Request => Name;
    public required int userID { get; init; }
}

/// <summary>Buys a hero, or a skin for one.</summary>
public sealed class BuyHero : IChange<Nothing>
{
    public const string Name = "shop/purchase/hero";
    public string Request => Name;
    public required string heroID { get; init; }

    /// <summary>0 is the hero himself.</summary>
    public required int skinID { get; init; }
    public required string currencyType { get; init; }
}

/// <summary>Buys the next level of mastery.</summary>
public sealed class BuyMastery : IBuy<HeroMasteryList>
{
    public const string Name = "players/hero-quests-buy";
    public string Request => Name;
    public Currency Currency => Currency.Hard;
    public required string heroID { get; init; }
}

/// <summary>Buys a hero one more gear point.</summary>
public sealed class BuyGearPoint : IChange<UpgradeItemPointResponse>
{
    public const string Name = "shop/purchase/item-points";
    public string Request => Name;
    public required string heroID { get; init; }
}

/// <summary>Buys room for one more of the same hero in the team.</summary>
public sealed class BuyCopy : IChange<Nothing>
{
    public const string Name = "addMaxGridUnits";
    public string Request => Name;
    public required string heroID { get; init; }
}

/// <summary>Chooses the first hero. He joins the team, which is in the answer.</summary>
public sealed class ChooseFirstHero : IAsk<NewTeam>
{
    public const string Name = "players/free-hero";
    public string Request => Name;
    public required string heroID { get; init; }
}

public sealed class UpgradeItemPointResponse
{
    public string message { get; init; } = "";
    public HeroPoints data { get; init; } = new();
}

/// <summary>Gear points that a hero has beside those of the account.</summary>
public sealed class HeroPoints
{
    public int id, userID;
    public string heroID = "";
    public int itemPoints;
}

public sealed class NewTeam
{
    public Json formation { get; init; } = new();
}
