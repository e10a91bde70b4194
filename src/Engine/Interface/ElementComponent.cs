namespace Ruckus.Engine;

/// <summary>A component that sits on an element.</summary>
public abstract class ElementComponent : Component
{
    public Element Element => (Element)Object;
}
