using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>How this process keeps its connections, and a bad line on purpose, to see how the game bears it. Holds for all that it sends.</summary>
public static class NetworkSettings
{
    /// <summary>Bytes a second; 0 is no limit.</summary>
    public static float MaxBandwidth { get; set; }

    /// <summary>From 0 to 1.</summary>
    public static float ChanceOfLoss { get; set; }
    public static float ChanceOfDuplicates { get; set; }

    /// <summary>Milliseconds one way. Between two different values datagrams overtake each other.</summary>
    public static float MinLatency { get; set; }
    public static float MaxLatency { get; set; }

    /// <summary>Seconds.</summary>
    public static float TimeBetweenPings { get; set; } = 1;
    public static float HandshakeRetryDelay { get; set; } = 0.5f;
    public static int HandshakeRetriesMaxCount { get; set; } = 10;

    /// <summary>Where the bad line takes its chances from.</summary>
    public static int Seed { get; set; } = 1;

    /// <summary>As they were saved, or as they are. For a player's own program: lobby and rooms of the same folder keep a good line.</summary>
    public static void Load()
    {
        MaxBandwidth = Stored(0, nameof(MaxBandwidth));
        ChanceOfLoss = Stored(0, nameof(ChanceOfLoss));
        ChanceOfDuplicates = Stored(0, nameof(ChanceOfDuplicates));
        MinLatency = Stored(0, nameof(MinLatency));
        MaxLatency = Stored(0, nameof(MaxLatency));
        TimeBetweenPings = Stored(TimeBetweenPings, nameof(TimeBetweenPings));
        HandshakeRetryDelay = Stored(HandshakeRetryDelay, nameof(HandshakeRetryDelay));
        HandshakeRetriesMaxCount = (int)Stored(HandshakeRetriesMaxCount, nameof(HandshakeRetriesMaxCount));
    }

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

    static float Stored(float otherwise, string name) => Preferences.GetFloat("Network" + name, otherwise);
    static void Store(float value, [CallerArgumentExpression(nameof(value))] string name = "") => Preferences.SetFloat("Network" + name, value);
}
