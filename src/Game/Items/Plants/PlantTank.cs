using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands there and draws the fire of towers. Nobody gains anything by destroying it.</summary>
public sealed class PlantTank : Plant
{
    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectEnemyTeam());
        if (ArenaMap.Singleton != null && ArenaMap.GetTowers().Where(IsFoe).MinBy(WayTo) is { } tower)
            LookAt(tower.meshTransform.Position);
        Run(Live());
    }

    bool IsFoe(ObjectActor tower) => tower.gameTeam != gameTeam && tower.IsAttackable();
    float WayTo(ObjectActor tower) => Vector3.Distance(tower.meshTransform.Position, Transform.Position);

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (plantActivated)
            Flinch();
        base.iamhit(damage, networkID, hitEffectNr, damageType);
    }

    [Remote(From.Server)]
    public void Flinch()
    {
        animator.OrNull()?.Trigger("hit");
        TellOthers(nameof(Flinch));
    }

    protected override void CreditKiller() { }
}
