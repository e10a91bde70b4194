using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows a surface and hides it, and makes it longer or wider. Surfaces are painted, not papered: the whole thing is stretched.</summary>
public sealed class TilingUVS : Component
{
    Figure? _renderer;

    protected override void Created() => _renderer = Get<Figure>();

    public void ShowEffect() => Show(true);
    public void HideEffect() => Show(false);

    public void adjustUVTiling(Vector2 scale)
    {
        if (_renderer != null)
            _renderer.Transform.LocalScale = new(scale.X, _renderer.Transform.LocalScale.Y, scale.Y);
    }

    void Show(bool isShown)
    {
        if (_renderer != null)
            _renderer.IsOn = isShown;
    }
}
