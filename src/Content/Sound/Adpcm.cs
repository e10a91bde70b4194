namespace Ruckus.Content;

/// <summary>
/// Speech in four bits a sample: each says how far to go on from the last one, in steps that grow and shrink with what is said.
/// </summary>
public static class Adpcm
{
    static readonly int[] grow = [-1, -1, -1, -1, 2, 4, 6, 8];
    static readonly int[] steps = [.. Enumerable.Range(0, 89).Select(step => (int)(7 * Math.Pow(1.1, step)))];

    /// <summary>Where both sides are; they follow the same rule, so that errors don't add up.</summary>
    struct Place
    {
        int value, step;

        public int Code(int sample)
        {
            var way = sample - value;
            var size = Math.Min(7, Math.Abs(way) * 4 / steps[step]);
            return way < 0 ? size | 8 : size;
        }

        public int Follow(int code)
        {
            var way = steps[step] * (2 * (code & 7) + 1) / 8;
            value = Math.Clamp(value + ((code & 8) != 0 ? -way : way), short.MinValue, short.MaxValue);
            step = Math.Clamp(step + grow[code & 7], 0, steps.Length - 1);
            return value;
        }
    }

    public static byte[] Pack(ReadOnlySpan<short> samples)
    {
        var packed = new byte[(samples.Length + 1) / 2];
        var place = new Place();
        for (var i = 0; i < samples.Length; i++)
        {
            var code = place.Code(samples[i]);
            place.Follow(code);
            packed[i / 2] |= (byte)(code << (i % 2 * 4));
        }
        return packed;
    }

    /// <summary>From -1 to 1.</summary>
    public static float[] Unpack(ReadOnlySpan<byte> packed)
    {
        var samples = new float[packed.Length * 2];
        var place = new Place();
        for (var i = 0; i < samples.Length; i++)
            samples[i] = place.Follow(packed[i / 2] >> (i % 2 * 4) & 15) / 32768f;
        return samples;
    }
}
