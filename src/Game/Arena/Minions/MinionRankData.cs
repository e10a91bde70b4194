using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Minions get stronger as the towers against them fall.</summary>
public sealed class MinionRankData
{
    readonly List<TowerV2>? towers;

    public MinionRankData(GameVars.GameTeam gameTeam, Lane lane) =>
        towers = GameStateController.Instance.OrNull()?.TowersOf(lane)?.FindAll(tower => tower.gameTeam != gameTeam && tower.Lane == lane);

    public int GetMinionRank() => towers is not { Count: > 0 } ? 1 : towers.Count(tower => !tower.dead) switch
    {
        3 => 1,
        2 => 2,
        1 or 0 => 3,
        _ => -1,
    };
}
