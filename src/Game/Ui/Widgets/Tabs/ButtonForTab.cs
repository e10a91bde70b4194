using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One tab of a bar: tells its number when it is chosen, and shows whether it is the one.</summary>
public class ButtonForTab : Button
{
    public enum ChildOrder { front, back, parent }

    // ---- set with the tab
    public Element? activeIndicator;

    /// <summary>Where it lies while it isn't chosen. The chosen one lies in front of the whole bar.</summary>
    public Element? tra_originalOrderParent;

    /// <summary>The others are paler.</summary>
    public bool enableAnimation;
    public Colour alpha = new(0, 0, 0, 0.4f);

    int index;
    Action<int>? clicked;

    public void RegisterForTab(int index, Action<int> clicked)
    {
        (this.index, this.clicked) = (index, clicked);
        Activate(false);
        Clicked -= OnClick;
        Clicked += OnClick;
    }

    public void OnClick() => Select();

    public virtual void Select() => clicked?.Invoke(index);

    public void Activate(bool active)
    {
        if (enableAnimation)
            Tint = Tint.With(active ? 1 : alpha.A);
        if (activeIndicator != null)
            activeIndicator.SetActive(active);
        if (tra_originalOrderParent != null)
            changeButtonLayer(active ? ChildOrder.front : ChildOrder.parent, tra_originalOrderParent);
    }

    public void changeButtonLayer(ChildOrder order, Element? parent = null)
    {
        var to = order == ChildOrder.parent ? parent : tra_originalOrderParent?.Parent;
        if (to is null)
            return;
        MoveTo(to, keepScreen: true);
        if (order == ChildOrder.front)
            BringToFront();
        else if (order == ChildOrder.back)
            SendToBack();
    }
}
