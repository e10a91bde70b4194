using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What one of the player's settings holds back in one place, and another place does all the same.</summary>
sealed class IgnoredSettings : ICheck
{
    /// <summary>What is called from more places than this does many things, and none of them is what the setting is about. With the same words it is the same thing, however many call it.</summary>
    const int few = 12;

    public IEnumerable<string> Run() => Find(ofOtherKinds: false).Select(one =>
        $"{ShownInVain.NameOf(one.Place)} calls {one.Deed} whatever the player has chosen, and elsewhere it is only done if SavedPreferences.{one.Setting.Name[4..]}: ask for that here too, or in one place for all").Concat(Switched());

    /// <summary>"names.IsActive = SavedPreferences.Names": what is switched by settings in one place, and in another by fewer of them, or on in any case.</summary>
    static IEnumerable<string> Switched()
    {
        var code = Instruction.All;
        List<(int At, MethodInfo Deed, object? Of, HashSet<string> By)> chosen = [];
        foreach (var (asked, _) in code.Index().Where(one => one.Item.Operand is MethodInfo { IsSpecialName: true } setting && setting.DeclaringType == typeof(SavedPreferences) && setting.Name.StartsWith("get_")))
            if (Enumerable.Range(asked, 20).FirstOrDefault(at => code[at].Operand is MethodInfo deed && deed.ReturnType == typeof(void)) is > 0 and var at && IsSwitch(at) && At(at) is { By.Count: > 0 } one)
                chosen.Add(one);
        var deeds = chosen.Select(one => one.Deed).ToHashSet();
        var all = code.Index().Where(one => one.Item.Operand is MethodInfo deed && deeds.Contains(deed)).Select(one => At(one.Index)).ToList();
        return from one in chosen
               from other in all
               where other.Deed == one.Deed && other.By.IsProperSubsetOf(one.By) && (other.By.Count > 0 || one.Of is not null && Equals(other.Of, one.Of) && code[other.At - 1].Code == OpCodes.Ldc_I4_1)
               select $"{ShownInVain.NameOf(code[other.At].Method)} calls {one.Deed.DeclaringType!.Name}.{one.Deed.Name} whatever the player has chosen, and {ShownInVain.NameOf(code[one.At].Method)} goes by "
                   + $"{string.Join(" and ", one.By.Except(other.By).Select(name => $"SavedPreferences.{name}"))}: ask for that here too, or in one place for all";

        bool IsSwitch(int at) => ((MethodInfo)code[at].Operand!).GetParameters() is [{ ParameterType: var given }] && given == typeof(bool);

        (int At, MethodInfo Deed, object? Of, HashSet<string> By) At(int at)
        {
            var from = at; // its statement begins behind whatever leaves nothing
            while (code[from].At > 0 && (code[from - 1].Code.FlowControl is FlowControl.Cond_Branch or FlowControl.Branch || TextFlow.Change(code[from - 1]).Given > 0))
                from--;
            var parts = code.Skip(from).Take(at - from).Select(part => part.Operand).ToList();
            return (at, (MethodInfo)code[at].Operand!, parts.Find(part => part is FieldInfo),
                [.. parts.OfType<MethodInfo>().Where(part => part.DeclaringType == typeof(SavedPreferences)).Select(part => part.Name[4..])]);
        }
    }

    /// <param name="ofOtherKinds">Only calls that name another word of a list than those that are held back, such as HudType.Health, and what serves many ends in a long method: the setting may not be about that.</param>
    internal static IEnumerable<(MethodBase Place, string Deed, MethodInfo Setting)> Find(bool ofOtherKinds)
    {
        const int isLong = 40;
        var code = Instruction.All;
        Dictionary<(MethodBase Does, string? Words), MethodInfo> heldBack = [];
        HashSet<(MethodBase, OpCode?)> kinds = [];
        HashSet<MethodBase> meant = [];
        var questions = code.Index().Where(one => Setting(one.Item) is not null).Select(one => (At: one.Index, Setting: Setting(one.Item)!)).ToList();
        // "bool IsQuiet => !SavedPreferences.TalkSound": whoever asks that has asked.
        var answers = questions.Where(one => code[one.At].Method is MethodInfo { ReturnType: var kind } method && kind == typeof(bool) && method.GetParameters().Length == 0)
            .DistinctBy(one => code[one.At].Method).ToDictionary(one => code[one.At].Method, one => one.Setting);
        if (answers.Count > 0)
            questions.AddRange(code.Index().Where(one => one.Item.Operand is MethodInfo helper && answers.ContainsKey(helper)).Select(one => (one.Index, answers[(MethodInfo)one.Item.Operand!])));
        foreach (var (at, setting) in questions)
            if ((code[at + 1].Code.Name is { } next && (next.StartsWith("brtrue") || next.StartsWith("brfalse")) ? HeldBack(at) : []) is var behind)
            {
                behind.UnionWith(HeldBackUnless(at));
                foreach (var index in behind)
                    if (DeedAt(index) is { } deed)
                    {
                        heldBack[deed] = setting;
                        kinds.Add((deed.Does, KindOf(index)));
                        if (behind.Count < isLong || deed.Words is not null)
                            meant.Add(deed.Does);
                    }
            }
        var asked = questions.Select(one => (code[one.At].Method, one.Setting)).ToHashSet();
        var (deeds, words) = (heldBack.Keys.Select(deed => deed.Does).ToHashSet(), heldBack.Keys.Select(deed => deed.Words).ToHashSet());
        return from one in code.Index()
               where one.Item.Text is { } text ? words.Contains(text) : one.Item.Operand is MethodBase called && deeds.Contains(called)
               let deed = DeedAt(one.Index)
               where deed is not null && heldBack.ContainsKey(deed.Value)
               group one by deed.Value into calls
               where calls.Key.Words is not null || calls.Count() <= few
               from call in calls
               where !asked.Contains((call.Item.Method, heldBack[calls.Key])) && !IsOnlyCalledBy(call.Item.Method, user => asked.Contains((user, heldBack[calls.Key])))
                   && (!meant.Contains(calls.Key.Does) || KindOf(call.Index) is { } kind && !kinds.Contains((calls.Key.Does, kind))) == ofOtherKinds
               select (call.Item.Method, $"{calls.Key.Does.DeclaringType!.Name}.{calls.Key.Does.Name}{(calls.Key.Words is { } said ? $"(\"{said}\")" : "")}", heldBack[calls.Key]);
    }

    /// <summary>Whoever calls it has asked before.</summary>
    static bool IsOnlyCalledBy(MethodBase method, Func<MethodBase, bool> asks) =>
        Instruction.All.Where(one => one.Operand is MethodBase called && called == method).Select(one => one.Method).ToList() is { Count: > 0 } users && users.TrueForAll(user => asks(user));

    /// <summary>What is done there: something that a few do, or with these very words.</summary>
    static (MethodBase Does, string? Words)? DeedAt(int at)
    {
        var one = Instruction.All[at];
        if (one.Text is { } words)
            return TextFlow.Follow(Instruction.All, at) is (ParameterInfo, var taken) && Instruction.All[taken].Operand is MethodInfo told && Instruction.Program.Contains(told.Module.Assembly)
                && !lookUps.Contains(told.DeclaringType) ? (told, words) : null;
        if (one.Code == OpCodes.Ldftn && Instruction.All.Skip(at + 1).Take(3).Any(next => next.Calls("Delegate.Remove") || next.Operand is MethodInfo { IsSpecialName: true } last && last.Name.StartsWith("remove_")))
            return null; // who listens no more does nothing
        // Whoever answers a call of many kinds asks for himself.
        return one.Operand is MethodInfo { IsSpecialName: false, IsVirtual: false } deed && deed.ReturnType == typeof(void) ? (deed, null)
            : one is { Code.Name: "newobj", Operand: ConstructorInfo made } && Instruction.Program.Contains(made.Module.Assembly) && !made.DeclaringType!.Name.StartsWith('<') ? (made, null) : null;
    }

    /// <summary>With the same words they have the same answer, and nothing has been done.</summary>
    static readonly Type?[] lookUps = [typeof(Localization), typeof(Pictures)];

    /// <summary>What the method only comes to with one of the two answers.</summary>
    /// <param name="answer">That one; null for either.</param>
    /// <param name="from">Where it comes from; null for its beginning.</param>
    internal static HashSet<int> HeldBack(int asked, bool? answer = null, int? from = null)
    {
        var (code, begin) = (Instruction.All, from ?? asked);
        while (from is null && code[begin].At > 0)
            begin--;
        if (from is null && Ways.IsRoutine(code[asked].Method))
            begin = Instruction.Find(begin, code.Skip(begin).Select(one => one.Operand).OfType<int[]>().First()[0]); // it asks how far it has come, and begins
        var (reached, others) = (Reached(answer ?? true), Reached(!answer ?? false));
        if (answer is null)
            reached.SymmetricExceptWith(others);
        else
            reached.ExceptWith(others);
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
                    if (isChosen != true && (flow is not (FlowControl.Return or FlowControl.Throw or FlowControl.Branch) || Ways.IsPause(at)))
                        next.Push(at + 1);
                }
            return reached;
        }
    }

    /// <summary>Whether the method comes from a question to something only with one of the two answers. It may have kept the answer for later.</summary>
    internal static bool HangsOn(int deed, int asked)
    {
        var code = Instruction.All;
        var kept = code[asked + 1].IsLoad ? null : KeeperOf(asked + 1);
        var isMeant = kept is null;
        for (var at = asked + 1; at < code.Count && code[at].Method == code[asked].Method; at++)
        {
            isMeant |= code[at].IsLoad && Equals(KeeperOf(at), kept);
            if (code[at].Code.FlowControl != FlowControl.Cond_Branch)
                continue;
            if (isMeant && HeldBack(at - 1, from: at).Contains(deed))
                return true;
            if (kept is null)
                return false;
            isMeant = false;
        }
        return false;

        object? KeeperOf(int at) => code[at].Local ?? (object?)(code[at].Operand as FieldInfo);
    }

    /// <summary>"if (setting || isMine)": what is always done from there on with one answer, and with the other only now and then.</summary>
    static HashSet<int> HeldBackUnless(int asked)
    {
        const int most = 500;
        var (code, ways) = (Instruction.All, 0);
        HashSet<int>? always = null;
        Go(asked + 1, true, [], []);
        var isOn = always;
        always = null;
        Go(asked + 1, false, [], []);
        if (ways >= most || isOn is null || always is null)
            return [];
        isOn.SymmetricExceptWith(always);
        return isOn;

        void Go(int at, bool? last, Dictionary<int, bool?> kept, HashSet<int> passed)
        {
            for (; ways < most && passed.Add(at); at++)
            {
                var (one, name) = (code[at], code[at].Code.Name!);
                if (one.Code.FlowControl is FlowControl.Return or FlowControl.Throw)
                {
                    ways++;
                    always = always is null ? [.. passed] : [.. always.Intersect(passed)];
                    return;
                }
                var goes = one.Code.FlowControl == FlowControl.Branch ? true : name.StartsWith("brtrue") ? last : name.StartsWith("brfalse") ? !last : null;
                if (goes != false)
                    foreach (var place in one.Operand as int[] ?? [])
                        Go(Instruction.Find(at, place), name.StartsWith("br.") || name == "br" ? last : null, new(kept), [.. passed]);
                if (goes == true)
                    return;
                if (name.StartsWith("stloc"))
                    kept[one.Local!.Value] = last;
                last = name.StartsWith("ldloc") && one.Local is { } local ? kept.GetValueOrDefault(local) : name is "ldc.i4.0" or "ldc.i4.1" ? name[^1] == '1' : null;
            }
        }
    }

    /// <summary>The word of a list that a call names.</summary>
    static OpCode? KindOf(int call)
    {
        const int before = 16;
        for (var at = Math.Max(0, call - before); at < call; at++)
            if (Instruction.All[at] is { Code.Name: { } name } && name.StartsWith("ldc.i4")
                && TextFlow.Follow(Instruction.All, at) is (ParameterInfo { ParameterType.IsEnum: true }, var taken) && taken == call)
                return Instruction.All[at].Code;
        return null;
    }

    internal static MethodInfo? Setting(Instruction one) =>
        one.Operand is MethodInfo { ReturnType: var kind } asked && kind == typeof(bool) && asked.DeclaringType == typeof(SavedPreferences) && asked.IsSpecialName ? asked : null;
}

/// <summary>The same with another word, by which it does something else.</summary>
sealed class SettingsOfOtherKinds : ICheck
{
    public bool IsHint => true;
    public IEnumerable<string> Run() => IgnoredSettings.Find(ofOtherKinds: true).Select(one =>
        $"{ShownInVain.NameOf(one.Place)} calls {one.Deed} whatever the player has chosen, and SavedPreferences.{one.Setting.Name[4..]} only holds back what others do by it");
}
