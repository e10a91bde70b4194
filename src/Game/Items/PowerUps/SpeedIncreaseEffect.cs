using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes its owner faster.</summary>
public sealed class SpeedIncreaseEffect : WeaponEffect
{
    public override void OnReused()
    {
        base.OnReused();
        if (owner == null || !NetworkUtils.IsServerOrDebug)
            return;
        var (stats, level) = (Parameters.Stats, PowerupLevelManager.LevelOf(owner));
        var duration = (level * 0.5f + stats.Duration) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);
        Lend(owner.Owed.ChangeSpeed(owner.Speed.Value * (stats.Buff + stats.Nerf * level)));
        owner.addToCancelableWeapons(this);
        AtEnd(() => owner.removeFromCancelableWeapons(this));
        EndAfter(duration);
    }

    protected override void Step()
    {
        if (owner != null)
            Transform.Position = owner.meshTransform.Position;
    }

    public override void stop() => EndAfter(0);
}
