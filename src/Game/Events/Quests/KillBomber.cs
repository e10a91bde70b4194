namespace Ruckus.Game;

/// <summary>Either of those who guard the bombs.</summary>
public sealed class KillBomber() : DeathQuest("killBomber", 4)
{
    public override bool HasMeans => ArenaMap.Singleton?.detonationManager is { IsActive: true };
    protected override bool BeginsAnew => true;
    protected override IEnumerable<ObjectActor?> Targets => [ArenaMap.GetNpcDetonator(0)?.Info, ArenaMap.GetNpcDetonator(1)?.Info];
}
