using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The city: one building rises at a time, and no higher than the town hall lets it.</summary>
static class Builders
{
    public const string TownHall = "mainBuilding";

    public static readonly string[] Types =
    [
        TownHall, "healthBuilding", "armorBuilding", "speedBuilding", "lobbyPowersBuilding", "clanBuilding",
        "bankBuilding", "achievementBuilding", "damageBuilding",
    ];

    /// <param name="Xp">Experience for the account, once it stands.</param>
    public readonly record struct Terms(int Price, int Seconds, double SecondsForOneHard, int Xp);

    /// <summary>What the next level takes; at the top there is none, which takes no time.</summary>
    public static Terms Next(Balance balance, int level)
    {
        if (level >= Top(balance))
            return new(0, 0, 1, 0);
        var rule = balance.Economy["buildings"];
        var seconds = rule["upgrade_time"][level].Int;
        return new(rule["price"][level].Int, seconds, seconds / rule["finish_now"][level].Double, rule["xp"][level].Int);
    }

    /// <summary>Experience that this level has brought.</summary>
    public static int Brought(Balance balance, int level) => level > 0 ? Next(balance, level - 1).Xp : 0;

    public static int Top(Balance balance) => balance.Economy["buildings"]["price"].Count;

    /// <summary>The level that the town hall needs first; 0 for none.</summary>
    public static int TownHallNeeded(string type, int level) => type == TownHall ? 0 : level;

    /// <summary>Rounded up, so that nobody comes too early.</summary>
    public static int SecondsLeft(Building building, GameClock clock) =>
        building.Done == default ? 0 : Math.Max(0, (int)Math.Ceiling((building.Done - clock.Now).TotalSeconds));

    /// <summary>An upgrade is complete when its time has come, whoever asks.</summary>
    public static void Finish(Balance balance, Account account, DateTime now)
    {
        foreach (var building in account.City.Values.Where(one => one.Done != default))
        {
            var terms = Next(balance, building.Level);
            building.Done = Days.Earlier(building.Done, now.AddSeconds(terms.Seconds));
            if (building.Done > now)
                continue;
            account.Xp += terms.Xp;
            (building.Level, building.Done) = (building.Level + 1, default);
        }
    }
}
