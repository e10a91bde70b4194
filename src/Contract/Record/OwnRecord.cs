using System.Diagnostics.CodeAnalysis;
using Ruckus.Engine;

namespace Ruckus;

/// <summary>
/// The player as his own program knows him: a log-in brings it, and so does <see cref="ReadPlayer"/>. What is required the services tell always.
/// All else is theirs to leave alone, for older programs.
/// </summary>
/// <typeparam name="TTeam">The game has a class for the team on the player's grid. The services keep the document that it has sent.</typeparam>
public class OwnRecord<TTeam> : PersonRecord
{
    public OwnRecord() { }

    /// <summary>Of whom nothing has been told yet.</summary>
    [SetsRequiredMembers] protected OwnRecord(TTeam formation) => (this.formation, account_level) = (formation, 0);

    // ---- person

    /// <summary>With a log-in alone.</summary>
    [IfAny] public string token = "";
    public bool first_login;
    public required bool is_registered, user_rate;
    public required string gender = "", last_played = "";
    public required int users_experience, requestCount, notificationsCount;
    public int utc;

    /// <summary>Another one when the services go by other documents than before.</summary>
    public required string documents = "";

    // ---- purse and level
    public required int softCurrency, hardCurrency, common_dust, rare_dust, epic_dust, hero_tile, skin_tile, purse_count;

    /// <summary>Gold of a cup that the player hasn't read about yet. It is in his purse already.</summary>
    public required int cup_reward;
    public required int xp, piggy_bank;
    public required ItemPointsBase item_points = new();
    public required bool booster, booster_banner;

    // ---- matches and leagues

    /// <summary>A match has brought cards that the player hasn't seen.</summary>
    public required bool unseen_cards;
    public required int totalGames, arena_games, fake_battle, bans_today, league_level, win_hero;
    public required List<MatchInfo> matches = [];
    public required float coefficient_battle1, coefficient_battle2;
    public float coefficient_fc_basic = 1, coefficient_fc_sp = 1;
    public required float coefficient_fc_bot_basic = 1, coefficient_fc_bot_sp = 1;
    public required List<HeroData> new_hero = [];
    public List<HeroData> heroes_getting = [];

    // ---- collection and city
    public required List<int> glider_skin = [];
    public required string fake_hero = "";
    public required PlantShopBase plantShop = new();
    public required HeroMasteryList master_quests = new();
    public required ShopItems shop = new();
    public required string freedeck1 = "", freedeck2 = "";
    public required List<CityBuilding> city = [];

    /// <summary>Of each of <see cref="CardKinds.Counted"/>.</summary>
    public required List<NewCards> player_items = [];

    // ---- quests, events, tutorial
    public int task_ID, task_type_ID;
    public required int task_progress, task_max, retention_days;
    public required bool claim, show_rewards_panel;
    public string claim_date = "";
    public required DailyQuestData dailyQuests = new();
    public required RetentionModel rewardsList = new();
    public required GameEventsBase events = new();
    public required TournamentBase events_tournament = new();
    public required Adventure adventure = new();
    public required TTeam formation;

    /// <summary>Coins that are in the levels of that team.</summary>
    public required int team_paid;
    public required int tutorial_progress;
    public required bool tutorial_skip;

    /// <summary>The levels that were played to their ends.</summary>
    public required List<int> tutorial_played = [];
    public required TutorialHeroes tutorial_heroes = new();
    public required List<int> video_progress = [];
}

/// <summary>How a match ended: "win", "lose" or "unfinished".</summary>
public sealed class MatchInfo { public string status = ""; }

/// <summary>A hero on the road of trophies.</summary>
public sealed class HeroData { public int id, userID, hero_role, heroID, trophies, level, owned; }

/// <summary>How many cards of a kind he hasn't seen.</summary>
public sealed class NewCards { public int notif_count; }

/// <summary>The heroes of whom a new player may take one.</summary>
public sealed class TutorialHeroes { public List<string> heroes = []; }
