/*
 * Gathers the strings used as keys for balance attributes and stored settings and as tags for
 * scene objects, so that writer and reader share one spelling. All are compile-time constants, so
 * they can serve as case labels, and an assembly that uses one keeps the old text until it is
 * rebuilt.
 */
namespace Ruckus.Game;

/// <summary>Names in documents, preferences and scenes.</summary>
public static class Tags
{
    // attributes in a unit's balance entry
    public const string HEALTH = "health", ARMOR = "armor", SPEED = "speed", DAMAGE = "damage", HEALTHREGENERATION = "healthregeneration";
    public const string EXPERIENCE = "experience", CRITICALSTRIKE = "criticalstrike", CDR = "cdr", PHYSICALPOWER = "physicalpower", SPELLPOWER = "spellpower";
    public const string ATTACKSPEED = "attackspeed", ARMORPENETRATION = "armorpenetration", MAGICPENETRATION = "magicpenetration";
    public const string MAGICRESISTANCE = "magicresistance", LIFESTEAL = "lifesteal";

    // plants and creatures
    public const string PLANTDURATION = "duration", PLANTDAMAGE = "damage", PLANTRANGE = "range", PLANTCOOLDOWN = "cooldown";
    /// <summary>
    /// PLANTDAMAGE and DAMAGE are the same text, "damage", so only the entry being read tells them
    /// apart.
    /// </summary>
    public const string PLANTEFFECTONOBJECT = "effectOnObject", NPCHEALKILLER = "healKiller";

    // the player's stored settings
    public const string SMARTCAST = "SmartCast", CLICK_RIGHT = "ClickLeftOnly", MOUSE_SENS_FACTOR = "MouseSensetivity",
        V_SYNC = "VSyncCount", ANTI_ALIASING = "AntiAliasing";
    /// <summary>
    /// The text is the key, not the constant's name: changing a value here loses touch with
    /// whatever was stored under the old one.
    /// </summary>
    public const string Camera_Lock = "CameraLock", CAMERAZOOM = "CameraZoom", NARATOR = "Narator", MUSIC = "Music", SOUND = "Sound", AMBIENCE = "Ambience";
    public const string VOICES = "Voices", SFX = "Sfx", MAINMUSIC = "MainMusic", GRAPHICSDETAILSLEVEL = "GraphicsdetailsLevel";
    public const string HIFRAMERATE = "HighFrameRate", HIGHRES = "HighRes", FIXEDJOYSTICK = "FixedJoystick", USESSTICK = "UsesStick", RTSHADOWS = "RT Shadows";

    // what a touched object is
    public const string ACTOR = "actor", GROUND = "ground", VISIBLE = "visible", VFX = "vfx", VFX_ALWAYS_VISIBLE = "vfxAlwaysVisible";
    public const string CONTROLPOINT = "control point", IGNORE_ALL_ACTION = "IgnoreAllAction", NOT_FOR_PLANTING = "NotForPlanting";
    /// <summary>
    /// Capitals differ between the groups, "TeamA" but "sensorA", which matters because C# compares
    /// strings by exact case.
    /// </summary>
    public const string TEAM_A = "TeamA", SENSOR_A = "sensorA", TEAM_B = "TeamB", SENSOR_B = "sensorB", TEAM_NEUTRAL = "TeamNeutral";
    public const string WALKABLE = "walkable", NON_WALKABLE = "nonwalkable", PLANT_FOR_TUTORIAL = "plantTutorial", WEAPON = "weapon";
    public const string UI = "UI", FRONT_CARD = "frontCard", BUTTON = "button";
}
