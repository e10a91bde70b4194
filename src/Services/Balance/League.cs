using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A league, counted from 1, and what its packs hold.</summary>
public sealed class League(int number, Json row, Json decks)
{
    public int Number => number;
    public int From { get; } = row["fromPoints"].Int;
    public int To { get; } = row["toPoints"].Int;

    /// <summary>So far a player may fall below it before he leaves it.</summary>
    public int Buffer { get; } = row["buffer"].Int;

    /// <summary>The most that a won match brings.</summary>
    public int MaxPoints { get; } = row["maxTrophies"].Int;

    /// <summary>A lost match costs so many times less.</summary>
    public double Ratio { get; } = row["ratio"].Double;
    public double MoreLoot { get; } = 1 + row["lootIncreaseInPercentage"].Double / 100;

    public Json Deck(string type) => decks[type];
}
