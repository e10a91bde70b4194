namespace Ruckus.Game;

/// <summary>Gear points: how much a hero may wear.</summary>
public sealed class ItemPointsBase
{
    public sealed class HeroPoints
    {
        public string heroID = "";
        public int itemPoints;
    }

    public int usersItemPointsAccount;
    public List<HeroPoints> usersItemPointsCurrencies = [], UsersItemPointsHeroes = [];

    /// <summary>The account's own, those for mastery of the hero and those bought for it.</summary>
    public int GetTotalItemPointValue(GameVars.TypeOfHero hero) =>
        usersItemPointsAccount + Of(UsersItemPointsHeroes, hero) + Of(usersItemPointsCurrencies, hero);

    static int Of(List<HeroPoints> list, GameVars.TypeOfHero hero) => list.Find(entry => entry.heroID == hero.ToString())?.itemPoints ?? 0;
}
