using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>With whom the player goes into the next match: the one he has called, or who has called him.</summary>
public sealed class FriendInvitedHolder : Component
{
    GameFriend? invitedFriend;

    /// <summary>
    /// An invitation is on its way; the answer is there; he has come along
    /// with somebody, or has lost him; the search of both begins or ends.
    /// </summary>
    public event Action? OnFriendInvited;
    public event Action<bool>? OnFriendResponse, OnAddedToFriendGameAsFriend, FriendStartForSerchingGame;

    static ClientNetworkManagerNew Client => ClientNetworkManagerNew.Instance!;

    /// <summary>This player has called the other one.</summary>
    public bool IsOwner { get; private set; }
    public bool ConnectedFriend { get; private set; }
    public bool IsPlayerInFriendGameMode => invitedFriend is not null;
    public GameFriend? GetPairedFriend => invitedFriend;

    /// <summary>Calls somebody, unless there is one already.</summary>
    public void AddPlayerForDuo(GameFriend friend)
    {
        if (invitedFriend is not null)
            return;
        Log.Info($"OnInvitedFriend: {friend.name}");
        (IsOwner, invitedFriend) = (true, friend);
        Client.RequestPlayerToPlay(friend.playerID);
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.DUOINVITED, $"{friend.playerID}");
        OnFriendInvited?.Invoke();
    }

    /// <summary>Each goes his own way again.</summary>
    public void CancelSearchForFriend()
    {
        if (invitedFriend is null)
            return;
        Log.Info(nameof(CancelSearchForFriend));
        var wasOwner = IsOwner;
        Clear();
        if (wasOwner)
            Client.CancelFriendMatchByOwner();
        else
            Client.CancelFriendMatchByFriend();
    }

    public void OnFriendResponseAsOwner(bool accepted)
    {
        if (accepted)
            ConnectedFriend = IsOwner = true;
        else
        {
            Clear();
            Client.Bell.Tell("duo_declined_msg");
        }
        OnFriendResponse?.Invoke(accepted);
    }

    public void OnFriendResponseAsFriend(LobbyPlayerInfo owner)
    {
        Log.Info($"OnFriendResponseAsFriend: {owner}");
        invitedFriend = new(owner);
        ConnectedFriend = true;
        IsOwner = false;
        OnAddedToFriendGameAsFriend?.Invoke(true);
    }

    public void CancelByOwner()
    {
        if (IsPlayerInFriendGameMode)
            Clear();
    }

    public void StartSearchingGame(bool started) => FriendStartForSerchingGame?.Invoke(started);

    /// <summary>The pair ends with its search, or when its match begins.</summary>
    internal void Clear()
    {
        if (invitedFriend is null)
            return;
        invitedFriend = null;
        ConnectedFriend = false;
        IsOwner = false;
        OnAddedToFriendGameAsFriend?.Invoke(false);
    }
}
