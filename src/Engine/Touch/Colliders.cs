using System.Numerics;
using System.Runtime.Intrinsics;

namespace Ruckus.Engine;

/// <summary>
/// All colliders in play, each in a numbered slot. Their outer balls lie in plain rows of numbers,
/// so that one instruction asks eight of them whether they are near. Answers come as words of 64 slots, one bit each.
/// </summary>
static class Colliders
{
    const int Word = 64;

    static Collider?[] all = [];
    static float[] xs = [], ys = [], zs = [], reaches = [];
    static int[] layers = [];
    static ulong[] bodies = [], sensors = [], looking = [], changed = [];
    static readonly List<Collider> stale = [];

    /// <summary>Behind them there is no collider.</summary>
    internal static int Words { get; private set; }

    internal static Collider At(int word, ulong bits) => all[word * Word + BitOperations.TrailingZeroCount(bits)]!;

    internal static ulong Bodies(int word) => bodies[word];
    internal static ulong Sensors(int word) => sensors[word];

    /// <summary>Colliders that notice others.</summary>
    internal static ulong Looking(int word) => looking[word];

    /// <summary>Colliders that came, moved or changed since everybody last looked: between two others nothing can be new.</summary>
    internal static ulong Changed(int word) => changed[word];
    internal static bool HasChanged(Collider collider) => (changed[collider.Slot / Word] & 1ul << collider.Slot) != 0;

    /// <summary>Whether there are any of these. More often than not the second of two collision steps finds everybody where he was.</summary>
    internal static bool HaveChanged { get; private set; }

    internal static void AllHaveLooked()
    {
        Array.Clear(changed);
        HaveChanged = false;
    }

    internal static void Add(Collider collider)
    {
        var word = 0;
        while (word < Words && !HasRoom(word, collider.IsSensor))
            word++;
        if (word == Words && Words++ == sensors.Length)
            Grow();
        collider.Slot = word * Word + BitOperations.TrailingZeroCount(~(bodies[word] | sensors[word]));
        all[collider.Slot] = collider;
        File(collider);
    }

    /// <summary>Bodies and sensors keep to words of their own, because most questions are about bodies alone.</summary>
    static bool HasRoom(int word, bool isSensor) =>
        (bodies[word] | sensors[word]) != ulong.MaxValue && (isSensor ? bodies : sensors)[word] == 0;

    /// <summary>From now on nobody remembers it as having been inside.</summary>
    internal static void Remove(Collider collider)
    {
        var (word, bit) = (collider.Slot / Word, 1ul << collider.Slot);
        all[collider.Slot] = null;
        layers[collider.Slot] = 0;
        bodies[word] &= ~bit;
        sensors[word] &= ~bit;
        looking[word] &= ~bit;
        while (Words > 0 && (bodies[Words - 1] | sensors[Words - 1]) == 0)
            Words--;
        collider.Slot = -1;
        Array.Clear(collider.Inside);
        foreach (var other in all)
            if (other is not null && word < other.Inside.Length)
                other.Inside[word] &= ~bit;
    }

    internal static void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        stale.Add(collider);
    }

    /// <summary>Takes in all that moved or changed.</summary>
    internal static void Settle()
    {
        foreach (var collider in stale)
        {
            collider.IsStale = false;
            if (collider.Slot >= 0)
                File(collider);
        }
        stale.Clear();
    }

    static void File(Collider collider)
    {
        var volume = collider.Volume = collider.Measure();
        var slot = collider.Slot;
        (xs[slot], ys[slot], zs[slot]) = (volume.Centre.X, volume.Centre.Y, volume.Centre.Z);
        reaches[slot] = volume.Reach;
        layers[slot] = 1 << collider.Object.Layer;
        Set(bodies, slot, !collider.IsSensor);
        Set(sensors, slot, collider.IsSensor);
        Set(looking, slot, collider.IsSensor || collider.NoticesSensors);
        Set(changed, slot, true);
        HaveChanged = true;
    }

    static void Set(ulong[] bits, int slot, bool value)
    {
        var bit = 1ul << slot;
        bits[slot / Word] = value ? bits[slot / Word] | bit : bits[slot / Word] & ~bit;
    }

    /// <summary>Whose outer ball touches a ball, and which of them lie in it as a whole.</summary>
    internal static ulong Near(int word, Vector3 centre, float radius, int mask, out ulong within)
    {
        var (x, y, z) = (Vector256.Create(centre.X), Vector256.Create(centre.Y), Vector256.Create(centre.Z));
        var (own, wanted) = (Vector256.Create(radius), Vector256.Create(mask));
        ulong near = 0, whole = 0;
        for (var i = 0; i < Word; i += Vector256<float>.Count)
        {
            var at = (nuint)(word * Word + i);
            var dx = Vector256.LoadUnsafe(ref xs[0], at) - x;
            var dy = Vector256.LoadUnsafe(ref ys[0], at) - y;
            var dz = Vector256.LoadUnsafe(ref zs[0], at) - z;
            var apart = dx * dx + dy * dy + dz * dz;
            var reach = Vector256.LoadUnsafe(ref reaches[0], at);
            var (most, rest) = (own + reach, own - reach);
            var touches = Vector256.LessThanOrEqual(apart, most * most).AsInt32() & IsOn(at, wanted);
            near |= (ulong)touches.ExtractMostSignificantBits() << i;
            var lies = Vector256.LessThanOrEqual(apart, rest * rest) & Vector256.GreaterThanOrEqual(rest, Vector256<float>.Zero);
            whole |= (ulong)lies.ExtractMostSignificantBits() << i;
        }
        within = whole;
        return near;
    }

    /// <summary>Whose outer ball a ray crosses.</summary>
    internal static ulong OnWay(int word, Vector3 from, Vector3 way, float length, int mask)
    {
        var (x, y, z) = (Vector256.Create(from.X), Vector256.Create(from.Y), Vector256.Create(from.Z));
        var (end, wanted) = (Vector256.Create(length), Vector256.Create(mask));
        ulong crossed = 0;
        for (var i = 0; i < Word; i += Vector256<float>.Count)
        {
            var at = (nuint)(word * Word + i);
            var dx = Vector256.LoadUnsafe(ref xs[0], at) - x;
            var dy = Vector256.LoadUnsafe(ref ys[0], at) - y;
            var dz = Vector256.LoadUnsafe(ref zs[0], at) - z;
            var reach = Vector256.LoadUnsafe(ref reaches[0], at);
            var nearest = Vector256.Min(Vector256.Max(dx * way.X + dy * way.Y + dz * way.Z, Vector256<float>.Zero), end);
            dx -= nearest * way.X;
            dy -= nearest * way.Y;
            dz -= nearest * way.Z;
            var touches = Vector256.LessThanOrEqual(dx * dx + dy * dy + dz * dz, reach * reach).AsInt32();
            crossed |= (ulong)(touches & IsOn(at, wanted)).ExtractMostSignificantBits() << i;
        }
        return crossed;
    }

    static Vector256<int> IsOn(nuint at, Vector256<int> mask) =>
        ~Vector256.Equals(Vector256.LoadUnsafe(ref layers[0], at) & mask, Vector256<int>.Zero);

    static void Grow()
    {
        var size = Math.Max(Word, all.Length * 2);
        Array.Resize(ref all, size);
        Array.Resize(ref xs, size);
        Array.Resize(ref ys, size);
        Array.Resize(ref zs, size);
        Array.Resize(ref reaches, size);
        Array.Resize(ref layers, size);
        Array.Resize(ref bodies, size / Word);
        Array.Resize(ref sensors, size / Word);
        Array.Resize(ref looking, size / Word);
        Array.Resize(ref changed, size / Word);
    }
}
