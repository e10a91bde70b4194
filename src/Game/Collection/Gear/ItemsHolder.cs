using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>Every card of one slot: a row for each rarity, with the gear points that it takes, and a column for each kind of use.</summary>
sealed class ItemsHolder : Column
{
    /// <summary>Of the room beside the cards, and of the rows as they slide in.</summary>
    internal const float Side = 34;
    const float far = 430, slides = 0.2f, apart = 0.1f;

    static readonly Surface tag = new() { Fill = Theme.Ground.With(0.62f), Corner = 11 };

    readonly Action<ItemHolder> chosen;
    readonly List<ItemHolder> cards = [];
    ItemType shown;

    internal ItemsHolder(Action<ItemHolder> chosen)
    {
        this.chosen = chosen;
        Gap = 12;
        Padding = (0, 10, 12, 14);
        Add<Winks>();
    }

    internal IReadOnlyList<ItemHolder> Cards => cards;

    /// <param name="worn">The id of the card that the hero wears there.</param>
    internal void SetItems(ItemType slot, string worn)
    {
        var all = GetCatalogue(slot);
        var leaves = slot != shown && cards.Count > 0 ? Leaving() : null;
        shown = slot;
        cards.Clear();
        Children =
        [
            new Row { Gap = 10, Margin = (Side, 0, 0, 0), Children = [.. all.Take(3).Select(Heading)] },
            .. all.GroupBy(card => card.GetItem().GetRarity()).Index().Select(group =>
            {
                var row = RowOf(group.Item.Key, group.Item, worn);
                SlideIn(row, group.Index + (leaves is null ? 0 : 2));
                return row;
            }),
            .. leaves is null ? (Element[])[] : [leaves],
        ];
        leaves?.Animate(slides, share => (leaves.Position, leaves.Alpha) = (new(far * share, 0), 1 - share), Ease.In, leaves.Destroy);
    }

    /// <summary>The rows of the place before make room first.</summary>
    Column Leaving() => new()
    {
        IsFree = true, Dock = Dock.TopStrip, Gap = Gap, PassesPointer = true, Children = [.. Children.Where(row => !row.IsFree)]
    };

    internal void Refresh(string worn) => cards.ForEach(card => card.Refresh(card.Card.GetItem().GetCardID() == worn));

    Row RowOf(ItemRarity rarity, IEnumerable<Icard> all, string worn)
    {
        ItemHolder[] own = [.. all.Select(card => new ItemHolder(card, chosen, card.GetItem().GetCardID() == worn))];
        cards.AddRange(own);
        return new()
        {
            Gap = 10, Children =
            [
                new Column
                {
                    Width = Side - 10, Gap = 1, Padding = (0, 5), Align = Align.Centre, Back = tag, CatchesPointer = true, Children =
                    [
                        new Image(Icons.Shield) { Size = new(18) },
                        new Label($"{ItemPointsForRarity(rarity)}") { Style = Theme.Number with { Size = 17, Colour = Tones.Of(rarity).Lighter(0.4f) } },
                    ],
                }.Explained("card_points", ItemPointsForRarity(rarity)),
                .. own,
            ],
        };
    }

    /// <summary>What all cards of the column are good for.</summary>
    static Row Heading(Icard card) => new()
    {
        Width = CardFace.Wide, Height = 28, Gap = 6, Along = Align.Centre,
        Children = [.. HeroStatsUtils.GivenBy(card.GetItem(), 1).Select(given => Sign(given.stat))],
    };

    static Image Sign(HeroStatsUtils.Stat stat) => new Image(Pictures.Find($"stat_{stat}")) { Size = new(26), CatchesPointer = true }.Explained($"{stat}");

    static void SlideIn(Element row, int number)
    {
        var (wait, aside) = (number * apart, far);
        row.Position += new System.Numerics.Vector2(far, 0);
        row.Alpha = 0;
        row.Animate(slides + wait, passed =>
        {
            var (share, before) = (Math.Clamp((passed * (slides + wait) - wait) / slides, 0, 1), aside);
            aside = far * (1 - Motion.Eased(share, Ease.Out));
            row.Position += new System.Numerics.Vector2(aside - before, 0);
            row.Alpha = share;
        }, Ease.Linear);
    }

    /// <summary>While the player rests, a rare card sparkles now and then.</summary>
    sealed class Winks : ElementComponent
    {
        const float pause = 3, lasts = 1.2f;

        UserIdleDetect? rest;
        double next;

        protected override void Created()
        {
            base.Created();
            rest = UserIdleDetect.instance.OrNull() ?? Element.Add(new UserIdleDetect());
        }

        protected override void Frame()
        {
            base.Frame();
            if (rest!.state != UserIdleDetect.State.IDLE || Clock.Now < next)
                return;
            next = Clock.Now + pause;
            if (((ItemsHolder)Element).cards.FindAll(card => ItemHolder.IsOwned(card.Card) && card.Card.GetItem().GetRarity() != ItemRarity.common) is not
                { Count: > 0 } rare)
                return;
            var card = rare[(int)Whim.Range(0, rare.Count - 0.01f)];
            var sparks = card.Put(new Sparks
            {
                Dock = Dock.Fill, SparkSize = 13, Colours = [Tones.Of(card.Card.GetItem().GetRarity()).Lighter(0.5f), Colour.White]
            });
            sparks.Animate(lasts, _ => { }, done: () => sparks.Destroy());
        }
    }
}
