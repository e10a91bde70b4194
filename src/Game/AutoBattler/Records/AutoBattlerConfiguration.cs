using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>What units cost, when they open, how many may stand on the grid, and the elixir of the battle.</summary>
public sealed class AutoBattlerConfiguration
{
    public List<Grid_Layouts>? grid_layouts;
    public List<Units_Distribution>? units_distribution;
    public List<Unit_Prices>? unit_prices;
    public List<Unit_Unlock>? unlocks;
    public ElixirPrices elixir_prices = new();

    /// <summary>So many copies of a hero may stand on the grid at most.</summary>
    public int unitsUnlockableTotal;

    /// <summary>Carried along. What one more costs, <see cref="HeroCopies"/> says.</summary>
    public List<int> unitsUnlockablePrice = [0, 1, 2, 3, 4, 5];
    public int unitsUnlockableCurrency = -1;

    public Unit_Prices? GetUnitPrice(TypeOfActor actor) => unit_prices?.Find(price => price.typeOfActor == (int)actor);
    /// <summary>What a team costs beside the one before; below 0 what comes back, and never more than was paid. The services count the same.</summary>
    public int PriceOf(AutoBattlerFormation team, AutoBattlerFormation before, int paid)
    {
        var price = team.units.Concat(before.units).Select(unit => unit.typeOfCategory).Distinct()
            .Sum(kind => GetUnitPrice(ConvertCategoryToActor(kind))?.Of(before.LevelsOf(kind), team.LevelsOf(kind)) ?? 0);
        return Math.Max(-paid, price);
    }

    public Grid_Layouts? GetGridData(int level) => grid_layouts?.Find(layout => layout.level == level);
    public Units_Distribution? GetUnitsDistribution(int level) => units_distribution?.Find(share => share.level == level);
    public Unit_Unlock? GetUnlockableUnit(int matchingLevel) => unlocks?.Find(unit => unit.unlock == matchingLevel);
    public Unit_Unlock? GetUnlockableUnit(TypeOfCategory category) => unlocks?.Find(unit => unit.typeOfCategory == (int)category);

    public Queue<Unit_Unlock>? GetAllUnlockUnitsByActor(TypeOfActor actor) =>
        unlocks is null ? null : new(unlocks.Where(unit => ConvertCategoryToActor((TypeOfCategory)unit.typeOfCategory) == actor));

    public bool IsUnitUnlocked(TypeOfCategory category)
    {
        if (GetUnlockableUnit(category) is not { } unit)
            return false;
        var record = AccountUserLoginData.Instance.Record;
        return Unlocking.IsOpen(unit.unlock, record.totalGames, record.account_level);
    }
}

public sealed class Grid_Layouts
{
    public int level, slots, width, depth;
}

/// <summary>How many units an account of this level may have on the grid.</summary>
public sealed class Units_Distribution
{
    public int level, units;
}

/// <summary>Of one kind of actor. Each level of the same unit that is on the grid adds the increment.</summary>
public sealed class Unit_Prices
{
    public int typeOfActor, price, increment, return_percent;

    /// <summary>From so many levels of a unit to so many; below 0 what comes back.</summary>
    public int Of(int from, int to)
    {
        var sum = Enumerable.Range(Math.Min(from, to), Math.Abs(to - from)).Sum(standing => price + standing * increment);
        return to > from ? sum : -sum * return_percent / 100;
    }
}

public sealed class Unit_Unlock
{
    public int typeOfCategory, unlock;
}

/// <summary>The elixir of a battle. Pairs are a base and a step: the price of the nth is the base and n steps.</summary>
public sealed class ElixirPrices
{
    public float start = 100;
    public float[] spawn = [10, 10], hero_levelup = [30, 15];
    public float[] hero_killed = [20, 10], minion_killed = [10, 5], plant_killed = [20, 10];

    /// <summary>Seconds; only the first number counts.</summary>
    public float[] hero_cd = [11, 0], plant_cd = [7, 0];

    public static float Of(float[] pair, int steps) => pair[0] + pair[1] * steps;
}
