using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// What is asked of the backend, and the flat lists in which it answers.
partial class CityConstructor
{
    /// <summary>Refusals of each request, with the box that tells of them.</summary>
    static readonly Dictionary<string, (string Reply, string Title, string Text)[]> refusals = new()
    {
        ["upgradeBuildingRequest"] = [("player_not_registered", "Facebook ID", "Wrong player ID."),
            ("no_money", "Money", "You dont have money for this."),
            ("underdeveloped_buildings", "Buildings", "You need to upgrade some buildings.")],
        ["finishBuildingUpgrade"] = [("player_not_registered", "Player Problem", "Player ID problem."),
            ("upgrade_not_finished_yet", "Not Finished", "Building is not finished yet.")],
        ["finishNowBuildingUpgrade"] = [("player_not_registered", "Player", "Player ID is wrong."),
            ("upgrade_already_finished", "Upgrade", "Upgrade already finished."),
            ("no_money", "No Money", "You dont have money for this.")],
    };

    internal void upgradeBuildRequest(BuildingUI building) =>
        Ask("upgradeBuildingRequest", new() { ["building_type"] = building.buildingType }, building, reply =>
            building.startBulidingUpgrade(int.Parse(reply["upgrade_time"], CultureInfo.InvariantCulture)));

    internal void finishinfBuilding(BuildingUI building) =>
        Ask("finishBuildingUpgrade", new()
        {
            ["type"] = building.buildingType, ["level"] = building.currentLevel + 1, ["bonus"] = building.improveParameter,
            ["upgrade_time"] = building.upgradeTime
        }, building, Take);

    internal void finishNowBuilding(BuildingUI building) => Ask("finishNowBuildingUpgrade", new() { ["type"] = building.buildingType }, building, reply =>
    {
        building.finishBuildingNowSucces();
        Take(reply);
    });

    void Take(Dictionary<string, string> reply)
    {
        var info = CityBuildingInfo.Read(reply);
        AccountUserLoginData.IfAny?.SetBuilding(info);
        findBuilding(info.type)?.setParameters(info);
        SoundManager.PlaySound(SoundType.PROFILE_CHANGE_LEVEL);
    }

    /// <summary>Whatever the answer is, the building is no longer waiting for it.</summary>
    void Ask(string request, Dictionary<string, object?> fields, BuildingUI building, Action<Dictionary<string, string>> accepted)
    {
        isInRequst = true;
        PHPCommunicator.SendForm(request, fields, reply =>
        {
            if (this == null)
                return;
            isInRequst = false;
            building.Answered();
            if (Array.Find(refusals[request], one => one.Reply == reply) is { Reply: not null } refusal)
                MessageBox.Show(MessageBox.Type.Info, refusal.Title, refusal.Text);
            else
                try
                {
                    var answer = parseJSON(reply)[0] ?? [];
                    if (answer.GetValueOrDefault("result") == "success")
                        accepted(answer);
                    else
                    {
                        Log.Info($"{request} was refused: {reply}");
                        BuildingUI.Tell("worker");
                    }
                }
                catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException or OverflowException)
                {
                    Log.Error($"{request} was answered by something else: {reply}");
                }
            OnOperationsCompleted?.Invoke();
        });
    }

    /// <summary>
    /// The older form interface answers with a list of flat objects without blanks, and without commas or colons inside of values.
    /// Every value stays text; a place without an object stays empty.
    /// </summary>
    public static Dictionary<string, string>?[] parseJSON(string json)
    {
        var pieces = json.TrimStart('[').TrimEnd(']').Split('{');
        if (pieces[0] != "")
            throw new FormatException("No list of objects.");
        return [.. pieces.Skip(1).Select(piece => piece == "" ? null
            : piece.TrimEnd(',', '}').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Pair).ToDictionary())];

        static KeyValuePair<string, string> Pair(string part) => part.Split(':') is [var key, var value, ..]
            ? new(key.Trim('"'), value.Trim('"')) : throw new FormatException($"No pair: {part}");
    }

    /// <summary>A list within a value comes with its brackets and commas in disguise.</summary>
    public static IEnumerable<Dictionary<string, string>> requireBuilding(string requirements) =>
        parseJSON(Restored(requirements)).OfType<Dictionary<string, string>>();

    public static string Restored(string text)
    {
        const string disguised = "!@#$%^&", signs = "[]{}\":,";
        return string.Concat(text.Select(letter => disguised.IndexOf(letter) is >= 0 and var index ? signs[index] : letter));
    }
}
