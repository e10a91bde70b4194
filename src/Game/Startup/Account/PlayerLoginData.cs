using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The backend's answer to a log-in.</summary>
public sealed class PlayerLoginData
{
    public Player_Data player_data = new();
}

/// <summary>
/// The player as the backend knows him. Members are named as in its replies; a refresh overwrites those that it holds.
/// What is <see cref="Json"/> here belongs to the panels that read it.
/// </summary>
public sealed class Player_Data
{
    // ---- person
    public int userID;
    public string token = "", role = "", nickName = "", clanName = "", avatar_id = "", gender = "", last_played = "";

    /// <summary>Null where the backend told none.</summary>
    public string? country;
    public bool first_login, is_registered, user_rate;
    public int users_experience, requestCount, notificationsCount, utc;

    /// <summary>Another one when the services go by other documents than before.</summary>
    public string documents = "";

    // ---- purse and level
    public int softCurrency, hardCurrency, common_dust, rare_dust, epic_dust, hero_tile, skin_tile, purse_count, xp, account_level, piggy_bank;
    public ItemPointsBase item_points = new();

    /// <summary>Gold of a cup that the player hasn't read about yet. It is in his purse already.</summary>
    public int cup_reward;
    public bool booster, booster_banner;

    // ---- matches and leagues
    public int totalGames, arena_games, fake_battle, league_level, league_points, win_hero, bans_today;
    public List<MatchInfo> matches = [];
    public float coefficient_battle1, coefficient_battle2;
    public float coefficient_fc_basic = 1, coefficient_fc_sp = 1, coefficient_fc_bot_basic = 1, coefficient_fc_bot_sp = 1;
    public List<HeroData> new_hero = [], heroes_getting = [];

    // ---- collection and city
    public List<int> glider_skin = [];
    public string fake_hero = "";
    public PlantShopBase plantShop = new();
    public Json shop = new(), player_items = Json.Array();
    public List<CityBuilding> city = [];
    public HeroMasteryList master_quests = new();
    public string freedeck1 = "", freedeck2 = "";

    // ---- quests, events, tutorial
    public int task_ID, task_type_ID, task_progress, task_max;
    public bool claim;
    public string claim_date = "";
    public DailyQuestData dailyQuests = new();
    public RetentionModel rewardsList = new();
    public int retention_days;
    public bool show_rewards_panel;
    public GameEventsBase events = new();
    public Adventure adventure = new();
    public TournamentBase events_tournament = new();
    public AutoBattlerFormation formation = new();

    /// <summary>Coins that are in the levels of that team.</summary>
    public int team_paid;
    public int tutorial_progress;
    public bool tutorial_skip;
    public TutorialHeroes tutorial_heroes = new();
    public List<int> video_progress = [];

    /// <summary>The levels that were played to their ends.</summary>
    public int[] tutorial_played = [];
}

/// <summary>How a match ended: "win", "lose" or "unfinished".</summary>
public sealed class MatchInfo
{
    public string status = "";
}

/// <summary>A hero on the road of trophies.</summary>
public sealed class HeroData
{
    public int id, userID, heroID, trophies, level, owned;
    public string hero_role = "";
}

/// <summary>The heroes of whom a new player may take one.</summary>
public sealed class TutorialHeroes
{
    public List<string> heroes = [];
    public bool IsEmpty => heroes.Count == 0;
}
