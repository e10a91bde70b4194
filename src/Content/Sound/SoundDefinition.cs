using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>How a sound is made, in one or more variants, and how loud it is beside the others.</summary>
sealed record SoundDefinition(string Name, float Seconds, Action<Tape> Play)
{
    public int Variants { get; init; } = 1;

    /// <summary>Decibels.</summary>
    public float Loudness { get; init; } = -18;

    /// <summary>Seconds that pass before it is heard, as long as an arm needs to draw back.</summary>
    public float Lead { get; init; }

    /// <summary>The music goes round and round.</summary>
    public bool Loops { get; init; }

    public SoundClip[] Clips() => [.. Enumerable.Range(0, Variants).Select(variant => new SoundClip(Name, Lead + Seconds, () =>
    {
        var tape = new Tape(Lead + Seconds, variant, Loops) { Lead = Lead };
        Play(tape);
        return tape.Finish(Loudness);
    }))];
}
