using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something that a test scene does at the press of a button or key. The scene says which.</summary>
public abstract class testKey2Action : Component
{
    public virtual void Execute() { }
}
