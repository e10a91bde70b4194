using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All heroes of the account in rows, in the order in which it names them.</summary>
public sealed class HeroSelectGrid : Grid
{
    readonly List<HeroSelectButton> heroList = [];

    public HeroSelectGrid(Action<GameVars.TypeOfHero> chosen, int columns = 3, float size = 72)
    {
        Columns = columns;
        Gap = 8;
        Cell = new(size);
        var known = AccountUserLoginData.IfAny?.playerHeroList.heroes.Select(one => one.hero).ToList() ?? [];
        heroList = [.. known.Union(GameVars.AllHeroes).Select(hero => new HeroSelectButton(hero, chosen))];
        Children = [.. heroList];
    }

    /// <summary>Heroes are sold here, so their reductions are told.</summary>
    public bool Sells { private get; init; }

    public IReadOnlyList<HeroSelectButton> Buttons => heroList;
    public HeroSelectButton FindButton(GameVars.TypeOfHero hero) => heroList.Find(button => button.hero == hero)!;

    public void SetSelected(GameVars.TypeOfHero hero) => heroList.ForEach(button => button.SetSelected(button.hero == hero));

    /// <summary>What can be played may have changed.</summary>
    public void Refresh()
    {
        foreach (var button in heroList)
            button.SetHeroOwned(PlayerHeroList.IsHeroOwned(button.hero), AccountUserLoginData.IsOffline || PlayerHeroList.IsHeroInRotation(button.hero),
                Sells ? AccountUserLoginData.IfAny?.playerHeroList.GetHero(button.hero)?.sale ?? 0 : 0);
    }
}
