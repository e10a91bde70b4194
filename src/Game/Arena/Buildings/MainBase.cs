using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A team's town hall. Its fall ends the match.</summary>
public sealed class MainBase : TowerV2
{
    // ---- set on the template
    public SceneObject? door;

    /// <summary>Seconds' worth of loss that one moment may bring.</summary>
    const float atOnce = 2;

    double holdsSince, struckAt;
    float lostLately;

    public event Action? BaseDestroyed, DamageReceived;

    /// <summary>It holds in its own way.</summary>
    protected override float MostFrail => float.MaxValue;

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (dead)
            return;
        CreditPlanter();
        damage = Hold(damage, damageType);
        TakeDamage(damage, damageType);
        DamageReceived?.Invoke();
        if (health <= 0)
            Fall(damageType);
        var strike = AttackDamageFactory.Create(damageType, damage, Armor, hitOwner?.ArmorPenetration, MagicResistance, hitOwner?.MagicPenetration)!;
        strike.RecalculateDamage();
        ShowDamageTo(hitOwner, strike.Value, damageType, isCrit: false);
        updateState();
        TellOthers(nameof(updateHeroInfo), health, dead, objectState);
    }

    /// <summary>
    /// Its last half gives way slowly, however many strike it, so that every match ends with a fight for it; the longer that lasts, the faster.
    /// That goes for blows and spells; a bomb takes its share at once.
    /// </summary>
    float Hold(float damage, DamageType damageType)
    {
        if (damageType is not (DamageType.Physical or DamageType.Magic))
            return damage;
        var held = GameVars.HALLHOLDSFROM * maxHealth;
        if (health > held + 1)
            return MathF.Min(damage, health - held);
        if (holdsSince == 0)
            holdsSince = Clock.Now;
        var share = GameVars.HALLGIVESWAY * (1 + (float)(Clock.Now - holdsSince) / GameVars.HALLTIRESIN);
        lostLately = MathF.Max(0, lostLately - (float)(Clock.Now - struckAt) * share * maxHealth);
        struckAt = Clock.Now;
        var left = atOnce * share * maxHealth - lostLately;
        damage = left <= 0 ? 0 : left * damage / (left + damage);
        lostLately += damage;
        return damage;
    }

    protected override void PlayUnderAttackSound() => Narrator.Instance.OrNull()?.playBaseIsUnderAttackSound(gameTeam);

    protected override void Fall(DamageType damageType)
    {
        (dead, objectState) = (true, ObjectState.dead);
        showGameOverScreen(gameTeam);
        TellOthers(nameof(showGameOverScreen), gameTeam);
        CallOnBaseDestryed();
    }

    [Remote(From.Server)]
    public void CallOnBaseDestryed()
    {
        BaseDestroyed?.Invoke();
        TellOthers(nameof(CallOnBaseDestryed));
    }

    public override void updateState()
    {
        if (objectState != ObjectState.dead)
            return;
        dead = true;
        if (!NetworkUtils.IsServer && destroyedEffect is { IsActive: false })
        {
            destroyedEffect.SetActive(true);
            _towerView.OrNull()?.PlayDead();
        }
        if (_towerView == null)
            door?.SetActive(false);
    }

    protected override void ReadState(Packet state, double sentAt)
    {
        base.ReadState(state, sentAt);
        updateState();
    }
}
