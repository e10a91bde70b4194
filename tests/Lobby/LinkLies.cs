using System.Net;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Finds every message that somebody reads at one end of a link, and says it with values that no honest program would send.</summary>
static class LinkLies
{
    /// <summary>Each test begins anew with the same lies.</summary>
    static Random? dice;
    static Random Dice => dice ??= new(1);

    static readonly Lazy<(string name, Sender from, Type[] takes)[]> all = new(() =>
    [
        .. from type in typeof(Lobby).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           let mark = method.GetCustomAttribute<MessageAttribute>()
           where mark is not null
           where method.Name != nameof(ToClient.DisconnectPlayerFromLobby) // ends it all, and may
           orderby method.Name
           let takes = method.GetParameters().Select(parameter => parameter.ParameterType)
           select (method.Name, mark.From, takes.Where(taken => taken != typeof(LinkPeer)).ToArray()),
    ]);

    /// <summary>What anybody may say.</summary>
    internal static string[] Open => [.. all.Value.Where(message => message.from == Sender.Anyone).Select(message => message.name).Distinct()];

    /// <summary>Says this one, in each of its forms.</summary>
    internal static void Tell(LinkPeer to, string name)
    {
        foreach (var message in all.Value)
            if (message.name == name && message.from == Sender.Anyone)
                to.Send(name, [.. message.takes.Select(Make)]);
    }

    /// <summary>Says some that are meant for this kind of sender.</summary>
    internal static void Tell(LinkPeer to, Sender sender, int times)
    {
        var known = Array.FindAll(all.Value, message => message.from == sender);
        for (; times > 0; times--)
        {
            var (name, _, takes) = Any(known);
            to.Send(name, [.. takes.Select(Make)]);
        }
    }

    static T Any<T>(params T[] choice) => choice[Dice.Next(choice.Length)];

    static object Make(Type type)
    {
        if (type.IsEnum)
            return Dice.Next(25) == 0 ? Enum.ToObject(type, 99) : Any(Enum.GetValues(type).Cast<object>().ToArray());
        if (type.IsArray)
        {
            var items = Array.CreateInstance(type.GetElementType()!, Dice.Next(4));
            for (var i = 0; i < items.Length; i++)
                items.SetValue(Make(type.GetElementType()!), i);
            return items;
        }
        if (type == typeof(int))
            return Any(0, 1, 2, 3, -1, 10, int.MaxValue, int.MinValue);
        if (type == typeof(float))
            return Any(0, 1, -1, 3e38f, -3e38f, 1e-38f);
        if (type == typeof(bool))
            return Dice.Next(2) == 0;
        if (type == typeof(string))
            return Any("", "\0", "<size=900>x", "{\"a\":[", "[]", "{}", "1", "Global", "token 3", "../../x", new string('x', 2000));
        if (type == typeof(IPEndPoint))
            return Any<IPEndPoint>(new(IPAddress.Any, 0), new(IPAddress.Loopback, 20001), new(IPAddress.IPv6Loopback, 65535), new(IPAddress.Broadcast, 1));
        if (type == typeof(LobbyPlayerInfo))
            return new LobbyPlayerInfo
            {
                playerID = (int)Make(typeof(int)), heroName = (string)Make(typeof(string)), avatar_id = (string)Make(typeof(string)),
                country = (string)Make(typeof(string)), leagueLevel = (int)Make(typeof(int)), leaguePoints = (int)Make(typeof(int)),
                teamID = (int)Make(typeof(int)), status = (LobbyPlayerInfo.Status)Dice.Next(12), isBot = Dice.Next(2) == 0, lastPlayed = "never",
            };
        if (type == typeof(PlayerStanding))
            return new PlayerStanding
            {
                partner = Dice.Next(2) == 0 ? null : (LobbyPlayerInfo)Make(typeof(LobbyPlayerInfo)), isOwner = Dice.Next(2) == 0, isTogether = Dice.Next(2) == 0,
                isReady = Dice.Next(2) == 0, cup = (PlayerStanding.InCup)Make(typeof(PlayerStanding.InCup)), seconds = (int)Make(typeof(int)),
            };
        throw new NotSupportedException(type.Name);
    }
}
