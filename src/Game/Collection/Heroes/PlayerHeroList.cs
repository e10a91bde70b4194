namespace Ruckus.Game;

/// <summary>The heroes an account may buy or has bought, and those free to play for a while.</summary>
public sealed class PlayerHeroList
{
    public List<string> rotation = [];
    public List<PlayerOwnedHero> heroes = [];

    public PlayerOwnedHero? GetHero(GameVars.TypeOfHero hero) => heroes.Find(one => one.hero == hero);

    static PlayerHeroList? Own => AccountUserLoginData.IfAny?.playerHeroList;

    public static bool IsHeroOwned(GameVars.TypeOfHero hero, int skin = 0) =>
        Own?.GetHero(hero) is { } known && (skin == 0 ? known.owned : known.skins.Exists(one => one.skinID == skin && one.owned));

    public static bool IsHeroInRotation(GameVars.TypeOfHero hero) => AccountUserLoginData.IfAny?.GetoHeroesInRotation().Contains(hero) ?? false;

    /// <summary>Without an account that could own anything, everybody plays whom he likes.</summary>
    public static bool CanPlay(GameVars.TypeOfHero hero) => AccountUserLoginData.IsOffline || IsHeroOwned(hero) || IsHeroInRotation(hero);
}

/// <summary>A hero in the player's collection, with his price.</summary>
public sealed class PlayerOwnedHero
{
    public string hero_ID = "";
    public bool owned;

    /// <summary>What the hero costs, and by how many hundredths less at the moment.</summary>
    public int soft_currency, hard_currency, sale;

    /// <summary>How many of this hero fit on the auto-battler's grid, which also shows as its mastery.</summary>
    public int maxGridCount;

    public List<PlayerHeroSkinInfo> skins = [];

    public GameVars.TypeOfHero hero => EnumUtils.ParseEnum<GameVars.TypeOfHero>(hero_ID);
}

/// <summary>A dress of a hero beside the usual one.</summary>
public sealed class PlayerHeroSkinInfo
{
    public int skinID, soft_currency, hard_currency, sale;
    public bool owned;
}
