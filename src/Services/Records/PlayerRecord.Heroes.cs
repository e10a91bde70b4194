using Ruckus.Engine;

namespace Ruckus.Services;

// Mastery and gear points of each hero.
sealed partial class PlayerRecord
{
    Json GearPoints(Account account)
    {
        Json Row(string hero, int points) => new()
        {
            ["id"] = UnitNumbers.HeroId(hero), ["userID"] = account.Id, ["heroID"] = hero, ["itemPoints"] = points,
        };
        var owned = balance.HeroNames.Where(account.Heroes.ContainsKey).ToList();
        return new()
        {
            ["usersItemPointsAccount"] = balance.GearPoints(account),
            ["usersItemPointsCurrencies"] = Json.Array([.. owned.Select(hero => Row(hero, account.Heroes[hero].BonusPoints))]),
            ["UsersItemPointsHeroes"] = Json.Array([.. owned.Select(hero => Row(hero, balance.MasteryPoints(account.Heroes[hero].Mastery)))]),
            ["currencyItemPoints"] = bonusPrices,
            ["masterQuestItemPoints"] = masteryPoints,
        };
    }

    /// <summary>The same three prices for each hero.</summary>
    readonly Json bonusPrices = Json.Array([.. balance.HeroNames.SelectMany(hero => balance.Economy["currencyItemPoints"].Select((price, index) => new Json
    {
        ["id"] = (UnitNumbers.HeroId(hero) - 1) * 3 + index + 1,
        ["heroID"] = hero,
        ["currencyID"] = Currencies.Of(price[0].Text).Id(),
        ["price"] = price[1],
        ["possition"] = index + 1,
    }))]).Kept();

    readonly Json masteryPoints = Json.Array([.. balance.Economy["mastery"]["masterQuestItemPoints"]
        .Select(row => new Json { ["levels"] = row[0], ["points"] = row[1] })]).Kept();

    /// <summary>What each hero has mastered, and what leads to his next level.</summary>
    public Json Mastery(Account account) => new()
    {
        ["heroes"] = Json.Array([.. balance.HeroNames.Select(name =>
            account.Heroes.GetValueOrDefault(name) is { } hero && (hero.Mastery > 0 || hero.MasteryWins > 0 || hero.MasteryKills > 0)
                ? MasteryOf(balance, name, hero) : untried[name])]),
    };

    readonly Dictionary<string, Json> untried = balance.HeroNames.ToDictionary(name => name, name => MasteryOf(balance, name, new()).Kept());

    static Json MasteryOf(Balance balance, string name, Hero hero)
    {
        var rule = balance.Economy["mastery"];
        var next = Math.Min(hero.Mastery, rule["maxLevel"].Int - 1);
        Json Quest(int id, int progress, int goal) => new()
        {
            ["questID"] = id, ["progress"] = Math.Min(progress, goal), ["finalProgress"] = goal, ["isComplete"] = progress >= goal,
        };
        var quests = Json.Array(Quest(1, hero.MasteryWins, rule["wins"][next].Int), Quest(2, hero.MasteryKills, rule["kills"][next].Int));
        return new()
        {
            ["data"] = new Json
            {
                ["hero"] = name,
                ["currentLevel"] = hero.Mastery,
                ["maxLevel"] = rule["maxLevel"],
                ["currentXp"] = rule["rewardXP"].Take(hero.Mastery).Sum(xp => xp.Int),
                ["rewardXP"] = rule["rewardXP"][next],
                ["priceForPurchaseLevel"] = rule["priceForPurchaseLevel"][next],
                ["priceTypeForPurchaseLevel"] = Currency.Hard.InRequests(),
                ["newLevel"] = hero.HasNewMastery,
                ["rewardPower"] = rule["power_a_level"].Double * (next + 1),
                ["currentPower"] = rule["power_a_level"].Double * hero.Mastery,
                ["countCompletedQuests"] = quests.Count(quest => quest["isComplete"].Bool),
            },
            ["quests"] = quests,
        };
    }
}
