namespace Ruckus;

/// <summary>Which matches a day is good for: pages say so, and no others are paid.</summary>
public enum DayCounts
{
    /// <summary>Automatic battles, too.</summary>
    Everything,
    Arena,

    /// <summary>Of the arena, those in which others may play.</summary>
    WithOthers,

    /// <summary>Only those that are begun from its own page.</summary>
    Own,
}

public enum PaidFor { Match, Victory, Touchdown }

/// <summary>What a day adds to matches. Its figures stand under "events" in economy.json.</summary>
/// <param name="Figure">It ends in what is paid, as in "gold_rush_soft": so no page promises another currency.</param>
/// <param name="Victories">So many of the day are paid for; empty for all. It goes with <see cref="PaidFor.Victory"/> alone.</param>
public sealed record DayPay(string Figure, PaidFor For, string Victories = "")
{
    public Currency? Currency => Currencies.Find(Figure[(Figure.LastIndexOf('_') + 1)..]);
}

/// <summary>One kind of day.</summary>
/// <param name="Id">"eventID", by which plans, texts and accounts know it.</param>
/// <param name="Name">In what is written down of players' ways through the game.</param>
/// <param name="Figure">What it changes where it pays nothing, by the name under "events" in economy.json.</param>
public sealed record TownDay(int Id, string Picture, string Name, DayCounts Counts, DayPay? Pays = null, string Figure = "")
{
    /// <summary>What its texts fill in: for how many victories it pays, if not for all, and how much. So they say what is paid.</summary>
    public IReadOnlyList<string> Figures { get; } = [.. new[] { Pays?.Victories, Pays?.Figure, Figure }.OfType<string>().Where(name => name != "")];

    /// <summary>Keys of its texts: its name, what it is about, and what is said of it on the way to a match.</summary>
    public string Title => $"eventbanner_{Id}_title";
    public string About => $"eventbanner_{Id}_desc";
    public string Headline => $"matchmaking_event_{Id}_message";
}

/// <summary>What goes on in the town: a line for each kind of day. For a new one, add a line: <c>./play check</c> tells what else it needs.</summary>
public static class TownDays
{
    public static IReadOnlyList<TownDay> All { get; } =
    [
        new(TownEvent.PlantSale, "toy_plant_range", "PLANT SHOP SALE", DayCounts.Everything, null, "plant_sale_percent"),
        new(TownEvent.GoldRush, "toy_deck_box_4", "GOLD RUSH", DayCounts.Everything, new("gold_rush_soft", PaidFor.Match)),
        new(TownEvent.GemRush, "toy_deck_box_3", "GEM RUSH", DayCounts.Everything, new("gem_rush_hard", PaidFor.Victory, "gem_rush_wins")),
        new(TownEvent.Touchdowns, "toy_tower0", "TOUCHDOWN LIKE A BOSS", DayCounts.Arena, new("touchdown_soft", PaidFor.Touchdown)),
        new(TownEvent.DoubleKeys, "key", "DAILY QUESTS DOUBLE KEYS", DayCounts.Everything),
        new(TownEvent.Victories, "toy_bo_ban_skin_0", "DEDORO ZEDEZ", DayCounts.WithOthers),
        new(TownEvent.Tournament, "toy_trophy", "No events today", DayCounts.Own),
    ];

    /// <summary>None for an operator's own, or one of a later program.</summary>
    public static TownDay? Find(int id) => All.FirstOrDefault(day => day.Id == id);
}
