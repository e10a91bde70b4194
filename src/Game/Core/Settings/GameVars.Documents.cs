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
        config.Truth("tournament", ref TOURNAMENT);
        config.Number("networkfps", ref NetworkFPS);
        Network.Rate = Math.Max(1, (int)NetworkFPS);
        config.Text("base_url", ref BASE_URL);
        config.Text("base_url", ref BASE_URL_ORIGIN);
        config.Text("internal_url", ref INTERNAL_URL);
        config.Text("assets_url", ref ASSETS_URL);
        config.Text("feedback_url", ref FEEDBACK_URL);
        config.Text("discord_url", ref DISCORD_URL);
        config.Text("video_url", ref VIDEO_URL);
        config.Text("video_images_url", ref VIDEO_IMAGES_URL);
        config.Text("fbgroup_url", ref FBGROUP_URL);
        config.Text("store_url", ref StoreUtils.Address);
        config.Truth("cloneUser", ref cloneUser);
        config.Truth("glider", ref wGlider);
        config.Truth("reconnect", ref wReconnect);
        config.Truth("send_statistics", ref send_statistics);
        config.Truth("spectator", ref wSpectator);
        config.Text("bundle_version", ref BUNDLE_VERSION);
        config.Whole("bundle_size", ref BUNDLE_SIZE);
        config.Truth("all_skins_open", ref ALL_SKINS_OPEN);
        config.StrictWhole("ranked_start_first", ref TIMETOSTARTRANKEDFIRST);
        config.StrictWhole("ranked_start_second", ref TIMETOSTARTRANKEDSECOND);
        config.StrictWhole("ranked_start_accept", ref TIMETOSTARTACCEPTRANKED);
        config.StrictWhole("ranked_league_tolerance", ref LEAGUELEVELTOLERANCE);
        config.StrictWhole("ranked_trophys_tolerance", ref TROPHYPOINTSTOLERANCE);
        config.StrictWhole("ban_time", ref BANTIME);
        config.StrictNumber("select_hero_timeout", ref SELECTHEROTIMEOUT);
        config.StrictNumber("time_zone", ref time_zone);
        config.StrictTruth("duo_match", ref wDuoMatch);
        config.Truth("force_tutorial", ref FORCE_TUTORIAL);
        config.Text("region", ref region);
        config.StrictWhole("api_timeout", ref APItimeout);
        config.StrictNumber("afk_timeout", ref AFKTimeout);
        config.Truth("smartlook", ref wSmartlook);
        config.Truth("free_hero", ref wFreeHero);
        config.Truth("special_offer", ref wSpecialOffer);
        config.Truth("m4rbles", ref wM4rbles);
        config.StrictNumber("ui_delay", ref UIDELAY);
        config.StrictWhole("fake_casual_treshold", ref FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        config.StrictWhole("duo_treshold", ref FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO);
        config.StrictWhole("search_retries", ref SEARCHRETRIES);
        config.StrictNumber("progress_hold", ref PROGRESSHOLD);
        config.Truth("game_quests", ref wGameQuests);
        config.StrictWhole("ping_treshold", ref pingTreshold);
        config.Truth("rate", ref wRateUs);
        config.Truth("chunked_transfer", ref ChunkedTransfer);
        config.StrictNumber("lobby_timeout", ref lobby_timeout);
        config.StrictNumber("camera_zoomed_distance", ref CAMERAZOOMDISTANCE);
        CameraSettings.CameraZoomedDistance = CAMERAZOOMDISTANCE;
        config.Truth("selective_features", ref wSelectiveFeatures);
        config.StrictWhole("minimum_matches_for_rematch", ref MINIMUMMATCHESFORREMATCH);
        config.Truth("adventure", ref wAdventure);
        config.Truth("demo", ref wDemo);
        config.Truth("tutorial", ref wTutorial);
        config.Truth("choose_hero", ref wChooseHero);
        config.Truth("abtest", ref ABTest);
        config.StrictWhole("in_game_ui_variant", ref InGameUIvariant);
        config.Truth("hero_levels", ref hero_levels);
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
    public static string getGameVars() => $"""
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

        """;

    /// <summary>The hero's balance entry as text.</summary>
    public static string GetVarsForHero(TypeOfHero hero) => varsJSON?["Heroes"][hero.ToString()].ToString() ?? "";

    static void ApplyConstants(Settings constants)
    {
        constants.Truth("COUNTMINIONDEATHS", ref COUNTMINIONDEATHS);
        constants.Whole("INCLEVEL", ref INCLEVEL);
        constants.Whole("BASEXP", ref BASEXP);
        constants.Whole("TOWERKILLXP", ref TOWERKILLXP);
        constants.Number("TOWERLEVELBONUS", ref TOWERLEVELBONUS);
        constants.Whole("MINIONKILLXP", ref MINIONKILLXP);
        constants.Number("MINIONLEVELBONUS", ref MINIONLEVELBONUS);
        constants.Whole("NPCKILLXP", ref NPCKILLXP);
        constants.Whole("FLAGXP", ref FLAGXP);
        constants.Whole("FLAGXPBOTH", ref FLAGXPBOTH);
        constants.Whole("FLAG_RISE_DURATION", ref FLAG_RISE_DURATION);
        constants.Number("MINIONRESPAWNTIME", ref MINIONRESPAWNTIME);
        constants.Number("MINIONDELAYSTART", ref MINIONDELAYSTART);
        constants.Number("RESPAWN_OFFSET", ref RESPAWN_OFFSET);
        constants.Number("RESPAWN_BASE", ref RESPAWN_BASE);
        constants.Number("RESPAWN_POWER", ref RESPAWN_POWER);
        constants.Whole("MINIONWAVECOUNT", ref MINIONWAVECOUNT);
        constants.Number("WALLSCRUMBLEAFTER", ref WALLSCRUMBLEAFTER);
        constants.Number("WALLSCRUMBLEAFTERFIRST", ref WALLSCRUMBLEAFTERFIRST);
        constants.Number("WALLSCRUMBLE", ref WALLSCRUMBLE);
        constants.Number("WALLSCRUMBLEMOST", ref WALLSCRUMBLEMOST);
        constants.Number("HALLHOLDS", ref HALLHOLDS);
        constants.Whole("MINIONWAVESMAX", ref MINIONWAVESMAX);
        constants.Number("BASEHEALINGFACTOR", ref BASEHEALINGFACTOR);
        constants.Number("XPMULTYACTORSBONUS", ref XPMULTYACTORSBONUS);
        constants.Number("HEROKILLPERCENTSHAREOFNEXTLEVELXP", ref HEROKILLPERCENTSHAREOFNEXTLEVELXP);
        constants.Number("XPEFFECTIVERANGE", ref XPEFFECTIVERANGE);
        constants.Number("SENSORRANGE", ref SENSORRANGE);
        constants.Whole("XP_NPC_PARK_1", ref XP_NPC_PARK_1);
        constants.Whole("XP_NPC_PARK_2", ref XP_NPC_PARK_2);
        constants.Whole("XP_NPC_PARK_3", ref XP_NPC_PARK_3);
        constants.Whole("XP_NPC_CEMETERY_1", ref XP_NPC_CEMETERY_1);
        constants.Whole("XP_NPC_CEMETERY_2", ref XP_NPC_CEMETERY_2);
        constants.Whole("XP_NPC_CEMETERY_3", ref XP_NPC_CEMETERY_3);
        constants.Number("XP_NPC_LEVEL_INCREASE", ref XP_NPC_LEVEL_INCREASE);
        constants.Whole("GOLD_NPC_FOR_LEVEL", ref GOLD_NPC_FOR_LEVEL);
        constants.Whole("NPC_GOLD_TIME_REWARD", ref NPC_GOLD_TIME_REWARD);
        constants.Wholes("NPC_GOLD_REWARD", NPC_GOLD_REWARD);
        constants.Wholes("NPC_GOLD_INSTANT_COINS_REWARD", NPC_GOLD_INSTANT_COINS_REWARD);
        constants.Whole("XP_PLANT", ref XP_PLANT);
        constants.Number("PLANTLVLBONUS", ref PLANTLVLBONUS);
        constants.Whole("XP_BOMBER", ref XP_BOMBER);
        constants.Truth("horizontalLayout", ref horizontalLayout);
        // Whatever the document says about it: the hub is laid out for one direction.
        horizontalLayout = false;
        constants.Number("WEAPON_QUEUE_TIMEOUT", ref WEAPON_QUEUE_TIMEOUT);
        constants.Whole("DETONATIONPERIOD", ref DETONATIONPERIOD);
        constants.Whole("DETONATIONPERIOD", ref DetonationVariable.DetonationPeriod);
        constants.Whole("DETONATIONDELAY", ref DETONATIONDELAY);
        constants.Whole("DETONATIONDELAY", ref DetonationVariable.DetonationDelay);
        constants.Whole("DETONATIONTIME", ref DETONATIONTIME);
        constants.Whole("DETONATIONTIME", ref DetonationVariable.DetonationTime);
        constants.Whole("DETONATOR_PASS_RANGE", ref DETONATOR_PASS_RANGE);
        constants.Whole("GOLD_FACTOR_FOR_BOT", ref GOLD_FACTOR_FOR_BOT);
        constants.Whole("MAX_PLANT_LEVEL", ref MAX_PLANT_LEVEL);
    }

    /// <summary>Last, so that a list which is too long costs no unit its entry.</summary>
    static void ApplyCorrections(Settings constants)
    {
        constants.Numbers("BALANCEPOINTSCORRECTIONS", BALANCEPOINTSCORRECTIONS);
        constants.Number("BALANCEPOINTSXPCORRECTIONS", ref BALANCEPOINTSXPCORRECTIONS);
        constants.Number("DUOBALANCEPOINTSFACTOR", ref DUOBALANCEPOINTSFACTOR);
        constants.Number("ITEMLEVELBONUSFACTOR", ref ITEMLEVELBONUSFACTOR);
        constants.Number("RETURNTOWERDISTANCE1", ref BotVariables.returnDistanceTower1);
        constants.Number("RETURNTOWERDISTANCE2", ref BotVariables.returnDistanceTower2);
        constants.Number("RETURNTOWERDISTANCE3", ref BotVariables.returnDistanceTower3);
        constants.Number("RETURNDISTANCEBASE", ref BotVariables.returnDistanceBase);
        constants.Number("RETURNCHANCETOWER1", ref BotVariables.returnChanceTower1);
        constants.Number("RETURNCHANCETOWER2", ref BotVariables.returnChanceTower2);
        constants.Number("RETURNCHANCETOWER3", ref BotVariables.returnChanceTower3);
        constants.Number("RETURNCHANCEBASE", ref BotVariables.returnChanceBase);
        constants.Whole("GLOBALPOWERCAPACITY", ref GLOBALPOWERCAPACITY);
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
