namespace Ruckus.Game;

// Constants of the rules. Nearly all can be changed by the balance document, each under its own name.
static partial class GameVars
{
    public static int MAXLEVEL = 12;

    // ---- experience

    /// <summary>What each level asks for beyond the one before.</summary>
    public static int INCLEVEL = 60;

    /// <summary>Base experience of a kill.</summary>
    public static int BASEXP = 60;
    public static float XPMULTYACTORSBONUS = 1.3f;

    /// <summary>Share of the victim's next level that a hero kill pays.</summary>
    public static float HEROKILLPERCENTSHAREOFNEXTLEVELXP = 0.4f;
    public static int TOWERKILLXP = 10, INHIBITORKILLXP = 50, MINIONKILLXP = 1, FLAGXP = 10, FLAGXPBOTH = 20, NPCKILLXP = 50;
    public static float TOWERLEVELBONUS = 4, MINIONLEVELBONUS = 10;
    public static int XP_NPC_PARK_1 = 15, XP_NPC_PARK_2 = 15, XP_NPC_PARK_3 = 15, XP_NPC_CEMETERY_1 = 15, XP_NPC_CEMETERY_2 = 15, XP_NPC_CEMETERY_3 = 15;
    public static float XP_NPC_LEVEL_INCREASE = 1, XP_PLANT = 5, PLANTLVLBONUS = 0.6f, XP_BOMBER = 20;

    /// <summary>Heroes this near to a death share its experience.</summary>
    public static float XPEFFECTIVERANGE = 15;

    // ---- minions, flags and bombs

    /// <summary>Seconds that a flag takes to rise.</summary>
    public static int FLAG_RISE_DURATION = 20;
    public static float MINIONRESPAWNTIME = 45, MINIONDELAYSTART = 20;
    public static int MINIONWAVECOUNT = 4, MINIONWAVESMAX = 2;

    /// <summary>Minutes after which buildings get weaker, and how much with the square of each further minute.</summary>
    public static float WALLSCRUMBLEAFTER = 12, WALLSCRUMBLEAFTERFIRST = 12, WALLSCRUMBLE = 0.1f;

    /// <summary>How many times weaker they get at most.</summary>
    public static float WALLSCRUMBLEMOST = 3;

    /// <summary>Seconds for which a town hall holds under any number of blows.</summary>
    public static float HALLHOLDS = 20;

    /// <summary>The auto-battler counts the deaths of minions from the unit bar.</summary>
    public static bool COUNTMINIONDEATHS;
    public static int DETONATIONPERIOD = 60, DETONATIONDELAY = 60, DETONATIONTIME = 45, DETONATOR_PASS_RANGE = 10;

    // ---- heroes

    public static float RESPAWN_OFFSET = 5, RESPAWN_BASE = 0.07f, RESPAWN_POWER = 2.1f;
    public static float BASEHEALINGFACTOR = 1.2f;
    public static int GLOBALPOWERCAPACITY = 1;

    /// <summary>Account levels that open the places for global powers.</summary>
    public static readonly int[] GLOBALPOWERUNLOCKLEVEL = [1, 3, 5];
    public static float SENSORRANGE = 40;

    /// <summary>Seconds a queued weapon order waits before it is dropped.</summary>
    public static float WEAPON_QUEUE_TIMEOUT = 1.75f;
    public static float ITEMLEVELBONUSFACTOR = 0.1f;
    public static int MAX_PLANT_LEVEL = 3;

    // ---- gold

    public static int GOLD_NPC_FOR_LEVEL = 10, NPC_GOLD_TIME_REWARD = 10;
    public static readonly int[] NPC_GOLD_REWARD = [0, 0], NPC_GOLD_INSTANT_COINS_REWARD = [0, 0];
    public static float GOLD_FACTOR_FOR_BOT = 1;

    // ---- evening out

    /// <summary>How much stronger or weaker bots get with the results of the players they face.</summary>
    public static readonly float[] BALANCEPOINTSCORRECTIONS = [0.3f, 0.3f, 0.3f, 0.3f, 0.3f];
    public static float BALANCEPOINTSXPCORRECTIONS = 0.3f, DUOBALANCEPOINTSFACTOR = 1.5f;

    /// <summary>Strength by the match's average account level, 1 to 15. Without a balance document nothing has strength.</summary>
    public static readonly float[] ArenaModifier_Towers = new float[15], ArenaModifier_Plants = new float[15],
        ArenaModifier_Guardians = new float[15], ArenaModifier_Powerups = new float[15], ArenaModifier_Minions = new float[15];
}
