using System.Globalization;

namespace Ruckus.Content;

/// <summary>How high a tone is: in hertz, or by its name, such as "C4" or "F#5", or by its key.</summary>
readonly record struct Pitch(float Hz)
{
    public static implicit operator Pitch(float hz) => new(hz);
    public static implicit operator Pitch(string name) => FromNumber(NumberOf(name));

    /// <summary>Keys are numbered upward; 69 is the A that orchestras tune to.</summary>
    public static Pitch FromNumber(float number) => 440 * MathF.Pow(2, (number - 69) / 12);

    public static int NumberOf(string name)
    {
        if (char.IsAsciiDigit(name[0]))
            return int.Parse(name, CultureInfo.InvariantCulture);
        var sharp = name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        var octave = int.Parse(name.AsSpan(sharp == 0 ? 1 : 2), CultureInfo.InvariantCulture);
        return 12 * (octave + 1) + "C D EF G A B".IndexOf(name[0]) + sharp;
    }

    public static Pitch operator *(Pitch pitch, float ratio) => pitch.Hz * ratio;
}
