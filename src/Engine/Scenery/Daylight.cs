using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The light of a scene: a warm sun, a blue sky, and mist far away. A scene without one has the values given here.</summary>
public sealed class Daylight : Component
{
    static readonly List<Daylight> running = [];
    static readonly Daylight usual = new();

    public static Daylight Now => running.LastOrDefault() ?? usual;

    /// <summary>Toward the sun.</summary>
    public Vector3 Sun { get; set; } = Vector3.Normalize(new(-0.45f, 0.82f, -0.36f));

    // Light, not paint: values above 1 are brighter than white paper.
    public Vector3 SunColour { get; set; } = new(1.02f, 0.90f, 0.72f);
    public Vector3 FromSky { get; set; } = new(0.285f, 0.353f, 0.485f);
    public Vector3 FromGround { get; set; } = new(0.24f, 0.188f, 0.171f);

    public uint Zenith { get; set; } = 0x5FA8E0;
    public uint Horizon { get; set; } = 0xD6EEF4;

    /// <summary>Where the mist begins and where it is thickest, and how thick that is.</summary>
    public float MistFrom { get; set; } = 55;
    public float MistTo { get; set; } = 140;
    public float Mist { get; set; } = 0.7f;

    protected internal override void Enabled() => running.Add(this);
    protected internal override void Disabled() => running.Remove(this);
}
