using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class PointerTests : InWorld
{
    readonly Canvas canvas;
    readonly List<string> heard = [];
    readonly Script hand;

    public PointerTests()
    {
        Canvas.Window = new(1280, 720);
        (canvas, hand) = (new(), new());
    }

    Element Box(string name, float x, params Element[] children) => new(name)
    {
        Size = new(100, 100), Position = new(x, 0), CatchesPointer = true, Children = children
    };

    [Fact]
    public void A_drag_stays_with_its_element_others_notice_it_and_the_drop_comes_before_the_end()
    {
        var (card, slot, inner) = (Box("card", -200), Box("slot", 200), Box("inner", 0));
        slot.Put(inner);
        canvas.Children = [card, slot];
        card.Pressed = _ => heard.Add("press");
        card.DragBegan = _ => heard.Add("begin");
        card.Released = _ => heard.Add("release");
        card.Clicked = () => heard.Add("click");
        card.Left = _ => heard.Add("left");
        card.DragEnded = pointer => heard.Add($"end {pointer.Dragging}");
        slot.Entered = _ => heard.Add("over the slot");
        slot.Dropped = pointer =>
        {
            heard.Add($"drop {pointer.Dragging}");
            pointer.Dragging!.Destroy();
        };
        hand.Drag("card", "inner").Finish();
        Assert.Equal(["press", "begin", "left", "over the slot", "release", "drop card", "end card"], heard);
        Assert.Single(canvas.Children);
    }

    [Fact, Provokes("one handler fails")]
    public void A_click_follows_the_release_and_goes_to_the_nearest_that_wants_it()
    {
        var outer = Box("outer", 0, Box("inner", 0));
        canvas.Children = [outer];
        outer.Released = _ => heard.Add("release");
        outer.Clicked = () => throw new InvalidOperationException("one handler fails, the next is called");
        outer.Clicked += () => heard.Add("click");
        hand.Click("inner").Finish();
        Assert.Equal(["release", "click"], heard);
    }

    /// <summary>A quick hand presses twice. What has taken the button's place meanwhile wasn't meant; after a look it is.</summary>
    [Fact]
    public void What_slides_under_a_pointer_that_has_just_clicked_takes_no_second_click()
    {
        canvas.Children = [Box("dust", 0).As(out var dust), Box("gold", 0).As(out var gold)];
        (dust.Clicked, gold.Clicked) = (() => heard.Add("dust"), () => heard.Add("gold"));
        Click();
        Click();
        gold.SetActive(false);
        Click();
        Assert.Equal(["gold", "gold"], heard);
        World.Run(0.5);
        Click();
        Assert.Equal(["gold", "gold", "dust"], heard);

        void Click()
        {
            Input.Press(0, Canvas.Window / 2);
            World.Turn();
            Input.Release(0, Canvas.Window / 2);
            World.Run(0.15);
        }
    }

    /// <summary>He goes on pressing as quickly, with a hand that trembles, while the page has changed. What is there now waits until he has paused, and what costs something then hears him once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Presses_in_a_hurry_that_were_meant_for_something_else_do_nothing(bool isWeighty)
    {
        canvas.Children = [new Button { Name = "raise", Size = new(200, 80), Dock = Dock.Centre }.As(out var raise),
            new Button { Name = "finish now", Size = new(200, 80), Dock = Dock.Centre, IsWeighty = isWeighty, IsActive = false }.As(out var finish)];
        raise.Clicked = () => (raise.IsActive, finish.IsActive) = (false, true);
        finish.Clicked = () => heard.Add("finish");
        for (var press = 0; press < 6; press++)
            Click(press % 2 * 14);
        Assert.Empty(heard);
        World.Run(0.5);
        Click(0);
        Click(14);
        Assert.Equal(isWeighty ? 1 : 2, heard.Count);

        void Click(float aside)
        {
            var at = Canvas.Window / 2 + new Vector2(aside, 0);
            Input.Press(0, at);
            World.Turn();
            Input.Release(0, at);
            World.Run(0.2);
        }
    }

    /// <summary>The mayor's next sentence, or the next box. A second and a half of it is no mistake any more, but where it would cost something.</summary>
    [Theory, InlineData(false, 4), InlineData(true, 1)]
    public void Who_goes_on_pressing_quickly_gets_on(bool costs, int times)
    {
        canvas.Children = [new Button { Name = "next", Size = new(200, 80), Dock = Dock.Centre, IsWeighty = true, Costs = costs }.As(out var next)];
        next.Clicked = () =>
        {
            heard.Add("next");
            next.MeansSomethingNew();
        };
        for (var press = 0; press < 24; press++)
        {
            Input.Press(0, Canvas.Window / 2);
            World.Turn();
            Input.Release(0, Canvas.Window / 2);
            World.Run(0.2);
        }
        Assert.Equal(times, heard.Count);
    }

    /// <summary>A page that takes a second to be made holds up the presses of that second, too.</summary>
    [Fact]
    public void Presses_that_a_long_picture_has_held_up_still_belong_to_the_one_before()
    {
        canvas.Children = [new Button { Name = "continue", Size = new(200, 80), Dock = Dock.Centre }.As(out var first),
            new Button { Name = "team", Size = new(200, 80), Dock = Dock.Centre, IsActive = false }.As(out var next)];
        first.Clicked = () => (first.IsActive, next.IsActive) = (false, true);
        next.Clicked = () => heard.Add("team");
        for (var press = 0; press < 3; press++)
        {
            Input.Press(0, Canvas.Window / 2);
            Input.Release(0, Canvas.Window / 2);
            World.Play(0.25);
            World.EndFrame();
            World.Play(0.25);
            World.EndFrame();
        }
        Assert.Empty(heard);
    }

    [Fact]
    public void A_button_keeps_its_click_while_its_picture_changes_and_who_has_gone_hears_no_more()
    {
        canvas.Children = [new Button { Name = "button", Children = [new Image(Icons.Down) { Size = new(40) }] }.As(out var button),
            Box("card", 300).As(out var card)];
        button.Clicked = () => heard.Add("click");
        hand.Press("button").Then(() => button.Children = [new Image(Icons.Up) { Size = new(40) }]).Release().Finish();

        hand.Press("button").Then(Input.ReleaseAll).Finish();
        button.Released = _ => button.IsActive = false;
        hand.Click("button").Finish();

        card.Dragged = _ => heard.Add("drag");
        hand.Press("card").Then(card.Destroy).Move(50, 0).Release().Finish();
        Assert.Equal(["click"], heard);
    }

    /// <summary>Lists are made anew at any moment, mostly with one row more or less.</summary>
    [Theory]
    [InlineData("Ann Bob", "Ann Bob", "Bob")]
    [InlineData("Ann Bob", "Ann Eve Bob", "Bob")]
    [InlineData("Ann Bob", "Bob Eve", "Bob")]
    [InlineData("Ann Bob", "Ann Eve", null)]
    [InlineData("Ann Bob", "Ann", null)]
    public void A_press_goes_to_what_was_pressed_also_when_its_list_was_made_anew_meanwhile(string before, string after, string? clicked)
    {
        canvas.Children = [new Column().As(out var list)];
        Fill(before);
        var at = list.Below<Button>().Last().ScreenPosition;
        Input.Press(0, at);
        World.Turn();
        Fill(after);
        World.Turn();
        Input.Release(0, at);
        Assert.Equal(clicked is null ? [] : [clicked], heard);

        void Fill(string names) => list.Children =
        [
            .. names.Split(' ').Select(name => new Row { Children = [new Label(name), new Button("Invite") { Clicked = () => heard.Add(name) }] })
        ];
    }

    /// <summary>Whoever presses as the list changes had somebody else in mind. A moment later he has seen it.</summary>
    [Fact]
    public void What_comes_under_a_resting_mouse_takes_no_click_before_it_can_be_seen()
    {
        canvas.Children = [new Column().As(out var list)];
        Fill("Ann");
        var at = list.Below<Button>().Single().ScreenPosition;
        Input.Move(0, at);
        World.Run(1);
        Fill("Ann");
        Click();
        Fill("Eve");
        Click();
        Click();
        Assert.Equal(["Ann", "Eve"], heard);

        void Fill(string name)
        {
            list.Children = [new Row { Children = [new Label(name) { Width = 90 }, new Button("Invite") { Clicked = () => heard.Add(name) }] }];
            World.Run(0.1);
        }

        void Click()
        {
            Input.Press(0, at);
            Input.Release(0, at);
            World.Run(4);
        }
    }

    [Fact]
    public void Turning_to_another_program_lets_nothing_go_where_the_pointer_is()
    {
        canvas.Children = [Box("place", 0).As(out var place), Box("card", 300).As(out var card)];
        (card.DragEnded, place.Dropped) = (pointer => heard.Add(pointer.IsBrokenOff ? "broken off" : "end"), _ => heard.Add("drop"));
        hand.Press("card").MoveTo("place", 0.1f).Then(Input.ReleaseAll).Finish();
        hand.Drag("card", "place").Finish();
        Assert.Equal(["broken off", "drop", "end"], heard);
    }

    [Fact]
    public void The_right_button_neither_clicks_nor_takes_the_light_from_what_the_mouse_is_over()
    {
        canvas.Children = [Box("box", 0).As(out var box)];
        (box.Entered, box.Left, box.Clicked) = (_ => heard.Add("enter"), _ => heard.Add("leave"), () => heard.Add("click"));
        hand.MoveTo("box").Then(() => Input.Press(Pointer.RightButton, box.ScreenPosition)).Finish();
        Input.Release(Pointer.RightButton, box.ScreenPosition);
        World.Turn();
        Assert.Equal(["enter"], heard);
    }

    [Fact]
    public void The_topmost_element_is_hit_by_order_and_not_where_it_is_cut_off_or_passed_through()
    {
        var window = new Element("window")
        {
            Size = new(100, 100), Clips = true, Angle = 45, Children = [new("wide") { Size = new(400, 20), CatchesPointer = true }]
        };
        var pane = new Pane("pane") { Size = new(60, 60), Order = 5, CatchesPointer = true, Position = new(300, 0) };
        canvas.Children = [window, pane, new("cover") { Dock = Dock.Fill, CatchesPointer = true, PassesPointer = true }, Box("box", 300)];

        Vector2 middle = new(640, 360), along = Vector2.Normalize(Vector2.One);
        Assert.Equal("wide", Pointers.Top(middle + along * 45)?.Name);
        Assert.Null(Pointers.Top(middle + along * 55));

        Assert.Equal("pane", Pointers.Top(middle + new Vector2(310, 0))?.Name);
        pane.IsOn = false;
        Assert.Equal("box", Pointers.Top(middle + new Vector2(310, 0))?.Name);
    }

    /// <summary>What lies where is remembered from one question to the next. Whatever happens in between, the answer is that of a first question.</summary>
    [Fact]
    public void The_pointer_notices_every_change_of_what_lies_under_it()
    {
        List<Pane> panes = [canvas, new Canvas("second")];
        for (var change = 0; change < 3000; change++)
        {
            var pane = panes[Chance.Range(0, panes.Count)];
            var other = panes[Chance.Range(0, panes.Count)];
            switch (Chance.Range(0, 9))
            {
                case 0 when panes.Count < 30:
                    int? order = Chance.Of(0.5f) ? Chance.Range(0, 4) : null;
                    panes.Add(other.Put(new Pane($"{change}") { Size = new(300), Back = Theme.Panel, Order = order }));
                    break;
                case 1: pane.IsOn = !pane.IsOn; break;
                case 2: pane.SetActive(!pane.IsActive); break;
                case 3 when pane is not Canvas: pane.Order = pane.Order is null ? Chance.Range(0, 4) : null; break;
                case 4 when pane is not Canvas && !Holds(pane, other): pane.MoveTo(other); break;
                case 5: pane.BringToFront(); break;
                case 6: pane.Position = new(Chance.Range(0, 400) - 200, Chance.Range(0, 400) - 200); break;
                case 7: pane.PassesPointer = !pane.PassesPointer; break;
                case 8 when pane is not Canvas && change % 5 == 0:
                    pane.DestroyNow();
                    panes.RemoveAll(one => one.IsDestroyed);
                    break;
            }
            var found = Pointers.Top(new(640, 360));
            // Off and on again: all is looked through anew.
            canvas.SetActive(!canvas.IsActive);
            canvas.SetActive(!canvas.IsActive);
            Assert.Same(Pointers.Top(new(640, 360)), found);
        }

        static bool Holds(Element? pane, Element other) => ReferenceEquals(pane, other) || other.Parent is { } parent && Holds(pane, parent);
    }

    [Fact]
    public void Two_fingers_hold_two_things_and_a_disabled_panel_lets_nothing_be_used()
    {
        var second = new Script(1);
        canvas.Children = [new Slider { Name = "a", Position = new(0, 100) }.As(out var a), new Slider { Name = "b", Position = new(0, -100) }.As(out var b)];
        hand.Press("a").Move(60, 0);
        second.Press("b").Move(-60, 0);
        hand.Finish();
        Assert.True(a.Value > 0.7f && b.Value < 0.3f, $"{a.Value} {b.Value}");

        canvas.IsInteractive = false;
        hand.Move(-200, 0).Finish();
        Assert.True(a.Value > 0.7f);
    }
}
