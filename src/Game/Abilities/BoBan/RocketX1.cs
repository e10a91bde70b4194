using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One rocket of a salvo. It vanishes at the end of its way.</summary>
public sealed class RocketX1 : Component
{
    public const float range = 14;
    const float speed = 22;
    const float burstTime = 0.8f;

    Func<RocketX1, ObjectActor, bool>? triggered;

    // ---- set on the template
    public SceneObject model = null!, burst = null!;

    /// <param name="triggered">Says whether a unit in its way is hit. Without it the rocket hits nobody.</param>
    public void Fire(Func<RocketX1, ObjectActor, bool>? triggered)
    {
        this.triggered = triggered;
        Transform.LocalPosition = default;
        Transform.Jump();
        burst.SetActive(false);
        model.SetActive(true);
        Object.SetActive(true);
        var end = Transform.Position + Transform.Forward * range;
        Run(NavigationUtils.MoveTo(Transform, new() { Target = end, Speed = speed, IgnoreObstacles = true }, moved: () => Object.SetActive(false)));
    }

    protected override void TouchEntered(Collider other)
    {
        if (triggered is { } hits && TriggerUtility.GetObjectActor(other) is { } actor
            && (actor.IsMinionOrHeroOrNpcOrMini() || actor.IsDetonator()) && hits(this, actor))
            triggered = null;
    }

    public void RockeHit()
    {
        StopRoutines();
        model.SetActive(false);
        burst.SetActive(true);
        After(burstTime, () => Object.SetActive(false));
    }
}
