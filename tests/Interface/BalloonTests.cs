using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Words beside the things they are about.</summary>
public class BalloonTests : InWorld
{
    readonly Canvas canvas;
    readonly Button target;

    public BalloonTests()
    {
        canvas = new();
        target = canvas.Put(new Button { Name = "target", Size = new(100, 40), Position = new(30, 50) });
    }

    [Theory]
    [InlineData(AngleDegrees.Down, 30, 70, 0.5f, -0.217957f, 0, -85.9f, 1)]
    [InlineData(AngleDegrees.Right, -20, 50, 1.078611f, 0.4874291f, 210.22f, -1.97f, 1)]
    [InlineData(AngleDegrees.Up, 30, 30, 0.5f, 1.217957f, 0, 85.9f, 1)]
    [InlineData(AngleDegrees.Left, 80, 50, -0.078611f, 0.4874291f, -210.22f, -1.97f, -1)]
    [InlineData(AngleDegrees.RightToDown, -20, 70, 1.078611f, 0.5f, 210.22f, -36.97f, 1)]
    [InlineData(AngleDegrees.LeftToDown, 80, 70, -0.078611f, 0.5f, -210.22f, -36.97f, -1)]
    [InlineData(AngleDegrees.LeftToUp, 80, 30, -0.078611f, 0.5f, -210.22f, 36.97f, -1)]
    public void A_balloon_stands_beside_its_target_and_points_there(AngleDegrees side, float x, float y,
        float pivotX, float pivotY, float arrowX, float arrowY, float mirrored)
    {
        var balloon = canvas.Put(new MessageBallonController());
        balloon.ShowMessage(target, AngleDegrees.Left, "", "");
        balloon.ShowMessage(target, side, "Title", "Message");
        var box = balloon.Below<Element>().First(part => part.Name == "close balloon");
        var arrow = box.Below<Image>().First();
        Assert.Equal(new(x, y), box.Position);
        Assert.InRange(Vector2.Distance(new(pivotX, pivotY), box.Pivot), 0, 1e-5f);
        Assert.Equal((arrowX, arrowY, mirrored), (arrow.Position.X, arrow.Position.Y, arrow.Scale.X));
    }

    [Fact]
    public void At_the_windows_edge_it_steps_aside_and_still_points_there()
    {
        target.Position = new(600, 330);
        var balloon = canvas.Put(new MessageBallonController());
        balloon.ShowMessage(target, AngleDegrees.Up, "", "");
        var box = balloon.Below<Element>().First(part => part.Name == "close balloon");
        var corners = new Vector2[4];
        box.Corners(corners);
        Assert.True(corners[2].X < 1280 && corners[0].X > 800 && corners[2].Y < 690, $"{corners[0]} {corners[2]}");
        var arrow = box.Below<Image>().First();
        Assert.Equal(target.ToScreen(target.Area.Centre).X, arrow.ToScreen(arrow.Area.Centre).X, 0.1f);
    }

    [Fact]
    public void It_goes_with_its_target_and_grows_with_its_text()
    {
        var balloon = canvas.Put(new MessageBallonController());
        var box = balloon.Below<Element>().First(part => part.Name == "close balloon");
        balloon.ShowMessage(target, AngleDegrees.Up, "", "Short");
        World.Turn();
        var (before, low) = (box.ScreenPosition, box.Height);
        target.Position += new Vector2(50, -20);
        World.Turn();
        Assert.Equal(before + new Vector2(50, -20), box.ScreenPosition);
        balloon.ShowMessage(target, AngleDegrees.Up, "", string.Concat(Enumerable.Repeat("long words ", 50)));
        var (text, arrow) = (balloon.Below<Label>().MaxBy(label => label.Text.Length)!, box.Below<Image>().First());
        Assert.Equal((146, text.FontSize), (low, text.ShownSize));
        Assert.True(box.Height > text.TextSize.Y && text.TextSize.Y > 146, $"{box.Height} {text.TextSize}");
        Assert.Equal(12.9f, arrow.Position.Y - box.Height / 2, 0.01f);
        target.Destroy();
        World.Run(0.1);
        Assert.False(balloon.IsActive);
    }

    [Fact]
    public void What_is_said_in_passing_doesnt_take_the_next_click_from_others()
    {
        var other = canvas.Put(new Button { Name = "other", Size = new(100, 40), Position = new(-300, 50) });
        var clicks = 0;
        other.Clicked = () => clicks++;
        var balloon = canvas.Put(new MessageBallonController());
        balloon.ShowMessage(target, AngleDegrees.Up, "", "", 5);
        new Script().Click("other").Finish();
        Assert.Equal((1, false), (clicks, balloon.IsActive));
        balloon.ShowMessage(target, AngleDegrees.Up, "", "");
        new Script().Click("other").Finish();
        Assert.Equal((2, true), (clicks, balloon.IsActive));
    }

    [Fact]
    public void It_closes_by_itself_unless_it_is_told_to_stay_and_a_tooltip_shrinks_first()
    {
        var (tip, grown) = (canvas.Put(new Element()), 0f);
        var balloon = canvas.Put(new MessageBallonController_Tooltip { popupTooltip = tip });
        balloon.ShowMessage(target, AngleDegrees.Up, "", "", 3);
        World.Run(1);
        balloon.ShowMessage(target, AngleDegrees.Up, "", "");
        World.Run(5);
        Assert.Equal((true, 1f), (balloon.IsActive, tip.Scale.X));
        new Script().Click("close balloon").Finish();
        grown = tip.Scale.X;
        Assert.True(balloon.IsActive && grown < 1, $"{grown}");
        World.Run(0.25);
        Assert.Equal((false, false), (balloon.IsActive, tip.IsActive));
        balloon.ShowMessage(target, AngleDegrees.Up, "Nobody", "reads the title", 3, messageType: MessageBallonController.MessageBalloonType.DescOnly);
        Assert.Equal(["reads the title"], balloon.Below<Label>().Where(label => label.IsActive).Select(label => label.Text));
        World.Run(3.1);
        Assert.False(balloon.IsActive);
    }

    sealed class Held : HeldHover
    {
        public readonly List<string> Told = [];
        protected override float Patience => 0.5f;

        public override void ShowHover()
        {
            Told.Add("shown");
            HoverDescriptionSystem.On(Element.Canvas!).ShowDescription("12 letters !", new(640, 300));
        }

        protected override void Click() => Told.Add("clicked");
    }

    [Fact]
    public void Who_is_held_describes_himself_and_isnt_clicked()
    {
        var held = target.Add(new Held());
        new Script().Press("target").Wait(0.7f).Release().Finish();
        Assert.Equal(["shown"], held.Told);
        var label = HoverDescriptionSystem.instance!.Below<Label>().First();
        Assert.Equal((120, true), (label.Width, label.IsActiveInScene));
        canvas.Put(new Button { Name = "other", Size = new(100, 40), Position = new(-300, 50) });
        new Script().Click("other").Finish();
        Assert.False(label.IsActiveInScene);
        new Script().Click("target").Finish();
        World.Run(1);
        Assert.Equal(["shown", "clicked"], held.Told);
        Assert.False(label.IsActiveInScene);
    }

    [Fact]
    public void Who_drags_a_list_by_a_thing_doesnt_ask_about_it()
    {
        var row = new Element { Name = "row", Height = 60 };
        canvas.Put(new Scroll { Size = new(200, 200), Position = new(-300, 0), Content = new Column { Children = [row, new Element { Height = 900 }] } });
        var held = row.Add(new Held());
        var at = row.ScreenPosition;
        Input.Press(0, at);
        World.Run(0.1);
        Input.Move(0, at + new Vector2(0, 40));
        World.Run(1);
        Input.Release(0, at + new Vector2(0, 40));
        World.Run(0.1);
        Assert.Empty(held.Told);
    }

    [Fact]
    public void Back_from_a_part_the_pointer_reads_about_the_whole_again()
    {
        var part = new Button { Name = "part", Size = new(30, 30), Dock = Dock.Left }.Explained("about the part");
        canvas.Put(new Element
        {
            Name = "whole", Size = new(200, 60), Position = new(-300, 0), Back = Theme.Panel, Children = [part]
        }).Explained("about the whole");
        foreach (var (x, words) in ((float, string)[])[(-380, "about the part"), (-300, "about the whole"), (300, "")])
        {
            Input.Move(0, canvas.ToScreen(new(x, 0)));
            World.Run(1);
            var hint = HoverDescriptionSystem.instance!;
            Assert.Equal(words, hint.IsActive ? hint.Below<Label>().First().Text : "");
        }
    }

    /// <summary>Whoever presses at once hasn't read yet why he can't.</summary>
    [Fact]
    public void What_can_not_be_pressed_says_why_when_it_is()
    {
        canvas.Put(new Button { Name = "join", Size = new(80, 40), Position = new(-300, 0), IsUsable = false }.Explained("WWW"));
        new Script().Click("join").Wait(0.3f).Finish();
        Assert.Equal((true, 1), (HoverDescriptionSystem.instance!.IsActive, HoverDescriptionSystem.instance!.Alpha));
    }

    [Fact]
    public void What_comes_under_a_resting_pointer_says_nothing_until_it_moves()
    {
        var next = new Element { Name = "next", Dock = Dock.Fill, Back = Theme.Panel, IsActive = false }.Explained("WWW");
        canvas.Put(next);
        target.Clicked = () => next.SetActive(true);
        new Script().Click("target").Wait(5).Finish();
        Assert.Null(HoverDescriptionSystem.instance.OrNull());
        Input.Move(0, target.ScreenPosition + new Vector2(20, 0));
        World.Run(1);
        var words = HoverDescriptionSystem.instance!.Below<Label>().First();
        Assert.Equal((true, 1), (words.IsActiveInScene, words.Lines));
    }

    [Fact]
    public void A_drifting_balloon_keeps_to_its_place()
    {
        var drifting = canvas.Put(new Element { Position = new(5, 5) }).Add(new Balloon { speed = 100, radius = 20 });
        World.Run(0.1);
        var start = drifting.Transform.LocalPosition;
        var (low, high) = (start, start);
        for (var i = 0; i < 200; i++)
        {
            World.Turn();
            (low, high) = (Vector3.Min(low, drifting.Transform.LocalPosition), Vector3.Max(high, drifting.Transform.LocalPosition));
        }
        Assert.InRange(high.X - low.X, 8, 20.01f);
        drifting.radius = 0;
        World.Run(1);
        start = drifting.Transform.LocalPosition;
        World.Run(1);
        Assert.Equal(start, drifting.Transform.LocalPosition);
    }
}
