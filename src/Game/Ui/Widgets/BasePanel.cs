using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A panel that is shown and hidden as one, and tells who cares.</summary>
public class BasePanel : Pane
{
    readonly int? _originalLayer = null;

    public Action<BasePanel>? DidOpen, DidClose;

    public BasePanel(string name = "") : base(name) { }

    public virtual bool isDisplayed => IsActive;
    public virtual int layerOrder => Order ?? 0;

    public virtual void showHide(bool show)
    {
        SetActive(show);
        (show ? DidOpen : DidClose)?.Invoke(this);
    }

    public virtual void setLayerOrder(int order, bool resetLayerOrder = false) => Order = resetLayerOrder ? _originalLayer : order;
}
