using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

[Collection(Together.Readers)]
public sealed class CheckTests : InWorld
{
    /// <summary>All that <c>./play check</c> looks for, and what is looked for in this folder.</summary>
    [Fact]
    public void Data_and_code_fit_together()
    {
        Documents.Add();
        LoadVars.loadVars();
        var told = Instruction.With(KnownFaults.Types, () => ICheck.In(typeof(ICheck).Assembly).Concat(ICheck.In(typeof(KnownFaults).Assembly)).Where(check => !check.IsHint)
            .Select(check => (Type: check.GetType(), Lines: check.Run().ToLookup(line => line.Contains(nameof(KnownFaults))))).ToList());
        Found.Nothing(told.SelectMany(check => check.Lines[false], (check, line) => $"{line} [{check.Type.Name}]"));
        Found.Nothing(told.Where(check => !check.Lines[true].Any() && check.Type.GetNestedTypes(BindingFlags.NonPublic).Append(check.Type).SelectMany(Instruction.Of).Any(one => one.Calls("Instruction.get_All")))
            .Select(check => $"{check.Type.Name} finds no fault in {nameof(KnownFaults)}. If it is new, write one there for it; if not, it has become blind: what it goes by is done in another way since the last change"));
        Found.Nothing(KnownFaults.Halves.Where(fault => !told.Exists(check => check.Lines[true].Any(line => line.StartsWith($"{nameof(KnownFaults)}.{fault} "))))
            .Select(fault => $"No check tells of {nameof(KnownFaults)}.{fault} any more: one has become blind to it"));
    }

    /// <summary>Else a notice or a lesson's tip could lack its text without anybody noticing.</summary>
    [Theory, InlineData("You are friends now."), InlineData("You are a VIP of the clan now."), InlineData("tip_fly"), InlineData("tutorial_achievement")]
    public void A_text_is_followed_to_whoever_tells_it(string key) => Assert.Contains(Instruction.All.Index(), one =>
        one.Item.Text == key && TextFlow.TakerOf(Instruction.All, one.Index)?.IsDefined(typeof(TextKeyAttribute), false) is true);
}
