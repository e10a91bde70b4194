/*
 * Compares two ways of showing 500 rows, and adds a carousel. Turning fills a few Line objects
 * again and again with the text for an index, while the RecyclerList gets a factory for each row.
 * Leagues ties a snapping scroll to dots, a slider and two buttons, which act on the same view.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Lists of any length at the price of a few rows, and a carousel.</summary>
[Page("Long lists")]
sealed class LongListsPage : Row
{
    const int rows = 500;

    public LongListsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Gap = 20;
        Align = Align.Stretch;
        var kept = new RecyclerList { Name = "kept", Grow = 1 };
        for (var i = 0; i < rows; i++)
        {
            // A for loop shares one i between its turns, so a factory run after the loop would
            // read the final value. This copy is fresh on each turn.
            var place = i + 1;
            kept.AddElement(() => new Label($"Row {place}") { Height = 52, Margin = (0, 0, 14, 0), Padding = (16, 0), Back = Theme.DarkCard });
        }
        kept.DisableElements();
        Children =
        [
            Side("The same few rows", new Turning { Name = "turning", Grow = 1 }),
            Side("Rows that sleep", kept),
            Side("A carousel", Leagues()),
        ];
        Add<ScrollRectSens>();
    }

    static Column Side(string title, params Element[] content) => new()
    {
        Grow = 1, Padding = 20, Gap = 14, Back = Theme.Panel,
        Children = [new Label(title) { Style = Theme.Heading, Fits = true, Overflow = Overflow.Run }, .. content],
    };

    static Column Leagues()
    {
        var view = new Scroll { Name = "leagues", Height = 220, Width = 350, HasBar = false };
        // The cell width must equal the width of the labels added below, 150, for the snapping to
        // meet them.
        var carousel = view.Add(new SnappingScroll { cellWidth = 150 });
        for (var league = 1; league <= 9; league++)
            carousel.AddElement(new Label($"{league}")
            {
                Size = new(150, 190), Align = Align.Centre, Style = Theme.Title,
                Back = Theme.Card with { Fill = Theme.Violet, FillBelow = Theme.Blue },
            });
        var dots = new ScrollDots { Align = Align.Centre };
        // This count has to match the number of leagues in the loop above.
        dots.CreateDots(9);
        carousel.OnScrollStopped += () => dots.SetActiveDot(carousel.elementInFocusIndex);
        var slider = new Slider();
        slider.Add(new Slider4Scroll { scrollBar = view });
        return new()
        {
            Gap = 14,
            Children = [view, dots, slider, new Button("To league 7") { Name = "to 7", Clicked = () => carousel.SnapToIndex(6) },
                new Button("Evenly back") { Name = "back to 1", Clicked = () =>
                {
                    // The speed is given first, so that the next call has a movement to slow down.
                    view.Velocity = new(300, 0);
                    carousel.SlowDownToPosition(0);
                } }],
        };
    }

    sealed class Turning : RecycleList
    {
        public Turning() : base("turning", () => new Line(), 60) => Add(new Filling());

        public override void InicializeData() => InicalizeELements(rows);
        /// <summary>
        /// An index past the end yields empty text: 499 gives "Row 500", and 500 gives "".
        /// </summary>
        protected override string GetElementData(int index) => index < rows ? $"Row {index + 1}" : "";

        /// <summary>
        /// Puts off the filling until the component starts, when the constructor of Turning is
        /// done. It can only be added to a Turning, because of the cast.
        /// </summary>
        sealed class Filling : ElementComponent
        {
            protected override void Started() => ((Turning)Element).InicializeData();
        }
    }

    sealed class Line : RecycleListElement
    {
        readonly Label text;

        public Line() => Children =
        [
            new Label { Dock = Dock.Fill, Margin = (0, 4, 14, 4), Padding = (16, 0), Back = Theme.DarkCard }.As(out text),
        ];

        /// <summary>
        /// A line is used for one row after another, so whatever depends on the row has to be
        /// overwritten here.
        /// </summary>
        public override void SetUp(string data) => text.Text = data;
        public override void SetSelected(bool selected) => text.Back = selected ? Theme.Card : Theme.DarkCard;
    }
}
