using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ground around a flag that can hurt the other side's heroes and minions. No match switches it on.</summary>
public sealed class FlagPlato : Component
{
    const float damage = 10, hitRate = 1.5f;

    readonly Occupants targets = new(actor => actor.type is GameVars.TypeOfActor.hero or GameVars.TypeOfActor.minion);
    Routine? hurting;

    // ---- set by the arena
    public GameVars.GameTeam team;
    public GroundMark? effect;

    protected override void TouchEntered(Collider other) => targets.Enter(other);
    protected override void TouchLeft(Collider other) => targets.Leave(other);

    public void SetActive(bool active)
    {
        hurting?.Stop();
        hurting = active ? Run(Hurt()) : null;
        if (effect is not null)
            effect.IsOn = active;

        IEnumerator<Wait> Hurt()
        {
            for (; ; )
            {
                yield return Wait.Seconds(hitRate);
                DamageTargets();
            }
        }
    }

    /// <summary>The longer the match, the harder.</summary>
    public void DamageTargets()
    {
        var level = WeaponUtils.GetLevelForPowerUp(GameStateController.Instance.OrNull()?.currentMinute ?? 0);
        foreach (var target in targets.Now)
            if (target.gameTeam != team)
                target.hit(damage * level / 10 + damage, null, EffectTypes.Type.shotBlue, 0, DamageType.Magic);
    }
}
