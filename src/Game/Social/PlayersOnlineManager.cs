/*
 * Holds the players known to be in the lobby. ReceivedOnlinePlayers replaces the list as a whole,
 * while ConectedPlayer and DisconectedPlayer change one entry and don't raise OnReceivedPlayers.
 * FriendsManager hears of those who leave and takes over the entries of a new list.
 */
using Ruckus.Engine;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>The client's copy of the lobby's list: who is there, and who of them is free to play.</summary>
public sealed class PlayersOnlineManager : Component
{
    readonly List<LobbyPlayerInfo> onlinePlayers = [];

    /// <summary>A whole list has come.</summary>
    public event Action? OnReceivedPlayers;

    public static PlayersOnlineManager? Instance => World.Only<PlayersOnlineManager>();

    public IReadOnlyList<LobbyPlayerInfo> OnlinePlayers => onlinePlayers;
    /// <summary>
    /// Filtered anew at each reading into a list of its own, so a caller who keeps it won't see
    /// later changes.
    /// </summary>
    public List<LobbyPlayerInfo> OnlineFriends => onlinePlayers.FindAll(player => FriendsManager.CheckIsAlredyInFriendsList(player.playerID));
    public List<LobbyPlayerInfo> OnlineFriendsNotInGame => OnlineFriends.FindAll(player => player.status == Status.Pregame);

    public void ReceivedOnlinePlayers(LobbyPlayerInfo[] players)
    {
        // Must run before the list is cleared, as it compares old with new: with 3, 5 and 8 before
        // and 5, 8 and 9 now, only 3 is reported as gone.
        foreach (var gone in onlinePlayers.ExceptBy(players.Select(player => player.playerID), player => player.playerID))
            FriendsManager.HasLeft(gone.playerID);
        onlinePlayers.Clear();
        onlinePlayers.AddRange(players.Where(player => player.playerID != GameVars.playerID));
        onlinePlayers.ForEach(FriendsManager.TakeOver);
        OnReceivedPlayers?.Invoke();
    }

    public void ConectedPlayer(LobbyPlayerInfo player)
    {
        onlinePlayers.Add(player);
        Log.Info(ToString());
    }

    public void DisconectedPlayer(LobbyPlayerInfo player)
    {
        // Compares ids, not objects, and reports a leaver only if he was listed.
        if (onlinePlayers.RemoveAll(other => other.playerID == player.playerID) > 0)
            FriendsManager.HasLeft(player.playerID);
        Log.Info(ToString());
    }

    public LobbyPlayerInfo? FindPlayerByID(int id) => onlinePlayers.Find(player => player.playerID == id);

    public override string ToString() => string.Concat(onlinePlayers.Select(player => $"Online player: {player.heroName}"));
}
