using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's friends, and whom he has asked to be one.</summary>
public sealed class FriendsManager : Component
{
    static readonly List<GameFriend> friendList = [], friendListRequest = [];

    public static IReadOnlyList<GameFriend> Friends => friendList;

    public event Action? OnFriendLoaded;

    public static FriendsManager? instance => World.Only<FriendsManager>();

    /// <summary>Reads both lists anew. While the services don't answer, those that are known stay.</summary>
    /// <param name="failed">Tells the player, if he has asked for them.</param>
    public void readFriends(Action? callback = null, Action? failed = null)
    {
        if (AccountUserLoginData.IsOffline)
        {
            Take(Records.Read<List<Friend>>(Resources.Text("friendsOffline") ?? ""));
            callback?.Invoke();
            return;
        }
        Deal.Read(new ReadFriends { userID = GameVars.playerID }, friends =>
        {
            Take(friends);
            callback?.Invoke();
        }, (_, _) => failed?.Invoke());
    }

    void Take(List<Friend> friends)
    {
        friendList.Clear();
        friendListRequest.Clear();
        foreach (var one in friends)
            if (one.isFriend)
                friendList.Add(new()
                {
                    playerID = one.playerID, name = one.nickName, clanName = one.clan, accountLevel = one.account_level, avatar_id = one.avatar_id,
                    country = one.country, leagueLevel = one.league_level, leaguePoints = one.league_points,
                    lastPlayed = DateTime.TryParse(one.last_played, CultureInfo.InvariantCulture, out var date) ? date : DateTime.MinValue,
                });
            else
                addSentFriendRequest(one.playerID);
        OnFriendLoaded?.Invoke();
    }

    /// <summary>The lobby knows friends who are there better than a list that was read earlier.</summary>
    internal static void TakeOver(LobbyPlayerInfo player)
    {
        if (friendList.Find(one => one.playerID == player.playerID) is { } friend)
            (friend.name, friend.avatar_id, friend.country, friend.leagueLevel, friend.leaguePoints) =
                (player.heroName, player.avatar_id, player.country, player.leagueLevel, player.leaguePoints);
    }

    internal static void HasLeft(int player)
    {
        if (friendList.Find(one => one.playerID == player) is { } friend)
            friend.lastPlayed = TimeUtils.GetCurrentCET();
    }

    /// <summary>Asks somebody to be a friend. If the services refuse, he can be asked again.</summary>
    /// <param name="pressed">Isn't there while he needn't be asked.</param>
    public static void AddFriend(int player, Element? pressed = null)
    {
        pressed?.SetActive(false);
        addSentFriendRequest(player);
        instance.OrNull()?.OnFriendLoaded?.Invoke();
        SoundManager.PlaySound(SoundType.FRIEND_SEND_CALL);
        PHPCommunicator.Send(new AskForFriendship { fromUserID = GameVars.playerID, playerName = GameVars.heroName, toUserID = player },
            _ => ClientNetworkManagerNew.Instance?.SendFriendRequestNotification(GameVars.playerID, player), (_, _) =>
            {
                instance.OrNull()?.RemoveFromFriendListRequest(player);
                instance.OrNull()?.OnFriendLoaded?.Invoke();
                pressed.OrNull()?.SetActive(true);
            });
    }

    /// <summary>Both lists know at once; the other player's program reads his anew.</summary>
    public static void RemoveFriend(int player)
    {
        var place = friendList.FindIndex(one => one.playerID == player);
        var friend = place < 0 ? null : friendList[place];
        friendList.RemoveAll(one => one.playerID == player);
        instance.OrNull()?.OnFriendLoaded?.Invoke();
        PHPCommunicator.Send(new EndFriendship { removeUserID = player },
            _ => ClientNetworkManagerNew.Instance.OrNull()?.SendFriendRemoveNotification(GameVars.playerID, player), (_, _) =>
            {
                if (instance.OrNull() is not { } manager || friend is null || CheckIsAlredyInFriendsList(player))
                    return;
                friendList.Insert(Math.Min(place, friendList.Count), friend); // nobody has heard of it: they still are friends
                manager.OnFriendLoaded?.Invoke();
            });
    }

    public static void addSentFriendRequest(int player) => friendListRequest.Add(new() { playerID = player });

    public void RemoveFromFriendListRequest(int player)
    {
        if (friendListRequest.Find(one => one.playerID == player) is { } request)
            friendListRequest.Remove(request);
    }

    /// <summary>Whether the player needn't be asked: he is a friend, has been asked, or is a bot.</summary>
    public static bool checkIsAlredyFriend(int player) =>
        player < 0 || CheckIsAlredyInFriendsList(player) || friendListRequest.Exists(one => one.playerID == player);
    public static bool CheckIsAlredyInFriendsList(int player) => friendList.Exists(one => one.playerID == player);

    protected override void Destroyed()
    {
        friendList.Clear();
        friendListRequest.Clear();
        base.Destroyed();
    }
}
