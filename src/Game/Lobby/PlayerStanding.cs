using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// All that the lobby knows of what a player is engaged in. He is told it whenever it has changed, after a lost line and on each way home, so his program
/// shows it and remembers nothing of its own.
/// </summary>
public sealed class PlayerStanding
{
    /// <summary>How far a player is in the cup. Who is called says whether he comes; then he waits for its first round, or plays.</summary>
    public enum InCup { none, listed, called, accepted, playing }

    /// <summary>Whom he has called, or with whom he is a pair.</summary>
    public LobbyPlayerInfo? partner;

    /// <summary>He has called the other one, who has come; each is ready for their match.</summary>
    public bool isOwner, isTogether, isReady, isPartnerReady;

    /// <summary>He has a place in the queue, or a seat in a room whose match isn't over.</summary>
    public bool isAwaited;
    public InCup cup;

    /// <summary>Until the call comes, or is over.</summary>
    public int seconds;

    /// <summary>His pair and the cup are as they were. The seconds run by themselves.</summary>
    internal bool IsLike(PlayerStanding other) => Facts == other.Facts;
    (int?, bool, bool, bool, bool, InCup) Facts => (partner?.playerID, isOwner, isTogether, isReady, isPartnerReady, cup);

    public static void Write(Packet packet, PlayerStanding standing)
    {
        packet.Write(standing.partner is not null);
        if (standing.partner is { } partner)
            LobbyPlayerInfo.WriteLobbyPlayerInfo(packet, partner);
        packet.Write(standing.isOwner);
        packet.Write(standing.isTogether);
        packet.Write(standing.isReady);
        packet.Write(standing.isPartnerReady);
        packet.Write(standing.isAwaited);
        packet.Write(standing.cup);
        packet.Write(standing.seconds);
    }

    /// <summary>Initialisers run in the order they are written, which is the order on the wire.</summary>
    public static PlayerStanding Read(Packet packet) => new()
    {
        partner = packet.Read<bool>() ? LobbyPlayerInfo.ReadLobbyPlayerInfo(packet) : null,
        isOwner = packet.Read<bool>(),
        isTogether = packet.Read<bool>(),
        isReady = packet.Read<bool>(),
        isPartnerReady = packet.Read<bool>(),
        isAwaited = packet.Read<bool>(),
        cup = packet.Read<InCup>(),
        seconds = packet.Read<int>(),
    };
}
