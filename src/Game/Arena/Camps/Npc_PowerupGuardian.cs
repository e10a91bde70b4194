using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leaves a special power-up box, and makes the power-ups of whoever brought it down stronger, up to its own level.</summary>
public sealed class Npc_PowerupGuardian : Npc_Creature
{
    const int highest = 4;

    int _level;

    // ---- set by the arena
    public Template powerup = null!;

    protected override void OnAlive(ObjectActor info)
    {
        base.OnAlive(info);
        _level = Math.Min(_level + 1, highest);
    }

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        if (!NetworkUtils.IsServerOrDebug || Info.hitOwner.OrNull() is not { } killer)
            return;
        Utils.NetworkCreate(powerup, Info.meshTransform.Position with { Y = 0 }, Transform.Rotation);
        if (PowerupLevelManager.Instance is { } manager && manager.GetLevel(killer.gameTeam) is var level && level < _level)
            manager.SetLevel(killer.gameTeam, level + 1);
    }
}
