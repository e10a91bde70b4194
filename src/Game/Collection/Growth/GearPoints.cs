namespace Ruckus.Game;

/// <summary>What a hero may wear, by the account's record of gear points.</summary>
public static class GearPoints
{
    public static int GetTotalItemPointValue(this ItemPointsBase points, GameVars.TypeOfHero hero) =>
        points.OfLevels(hero) + points.GetMasteryQuestsPointsLevel(hero) + points.GetBonusPointsItemValue(hero);

    /// <summary>What the account's levels bring him: no more than the best cards take.</summary>
    public static int OfLevels(this ItemPointsBase points, GameVars.TypeOfHero hero) => Math.Min(points.usersItemPointsAccount,
        Math.Max(0, CardsParamsCalculator.MostPoints - points.GetMasteryQuestsPointsLevel(hero) - points.GetBonusPointsItemValue(hero)));

    /// <summary>None while mastery brings no points to anybody.</summary>
    public static int GetMasteryQuestsPointsLevel(this ItemPointsBase points, GameVars.TypeOfHero hero) =>
        points.masterQuestItemPoints.Count == 0 ? 0 : Of(points.UsersItemPointsHeroes, hero)?.itemPoints ?? 0;

    public static int GetBonusPointsItemValue(this ItemPointsBase points, GameVars.TypeOfHero hero) => Of(points.usersItemPointsCurrencies, hero)?.itemPoints ?? 0;

    /// <summary>Nothing when there are no more to buy.</summary>
    public static ItemPointsBase.CurrencyItemPoint? GetBonusPointsPrice(this ItemPointsBase points, GameVars.TypeOfHero hero, int itemPoint) =>
        points.currencyItemPoints.Find(price => price.heroID == hero.ToString() && price.possition == itemPoint);

    public static int GetMasteryPointByLevel(this ItemPointsBase points, int masteryLevel) =>
        points.masterQuestItemPoints.Where(row => row.levels <= masteryLevel).Sum(row => row.points);

    public static void UpdateMasteryQuestsPointsLevel(this ItemPointsBase points, GameVars.TypeOfHero hero, int now)
    {
        if (points.masterQuestItemPoints.Count > 0)
            Set(points.UsersItemPointsHeroes, hero.ToString(), now);
    }

    public static void UpdateCurrencyItemPoints(this ItemPointsBase points, HeroPoints bought) => Set(points.usersItemPointsCurrencies, bought.heroID, bought.itemPoints);

    static HeroPoints? Of(List<HeroPoints> list, GameVars.TypeOfHero hero) => list.Find(entry => entry.heroID == hero.ToString());

    static void Set(List<HeroPoints> list, string hero, int points)
    {
        if (list.Find(entry => entry.heroID == hero) is { } known)
            known.itemPoints = points;
        else
            list.Add(new() { heroID = hero, itemPoints = points });
    }
}
