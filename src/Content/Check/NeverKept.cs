using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the program asks whether it remembers it, and never writes down: a hint that is meant to come once comes each time. What older programs have written is called so.</summary>
sealed class NeverKept : ICheck
{
    /// <summary>The arrow to the battle comes with each log-in.</summary>
    static readonly string[] eachTime = [PrefManager.kIsQuickplaySelected];

    public IEnumerable<string> Run()
    {
        var (asked, kept) = (KeysOf("Get"), KeysOf("Set"));
        var takers = Enumerable.Range(0, Instruction.All.Count).Where(at => Instruction.All[at].Text is not null)
            .ToLookup(at => Instruction.All[at].Text!, at => (At: at, Taker: TextFlow.TakerOf(Instruction.All, at) is { } taker ? TextFlow.PlaceOf(taker) : null));
        return from text in takers
               where text.Any(one => one.Taker is not null && asked.Contains(one.Taker)) && text.All(one => one.Taker is not null && !kept.Contains(one.Taker))
               let place = Instruction.NameOf(Instruction.All[text.First().At].Method)
               where !place.Contains("Older") && !eachTime.Contains(text.Key)
               select $"{place} asks whether \"{text.Key}\" is remembered, and nobody ever writes it down: what is meant to come once comes each time";
    }

    static HashSet<object> KeysOf(string begins) =>
        TextFlow.GiversTo(typeof(Preferences).GetMethods().Where(method => method.Name.StartsWith(begins)).SelectMany(method => method.GetParameters().Take(1)));
}
