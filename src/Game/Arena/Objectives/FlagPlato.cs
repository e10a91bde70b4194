using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ground that burns the heroes and minions of other teams, the hotter the later. Flags stand on cool ground, as long as nobody heats it.</summary>
public sealed class FlagPlato : Component
{
    const float damage = 10, hitRate = 1.5f;

    readonly Occupants _targets = new(actor => actor.IsHero() || actor.IsMinion());
    Routine? burning;

    // ---- set by who makes it
    public GameVars.GameTeam team;
    public SceneObject effect = null!;

    protected override void TouchEntered(Collider other) => _targets.Enter(other);
    protected override void TouchLeft(Collider other) => _targets.Leave(other);

    public void SetActive(bool isActive)
    {
        effect.SetActive(isActive);
        burning?.Stop();
        burning = isActive && NetworkUtils.IsServerOrDebug ? Run(Burn()) : null;
    }

    IEnumerator<Wait> Burn()
    {
        while (true)
        {
            DamageTargets();
            yield return Wait.Seconds(hitRate);
        }
    }

    public void DamageTargets()
    {
        var level = WeaponUtils.GetLevelForPowerUp(GameStateController.Instance.OrNull()?.currentMinute ?? 0);
        foreach (var target in _targets.Now)
            if (target != null && target.gameTeam != team)
                target.hit(damage * level / 10 + damage, null, EffectTypes.Type.shotBlue, 0, DamageType.Magic);
    }
}
