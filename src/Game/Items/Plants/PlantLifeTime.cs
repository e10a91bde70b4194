namespace Ruckus.Game;

/// <summary>Whether a plant still lives after so many seconds.</summary>
public abstract class PlantLifeTime
{
    public abstract bool CalculateLifeTime(int seconds);
}

public sealed class PlantLifeTimePermanent : PlantLifeTime
{
    public override bool CalculateLifeTime(int seconds) => true;
}

public sealed class PlantLifeTimeSeconds : PlantLifeTime
{
    int passed;

    public int MaxTime { get; set; } = 10;
    public int CurrentTime => MaxTime - passed;

    /// <summary>The last second counts in full.</summary>
    public override bool CalculateLifeTime(int seconds) => MaxTime >= (passed = seconds);

    public void RefreshDuration() => MaxTime += passed;
}
