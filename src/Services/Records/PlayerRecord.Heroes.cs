using Ruckus.Engine;

namespace Ruckus.Services;

// Mastery and gear points of each hero.
sealed partial class PlayerRecord
{
    ItemPointsBase GearPoints(Account account)
    {
        HeroPoints Row(string hero, int points) => new() { id = UnitNumbers.HeroId(hero), userID = account.Id, heroID = hero, itemPoints = points };
        var owned = balance.HeroNames.Where(account.Heroes.ContainsKey).ToList();
        return new()
        {
            usersItemPointsAccount = balance.GearPoints(account),
            usersItemPointsCurrencies = [.. owned.Select(hero => Row(hero, account.Heroes[hero].BonusPoints))],
            UsersItemPointsHeroes = [.. owned.Select(hero => Row(hero, balance.MasteryPoints(account.Heroes[hero].Mastery)))],
            currencyItemPoints = bonusPrices, masterQuestItemPoints = masteryPoints,
        };
    }

    /// <summary>The same three prices for each hero.</summary>
    readonly List<ItemPointsBase.CurrencyItemPoint> bonusPrices = Records.Kept(balance.HeroNames.SelectMany(hero =>
        balance.Economy["currencyItemPoints"].Select((price, index) => new ItemPointsBase.CurrencyItemPoint
        {
            id = (UnitNumbers.HeroId(hero) - 1) * 3 + index + 1, heroID = hero, currencyID = Currencies.Of(price[0].Text).Id(), price = price[1].Int,
            possition = index + 1,
        })).ToList());

    readonly List<ItemPointsBase.MasteryQuestItemPoint> masteryPoints = Records.Kept(balance.Economy["mastery"]["masterQuestItemPoints"]
        .Select(row => new ItemPointsBase.MasteryQuestItemPoint { levels = row[0].Int, points = row[1].Int }).ToList());

    /// <summary>What each hero has mastered, and what leads to his next level.</summary>
    public HeroMasteryList Mastery(Account account) => new()
    {
        heroes = [.. balance.HeroNames.Select(name =>
            account.Heroes.GetValueOrDefault(name) is { } hero && (hero.Mastery > 0 || hero.MasteryWins > 0 || hero.MasteryKills > 0)
                ? MasteryOf(balance, name, hero) : untried[name])],
    };

    readonly Dictionary<string, HeroMasteryData> untried = balance.HeroNames.ToDictionary(name => name, name => Records.Kept(MasteryOf(balance, name, new())));

    static HeroMasteryData MasteryOf(Balance balance, string name, Hero hero)
    {
        var rule = balance.Economy["mastery"];
        var next = Math.Min(hero.Mastery, rule["maxLevel"].Int - 1);
        HeroMasteryQuest Quest(int id, int progress, int goal) => new()
        {
            questID = id, progress = Math.Min(progress, goal), finalProgress = goal, isComplete = progress >= goal,
        };
        List<HeroMasteryQuest> quests = [Quest(1, hero.MasteryWins, rule["wins"][next].Int), Quest(2, hero.MasteryKills, rule["kills"][next].Int)];
        return new()
        {
            data = new()
            {
                hero = name, currentLevel = hero.Mastery, maxLevel = rule["maxLevel"].Int,
                currentXp = rule["rewardXP"].Take(hero.Mastery).Sum(xp => xp.Int), rewardXP = rule["rewardXP"][next].Int,
                priceForPurchaseLevel = rule["priceForPurchaseLevel"][next].Int, priceTypeForPurchaseLevel = Currency.Hard.InRequests(),
                newLevel = hero.HasNewMastery, rewardPower = rule["power_a_level"].Float * (next + 1),
                currentPower = rule["power_a_level"].Float * hero.Mastery, countCompletedQuests = quests.Count(quest => quest.isComplete),
            },
            quests = quests,
        };
    }
}
