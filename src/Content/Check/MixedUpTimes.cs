using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Clocks count from the program's start and go on from match to match. So what they show is held against a moment noted by the same clock, never against
/// a number. That of the match begins anew each time, and what it has shown must not outlive the match. Moments are followed from the clocks through all
/// fields, methods and parameters.
/// </summary>
sealed class MixedUpTimes : ICheck
{
    /// <param name="Clocks">A bit for each by which it may be a moment.</param>
    /// <param name="Number">What the code says itself.</param>
    /// <param name="Field">From which it was taken, also if something has been added since.</param>
    readonly record struct Value(int Clocks, double? Number = null, FieldInfo? Field = null);

    static readonly MethodInfo[] clocks =
    [
        Getter(typeof(Clock), nameof(Clock.Now)), Getter(typeof(Clock), nameof(Clock.Real)), Getter(typeof(Network), nameof(Network.Time)),
        Getter(typeof(Clock), nameof(Clock.SinceSceneLoad)), typeof(GameStateController).GetMethod(nameof(GameStateController.GetTime))!,
    ];

    /// <summary>The bits of those that begin anew with each match.</summary>
    const int ofOneMatch = 0b11000;

    /// <summary>Fields, methods and parameters that bring moments.</summary>
    readonly Dictionary<object, int> known = clocks.Index().ToDictionary(clock => (object)clock.Item, clock => 1 << clock.Index);
    readonly Queue<object> found = new(clocks);
    readonly IReadOnlyList<Instruction> code = Instruction.All;
    readonly SortedSet<string> told = [];

    /// <summary>Static fields that somebody sets to a number again.</summary>
    readonly HashSet<FieldInfo> cleared = [];

    /// <summary>Where the methods begin that ask or fill them.</summary>
    readonly Dictionary<object, HashSet<int>> users = [];

    /// <summary>Folders of what is decided. What is only looked at may turn by the clock.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Ai/", "Arena/", "Combat/", "Items/"];

    const string notOfTheMatch = "it counts from the program's start, and who has played before would be there at once. GameStateController.GetTime() is the time of the match, "
        + "Clock.SinceSceneLoad that of the scene; for a while that begins some time, note the moment first and take Clock.Now - since";

    static MethodInfo Getter(Type type, string name) => type.GetProperty(name)!.GetMethod!;

    public IEnumerable<string> Run()
    {
        for (var (at, begin) = (0, 0); at < code.Count; at++)
        {
            begin = code[at].At == 0 ? at : begin;
            if (code[at] is { Operand: FieldInfo or MethodInfo } or { Argument: not null })
                (CollectionsMarshal.GetValueRefOrAddDefault(users, code[at].Operand ?? (code[at].Method, code[at].Argument!.Value), out _) ??= []).Add(begin);
        }
        HashSet<int> methods = [];
        while (found.TryDequeue(out var next))
            foreach (var method in users.GetValueOrDefault(next, []))
            {
                methods.Add(method);
                Follow(method);
            }
        told.Clear(); // not all was known yet
        foreach (var method in methods)
            Follow(method);
        return told;
    }

    void Follow(int at)
    {
        var (method, stack, isReached) = (code[at].Method, new Stack<Value>(), true);
        Dictionary<int, Value> locals = [];
        Dictionary<int, Value[]> awaited = []; // by a place to which something jumps in the midst of a sum
        for (; at < code.Count && code[at].Method == method; at++)
        {
            var one = code[at];
            if (awaited.TryGetValue(one.At, out var brought))
                stack = new((isReached && stack.Count == brought.Length ? brought.Zip(stack, (a, b) => new Value(a.Clocks | b.Clocks)) : brought).Reverse());
            var (taken, given) = TextFlow.Change(one);
            var values = new Value[taken];
            for (var place = taken - 1; place >= 0; place--)
                stack.TryPop(out values[place]);
            for (var result = Result(one, values, locals); given > 0; given--)
                stack.Push(result);
            if (one.Operand is int[] jumps && stack.Count > 0)
                foreach (var jump in jumps)
                    awaited[jump] = [.. stack];
            isReached = one.Code.FlowControl is not (FlowControl.Branch or FlowControl.Return or FlowControl.Throw);
            if (!isReached)
                stack.Clear();
        }
    }

    Value Result(Instruction one, Value[] values, Dictionary<int, Value> locals)
    {
        var (name, first, last) = (one.Code.Name!, values.FirstOrDefault(), values.LastOrDefault());
        if (one.Operand is MethodBase { DeclaringType: { } type } called)
        {
            foreach (var (place, value) in values.Index())
                Keep((called, place + (one.Code == OpCodes.Newobj ? 1 : 0)), value.Clocks);
            return new(known.TryGetValue(called, out var its) ? its
                : type == typeof(Math) && called.Name is "Max" or "Min" || Nullable.GetUnderlyingType(type) is not null ? values.Aggregate(0, (all, value) => all | value.Clocks) : 0);
        }
        if (one.Local is { } local)
            return one.IsLoad ? locals.GetValueOrDefault(local) : locals[local] = first;
        if (one.Argument is { } argument)
            return new(known.GetValueOrDefault((one.Method, argument)));
        if (name.StartsWith("conv") || one.Code == OpCodes.Dup)
            return first;
        if (name.StartsWith("ldc"))
            return new(0, NumberOf(one));
        if (name.StartsWith("ld") && one.Operand is FieldInfo field)
            return new(known.GetValueOrDefault(field), null, field);
        if (name is "mul" or "div" or "rem" && ((first.Clocks | last.Clocks) & ~ofOneMatch) > 0 && rules.Any(SourceFiles.Of(one.Method).StartsWith))
            told.Add($"{ShownInVain.NameOf(one.Method)} reckons with a moment as if it were a time: {notOfTheMatch}");
        if (one.Code == OpCodes.Stsfld && last.Number is not null && one.Method.Name != ".cctor")
            cleared.Add((FieldInfo)one.Operand!);
        if (one.Code == OpCodes.Ret || one.Operand is FieldInfo)
            Keep(one.Operand ?? one.Method, last.Clocks);
        else if (name is "add" or "div" || name == "sub" && last.Number is not null)
            return new(first.Clocks | last.Clocks, null, first.Clocks > 0 ? first.Field : last.Clocks > 0 ? last.Field : null);
        else if (name[..2] is "su" or "bl" or "bg" or "cl" or "cg")
            Compare(one, first, last);
        return default;
    }

    void Keep(object keeper, int clocks)
    {
        var before = known.GetValueOrDefault(keeper);
        if ((clocks & ~before) == 0)
            return;
        known[keeper] = before | clocks;
        found.Enqueue(keeper);
    }

    void Compare(Instruction one, Value first, Value last)
    {
        var (moment, other) = first.Clocks > 0 ? (first, last) : (last, first);
        if (moment.Clocks == 0)
            return;
        var place = ShownInVain.NameOf(one.Method);
        var clock = string.Join(" or ", clocks.Where((_, bit) => (moment.Clocks & 1 << bit) != 0).Select(clock => $"{clock.DeclaringType!.Name}.{clock.Name.Replace("get_", "")}"));
        if ((other.Clocks & moment.Clocks & ofOneMatch) > 0 && Array.Find([moment.Field, other.Field], field => field?.IsStatic is true && !cleared.Contains(field)) is { } old)
            told.Add($"{place} holds {clock} against {old.Name}, which is static and stays when the match is over: the next one begins at 0, and until it is as old as that "
                + "nothing happens there. Without \"static\" each match has its own; or take Clock.Now, which goes on from match to match");
        else if (other.Clocks > 0 && (other.Clocks & moment.Clocks) == 0)
            told.Add($"{place} holds a moment of {clock} against one of another clock, and they began at different times");
        else if (other.Clocks == 0 && (moment.Clocks & ~ofOneMatch) > 0 && one.Code != OpCodes.Sub && (other.Number is > 0 and < 1e9 || other.Field is { } field && Instruction.Program.Contains(field.Module.Assembly)))
            told.Add($"{place} holds {clock} against {other.Field?.Name ?? $"{(float)other.Number!}"}, which is no moment of that clock: {notOfTheMatch}");
    }

    static double NumberOf(Instruction one)
    {
        var bytes = one.Method.GetMethodBody()!.GetILAsByteArray()!;
        return one.Code == OpCodes.Ldc_R8 ? BitConverter.ToDouble(bytes, one.At + 1) : one.Code == OpCodes.Ldc_R4 ? BitConverter.ToSingle(bytes, one.At + 1)
            : one.Code == OpCodes.Ldc_I4_0 || one.Code == OpCodes.Ldc_I4_M1 ? 0 : 1;
    }
}
