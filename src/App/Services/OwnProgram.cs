using System.Diagnostics;

namespace Ruckus.App;

/// <summary>This program once more, as another process.</summary>
static class OwnProgram
{
    internal static Process Start(string[] arguments, Action<ProcessStartInfo>? set = null)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        // The development kit runs the program from its library.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(typeof(OwnProgram).Assembly.Location);
        foreach (var argument in arguments)
            start.ArgumentList.Add(argument);
        set?.Invoke(start);
        return Process.Start(start) ?? throw new InvalidOperationException("The program doesn't start.");
    }
}
