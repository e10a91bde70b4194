using Ruckus.Engine;
using PlayerState = Ruckus.Game.AfterGameCardsManager.PlayerState;

namespace Ruckus.Game;

/// <summary>
/// Cards after a match: each player's free ones are his as soon as the report is in, whether he comes to draw or not.
/// A question that comes while the report is still under way waits for it, but not for long.
/// </summary>
public sealed class LobbyCards : LobbyPart
{
    const float patience = 15;

    /// <summary>Seconds in which somebody looks at his cards, and may buy more of them.</summary>
    const double toDraw = 3600;

    readonly Dictionary<int, Draw> draws = [];
    readonly Queue<(int Player, Draw Draw, double At)> dealt = [];

    /// <summary>The last players of each room.</summary>
    readonly Dictionary<int, GameRoomInstance> played = [];
    readonly Dictionary<int, double> waiting = [];

    sealed record Draw(AfterGameCardsManager Cards, string DeckType)
    {
        /// <summary>An extra card is being paid.</summary>
        internal bool IsPaying { get; set; }

        internal string Progress
        {
            get
            {
                var progress = Json.Parse(Cards.GetAdventureProgress());
                progress["deck_type"] = DeckType;
                progress["cards_for_sale"] = $"{Cards.drawOrder.Count - Cards.drawNumber}"; // none when a day has seen too many matches
                // The player's purse holds it already, and shows it card by card.
                progress["money"] = Json.Array([.. Cards.drawOrder.Take(Cards.drawNumber).Where(card =>
                    card.cardType == CardsParamsCalculator.CardType.currency)
                    .Select(card => card.Record(isExtra: false, 0))]);
                return progress.ToString();
            }
        }
    }

    protected override void Created()
    {
        base.Created();
        Get<InstanceManager>()!.Removed += room =>
        {
            foreach (var player in played.Where(one => one.Value == room).Select(one => one.Key).ToArray())
                played.Remove(player);
        };
    }

    /// <summary>A player sits in a room: its report will bring him cards.</summary>
    internal void Expect(int player, GameRoomInstance room)
    {
        played[player] = room;
        draws.Remove(player);
    }

    /// <summary>The player gets no cards: he has left.</summary>
    internal void Forgo(int player) => played.Remove(player);

    /// <summary>The room's report is in. It tells of all its players at once, and may come twice.</summary>
    internal void Take(GameRoomInstance room, string rewards)
    {
        foreach (var reward in Json.Parse(rewards))
        {
            var (player, deck) = (reward[nameof(MatchReward.playerID)].Int, reward[nameof(MatchReward.deck_info)]);
            if (player <= 0 || played.GetValueOrDefault(player) != room)
                continue;
            played.Remove(player);
            if (deck.IsMissing)
                continue;
            var cards = new AfterGameCardsManager { Claim = Claim, Save = Save };
            cards.SetPlayerID(player);
            dealt.Enqueue((player, draws[player] = new(cards, deck["deck_type"].Text), Clock.Now));
            cards.RequestCards(() => cards.SetDrawNumber(deck["cards_won"].Int, isExtra: false));
        }
    }

    /// <summary>The client waits in an empty scene until it hears of its cards.</summary>
    [Message(Sender.Anyone)]
    void RequestStatus(int id, LinkPeer from) => Lobby.For(from, player => waiting[player.Id] = Clock.Now + patience);

    /// <summary>Nothing is left of a draw from before a restart, or of long ago.</summary>
    /// <param name="question">Comes back with the answer, which may be late.</param>
    [Message(Sender.Anyone)]
    void AskForCards(int question, LinkPeer from) => Lobby.For(from, player =>
    {
        var draw = draws.GetValueOrDefault(player.Id);
        if (draw is { IsPaying: true })
            return; // he asks again
        var progress = Json.Parse(draw?.Progress ?? "{}");
        progress["question"] = question;
        from.receiveCards(progress.ToString());
    });

    [Message(Sender.Anyone)]
    void DrawCard(int id, LinkPeer from) => Lobby.For(from, player =>
    {
        if (draws.TryGetValue(player.Id, out var draw) && !draw.IsPaying && draw.Cards.DrawCard() is { } card)
            from.receiveCard(card.ToJson(false, 0));
    });

    /// <summary>A player who can't pay hears nothing, and asks how far he is.</summary>
    [Message(Sender.Anyone)]
    void DrawExtraCard(int id, LinkPeer from) => Lobby.For(from, player =>
    {
        if (!draws.TryGetValue(player.Id, out var draw) || draw.IsPaying)
            return;
        // A question for a free one may have got lost. He has that card, and no longer waits to see it.
        draw.Cards.drawOrder.RemoveRange(0, Math.Min(draw.Cards.drawNumber, draw.Cards.drawOrder.Count));
        if (draw.Cards.drawOrder.Count == 0)
            return;
        draw.IsPaying = true;
        draw.Cards.SetDrawNumber(1, isExtra: true, isPaid =>
        {
            draw.IsPaying = false;
            if (!isPaid)
                draw.Cards.drawNumber = 0;
            else if (draw.Cards.DrawCard() is { } card)
                player.Peer?.receiveCard(card.ToJson(true, 0));
        });
    });

    /// <summary>The answer to his last tap may be lost, and his cards stay dead until one comes.</summary>
    internal override void Arrived(LobbyPlayer player)
    {
        if (draws.TryGetValue(player.Id, out var draw) && !draw.IsPaying && player.Status == LobbyPlayerInfo.Status.Aftergame)
            player.Peer!.receiveCards(draw.Progress);
    }

    protected override void Step()
    {
        base.Step();
        while (dealt.TryPeek(out var first) && Clock.Now - first.At > toDraw)
        {
            dealt.Dequeue();
            if (draws.GetValueOrDefault(first.Player) == first.Draw)
                draws.Remove(first.Player);
        }
        foreach (var (player, until) in waiting)
        {
            var draw = draws.GetValueOrDefault(player);
            var isOpen = draw is not null ? draw.Cards.state is PlayerState.noCards or PlayerState.waitingCards : played.ContainsKey(player);
            if (isOpen && Clock.Now < until)
                continue;
            waiting.Remove(player);
            var client = Lobby.Find(player)?.Peer;
            if (draw?.Cards.state == PlayerState.recievedCards)
                client?.getPlayerStatus(PlayerState.recievedCards, draw.Progress);
            else
                client?.getPlayerStatus(PlayerState.noCards, "");
        }
    }

    void Claim(string players, Action<string> answer) => Lobby.Ask(Lobby.Backend.ClaimDeck(players), text => answer(text ?? "{\"error\":\"no answer\"}"));
    void Save(string cards, Action<bool> isSaved) => Lobby.Ask(Lobby.Backend.AddCards(cards), isSaved);
}
