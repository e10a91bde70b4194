namespace Ruckus.Engine;

/// <summary>
/// Bytes on their way, read in the order they were written: numbers, bools, texts, enums, vectors, rotations, players,
/// records registered with <see cref="Codecs"/>, and arrays of all these. Reading what isn't there throws a <see cref="BadPacketException"/>.
/// </summary>
public sealed class Packet
{
    public Packet Write<T>(T value) => throw new NotImplementedException();
    public T Read<T>() => throw new NotImplementedException();
}

public sealed class BadPacketException(string message) : Exception(message);
