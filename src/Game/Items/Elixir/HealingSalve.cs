using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals its owner little by little, until he is hurt.</summary>
public sealed class HealingSalve : WeaponEffect
{
    const float interleave = 0.1f, step = 10, most = 200;

    public const float Heals = most + step, Lasts = Heals / step * interleave;

    public override void OnReused()
    {
        base.OnReused();
        if (owner is not { dead: false })
            return;
        owner.TakeAlong(Object);
        AtEnd(() => owner.LeaveBehind(Object));
        if (!NetworkUtils.IsServerOrDebug)
            return;
        Run(Heal(owner));
        owner.DamageRecieved += Stop;
        AtEnd(() => owner.DamageRecieved -= Stop);
    }

    protected override void Step()
    {
        if (owner != null)
            Transform.Position = owner.meshTransform.Position with { Y = 0.1f };
    }

    IEnumerator<Wait> Heal(ObjectActor actor)
    {
        for (var healed = 0f; healed <= most && !actor.dead; healed += step)
        {
            actor.addHealth(step);
            yield return Wait.Seconds(interleave);
        }
        EndAfter(0.1f);
    }

    void Stop(object? sender, DamageRecievedEventArgs blow)
    {
        StopRoutines(nameof(Heal));
        EndAfter(0);
    }
}
