using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>What <see cref="ShortClicks"/> does, on Windows: the messages to the window tell of every click.</summary>
static unsafe partial class WindowsClicks
{
    const int messages = -4;

    /// <summary>By the numbers of <see cref="ShortClicks"/>.</summary>
    static readonly bool[] wentDown = new bool[4], wasClicked = new bool[4];

    static nint library;

    internal static void Open() =>
        library = Replace((nint)Raylib.GetWindowHandle(), messages, (nint)(delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint>)&Hear);

    /// <summary>True when the button went down and up since the last time, and the library doesn't tell of it.</summary>
    internal static bool Missed(int number, bool isTold)
    {
        var isMissed = wasClicked[number] && !isTold;
        wentDown[number] = wasClicked[number] = false;
        return isMissed;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Hear(nint window, uint message, nint more, nint place)
    {
        // Left, right and middle: down, up, and down for the second time in a double click.
        if (message is >= 0x201 and <= 0x209)
        {
            var number = ((message - 0x201) / 3) switch { 0 => 1, 1 => 3, _ => 2 };
            if ((message - 0x201) % 3 == 1)
                wasClicked[number] |= wentDown[number];
            else
                wentDown[number] = true;
        }
        return Pass(library, window, message, more, place);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint Replace(nint window, int what, nint by);
    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Pass(nint to, nint window, uint message, nint more, nint place);
}
