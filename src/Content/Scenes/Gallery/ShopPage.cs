/*
 * Shows a shop window: a header with the player's purses, and below it a scrolling grid of cards.
 * The offers array is the only source of the cards, and the constructor turns each entry into one
 * through Offer. Prices and amounts are text for display, and nothing here computes with them.
 * Purse is also used by MatchPage.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Shop")]
sealed class ShopPage : Element
{
    /// <summary>
    /// The price does more than show: exactly "Free", in that spelling, makes Offer drop the gem
    /// and use another button style. A null flag means no ribbon. Cards appear in the order of this
    /// array.
    /// </summary>
    static readonly (string name, Icon icon, string price, Colour colour, string? flag)[] offers =
    [
        ("Handful of gems", Icons.Gem, "1.99", 0x3FA98C, null), ("Chest of coins", Icons.Chest, "120", 0xC8853D, "Best value"),
        ("Elixir", Icons.Elixir, "45", 0x8E5AA8, null), ("Card pack", Icons.Cards, "90", 0x3F6FB5, "New"),
        ("Shield, 1 day", Icons.Shield, "60", 0x3F6FB5, null), ("Double trophies", Icons.Trophy, "150", 0xC8553D, null),
        ("Gift", Icons.Gift, "Free", 0x4F9D55, "Daily"), ("Bombs", Icons.Bomb, "25", 0x6A6390, null),
        ("Crown", Icons.Crown, "500", 0xC8853D, null), ("Flames", Icons.Flame, "70", 0xC8553D, null),
        ("Lucky leaf", Icons.Leaf, "35", 0x4F9D55, null), ("Medal", Icons.Medal, "220", 0x8E5AA8, null),
    ];

    public ShopPage()
    {
        (Dock, Margin) = (Dock.Fill, 20);
        Children =
        [
            new Column
            {
                // The header keeps its own height and the scroll grows into the rest, so the
                // header stays in view while the offers move.
                Dock = Dock.Fill, Back = Theme.Panel,
                Children =
                [
                    new Row
                    {
                        // The title grows, which pushes the purses and the close button to the far
                        // end.
                        Padding = (24, 10, 14, 10), Gap = 14, Back = Theme.Header,
                        Children =
                        [
                            new Label("Shop") { Style = Theme.Title, Grow = 1 },
                            new Purse(Icons.Coin, "12,450"),
                            new Purse(Icons.Gem, "380"),
                            new Button { Icon = Icons.Close, Style = Theme.Danger.ForIcon },
                        ],
                    },
                    new Scroll
                    {
                        Name = "offers", Grow = 1, Margin = (20, 12, 8, 12),
                        Content = new Grid
                        {
                            ColumnWidth = 250, Gap = 16, Padding = (8, 16, 16, 12),
                            Children = [.. offers.Select(offer => Offer(offer.name, offer.icon, offer.price, offer.colour, offer.flag))]
                        },
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// The parts are docked, not stacked, so their bottom margins must fit the height of 236
    /// together: the button sits 10 from the bottom, the name 63, and the coloured field ends at
    /// 95, which leaves it 236 - 10 - 95 = 131. The ribbon is always built but inactive without a
    /// flag, and the empty text only spares the label a null. "Gift" gets a green light in both
    /// respects: no gem on the button, and a "Daily" ribbon.
    /// </summary>
    static Element Offer(string name, Icon icon, string price, Colour colour, string? flag) => new()
    {
        Height = 236, Back = Theme.Card,
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Margin = (10, 10, 10, 95), Back = new() { Fill = colour.Lighter(0.3f), FillBelow = colour, Corner = 10 },
                Children = [new Image(icon) { Size = new(86) }],
            },
            new Label(name)
            {
                Dock = Dock.BottomStrip, Margin = (10, 0, 10, 63), Style = Theme.OnPaper, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run
            },
            new Button(price)
            {
                Dock = Dock.BottomStrip, Margin = (12, 0, 12, 10), Icon = price == "Free" ? null : Icons.Gem,
                Style = price == "Free" ? Theme.Positive : Theme.Key
            },
            new Element
            {
                Dock = Dock.TopLeft, Position = new(-6, 6), IsActive = flag is not null, Angle = 4,
                Back = new() { Fill = 0xF4694F, FillBelow = 0xD5422F, Corner = 8, Shadow = 4, ShadowDrop = 2 },
                Children = [new Label(flag ?? "") { Margin = (10, 3), Style = Theme.Body with { Size = 15, Weight = Weight.Black } }],
            },
        ],
    };
}

/// <summary>How much of a currency the player has.</summary>
sealed class Purse : Row
{
    /// <summary>
    /// The amount is shown as given, so the caller sets the separators, as in "12,450", and a later
    /// change of the balance does not reach the label. An icon of 34 in a height of 40 leaves 3
    /// above and below.
    /// </summary>
    public Purse(Icon icon, string amount)
    {
        Gap = 8;
        Padding = (6, 0, 16, 0);
        Back = Theme.Pill;
        Height = 40;
        Children = [new Image(icon) { Size = new(34) }, new Label(amount) { Style = Theme.Number }];
    }
}
