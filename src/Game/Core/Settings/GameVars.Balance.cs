namespace Ruckus.Game;

// Constants of the rules. Nearly all can be changed by the balance document, each under its own name.
static partial class GameVars
{
    public static readonly int MAXLEVEL = 12;

    // ---- experience

    /// <summary>What each level asks for beyond the one before.</summary>
    public static int INCLEVEL { get; private set; } = 60;

    /// <summary>Base experience of a kill.</summary>
    public static int BASEXP { get; private set; } = 60;
    public static float XPMULTYACTORSBONUS { get; private set; } = 1.3f;

    /// <summary>Share of the victim's next level that a hero kill pays.</summary>
    public static float HEROKILLPERCENTSHAREOFNEXTLEVELXP { get; private set; } = 0.4f;
    public static readonly int INHIBITORKILLXP = 50;
    public static int TOWERKILLXP { get; private set; } = 10;
    public static int MINIONKILLXP { get; private set; } = 1;
    public static int FLAGXP { get; private set; } = 10;
    public static int FLAGXPBOTH { get; private set; } = 20;
    public static int NPCKILLXP { get; private set; } = 50;
    public static float TOWERLEVELBONUS { get; private set; } = 4;
    public static float MINIONLEVELBONUS { get; private set; } = 10;
    public static int XP_NPC_PARK_1 { get; private set; } = 15;
    public static int XP_NPC_PARK_2 { get; private set; } = 15;
    public static int XP_NPC_PARK_3 { get; private set; } = 15;
    public static int XP_NPC_CEMETERY_1 { get; private set; } = 15;
    public static int XP_NPC_CEMETERY_2 { get; private set; } = 15;
    public static int XP_NPC_CEMETERY_3 { get; private set; } = 15;
    public static float XP_NPC_LEVEL_INCREASE { get; private set; } = 1;
    public static float XP_PLANT { get; private set; } = 5;
    public static float PLANTLVLBONUS { get; private set; } = 0.6f;
    public static float XP_BOMBER { get; private set; } = 20;

    /// <summary>Heroes this near to a death share its experience.</summary>
    public static float XPEFFECTIVERANGE { get; private set; } = 15;

    // ---- minions, flags and bombs

    /// <summary>Seconds that a flag takes to rise.</summary>
    public static int FLAG_RISE_DURATION { get; private set; } = 20;
    public static float MINIONRESPAWNTIME { get; private set; } = 45;
    public static float MINIONDELAYSTART { get; private set; } = 20;
    public static int MINIONWAVECOUNT = 4, MINIONWAVESMAX = 2;

    /// <summary>Minutes after which buildings get weaker, and how much with the square of each further minute.</summary>
    public static float WALLSCRUMBLEAFTER = 12;
    public static float WALLSCRUMBLE { get; private set; } = 0.1f;

    /// <summary>How many times weaker they get at most.</summary>
    public static float WALLSCRUMBLEMOST = 3;

    /// <summary>Seconds for which a town hall would hold under any number of blows, if its first half went as slowly as its last.</summary>
    public static float HALLHOLDS { get; private set; } = 20;

    /// <summary>The auto-battler counts the deaths of minions from the unit bar.</summary>
    public static bool COUNTMINIONDEATHS { get; private set; }
    public static int DETONATIONPERIOD { get; private set; } = 60;
    public static int DETONATIONDELAY { get; private set; } = 60;
    public static int DETONATIONTIME { get; private set; } = 45;
    public static int DETONATOR_PASS_RANGE { get; private set; } = 10;

    // ---- heroes

    public static float RESPAWN_OFFSET { get; private set; } = 5;
    public static float RESPAWN_BASE { get; private set; } = 0.07f;
    public static float RESPAWN_POWER { get; private set; } = 2.1f;
    public static float BASEHEALINGFACTOR { get; private set; } = 1.2f;
    public static int GLOBALPOWERCAPACITY { get; private set; } = 1;

    /// <summary>Account levels that open the places for global powers.</summary>
    public static readonly int[] GLOBALPOWERUNLOCKLEVEL = [1, 3, 5];
    public static float SENSORRANGE { get; private set; } = 40;

    /// <summary>Seconds a queued weapon order waits before it is dropped.</summary>
    public static float WEAPON_QUEUE_TIMEOUT { get; private set; } = 1.75f;
    public static float ITEMLEVELBONUSFACTOR { get; private set; } = 0.1f;
    public static int MAX_PLANT_LEVEL { get; private set; } = 3;

    // ---- gold

    public static int GOLD_NPC_FOR_LEVEL { get; private set; } = 10;
    public static int NPC_GOLD_TIME_REWARD { get; private set; } = 10;
    public static readonly int[] NPC_GOLD_REWARD = [0, 0], NPC_GOLD_INSTANT_COINS_REWARD = [0, 0];
    public static float GOLD_FACTOR_FOR_BOT { get; private set; } = 1;

    // ---- evening out

    /// <summary>How much stronger or weaker bots get with the results of the players they face.</summary>
    public static readonly float[] BALANCEPOINTSCORRECTIONS = [0.3f, 0.3f, 0.3f, 0.3f, 0.3f];
    public static float BALANCEPOINTSXPCORRECTIONS { get; private set; } = 0.3f;
    public static float DUOBALANCEPOINTSFACTOR { get; private set; } = 1.5f;

    /// <summary>Strength by the match's average account level, 1 to 15. Without a balance document nothing has strength.</summary>
    public static readonly float[] ArenaModifier_Towers = new float[15], ArenaModifier_Plants = new float[15],
        ArenaModifier_Guardians = new float[15], ArenaModifier_Powerups = new float[15], ArenaModifier_Minions = new float[15];
}
