using Ruckus.Engine;

namespace Ruckus.Game;

public static class ChangeObjectLayer
{
    /// <summary>Puts the object and everything below it on a layer.</summary>
    public static void ChangeLayersRecursively(Transform transform, string layer)
    {
        transform.Object.Layer = Layers.Of(layer);
        foreach (var child in transform.Children)
            ChangeLayersRecursively(child, layer);
    }
}
