using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Ruckus.App;

/// <summary>What leads to the services is often typed without its beginning or end.</summary>
public static class TypedAddress
{
    const string afterScheme = "://";

    internal static Uri? Read(string typed) =>
        Uri.TryCreate($"{(typed.Contains(afterScheme) ? "" : "http://")}{typed.TrimEnd('/')}/", UriKind.Absolute, out var address)
            && address.Scheme is "http" or "https" ? address : null;

    /// <summary>Where nobody has said whether there is a certificate, the services are asked. Whether it is a good one shows when they are spoken to.</summary>
    public static async Task<Uri?> Find(string typed)
    {
        var plain = Read(typed)!;
        if (typed.Contains(afterScheme))
            return plain;
        var secure = new Uri($"https{plain.AbsoluteUri[plain.Scheme.Length..]}");
        try
        {
            using var time = new CancellationTokenSource(TimeSpan.FromSeconds(5));
            using var line = new TcpClient();
            await line.ConnectAsync(secure.Host, secure.Port, time.Token);
            await using var talk = new SslStream(line.GetStream());
            await talk.AuthenticateAsClientAsync(new() { TargetHost = secure.Host, RemoteCertificateValidationCallback = (_, _, _, _) => true }, time.Token);
            return secure;
        }
        catch (Exception error) when (error is SocketException or IOException or AuthenticationException or OperationCanceledException)
        {
            return plain;
        }
    }
}
