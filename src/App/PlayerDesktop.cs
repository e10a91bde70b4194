using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>For players who start the game with a double click, and see no terminal.</summary>
static partial class PlayerDesktop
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

    /// <summary>Tells the player what keeps the game from starting, and ends.</summary>
    /// <param name="why">For those who know more.</param>
    internal static void GiveUp(string key, string why)
    {
        const uint error = 0x10;
        var message = $"{Localization.Localize(key)}\n\n{why}";
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows())
            _ = MessageBox(0, message, "Ruckus", error);
        else if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not (null or "") && Console.IsErrorRedirected)
            Show(message);
        Environment.Exit(1);
    }

    /// <summary>With whatever small program the desktop has for it.</summary>
    static void Show(string message)
    {
        foreach (var (program, words) in new (string, string[])[]
        {
            ("zenity", ["--error", "--no-markup", "--title", "Ruckus", "--text", message]), ("kdialog", ["--title", "Ruckus", "--error", message]), ("xmessage", ["-center", PlainLines(message)]),
        })
            try
            {
                using var shown = Process.Start(program, words);
                return;
            }
            catch (Win32Exception)
            {
                // It isn't there.
            }
    }

    /// <summary>For a program that knows neither accents nor long lines.</summary>
    static string PlainLines(string message)
    {
        const int longest = 70;
        var (lines, length) = (new StringBuilder(), 0);
        foreach (var word in string.Concat(message.Normalize(NormalizationForm.FormD).Where(letter => letter < 128)).Replace("\n", " \n ").Split(' '))
        {
            if (word != "\n" && length + word.Length > longest)
                (length, lines) = (0, lines.Append('\n'));
            lines.Append(word).Append(word == "\n" ? "" : " ");
            length = word == "\n" ? 0 : length + word.Length + 1;
        }
        return lines.ToString();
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
