using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Somebody who has signed in at the lobby. He outlives a lost link for a minute.</summary>
public sealed class LobbyPlayer(LobbyAccount account)
{
    public int Id => Account.userID;

    /// <summary>As the backend last gave it.</summary>
    public LobbyAccount Account
    {
        get;
        internal set => (field, ReadAt) = (value, Clock.Now);
    } = account;
    internal double ReadAt { get; private set; } = Clock.Now;

    /// <summary>The player's link; null while it is lost.</summary>
    public LinkPeer? Peer
    {
        get;
        internal set => (field, Place) = (value, value is null ? Place : Addresses.SubscriberOf(value.Address.Address));
    }

    /// <summary>The same for all who share a connection to the network. Accounts cost nothing: where many want something, these take turns.</summary>
    public string Place { get; set; } = "";
    public double LostAt { get; internal set; }

    /// <summary>What his client says that it does. It proves nothing.</summary>
    public LobbyPlayerInfo.Status Status { get; internal set; }

    /// <summary>Strangers may ask him to play along.</summary>
    public bool IsAvailable { get; internal set; } = true;

    /// <summary>When somebody has last wanted him as a partner.</summary>
    internal double AskedAt { get; set; }

    /// <summary>As he was told last.</summary>
    internal PlayerStanding Standing { get; set; } = new();

    /// <summary>Friends know that the player is here.</summary>
    internal bool IsAnnounced { get; set; }

    /// <summary>Waits in the arena for a match.</summary>
    public bool IsWaiting => Status is LobbyPlayerInfo.Status.InArena or LobbyPlayerInfo.Status.Search or LobbyPlayerInfo.Status.Accept;

    /// <summary>All rooms but the live ones try out other numbers. They are for those to whom the services have given a role, whatever others ask for.</summary>
    internal GameRoomType.RoomType RoomsFor(GameRoomType.RoomType wished) =>
        HasRole ? wished : GameRoomType.RoomType.liveArena;

    /// <summary>The services have given him one that opens the console.</summary>
    internal bool HasRole => Account.role is "vip" or "admin";

    /// <summary>The record that others see.</summary>
    public LobbyPlayerInfo Info(int team = -1) => new()
    {
        lobbyPeer = Peer?.Id ?? 0,
        heroName = Account.nickName,
        playerID = Id,
        administrator = Account.role == "admin",
        teamID = team,
        status = Status,
        country = Account.country,
        avatar_id = Account.avatar_id,
        clanName = Account.clanName,
        numberOfFinishedGames = Account.arena_games,
        lastPlayed = Account.last_played,
        leagueLevel = Account.league_level,
        leaguePoints = Account.league_points,
        availableForSuggestion = IsAvailable,
    };

    public override string ToString() => $"{Account.nickName} ({Id})";
}
