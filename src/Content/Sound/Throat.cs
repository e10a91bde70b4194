namespace Ruckus.Content;

/// <summary>Whose voice it is.</summary>
/// <param name="Hz">The middle of the voice.</param>
/// <param name="Size">Of mouth and throat: 1 for a grown man, less for the small.</param>
sealed record Throat(float Hz, float Size)
{
    /// <summary>Syllables a second.</summary>
    public float Pace { get; init; } = 6;
    /// <summary>Semitones that the voice moves up and down.</summary>
    public float Temper { get; init; } = 5;
    public float Breath { get; init; } = 0.06f;
    /// <summary>How rough it is, from 0 to 1.</summary>
    public float Rasp { get; init; }
    public float Tremble { get; init; }
}
