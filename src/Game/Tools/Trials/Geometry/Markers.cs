/*
 * Small aids that make places, ranges and sizes visible in a test scene. DummyPoint and
 * testShowRange redraw their rings each frame through the SceneLines of their object, between
 * Begin and End. They need separate objects, because each Begin starts the shared lines over and
 * the later one would replace the rings of the earlier. The other components stand alone.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place that looks equally large from everywhere.</summary>
public sealed class DummyPoint : Component
{
    public float gizmoSize = 1;

    public void setGizmoSize(float size) => gizmoSize = size;

    protected override void Frame()
    {
        if (Camera.Main is not { } camera)
            return;
        var lines = SceneLines.Of(this);
        lines.Begin();
        // The radius grows with the distance, which cancels out perspective: 0.5 at 50 units, 1 at
        // 100. The camera's own right and up keep the ring facing it, so it is seen as a circle
        // and not an ellipse.
        lines.Ring(Transform.Position, Vector3.Distance(camera.Transform.Position, Transform.Position) / 100 * gizmoSize,
            camera.Transform.Right, camera.Transform.Up, SceneLines.Yellow);
        lines.End();
    }
}

/// <summary>How far something reaches.</summary>
public sealed class testShowRange : Component
{
    public float range;

    protected override void Frame()
    {
        var lines = SceneLines.Of(this);
        lines.Begin();
        // One ring on the ground and two upright ones crossing it outline a ball of that radius.
        foreach (var (right, up) in (ReadOnlySpan<(Vector3, Vector3)>)[(Vector3.UnitX, Vector3.UnitZ), (Vector3.UnitX, Vector3.UnitY),
            (Vector3.UnitZ, Vector3.UnitY)])
            lines.Ring(Transform.Position, range, right, up, SceneLines.Cyan);
        lines.End();
    }
}

/// <summary>A mark for each hundred pixels of the window.</summary>
public sealed class Ruler : Component
{
    const int every = 100, apart = 10;

    public Func<Element>? unit;
    public Element? holder;

    public int _screenWidth { get; private set; }
    public int _screenHeight { get; private set; }

    protected override void Frame()
    {
        _screenWidth = (int)Canvas.Window.X;
        _screenHeight = (int)Canvas.Window.Y;
    }

    /// <summary>
    /// Frame has to have run once before this, as the width is 0 until then and no mark would be
    /// made. A width of 1920 gives 20 marks, for 0 to 1900. Each call adds a new set and leaves the
    /// old one in the holder.
    /// </summary>
    public void SetupRuler()
    {
        for (var i = 0; i < _screenWidth && unit is not null && holder is not null; i += every)
            holder.Put(unit()).Position += new Vector2(i * apart, 0);
    }
}

/// <summary>Nobody gets it out of the middle.</summary>
public sealed class CenterObjectTest : Component
{
    /// <summary>
    /// Set anew in each frame, so a move made by something else lasts until the next one at most.
    /// </summary>
    protected override void Frame() => Transform.Position = Vector3.Zero;
}

/// <summary>Writes down what touches it.</summary>
public sealed class testCompositeColliders : Component
{
    protected override void TouchEntered(Collider other) => Log.Info($"{Object} is touched by {other.Object}");
}
