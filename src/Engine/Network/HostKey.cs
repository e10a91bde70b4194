using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// The lasting key pair by which a server proves who it is. A client that has heard the <see cref="Public"/> key from somebody
/// it trusts, and gives it when it joins, is sure to talk to that server, and to nobody in between.
/// </summary>
public sealed class HostKey
{
    internal const int SecretLength = 32;

    readonly byte[] point;

    /// <summary>One that nobody has had before.</summary>
    public HostKey() : this(ECDiffieHellman.Create(Agreement.Curve)) { }

    /// <summary>The same for the same secret of 32 random bytes: to keep it, or to have it in common with whoever tells others the public half.</summary>
    public HostKey(ReadOnlySpan<byte> secret) : this(Agreement.PairFrom(secret)) { }

    HostKey(ECDiffieHellman pair)
    {
        (Pair, point) = (pair, Agreement.PointOf(pair));
        Public = new(point);
    }

    public PublicKey Public { get; }

    internal ECDiffieHellman Pair { get; }
    internal ReadOnlySpan<byte> Point => point;
}

/// <summary>The public key of a <see cref="HostKey"/>, as text for a list or a message.</summary>
public readonly record struct PublicKey(string Text)
{
    internal PublicKey(ReadOnlySpan<byte> point) : this(Convert.ToBase64String(point)) { }

    /// <summary>Null for an empty text: nobody has told it.</summary>
    public static PublicKey? From(string text) => text == "" ? null : new(text);

    public override string ToString() => Text;
}
