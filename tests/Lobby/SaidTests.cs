using System.Net;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What the lobby says in each message that has two values of a kind: clients and rooms would follow it as readily if they were in each other's places.
/// <see cref="MessageTests"/> have the way to the reader, and <see cref="HeardTests"/> what he makes of it.
/// </summary>
public sealed partial class SaidTests : InWorld
{
    const GameRoomType.RoomType live = GameRoomType.RoomType.liveArena;

    static readonly string[] alike = [.. new[] { typeof(ToClient), typeof(ToRoom), typeof(ToStarter) }
        .SelectMany(words => words.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .Where(message => message.GetParameters()[1..].CountBy(value => value.ParameterType).Any(kind => kind.Value > 1)).Select(message => message.Name)];

    [Fact]
    public void Each_value_is_in_its_place()
    {
        var town = new Town();
        List<(string Of, string Line)> said = [];
        town.Services.Do(() =>
        {
            (Town.Backend[5].channelName, Town.Backend[6].role) = ("toys", "admin");
            Link.Saying += (_, message, values) =>
            {
                if (alike.Contains(message))
                    said.AddRange(Lines(message, values).Select(line => (message, line)));
            };
        });
        Peer[] people = [.. Enumerable.Range(1, 6).Select(player => town.Client(player))];
        var (ann, bob, cid, dee, eve, fay) = (people[0], people[1], people[2], people[3], people[4], people[5]);
        town.Run(1);

        // Cid comes into Dee's room, while Fay looks at the list. Then he opens one of his own.
        Says(dee, () => ClientEnd.Lobby.createGameRoomRequest("Dee's room", "", live));
        town.RunUntil(() => Town.Told(dee).Contains("in the room"));
        Says(eve, () => ClientEnd.Lobby.sendCreateTwitchPlayRoomRequest("Eve's room", "", "toys", live));
        town.RunUntil(() => Town.Told(eve).Contains("in the room"));
        Says(fay, () => ClientEnd.Lobby.getListOfTwitchPlayAvailableGameRoomRequest(live));
        Says(fay, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live));
        Says(cid, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live));
        Says(cid, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), ""));
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);
        Says(fay, () => ClientEnd.Lobby.getListOfSpectatableGameRoomsRequest(live));
        cid.Do(() => Network.Stop());
        town.Run(1);
        Says(cid, () => ClientEnd.Lobby.createGameRoomRequest("Cid's room", "", live));

        // Ann and Bob play together against bots.
        foreach (var client in people[..2])
            Says(client, () => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        Says(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        Says(bob, () => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
        Says(ann, () => ClientEnd.Lobby.RankedGameRequestGrouped([1, 2], 0, live, GameModeType.casual, 1));
        foreach (var client in people[..2])
            Says(client, () => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.InArena));
        town.RunUntil(() => Town.Told(bob).Contains("in the room"));

        Says(fay, () => ClientEnd.Lobby.resendChatToAll("Global", "", "good evening", 0, ""));
        Says(fay, () => ClientEnd.Lobby.TournamentApplicationRequest(0, live));
        town.RunUntil(() => Town.Told(fay).Contains("tournamentInvite()"), within: 25);
        Says(fay, () => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => Town.Told(fay).Contains("createGameRoomResponseForTournament"), within: 60);
        Says(cid, () => ClientEnd.Lobby.getListOfAllGameRoomsRequest(live));

        Found.Nothing(alike.Except(said.Select(one => one.Of)).Select(message =>
            $"{message} has two values of a kind, which could be in each other's places: have somebody here do what makes the lobby say it, and look at its line in tests/Ledger/Said.txt"));
        Ledger.Compare("Said", said.OrderBy(one => one.Of, StringComparer.Ordinal), nameof(SaidTests));

        void Says(Peer client, Action message)
        {
            client.Do(message);
            town.Run(1);
        }
    }

    /// <summary>Lists that belong together tell a line of each thing, such as "ports 20001, names Dee's room, connected 1": one that was sorted alone is seen there.</summary>
    static IEnumerable<string> Lines(string message, object?[] values)
    {
        if (values.Length < 2 || !values.All(value => value is Array))
            return [string.Join(' ', values.Select(Plain))];
        var (lists, names) = (values.Cast<Array>().ToArray(), typeof(ToClient).GetMethod(message)!.GetParameters()[1..]);
        return Enumerable.Range(0, lists[0].Length).Select(row => string.Join(", ", lists.Zip(names, (list, of) =>
            list.GetValue(row) is bool isSo ? isSo ? of.Name : "" : $"{of.Name} {Plain(list.GetValue(row))}").Where(word => word != "")));
    }

    static string Plain(object? value) => value switch
    {
        Array list => $"[{string.Join(", ", list.Cast<object>().Select(Plain))}]",
        LobbyPlayerInfo player => player.isBot ? "bot" : player.heroName,
        _ => Secret().Replace($"{value}", secret => $"{{{secret.Length} letters}}"),
    };

    [GeneratedRegex("[0-9a-zA-Z+/=]{12,}")]
    private static partial Regex Secret();
}
