using System.Security.Cryptography;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// The key exchange (Diffie-Hellman over an elliptic curve): two who have never met agree on keys
/// that no listener learns. Each sends a public key, "point", that it has made for this occasion;
/// the server's lasting one is mixed in, so that nobody else can answer in its name.
/// </summary>
static class Agreement
{
    /// <summary>A point has so many bytes.</summary>
    internal const int PointLength = 64;
    const int KeyLength = 32;

    internal static readonly ECCurve Curve = ECCurve.NamedCurves.nistP256;

    internal static byte[] PointOf(ECDiffieHellman pair) => pair.ExportParameters(false).Q is var point ? [.. point.X!, .. point.Y!] : [];

    internal static ECDiffieHellman PairFrom(ReadOnlySpan<byte> secret)
    {
        if (secret.Length != HostKey.SecretLength)
            throw new ArgumentException($"A secret has {HostKey.SecretLength} bytes, not {secret.Length}.");
        var number = SHA256.HashData(secret);
        number[0] &= 127; // surely below the order of the curve
        return ECDiffieHellman.Create(new ECParameters { Curve = Curve, D = number });
    }

    internal static Seal ForClient(ECDiffieHellman own, ReadOnlySpan<byte> fresh, ReadOnlySpan<byte> lasting)
    {
        byte[] shared = [.. Share(own, fresh), .. Share(own, lasting)];
        var keys = Keys(shared, PointOf(own), fresh, lasting);
        return new(keys.AsSpan(0, KeyLength), keys.AsSpan(KeyLength));
    }

    /// <summary>Throws a <see cref="CryptographicException"/> when the client's point is none.</summary>
    internal static Seal ForServer(ReadOnlySpan<byte> client, ECDiffieHellman fresh, ReadOnlySpan<byte> freshPoint, HostKey lasting)
    {
        byte[] shared = [.. Share(fresh, client), .. Share(lasting.Pair, client)];
        var keys = Keys(shared, client, freshPoint, lasting.Point);
        return new(keys.AsSpan(KeyLength), keys.AsSpan(0, KeyLength));
    }

    /// <summary>By it this server knows who comes again. No other one learns anything that serves there.</summary>
    internal static string NameFor(ReadOnlySpan<byte> lasting, string secret) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), lasting));

    static byte[] Share(ECDiffieHellman own, ReadOnlySpan<byte> their)
    {
        var point = new ECPoint { X = their[..(PointLength / 2)].ToArray(), Y = their[(PointLength / 2)..].ToArray() };
        using var other = ECDiffieHellman.Create(new ECParameters { Curve = Curve, Q = point });
        using var open = other.PublicKey;
        return own.DeriveKeyFromHash(open, HashAlgorithmName.SHA256);
    }

    /// <summary>The client's key, then the server's.</summary>
    static byte[] Keys(byte[] shared, ReadOnlySpan<byte> client, ReadOnlySpan<byte> fresh, ReadOnlySpan<byte> lasting) =>
        HKDF.DeriveKey(HashAlgorithmName.SHA256, shared, KeyLength * 2, info: [.. "Ruckus"u8, .. client, .. fresh, .. lasting]);
}
