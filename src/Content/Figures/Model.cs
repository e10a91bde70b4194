using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>One kind of thing that can stand in a scene: how it looks and how it moves. Built on first use.</summary>
public sealed class Model(string name, float height, Action<Sculpt> recipe, Func<Clip[]>? moves = null)
{
    readonly Lazy<Shape> shape = new(() => Sculpt.Build(name, recipe));
    readonly Lazy<Dictionary<string, Clip>> clips = new(() => (moves?.Invoke() ?? []).ToDictionary(clip => clip.Name));

    public string Name => name;

    /// <summary>From the ground to the top of the head: a health bar goes a little above.</summary>
    public float Height => height;
    public Shape Shape => shape.Value;

    /// <summary>By name: "Idle", "Walk", "Strike", "Strike0b", "Strike1", "Strike2", "Hit", "Die", "Cheer", and for heroes "Touchdown" and "Pass".</summary>
    public IReadOnlyDictionary<string, Clip> Clips => clips.Value;
}
