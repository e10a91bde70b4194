using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Adds up everything that can be heard, for two ears. The game tells it once a frame what that is;
/// the sound device takes samples whenever it needs some, on a thread of its own.
/// </summary>
public sealed class Mixdown
{
    /// <summary>Something that plays: how far it is, and how loud it is and shall be in each ear.</summary>
    sealed class Strand(Voice voice, short[] samples)
    {
        public readonly Voice Voice = voice;
        public readonly short[] Samples = samples;
        public int At;
        public float Share = 1;
        public Vector2 Gain, Wanted;
        public bool IsLeaving, IsOver;
    }

    /// <summary>What lies this far to one side is heard there alone, almost.</summary>
    const float side = 22;
    const float loudest = 0.95f;

    volatile Strand[] strands = [];
    float press = 1;

    /// <summary>Takes up what began since the last frame, lets go what was stopped, and listens from where the camera looks.</summary>
    public void Follow()
    {
        var (ear, right) = Ear();
        List<Strand>? changed = null;
        foreach (var strand in strands)
            if (strand.IsOver)
                (changed ??= [.. strands]).Remove(strand);

        var voices = Sound.Voices;
        foreach (var strand in changed ?? (IEnumerable<Strand>)strands)
            if (!IsAmong(voices, strand.Voice) && (strand.Voice.Loops || strand.Voice.Age < strand.Voice.Clip.Length))
                (strand.IsLeaving, strand.Wanted) = (true, default);

        foreach (var voice in voices)
        {
            var gain = Heard(voice, ear, right);
            if (Array.Find(strands, strand => ReferenceEquals(strand.Voice, voice)) is { } playing)
                playing.Wanted = gain * playing.Share;
            else if (voice.Clip.IsReady)
            {
                changed ??= [.. strands];
                var share = ShareOf(voice, gain.Length(), changed);
                changed.Add(new(voice, voice.Clip.Samples) { Share = share, Gain = gain * share, Wanted = gain * share });
            }
        }
        if (changed is not null)
            strands = [.. changed];
    }

    /// <summary>Ten that are healed by one spell shall not be ten times as loud: what sounds already leaves less for the next of its kind.</summary>
    static float ShareOf(Voice voice, float gain, List<Strand> strands)
    {
        if (voice.At is null || gain == 0)
            return 1;
        var others = 0f;
        foreach (var strand in strands)
            if (!strand.IsOver && strand.Voice.Clip.Name == voice.Clip.Name)
                others += strand.Gain.Length();
        return gain / (gain + 2 * others);
    }

    /// <summary>The next samples, left and right in turn.</summary>
    public void Fill(Span<float> samples)
    {
        samples.Clear();
        foreach (var strand in strands)
            if (!strand.IsOver)
                Add(strand, samples);
        for (var i = 0; i < samples.Length; i += 2)
        {
            // In a great noise everything steps back a little, and comes forward again soon after.
            var peak = Math.Max(MathF.Abs(samples[i]), MathF.Abs(samples[i + 1])) * press;
            if (peak > loudest)
                press *= loudest / peak;
            samples[i] *= press;
            samples[i + 1] *= press;
            press += (1 - press) * 0.0002f;
        }
    }

    static void Add(Strand strand, Span<float> to)
    {
        var (samples, at, isStereo) = (strand.Samples, strand.At, strand.Voice.Clip.Channels == 2);
        var gain = strand.Gain / short.MaxValue;
        var step = (strand.Wanted / short.MaxValue - gain) / (to.Length / 2);
        for (var i = 0; i < to.Length; i += 2)
        {
            if (at >= samples.Length)
            {
                strand.IsOver = !strand.Voice.Loops || samples.Length == 0;
                if (strand.IsOver)
                    return;
                at = 0;
            }
            to[i] += samples[at] * gain.X;
            to[i + 1] += samples[isStereo ? at + 1 : at] * gain.Y;
            at += isStereo ? 2 : 1;
            gain += step;
        }
        (strand.At, strand.Gain, strand.IsOver) = (at, strand.Wanted, strand.IsLeaving);
    }

    static Vector2 Heard(Voice voice, Vector3 ear, Vector3 right)
    {
        var gain = Sound.IsOn ? voice.Gain : 0;
        if (voice.At is not { } at)
            return new(gain);
        var near = Math.Max(0, 1 - Vector3.Distance(at, ear) / Math.Max(1, voice.Source.Reach));
        var (sin, cos) = MathF.SinCos((Math.Clamp(Vector3.Dot(at - ear, right) / side, -0.8f, 0.8f) + 1) * MathF.PI / 4);
        return gain * near * near * MathF.Sqrt(2) * new Vector2(cos, sin);
    }

    /// <summary>The eye hangs high above the street; the ears are down where it looks.</summary>
    static (Vector3 Ear, Vector3 Right) Ear()
    {
        if (Camera.Main is not { } camera)
            return (default, Vector3.UnitX);
        var (at, way) = (camera.Transform.Position, camera.Transform.Forward);
        return (way.Y < -0.1f && at.Y > 0 ? at - way * (at.Y / way.Y) : at, camera.Transform.Right);
    }

    static bool IsAmong(IReadOnlyList<Voice> voices, Voice wanted)
    {
        for (var i = 0; i < voices.Count; i++)
            if (ReferenceEquals(voices[i], wanted))
                return true;
        return false;
    }
}
