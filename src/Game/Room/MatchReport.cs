/*
 * Gathers what GameVars, Statistics and the heroes' own counters hold about a match into records
 * for the backend. Write stamps the end time and returns a record that its caller has to send;
 * StoreOlder stamps it too, but gets the history ready-made and posts a form itself. The history
 * joins two sources by player id: a row of text from Statistics and the deeds counted on the hero.
 * Both ways overwrite GameVars.stat_end_time, so the latest call decides it.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the backend is told of a match: when and in which mode it was played, and what each player did. All values are text.</summary>
public static class MatchReport
{
    /// <summary>
    /// Only names in this list are reported: a camp counted under another name stays out until it
    /// is added here.
    /// </summary>
    static readonly string[] camps = ["npc_park_1", "npc_park_2", "npc_park_3", "npc_cemetery_1", "npc_cemetery_2", "npc_cemetery_3"];
    /// <summary>
    /// Read from the enum, so a new kind enters the report by itself; "none" and "COUNT" are taken
    /// out by name.
    /// </summary>
    static readonly string[] powerUps = [.. Enum.GetNames<PowerupBox.PowerupType>().Except(["none", "COUNT"])];
    static readonly string[] plants = [.. UnitNumbers.Plants];
    static readonly string[] items = [.. Enum.GetNames<CardsParamsCalculator.ItemType>().Except(["COUNT", "undefined"])];

    /// <summary>The fields of the report about the match as it stands now.</summary>
    public static ReportMatch Write(int numberOfPlayers)
    {
        // Has to come before the initializer below, which reads the field again for endTime.
        GameVars.stat_end_time = TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm, CultureInfo.InvariantCulture);
        return new()
        {
            battleStats = BattleStatisticsEntry.battleStatsToJSON(), systemInfos = BattleStatisticsEntry.systemInfosToJSON(),
            battleHistories = Json.Parse(setBattleHistory()), numberOfPlayers = numberOfPlayers, startTime = GameVars.stat_start_time,
            endTime = GameVars.stat_end_time, matchType = $"{GameVars.gameMode}", sendStatistics = GameVars.send_statistics,
        };
    }

    /// <summary>The same over the older form interface, which gives nothing for it: its answer is only written down.</summary>
    public static void StoreOlder(int numberOfPlayers, string battleHistory, bool tournament, string roomName, string winner, string looser)
    {
        GameVars.stat_end_time = TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm, CultureInfo.InvariantCulture);
        // Read once, so that the log and the form show the same values.
        var (battle, systems) = (BattleStatisticsEntry.battleStatsToJSON(), BattleStatisticsEntry.systemInfosToJSON());
        Log.Info($"[~] Battle stats: {battle}, {numberOfPlayers}, {GameVars.stat_start_time}, {GameVars.stat_end_time}");
        Log.Info($"winner: {winner}, looser: {looser}");
        Log.Info($"[~] System info: {systems}");
        Log.Info($"[~] Battle history: {battleHistory}");
        // Both callbacks only log, so a form that fails isn't sent again from here.
        PHPCommunicator.SendForm("storeMatchStatistics", new()
        {
            ["battleStats"] = battle, ["systemInfos"] = systems, ["battleHistories"] = battleHistory, ["number_of_players"] = numberOfPlayers,
            ["start_time"] = GameVars.stat_start_time, ["end_time"] = GameVars.stat_end_time, ["tournament"] = tournament,
            ["roomName"] = roomName, ["winner"] = winner, ["looser"] = looser,
        }, answer => Log.Info($"[~] battle stats sent. received a response: {answer}"),
            (error, _) => Log.Info($"[~] battle stats encountered an error: {error}"));
    }

    /// <summary>One entry for each player who has had a hero.</summary>
    public static string setBattleHistory()
    {
        var history = Json.Array();
        foreach (var row in Statistics.Instance.exportStatisticForBattleHistory())
        {
            if (!row.TryGetValue("playerID", out var id))
                continue;
            // Compared as text, since the rows hold text. If several heroes carry the id, the
            // first in the list counts, and only its deeds are reported.
            if (GameVars.heroesList.Find(hero => Text(hero.playerID) == id) is not { } hero)
                Log.Info($"HERO IS NULL: {id}");
            else
            {
                // Changes the row before Entry copies it, and only for this machine's own player
                // in an auto battle.
                if (id == Text(GameVars.playerID) && GameManager4AutoBattler.Instance.OrNull() is not null)
                    row["hero"] = Chosen(hero);
                // Enemies are the heroes of any other team, bots included: five against five gives
                // 5.
                history.Add(Records.Write(Entry(row, hero.rewardStats, GameVars.heroesList.Count(other => other.gameTeam != hero.gameTeam))));
            }
        }
        // Text and not Json, as StoreOlder takes it; Write parses it back.
        return history.ToString();
    }

    /// <summary>Whose battle it was, of all whom the player has sent: the hero chosen in town, if that one was there.</summary>
    static string Chosen(HeroInfo first)
    {
        var chosen = PrefManager.GetSelectedHero();
        // Searches the whole side by the hero type's name, not by player id; without a match the
        // first hero's type stands.
        return GameVars.heroesList.Exists(hero => hero.gameTeam == first.gameTeam && $"{hero.heroType}" == chosen) ? chosen : $"{first.heroType}";
    }

    /// <summary>
    /// Each key read from the row must be there: the indexer throws on a missing one, and then no
    /// history comes out at all. The tournament flag compares exactly, so "True" becomes "1" and
    /// "true" becomes "0". Multi-kills are keyed by their size as text, and a size that never
    /// occurred counts 0.
    /// </summary>
    static ReportEntry Entry(Dictionary<string, string> row, RewardStatistics deeds, int enemies) => new()
    {
        playerID = row["playerID"],
        is_leaver = row["is_leaver"],
        facebookID = row["facebookID"],
        name = row["name"],
        hero = row["hero"],
        team = row["team"],
        lobbyPower = row["lobbyPower"],
        battleEndTime = row["battleEndTime"],
        status = row["status"],
        kills = row["kills"],
        deaths = row["deaths"],
        assist = row["assist"],
        minionKills = row["minionKills"],
        clan = row["clan"],
        teamName = row["teamName"],
        is_tournament = row["is_tournament"] == "True" ? "1" : "0",
        damageRecieved = Text(deeds.totalHeroDamageRecieved),
        hasKilledEachHero = deeds.HasKilledEach(enemies).ToString(),
        npcKills = Text(deeds.npcKills),
        NpcKillsList = Counts(camps, deeds.NpcKillsList),
        powerupReceived = Text(deeds.powerupReceived),
        PowerupUsedList = Counts(powerUps, deeds.PowerupUsedList),
        plantsPlanted = Text(deeds.plantsPlanted),
        PlantsPlantedList = Counts(plants, deeds.PlantsPlantedList),
        doubleKill = Text(deeds.multiKillList.GetValueOrDefault("2")),
        tripleKill = Text(deeds.multiKillList.GetValueOrDefault("3")),
        muiltiKillList = JsonHelper.DictionaryToArborJson(deeds.multiKillList),
        disabled = Text(deeds.rooted + deeds.stunned),
        damageDone = Text(deeds.totalHeroDamageDone),
        healed = Text(deeds.healed),
        boughtElixirItem = Text(deeds.boughtElixirItem),
        boughtElixirItemList = Counts(items, deeds.boughtElixirItemList),
        spentElixir = Text(deeds.spentElixir),
        coinsCollected = Text(deeds.coinsCollected),
        towersKilled = Text(deeds.killedTowers),
        touchdowns = Text(deeds.touchDownsTowers),
        flagsWon = Text(deeds.flagsWon),
        rescues = Text(deeds.rescues),
        enemyHeroes = deeds.ForEachHeroJson(),
    };

    /// <summary>
    /// Walks the fixed names, not the counted ones, so their order stays the same from report to
    /// report. The result is an array around a single object.
    /// </summary>
    static Json Counts(string[] names, Dictionary<string, int> counted)
    {
        var counts = new Json();
        foreach (var name in names)
            JsonHelper.SetSingleKeyFromListArborJSON(counts, counted, name);
        return Json.Array(counts);
    }

    /// <summary>
    /// Invariant, so that 12.5 never becomes "12,5" on a machine with other settings.
    /// </summary>
    static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// Keeps whole numbers exact: as a float they could lose digits above 16,777,216.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
