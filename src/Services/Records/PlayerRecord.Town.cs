using Ruckus.Engine;

namespace Ruckus.Services;

// Plants, buildings, the adventure's map and the grid of the auto-battler.
sealed partial class PlayerRecord
{
    /// <summary>Plants cost less on the days of their event. What the record shows is what is taken.</summary>
    public int PlantPrice(int price)
    {
        const int plantSale = 1;
        return Calendar.Today(balance, clock.Now) == plantSale ? price * (100 - balance.Economy["events"]["plant_sale_percent"].Int) / 100 : price;
    }

    public Json PlantShop(Account account)
    {
        var upgrades = balance.Economy["plants"]["upgradePrice"];
        return new()
        {
            ["plantsUnlockAllPrice"] = PlantPrice(balance.Economy["plants"]["plantsUnlockAllPrice"].Int),
            ["plants"] = Json.Array([.. balance.Plants.Select(kind =>
            {
                var plant = account.Plants.GetValueOrDefault(kind["plantID"].Int);
                var level = plant?.Level ?? 1;
                return new Json
                {
                    ["id"] = kind["id"],
                    ["userID"] = account.Id,
                    ["plantID"] = kind["plantID"],
                    ["name"] = kind["name"],
                    ["level"] = level,
                    ["equipped"] = plant is { Place: > 0 },
                    ["unlock"] = plant != null,
                    ["position"] = plant?.Place ?? 0,
                    ["price"] = kind["price"],
                    ["priceUnlock"] = PlantPrice(balance.Economy["plants"]["priceUnlock"].Int),
                    ["upgradePrice"] = PlantPrice(upgrades[Math.Min(level, upgrades.Count) - 1].Int),
                };
            })]),
        };
    }

    Json City(Account account) => Json.Array([.. Builders.Types.Select(type =>
    {
        var building = account.City.GetValueOrDefault(type) ?? new();
        var terms = Builders.Next(balance, building.Level);
        return new Json
        {
            ["type"] = type,
            ["current_level"] = building.Level,
            ["price"] = terms.Price,
            ["upgrade_time"] = terms.Seconds,
            ["upgrade_time_left"] = Builders.SecondsLeft(building, clock),
            ["bonus"] = building.Level * balance.Economy["buildings"]["bonus_a_level"].Int,
            ["upgrade_hard_pps"] = terms.SecondsForOneHard,
            ["status"] = building.Done != default ? "upgrading" : building.Level > 0 ? "built" : "undeveloped",
            ["upgrade_requirements"] = Json.Array(Builders.TownHallNeeded(type, building.Level) is var hall and > 0
                ? new Json { ["type"] = Builders.TownHall, ["level"] = hall }
                : new Json { ["type"] = Builders.NothingNeeded }),
        };
    })]);

    Json AdventureMap(Account account)
    {
        var rule = balance.Economy["adventure"];
        var length = rule["a_chapter"].Int;
        Json Quest(int number)
        {
            var place = (number - 1) % length;
            var isCheckpoint = place == length - 1;
            var isDone = number < account.Adventure.Quest;
            var rewards = Json.Array();
            if (!isDone || number == account.Adventure.Chest)
            {
                void Reward(string type, string subtype, int amount) =>
                    rewards.Add(new Json { ["type"] = type, ["subtype"] = subtype, ["amount"] = amount, ["content"] = "" });
                Reward("currency", "soft", rule["soft"][place].Int);
                Reward("xp", "", rule["xp"][place].Int);
                if (isCheckpoint)
                    Reward("currency", "hard", rule["hard_at_checkpoint"].Int);
                Reward("deck", "", 1);
            }
            return new()
            {
                ["quest_id"] = number,
                ["chapter"] = place == 0 ? 1 : 0,
                ["checkpoint"] = isCheckpoint ? 1 : 0,
                ["narrator"] = 0,
                ["progress"] = isDone ? rule["progress_max"][place].Int : number == account.Adventure.Quest ? account.Adventure.Wins : 0,
                ["progress_max"] = rule["progress_max"][place],
                ["status"] = isDone ? "complete" : number == account.Adventure.Quest ? "current" : "coming",
                ["quest_rewards"] = rewards,
            };
        }
        Json Chests(string kind) => Json.Array([.. new[] { "free", "premium" }.Select(type =>
        {
            var chest = Chest(rule[kind][type], type);
            (chest["deckName"], chest["trophySave"]) = ($"{kind}_{type}", 0);
            return chest;
        })]);
        return new()
        {
            ["id"] = 1,
            ["quests"] = Json.Array([.. Enumerable.Range(1, rule["rewarded_quests"].Int + 1).Select(Quest)]),
            ["Awards"] = new Json { ["quest"] = Chests("quest_chest"), ["chapter"] = Chests("chapter_chest") },
            ["checkAccountLevel"] = Experience(balance, account, isNewLevel: false),
        };
    }

    /// <summary>A full grid: the play button needs one.</summary>
    public static string FirstFormation(IEnumerable<string> heroes)
    {
        const int hero = 0, plant = 3, plantRange = 25, plantHealth = 26;
        return new Json
        {
            ["size"] = Json.Array(8, 8),
            ["units"] = Json.Array([.. heroes.Select((name, index) => Unit(hero, HeroNumbers.Category(name), 0, index, 1, 0)), Unit(plant, plantRange, 1, 0, 1, 0), Unit(plant, plantHealth, 1, 1, 1, 0)]),
        }.ToString();
    }

    public static Json Unit(int actor, int category, int zone, int place, int level, int skin) => new()
    {
        ["typeOfActor"] = actor, ["typeOfCategory"] = category, ["skin"] = skin, ["level"] = level, ["quantity"] = 1,
        ["position"] = Json.Array(zone, place), ["price"] = 0,
    };
}
