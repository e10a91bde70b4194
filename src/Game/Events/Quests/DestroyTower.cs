namespace Ruckus.Game;

/// <summary>Any tower of the other side.</summary>
public sealed class DestroyTower() : DeathQuest("destroyTower", 6.5f)
{
    protected override IEnumerable<ObjectActor?> Targets => ArenaMap.Singleton!.Towers.Where(tower => tower.gameTeam != ownerInfo.gameTeam);
}
