/*
 * Adds _speed per second to both axes of the scale until the picture is gone, which EndLater sees
 * to unless _dontDestroy is set.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Comes nearer and nearer.</summary>
public sealed class TweenScaleUpImageEffect : TweenImageEffect
{
    protected override IEnumerator<Wait> Animate(Image image)
    {
        EndLater(image);
        while (image != null)
        {
            yield return Wait.Next;
            image.Scale += new Vector2(_speed) * Clock.Delta;
        }
    }
}
