using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Tells what is wrong in the documents, or else what their numbers amount to.</summary>
static class Check
{
    internal static int Run()
    {
        Log.IsOn = false;
        var problems = DocumentCheck.Run();
        if (problems.Count == 0)
            foreach (var claim in BalanceClaims.All())
                Console.WriteLine(claim);
        foreach (var problem in problems)
            Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? $"{Documents.Files.Count()} documents are in order." : $"{problems.Count} problems.");
        return problems.Count == 0 ? 0 : 1;
    }
}
