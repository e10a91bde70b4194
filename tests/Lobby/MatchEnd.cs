using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A room as the lobby's starter runs it, with a backend that stores its report here.</summary>
static class MatchEnd
{
    /// <summary>Player 7 has been collecting for long.</summary>
    const string card = """[{"items":[{"itemID":"hot_pants","level":10,"rarity":"common","attributes":[{"type":"armor","valuePerLevel":100}]}]}]""";

    public static Json Report = new();

    /// <summary>How fluent the match was in the room.</summary>
    public static Json Fluency = new();

    /// <summary>Nobody takes the report yet.</summary>
    public static bool IsAway;

    public static void Start(string[] arguments, string secret)
    {
        Prepare();
        GameRoom.Open(new() { Options = RoomOptions.Read(["room", .. arguments]), Pass = RoomPass.Read(secret) });
    }

    public static void StartTest(string[] arguments, string secret)
    {
        Prepare();
        testGameRoom.Open(new()
        {
            Options = RoomOptions.Read(["room", .. arguments, "-WAITFORPLAYERSTOSELECTTIMEOUT", "3"]), Pass = RoomPass.Read(secret)
        });
    }

    static void Prepare()
    {
        TestMatch.Prepare();
        Templates.RegisterForRooms();
        PHPCommunicator.StandIn = Answer;
    }

    /// <summary>To him the services have given a role.</summary>
    public const int Operator = 5;

    static string? Answer(string request, Dictionary<string, object?> fields)
    {
        if (request == "players/seat")
            return $$"""{"nickName":"Player{{fields["userID"]}}","role":"{{((int)fields["userID"]! == Operator ? "admin" : "")}}","account_level":3,"heroes":[{"hero_ID":"cop","skins":[0]}],"gliders":[0]}""";
        if (request == "cards/get-items-equipped")
            return (int)fields["userID"]! == 7 ? card : "{}";
        if (request == "fpsstats")
            Fluency = Json.Parse($"{fields["stats"]}");
        if (request != "match" || IsAway)
            return null;
        Report = Json.Parse(fields["battleHistories"]!.ToString());
        var people = Report.Where(entry => entry["playerID"].Int > 0).Select(entry => $$$"""{"playerID":{{{entry["playerID"].Text}}},"soft_sum":50}""");
        return $$"""{"battle_statistic":{"battle_id":9},"player_rewards":[{{string.Join(',', people)}}]}""";
    }
}
