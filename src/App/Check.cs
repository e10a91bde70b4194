using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Tells what is wrong in texts, numbers and names, or else what the numbers amount to.</summary>
static class Check
{
    internal static int Run(bool withHints)
    {
        Log.IsOn = false;
        LoadVars.loadVars();
        var checks = ICheck.In(typeof(ICheck).Assembly).ToLookup(check => check.IsHint);
        foreach (var hint in withHints ? checks[true].SelectMany(check => check.Run()) : [])
            Console.WriteLine(hint);
        string[] problems = [.. checks[false].SelectMany(check => check.Run())];
        if (problems.Length == 0)
            foreach (var claim in BalanceClaims.All().Concat<object>(Bargains.All(name => Json.Parse(Documents.Read($"{name}.json")))))
                Console.WriteLine(claim);
        foreach (var problem in problems)
            Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Length == 0 ? $"{Documents.Files.Count()} documents, all texts and names are in order." + (withHints ? "" : " --hints tells what else may be worth a look.")
            : $"{problems.Length} problems.");
        return problems.Length == 0 ? 0 : 1;
    }
}
