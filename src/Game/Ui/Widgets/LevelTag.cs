using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A number on a dark pill in the upper left corner: of whatever has a level, and of nothing else.</summary>
public sealed class LevelTag : Label
{
    static readonly Surface pill = new() { Fill = Theme.Ground.With(0.62f), Corner = 11 };

    /// <param name="isSmall">For what is no larger than a button.</param>
    public LevelTag(int level, bool isSmall = false) : base($"{level}")
    {
        (Dock, Position, PassesPointer, Align) = (Dock.TopLeft, isSmall ? new(3, -3) : new(6, -6), true, Align.Centre);
        (MinSize, Padding, Back) = (isSmall ? new(20, 19) : new(28, 26), isSmall ? (5, 0) : (7, 1), isSmall ? pill with { Corner = 9 } : pill);
        Style = Theme.Number with { Size = isSmall ? 14 : 17 };
    }
}
