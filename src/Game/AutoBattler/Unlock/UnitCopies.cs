using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>One more of the same hero for the player's team. Each costs more than the one before, until there is no more.</summary>
static class UnitCopies
{
    public static UICoinHandler.CurrencyType Currency => UICoinHandler.GetCurrencyTypeByIndex(autoBattlerConfiguration?.unitsUnlockableCurrency ?? 0);

    static PlayerOwnedHero? Of(TypeOfHero hero) => AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero);

    public static int Most(TypeOfHero hero) => Of(hero)?.maxGridCount ?? 1;
    public static int PriceOf(TypeOfHero hero) => HeroCopies.PriceOfNext(Most(hero));

    /// <summary>As far as it is paid in coins, like all else in the team.</summary>
    public static int CoinsOf(TypeOfHero hero) => Currency == UICoinHandler.CurrencyType.soft ? PriceOf(hero) : 0;

    /// <summary>The key of what room costs, and who comes into it.</summary>
    public static string About => Currency == UICoinHandler.CurrencyType.hard ? "unlock_unit_copy_hard" : "unlock_unit_copy";

    /// <summary>The services alone sell copies.</summary>
    public static bool IsOffered(TypeOfHero hero) =>
        !AccountUserLoginData.IsOffline && Of(hero) is not null && PlayerHeroList.IsHeroOwned(hero, 0) && Most(hero) < autoBattlerConfiguration?.unitsUnlockableTotal;

    /// <summary>In coins, of one more in the team: where all who may stand there do so already, with the room for him.</summary>
    public static int PriceOfNext(TypeOfCategory category, UnitGrid grid)
    {
        if (grid.CopiesOf(category) < UnitGrid.MostOf(category))
            return grid.PriceOfNext(category);
        return ConvertCategoryToActor(category) == TypeOfActor.hero && ConvertCategoryToHero(category) is var hero && IsOffered(hero)
            ? grid.PriceOfNext(category) + CoinsOf(hero) : 0;
    }

    /// <summary>Whether another copy of the hero can be had now.</summary>
    public static bool IsHeroUnitLevelable(TypeOfHero hero) => IsOffered(hero) && AccountUserLoginData.Instance.Purse(Currency) >= PriceOf(hero);

    public static void Add(TypeOfHero hero, Element by, Action added) =>
        Deal.Make(new BuyCopy { heroID = $"{hero}" }, PriceOf(hero), Currency, by, done: _ =>
        {
            Of(hero)!.maxGridCount++;
            added();
        });
}
