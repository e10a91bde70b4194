namespace Ruckus.Content;

partial class Tape
{
    /// <summary>A hit on something that rings.</summary>
    public void Strike(float at, Pitch pitch, Body body, float volume = 1, float ring = 1)
    {
        var hz = pitch.Hz;
        var first = Place(at);
        foreach (var (ratio, written, seconds) in body.Tones)
        {
            // A stick never meets the same spot twice.
            var level = written * Any(0.8f, 1.2f);
            if (hz * ratio > Rate * 0.45f)
                continue;
            var turn = MathF.Tau * hz * ratio / Rate;
            var fade = MathF.Exp(-6.9f / (seconds * ring * Rate));
            var (again, before) = (2 * fade * MathF.Cos(turn), fade * fade);
            var (now, last) = (0f, -MathF.Sin(turn) / fade);
            var count = (int)(seconds * ring * Rate);
            for (var i = 0; i < count; i++)
            {
                Put(first + i, now * level * volume);
                (now, last) = (again * now - before * last, now);
            }
        }
        if (body.Knock > 0)
            Rush(at, 0.012f, Math.Min(hz * 4, 7000), Math.Min(hz * 2, 4000), body.Knock * volume, 0.8f, 0);
    }

    /// <summary>Many small things that fall, thick at first.</summary>
    public void Scatter(float at, float seconds, int count, Body body, float from, float to, float volume = 0.5f)
    {
        for (var i = 0; i < count; i++)
        {
            var share = Any(0, 1);
            Strike(at + seconds * share * share, Any(from, to), body, volume * (1 - 0.8f * share) * Any(0.5f, 1), 0.6f);
        }
    }

    /// <summary>A string that is plucked: a little noise that runs round and round and wears off.</summary>
    public void Pluck(float at, Pitch pitch, float seconds, float volume = 1, float bright = 0.5f)
    {
        var hz = pitch.Hz;
        var length = Rate / hz - 0.5f;
        var line = new float[(int)length + 2];
        var soft = 0f;
        for (var i = 0; i < line.Length; i++)
            line[i] = soft += (Noise() - soft) * (0.15f + 0.8f * bright);
        var mean = line.Average();
        for (var i = 0; i < line.Length; i++)
            line[i] -= mean;

        var first = Place(at);
        var (count, whole, part) = ((int)(seconds * Rate), (int)length, length - (int)length);
        var keep = MathF.Exp(-4.5f / (seconds * hz));
        var before = 0f;
        for (int i = 0, write = 0; i < count; i++)
        {
            int a = write - whole, b = a - 1;
            var now = (a < 0 ? line[a + line.Length] : line[a]) * (1 - part) + (b < 0 ? line[b + line.Length] : line[b]) * part;
            line[write] = keep * 0.5f * (now + before);
            before = now;
            if (++write == line.Length)
                write = 0;
            // The finger takes the string at last.
            Put(first + i, now * volume * Math.Min(1, (count - i) / 400f));
        }
    }

    /// <summary>A tone that is held, and may slide to another pitch; with a small <paramref name="bow"/> it does so early.</summary>
    public void Tone(float at, Pitch from, float seconds, Timbre timbre, float volume = 1, Pitch to = default, float bow = 1)
    {
        var hz = from.Hz;
        var first = Place(at);
        var count = (int)((seconds + timbre.Release) * Rate);
        var held = (int)(seconds * Rate);
        var slide = to.Hz > 0 ? MathF.Log2(to.Hz / hz) : 0;
        var (phase, twin, level, pitch) = (0f, 0.3f, 0f, hz);
        var filter = new Filter();
        var twinRatio = Ratio(timbre.Twin);
        var attack = 1 / (timbre.Attack * Rate);
        var fall = 1 - MathF.Exp(-3 / (timbre.Fall * Rate));
        var release = MathF.Exp(-5 / (timbre.Release * Rate));
        var isRising = true;
        for (var i = 0; i < count; i++)
        {
            if ((i & 15) == 0)
            {
                var time = (float)i / Rate;
                var sway = timbre.Sway * Math.Min(1, time * 4) * MathF.Sin(MathF.Tau * timbre.SwayRate * time);
                pitch = hz * MathF.Pow(2, slide * MathF.Pow(Math.Min(1, (float)i / held), bow) + sway / 12);
                filter.Tune(pitch * (timbre.Dark + (timbre.Bright - timbre.Dark) * MathF.Exp(-time * 9)), 0.8f);
            }
            if (i >= held)
                level *= release;
            else if (isRising)
                isRising = (level += attack) < 1;
            else
                level += (timbre.Hold - level) * fall;

            var step = pitch / Rate;
            phase = (phase + step) % 1;
            var value = Shape(timbre.Wave, phase, step);
            if (timbre.Twin != 0)
            {
                twin = (twin + step * twinRatio) % 1;
                value = 0.6f * (value + Shape(timbre.Wave, twin, step));
            }
            if (timbre.Breath > 0)
                value += Noise() * timbre.Breath;
            Put(first + i, filter.Hear(value).Below * level * volume);
        }
    }

    /// <summary>One point of a wave whose corners are rounded so that they don't whistle.</summary>
    static float Shape(Wave wave, float phase, float step) => wave switch
    {
        Wave.Sine => MathF.Sin(MathF.Tau * phase),
        Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
        Wave.Saw => 2 * phase - 1 - Corner(phase, step),
        _ => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step),
    };

    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var near = phase / step;
            return near + near - near * near - 1;
        }
        if (phase > 1 - step)
        {
            var near = (phase - 1) / step;
            return near * near + near + near + 1;
        }
        return 0;
    }

    /// <summary>A band of noise that moves, swells for a share <paramref name="rise"/> of its time and dies away: wind, brushes, hits.</summary>
    public void Rush(float at, float seconds, float from, float to, float volume = 1, float narrow = 1, float rise = 0.3f)
    {
        var first = Place(at);
        var count = (int)(seconds * Rate);
        var filter = new Filter();
        var (move, hz, even) = (MathF.Pow(to / from, 16f / count), from, 1f);
        var swell = Math.Max(12, rise * count);
        for (var i = 0; i < count; i++)
        {
            if ((i & 15) == 0)
            {
                filter.Tune(hz, narrow);
                even = 0.5f * MathF.Sqrt(Rate * narrow / hz); // a narrow band holds less of the noise
                hz *= move;
            }
            var left = (count - i) / (count - swell);
            Put(first + i, filter.Hear(Noise()).Around * even * volume * (i < swell ? i / swell : left * left * left));
        }
    }

    /// <summary>A drum: its pitch drops at once to <paramref name="hz"/>.</summary>
    public void Drum(float at, float hz, float seconds, float volume = 1, float drop = 3, float click = 0.3f)
    {
        var first = Place(at);
        var count = (int)(seconds * Rate);
        var phase = 0f;
        for (var i = 0; i < count; i++)
        {
            var share = (float)i / count;
            phase += hz * (1 + (drop - 1) * MathF.Exp(-share * 14)) / Rate;
            Put(first + i, MathF.Sin(MathF.Tau * phase) * volume * MathF.Exp(-share * 4) * Math.Min(1, (count - i) / 200f) * Math.Min(1, i / 20f));
        }
        if (click > 0)
            Rush(at, 0.02f, 3500, 900, click * volume, 0.7f, 0);
    }
}
