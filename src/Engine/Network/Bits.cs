namespace Ruckus.Engine;

/// <summary>A bit stream: numbers of any width, one directly behind the other.</summary>
sealed class Bits
{
    readonly byte[] bytes = new byte[ITransport.Largest];
    int at, end;

    /// <summary>How many bits are written.</summary>
    internal int Length => at;
    internal ReadOnlySpan<byte> Written => bytes.AsSpan(0, (at + 7) / 8);

    internal void Clear()
    {
        at = 0;
        Array.Clear(bytes);
    }

    internal void Open(ReadOnlySpan<byte> source)
    {
        source.CopyTo(bytes);
        (at, end) = (0, source.Length * 8);
    }

    internal void Write(int value, int width)
    {
        for (var left = width; left > 0;)
        {
            var part = Math.Min(left, 8 - at % 8);
            bytes[at / 8] |= (byte)((value >> width - left & (1 << part) - 1) << at % 8);
            (at, left) = (at + part, left - part);
        }
    }

    internal void Write(bool value) => Write(value ? 1 : 0, 1);

    internal int Read(int width)
    {
        if (at + width > end)
            throw new BadPacketException("a state that ends too soon");
        var value = 0;
        for (var left = width; left > 0;)
        {
            var part = Math.Min(left, 8 - at % 8);
            value |= (bytes[at / 8] >> at % 8 & (1 << part) - 1) << width - left;
            (at, left) = (at + part, left - part);
        }
        return value;
    }

    internal bool ReadBool() => Read(1) != 0;
}
