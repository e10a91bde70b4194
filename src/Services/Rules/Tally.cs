namespace Ruckus.Services;

/// <summary>How many have how much, so that anybody's place is known without a question to the store.</summary>
sealed class Tally
{
    readonly int[] values, above;

    /// <param name="counts">How many have each value.</param>
    public Tally(IEnumerable<(int Value, int Count)> counts)
    {
        var sorted = counts.OrderByDescending(one => one.Value).ToList();
        (values, above) = ([.. sorted.Select(one => -one.Value)], new int[sorted.Count + 1]);
        for (var i = 0; i < sorted.Count; i++)
            above[i + 1] = above[i] + sorted[i].Count;
    }

    public int All => above[^1];

    /// <summary>So many have more.</summary>
    public int Better(int value) => above[Array.BinarySearch(values, -value) is >= 0 and var found ? found : ~Array.BinarySearch(values, -value)];
}
