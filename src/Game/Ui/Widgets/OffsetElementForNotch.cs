using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Moves an element out of the reach of a cut-out in the screen, once. A desktop's screen has none.</summary>
public sealed class OffsetElementForNotch : ElementComponent
{
    public enum OffsetDirection { LEFT, RIGHT, UP, DOWN }

    // ---- set with the element
    public OffsetDirection orentation;

    protected override void Created() => ApplyOffset();

    public void ApplyOffset() => Element.Position += orentation switch
    {
        OffsetDirection.LEFT => new Vector2(Device.NotchSize, 0),
        OffsetDirection.RIGHT => new(-Device.NotchSize, 0),
        OffsetDirection.UP => new(0, -Device.BottomNotchSize),
        _ => new(0, Device.BottomNotchSize),
    };
}
