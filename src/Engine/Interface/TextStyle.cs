namespace Ruckus.Engine;

/// <summary>How letters look.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 18;
    public Weight Weight { get; init; } = Weight.Bold;
    public Colour Colour { get; init; } = Colour.White;

    /// <summary>Width of the line around the letters, as a share of the size; up to 0.12.</summary>
    public float Outline { get; init; }
    public Colour OutlineColour { get; init; } = 0x26223A;

    /// <summary>How far a copy in the outline's colour hangs below the letters, as a share of the size.</summary>
    public float Drop { get; init; }
    public bool Upper { get; init; }

    /// <summary>Height of a line, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.25f;
}
