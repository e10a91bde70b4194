using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// A stretch of sound in the making. Instruments add themselves to it, each at its own second; then it is brought to
/// its loudness. The same recipe gives the same samples every time.
/// </summary>
sealed partial class Tape(float seconds, int seed = 0, bool loops = false)
{
    public const int Rate = SoundClip.Rate;

    uint chance = (uint)((seed + 1) * 2654435761L) | 1;

    /// <summary>What sounds past the end of a tape that loops comes in again at its start, so that no seam is heard.</summary>
    public float[] Samples { get; } = new float[(int)MathF.Round(seconds * Rate)];

    /// <summary>Of several variants of one sound, which this is.</summary>
    public int Variant => seed;

    /// <summary>Seconds of silence before everything else.</summary>
    public float Lead { get; init; }

    int Place(float second)
    {
        var place = (int)((Lead + second) * Rate);
        return loops || place < Samples.Length ? place : throw new ArgumentOutOfRangeException(nameof(second), $"Begins at {Lead + second} s, and the sound has ended by then.");
    }

    /// <summary>From -1 to 1.</summary>
    float Noise()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (int)chance / 2147483648f;
    }

    public float Any(float from, float to) => from + (to - from) * (0.5f + 0.5f * Noise());

    void Put(int at, float value)
    {
        if ((uint)at < (uint)Samples.Length)
            Samples[at] += value;
        else if (loops)
            Samples[at % Samples.Length] += value;
    }

    static float Ratio(float semitones) => MathF.Pow(2, semitones / 12);
}
