/*
 * Grows and shrinks the picture by _speed per second, and turns round when either axis reaches _to
 * or the size it began with.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Beats between the size it finds and another one for a while.</summary>
public sealed class TweenScaleImageEffect : TweenImageEffect
{
    bool _increasing = true;

    // ---- set with the picture
    public Vector2 _to = new(1.2f);

    protected override IEnumerator<Wait> Animate(Image image)
    {
        var (_from, end) = (image.Scale, Clock.Now + _duration);
        while (image != null && Clock.Now <= end)
        {
            yield return Wait.Next;
            var scale = image.Scale;
            // Between the two bounds neither branch applies and the direction stays.
            if (scale.X <= _from.X || scale.Y <= _from.Y)
                _increasing = true;
            else if (scale.X >= _to.X || scale.Y >= _to.Y)
                _increasing = false;
            image.Scale = scale + new Vector2(_increasing ? _speed : -_speed) * Clock.Delta;
        }
        if (image == null)
            yield break;
        // The first size is put back for a picture that stays; that is why the end is handled here
        // and not by EndLater.
        image.Scale = _from;
        if (!_dontDestroy)
            image.Destroy();
    }
}
