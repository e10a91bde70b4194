using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whatever is only said in passing goes as soon as the player does something else.</summary>
static class Presses
{
    /// <summary>In this picture a button or Escape went down, or something is being dragged.</summary>
    internal static bool Any =>
        Input.WentDown(MouseButton.Left) || Input.WentDown(MouseButton.Right) || Input.WentDown(Key.Escape) || Pointers.Of(0).Dragging != null;
}
