using Ruckus.Engine;

namespace Ruckus.Game;

// The way into the city: configuration, balance bundle, log-in. Without a lobby the program's own documents serve.
partial class ClientNetworkManagerNew
{
    /// <summary>Seconds after which a lobby that says nothing counts as away, and between two tries to get it back.</summary>
    const float patience = 15, pause = 10, shortPause = 3;

    public string configFile = "OFFLINE/config", allJsonsFile = "OFFLINE/alljsons";

    /// <summary>The bundle's two sets of numbers, as text.</summary>
    public string? vars, vars_test;

    /// <summary>The player has been in the city: from now on a lost lobby is no reason to begin anew.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>Some see a battle before the town. It needs no lobby.</summary>
    bool IsOnTheWay => !HasArrived && GameManager4AutoBattler.Instance == null;

    void lobbyConnected()
    {
        Note("CNM.lobbyConnected");
        PrefManager.SetActionFlag(PrefManager.kIsRegionSilent, false);
        Load();
        TellStatuses();
        TellAnswers();
        LoadingScreenController.StageCompleted();
        After(patience, () =>
        {
            if (GameVars.allJsons is null)
                lobbyFailedConnect();
        });
    }

    /// <summary>The lobby's documents take the place of the program's own.</summary>
    void Load()
    {
        if (GameVars.offline)
            (GameVars.configVars, GameVars.allJsons) = (null, null);
        GameVars.offline = false;
        loadConfig();
    }

    void lobbyReConnected()
    {
        Note("CNM.lobbyReConnected");
        PrefManager.SetActionFlag(PrefManager.kIsRegionSilent, false);
        if (IsOnTheWay || AccountUserLoginData.IsOffline && At == Whereabouts.Town)
            Load(); // it was lost on the way, or never there
        // Meanwhile a match may have been booked, or the services may have become newer than this program. Who knows that hears it when he wants something.
        if (HasArrived && At == Whereabouts.Town && Get<LoginManager>() is { } login && (connectingToServer || !login.IsOutdated))
        {
            AccountUserLoginData.Instance.ForgetPurse();
            login.SoftLogin();
            Friends.readFriends(failed: () => { }); // some may have come or gone
            GetOnlinePlayers(); // a lobby that has begun anew tells only who has asked it
        }
        if (connectingToServer)
            MessageBox.ForceHide(); // nobody answers what the old link was asked
        GameVars.offline = connectingToServer = false;
        getLobbyPlayerStatus(Own);
        TellStatuses();
        OnAnswerRefused?.Invoke(); // what the old link was told last may never have arrived
        TellAnswers();
        if (cardsTold is not null)
            lobbyCommunicator.RequestStatus(GameVars.playerID); // the first question may have got lost
        // A lobby that has started anew knows nothing of the search.
        if (IsWaitingInArena)
            afterLoadLevelCommand?.Execute();
    }

    void lobbyFailedConnect()
    {
        Note(nameof(lobbyFailedConnect));
        if (IsOnTheWay)
        {
            PrefManager.SetActionFlag(PrefManager.kIsRegionSilent, true);
            GoOffline();
        }
        Run(SeekLobby());
    }

    IEnumerator<Wait> SeekLobby()
    {
        // Players who wait for a match get it only from there. A battle may stand still meanwhile.
        yield return Wait.RealSeconds(IsWaitingInArena ? shortPause : pause);
        if (lobbyCommunicator.Peer is not null)
            yield break;
        _ = StartProcess.Instance?.SeekServices();
        reconnectLobby();
    }

    /// <summary>The same way with the program's own documents. The backend may still answer.</summary>
    public void GoOffline()
    {
        if (GameVars.offline)
            return;
        GameVars.offline = true;
        loadConfig();
        LoadingScreenController.StageCompleted();
    }

    public void loadConfig()
    {
        Note("send loadConfigRequest");
        if (GameVars.offline)
            Use(configFile, "No config file in Resources!!!", loadConfigResponse);
        else if (GameVars.configVars is { Length: > 0 })
            startConfig();
        else
            lobbyCommunicator.loadConfig();
    }

    [Message(Sender.Server)]
    void loadConfigResponse(string text)
    {
        Note(nameof(loadConfigResponse));
        GameVars.configVars = text;
        LoadingScreenController.StageCompleted();
        startConfig();
    }

    public void startConfig()
    {
        if (GameVars.configVars is not { Length: > 0 } text)
        {
            Log.Error("NO config file!!!");
            return;
        }
        var region = GameVars.BASE_URL;
        LoadVars.Apply("config.json", text, GameVars.initConfig);
        if (GameVars.offline || GameVars.BASE_URL == "")
            GameVars.BASE_URL = region; // nobody leads elsewhere
        DeviceSecret.Believe(lobbyCommunicator.ProvenKey, GameVars.INTERNAL_URL);
        loadAllJsons();
    }

    public void loadAllJsons()
    {
        Note(nameof(loadAllJsons));
        if (GameVars.offline)
            Use(allJsonsFile, "No alljsons file in Resources!!!", loadAllJsonsResponse);
        else if (GameVars.allJsons is { Length: > 0 })
            parseAllJsons();
        else
            lobbyCommunicator.loadAllJsons();
    }

    /// <summary>Keeps the lobby's documents in one line of a file, for whoever wants to ship them.</summary>
    public static void writeAllJsonsToFile(string text) => Files.Write("Resources/OFFLINE/allJsons.txt", $"{text}\n");

    public void ForceLoadAllJsons() => lobbyCommunicator.loadAllJsons();

    [Message(Sender.Server)]
    void loadAllJsonsResponse(string text)
    {
        Note("Parse loadAllJsonsResponse, t =");
        GameVars.allJsons = text;
        lobbyCommunicator.loadPassives();
        parseAllJsons();
    }

    void parseAllJsons()
    {
        Log.Info($"parseAllJsons\nRegion: {PrefManager.GetCurrentRegion()}");
        Json bundle;
        try
        {
            bundle = Json.Parse(GameVars.allJsons);
        }
        catch (FormatException error)
        {
            Log.Error($"The lobby's documents: {error.Message}");
            GameVars.allJsons = null;
            lobbyFailedConnect(); // as good as none
            return;
        }
        (vars, vars_test) = (bundle["vars"].ToString(), bundle["vars_test"].ToString());
        LoadVars.Apply("vars", defaultRoomType == GameRoomType.RoomType.liveArena ? vars : vars_test, GameVars.configVarsFromJSON);
        LoadingScreenController.StageCompleted();
        documents = GameVars.offline ? "" : null; // the program's own aren't those of any services
        if (HasArrived && !AccountUserLoginData.IsOffline)
            Get<LoginManager>()!.SoftLogin(); // he is logged in, and all pages read the tables anew
        else
            login();
    }

    /// <summary>By which documents the program goes, as the services call them. The first record after they were read tells it.</summary>
    string? documents;

    /// <summary>The owner may have changed prices and rules since this program was started: who is in the town shall read those that he pays.</summary>
    internal void CompareDocuments(string told)
    {
        documents ??= told;
        if (told == documents || At != Whereabouts.Town || !lobbyCommunicator.connectedToLobby)
            return;
        (GameVars.configVars, GameVars.allJsons) = (null, null);
        loadConfig();
    }

    public void login() => Get<LoginManager>()!.LoginMobile();

    /// <summary>The backend doesn't know the token any more.</summary>
    public void Unauthorized()
    {
        Log.Info("UNAUTHORIZED");
        PrefManager.ClearToken();
        Get<LoginManager>()!.Unauthorized();
    }

    static void Use(string resource, string missing, Action<string> use)
    {
        if (Resources.Text(resource) is { } text)
            use(text);
        else
            Log.Error(missing);
    }

    [Message(Sender.Server)] void loadVarsResponse(string text) => GameVars.configVarsFromJSON(text);

    /// <summary>Rooms go by these too.</summary>
    [Message(Sender.Server)]
    void loadPassivesResponse(string text)
    {
        GameVars.passivesVars = text;
        PassivesInfoUI.ReadPassiveString();
    }

    [Message(Sender.Server)]
    void getVersion(string version)
    {
        Log.Info($"version: {version}");
        if (version == GameVars.version)
            defaultRoomType = GameRoomType.RoomType.liveArena;
        else if (defaultRoomType == GameRoomType.RoomType.liveArena)
            return;
        loadConfig();
    }
}
