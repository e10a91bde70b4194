using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One rocket of a salvo.</summary>
public sealed class RocketX1 : Component
{
    const float speed = 22, range = 14;
    const float burstTime = 0.8f;

    RocketX3 salvo = null!;
    bool flies;

    // ---- set on the template
    public SceneObject model = null!, burst = null!;

    public void Fire(RocketX3 salvo)
    {
        (this.salvo, flies) = (salvo, true);
        Transform.LocalPosition = default;
        Transform.Jump();
        burst.SetActive(false);
        model.SetActive(true);
        Object.SetActive(true);
        Run(NavigationUtils.MoveTo(Transform, new() { Target = Transform.Position + Transform.Forward * range, Speed = speed, IgnoreObstacles = true }, moved: Burst));
    }

    protected override void TouchEntered(Collider other)
    {
        if (flies && TriggerUtility.GetObjectActor(other) is { } actor && actor.gameTeam != salvo.gameTeam
            && (actor.IsMinionOrHeroOrNpcOrMini() || actor.IsDetonator()) && salvo.RocketHit(actor))
            Burst();
    }

    void Burst()
    {
        if (!flies)
            return;
        flies = false;
        StopRoutines();
        model.SetActive(false);
        burst.SetActive(true);
        After(burstTime, () => Object.SetActive(false));
    }
}
