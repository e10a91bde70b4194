using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>
/// What the player's keyboard has printed on its keys. The window's library names
/// each key by what an American one has in its place: there, German Y and Z change places.
/// </summary>
static partial class Letters
{
    const int coreKeyboard = 0x100;

    /// <summary>The places by row, and the number that the first of each row has for the system; the others follow.</summary>
    static readonly (int First, string Places)[] rows = [(0x10, "QWERTYUIOP"), (0x1E, "ASDFGHJKL;'"), (0x2C, "ZXCVBNM,./")];

    static readonly Dictionary<int, Key> keys = [];
    static readonly Dictionary<Key, int> places = [];

    /// <summary>The key in a place, as the library numbers them.</summary>
    internal static Key At(int place) => keys.GetValueOrDefault(place, (Key)place);

    internal static int PlaceOf(Key key) => places.GetValueOrDefault(key, (int)key);

    /// <summary>Looks at the keyboard again: the player may have chosen another one while he was elsewhere.</summary>
    internal static void Read()
    {
        keys.Clear();
        places.Clear();
        try
        {
            if (OperatingSystem.IsWindows())
                Note((_, number) => MapVirtualKey((uint)number, 1));
            else if (OperatingSystem.IsMacOS())
                Note(MacLetters.Layout());
            else if (OpenDisplay(0) is var server && server != 0)
            {
                var state = new byte[32]; // begins with the chosen keyboard
                _ = GetState(server, coreKeyboard, state);
                Note((_, number) => ToLetter(server, (byte)(number + 8), state[0], 0));
                _ = CloseDisplay(server);
            }
        }
        catch (TypeLoadException) // a library, or what is wanted of it, isn't there
        {
            // Then they are where the library thinks.
        }
    }

    /// <param name="letterAt">Asks the system, by place and number.</param>
    static void Note(Func<char, int, nuint> letterAt)
    {
        foreach (var (first, row) in rows)
            for (var i = 0; i < row.Length; i++)
            {
                var letter = char.ToUpperInvariant((char)letterAt(row[i], first + i));
                if (char.IsAsciiLetterUpper(letter) && places.TryAdd((Key)letter, row[i]))
                    keys[row[i]] = (Key)letter;
            }
    }

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint code, uint kind);
    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);
    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint server);
    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint server, uint device, [Out] byte[] state);
    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nuint ToLetter(nint server, byte code, int keyboard, int level);
}
