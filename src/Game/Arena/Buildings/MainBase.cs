using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A team's town hall. Its fall ends the match.</summary>
public sealed class MainBase : TowerV2
{
    // ---- set on the template
    public SceneObject? door;

    /// <summary>Seconds' worth of what it can lose that one moment may take.</summary>
    const float atOnce = 2;

    /// <summary>Seconds between two blows of a plant, and a little more.</summary>
    const float pause = 5;

    float yields;
    double struckAt = double.NegativeInfinity;

    /// <summary>It loses health, whoever strikes it.</summary>
    public bool IsStruck => !dead && Clock.Now - struckAt < pause;

    public event Action? BaseDestroyed, DamageReceived;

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
    /// However many strike it, it holds for a while: each blow takes less the more has just been taken. A bomb takes its share at once.
    /// The first half goes quickly and calls everybody home, the last one is fought for. In a long match it holds ever less, or two equal sides would
    /// fight on for ever.
    /// </summary>
    float Hold(float damage, DamageType damageType)
    {
        const float late = 13;
        if (damage <= 0 || GameVars.HALLHOLDS <= 0 || damageType is not (DamageType.Physical or DamageType.Magic))
            return damage;
        var aSecond = maxHealth / GameVars.HALLHOLDS * (health > maxHealth / 2 ? 2 : 1) * (1 + 2 * MinutesAfter(late));
        yields = MathF.Min(atOnce * aSecond, yields + (float)(Clock.Now - struckAt) * aSecond);
        struckAt = Clock.Now;
        damage *= yields / (yields + damage);
        yields -= damage;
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
