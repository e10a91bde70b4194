using Ruckus.Engine;
using Wish = Ruckus.Game.LobbyEngagements.Wish;

namespace Ruckus.Game;

/// <summary>Two friends who play together. Their pair ends with their search or match.</summary>
public sealed class LobbyDuo : LobbyPart
{
    /// <summary>Seconds after which no answer means no.</summary>
    const float patience = 60;

    /// <summary>Seconds for which somebody waits in town for a friend whose link is lost.</summary>
    const float toReturn = 15;

    const int infoTexts = 9, longestInfo = 40, longestLine = 200;

    /// <summary>The players who were asked, and by whom.</summary>
    readonly Dictionary<LobbyPlayer, LobbyPlayer> asked = [];

    /// <summary>By each of the two.</summary>
    readonly Dictionary<LobbyPlayer, Pair> pairs = [];
    readonly RateLimit infos = new(3, 1), lines = new(3, 1), questions = new(3, 10);

    /// <summary>
    /// A stranger who has asked in vain can't ask the same player again for so many seconds, whether he was told no or has thought better of it.
    /// Nor can others who share his connection to the network, for they may all be him.
    /// </summary>
    readonly RateLimits<(string Place, int Asked)> strangers = new(1, 600);

    /// <summary>Why the match of a pair doesn't begin, for the one who has said that he is ready before: the other may say it again and again.</summary>
    readonly RateLimit excuses = new(2, 60);

    /// <summary>A friend or clan mate may ask in vain more often, but nobody calls and hangs up for ever.</summary>
    readonly RateLimits<(int Asker, int Asked)> friends = new(10, 600);

    sealed record Pair(LobbyPlayer Owner, LobbyPlayer Friend)
    {
        /// <summary>Who has said so, and is in town.</summary>
        internal HashSet<LobbyPlayer> Ready { get; } = [];
        internal LobbyPlayer[] Both => [Owner, Friend];
        internal LobbyPlayer OtherThan(LobbyPlayer player) => player == Owner ? Friend : Owner;
    }

    LobbyEngagements Engagements => Get<LobbyEngagements>()!;

    /// <summary>Whom this player has invited and who has come; null for a friend's own question.</summary>
    public LobbyPlayer? FriendOf(LobbyPlayer owner) => PairOf(owner) is { } pair && pair.Owner == owner ? pair.Friend : null;

    /// <summary>The other one of his pair, and who asks him for one.</summary>
    public IEnumerable<int> PartnersOf(LobbyPlayer player)
    {
        if (Other(player) is { } other)
            yield return other.Id;
        if (asked.TryGetValue(player, out var asker))
            yield return asker.Id;
    }

    [Message(Sender.Anyone)]
    void RequestPlayerToPlay(int id, int friendId, LinkPeer from) => Lobby.For(from, owner =>
    {
        if (asked.GetValueOrDefault(owner) is { } caller && caller.Id == friendId)
            Answer(owner, accepts: true); // they have called each other
        else if (Lobby.Find(friendId) is { } known && (asked.GetValueOrDefault(known) == owner || Other(owner) == known))
            return; // pressed twice on a slow line: the other one is being asked, or has come already
        else if (Lobby.Find(friendId) is { Peer: { } client } friend && friend != owner && IsFree(friend) && IsFree(owner)
            && MayAsk(owner, friend) && questions.Allows(owner))
        {
            if (asked.Remove(friend, out var stranger))
            {
                strangers.Forget((stranger.Place, friend.Id));
                Refuse(stranger);
            }
            asked[friend] = owner;
            strangers.Forget((friend.Place, owner.Id)); // whoever calls somebody may be called back
            Engagements.Changed(owner);
            if (KnowEachOther(owner, friend))
                friends.Allows((owner.Id, friend.Id));
            else
                strangers.Allows((owner.Place, friend.Id));
            client.SendPlayerMatchRequest(owner.Info());
            var at = friend.AskedAt = Clock.Now;
            After(patience, () =>
            {
                if (friend.AskedAt != at || asked.GetValueOrDefault(friend) != owner)
                    return; // it has been answered, and this may be a later question
                TakeBack(owner);
                owner.Peer?.NotNow("invite_unanswered");
                Engagements.Changed(owner);
            });
        }
        else
            Refuse(owner);
    });

    static bool KnowEachOther(LobbyPlayer one, LobbyPlayer other) => other.Account.friends.Contains(one.Id) || other.Account.clanMates.Contains(one.Id);

    /// <summary>A stranger asks only who likes to be asked and hasn't said no. Friends and clan mates come before one who waits for his answer.</summary>
    bool MayAsk(LobbyPlayer owner, LobbyPlayer friend) => KnowEachOther(owner, friend)
        ? friends.WouldAllow((owner.Id, friend.Id)) && (!asked.TryGetValue(friend, out var other) || !KnowEachOther(other, friend))
        : friend.IsAvailable && !asked.ContainsKey(friend) && strangers.WouldAllow((owner.Place, friend.Id));

    /// <summary>Whether "Play together" is offered to this player for the other one: not while he has somebody else, nor soon after he has said no to a stranger.</summary>
    internal bool MayOffer(LobbyPlayer player, LobbyPlayer other) => other.IsAvailable && (Other(player) == other || asked.GetValueOrDefault(other) == player
        || !IsInPair(other) && (KnowEachOther(player, other) ? friends.WouldAllow((player.Id, other.Id)) : strangers.WouldAllow((player.Place, other.Id))));

    [Message(Sender.Anyone)]
    void OnPlayerAnswerOnFriendsGameRequest(int id, bool accepts, LinkPeer from) => Lobby.For(from, friend =>
    {
        if (!accepts && !asked.ContainsKey(friend))
            EndSearch(friend);
        Answer(friend, accepts);
    });

    /// <summary>Who leaves his partner doesn't fly off with him, though both set out at the same moment.</summary>
    void EndSearch(LobbyPlayer player)
    {
        if (IsInPair(player) && Get<MatchQueue>()!.Has(player))
            Get<MatchQueue>()!.TurnBack(player);
    }

    void Answer(LobbyPlayer friend, bool accepts)
    {
        if (asked.Remove(friend, out var owner))
        {
            if (!accepts)
                Refuse(owner);
            else if (owner.Peer is null || !IsFree(owner))
            {
                friend.Peer?.FriendIsAlredyInGame();
                Engagements.Changed(owner);
            }
            else
            {
                // Whoever has a partner asks nobody else, and is asked by nobody else.
                foreach (var player in (LobbyPlayer[])[owner, friend])
                {
                    Excuse(player);
                    TakeBack(player);
                }
                pairs[owner] = pairs[friend] = new(owner, friend);
                Engagements.Changed(owner, friend);
                strangers.Forget((owner.Place, friend.Id));
                friends.Forget((owner.Id, friend.Id));
                foreach (var player in (LobbyPlayer[])[owner, friend])
                    player.Peer?.OnPlayerAnsweredOnFriendsGameRequest([owner.Info(), friend.Info()], owner.Info());
            }
        }
        else if (!accepts && PairOf(friend) is { } left && left.Friend == friend)
        {
            Part(friend);
            Refuse(left.Owner);
        }
        else if (accepts && PairOf(friend) is null)
            friend.Peer?.NotNow("invite_over"); // the other one thought better of it at the same moment
    }

    /// <summary>He is ready for their match, or not any more. It begins as soon as both are, and both are in town.</summary>
    [Message(Sender.Anyone)]
    void ReadyForMatch(bool isReady, LinkPeer from) => Lobby.For(from, player =>
    {
        if (PairOf(player) is not { } pair || !LobbyEngagements.IsInTown(player))
            return;
        if (!isReady)
            pair.Ready.Remove(player);
        else if (pair.Ready.Add(player) && !LobbyEngagements.IsInTown(pair.OtherThan(player)))
            from.NotNow("partner_busy");
        Engagements.Changed(pair.Both);
        if (pair.Ready.Count < 2)
            return;
        // The accounts are read anew, for a ban may have begun or ended. Nobody flies for nothing.
        Lobby.Ask(Task.WhenAll(pair.Both.Select(one => Lobby.Backend.Account(one.Id))), accounts =>
        {
            if (PairOf(player) != pair || pair.Ready.Count < 2)
                return; // one of them has thought better of it
            var isBanned = accounts?.Any(account => account is { banSeconds: > 0 }) == true;
            var reasons = pair.Both.ToDictionary(one => one, one => Engagements.WhyNot(one, Wish.MatchAsPair));
            var begins = !isBanned && reasons.Values.All(why => why is null);
            pair.Ready.RemoveWhere(one => begins || isBanned || reasons[one] is not null); // the other one needn't say it again
            Engagements.Changed(pair.Both);
            if (begins)
                Get<MatchQueue>()!.Enter(pair.Owner, pair.Friend, GameRoomType.RoomType.liveArena, GameModeType.competitive);
            else
                foreach (var one in pair.Both.Where(one => one == player || excuses.Allows(one)))
                    one.Peer?.NotNow(isBanned ? "pair_banned" : reasons[one] ?? "partner_busy");
        });
    });

    /// <summary>Who does something else isn't ready, and doesn't come along with anybody who waits for his answer. He may not have seen the question yet.</summary>
    internal void TurnAway(LobbyPlayer player)
    {
        if (asked.TryGetValue(player, out var owner))
        {
            TakeBack(owner);
            Refuse(owner);
        }
        if (PairOf(player) is { } pair && pair.Ready.Remove(player))
            Engagements.Changed(pair.Both);
    }

    internal void Describe(LobbyPlayer player, PlayerStanding standing)
    {
        if (PairOf(player) is { } pair)
        {
            (standing.partner, standing.isOwner, standing.isTogether) = (pair.OtherThan(player).Info(), pair.Owner == player, true);
            (standing.isReady, standing.isPartnerReady) = (pair.Ready.Contains(player), pair.Ready.Contains(pair.OtherThan(player)));
        }
        else if (asked.FirstOrDefault(one => one.Value == player).Key is { } called)
            (standing.partner, standing.isOwner) = (called.Info(), true);
    }

    [Message(Sender.Anyone)]
    void CancelFriendMatchByOwner(int id, LinkPeer from) => Lobby.For(from, owner =>
    {
        EndSearch(owner);
        Cancel(owner);
    });

    /// <summary>Nine texts about hero and gear, for the other one's screen.</summary>
    [Message(Sender.Anyone)]
    void ReceiveExtraInfo(int receiver, string[] info, bool _, LinkPeer from) => Lobby.For(from, player =>
    {
        if (info.Length == infoTexts && MayTell(player, receiver) && infos.Allows(player))
            Lobby.Find(receiver)?.Peer?.ReceiveExtraInfo([.. info.Select(text => RestrictParameters.OneLine(text, longestInfo))]);
    });

    [Message(Sender.Anyone)]
    void sendPrivateChat(int id, int receiver, string text, LinkPeer from) => Lobby.For(from, player =>
    {
        if (receiver != player.Id && !MayTell(player, receiver) || Lobby.Find(receiver) is not { } other)
            return;
        if (!lines.Allows(player))
        {
            player.Peer?.receivePrivateChat(0, LobbyChat.TooFast);
            return;
        }
        // Both read the same: his own line comes back to him.
        foreach (var reader in new[] { other, player }.Distinct())
            Get<LobbyChat>()!.Tell(reader, client => client.receivePrivateChat(player.Id, RestrictParameters.OneLine(text, longestLine)));
    });

    /// <summary>The pair of this player is over, for whatever reason.</summary>
    internal void Part(LobbyPlayer player)
    {
        if (PairOf(player) is not { } pair)
            return;
        foreach (var one in pair.Both)
            pairs.Remove(one);
        Engagements.Changed(pair.Both);
    }

    internal override void Lost(LobbyPlayer player) => After(toReturn, () =>
    {
        if (player.Peer is null && !Get<MatchQueue>()!.Has(player))
            Gone(player);
    });

    internal override void Gone(LobbyPlayer player)
    {
        Cancel(player);
        if (PairOf(player) is { } left)
        {
            Part(player);
            Refuse(left.Owner);
        }
        Excuse(player);
    }

    void Cancel(LobbyPlayer owner)
    {
        if (FriendOf(owner) is { } friend)
        {
            Part(owner);
            friend.Peer?.NotNow("duo_declined_msg");
            friend.Peer?.CancelFriendMatchByOwnerToAll();
        }
        TakeBack(owner);
        Engagements.Changed(owner);
    }

    /// <summary>He doesn't wait for anybody's answer any more.</summary>
    void TakeBack(LobbyPlayer owner)
    {
        foreach (var other in asked.Where(one => one.Value == owner).Select(one => one.Key).ToArray())
        {
            asked.Remove(other);
            other.Peer?.NotNow("invite_over");
            other.Peer?.CancelFriendMatchByOwnerToAll(); // older programs know only this
        }
    }

    /// <summary>Nobody waits for his answer any more.</summary>
    void Excuse(LobbyPlayer player)
    {
        if (!asked.Remove(player, out var owner))
            return;
        Refuse(owner);
        player.Peer?.CancelFriendMatchByOwnerToAll();
    }

    /// <summary>A single record means no. Only the owner hears it: anybody else would believe that he has joined.</summary>
    void Refuse(LobbyPlayer owner)
    {
        owner.Peer?.OnPlayerAnsweredOnFriendsGameRequest([owner.Info()], owner.Info());
        Engagements.Changed(owner);
    }

    bool IsFree(LobbyPlayer player) =>
        player.Account.arena_games >= FakeCasualParams.BeforeDuo(Lobby.Rules.duo_treshold, Lobby.Rules.fake_casual_treshold) && Engagements.WhyNot(player, Wish.Pair) is null;

    internal bool IsInPair(LobbyPlayer player) => PairOf(player) is not null;

    Pair? PairOf(LobbyPlayer player) => pairs.GetValueOrDefault(player);
    LobbyPlayer? Other(LobbyPlayer player) => PairOf(player)?.OtherThan(player);

    /// <summary>Whether both are a pair, or the other one has asked this player.</summary>
    bool MayTell(LobbyPlayer player, int receiver) => PartnersOf(player).Contains(receiver);
}
