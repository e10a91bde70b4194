using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whether the interface has the pointer, so that the arena shouldn't.</summary>
public static class OverUI
{
    public static bool IsTouchOverMinimap { get; set; }

    /// <summary>Several ask in each frame, and looking through all panels takes a while.</summary>
    static (int Frame, Vector2 At, bool IsOver) last = (-1, default, false);

    public static bool IsOverUI()
    {
        var (frame, at) = (Clock.Frames, Input.Pointer);
        if (last.Frame != frame || last.At != at)
            last = (frame, at, Pointers.Top(at) is not null);
        return last.IsOver;
    }
}
