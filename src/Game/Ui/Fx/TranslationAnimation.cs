using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bobs to and fro, again and again.</summary>
public sealed class TranslationAnimation : Component
{
    Vector3 initialLocalPosition;

    // ---- set with the thing: seconds for one round, how far it goes, and how it gets there and back
    public float animationDuration = 1, amplitude = 1;
    public Vector3 direction = Vector3.UnitY;
    public Func<float, float> animCurve = share => MathF.Sin(share * MathF.PI);

    protected override void Created() => initialLocalPosition = Transform.LocalPosition;

    protected override void Enabled()
    {
        base.Enabled();
        if (animationDuration > 0)
            Run(Bob());
    }

    IEnumerator<Wait> Bob()
    {
        for (var passed = 0f; ;)
        {
            if (passed >= animationDuration)
                passed = 0;
            passed = MathF.Min(passed + Clock.Delta, animationDuration);
            Transform.LocalPosition = initialLocalPosition + direction * animCurve(passed / animationDuration) * amplitude;
            yield return Wait.Next;
        }
    }
}
