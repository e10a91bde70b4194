using System.Reflection;

namespace Ruckus.Engine;

/// <summary>The snapshots of one view on the server, the newest and those of a short while back.</summary>
sealed class StateSource
{
    /// <summary>Two seconds.</summary>
    const int Remembered = 64;

    internal const int Largest = 255;

    static readonly Dictionary<Type, bool> streaming = [];

    readonly NetworkBehaviour[] parts;
    readonly byte[][] past = [.. Enumerable.Repeat<byte[]>([], Remembered)];
    int tick;

    internal StateSource(int id, NetworkBehaviour[] parts) => (Id, this.parts) = (id, parts);

    internal int Id { get; }
    internal byte[] Now => past[tick % Remembered];

    /// <summary>Goes up with each change.</summary>
    internal int Version { get; private set; }

    /// <summary>What each connection has been told of it.</summary>
    internal Dictionary<StateFeed, ToldState> Told { get; } = [];

    /// <summary>The components that stream, in the same order on every peer.</summary>
    internal static NetworkBehaviour[] PartsOf(NetworkView view) =>
        [.. view.Object.GetAll<NetworkBehaviour>(alsoInactive: true).Where(one => IsStreaming(one.GetType()))];

    internal byte[]? At(int tick) => this.tick - tick < Remembered ? past[tick % Remembered] : null;

    internal void Write(int tick, Packet state)
    {
        state.Clear();
        foreach (var part in parts)
        {
            var start = state.Length;
            state.PutByte(0);
            try
            {
                if (part != null)
                    part.WriteState(state);
            }
            catch (Exception error)
            {
                Log.Failure($"{part.Object}, {part.GetType().Name}.{nameof(part.WriteState)}", error);
            }
            state.Patch(start, state.Length - start - 1);
        }
        if (state.Length > Largest)
            throw new InvalidOperationException($"The state of {parts[0].Object} has {state.Length} bytes, {Largest} are possible.");

        var isNew = !state.Written.SequenceEqual(Now);
        this.tick = tick;
        if (isNew)
            Version++;
        ref var place = ref past[tick % Remembered];
        if (place.Length != state.Length)
            place = new byte[state.Length];
        state.Written.CopyTo(place);
    }

    static bool IsStreaming(Type type)
    {
        if (!streaming.TryGetValue(type, out var known))
            streaming[type] = known = Overrides(nameof(NetworkBehaviour.WriteState)) || Overrides(nameof(NetworkBehaviour.ReadState));
        return known;

        bool Overrides(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(NetworkBehaviour);
    }
}
