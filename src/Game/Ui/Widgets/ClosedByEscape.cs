using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The element is a panel that the key closes as well.</summary>
public sealed class ClosedByEscape : ElementComponent
{
    protected override void Frame()
    {
        if (Input.WentDown(Key.Escape))
            Element.SetActive(false);
    }
}
