using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>By what players know that they are at the right address. Its files may be replaced while they play.</summary>
sealed class Certificate
{
    readonly ServiceSettings settings;
    string written;

    /// <exception cref="IOException">It can't be used.</exception>
    public Certificate(ServiceSettings settings)
    {
        this.settings = settings;
        written = Written;
        Chain = Read();
    }

    /// <summary>With those that vouch for it.</summary>
    public SslStreamCertificateContext Chain { get; private set; }

    public string Print => Chain.TargetCertificate.GetCertHashString(HashAlgorithmName.SHA256);

    public IEnumerable<string> Names => Chain.TargetCertificate.Extensions.OfType<X509SubjectAlternativeNameExtension>().FirstOrDefault() is { } names
        ? names.EnumerateDnsNames().Where(name => !name.StartsWith('*')).Concat(names.EnumerateIPAddresses().Select(number => $"{number}"))
        : [];

    string KeyFile => settings.CertificateKey is "" ? settings.Certificate : settings.CertificateKey;

    /// <summary>What the files hold, and not when they were saved: they may be links to others.</summary>
    string Written
    {
        get
        {
            try
            {
                return string.Concat(new[] { settings.Certificate, KeyFile }.Select(file => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)))));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return error.Message;
            }
        }
    }

    /// <summary>Whoever connects from now on gets the new one, if there is one that can be used.</summary>
    public void Look()
    {
        if (Written is var now && now == written)
            return;
        written = now;
        try
        {
            Chain = Read();
            Log.Info($"There is a new certificate, which runs out on {Chain.TargetCertificate.NotAfter:yyyy-MM-dd}.");
        }
        catch (IOException error)
        {
            Log.Warning($"The certificate stays as it was: {error.Message}"); // its key may follow in a moment
        }
    }

    SslStreamCertificateContext Read()
    {
        var file = settings.Certificate;
        X509Certificate2Collection all = [];
        try
        {
            if (!File.ReadAllText(file).Contains("-----BEGIN"))
                all.Add(X509CertificateLoader.LoadPkcs12FromFile(file, settings.CertificatePassword));
            else
            {
                all.ImportFromPemFile(file);
                using var own = settings.CertificatePassword is "" ? X509Certificate2.CreateFromPemFile(file, KeyFile)
                    : X509Certificate2.CreateFromEncryptedPemFile(file, settings.CertificatePassword, KeyFile);
                // Windows takes no key that only stands in memory.
                all[0] = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), null);
            }
        }
        catch (Exception error) when (error is CryptographicException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            throw new IOException($"The certificate {file} can't be used: {error.Message} It takes a .pfx file, or a .pem file with its key in it "
                + "or in the file of --certificate-key; \"certificatePassword\" in services.json opens them.", error);
        }
        if (all[0].NotAfter is var end && end < DateTime.Now)
            throw new IOException($"The certificate {file} has run out on {end:yyyy-MM-dd}: no player's computer trusts it any more. It takes a new one.");
        return SslStreamCertificateContext.Create(all[0], all);
    }
}
