using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// The draw after a match as the earlier town had it: a box in the middle, and cards that are flipped where they lie.
/// Now and then one comes closer. Beyond the free ones all have the same price.
/// </summary>
public sealed class DrawingCardsPanel : BasePanel
{
    const int onTheTable = 6, extraPrice = 30;
    const float swells = 2.5f, near = 1.7f;

    readonly DrawingCardsManager draw;
    readonly CurrencyPanelUI money = new();
    readonly Element intro, table;
    readonly Label number;
    readonly Button next;
    bool isWaiting;

    public DrawingCardsPanel(DrawingCardsManager draw, Action done) : base("flip cards")
    {
        (this.draw, Dock) = (draw, Dock.Fill);
        var colour = draw.deckType switch
        {
            DeckType.battle1Deck => Tones.Common, DeckType.battle2Deck => Tones.Rare, DeckType.battle3Deck => Tones.Epic, _ => Colour.White
        };
        Children =
        [
            new PageGround(Quarter.Shop),
            new Row { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20), Children = [money] },
            new Label { Dock = Dock.TopCentre, Position = new(0, -90), Style = Theme.Title with { Size = 44 } }.As(out number),
            new Row
            {
                Dock = Dock.Centre, Gap = 16, IsActive = false,
                Children =
                [
                    .. Enumerable.Range(1, onTheTable).Select(place => new Element { Name = $"flip {place}", Size = new(CardFace.Wide, CardFace.Tall) })
                ],
            }.As(out table),
            new Column
            {
                Dock = Dock.Centre, Gap = 24, Align = Align.Centre, Children =
                [
                    new Label
                    {
                        Key = "older_open_deck", Width = 1000, Height = 60, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Title,
                        Values = [$"{LogUtil.GetColorTag(colour)}{Localization.Localize($"{draw.deckType}").ToUpperInvariant()}</color>"],
                    },
                    new Image(Pictures.Find(UICoinHandler.PictureOf(draw.deckType))) { Name = "closed box", Size = new(320), Clicked = Open },
                ],
            }.As(out intro),
            new Button
            {
                Name = "back to town", Key = "continue", Dock = Dock.BottomCentre, Position = new(0, 52), MinSize = new(260, 68), Style = Theme.Key,
                    IsActive = false,
                Clicked = done
            }.As(out next),
        ];
        foreach (var place in table.Children)
        {
            place.Children = [new TurningCard(new Element()) { PassesPointer = true }];
            place.Clicked = () => Flip(place);
        }
    }

    [Page]
    static DrawingCardsPanel Example()
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        return new(DrawingCardsManager.Read(Resources.Text("testDeck") ?? "")!, () => { });
    }

    void Open()
    {
        SoundManager.PlaySound(SoundType.GLOBAL_DECK_OPENING);
        intro.SetActive(false);
        table.SetActive(true);
        foreach (var (order, place) in table.Children.Index())
            place.PopIn(order * 0.06f);
        Count();
    }

    void Flip(Element place)
    {
        if (isWaiting || draw.cardsToChoose == 0)
            return;
        isWaiting = true;
        draw.DrawCard(Transform, prize => Show(place, prize));
    }

    void Buy(Element place, PriceButton by)
    {
        if (isWaiting || !UICoinHandler.SpendMoney(money.GetMoneyButton(CurrencyType.hard)!, MoneyButton.Of(by), extraPrice, CurrencyType.hard))
            return;
        isWaiting = true;
        var account = AccountUserLoginData.Instance;
        account.RemoveHard(extraPrice);
        draw.DrawCardExtra(Transform, prize =>
        {
            if (prize is null)
                account.AddHard(extraPrice);
            draw.TakePurse(() => { }); // what it has cost is the services' word
            Show(place, prize);
        });
    }

    void Show(Element place, Prize? prize)
    {
        isWaiting = false;
        if (this == null)
            return;
        if (prize is null)
        {
            Count(); // it may have been the last free one
            Hints.Tell(place, "did_not_arrive");
            return;
        }
        place.Clicked = null;
        place.Children = [new TurningCard(prize.Face()).As(out var card)];
        card.TurnOver(done: () =>
        {
            prize.Take(draw.IsBooked);
            if (prize.Currency is { } currency)
                money.Take(card, prize.Count, currency);
            else if (Chance.Range(0f, 1f) > 0.5f)
                BringCloser(prize);
        });
        Count();
    }

    /// <summary>How many are free; when none is, what the others cost.</summary>
    void Count()
    {
        number.Text = draw.cardsToChoose > 0 ? $"{draw.cardsToChoose}" : "";
        number.Animate(0.3f, share => number.Scale = new(swells + (1 - swells) * share));
        if (draw.cardsToChoose > 0 || next.IsActive)
            return;
        next.SetActive(true);
        foreach (var place in table.Children.Where(place => place.Clicked is not null))
        {
            var buy = place.Put(new PriceButton("hard", extraPrice)
            {
                Name = $"buy {place.Name}", Dock = Dock.BottomCentre, Position = new(0, -18), Width = 104
            });
            buy.Clicked = () => Buy(place, buy);
        }
    }

    void BringCloser(Prize prize)
    {
        var (bar, face) = (new GainBar(prize.Copies, prize.Needed) { Width = 260, Height = 28 }, prize.Face());
        face.Scale = new(near);
        var veil = Put(new Element
        {
            Name = "closer", Dock = Dock.Fill, Back = new() { Fill = Colour.Black.With(0.8f), Corner = 0 }, Children =
            [
                new Element { Dock = Dock.Centre, Position = new(0, 60), PassesPointer = true, Children = [face] },
                new Column
                {
                    Dock = Dock.BottomCentre, Position = new(0, 60), Gap = 12, Align = Align.Centre, PassesPointer = true,
                    Children = [new Label { Key = prize.Key, Style = Theme.Title with { Upper = true } }, bar],
                },
            ],
        });
        veil.Clicked = veil.Destroy;
        bar.Gain(prize.Copies + prize.Count);
    }
}
