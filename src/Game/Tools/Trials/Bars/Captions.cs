/*
 * Holds small parts for trial scenes: a grid of random pictures, captions in a corner, and a
 * component that sends a made-up match report. For the report, Prepare first writes the address
 * and a start time into the shared GameVars; then the sample players are made into a report and
 * sent, and the answer or the error ends in the log.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ten things in a grid, each with a picture drawn at random.</summary>
public sealed class FeaturedItems : Grid
{
    const int items = 10;

    public FeaturedItems()
    {
        Columns = 5;
        Gap = 10;
        addItems2Grid();
    }

    /// <summary>
    /// Finds the pictures by reflection: the public fields of Icons whose type is exactly Icon.
    /// They must be static, since they are read without an object. The draws are independent, so a
    /// picture can appear twice.
    /// </summary>
    public void addItems2Grid()
    {
        var pictures = typeof(Icons).GetFields().Where(field => field.FieldType == typeof(Icon)).Select(field => (Icon)field.GetValue(null)!).ToArray();
        for (var item = 1; item <= items; item++)
            Put(new Column
            {
                Name = $"Item {item}", Padding = 10, Gap = 4, Back = Theme.Well,
                Children =
                [
                    new Image(Chance.Pick(pictures)) { Name = "Sprite", Size = new(48, 48) },
                    new Label($"Item #{item}") { Name = "Label", Style = Theme.Small }
                ],
            });
    }
}

/// <summary>Two lines that tell what a scene shows.</summary>
public abstract class SceneCaption : Column
{
    protected SceneCaption(string title, string text)
    {
        Dock = Dock.TopLeft;
        Position = new(16, -16);
        Children = [new Label(title) { Style = Theme.Heading with { Outline = 0.1f } }, new Label(text) { Style = Theme.Body with { Outline = 0.1f } }];
    }
}

public sealed class Follow_UI() : SceneCaption("Followers", "Each follower keeps its own pace");
public sealed class NavMesh_UI() : SceneCaption("Walking figure", "Click to choose a destination");

/// <summary>Reports a match that never was. Only services that are named hear of it, and they believe rooms alone.</summary>
public sealed class testGameOverBattleStatistics : Component
{
    const int players = 7, minutes = 20;

    public string server = "";

    protected override void Started() => CallBattleStatistics();

    public void CallBattleStatistics()
    {
        // Without an address the component does nothing, although Started calls this by itself.
        if (server == "")
            return;
        Prepare();
        var report = PrepareSendStatisticFakeCasual.storeMatchStatistics(players, Sample(), GameModeType.casual);
        PHPCommunicator.Send(report, answer => callback($"{answer}"), (error, _) => errorHandler(error));
    }

    /// <summary>The same in the older form.</summary>
    public void CallOlder()
    {
        Prepare();
        MatchReport.StoreOlder(players, Sample(), tournament: false, "sample", "TeamA", "TeamB");
    }

    void Prepare()
    {
        // Leaves exactly one slash at the end of the address.
        GameVars.BASE_URL = server.TrimEnd('/') + "/";
        // The match seems to have begun twenty minutes ago in Central European time. The invariant
        // culture keeps separators and calendar the same on every machine.
        GameVars.stat_start_time = TimeUtils.GetCurrentCET().AddMinutes(-minutes).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    public void callback(string msg) => Log.Info($"CALLBACK from BattleStatistics {msg}");
    public void errorHandler(string msg) => Log.Info($"error handler for BattleStatistics {msg}");

    /// <summary>
    /// Ten players: the first five are TeamA and win, the others are TeamB and lose. The player at
    /// index 5 thus has the ID "6" and a defeat. The index also picks the hero, so AllHeroes needs
    /// at least ten entries.
    /// </summary>
    static string Sample() => Json.Array([.. Enumerable.Range(0, 10).Select(player => new Json
    {
        ["playerID"] = $"{player + 1}", ["facebookID"] = "", ["name"] = $"Sample {player + 1}", ["hero"] = $"{GameVars.AllHeroes[player]}",
        ["team"] = player < 5 ? "TeamA" : "TeamB", ["lobbyPower"] = "shield", ["battleEndTime"] = "0", ["status"] = player < 5 ? "win" : "lose",
        ["kills"] = "3", ["deaths"] = "2", ["assist"] = "1", ["minionKills"] = "20", ["ipAddress"] = "127.0.0.1", ["clan"] = "", ["teamName"] = "",
        ["cupType"] = "", ["damageRecieved"] = "4000", ["damageDone"] = "5000", ["towersKilled"] = "1", ["touchdowns"] = "0", ["plantsPlanted"] = "1",
        ["hasKilledEachHero"] = "0", ["npcKills"] = "2", ["flagsWon"] = "0", ["enemyHeroes"] = Json.Array(),
    })]).ToString();
}
