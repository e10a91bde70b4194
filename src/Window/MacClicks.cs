using System.Runtime.InteropServices;

namespace Ruckus.Window;

/// <summary>A Mac counts how often each button of the mouse has gone down and up.</summary>
static partial class MacClicks
{
    const int ofTheSession = 0;

    /// <summary>The system's numbers of what is counted, by those of <see cref="ShortClicks"/>.</summary>
    static readonly (uint Down, uint Up)[] kinds = [default, (1, 2), (25, 26), (3, 4)];

    static readonly uint[] counts = new uint[27];

    /// <summary>How often it went down and up since the last time.</summary>
    internal static (int Down, int Up) News(int button) => (Since(kinds[button].Down), Since(kinds[button].Up));

    static int Since(uint kind)
    {
        var (before, now) = (counts[kind], Count(ofTheSession, kind));
        counts[kind] = now;
        return (int)(now - before);
    }

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics", EntryPoint = "CGEventSourceCounterForEventType")]
    private static partial uint Count(int source, uint kind);
}
