using System.Text.RegularExpressions;
using Ruckus.Engine;

namespace Ruckus.Game;

public readonly record struct FieldPair(string KeyName, string FieldValue);

/// <summary>Sends any request to the services, and writes down what comes back.</summary>
public sealed partial class PHPCommunicatorTest : Component
{
    public string requestName = "";
    public List<FieldPair> fields = [];

    /// <summary>The last answer, for the screen.</summary>
    public string Answer { get; private set; } = "";

    public void TestRequestPOST(bool token)
    {
        var table = Begin("Request sent! fields:");
        if (token)
            PHPCommunicator.SendRequest(requestName, table, Callback);
        else
            PHPCommunicator.SendRequestWithoutToken(requestName, table, Callback);
    }

    public void TestRequestGET(bool token)
    {
        var table = Begin("Request sent!");
        if (token)
            PHPCommunicator.SendRequestGET(requestName, table, Callback);
        else
            PHPCommunicator.SendRequesGETtWithoutToken(requestName, table, Callback);
    }

    /// <summary>Values stay out of the log: some are secrets.</summary>
    Dictionary<string, object?> Begin(string told)
    {
        var names = string.Join(", ", fields.Select(field => field.KeyName));
        Log.Info($"{Mark("SENT")}{told} {names}");
        return fields.GroupBy(field => field.KeyName).ToDictionary(same => same.Key, object? (same) => same.Last().FieldValue);
    }

    /// <summary>Whoever has the token that a log-in brings can play as that player, so it stays out of the log too.</summary>
    public void Callback(string reply)
    {
        Answer = reply;
        Log.Info(Mark("RESULT") + Token().Replace(reply, "..."));
    }

    [GeneratedRegex("(?<=\"token\":\\s*\")[^\"]+")]
    private static partial Regex Token();

    static string Mark(string what) => $"<color=orange>[PHP TEST <{what}>]: </color>";
}

/// <summary>Asks the services whether there is something new.</summary>
public sealed class LeagueTest : Component
{
    const string request = "checkUpdate";

    protected override void Enabled() => PHPCommunicator.SendRequest(request, [], reply => Log.Info($"Reply: {reply}"));

    /// <summary>By the older form.</summary>
    public void readLeagueTest() => PHPCommunicator.SendForm(request, [], reply => Log.Info($"Reply: {reply}"));
}

/// <summary>Fetches a page of the web, and writes it down.</summary>
public sealed class testphpFB : Component
{
    public string address = "";

    protected override void Created() => PHPCommunicator.SendRequestCustomURL(address, [], page => Log.Info($"www response:\n{page}"));
}

/// <summary>Loads all heroes in one scene, and puts them in a row in the next.</summary>
public sealed class TestHeroLoader : Component
{
    public const string First = "TestLoadHeros", Next = "test2";

    static readonly List<HeroSkinPair> all = [.. GameVars.AllHeroes.Select(hero => new HeroSkinPair(hero, 0))];

    public void Load() => HeroLoader.instance?.LoadHeroPrefabs(all, () => SceneSwitcher.Instance?.SwitchScene(Next, withInterscene: true));

    public void ReloadFirstScene() => SceneSwitcher.Instance?.SwitchScene(First, withInterscene: true);

    public void InstantiateHeroes()
    {
        foreach (var hero in all)
            if (HeroLoader.instance?.GetHeroPrefab(hero) is { } template)
                template.Make(Transform).Transform.LocalPosition = new((int)hero.heroType, 0, 0);
    }

    /// <summary>Those who stand there stay.</summary>
    public void Unload() => HeroLoader.instance?.UnloadAll();
}

/// <summary>A server of the old list. A click asks to be let in.</summary>
public sealed class ButtonJoinGameIndividual : Button
{
    public ButtonJoinGameIndividual(ServerData host, ClientNetworkManagerNew client) : base(host.serverName) => Clicked = () =>
    {
        Log.Info("JEEEJ!");
        client.sendJoinGameServerRequest(host.serverEndPoint, "");
        GameVars.hostName = host.serverName;
    };
}
