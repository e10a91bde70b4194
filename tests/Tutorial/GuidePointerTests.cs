using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class GuidePointerTests : InWorld
{
    readonly Element page = new() { Dock = Dock.Fill, CatchesPointer = true };
    readonly Button wanted = new() { Name = "wanted", Size = new(200, 100), Dock = Dock.Centre };

    /// <summary>What would hear of a press so far to the right of the button's middle.</summary>
    Element? At(float aside) => Pointers.Top(Canvas.Window / 2 + new Vector2(aside, 0));

    [Fact]
    public void Only_what_is_lit_can_be_pressed_and_the_wall_goes_with_it()
    {
        Canvas.Window = new(1280, 720);
        page.Children = [wanted];
        var canvas = new Canvas("town").Put(page).Canvas!;
        var pressedBeside = 0;
        canvas.Put(new GuidePointer(wanted)).Beside += () => pressedBeside++;
        World.Run(0.5f);
        Assert.Equal(wanted, At(95));
        foreach (var beside in new[] { 105, 114, 400 })
            Assert.NotEqual(page, At(beside));
        var beside110 = Canvas.Window / 2 + new Vector2(110, 0);
        Input.Press(0, beside110);
        World.Run(0.1f);
        Input.Release(0, beside110);
        World.Run(0.1f);
        Assert.Equal(1, pressedBeside);

        wanted.SetActive(false);
        World.Run(0.1f);
        Assert.Equal(page, At(0));
        wanted.SetActive(true);
        World.Run(0.1f);
        Assert.Equal(wanted, At(0));
    }

    [Fact]
    public void The_mayor_comes_in_with_each_page()
    {
        var lesson = new Canvas("lesson").Put(new UITemplateFullScreen());
        var mayor = lesson.Children.OfType<Image>().Single();
        for (var number = 0; number < 2; number++)
        {
            lesson.SetTutorialTask(["lesson_well_done"], () => { });
            World.Run(0.05f);
            Assert.True(mayor.Position.X < 0);
            World.Run(2);
            Assert.True(mayor.Position.X > 0);
        }
    }
}
