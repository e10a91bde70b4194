using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Fades the figures of its object to another tint and back.</summary>
public sealed class ColorAnimator : Component
{
    public Vector4 Tint { get; set; } = new(0.45f, 0.42f, 0.5f, 1);
    public float Seconds { get; set; } = 1.5f;

    public void Animate(bool reverse)
    {
        StopRoutines();
        Run(Fade(reverse));
    }

    /// <summary>Always from one end to the other, even when the last one had not come through.</summary>
    IEnumerator<Wait> Fade(bool reverse)
    {
        for (var passed = 0f; passed != Seconds;)
        {
            passed = MathF.Min(passed + Clock.Delta, Seconds);
            var share = reverse ? 1 - passed / Seconds : passed / Seconds;
            foreach (var figure in Object.GetAll<Figure>())
                figure.Tint = Vector4.Lerp(Vector4.One, Tint, share);
            yield return Wait.Next;
        }
    }
}
