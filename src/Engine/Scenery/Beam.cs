using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A line of light between two points.</summary>
public sealed class Beam : Component
{
    internal static readonly List<Beam> Shown = [];

    public Vector3 From { get; set; }
    public Vector3 To { get; set; }
    public float Width { get; set; } = 0.08f;
    public uint Colour { get; set; } = 0xFF6A5A;
    public float Opacity { get; set; } = 0.7f;

    protected internal override void Enabled() => Shown.Add(this);
    protected internal override void Disabled() => Shown.Remove(this);
}
