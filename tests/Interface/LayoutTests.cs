/*
 * Compares sizes and places of laid-out elements with sums done by hand. The canvas is made in a
 * window of 1280 by 720, where one unit is one pixel, with the origin at the bottom left and y
 * growing upwards. Tests then change a size, a parent, the window or a text and read the result at
 * once, without a turn, so layout has to be up to date whenever it is asked for.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class LayoutTests : InWorld
{
    readonly Canvas canvas;

    public LayoutTests()
    {
        Canvas.Window = new(1280, 720);
        canvas = new();
    }

    [Fact]
    public void A_panel_is_as_large_as_its_content_and_follows_it()
    {
        canvas.Children =
        [
            new Column
            {
                Padding = 10, Gap = 5,
                Children =
                [
                    new Element { Size = new(100, 20) }.As(out var first),
                    new Row { Gap = 4, Children = [new Element { Size = new(30, 40) }, new Element { Size = new(50, 10) }.As(out var small)] },
                ],
            }.As(out var panel),
        ];
        // Width: the wider of 100 and 30 + 4 + 50, plus 20 padding, is 120. Height: 20 + 5 + 40,
        // plus 20 padding, is 85.
        Assert.Equal(new Vector2(120, 85), panel.Size);
        Assert.Equal(new Vector2(640, 360 + 22.5f), first.ScreenPosition);
        // From the panel's left edge and padding, 34 leads past the neighbour and the gap, and 25
        // to the middle. Upwards, 30 is the padding and half of the row's 40.
        Assert.Equal(new Vector2(640 - 50 + 34 + 25, 360 - 42.5f + 30), small.ScreenPosition);

        first.IsActive = false;
        // The hidden element takes its gap with it: 84 + 20 wide, 40 + 20 high.
        Assert.Equal(new Vector2(104, 60), panel.Size);
        small.Width = 150;
        Assert.Equal(204, panel.Width);
    }

    [Fact]
    public void Anchors_hold_on_to_the_parent_at_any_window_size()
    {
        canvas.Children =
        [
            new Element { Dock = Dock.TopRight, Position = new(-20, -10), Size = new(100, 50) }.As(out var corner),
            new Element { Dock = Dock.BottomStrip, Height = 40, Margin = (10, 0) }.As(out var strip),
        ];
        // The place of a docked element is measured at its docked corner, so its own size plays no
        // part here.
        Assert.Equal(new Vector2(1260, 710), corner.ScreenPosition);
        Assert.Equal(1260, strip.Width);

        Canvas.Window = new(2560, 1080); // half again as high, twice as wide
        // Offsets are in canvas units and grow with the window's height: 20 and 10 become 30 and
        // 15. The strip's width is still told in units, so the window's width is divided by 1.5.
        Assert.Equal(new Vector2(2560 - 30, 1080 - 15), corner.ScreenPosition);
        Assert.Equal(2560 / 1.5f - 20, strip.Width, 0.01f);
    }

    [Fact]
    public void Places_can_be_set_in_pixels_and_kept_under_another_parent()
    {
        canvas.Children =
        [
            new Element { Size = new(400, 400), Position = new(100, 0) }.As(out var left),
            new Element { Size = new(200, 200), Position = new(-300, 50), Scale = new(2) }.As(out var right),
        ];
        var child = left.Put(new Element { Size = new(10, 10), Dock = Dock.TopLeft });
        child.ScreenPosition = new(700, 400);
        // The left parent's top left corner is at 540, 560 on the screen; from there 700, 400 is
        // 160 to the right and 160 down.
        Assert.Equal(new Vector2(160, -160), child.Position);

        child.MoveTo(right, keepScreen: true);
        Assert.Equal(new Vector2(700, 400), child.ScreenPosition);
        // The new parent is drawn at twice its size, so half the scale keeps the child as large as
        // it was.
        Assert.Equal(new Vector2(0.5f), child.Scale);

        child.Position = new(20, -30);
        // Without keepScreen the position is kept as it stands and now counts from the new
        // parent's corner.
        child.MoveTo(left);
        Assert.Equal(new Vector2(640 + 100 - 200 + 20, 360 + 200 - 30), child.ScreenPosition);
    }

    [Fact]
    public void What_is_left_over_in_a_row_goes_to_those_that_grow_and_texts_wrap_in_it()
    {
        canvas.Children =
        [
            new Row
            {
                Width = 300, Gap = 10,
                Children = [new Element { Size = new(50, 50) },
                    new Label("A text that is far too long for the room that is left in this row") { Grow = 1 }.As(out var text)],
            }.As(out var row),
        ];
        // 300 less the 50 of the neighbour and the gap of 10.
        Assert.Equal(240, text.Width);
        Assert.True(text.Lines >= 2 && row.Height >= text.TextSize.Y);
    }

    [Fact]
    public void Rows_in_rows_cost_no_more_than_they_are_and_contradicting_limits_do_no_harm()
    {
        Element inner = new() { Size = new(30, 20), MinSize = new(50), MaxSize = new(40) };
        for (var depth = 0; depth < 50; depth++) // would take for ever if each asked its child twice
            inner = depth % 2 == 0 ? new Row { Children = [inner] } : new Column { Children = [inner] };
        // The lower limit lifts 30 by 20 to 50 by 50, then the upper one cuts it to 40: where they
        // contradict, the maximum wins.
        Assert.Equal(new Vector2(40), canvas.Put(inner).Size);
    }

    [Fact]
    public void Texts_change_with_the_language_and_panels_with_them()
    {
        var word = "Shop";
        // The function reads the variable anew at each call, so changing the word below changes
        // the language; Refresh then makes the labels ask again.
        Texts.Find = key => key == "shop" ? word : key;
        canvas.Children = [new Column { Children = [new Label { Key = "shop" }.As(out var label)] }.As(out var panel)];
        var before = panel.Width;
        word = "Einkaufszentrum";
        Texts.Refresh();
        Assert.Equal("Einkaufszentrum", label.Text);
        Assert.True(panel.Width > 2 * before);
    }
}
