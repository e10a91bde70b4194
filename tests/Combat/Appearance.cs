using System.Numerics;
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>
/// How something looks, with all its parts: what is on, how large it is, its colours, and whatever else the engine draws it by, but not where it is.
/// It comes out of a pool as it was when it was new.
/// </summary>
sealed class Appearance
{
    static readonly Dictionary<Type, PropertyInfo[]> drawn = [];
    readonly Dictionary<string, (SceneObject Item, double Since)> first = [];
    readonly Dictionary<string, List<object?>> asNew = [];

    /// <summary>What is other than with the first one of this name in its first moments: some of it may be seen a step sooner or later.</summary>
    internal IEnumerable<string> Changes(SceneObject item)
    {
        first.TryAdd(item.Name, (item, Clock.Now));
        var isNew = IsNew(item);
        foreach (var same in item.GetAll<Component>(alsoInactive: true).GroupBy(part => (part.Object.Name, Type: part.GetType())))
            foreach (var (index, part) in same.Index())
                foreach (var (what, now) in Of(part))
                {
                    var name = $"{item.Name}: {what} of the {same.Key.Type.Name} {same.Key.Name}{(index == 0 ? "" : $" {index + 1}")}";
                    if (isNew)
                        asNew[name] = [.. asNew.GetValueOrDefault(name, []), now];
                    else if (asNew.TryGetValue(name, out var known) && !known.Exists(one => IsSame(one, now)))
                        yield return $"{name} was {known[0]} when it was new, and is {now} when it is used again. What one use changes is set anew where the next one begins (OnReused, SetGold), for many end early";
                }
    }

    /// <summary>The first one of its name, in its first moments.</summary>
    internal bool IsNew(SceneObject item) => first.TryGetValue(item.Name, out var one) && one.Item == item && Clock.Now < one.Since + 0.15;

    static IEnumerable<(string What, object? Now)> Of(Component part)
    {
        if (part is Transform place)
        {
            yield return ("IsActive", part.Object.IsActive);
            yield return ("LocalScale", place.LocalScale);
        }
        if (part is not (Figure or Particles or GroundMark or Beam))
            yield break;
        if (!drawn.TryGetValue(part.GetType(), out var known))
            drawn[part.GetType()] = known = [.. part.GetType().GetProperties().Where(one => one.CanWrite && one.PropertyType.IsValueType && one.PropertyType != typeof(Vector2) && one.PropertyType != typeof(Vector3))];
        foreach (var one in known)
            yield return (one.Name, one.GetValue(part));
    }

    static bool IsSame(object? one, object? other)
    {
        const float step = 0.15f;
        return (one, other) switch
        {
            (float a, float b) => MathF.Abs(a - b) < step,
            (Vector3 a, Vector3 b) => Vector3.Distance(a, b) < step,
            (Vector4 a, Vector4 b) => Vector4.Distance(a, b) < step,
            _ => Equals(one, other),
        };
    }
}
