using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Swells, bursts, and is gone: enemy plants fall, all other enemies are hurt and slowed.</summary>
public sealed class PlantDestroyer : Plant
{
    const float fatal = 10000;

    // ---- set on the template
    public SceneObject _idlePlant = null!, _destroyPlant = null!, _ring = null!;
    public PlantAnimationController animationContollerIdle = null!;

    protected override void Init()
    {
        Initialize(new PlantLifeTimePermanent(), new PlantEffectEnemyTeam(), new PlantCollisionDetectAll()); // until it bursts
        if (NetworkUtils.IsServerOrDebug)
            animationContollerIdle.OnAnimationFinished = Burst;
    }

    void Burst()
    {
        animationContollerIdle.OnAnimationFinished = null;
        if (dead)
            return;
        var slowFor = GetSpecialParameters("slowSpeedDuration");
        foreach (var enemy in actorsInRange.ToArray())
        {
            if (enemy == null || enemy.dead)
                continue;
            if (enemy.IsPlant())
            {
                // Traps stay hidden.
                if (enemy.typeCategory != GameVars.TypeOfCategory.plant_catapult_trap)
                    enemy.hit(fatal, owner, EffectTypes.Type.shotTower, 0, DamageType.True);
                continue;
            }
            enemy.hit(Damage.Value, this, EffectTypes.Type.shotTower, 0, DamageType.Magic);
            if (!enemy.IsBuilding())
                SlowEnemy(enemy, slowFor);
        }
        ShowBurst();
        After(slowFor, Die);
    }

    /// <summary>The enemy's own clock ends it, whatever becomes of the plant.</summary>
    void SlowEnemy(ObjectActor enemy, float seconds)
    {
        if (enemy.dead)
            return;
        var slow = enemy.Owed.ScaleSpeed(-GetSpecialParameters("slowPercent"));
        enemy.After(seconds, enemy.Owed.Grip(slow, enemy.Owed.Show("VFX.Slow"), enemy.Owed.ShowTime(seconds)).Return);
        (enemy as HeroInfo)?.InvokeShakeCamera();
    }

    [Remote(From.Server)]
    public void ShowBurst()
    {
        TellOthers(nameof(ShowBurst));
        _idlePlant.SetActive(false);
        _destroyPlant.SetActive(true);
        SetRenderHealthBar(false);
        invulnerable = true; // there is nothing left to strike at
        After(1, () =>
        {
            _ring.SetActive(false);
            Object.Get<PlantAppearance>()!.IsOn = false; // it reaches nobody any more
        });
    }
}
