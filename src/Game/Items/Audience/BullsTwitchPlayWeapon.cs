using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A herd. It hurts everybody in its way and pushes them along.</summary>
public sealed class BullsTwitchPlayWeapon : ParadeWeapon
{
    const float speed = 5, apart = 0.2f, damage = 200, shoved = 5, shoveSpeed = 25;

    int pushingActors;

    // ---- set on the template
    public BullTwitchPlayWeaponTrigger[] _bulls = [];

    public override void SetOff(Vector3 goal)
    {
        Run(ActivateBulls());
        Run(MoveBulls(goal));
    }

    IEnumerator<Wait> ActivateBulls()
    {
        foreach (var bull in _bulls)
        {
            yield return Wait.Seconds(apart);
            bull.Object.SetActive(true);
            if (NetworkUtils.IsServerOrDebug)
                bull._Trigger = DoDamage;
        }
    }

    IEnumerator<Wait> MoveBulls(Vector3 goal)
    {
        yield return Wait.Until(Run(Go(goal, speed)));
        yield return Wait.Until(() => pushingActors == 0);
        Utils.NetworkDestroy(Object);
    }

    void DoDamage(ObjectActor actor)
    {
        if (actor.dead || actor.IsBuilding() || actor.IsPlant())
            return;
        actor.hit(damage, null, EffectTypes.Type.shotBlue, 0, DamageType.Magic);
        if (!actor.dead)
            Run(DropActor(actor));
    }

    /// <summary>
    /// Nothing stops him on the way; whoever ends in a wall stands beside it. Bulls from two sides may push him at once: each adds its part,
    /// or he would never get where either of them wants him.
    /// </summary>
    IEnumerator<Wait> DropActor(ObjectActor actor)
    {
        pushingActors++;
        var (body, held) = (actor.meshTransform, actor.Owed.Join(actor.Owed.Disable(), actor.Owed.SwitchAgentOff()));
        for (var left = shoved; left > 0 && !held.IsReturned; left -= shoveSpeed * Clock.Delta)
        {
            yield return Wait.Next;
            if (body != null)
                body.Position += Transform.Forward * MathF.Min(left, shoveSpeed * Clock.Delta);
        }
        held.Return();
        (actor.OrNull() as HeroInfo)?.ForceRepositionFromServer(actor.meshTransform.Position);
        pushingActors--;
    }
}
