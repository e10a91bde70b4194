using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>What letting go of a unit over a place would do.</summary>
public enum DropOutcome { Nothing, Joins, Moves, Swaps, Merges, Replaces, OnlyHeroes, OnlyPlants, TooHigh, NoCopy, Beside }

/// <summary>The team's seven places: five for heroes, then two for plants.</summary>
public sealed class UnitGrid
{
    public const int Heroes = 5, Places = 7;

    /// <summary>Stands for a unit that comes from the shelf.</summary>
    public const int Shelf = -1;

    readonly AutoBattlerUnit?[] places = new AutoBattlerUnit?[Places];
    int[] size = [8, 8];

    public AutoBattlerUnit? this[int place] => places[place];
    public int Free => places.Count(unit => unit is null);
    public bool IsGridFull => Free == 0;

    public void Load(AutoBattlerFormation? formation)
    {
        Array.Clear(places);
        size = formation is { size.Length: > 0 } ? formation.size : size;
        foreach (var unit in formation?.Dressed().units ?? [])
            if (unit.position is [var zone, var index] && PlaceOf(zone, index) is { } place)
                places[place] = unit;
    }

    public AutoBattlerFormation GetFormation() => new()
    {
        size = size, units = [.. places.OfType<AutoBattlerUnit>().Select(unit => unit.Copy())],
    };

    public int CopiesOf(TypeOfCategory category) => places.Count(unit => unit?.typeOfCategory == category);

    /// <summary>Of all who stand together. Two alike become one who has theirs.</summary>
    public int LevelsOf(TypeOfCategory category) => places.Sum(unit => unit?.typeOfCategory == category ? unit.level : 0);

    /// <summary>In coins, of one more of this kind: the more levels of it stand, the dearer.</summary>
    public int PriceOfNext(TypeOfCategory category)
    {
        var levels = LevelsOf(category);
        return autoBattlerConfiguration?.GetUnitPrice(ConvertCategoryToActor(category))?.Of(levels, levels + 1) ?? 0;
    }

    /// <summary>Of the first kind of which exactly so many stand at this level; null without one.</summary>
    public int[]? GetLevelableSlots(int levelableAmount, int level, TypeOfActor actorType) => Enumerable.Range(0, Places)
        .Where(place => places[place] is { } unit && unit.typeOfActor == actorType && unit.level == level)
        .GroupBy(place => places[place]!.typeOfCategory).FirstOrDefault(kind => kind.Count() == levelableAmount)?.ToArray();

    /// <summary>Null when all are taken.</summary>
    public int? GetRandomFreeSlot() => IsGridFull ? null : Chance.Pick(Enumerable.Range(0, Places).Where(place => places[place] is null).ToArray());

    public int GetUnitsCount() => places.Sum(unit => unit?.level ?? 0);

    /// <summary>How strong they are together.</summary>
    public int GetSumPower() => places.OfType<AutoBattlerUnit>().Sum(unit => ConvertCategoryToActor(unit.typeOfCategory) switch
    {
        TypeOfActor.hero => CardsParamsCalculator.GetHeroGearScore(ConvertCategoryToHero(unit.typeOfCategory), false) + 500 + 500 * unit.level,
        TypeOfActor.minion => 250 + 60 * unit.level,
        TypeOfActor.plant => 300 + 200 * unit.level,
        _ => 0,
    });

    /// <summary>Of heroes as many as their places on the grid that were bought, of a plant as many as find room.</summary>
    public static int MostOf(TypeOfCategory category) => ConvertCategoryToActor(category) == TypeOfActor.plant ? Places - Heroes
        : Math.Max(1, AccountUserLoginData.IfAny?.playerHeroList.GetHero(ConvertCategoryToHero(category))?.maxGridCount ?? 1);

    public DropOutcome Foresee(AutoBattlerUnit unit, int from, int to)
    {
        var isPlant = unit.typeOfActor == TypeOfActor.plant;
        if (isPlant != to >= Heroes)
            return isPlant ? DropOutcome.OnlyHeroes : DropOutcome.OnlyPlants;
        if (from == to)
            return DropOutcome.Nothing;
        var there = places[to];
        var isSame = there?.typeOfCategory == unit.typeOfCategory;
        if (from == Shelf && isSame && !isPlant && places.Take(Heroes).All(one => one is not null))
            return DropOutcome.Beside; // nobody pays for one more who has no place to go to
        if (from == Shelf)
            return CopiesOf(unit.typeOfCategory) >= MostOf(unit.typeOfCategory) ? DropOutcome.NoCopy
                : isSame ? DropOutcome.Beside : there is null ? DropOutcome.Joins : DropOutcome.Replaces;
        return there is null ? DropOutcome.Moves : !isSame ? DropOutcome.Swaps
            : there.level + unit.level > GetMaxUnitLevel(unit.typeOfCategory) ? DropOutcome.TooHigh : DropOutcome.Merges;
    }

    /// <returns>What came of it. Outcomes from <see cref="DropOutcome.OnlyHeroes"/> on have changed nothing.</returns>
    public DropOutcome Put(AutoBattlerUnit unit, int from, int to)
    {
        var outcome = Foresee(unit, from, to);
        switch (outcome)
        {
            case DropOutcome.Joins or DropOutcome.Replaces:
                Set(to, unit.Copy());
                break;
            case DropOutcome.Moves or DropOutcome.Swaps:
                var there = places[to];
                Set(to, places[from]);
                Set(from, there);
                break;
            case DropOutcome.Merges:
                places[to]!.level += unit.level;
                places[from] = null;
                break;
        }
        return outcome;
    }

    /// <summary>The team as it would be after that.</summary>
    public AutoBattlerFormation Foreseen(AutoBattlerUnit unit, int from, int to)
    {
        var then = new UnitGrid();
        then.Load(GetFormation());
        if (to == Shelf)
            then.SendHome(from);
        else
            then.Put(unit, from, to);
        return then.GetFormation();
    }

    public void SendHome(int place) => places[place] = null;

    void Set(int place, AutoBattlerUnit? unit)
    {
        places[place] = unit;
        if (unit is not null)
            unit.position = place < Heroes ? [0, place] : [1, place - Heroes];
    }

    static int? PlaceOf(int zone, int index) => (zone, index) switch
    {
        (0, >= 0 and < Heroes) => index,
        (1, >= 0 and < Places - Heroes) => Heroes + index,
        _ => null,
    };
}
