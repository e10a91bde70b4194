using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>
/// Listens to the window library while it opens the window. Without a display or a driver for OpenGL 3.3 it only writes a line
/// and then crashes, so this line is the last moment to tell the player why.
/// </summary>
static unsafe class OpeningFaults
{
    /// <summary>Where GLFW asks for a display or an OpenGL context. Other errors, such as of a gamepad, do no harm.</summary>
    static readonly string[] fatal = ["GLX:", "WGL:", "EGL:", "NSGL:", "Failed to open display", "Failed to initialize GLFW", "Failed to create window"];

    static Action<string> fail = _ => { };

    /// <param name="failed">Ends the program.</param>
    public static void Watch(Action<string> failed)
    {
        fail = failed;
        Raylib.SetTraceLogCallback(&Hear);
    }

    public static void Leave() => Raylib.SetTraceLogCallback(null);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* format, sbyte* values)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)values);
        Console.Error.WriteLine(line);
        if (Array.Exists(fatal, line.Contains))
            fail(line);
    }
}
