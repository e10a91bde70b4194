using Ruckus.Engine;

namespace Ruckus.Game;

// A bad line on purpose. Everybody may read how it is set.
static partial class CommandLine
{
    static string setMaxBandwidth(string[] words)
    {
        if (MayChange(words, out var number))
            NetworkSettings.MaxBandwidth = number;
        return Told("Maximum Bandwidth", NetworkSettings.MaxBandwidth);
    }

    static string setPacketLoss(string[] words)
    {
        if (MayChange(words, out var number, most: 1))
            NetworkSettings.ChanceOfLoss = number;
        return Told("Chance of Loss", NetworkSettings.ChanceOfLoss);
    }

    static string setPacketDuplicates(string[] words)
    {
        if (MayChange(words, out var number, most: 1))
            NetworkSettings.ChanceOfDuplicates = number;
        return Told("Chance of Duplicates", NetworkSettings.ChanceOfDuplicates);
    }

    static string setNetworkLatency(string[] words)
    {
        if (MayChange(words, out var number))
            NetworkSettings.MinLatency = NetworkSettings.MaxLatency = number;
        return Told("Network delay", NetworkSettings.MaxLatency);
    }

    static string timeBetweenPings(string[] words)
    {
        if (MayChange(words, out var number))
            NetworkSettings.TimeBetweenPings = number;
        return Told("Time Between Pings", NetworkSettings.TimeBetweenPings);
    }

    static string handshakeRetryDelay(string[] words)
    {
        if (MayChange(words, out var number))
            NetworkSettings.HandshakeRetryDelay = number;
        return Told("Handshake Retry Delay", NetworkSettings.HandshakeRetryDelay);
    }

    static string handshakeRetriesMaxCount(string[] words)
    {
        if (MayChange(words, out _) && IsWhole(words, out var count))
            NetworkSettings.HandshakeRetriesMaxCount = count;
        return Told("Handshake Retries Max Count", NetworkSettings.HandshakeRetriesMaxCount);
    }

    /// <summary>A chance of 10 would be a dead line, also after the next start.</summary>
    static bool MayChange(string[] words, out float number, float most = float.MaxValue) =>
        IsNumber(words, out number) && number >= 0 && number <= most && AccountUserLoginData.IsVipOrAdmin;

    /// <summary>The next start has them too.</summary>
    static string Told(string what, float value)
    {
        if (AccountUserLoginData.IsVipOrAdmin)
            NetworkSettings.Save();
        return $"{what} is set to: {Write(value)}\n\n";
    }
}
