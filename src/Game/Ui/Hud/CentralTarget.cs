using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>A sight that closes: its needle goes once around, its ring fills up behind it, and then the target is locked.</summary>
public sealed class CentralTarget : Element
{
    const int cells = 8;
    const float full = 0.999f;

    static readonly Icon needle = Icons.Thing(new Icon.Layer(Colour.White, Poly(1, 28, 32, 32, 62, 36, 32)));
    static readonly Icon[] ring = [.. Enumerable.Range(1, cells).Select(part => Icons.Thing(
        new(Theme.Ground, Disc(32, 32, 30)), new(Theme.Gold, Arc(32, 32, 23, 8, 0, part * 360f / cells))))];

    readonly Image centralTargetNeedle, centralTargetCircles;
    readonly TexturedUV circles;
    float lockValue, delta;

    public CentralTarget()
    {
        (Size, PassesPointer) = (new(34), true);
        Children = [new Image(ring[0]) { Dock = Dock.Fill }.As(out centralTargetCircles), new Image(needle) { Dock = Dock.Fill }.As(out centralTargetNeedle)];
        circles = centralTargetCircles.Add(new TexturedUV { sheet = ring });
        EachFrame(Close);
    }

    public bool locked { get; private set; }

    /// <param name="circles">Whether its ring shows.</param>
    /// <param name="delta">How much of it closes with each picture.</param>
    public void locking(bool circles, float delta)
    {
        lockValue = 0;
        locked = false;
        this.delta = delta;
        centralTargetCircles.SetActive(circles);
    }

    void Close()
    {
        centralTargetNeedle.Angle = -360 * lockValue;
        circles.setSprite((int)(lockValue * cells));
        lockValue += delta;
        if (lockValue > 1)
            (lockValue, delta, locked) = (full, 0, true);
    }
}
