namespace Ruckus.Engine;

/// <summary>A sound. Its length counts on every peer; the samples are made when it is first heard.</summary>
public sealed class SoundClip(string name, float length, Func<float[]> samples)
{
    /// <summary>Samples a second, one channel.</summary>
    public const int Rate = 44100;

    readonly Lazy<float[]> samples = new(samples);

    public string Name => name;
    public float Length => length;

    /// <summary>From -1 to 1.</summary>
    public float[] Samples => samples.Value;
}
