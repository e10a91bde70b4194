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
        if (actor is HeroInfo { dead: false } hero)
            Run(DropActor(hero));
    }

    IEnumerator<Wait> DropActor(HeroInfo hero)
    {
        pushingActors++;
        var held = hero.Owed.Join(hero.Owed.Disable(), hero.Owed.SwitchAgentOff());
        yield return Wait.Until(Run(NavigationUtils.MoveTo(hero.meshTransform, new()
        {
            Target = hero.meshTransform.Position + Transform.Forward * shoved, Speed = shoveSpeed, IgnoreObstacles = false, EnableNavigation = false,
        })));
        held.Return();
        hero.ForceRepositionFromServer(hero.meshTransform.Position);
        pushingActors--;
    }
}
