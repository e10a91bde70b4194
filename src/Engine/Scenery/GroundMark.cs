namespace Ruckus.Engine;

public enum MarkForm { Disc, Ring, Cone, Arrow, Strip, Dashes, Shadow, Clock, Glow }

/// <summary>
/// A sign that lies flat on the ground, crisp at any size: how far a weapon reaches, where it will land, who is selected.
/// A shadow has no line and grows faint toward its edge, and so does a glow, the light that a lamp
/// throws on the ground. Cones, arrows and strips start at the object and point along its +Z.
/// </summary>
public sealed class GroundMark : Component
{
    static readonly List<GroundMark> shown = [];

    internal static IReadOnlyList<GroundMark> Shown => shown;

    public MarkForm Form { get; set; }

    /// <summary>Radius of a disc, ring or cone, length of an arrow or strip.</summary>
    public float Reach { get; set; } = 1;

    /// <summary>Degrees between the sides of a cone; the width of an arrow or strip in units.</summary>
    public float Breadth { get; set; } = 1;

    public uint Colour { get; set; } = 0xFFF4D0;
    public float Opacity { get; set; } = 0.9f;

    /// <summary>Opacity of the area inside, and the width of the line around it.</summary>
    public float Fill { get; set; } = 0.15f;
    public float Line { get; set; } = 0.12f;

    /// <summary>How much of the area is filled up with colour already, from 0 to 1: a strike that is coming. On a clock, the time that has passed.</summary>
    public float Progress { get; set; }

    /// <summary>Chevrons run along an arrow or strip by so many units a second: where it comes from, and where it goes.</summary>
    public float Flow { get; set; }

    protected internal override void Enabled() => shown.Add(this);
    protected internal override void Disabled() => shown.Remove(this);
}
