using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>Calls of OpenGL that the window's library makes itself but doesn't hand on.</summary>
static unsafe class Gl
{
    public const int Float = 0x1406, Byte = 0x1400, UnsignedByte = 0x1401;
    const int texture2D = 0x0DE1;

    static readonly string[] processors = ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic"];
    static delegate* unmanaged<int, int, int, void> texParameter;
    static delegate* unmanaged<void> finish;
    static delegate* unmanaged<float, float, void> polygonOffset;
    static delegate* unmanaged<int, void> enable, disable, depthFunction;
    static delegate* unmanaged<int, uint, void> bindFramebuffer;
    static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blitFramebuffer;
    static delegate* unmanaged<int, uint*, void> newRenderbuffers, deleteRenderbuffers;
    static delegate* unmanaged<int, uint, void> bindRenderbuffer;
    static delegate* unmanaged<int, int, int, int, int, void> renderbufferStorage;
    static delegate* unmanaged<int, int, int, uint, void> framebufferRenderbuffer;
    static delegate* unmanaged<int, byte*> text;

    /// <summary>Finds the calls, once the window is open.</summary>
    public static void Open()
    {
        texParameter = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
        finish = (delegate* unmanaged<void>)Find("glFinish");
        polygonOffset = (delegate* unmanaged<float, float, void>)Find("glPolygonOffset");
        enable = (delegate* unmanaged<int, void>)Find("glEnable");
        disable = (delegate* unmanaged<int, void>)Find("glDisable");
        depthFunction = (delegate* unmanaged<int, void>)Find("glDepthFunc");
        bindFramebuffer = (delegate* unmanaged<int, uint, void>)Find("glBindFramebuffer");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");
        newRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        bindRenderbuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
        renderbufferStorage = (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");
        framebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");
        text = (delegate* unmanaged<int, byte*>)Find("glGetString");
    }

    /// <summary>What draws: a graphics card, or the processor in its place.</summary>
    public static string Renderer => Marshal.PtrToStringUTF8((nint)text(0x1F01)) ?? "";

    public static bool HasCard => !Array.Exists(processors, Renderer.Contains);

    /// <summary>Makes the bound depth texture answer how much of a pixel's neighbourhood is nearer than asked for.</summary>
    public static void CompareDepth()
    {
        texParameter(texture2D, 0x884C, 0x884E); // compare mode: with a given depth
        texParameter(texture2D, 0x884D, 0x0203); // function: less or equal
        texParameter(texture2D, 0x2800, 0x2601); // smoothly between neighbours
        texParameter(texture2D, 0x2801, 0x2601);
        texParameter(texture2D, 0x2802, 0x812F); // no repetition
        texParameter(texture2D, 0x2803, 0x812F);
    }

    public static void Finish() => finish();

    /// <summary>Draws only what lies behind something, in place of what lies before it.</summary>
    public static void DrawBehind(bool behind) => depthFunction(behind ? 0x0204 : 0x0203);

    /// <summary>Pushes surfaces away from the eye, by their slope and by steps of the depth; zeros end it.</summary>
    public static void Offset(float slope, float steps)
    {
        if (slope == 0 && steps == 0)
            disable(0x8037);
        else
            enable(0x8037);
        polygonOffset(slope, steps);
    }

    /// <summary>Copies the depth of a square picture into another one.</summary>
    public static void CopyDepth(uint from, uint to, int size)
    {
        bindFramebuffer(0x8CA8, from);
        bindFramebuffer(0x8CA9, to);
        blitFramebuffer(0, 0, size, size, 0, 0, size, size, 0x0100, 0x2600);
    }

    /// <summary>Copies a picture into another one of the same size; several samples for a pixel become one.</summary>
    public static void Copy(uint from, uint to, int width, int height)
    {
        bindFramebuffer(0x8CA8, from);
        bindFramebuffer(0x8CA9, to);
        blitFramebuffer(0, 0, width, height, 0, 0, width, height, 0x4000, 0x2600);
    }

    /// <summary>Room for the colours or the depth of a picture, with so many samples for each pixel, as a part of the framebuffer in use.</summary>
    public static uint AttachSamples(bool isDepth, int samples, int width, int height)
    {
        uint room;
        newRenderbuffers(1, &room);
        bindRenderbuffer(0x8D41, room);
        renderbufferStorage(0x8D41, samples, isDepth ? 0x81A6 : 0x8058, width, height);
        framebufferRenderbuffer(0x8D40, isDepth ? 0x8D00 : 0x8CE0, 0x8D41, room);
        return room;
    }

    public static void DeleteSamples(uint room) => deleteRenderbuffers(1, &room);

    /// <summary>Copies a picture smoothly into a smaller one, its top line first.</summary>
    public static void Shrink(uint from, int width, int height, uint to, int newWidth, int newHeight)
    {
        bindFramebuffer(0x8CA8, from);
        bindFramebuffer(0x8CA9, to);
        blitFramebuffer(0, 0, width, height, 0, newHeight, newWidth, 0, 0x4000, 0x2601);
    }

    static nint Find(string name)
    {
        if (OperatingSystem.IsWindows())
        {
            var system = NativeLibrary.Load("opengl32.dll");
            if (NativeLibrary.TryGetExport(system, name, out var old))
                return old;
            fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + "\0"))
                return ((delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(system, "wglGetProcAddress"))(text);
        }
        var library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        return *(nint*)NativeLibrary.GetExport(library, "glad_" + name);
    }
}
