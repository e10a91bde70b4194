using Ruckus.Engine;

namespace Ruckus.Game;

// The current room and match.
static partial class GameVars
{
    public static int MAX_NUMBER_OF_PLAYERS = 10;
    public static readonly int number_of_players;

    /// <summary>Buildings of the hub open their panels.</summary>
    public static bool IS_BUILIDNG_ENABLED { get; private set; } = true;
    public static bool isInFullScreen => Display.IsFullScreen;
    [SetBy("ClientRoomCommunicator")]
    public static bool playerIsAdminInRoom;

    /// <summary>The player chose to leave the room.</summary>
    public static readonly bool selfInterrupted;
    [SetBy("ChooseGamePanel", "ClientLobbyCommunicator", "ClientNetworkManagerNew", "ClientRoomCommunicator", "LocalMatch", "PlayerLeaderboardUI",
        "TournamentPanel", "TrainingPorgressPanel")]
    public static bool spectateMode;
    public static readonly BotDifficulty botDifficultyLevel = BotDifficulty.normal;

    /// <summary>Animation indexes of weapons that fire without one, and at once with a mere show of a strike.</summary>
    public static readonly int noAnimationIndex = 10, fakeAnimationIndex = 9;

    /// <summary>Of who sits here; for who watches that of the hero he looks at, and in a room always the same. Whose friends others are, <see cref="SideColours"/> knows.</summary>
    [SetBy("ClientNetworkManagerNew", "ClientRoomCommunicator", "CreateTeam", "GameManager", "LocalMatch", "MatchRoom", "UITutorialControl")]
    public static GameTeam gameTeam = GameTeam.TeamA;
    [SetBy("GameManager", "GameManager4AutoBattler")]
    public static GameTeam winnerTeam;
    [SetBy("ChooseHeroPanelUINew", "ClientRoomCommunicator", "CreateTeam")]
    public static TypeOfHero gameHero = TypeOfHero.undefined;

    /// <summary>The player's nickname.</summary>
    [SetBy("AccountUserLoginData", "ClientNetworkManagerNew", "ClientRoomCommunicator", "LocalMatch", "RegistrationPanel", "StartProcess")]
    public static string heroName = "unnamed";
    public static string teamName = "";
    [SetBy("AccountUserLoginData", "RegistrationPanel")]
    public static string country = "", facebookID = "";

    /// <summary>This process is the dedicated game server.</summary>
    [SetBy("ClientNetworkManagerNew", "MatchRoom")]
    public static bool isServer;
    public static readonly bool observer;
    [SetBy("AccountUserLoginData", "ClientNetworkManagerNew", "ClientRoomCommunicator", "GameManager", "LocalMatch", "ReconnectManager",
        "WayToMatch")]
    public static int playerID;

    /// <summary>Players of the room or match in the order they came.</summary>
    [SetBy("ClientRoomCommunicator", "CreateTeam")]
    public static List<PlayerInfo> playersList = [];
    [SetBy("ClientNetworkManagerNew", "ClientRoomCommunicator", "CreateTeam", "GameManager", "LocalMatch")]
    public static PlayerInfo? playerInfo;

    /// <summary>Every hero in the arena.</summary>
    [SetBy("GameManager", "GameManager4AutoBattler")]
    public static List<HeroInfo> heroesList = [];
    public static readonly string defaultServerName = "QELVO_server";

    /// <summary>Everybody is in the arena and the match runs.</summary>
    [SetBy("ClientRoomCommunicator", "GameManager", "GameManager4AutoBattler", "MinionCreation")]
    public static bool playersReadyToPlay;
    public static bool gameOver { get; private set; }

    /// <summary>Server time at which the match clock started.</summary>
    [SetBy("ClientRoomCommunicator", "GameManager", "GameManager4AutoBattler", "GameStateController", "MatchRoom")]
    public static double zero_time;

    /// <summary>Match clock of local play and of the auto-battler.</summary>
    [SetBy("GameManager", "GameManager4AutoBattler")]
    public static float server_time;

    public static readonly int maxNumberOfMinions = 30;
    [SetBy("HeroInfo", "MinionCreation", "MinionDestroy")]
    public static int numberOfMinionsA, numberOfMinionsB;
    [SetBy("ClientRoomCommunicator", "HeroInfo", "LocalMatch")]
    public static LobbyAbility lobbyAbility = LobbyAbility.shield;

    /// <summary>Hero of local play.</summary>
    public static TypeOfHero hero4DEBUG = TypeOfHero.butcher;
    public static int skin, glider_skin;

    /// <summary>How a lane behaves when an inhibitor falls.</summary>
    public static readonly bool inhibitorRollBack = true;
    public static readonly bool SHOP_ENABLED = true;
    public static readonly float idleTimeout = 20;
    public static MapFollow.CameraSettings CameraSettings { get; private set; } = new();

    /// <summary>For the match report.</summary>
    public static int stat_num_of_players { get; private set; }
    [SetBy("GameManager", "GameManager4AutoBattler", "MatchReport", "MatchRewards", "MatchRoom")]
    public static string stat_start_time = "", stat_end_time = "";
    public static bool send_statistics { get; private set; }
    public static string hostName = "";

    /// <summary>The player's profile bonuses.</summary>
    public static float armour { get; private set; }
    public static float health { get; private set; }
    public static float damage { get; private set; }
    public static float speed { get; private set; }

    /// <summary>Coefficients of client-built matches, from the log-in: basic and special attacks of the player and of bots.</summary>
    [SetBy("AccountUserLoginData")]
    public static float coefficient_fc_basic = 1, coefficient_fc_sp = 1, coefficient_fc_bot_basic = 1, coefficient_fc_bot_sp = 1;

    /// <summary>Everybody is in the arena.</summary>
    public static event Action? OnGameBegin;

    /// <summary>The end screen is shown, with the winner.</summary>
    public static event Action<GameTeam>? OnGameOver;

    [SetBy("ClientNetworkManagerNew", "GameRoom", "GuiOrganize", "MatchRoom", "WayToMatch")]
    public static GameState gameState
    {
        get;
        set
        {
            field = value;
            if (playerInfo is not null)
                playerInfo.heroState = value;
        }
    }

    /// <summary>No match runs. Writing it only says whether the match is over.</summary>
    [SetBy("GameManager", "GameManager4AutoBattler")]
    public static bool GameBlocked
    {
        get => gameOver || !playersReadyToPlay;
        set => gameOver = value;
    }

    /// <summary>A match that the client builds itself, against bots that look like players.</summary>
    public static bool FAKE_CASUAL_MODE => gameMode == GameModeType.fakeCasual;

    public static void InvokeOnGameBegin() => OnGameBegin?.Invoke();
    public static void InvokeOnGameOver(GameTeam winner) => OnGameOver?.Invoke(winner);

    /// <summary>Before the next match. Whoever holds the old list keeps its entries.</summary>
    public static void resetData()
    {
        playersList = [];
        gameHero = TypeOfHero.undefined;
        gameTeam = GameTeam.undefined;
        playerInfo = null;
        lobbyAbility = LobbyAbility.none;
        spectateMode = false;
        stat_start_time = stat_end_time = "";
        stat_num_of_players = numberOfMinionsA = numberOfMinionsB = 0;
    }

    /// <summary>Everybody who holds the list sees it empty.</summary>
    public static void ClearPlayersList()
    {
        playersList.Clear();
        playerInfo = null;
        gameHero = TypeOfHero.undefined;
    }

    public static void addPlayerToList(PlayerInfo player) => playersList.Add(player);
    public static void removePlayerFromList(int networkPlayer) => playersList.RemoveAll(player => player.networkPlayer.Id == networkPlayer);
    public static List<PlayerInfo> getPlayerList() => playersList;

    public static void setHeroName(string name)
    {
        if (playerInfo is not null)
            playerInfo.heroName = name;
    }

    public static void setProfileBonuses(float armour, float health, float damage, float speed) =>
        (GameVars.armour, GameVars.health, GameVars.damage, GameVars.speed) = (armour, health, damage, speed);
}
