using Ruckus.Engine;

namespace Ruckus.Services;

// Plants, buildings, the adventure's map and the grid of the auto-battler.
sealed partial class PlayerRecord
{
    /// <summary>Plants cost less on the days of their event. What the player has been shown last is what is taken, for an hour after midnight too.</summary>
    public int PlantPrice(Account account, int price)
    {
        var day = account.PlantsShown >= clock.Now.AddHours(-1).Date ? account.PlantsShown : clock.Now;
        return Calendar.Today(balance, day) == TownEvent.PlantSale ? price * (100 - balance.Economy["events"]["plant_sale_percent"].Int) / 100 : price;
    }

    /// <summary>All that are locked, together: never more than one by one.</summary>
    public int AllPlantsPrice(Account account)
    {
        var prices = balance.Economy["plants"];
        var locked = balance.Plants.Count(kind => !account.Plants.ContainsKey(kind["plantID"].Int));
        return Math.Min(PlantPrice(account, prices["plantsUnlockAllPrice"].Int), locked * PlantPrice(account, prices["priceUnlock"].Int));
    }

    public PlantShopBase PlantShop(Account account)
    {
        account.PlantsShown = clock.Now.Date;
        var upgrades = balance.Economy["plants"]["upgradePrice"];
        return new()
        {
            plantsUnlockAllPrice = AllPlantsPrice(account),
            plants = [.. balance.Plants.Select(kind =>
            {
                var plant = account.Plants.GetValueOrDefault(kind["plantID"].Int);
                var level = plant?.Level ?? 1;
                return new PlantShopItem
                {
                    id = kind["id"].Int, userID = account.Id, plantID = kind["plantID"].Int, name = kind["name"].Text, level = level,
                    equipped = plant is { Place: > 0 }, unlock = plant != null, position = plant?.Place ?? 0, price = kind["price"].Int,
                    priceUnlock = PlantPrice(account, balance.Economy["plants"]["priceUnlock"].Int),
                    upgradePrice = PlantPrice(account, upgrades[Math.Min(level, upgrades.Count) - 1].Int),
                };
            })],
        };
    }

    List<CityBuilding> City(Account account) => [.. Builders.Types.Select(type =>
    {
        var building = account.City.GetValueOrDefault(type) ?? new();
        var terms = Builders.Next(balance, building.Level);
        return new CityBuilding
        {
            type = type, current_level = building.Level, price = terms.Price, upgrade_time = terms.Seconds,
            upgrade_time_left = Builders.SecondsLeft(building, clock), bonus = terms.Xp, brought = Builders.Brought(balance, building.Level),
            upgrade_hard_pps = terms.SecondsForOneHard, status = building.Done != default ? "upgrading" : building.Level > 0 ? "built" : "undeveloped",
            upgrade_requirements = [Builders.TownHallNeeded(type, building.Level) is var hall and > 0 ? new() { type = Builders.TownHall, level = hall } : new()],
        };
    })];

    Ruckus.Adventure AdventureMap(Account account)
    {
        var adventure = account.Adventure;
        // All but two quests look the same to everybody.
        AdventureQuest Quest(int number) =>
            number > adventure.Quest ? comingQuests[number - 1]
            : number < adventure.Quest && number != adventure.Chest ? completeQuests[number - 1]
            : QuestOf(balance, number, adventure);
        var more = adventure.Chest > 0 ? balance.Economy["adventure"]["xp"][(adventure.Chest - 1) % balance.Economy["adventure"]["a_chapter"].Int].Int : 0;
        return new()
        {
            quests = [.. Enumerable.Range(1, comingQuests.Length).Select(Quest)], Awards = adventureChests,
            checkAccountLevel = Experience(balance, account, balance.AccountLevel(account.Xp + more)["level"].Int > balance.AccountLevel(account.Xp)["level"].Int, more),
        };
    }

    readonly AdventureQuest[] comingQuests = Quests(balance, new() { Quest = 0 });
    readonly AdventureQuest[] completeQuests = Quests(balance, new() { Quest = int.MaxValue });
    readonly Awards adventureChests = Records.Kept(new Awards { quest = Chests(balance, "quest"), chapter = Chests(balance, "chapter") });

    static AdventureQuest[] Quests(Balance balance, Adventure adventure) =>
        [.. Enumerable.Range(1, balance.Economy["adventure"]["rewarded_quests"].Int).Select(number => Records.Kept(QuestOf(balance, number, adventure)))];

    static AdventureQuest QuestOf(Balance balance, int number, Adventure adventure)
    {
        var rule = balance.Economy["adventure"];
        var length = rule["a_chapter"].Int;
        var place = (number - 1) % length;
        var isCheckpoint = place == length - 1;
        var isDone = number < adventure.Quest;
        // Who has come to the end can go on fighting there.
        var goesOn = isDone && number == rule["rewarded_quests"].Int && number != adventure.Chest;
        List<Quest_Rewards> rewards = [];
        if (!isDone || number == adventure.Chest)
        {
            void Reward(string type, string subtype, int amount) =>
                rewards.Add(new() { type = type, subtype = subtype, amount = amount });
            Reward("currency", "soft", rule["soft"][place].Int);
            Reward("xp", "", rule["xp"][place].Int);
            if (isCheckpoint)
                Reward("currency", "hard", rule["hard_at_checkpoint"].Int);
            Reward("deck", "", 1);
        }
        return new()
        {
            quest_id = number, chapter = place == 0 ? 1 : 0, checkpoint = isCheckpoint ? 1 : 0,
            progress = goesOn ? 0 : isDone ? rule["progress_max"][place].Int : number == adventure.Quest ? adventure.Wins : 0,
            progress_max = rule["progress_max"][place].Int,
            status = $"{(isDone && !goesOn ? RoadStatus.complete : goesOn || number == adventure.Quest ? RoadStatus.current : RoadStatus.coming)}",
            quest_rewards = [.. rewards],
        };
    }

    static List<Deck_Content> Chests(Balance balance, string kind) => [.. Enum.GetNames<ChestKind>().Select(type =>
    {
        var chest = Chest<Deck_Content>(balance, balance.Economy["adventure"][$"{kind}_chest"], type);
        chest.deckName = $"{kind}_chest_{type}";
        return chest;
    })];

    /// <summary>A full grid: the play button needs one.</summary>
    public static string FirstFormation(IEnumerable<string> heroes)
    {
        return new Json
        {
            ["size"] = Json.Array(8, 8),
            ["units"] = Json.Array([.. heroes.Select((name, index) => Unit(UnitNumbers.Hero, UnitNumbers.CategoryOfHero(name), 0, index, 1, 0)),
                Unit(UnitNumbers.Plant, UnitNumbers.CategoryOfPlant("Range"), 1, 0, 1, 0), Unit(UnitNumbers.Plant, UnitNumbers.CategoryOfPlant("Heal"), 1, 1, 1, 0)]),
        }.ToString();
    }

    public static Json Unit(int actor, int category, int zone, int place, int level, int skin) => new()
    {
        ["typeOfActor"] = actor, ["typeOfCategory"] = category, ["skin"] = skin, ["level"] = level, ["quantity"] = 1,
        ["position"] = Json.Array(zone, place), ["price"] = 0,
    };
}
