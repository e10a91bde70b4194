using System.Numerics;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Finds every call that one peer can send to another, and sends it with values that no honest program would.</summary>
static class Lies
{
    /// <summary>Each test begins anew with the same lies.</summary>
    static Random? dice;
    static Random Dice => dice ??= new(1);

    static readonly Lazy<(Type type, MethodInfo method, From from)[]> all = new(() =>
    [
        .. from assembly in (Assembly[])[typeof(World).Assembly, typeof(GameVars).Assembly, typeof(Arena3Lanes).Assembly]
           from type in assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           let mark = method.GetCustomAttribute<RemoteAttribute>()
           where mark is not null && !type.Name.StartsWith("test") // developers' own rooms aren't in a match
           orderby type.Name, method.Name
           select (type, method, mark.From),
    ]);

    /// <summary>Those that somebody else than the server may send.</summary>
    internal static string[] Allowed =>
        [.. all.Value.Where(one => one.from != From.Server && one.method.Name != nameof(GameRoom.PlayerLeavesRoom)).Select(NameOf).Distinct()];

    /// <summary>Sends this call a few times, and now and then one that isn't allowed.</summary>
    internal static void Tell(string name, int times)
    {
        var things = World.FindAll<NetworkBehaviour>(alsoInactive: true).FindAll(one => one.Object.GetInParents<NetworkView>() != null);
        for (var i = 0; i < times; i++)
            Tell(name, things);
    }

    static void Tell(string name, List<NetworkBehaviour> things)
    {
        var call = Any([.. Dice.Next(15) == 0 ? all.Value.Where(one => one.from == From.Server) : all.Value.Where(one => NameOf(one) == name)]);
        // The room has another half at each end.
        var targets = things.FindAll(one => call.type.IsInstanceOfType(one) || call.type.IsAssignableTo(typeof(MatchRoom)) && one is ClientRoomCommunicator);
        var own = targets.FindAll(one => one.View.IsMine);
        if (own.Count > 0 && Dice.Next(15) > 0)
            targets = own;
        if (targets.Count == 0)
            return;
        var takes = call.method.GetParameters().Select(parameter => parameter.ParameterType).Where(type => type != typeof(Caller)).ToArray();
        if (takes.All(IsPlain))
            Any([.. targets]).View.Call(call.method.Name, To.Server, [.. takes.Select(type => Make(type, things))]);
    }

    static string NameOf((Type type, MethodInfo method, From from) call) => $"{call.type.Name}.{call.method.Name}";

    static T Any<T>(params T[] choice) => choice[Dice.Next(choice.Length)];

    static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3)
        || type == typeof(Quaternion) || type == typeof(Player) || type == typeof(PlayerInfo) || type.IsArray && IsPlain(type.GetElementType()!);

    /// <summary>Mostly what gets through, since all that doesn't is harmless; a little of that too.</summary>
    static object Make(Type type, List<NetworkBehaviour> things)
    {
        var isMad = Dice.Next(25) == 0;
        if (type.IsEnum)
            return isMad ? Enum.ToObject(type, 99) : Any(Enum.GetValues(type).Cast<object>().ToArray());
        if (type.IsArray)
        {
            var items = Array.CreateInstance(type.GetElementType()!, Dice.Next(3));
            for (var i = 0; i < items.Length; i++)
                items.SetValue(Make(type.GetElementType()!, things), i);
            return items;
        }
        if (type == typeof(int))
            return Dice.Next(3) switch { 0 => Any(things.ToArray()).View.Id, 1 => Dice.Next(-2, 12), _ => Any(0, 1, 2, int.MaxValue, int.MinValue) };
        if (type == typeof(float))
            return isMad ? float.NaN : Any(0, 1, -1, 0.5f, 3e38f, -3e38f, 1e-38f);
        if (type == typeof(string))
            return Any("", "<size=900>x", new string('x', 2000));
        if (type == typeof(Vector2))
            return isMad ? new Vector2(float.NaN) : Any(default, new(0.5f, -1), new Vector2(7000, -7000));
        if (type == typeof(Vector3))
            return isMad ? new Vector3(3e38f) : Any(default, new(5700, 0, -5700), new(0, -900, 0),
                Any(things.ToArray()).Transform.Position + new Vector3(Dice.Next(-20, 20), 0, Dice.Next(-20, 20)));
        if (type == typeof(Quaternion))
            return isMad ? default : Any(Quaternion.Identity, Quaternion.Normalize(new(Dice.NextSingle(), Dice.NextSingle(), Dice.NextSingle(), 1)));
        if (type == typeof(PlayerInfo))
            return new PlayerInfo(new(Dice.Next(-1, 4)))
            {
                playerID = Dice.Next(-3, 4), isAdmin = true, administrator = isMad, heroName = Any("", "a\nb", new string('x', 2000)),
                heroType = (GameVars.TypeOfHero)Make(typeof(GameVars.TypeOfHero), things)
            };
        if (type == typeof(Player))
            return new Player(Dice.Next(-1, 4));
        return Convert.ChangeType(Dice.Next(0, 2), type);
    }
}
