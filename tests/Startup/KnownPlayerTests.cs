using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>By what services know a player who starts, and nobody else.</summary>
public sealed class KnownPlayerTests : Starting
{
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
}
