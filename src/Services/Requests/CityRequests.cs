using Ruckus.Engine;
using static Ruckus.Services.FormText;

namespace Ruckus.Services;

/// <summary>The city, over the older form interface.</summary>
sealed class CityRequests(Balance balance, GameClock clock) : IRequests
{
    /// <summary>The name under which the requests of "index2.php" are known here.</summary>
    public const string Form = "index2.php ";

    const string noMoney = "no_money", busy = """[{"result":"busy"}]""", notFinished = "upgrade_not_finished_yet";

    public void Add(Requests requests)
    {
        void Add(string name, Func<Account, Fields, string> decide) => requests.Say(Form + name, decide);
        requests.Say<UpgradeBuilding>(Upgrade);
        requests.Say<FinishBuilding>(Finish);
        requests.Say<FinishBuildingNow>(FinishNow);
        requests.Say<PayForLeague>(PayForEntry);
        requests.Say<GetLeagueEntryBack>(GetPayLeagueBack);
        Add("profileBonus", (account, _) => Flat(
            ("bonus_armour", Bonus(account, "armorBuilding")), ("bonus_health", Bonus(account, "healthBuilding")),
            ("basic_damage", Bonus(account, "damageBuilding")), ("bonus_speed", Bonus(account, "speedBuilding"))));

        // Nothing has happened that they could tell of, or it is told elsewhere.
        Add("checkTournamentPlayer", (_, _) => "false");
        Add("getBankCustomers", (_, _) => "[]");
        Add("registerThroughMobileForFB", (_, _) => "nickname_already_taken");
        foreach (var name in new[]
        {
            "insertIntoBankRequest", "checkUpdate", "registerTaskForPlayer", "rewardAchievementForPlayer", "mergeFacebookAndGuest",
            "storeMatchStatistics"
        })
            Add(name, (_, _) => "");
    }

    string Upgrade(Account account, UpgradeBuilding ask)
    {
        var (type, building) = Building(account, ask.building_type);
        var terms = Builders.Next(balance, building.Level);
        if (account.City.Values.Any(other => other.Done != default))
            return busy;
        if (building.Level >= Builders.Top(balance) || Builders.TownHallNeeded(type, building.Level) > Level(account, Builders.TownHall))
            return "underdeveloped_buildings";
        if (account[ask.Currency] < terms.Price)
            return noMoney;
        account.Pay(ask, terms.Price);
        building.Done = clock.Now.AddSeconds(terms.Seconds);
        return Flat(("result", "success"), ("building_type", type), ("upgrade_time", terms.Seconds));
    }

    /// <summary>Seconds that the client's own timer may be ahead.</summary>
    const int slack = 3;

    /// <summary>The client's own timer has run out.</summary>
    string Finish(Account account, FinishBuilding ask)
    {
        var (type, building) = Building(account, ask.type);
        if (Builders.SecondsLeft(building, clock) > slack)
            return notFinished;
        Builders.Finish(balance, account, building.Done == default ? clock.Now : building.Done);
        return Record(type, building);
    }

    string FinishNow(Account account, FinishBuildingNow ask)
    {
        var (type, building) = Building(account, ask.type);
        var (left, forOne) = (Builders.SecondsLeft(building, clock), Builders.Next(balance, building.Level).SecondsForOneHard);
        var price = (int)(left / forOne);
        if (account.Shown is { } shown)
            price = Math.Clamp(shown.Amount, (int)(Math.Max(0, left - slack) / forOne), price);
        if (account[ask.Currency] < price)
            return noMoney;
        account.Pay(ask, price);
        if (building.Done != default)
            Builders.Finish(balance, account, building.Done);
        return Record(type, building);
    }

    /// <summary>Pays for a league's entry. One that is unused is held; who asks again has it for nothing.</summary>
    string PayForEntry(Account account, PayForLeague ask)
    {
        var price = balance.Economy["league_entry_hard"].Int + account.LeagueDebt;
        if (!account.HasLeagueEntry)
        {
            if (account[ask.Currency] < price)
                return Flat(("success", "false"), ("message", noMoney));
            account.Pay(ask, price);
            (account.HasLeagueEntry, account.LeagueDebt) = (true, 0);
        }
        return Flat(("success", "true"), ("hardCurrency", account[Currency.Hard]));
    }

    string GetPayLeagueBack(Account account, GetLeagueEntryBack ask)
    {
        if (!account.HasLeagueEntry)
            return Flat(("success", "false"), ("message", "no_entry"));
        account.HasLeagueEntry = false;
        account.Gain(Currency.Hard, balance.Economy["league_entry_hard"].Int);
        return Flat(("success", "true"), ("hardCurrency", account[Currency.Hard]));
    }

    string Record(string type, Building building)
    {
        var terms = Builders.Next(balance, building.Level);
        return Flat(("result", "success"), ("type", type), ("current_level", building.Level), ("price", terms.Price), ("upgrade_time", terms.Seconds),
            ("bonus", terms.Xp), ("brought", Builders.Brought(balance, building.Level)), ("upgrade_hard_pps", terms.SecondsForOneHard), ("status", "built"),
            ("upgrade_requirements", Builders.TownHallNeeded(type, building.Level) is > 0 and var hall
                ? Coded(Json.Array(new Json { ["type"] = Builders.TownHall, ["level"] = hall }).ToString())
                : CityRequirement.NothingNeeded));
    }

    int Bonus(Account account, string type) => Level(account, type) * balance.Economy["buildings"]["bonus_a_level"].Int;

    static int Level(Account account, string type) => account.City.GetValueOrDefault(type)?.Level ?? 0;

    static (string, Building) Building(Account account, string type)
    {
        Refusal.Unless(Builders.Types.Contains(type), Reason.UnknownThing, "There is no such building.");
        if (!account.City.TryGetValue(type, out var building))
            account.City[type] = building = new();
        return (type, building);
    }
}
