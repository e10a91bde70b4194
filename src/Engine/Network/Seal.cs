using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// The encryption of a connection (AES-GCM): nobody else can read what is sent, change it or make it up.
/// Each direction has a key of its own, and each datagram a nonce that never comes back.
/// </summary>
sealed class Seal(ReadOnlySpan<byte> ownKey, ReadOnlySpan<byte> theirKey) : IDisposable
{
    /// <summary>So many bytes longer is what was sealed.</summary>
    internal const int Length = 16;

    /// <summary>The number of the first words, before datagrams are counted.</summary>
    internal const long Greeting = -1;

    // One each, because they are used on different threads.
    readonly AesGcm own = new(ownKey, Length), their = new(theirKey, Length);

    /// <summary>Seals all that follows the head. The head can be read by everybody, but not changed.</summary>
    internal void Close(Packet datagram, int head, long number)
    {
        datagram.Put(Length);
        var all = datagram.Whole;
        var secret = all[head..^Length];
        Span<byte> nonce = stackalloc byte[12];
        BinaryPrimitives.WriteInt64LittleEndian(nonce, number);
        own.Encrypt(nonce, secret, secret, all[^Length..], all[..head]);
    }

    /// <summary>Opens what follows the head, into another place. False for what somebody else has sent.</summary>
    internal bool TryOpen(ReadOnlySpan<byte> datagram, int head, long number, Span<byte> into)
    {
        Span<byte> nonce = stackalloc byte[12];
        BinaryPrimitives.WriteInt64LittleEndian(nonce, number);
        try
        {
            their.Decrypt(nonce, datagram[head..^Length], datagram[^Length..], into, datagram[..head]);
            return true;
        }
        catch (Exception error) when (error is CryptographicException or ObjectDisposedException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        own.Dispose();
        their.Dispose();
    }
}
