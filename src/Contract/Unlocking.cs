namespace Ruckus;

/// <summary>When a unit of the auto-battler opens.</summary>
public static class Unlocking
{
    /// <summary>Smaller thresholds count matches, the others levels of the account.</summary>
    const int firstLevel = 3;

    public static bool IsOpen(int threshold, int matches, int accountLevel) => (threshold is >= 0 and < firstLevel ? matches : accountLevel) >= threshold;
}
