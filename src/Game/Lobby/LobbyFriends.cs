using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells players at once what the backend keeps for them: their lists are read anew.</summary>
public sealed class LobbyFriends : LobbyPart
{
    readonly RateLimit notices = new(1, 1);

    [Message(Sender.Anyone)]
    void FriendRequestNotification(int id, int receiver, LinkPeer from) => Lobby.For(from, player =>
    {
        if (notices.Allows(player))
            Lobby.Find(receiver)?.Peer?.answerFriendRequestNotification(player.Id);
    });

    [Message(Sender.Anyone)]
    void FriendRemoveNotification(int id, int removed, LinkPeer from) => Lobby.For(from, player =>
    {
        if (notices.Allows(player))
            Lobby.Find(removed)?.Peer?.answerFriendRemoveNotification(player.Id);
    });

    /// <summary>Both read their lists anew, whatever has come of it.</summary>
    [Message(Sender.Anyone)]
    void answerOnRequest(string token, int id, string request, bool accepts, LinkPeer from) => answerOnRequest(id, request, accepts, from);

    [Message(Sender.Anyone)]
    void answerOnRequest(int id, string request, bool accepts, LinkPeer from) =>
        Lobby.For(from, player => Lobby.Ask(Lobby.Backend.Settle(player.Id, request, accepts), asker =>
    {
        from.answerOnRequestResponse(asker);
        Lobby.Find(asker)?.Peer?.answerOnRequestResponse(player.Id);
    }));

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string token, string id, string clan, LinkPeer from) => sendJoinClanRequest(id, clan, from);

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string id, string clan, LinkPeer from) => Lobby.For(from, player =>
    {
        if (notices.Allows(player))
            Lobby.Tell(Lobby.Backend.AskClan(player.Id, clan));
    });

    [Message(Sender.Anyone)]
    void leaveClanRequest(int id, string member, string clan, LinkPeer from) => Lobby.For(from, player =>
    {
        if (int.TryParse(member, out var other))
            Lobby.Tell(Lobby.Backend.LeaveClan(player.Id, other));
    });

    /// <summary>Whatever has changed it, a request of his own program or of somebody else's.</summary>
    protected override void Step()
    {
        base.Step();
        while (Lobby.Backend.Hear(out var hint))
            if (Lobby.Find(hint.Player) is { } player)
                Pass(player, hint.What);
    }

    void Pass(LobbyPlayer player, BackendHint.About news)
    {
        switch (news)
        {
            case BackendHint.About.Request:
                player.Peer?.newRequestAvailable();
                break;
            case BackendHint.About.Notice:
                player.Peer?.newNotificationsAvailable();
                break;
            case BackendHint.About.Deleted:
                Lobby.Dismiss(player);
                break;
            default:
                // His account says which people hear of his coming and going, and which clan's lines he reads.
                Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
                {
                    var before = player.Account.friends;
                    player.Account = account ?? player.Account;
                    foreach (var friend in player.Account.friends.Except(before))
                        if (Lobby.Find(friend) is { Peer: not null } other)
                            player.Peer?.PlayerConnected(other.Info());
                    if (news == BackendHint.About.Removed)
                        player.Peer?.removePlayerFromClanRequest();
                    else if (news == BackendHint.About.Clan)
                        player.Peer?.answerClanRequest(player.Account.clanName);
                });
                break;
        }
    }
}
