using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The player's account, which every panel reads. The log-in fills it, refreshes follow, and panels book at once what they have
/// asked the backend for. Its files: the log-in (Login), balance tables (Tables), purse and collection (Collection),
/// refreshes (Refresh), reminders (Reminders), and what the lobby is told (Presence).
/// </summary>
public sealed partial class AccountUserLoginData : Component
{
    /// <summary>The account, also before a log-in: then it is that of nobody.</summary>
    public static AccountUserLoginData Instance => IfAny ?? new SceneObject("account") { Survives = true }.Add(new AccountUserLoginData());

    /// <summary>For who also runs where nobody has an account, such as in a room.</summary>
    public static AccountUserLoginData? IfAny => World.Only<AccountUserLoginData>();

    /// <summary>There is no backend to ask: the program's own documents serve.</summary>
    public static bool IsOffline => IfAny is not { offlineMode: false };

    /// <summary>Logged in, or refreshed.</summary>
    public event Action? OnLoginData, OnLoginDataRefreshed;
    public event Action<GameVars.TypeOfHero>? OnHeroBought;

    /// <summary>The services have said anew whom he has, who is free and what the others cost.</summary>
    public event Action? OnHeroesTold;

    /// <summary>What the player has just done counts for one of today's quests.</summary>
    public event Action? OnQuestProgress;

    public PlayerLoginData PlayerLoginData = new();

    /// <summary>The backend's own words.</summary>
    public Player_Data Record => PlayerLoginData.player_data;

    /// <summary>The account and its tables are ready for the city.</summary>
    public bool inicalized;
    public bool offlineMode;

    /// <summary>Of this machine's clock.</summary>
    public TimeSpan ServicesAreAhead { get; private set; }

    /// <summary>Set by each log-in, until the city has been shown.</summary>
    public bool justLoggedIn;

    // ---- person
    public int playerID;
    public string role = "", country = "", avatar_id = "", emailFacebook = "";
    public string _clanID = "";

    /// <summary>A face from outside, such as that of a game store.</summary>
    public Sprite? userImage;
    public Genders gender;
    public bool is_registered;
    public int requestCount, notificationsCount;

    public string nickName
    {
        get => Record.nickName;
        set => Record.nickName = value;
    }

    // ---- purse and progress
    readonly int[] purse = new int[Currencies.All.Count];
    public ref int Soft => ref purse[(int)Currency.Soft];
    public ref int hard => ref purse[(int)Currency.Hard];
    public ref int dustCommon => ref purse[(int)Currency.CommonDust];
    public ref int dustRare => ref purse[(int)Currency.RareDust];
    public ref int dustEpic => ref purse[(int)Currency.EpicDust];
    public ref int tileHero => ref purse[(int)Currency.HeroTiles];
    public ref int tileSkin => ref purse[(int)Currency.SkinTiles];
    public int playerXP, itemPoints, account_level;

    /// <summary>The experience that the player has seen in the town; null until he was there.</summary>
    public int? ShownXP;

    /// <summary>Counted from 0, unlike the record's.</summary>
    public int leagueLevel;
    public int leaguePoints, finishedGames;

    /// <summary>Those of his games that were matches in the arena: the first ones are easier, and open the others.</summary>
    public int arenaGames;
    public float BalancePoints;

    /// <summary>The league points have changed since the player last saw them.</summary>
    public bool refreshLastLeaguePoints;

    // ---- collection
    public PlayerHeroList playerHeroList = new();
    public ItemPointsBase item_points => Record.item_points;
    public List<int> glider_skins = [];

    /// <summary>The player's buildings.</summary>
    public List<CityBuildingInfo> City { get; private set; } = [];

    // ---- quests, events, tutorial
    public int taskType, taskProgress, taskMax;
    public bool taskClaim;
    public DateTime freedeck1, freedeck2;
    public DailyQuestData dailyQuestData = new();
    public RetentionModel retentionModel = new();
    public int CurrentDayRetention, retentionDay, tournamentReward, retentionReward;
    public bool showRetention;
    public int[] retentionValues = new int[7];
    public int tutorialProgress;
    public bool tutorialSkipped, forceTutorial = true;
    public bool serverOpen, isTournament, shouldShowBetaTesstingBanner = true;

    public bool ShowRewardsPanel
    {
        get => Record.show_rewards_panel;
        set => Record.show_rewards_panel = value;
    }
}
