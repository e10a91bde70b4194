using System.Runtime.InteropServices;

namespace Ruckus.App;

/// <summary>For players who start the game with a double click, and see no terminal.</summary>
static partial class WindowsDesktop
{
    /// <summary>Closes the black window that Windows opens with the program; a terminal that was there before stays.</summary>
    internal static void CloseOwnConsole()
    {
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[1], 1) != 1)
            return;
        _ = FreeConsole();
        // Input, output and errors: their numbers may soon belong to files of the game.
        for (var stream = -10; stream >= -12; stream--)
            _ = SetStdHandle(stream, 0);
    }

    /// <summary>What keeps the game from starting.</summary>
    internal static void Complain(string message)
    {
        const uint error = 0x10;
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows())
            _ = MessageBox(0, message, "Ruckus", error);
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint room);
    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
    [LibraryImport("kernel32")]
    private static partial int SetStdHandle(int stream, nint to);
    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
