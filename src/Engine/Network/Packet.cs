using System.Buffers.Binary;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// A message buffer, read in the order in which it was written: numbers, bools, texts, enums, vectors, rotations, players,
/// records registered with <see cref="Codecs"/>, and arrays of all these. Reading what isn't there throws a <see cref="BadPacketException"/>.
/// </summary>
public sealed class Packet
{
    static readonly Stack<Packet> idle = [];

    byte[] own = new byte[64], bytes;
    int start, at, end;

    public Packet() => bytes = own;

    public Packet Write<T>(T value)
    {
        if (typeof(T).IsEnum)
            Codecs.Of(typeof(T)).WriteAny(this, value);
        else
            Codec<T>.Known.Write(this, value);
        return this;
    }

    public T Read<T>() => typeof(T).IsEnum ? (T)Codecs.Of(typeof(T)).ReadAny(this)! : Codec<T>.Known.Read(this);

    /// <summary>Writes values of any types, as they come with a call.</summary>
    internal Packet WriteAll(object?[] values)
    {
        foreach (var value in Signature.Single(values))
            Codecs.Of(value?.GetType() ?? typeof(string)).WriteAny(this, value);
        return this;
    }

    /// <summary>Bytes not read yet.</summary>
    public int Left => end - at;

    internal int Length => end - start;
    internal ReadOnlySpan<byte> Written => bytes.AsSpan(start, end - start);
    internal Span<byte> Whole => bytes.AsSpan(start, end - start);
    internal ReadOnlySpan<byte> Rest => bytes.AsSpan(at, end - at);

    // ---- pooling, and reading from bytes that belong to someone else

    internal static Packet Rent() => idle.TryPop(out var packet) ? packet.Clear() : new();

    internal static void Return(Packet packet)
    {
        packet.bytes = packet.own;
        if (idle.Count < 256 && packet.own.Length <= 4096)
            idle.Push(packet);
    }

    internal Packet Clear()
    {
        bytes = own;
        start = at = end = 0;
        return this;
    }

    internal Packet Open(byte[] source, int start, int length)
    {
        bytes = source;
        this.start = start;
        at = start;
        end = start + length;
        return this;
    }

    internal Packet Open(ReadOnlySpan<byte> source)
    {
        Clear().Put(source);
        return this;
    }

    /// <summary>Back to the first byte.</summary>
    internal void Rewind() => at = start;

    // ---- bytes

    /// <summary>Room for so many bytes at the end.</summary>
    internal Span<byte> Put(int count)
    {
        if (end + count > bytes.Length)
        {
            Array.Resize(ref own, Math.Max(end + count, own.Length * 2));
            bytes = own;
        }
        end += count;
        return bytes.AsSpan(end - count, count);
    }

    internal void Put(ReadOnlySpan<byte> source) => source.CopyTo(Put(source.Length));
    internal void PutByte(int value) => Put(1)[0] = (byte)value;
    internal void PutUShort(int value) => BinaryPrimitives.WriteUInt16LittleEndian(Put(2), (ushort)value);
    internal void PutUInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Put(4), value);
    internal void PutULong(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Put(8), value);

    internal void Patch(int place, int value) => bytes[place] = (byte)value;

    /// <summary>A number that is mostly small: 1 byte up to 127, 2 up to 16383, 5 at most.</summary>
    internal void PutCount(uint value)
    {
        for (; value > 127; value >>= 7)
            PutByte((int)(value | 128));
        PutByte((int)value);
    }

    internal void PutText(string text)
    {
        PutCount((uint)Encoding.UTF8.GetByteCount(text));
        Encoding.UTF8.GetBytes(text, Put(Encoding.UTF8.GetByteCount(text)));
    }

    internal ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > end - at)
            throw new BadPacketException($"{count} bytes wanted, {end - at} left");
        at += count;
        return bytes.AsSpan(at - count, count);
    }

    internal byte TakeByte() => Take(1)[0];
    internal int TakeUShort() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));
    internal uint TakeUInt() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));
    internal ulong TakeULong() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));

    internal uint TakeCount()
    {
        var value = 0u;
        for (var shift = 0; shift < 35; shift += 7)
        {
            var part = TakeByte();
            value |= (uint)(part & 127) << shift;
            if (part < 128)
                return value;
        }
        throw new BadPacketException("a number without an end");
    }

    /// <summary>The length of what follows. It can't be longer than what is left.</summary>
    internal int TakeLength()
    {
        var length = TakeCount();
        return length <= Left ? (int)length : throw new BadPacketException($"a length of {length} with {Left} bytes left");
    }
}

/// <summary>What came over the network isn't what was expected. The layer drops it.</summary>
public sealed class BadPacketException(string message) : Exception(message);
