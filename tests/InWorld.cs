using Ruckus.Engine;

// The world is one for each process. Tests of several peers load their own copies of it.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Ruckus.Tests;

/// <summary>A test in a world of its own, empty at the start.</summary>
public abstract class InWorld
{
    protected InWorld() => World.Reset();
}
