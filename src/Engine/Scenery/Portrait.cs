namespace Ruckus.Engine;

/// <summary>A picture of a model, as if photographed on a coloured card. A window takes it when it is first shown, and keeps it.</summary>
public sealed class Portrait(Func<Shape> shape, int width = 256, int height = 256) : Picture(width, height)
{
    public Shape Shape => field ??= shape();

    /// <summary>The card behind the model; null leaves it clear.</summary>
    public uint? Card { get; init; }

    /// <summary>Shows head and shoulders only.</summary>
    public bool IsBust { get; init; }

    /// <summary>How far the model turns away from the eye, in degrees.</summary>
    public float Heading { get; init; } = 20;

    /// <summary>How high the eye is above it, in degrees.</summary>
    public float Pitch { get; init; } = 8;

    /// <summary>Greater than 1 comes nearer.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>The moment of a clip that it is caught in.</summary>
    public Clip? Clip { get; init; }
    public float At { get; init; }

    public uint TeamColour { get; init; } = 0x3F8FD9;
    public uint Accent { get; init; } = 0xE9B44C;
}
