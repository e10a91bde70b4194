using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Fades the figures of its object to another tint and back.</summary>
public sealed class ColorAnimator : Component
{
    float share;

    public Vector4 Tint { get; set; } = new(0.45f, 0.42f, 0.5f, 1);
    public float Seconds { get; set; } = 1.5f;

    public void Animate(bool reverse)
    {
        StopRoutines();
        Run(Fade(reverse ? 0 : 1));
    }

    IEnumerator<Wait> Fade(float goal)
    {
        while (share != goal)
        {
            share = goal > share ? MathF.Min(goal, share + Clock.Delta / Seconds) : MathF.Max(goal, share - Clock.Delta / Seconds);
            foreach (var figure in Object.GetAll<Figure>())
                figure.Tint = Vector4.Lerp(Vector4.One, Tint, share);
            yield return Wait.Next;
        }
    }
}
