using System.Net;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Whatever one end says, the other end reads: by name, with the same values in the same order.</summary>
[Collection(Together.Readers)]
public class MessageTests : InWorld
{
    /// <summary>The tests' own client. It may lack what none of them needs: <see cref="HeardTests"/> have the players' program.</summary>
    [Fact]
    public void A_client_reads_all_that_the_lobby_says()
    {
        var town = new Town();
        var client = town.Client(1);
        town.Run(1);
        client.Do(() => ClientEnd.Accepts = ClientEnd.Goes = false);
        var sent = town.Services.Ask(() => SayAll(typeof(ToClient), Town.Lobby.Find(1)!.Peer!));
        town.Run(1);
        Found.Nothing(client.Logged.Where(line => !line.Contains("nobody listens")));
        var (told, readers) = (Town.Told(client), typeof(ClientEnd).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic).Select(reader => reader.Name));
        Found.Nothing(sent.Intersect(readers).Except(["SeatTicket", "TellStanding"]).Where(name => !told.Contains($"{name}(")).Select(name => $"{name} doesn't arrive: ClientEnd takes other values"));
    }

    [Fact]
    public void The_lobby_reads_all_that_clients_and_rooms_say()
    {
        var town = new Town();
        var client = town.Client(1);
        town.Run(1);
        client.Do(() => SayAll(typeof(ToLobby), ClientEnd.Lobby));
        client.Do(() => ClientEnd.Search());
        town.RunUntil(() => town.Rooms.Count > 0, within: 25);
        town.Run(1);
        town.Rooms[0].Do(() => SayAll(typeof(RoomToLobby), RoomEnd.Lobby));
        town.Run(1);
        Found.Nothing(town.Services.Logged.Where(line => line.Contains("nobody listens") || line.Contains("Exception")));
    }

    /// <summary>Whoever hasn't fetched the newest program says and asks it as he always has.</summary>
    [Fact]
    public void Older_programs_are_understood() => Ledger.Compare("Messages",
    [
        .. from part in typeof(Lobby).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(LobbyPart)))
           from method in part.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where method.IsDefined(typeof(MessageAttribute))
           orderby method.Name
           select ("The lobby reads", $"{method.Name} {string.Join(' ', method.GetParameters().Where(value => value.ParameterType != typeof(LinkPeer)).Select(value => value.ParameterType.Name))}".TrimEnd()),
        .. from request in ContractTests.Requests.OrderBy(ContractTests.NameOf, StringComparer.Ordinal)
           from field in request.GetProperties().Where(field => field.CanWrite).Select(field => $" {field.Name}").Prepend("")
           select ("The services read", $"{ContractTests.NameOf(request)}{field}"),
    ], nameof(MessageTests), grows: true, lasting: "Programs in players' hands still say it in the old way, and wouldn't be heard. So it stays, and what is new gets a name of its own.");

    /// <summary>Two numbers in each other's places would arrive all the same.</summary>
    [Fact]
    public void Values_have_the_same_order_at_both_ends()
    {
        var readers = typeof(ToClient).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(MessageAttribute))).ToLookup(method => method.Name);
        var sending = Instruction.All.Where(one => one.Argument is not null).ToLookup(one => one.Method, one => one.Argument);
        foreach (var message in new[] { typeof(ToClient), typeof(ToLobby), typeof(ToRoom), typeof(RoomToLobby) }
            .SelectMany(words => words.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)))
        {
            var given = sending[message];
            Assert.True(given.SequenceEqual(given.Order()), $"{message.Name} sends its values in another order than it takes them");
            var sent = Names(message);
            foreach (var read in readers[message.Name].Select(Names))
            {
                Assert.True(sent.Intersect(read).SequenceEqual(read.Intersect(sent)),
                    $"{message.Name} sends {string.Join(", ", sent)}, and is read as {string.Join(", ", read)}: each end takes one for the other");
                Assert.True(sent.Length != read.Length || sent.Except(read).Count() < 2,
                    $"{message.Name} sends {string.Join(", ", sent)}, and is read as {string.Join(", ", read)}: without the same names nobody sees that the order is the same");
            }
        }

        static string[] Names(MethodInfo method) => [.. method.GetParameters().Where(value => value.ParameterType != typeof(LinkPeer)).Select(value => value.Name!.ToLowerInvariant())];
    }

    /// <summary>Older programs say who they are in each message. Whoever believed that could be told anything in anybody's name.</summary>
    [Fact]
    public void The_lobby_goes_by_the_line_and_not_by_the_number_that_somebody_says() => Found.Nothing(Instruction.All
        .Where(one => one is { IsLoad: true, Argument: > 0 } && one.Method.GetCustomAttribute<MessageAttribute>() is { From: Sender.Anyone }
            && one.Method.DeclaringType!.IsAssignableTo(typeof(LobbyPart)) && one.Method.GetParameters()[one.Argument!.Value - 1].Name == "id")
        .Select(one => $"{one.Method.DeclaringType!.Name}.{one.Method.Name} believes the id that it is told. Lobby.For(from, ...) knows who it is. If it is somebody else's, call it otherwise, such as \"receiver\"."));

    /// <summary>A player's record comes with many calls to a room, and says whatever its sender likes. Only who comes in wishes for something with it.</summary>
    [Fact]
    public void A_room_goes_by_the_caller_and_not_by_the_record_that_he_sends() => Found.Nothing(Instruction.All
        .Where(one => one is { IsLoad: true, Argument: > 0 } && one.Method.GetCustomAttribute<RemoteAttribute>() is { From: From.Anyone }
            && one.Method.GetParameters()[one.Argument!.Value - 1].ParameterType == typeof(PlayerInfo) && one.Method.Name != nameof(MatchRoom.receivePlayerInfo))
        .Select(one => $"{one.Method.DeclaringType!.Name}.{one.Method.Name} believes the record that it is told. SeatOf(caller) knows who it is.").Distinct());

    /// <summary>Sends one of each message, with any values.</summary>
    static string[] SayAll(Type words, LinkPeer to)
    {
        var methods = words.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly);
        foreach (var method in methods)
            method.Invoke(null, [to, .. method.GetParameters()[1..].Select(parameter => Any(parameter.ParameterType))]);
        return [.. methods.Select(method => method.Name)];
    }

    static object Any(Type type) => type switch
    {
        _ when type == typeof(string) => "",
        _ when type == typeof(IPEndPoint) => new IPEndPoint(IPAddress.Loopback, 1),
        { IsArray: true } => Array.CreateInstance(type.GetElementType()!, type == typeof(string[]) || type == typeof(int[]) ? 1
            : 0) is var list && type == typeof(string[]) ? new[] { "127.0.0.1" } : list,
        _ => Activator.CreateInstance(type)!,
    };
}
