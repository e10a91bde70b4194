using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds where a room that is called by a player asks whose process it is itself: "GameVars.gameTeam" is easily written where the side of the
/// hero is meant. Alone, and in team A, it looks right.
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

    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var room = ways.Walk(new(Decides: true, IsAlone: false));
        var bodies = Enumerable.Range(0, code.Count).Where(at => room[at] && code[at].Operand is MemberInfo).ToLookup(at => code[at].Method, at => code[at]);
        HashSet<MethodBase> met = [typeof(BOTHelpers).GetMethod(nameof(BOTHelpers.CreatePlayerInfo))!]; // it asks for the sake of first matches, which have no room
        Queue<(MethodBase Method, MethodBase Called, int Depth)> next = new(ways.CalledByPlayers.Select(method => (method, method, 0)));
        while (next.TryDequeue(out var now))
            foreach (var one in bodies[now.Method])
                if (one.Operand is MemberInfo { DeclaringType: { } type } member && (ownTypes.Contains(type) || own.Contains(member.Name) && (type == typeof(GameVars) || type == typeof(GameManager))))
                {
                    if (one.Code != OpCodes.Stsfld)
                        yield return $"{ShownInVain.NameOf(now.Method)} asks for {type.Name}.{member.Name.Replace("get_", "")}, and a room comes there when a player calls {ShownInVain.NameOf(now.Called)}: it has no side, no hero and no account of its own. "
                            + "Ask the hero whom it is about, as in \"hero.gameTeam\", or let the player's program send it along";
                }
                else if (one.Operand is MethodBase { IsVirtual: false } called && now.Depth < deepest && met.Add(called))
                    next.Enqueue((called.IsConstructor && called.DeclaringType!.Name[0] == '<' && called.DeclaringType.GetMethod("MoveNext", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public) is { } routine
                        ? routine : called, now.Called, now.Depth + 1));
    }
}
