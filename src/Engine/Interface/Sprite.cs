using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Something an <see cref="Image"/> can show. Once released it counts as missing.</summary>
public abstract class Sprite : EngineObject
{
    /// <summary>Natural size in units.</summary>
    public abstract Vector2 Size { get; }

    public void Release() => IsDestroyed = true;
}
