using System.Net;

namespace Ruckus.Engine;

/// <summary>A client in the middle of the handshake, who has proved his address to the <see cref="Door"/>.</summary>
sealed class Visitor(ulong tag, SocketAddress address)
{
    volatile byte[]? reply;

    internal ulong Tag => tag;
    internal SocketAddress Address => address;

    /// <summary>What he has said, until it is his turn.</summary>
    internal byte[] Knock { get; set; } = [];
    internal double KnockedAt { get; set; }
    internal Door.KeyPeriod? Period { get; init; }

    /// <summary>What he comes with, until he is answered.</summary>
    internal byte[] Values { get; set; } = [];
    internal Seal? Seal { get; set; }

    /// <summary>He gets it as often as he asks.</summary>
    internal byte[]? Reply => reply;

    internal void Answer(byte[] with)
    {
        reply = with;
        (Values, Seal) = ([], null);
    }
}
