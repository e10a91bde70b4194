using System.Collections;
using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What kind of process runs the program: a room, a player's in that room, or that of somebody who plays alone.</summary>
readonly record struct Side(bool Decides, bool IsAlone)
{
    /// <summary>What the program learns there; null for all that isn't a question about the process.</summary>
    public bool? Answer(object? asked) => asked switch
    {
        FieldInfo { Name: nameof(GameVars.DEBUG) } => IsAlone,
        MethodInfo { Name: "get_IsServer" } method when method.DeclaringType == typeof(Network) => Decides && !IsAlone,
        MethodInfo method when method.DeclaringType == typeof(NetworkUtils) => method.Name[4..] switch
        {
            nameof(NetworkUtils.IsServer) => Decides && !IsAlone,
            nameof(NetworkUtils.IsNotServer) => !Decides || IsAlone,
            nameof(NetworkUtils.IsClient) => !Decides,
            nameof(NetworkUtils.IsNotClient) => Decides,
            nameof(NetworkUtils.IsDebug) => IsAlone,
            nameof(NetworkUtils.IsNotDebug) => !IsAlone,
            nameof(NetworkUtils.IsServerOrDebug) => Decides,
            nameof(NetworkUtils.IsClientOrDebug) => !Decides || IsAlone,
            _ => null,
        },
        _ => null,
    };
}

/// <summary>Goes through the program as a process of one kind does: to whatever it may come to, and no further where it asks what it is.</summary>
sealed class Ways
{
    const BindingFlags own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly IReadOnlyList<Instruction> code = Instruction.All;
    readonly Dictionary<(Module, int), int> begins = [];
    readonly List<MethodBase> unnamed, remote;
    readonly Dictionary<Side, BitArray> walked = [];
    static Ways? last;

    /// <summary>Several checks go the same ways.</summary>
    public static Ways OfProgram => last is { } known && known.code == Instruction.All ? known : last = new();

    /// <summary>Who may answer in place of a method; and what the engine calls by itself as soon as there is something of a type.</summary>
    readonly ILookup<(Module, int), MethodBase> heirs, hooks;

    Ways()
    {
        HashSet<(Module, int)> named = [];
        for (var at = 0; at < code.Count; at++)
        {
            if (code[at].At == 0)
                begins[Key(code[at].Method)] = at;
            if (code[at].Operand is MethodBase called)
                named.UnionWith([Key(called), .. Made(called).Select(Key)]);
        }

        List<((Module, int) Of, MethodBase Method)> ours = [], theirs = [];
        var types = code.Select(one => one.Method.DeclaringType!).Where(type => !type.IsInterface).Distinct().ToList();
        foreach (var type in types)
        {
            foreach (var method in type.GetMethods(own).Where(method => method.IsVirtual))
                if (method.GetBaseDefinition() is var first && first != method)
                    Add(type, first, method);
            foreach (var wish in type.GetInterfaces())
                foreach (var (first, method) in type.GetInterfaceMap(wish) is var map ? map.InterfaceMethods.Zip(map.TargetMethods) : [])
                    if (method is not null && IsOurs(method.DeclaringType!))
                        Add(type, first, method);
        }
        (heirs, hooks) = (ours.ToLookup(one => one.Of, one => one.Method), theirs.ToLookup(one => one.Of, one => one.Method));

        var methods = types.SelectMany(type => type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own))).ToList();
        remote = methods.FindAll(method => method.IsDefined(typeof(RemoteAttribute), false));
        unnamed = methods.FindAll(method => !method.IsVirtual && !named.Contains(Key(method)) && !method.IsDefined(typeof(RemoteAttribute), false)
            && (method.IsStatic || !method.IsConstructor || !named.Contains(Key(method.DeclaringType!))));

        void Add(Type type, MethodInfo first, MethodInfo method)
        {
            if (IsOurs(first.DeclaringType!))
                ours.Add((Key(first), method));
            else
                theirs.Add((Key(type), method));
        }
    }

    /// <summary>Lessons, trials, and battles that fight themselves have no room.</summary>
    public static bool IsOnlyAlone(MethodBase method) => Instruction.Outermost(method.DeclaringType!).Name.EndsWith("Trials")
        || ((string[])["Tools/", "Tutorial/", "AutoBattler/"]).Any(SourceFiles.Of(method).StartsWith);

    /// <summary>What players' programs may call in a room.</summary>
    public IEnumerable<MethodBase> CalledByPlayers => remote.Where(method => method.GetCustomAttribute<RemoteAttribute>()!.From != From.Server);

    static bool IsOurs(Type type) => Instruction.Program.Contains(type.Assembly);
    static (Module, int) Key(MemberInfo member) => (member.Module, member.MetadataToken);

    /// <summary>Types of which there is something afterwards: "new Minion()", "Add&lt;Minion&gt;()".</summary>
    static IEnumerable<Type> Made(MethodBase called) =>
    [
        .. called.IsConstructor ? [called.DeclaringType!] : Type.EmptyTypes, .. called.IsGenericMethod ? called.GetGenericArguments() : [],
        .. called.DeclaringType?.GetGenericArguments() ?? [],
    ];

    /// <summary>Which of all instructions such a process may come to.</summary>
    public BitArray Walk(Side side)
    {
        if (walked.TryGetValue(side, out var known))
            return known;
        var reached = walked[side] = new(code.Count);
        Stack<int> next = [];
        HashSet<(Module, int)> entered = [], made = [];
        // Whom nobody names is called by its name, or from outside.
        unnamed.ForEach(Enter);
        if (!side.IsAlone)
            remote.FindAll(method => method.GetCustomAttribute<RemoteAttribute>()!.From == From.Server != side.Decides).ForEach(Enter);
        while (next.TryPop(out var at))
            while (!reached[at])
            {
                reached[at] = true;
                if (code[at].Operand is MethodBase called)
                {
                    Enter(called);
                    foreach (var type in Made(called))
                        Make(type);
                }
                if (!GoesOn(at) || at + 1 == code.Count || code[at + 1].At == 0)
                    break;
                at++;
            }
        return reached;

        bool GoesOn(int at)
        {
            var (one, flow) = (code[at], code[at].Code.FlowControl);
            if (one.Operand is not int[] places)
                return flow is not (FlowControl.Return or FlowControl.Throw) || IsPause(at);
            var begin = begins[Key(one.Method)];
            if (IsRoutine(one.Method) && !Enumerable.Range(begin, at - begin).Any(before => code[before].Operand is int[]))
            {
                next.Push(Instruction.Find(at, places[0])); // it asks how far it has come, and begins
                return false;
            }
            var answer = flow == FlowControl.Cond_Branch ? side.Answer(code[at - 1].Operand) : null;
            var jumps = answer is null || answer == one.Code.Name!.StartsWith("brtrue");
            if (jumps)
                foreach (var place in places)
                    next.Push(Instruction.Find(at, place));
            return flow == FlowControl.Cond_Branch && !(jumps && answer is not null);
        }

        void Enter(MethodBase method)
        {
            if (!entered.Add(Key(method)) || !side.IsAlone && IsOnlyAlone(method))
                return;
            if (begins.TryGetValue(Key(method), out var begin))
            {
                next.Push(begin);
                foreach (var clause in code[begin].Method.GetMethodBody()!.ExceptionHandlingClauses)
                    next.Push(Instruction.Find(begin, clause.HandlerOffset));
            }
            foreach (var heir in heirs[Key(method)])
                Enter(heir);
        }

        void Make(Type type)
        {
            for (var one = type; one is not null && !one.IsGenericParameter && IsOurs(one) && made.Add(Key(one)); one = one.BaseType)
                foreach (var method in hooks[Key(one)].Concat(one.GetConstructors(own)))
                    Enter(method);
        }
    }

    /// <summary>What the method only comes to with one of the two answers.</summary>
    internal static HashSet<int> HeldBack(int asked)
    {
        var (code, begin) = (Instruction.All, asked);
        while (code[begin].At > 0)
            begin--;
        if (IsRoutine(code[asked].Method))
            begin = Instruction.Find(begin, code.Skip(begin).Select(one => one.Operand).OfType<int[]>().First()[0]); // it asks how far it has come, and begins
        var reached = Reached(true);
        reached.SymmetricExceptWith(Reached(false));
        return reached;

        HashSet<int> Reached(bool answer)
        {
            HashSet<int> reached = [];
            Stack<int> next = new([begin]);
            while (next.TryPop(out var at))
                if (reached.Add(at))
                {
                    var (one, flow) = (code[at], code[at].Code.FlowControl);
                    var isChosen = at == asked + 1 ? answer == one.Code.Name!.StartsWith("brtrue") : (bool?)null;
                    if (isChosen != false && one.Operand is int[] places)
                        foreach (var place in places)
                            next.Push(Instruction.Find(at, place));
                    if (isChosen != true && (flow is not (FlowControl.Return or FlowControl.Throw or FlowControl.Branch) || IsPause(at)))
                        next.Push(at + 1);
                }
            return reached;
        }
    }

    /// <summary>Its pauses are returns, and what comes next stands right behind them. One that cleans up is built in another way.</summary>
    internal static bool IsRoutine(MethodBase method) =>
        method.Name == "MoveNext" && method.DeclaringType!.IsAssignableTo(typeof(IEnumerator)) && method.GetMethodBody()!.ExceptionHandlingClauses.Count == 0;

    internal static bool IsPause(int at) => Instruction.All[at].Code == OpCodes.Ret && IsRoutine(Instruction.All[at].Method) && Instruction.All[at - 1].Code == OpCodes.Ldc_I4_1;
}
