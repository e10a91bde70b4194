using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A pupil that follows the pointer.</summary>
public sealed class Eye : ElementComponent
{
    Vector2 _startPosition;

    // ---- set with the eye: how far it can look
    public float deltaSizeX = 10, deltaSizeY = 10;

    protected override void Started() => _startPosition = Element.Position;

    protected override void Frame() =>
        Element.Position = _startPosition + new Vector2(deltaSizeX, deltaSizeY) * (Input.Pointer / Canvas.Window - new Vector2(0.5f));
}
