using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a hero's story has come: a star for every fifth of its 25 levels.</summary>
public sealed class PlayerProfileHeroProgress : Row
{
    const int levels = 25, perStar = 5;

    public PlayerProfileHeroProgress(int level)
    {
        (Gap, PassesPointer) = (10, true);
        Children = [new Stars(level / perStar, levels / perStar, ranks: 1, size: 22), new Label($"{level} / {levels}") { Style = Theme.Number with { Size = 18 } }];
    }

    [Page("Progress of a hero")] static Element Example() => new Column { Dock = Dock.Centre, Gap = 12, Children = [.. new[] { 4, 12, 25 }.Select(level => new PlayerProfileHeroProgress(level))] };
}
