using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Gear points: how much a hero may wear. Some come with the account's level, some with mastery of the hero, some are bought for him.</summary>
public sealed class ItemPointsBase
{
    /// <summary>What a bonus point costs. Each hero has his first, second, ...</summary>
    public sealed class CurrencyItemPoint
    {
        public string heroID = "";
        public int currencyID, price, possition;

        public CurrencyType Currency => UICoinHandler.GetCurrencyTypeByIndex(currencyID);
    }

    /// <summary>Points that come with a level of mastery.</summary>
    public sealed class MasteryQuestItemPoint
    {
        public int levels, points;
    }

    public int usersItemPointsAccount;
    public List<HeroPoints> usersItemPointsCurrencies = [], UsersItemPointsHeroes = [];
    public List<CurrencyItemPoint> currencyItemPoints = [];
    public List<MasteryQuestItemPoint> masterQuestItemPoints = [];

    public int GetTotalItemPointValue(GameVars.TypeOfHero hero) =>
        usersItemPointsAccount + GetMasteryQuestsPointsLevel(hero) + GetBonusPointsItemValue(hero);

    /// <summary>None while mastery brings no points to anybody.</summary>
    public int GetMasteryQuestsPointsLevel(GameVars.TypeOfHero hero) =>
        masterQuestItemPoints.Count == 0 ? 0 : Of(UsersItemPointsHeroes, hero)?.itemPoints ?? 0;

    public int GetBonusPointsItemValue(GameVars.TypeOfHero hero) => Of(usersItemPointsCurrencies, hero)?.itemPoints ?? 0;

    /// <summary>Nothing when there are no more to buy.</summary>
    public CurrencyItemPoint? GetBonusPointsPrice(GameVars.TypeOfHero hero, int itemPoint) =>
        currencyItemPoints.Find(price => price.heroID == hero.ToString() && price.possition == itemPoint);

    public int GetMasteryPointByLevel(int masteryLevel) => masterQuestItemPoints.Where(row => row.levels <= masteryLevel).Sum(row => row.points);

    public void UpdateMasteryQuestsPointsLevel(GameVars.TypeOfHero hero, int points)
    {
        if (masterQuestItemPoints.Count > 0)
            Set(UsersItemPointsHeroes, hero.ToString(), points);
    }

    public void UpdateCurrencyItemPoints(HeroPoints bought) => Set(usersItemPointsCurrencies, bought.heroID, bought.itemPoints);

    static HeroPoints? Of(List<HeroPoints> list, GameVars.TypeOfHero hero) => list.Find(entry => entry.heroID == hero.ToString());

    static void Set(List<HeroPoints> list, string hero, int points)
    {
        if (list.Find(entry => entry.heroID == hero) is { } known)
            known.itemPoints = points;
        else
            list.Add(new() { heroID = hero, itemPoints = points });
    }
}
