/*
 * Covers three ways to show many items: RecycleList moves a few rows about, RecyclerList keeps all
 * its rows but puts those out of sight to sleep, and SnappingScroll stops with a cell in the
 * middle. Small subclasses and helpers turn what is visible or awake into a short string, such as
 * "4 5 6 7 8" or "7-16". A test moves the content, lets the world run where the list needs it, and
 * compares that string.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Lists that keep few rows, and the carousel.</summary>
public class LongListTests : InWorld
{
    readonly Canvas canvas;

    public LongListTests() => canvas = new();

    sealed class Row : RecycleListElement
    {
        public string Data = "";

        public override void SetUp(string data) => Data = data;
        public override void SetSelected(bool selected) { }
    }

    /// <summary>
    /// A list of numbers in rows 100 high and a view of 500. It opens up the protected parts that
    /// the tests need and notes each index it is asked for.
    /// </summary>
    sealed class Numbers : RecycleList
    {
        public readonly int Count, First;
        public readonly List<int> Asked = [];

        public Numbers(int count, int first = 0) : base("numbers", () => new Row(), 100) => (Count, First, Width, Height) = (count, first, 300, 500);

        public Scroll View => scrollRectTransform;
        public override void InicializeData() => InicalizeELements(Count, First);

        protected override string GetElementData(int index)
        {
            Asked.Add(index);
            // The list may ask beyond its end when it has more rows than data; an empty string
            // leaves such a row blank.
            return index < Count ? $"{index}" : "";
        }

        public void Changed() => Refresh();

        /// <summary>What is written on the rows that can be seen, from the top.</summary>
        public string Seen => string.Join(' ', Below<Row>().Where(IsInView).OrderByDescending(row => row.Position.Y).Select(row => row.Data)).TrimEnd();

        bool IsInView(Row row)
        {
            var at = View.FromScreen(row.ScreenPosition).Y - View.Area.Centre.Y;
            // Two boxes overlap while their centres are nearer than half the sum of their heights:
            // 300 for a view of 500. Half a pixel less keeps a row that only touches the edge from
            // counting.
            return MathF.Abs(at) < (View.Height + row.Height) / 2 - 0.5f;
        }
    }

    Numbers List(int count, int first = 0)
    {
        var list = canvas.Put(new Numbers(count, first));
        // The list has a turn on the canvas before it is filled.
        World.Turn();
        list.InicializeData();
        return list;
    }

    [Fact]
    public void A_few_rows_show_a_list_of_any_length_however_fast_it_is_pulled()
    {
        var list = List(60, 4);
        // Five rows fill the view and two more are kept for the movement; the number stays the
        // same wherever the list stands.
        Assert.Equal((7, "4 5 6 7 8"), (list.Below<Row>().Count(), list.Seen));
        // Place.Y is 0 at the end of the list and 1 at its beginning.
        list.View.Place = new(0, 0);
        Assert.Equal("55 56 57 58 59", list.Seen);
        list.View.Place = new(0, 1);
        Assert.Equal((7, "0 1 2 3 4"), (list.Below<Row>().Count(), list.Seen));
        list.Height = 800;
        World.Run(0.1);
        Assert.Equal("0 1 2 3 4 5 6 7", list.Seen);
    }

    /// <summary>
    /// The view is 549 high. At 990 the last 10 of row 9 are seen, and the view ends at 1539, which
    /// is 39 into row 15. At 5501 row 54 has just gone.
    /// </summary>
    [Theory]
    [InlineData(990, "9 10 11 12 13 14 15")] // a bit of the first, and of the last
    [InlineData(-50, "0 1 2 3 4")] // pulled beyond the beginning
    [InlineData(5501, "55 56 57 58 59")] // and beyond the end
    public void A_row_is_seen_while_a_bit_of_it_is_in_the_view(float at, string seen)
    {
        var list = List(60);
        list.Height = 549;
        World.Run(0.1);
        // Goes far away first, so the rows have to be given new places and data on the way to the
        // one under test.
        foreach (var y in (float[])[3000, at])
        {
            list.View.Content.Position = new(0, y);
            list.View.Changed!(default);
        }
        Assert.Equal(seen, list.Seen);
    }

    [Fact]
    public void Below_a_short_list_nothing_is_written()
    {
        var list = List(3);
        // All seven rows ask for data though there are only three items. The blank ones leave just
        // spaces in Seen, which are trimmed away.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], list.Asked);
        list.Changed();
        Assert.Equal("0 1 2", list.Seen);
    }

    [Fact]
    public void Rows_out_of_sight_sleep()
    {
        var list = canvas.Put(new RecyclerList { Width = 300, Height = 300 });
        Fill(30);
        Assert.Equal("0-9", Awake());
        list.positionContentAt(7);
        // Rows are 60 high: 7 times 60.
        Assert.Equal(420, list.Content.Position.Y);
        World.Run(0.1);
        Assert.Equal("7-16", Awake());
        list.positionContentAt(28);
        // 30 rows make 1800, less the view's 300. Row 28 would begin at 1680 and leave the view
        // partly empty.
        Assert.Equal(1500, list.Content.Position.Y); // nothing stands below the last one
        list.Place = new(0, 1);
        World.Run(0.1);
        Assert.InRange(int.Parse(Awake().Split('-')[0]), 0, 2);

        // Filled anew with less, it neither fails nor shows what was there.
        list.Place = new(0, 0);
        list.ClearList();
        Fill(4);
        World.Run(0.1);
        Assert.Equal(("0-3", 240), (Awake(), list.Content.Height));

        // News in the middle of the list leave the player there.
        list.Fill(Enumerable.Range(0, 30), number => new Element($"{number}"));
        list.positionContentAt(12);
        World.Run(0.1);
        list.Fill(Enumerable.Range(0, 40), number => new Element($"{number}"));
        World.Run(0.1);
        // Still 12 times 60, as ten more rows at the end must not move what the player looks at.
        Assert.Equal((720, "12-21"), (list.Content.Position.Y, Awake()));

        // Half of a row is still a row.
        list.Content.Position = new(0, 750);
        World.Run(0.1);
        Assert.Equal("12-21", Awake());

        void Fill(int count)
        {
            for (var i = 0; i < count; i++)
                list.AddElement(() => new Element($"{i}"));
            list.DisableElements();
        }

        string Awake()
        {
            var rows = list.Content.Children.Where(row => row.IsActive).ToArray();
            // The awake rows must follow one another without a gap, or naming just the first and
            // last would hide it.
            Assert.Equal(int.Parse(rows[^1].Name) - int.Parse(rows[0].Name) + 1, rows.Length);
            return $"{rows[0].Name}-{rows[^1].Name}";
        }
    }

    /// <summary>
    /// Cells stand 220 apart, so the middle between two is at 110. Let go slowly, 150 passes it and
    /// 90 does not; a quick 100 goes on to the next cell all the same. From cell 0 there is nothing
    /// further back.
    /// </summary>
    [Theory]
    [InlineData(3, 100, 3, 2)] // a flick
    [InlineData(0, 100, 3, 0)]
    [InlineData(3, -100, 3, 4)]
    [InlineData(3, -150, 60, 4)] // let go slowly, nearer to the next
    [InlineData(3, -90, 60, 3)]
    public void A_carousel_rests_with_a_cell_in_its_middle(int from, int pull, int frames, int to)
    {
        var carousel = Carousel(9);
        List<string> told = [];
        carousel.OnIndexSelected += () => told.Add($"chosen {carousel.elementInFocusIndex}");
        carousel.OnScrollStopped += () => told.Add("stopped");
        // The listeners are already there, so the exact comparison below also shows that setting
        // the focus this way tells them nothing.
        carousel.SetFocusedIndex(from);
        Vector2 at = new(640, 360);
        Input.Press(0, at);
        for (var i = 0; i < frames; i++)
        {
            Input.Move(0, at += new Vector2(pull / (float)frames, 0));
            World.Turn();
        }
        Input.Release(0, at);
        World.Run(1);
        // The choice is told before the stop, once each, even when the carousel returns to the
        // cell it came from.
        Assert.Equal([$"chosen {to}", "stopped"], told);
        Assert.Equal(-220 * to, ((Scroll)carousel.Element).Content.Position.X, 0.1f);
    }

    [Fact]
    public void A_long_swipe_glides_to_a_cell_and_an_order_waits_a_second()
    {
        var carousel = Carousel(30);
        var view = (Scroll)carousel.Element;
        var stops = 0;
        carousel.OnScrollStopped += () => stops++;
        carousel.OnBeginDrag(Pointers.Of(0));
        // The speed is set between the beginning and the end of the drag, so it is what the
        // carousel finds when let go. It has to pass several cells, not just one, and stop once.
        view.Velocity = new(-3000, 0);
        Input.Move(0, new(900, 0));
        carousel.OnEndDrag(Pointers.Of(0));
        World.Run(3);
        Assert.True(stops == 1 && carousel.elementInFocusIndex > 2, $"{stops} {carousel.elementInFocusIndex}");
        Assert.Equal(-220 * carousel.elementInFocusIndex, view.Content.Position.X, 0.1f);

        carousel.SnapToIndex(1);
        var before = view.Content.Position.X;
        // At 0.95 seconds nothing may have moved yet; 0.6 later it has arrived and told of its
        // second stop.
        World.Run(0.95);
        Assert.Equal(before, view.Content.Position.X);
        World.Run(0.6);
        Assert.Equal((2, -220), (stops, view.Content.Position.X));
    }

    [Fact]
    public void In_another_window_the_chosen_cell_stays_in_the_middle()
    {
        var carousel = Carousel(9);
        carousel.SetFocusedIndex(4);
        carousel.Element.Width = 900;
        World.Turn();
        var cell = carousel.elements![4];
        // Compared on the screen, since the view's own middle moves when it gets wider.
        Assert.Equal(carousel.Element.ToScreen(carousel.Element.Area.Centre).X, cell.ToScreen(cell.Area.Centre).X, 1f);
    }

    /// <summary>
    /// Builds a view 600 wide with cells of 200. The carousel is a component on the Scroll, so
    /// tests reach the view by casting its Element.
    /// </summary>
    SnappingScroll Carousel(int cells)
    {
        var carousel = canvas.Put(new Scroll { Name = "carousel", Width = 600, Height = 200 }).Add(new SnappingScroll());
        for (var i = 0; i < cells; i++)
            carousel.AddElement(new Element { Size = new(200, 150) });
        return carousel;
    }
}
