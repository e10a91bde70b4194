using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Small bright things that come out of an object: sparks, smoke, hearts. Data only; a window makes them fly.</summary>
public sealed class Particles : Component
{
    internal static readonly List<Particles> Shown = [];

    /// <summary>How many come each second, and how many at once whenever the object comes into play.</summary>
    public float Rate { get; set; }
    public int Burst { get; set; }

    /// <summary>Seconds that one lives.</summary>
    public float Life { get; set; } = 0.8f;
    public float Size { get; set; } = 0.25f;

    /// <summary>The size at the end, as a share of that at the start.</summary>
    public float Grows { get; set; } = 0.2f;
    public uint Colour { get; set; } = 0xFFE9A0;
    public uint ColourAtEnd { get; set; } = 0xFF8A3C;
    public float Opacity { get; set; } = 1;

    /// <summary>Sums up to white where many meet.</summary>
    public bool Glows { get; set; } = true;

    /// <summary>Where they start, around the object.</summary>
    public float Radius { get; set; } = 0.2f;

    /// <summary>The way all go, and how fast each strays from it.</summary>
    public Vector3 Way { get; set; } = new(0, 1.5f, 0);
    public float Strays { get; set; } = 1;
    public float Falls { get; set; }

    internal int Begun;

    protected internal override void Enabled()
    {
        Begun++;
        Shown.Add(this);
    }

    protected internal override void Disabled() => Shown.Remove(this);
}
