using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Lets fade what stands between the eye and the one whom the picture is about, and knows who else is hidden.</summary>
sealed class Clearing(Stills stills)
{
    const float faintest = 0.4f, secondsOut = 0.15f, secondsBack = 0.35f, forgottenAfter = 0.5f;

    readonly Dictionary<Figure, float> faded = [];
    readonly List<Hurdle> walls = [];
    readonly HashSet<Figure> inTheWay = [];
    double lookedAt;

    /// <summary>How much is still to be seen of each thing that isn't whole.</summary>
    public IReadOnlyDictionary<Figure, float> Faded => faded;

    /// <param name="moving">All that isn't among the still things: towers, and what hangs on them.</param>
    public void Look(Camera camera, Vector3 eye, List<Seen> moving)
    {
        walls.Clear();
        foreach (var one in moving)
            if (one.Figure.IsWall && Hurdle.Of(one.Figure, one.Place) is { } wall)
                walls.Add(wall);
        inTheWay.Clear();
        if (camera.Subject is { } subject)
            FindBetween(eye, subject, moving);
        Fade();
    }

    /// <summary>Head and feet must be clear. What hides no more than a shoulder stays whole: it may be the town hall.</summary>
    void FindBetween(Vector3 eye, Vector3 subject, List<Seen> moving)
    {
        ReadOnlySpan<Vector3> points = [subject with { Y = subject.Y + 1.3f }, subject with { Y = subject.Y + 0.3f }];
        foreach (var point in points)
        {
            stills.FindBetween(eye, point, inTheWay);
            foreach (var wall in walls)
                if (wall.IsBetween(eye, point))
                    AddWhole(wall.Figure, moving);
        }
    }

    /// <summary>A tower fades with its gun.</summary>
    void AddWhole(Figure wall, List<Seen> moving)
    {
        foreach (var one in moving)
            if (one.Figure.Transform.Parent == wall.Transform.Parent)
                inTheWay.Add(one.Figure);
    }

    void Fade()
    {
        // After a pause, such as a loaded scene, everything is where it belongs at once.
        var passed = Clock.Real - lookedAt > forgottenAfter ? 1 : (float)(Clock.Real - lookedAt);
        lookedAt = Clock.Real;
        foreach (var figure in inTheWay)
            faded[figure] = MathF.Max(faintest, faded.GetValueOrDefault(figure, 1) - passed / secondsOut);
        foreach (var (figure, seen) in faded)
            if (inTheWay.Contains(figure))
                continue;
            else if (figure.IsDestroyed || seen + passed / secondsBack >= 1)
                faded.Remove(figure);
            else
                faded[figure] = seen + passed / secondsBack;
    }

    /// <summary>Whether anything that hasn't faded hides a part of somebody who stands there.</summary>
    public bool Hides(Vector3 eye, Vector3 feet)
    {
        ReadOnlySpan<float> heights = [0.2f, 1.2f, 2.2f];
        foreach (var height in heights)
        {
            var point = feet with { Y = feet.Y + height };
            if (stills.IsBetween(eye, point, faded))
                return true;
            foreach (var wall in walls)
                if (!faded.ContainsKey(wall.Figure) && wall.IsBetween(eye, point))
                    return true;
        }
        return false;
    }
}
