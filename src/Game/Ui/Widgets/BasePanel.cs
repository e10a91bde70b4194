using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A panel that is shown and hidden as one, and tells who cares.</summary>
public class BasePanel : Pane
{
    int? _originalLayer;
    bool isRaised;

    public Action<BasePanel>? DidOpen, DidClose;

    public BasePanel(string name = "") : base(name) { }

    public virtual bool isDisplayed => IsActiveInScene;
    public virtual int layerOrder => Order ?? 0;

    public virtual void showHide(bool show)
    {
        SetActive(show);
        (show ? DidOpen : DidClose)?.Invoke(this);
    }

    /// <summary>Closes it for good, where it is made anew each time.</summary>
    public void Dismiss()
    {
        showHide(false);
        Destroy();
    }

    /// <param name="resetLayerOrder">Back to where it was before it was ever raised.</param>
    public virtual void setLayerOrder(int order, bool resetLayerOrder = false)
    {
        if (!isRaised)
            (_originalLayer, isRaised) = (Order, true);
        Order = resetLayerOrder ? _originalLayer : order;
    }
}
