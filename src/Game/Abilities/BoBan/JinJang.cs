using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A token on the ground, good for friends and bad for enemies. It serves once.</summary>
public sealed class JinJang : Component
{
    const float delayForVFX = 1;

    Action<JinJang, ObjectActor>? triggered;

    // ---- set on the template
    public SceneObject model = null!, positiveEffect = null!, negativeEffect = null!;

    /// <summary>Falls to its place; from then on it can be taken.</summary>
    public void Throw(System.Numerics.Vector3 from, System.Numerics.Vector3 to, Action<JinJang, ObjectActor> taken)
    {
        triggered = null;
        Transform.Jump(from);
        model.SetActive(true);
        positiveEffect.SetActive(false);
        negativeEffect.SetActive(false);
        Object.SetActive(true);
        Run(NavigationUtils.HorizontalShot(Transform, to, moved: _ =>
        {
            Transform.Position = to;
            triggered = taken;
        }));
    }

    protected override void TouchEntered(Collider other) => Take(TriggerUtility.GetObjectActor(other));

    /// <summary>It may have fallen on somebody's head.</summary>
    protected override void TouchStayed(Collider other) => Take(TriggerUtility.GetObjectActor(other));

    void Take(ObjectActor? actor)
    {
        if (triggered is not { } taken || actor is not { dead: false } || !actor.IsMinionOrHeroOrNpcOrMini())
            return;
        triggered = null;
        taken(this, actor);
    }

    public void ActivateEffect(bool positive)
    {
        model.SetActive(false);
        (positive ? positiveEffect : negativeEffect).SetActive(true);
        After(delayForVFX, () => Object.SetActive(false));
    }
}
