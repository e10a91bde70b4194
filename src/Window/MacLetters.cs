using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>What a Mac's chosen keyboard writes with a key.</summary>
static partial class MacLetters
{
    const string system = "/System/Library/Frameworks/Carbon.framework/Carbon";
    const int asPrinted = 3, withoutDeadKeys = 1;

    /// <summary>An American keyboard's letters, each at the place of the system's number for its key.</summary>
    const string places = "ASDFHGZXCV BQWERYT             OU IP LJ'K; ,/NM.";

    /// <summary>The letter of a place, or 0. The second number is for other systems.</summary>
    internal static Func<char, int, nuint> Layout()
    {
        var keyboard = CurrentKeyboard();
        var name = Marshal.ReadIntPtr(NativeLibrary.GetExport(NativeLibrary.Load(system), "kTISPropertyUnicodeKeyLayoutData"));
        var data = keyboard == 0 ? 0 : PropertyOf(keyboard, name);
        return (place, _) => data == 0 ? 0 : Translate(BytesOf(data), (ushort)places.IndexOf(place));
    }

    static nuint Translate(nint layout, ushort key)
    {
        uint dead = 0;
        return Translate(layout, key, asPrinted, 0, KindOfKeyboard(), withoutDeadKeys, ref dead, 1, out var count, out var letter) == 0 && count > 0
            ? letter : 0u;
    }

    [LibraryImport(system, EntryPoint = "TISCopyCurrentKeyboardLayoutInputSource")]
    private static partial nint CurrentKeyboard();
    [LibraryImport(system, EntryPoint = "TISGetInputSourceProperty")]
    private static partial nint PropertyOf(nint keyboard, nint name);
    [LibraryImport(system, EntryPoint = "CFDataGetBytePtr")]
    private static partial nint BytesOf(nint data);
    [LibraryImport(system, EntryPoint = "LMGetKbdType")]
    private static partial byte KindOfKeyboard();
    [LibraryImport(system, EntryPoint = "UCKeyTranslate")]
    private static partial int Translate(nint layout, ushort key, ushort action, uint modifiers, uint kind, uint options, ref uint dead,
        nuint most, out nuint count, out ushort letter);
}
