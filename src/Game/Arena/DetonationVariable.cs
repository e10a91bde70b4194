namespace Ruckus.Game;

/// <summary>Times of the bomb waves in seconds.</summary>
public static class DetonationVariable
{
    /// <summary>From the end of a wave to the next.</summary>
    public static int DetonationPeriod => GameVars.DETONATIONPERIOD;

    /// <summary>Before the first wave.</summary>
    public static int DetonationDelay => GameVars.DETONATIONDELAY;

    /// <summary>What the second bomb has left once the first went off.</summary>
    public static int DetonationTime => GameVars.DETONATIONTIME;
}
