using System.Diagnostics;
using System.Reflection;

namespace Ruckus.App;

/// <summary>This program once more, as another process.</summary>
public static class OwnProgram
{
    /// <param name="program">Another one that lies beside it.</param>
    public static Process Start(string[] arguments, Action<ProcessStartInfo>? set = null, Assembly? program = null)
    {
        program ??= typeof(OwnProgram).Assembly;
        // Windows would open a black window for each that the game starts.
        var start = new ProcessStartInfo(Environment.ProcessPath!) { CreateNoWindow = true };
        // The development kit runs the program from its library.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(program.Location);
        else if (program != Assembly.GetEntryAssembly())
            start.FileName = Path.ChangeExtension(program.Location, OperatingSystem.IsWindows() ? "exe" : null);
        foreach (var argument in arguments)
            start.ArgumentList.Add(argument);
        set?.Invoke(start);
        return Process.Start(start) ?? throw new InvalidOperationException("The program doesn't start.");
    }
}
