using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The auto-battler: the player's grid, whom he meets, and the adventure that his victories lead through.</summary>
sealed class BattleRequests(Balance balance, GameClock clock, Progress progress, TeamLevels levels, ChestRequests chests, ServiceSettings settings)
    : IRequests
{
    const int heroPlaces = 5, plantPlaces = 2;

    readonly Json rule = balance.Economy["adventure"];

    public void Add(Requests requests)
    {
        requests.Post<SaveTeam, SavedTeam>(Save);
        requests.GetAndKeep<NextEnemy, Json>(Match);
        requests.Post((Account account, OpenAdventureChest ask) => OpenChest(account, ask.type));
    }

    /// <summary>Only whom he owns, each in a place of his own. Levels that stand more than before cost; arranging them doesn't.</summary>
    SavedTeam Save(Account account, SaveTeam ask)
    {
        var units = ask.heroes["units"].Select(unit => (Unit: unit, Zone: unit["position"][0].Int, Place: unit["position"][1].Int)).ToList();
        Refusal.Unless(units.Count <= heroPlaces + plantPlaces && units.DistinctBy(unit => (unit.Zone, unit.Place)).Count() == units.Count,
            Reason.BadField, "Two units stand in one place.");
        foreach (var (unit, zone, place) in units)
        {
            var isHero = unit["typeOfActor"].Int == UnitNumbers.Hero;
            Refusal.Unless((isHero || unit["typeOfActor"].Int == UnitNumbers.Plant) && zone == (isHero ? 0 : 1) && place >= 0
                && place < (isHero ? heroPlaces : plantPlaces), Reason.BadField, "There is no such place.");
            Refusal.Unless(isHero == (UnitNumbers.PlantOf(unit["typeOfCategory"].Int) == 0), Reason.BadField, "That is something else.");
            Refusal.Unless(unit["level"].Int is >= 1 and <= 4 && unit["quantity"].Int == 1, Reason.BadField, "There is no such unit.");
        }
        foreach (var kind in units.GroupBy(unit => unit.Unit["typeOfCategory"].Int).Where(_ => !settings.TakesBots || ask.bot != 1))
            Refusal.Unless(Most(account, kind.Key) is var most && kind.Count() <= most && (most > 1 || kind.All(unit => unit.Unit["level"].Int == 1)),
                Reason.NotYours, "Not all of these units are owned."); // a higher level takes two of a kind on the grid
        if (!settings.TakesBots || ask.bot != 1)
            levels.Settle(account, Json.Parse(account.Formation)["units"], units.Select(unit => unit.Unit));
        account.Formation = new Json
        {
            ["size"] = Json.Array(8, 8),
            ["units"] = Json.Array([.. units.Select(unit => PlayerRecord.Unit(unit.Unit["typeOfActor"].Int, unit.Unit["typeOfCategory"].Int,
                unit.Zone, unit.Place, unit.Unit["level"].Int, unit.Unit["skin"].Int))]),
        }.ToString();
        return new() { team_paid = account.TeamPaid };
    }

    /// <summary>How many of this kind he may place. Of a plant that has opened, as many as find room.</summary>
    int Most(Account account, int category)
    {
        if (UnitNumbers.Heroes.FirstOrDefault(name => UnitNumbers.CategoryOfHero(name) == category) is { } name)
            return account.Owns(name) || account.FreeHero == name ? account.Hero(name).GridCount : 0; // the promised one comes along already
        return balance.AutoBattler["unlocks"].FirstOrDefault(plant => plant["typeOfCategory"].Int == category) is { } found && UnitNumbers.PlantOf(category) > 0
            && Unlocking.IsOpen(found["unlock"].Int, account.Games, balance.AccountLevel(account.Xp)["level"].Int) ? plantPlaces : 0;
    }

    /// <summary>Whoever has come to the adventure's end meets so many of its last enemies in turn.</summary>
    const int afterTheRoad = 6;

    /// <summary>The next quest's enemy. The pairing is remembered, so that the report can be weighed.</summary>
    Json Match(Account account, NextEnemy ask)
    {
        var formation = Json.Parse(account.Formation);
        Refusal.Unless(formation["units"].Any(unit => unit["typeOfActor"].Int == UnitNumbers.Hero), Reason.NotNow, "No hero stands on the grid.");
        var enemy = balance.Enemies.FirstOrDefault(enemy => enemy["id"].Int == account.Adventure.Quest)
            ?? balance.Enemies.TakeLast(afterTheRoad).ElementAtOrDefault(account.Battles % afterTheRoad) ?? balance.Enemies.LastOrDefault()
            ?? throw new Refusal(Reason.NotNow, "There are no enemies.");
        account.Pairing = new() { Enemy = enemy["id"].Int, Since = clock.Now };
        return new()
        {
            ["player"] = new Json { ["userID"] = 0, ["points"] = account.LeaguePoints, ["nickname"] = enemy["name"] },
            ["my_points"] = account.LeaguePoints,
            ["enemy_formation"] = enemy["id"],
            ["my_formation"] = formation,
        };
    }

    /// <summary>The waves alone take so long: nobody has won before.</summary>
    public TimeSpan Shortest(int enemy)
    {
        const double between = 0.7;
        var schedule = balance.Enemies.FirstOrDefault(known => known["id"].Int == enemy) ?? new();
        var waves = schedule["units"].GroupBy(unit => unit["wave"].Int)
            .Select(wave => wave.Max(unit => unit["time"].Double + between * (unit["quantity"].Int - 1))).ToList();
        return TimeSpan.FromSeconds(waves.Sum() + schedule["delay"].Double * Math.Max(0, waves.Count - 1));
    }

    /// <summary>A victory leads on. With another completed quest, the free half of a chest that was left standing is paid.</summary>
    public void Advance(Account account)
    {
        var adventure = account.Adventure;
        if (adventure.Chest > rule["rewarded_quests"].Int)
            OpenChest(account, ChestKind.free); // the road has become shorter, and it stands nowhere any more
        if (adventure.Quest > rule["rewarded_quests"].Int || ++adventure.Wins < rule["progress_max"][(adventure.Quest - 1) % rule["a_chapter"].Int].Int)
            return;
        if (adventure.Chest > 0)
            OpenChest(account, ChestKind.free);
        adventure.Chest = adventure.Quest;
        adventure.Quest = adventure.Quest + 1;
        adventure.Wins = 0;
    }

    /// <summary>The chest of the completed quest, and with it the quest's own reward.</summary>
    OpenedChest OpenChest(Account account, ChestKind type)
    {
        var (quest, length) = (account.Adventure.Chest, rule["a_chapter"].Int);
        Refusal.Unless(quest > 0, Reason.NotNow, "No chest is waiting.");
        var place = (quest - 1) % length;
        var isCheckpoint = place == length - 1;
        var opened = chests.Open(account, type, rule[isCheckpoint ? "chapter_chest" : "quest_chest"]);
        account.Gain(Currency.Soft, rule["soft"][place].Int);
        account.Gain(Currency.Hard, isCheckpoint ? rule["hard_at_checkpoint"].Int : 0);
        progress.Experience(account, rule["xp"][place].Int);
        account.Adventure.Chest = 0;
        return opened;
    }
}
