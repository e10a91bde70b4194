using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes something that all peers see, anywhere on the ground around the middle.</summary>
public sealed class testNetworkInstantiate : testKey2Action
{
    public Template? networkObject;
    public float radius = 10;

    public override void Execute()
    {
        if (networkObject is not null)
            Utils.NetworkCreate(networkObject, (Chance.InSphere() * radius) with { Y = 0 }, Quaternion.Identity);
    }
}

/// <summary>Goes when the connection goes, and says so.</summary>
public sealed class testOnNetworkDestroy : Component
{
    protected override void Enabled() => Engine.Network.Ended += Disconnected;
    protected override void Disabled() => Engine.Network.Ended -= Disconnected;
    protected override void Destroyed() => Log.Info($"Destroy: {Object}");

    void Disconnected(Ending reason)
    {
        Log.Info($"disconnected from server (mode: {reason}");
        Object.Destroy();
    }
}

/// <summary>A figure that walks where one clicks.</summary>
public sealed class testSimplePlayer : Component
{
    const float far = 1000;

    public Transform? followAgent;
    public Agent agent = null!;

    protected override void Frame()
    {
        if (!Input.WentDown(MouseButton.Left) || Camera.Main is not { } camera)
            return;
        var (from, way) = camera.ScreenRay(Input.Pointer);
        if (!Touch.Ray(from, way, far, Layers.All, out var hit))
            return;
        if (!agent.WalkTo(hit.Point))
            Log.Info("can't set destination point");
        else if (followAgent is not null)
            followAgent.Position = hit.Point;
    }
}

/// <summary>The way to the direct client: alone, or in a room on this machine or another one.</summary>
public sealed class testStartGame : Component
{
    public testNetworkClient networkClient = null!;

    /// <summary>With a port after a colon, if it isn't the usual one.</summary>
    public string localServerIP = "localhost", remoteServerIP = "";
    public Element? panel;

    protected override void Started() => panel.OrNull()?.SetActive(true);

    public void OnOfflineMode()
    {
        panel.OrNull()?.SetActive(false);
        GameVars.DEBUG = true;
    }

    public void OnLocalServer() => Join(localServerIP);
    public void OnRemoteServer() => Join(remoteServerIP);

    void Join(string address)
    {
        GameVars.DEBUG = false;
        (networkClient.ipAddress, networkClient.port) = Link.Place(address, GameRoom.Port);
        networkClient.ConnectToServer();
        panel.OrNull()?.SetActive(false);
    }
}

/// <summary>The program's version, for those who look after the game.</summary>
public sealed class testVersion : Label
{
    public testVersion()
    {
        Log.Info($"Region: {PrefManager.GetCurrentRegion()}");
        Style = Theme.Small;
        Text = GameVars.version;
        SetActive(AccountUserLoginData.IfAny is not null && AccountUserLoginData.IsVipOrAdmin);
    }
}

/// <summary>What it would do belongs to others now; it keeps its settings.</summary>
public sealed class testReloadScene : testKey2Action
{
    public static string prevScene = "";

    public string scene = "emptyScene";
    public GameManager? gameManager;
    public Key backKey = Key.Backspace;
    public bool wSHIFT, wCTRL;
}
