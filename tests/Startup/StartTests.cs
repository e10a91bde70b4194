using System.Net;
using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the first window into the city, whatever answers.</summary>
public sealed class StartTests : Starting
{
    static readonly Json begins = Json.Parse(Documents.BuiltIn("economy.json"))["start"];

    [Fact]
    public void With_services_the_player_has_an_account_and_after_three_matches_he_finds_others() => WithServices(find =>
    {
        Enter(find, pace: 33);
        var account = AccountUserLoginData.Instance;
        Assert.Equal((1, "Player1", begins["softCurrency"].Int, begins["hardCurrency"].Int, false), (account.playerID, account.nickName, account.Soft, account.hard, account.offlineMode));
        Assert.NotEmpty(account.playerHeroList.heroes);

        GameVars.playersList.Add(new()); // who has played stands on the square afterwards, whenever the answers come
        var moved = new Canvas().Put(new MatchProgress());
        for (var played = 1; played <= 3; played++)
        {
            Assert.False(account.IsPlayerFinishedWithFC);
            HavePlayed(TimeSpan.FromMinutes(10));
            MatchRewards.Report();
            Wait(() => MatchRewards.Last is not null);
            ClientNetworkManagerNew.Instance!.Get<LoginManager>()!.SoftLogin(); // as on the way home
            Wait(() => account.finishedGames == played);
        }
        Wait(() => moved.Below<GainBar>().Any()); // one of the day's quests is to play
        Assert.True(account.IsPlayerFinishedWithFC);
        Assert.True(account.Soft - begins["softCurrency"].Int >= 3 * Services.LocalServices.Gold("match", "unfinished")); // on some days it is more, and a card may be gold
        Assert.True(HeldByServices() - account.Soft is 0 or 100); // the first present waits until it has been seen
        Assert.Single(GameVars.playersList);
        var (client, expected) = (ClientNetworkManagerNew.Instance!, 0);
        client.OnReceiveSearchTime += seconds => expected = seconds;
        client.SendRanekedGameRequest(GameModeType.casual);
        Wait(() => expected > 0);
        (account.isTournament, var isRead) = (true, false);
        account.OnLoginDataRefreshed += () => isRead = true;
        client.Get<LoginManager>()!.SoftLogin();
        Wait(() => isRead);
        Assert.True(account.isTournament); // the match that is looked for is still one of the tournament
        client.CancelRanekedGameRequest();
        WayToMatch.Play();
        Assert.False(account.isTournament);
        client.CancelRanekedGameRequest();

        // The log-in runs out in the town: whoever asks gets his answer all the same.
        (GameVars.DEBUG, GameVars.PHP_TOKEN) = (false, "f00"); // no match is played here, with others or without
        var answers = 0;
        for (var i = 0; i < 3; i++)
            PHPCommunicator.Read(new ReadPlayer(), _ => answers++, (_, status) => Assert.Fail($"Failed with {status}."));
        Wait(() => answers == 3);
        Assert.False(account.offlineMode);
    });

    [Fact]
    public void Who_has_come_without_services_gets_his_account_when_they_answer() => WithServices(find =>
    {
        var looks = 0;
        Enter(() => looks++ == 0 ? Task.FromResult<Uri?>(null) : find(), pace: 4);
        var account = AccountUserLoginData.Instance;
        Assert.Equal((true, 1000), (account.offlineMode, account.Soft));
        ClientNetworkManagerNew.Instance!.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.InGame); // as an automatic battle does
        Wait(() => StartProcess.Instance!.serversInfoList.servers.Count > 0, pace: 1);
        World.Run(1);
        Assert.Equal("", PrefManager.GetCurrentRegion()); // it is his own until it is over
        ClientNetworkManagerNew.Instance!.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
        Wait(() => !account.offlineMode && account.Soft == begins["softCurrency"].Int);
        Assert.Equal("a city", Scenes.Current);
    });

    /// <summary>He would stand in the town without all that is his.</summary>
    [Fact]
    public void One_lost_answer_on_the_way_is_asked_for_again() => WithServices(find =>
    {
        using var line = new LosingLine($"{find().Result}", null, "servers.json");
        Enter(() => Task.FromResult<Uri?>(new(line.Address)), pace: 33);
        Assert.Equal((1, false, line.Address), (line.Lost, AccountUserLoginData.Instance.offlineMode, GameVars.BASE_URL)); // as he has typed it
    });

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"servers\": 7")]
    [InlineData("<html>please log in</html>")]
    [InlineData("""{"servers":[{"build":"fallback","regions":[{"region":"eu","ip":"127.0.0.1:9","base_url":"http://127.0.0.1:9/"}]}]}""")]
    public void Whatever_the_list_of_servers_is_he_gets_there(string? list) => WithList(list, find =>
    {
        Enter(find, pace: 1);
        Assert.True(AccountUserLoginData.Instance.offlineMode);
        Assert.NotNull(GameVars.actorVars);
    });

    /// <summary>Nobody stays with a region that is gone.</summary>
    [Fact, Provokes("get-items-equipped")]
    public void Whose_region_has_been_silent_can_choose_another() => WithList("""
        {"servers":[{"build":"fallback","regions":[{"region":"eu","ip":"127.0.0.1:9"},{"region":"us","ip":"127.0.0.1:9"}]}]}
        """, find =>
    {
        PrefManager.SetCurrentRegion("us");
        Enter(find, pace: 1);
        World.Reset();
        Start.Register(find);
        Scenes.Load(Start.Name);
        Wait(() => StartProcess.Instance is { IsAsking: true }, pace: 1);
    });

    /// <summary>Its lobby answers, and has a fine ping. He reads that he plays alone, and the next start proposes the other one.</summary>
    [Fact]
    public void Whose_accounts_have_been_silent_can_choose_another_region() => WithServices(services =>
    {
        using var web = new HttpClient();
        var build = Json.Parse(web.GetStringAsync($"{services().Result}servers.json").Result)["servers"][0];
        var (lobby, key) = ($"127.0.0.1{build["regions"][0]["ip"].Text}", build["regions"][0]["key"].Text);
        WithList($$"""
            {"servers":[{"build":"fallback","regions":[{"region":"eu","ip":"{{lobby}}","key":"{{key}}","base_url":"http://127.0.0.1:9/"},
                {"region":"us","ip":"{{lobby}}","key":"{{key}}","base_url":"{{services().Result}}"}]}]}
            """, find =>
        {
            PrefManager.SetCurrentRegion("eu");
            Enter(find, pace: 1);
            Assert.True(AccountUserLoginData.Instance.offlineMode && LobbyStrip.IsShown);
            World.Reset();
            Start.Register(find);
            Scenes.Load(Start.Name);
            Wait(() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<ConnectWithFacebook>()).Any(panel => panel.Region is { region: "us" }));
        });
    });

    /// <summary>Where neither answers the first is proposed, and where one does that one. Who takes another isn't told that his is the nearest.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Only_a_proposed_region_that_answers_is_called_the_nearest(bool answers)
    {
        var port = RoomStarter.AnyPort();
        var lobby = answers ? Link.Host(port) : null;
        List<Region> regions = [new() { region = "eu", ip = "127.0.0.1:9" }, new() { region = "us", ip = $"127.0.0.1:{port}" }];
        var panel = new Canvas("start").Put(new ConnectWithFacebook(_ => { }, new() { servers = [new() { build = GameVars.version, regions = regions }] }, () => { }));
        for (var end = Clock.Now + 6; Clock.Now < end; Thread.Sleep(answers ? 1 : 0))
            World.Turn();
        Assert.True((panel.Region?.region, IsCalledNearest()) == (answers ? "us" : "eu", answers),
            $"Nobody answers in eu, {(answers ? "and us is near" : "nor in us")}, and he is proposed {panel.Region?.region}, {(IsCalledNearest() ? "which is called" : "and it isn't called")} the nearest: no answer is no short way");
        new Script().Click(answers ? "eu" : "us").Finish();
        Assert.Equal((answers ? "eu" : "us", false), (panel.Region?.region, IsCalledNearest()));
        lobby?.Close(0);

        bool IsCalledNearest() => panel.Below<Label>().Any(label => label.Key == "region_about");
    }

    static void WithList(string? list, Action<Func<Task<Uri?>>> play)
    {
        using var listener = LocalListener.Begin(out var address);
        if (list is null)
            listener.Stop();
        else
            _ = Answer();
        play(() => Task.FromResult<Uri?>(new(address)));

        // Whatever he asks for.
        async Task Answer()
        {
            while (listener.IsListening)
            {
                using var answer = (await listener.GetContextAsync()).Response;
                answer.OutputStream.Write(System.Text.Encoding.UTF8.GetBytes(list));
            }
        }
    }
}
