using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>How this process keeps its connections, and a bad line on purpose, to see how the game bears it. Holds for all that it sends.</summary>
public static class NetworkSettings
{
    /// <summary>Bytes a second; 0 is no limit.</summary>
    public static float MaxBandwidth { get; set; } = Stored(0);

    /// <summary>From 0 to 1.</summary>
    public static float ChanceOfLoss { get; set; } = Stored(0);
    public static float ChanceOfDuplicates { get; set; } = Stored(0);

    /// <summary>Milliseconds one way. Between two different values datagrams overtake each other.</summary>
    public static float MinLatency { get; set; } = Stored(0);
    public static float MaxLatency { get; set; } = Stored(0);

    /// <summary>Seconds.</summary>
    public static float TimeBetweenPings { get; set; } = Stored(1);
    public static float HandshakeRetryDelay { get; set; } = Stored(0.5f);
    public static int HandshakeRetriesMaxCount { get; set; } = (int)Stored(10);

    /// <summary>Where the bad line takes its chances from.</summary>
    public static int Seed { get; set; } = 1;

    /// <summary>Makes them hold for the next runs too.</summary>
    public static void Save()
    {
        Store(MaxBandwidth);
        Store(ChanceOfLoss);
        Store(ChanceOfDuplicates);
        Store(MinLatency);
        Store(MaxLatency);
        Store(TimeBetweenPings);
        Store(HandshakeRetryDelay);
        Store(HandshakeRetriesMaxCount);
        Preferences.Save();
    }

    static float Stored(float otherwise, [CallerMemberName] string name = "") => Preferences.GetFloat("Network" + name, otherwise);
    static void Store(float value, [CallerArgumentExpression(nameof(value))] string name = "") => Preferences.SetFloat("Network" + name, value);
}
