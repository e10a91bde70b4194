/*
 * Shows a long vertical ranking beside a horizontal row of cards that can be dragged into a slot.
 * Rank makes the rows of the first list and DragCard the cards of the second, both from the same
 * names. A drag that starts on a card may mean the card or the row around it, and DragCard.Begin
 * decides which. The slot only reports what was dropped, and the card itself goes back to its row.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Lists")]
sealed class ListsPage : Row
{
    /// <summary>
    /// Rank steps through this array by sevens, so its length must not be zero or a multiple of 7,
    /// which would put the first name in every row. With ten names, any ten successive places show
    /// ten different ones.
    /// </summary>
    static readonly string[] names = ["Amy", "Joffrey", "Ninja", "Foodini", "Grandma", "Butcher", "Cop", "Thief", "Fisherman", "Bo Ban"];

    public ListsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Gap = 20;
        Align = Align.Stretch;
        // The slot's handler captures this before As(out dropped) sets it, and reads it only at a
        // drop.
        Label dropped = null!;
        Children =
        [
            new Column
            {
                Width = 440, Padding = (20, 20, 12, 16), Gap = 12, Back = Theme.Panel,
                Children =
                [
                    new Label("Ranking") { Style = Theme.Heading },
                    new Scroll
                    {
                        Name = "ranking", Grow = 1,
                        Content = new Column { Gap = 8, Padding = (0, 2, 14, 8), Children = [.. Enumerable.Range(1, 60).Select(Rank)] }
                    },
                ],
            },
            new Column
            {
                Grow = 1, Padding = 20, Gap = 14, Back = Theme.Panel,
                Children =
                [
                    new Label("Cards, to be dragged into the slot below") { Style = Theme.Heading, Fits = true, Overflow = Overflow.Run },
                    new Scroll
                    {
                        Name = "cards", IsVertical = false, IsHorizontal = true, Height = 200,
                        Content = new Row { Gap = 14, Padding = (2, 6), Children = [.. names.Select((name, index) => new DragCard(name, index))] },
                    },
                    new Element
                    {
                        Name = "slot", Grow = 1, Back = Theme.Well,
                        Dropped = pointer => dropped.Text = pointer.Dragging is DragCard card ? $"{card.Name} is in" : "What is that?",
                        Children = [new Label("Drop a card here") { Name = "dropped", Dock = Dock.Centre,
                            Style = Theme.Heading with { Colour = Theme.Soft } }.As(out dropped)],
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// Place 4 stands out on a light card, so its texts need the style for paper. Its name is
    /// names[28 % 10], "Fisherman", and its score 4200 - 148 = 4052. Places 1 to 3 get a golden
    /// number.
    /// </summary>
    static Row Rank(int place) => new()
    {
        Padding = (14, 8), Gap = 12, Back = place == 4 ? Theme.Card : Theme.DarkCard,
        Children =
        [
            new Label($"{place}") { Width = 34, Align = Align.Centre, Style = Theme.Number with { Colour = place <= 3 ? Theme.Gold : Colour.White } },
            new Label(names[place * 7 % names.Length]) { Grow = 1, Style = place == 4 ? Theme.OnPaper : Theme.Body },
            new Image(Icons.Trophy) { Size = new(24) },
            new Label($"{4200 - place * 37}") { Width = 46, Style = place == 4 ? Theme.OnPaper : Theme.Body },
        ],
    };

    /// <summary>A card that follows the pointer upward out of its row; sideways it moves the row.</summary>
    sealed class DragCard : Pane
    {
        /// <summary>
        /// The constructor picks by index % 4, so at least four colours are needed, and a fifth
        /// would not be used.
        /// </summary>
        static readonly Colour[] colours = [Theme.Violet, Theme.Rust, Theme.Blue, Theme.Green];

        public DragCard(string name, int index)
        {
            Name = name;
            Size = new(130, 176);
            Back = Theme.Card;
            Children =
            [
                new Element
                {
                    // The bottom margin of 41 keeps a strip free for the name, which leaves 176 -
                    // 9 - 41 = 126 for the coloured field.
                    Dock = Dock.Fill, Margin = (9, 9, 9, 41),
                    Back = new() { Fill = colours[index % 4].Lighter(0.15f), FillBelow = colours[index % 4].Darker(0.1f), Corner = 10 }
                },
                new Image(Icons.Shield) { Dock = Dock.Centre, Position = new(0, 14), Size = new(72) },
                new Label(name) { Dock = Dock.BottomCentre, Margin = (0, 0, 0, 9), Style = Theme.OnPaper },
            ];
            DragBegan = Begin;
            Dragged = pointer => ScreenPosition += pointer.Delta;
            DragEnded = End;
        }

        /// <summary>
        /// A lifted card lets the pointer through, so that the slot beneath can be found for the
        /// drop, and takes order 50 to lie over its neighbours.
        /// </summary>
        void Begin(Pointer pointer)
        {
            var way = pointer.Position - pointer.PressedAt;
            // A way of (30, -10) from the press is mostly sideways and goes to the row; (10, -30)
            // lifts the card, and so does a tie. With no Scroll above it, the card follows in any
            // direction.
            if (MathF.Abs(way.X) > MathF.Abs(way.Y) && Parent?.Above<Scroll>() is { } scroll)
            {
                Pointers.HandOver(pointer, scroll);
                return;
            }
            (PassesPointer, Order) = (true, 50);
            this.ScaleTo(1.08f);
        }

        void End(Pointer pointer)
        {
            PassesPointer = false;
            this.ScaleTo(1);
            // The card glides back to its own place, also after a drop in the slot. Order is given
            // up only on arrival, or the card would slip under its neighbours on the way.
            this.MoveTo(default, done: () => Order = null);
        }
    }
}
