using System.Reflection;
using System.Runtime.CompilerServices;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Sentences in the language of the machine that sends them: the lobby's, a room's, or that of another player. Whoever gets a key and its values
/// reads them in his own.
/// </summary>
sealed class SentWords : ICheck
{
    static readonly Type[] waysOut = [typeof(NetworkView), typeof(Link), typeof(LinkPeer), typeof(ToClient), typeof(ToLobby), typeof(ToRoom), typeof(ToStarter), typeof(RoomToLobby)];

    readonly HashSet<object> sent = TextFlow.GiversTo(waysOut.SelectMany(type => type.GetMethods()).SelectMany(way => way.GetParameters()));

    public IEnumerable<string> Run()
    {
        var (serving, speakers) = (new Dictionary<Type, bool>(), Speakers());
        for (var at = 0; at < Instruction.All.Count; at++)
        {
            var one = Instruction.All[at];
            if (one.Operand is not MethodInfo speaker || !speakers.Contains(speaker))
                continue;
            var type = Instruction.Outermost(one.Method.DeclaringType!);
            if (!serving.TryGetValue(type, out var serves))
                serving[type] = serves = Serves(type);
            if (serves || IsSent(at))
                yield return $"{Instruction.NameOf(one.Method)} sends a sentence in its own language ({speaker.DeclaringType!.Name}.{speaker.Name}), which others may not speak: send the key and the values, and let the reader's program put it together";
        }
    }

    /// <summary>The texts' own methods, and whatever gives on what it has from them.</summary>
    static HashSet<MethodBase> Speakers()
    {
        HashSet<MethodBase> all = [.. typeof(Localization).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(GivesText)];
        var calls = Instruction.All.Where(one => one.Operand is MethodInfo called && GivesText(called) && GivesText(one.Method)).ToLookup(one => (MethodBase)one.Operand!, one => one.Method);
        for (var next = new Queue<MethodBase>(all); next.TryDequeue(out var speaker);)
            foreach (var method in calls[speaker].Where(all.Add))
                next.Enqueue(method);
        return all;

        static bool GivesText(MethodBase method) => method is MethodInfo { ReturnType: var given } && given == typeof(string);
    }

    /// <summary>The lobby and the rooms speak to everybody, and to nobody here.</summary>
    static bool Serves(Type type) => type.IsAssignableTo(typeof(LobbyPart)) || type.IsAssignableTo(typeof(MatchRoom))
        || type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Any(method => method.GetCustomAttributes<MessageAttribute>().Any(message => message.From != Sender.Server));

    /// <summary>Also as a part of another text.</summary>
    bool IsSent(int at)
    {
        for (var hops = 0; hops < 5; hops++)
        {
            if (TextFlow.TakerOf(Instruction.All, at) is not ParameterInfo { Member: MethodBase taker } given)
                return false;
            if (sent.Contains(TextFlow.PlaceOf(given)))
                return true;
            var isPart = taker.DeclaringType == typeof(DefaultInterpolatedStringHandler);
            if (!isPart && taker.DeclaringType != typeof(string))
                return false;
            var method = Instruction.All[at].Method;
            do
                at++;
            while (at < Instruction.All.Count && Instruction.All[at].Method == method && !(isPart ? Instruction.All[at].Calls("ToStringAndClear") : Equals(Instruction.All[at].Operand, taker)));
            if (at == Instruction.All.Count || Instruction.All[at].Method != method)
                return false;
        }
        return false;
    }
}
