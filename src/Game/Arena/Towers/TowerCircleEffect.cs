/*
 * Watches a dead tower's ground and two flags, and lets the ground burn whoever is not of the team
 * that holds both. Step works out the condition on each peer and calls Switch only when it turns.
 * The hits are dealt by the deciding peer alone, which is also where Occupants takes anyone in.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a tower has stood, the ground burns its team for as long as the other one holds both flags.</summary>
public sealed class TowerCircleEffect : Component
{
    const float hitRate = 1.5f, damage = 10;

    readonly Occupants _targets = new(_ => true);
    double nextHit;

    // ---- set by the arena
    public ObjectBuilding tower = null!;
    public Flag leftFlag = null!, rightFlag = null!;
    public Collider colider = null!;
    public GroundMark ground = null!;
    public Particles _effectParticle = null!;

    /// <summary>The side that holds both flags; none while it doesn't burn.</summary>
    public GameVars.GameTeam team { get; private set; } = GameVars.GameTeam.undefined;

    protected override void Started() => Switch(GameVars.GameTeam.undefined);
    protected override void TouchEntered(Collider other) => _targets.Enter(other);
    protected override void TouchLeft(Collider other) => _targets.Leave(other);

    protected override void Step()
    {
        var holder = leftFlag.gameTeamConquested;
        var burns = tower.dead && leftFlag.typeOfAction == Flag.TypeOfAction.conquested && rightFlag.gameTeamConquested == holder && tower.gameTeam != holder;
        // The team doubles as the on-off state, with undefined for off, so this compares what
        // should be with what is.
        if (burns != (team != GameVars.GameTeam.undefined))
            Switch(burns ? holder : GameVars.GameTeam.undefined);
        if (!burns || !NetworkUtils.IsServerOrDebug || Clock.Now < nextHit)
            return;
        nextHit = Clock.Now + hitRate;
        // Damage grows by a tenth of the base for each level: 10 at level 0, 13 at level 3, every
        // 1.5 seconds. Without a game state the minute counts as 0.
        var level = WeaponUtils.GetLevelForPowerUp(GameStateController.Instance.OrNull()?.currentMinute ?? 0);
        foreach (var actor in _targets.Now)
            if (actor != null && actor.gameTeam != team)
                actor.hit(damage * level / 10 + damage, null, EffectTypes.Type.shotBlue, 0, DamageType.Magic);
    }

    void Switch(GameVars.GameTeam holder)
    {
        team = holder;
        colider.IsOn = ground.IsOn = _effectParticle.IsEmitting = holder != GameVars.GameTeam.undefined;
        ground.Colour = _effectParticle.Colour = InGameUtils.GetIconColor(holder, own: false).Rgb;
        // Once the collider is off, nobody may be reported as leaving. The list is emptied by
        // hand, or those who have walked away could be hit when the ground burns again.
        if (!colider.IsOn)
            _targets.Clear();
    }
}
