using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What only shows between a room and its players.</summary>
public static class RoomTrials
{
    /// <summary>A practice yard that <c>./play host --scene</c> opens.</summary>
    public const string Yard = "network";

    /// <summary>The way into a room by its address, or to the practice yard.</summary>
    internal static void Direct()
    {
        var panel = new TrialPanel("direct") { Back = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 } };
        panel.Put(new MessageBox());
        WayToMatch.Home = WayToMatch.Square;
        var client = testNetworkClient.instance ?? new SceneObject("test client").Add<testNetworkClient>();
        var address = new InputField { Name = "address", Text = client.port == GameRoom.Port ? client.ipAddress : $"{client.ipAddress}:{client.port}" };
        GameVars.hero4DEBUG = GameVars.TypeOfHero.butcher;
        var start = new Column { Name = "start", Dock = Dock.Centre, Position = new(-120, 0), Width = 360, Gap = 10, Padding = 16, Back = Theme.Panel };
        var test = panel.Add(new testStartGame { networkClient = client, panel = client.canvas = panel.Put(start) });
        start.Children =
        [
            new Button("Alone") { Name = "alone", Style = Theme.Quiet, Clicked = () =>
            {
                test.OnOfflineMode();
                LocalMatch.Begin(GameVars.hero4DEBUG);
                Scenes.Load(Practice.Name);
            } },
            new Button("The room on this machine") { Name = "local", Clicked = test.OnLocalServer },
            new Label("or the one at") { Style = Theme.Body },
            address,
            new Row
            {
                Gap = 8,
                Children =
                [
                    Way("play", test.OnRemoteServer), Way("come back", client.ReconnectToServer), Way("watch", client.SpectateServer)
                ],
            },
            new Toggle { Name = "bots", Text = "with nine bots, at once", IsOn = client.bringsBots, Changed = on => client.bringsBots = on },
        ];

        Button Way(string name, Action go) => new(name) { Name = name, Grow = 1, Style = Theme.Quiet with { Text = Theme.Body }, Clicked = () =>
        {
            test.remoteServerIP = address.Text;
            var parts = address.Text.Split(':');
            (client.ipAddress, client.port) = (parts[0], int.TryParse(parts.ElementAtOrDefault(1), out var port) ? port : GameRoom.Port);
            go();
        } };
    }

    /// <summary>Neither end knows the game. One window opens the door, another one knocks.</summary>
    internal static void Door()
    {
        Engine.Network.StayOnThisMachine();
        var panel = new TrialPanel("door") { Back = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 } };
        SceneObject? end = null;
        panel.With("open", () => Become("server", place => place.Add<testEmptyServer>()))
            .With("knock", () => Become("client", place => place.Add<testEmptyClient>()))
            .With("close", () => Become("nobody", _ => { }))
            .Telling(() => Engine.Network.IsConnected ? "connected" : "no connection");

        void Become(string name, Action<SceneObject> add)
        {
            end.OrNull()?.DestroyNow(); // it stops the line as it goes, also one that has begun meanwhile
            Engine.Network.Stop();
            add(end = new(name));
        }
    }

    /// <summary>The practice yard, where what is saved, made and lost goes over the line.</summary>
    internal static void Network()
    {
        LoadVars.loadVars();
        if (!Engine.Network.IsConnected)
            LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Practice.Build();
        var things = new SceneObject("things");
        Making.SeenByAll(things);
        var store = things.Add<testSaveRestoreNetwork>();
        var maker = things.Add(new Maker { Test = things.Add(new testNetworkInstantiate { networkObject = PowerUps.Box }) });
        var witness = new SceneObject("witness");
        witness.Prop("barrel", new(-3, 0, -6));
        witness.Add<testOnNetworkDestroy>();
        if (NetworkUtils.IsServer)
            return;
        var restore = things.Add(new testRestoreState { testSaveRestoreNetwork = store });
        new TrialPanel(Yard).With("my hero as the room knows him", () =>
        {
            restore.gameManager = store.gameManager = GameManager.Instance;
            store.actor = GameManager.Instance.OrNull()?.playerHeroInfo;
            restore.Execute();
        }).With("a box for everybody", maker.Ask)
            .Telling(() => NetworkUtils.IsClient ? "" : "There is no room. ./play host --scene network opens one, and ./play --join leads there.");
    }

    /// <summary>Only the room makes things; players ask it to.</summary>
    sealed class Maker : NetworkBehaviour
    {
        public required testNetworkInstantiate Test { get; init; }

        public void Ask()
        {
            if (NetworkUtils.IsClient)
                Call(nameof(Make), To.Server);
            else
                Make();
        }

        [Remote(From.Anyone)]
        void Make() => Test.Execute();
    }
}
