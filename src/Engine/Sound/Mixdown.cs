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
        public readonly Mixer? Mixer = voice.Source.Mixer;
        public float At;
        public float Share = 1, Far, Dull;
        public Vector2 Gain, Wanted;
        public bool IsLeaving, IsOver;

        public bool IsIn(Mixer? mixer) => !IsOver && !IsLeaving && mixer == Mixer;
    }

    /// <summary>What lies this far to one side is heard there alone, almost.</summary>
    const float side = 22;

    /// <summary>A decibel below what a device can play: some of them add a little of their own.</summary>
    const float loudest = 0.89f;

    /// <summary>Frames between two looks at what leads.</summary>
    const int part = 160;

    /// <summary>The share of a near sound that the houses around it throw back, and what a far one has more.</summary>
    const float echoNear = 0.1f, echoFar = 0.22f;

    readonly Hall square = new(0.7f);
    readonly float[] toSquare = new float[part];
    volatile Strand[] strands = [];
    float press = 1, lead;
    int silence;

    /// <summary>Leaves out all others.</summary>
    public Func<Voice, bool>? Only { get; init; }

    /// <summary>Steps back for what leads in this one: so one kind of sound can be heard alone as it is among the others.</summary>
    public Mixdown? Beside { get; init; }

    /// <summary>How loud it is in both ears together, from where the camera looks.</summary>
    public static float LoudnessOf(Voice voice)
    {
        var (ear, right) = Ear();
        return voice.GaveWay ? 0 : Heard(voice, ear, right, out _).Length();
    }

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
            if (!IsAmong(voices, strand.Voice) && (strand.Voice.Loops || strand.Voice.Age < strand.Voice.Clip.Length / strand.Voice.Pace))
                (strand.IsLeaving, strand.Wanted) = (true, default);

        foreach (var voice in voices)
        {
            if (voice.GaveWay || Only?.Invoke(voice) == false)
                continue;
            var gain = Heard(voice, ear, right, out var far);
            if (Array.Find(strands, strand => ReferenceEquals(strand.Voice, voice)) is { } playing)
                (playing.Wanted, playing.Far) = (gain * playing.Share, far);
            else if (voice.Clip.IsReady)
            {
                changed ??= [.. strands];
                var share = ShareOf(voice, gain.Length(), changed);
                if (voice.Loops || HasRoom(voice, gain.Length() * share, changed))
                    changed.Add(new(voice, voice.Clip.Samples) { Share = share, Far = far, Gain = gain * share, Wanted = gain * share });
                else
                    voice.GaveWay = true;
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

    /// <summary>The softest of a kind gives way when there are too many.</summary>
    static bool HasRoom(Voice voice, float gain, List<Strand> strands)
    {
        if (gain < 0.004f)
            return false;
        var (count, softest) = (0, (Strand?)null);
        foreach (var strand in strands)
            if (strand.IsIn(voice.Source.Mixer) && !strand.Voice.Loops)
            {
                count++;
                if (softest is null || Weight(strand) < Weight(softest))
                    softest = strand;
            }
        if (count < (voice.Source.Mixer?.Most ?? int.MaxValue))
            return true;
        if (Weight(softest!) >= gain)
            return false;
        softest!.IsLeaving = true;
        softest.Wanted = default;
        softest.Voice.GaveWay = true;
        return true;

        // What has said its piece matters less.
        static float Weight(Strand strand) => strand.Wanted.Length() * (1 - 0.8f * strand.At / Math.Max(1, strand.Samples.Length));
    }

    /// <summary>The next samples, left and right in turn.</summary>
    public void Fill(Span<float> samples)
    {
        samples.Clear();
        var playing = strands;
        for (var from = 0; from < samples.Length; from += 2 * part)
        {
            var now = samples.Slice(from, Math.Min(2 * part, samples.Length - from));
            var left = (samples.Length - from) / 2;
            Array.Clear(toSquare);
            foreach (var strand in playing)
                if (!strand.IsOver && strand.Mixer is { Leads: true })
                    Add(strand, now, left, 1, 1);
            var before = lead;
            lead = Beside?.lead ?? Math.Max(before * 0.975f, Presence(now));
            foreach (var strand in playing)
                if (!strand.IsOver && strand.Mixer is not { Leads: true })
                    Add(strand, now, left, Back(strand, before), Back(strand, lead));
            // Long after the last sound there is nothing to hear, and numbers too small to be quick with.
            silence = toSquare.AsSpan().ContainsAnyExcept(0) ? 0 : silence + part;
            for (var i = 0; i < now.Length && silence < 2 * SoundClip.Rate; i += 2)
            {
                var (echoLeft, echoRight) = square.Hear(toSquare[i / 2]);
                now[i] += echoLeft;
                now[i + 1] += echoRight;
            }
        }
        foreach (var strand in playing)
            strand.IsOver |= strand.IsLeaving;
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

    /// <summary>From 0, when what leads is silent, to 1.</summary>
    static float Presence(ReadOnlySpan<float> samples)
    {
        var sum = 0f;
        foreach (var sample in samples)
            sum += sample * sample;
        return Math.Clamp((10 * MathF.Log10(sum / samples.Length + 1e-9f) + 42) / 16, 0, 1);
    }

    static float Back(Strand strand, float lead) => strand.Mixer is { Yields: > 0 } mixer ? MathF.Pow(10, -mixer.Yields * lead / 20) : 1;

    void Add(Strand strand, Span<float> to, int left, float yield, float yields)
    {
        var (samples, at, isStereo, pace) = (strand.Samples, strand.At, strand.Voice.Clip.Channels == 2, strand.Voice.Pace);
        var frames = to.Length / 2;
        var length = isStereo ? samples.Length / 2 : samples.Length;
        var gain = strand.Gain;
        var step = (strand.Wanted - gain) / left;
        var (back, stepBack) = (yield / short.MaxValue, (yields - yield) / short.MaxValue / frames);
        // Air and houses swallow what is high.
        var (dull, open) = (strand.Dull, 1 - 0.75f * strand.Far);
        var echo = strand.Voice.At is null ? 0 : echoNear + echoFar * strand.Far;
        for (var i = 0; i < frames; i++)
        {
            if (at >= length)
            {
                strand.IsOver = !strand.Voice.Loops || length == 0;
                if (strand.IsOver)
                    return;
                at -= length;
            }
            var whole = (int)at;
            if (isStereo)
            {
                to[2 * i] += samples[2 * whole] * gain.X * back;
                to[2 * i + 1] += samples[2 * whole + 1] * gain.Y * back;
            }
            else
            {
                var next = whole + 1 < length ? samples[whole + 1] : strand.Voice.Loops ? samples[0] : 0;
                dull += open * (samples[whole] + (next - samples[whole]) * (at - whole) - dull);
                to[2 * i] += dull * gain.X * back;
                to[2 * i + 1] += dull * gain.Y * back;
                toSquare[i] += dull * (gain.X + gain.Y) * back * echo;
            }
            at += pace;
            gain += step;
            back += stepBack;
        }
        (strand.At, strand.Gain, strand.Dull) = (at, gain, dull);
    }

    /// <param name="far">From 0, right here, to 1, where it can hardly be heard.</param>
    static Vector2 Heard(Voice voice, Vector3 ear, Vector3 right, out float far)
    {
        far = 0;
        var gain = Sound.IsOn ? voice.Gain : 0;
        if (voice.At is not { } at)
            return new(gain);
        far = Math.Min(1, Vector3.Distance(at, ear) / Math.Max(1, voice.Source.Reach));
        var near = 1 - far;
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
