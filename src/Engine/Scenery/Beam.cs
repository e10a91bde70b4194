using System.Numerics;

namespace Ruckus.Engine;

public enum BeamForm { Plain, Dashes, Lightning }

/// <summary>A line in the air through two or more points of the world: a ray of light, a whip, a path.</summary>
public sealed class Beam : Component
{
    static readonly List<Beam> shown = [];

    internal static IReadOnlyList<Beam> Shown => shown;

    public List<Vector3> Points { get; } = [default, default];
    public Vector3 From { get => Points[0]; set => Points[0] = value; }
    public Vector3 To { get => Points[^1]; set => Points[^1] = value; }

    public BeamForm Form { get; set; }
    public float Width { get; set; } = 0.1f;
    public uint Colour { get; set; } = 0xFF6A5A;
    public float Opacity { get; set; } = 1;

    /// <summary>Light, with a white core.</summary>
    public bool Glows { get; set; } = true;

    /// <summary>Dashes move along by so many units a second.</summary>
    public float Flow { get; set; }

    protected internal override void Enabled() => shown.Add(this);
    protected internal override void Disabled() => shown.Remove(this);
}
