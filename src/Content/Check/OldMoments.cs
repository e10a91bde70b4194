using System.Reflection;

namespace Ruckus.Content;

/// <summary>Finds moments that are noted by something that keeps an older one: the second time counts from the first on, and is over at once.</summary>
sealed class OldMoments : ICheck
{
    const int near = 5;

    static readonly string[] clocks = ["get_Now", "get_Utc", "get_UtcNow", "get_Seconds", "GetCurrentCET"];

    public IEnumerable<string> Run()
    {
        for (var at = near; at < Instruction.All.Count; at++)
            if (Instruction.All[at] is { Operand: MethodBase { Name: "TryAdd" or "GetOrAdd" } keeps } one
                && Enumerable.Range(at - near, near).Any(before => Instruction.All[before] is { Operand: MethodBase clock } noted && noted.Method == one.Method && clocks.Contains(clock.Name)))
                yield return $"{SourceFiles.Outermost(one.Method.DeclaringType!).Name}.{one.Method.Name} notes with {keeps.Name} what time it is: the second time the first moment stays, and whatever is to last from now on is over already. "
                    + "Write list[key] = ...; if the first moment is meant, take it before, under a name that says so";
    }
}
