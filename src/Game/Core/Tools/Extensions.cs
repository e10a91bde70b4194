using System.Diagnostics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Aids for whoever looks for a fault.</summary>
public static class Extensions
{
    public static void Diagnose(this StackFrame frame)
    {
        if (frame.GetMethod() is { } method)
            Log.Info($"Method: {method.Name} from class: {method.DeclaringType} called this.");
    }

    /// <summary>Only where somebody develops; what a running game has written stays.</summary>
    public static void ClearConsole()
    {
        if (Debugger.IsAttached && !Console.IsOutputRedirected)
            Console.Clear();
    }
}
