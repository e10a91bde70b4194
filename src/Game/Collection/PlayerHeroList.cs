namespace Ruckus.Game;

/// <summary>The heroes an account may buy or has bought, and those free to play for a while.</summary>
public sealed class PlayerHeroList
{
    public List<string> rotation = [];
    public List<PlayerOwnedHero> heroes = [];

    public PlayerOwnedHero? GetHero(GameVars.TypeOfHero hero) => heroes.Find(one => one.hero == hero);
}

public sealed class PlayerOwnedHero
{
    public string hero_ID = "";

    /// <summary>How many of this hero fit on the auto-battler's grid, which also shows as its mastery.</summary>
    public int maxGridCount;

    public List<PlayerHeroSkinInfo> skins = [];

    public GameVars.TypeOfHero hero => EnumUtils.ParseEnum<GameVars.TypeOfHero>(hero_ID);
}

/// <summary>A skin that the account owns.</summary>
public sealed class PlayerHeroSkinInfo
{
    public int skinID;
}
