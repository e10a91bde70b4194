using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands there and draws the fire of towers. Nobody gains anything by destroying it.</summary>
public sealed class PlantTank : Plant
{
    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectEnemyTeam());
        if (AISession.GetInstance()?.Manager.GetNearestEnemyTower(Transform.Position, gameTeam) is { } tower)
            LookAt(tower.meshTransform.Position);
        Run(Live());
    }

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
