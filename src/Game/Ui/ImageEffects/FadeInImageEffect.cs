/*
 * Clears the picture and adds _speed to its alpha once a frame, not per second, until that passes
 * 1; _duration removes it regardless.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class FadeInImageEffect : AnimatedImageEffect
{
    protected override IEnumerator<Wait> Animate(Image image)
    {
        image.Tint = image.Tint.With(0);
        image.Destroy(_duration);
        for (var alpha = 0f; image.Tint.A <= 1;)
        {
            image.Tint = image.Tint.With(alpha += _speed);
            yield return Wait.Next;
        }
    }
}
