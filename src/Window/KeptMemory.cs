using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>
/// Where the processor draws, it asks for megabytes in every picture and gives them back. If the system took them each time,
/// a third of the work would be clearing them anew.
/// </summary>
static partial class KeptMemory
{
    const int trimAbove = -1, spare = -2, separateAbove = -3, megabyte = 1 << 20;

    public static void Use()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Set(separateAbove, 32 * megabyte);
            _ = Set(trimAbove, 512 * megabyte);
            _ = Set(spare, 16 * megabyte);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with ways of its own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int what, int value);
}
