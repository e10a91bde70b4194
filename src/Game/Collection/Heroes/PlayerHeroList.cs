using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>The heroes an account may buy or has bought, and those free to play for a while.</summary>
public sealed class PlayerHeroList
{
    public List<string> rotation = [];
    public List<PlayerOwnedHero> heroes = [];

    public PlayerOwnedHero? GetHero(GameVars.TypeOfHero hero) => heroes.Find(one => one.hero == hero);

    static PlayerHeroList? Own => AccountUserLoginData.IfAny?.playerHeroList;

    public static bool IsHeroOwned(GameVars.TypeOfHero hero, int skin = 0) =>
        Own?.GetHero(hero) is { owned: true } known && known.Offer(skin) is { owned: true };

    public static bool IsHeroInRotation(GameVars.TypeOfHero hero) => AccountUserLoginData.IfAny?.GetoHeroesInRotation().Contains(hero) ?? false;

    /// <summary>Promised for after the first matches: he isn't sold to whoever gets him for nothing.</summary>
    public static bool IsPresent(GameVars.TypeOfHero hero) => !IsHeroOwned(hero) && AccountUserLoginData.IfAny?.Record.fake_hero == $"{hero}";

    /// <summary>Without an account that could own anything, everybody plays whom he likes.</summary>
    public static bool CanPlay(GameVars.TypeOfHero hero) => AccountUserLoginData.IsOffline || IsHeroOwned(hero) || IsHeroInRotation(hero);
}

/// <summary>What a hero or a dress costs in each currency; 0 where it can't be had for that one.</summary>
public abstract class HeroOffer
{
    public bool owned;
    public int soft_currency, hard_currency, black_market_hero_tile, black_market_skin_tile;

    /// <summary>By how many hundredths the price in gems is lower than usual.</summary>
    public int sale;

    /// <summary>Prices that can be paid. Of two in tiles the one in skin tiles holds.</summary>
    public IEnumerable<(CurrencyType Currency, int Price)> Prices => new (CurrencyType Currency, int Price)[]
    {
        (CurrencyType.soft, soft_currency), (CurrencyType.hard, hard_currency),
        black_market_skin_tile > 0 ? (CurrencyType.blackMarketSkinTiles, black_market_skin_tile) : (CurrencyType.blackMarketHeroTiles, black_market_hero_tile),
    }.Where(one => one.Price > 0);

    /// <summary>What it usually costs, while it costs less.</summary>
    public int? UsualPrice(CurrencyType currency) =>
        currency == CurrencyType.hard && sale is > 0 and < 100 ? (int)MathF.Round(hard_currency * 100f / (100 - sale)) : null;
}

/// <summary>A hero in the player's collection.</summary>
public sealed class PlayerOwnedHero : HeroOffer
{
    public string hero_ID = "";

    /// <summary>How many of this hero fit on the auto-battler's grid.</summary>
    public int maxGridCount;

    /// <summary>The quest of his story that matches have led him to.</summary>
    public int storyQuest;

    /// <summary>The hero has gone on since the player last looked at his way.</summary>
    public bool HasStoryNews => storyQuest > Math.Max(1, PrefManager.GetStoryQuest(hero));

    /// <summary>Dresses beside the usual one.</summary>
    public List<PlayerHeroSkinInfo> skins = [];

    public GameVars.TypeOfHero hero => EnumUtils.ParseEnum<GameVars.TypeOfHero>(hero_ID);

    /// <param name="skin">0 is the hero himself. A dress is of use only to who has him.</param>
    public HeroOffer? Offer(int skin) => skin == 0 ? this : skins.Find(one => one.skinID == skin);
}

/// <summary>A dress of a hero beside the usual one.</summary>
public sealed class PlayerHeroSkinInfo : HeroOffer
{
    public int skinID;
}
