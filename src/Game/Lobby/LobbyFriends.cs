using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells players at once what the backend keeps for them: their lists are read anew.</summary>
public sealed class LobbyFriends : LobbyPart
{
    readonly RateLimit notices = new(1, 1);

    /// <summary>Who has asked whom to be his friend. Asked again, the list alone tells of it.</summary>
    readonly RateLimits<(int Asker, int Asked)> askers = new(1, 600);

    /// <summary>Questions that a player has to answer before he can go on. There may be more who ask: his post tells of all.</summary>
    readonly RateLimit questions = new(5, 600);

    /// <summary>Players who would like to join his clan. Many who drive each other out of its list may ask for ever: then the list alone tells of them.</summary>
    readonly RateLimit newcomers = new(5, 60);

    /// <summary>News of which his program makes a sound. The owner of a clan may cause as many as he likes: the others are found in the post.</summary>
    readonly RateLimit news = new(5, 60);

    /// <summary>What has changed for whom, and is going to be told. It may change often, and is read once.</summary>
    readonly HashSet<(LobbyPlayer Player, Hint News)> due = [];
    readonly RateLimit readings = new(2, 6);
    const float pause = 3;

    /// <summary>Nobody is believed here: the services tell who has asked for what, and who is nobody's friend any more.</summary>
    [Message(Sender.Anyone)]
    void FriendRequestNotification(int id, int receiver, LinkPeer from) { }

    [Message(Sender.Anyone)]
    void FriendRemoveNotification(int id, int removed, LinkPeer from) { }

    /// <summary>Both read their lists anew, whatever has come of it.</summary>
    [Message(Sender.Anyone)]
    void answerOnRequest(string token, int id, string request, bool accepts, LinkPeer from) => answerOnRequest(0, request, accepts, from);

    [Message(Sender.Anyone)]
    void answerOnRequest(int id, string request, bool accepts, LinkPeer from) =>
        Lobby.For(from, player => Lobby.Ask(Lobby.Backend.Settle(player.Id, request, accepts), asker =>
    {
        from.answerOnRequestResponse(asker);
        Lobby.Find(asker)?.Peer?.answerOnRequestResponse(player.Id);
    }));

    [Message(Sender.Anyone)]
    void sendJoinClanRequest(string token, string id, string clan, LinkPeer from) => sendJoinClanRequest("", clan, from);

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
                Pass(player, hint);
    }

    void Pass(LobbyPlayer player, BackendHint hint)
    {
        switch (hint.What)
        {
            case Hint.Request when hint.From == 0 ? newcomers.Allows(player) : askers.Allows((hint.From, player.Id)):
                player.Peer?.newRequestAvailable();
                if (hint.From != 0 && questions.Allows(player))
                    player.Peer?.answerFriendRequestNotification(hint.From);
                break;
            case Hint.Notice:
                if (news.Allows(player))
                    player.Peer?.newNotificationsAvailable();
                break;
            case Hint.Deleted:
                Lobby.Dismiss(player);
                break;
            default:
                var what = hint.What == Hint.Request ? Hint.Friends : hint.What;
                if (due.Add((player, what)))
                    After(readings.Allows(player) ? 0 : pause, () =>
                    {
                        due.Remove((player, what));
                        Read(player, what, hint.From);
                    });
                break;
        }
    }

    /// <summary>His account says which people hear of his coming and going, and which clan's lines he reads.</summary>
    void Read(LobbyPlayer player, Hint news, int from) => Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
    {
        var before = player.Account.friends;
        player.Account = account ?? player.Account;
        foreach (var friend in player.Account.friends.Except(before))
            if (Lobby.Find(friend) is { Peer: not null } other)
                player.Peer?.PlayerConnected(other.Info());
        if (news == Hint.Friends)
            player.Peer?.answerFriendRemoveNotification(from);
        else if (news == Hint.Removed)
            player.Peer?.removePlayerFromClanRequest();
        else if (news == Hint.Clan)
            player.Peer?.answerClanRequest(player.Account.clanName);
    });
}
