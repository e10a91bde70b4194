namespace Ruckus.Engine;

/// <summary>A sound. Its length counts on every peer; the samples are made when it is first heard, or ahead of that.</summary>
public sealed class SoundClip(string name, float length, Func<short[]> samples, int channels = 1)
{
    /// <summary>Samples a second and channel.</summary>
    public const int Rate = 32000;

    readonly Lazy<short[]> samples = new(samples);
    Task? making;

    public string Name => name;
    public float Length => length;

    /// <summary>1, or 2 for samples that alternate between left and right.</summary>
    public int Channels => channels;

    /// <summary>Waits until they are made.</summary>
    public short[] Samples => samples.Value;

    /// <summary>Whether the samples are there. Has them made beside the game otherwise; where nobody can hear them, nobody waits.</summary>
    public bool IsReady
    {
        get
        {
            if (!Sound.IsHeard)
                return true;
            if (!samples.IsValueCreated)
                making ??= Task.Run(() => samples.Value);
            return samples.IsValueCreated;
        }
    }
}
