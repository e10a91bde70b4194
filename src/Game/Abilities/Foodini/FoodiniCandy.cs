using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A giant lollipop that is bad for the enemy's teeth, once a second.</summary>
public sealed class FoodiniCandy : AreaEffect, IWeaponEffectSynergy
{
    public List<ObjectActor> GetActorsInWeaponRange() => GetObjectActorsAround();

    public override void OnReused()
    {
        var ticks = (int)OwnerWeapon(2).GetSpecialParameters("duration");
        lifetime = ticks + 0.1f;
        base.OnReused();
        Hero.AddWeaponEffectToSynergy(this);
        AtEnd(() => Hero.RemoveWeaponEffectFromSynergy(this));
        if (NetworkUtils.IsServerOrDebug)
            Run(Action(ticks));
    }

    IEnumerator<Wait> Action(int ticks)
    {
        for (var tick = 0; tick < ticks; tick++)
        {
            yield return Wait.Seconds(1);
            foreach (var victim in GetObjectActorsAround())
                victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
        }
    }
}
