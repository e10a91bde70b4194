using System.Collections;
using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Finds where a room asks whose process it is itself, or gives something by that: "GameVars.gameTeam" is easily written where the side of the hero is
/// meant. Alone, and in team A, it looks right.
/// </summary>
sealed class AskedOfTheRoom : ICheck
{
    /// <summary>So many calls further on it is about other things than what the player has called for.</summary>
    const int deepest = 4;

    static readonly string[] own =
    [
        nameof(GameVars.gameTeam), nameof(GameVars.playerID), nameof(GameVars.playerInfo), nameof(GameVars.gameHero), nameof(GameVars.heroName), nameof(GameVars.lobbyAbility),
        nameof(GameVars.skin), nameof(GameVars.glider_skin), nameof(GameVars.country), nameof(GameVars.facebookID), $"get_{nameof(GameManager.playerHeroInfo)}",
    ];

    static readonly Type[] ownTypes = [typeof(AccountUserLoginData), typeof(PrefManager), typeof(SavedPreferences)];

    /// <summary>Only where he plays alone, or with something built in for who has none.</summary>
    static readonly string[] mayHaveAccount = ["HeroInfo.get_FightsForPlayer", "ItemGenerator.get_Equipped"];

    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        var answers = AnswersOf(room);
        var known = Enumerable.Range(0, code.Count).Where(at => player[at]).Select(at => code[at].Method).ToHashSet();
        var bodies = Enumerable.Range(0, code.Count).Where(at => room[at] && code[at].Operand is MemberInfo).ToLookup(at => code[at].Method);
        for (var at = 0; at < code.Count; at++)
            if (room[at] && !player[at] && (Asks(at) && (IsOwn(code[at]) || known.Contains(code[at].Operand!)) || TakesItForItsOwn(at)) && !ShownInVain.shownThere.Contains(Instruction.NameOf(code[at].Method)))
                yield return Tell(at, "only a room comes there");

        HashSet<MethodBase> met = [typeof(BOTHelpers).GetMethod(nameof(BOTHelpers.CreatePlayerInfo))!]; // it asks for the sake of first matches, which have no room
        Queue<(MethodBase Method, MethodBase Called, int Depth)> next = new(ways.CalledByPlayers.Select(method => (method, method, 0)));
        while (next.TryDequeue(out var now))
            foreach (var at in bodies[now.Method])
                if (player[at] && Asks(at))
                    yield return Tell(at, $"a room comes there when a player calls {Instruction.NameOf(now.Called)}");
                else if (code[at].Operand is MethodBase { IsVirtual: false } called && !answers.Contains(called) && now.Depth < deepest && met.Add(called))
                    next.Enqueue((called.IsConstructor && called.DeclaringType!.Name[0] == '<' && called.DeclaringType.GetMethod("MoveNext", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public) is { } routine
                        ? routine : called, now.Called, now.Depth + 1));

        // Where players' programs come as well, only what is decided by it is wrong.
        for (var at = 0; at < code.Count; at++)
            if (room[at] && player[at] && code[at].Operand is FieldInfo asked && IsOwn(code[at]) && Gives(at))
                yield return $"{Instruction.NameOf(code[at].Method)} asks for GameVars.{asked.Name}, and by it heroes get something or don't. That is decided in a room, which has no side and no hero of its own: "
                    + "ask the hero whom it is about, as in \"killer.gameTeam\"";
            else if (room[at] && player[at] && code[at].Operand is MethodInfo { DeclaringType: var type } && type == typeof(AccountUserLoginData)
                && ShownInVain.IsRule(code[at].Method) && !OnlyShows(at) && !mayHaveAccount.Contains(Instruction.NameOf(code[at].Method)))
                yield return $"{Instruction.NameOf(code[at].Method)} asks for the own account, which a room doesn't have: the same hero would be another one there than for who plays alone. "
                    + $"What he brings along stands in his PlayerInfo, which his program sends. If it is only asked where he plays alone, it stands in {nameof(mayHaveAccount)} here";

        // All bots are a room's own. It does the same for its players by TellOwner.
        bool TakesItForItsOwn(int at) => code[at].Calls(nameof(ObjectActor.isMyHero)) && !OnlyShows(at) && !bodies[code[at].Method].Any(other => code[other].Calls("TellOwner"));

        bool Asks(int at) => (IsOwn(code[at]) || code[at].Operand is MethodBase called && answers.Contains(called)) && !OnlyShows(at);

        string Tell(int at, string who) => $"{Instruction.NameOf(code[at].Method)} asks for {((MemberInfo)code[at].Operand!).DeclaringType!.Name}.{((MemberInfo)code[at].Operand!).Name.Replace("get_", "")}, and {who}: "
            + "it has no side, no hero and no account of its own. Ask the hero whom it is about, as in \"hero.gameTeam\", or let the player's program send it along. "
            + "What is only shown to some is asked for by their programs: NetworkUtils.IsClientOrDebug && before it keeps the room out";
    }

    /// <summary>All that answers by whose process it is, such as SideColours.IsFriend.</summary>
    static HashSet<MethodBase> AnswersOf(BitArray room)
    {
        var answering = Enumerable.Range(0, room.Count).Where(at => room[at] && Instruction.All[at] is { Operand: MemberInfo, Method: MethodInfo { Name: not "MoveNext", ReturnType: var kind } }
            && (kind.IsPrimitive || kind.IsEnum || kind == typeof(string))).Select(at => Instruction.All[at]).ToList();
        var calls = answering.ToLookup(one => one.Operand!, one => one.Method);
        HashSet<MethodBase> all = [.. answering.Where(IsOwn).Select(one => one.Method)];
        for (var next = new Queue<MethodBase>(all); next.TryDequeue(out var asked);)
            foreach (var method in calls[asked].Where(all.Add))
                next.Enqueue(method);
        return all;
    }

    internal static bool IsOwn(Instruction one) => one.Code != OpCodes.Stsfld && one.Operand is MemberInfo { DeclaringType: { } type } member
        && (ownTypes.Contains(type) || own.Contains(member.Name) && (type == typeof(GameVars) || type == typeof(GameManager)));

    /// <summary>Whatever hangs on the answer is only seen, so the room just passes by.</summary>
    internal static bool OnlyShows(int asked)
    {
        var (code, at) = (Instruction.All, asked + 1);
        for (; code[at].Code.FlowControl is not (FlowControl.Cond_Branch or FlowControl.Return or FlowControl.Throw); at++)
            if (code[at].Operand is MethodInfo taker && ShownInVain.Shows(taker, code[at - 1]))
                return true;
        if (code[at].Operand is not int[] { Length: 1 })
            return false;
        var deeds = Ways.HeldBack(at - 1).Where(deed => IsDeed(code[deed])).ToList();
        return deeds.Count > 0 && deeds.TrueForAll(deed => IsSeen(code[deed], deed));
    }

    static bool IsDeed(Instruction one) => one.Operand is MethodInfo { ReturnType: var given } && given == typeof(void) || one.Operand is FieldInfo && !one.IsLoad;

    static bool IsSeen(Instruction deed, int at, int depth = 0) => deed.Operand is MethodInfo method
        && (ShownInVain.Shows(method, Instruction.All[at - 1]) || depth < deepest && (method.Name == "Invoke" || Instruction.Program.Contains(method.DeclaringType!.Assembly)) && Instruction.OfMethod(method).Where(IsDeed).All(one => IsSeen(one, at, depth + 1)));

    /// <summary>By the answer something is done of which a room tells the hero's player.</summary>
    static bool Gives(int asked)
    {
        var (code, at) = (Instruction.All, asked + 1);
        while (code[at].Code.FlowControl is FlowControl.Next or FlowControl.Call)
            at++;
        return code[at].Code.FlowControl == FlowControl.Cond_Branch && code[at].Operand is int[] { Length: 1 } && Ways.HeldBack(at - 1).Any(deed => code[deed].Operand is MethodInfo method && IsTold(method));

        static bool IsTold(MethodInfo method, int depth = 0) => method.DeclaringType!.IsAssignableTo(typeof(ObjectActor)) && !method.IsVirtual
            && Instruction.OfMethod(method).Any(one => one.Calls("TellOwner") || depth == 0 && one.Operand is MethodInfo next && next.ReturnType == typeof(void) && IsTold(next, 1));
    }
}
