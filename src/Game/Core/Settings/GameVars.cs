using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The one record of settings and match state that the whole game reads. Everything starts from the values written here;
/// the configuration and balance documents, the lobby, the log-in and the menus change some of them. Nothing is saved back.
/// </summary>
public static partial class GameVars
{
    // ---- build, device and run

    public static string version { get; private set; } = "build 1.2.2.20210513.2";

    /// <summary>Key of the screen-recording service; without one it stays off.</summary>
    public static readonly string smartlookKey = "";

    [SetBy("ClientNetworkManagerNew")]
    public static bool STANDALONE_HACK;

    /// <summary>Drag direction of the hub camera.</summary>
    public static bool horizontalLayout;

    /// <summary>Purchases made while it is set send no analytics.</summary>
    public static bool TEST_ORDER;

    /// <summary>Health bars of bots show their name and state.</summary>
    public static bool BOT_DEBUG;

    /// <summary>Seconds that the end screen of a client-built match waits for the answer to its report.</summary>
    public static int APItimeout { get; private set; } = 10;

    /// <summary>Seconds without movement after which the own hero counts as away.</summary>
    public static float AFKTimeout { get; private set; } = 10;

    public static bool ChunkedTransfer { get; private set; } = true;
    public static int targetFrameRate = 60;

    /// <summary>Seconds without a word after which the connection to the lobby counts as lost.</summary>
    public static float lobby_timeout { get; private set; } = 5;

    /// <summary>Messages a second.</summary>
    public static float NetworkFPS { get; private set; } = 30;

    public static string region = "eu";

    /// <summary>The player steers with the on-screen joystick.</summary>
    [SetBy("CommandsSetting", "HeroControls")]
    public static bool PlayerUseJoystick;

    [SetBy("CanvasScalersScript", "HubCanvas")]
    public static float UI_scaleFactor = 1;

    /// <summary>Since the program started.</summary>
    [SetBy("GameManager", "GameManager4AutoBattler")]
    public static int numberOfGamesPlayed, numberOfGamesFinished;
    [SetBy("Feedback")]
    public static bool feedbackSent;

    /// <summary>Key of a private match-me room.</summary>
    public static string roomKey = "";

    // ---- kind of match, role and rights

    [SetBy("ClientLobbyCommunicator")]
    public static bool TOURNAMENT, RANKED;

    /// <summary>For tests: the player gets a random id once the step of coming back has ended.</summary>
    public static bool cloneUser { get; private set; }

    [SetBy("ClientLobbyCommunicator")]
    public static int TOURNAMENT_OR_RANKED_TEAM_ID = -1;
    [SetBy("ChooseGamePanel", "ClientLobbyCommunicator", "ClientNetworkManagerNew", "ClientRoomCommunicator", "GameManager4AutoBattler",
        "JoinRoomPanelUI", "MatchRoom", "PlayerLeaderboardUI", "TournamentPanel", "TrainingPorgressPanel", "WayToMatch")]
    public static GameModeType gameMode = GameModeType.casual;

    /// <summary>The client runs without the lobby.</summary>
    [SetBy("ClientNetworkManagerNew", "MatchRoom")]
    public static bool offline;

    /// <summary>Local play: the deciding half and the showing half run in one process without a connection.</summary>
    [SetBy("ChooseGamePanel", "ChooseHeroPanelUINew", "ClientNetworkManagerNew", "GameManager", "GameManager4AutoBattler", "MatchRoom",
        "TrainingPorgressPanel")]
    public static bool DEBUG;

    [SetBy("GameManager")]
    public static bool TUTORIAL;

    /// <summary>Of the account, as the log-in tells it.</summary>
    [SetBy("AccountUserLoginData")]
    public static string role = "undefined";

    public static readonly bool privilege_spectate, privilege_reconnect;
    public static bool privilege_create, privilege_join;
    public static readonly bool privilege_match = true, privilege_tournament = true;
    public static readonly bool premium;

    /// <summary>Connect straight to the game server at <see cref="serverLocal"/>.</summary>
    [SetBy("ChooseGamePanel", "ClientNetworkManagerNew")]
    public static bool customServer;
    [SetBy("ClientNetworkManagerNew")]
    public static string serverLocal = "192.168.1.2";

    /// <summary>Use the lobby of the local network.</summary>
    [SetBy("ClientNetworkManagerNew")]
    public static bool playingLocally;

    // ---- switches

    public static bool wNavmesh = true, wAttack = true, wSuperAttack = true, wMinions = true, wBots = true, wEffects = true, wGold = true;
    public static bool wBigBoss = true, wBomber = true, wNPC = true, wHPbars = true, wVFX = true, wPlants = true, wUI = true;
    public static bool wZoomLimit, wSmooth = true, wDps, wReport, wGlider = true, wReconnect, wDuoMatch = true, wSpectator = true;
    public static bool wSmartlook, wFreeHero, wSpecialOffer = true, wBooster = true, wM4rbles = true, wGameQuests, wRateUs;
    public static bool wSelectiveFeatures, wAdventure, wDemo, wChooseHero, wTutorial;
    [SetBy("DisplaySettingsHelper")]
    public static bool wVignette = true;

    /// <summary>Detail level, 0 to 3.</summary>
    [SetBy("DisplaySettingsHelper")]
    public static int wAmbient = 3;

    /// <summary>Seconds of rest after which the autobot plays the own hero; off up to 1.</summary>
    public static float wAutobot;

    /// <summary>Heroes earn levels in the match.</summary>
    public static bool hero_levels = true;

    // ---- files, folders and addresses

    public static readonly string CONFIG = "config.json", VARS = "vars.json", VARSTEST = "vars_test.json", HEROVARS = "heroes.json";
    public static readonly string ACCOUNTLEVEL = "account_level.json", ITEMSJSON = "items.json", LEAGUEDECKS = "league_decks.json";
    public static readonly string SUNDAYSMASH = "sunday_smash.json", SUNDAYSMASHREWARDS = "sunday_smash_rewards.json", BANNERSJSON = "banners.json";
    public static readonly string VIDEOJSON = "video_tutorials.json", ELIXIRJSON = "elixir.json", LEAGUEVARS = "leagues.json";
    public static readonly string PASSIVES = "Passives.xml", TUTORIAL_INFO = "TutorialInfo.json", TUTORIAL_SLIDES = "images/", EVENTSPATH = "banners/events/";
    public static readonly string TIME_FORMAT = "yyyy-MM-dd HH:mm:ss";

    public static string BUNDLE_VERSION { get; private set; } = "";
    public static int BUNDLE_SIZE { get; private set; } = 200;
    public static bool ALL_SKINS_OPEN { get; private set; } = true;
    public static bool FORCE_TUTORIAL { get; private set; } = true;

    public static readonly string OBB_LOCATION = "http://127.0.0.1:7780/expansion/";
    [SetBy("StartProcess")]
    public static string SERVER_HEALTH_CHECK = "http://127.0.0.1:7780/health.json";
    public static readonly string REGION_CONFIG = "http://127.0.0.1:7780/servers.json";
    [SetBy("StartProcess")]
    public static List<string> REGION_CONFIGS = [REGION_CONFIG];
    [SetBy("ClientNetworkManagerNew", "StartProcess")]
    public static string BASE_URL = "", BASE_URL_ORIGIN = "";
    public static string INTERNAL_URL { get; private set; } = "";

    /// <summary>Where pictures and files lie; unless the configuration says otherwise, with the accounts.</summary>
    public static string ASSETS_URL { get => field is "" ? BASE_URL : field; private set; } = "";
    public static string FEEDBACK_URL { get; private set; } = "";
    public static string DISCORD_URL { get; private set; } = "";
    public static string FBGROUP_URL { get; private set; } = "";

    /// <summary>How the addresses of videos begin, up to their ids, and where that site has pictures of them.</summary>
    public static string VIDEO_URL { get; private set; } = "";
    public static string VIDEO_IMAGES_URL { get; private set; } = "";

    /// <summary>The logged-in player's key to the backend.</summary>
    [SetBy("AccountUserLoginData", "RoomLobbyLink")]
    public static string PHP_TOKEN = "";

    // ---- scenes

    public static readonly string SCENE_PRELOBBY = "Client_PreLobby", SCENE_LOADING = "Client_Loading", SCENE_GAME = "Arena3Lanes";
    public static string SCENE_PREGAME = "PreGameCity";
    public static readonly string SCENE_GAME_TEST = "Arena3LanesTest2MemoryFootprint", SCENE_LOBBY = "LobbyServer", SCENE_SERVER = "GameServer";
    public static readonly string SCENE_INTERMEZZO = "interscene", SCENE_AUTOBATTLER = "AutoBattler";
    public static readonly string SCENE_TRAININGLEVEL1 = "TutorialRodevaQuick", SCENE_TRAININGLEVEL2 = "TutorialRodeva 2", SCENE_TRAININGLEVEL3 = "TutorialRodeva 3";
    public static readonly string SCENE_DRAWINGCARDS = "preGameDrawingCardsPanel", SCENE_GAMEOVER = "GameOver", SCENE_EMPTY = "emptyScene";
    public static readonly string SCENE_SHOWCASE = "Showcase", SCENE_TESTVFX = "TestVFX";

    /// <summary>The auto-battler's demo: its two formations and the names of its players.</summary>
    public static readonly string DEMOFORMATION1 = "formation1.json", DEMOFORMATION2 = "formation2.json", DEMOPLAYER1 = "Pro Player", DEMOPLAYER2 = "Wannabe Player";

    // ---- times and matchmaking, in seconds unless told otherwise

    /// <summary>How long the client waits for the room's "getPong" before it counts the room as gone.</summary>
    public static readonly float SERVER_PONG = 3;
    public static readonly float WELCOME_TIME = 15, GAMEOVER_TIME = 2, GAMEOVERANIMATION_TIME = 5, GAMEOVERTOHOME_TIME = 55;

    /// <summary>Minutes within which the client offers to go back to a running match.</summary>
    public static readonly float RECONNECT_TIMELIMIT = 350;
    public static readonly int TIMETOSTARTTOURNAMENT = 300;
    public static int TIMETOSTARTRANKEDFIRST { get; private set; } = 300;
    public static int TIMETOSTARTRANKEDSECOND { get; private set; } = 300;
    public static int TIMETOSTARTACCEPTRANKED { get; private set; } = 300;

    /// <summary>How far apart players may be and still meet.</summary>
    public static int LEAGUELEVELTOLERANCE { get; private set; } = 15;
    public static int TROPHYPOINTSTOLERANCE { get; private set; } = 1400;
    public static readonly float WAITFORTAKEOFF = 1;
    public static int BANTIME { get; private set; } = 300;
    [SetBy("GameRoom")]
    public static float SELECTHEROTIMEOUT = 45;
    public static float UIDELAY { get; private set; } = 5;
    public static int SEARCHRETRIES { get; private set; } = 3;

    /// <summary>How long a stage of loading may last before it is reported as held.</summary>
    public static readonly float PROGRESSHOLDINCREMENT = 30;
    public static float PROGRESSHOLD { get; private set; } = 60;
    public static readonly int TIMETOSTARTFAKECASUAL = 5;

    /// <summary>Finished matches above which the auto-battler offers a rematch.</summary>
    public static int MINIMUMMATCHESFORREMATCH { get; private set; } = 10;
    public static bool ABTest { get; private set; }
    [SetBy("AccountUserLoginData")]
    public static int InGameUIvariant = 1;

    /// <summary>Milliseconds.</summary>
    public static int pingTreshold { get; private set; } = 200;

    /// <summary>The least time between two clicks that count in a match.</summary>
    public static readonly float interClick = 0.1f;

    /// <summary>Hours added to UTC for the game's reference time.</summary>
    public static float time_zone { get; private set; } = 1;

    // ---- documents

    [SetBy("ClientNetworkManagerNew", "LoadVars", "MatchRoom", "RoomLobbyLink", "StartProcess")]
    public static string? configVars, passivesVars, allJsons;
    public static Json? configJSON { get; private set; }
    public static Json? varsJSON { get; private set; }

    /// <summary>One balance entry for each kind of unit. Missing until a balance document was applied, which is how loaders tell.</summary>
    public static Dictionary<string, Json>? actorVars { get; private set; }

    public static HeroesVars? HeroesVars { get; private set; }

    [SetBy("HeroInfo")]
    public static ItemsDefinitionDAO? itemsDefinitionDAO;

    /// <summary>Null until the balance has come.</summary>
    [SetBy("AccountUserLoginData")]
    public static AutoBattlerConfiguration? autoBattlerConfiguration;

    /// <summary>The bundle's members for elixir and items, as they came.</summary>
    [SetBy("AccountUserLoginData", "HeroInfo", "MatchRoom")]
    public static string? ElixirJson, itemsDefinitionDAOResponse;

    // ---- camera, device and sound

    public static readonly bool FogOfWar, highframerate = true, highres = true;
    public static bool muteSound, muteMusic, shadows = true;

    /// <summary>The resolution chosen in the options.</summary>
    public static (int Width, int Height)? currentRes;
    public static readonly float CameraAngle = 50, CameraFOV = 40, CameraDistance = 27;
    public static float CAMERAZOOMDISTANCE { get; private set; } = 25;

    /// <summary>After a move on the minimap the camera goes back to the character.</summary>
    public static bool CameraOnTotal;

    /// <summary>Levels that hold while the player has stored none.</summary>
    public static readonly float main, enviro = -5, voices = -4, sfx, narrator = -4;
    public static float music = -7;
    public static readonly float NarratorValue = -4;

    public static readonly Dictionary<Language, string> languageSelection = new()
    {
        [Language.english] = "English", [Language.spanish] = "Spanish", [Language.serbian] = "Serbian", [Language.german] = "German",
        [Language.french] = "French", [Language.russian] = "Russian", [Language.polish] = "Polish", [Language.portuguese] = "Portuguese",
    };

    public static readonly Dictionary<Language, string> languageLocalization = Enum.GetValues<Language>()
        .ToDictionary(language => language, language => $"language_name_{language}");
}
