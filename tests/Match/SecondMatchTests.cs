using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Whatever was played before, a match, a lesson and a battle are as the first ones in the program's life. All that the game knows is compared at the same second of both:
/// its settings, who listens, and everything that stands there, to the last button.
/// </summary>
public sealed class SecondMatchTests : InWorld
{
    /// <summary>These go on from one match to the next: clocks and counts, whose turn it is among tips, and what pages and lessons set for themselves each time.</summary>
    static readonly string[] goOn =
    [
        "Clock.", "ObjectActor.started", "GameVars.numberOfGames", "UIMissionTip.index", "Pointers.<DragThreshold>", "GameVars.hero4DEBUG",
        "GameVars.stat_start_time",
    ];

    const string now = "Clock.now", real = "Clock.real";

    /// <summary>A match, a lesson and a battle, and all of them once more in another order.</summary>
    [Fact]
    public void What_is_played_later_is_as_the_first_time()
    {
        TestMatch.Prepare();
        Scenes.Register("home", () => { });
        LevelOne.Register();
        BattleScene.Register();
        string[] kinds = [Arena3Lanes.Name, LevelOne.Name, BattleScene.Name];
        var first = kinds.ToDictionary(kind => kind, Play);
        Found.Nothing(kinds.Reverse().SelectMany(kind => Differences(first[kind], Play(kind)).Select(one =>
            $"{kind}, played again after others: {one}. Nothing has set it back, so who has played before has another match. What is meant to go on stands in {nameof(goOn)}")));
    }

    static Dictionary<string, object?> Play(string kind)
    {
        Visit("home", 1);
        (GameVars.wUI, GameVars.DEBUG, GameVars.gameMode) = (true, true, GameModeType.casual);
        Chance.Seed(1);
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        LocalMatch.FillWithBots();
        Visit(kind);
        var found = new Dictionary<string, object?> { [now] = Clock.Now, [real] = Clock.Real };
        foreach (var field in Settings.All)
            Add(found, $"{field.DeclaringType!.Name}.{field.Name}", field.GetValue(null), deep: 2);
        foreach (var root in World.Roots)
            Add(found, root);
        return found;
    }

    static void Visit(string scene, double seconds = 12)
    {
        Scenes.Load(scene);
        World.Run(seconds);
    }

    static void Add(Dictionary<string, object?> found, SceneObject one, string path = "")
    {
        var number = 0;
        while (!found.TryAdd($"{path}/{one.Name}{number}", one.IsActive))
            number++;
        path = $"{path}/{one.Name}{number}";
        foreach (var component in one.Components)
            AddFields(found, $"{path} {component.GetType().Name}", component, deep: 2);
        foreach (var child in one.Transform.Children)
            Add(found, child.Object, path);
    }

    static void Add(Dictionary<string, object?> found, string path, object? value, int deep)
    {
        if (value is EngineObject other)
            found[path] = other.IsDestroyed ? null : other.GetType().Name;
        else if (value is Delegate call)
            found[path] = string.Join(' ', call.GetInvocationList().Select(one => one.Method.Name).Order());
        else if (value is null or string or Vector3 || value.GetType() is { IsPrimitive: true } or { IsEnum: true })
            found[path] = value;
        else if (deep > 0 && value is IList list)
            foreach (var (number, one) in list.Cast<object?>().Take(50).Index())
                Add(found, $"{path}[{number}]", one, deep - 1);
        else if (deep > 0)
            AddFields(found, path, value, deep - 1);
    }

    static void AddFields(Dictionary<string, object?> found, string path, object value, int deep)
    {
        for (var type = value.GetType(); type?.Namespace == typeof(GameVars).Namespace; type = type!.BaseType)
            foreach (var field in type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                Add(found, $"{path}.{field.Name}", field.GetValue(value), deep);
    }

    static IEnumerable<string> Differences(Dictionary<string, object?> first, Dictionary<string, object?> later)
    {
        double[] passed = [Passed(now), Passed(real)];
        return from key in first.Keys.Union(later.Keys)
               let was = first.GetValueOrDefault(key, "nothing")
               let then = later.GetValueOrDefault(key, "nothing")
               where !Equals(was, then) && !IsTime(was, then, passed) && !goOn.Any(key.StartsWith) && !key.EndsWith(".myID")
               select $"{key} was {was} the first time, and is {then}";

        double Passed(string clock) => (double)later[clock]! - (double)first[clock]!;
    }

    /// <summary>Times go with the clock, and grow less exact with it.</summary>
    static bool IsTime(object? was, object? then, double[] passed)
    {
        if (was is Vector3 a && then is Vector3 b)
            return Vector3.Distance(a, b) < 0.01f;
        if (was is not (float or double or int) || then is not (float or double or int))
            return false;
        var more = Math.Abs(Convert.ToDouble(then, CultureInfo.InvariantCulture) - Convert.ToDouble(was, CultureInfo.InvariantCulture));
        return Array.Exists(passed, time => Math.Abs(more - time) < 1) || was is not int && more < 0.01;
    }
}
