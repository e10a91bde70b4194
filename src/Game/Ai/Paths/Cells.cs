using System.Numerics;

namespace Ruckus.Game;

/// <summary>Some of the arena's cells, a byte for each: a set of vectors took a megabyte, and most of the time before a match.</summary>
public sealed class Cells
{
    /// <summary>The square of the arena, both edges included.</summary>
    internal const int Start = -80, Size = 160;

    const int side = Size + 1;

    readonly bool[] has = new bool[side * side];

    /// <summary>Cells that a rule chooses.</summary>
    internal static Cells Where(Func<Vector3, bool> isIn)
    {
        var cells = new Cells();
        for (var i = 0; i < cells.has.Length; i++)
            cells.has[i] = isIn(new(Start + i / side, 0, Start + i % side));
        return cells;
    }

    public bool IsEmpty => !has.Contains(true);

    public bool Contains(Vector3 cell) => Number(cell) is >= 0 and var number && has[number];

    /// <summary>What lies outside of the arena is left out.</summary>
    internal void Add(Vector3 cell)
    {
        if (Number(cell) is >= 0 and var number)
            has[number] = true;
    }

    internal bool IsLike(Cells other) => has.AsSpan().SequenceEqual(other.has);

    static int Number(Vector3 cell)
    {
        var (x, z) = ((int)cell.X - Start, (int)cell.Z - Start);
        return x is >= 0 and < side && z is >= 0 and < side ? x * side + z : -1;
    }
}
