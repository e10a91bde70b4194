using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The sounds of the surroundings are the children of its object.</summary>
public sealed class AmbientSoundsManager : Component
{
    public void soundOnOff(bool on)
    {
        foreach (var child in Transform.Children)
            child.Object.SetActive(on);
    }
}
