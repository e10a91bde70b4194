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

    /// <param name="panels">Lists what the needle must not lie on.</param>
    public Navigator(Action<List<Element>> panels)
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Children = [new Needle(panels).As(out _needle)];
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
    const float closer = 0.04f, nearest = 0.4f;

    /// <summary>How far behind the tip the distance stands, and how much farther where the arrow points sideways: it is wider than tall.</summary>
    const float behind = 54, aside = 22;

    /// <summary>What lies behind the eye has no sensible distance on the screen. From here on the arrow says enough.</summary>
    const int farthest = 200;

    /// <summary>What of the text has to be free, from its middle.</summary>
    static readonly Vector2[] text = [new(0, 0), new(-42, 0), new(42, 0), new(0, 16), new(0, -16)];

    /// <summary>And of a badge.</summary>
    static readonly Vector2[] rim = [new(0, 0), new(-40, 0), new(40, 0), new(0, 40), new(0, -40)];

    /// <summary>And of the arrow, with some room before its tip: the plus signs of the abilities stand out from their panel.</summary>
    static readonly Vector2[] arrow = [new(0, 24), new(-20, 4), new(20, 4), new(-20, -36), new(20, -36), new(0, -20)];

    readonly Action<List<Element>> panels;
    readonly List<Element> taken = [];
    readonly Sign sign;
    readonly Label _distance;

    /// <summary>What the arrow carries, always upright.</summary>
    readonly Element load;
    int metres = -1;

    /// <param name="badge">Says where the arrow leads, in place of the distance.</param>
    public Needle(Action<List<Element>> panels, Element? badge = null)
    {
        (PassesPointer, this.panels) = (true, panels);
        Children =
        [
            new Sign
            {
                Children = [new Label { Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } }.As(out _distance)],
            }.As(out sign),
        ];
        load = badge ?? _distance;
        if (badge is not null)
        {
            _distance.SetActive(false);
            sign.Colour = HallAlarm.Red;
            badge.Position = new(0, -66);
            sign.Put(badge);
        }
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
        load.Angle = -Angle;
        _distance.Position = new(0, -behind - aside * MathF.Abs(MathF.Sin(Angle * MathF.PI / 180)));
        var distance = Math.Min((int)new Vector3(ahead, depth).Length() / 10, farthest);
        if (metres != distance)
            _distance.Text = (metres = distance) == farthest ? "" : $"{distance} {Localization.Localize("metres_short")}";
        StepAside(window);
    }

    /// <summary>Where a panel lies at the edge, the sign stands before it.</summary>
    void StepAside(Vector2 window)
    {
        var (edge, middle) = (ScreenPosition, window / 2);
        taken.Clear();
        panels(taken);
        for (var share = 1f; share > nearest; share -= closer)
        {
            sign.ScreenPosition = middle + (edge - middle) * share;
            if (IsReadable(window) && Array.TrueForAll(arrow, part => IsClear(sign.ToScreen(part))))
                return;
        }
    }

    bool IsReadable(Vector2 window)
    {
        foreach (var part in load == _distance ? text : rim)
        {
            var place = load.ToScreen(part);
            if (place.X < 0 || place.Y < 0 || place.X > window.X || place.Y > window.Y || !IsClear(place))
                return false;
        }
        return true;
    }

    bool IsClear(Vector2 place)
    {
        foreach (var panel in taken)
            if (panel.IsActive && panel.Holds(place))
                return false;
        return true;
    }

    sealed class Sign : Element
    {
        static readonly Vector2[] arrow = [new(0, 0), new(17, -32), new(0, -23), new(-17, -32)], line = [new(0, 5), new(22, -38), new(0, -27), new(-22, -38)];

        public Colour Colour { get; set; } = Theme.Gold;

        protected override void Paint(Brush brush)
        {
            brush.Polygon(line, Theme.Ground);
            brush.Polygon(arrow, Colour);
        }
    }
}
