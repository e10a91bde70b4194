using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// From the first window to the lobby: finds the services, reads which regions there are, settles on one and goes there.
/// Whatever doesn't answer, the player gets into the city: then the program's own documents serve.
/// </summary>
public sealed class StartProcess : Component
{
    public const string statusActive = "active", statusInactive = "inactive", statusUpdate = "update", statusMaintenance = "maintenance";

    /// <summary>So many steps lead into the city.</summary>
    public const int stages = 7;

    /// <summary>Seconds for the services of this machine to stand, as a first start takes some; and between two looks whether somebody answers now.</summary>
    const float patience = 20, pause = 30;

    /// <summary>Seconds after which an address counts as away.</summary>
    const float silence = 8;

    /// <summary>One lost answer doesn't make a player start without all that is his.</summary>
    const int moreTries = 2;
    const float shortPause = 0.5f;

    /// <summary>Finds the services, or starts them; null where they are known already.</summary>
    public Func<Task<Uri?>>? FindServices { get; init; }

    /// <summary>Takes the panels that ask or tell something.</summary>
    public required Canvas Screen { get; init; }

    /// <summary>Somebody answers with a certificate that this machine doesn't trust.</summary>
    public bool IsDistrusted { get; private set; }

    /// <summary>The services are there, but let nobody in: they are closed, or want a newer version.</summary>
    public bool HasAnswer => serversInfoList.servers.Count > 0 && !IsOpen;

    /// <summary>A question is open: nothing is on its way.</summary>
    public bool IsAsking { get; private set; }

    public ServerList serversInfoList { get; private set; } = new();
    public ClientNetworkManagerNew clientNetworkManager => ClientNetworkManagerNew.Instance!;

    public static StartProcess? Instance => World.Only<StartProcess>();

    public Region? GetSelectedRegion() => serversInfoList.GetServerForRegion(GameVars.version, PrefManager.GetCurrentRegion());

    protected override void Started()
    {
        base.Started();
        SetEvent(APPINITIALIZED);
        Try(DeviceInfo.SetupDeviceData, "TOLV AWAKE BLOCK 4 ", 104);
        Try(() => Run(FindRegion()), "TOLV START - FETCH SERVERS  ", 202);
    }

    /// <summary>The player reads the number of a step that fails, and the others go on.</summary>
    static void Try(Action step, string name, int code)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error($"{name}{error}");
            SetEvent(name, error.StackTrace ?? "");
            MessageBox.Show(MessageBox.Type.Info, "ERROR", $"ERROR CODE {code}");
        }
    }

    IEnumerator<Wait> FindRegion()
    {
        yield return Run(FetchServers());
        if (serversInfoList.servers.Count > 0)
            Settle();
        else
            PlayAlone();
    }

    IEnumerator<Wait> FetchServers()
    {
        if (FindServices is not null)
        {
            var (found, end) = (SeekServices()!, Clock.Real + patience);
            yield return Wait.Until(() => found.IsCompleted || Clock.Real > end);
            if (found.IsCompletedSuccessfully && found.Result is { } address)
                (GameVars.REGION_CONFIGS, GameVars.SERVER_HEALTH_CHECK) = ([$"{address}servers.json"], $"{address}healthcheck.json");
            else
                GameVars.REGION_CONFIGS = [];
        }
        if (GameVars.REGION_CONFIGS.Count > 0)
            Run(CheckServerHealth());
        SetEvent(GETSERVERSLIST);
        foreach (var address in GameVars.REGION_CONFIGS)
        {
            var (call, end) = (Http.Get($"{address}?t={Chance.Value}"), Clock.Real + silence);
            yield return Wait.Until(() => call.IsDone || Clock.Real > end);
            for (var left = moreTries; left > 0 && IsLost(call) && Clock.Real < end; left--)
            {
                yield return Wait.RealSeconds(shortPause);
                call = Http.Get($"{address}?t={Chance.Value}");
                yield return Wait.Until(() => call.IsDone || Clock.Real > end);
            }
            if (call.Status == 200 && Read(call))
            {
                SetEvent(SERVERSINFORECIEVED, address);
                yield break;
            }
            SetEvent(GETSERVERSLISTERROR, address);
            Log.Warning($"{address}: {(call.Status == 0 ? call.Error : call.Status)}");
            IsDistrusted = call.IsDistrusted;
        }
        Log.Warning("No internet connection!!!");
    }

    static bool IsLost(HttpCall call) => call is { IsDone: true, IsDistrusted: false, HasNoAnswer: true };

    /// <summary>Looks for services. Those of this machine may have ended: then new ones begin.</summary>
    public Task<Uri?>? SeekServices() => search = search is { IsCompleted: false } ? search : FindServices?.Invoke();
    Task<Uri?>? search;

    /// <summary>For the log: who can read a list of servers, can play.</summary>
    static IEnumerator<Wait> CheckServerHealth()
    {
        var call = Http.Get(GameVars.SERVER_HEALTH_CHECK);
        yield return call;
        Log.Info(call.Status == 200 ? "start - Server health OK" : "start - Server health NOT OK");
    }

    /// <summary>An answer that is no list of servers counts as none.</summary>
    bool Read(HttpCall call)
    {
        try
        {
            var document = Json.Parse(call.Text);
            if (!document["servers"].IsArray)
                return false;
            serversInfoList = Records.Read<ServerList>(document);
            serversInfoList.StandAt(new(new Uri(call.Address), "."));
            StoreUtils.Address = serversInfoList.store_url;
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    void Settle()
    {
        if (KnownRegion is { } known && (Regions.Count == 1 || !PrefManager.GetActionFlag(PrefManager.kIsRegionSilent)))
            Enter(known);
        else
            AskForRegion();
    }

    void AskForRegion() => Ask(new ConnectWithFacebook(Enter, serversInfoList, PlayAlone));

    /// <summary>The one chosen before, or the only one: no choice, no question.</summary>
    Region? KnownRegion =>
        GetSelectedRegion() is { ip: not "" } known ? known : Regions is [var only] ? only : Regions.Find(region => region.region == wanted);

    List<Region> Regions => serversInfoList.GetRegionsForBuild(GameVars.version);

    /// <summary>That region, or any where none is known.</summary>
    bool IsOpen => (KnownRegion is { } his ? [his] : Regions).Exists(region => region.status_android == statusActive);

    /// <summary>The region that the player has chosen although it was closed.</summary>
    string wanted = "";

    void Ask(BasePanel panel)
    {
        IsAsking = true;
        Screen.Put(panel);
    }

    void Enter(Region region)
    {
        if (region.status_android != statusActive)
        {
            wanted = region.region;
            var notice = new NewsPanel(region.status_android == statusUpdate, PlayAlone, Regions.Exists(other => other.status_android == statusActive) ? AskForRegion : null);
            Ask(notice);
            Run(WaitAt(notice));
            return;
        }
        if (GameVars.customServer)
        {
            GameVars.heroName = "Player";
            return;
        }
        Load();
        Join(region);
    }

    /// <summary>It may be over while he still reads it.</summary>
    IEnumerator<Wait> WaitAt(NewsPanel notice)
    {
        Region? open = null;
        while (open is null)
        {
            yield return Wait.RealSeconds(pause);
            if (notice.isDisplayed)
                yield return Run(FetchServers());
            if (!notice.isDisplayed)
                yield break;
            open = Regions.Find(region => region.region == wanted && region.status_android == statusActive);
        }
        notice.showHide(false);
        Enter(open);
    }

    void Join(Region region)
    {
        // Another region knows nothing of this one's log-ins.
        if (PrefManager.GetCurrentRegion() != region.region)
            PrefManager.ClearToken();
        PrefManager.SetCurrentRegion(region.region);
        (GameVars.configVars, GameVars.allJsons) = (null, null); // it has its own
        Preferences.Save();
        Log.Info($"Ping for this region is: {region.ping}");
        SetEvent(LATENCYINITIAL, StatsGatheringMechanism.LatencyGroup(region.ping));
        var lobby = clientNetworkManager.lobbyCommunicator;
        (lobby.lobbyIP_remote, lobby.lobbyKey_remote) = (region.ip, region.key);
        GameVars.BASE_URL = region.base_url;
        clientNetworkManager.connectToLobby();
    }

    void PlayAlone()
    {
        GameVars.BASE_URL = ""; // no region, no backend
        Load();
        clientNetworkManager.GoOffline();
        Run(LookAgain());
    }

    /// <summary>A player without services gets his account as soon as somebody answers, but not in the midst of a match, a battle or a lesson.</summary>
    IEnumerator<Wait> LookAgain()
    {
        do
        {
            yield return Wait.RealSeconds(pause);
            yield return Run(FetchServers());
        }
        while (!IsOpen);
        yield return Wait.Until(() => clientNetworkManager.PlayerStatus == LobbyPlayerInfo.Status.Pregame);
        if (KnownRegion is { } known)
            Join(known);
        else
            new Canvas("region") { Order = Theme.OverAll - 3 }.Put(new ConnectWithFacebook(JoinIfOpen, serversInfoList, () => { })
            {
                Back = new() { Fill = Colour.Black.With(0.45f), Corner = 0 }, CatchesPointer = true,
            });
    }

    void JoinIfOpen(Region region)
    {
        if (region.status_android == statusActive)
            Join(region);
        else
            Run(LookAgain());
    }

    void Load()
    {
        IsAsking = false;
        LoadingScreenController.Initialize(stages);
        LoadingScreen.Show(isClear: true);
    }
}
