using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>On a finer screen a finger moves further, in pixels, before it drags.</summary>
public sealed class AdjustDragTreshold : ElementComponent
{
    const int factor = 32;

    /// <summary>Dots in an inch; the usual number where the screen doesn't tell.</summary>
    public static float ScreenDPI => Display.Dpi > 0 ? Display.Dpi : 96;

    protected override void Created()
    {
        base.Created();
        Pointers.DragThreshold = Math.Clamp((int)ScreenDPI / factor, 5, 20);
    }
}
