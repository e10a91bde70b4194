using System.Net;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

// Looking for a match, from the press of the button to the way into the room.
partial class ClientNetworkManagerNew
{
    /// <summary>With the seconds that it will take.</summary>
    public event Action<int>? OnReceiveSearchTime;
    public event Action? OnAcceptRankedGame, OnMatchStartedRanked, OnBanTime;

    /// <summary>All rooms are taken; the place in the queue stays.</summary>
    public event Action? OnAwaitFreeRoom;

    /// <summary>Of all players so many have answered.</summary>
    public event Action<int, int>? OnRankedInviteAnswer;

    /// <summary>By the world's clock: until then the lobby looks for no match for this player.</summary>
    public double timeToEndBan { get; private set; }
    public int SecondsOfBan => Math.Max(0, (int)Math.Ceiling(timeToEndBan - Clock.Now));

    /// <summary>The player stands in the arena and waits for others.</summary>
    static bool IsWaitingInArena => loadingLevel && GameVars.gameState == GameVars.GameState.InGame;

    /// <summary>Loads the arena; the lobby is asked there.</summary>
    public void SendRanekedGameRequest(GameModeType mode)
    {
        Log.Info(nameof(SendRanekedGameRequest));
        if (ClientLobbyCommunicator.IsOutdated())
            return;
        SetEvent(GAMESEARCH, GAMESEARCHSTART);
        GameVars.gameMode = mode;
        loadLevel(new NetworkCommands.SendRankedGameRequest(lobbyCommunicator.SendRankedGameRequest, defaultRoomType, mode));
    }

    public void CancelRanekedGameRequest()
    {
        Log.Info(nameof(CancelRanekedGameRequest));
        afterLoadLevelCommand = null;
        lobbyCommunicator.CancelRankedGameRequest(defaultRoomType);
        changeLobbyPlayerStatus(Status.Pregame);
        SetEvent(GAMESEARCH, GAMESEARCHCANCEL);
    }

    public void AcceptRankedGame()
    {
        Log.Info(nameof(AcceptRankedGame));
        lobbyCommunicator.AcceptRankedInviteResponse();
        changeLobbyPlayerStatus(Status.Accept);
        SetEvent(GAMESEARCH, GAMESEARCHACCEPT);
        OnAcceptRankedGame?.Invoke();
    }

    public void DeclineRankedGame()
    {
        Log.Info(nameof(DeclineRankedGame));
        lobbyCommunicator.DeclineRankedInviteResponse();
    }

    public void GetPlayersBanTime() => lobbyCommunicator.GetRemainigBanTime();

    [Message(Sender.Server)]
    void ReceiveSearchTime(int seconds)
    {
        Log.Info($"{nameof(ReceiveSearchTime)}, Time = {seconds}");
        changeLobbyPlayerStatus(Status.Search);
        OnReceiveSearchTime?.Invoke(seconds);
    }

    [Message(Sender.Server)]
    void AwaitFreeRoom()
    {
        Log.Info(nameof(AwaitFreeRoom));
        changeLobbyPlayerStatus(Status.Search);
        OnAwaitFreeRoom?.Invoke();
    }

    /// <summary>Players who wait in the arena want to play: they aren't asked again.</summary>
    [Message(Sender.Server)]
    void SendRankedInviteToAll(int seconds, LobbyPlayerInfo[] players)
    {
        Log.Info($"{nameof(SendRankedInviteToAll)}\n#players = {players.Length}");
        if (!IsWaitingInArena)
            return;
        AcceptRankedGame();
        SetEvent(GAMESEARCH, GAMESEARCHACCEPTOPEN);
    }

    [Message(Sender.Server)]
    void SendRankedInviteAnswerToAll(LobbyPlayerInfo player, bool accepts, int all, int answered)
    {
        Log.Info($"{nameof(SendRankedInviteAnswerToAll)} {accepts} {player}\nTotal players: {all}");
        OnRankedInviteAnswer?.Invoke(all, answered);
    }

    [Message(Sender.Server)]
    void MatchStartedRanked(IPEndPoint room, int team) => OnceArrived(() =>
    {
        Log.Info(nameof(MatchStartedRanked));
        if (!loadingLevel && !Network.IsConnected)
            return; // the player has turned away meanwhile
        lobbyCommunicator.RankedCreateGameRoomResponse(room, team);
        OnMatchStartedRanked?.Invoke();
    });

    [Message(Sender.Server)]
    void SearchEnded(string why)
    {
        if (IsWaitingInArena)
            LeaveArena(why);
    }

    /// <summary>The match that was found doesn't begin, or none was found.</summary>
    [Message(Sender.Server)]
    void CancelInviteToAll(bool stayInRoom)
    {
        Log.Info($"{nameof(CancelInviteToAll)}, stay in room: {stayInRoom}");
        changeLobbyPlayerStatus(Status.Pregame);
        SetEvent(GAMESEARCH, GAMESEARCHCANCELFROMSERVER);
        var wasPair = Duo.IsPlayerInFriendGameMode;
        if (IsWaitingInArena)
        {
            LeaveArena("search_ended");
            return;
        }
        if (stayInRoom)
        {
            changeLobbyPlayerStatus(Status.Search);
            SetEvent(GAMESEARCH, GAMESEARCHSTART2);
        }
        else if (!wasPair)
            SetEvent(GAMESEARCH, GAMESEARCHNOTACCEPT);
    }

    /// <summary>Back to the city, where the player reads why.</summary>
    void LeaveArena(string why)
    {
        afterLoadLevelCommand = null;
        Network.Stop(); // he may have set out for a room that takes him no more
        LoadPreGame(why);
    }

    string? toTell;

    // ---- who has left matches, or doesn't answer, has to wait

    [Message(Sender.Server)]
    void BannedForTime(int seconds)
    {
        Log.Info(nameof(BannedForTime));
        timeToEndBan = Clock.Now + seconds;
        OnBanTime?.Invoke();
        Duo.CancelSearchForFriend();
        if (IsWaitingInArena)
            LeaveArena("bannedMessageDescription"); // the clock stands beside the button
    }

    [Message(Sender.Server)]
    void SetRemainigBanTime(float seconds)
    {
        Log.Info($"{nameof(SetRemainigBanTime)} {seconds}");
        timeToEndBan = Clock.Now + seconds;
        OnBanTime?.Invoke();
    }
}
