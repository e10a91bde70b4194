using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// Writes one clip. Times are shares of its length, so that a move keeps its rhythm at any pace;
/// turns are told from the figure's stance, so that it starts and ends in it.
/// </summary>
sealed class Score(string name, float length, IReadOnlyDictionary<string, Vector3> stance, bool loops = false)
{
    readonly List<Track> tracks = [];
    readonly List<ClipEvent> events = [];

    public Score Turn(string joint, params (float At, float X, float Y, float Z)[] keys) =>
        Move(joint, Array.ConvertAll(keys, key => (key.At, new Vector3(key.X, key.Y, key.Z), Vector3.Zero, 1f)));

    /// <summary>Turns, moves and squashes: a height above 1 makes the part taller and thinner, 0 makes it vanish.</summary>
    public Score Move(string joint, params (float At, Vector3 Turn, Vector3 Shift, float Tall)[] keys)
    {
        var rest = stance.GetValueOrDefault(joint);
        tracks.Add(new(joint, Array.ConvertAll(keys, key => new PoseKey(key.At * length, rest + key.Turn, key.Shift,
            key.Tall == 1 ? null : Squash(key.Tall)))));
        return this;
    }

    /// <summary>Makes a part larger or smaller as a whole.</summary>
    public Score Size(string joint, params (float At, float Size)[] keys)
    {
        tracks.Add(new(joint, Array.ConvertAll(keys, key => new PoseKey(key.At * length, stance.GetValueOrDefault(joint),
            default, new Vector3(MathF.Max(key.Size, 0.001f))))));
        return this;
    }

    static Vector3 Squash(float tall) => tall <= 0 ? new(0.001f) : new(1 / MathF.Sqrt(tall), tall, 1 / MathF.Sqrt(tall));

    /// <summary>Leaves the stance for these turns, told from the joint's rest, and comes back to it at the end.</summary>
    public Score Reach(string joint, params (float At, float X, float Y, float Z)[] keys)
    {
        var rest = stance.GetValueOrDefault(joint);
        var whole = new PoseKey[keys.Length + 2];
        for (var i = 0; i < keys.Length; i++)
            whole[i + 1] = new(keys[i].At * length, new(keys[i].X, keys[i].Y, keys[i].Z));
        whole[0] = new(0, rest);
        whole[^1] = new(length, rest);
        tracks.Add(new(joint, whole));
        return this;
    }

    public Score Say(float at, string what, int value = 0)
    {
        events.Add(new(at * length, what, value));
        return this;
    }

    /// <summary>The moment a weapon fires, and the one that frees its owner for the next order.</summary>
    public Score Fires(int slot, float at, float free = 0.92f) => Say(at, "fireWeapon", slot).Say(at, "showHit", slot).Say(free, "weaponUnlock", slot);

    public Clip End(Vector3 rootMotion = default)
    {
        foreach (var (joint, turn) in stance)
            if (!tracks.Exists(track => track.Joint == joint))
                tracks.Add(new(joint, new PoseKey(0, turn)));
        return new() { Name = name, Length = length, Loops = loops, RootMotion = rootMotion, Events = [.. events], Tracks = [.. tracks] };
    }
}
