using System.Net;
using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>From the first window into the city, whatever answers.</summary>
public sealed class StartTests : InWorld
{
    public StartTests()
    {
        Documents.Add();
        Localization.Open();
        LoginManager.firstLogin = true;
        Scenes.Register("a city", () => { });
        Scenes.Register(GameVars.SCENE_GAME, () => { });
    }

    /// <param name="pace">Real milliseconds for a step: services take their time, silence needn't.</param>
    static void Enter(Func<Task<Uri?>> services, int pace)
    {
        Start.Register(services);
        GameVars.SCENE_PREGAME = "a city";
        Scenes.Load(Start.Name);
        Wait(() => ClientNetworkManagerNew.Instance is { HasArrived: true }, pace);
        Assert.Equal("a city", Scenes.Current);
    }

    static void Wait(Func<bool> holds, int pace = 33)
    {
        for (var end = DateTime.UtcNow.AddSeconds(60); !holds(); Thread.Sleep(pace))
        {
            Assert.True(DateTime.UtcNow < end, $"Still at stage {LoadingScreenController.currentStage}.");
            World.Turn();
        }
    }

    /// <summary>New services, with accounts of their own.</summary>
    static void WithServices(Action<Func<Task<Uri?>>> play)
    {
        var before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-{Guid.NewGuid():N}");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            var port = LocalServicesTests.FreePort();
            play(() => Task.Run(() => LocalServices.Find(port, 10, "--lobby-port", $"{RoomStarter.AnyPort()}")));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            Remove(folder);
        }
    }

    /// <summary>The services believe no match that took no time. So his last one lies back as long as this one took.</summary>
    static void HavePlayed(TimeSpan time) => Change(account => account.LastPlayed -= time);

    static int HeldByServices() => Change(account => account[Currency.Soft]);

    static T Change<T>(Func<Account, T> change) => Task.Run(async () =>
    {
        var file = Directory.GetFiles(Environment.GetEnvironmentVariable("XDG_DATA_HOME")!, "services.db", SearchOption.AllDirectories).Single();
        await using var store = await Store.Open(file);
        return await store.Change(AccountUserLoginData.Instance.playerID, change);
    }).Result;

    /// <summary>The services go on until they notice that nobody needs them, and may be writing.</summary>
    static void Remove(string folder)
    {
        for (var tries = 0; Directory.Exists(folder) && tries < 5; tries++)
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
    }

    [Fact]
    public void With_services_the_player_has_an_account_and_after_three_matches_he_finds_others() => WithServices(find =>
    {
        Enter(find, pace: 33);
        var account = AccountUserLoginData.Instance;
        Assert.Equal((1, "Player1", 300, 30, false), (account.playerID, account.nickName, account.Soft, account.hard, account.offlineMode));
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
        Assert.InRange(account.Soft, 300 + 3 * 15, 300 + 3 * (15 + 2 * 27)); // a match that has no end pays 15, and each of its two cards may be gold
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
        Wait(() => account is { offlineMode: false, Soft: 300 });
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

    /// <summary>At his address somebody makes accounts without end, and the services let in first who asks again.</summary>
    [Fact]
    public void A_newcomer_who_is_refused_asks_again_by_himself() => WithServices(find =>
    {
        var refusal = new Json { ["error"] = new Json { ["code"] = (int)Reason.TooOften } };
        using var line = new LosingLine($"{find().Result}", $"{refusal}", LogIn.Name);
        Enter(() => Task.FromResult<Uri?>(new(line.Address)), pace: 33);
        Assert.Equal((1, false, false), (line.Lost, AccountUserLoginData.Instance.offlineMode, MessageBox.instance.OrNull() is { IsActive: true }));
    });

    /// <summary>Who runs services sees what his visitors log in with. It opens their accounts with him, and nobody else's.</summary>
    [Fact]
    public void Each_operator_sees_another_secret_of_a_player()
    {
        const string own = "0123456789abcdef0123456789abcdef";
        string At(string address, string key = "") => DeviceSecret.For(own, new(address), key);

        string[] all = [At("https://play.example/"), At("https://other.example/"), At("http://192.168.77.5:14280/", "ann"), At("http://192.168.77.5:14280/", "bob"),
            At("http://127.0.0.1:14280/", "ann"), own];
        Assert.Equal(6, all.Distinct().Count()); // nobody is told what they are made of
        Assert.All(all, secret => Assert.Matches("^[0-9a-f]{32}$", secret));
        Assert.Equal(all[0], At("https://play.example:14280/", "a new key"));
        Assert.Equal(all[2], At("http://192.168.77.6:14280/", "ann")); // tomorrow's address of the same machine
        Assert.Equal(all[4], At("http://localhost:15000/"));
    }

    /// <summary>A list of regions may name anybody's key. Only a lobby that has it says where the account is that goes with it.</summary>
    [Fact]
    public void In_a_local_network_nobody_gets_what_belongs_to_another_operator() => WithServices(find =>
    {
        Enter(find, pace: 33);
        var (client, real, dialled) = (ClientNetworkManagerNew.Instance!, GameVars.BASE_URL, "http://192.168.77.5:14280/");
        GameVars.REGION_CONFIGS = [dialled + "servers.json"];
        var atAddress = DeviceSecret.ByAddress;
        Assert.NotEqual(atAddress, DeviceSecret.Here);
        GameVars.BASE_URL = dialled; // no lobby has been heard there
        Assert.Equal(atAddress, DeviceSecret.Here);

        // Who began while it was silent is known when it is heard.
        (GameVars.BASE_URL, var made) = (real, 0);
        PHPCommunicator.SendAs(null, new LogIn { id = atAddress, deviceID = atAddress, type = "device", info = "", version = GameVars.version, deviceModel = "" },
            login => made = login.player_data["userID"].Int, (answer, _) => Assert.Fail(answer));
        Wait(() => made > 0);
        client.login();
        Wait(() => AccountUserLoginData.Instance.playerID == made);
    });

    /// <summary>Whatever else is forgotten: a killed program hasn't kept its last settings, and a word of the console clears them.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_keeps_his_account_without_his_settings(bool isOlder) => WithServices(_ =>
    {
        const string made = "0123456789abcdef0123456789abcdef";
        if (isOlder)
            Preferences.SetSecret("DEVICE", made);
        var shown = DeviceSecret.Here;
        Preferences.Clear();
        Assert.Equal((shown, isOlder), (DeviceSecret.Here, shown == made));
    });

    /// <summary>His account may stand with other services: he becomes nobody else without a word.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Whom_the_services_do_not_know_any_more_is_asked(bool begins) => WithServices(find =>
    {
        Preferences.SetInt("hasAccount", 1);
        Start.Register(find);
        GameVars.SCENE_PREGAME = "a city";
        Scenes.Load(Start.Name);
        Wait(() => MessageBox.IsAsking);
        Assert.Equal(0, AccountUserLoginData.Instance.playerID);
        if (begins)
            MessageBox.instance!.AnswerYES();
        else
            MessageBox.instance!.AnswerNO();
        Wait(() => ClientNetworkManagerNew.Instance is { HasArrived: true });
        Assert.Equal((begins ? 1 : 0, !begins), (AccountUserLoginData.Instance.playerID, AccountUserLoginData.Instance.offlineMode));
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
    [Fact]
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
        Assert.Equal((answers ? "us" : "eu", answers), (panel.Region?.region, IsCalledNearest()));
        new Script().Click(answers ? "eu" : "us").Finish();
        Assert.Equal((answers ? "eu" : "us", false), (panel.Region?.region, IsCalledNearest()));
        lobby?.Close(0);

        bool IsCalledNearest() => panel.Below<Label>().Any(label => label.Key == "region_about");
    }

    static void WithList(string? list, Action<Func<Task<Uri?>>> play)
    {
        using var listener = new HttpListener();
        var address = $"http://127.0.0.1:{LocalServicesTests.FreePort()}/";
        if (list is not null)
        {
            listener.Prefixes.Add(address);
            listener.Start();
            _ = Answer();
        }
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
