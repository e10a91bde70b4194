using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The picture pops up from the lower edge, turning, and falls away again.</summary>
public sealed class TweenPositionImageEffect : TweenImageEffect
{
    const float _gravity = 10, stillRises = 0.99f, firstPull = 10, morePull = 2, turn = 300;

    // ---- set with the picture; sideways it comes up anywhere in the middle
    public Vector2 _to;

    protected override IEnumerator<Wait> Animate(Image image)
    {
        EndLater(image);
        var room = image.Canvas!.Size;
        // Looks must not use up the chance that decides a match.
        var place = (float)(Clock.Real * 7.3 + image.Transform.Order * 0.618) % 1;
        var x = (place * 2 - 1) * room.X / 3;
        image.Position = new(x, -room.Y / 2);
        for (var rise = 1f; rise > stillRises;)
        {
            yield return Wait.CollisionStep;
            var from = image.Position;
            image.Position = Vector2.Lerp(from - new Vector2(0, _gravity * Clock.Delta), new(x, _to.Y), Clock.Delta * _speed * 10);
            rise = image.Position.Y - from.Y;
            image.Angle += rise * Clock.Delta * turn * _speed;
        }
        for (var pull = firstPull; image != null; pull += morePull)
        {
            yield return Wait.CollisionStep;
            var fall = _gravity * Clock.Delta * _speed * pull;
            image.Position -= new Vector2(0, fall);
            image.Angle += fall * Clock.Delta * turn * _speed;
        }
    }
}
