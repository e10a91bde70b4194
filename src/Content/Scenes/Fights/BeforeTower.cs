using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The own hero alone before an enemy tower.</summary>
sealed class BeforeTower : Component
{
    public float Distance;

    /// <summary>The tower falls when the match is so old; by itself it stands.</summary>
    public float FallsAt = float.MaxValue;

    protected override void Step()
    {
        if (!GameVars.playersReadyToPlay || Fights.Mine is not { } mine)
            return;
        (mine.health, mine.autoAttack) = (mine.maxHealth, false);
        var tower = ArenaMap.GetTowers().Find(tower => tower is { gameTeam: GameVars.GameTeam.TeamB, Lane: Lane.Mid })!;
        var place = tower.Transform.Position + Vector3.Normalize(new(-1, 0, -0.35f)) * Distance;
        if (Vector3.Distance(place, mine.meshTransform.Position) > 1)
            Fights.Put(mine, place);
        if (Clock.SinceSceneLoad > FallsAt && !tower.dead)
        {
            tower.invulnerable = false;
            tower.hit(1_000_000, mine, EffectTypes.Type.shotStrike, 0, DamageType.True);
        }
    }
}
