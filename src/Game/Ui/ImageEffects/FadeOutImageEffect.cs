/*
 * Waits for _delay, then takes _speed from the alpha once a frame until it is below 0; _duration
 * counts only from the end of the delay.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class FadeOutImageEffect : AnimatedImageEffect
{
    // ---- set with the picture
    public float _delay;

    protected override IEnumerator<Wait> Animate(Image image)
    {
        yield return Wait.Seconds(_delay);
        image.Destroy(_duration);
        while (image.Tint.A >= 0)
        {
            image.Tint = image.Tint.With(image.Tint.A - _speed);
            yield return Wait.Next;
        }
    }
}
