using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>
/// A box on the square springs open, its cards fly up and lie down in a row, and each comes to the front, turns over and tells what it is.
/// The rarer it is, the longer it keeps everybody waiting; but who clicks never waits.
/// </summary>
public abstract class Pregame3DCardGrid : BasePanel
{
    enum Phase { Closed, Springs, Flies, Dealt }

    const float lands = 0.45f, springsOpen = 0.72f, toFront = 0.2f, near = 1.85f, trembles = 0.9f, dim = 0.6f;
    const int mostInRow = 6;

    static readonly Surface veil = new() { Fill = 0x120E20, FillBelow = 0x1E1833, Corner = 0 };

    readonly IBoxPlace? place;
    readonly Animator? box;
    readonly Element shade, lights, front, caption, hint;
    readonly Column rows;
    readonly float size;
    readonly bool isBooked;
    readonly List<Movement> steps = [];
    Phase phase;
    (Pregame3DCard Card, Prize Prize, bool IsWon)? shown;

    /// <param name="place">Without one the box is a picture.</param>
    /// <param name="best">Shines out of the box before it is opened.</param>
    /// <param name="isBooked">The player's purse has all of it already, and shows it card by card.</param>
    /// <param name="about">Stands below the title until the box is opened.</param>
    private protected Pregame3DCardGrid(IBoxPlace? place, int kind, string title, ItemRarity best, int cards, bool isBooked, params Element[] about) : base("box")
    {
        var inRow = cards > mostInRow ? (cards + 1) / 2 : cards;
        this.place = place;
        this.isBooked = isBooked;
        Dock = Dock.Fill;
        Order = Theme.OverAll - 5;
        Clicked = Click;
        size = cards > mostInRow ? 0.64f : 1;
        Children =
        [
            new Element { Dock = Dock.Fill, PassesPointer = true, Alpha = 0, Back = veil }.As(out shade),
            new Element { Dock = Dock.Fill, PassesPointer = true }.As(out lights),
            new Element { Position = new(0, 96), PassesPointer = true }.As(out front),
            new Column
            {
                Dock = Dock.BottomCentre, Position = new(0, 26), Gap = 14, Align = Align.Centre, Scale = new(size),
                Children =
                [
                    .. Enumerable.Range(0, cards).Select(number => new Pregame3DCard(number)).Chunk(inRow).Select(line => new Row { Gap = 14, Children = line })
                ],
            }.As(out rows),
            new Element { Position = new(318, 96), Width = 316, PassesPointer = true }.As(out caption),
            new Row { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20), Children = [Money] },
            new Column
            {
                Dock = Dock.BottomCentre, Position = new(0, about.Length > 0 ? 24 : 74), Gap = 6, Align = Align.Centre, PassesPointer = true,
                Children =
                [
                    new Label { Key = title, Style = Theme.Title with { Upper = false } },
                    .. about,
                    new Label { Key = "click_to_open", Style = Theme.Heading, Back = Theme.Plate with { Corner = 24 }, Padding = (26, 9), Margin = (0, 4, 0, 0) }.As(out var ask),
                ],
            }.As(out hint),
        ];
        hint.PopIn(0.5f);
        ask.EachFrame(() => ask.Scale = new(1 + 0.045f * MathF.Sin((float)Clock.Real * 4)));
        box = place?.Drop(kind);
        Shine(best, kind);
        EachFrame(HearBackKey);
        After(lands, () =>
        {
            if (phase == Phase.Closed) // what was bought has been heard by then
                SoundManager.PlaySound(SoundType.GLOBAL_DECK_OPENING_SHAKING);
        });
    }

    private protected CurrencyPanelUI Money { get; } = new();
    private protected bool HasPlace => place is not null;

    /// <summary>How dark it is around the cards that lie there.</summary>
    private protected virtual float Dim => dim;

    /// <summary>From the window's foot to the upper edge of the cards.</summary>
    private protected float OverCards => rows.Position.Y + rows.Height * size;

    private protected IReadOnlyList<Pregame3DCard> Cards => [.. rows.Below<Pregame3DCard>()];

    /// <summary>A card is on its way to the front, or stands there.</summary>
    private protected bool IsShowing => shown is not null;

    /// <summary>The cards have landed.</summary>
    private protected abstract void Dealt();

    /// <summary>The player clicks anywhere once they have.</summary>
    private protected abstract void Skip();

    /// <summary>What is in there can't wait: its colour shines out of the gap, the rarer the more.</summary>
    void Shine(ItemRarity best, int kind)
    {
        uint colour = best switch { ItemRarity.epic => 0xFF5CC8, ItemRarity.rare => 0xFFB838, _ => 0xC8D8FF };
        if (box is not null)
            box.Object.Add(new Particles
            {
                Form = ParticleForm.Star, Rate = 8 + 12 * (int)best, Life = 1.3f, Size = 0.2f, Colour = colour, Room = new(0.9f, 0.2f, 0.5f),
                Way = new(0, 1.9f, 0), Outward = 0.9f, Spin = 200
            });
        else
            lights.Children =
            [
                new Image(Pictures.Find($"toy_deck_box_{kind}")) { Size = new(300), Position = new(0, -30) },
                new Sparks
                {
                    Size = new(240, 30), Position = new(0, 10), Rate = 8 + 12 * (int)best, Speed = 60, Lift = 120, SparkSize = 20,
                    Colours = [colour]
                },
            ];
    }

    /// <summary>It goes on as with a click. At the end there is a button that hears the key.</summary>
    void HearBackKey()
    {
        if (Input.WentDown(Key.Escape) && !Below<Button>().Any(button => button is { Name: "continue", IsSeen: true })
            && Pointers.Top(ToScreen(Area.Centre))?.Above<Pregame3DCardGrid>() == this && Input.Take(Key.Escape))
            Click();
    }

    void Click()
    {
        switch (phase)
        {
            case Phase.Closed:
                phase = Phase.Springs;
                Doorbell.Instance?.Moment = this;
                box?.Trigger("openBox");
                place?.Cheer();
                SoundManager.PlaySound(SoundType.GLOBAL_DECK_OPENING);
                hint.AlphaTo(0);
                After(springsOpen, Deal);
                break;
            case Phase.Springs:
                Deal();
                break;
            case Phase.Flies:
                Land();
                break;
            default:
                Skip();
                break;
        }
    }

    void Deal()
    {
        hint.SetActive(false); // it may still be on its way in
        CutShort();
        phase = Phase.Flies;
        var from = ToScreen(Area.Centre);
        if (place is not null && box is not null)
        {
            VisualEffectController.ShakeView(0.14f, place.Eye);
            box.Object.Add(new Particles
            {
                Form = ParticleForm.Star, Burst = 60, Duration = 0.1f, Life = 1.4f, Size = 0.17f, Colour = 0xFFE07A, Room = new(0.5f, 0.1f, 0.3f),
                Way = new(0, 5, 0), Outward = 2, Gravity = 5, Spin = 300
            });
            from = place.Eye.ToScreen(box.Transform.Position + new Vector3(0, 1, 0));
        }
        lights.Children = [];
        foreach (var card in Cards)
            card.Fly(from);
        After(Pregame3DCard.Flies, Land);
    }

    void Land()
    {
        CutShort();
        phase = Phase.Dealt;
        foreach (var card in Cards)
            card.Land();
        shade.AlphaTo(Dim, 0.5f);
        Dealt();
    }

    /// <summary>Brings a card to the front, turns it, and tells what it is.</summary>
    private protected void Bring(Pregame3DCard card, Prize prize, Action told)
    {
        CutShort();
        card.Land();
        card.Turn(prize.Face());
        shade.AlphaTo(dim);
        shown = (card, prize, false);
        var (to, isBest) = (card.FromScreen(front.ScreenPosition), prize.Rarity == ItemRarity.epic);
        var colour = prize.Currency is null ? Tones.Of(prize.Rarity).Lighter(0.35f) : new Colour(1, 0.9f, 0.5f);
        SoundManager.PlaySound(SoundType.DECK_CARD_MOVE_TO_FRONT);
        card.Move(toFront, share => (card.Position, card.Scale) = (to * share, new(1 + (near / size - 1) * share)), Ease.Out, () =>
        {
            if (isBest)
                Tremble(card, colour, Turn);
            else
                Turn();
        });

        void Turn()
        {
            if (!isBest && prize.Currency is null)
                Light(colour.With(0.5f), 560, 0.3f);
            if (prize.Currency is null && prize.Rarity != ItemRarity.undefined)
                SoundManager.PlayOneOf($"ui_card_{prize.Rarity}");
            card.Card.TurnOver(done: () =>
            {
                if (isBest)
                    lights.Put(new Sparks
                    {
                        Position = front.Position, Size = new(240, 330), Rate = 30, Speed = 460, Lift = -200, Life = 1.8f, SparkSize = 24,
                        Colours = [Colour.White, colour, Theme.Gold]
                    }).Burst(120);
                Tell(prize, colour);
                Win();
                told();
            });
        }
    }

    /// <summary>Light breaks out behind it, and it gets so dark around that nobody has to draw the town.</summary>
    void Tremble(Pregame3DCard card, Colour colour, Action then)
    {
        SoundManager.PlayOneOf("ui_drumroll");
        steps.Add(shade.AlphaTo(1, trembles, () => SeeTown(false)));
        Light(colour.With(0.9f), 900, trembles);
        card.Move(trembles, share => (card.Angle, card.Scale) = (MathF.Sin(share * 62) * 5 * share, new(near / size * (1 - 0.1f * share))), done: () =>
        {
            (card.Angle, card.Scale) = (0, new(near / size));
            then();
        });
    }

    /// <summary>Brings a card closer as it lies, face down.</summary>
    private protected void BringClosed(Pregame3DCard card, Action there)
    {
        CutShort();
        card.Land();
        card.Turn(new Element());
        shade.AlphaTo(dim);
        SoundManager.PlaySound(SoundType.DECK_CARD_MOVE_TO_FRONT);
        var to = card.FromScreen(front.ScreenPosition);
        card.Move(toFront, share => (card.Position, card.Scale) = (to * share, new(1 + (near / size - 1) * share)), Ease.Out, there);
    }

    private protected void LayBack(Pregame3DCard card)
    {
        SoundManager.PlaySound(SoundType.DECK_CARD_RETURN_BACK);
        shade.AlphaTo(Dim);
        card.Return();
    }

    void Light(Colour colour, float size, float seconds)
    {
        var rays = lights.Put(new Rays { Size = new(size), Position = front.Position, Colour = colour });
        rays.Animate(seconds, share => (rays.Scale, rays.Alpha) = (new(0.3f + 0.7f * share), share));
    }

    void Tell(Prize prize, Colour colour)
    {
        var bar = new GainBar(prize.Copies, prize.Needed) { Height = 28, Grow = 1 };
        caption.Children =
        [
            new Column
            {
                Dock = Dock.MiddleStrip, Back = Theme.Plate, Padding = (18, 12, 18, 16), Gap = 7, Children =
                [
                    new Row
                    {
                        Gap = 8, Children =
                        [
                            new Image(prize.Kind == CardType.items ? Pictures.Find($"item_{GetItemType(prize.Id)}") : null)
                            {
                                Size = new(34), IsActive = prize.Kind == CardType.items
                            },
                            new Label { Key = "got_card", IsActive = prize.IsNew, Style = Theme.Heading with { Colour = 0xFFE07A } },
                        ],
                    },
                    new Label { Key = prize.Key, MaxSize = new(280, 74), Fits = true, Style = Theme.Title with { Size = 28, LineHeight = 1.1f } },
                    new Label
                    {
                        Key = prize.Kind == CardType.items ? $"item_type_{GetItemType(prize.Id)}" : null, IsActive = prize.Kind == CardType.items,
                        Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Colour = colour, Weight = Weight.Black }
                    },
                    new Row
                    {
                        Gap = 12, IsActive = prize.Needed > 0,
                        Children = [bar, new Label($"+{prize.Count}") { Style = Theme.Number with { Size = 26, Colour = 0x8CE878 } }]
                    },
                ],
            },
        ];
        caption.Children[0].RiseIn();
        if (prize.Needed > 0)
            bar.Gain(prize.Copies + prize.Count);
    }

    /// <summary>The card is the player's from now on, and he sees it; once for each card.</summary>
    void Win()
    {
        if (shown is not { IsWon: false } now)
            return;
        shown = now with { IsWon = true };
        now.Prize.Take(isBooked);
        if (now.Prize.Currency is not { } currency)
            return;
        if (isBooked)
            Money.AddMoney(now.Prize.Count, currency); // held back until now
        Money.Take(now.Card, now.Prize.Count, currency);
    }

    /// <summary>Puts the card back, face up, wherever it was on its way.</summary>
    private protected void PutBack()
    {
        CutShort();
        if (shown is not { } now)
            return;
        now.Card.Card.ShowFace();
        Win();
        shown = null;
        SoundManager.PlaySound(SoundType.DECK_CARD_RETURN_BACK);
        (caption.Children, lights.Children) = ([], []);
        SeeTown(true);
        shade.AlphaTo(Dim);
        now.Card.Return();
    }

    /// <summary>Gear can be looked at up close, and raised at once.</summary>
    private protected static void Look(Prize prize, Pregame3DCard card)
    {
        if (prize.Kind == CardType.items && GetCardObject(prize.Id) is { } owned)
            ItemInfoPanel.Open(owned, changed: () => ShowAgain(prize, card, owned), over: card);
        else
            card.Thank();
    }

    /// <summary>A card that has been raised tells its new level.</summary>
    static void ShowAgain(Prize prize, Pregame3DCard card, Icard owned)
    {
        if (card == null)
            return; // the answer came after the box was closed
        var level = owned.GetItem().GetLevel();
        var needed = level < GetMaxLevel(prize.Rarity) ? GetNextLevelRequirements(prize.Rarity, level) : 0;
        card.Turn((prize with { Level = level, Copies = owned.GetCardNumber(), Count = 0, Needed = needed, IsNew = false }).Face());
        card.Card.ShowFace();
    }

    /// <summary>All of it at one glance, and the way on.</summary>
    private protected void Finish(Action close)
    {
        Doorbell.Instance?.Moment = null;
        SoundManager.PlayOneOf("ui_all_yours");
        Put(new Rays { Size = new(1100), Position = new(0, 40), Colour = new Colour(1, 0.85f, 0.45f, 0.35f) }, order: 2).PopIn();
        var (end, high) = (size < 1 ? 0.92f : 1.08f, rows.Height);
        rows.Animate(0.35f, share =>
            (rows.Position, rows.Scale) = (new(0, 26 + ((Height - high * end) / 2 + 14) * share), new(size + (end - size) * share)), Ease.Overshoot);
        Put(new Button
        {
            Name = "continue", Key = "continue", Dock = Dock.BottomCentre, Position = new(0, 52), MinSize = new(260, 68),
            Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = close
        }.As(out var onward)).PopIn(0.3f);
        onward.Add<PressedByEscape>();
    }

    private protected void After(float seconds, Action act) => steps.Add(this.Animate(seconds, _ => { }, done: act));

    /// <summary>What should have come next doesn't.</summary>
    void CutShort()
    {
        foreach (var step in steps)
            step.Stop();
        steps.Clear();
    }

    void SeeTown(bool isSeen)
    {
        if (place is not null)
            place.Eye.IsOn = isSeen;
    }

    private protected void TakeAway()
    {
        SeeTown(true);
        place?.Clear();
    }
}
