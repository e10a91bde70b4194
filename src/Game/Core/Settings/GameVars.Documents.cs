using Ruckus.Engine;

namespace Ruckus.Game;

// What the configuration and balance documents change.
static partial class GameVars
{
    /// <summary>Sections of the balance document that hold one entry for each unit.</summary>
    public static readonly string[] actorSections = ["Heroes", "Minions", "Towers", "Buildings", "Powerups", "LobbyPowers", "Plants", "NPCs", "detonator"];

    /// <summary>Applies a configuration document. A value that can't be read ends it there with a <see cref="FormatException"/>.</summary>
    public static void initConfig(string text)
    {
        Log.Info($"config string: {text}");
        var document = configJSON = ReadObject(text);
        var config = new Settings(document);

        TOURNAMENT = false;
        TOURNAMENT = config.Truth("tournament", TOURNAMENT);
        NetworkFPS = config.Number("networkfps", NetworkFPS);
        Network.Rate = Math.Max(1, (int)NetworkFPS);
        BASE_URL = config.Folder("base_url", BASE_URL);
        BASE_URL_ORIGIN = config.Folder("base_url", BASE_URL_ORIGIN);
        INTERNAL_URL = config.Folder("internal_url", INTERNAL_URL);
        ASSETS_URL = config.Folder("assets_url", ASSETS_URL);
        FEEDBACK_URL = config.Text("feedback_url", FEEDBACK_URL);
        DISCORD_URL = config.Text("discord_url", DISCORD_URL);
        VIDEO_URL = config.Text("video_url", VIDEO_URL);
        VIDEO_IMAGES_URL = config.Folder("video_images_url", VIDEO_IMAGES_URL);
        FBGROUP_URL = config.Text("fbgroup_url", FBGROUP_URL);
        StoreUtils.Address = config.Text("store_url", StoreUtils.Address);
        cloneUser = config.Truth("cloneUser", cloneUser);
        wGlider = config.Truth("glider", wGlider);
        wReconnect = config.Truth("reconnect", wReconnect);
        send_statistics = config.Truth("send_statistics", send_statistics);
        wSpectator = config.Truth("spectator", wSpectator);
        BUNDLE_VERSION = config.Text("bundle_version", BUNDLE_VERSION);
        BUNDLE_SIZE = config.Whole("bundle_size", BUNDLE_SIZE);
        ALL_SKINS_OPEN = config.Truth("all_skins_open", ALL_SKINS_OPEN);
        TIMETOSTARTRANKEDFIRST = config.StrictWhole("ranked_start_first", TIMETOSTARTRANKEDFIRST);
        TIMETOSTARTRANKEDSECOND = config.StrictWhole("ranked_start_second", TIMETOSTARTRANKEDSECOND);
        TIMETOSTARTACCEPTRANKED = config.StrictWhole("ranked_start_accept", TIMETOSTARTACCEPTRANKED);
        LEAGUELEVELTOLERANCE = config.StrictWhole("ranked_league_tolerance", LEAGUELEVELTOLERANCE);
        TROPHYPOINTSTOLERANCE = config.StrictWhole("ranked_trophys_tolerance", TROPHYPOINTSTOLERANCE);
        BANTIME = config.StrictWhole("ban_time", BANTIME);
        SELECTHEROTIMEOUT = config.StrictNumber("select_hero_timeout", SELECTHEROTIMEOUT);
        time_zone = config.StrictNumber("time_zone", time_zone);
        wDuoMatch = config.StrictTruth("duo_match", wDuoMatch);
        FORCE_TUTORIAL = config.Truth("force_tutorial", FORCE_TUTORIAL);
        region = config.Text("region", region);
        APItimeout = config.StrictWhole("api_timeout", APItimeout);
        AFKTimeout = config.StrictNumber("afk_timeout", AFKTimeout);
        wSmartlook = config.Truth("smartlook", wSmartlook);
        wFreeHero = config.Truth("free_hero", wFreeHero);
        wSpecialOffer = config.Truth("special_offer", wSpecialOffer);
        wM4rbles = config.Truth("m4rbles", wM4rbles);
        UIDELAY = config.StrictNumber("ui_delay", UIDELAY);
        FakeCasualParams.NUMBER_OF_FORCED_CASUAL = config.StrictWhole("fake_casual_treshold", FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO =
            FakeCasualParams.BeforeDuo(config.StrictWhole("duo_treshold", FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO), FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        SEARCHRETRIES = config.StrictWhole("search_retries", SEARCHRETRIES);
        PROGRESSHOLD = config.StrictNumber("progress_hold", PROGRESSHOLD);
        wGameQuests = config.Truth("game_quests", wGameQuests);
        pingTreshold = config.StrictWhole("ping_treshold", pingTreshold);
        wRateUs = config.Truth("rate", wRateUs);
        ChunkedTransfer = config.Truth("chunked_transfer", ChunkedTransfer);
        lobby_timeout = config.StrictNumber("lobby_timeout", lobby_timeout);
        CAMERAZOOMDISTANCE = config.StrictNumber("camera_zoomed_distance", CAMERAZOOMDISTANCE);
        CameraSettings.CameraZoomedDistance = CAMERAZOOMDISTANCE;
        wSelectiveFeatures = config.Truth("selective_features", wSelectiveFeatures);
        MINIMUMMATCHESFORREMATCH = config.StrictWhole("minimum_matches_for_rematch", MINIMUMMATCHESFORREMATCH);
        wAdventure = config.Truth("adventure", wAdventure);
        wDemo = config.Truth("demo", wDemo);
        wTutorial = config.Truth("tutorial", wTutorial);
        wChooseHero = config.Truth("choose_hero", wChooseHero);
        ABTest = config.Truth("abtest", ABTest);
        InGameUIvariant = config.StrictWhole("in_game_ui_variant", InGameUIvariant);
        hero_levels = config.Truth("hero_levels", hero_levels);
    }

    /// <summary>
    /// Applies a balance document and gives every unit its entry in <see cref="actorVars"/>. The lobby's answer "undefined" changes nothing,
    /// so that loaders still see that there is none.
    /// </summary>
    public static void configVarsFromJSON(string text)
    {
        if (text == "undefined")
            return;
        actorVars = [];
        var document = varsJSON = ReadObject(text);
        ApplyConstants(new(document["GameVars"]));

        foreach (var section in actorSections)
            foreach (var name in document[section].Keys)
                AddActor(name, document[section][name]);
        AddActor("Peppers", document["Peppers"]);
        AddActor("Tower_Shield", document["Tower_Shield"]);
        if (document.Has("Lava"))
            AddActor("Lava", document["Lava"]);

        var modifiers = new Settings(document["ArenaModifier"]);
        modifiers.Numbers("Towers", ArenaModifier_Towers);
        modifiers.Numbers("Plants", ArenaModifier_Plants);
        modifiers.Numbers("Guarians", ArenaModifier_Guardians);
        modifiers.Numbers("Minions", ArenaModifier_Minions);
        modifiers.Numbers("Powerups", ArenaModifier_Powerups);
        ApplyCorrections(new(document["GameVars"]));

        HeroesVars = new(document["Heroes"]);
        Log.Info($"configVarsFromJSON finished, t = {Clock.Real:0.###}");
    }

    /// <summary>For the console.</summary>
    public static string getGameVars() => FormattableString.Invariant($"""
        Game Vars:
        INCLEVEL : {INCLEVEL}
        BASEXP : {BASEXP}
        TOWERKILLXP : {TOWERKILLXP}
        MINIONKILLXP : {MINIONKILLXP}
        NPCKILLXP : {NPCKILLXP}
        FLAGXP : {FLAGXP}
        MINIONRESPAWNTIME : {MINIONRESPAWNTIME}
        MINIONDELAYSTART : {MINIONDELAYSTART}
        MINIONWAVESMAX : {MINIONWAVESMAX}
        BASEHEALINGFACTOR : {BASEHEALINGFACTOR}

        """);

    /// <summary>The hero's balance entry as text.</summary>
    public static string GetVarsForHero(TypeOfHero hero) => varsJSON?["Heroes"][hero.ToString()].ToString() ?? "";

    static void ApplyConstants(Settings constants)
    {
        COUNTMINIONDEATHS = constants.Truth("COUNTMINIONDEATHS", COUNTMINIONDEATHS);
        INCLEVEL = constants.Whole("INCLEVEL", INCLEVEL);
        BASEXP = constants.Whole("BASEXP", BASEXP);
        TOWERKILLXP = constants.Whole("TOWERKILLXP", TOWERKILLXP);
        TOWERLEVELBONUS = constants.Number("TOWERLEVELBONUS", TOWERLEVELBONUS);
        MINIONKILLXP = constants.Whole("MINIONKILLXP", MINIONKILLXP);
        MINIONLEVELBONUS = constants.Number("MINIONLEVELBONUS", MINIONLEVELBONUS);
        NPCKILLXP = constants.Whole("NPCKILLXP", NPCKILLXP);
        FLAGXP = constants.Whole("FLAGXP", FLAGXP);
        FLAGXPBOTH = constants.Whole("FLAGXPBOTH", FLAGXPBOTH);
        FLAG_RISE_DURATION = constants.Whole("FLAG_RISE_DURATION", FLAG_RISE_DURATION);
        MINIONRESPAWNTIME = constants.Number("MINIONRESPAWNTIME", MINIONRESPAWNTIME);
        MINIONDELAYSTART = constants.Number("MINIONDELAYSTART", MINIONDELAYSTART);
        RESPAWN_OFFSET = constants.Number("RESPAWN_OFFSET", RESPAWN_OFFSET);
        RESPAWN_BASE = constants.Number("RESPAWN_BASE", RESPAWN_BASE);
        RESPAWN_POWER = constants.Number("RESPAWN_POWER", RESPAWN_POWER);
        MINIONWAVECOUNT = constants.Whole("MINIONWAVECOUNT", MINIONWAVECOUNT);
        WALLSCRUMBLEAFTER = constants.Number("WALLSCRUMBLEAFTER", WALLSCRUMBLEAFTER);
        WALLSCRUMBLE = constants.Number("WALLSCRUMBLE", WALLSCRUMBLE);
        WALLSCRUMBLEMOST = constants.Number("WALLSCRUMBLEMOST", WALLSCRUMBLEMOST);
        HALLHOLDS = constants.Number("HALLHOLDS", HALLHOLDS);
        MINIONWAVESMAX = constants.Whole("MINIONWAVESMAX", MINIONWAVESMAX);
        BASEHEALINGFACTOR = constants.Number("BASEHEALINGFACTOR", BASEHEALINGFACTOR);
        XPMULTYACTORSBONUS = constants.Number("XPMULTYACTORSBONUS", XPMULTYACTORSBONUS);
        HEROKILLPERCENTSHAREOFNEXTLEVELXP = constants.Number("HEROKILLPERCENTSHAREOFNEXTLEVELXP", HEROKILLPERCENTSHAREOFNEXTLEVELXP);
        XPEFFECTIVERANGE = constants.Number("XPEFFECTIVERANGE", XPEFFECTIVERANGE);
        SENSORRANGE = constants.Number("SENSORRANGE", SENSORRANGE);
        XP_NPC_PARK_1 = constants.Whole("XP_NPC_PARK_1", XP_NPC_PARK_1);
        XP_NPC_PARK_2 = constants.Whole("XP_NPC_PARK_2", XP_NPC_PARK_2);
        XP_NPC_PARK_3 = constants.Whole("XP_NPC_PARK_3", XP_NPC_PARK_3);
        XP_NPC_CEMETERY_1 = constants.Whole("XP_NPC_CEMETERY_1", XP_NPC_CEMETERY_1);
        XP_NPC_CEMETERY_2 = constants.Whole("XP_NPC_CEMETERY_2", XP_NPC_CEMETERY_2);
        XP_NPC_CEMETERY_3 = constants.Whole("XP_NPC_CEMETERY_3", XP_NPC_CEMETERY_3);
        XP_NPC_LEVEL_INCREASE = constants.Number("XP_NPC_LEVEL_INCREASE", XP_NPC_LEVEL_INCREASE);
        GOLD_NPC_FOR_LEVEL = constants.Whole("GOLD_NPC_FOR_LEVEL", GOLD_NPC_FOR_LEVEL);
        NPC_GOLD_TIME_REWARD = constants.Whole("NPC_GOLD_TIME_REWARD", NPC_GOLD_TIME_REWARD);
        constants.EveryWhole("NPC_GOLD_REWARD", NPC_GOLD_REWARD);
        constants.EveryWhole("NPC_GOLD_INSTANT_COINS_REWARD", NPC_GOLD_INSTANT_COINS_REWARD);
        XP_PLANT = constants.Whole("XP_PLANT", XP_PLANT);
        PLANTLVLBONUS = constants.Number("PLANTLVLBONUS", PLANTLVLBONUS);
        XP_BOMBER = constants.Whole("XP_BOMBER", XP_BOMBER);
        horizontalLayout = constants.Truth("horizontalLayout", horizontalLayout);
        // Whatever the document says about it: the hub is laid out for one direction.
        horizontalLayout = false;
        WEAPON_QUEUE_TIMEOUT = constants.Number("WEAPON_QUEUE_TIMEOUT", WEAPON_QUEUE_TIMEOUT);
        DETONATIONPERIOD = constants.Whole("DETONATIONPERIOD", DETONATIONPERIOD);
        DETONATIONDELAY = constants.Whole("DETONATIONDELAY", DETONATIONDELAY);
        DETONATIONTIME = constants.Whole("DETONATIONTIME", DETONATIONTIME);
        DETONATOR_PASS_RANGE = constants.Whole("DETONATOR_PASS_RANGE", DETONATOR_PASS_RANGE);
        GOLD_FACTOR_FOR_BOT = constants.Whole("GOLD_FACTOR_FOR_BOT", GOLD_FACTOR_FOR_BOT);
        MAX_PLANT_LEVEL = constants.Whole("MAX_PLANT_LEVEL", MAX_PLANT_LEVEL);
    }

    /// <summary>Last, so that a list which is too long costs no unit its entry.</summary>
    static void ApplyCorrections(Settings constants)
    {
        constants.Numbers("BALANCEPOINTSCORRECTIONS", BALANCEPOINTSCORRECTIONS);
        BALANCEPOINTSXPCORRECTIONS = constants.Number("BALANCEPOINTSXPCORRECTIONS", BALANCEPOINTSXPCORRECTIONS);
        DUOBALANCEPOINTSFACTOR = constants.Number("DUOBALANCEPOINTSFACTOR", DUOBALANCEPOINTSFACTOR);
        ITEMLEVELBONUSFACTOR = constants.Number("ITEMLEVELBONUSFACTOR", ITEMLEVELBONUSFACTOR);
        BotVariables.returnDistanceTower1 = constants.Number("RETURNTOWERDISTANCE1", BotVariables.returnDistanceTower1);
        BotVariables.returnDistanceTower2 = constants.Number("RETURNTOWERDISTANCE2", BotVariables.returnDistanceTower2);
        BotVariables.returnDistanceTower3 = constants.Number("RETURNTOWERDISTANCE3", BotVariables.returnDistanceTower3);
        BotVariables.returnDistanceBase = constants.Number("RETURNDISTANCEBASE", BotVariables.returnDistanceBase);
        BotVariables.returnChanceTower1 = constants.Number("RETURNCHANCETOWER1", BotVariables.returnChanceTower1);
        BotVariables.returnChanceTower2 = constants.Number("RETURNCHANCETOWER2", BotVariables.returnChanceTower2);
        BotVariables.returnChanceTower3 = constants.Number("RETURNCHANCETOWER3", BotVariables.returnChanceTower3);
        BotVariables.returnChanceBase = constants.Number("RETURNCHANCEBASE", BotVariables.returnChanceBase);
        GLOBALPOWERCAPACITY = constants.Whole("GLOBALPOWERCAPACITY", GLOBALPOWERCAPACITY);
        constants.Wholes("GLOBALPOWERUNLOCKLEVEL", GLOBALPOWERUNLOCKLEVEL);
    }

    static void AddActor(string name, Json entry)
    {
        if (!actorVars!.TryAdd(name, entry))
            throw new FormatException($"\"{name}\" has two entries in the balance document.");
    }

    static Json ReadObject(string text)
    {
        var document = Json.Parse(text);
        return document.IsObject ? document : throw new FormatException(document.IsMissing ? "The document is empty." : "The document is no JSON object.");
    }
}
