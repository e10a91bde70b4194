using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Tells what is wrong in data and code, or else what the numbers amount to.</summary>
static class Check
{
    internal static int Run(bool withHints)
    {
        Log.IsOn = false;
        LoadVars.loadVars();
        string[] hints = [.. ICheck.All.Where(check => check.IsHint).SelectMany(check => check.Run())];
        if (withHints)
            foreach (var hint in hints)
                Console.WriteLine(hint);
        string[] problems = [.. ICheck.All.Where(check => !check.IsHint).SelectMany(check => check.Tell())];
        if (problems.Length == 0)
            foreach (var claim in BalanceClaims.All().Concat<object>(Bargains.All(name => Json.Parse(Documents.Read($"{name}.json")))))
                Console.WriteLine(claim);
        foreach (var problem in problems)
            Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Length == 0 ? $"{Documents.Files.Count()} documents, all texts and names are in order."
            + (withHints ? "" : $" --hints tells {hints.Length} things that are worth a look.") : $"{problems.Length} problems. If the program means one of them so, it gets a line in src/Content/Check/Meant.cs.");
        return problems.Length == 0 ? 0 : 1;
    }
}
