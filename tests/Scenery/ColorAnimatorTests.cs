using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class ColorAnimatorTests : InWorld
{
    [Fact]
    public void Turned_round_at_once_it_begins_with_the_end_colour()
    {
        var road = new SceneObject("road");
        var figure = road.Add(new Figure { Shape = Sculpt.Build("road", shape => shape.Ball(default, 1, 6), (0, 1)) });
        var animator = road.Add(new ColorAnimator { Tint = Vector4.Zero, Seconds = 10 });
        animator.Animate(reverse: false);
        animator.Animate(reverse: true);
        World.Run(1);
        Assert.InRange(figure.Tint.X, 0.05f, 0.2f);
    }
}
