using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets things live without being drawn.</summary>
public sealed class TurnOffRenderer : Component
{
    // ---- set with the thing
    public IReadOnlyList<SceneObject?> objects = [];

    protected override void Created()
    {
        foreach (var one in objects)
            if (one != null)
            {
                foreach (var figure in one.GetAll<Figure>())
                    figure.IsOn = false;
                one.SetActive(true);
            }
    }
}
