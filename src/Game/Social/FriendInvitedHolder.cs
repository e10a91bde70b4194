using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>With whom the player goes into the next match: the one he has called, or who has called him. The lobby knows it, and tells it.</summary>
public sealed class FriendInvitedHolder : Component
{
    /// <summary>
    /// An invitation is on its way; the answer is there; he has come along
    /// with somebody, or has lost him; the search of both begins or ends.
    /// </summary>
    public event Action? OnFriendInvited;
    public event Action<bool>? OnFriendResponse, OnAddedToFriendGameAsFriend, FriendStartForSerchingGame;

    static ClientNetworkManagerNew Client => ClientNetworkManagerNew.Instance!;
    static PlayerStanding Now => Client.Standing;

    /// <summary>This player has called the other one.</summary>
    public bool IsOwner => Now.isOwner;
    public bool ConnectedFriend => Now.isTogether;
    public bool IsPlayerInFriendGameMode => GetPairedFriend is not null;
    public GameFriend? GetPairedFriend { get; private set; }

    /// <summary>What the partner plays; null until he has told.</summary>
    public ExtraInfoData? Brings
    {
        get => field is null ? null : field with { state = Now.isPartnerReady ? QuickPlayBanner.State.Ready : QuickPlayBanner.State.Standby };
        private set;
    }

    /// <summary>What the two have said to each other, also while there was no page to show it.</summary>
    public List<(int Sender, string Text)> Talk { get; } = [];

    /// <summary>The partner's lines that the player hasn't seen.</summary>
    public int Unread { get; set; }

    /// <summary>Calls somebody. If there is one already, the player sees him.</summary>
    public void AddPlayerForDuo(GameFriend friend)
    {
        if (IsPlayerInFriendGameMode)
        {
            GuiOrganize.instance.OrNull()?.DuoPanel.showHide(true);
            return;
        }
        Log.Info($"OnInvitedFriend: {friend.name}");
        Client.RequestPlayerToPlay(friend.playerID);
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.DUOINVITED, $"{friend.playerID}");
    }

    /// <summary>Each goes his own way again.</summary>
    public void CancelSearchForFriend()
    {
        if (!IsPlayerInFriendGameMode)
            return;
        Log.Info(nameof(CancelSearchForFriend));
        if (IsOwner)
            Client.CancelFriendMatchByOwner();
        else
            Client.CancelFriendMatchByFriend();
    }

    /// <summary>Who was called says no, or the partner has left.</summary>
    public void OnFriendResponseAsOwner(bool accepted)
    {
        if (!accepted)
            Client.Bell.Tell("duo_declined_msg");
    }

    public void OnFriendResponseAsFriend(LobbyPlayerInfo owner) => Log.Info($"OnFriendResponseAsFriend: {owner}");

    public void StartSearchingGame(bool started) => FriendStartForSerchingGame?.Invoke(started);

    internal void Hear(string[] info) => Brings = ExtraInfoData.Read(info) ?? Brings;

    /// <param name="sender">0 for the lobby itself, which says why a line hasn't arrived.</param>
    internal void Hear(int sender, string text)
    {
        if (sender == 0 || GetPairedFriend is not { } partner)
            return;
        Talk.Add((sender, text));
        if (Talk.Count > TalkLines.Most)
            Talk.RemoveAt(0);
        if (sender != partner.playerID)
            return;
        Unread++;
        if (Client.At == Whereabouts.Town)
            SoundManager.PlayOneOf("ui_talk");
    }

    internal void Follow(PlayerStanding before, PlayerStanding now)
    {
        if (before.partner?.playerID != now.partner?.playerID)
        {
            (GetPairedFriend, Brings, Unread) = (now.partner is null ? null : new(now.partner), null, 0);
            Talk.Clear();
            if (Client.At == Whereabouts.Town) // else their match is about to begin
                AccountUserLoginData.IfAny?.isTournament = false;
        }
        else if (before.isTogether == now.isTogether)
        {
            Tell();
            return;
        }
        if (now.partner is null)
            OnAddedToFriendGameAsFriend?.Invoke(false);
        else if (!now.isTogether)
            OnFriendInvited?.Invoke();
        else if (now.isOwner)
            OnFriendResponse?.Invoke(true);
        else
            OnAddedToFriendGameAsFriend?.Invoke(true);
        Tell();

        // He may have come back just now, and know nothing of this player's hero.
        void Tell()
        {
            if (now.isTogether)
                Client.SendExtraInfoForDuo();
        }
    }
}
