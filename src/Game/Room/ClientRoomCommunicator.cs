using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player's end of the room: goes there, takes his seat and his hero, and hears what the room tells. Its other end is <see cref="GameRoom"/>.</summary>
public sealed class ClientRoomCommunicator : NetworkBehaviour
{
    const string secretKey = "RoomSecret";

    PlayerInfo wish = null!;
    WaitingPanel? waiting;
    bool hasBegun, isBack;

    public static ClientRoomCommunicator? Instance => World.Only<ClientRoomCommunicator>();

    /// <summary>The room wasn't reached or wouldn't have him, or it is gone. With the key of a text that says so.</summary>
    public static event Action<string>? DisconnectedFromServer;

    /// <summary>The match is stored: what this player gets for it. Empty when it couldn't be.</summary>
    public static event Action<Json>? CallOnGameOver;

    /// <summary>Goes to a room.</summary>
    /// <param name="wish">Name, hero, skin, glider and lobby power that he would like to have there.</param>
    /// <param name="ticket">From the lobby; none for a room that was started by hand.</param>
    public static void Join(string host, int port, PlayerInfo wish, string ticket = "")
    {
        Instance.OrNull()?.Object.Destroy();
        GameVars.resetData();
        var place = new SceneObject("room") { Survives = true };
        place.Add(new NetworkView { Id = GameRoom.ViewId });
        place.Add(new ClientRoomCommunicator { wish = wish });
        Network.Join(host, port, ticket == "" ? Secret : ticket);
    }

    /// <summary>By it a room without a lobby knows this player again. Nobody else sees it.</summary>
    static string Secret
    {
        get
        {
            if (Preferences.GetText(secretKey) is { Length: > 0 } known)
                return known;
            var secret = System.Security.Cryptography.RandomNumberGenerator.GetHexString(32);
            Preferences.SetText(secretKey, secret);
            Preferences.Save();
            return secret;
        }
    }

    protected override void Created()
    {
        base.Created();
        Network.Connected += Enter;
        Network.Failed += Fail;
        Network.Ended += End;
    }

    protected override void Destroyed()
    {
        Network.Connected -= Enter;
        Network.Failed -= Fail;
        Network.Ended -= End;
        base.Destroyed();
    }

    /// <summary>What happens in the room waits until its scene stands here too.</summary>
    void Enter(Packet answer)
    {
        Network.IsPaused = true;
        Scenes.Load(answer.Read<string>(), () => Network.IsPaused = false);
    }

    void Fail(string reason)
    {
        Log.Info($"[!] could not connect to server. error: {reason}");
        Leave("room_not_reached");
    }

    void End(Ending why) => Leave(why == Ending.Left ? "" : "room_lost");

    void Leave(string why)
    {
        Object.Destroy();
        if (why != "")
            DisconnectedFromServer?.Invoke(why);
    }

    // ---- the way in

    [Remote(From.Server)]
    public void receiveGameRoomInfo(Player room)
    {
        // What was kept for those who come late has been heard by now.
        isBack = hasBegun;
        Call(nameof(GameRoom.receivePlayerInfo), room, wish);
    }

    [Remote(From.Server)]
    public void youHaveBeenRefused()
    {
        Leave("room_not_reached");
        Network.Stop();
    }

    [Remote(From.Server)]
    public void receiveRoomPlayersList(PlayerInfo[] players)
    {
        GameVars.playersList = [.. players];
        if (GameVars.playersList.Find(player => !player.isBot && player.networkPlayer == Network.Me) is { } own)
            (GameVars.playerInfo, GameVars.gameTeam, GameVars.playerID, GameVars.heroName, GameVars.lobbyAbility) =
                (own, own.gameTeam, own.playerID, own.heroName, own.lobyAbbility);
        foreach (var row in Statistics.Instance.playerStats)
            if (GameVars.playersList.Find(player => player.playerID == row.playerID) is { } player)
                row.playerInfo.connected = player.connected;
        if (GameVars.wUI && !hasBegun && GameManager.Instance is { playerHeroInfo: null } match)
        {
            if (waiting.OrNull() is null)
                new Canvas("waiting").Put(waiting = new(match.HomeButton));
            waiting!.Fill(GameVars.playersList);
        }
    }

    /// <summary>All have a seat: into the arena.</summary>
    [Remote(From.Server)]
    public void allPlayersConnected()
    {
        Call(nameof(GameRoom.playerEnteredArena), To.Server, GameVars.playerInfo ?? wish);
        Call(nameof(GameRoom.spawnMyPlayer), To.Server, GameVars.playerInfo ?? wish);
    }

    [Remote(From.Server)]
    public void allPlayersEnteredArena()
    {
        hasBegun = true;
        GameVars.InvokeOnGameBegin();
    }

    [Remote(From.Server)]
    public void setMyHero()
    {
        waiting.OrNull()?.Destroy();
        if (GameVars.playerInfo is { } own)
            GameManager.Instance.OrNull()?.TakeHero(own);
        if (!isBack)
            return;
        // The match is under way: nobody waits, and all heroes are further than at their start.
        isBack = false;
        GameVars.playersReadyToPlay = true;
        foreach (var hero in GameVars.heroesList)
            Call(nameof(GameRoom.GetHeroState), To.Server, hero.playerID);
        Call(nameof(GameRoom.sendAllDataStats), To.Server);
    }

    // ---- the way back

    [Remote(From.Server)]
    public void SetHeroState(int playerID, ObjectActorMemento state) => GameVars.heroesList.Find(hero => hero.playerID == playerID)?.RestoreState(state);

    [Remote(From.Server)]
    public void receiveAllDataStats(int[] data) => Statistics.Instance.receivedAllDataStats(data);

    /// <summary>Leaves by choice: the seat is given up.</summary>
    public static void LeaveForGood()
    {
        if (Instance.OrNull() is { } room && NetworkUtils.IsClient)
            room.Call(nameof(GameRoom.PlayerLeavesRoom), To.Server, GameVars.playerInfo ?? room.wish);
    }

    // ---- the end

    /// <param name="own">What this player gets, as text; empty for nothing.</param>
    [Remote(From.Server)]
    public void receiveGameOverinfo(string own, int best, int second, int battle) => CallOnGameOver?.Invoke(own == "" ? new() : Json.Parse(own));

    [Remote(From.Server)]
    public void GameOverWithError() => CallOnGameOver?.Invoke(new());
}
