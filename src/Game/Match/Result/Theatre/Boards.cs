using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the team stands on: a low hill, and a round step for the one in the middle.</summary>
sealed class Boards : Element
{
    readonly Colour floor, rim, step;

    public Boards(Colour floor, Colour rim, Colour step)
    {
        (this.floor, this.rim, this.step) = (floor, rim, step);
        (Dock, PassesPointer) = (Dock.BottomCentre, true);
    }

    protected override void Paint(Brush brush)
    {
        var hill = new Vector2(Math.Max(900, Parent!.Area.Width * 0.7f), 250);
        brush.Oval(new(0, -150), hill, floor.Darker(0.16f));
        brush.Oval(new(0, -158), hill, floor);
        brush.Oval(new(0, 26), new(184, 44), floor.Darker(0.3f));
        brush.Oval(new(0, 34), new(176, 40), rim);
        brush.Oval(new(0, 44), new(176, 40), rim.Lighter(0.25f));
        brush.Oval(new(0, 45), new(160, 34), step);
    }
}
