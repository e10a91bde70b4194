using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// What is asked of the backend, and the flat lists in which it answers.
partial class CityConstructor
{
    /// <summary>Seconds until a building that is ready asks again, if the services haven't said so.</summary>
    const float pause = 5;

    /// <summary>Refusals of each request. The box that tells of one has its text, and its title behind "_title".</summary>
    static readonly Dictionary<string, Dictionary<string, string>> refusals = new()
    {
        ["upgradeBuildingRequest"] = new()
        {
            ["player_not_registered"] = "raise_no_player", ["no_money"] = "raise_no_money", ["underdeveloped_buildings"] = "raise_others_first",
        },
        ["finishBuildingUpgrade"] = new() { ["player_not_registered"] = "finish_no_player", ["upgrade_not_finished_yet"] = "finish_too_early" },
        ["finishNowBuildingUpgrade"] = new()
        {
            ["player_not_registered"] = "hurry_no_player", ["upgrade_already_finished"] = "hurry_too_late", ["no_money"] = "hurry_no_money",
        },
    };

    internal void upgradeBuildRequest(BuildingUI building, Element by) =>
        Buy(new UpgradeBuilding { building_type = $"{building.buildingType}" }, building,
            building.priceForNextLevel_soft, by,
            reply => building.startBulidingUpgrade(int.Parse(reply["upgrade_time"], CultureInfo.InvariantCulture)));

    internal void finishNowBuilding(BuildingUI building, Element by) =>
        Buy(new FinishBuildingNow { type = $"{building.buildingType}" }, building,
            building.PriceToFinishNow, by, Take);

    void Buy<TForm>(TForm form, BuildingUI building, int price, Element by, Action<Dictionary<string, string>> accepted) where TForm : IForm, IPriced
    {
        isInRequst = true;
        if (!Deal.MakeByForm(form, price, by, reply => Accepted(reply) is not null,
                reply => Answered(building, () => accepted(Accepted(reply)!)), reply => Answered(building, () => Refuse(form.Request, reply))))
            Answered(building, () => { });
    }

    /// <summary>The time is over. This costs nothing, and can be asked for again until somebody answers.</summary>
    internal void finishinfBuilding(BuildingUI building)
    {
        isInRequst = true;
        var form = new FinishBuilding
        {
            type = $"{building.buildingType}", level = building.currentLevel + 1, bonus = building.improveParameter, upgrade_time = building.upgradeTime
        };
        PHPCommunicator.Send(form, reply => Answered(building, () =>
        {
            if (Accepted(reply) is { } record)
                Take(record);
            else
                Refuse(form.Request, reply);
        }), (_, _) => this.OrNull()?.After(pause, () => Answered(building, () => { })), isQuiet: true);
    }

    /// <summary>Whatever the answer is, the building is no longer waiting for it.</summary>
    void Answered(BuildingUI building, Action take)
    {
        isInRequst = false;
        building.Answered();
        take();
        if (this != null) // the player may have left the town
            OnOperationsCompleted?.Invoke();
    }

    void Take(Dictionary<string, string> reply)
    {
        var info = CityBuildingInfo.Read(reply);
        AccountUserLoginData.IfAny?.SetBuilding(info);
        findBuilding(info.type)?.setParameters(info);
        SoundManager.PlaySound(SoundType.PROFILE_CHANGE_LEVEL);
        LoginManager.Instance.OrNull()?.SoftLogin(); // it has brought experience
    }

    /// <summary>Null if the services have refused, or answer something that nobody can read.</summary>
    static Dictionary<string, string>? Accepted(string reply) =>
        First(reply) is { } answer && answer.GetValueOrDefault("result") == "success" && int.TryParse(answer.GetValueOrDefault("upgrade_time"), out _)
            ? answer : null;

    static Dictionary<string, string>? First(string reply)
    {
        try
        {
            return parseJSON(reply)[0];
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            return null;
        }
    }

    /// <param name="reply">Nothing if nobody has answered, of which the player knows.</param>
    static void Refuse(string request, string reply)
    {
        if (reply == "")
            return;
        Log.Info($"{request} was refused: {reply}");
        if (refusals[request].TryGetValue(reply, out var key))
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize(key + "_title"), Localization.Localize(key));
        else if (First(reply) is not null)
            BuildingUI.Tell("worker");
        else
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("ERROR"), Localization.Localize("ask_failed"));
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
