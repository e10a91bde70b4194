namespace Ruckus.Engine;

/// <summary>A round portrait in the scene that always faces the eye, such as the pilot's on his wings.</summary>
public sealed class Badge : Component
{
    static readonly List<Badge> shown = [];

    internal static IReadOnlyList<Badge> Shown => shown;

    public Portrait? Face { get; set; }
    public float Radius { get; set; } = 0.8f;

    /// <summary>Colour of the rim.</summary>
    public uint Edge { get; set; } = 0xFFF4D0;

    protected internal override void Enabled() => shown.Add(this);
    protected internal override void Disabled() => shown.Remove(this);
}
