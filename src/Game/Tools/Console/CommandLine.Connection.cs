using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

// Where this program connects to, and the account. A new address counts from the next connection or request on.
static partial class CommandLine
{
    static string setRemote(string[] words) => ChooseLobby(isLocal: false);
    static string setLocal(string[] words) => ChooseLobby(isLocal: true);

    static string ChooseLobby(bool isLocal)
    {
        GameVars.DEBUG = false;
        GameVars.customServer = false;
        GameVars.playingLocally = isLocal;
        networkManager?.reconnectLobby();
        return getInfo();
    }

    static string setLobbyIP(string[] words)
    {
        if (Argument(words) == "")
            return getInfo();
        GameVars.DEBUG = false;
        GameVars.customServer = false;
        GameVars.playingLocally = false;
        if (networkManager is { } hub)
        {
            hub.lobbyCommunicator.splitLobbyIP(words[1]);
            hub.lobbyCommunicator.customLobby = true;
            GameVars.configVars = null;
            GameVars.allJsons = null;
            GameVars.passivesVars = null; // it has its own
            hub.reconnectLobby();
        }
        return getInfo();
    }

    static string setServer(string[] words)
    {
        if (Argument(words) is not "" and var address)
            (GameVars.DEBUG, GameVars.customServer, GameVars.serverLocal) = (false, true, address);
        return getInfo();
    }

    static string setLive(string[] words) => ChooseRooms(RoomType.liveArena);
    static string setStaging(string[] words) => ChooseRooms(RoomType.testArena);

    static string ChooseRooms(RoomType type)
    {
        if (networkManager is { } hub)
            hub.defaultRoomType = type;
        return getInfo();
    }

    static string setRoom(string[] words)
    {
        if (networkManager is not { } hub)
            return getInfo();
        if (words.Length < 2)
            return "Available rooms are: liveArena, testArena, mobile, mobileTest\n";
        if (!Enum.GetNames<RoomType>().Contains(words[1]))
            return "No such a room server.\nAvailable rooms are: liveArena,testArena, mobile, mobileTest\n";
        hub.defaultRoomType = Enum.Parse<RoomType>(words[1]);
        return $"Switched to room server: {hub.defaultRoomType}\n";
    }

    static string setPHPdir(string[] words)
    {
        if (Argument(words) is not "" and var address)
        {
            GameVars.BASE_URL = GameVars.BASE_URL_ORIGIN = $"{address.TrimEnd('/')}/"; // requests follow it
            networkManager?.reconnectLobby();
        }
        return getInfo();
    }

    static string setRoomKey(string[] words)
    {
        var key = Argument(words).ToLowerInvariant();
        GameVars.roomKey = key is "ipad" or "pc" ? key : "";
        return GameVars.roomKey == "" ? "No rooms with that key, switching to default." : $"Switched to rooms with key: {GameVars.roomKey}";
    }

    /// <summary>A name without texts would leave keys on the whole screen.</summary>
    static string setLanguage(string[] words)
    {
        if (GameVars.languageSelection.Values.FirstOrDefault(name => name.Equals(Argument(words), StringComparison.OrdinalIgnoreCase)) is { } known)
            Localization.currentLanguage = known;
        return $"Language set to: {Localization.currentLanguage}";
    }

    static string reconnect(string[] words) => $"reconnecting... {networkManager!.ReconnectToGameRoom()}\n";

    /// <summary>Only the account that asks is deleted: its token says which. What is stored here goes at once, but for what the player logs in with.</summary>
    static string deleteMe(string[] words)
    {
        Log.Info($" BASE URL {GameVars.BASE_URL}");
        PHPCommunicator.Send(new DeleteAccount(), answer =>
            MessageBox.Show(MessageBox.Type.Wait, "Please restart the game.", answer));
        Preferences.Clear();
        return "user delete\n";
    }

    static string clearPreferences(string[] words)
    {
        Preferences.Clear();
        return "Preferences cleared.\nPlease restart the game!";
    }

    static string softlogin(string[] words)
    {
        LoginManager.Instance!.SoftLogin();
        return "Player data refreshed.";
    }

    static string refreshJsons(string[] words)
    {
        networkManager!.ForceLoadAllJsons();
        return "All jsons data refreshed.";
    }

    static string update(string[] words)
    {
        StoreUtils.openInStore();
        return "Update the Game in Store";
    }

    static string rateTheApp(string[] words)
    {
        StoreUtils.RateTheApp();
        return "";
    }

    /// <summary>Phones have a service that knows who plays; a desktop has none.</summary>
    static string ConnectToGameCenter(string[] words)
    {
        Log.Info("Authentication failed");
        return "";
    }

    // ---- searches, for other tools: no word leads here

    public static string matchMe(string[] words)
    {
        GameVars.spectateMode = false;
        ClientNetworkManagerNew.Instance.OrNull()?.buttonMatchMe();
        return "Mathc Me mode\n";
    }

    public static string sendRankedRequest(string[] words)
    {
        ClientNetworkManagerNew.Instance!.SendRanekedGameRequest(GameModeType.competitive);
        return "";
    }

    public static string sendRankedAccept(string[] words)
    {
        ClientNetworkManagerNew.Instance!.AcceptRankedGame();
        return "";
    }

    public static string sendRankedDecline(string[] words)
    {
        ClientNetworkManagerNew.Instance!.DeclineRankedGame();
        return "";
    }
}
