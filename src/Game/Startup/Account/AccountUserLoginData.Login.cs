using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

// From the backend's record to the account.
partial class AccountUserLoginData
{
    /// <summary>After a log-in.</summary>
    public void SetUserData(PlayerLoginData login)
    {
        var record = login.player_data;
        (inicalized, offlineMode) = (false, false);
        SetABTest(record.userID % 2);
        (GameVars.playerID, GameVars.PHP_TOKEN) = (record.userID, record.token);
        PrefManager.SetToken(record.token);
        (GameVars.role, GameVars.heroName) = (record.role, record.nickName);
        purseCount = 0; // it may be another account
        justLoggedIn = true;
        forceTutorial = GameVars.FORCE_TUTORIAL;
        RefreshUserData(login, withEvent: false);
        jsonsLoaded = 0;
        Log.Info($"Start loading json files, time = {Clock.Real:0.###}");
        LoadAllJsons();
        LoadAchievements(jsonLoaded);
        LoadHeroData(jsonLoaded);
        if (Record is { first_login: true, tutorial_progress: 0 })
        {
            SetEvent(ARENA, ["1", START]);
            SetProgressionEventStart($"{ARENA}1");
        }
        refreshLastLeaguePoints = false;
        PrefManager.SetLastLeaguePoints(Record.league_points);
        SetPlayerID(Record.userID);
        LocalNotificationManager.SendPlayReminder();
    }

    /// <summary>The record has changed.</summary>
    /// <param name="withEvent">Tables, heroes and achievements may have changed too.</param>
    public void RefreshUserData(PlayerLoginData login, bool withEvent)
    {
        // Once the player has been in the city, the list is that of a match, which may be under way.
        var hasArrived = ClientNetworkManagerNew.Instance is { HasArrived: true };
        if (!hasArrived)
            GameVars.ClearPlayersList();
        var isKnown = withEvent || hasArrived && playerID == login.player_data.userID; // a log-in that was only renewed ends nothing
        PlayerLoginData = login;
        GameVars.country = Record.country is "" ? "_UNKNOWN" : Record.country.ToUpperInvariant();
        gender = Enum.TryParse<Genders>(Record.gender, ignoreCase: true, out var known) && Enum.IsDefined(known) ? known : Genders.HIDDEN;
        avatar_id = Record.avatar_id is "" or "null" ? "avatar_1" : Record.avatar_id;
        ServicesAreAhead = default;
        if (DateTime.TryParse(Record.events.now, CultureInfo.InvariantCulture, out var now))
            ServicesAreAhead = now - TimeUtils.GetCurrentCET();
        retentionValues = new int[7];
        showRetention = false;
        retentionDay = 0;
        tournamentReward = 0;
        retentionReward = 0;
        leagueLevel = LeagueFrom0(Record.league_level);
        country = Record.country is { Length: > 0 } chosen ? chosen.ToUpperInvariant() : LoginManager.Home;
        TakePurse(Record.purse_count, currency => GetAmount(UICoinHandler.TypeOf(currency)), hasPresent: !ShowRewardsPanel);
        _clanID = Record.clanName is "null" or ClanInfo.None ? "" : Record.clanName;
        serverOpen = true;
        (freedeck1, freedeck2) = (DateOf(Record.freedeck1), DateOf(Record.freedeck2));
        shopJson = Records.Write(Record.shop).ToString();
        (finishedGames, arenaGames) = (Record.totalGames, Record.arena_games);
        (GameVars.coefficient_fc_basic, GameVars.coefficient_fc_sp) = (Record.coefficient_fc_basic, Record.coefficient_fc_sp);
        (GameVars.coefficient_fc_bot_basic, GameVars.coefficient_fc_bot_sp) = (Record.coefficient_fc_bot_basic, Record.coefficient_fc_bot_sp);
        BalancePoints = BalanceIndexCalculator.CalculateBalancePoints([.. Record.matches.Select(match => match.status)]);
        City = [.. Record.city.Select(CityBuildingInfo.Read)];
        dailyQuestData.piggyBankCurrentKeys = Record.piggy_bank;
        AutoBattlerFormationA = Record.formation;
        CountNewCards(Record);
        TellOfCards();
        refreshLastLeaguePoints = leaguePoints != PrefManager.GetLastLeaguePoints();
        if (withEvent)
        {
            RefreshTables();
            inicalized = true;
        }
        SendLobbyPlayerInfo(reconnectingLobby: isKnown); // or the lobby would take this program for a new one, which has no partner
        setAllNotifications();
        ClientNetworkManagerNew.Instance.OrNull()?.CompareDocuments(Record.documents);
    }

    void RefreshTables()
    {
        LoadAllJsons();
        LoadAchievements(() => OnLoginDataRefreshed?.Invoke());
        LoadHeroData(null);
    }

    /// <summary>Without a backend: the program's own documents, and into the city.</summary>
    public void SetOffline()
    {
        const int gift = 1000;
        const float friendsStrength = 0.6f; // of the bots beside a newcomer, as the services have it
        if (!offlineMode)
            (Soft, hard) = (Soft + gift, hard + gift);
        offlineMode = true;
        if (Record.userID == 0)
        {
            (Record.nickName, Record.league_level, account_level, Record.item_points.usersItemPointsAccount) = (Localization.Localize("player"), 1, 1, 6);
            country = LoginManager.Home;
            GameVars.coefficient_fc_bot_basic = GameVars.coefficient_fc_bot_sp = friendsStrength;
        }
        LoadHeroData(null);
        leagueJson = Resources.Text("leagues") ?? "";
        GameVars.autoBattlerConfiguration ??= Records.Read<AutoBattlerConfiguration>(Resources.Text("autobattler") ?? "{}");
        if (Record.formation.units.Count == 0)
            AutoBattlerFormationA = Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation") ?? new();
        CardsParamsCalculator.itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        CardsParamsCalculator.LoadItems(null);
        if (Record.plantShop.plants.Count == 0)
            Record.plantShop = Records.Read<PlantShopBase>(Resources.Text("plants") ?? "{}");
        ReloadCardsShop(_ => { });
        _clanID = "";
        inicalized = true;
        LoadVars.loadVars();
        ClientNetworkManagerNew.Instance?.LoadPreGame();
    }

    /// <summary>The services are closed, but for those who look after them.</summary>
    public void SetServerClosed(string role, bool isOpen) => (this.role, serverOpen, inicalized) = (role, isOpen, true);

    public static bool IsVipOrAdmin => IfAny is { } account ? account.role is "vip" or "admin" : GameVars.DEBUG;
    public bool IsPlayerFinishedWithFC => arenaGames >= FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
    public bool IsPlayerReadyForDuo => GameVars.wDuoMatch && arenaGames >= FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO;
    public bool IsPlayerFinishedWithTutorial => tutorialProgress > 2;
    public bool IsPlayerStartedWithTutorial => tutorialProgress > 0;

    public static bool IsLeagueLevelInRange(int level) => Math.Abs(level - Instance.Record.league_level) <= GameVars.LEAGUELEVELTOLERANCE;

    static void SetABTest(int variant)
    {
        if (!GameVars.ABTest)
            return;
        Log.Info("Set AB Test implementation");
        GameVars.InGameUIvariant = variant == 0 ? 1 : 2;
        SetEvent(ABTEST, variant);
    }

    static int LeagueFrom0(int level) => Math.Max(0, level - 1);

    /// <summary>A text that is no date means: open now.</summary>
    static DateTime DateOf(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : TimeUtils.GetCurrentCET();
}
