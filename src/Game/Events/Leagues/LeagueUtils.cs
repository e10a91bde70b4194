using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>The leagues of the balance table, counted from 0, and the cards that each of them opens.</summary>
public static class LeagueUtils
{
    /// <summary>Three leagues each.</summary>
    public enum LeagueType { Wood, Bronze, Silver, Gold, Diamond }

    const int perType = 3;

    static List<League>? leaguesList;

    /// <summary>What they were read from.</summary>
    static (string? Table, Json? Items) source;

    static List<League> Rows
    {
        get
        {
            RefreshStats();
            return leaguesList!;
        }
    }

    public static int Count => Rows.Count;

    /// <summary>Reads the table when it is first asked for, and again when the services have told another one.</summary>
    public static void RefreshStats()
    {
        var told = AccountUserLoginData.IfAny?.leagueJson;
        if (leaguesList is not null && source.Table == told && source.Items == itemsJson)
            return;
        source = (told, itemsJson);
        var table = told is { Length: > 0 } ? told : Resources.Text("OFFLINE/leagues") ?? "{}";
        List<League> leagues = [.. Json.Parse(table)["leagues"].Select(row => new League(row))];
        foreach (var item in (itemsJson ?? Json.Parse(Resources.Text("OFFLINE/items") ?? "{}"))["items"])
        {
            var unlocks = item["unlocks_at_league"].Int;
            if (leagues.ElementAtOrDefault(unlocks > 0 ? unlocks - 1 : unlocks) is { } league
                && Enum.TryParse<ItemRarity>(item["rarity"].Text, ignoreCase: true, out var rarity))
                league.cards.Add(new(item["itemID"].Text, rarity));
            else
                Log.Error($"The card {item["itemID"].Text} belongs to no league.");
        }
        leaguesList = leagues;
    }

    public static int GetLeagueLowerLimit(int id) => id < Rows.Count ? Of(id).lowerLimit : Of(Rows.Count - 1).upperLimit;
    public static int GetLeagueUpperLimit(int id) => Of(id).upperLimit;
    /// <summary>Nothing comes after it, so it has no limit that a player could aim at.</summary>
    public static bool IsHighest(int id) => id >= Rows.Count - 1;

    /// <summary>The player's trophies, and how many the next league takes.</summary>
    public static string WayOf(int points, int id) =>
        IsHighest(id) ? Localization.Number(points) : $"{Localization.Number(points)} / {Localization.Number(GetLeagueUpperLimit(id))}";

    public static int GetBuffer(int id) => id == 0 ? 0 : Of(id).buffer;
    public static float GetRatio(int id) => Of(id).ratio;
    public static int GetMaxTrophies(int id) => Of(id).maxTrophies;
    public static float GetLootIncreaseInPercentage(int id) => Of(id).lootIncreaseInPercentage;
    public static float GetPointsForDeckInPercentage(int id) => Of(id).pointsForDeckInPercentage;
    public static int[] GetDrops(int id) => Of(id).drops;
    public static LeagueCardModel[] GetCardIds(int id) => [.. Of(id).cards];
    public static LeagueType GetLeagueType(int id) => (LeagueType)(id / perType);
    public static int GetLeagueLevel(int id) => id % perType + 1;

    /// <param name="leagueID">The player's league, counted from 1.</param>
    public static bool GetCardIsUnlocked(Icard card, int leagueID) => GetCardArena(card) is >= 0 and var arena
        && arena < Math.Clamp(leagueID, 0, Rows.Count - 1);

    /// <summary>Whether boxes may hold the card by now. A league without any of its rarity borrows those that come first.</summary>
    /// <param name="leagueID">The player's league, counted from 1.</param>
    public static bool IsFound(Icard card, int leagueID) =>
        GetCardIsUnlocked(card, leagueID) || GetCardArena(card) == Rows.FindIndex(league => league.cards.Exists(entry => entry.rarity == card.GetItem().GetRarity()));

    /// <summary>The league that opens the card, counted from 0; -1 when none does.</summary>
    public static int GetCardArena(Icard card) =>
        Rows.FindIndex(league => league.cards.Exists(entry => entry.cardID == card?.GetItem()?.GetCardID()));

    static League Of(int id) => Rows is { Count: > 0 } rows ? rows[Math.Clamp(id, 0, rows.Count - 1)] : new(new());

    public sealed class League(Json row)
    {
        public readonly int lowerLimit = row["fromPoints"].Int, upperLimit = row["toPoints"].Int;

        /// <summary>With no more than this below the limit, one is still in it.</summary>
        public readonly int buffer = row["buffer"].Int;

        /// <summary>The most that a win brings; a loss costs that by <see cref="ratio"/>.</summary>
        public readonly int maxTrophies = row["maxTrophies"].Int;

        public readonly float ratio = row["ratio"].Float, lootIncreaseInPercentage = row["lootIncreaseInPercentage"].Float;
        public readonly float pointsForDeckInPercentage = row["pointsForDeckInPercentage"].Float;

        /// <summary>By rarity.</summary>
        public readonly int[] drops = [row["common"].Int, row["rare"].Int, row["epic"].Int];

        public readonly List<LeagueCardModel> cards = [];
    }
}

/// <summary>A card that a league opens.</summary>
public sealed record LeagueCardModel(string cardID, ItemRarity rarity);
