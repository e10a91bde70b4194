using System.Buffers.Binary;
using System.Net;
using System.Numerics;
using System.Reflection;
using System.Text;

namespace Ruckus.Engine;

/// <summary>The serializers: how values of a type become bytes and back.</summary>
public static class Codecs
{
    /// <summary>No place or way is longer. Squares of what is much longer aren't numbers any more, and would spread from one unit to all.</summary>
    public const float Farthest = 10_000;

    static readonly Dictionary<Type, Codec> known = [];

    /// <summary>Registers a record; its arrays come along. Once in each process, before the first call that carries it.</summary>
    public static void Register<T>(Action<Packet, T> write, Func<Packet, T> read) => Add(typeof(T).Name, write, read);

    /// <summary>Whether values of this type can be sent.</summary>
    public static bool Knows(Type type) =>
        known.ContainsKey(type) || type.IsSZArray && Knows(type.GetElementType()!)
        || type.IsEnum && (Enum.GetUnderlyingType(type) == typeof(int) || Enum.GetUnderlyingType(type) == typeof(byte));

    static Codecs()
    {
        Add("byte", (p, v) => p.PutByte(v), p => p.TakeByte());
        Add("bool", (p, v) => p.PutByte(v ? 1 : 0), p => p.TakeByte() switch { 0 => false, 1 => true,
            var other => throw new BadPacketException($"a bool of {other}") });
        Add("short", (p, v) => p.PutUShort(v), p => (short)p.TakeUShort());
        Add("int", (p, v) => p.PutCount((uint)(v << 1 ^ v >> 31)), ReadInt);
        Add("long", (p, v) => p.PutULong((ulong)v), p => (long)p.TakeULong());
        Add("float", (p, v) => BinaryPrimitives.WriteSingleLittleEndian(p.Put(4), v), ReadFloat);
        Add("double", (p, v) => BinaryPrimitives.WriteDoubleLittleEndian(p.Put(8), v), ReadDouble);
        Add("string", (p, v) => p.PutText(v ?? ""), ReadText);
        Add("Vector2", (p, v) => p.Write(v.X).Write(v.Y), p => Near(new Vector2(ReadFloat(p), ReadFloat(p))));
        Add("Vector3", (p, v) => p.Write(v.X).Write(v.Y).Write(v.Z), p => Near(new Vector3(ReadFloat(p), ReadFloat(p), ReadFloat(p))));
        Add("Quaternion", (p, v) => p.Write(v.X).Write(v.Y).Write(v.Z).Write(v.W), p => Turned(new(ReadFloat(p), ReadFloat(p), ReadFloat(p), ReadFloat(p))));
        Add("Player", (p, v) => p.Write(v.Id), p => new Player(p.Read<int>()));
        Add("IPEndPoint", WriteAddress, ReadAddress);
    }

    internal static Codec Of(Type type)
    {
        if (known.TryGetValue(type, out var codec))
            return codec;
        if (!Knows(type))
            throw new InvalidOperationException($"{type.Name} can't travel: {nameof(Codecs)}.{nameof(Register)} it first.");
        return known[type] = type.IsEnum ? new EnumCodec(type, Of(Enum.GetUnderlyingType(type)))
            : (Codec)typeof(Codecs).GetMethod(nameof(OfArray), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type.GetElementType()!).Invoke(null, null)!;
    }

    static void Add<T>(string name, Action<Packet, T> write, Func<Packet, T> read) => known[typeof(T)] = new Codec<T>(name, write, read);

    static Codec<T[]> OfArray<T>() => new(Of(typeof(T)).Name + "[]", (packet, items) =>
    {
        packet.PutCount((uint)(items?.Length ?? 0));
        foreach (var item in items ?? [])
            packet.Write(item);
    }, packet =>
    {
        var items = new T[packet.TakeLength()]; // each takes a byte at least, so a false length can't ask for much
        for (var i = 0; i < items.Length; i++)
            items[i] = packet.Read<T>();
        return items;
    });

    /// <summary>The sign is the last bit, so that small numbers are short on both sides of 0.</summary>
    static int ReadInt(Packet packet)
    {
        var value = packet.TakeCount();
        return (int)(value >> 1) ^ -(int)(value & 1);
    }

    static float ReadFloat(Packet packet)
    {
        var value = BinaryPrimitives.ReadSingleLittleEndian(packet.Take(4));
        return float.IsFinite(value) ? value : throw new BadPacketException("a number that isn't finite");
    }

    static double ReadDouble(Packet packet)
    {
        var value = BinaryPrimitives.ReadDoubleLittleEndian(packet.Take(8));
        return double.IsFinite(value) ? value : throw new BadPacketException("a number that isn't finite");
    }

    static Vector2 Near(Vector2 place) => place.LengthSquared() <= Farthest * Farthest ? place : throw new BadPacketException("a place out of the world");
    static Vector3 Near(Vector3 place) => place.LengthSquared() <= Farthest * Farthest ? place : throw new BadPacketException("a place out of the world");

    static Quaternion Turned(Quaternion rotation) =>
        MathF.Abs(rotation.LengthSquared() - 1) < 0.1f ? Quaternion.Normalize(rotation) : throw new BadPacketException("no rotation");

    static string ReadText(Packet packet) => Encoding.UTF8.GetString(packet.Take(packet.TakeLength()));

    static void WriteAddress(Packet packet, IPEndPoint address)
    {
        var parts = address.Address.GetAddressBytes();
        packet.PutByte(parts.Length);
        packet.Put(parts);
        packet.PutUShort(address.Port);
    }

    static IPEndPoint ReadAddress(Packet packet)
    {
        var length = packet.TakeByte();
        return length is 4 or 16 ? new(new IPAddress(packet.Take(length)), packet.TakeUShort()) : throw new BadPacketException($"an address of {length} bytes");
    }
}

/// <summary>A serializer for values whose type isn't known before the program runs.</summary>
abstract class Codec(string name)
{
    /// <summary>Says which bytes it writes: two codecs of one name understand each other.</summary>
    internal string Name => name;
    internal abstract void WriteAny(Packet packet, object? value);
    internal abstract object? ReadAny(Packet packet);
}

sealed class Codec<T>(string name, Action<Packet, T> write, Func<Packet, T> read) : Codec(name)
{
    internal static Codec<T> Known => field ??= (Codec<T>)Codecs.Of(typeof(T));

    internal void Write(Packet packet, T value) => write(packet, value);
    internal T Read(Packet packet) => read(packet);
    internal override void WriteAny(Packet packet, object? value) => write(packet, (T)value!);
    internal override object? ReadAny(Packet packet) => read(packet);
}

/// <summary>
/// Enums travel as the numbers below them: an int, unless the enum is declared over a byte. One class serves all of them,
/// for code of their own would have to be compiled for each while the program runs.
/// </summary>
sealed class EnumCodec(Type type, Codec number) : Codec(number.Name)
{
    readonly bool isMask = type.IsDefined(typeof(FlagsAttribute), false);

    internal override void WriteAny(Packet packet, object? value) => number.WriteAny(packet, value);

    internal override object? ReadAny(Packet packet)
    {
        var value = Enum.ToObject(type, number.ReadAny(packet)!);
        return isMask || Enum.IsDefined(type, value) ? value : throw new BadPacketException($"{value} is no {type.Name}");
    }
}
