namespace Ruckus.Content;

enum Wave { Sine, Triangle, Saw, Square }

/// <summary>How a blown, bowed or sung tone sounds.</summary>
sealed record Timbre(Wave Wave)
{
    public float Attack { get; init; } = 0.008f;
    /// <summary>Seconds in which it falls to <see cref="Hold"/>, its lasting level.</summary>
    public float Fall { get; init; } = 0.15f;
    public float Hold { get; init; } = 0.6f;
    public float Release { get; init; } = 0.06f;

    /// <summary>Overtones pass up to so many times the tone's own pitch: at the attack, and later.</summary>
    public float Bright { get; init; } = 8;
    public float Dark { get; init; } = 4;

    /// <summary>Semitones of vibrato, which sets in after a moment.</summary>
    public float Sway { get; init; }
    public float SwayRate { get; init; } = 5.5f;

    /// <summary>The share of breath in it.</summary>
    public float Breath { get; init; }

    /// <summary>A second voice beside the first, so many semitones off.</summary>
    public float Twin { get; init; }
}
