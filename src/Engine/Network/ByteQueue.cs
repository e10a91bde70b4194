namespace Ruckus.Engine;

/// <summary>A buffer of bytes, first in, first out.</summary>
sealed class ByteQueue
{
    byte[] bytes = new byte[256];
    int start, end;

    internal int Length => end - start;
    internal ReadOnlySpan<byte> All => bytes.AsSpan(start, Length);

    internal void Add(ReadOnlySpan<byte> more)
    {
        if (end + more.Length > bytes.Length)
        {
            var target = Length + more.Length > bytes.Length ? new byte[Math.Max(Length + more.Length, bytes.Length * 2)] : bytes;
            All.CopyTo(target);
            bytes = target;
            end = Length;
            start = 0;
        }
        more.CopyTo(bytes.AsSpan(end));
        end += more.Length;
    }

    /// <summary>Takes the first bytes out. They stay readable until more are added.</summary>
    internal void Take(int count, Packet into)
    {
        into.Open(bytes, start, count);
        Drop(count);
    }

    internal void Drop(int count)
    {
        start += count;
        if (start == end && bytes.Length > 1 << 16)
            (bytes, start, end) = (new byte[256], 0, 0); // a large document went through, and one may come for each connection
    }
}
