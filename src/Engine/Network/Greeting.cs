using System.Buffers.Binary;

namespace Ruckus.Engine;

/// <summary>
/// The messages of the handshake, each with the client's tag behind its kind:
/// <code>
/// Hello      to the server    made as long as the answer, so that nobody can have others flooded by lying about his address
/// Challenge  to the client    a cookie that only this address gets, and the server's two points
/// Knock      to the server    the cookie, the client's point and, sealed, the values he comes with
/// Reply      to the client    sealed: accepted and his number, or refused and why
/// </code>
/// </summary>
static class Greeting
{
    internal const byte Hello = 11, Challenge = 12, Knock = 13, Reply = 14;

    internal const byte Refused = 0, Accepted = 1;

    /// <summary>Programs that don't speak alike don't hear each other.</summary>
    internal const uint Version = 0x52554302;

    internal const int TagEnd = 9, CookieLength = 16;

    /// <summary>The challenge after the tag: the number of the server's fresh point, the cookie, that point and the lasting one.</summary>
    internal const int ChallengeLength = TagEnd + 1 + CookieLength + Agreement.PointLength * 2;

    /// <summary>The part of a knock that isn't sealed: the same number and cookie, and the client's point.</summary>
    internal const int KnockHead = TagEnd + 1 + CookieLength + Agreement.PointLength;

    internal static ulong TagOf(ReadOnlySpan<byte> greeting) => BinaryPrimitives.ReadUInt64LittleEndian(greeting[1..]);
}
