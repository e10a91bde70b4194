using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells others when the pointer is let go over this element, as long as that is wanted.</summary>
public sealed class MouseUpDelegate : ElementComponent
{
    // ---- set with the element
    public bool clickEnabled;

    public Action? MouseUpAction;

    protected override void Created()
    {
        base.Created();
        Element.Released += pointer =>
        {
            if (clickEnabled && Element.Holds(pointer.Position))
                InvokeMouseUp();
        };
    }

    public void Add(Action action) => MouseUpAction += action;
    public void Remove(Action action) => MouseUpAction -= action;
    public void ClearEvents() => MouseUpAction = null;
    public void EnableClick(bool enabled) => clickEnabled = enabled;

    /// <summary>Whether clicks are wanted or not.</summary>
    public void InvokeMouseUp() => MouseUpAction?.Invoke();
}
