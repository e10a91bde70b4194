using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A part of a canvas that can be switched off as a whole and drawn in an order of its own, as most panels are.</summary>
public class Pane : Element
{
    public Pane(string name = "") : base(name) { }
    private protected Pane(string name, bool rooted) : base(name, rooted) { }

    /// <summary>Drawn and reachable by the pointer. Hooks and routines go on while it is off.</summary>
    public bool IsOn { get; set; } = true;

    /// <summary>Greater is nearer to the eye, across all canvases. Null draws the pane in its place among its siblings.</summary>
    public int? Order { get; set; }
}

/// <summary>The root of interface elements: covers the window. What lies below runs with each drawn frame.</summary>
public sealed class Canvas : Pane
{
    public Canvas(string name = "Canvas") : base(name, rooted: true)
    {
        DrivesFrames = true;
        Order = 0;
        Pivot = new(0.5f, 0.5f);
    }

    /// <summary>Units that always fit into the window; the scale factor follows from it.</summary>
    public Vector2 Reference { get; set; } = new(1280, 720);

    /// <summary>Pixels for one unit. Setting it fixes it; null lets it follow the window again.</summary>
    public float? FixedScale { get; set; }
    public float ScaleFactor => throw new NotImplementedException();

    /// <summary>Distance of the eye in units, for elements turned out of the plane; 0 draws them flat.</summary>
    public float EyeDistance { get; set; }

    /// <summary>Size of the window in pixels. Whoever owns the window sets it.</summary>
    public static Vector2 Window { get; set; } = new(1280, 720);

    /// <summary>From pixels of the window to units, from the middle of the canvas.</summary>
    public Vector2 FromWindow(Vector2 pixels) => throw new NotImplementedException();
    public Vector2 ToWindow(Vector2 units) => throw new NotImplementedException();
}
