using System.Net;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>By it services know this installation again. It is made once, and each operator sees another one: none can log in elsewhere as his visitors.</summary>
public static class DeviceSecret
{
    /// <summary>What older installations have made. They show it everywhere, or they would lose their accounts.</summary>
    const string olderKey = "DEVICE";

    const string secretKey = "DEVICE_ROOT", operatorsKey = "OPERATORS";
    const int length = 32, mostOperators = 20;

    /// <summary>The others come from it, and it goes nowhere itself.</summary>
    internal static string Own
    {
        get
        {
            if ((Older ?? Known(secretKey)) is { } known)
                return known;
            var secret = RandomNumberGenerator.GetHexString(length, lowercase: true);
            Preferences.SetSecret(secretKey, secret);
            return secret;
        }
    }

    /// <summary>Tells one secret from another, and nothing of it.</summary>
    internal static string MarkOf(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)))[..8];

    static string? Older => Known(secretKey) is null ? Known(olderKey) : null;
    static string? Known(string key) => Preferences.GetSecret(key) is { Length: length } known ? known : null;

    /// <summary>For the services whose list of regions has been read.</summary>
    public static string Here => Older ?? For(Own, Place, ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.lobbyKey_remote is { Length: > 0 } key
        && Operators[AuthorityOf(GameVars.BASE_URL)].Text == key ? key : "");

    /// <summary>By it they know whoever had to begin there before their lobby could be heard.</summary>
    public static string ByAddress => Older ?? For(Own, Place, "");

    static Uri Place => Uri.TryCreate(GameVars.REGION_CONFIGS is [var list, ..] ? list : GameVars.BASE_URL, UriKind.Absolute, out var address) ? address : new("http://localhost");

    /// <summary>By host and port of services: the operator's key that their lobby has.</summary>
    static Json Operators => Json.Parse(Preferences.GetSecret(operatorsKey)) is { IsObject: true } known ? known : new();

    static string AuthorityOf(string services) => Uri.TryCreate(services, UriKind.Absolute, out var address) ? address.Authority : "";

    /// <summary>
    /// A lobby has proved that it has this key, and said where its services stand. Nobody in between can change that, and a list of regions
    /// may name any key: so what belongs to the operator goes only there.
    /// </summary>
    internal static void Believe(string operatorKey, string services)
    {
        var (known, place) = (Operators, AuthorityOf(services));
        if (operatorKey == "" || place == "" || known[place].Text == operatorKey)
            return;
        if (known.Keys.Count >= mostOperators)
            known.Remove(known.Keys[0]);
        known[place] = operatorKey;
        Preferences.SetSecret(operatorsKey, $"{known}");
    }

    /// <param name="operatorKey">Tells who is meant in a local network, where addresses change from day to day; empty where that isn't proved.</param>
    public static string For(string own, Uri services, string operatorKey)
    {
        var isNumber = IPAddress.TryParse(services.DnsSafeHost, out var number);
        var whose = services.IsLoopback || isNumber && Addresses.IsOwn(number!) ? "this machine"
            : isNumber && Addresses.IsNear(number!) && operatorKey != "" ? operatorKey : services.DnsSafeHost;
        return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(own), Encoding.UTF8.GetBytes(whose)))[..length];
    }
}
