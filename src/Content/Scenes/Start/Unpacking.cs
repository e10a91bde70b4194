using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The town comes out of its box: first the meadow is rolled out, then part by part, from the hills to the square.</summary>
sealed class Unpacking : Component
{
    const float apart = 0.035f, grows = 0.45f, pace = 0.4f, least = 0.02f;

    /// <summary>What lies in one patch of this size is drawn as one; so many of them at a time don't hold the window.</summary>
    const float patch = 20;
    const int atOnce = 6;

    readonly Queue<SceneObject[]> meadow = [];
    readonly List<(SceneObject Thing, Vector3 Size, Figure? Still, double From)> growing = [];
    (SceneObject Thing, Vector3 Size)[][] parts = [];
    int next;
    double nextAt;

    /// <summary>So many parts may stand.</summary>
    public int Goal { get; set; }

    /// <summary>Takes everything away but the hills.</summary>
    public void Pack(int count)
    {
        SceneObject[] all = [.. Object.Transform.Children.Select(child => child.Object).Where(thing => thing.Name is not ("soil" or "hill"))];
        var ground = all.Where(thing => thing.Name == "floor")
            .GroupBy(thing => (MathF.Floor(thing.Transform.Position.X / patch), MathF.Floor(thing.Transform.Position.Z / patch)));
        foreach (var piece in ground.OrderBy(piece => MathF.Abs(piece.Key.Item1 + 0.5f) + MathF.Abs(piece.Key.Item2 + 0.5f)))
            meadow.Enqueue([.. piece]);
        var things = all.Where(thing => thing.Name != "floor").OrderByDescending(thing => thing.Transform.Position.Z)
            .Select(thing => (thing, thing.Transform.LocalScale)).ToArray();
        parts = [.. Enumerable.Range(0, count).Select(part => things[(things.Length * part / count)..(things.Length * (part + 1) / count)])];
        foreach (var thing in all)
            thing.SetActive(false);
        foreach (var (thing, size) in things)
            thing.Transform.LocalScale = size * least; // or the first picture of it would show it in full
    }

    /// <summary>To be called with each picture.</summary>
    public void RollOut()
    {
        for (var i = 0; i < atOnce && meadow.TryDequeue(out var piece); i++)
            foreach (var floor in piece)
                floor.SetActive(true);
    }

    protected override void Step()
    {
        base.Step();
        if (next < Math.Min(Goal, parts.Length) && Clock.Now >= nextAt)
        {
            foreach (var (number, (thing, size)) in parts[next++].OrderBy(one => one.Thing.Transform.Position.X).Index())
                growing.Add((thing, size, thing.GetInChildren<Figure>(alsoInactive: true) is { IsStill: true } still ? still : null,
                    Clock.Now + number * apart));
            nextAt = Clock.Now + pace;
        }
        for (var i = growing.Count - 1; i >= 0; i--)
        {
            var (thing, size, still, from) = growing[i];
            var share = (float)(Clock.Now - from) / grows;
            if (share < 0)
                continue;
            still?.IsStill = share >= 1;
            thing.Transform.LocalScale = size * (share >= 1 ? 1 : Math.Max(least, Motion.Eased(share, Ease.Overshoot)));
            thing.SetActive(true);
            if (share >= 1)
                growing.RemoveAt(i);
        }
    }
}
