using System.Numerics;

namespace Ruckus.Engine;

/// <summary>One moment of a joint: how far it has turned (degrees), moved and stretched from its rest.</summary>
public readonly record struct PoseKey(float At, Vector3 Turn, Vector3 Shift = default, Vector3? Stretch = null);

public sealed record Track(string Joint, params PoseKey[] Keys);

/// <summary>Something that happens when a clip reaches a time, such as "fireWeapon" with a weapon slot.</summary>
public sealed record ClipEvent(float At, string Name, int Value = 0);

/// <summary>
/// A movement as data. Length, events and root motion count on every peer, also where nothing is drawn;
/// the tracks only matter to the eye.
/// </summary>
public sealed class Clip
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loops { get; init; }

    /// <summary>How far the clip carries its object in a second, at speed 1.</summary>
    public Vector3 RootMotion { get; init; }

    /// <summary>Kept in the order of their times.</summary>
    public ClipEvent[] Events { get; init => field = InOrder(value); } = [];
    public Track[] Tracks { get; init; } = [];

    /// <summary>
    /// Moves what has no joints, such as an element of the interface or a camera:
    /// gets the clip's object and how much of the clip has played, 0 to 1.
    /// </summary>
    public Action<SceneObject, float>? Moves { get; init; }

    static ClipEvent[] InOrder(ClipEvent[] events)
    {
        ClipEvent[] sorted = [.. events];
        for (var i = 1; i < sorted.Length; i++)
            for (var at = i; at > 0 && sorted[at - 1].At > sorted[at].At; at--)
                (sorted[at - 1], sorted[at]) = (sorted[at], sorted[at - 1]);
        return sorted;
    }

    (Joint[]? Joints, int[] Bones) bound;

    /// <summary>The number of each track's joint in a figure, -1 where it has none; remembered for the last figure asked about.</summary>
    internal int[] BonesIn(Joint[] joints)
    {
        if (bound.Joints != joints)
            bound = (joints, Array.ConvertAll(Tracks, track => Array.FindIndex(joints, joint => joint.Name == track.Joint)));
        return bound.Bones;
    }
}
