using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A rectangle of the interface: a scene object like any other, with components, routines and children.
/// It comes alive when it is put under a <see cref="Canvas"/>. All lengths are in canvas units, y points up.
/// </summary>
public partial class Element : SceneObject
{
    Element[]? children;
    Surface? back;
    Colour tint = Colour.White;
    float alpha = 1;
    bool isDrawn = true, clips, isInteractive = true, passesPointer, isPart;
    bool? catchesPointer;

    public Element(string name = "") : this(name, rooted: false) { }

    private protected Element(string name, bool rooted) : base(name, rooted) => Transform.Layout = this;

    // ---- tree

    /// <summary>The elements right below this one, back to front. Assigning destroys those that were there before.</summary>
    public IReadOnlyList<Element> Children
    {
        get => Elements;
        set
        {
            Clear();
            foreach (var child in value)
                Put(child);
        }
    }

    /// <summary>The same, for all that happens in every frame.</summary>
    internal Element[] Elements => children ??= [.. Transform.Children.Select(child => child.Object).OfType<Element>()];

    public Element? Parent => Transform.Parent?.Object as Element;

    /// <summary>Adds a child in front of the others, or behind the one that has its place now.</summary>
    public T Put<T>(T child, int? order = null) where T : Element
    {
        child.Transform.SetParent(Transform, keepWorld: false);
        if (order is { } place)
            child.Transform.Order = place;
        return child;
    }

    /// <summary>Destroys all children at once, but for the parts that a control brought along.</summary>
    public void Clear()
    {
        foreach (var child in Transform.Children.ToArray())
            if (child.Object is not Element { isPart: true })
                child.Object.DestroyNow();
    }

    private protected T PutPart<T>(T part) where T : Element
    {
        part.isPart = true;
        return Put(part);
    }

    /// <summary>Hangs the element under another one: with the same anchors and place relative to it, or where it stands on the screen.</summary>
    public void MoveTo(Element parent, bool keepScreen = false) => Transform.SetParent(parent.Transform, keepScreen);

    public void BringToFront() => Transform.Order = int.MaxValue;
    public void SendToBack() => Transform.Order = 0;

    /// <summary>The nearest element of this type, from here upward.</summary>
    public T? Above<T>() where T : Element
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at is T wanted)
                return wanted;
        return null;
    }

    /// <summary>All elements of this type below this one, inactive ones too, in drawing order.</summary>
    public IEnumerable<T> Below<T>() where T : Element
    {
        // One walk for all levels: an iterator for each would hand on whatever those below it find, and pages ask for this with each picture.
        Stack<(Element[] Row, int Next)> above = [];
        for (var (row, next) = (Elements, 0); ; next++)
        {
            while (next == row.Length)
                if (!above.TryPop(out var last))
                    yield break;
                else
                    (row, next) = last;
            var child = row[next];
            if (child is T wanted)
                yield return wanted;
            above.Push((row, next + 1));
            (row, next) = (child.Elements, -1);
        }
    }

    public Canvas? Canvas => Above<Canvas>();

    // ---- look

    /// <summary>What is drawn behind the content: a card, a panel, a key.</summary>
    public Surface? Back
    {
        get => back;
        set
        {
            var lip = Lip;
            back = value;
            if (lip != Lip)
                Relayout();
        }
    }

    private protected virtual Surface? Face => back;

    /// <summary>Multiplies the colours of this element alone.</summary>
    public Colour Tint { get => tint; set => tint = value; }

    /// <summary>A second tint, for fades. It stays until it is changed, whatever happens to <see cref="Tint"/>.</summary>
    public Colour Fade { get; set; } = Colour.White;

    /// <summary>Opacity of this element and everything below it.</summary>
    public float Alpha { get => alpha; set => alpha = value; }

    /// <summary>Whether the element itself is drawn and can be hit; its children are not concerned.</summary>
    public bool IsDrawn { get => isDrawn; set => isDrawn = value; }

    /// <summary>Nothing below shows, or can be hit, outside of this element's rectangle, turned or not.</summary>
    public bool Clips { get => clips; set => clips = value; }

    /// <summary>Drawn and hit between its siblings, unlike panes that are off or have an order of their own.</summary>
    internal virtual bool IsInPlace => IsActive;

    /// <summary>In the scene, and on no pane that is switched off.</summary>
    public bool IsSeen
    {
        get
        {
            for (var at = this; at is not null; at = at.Parent)
                if (at is Pane { IsOn: false })
                    return false;
            return IsActiveInScene;
        }
    }

    /// <summary>Shown in shades of grey.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Draws the element's own picture, below its children's.</summary>
    protected internal virtual void Paint(Brush brush)
    {
        if (back is not null)
            brush.Surface(Area, back, Shade);
    }

    /// <summary>Draws what lies over the children.</summary>
    protected internal virtual void PaintOver(Brush brush) { }

    private protected Colour Shade => tint * Fade;

    /// <summary>How far a control has given way under the pointer: for itself and its children, for its children alone, and in its colours.</summary>
    internal virtual Matrix3x2? Bend => null;
    internal virtual Vector2 Sink => default;
    internal virtual float Dullness => 0;

    // ---- pointer

    /// <summary>False switches off all buttons and other controls from here down.</summary>
    public bool IsInteractive { get => isInteractive; set => isInteractive = value; }

    /// <summary>True lets the pointer through to what lies behind, for this element and everything below it.</summary>
    public bool PassesPointer { get => passesPointer; set => passesPointer = value; }

    /// <summary>
    /// Whether the element's own rectangle stops the pointer. Pictures, controls and what has a <see cref="Back"/> do so by themselves,
    /// and whatever listens to the pointer.
    /// </summary>
    public bool CatchesPointer
    {
        get => catchesPointer ?? (back is not null || IsSolid || ListensToPointer);
        set => catchesPointer = value;
    }

    private protected virtual bool IsSolid => false;
}

public static class Elements
{
    /// <summary>Keeps an element under a name while a panel is laid out.</summary>
    public static T As<T>(this T element, out T kept) where T : SceneObject => kept = element;
}
