using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How well the match ran on one player's machine. It travels with the match report, and so does what he tells of his machine.</summary>
public sealed class BattleStatisticsEntry
{
    /// <summary>A machine is described in fewer letters.</summary>
    const int longestInfo = 8000;

    /// <summary>Twice as many as play: others may have come and gone before. With more the report would be too long to be taken.</summary>
    const int mostInfos = 20;

    static readonly Dictionary<int, BattleStatisticsEntry> listOfBattleStatistics = [];
    static readonly Dictionary<int, string> listOfPlayerSystemInfos = [];

    public int playerID { get; private init; }
    public float lastFPS { get; private init; }
    public float averageFPS { get; private init; }
    public int lastPing { get; private init; }
    public int averagePing { get; private init; }
    public string quality { get; private init; } = "";

    /// <summary>A repeated report replaces the earlier one.</summary>
    public static void addPlayerBattleStats(int playerID, int lastFPS, int averageFPS, int lastPing, int averagePing, string quality) =>
        listOfBattleStatistics[playerID] = new()
        {
            playerID = playerID, lastFPS = lastFPS, averageFPS = averageFPS, lastPing = lastPing, averagePing = averagePing, quality = quality,
        };

    /// <summary>Adds a value to the report. The report holds it as it is, so it has to be what it should.</summary>
    public static void addPlayerSystemInfo(int playerID, string info)
    {
        if (info.Length > longestInfo)
            return;
        try
        {
            if (Json.Parse(info).ToString() is { Length: <= longestInfo } whole) // some signs are written longer than they came
                listOfPlayerSystemInfos[playerID] = whole;
        }
        catch (FormatException error)
        {
            Log.Info($"The machine of player {playerID} isn't described: {error.Message}");
        }
    }

    public static string battleStatsToJSON() => $"[{string.Join(',', listOfBattleStatistics.Values.Select(entry => entry.ToJson()))}]";
    public static string systemInfosToJSON() => $"[{string.Join(',', listOfPlayerSystemInfos.Values.TakeLast(mostInfos))}]";

    string ToJson() => new Json
    {
        ["playerID"] = Text(playerID),
        ["lastFPS"] = Text(lastFPS),
        ["averageFPS"] = Text(averageFPS),
        ["lastPing"] = Text(lastPing),
        ["averagePing"] = Text(averagePing),
        ["quality"] = quality,
    }.ToString();

    static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
