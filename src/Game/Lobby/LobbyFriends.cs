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

    internal override void Gone(LobbyPlayer player) => notices.Forget(player);
}
