using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A rubber duck that swells, bursts and pushes everybody away.</summary>
public sealed class ExploadingDuck : AreaEffect
{
    const float burstTime = 1;

    // ---- set on the template
    public SceneObject duck = null!, explosion = null!;

    public override void OnReused()
    {
        base.OnReused();
        explosion.SetActive(false);
        duck.Get<AnimationEvents>()!.animationFinished = duckExploded;
        duck.SetActive(true);
    }

    void duckExploded()
    {
        duck.SetActive(false);
        explosion.SetActive(true);
        if (NetworkUtils.IsServerOrDebug)
        {
            var pushBackEffect = Helpless(new PushBack(new() { PushForce = 5, PushSpeed = 30 }));
            foreach (var victim in GetObjectActorsAround())
            {
                Hit(victim, damage, DamageType.Magic);
                Flash(victim);
                if (!victim.dead)
                    pushBackEffect.Execute(Transform.Position, victim.meshTransform);
            }
        }
        EndAfter(burstTime, die: true);
    }

    public override void stop() => activeObjects.Clear();
}
