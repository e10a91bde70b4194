using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What a hero may wear, by the account's record of gear points.</summary>
public static class GearPoints
{
    extension(ItemPointsBase.CurrencyItemPoint price)
    {
        public CurrencyType Currency => UICoinHandler.GetCurrencyTypeByIndex(price.currencyID);
    }

    extension(ItemPointsBase points)
    {
        public int GetTotalItemPointValue(GameVars.TypeOfHero hero) =>
            points.usersItemPointsAccount + points.GetMasteryQuestsPointsLevel(hero) + points.GetBonusPointsItemValue(hero);

        /// <summary>None while mastery brings no points to anybody.</summary>
        public int GetMasteryQuestsPointsLevel(GameVars.TypeOfHero hero) =>
            points.masterQuestItemPoints.Count == 0 ? 0 : Of(points.UsersItemPointsHeroes, hero)?.itemPoints ?? 0;

        public int GetBonusPointsItemValue(GameVars.TypeOfHero hero) => Of(points.usersItemPointsCurrencies, hero)?.itemPoints ?? 0;

        /// <summary>Nothing when there are no more to buy.</summary>
        public ItemPointsBase.CurrencyItemPoint? GetBonusPointsPrice(GameVars.TypeOfHero hero, int itemPoint) =>
            points.currencyItemPoints.Find(price => price.heroID == hero.ToString() && price.possition == itemPoint);

        public int GetMasteryPointByLevel(int masteryLevel) =>
            points.masterQuestItemPoints.Where(row => row.levels <= masteryLevel).Sum(row => row.points);

        public void UpdateMasteryQuestsPointsLevel(GameVars.TypeOfHero hero, int now)
        {
            if (points.masterQuestItemPoints.Count > 0)
                Set(points.UsersItemPointsHeroes, hero.ToString(), now);
        }

        public void UpdateCurrencyItemPoints(HeroPoints bought) => Set(points.usersItemPointsCurrencies, bought.heroID, bought.itemPoints);
    }

    static HeroPoints? Of(List<HeroPoints> list, GameVars.TypeOfHero hero) => list.Find(entry => entry.heroID == hero.ToString());

    static void Set(List<HeroPoints> list, string hero, int points)
    {
        if (list.Find(entry => entry.heroID == hero) is { } known)
            known.itemPoints = points;
        else
            list.Add(new() { heroID = hero, itemPoints = points });
    }
}
