using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Moments of the services that somebody moves into the time zone of the player's machine. They are by the services' clock, and so is what they are
/// compared with; where the two agree, nobody would see the fault.
/// </summary>
sealed class OwnClocks : ICheck
{
    /// <summary>They measure how long something has taken here, and name files.</summary>
    static readonly Type[] own = [typeof(TimeUtils), typeof(ClientRoomCommunicator), typeof(LoggerManager)];

    public IEnumerable<string> Run() => Moved().Concat(Compared()).Concat(Measured());

    /// <summary>Clocks count seconds. Whoever works them out himself may take minutes for them.</summary>
    static IEnumerable<string> Measured() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("TimeUtils.GetCurrentCET") && one.Method.DeclaringType != typeof(TimeUtils)
            && Enumerable.Range(1, 4).Any(next => Instruction.All[at + next].Operand is MethodBase called && called.DeclaringType == typeof(TimeSpan) && called.Name.StartsWith("get_Total"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} works out itself how long it is until then: TimeUtils.SecondsUntil does that";

    static IEnumerable<string> Compared() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("Clock.get_Utc") && one.Method.Module == typeof(GameVars).Module && !own.Contains(one.Method.DeclaringType)
            && !Enumerable.Range(1, 3).Any(next => Instruction.All[at + next].Calls("DateTime.ToLocalTime"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} goes by Clock.Utc: what the services tell is compared with TimeUtils.GetCurrentCET";

    static IEnumerable<string> Moved() =>
        from at in Enumerable.Range(0, Instruction.All.Count)
        let one = Instruction.All[at]
        where one.Calls("DateTime.ToLocalTime") && one.Method.DeclaringType != typeof(TimeUtils)
            && !Enumerable.Range(1, 3).Any(back => Instruction.All[Math.Max(0, at - back)].Calls("Clock.get_Utc"))
        select $"{one.Method.DeclaringType!.Name}.{one.Method.Name} turns something else than Clock.Utc into local time: TimeUtils.ToOwn does that for what the services tell";
}
