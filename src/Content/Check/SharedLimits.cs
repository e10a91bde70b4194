using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The lobby and a room are there once, and players many: of a limit or a pause that is a part's own, whoever comes first takes it from the others.</summary>
sealed class SharedLimits : ICheck
{
    public IEnumerable<string> Run()
    {
        var parts = Instruction.All.Select(one => one.Method.DeclaringType!).Distinct().ToDictionary(type => type, PartOf);
        foreach (var method in Instruction.All.Where(one => one.Operand is MemberInfo && parts[one.Method.DeclaringType!] is not null).GroupBy(one => one.Method))
        {
            var (part, place) = (parts[method.Key.DeclaringType!]!, ShownInVain.NameOf(method.Key));
            if (method.Any(one => one.Operand is MethodInfo { Name: "Allows", IsGenericMethod: true } limit && limit.GetGenericArguments()[0] == part))
                yield return $"{place} counts what all players do together, and whoever does much leaves the others nothing: Allows(player) counts for each of them";
            if (method.Any(one => one.Operand is MethodInfo { Name: "Allows", IsGenericMethod: true } limit && limit.GetGenericArguments()[0] == typeof(string)))
                yield return $"{place} counts by a text, which is another object each time, and so holds nobody back: RateLimits<string> goes by what it says";
            var isAsked = method.Key.GetParameters().Any(given => given.ParameterType == typeof(Caller) || given.ParameterType == typeof(LinkPeer));
            if (isAsked && method.Any(one => one.Calls("Clock.get_Now")) && method.Where(one => one.Operand is FieldInfo field && field.FieldType == typeof(double) && field.DeclaringType == part)
                .GroupBy(one => (FieldInfo)one.Operand!).FirstOrDefault(uses => uses.Any(one => one.IsLoad) && uses.Any(one => !one.IsLoad)) is { Key.Name: var pause })
                yield return $"{place} notes in {pause} when the last player was there, and the next one has to wait for it: a RateLimit(1, seconds) knows each of them";
        }
    }

    /// <summary>Whatever a room or the lobby has once. Units are many, and each has its player.</summary>
    static Type? PartOf(Type? type) => type is null || type.IsAssignableTo(typeof(LobbyPart)) || type.IsAssignableTo(typeof(NetworkBehaviour)) && !type.IsAssignableTo(typeof(ObjectActor))
        ? type : PartOf(type.DeclaringType);
}
