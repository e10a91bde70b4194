using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells players at once what the backend keeps for them: their lists are read anew.</summary>
public sealed class LobbyFriends : LobbyPart
{
    readonly RateLimit notices = new(1, 1);

    /// <summary>Who has heard of whose question. Asked for the second time it is no news.</summary>
    readonly HashSet<(int Asker, int Receiver)> told = [];

    protected override void Created()
    {
        base.Created();
        Lobby.Backend.FriendAsked += (asker, receiver) => Lobby.Later(() => Compare(asker, receiver, areFriends =>
        {
            if (!areFriends && Lobby.Find(receiver)?.Peer is { } client && told.Add((asker, receiver)))
                client.newRequestAvailable();
        }));
        Lobby.Backend.FriendRemoved += (one, other) => Lobby.Later(() => Compare(one, other));
    }

    /// <summary>Both lists of friends are read anew. Who have just become friends see each other come, and will see each other go.</summary>
    void Compare(int one, int other, Action<bool>? then = null)
    {
        var (wereFriends, first, second) = (false, Lobby.Find(one), Lobby.Find(other));
        Read(first, () => Read(second, () =>
        {
            var areFriends = first?.Account.friends.Contains(other) ?? second?.Account.friends.Contains(one) ?? false;
            if (areFriends && !wereFriends && first is { Peer: { } his } && second is { Peer: { } hers })
            {
                his.PlayerConnected(second.Info());
                hers.PlayerConnected(first.Info());
            }
            if (areFriends)
                told.RemoveWhere(pair => pair == (one, other) || pair == (other, one));
            then?.Invoke(areFriends);
        }));

        void Read(LobbyPlayer? player, Action next)
        {
            if (player is null)
                next();
            else
                Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
                {
                    wereFriends |= player.Account.friends.Contains(player == first ? other : one);
                    player.Account = account ?? player.Account;
                    next();
                });
        }
    }

    internal override void Gone(LobbyPlayer player) => told.RemoveWhere(pair => pair.Receiver == player.Id);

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
        told.Remove((asker, player.Id));
        if (accepts && asker != 0)
            Compare(asker, player.Id);
    }));

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string token, string id, string clan, LinkPeer from) { }

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string id, string clan, LinkPeer from) { }

    [Message(Sender.Anyone)]
    void leaveClanRequest(int id, string member, string clan, LinkPeer from) => Lobby.For(from, player => from.answerClanRequest(player.Account.clanName));
}
