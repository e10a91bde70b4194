using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Tells what is wrong in data and code, or else what the numbers amount to.</summary>
static class Check
{
    internal static int Run()
    {
        Log.IsOn = false;
        LoadVars.loadVars();
        foreach (var hint in ICheck.All.Where(check => check.IsHint).SelectMany(check => check.Run()))
            Console.WriteLine(hint);
        string[] problems = [.. ICheck.All.Where(check => !check.IsHint).SelectMany(check => check.Run())];
        if (problems.Length == 0)
            foreach (var claim in BalanceClaims.All())
                Console.WriteLine(claim);
        foreach (var problem in problems)
            Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Length == 0 ? $"{Documents.Files.Count()} documents, all texts and names are in order." : $"{problems.Length} problems.");
        return problems.Length == 0 ? 0 : 1;
    }
}
