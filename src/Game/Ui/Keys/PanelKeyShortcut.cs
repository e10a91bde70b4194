using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A key that opens a panel.</summary>
public sealed class KeyShortcut(Key keyCode, BasePanel panel)
{
    Func<bool> EventAvailable = () => true;

    public Key GetKeyCode => keyCode;

    public void SetEventCondition(Func<bool> condition) => EventAvailable = condition;

    /// <summary>Shows the panel where that is allowed now, and hides it otherwise.</summary>
    public void KeyPressed() => panel.showHide(EventAvailable());
}

/// <summary>Such keys, and the panels that are in their way while they are open. One that is in its own way is closed by its key too.</summary>
public sealed class PanelKeyShortcut : Component
{
    public List<KeyShortcut> keys { get; init; } = [];
    public List<Element> restrictPanels { get; init; } = [];

    bool EventAvailable() => !restrictPanels.Exists(panel => panel != null && panel.IsActive);

    protected override void Started()
    {
        foreach (var key in keys)
        {
            key.SetEventCondition(EventAvailable);
            InputKeyManager.instance!.KeyPressed(key.GetKeyCode, key.KeyPressed);
        }
    }
}
