using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something that describes itself while it is held.</summary>
public abstract class HoverSystem : ElementComponent
{
    /// <summary>Held long enough.</summary>
    public abstract void ShowHover();

    public virtual void HideHover() => HoverDescriptionSystem.instance.OrNull()?.HideDescription();
}

/// <summary>A short press is a click; a long one describes, and clicks nothing.</summary>
public abstract class HeldHover : HoverSystem
{
    bool hoverSystemTabletShowen;
    Pointer? hand;

    /// <summary>Seconds until it is a long one.</summary>
    protected abstract float Patience { get; }
    protected abstract void Click();

    protected override void Created()
    {
        base.Created();
        Element.Pressed += Press;
        Element.Released += _ => CancelCalls(Show);
        Element.Clicked += Release;
    }

    void Press(Pointer pointer)
    {
        (hoverSystemTabletShowen, hand) = (false, pointer);
        HideHover();
        After(Patience, Show);
    }

    /// <summary>A thing by which its list is being dragged says nothing.</summary>
    void Show()
    {
        if (hand is { Dragging: not null })
            return;
        hoverSystemTabletShowen = true;
        ShowHover();
    }

    void Release()
    {
        if (hoverSystemTabletShowen)
            return;
        HideHover();
        Click();
    }
}
