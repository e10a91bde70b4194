using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets its picture drift, faster and faster if it accelerates.</summary>
public sealed class ScrollImageEffect : TweenImageEffect
{
    // ---- set with the picture; the acceleration is the percentage of the first speed that each frame adds
    public Vector2 _direction;
    public float _acceleration;

    protected override IEnumerator<Wait> Animate(Image image)
    {
        EndLater(image);
        yield return Wait.Next;
        var growth = _acceleration > 0 ? _speed * _acceleration * 0.01f : 0;
        while (image != null)
        {
            var way = Vector2.Transform(_direction, Matrix3x2.CreateRotation(float.DegreesToRadians(image.Angle)));
            image.Position += way * _speed * Clock.Delta;
            yield return Wait.Next;
            _speed += growth;
        }
    }
}
