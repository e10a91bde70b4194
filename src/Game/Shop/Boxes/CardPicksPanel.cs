using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Six cards after a match, more after several: some are free, and the player chooses which. The further ones cost more and more, where they are worth that.</summary>
public sealed class CardPicksPanel : Pregame3DCardGrid
{
    const int onTheTable = 6;

    static readonly Surface place = new() { Fill = Theme.Ground.With(0.5f), Corner = 9, Edge = Colour.White.With(0.8f), EdgeWidth = 3 };

    readonly DrawingCardsManager draw;
    readonly Action done;
    readonly List<Prize> drawn = [];
    readonly List<Pregame3DCard> open = [];
    readonly Element question, form;
    readonly Row places;
    readonly int free;
    readonly Label left;
    readonly Button next;

    /// <summary>For a card, or for word of one that hasn't come.</summary>
    bool isWaiting;

    /// <summary>So many he had before that card.</summary>
    int taken;

    /// <summary>The card whose price stands beside it.</summary>
    Pregame3DCard? offered;

    /// <param name="done">The way on.</param>
    /// <param name="isForBooster">A booster has added a free card, or would have.</param>
    public CardPicksPanel(IBoxPlace? place, DrawingCardsManager draw, Action done, bool isForBooster = true)
        : base(place, UICoinHandler.BoxOf(draw.deckType), $"{draw.deckType}", ItemRarity.common, Math.Max(onTheTable, draw.cardsToChoose), draw.IsBooked,
            Arena())
    {
        (this.draw, this.done) = (draw, done);
        if (draw.IsBooked)
            foreach (var prize in draw.Money)
                Money.HoldBack(prize.Count, prize.Currency!.Value);
        free = draw.cardsToChoose;
        Put(new Element { Dock = Dock.BottomStrip, Height = 330, Back = Theme.ShadeUp, PassesPointer = true }, order: 0);
        const float overHeads = 230; // of those who stand where there is no chest
        question = Put(new Column
        {
            Dock = Dock.BottomCentre, Position = new(0, OverCards + 18), Gap = HasPlace ? 10 : overHeads, Align = Align.Centre, IsActive = false, PassesPointer = false, Children =
            [
                new Row
                {
                    Gap = 18, Children = [new Label { Style = Theme.Title with { Size = 34 } }.As(out left), new Row { Gap = 8 }.As(out places)]
                },
                new Button { Name = "continue", Key = "continue", MinSize = new(250, 66), Clicked = Close }.As(out next),
            ],
        });
        next.Add<PressedByEscape>();
        form = Put(new Element { Position = new(330, 96), Width = 350 });
        if (isForBooster)
            Put(new BoosterBadge("booster_tooltip_silver") { Dock = Dock.TopLeft, Position = new(HubPage.Edge, -22) });
    }

    [Page(IsWindow = true)] static CardPicksPanel Example() => Sample(null);

    /// <summary>Three are free, as after a won match.</summary>
    public static CardPicksPanel Sample(IBoxPlace? place)
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        return new(place, DrawingCardsManager.Read(Resources.Text("testDeck") ?? "")!, () => { });
    }

    /// <summary>The free ones are out.</summary>
    [Page("Card picks panel paid", IsWindow = true)]
    static CardPicksPanel More()
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        LoadDeckInfo(Resources.Text("league_decks") ?? "{}");
        var panel = new CardPicksPanel(null, DrawingCardsManager.Read("""{"cards_to_draw": 1, "cards_for_sale": 5, "deck_type": "battle2Deck"}""")!, () => { });
        panel.draw.cardsToChoose = 0;
        foreach (var (card, prize) in panel.Cards.Zip(Prize.ReadAll(Resources.Text("testItems") ?? "").Take(2)))
        {
            panel.open.Add(card);
            panel.drawn.Add(prize);
            card.Turn(prize.Face());
            card.Card.ShowFace();
        }
        return panel;
    }

    /// <summary>
    /// The town stays bright while one chooses, and the chest's light with it: only the foot of the window is dark, where the cards lie. Where no chest
    /// stands, there are people behind the words.
    /// </summary>
    private protected override float Dim => HasPlace ? 0 : base.Dim;

    /// <summary>Where the cards come from.</summary>
    static Label Arena() => new(GameVars.TUTORIAL ? Localization.Localize("gameMode_training") : $"{Localization.Localize("arena_label")} {League}")
    {
        Style = Theme.Heading with { Outline = 0.1f }
    };

    static int League => (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1;
    LeagueDeck? Deck => GetDeck(League, draw.deckType);

    /// <summary>Of the next card beyond the free ones; none when there can't be another.</summary>
    int? Price => draw.HasMore && draw.Taken is > 0 and < onTheTable && draw.Taken <= Deck?.redraw.Count
        ? GetCardCostPostGame(draw.deckType, League, draw.Taken) : null;

    private protected override void Dealt()
    {
        foreach (var card in Cards)
            card.Clicked = () => Choose(card);
        Offer();
    }

    private protected override void Skip()
    {
        if (offered is { } card)
        {
            (offered, form.Children) = (null, []);
            LayBack(card);
            Offer();
        }
        else if (!isWaiting && IsShowing)
        {
            PutBack();
            Offer();
        }
    }

    void Choose(Pregame3DCard card)
    {
        if (isWaiting)
            return;
        var wasShowing = IsShowing || offered is not null;
        Skip();
        if (open.IndexOf(card) is >= 0 and var place)
        {
            if (!wasShowing)
                Look(drawn[place], card);
            return;
        }
        if (draw.cardsToChoose > 0)
        {
            Await(card);
            draw.DrawCard(Transform, prize => Show(card, prize));
        }
        else if (!wasShowing && Price is { } price)
            Offer(card, price);
    }

    /// <summary>What the card costs, and what is still on the table. A press beside that lays it back.</summary>
    void Offer(Pregame3DCard card, int price)
    {
        offered = card;
        question.SetActive(false);
        BringClosed(card, () =>
        {
            var hasEnough = AccountUserLoginData.Instance.hard >= price;
            var remaining = Deck is { } deck && drawn.Count == draw.Taken ? PurchaseInfo.Left(deck, drawn) : [];
            form.Children =
            [
                new Column
                {
                    Dock = Dock.MiddleStrip, Back = Theme.Plate, Padding = (18, 14, 18, 18), Gap = 12, Align = Align.Centre, Children =
                    [
                        new Label { Key = "still_inside", IsActive = remaining.Length > 0, Style = Theme.Heading with { Size = 20 } },
                        .. remaining.Chunk(3).Select(line => new Contents([.. line.Select(kind => (kind.Picture, Localization.Number(kind.Amount)))])),
                        new PriceButton("hard", price)
                        {
                            Name = "buy card", MinSize = new(190, 62), IsTooMuch = !hasEnough, IsUsable = hasEnough, Clicked = () => Buy(card, price)
                        }.Explained(() => hasEnough ? "" : Localization.Localize("not_enough_money")),
                    ],
                },
            ];
            form.Children[0].RiseIn();
        });
    }

    void Buy(Pregame3DCard card, int price)
    {
        var account = AccountUserLoginData.Instance;
        (offered, form.Children) = (null, []);
        card.Land();
        UICoinHandler.SpendMoney(Money.GetMoneyButton(CurrencyType.hard)!, MoneyButton.Of(card), price, CurrencyType.hard, animateDestination: false);
        account.RemoveHard(price);
        Await(card);
        draw.DrawCardExtra(Transform, prize =>
        {
            if (prize is not null)
            {
                ZQK.AnalyticsManager.SetEvent("BuyExtraCard", [$"{price}", $"{account.account_level}", $"{account.leagueLevel}"]);
                if (draw.IsBooked && prize.Currency is { } currency)
                {
                    account.AddCurrencyType(prize.Count, currency);
                    Money.removeMoney(prize.Count, currency);
                }
            }
            Show(card, prize);
        });
    }

    /// <summary>The card trembles until it is known.</summary>
    void Await(Pregame3DCard card)
    {
        const float longest = 8;
        (isWaiting, taken) = (true, draw.Taken);
        question.SetActive(false);
        card.Move(longest, passed => card.Angle = 3 * MathF.Sin(passed * longest * 40));
    }

    void Show(Pregame3DCard card, Prize? prize)
    {
        if (this == null)
            return;
        if (prize is null)
        {
            LayBack(card);
            Offer();
            draw.Count(Transform, () => GoOn(card));
            return;
        }
        card.Land();
        isWaiting = false;
        open.Add(card);
        drawn.Add(prize);
        draw.Money.Remove(prize);
        if (drawn.Count == free)
            AccountUserLoginData.IfAny?.See(News.Cards);
        Bring(card, prize, () => { });
    }

    /// <summary>The card that hasn't come may be his all the same. Then it lies there face down, with a tick.</summary>
    void GoOn(Pregame3DCard card)
    {
        isWaiting = false;
        if (this == null)
            return;
        var isHis = draw.Taken > taken;
        if (isHis)
        {
            card.Clicked = null;
            card.Put(new Image(Icons.Check) { Dock = Dock.BottomCentre, Position = new(0, 6), Size = new(50), Tint = Tones.Ready, PassesPointer = true });
        }
        Offer();
        if (isHis && left.Key is "pick_cards" or "pick_more")
            left.Text = $"{Localization.Localize("that_was_one")} {left.Text}";
    }

    /// <summary>Says what is left, and what the others cost. Until that is known he can only go.</summary>
    void Offer()
    {
        var (toTake, price) = (draw.cardsToChoose, isWaiting ? null : Price);
        if (toTake == 0 && !isWaiting && draw.IsBooked)
        {
            foreach (var lost in draw.Money)
                Money.AddMoney(lost.Count, lost.Currency!.Value);
            draw.Money.Clear();
        }
        question.SetActive(true);
        left.Key = isWaiting ? "did_not_arrive" : toTake > 0 ? "pick_cards" : price is null ? Math.Max(free, drawn.Count) > 1 ? "that_was_all" : "that_was_one" : "pick_more";
        left.Values = [toTake];
        ShowPlaces();
        next.SetActive(toTake == 0 || isWaiting);
        foreach (var card in Cards.Where(card => card.Clicked is not null).Except(open))
        {
            card.Turn(new Element());
            if (toTake == 0 && price is { } cost)
                card.Put(new PriceButton("hard", cost)
                {
                    Name = $"buy {card.Number + 1}", Dock = Dock.BottomCentre, Position = new(0, -8), Width = 104,
                    IsTooMuch = (AccountUserLoginData.IfAny?.hard ?? 0) < cost, Clicked = () => Choose(card)
                });
        }
    }

    /// <summary>A frame for each free card, which fills up.</summary>
    void ShowPlaces() => places.Children =
    [
        .. Enumerable.Range(0, free).Select(number => new Element
        {
            Size = new(48, 60), Back = number < drawn.Count ? Tones.CardOf(drawn[number].Rarity) : place, PassesPointer = true,
            Children =
            [
                number < drawn.Count ? new Image(Pictures.Find(drawn[number].Picture)) { Dock = Dock.Fill, Margin = 3 }
                    : new Image(Icons.Check) { Dock = Dock.Centre, Size = new(34), Tint = Tones.Ready, IsActive = number < (isWaiting ? taken : draw.Taken) }
            ]
        }),
    ];

    void Close()
    {
        next.IsUsable = false;
        TakeAway();
        done();
    }
}
