using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>How an instrument plays one note of a song.</summary>
delegate void Playing(Tape tape, float at, string note, float seconds, float volume);

/// <summary>
/// A piece of music, written part by part. Bars are parted by |, and the notes of a bar share it evenly: _ holds the one before,
/// . is silence, and notes that sound together are joined by +.
/// </summary>
sealed class Song(float beatsPerMinute, int bars)
{
    readonly record struct Part(Playing Instrument, string Notes, float Level, float Side, float Hall);

    readonly List<Part> parts = [];
    readonly float bar = 4 * 60 / beatsPerMinute;

    /// <summary>How much the second of two eighths waits, as a share of a beat.</summary>
    public float Swing { get; init; }

    /// <summary>Seconds in which the last notes ring out; a song without any goes round and round.</summary>
    public float Tail { get; init; }

    /// <summary>Semitones above what is written.</summary>
    public int Higher { get; init; }

    /// <param name="level">Decibels beside the part that carries the tune.</param>
    /// <param name="side">From -1, left, to 1, right.</param>
    public Song Add(Playing instrument, string notes, float level, float side = 0, float hall = 0.2f)
    {
        if (notes.Count(letter => letter == '|') + 1 != bars)
            throw new ArgumentException($"A part has {notes.Count(letter => letter == '|') + 1} bars, not {bars}: {notes}");
        parts.Add(new(instrument, notes, level, side, hall));
        return this;
    }

    public SoundClip Clip(string name, float loudness)
    {
        var seconds = bars * bar + Tail;
        return new(name, MathF.Round(seconds * Tape.Rate) / Tape.Rate, () => Play(seconds, loudness), channels: 2);
    }

    short[] Play(float seconds, float loudness)
    {
        var loops = Tail == 0;
        var count = (int)MathF.Round(seconds * Tape.Rate);
        var (left, right, toHall) = (new float[count], new float[count], new float[count]);
        foreach (var (part, number) in parts.Select((part, number) => (part, number)))
        {
            var tape = new Tape(seconds, number + 1, loops);
            Play(part, tape);
            Tape.Level(-24 + part.Level, tape.Samples);
            var (sin, cos) = MathF.SinCos((part.Side + 1) * MathF.PI / 4);
            for (var i = 0; i < count; i++)
            {
                left[i] += tape.Samples[i] * cos;
                right[i] += tape.Samples[i] * sin;
                toHall[i] += tape.Samples[i] * part.Hall;
            }
        }

        var hall = new Hall(1.6f);
        // What still rings at the end of a loop is there at its start.
        for (var i = loops ? Math.Max(0, count - 2 * Tape.Rate) : count; i < count; i++)
            hall.Hear(toHall[i]);
        for (var i = 0; i < count; i++)
        {
            var (echoLeft, echoRight) = hall.Hear(toHall[i]);
            left[i] += echoLeft;
            right[i] += echoRight;
        }
        Tape.Still(left, loops);
        Tape.Still(right, loops);
        for (var i = 0; i < Tail * 0.3f * Tape.Rate; i++)
        {
            left[^(i + 1)] *= i / (Tail * 0.3f * Tape.Rate);
            right[^(i + 1)] *= i / (Tail * 0.3f * Tape.Rate);
        }
        Tape.Level(loudness, left, right);

        var samples = new short[count * 2];
        for (var i = 0; i < count; i++)
            (samples[i * 2], samples[i * 2 + 1]) = (Tape.Round(left[i]), Tape.Round(right[i]));
        return samples;
    }

    void Play(Part part, Tape tape)
    {
        var start = 0f;
        foreach (var written in part.Notes.Split('|'))
        {
            var notes = written.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < notes.Length; i++)
            {
                if (notes[i] is "." or "_")
                    continue;
                var end = i + 1;
                while (end < notes.Length && notes[end] == "_")
                    end++;
                var (from, to) = (Time(i, notes.Length), Time(end, notes.Length));
                // Players breathe: nobody is quite on time, and the first of a bar weighs more.
                var at = start + from + tape.Any(0, 0.007f);
                var weight = (i == 0 ? 0.9f : i * 2 == notes.Length ? 0.82f : 0.72f) * tape.Any(0.92f, 1.05f);
                foreach (var note in notes[i].Split('+'))
                    part.Instrument(tape, at, Higher != 0 && char.IsLetterOrDigit(note[0]) && !char.IsLower(note[0])
                        ? $"{Pitch.NumberOf(note) + Higher}" : note, to - from, weight);
            }
            start += bar;
        }
    }

    float Time(int place, int places)
    {
        var beat = 4f * place / places;
        var late = beat % 1;
        return (beat + Swing * (late < 0.5f ? 2 * late : 2 - 2 * late)) * bar / 4;
    }
}
