using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>All methods of the game that other peers may call.</summary>
[Collection(Together.Readers)]
public class HandlerTests
{
    [Fact]
    public void Handlers_take_what_can_travel_and_are_told_apart_by_the_number_of_values()
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        List<string> problems = [];
        foreach (var type in typeof(GameVars).Assembly.GetTypes())
        {
            HashSet<(string, int)> known = [];
            foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            {
                if (method.GetCustomAttribute<RemoteAttribute>() is null && method.GetCustomAttribute<MessageAttribute>() is null)
                    continue;
                var types = method.GetParameters().Select(parameter => parameter.ParameterType)
                    .Where(one => one != typeof(Caller) && one != typeof(LinkPeer)).ToArray();
                problems.AddRange(types.Where(one => !Codecs.Knows(one)).Select(one => $"{type.Name}.{method.Name}: {one.Name} can't travel: Codecs knows what can"));
                if (!known.Add((method.Name, types.Length)))
                    problems.Add($"{type.Name}.{method.Name} is there twice with {types.Length} values, and calls are told apart by their number: one of them needs another name");
                if (method.IsStatic || method.IsDefined(typeof(RemoteAttribute)) && !type.IsAssignableTo(typeof(NetworkBehaviour)))
                    problems.Add($"{type.Name}.{method.Name} isn't a method of a {nameof(NetworkBehaviour)}");
            }
        }
        Found.Nothing(problems);
    }

    /// <summary>Nobody says these any more, or yet.</summary>
    static readonly string[] silent =
    [
        nameof(HeroInfo.ResetWeaponsAndTarget), nameof(HeroInfo.RemoveTargets), nameof(ObjectActor.sendAlertMessageToServer),
        nameof(ObjectActor.terminateAllVisualEffects), nameof(MatchRoom.playerReloadedArena), nameof(MatchRoom.reconnectPlayer), nameof(MatchRoom.gatherStatistics),
        nameof(MatchRoom.gatherSystemInfo), nameof(Narrator.playGameOverSoundRPC),
    ];

    /// <summary>An order of which the room never hears happens in the player's program alone.</summary>
    [Fact]
    public void Whatever_other_peers_may_call_is_called_by_somebody()
    {
        var told = Instruction.All.Select(one => one.Code == OpCodes.Ldftn ? ((MethodBase)one.Operand!).Name : one.Text).Concat(silent).ToHashSet();
        Found.Nothing(typeof(GameVars).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(RemoteAttribute), inherit: false) && !told.Contains(method.Name))
            .Select(method => $"{method.DeclaringType!.Name}.{method.Name} is for other peers to call, and nobody does. An order says TellOrder(nameof({method.Name})), and what the room has decided TellOthers"));
    }

    /// <summary>Whoever else calls is refused, which shows only in a match with others: there the order does nothing, or nobody hears the news.</summary>
    [Fact]
    public void Orders_are_taken_from_players_and_news_from_the_room()
    {
        var code = Instruction.All;
        var takers = typeof(GameVars).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(method => method.IsDefined(typeof(RemoteAttribute), inherit: false)).ToLookup(method => method.Name, method => method.GetCustomAttribute<RemoteAttribute>()!.From);
        Found.Nothing(from at in Enumerable.Range(0, code.Count)
                      let isOrder = code[at].Calls("TellOrder") || code[at].Calls("TellServer")
                      where isOrder || code[at].Calls("TellOthers") || code[at].Calls("TellOwner")
                      let call = Enumerable.Range(1, at).Select(back => code[at - back]).TakeWhile(one => one.Method == code[at].Method).FirstOrDefault(one => one.Text is { } text && takers.Contains(text)).Text
                      where call is not null && takers[call].All(who => who == (isOrder ? From.Server : From.Owner))
                      select isOrder ? $"{call} is told to the room, which takes it from nobody: an order is [Remote(From.Owner)]" : $"{call} is told to players, whose programs don't take it from the room: what it has decided is [Remote(From.Server)]");
    }

    /// <summary>What only a player's program needs to know that has a room.</summary>
    static readonly string[] ofRooms = [nameof(HeroInfo.items), "heardAt"];

    /// <summary>A mark that the room tells others of and doesn't set itself is unknown to its rules, and never seen by who plays alone.</summary>
    [Fact]
    public void What_the_room_tells_others_it_does_itself()
    {
        var called = Instruction.All.Select(one => one.Operand).OfType<MethodBase>().ToHashSet();
        var onlyOthers = Instruction.All.Select(one => one.Method).Distinct().Where(method => !called.Contains(method) && method.DeclaringType != typeof(ClientRoomCommunicator)
            && method.GetCustomAttribute<RemoteAttribute>() is { From: From.Server }).ToHashSet();
        var set = Instruction.All.Where(one => !one.Method.IsConstructor && !one.Method.Name.StartsWith("set_")).Select(one => (one.Method, What: SetBy(one))).Where(one => one.What is not null)
            .ToLookup(one => one.What!, one => one.Method);
        Found.Nothing(from one in set
            where one.All(onlyOthers.Contains) && !ofRooms.Contains(one.Key.Name)
            let call = one.First().Name
            select $"{one.Key.DeclaringType!.Name}.{one.Key.Name} is set by {call} alone, which the room tells others to do and never does itself: "
                + $"its own rules don't know of it, and who plays alone doesn't either. Call {call}(...) beside TellOthers(nameof({call}), ...)");

        static MemberInfo? SetBy(Instruction one) => one.Operand is FieldInfo field && one.Code == OpCodes.Stfld && field.DeclaringType!.IsAssignableTo(typeof(NetworkBehaviour)) ? field
            : one.Operand is MethodInfo { IsSpecialName: true } method && method.IsDefined(typeof(CompilerGeneratedAttribute)) && method.Name.StartsWith("set_") && method.DeclaringType!.IsAssignableTo(typeof(NetworkBehaviour))
                ? method.DeclaringType.GetProperty(method.Name[4..], BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) : null;
    }

    /// <summary>Else each player could send everybody's hero away.</summary>
    [Fact]
    public void What_anybody_may_call_asks_who_it_was() => Found.Nothing(
        from type in typeof(GameVars).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where method.GetCustomAttribute<RemoteAttribute>()?.From == From.Anyone && !method.GetParameters().Any(value => value.ParameterType == typeof(Caller))
        select $"{type.Name}.{method.Name} is open to every player, and doesn't ask who calls: an order is [Remote(From.Owner)], all else has a Caller as its last argument");
}
