using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What developers and operators type into the town's chat behind "cmd:": one word and its arguments, and a reply that only they read.
/// Its files: where this program connects to (Connection), matches and scenes (Match), the picture (View) and the line (Line).
/// </summary>
public static partial class CommandLine
{
    /// <summary>A line of the chat that begins with it is for the console.</summary>
    public const string Mark = "cmd:";

    const string denied = "Access denied.", notHere = "This game has nothing of the kind.\n";

    /// <summary>
    /// They change this screen alone, or tell what the player may know anyhow. Whatever reaches further is for those to whom the services
    /// have given a role: what a match has, whom this program asks, how bots think. Rooms and lobby look at the role themselves.
    /// </summary>
    static readonly HashSet<string> forEverybody =
    [
        "?", "help", "info", "gamevars", "ping", "language", "reconnect", "refresh", "softlogin", "clearprefs", "gamecenter", "update", "ratetheapp", "offer", "booster",
        "hpbars", "vfx", "ui", "dps", "report", "smooth", "angle", "fov", "distance", "zoomlimit", "topview", "totalcamera",
        "fps", "log", "gcinterval", "texture", "aa", "vignette", "ambient", "resolution", "showcase", "testvfx", "empty", "tutorial",
        // To read how the line is set. They ask by themselves who may change it.
        "bandwidth", "packetloss", "packetduplicates", "latency", "pingsinterval", "handshakedelay", "handshakeretries",
    ];

    static OrderedDictionary<string, Func<string[], string>>? commands;
    static ClientNetworkManagerNew? networkManager;

    /// <summary>For a chat, which goes on even if a word fails.</summary>
    /// <param name="line">With its <see cref="Mark"/>.</param>
    /// <returns>What only he reads who has written it; empty for nothing.</returns>
    public static string Answer(string line)
    {
        try
        {
            return command(line[Mark.Length..]).TrimEnd();
        }
        catch (Exception error)
        {
            Log.Failure("The console", error);
            return "";
        }
    }

    /// <param name="text">A line without <see cref="Mark"/>.</param>
    public static string command(string text)
    {
        if (commands is null)
            initializeCommands();
        networkManager = ClientNetworkManagerNew.Instance.OrNull();
        var words = text.Trim().Split(' ');
        var word = words[0].ToLowerInvariant();
        if (!commands!.TryGetValue(word, out var handler))
            return "There is no such a command.";
        return forEverybody.Contains(word) || OnlyAsks(words) || AccountUserLoginData.IsVipOrAdmin ? handler(words) : denied;
    }

    /// <summary>Others of these words set something; so they only tell how it is.</summary>
    static bool OnlyAsks(string[] words) => words is ["deftower" or "defbase", "info"] or ["room"];

    public static void initializeCommands() => commands = new()
    {
        ["?"] = getHelp, ["help"] = getHelp, ["info"] = info,
        ["remote"] = setRemote, ["local"] = setLocal, ["lobbyip"] = setLobbyIP, ["offline"] = setOffline, ["server"] = setServer,
        ["live"] = setLive, ["room"] = setRoom, ["staging"] = setStaging, ["phpdir"] = setPHPdir, ["roomkey"] = setRoomKey,
        ["language"] = setLanguage,
        ["singleplayer"] = setSinglePlayer, ["fight"] = setAutoBattler, ["matching"] = autoBattlerMatching, ["demo"] = demo,
        ["bots"] = setBots, ["minions"] = setMinions, ["bigboss"] = setBigBoss, ["bomber"] = setBomber, ["npc"] = setNPC,
        ["hpbars"] = setHPbars, ["gold"] = setGold, ["vfx"] = setVFX, ["ui"] = setUI, ["dps"] = setDps, ["gamevars"] = getGameVars,
        ["smooth"] = setSmooth, ["angle"] = setAngle, ["fov"] = setFOV, ["distance"] = setCameraDistance, ["fps"] = setFPS,
        ["zoomlimit"] = setZoomLimit, ["topview"] = setTopView, ["totalcamera"] = setCameraOnTotal, ["log"] = setLog,
        ["gcinterval"] = setGCInterval, ["texture"] = setTextureQuality, ["aa"] = setAA, ["vignette"] = setVignette,
        ["ambient"] = setAmbientLevel, ["resolution"] = setResolution, ["reconnect"] = reconnect, ["report"] = setReport,
        ["autobot"] = setAutobot, ["sp"] = setSuperAttack, ["showcase"] = showcase, ["testvfx"] = testVFX, ["event"] = twitchEvent,
        ["deleteme"] = deleteMe, ["tutorial"] = tutorialTest, ["update"] = update, ["empty"] = loadEmptyScene, ["load"] = loadScene,
        ["ping"] = getPing,
        ["bandwidth"] = setMaxBandwidth, ["packetloss"] = setPacketLoss, ["packetduplicates"] = setPacketDuplicates,
        ["latency"] = setNetworkLatency, ["pingsinterval"] = timeBetweenPings, ["handshakedelay"] = handshakeRetryDelay,
        ["handshakeretries"] = handshakeRetriesMaxCount,
        ["testorder"] = setTestOrderMode, ["offer"] = ShowOffer, ["booster"] = ShowBoosterAccount, ["botdebug"] = BotDebug,
        ["deftower"] = DefTower, ["defbase"] = DefBase, ["clearprefs"] = clearPreferences, ["gamecenter"] = ConnectToGameCenter,
        ["softlogin"] = softlogin, ["refresh"] = refreshJsons, ["ratetheapp"] = rateTheApp,
    };

    public static bool isOn(string word) => word.ToLowerInvariant() is "on" or "yes" or "true" or "1";
    public static bool isOff(string word) => word.ToLowerInvariant() is "off" or "no" or "false" or "0";

    /// <summary>A switch that is meant to be on, and one that is meant to be off: any other word leaves them so.</summary>
    static bool OnUnlessOff(string[] words) => words.Length < 2 || !isOff(words[1]);
    static bool OffUnlessOn(string[] words) => words.Length > 1 && isOn(words[1]);

    static string Argument(string[] words, int at = 1) => words.ElementAtOrDefault(at) ?? "";

    /// <summary>With a comma it is none: who means a tenth by "0,1" doesn't get 1.</summary>
    static bool IsNumber(string[] words, out float number) =>
        float.TryParse(Argument(words), NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
    static bool IsWhole(string[] words, out int number) => int.TryParse(Argument(words), CultureInfo.InvariantCulture, out number);
    static string Write(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    // ---- to read

    static string getHelp(string[] words) => string.Concat(commands!.Keys.Select(word => $"{word}\n"));

    static string info(string[] words) => getInfo();

    public static string getInfo()
    {
        var text = $"Player ID: {GameVars.playerID}\n{GameVars.version}\nRegion: {PrefManager.GetCurrentRegion()}\n";
        if (AccountUserLoginData.IsVipOrAdmin)
        {
            if (networkManager is { } hub)
                text += $"Players online: {hub.PlayersInTown}\n";
            text += $"DEBUG: {GameVars.DEBUG}\n";
            if (networkManager is { } client)
                text += $"Lobby IP: {client.getLobbyIP()}:{client.getLobbyPort()}\nArena: {client.defaultRoomType}\n"
                    + (GameVars.customServer ? $"Local server IP: {GameVars.serverLocal}\n" : "");
            text += $"BASE URL: {GameVars.BASE_URL}\n";
        }
        return $"{text}Graphics: {Display.Graphics}\nDevice model: {RuntimeInformation.OSDescription}\n";
    }

    static string getPing(string[] words) => $"Avg Ping = {PingLobbyUtil.Instance!.PingAverageInMS} ms";

    static string getGameVars(string[] words)
    {
        if (words.Length < 2)
            return GameVars.getGameVars();
        var name = words[1];
        var member = typeof(GameVars).GetMember(name, MemberTypes.Field | MemberTypes.Property, BindingFlags.Public | BindingFlags.Static).FirstOrDefault();
        if (member is null)
            return "Field does not exist.\n";
        if (IsSecret(name))
            return denied;
        var value = member is FieldInfo field ? field.GetValue(null) : ((PropertyInfo)member).GetValue(null);
        return value is null ? "Field is not initialized.\n" : $"{name}: {Show(value)}\n";
    }

    /// <summary>The configuration may bring the keys of outside services along.</summary>
    static bool IsSecret(string name) => name is nameof(GameVars.configVars) or nameof(GameVars.configJSON)
        || Array.Exists(["token", "key", "password", "secret"], part => name.Contains(part, StringComparison.OrdinalIgnoreCase));

    static string Show(object value) => value switch
    {
        float number => Write(number),
        string or Json => $"{value}",
        IEnumerable list => string.Join(", ", list.Cast<object>().Select(Show)),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };
}
