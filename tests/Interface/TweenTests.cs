using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Small movements of the interface, frame by frame.</summary>
public class TweenTests : InWorld
{
    readonly Canvas canvas;

    public TweenTests() => canvas = new();

    T On<T>(Element element, T movement) where T : ElementComponent
    {
        element.Add(movement);
        canvas.Put(element);
        return movement;
    }

    [Fact]
    public void A_tween_ends_where_it_should_and_calls_back_only_for_its_last_run()
    {
        List<string> told = [];
        var tween = On(new Element(), new TweenPosition2D { wAnchorPosition = true, from = new(10, 0), to = new(110, 0), time = 1, curve = _ => 3 });
        tween.Play(() => told.Add("first"));
        World.Run(0.5);
        Assert.Equal(110, tween.Element.Position.X); // a curve may overshoot, the element doesn't
        tween.Reset();
        Assert.Equal((10, true), (tween.Element.Position.X, tween.IsRunning));
        tween.Play(() => told.Add("second"));
        World.Run(1.1);
        Assert.Equal((false, 110), (tween.IsRunning, tween.Element.Position.X));
        tween.Play(() => told.Add("third"));
        tween.Stop();
        World.Run(1.1);
        Assert.Equal(["second"], told);
    }

    [Theory]
    [InlineData(234.5f, "0 1 2 20 21 22 23 230 231 232 233 234 234.5")]
    [InlineData(105, "0 1 10 100 101 102 103 104 105 105.0")]
    [InlineData(2.3f, "0 1 2 2.3")]
    [InlineData(0.5f, ".5")]
    public void A_number_is_counted_up_digit_by_digit(float number, string steps)
    {
        var label = new Label();
        On(label, new NumberShowAnimation()).ShowNumber(number);
        List<string> seen = [label.Text];
        for (var frame = 0; frame < 60; frame++)
        {
            World.Turn();
            if (label.Text != seen[^1])
                seen.Add(label.Text);
        }
        Assert.Equal(steps, string.Join(' ', seen));
    }

    /// <summary>The wave writes sizes between the letters, and what players are called may look like one.</summary>
    [Fact]
    public void A_message_that_swells_shows_its_letters_and_nothing_else()
    {
        var message = new HudMessage(Theme.Title, default) { Swells = true };
        canvas.Put(message);
        message.DisplayMessage("Is <b> there?", 30);
        var width = message.TextSize.X;
        for (var frame = 0; frame < 120; frame++)
        {
            World.Turn();
            Assert.InRange(message.TextSize.X, width * 0.99f, width * 1.3f);
        }
    }

    /// <summary>The clock of rest starts with the change to active, not with each tap.</summary>
    [Fact]
    public void Whoever_goes_on_tapping_rests_for_a_moment_after_ten_seconds()
    {
        List<string> told = [];
        var rest = On(new Element(), new UserIdleDetect());
        rest.EnterIdleState += () => told.Add($"idle {Clock.Now:0}");
        rest.EnterActiveState += () => told.Add("active");
        for (var second = 0; second < 12; second++)
        {
            Input.Press(Key.A);
            World.Run(0.5);
            Input.Release(Key.A);
            World.Run(0.5);
        }
        Assert.Equal(["idle 11", "active"], told);
    }

    [Theory]
    [InlineData(1920, 1080, CustomUIElemntScale.ScreenScale.wideMobile, 2)]
    [InlineData(2340, 1080, CustomUIElemntScale.ScreenScale.ultraWide, 3)]
    [InlineData(1024, 768, CustomUIElemntScale.ScreenScale.square, 1)]
    [InlineData(1580, 1000, CustomUIElemntScale.ScreenScale.wideMobile, 2)]
    [InlineData(1800, 1000, CustomUIElemntScale.ScreenScale.wideMobile, 2)]
    public void The_shape_of_the_window_sizes_an_element(int width, int height, CustomUIElemntScale.ScreenScale shape, float scale)
    {
        var sized = On(new Element(), new CustomUIElemntScale { scaleWideMobileScreen = 2, scaleMobileUltiaWide = 3 });
        World.Turn();
        Canvas.Window = new(width, height);
        Assert.Equal((shape, new Vector2(scale)), (sized.GetScreenScale, sized.Element.Scale));
        Canvas.Window = new(1280, 720);
    }
}
