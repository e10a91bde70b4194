using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The ring around a building within which the bomb touches down.</summary>
public sealed class TouchDownIndicator : Component
{
    public void SetSize(float size) => Transform.LocalScale = new(size);
}
