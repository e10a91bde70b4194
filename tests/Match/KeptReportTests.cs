using System.Net;
using System.Web;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Two matches that the program has played alone, and services that say something else to the first report than to all others.</summary>
public sealed class KeptReportTests : InWorld
{
    readonly HttpListener server;

    public KeptReportTests() => server = LocalListener.Begin(out GameVars.BASE_URL);

    public override void Dispose()
    {
        server.Close();
        (GameVars.BASE_URL, GameVars.PHP_TOKEN, PHPCommunicator.StandIn) = ("", "", null);
        base.Dispose();
    }

    [Theory]
    [InlineData(AnswerStatus.Refused, "first second")]
    [InlineData(400, "first second")]
    [InlineData(503, "first first second")]
    public void What_is_refused_makes_room_and_what_nobody_has_looked_at_comes_again(int status, string order)
    {
        List<string> asked = [];
        _ = Serve();
        Http.IsPrompt = true;
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.inicalized, account.Record.userID) = (false, true, 7);
        var isTaken = false;
        KeptReports.Instance.Add(Report("first"), _ => { });
        KeptReports.Instance.Add(Report("second"), _ => isTaken = true);
        for (var i = 0; i < 20_000 && !isTaken; i++)
            World.Turn();
        Assert.Equal((true, order), (isTaken, string.Join(' ', asked)));

        async Task Serve()
        {
            while (server.IsListening)
            {
                var call = await server.GetContextAsync();
                asked.Add(HttpUtility.ParseQueryString(await new StreamReader(call.Request.InputStream).ReadToEndAsync())["deal"]!);
                call.Response.StatusCode = asked.Count == 1 ? status : 200;
                call.Response.OutputStream.Write("{}"u8);
                call.Response.Close();
            }
        }
    }

    /// <summary>Who leaves a battle may be in a room when the services find the time to say what it has brought.</summary>
    [Fact]
    public void A_late_answer_is_not_taken_for_the_result_of_the_next_match()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.inicalized, account.Record.userID) = (false, true, 7);
        var isBooked = false;
        PHPCommunicator.StandIn = (_, _) => null;
        MatchRewards.Report(leaves: true);
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        PHPCommunicator.StandIn = (name, _) =>
        {
            isBooked |= name == ReportOwnMatch.Name;
            return """{"player_rewards": []}""";
        };
        World.Run(4);
        MatchRewards.Await();
        Assert.Equal((true, true), (isBooked, MatchRewards.IsAwaited));
    }

    /// <summary>The report waits a moment for the lobby to say what time it is.</summary>
    [Fact]
    public void Who_closes_the_program_as_soon_as_his_match_is_decided_has_played_it_all_the_same()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(1);
        Enter();
        PHPCommunicator.StandIn = (_, _) => null;
        MatchRewards.Report();
        World.Reset();
        Enter();
        List<object?> booked = [];
        PHPCommunicator.StandIn = (name, fields) =>
        {
            if (name == ReportOwnMatch.Name)
                booked.Add(fields["battleHistories"]);
            return "{}";
        };
        _ = KeptReports.Instance;
        World.Run(4);
        Assert.Contains("cop", $"{Assert.Single(booked)}");

        static void Enter()
        {
            var account = AccountUserLoginData.Instance;
            (account.offlineMode, account.inicalized, account.Record.userID) = (false, true, 7);
        }
    }

    /// <summary>Also one that was for fun, and against bots because the lobby was away. Else it took no time in the list of his matches.</summary>
    [Fact]
    public void Each_match_knows_when_it_began()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop);
        World.Run(1);
        Assert.NotEqual("", GameVars.stat_start_time);
    }

    static ReportOwnMatch Report(string name) => new()
    {
        deal = name, battleStats = "", systemInfos = "", battleHistories = Json.Array(), numberOfPlayers = 1, startTime = "", endTime = "", matchType = "",
        sendStatistics = false, totalGames = 0, points = 0, opponentId = 0, opponentPoints = 0,
    };
}
