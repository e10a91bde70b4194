using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// What a match has brought to draw, and where each card comes from: the lobby deals them out after a match with others.
/// One of this program alone, and a lesson, have told theirs with the result.
/// </summary>
public sealed class DrawingCardsManager
{
    /// <summary>So long a card may take. One that comes later is the player's all the same; he finds it among his gear.</summary>
    const float patience = 6;

    readonly Queue<string>? told;
    int all;

    /// <summary>So often the lobby has been asked how a draw stands.</summary>
    static int questions;

    /// <summary>Left on the table beyond the free ones.</summary>
    int forSale;

    DrawingCardsManager(DeckType deck, int free, int forSale, Queue<string>? told, Json money) =>
        (deckType, cardsToChoose, this.forSale, all, this.told, Money) = (deck, free, forSale, free + forSale, told,
        [
            .. money.Select(Prize.Read).OfType<Prize>().Where(prize => prize.Currency is not null)
        ]);

    public DeckType deckType { get; }

    /// <summary>Free ones left.</summary>
    public int cardsToChoose { get; internal set; }

    internal int Taken => all - cardsToChoose - forSale;

    /// <summary>More than the free ones can be had: only where the lobby deals.</summary>
    public bool HasMore => forSale > 0;

    /// <summary>Not only coins and the like.</summary>
    internal bool HasCards => Money.Count < cardsToChoose;

    /// <summary>What free cards that haven't come yet bring to the purse.</summary>
    internal List<Prize> Money { get; }

    /// <summary>The player's purse is known to hold that already: the services credit free cards with the match.</summary>
    internal bool IsBooked { get; private set; }

    /// <summary>Learns what the services have credited, and goes on also if they are away.</summary>
    public void TakePurse(Action then)
    {
        if (AccountUserLoginData.IsOffline)
            then();
        else
            PHPCommunicator.Read(new ReadPlayer(), answer =>
            {
                AccountUserLoginData.Instance.ParseNotifsRefresh($"{answer}");
                IsBooked = true;
                then();
            }, (_, _) => then(), isQuiet: true);
    }

    /// <summary>Nothing when there is nothing to draw.</summary>
    /// <param name="announcement">Of the lobby, or the deck as a match's result or a lesson's reward tells it.</param>
    public static DrawingCardsManager? Read(string? announcement)
    {
        if (announcement is null or "")
            return null;
        var document = Json.Parse(announcement);
        var lesson = document["player_rewards"][0]["deck_info"];
        var deck = lesson.IsMissing ? document : lesson;
        var free = deck[deck.Has("cards_to_draw") ? "cards_to_draw" : "cards_won"].Int;
        if (free < 1 || !Enum.TryParse<DeckType>(deck["deck_type"].Text, ignoreCase: true, out var type) || !Enum.IsDefined(type))
            return null;
        if (!deck.Has("cards_list"))
            return new(type, free, deck["cards_for_sale"].Int, null, deck["money"]);
        List<string> cards = [.. deck["cards_list"].Select(card => card.ToString())];
        return cards.Count == 0 ? null : new(type, Math.Min(free, cards.Count), 0, new(lesson.IsMissing ? Utils.ShuffleList(cards) : cards), deck["cards_list"]);
    }

    /// <param name="taken">With the card; null when none has come.</param>
    public void DrawCard(Component asks, Action<Prize?> taken)
    {
        cardsToChoose--;
        if (told is null)
            Ask(asks, client => client.DrawCard(GameVars.playerID), TestDrawingCards.DrawCard, taken);
        else
        {
            taken(told.TryDequeue(out var card) ? Prize.Read(Json.Parse(card)) : null);
            if (cardsToChoose == 0)
                SetEvent(TUTORIALDRAWCARDSSELECTEDCARDS);
        }
    }

    /// <summary>The services take its price.</summary>
    public void DrawCardExtra(Component asks, Action<Prize?> taken) =>
        Ask(asks, client => client.DrawExtraCard(GameVars.playerID), TestDrawingCards.DrawCardExtra, prize =>
        {
            forSale -= prize is null ? 0 : 1;
            taken(prize);
        });

    /// <summary>A card got lost on its way. Whether it was dealt and paid the lobby knows: it is asked until it says so.</summary>
    /// <param name="counted">With the purse, too, as it is now.</param>
    internal void Count(Component asks, Action counted)
    {
        const float pause = 1;
        if (told is not null || TestDrawingCards.IsThere || ClientNetworkManagerNew.Instance.OrNull() is not { } client)
        {
            counted();
            return;
        }
        var (question, isCounted) = (++questions, false);
        client.OnCardsCounted += Take;
        AskAgain();

        void AskAgain()
        {
            if (isCounted)
                return;
            client.AskForCards(question);
            asks.After(pause, AskAgain);
        }

        void Take(string progress)
        {
            var table = Json.Parse(progress);
            if (table.Has("question") && table["question"].Int != question)
                return; // that was about an earlier card
            client.OnCardsCounted -= Take;
            isCounted = true;
            if (table.Has("cards_to_draw"))
                (cardsToChoose, forSale) = (table["cards_to_draw"].Int, table["cards_for_sale"].Int);
            else
                (all, cardsToChoose, forSale) = (all - forSale, 0, 0); // nobody deals any more: the free ones are his
            if (IsBooked)
                TakePurse(counted);
            else
                counted(); // the purse grows card by card
        }
    }

    /// <param name="dealer">Deals in developers' scenes, where there is no lobby.</param>
    static void Ask(Component asks, Action<ClientNetworkManagerNew> ask, Func<string> dealer, Action<Prize?> taken)
    {
        if (TestDrawingCards.IsThere)
        {
            taken(dealer() is { Length: > 0 } dealt ? Prize.Read(Json.Parse(dealt)) : null);
            return;
        }
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
        {
            taken(null);
            return;
        }
        var isOver = false;
        client.OnCardReceived += Take;
        asks.After(patience, () => End(null));
        ask(client);

        void Take(string card) => End(Prize.Read(Json.Parse(card)));

        void End(Prize? prize)
        {
            if (isOver)
                return;
            isOver = true;
            client.OnCardReceived -= Take;
            taken(prize);
        }
    }
}
