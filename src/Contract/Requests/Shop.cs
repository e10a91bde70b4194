using Ruckus.Engine;

namespace Ruckus;

// What is in a box is told as [{"items": [card record]}].

/// <summary>What the shop offers today.</summary>
public sealed class TodaysOffers : IRead<Json>
{
    public const string Name = "shop";
    public string Request => Name;
    public required int userID { get; init; }
}

public sealed class BuyPack : IAsk<Json>
{
    public const string Name = "shop/purchase/deck";
    public string Request => Name;
    public required string deckID { get; init; }
}

public sealed class BuyGold : IAsk<Nothing>
{
    public const string Name = "shop/purchase/gold";
    public string Request => Name;
    public required string packageID { get; init; }
}

public sealed class BuyGlider : IAsk<Json>
{
    public const string Name = "shop/purchase/glider";
    public string Request => Name;
    public required string gliderID { get; init; }
}

/// <summary>Gems, for real money.</summary>
public sealed class BuyGems : IAsk<Nothing>
{
    public const string Name = "shop/purchase/bundle";
    public string Request => Name;
    public required string packageID { get; init; }
}

/// <summary>Several things at once. The box among them is in the answer.</summary>
public sealed class BuySpecialOffer : IAsk<Json>
{
    public const string Name = "shop/purchase/special";
    public string Request => Name;
    public required string itemID { get; init; }
}

public sealed class BuyBooster : IAsk<Nothing>
{
    public const string Name = "shop/purchase/booster";
    public string Request => Name;
    public required string itemID { get; init; }
}

/// <summary>Opens one of the two free packs.</summary>
public sealed class OpenFreePack : IAsk<Json>
{
    public const string Name = "decks/claimfree";
    public string Request => Name;
    public required int userID { get; init; }

    /// <summary>1 or 2.</summary>
    public required int freedeck { get; init; }
}

/// <summary>Opens the pack that a day's matches have earned.</summary>
public sealed class OpenDailyPack : IAsk<Json>
{
    public const string Name = "claim/daily";
    public string Request => Name;
}
