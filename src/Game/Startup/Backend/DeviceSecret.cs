using System.Net;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>By it services know this installation again. It is made once, and each operator sees another one: none can log in elsewhere as his visitors.</summary>
public static class DeviceSecret
{
    const string secretKey = "DEVICE", boundKey = "DEVICE_BOUND";

    /// <summary>The others come from it, and it goes nowhere itself.</summary>
    internal static string Own
    {
        get
        {
            if (Preferences.GetSecret(secretKey) is { Length: 32 } known)
                return known;
            var secret = RandomNumberGenerator.GetHexString(32, lowercase: true);
            Preferences.SetSecret(secretKey, secret);
            Preferences.SetInt(boundKey, 1);
            return secret;
        }
    }

    /// <summary>For the services whose list of regions has been read. Older installations have accounts everywhere by the one that is their own.</summary>
    internal static string Here =>
        Own is var own && Preferences.GetInt(boundKey) == 1 && GameVars.REGION_CONFIGS is [var list, ..] && Uri.TryCreate(list, UriKind.Absolute, out var address)
            ? For(own, address, ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.lobbyKey_remote ?? "") : own;

    /// <param name="operatorKey">Names who is meant in a local network, where addresses change from day to day. Others there could give theirs out for it.</param>
    public static string For(string own, Uri services, string operatorKey)
    {
        var isNumber = IPAddress.TryParse(services.DnsSafeHost, out var number);
        var whose = services.IsLoopback || isNumber && Addresses.IsOwn(number!) ? "this machine"
            : isNumber && Addresses.IsNear(number!) && operatorKey != "" ? operatorKey : services.DnsSafeHost;
        return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(own), Encoding.UTF8.GetBytes(whose)))[..32];
    }
}
