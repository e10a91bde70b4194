using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>One kind of thing that can stand in a scene: how it looks and how it moves. Built on first use.</summary>
public sealed class Model(string name, float height, Action<Sculpt> recipe, Func<Clip[]>? moves = null,
    Func<IReadOnlyDictionary<string, Clip>, Machine>? ways = null)
{
    public string Name => name;

    /// <summary>The same, standing on a joint of another figure.</summary>
    internal void Build(Sculpt figure) => recipe(figure);

    /// <summary>From the ground to the top of the head: a health bar goes a little above.</summary>
    public float Height => height;

    /// <summary>
    /// Figures that move are also seen as portraits, so they have one finer version than the rest. A match is seen from some
    /// 25 units away: the version for that keeps every button, with rounder things made of fewer faces.
    /// </summary>
    public Shape Shape => shape.Value;
    readonly Lazy<Shape> shape = new(() =>
    {
        const float hero = 2.2f;
        var size = Math.Clamp(height / hero, 0.5f, 1); // half as tall is as small from half as far
        (float, float)[] inCrowds = size < 0.75f ? [(60 * size, 0.25f)] : [];
        return moves is null
            ? Sculpt.Build(name, recipe, (0, 1), (16 * size, 0.7f), (26 * size, 0.5f), (38 * size, 0.38f))
            : Sculpt.Build(name, recipe,
                [(0, 1.4f), (12 * size, 0.85f), (18 * size, 0.7f), (22 * size, 0.6f), (26 * size, 0.5f), (38 * size, 0.38f), .. inCrowds]);
    });

    /// <summary>Where a part that turns by itself sits on it, such as the gun on a tower.</summary>
    public Vector3 Mount { get; init; }

    /// <summary>The same figure in other colours, with something added.</summary>
    public Model Dressed(string name, (uint From, uint To)[] dyes, Action<Sculpt>? extra) => new(name, height, figure =>
    {
        (figure.Dyes, figure.Fast) = (dyes, Doll.Natural);
        recipe(figure);
        figure.Dyes = [];
        extra?.Invoke(figure);
    }, moves, ways) { Mount = Mount };

    /// <summary>By name: "Idle", "Walk", "Strike", "Strike0b", "Strike1", "Strike2", "Hit", "Die", "Cheer", and for heroes "Touchdown" and "Pass".</summary>
    public IReadOnlyDictionary<string, Clip> Clips => field ??= (moves?.Invoke() ?? []).ToDictionary(clip => clip.Name);

    /// <summary>What an animator plays it with; null for what never moves.</summary>
    public Machine? Machine => field ??= Clips.Count == 0 ? null : (ways ?? Machines.Unit)(Clips);
}
