using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Sounds, texts and pictures that come in pairs, such as "death_friend" and "death_foe": which one is whose, their names tell, and
/// so does what the program asks before it takes one. And the same of teams.
/// </summary>
sealed partial class SwappedSides : ICheck
{
    readonly IReadOnlyList<Instruction> code = Instruction.All;

    public IEnumerable<string> Run()
    {
        for (var at = 1; at < code.Count; at++)
        {
            var one = code[at];
            var place = $"{SourceFiles.Outermost(one.Method.DeclaringType!).Name}.{one.Method.Name}";
            if (one.Text is { } text && SideOf(text) is var side and not 0 && TextFlow.TakerOf(code, at) is ParameterInfo { Name: { } taker } && SideOf(taker) == -side)
                yield return $"{place} gives \"{text}\" as {taker}: that sounds like the other side's";
            if (TeamOf(one) is { } team && SideOf(team) is var own and not 0 && TextFlow.TakerOf(code, at) is ParameterInfo { Name: { } wanted } && SideOf(wanted) == -own)
                yield return $"{place} gives {team} as {wanted}: that is the other side's";
            if (one.Calls("GameStateController.get_Score") && rules.Any(SourceFiles.Of(one.Method).StartsWith) && !AsksForOneTeam(at))
                yield return $"{place} asks for the score, which is TeamA's and then TeamB's, and not whose turn it is: \"team == TeamA ? a - b : b - a\" is how far a side leads";
            if (one.Operand is not int[] { Length: 1 } jump || one.Code.FlowControl != FlowControl.Cond_Branch)
                continue;
            var (asked, isOneTeam) = (Asked(at), IsOneTeam(at));
            var whose = asked == nameof(GameVars.gameTeam) ? 1 : SideOf(asked ?? "");
            if (whose != 0 && NumberOf(at + 1) + NumberOf(Instruction.Find(at, jump[0])) == 3 && NumberOf(at - 2) == 0)
                yield return $"{place} takes TeamA or TeamB by {asked}: who plays in TeamB has it the wrong way round. Compare with GameVars.gameTeam, or ask SideColours.IsFriend";
            if (whose == 0 && !isOneTeam || FirstText(Instruction.Find(at, jump[0])) is not { } there || FirstText(at + 1) is not { } here)
                continue;
            if (isOneTeam && SideOf(here) * SideOf(there) < 0)
                yield return $"{place} chooses between \"{here}\" and \"{there}\" by the name of a team: for everybody in the other one it is the wrong way round. SideColours.IsFriend knows whose friend it is";
            if (whose == 0)
                continue;
            var (yes, no) = one.Code.Name![..3] is "brf" or "bne" ? (here, there) : (there, here);
            if (SideOf(yes) != SideOf(no) && (SideOf(yes) == -whose || SideOf(no) == whose))
                yield return $"{place} takes \"{yes}\" if {asked}, and \"{no}\" otherwise: they sound like each other's";
            else if (asked == nameof(GameVars.gameTeam) && Soundbook.Clips.ContainsKey(yes) && Soundbook.Clips.ContainsKey(no))
                yield return $"{place} plays \"{yes}\" for GameVars.gameTeam and \"{no}\" for all others. Who watches has no team, and would hear only that: SideColours.IsFriend knows what is right for him, too";
        }
    }

    /// <summary>By which method, field or parameter a jump goes; "gameTeam" if something is compared with that.</summary>
    string? Asked(int jump)
    {
        var (one, before) = (code[jump], code[jump - 1]);
        if (!one.Code.Name!.StartsWith("br"))
            return before.Operand is FieldInfo { Name: nameof(GameVars.gameTeam) } team && team.DeclaringType == typeof(GameVars) ? team.Name : null;
        return before.Operand is MemberInfo member ? member.Name : ParameterOf(before)?.Name;
    }

    /// <summary>Folders of what is decided.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Ai/", "Arena/", "Combat/", "Items/"];

    /// <summary>Anywhere in the method.</summary>
    bool AsksForOneTeam(int at)
    {
        for (at -= code[at].At == 0 ? 0 : 1; at > 0 && code[at].At > 0; at--) { }
        var method = code[at].Method;
        for (; at + 1 < code.Count && code[at].Method == method; at++)
            if (NumberOf(at + 1) > 0 && (TeamOf(code[at]) is not null || code[at].Local is { } kept && method.GetMethodBody()!.LocalVariables[kept].LocalType == typeof(GameVars.GameTeam)))
                return true;
        return false;
    }

    /// <summary>A team is compared with TeamA or TeamB.</summary>
    bool IsOneTeam(int jump) => NumberOf(jump - 1) > 0 && TeamOf(code[jump - 2]) is not null;

    /// <summary>1 for TeamA, 2 for TeamB, 0 for all else.</summary>
    int NumberOf(int at) => code[at].Code == OpCodes.Ldc_I4_1 ? 1 : code[at].Code == OpCodes.Ldc_I4_2 ? 2 : 0;

    /// <summary>What the team is called that comes from there, if it is one.</summary>
    static string? TeamOf(Instruction one) => one switch
    {
        { Operand: FieldInfo field } => one.IsLoad && field.FieldType == typeof(GameVars.GameTeam) ? field.Name : null,
        { Operand: MethodInfo method } => method.ReturnType == typeof(GameVars.GameTeam) ? method.Name : null,
        _ => one.IsLoad && ParameterOf(one) is { } given && given.ParameterType == typeof(GameVars.GameTeam) ? given.Name : null,
    };

    static ParameterInfo? ParameterOf(Instruction one) =>
        one.Argument - (one.Method.IsStatic ? 0 : 1) is { } place and >= 0 ? one.Method.GetParameters()[place] : null;

    /// <summary>The next one, if nothing else is decided before. With which something is compared isn't taken.</summary>
    string? FirstText(int at) => Enumerable.Range(at, 8).TakeWhile(next => next + 1 < code.Count && code[next].Method == code[at].Method && code[next].Operand is not int[])
        .Where(next => !code[next + 1].Calls("String.op_Equality")).Select(next => code[next].Text).FirstOrDefault(text => text is not null);

    /// <summary>1 for what is one's own, -1 for the others', 0 for all else. What the enemy has lost is good.</summary>
    static int SideOf(string name)
    {
        var side = 0;
        foreach (var word in Words().Matches(name).Select(word => word.Value.ToLowerInvariant()))
            side = Theirs().IsMatch(word) ? side == 0 ? -1 : -side : side == 0 && Ours().IsMatch(word) ? 1 : side;
        return side;
    }

    [GeneratedRegex("[A-Z]?[a-z]+|[A-Z]+")] private static partial Regex Words();
    [GeneratedRegex("^(friends?|own|owners?|mine|my|me|yours?|you|ours?|won|wins?|winner|victory|ally|allies)$")] private static partial Regex Ours();
    [GeneratedRegex("^(foes?|enemy|enemies|others?|theirs?|they|lost|loses?|loose|loser|defeat)$")] private static partial Regex Theirs();
}
