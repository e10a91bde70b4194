namespace Ruckus;

/// <summary>Gear points: how much a hero may wear. Some come with the account's level, some with mastery of the hero, some are bought for him.</summary>
public sealed class ItemPointsBase
{
    public int usersItemPointsAccount;
    public List<HeroPoints> usersItemPointsCurrencies = [], UsersItemPointsHeroes = [];
    public List<CurrencyItemPoint> currencyItemPoints = [];
    public List<MasteryQuestItemPoint> masterQuestItemPoints = [];

    /// <summary>What a bonus point costs. Each hero has his first, second, ...</summary>
    public sealed class CurrencyItemPoint
    {
        public int id;
        public string heroID = "";
        public int currencyID, price, possition;
    }

    /// <summary>Points that come with a level of mastery.</summary>
    public sealed class MasteryQuestItemPoint { public int levels, points; }
}
