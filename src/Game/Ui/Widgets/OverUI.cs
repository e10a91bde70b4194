using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whether the interface has the pointer, so that the arena shouldn't.</summary>
public static class OverUI
{
    public static bool IsTouchOverMinimap { get; set; }

    public static bool IsOverUI() => Pointers.Top(Input.Pointer) is not null;
}
