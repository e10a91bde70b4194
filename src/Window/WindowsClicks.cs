using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>On Windows the messages to the window tell of every click.</summary>
static unsafe partial class WindowsClicks
{
    const int messages = -4;

    static nint library;

    internal static void Open() =>
        library = Replace((nint)Raylib.GetWindowHandle(), messages, (nint)(delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint>)&Hear);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Hear(nint window, uint message, nint more, nint place)
    {
        // Left, right and middle: down, up, and down for the second time in a double click.
        if (message is >= 0x201 and <= 0x209)
            ToldClicks.Note(((message - 0x201) / 3) switch { 0 => 1, 1 => 3, _ => 2 }, (message - 0x201) % 3 != 1);
        return Pass(library, window, message, more, place);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint Replace(nint window, int what, nint by);
    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Pass(nint to, nint window, uint message, nint more, nint place);
}
