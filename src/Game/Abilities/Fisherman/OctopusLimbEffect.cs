using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An arm that holds somebody at its end, and shows afterwards that he is stunned.</summary>
public sealed class OctopusLimbEffect : Component
{
    ObjectActor? _target;
    bool isStunedEffectActivaed;

    // ---- set by whoever makes it
    public Transform _joint = null!;
    public SceneObject stunnedEffect = null!, visualEffect = null!;

    public void Action(ObjectActor target, float delay, float stunned)
    {
        Log.Info($"Set Target: {target.Object.Name}");
        (_target, isStunedEffectActivaed) = (target, false);
        Run(Hold());

        IEnumerator<Wait> Hold()
        {
            visualEffect.SetActive(true);
            yield return Wait.Seconds(delay);
            visualEffect.SetActive(false);
            stunnedEffect.SetActive(true);
            isStunedEffectActivaed = true;
            yield return Wait.Seconds(stunned);
            stunnedEffect.SetActive(false);
        }
    }

    protected override void Step()
    {
        if (_target.OrNull() is not { } held)
            return;
        if (isStunedEffectActivaed)
            stunnedEffect.Transform.Position = held.meshTransform.Position;
        else
            held.meshTransform.Place(_joint.Position, Turn.Toward(_joint.Forward));
    }
}
