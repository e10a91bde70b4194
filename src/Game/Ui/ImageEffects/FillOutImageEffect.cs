/*
 * Takes _speed from the picture's Fill once a frame, beginning with the Fill it finds, while
 * _duration counts towards its removal.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class FillOutImageEffect : AnimatedImageEffect
{
    protected override IEnumerator<Wait> Animate(Image image)
    {
        image.Destroy(_duration);
        for (var amount = image.Fill; amount >= 0;)
        {
            image.Fill = amount -= _speed;
            yield return Wait.Next;
        }
    }
}
