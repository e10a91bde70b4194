using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a player's end of the lobby can do besides what the town asks of it, and tables for when there is none.</summary>
static class LobbyTrials
{
    const string name = "lobby";

    public static void Build()
    {
        var client = ClientNetworkManagerNew.Instance ?? ClientNetworkManagerNew.Make();
        if (Uri.TryCreate(BackendTrials.Server, UriKind.Absolute, out var server))
        {
            (GameVars.BASE_URL, client.lobbyCommunicator.lobbyIP, client.lobbyCommunicator.customLobby) = ($"{server}", server.Host, true);
            Http.Get($"{new Uri(server, "servers.json")}", done: call => // the lobby may have a port of its own
            {
                if (call.Status != 200)
                    return;
                var list = Records.Read<ServerList>(Json.Parse(call.Text));
                list.StandAt(server);
                if (list.GetRegionsForBuild(GameVars.version) is [{ ip: not "" } region, ..])
                    client.lobbyCommunicator.splitLobbyIP(region.ip);
            });
        }
        var panel = new TrialPanel(name) { Back = BackendTrials.Wall };
        panel.Put(new MessageBox());
        var detour = panel.Add<Detour>();
        var told = panel.Put(new Label { Name = "told", Dock = Dock.TopLeft, Position = new(30, -100), Width = 760, HasTags = false, Style = Theme.Small });
        client.OnExtraInfoReceived = info => told.Text = string.Join(", ", info);
        panel.With("go there", client.buttonPlayGame)
            .With("what time is it there?", () => client.getLobbyTime(time => told.Text = time))
            .With("its rooms", client.refreshListOfRooms).With("watch the first room", client.spectateGame)
            .With("what a friend hears of me", client.TestSendExtraInfo2param)
            .With("its documents into a file", () => ClientNetworkManagerNew.writeAllJsonsToFile(GameVars.allJsons ?? ""))
            .With("a new star for every hero", AccountUserLoginData.Instance.SetNewLevelFormMasteryQuests)
            .With("this machine", () => told.Text = StatsGatheringMechanism.getSystemInfo())
            .With("a log-in that was kept", () =>
            {
                var login = client.Get<LoginManager>()!;
                login.loginResponse = Records.Write(AccountUserLoginData.Instance.PlayerLoginData).ToString();
                login.LoginWithResponse();
            })
            .With("the arena, once all is there", client.OnLoadingScene)
            .With("the town", () =>
            {
                detour.IsOn = false;
                panel.Add<StartFirst>();
            })
            .Telling(() => client.lobbyCommunicator.connectedToLobby
                ? $"{AccountUserLoginData.Instance.nickName} is there, and sees {client.availableServers?.Length ?? 0} rooms." : "Not there.");
    }

    /// <summary>The way into the town ends here, as long as this scene is open.</summary>
    sealed class Detour : Component
    {
        string town = "";

        protected override void Enabled() => (town, GameVars.SCENE_PREGAME) = (GameVars.SCENE_PREGAME, name);
        protected override void Disabled() => GameVars.SCENE_PREGAME = town;
    }

    /// <summary>Each press draws anew.</summary>
    public static void Tables()
    {
        var panel = new TrialPanel("sample-tables") { Back = BackendTrials.Wall };
        panel.Put(new Scroll
        {
            Dock = Dock.Left, Position = new(30, 0), Size = new(820, 560), Content = new Label { HasTags = false, Style = Theme.Small }.As(out var table)
        });
        foreach (var (what, make) in new (string, Func<string>)[]
        {
            ("plants", FakeDataJsons.MakeJsonPlants), ("lobby powers", FakeDataJsons.MakeJsonLobbyPowers), ("hero powers", FakeDataJsons.MakeHeroPowersJson),
            ("items", FakeDataJsons.MakeJsonItems), ("an adventure's begin", FakeDataJsons.makeJsonStart), ("a card", FakeDataJsons.MakeJsonCard),
            ("what a pack holds", FakeDataJsons.MakeJsonDeckContains), ("an adventure", FakeDataJsons.MakeJsonAdventure),
        })
            panel.With(what, () => table.Text = Json.Parse(make()).ToIndented());
        panel.With("a name", () => table.Text = FakeDataJsons.nameGenerator(4, 9));
    }
}
