using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes its owner faster.</summary>
public sealed class SpeedIncreaseEffect : WeaponEffect
{
    public override void OnReused()
    {
        base.OnReused();
        if (owner == null)
            return;
        owner.TakeAlong(Object);
        AtEnd(() => owner.LeaveBehind(Object));
        if (!NetworkUtils.IsServerOrDebug)
            return;
        var (share, duration) = GainOf(Parameters.Stats, owner);
        Lend(owner.Owed.ScaleSpeed(share));
        owner.addToCancelableWeapons(this);
        AtEnd(() => owner.removeFromCancelableWeapons(this));
        EndAfter(duration);
        owner.ShowStatus("speedIncrease", duration, harms: false);
    }

    public static (float Share, float Seconds) GainOf(WeaponStats stats, ObjectActor owner)
    {
        var level = PowerupLevelManager.LevelOf(owner);
        return (stats.Buff + stats.Nerf * level, (level * 0.5f + stats.Duration) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups));
    }

    protected override void Step()
    {
        if (owner != null)
            Transform.Position = owner.meshTransform.Position;
    }

    public override void stop() => EndAfter(0);
}
