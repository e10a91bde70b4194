using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>On a Mac the library within the window's own one tells of every click.</summary>
static unsafe partial class MacClicks
{
    static delegate* unmanaged[Cdecl]<nint, int, int, int, void> library;

    internal static void Open() =>
        library = (delegate* unmanaged[Cdecl]<nint, int, int, int, void>)Replace(Window(), (nint)(delegate* unmanaged[Cdecl]<nint, int, int, int, void>)&Hear);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(nint window, int button, int isDown, int more)
    {
        if (button is >= 0 and < 3)
            ToldClicks.Note(button switch { 0 => 1, 1 => 3, _ => 2 }, isDown != 0);
        if (library != null)
            library(window, button, isDown, more);
    }

    [LibraryImport("raylib", EntryPoint = "glfwGetCurrentContext")]
    private static partial nint Window();
    [LibraryImport("raylib", EntryPoint = "glfwSetMouseButtonCallback")]
    private static partial nint Replace(nint window, nint by);
}
