using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An objective that players should find.</summary>
public interface IObjectForTracking
{
    Transform TransformForTracking { get; }
}

/// <summary>Shows the way to one objective as long as it can't be seen.</summary>
public sealed class Navigator : Element
{
    readonly Needle _needle;
    IObjectForTracking? tracked;

    public Navigator()
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Children = [new Needle().As(out _needle)];
    }

    public void EnableObjectForTracking(IObjectForTracking trackingObject) => tracked = trackingObject;

    public void DisableObjectForTracking()
    {
        tracked = null;
        _needle.SetActive(false);
    }

    /// <summary>Once a drawn frame.</summary>
    public void Refresh()
    {
        if (tracked is not { } goal)
            return;
        if (goal.TransformForTracking == null)
            DisableObjectForTracking();
        else
            _needle.SetTrackingObject(goal);
    }
}

/// <summary>Stands at the edge of the screen and points to what lies beyond it.</summary>
public sealed class Needle : Element
{
    static readonly Vector2[] arrow = [new(0, 0), new(17, -32), new(0, -23), new(-17, -32)], line = [new(0, 5), new(22, -38), new(0, -27), new(-22, -38)];

    readonly Label _distance;

    public Needle()
    {
        PassesPointer = true;
        Children = [new Label { Position = new(0, -54), Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } }.As(out _distance)];
        SetActive(false);
    }

    public void SetTrackingObject(IObjectForTracking trackingObject)
    {
        if (Camera.Main is not { } camera)
            return;
        var (window, goal) = (Canvas.Window, camera.ToScreen(trackingObject.TransformForTracking.Position, out var depth));
        var share = goal / window;
        var isSeen = depth > 0 && share is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
        SetActive(!isSeen);
        if (isSeen)
            return;
        var way = (share - new Vector2(0.5f)) * 2;
        ScreenPosition = (way / (2 * MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y))) + new Vector2(0.5f)) * window;
        var ahead = goal - ScreenPosition;
        Angle = MathF.Atan2(ahead.Y, ahead.X) * 180 / MathF.PI - 90;
        _distance.Angle = -Angle;
        var text = $"{(int)new Vector3(ahead, depth).Length() / 10} m";
        if (_distance.Text != text)
            _distance.Text = text;
    }

    protected override void Paint(Brush brush)
    {
        brush.Polygon(line, Theme.Ground);
        brush.Polygon(arrow, Theme.Gold);
    }
}
