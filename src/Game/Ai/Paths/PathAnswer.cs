using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A way that is being searched for. Nobody may see it before it is due, or a match would hang on the machine's speed.</summary>
public sealed class PathAnswer(SideWork<Path<Vector3>?> search)
{
    const int stepsToAnswer = 6;

    readonly int due = Clock.Steps + stepsToAnswer;

    public bool IsDue => Clock.Steps >= due;

    public Path<Vector3>? Path => search.Result;
}
