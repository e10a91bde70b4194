using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The computer's sound device. Without one the game goes on in silence.</summary>
static unsafe class Speaker
{
    static readonly Mixdown mixdown = new();
    static AudioStream stream;

    public static void Open()
    {
        Hush();
        Raylib.InitAudioDevice();
        if (!(Engine.Sound.IsHeard = Raylib.IsAudioDeviceReady()))
            return;
        stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Once a frame.</summary>
    public static void Follow()
    {
        if (Raylib.IsAudioDeviceReady())
            mixdown.Follow();
    }

    public static void Close()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>On a Linux machine without a sound card the system's library writes a page of complaints.</summary>
    static void Hush()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var handle))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)handle)(&Nothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Nothing() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => mixdown.Fill(new Span<float>(samples, (int)frames * 2));
}
