using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Finds whoever takes the first few of a sorted row and only then asks who of them will do: the next in the row would have done, and nobody comes.</summary>
sealed class ChosenTooSoon : ICheck
{
    static readonly string[] sorts = ["OrderBy", "OrderByDescending", "ThenBy", "ThenByDescending", "Order", "OrderDescending"];

    public IEnumerable<string> Run()
    {
        var calls = Instruction.All.Where(one => (one.Code == OpCodes.Call || one.Code == OpCodes.Callvirt) && !one.Calls("Enumerable.ToArray") && !one.Calls("Enumerable.ToList")).ToList();
        for (var at = 1; at + 1 < calls.Count; at++)
            if (calls[at].Calls("Enumerable.Take") && calls[at + 1].Calls("Enumerable.Where") && Array.Exists(sorts, sort => calls[at - 1].Calls($"Enumerable.{sort}")) && calls[at - 1].Method == calls[at + 1].Method)
                yield return $"{ShownInVain.NameOf(calls[at].Method)} takes the first few of a sorted row ({SourceFiles.LineOf(calls[at])}), and asks only then who of them will do: when these won't, nobody takes their place. Where comes before Take";
    }
}
