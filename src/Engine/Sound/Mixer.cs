namespace Ruckus.Engine;

/// <summary>
/// A kind of sound: how loud it is, in decibels, under one or more names; how many of it sound at once; and who steps back for whom.
/// The levels of its parents are added.
/// </summary>
public sealed class Mixer(Mixer? parent, params string[] parameters)
{
    public const float Silence = -80;

    public float Level { get; private set; }

    /// <summary>Decibels beside other kinds, whatever the player sets.</summary>
    public float Trim { get; init; }

    /// <summary>So many sound at once; then the softest gives way.</summary>
    public int Most { get; init; } = int.MaxValue;

    /// <summary>While it sounds, others step back.</summary>
    public bool Leads { get; init; }

    /// <summary>Decibels by which it steps back.</summary>
    public float Yields { get; init; }

    /// <summary>Semitones by which one may differ from the next, up or down.</summary>
    public float Varies { get; init; }

    /// <summary>What samples are multiplied with.</summary>
    public float Gain => Level <= Silence ? 0 : MathF.Pow(10, (Level + Trim) / 20) * (parent?.Gain ?? 1);

    /// <summary>A name that the mixer doesn't have is ignored.</summary>
    public void Set(string parameter, float decibels)
    {
        if (parameters.Contains(parameter))
            Level = decibels;
    }
}
