using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The key presses this button as well, unless something lies over it.</summary>
public sealed class PressedByEscape : ElementComponent
{
    protected override void Frame()
    {
        base.Frame();
        if (!Input.WentDown(Key.Escape) || Element is not Button { IsUsable: true, IsFresh: false } button)
            return;
        var top = Pointers.Top(button.ToScreen(button.Area.Centre));
        if (top is not null && top != button && top.Above<Button>() != button)
            return;
        Input.Take(Key.Escape); // or it would press what comes to light below as well
        SoundManager.Press(button.Sound as SoundType? ?? SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        button.Clicked?.Invoke();
    }
}
