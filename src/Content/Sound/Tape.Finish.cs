using Ruckus.Engine;

namespace Ruckus.Content;

partial class Tape
{
    /// <summary>The highest a sample goes; what would be louder bends towards it.</summary>
    public const float Ceiling = 0.95f;
    const float knee = 0.6f;

    /// <summary>Plays a recording of another rate, and lets it rise by so many semitones to its middle and end at others.</summary>
    public void Replay(float at, float[] recorded, float rate, float volume, (float Top, float End) sway)
    {
        var place = 0f;
        for (var i = Place(at); place < recorded.Length - 1; i++)
        {
            var (whole, share) = ((int)place, place / recorded.Length);
            Put(i, (recorded[whole] + (recorded[whole + 1] - recorded[whole]) * (place - whole)) * volume);
            place += rate / Rate * Ratio(sway.Top * 4 * share * (1 - share) + sway.End * share * share);
        }
    }

    /// <summary>Repeats that get softer.</summary>
    public void Echo(float seconds, float share)
    {
        var back = (int)(seconds * Rate);
        for (var i = back; i < Samples.Length; i++)
            Samples[i] += Samples[i - back] * share;
    }

    /// <summary>A room around the sound, for one channel.</summary>
    public void Room(float seconds, float share)
    {
        var room = new Hall(seconds);
        Pass(sample =>
        {
            var (left, right) = room.Hear(sample);
            return sample + (left + right) * 0.5f * share;
        });
    }

    /// <summary>Lets only a band pass, as a small loudspeaker does.</summary>
    public void Band(float from, float to)
    {
        var (keepLow, keepHigh) = (1 - MathF.Exp(-MathF.Tau * from / Rate), 1 - MathF.Exp(-MathF.Tau * to / Rate));
        var (low, high, higher) = (0f, 0f, 0f);
        Pass(sample =>
        {
            low += keepLow * (sample - low);
            high += keepHigh * (sample - low - high);
            return higher += keepHigh * (high - higher);
        });
    }

    /// <summary>Brings forward what lies above a pitch, as consonants do.</summary>
    public void Clear(float above, float more)
    {
        var (keep, low) = (1 - MathF.Exp(-MathF.Tau * above / Rate), 0f);
        Pass(sample =>
        {
            low += keep * (sample - low);
            return sample + more * (sample - low);
        });
    }

    /// <summary>
    /// A voice pushes the membrane further to one side than to the other. With
    /// its overtones shifted against each other it is even, and can be louder.
    /// </summary>
    public void Even()
    {
        foreach (var hz in (float[])[180, 320, 560, 900])
        {
            var open = MathF.Tan(MathF.PI * hz / Rate);
            var (shift, before, now) = ((open - 1) / (open + 1), 0f, 0f);
            Pass(sample =>
            {
                now = shift * (sample - now) + before;
                before = sample;
                return now;
            });
        }
    }

    /// <summary>Sends everything through something that remembers. What it still holds at the end of a loop is there at its start.</summary>
    void Pass(Func<float, float> device)
    {
        for (var i = loops ? Math.Max(0, Samples.Length - 2 * Rate) : Samples.Length; i < Samples.Length; i++)
            device(Samples[i]);
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] = device(Samples[i]);
    }

    /// <summary>Brings it to a loudness in decibels, without clicks at its ends.</summary>
    public short[] Finish(float loudness)
    {
        Still(Samples, loops);
        if (!loops)
        {
            var fade = Math.Min(Samples.Length / 5, Rate / 16);
            for (var i = 0; i < fade; i++)
                Samples[^(i + 1)] *= (float)i / fade;
        }
        Level(loudness, Samples);
        return Samples.Select(Round).ToArray();
    }

    internal static short Round(float sample) => (short)MathF.Round(Bend(sample) * short.MaxValue);

    internal static float Bend(float sample)
    {
        var over = MathF.Abs(sample) - knee;
        return over <= 0 ? sample : MathF.CopySign(knee + (Ceiling - knee) * MathF.Tanh(over / (Ceiling - knee)), sample);
    }

    /// <summary>Takes out what is too low to hear and would only push the membrane to one side.</summary>
    internal static void Still(float[] samples, bool loops)
    {
        const float slow = 1 - 25 * MathF.Tau / Rate;
        var (before, now) = (0f, 0f);
        // A loop's filter must come round as it left.
        for (var i = loops ? Math.Max(0, samples.Length - Rate) : samples.Length; i < samples.Length; i++)
            (now, before) = (samples[i] - before + slow * now, samples[i]);
        for (var i = 0; i < samples.Length; i++)
        {
            (now, before) = (samples[i] - before + slow * now, samples[i]);
            samples[i] = now;
        }
    }

    /// <summary>Bending peaks takes loudness away, so it is measured again after the first attempt.</summary>
    internal static void Level(float loudness, params float[][] channels)
    {
        for (var attempt = 0; attempt < 3; attempt++)
        {
            var gain = MathF.Pow(10, (loudness - channels.Max(Loudness)) / 20);
            foreach (var samples in channels)
                for (var i = 0; i < samples.Length; i++)
                    samples[i] *= gain;
        }
    }

    /// <summary>The loudest tenth of a second in decibels, as ears weigh it: low tones count less.</summary>
    internal static float Loudness(float[] samples)
    {
        const int part = Rate / 40;
        const float ear = 1 - 150 * MathF.Tau / Rate;
        var parts = new float[samples.Length / part + 4];
        var (before, now) = (0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = Bend(samples[i]);
            (now, before) = (sample - before + ear * now, sample);
            parts[i / part] += now * now;
        }
        var loudest = 1e-12f;
        for (var i = 0; i + 4 <= parts.Length; i++)
            loudest = Math.Max(loudest, parts[i] + parts[i + 1] + parts[i + 2] + parts[i + 3]);
        return 10 * MathF.Log10(loudest / (4 * part));
    }
}
