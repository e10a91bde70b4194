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
    void sendJoinClanRequest(string token, string id, string clan, LinkPeer from) { }

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string id, string clan, LinkPeer from) { }

    [Message(Sender.Anyone)]
    void leaveClanRequest(int id, string member, string clan, LinkPeer from) => Lobby.For(from, player => from.answerClanRequest(player.Account.clanName));
}
