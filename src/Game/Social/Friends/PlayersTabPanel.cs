using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>People in the drawer, as the lobby and the friends' list tell of them. A press on one shows what the two can do together.</summary>
public abstract class PlayersTabPanel : Column
{
    readonly PlayersOnlineManager? online = PlayersOnlineManager.Instance;
    readonly FriendsManager? friends = FriendsManager.instance;
    readonly PeopleList people;

    protected PlayersTabPanel(params Element[] above)
    {
        (Gap, Align) = (10, Align.Stretch);
        Children = [.. above, new PeopleList(Nobody()) { Grow = 1 }.As(out people)];
        WhileSeen(Hear, Forget);
    }

    protected static IReadOnlyList<LobbyPlayerInfo> OnlinePlayers => PlayersOnlineManager.Instance.OrNull()?.OnlinePlayers ?? [];

    /// <summary>Players who could come along first.</summary>
    protected abstract IEnumerable<GameFriend> People();

    protected abstract EmptyNotice Nobody();

    void InstantiatePlayerObjects() => people.Show(People(), (one, _) => FriendListUI.RowOf(one));

    void Hear()
    {
        if (online != null)
            online.OnReceivedPlayers += InstantiatePlayerObjects;
        if (friends != null)
            friends.OnFriendLoaded += InstantiatePlayerObjects;
        InstantiatePlayerObjects();
        ClientNetworkManagerNew.Instance.OrNull()?.GetOnlinePlayers();
        friends.OrNull()?.readFriends();
    }

    void Forget()
    {
        if (online != null)
            online.OnReceivedPlayers -= InstantiatePlayerObjects;
        if (friends != null)
            friends.OnFriendLoaded -= InstantiatePlayerObjects;
    }
}
