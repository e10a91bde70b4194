using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>All methods of the game that other peers may call.</summary>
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
                problems.AddRange(types.Where(one => !Codecs.Knows(one)).Select(one => $"{type.Name}.{method.Name}: {one.Name} can't travel"));
                if (!known.Add((method.Name, types.Length)))
                    problems.Add($"{type.Name}.{method.Name}: two with {types.Length} values");
                if (method.IsStatic || method.IsDefined(typeof(RemoteAttribute)) && !type.IsAssignableTo(typeof(NetworkBehaviour)))
                    problems.Add($"{type.Name}.{method.Name} isn't a method of a {nameof(NetworkBehaviour)}");
            }
        }
        Found.Nothing(problems);
    }
}
