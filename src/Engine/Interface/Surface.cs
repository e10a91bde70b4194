namespace Ruckus.Engine;

/// <summary>A drawn shape behind an element: rounded, shaded, with an edge, a lip below and a soft shadow.</summary>
public sealed record Surface
{
    public Colour Fill { get; init; } = Colour.White;

    /// <summary>Colour at the lower edge, or the right one; the same as above when it isn't given.</summary>
    public Colour? FillBelow { get; init; }

    /// <summary>The colours change from left to right instead.</summary>
    public bool IsSideways { get; init; }
    public float Corner { get; init; } = 12;

    /// <summary>Which corners are round, for tabs and banners.</summary>
    public bool RoundTop { get; init; } = true;
    public bool RoundBottom { get; init; } = true;

    public Colour Edge { get; init; }
    public float EdgeWidth { get; init; }

    /// <summary>Light along the upper edge, from 0 to 1.</summary>
    public float Shine { get; init; }

    /// <summary>The darker side of a thick piece, seen below its face.</summary>
    public Colour Lip { get; init; }
    public float LipHeight { get; init; }

    public float Shadow { get; init; }
    public float ShadowDrop { get; init; }
    public Colour ShadowColour { get; init; } = new Colour(0.06f, 0.04f, 0.12f, 0.35f);
}
