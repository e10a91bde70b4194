using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What heroes do outside of a match, made from their own way of standing.</summary>
static class Postures
{
    static readonly Dictionary<(string, Model), Machine> made = [];

    /// <summary>Both hands on the bar of a glider, the legs in the wind.</summary>
    public static Machine Hanging(Model model) => Make("Hang", model, 1.9f,
        Sway("ArmR", new(-172, 0, 10), new(2, 0, 0)), Sway("ArmL", new(-172, 0, -10), new(2, 0, 0)),
        Sway("HandR", new(-14, 0, 0), default), Sway("HandL", new(-14, 0, 0), default),
        Sway("LegR", new(26, 0, 4), new(16, 0, 0)), Sway("LegL", new(18, 0, -4), new(-16, 0, 0)),
            Sway("Root", new(8, 0, 0), new(3, 0, 3)), Sway("Head", new(-10, 0, 0), new(2, 5, 0)));

    /// <summary>Lost: the head hangs, and a foot scrapes the ground.</summary>
    public static Machine Sulking(Model model) => Make("Sulk", model, 3.4f,
        Sway("Head", new(27, 0, 0), new(3, 13, 0)), Sway("Body", new(9, 0, 0), new(2, 0, 0)),
        Sway("ArmR", new(8, 0, 7), new(3, 0, 0)), Sway("ArmL", new(8, 0, -7), new(3, 0, 0)),
        Sway("HandR", new(-8, 0, 0), default), Sway("HandL", new(-8, 0, 0), default),
        new("LegR", new(0, default), new(0.5f, default), new(0.9f, new(-22, 0, 0)), new(1.25f, new(14, 0, 0)),
            new(1.6f, new(-22, 0, 0)), new(1.95f, default), new(3.4f, default)));

    static Machine Make(string name, Model model, float length, params Track[] own)
    {
        if (made.TryGetValue((name, model), out var known))
            return known;
        var idle = model.Clips["Idle"];
        var clip = new Clip
        {
            Name = name, Length = length, Loops = true,
            Tracks = [.. idle.Tracks.Where(track => !own.Any(other => other.Joint == track.Joint)),
                .. own.Select(track => track with { Keys = [.. track.Keys.Select(key =>
                key with { At = key.At * (track.Keys[^1].At > 1 ? 1 : length) })] })],
        };
        return made[(name, model)] = new() { States = [new(name, clip)] };
    }

    /// <summary>There and back about a turn, in shares of the clip.</summary>
    static Track Sway(string joint, Vector3 turn, Vector3 by) => new(joint, new(0, turn - by), new(0.5f, turn + by), new(1, turn - by));
}
