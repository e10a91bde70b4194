/*
 * Changes the scale along the chosen axis by _speed per second, back and forth between _from and
 * _to, and leaves the other axis alone.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Beats along one axis, as long as its picture is there.</summary>
public sealed class TweenScaleUniversalImageEffect : TweenImageEffect
{
    public enum Axis { X, Y }

    bool _increasing = true;

    // ---- set with the picture
    public Axis _axis;
    public float _from = 1, _to = 1.2f;

    protected override IEnumerator<Wait> Animate(Image image)
    {
        EndLater(image);
        var along = _axis == Axis.X ? Vector2.UnitX : Vector2.UnitY;
        while (image != null)
        {
            yield return Wait.Next;
            var size = Vector2.Dot(image.Scale, along);
            // With 1 and 1.2: at 1 it grows, at 1.1 it keeps its direction, at 1.21 it shrinks.
            _increasing = size <= _from || size <= _to && _increasing;
            image.Scale += along * (_increasing ? _speed : -_speed) * Clock.Delta;
        }
    }
}
