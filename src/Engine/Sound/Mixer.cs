namespace Ruckus.Engine;

/// <summary>The loudness of a group of sounds, in decibels, under one or more names. The levels of its parents are added.</summary>
public sealed class Mixer(Mixer? parent, params string[] parameters)
{
    public const float Silence = -80;

    public float Level { get; private set; }

    /// <summary>What samples are multiplied with.</summary>
    public float Gain => Level <= Silence ? 0 : MathF.Pow(10, Level / 20) * (parent?.Gain ?? 1);

    /// <summary>A name that the mixer doesn't have is ignored.</summary>
    public void Set(string parameter, float decibels)
    {
        if (parameters.Contains(parameter))
            Level = decibels;
    }
}
