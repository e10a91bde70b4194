namespace Ruckus.Game;

/// <summary>Any creature of a camp.</summary>
public sealed class KillAGuardian() : DeathQuest("killGuardian", 6.5f)
{
    protected override bool BeginsAnew => true;
    protected override IEnumerable<ObjectActor?> Targets => ArenaMap.GetNpcManager()?.GetAllCreatures().Select(creature => creature.Info) ?? [];
}
