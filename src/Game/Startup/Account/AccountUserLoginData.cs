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

    /// <summary>The backend's own words. Much of the account is another name for what stands there.</summary>
    public Player_Data Record => PlayerLoginData.player_data;

    /// <summary>The account and its tables are ready for the city.</summary>
    public bool inicalized;
    public bool offlineMode;

    /// <summary>Of this machine's clock.</summary>
    public TimeSpan ServicesAreAhead { get; private set; }

    /// <summary>Set by each log-in, until the city has been shown.</summary>
    public bool justLoggedIn;

    // ---- person
    public ref int playerID => ref Record.userID;
    public ref string role => ref Record.role;
    public ref string nickName => ref Record.nickName;
    public string country = "", avatar_id = "", emailFacebook = "";
    public string _clanID = "";

    /// <summary>A face from outside, such as that of a game store.</summary>
    public Sprite? userImage;
    public Genders gender;
    public ref bool is_registered => ref Record.is_registered;
    public ref int requestCount => ref Record.requestCount;
    public ref int notificationsCount => ref Record.notificationsCount;

    // ---- purse and progress
    readonly int[] purse = new int[Currencies.All.Count];
    public ref int Soft => ref purse[(int)Currency.Soft];
    public ref int hard => ref purse[(int)Currency.Hard];
    public ref int dustCommon => ref purse[(int)Currency.CommonDust];
    public ref int dustRare => ref purse[(int)Currency.RareDust];
    public ref int dustEpic => ref purse[(int)Currency.EpicDust];
    public ref int tileHero => ref purse[(int)Currency.HeroTiles];
    public ref int tileSkin => ref purse[(int)Currency.SkinTiles];
    public ref int playerXP => ref Record.xp;
    public ref int itemPoints => ref Record.item_points.usersItemPointsAccount;
    public ref int account_level => ref Record.account_level;

    /// <summary>Counted from 0, unlike the record's.</summary>
    public int leagueLevel;
    public ref int leaguePoints => ref Record.league_points;

    /// <summary>With the one that has just ended, which the record tells of later.</summary>
    public int finishedGames;

    /// <summary>Those of his games that were matches in the arena: the first ones are easier, and open the others.</summary>
    public int arenaGames;
    public float BalancePoints;

    /// <summary>The league points have changed since the player last saw them.</summary>
    public bool refreshLastLeaguePoints;

    // ---- collection
    public PlayerHeroList playerHeroList = new();
    public ItemPointsBase item_points => Record.item_points;
    public ref List<int> glider_skins => ref Record.glider_skin;

    /// <summary>The player's buildings.</summary>
    public List<CityBuildingInfo> City { get; private set; } = [];

    // ---- quests, events, tutorial
    public ref int taskType => ref Record.task_type_ID;
    public ref int taskProgress => ref Record.task_progress;
    public ref int taskMax => ref Record.task_max;
    public ref bool taskClaim => ref Record.claim;
    public DateTime freedeck1, freedeck2;
    public ref DailyQuestData dailyQuestData => ref Record.dailyQuests;
    public ref RetentionModel retentionModel => ref Record.rewardsList;
    public ref int CurrentDayRetention => ref Record.retention_days;
    public int retentionDay, tournamentReward, retentionReward;
    public bool showRetention;
    public int[] retentionValues = new int[7];
    public ref int tutorialProgress => ref Record.tutorial_progress;
    public ref bool tutorialSkipped => ref Record.tutorial_skip;
    public bool forceTutorial = true;
    public bool serverOpen, isTournament, shouldShowBetaTesstingBanner = true;

    public ref bool ShowRewardsPanel => ref Record.show_rewards_panel;
}
