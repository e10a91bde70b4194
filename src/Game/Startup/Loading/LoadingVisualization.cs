using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The oldest sign that something is loading: one word, and dots.</summary>
public sealed class LoadingVisualization : Label
{
    double begun;

    public LoadingVisualization()
    {
        (Name, Dock, Width, Overflow, Style) = ("oldest loading", Dock.Centre, 130, Overflow.Run, Theme.Heading);
        WhileSeen(() => begun = Clock.Real, () => { });
        EachFrame(() => Text = "Loading..."[..(7 + (int)((Clock.Real - begun) / speed) % 4)]);
    }

    /// <summary>Seconds from dot to dot.</summary>
    public float speed { get; init; } = 0.1f;

    [Page("Oldest loading")] static LoadingVisualization Example() => new();
}
