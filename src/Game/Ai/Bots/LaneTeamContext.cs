using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A bot's view of one team's buildings on one lane, and of which of them can be attacked now.</summary>
public sealed class LaneTeamContext(Lane lane, GameVars.GameTeam team)
{
    readonly LaneAttackManager buildings = ArenaMap.GetLaneManager(team, lane)!;

    public Lane Lane => lane;
    public Inhibitor Inhibitor => buildings.buildings.OfType<Inhibitor>().First();
    public MainBase BaseBuidling => buildings.mainBase;

    public ObjectBuilding? VulnerableTower => Array.Find(buildings.buildings, building => building is TowerV2 && IsOpen(building));

    /// <summary>While the town hall can't be attacked yet.</summary>
    public ObjectBuilding? VulnerableBaseTower => Inhibitor.dead && BaseBuidling.invulnerable ? Array.Find(buildings.baseTowers, tower => !tower.dead) : null;

    public bool InhibitorInDanger => IsOpen(Inhibitor);
    public bool TowerInDanger => VulnerableTower is { } tower && tower.health / tower.maxHealth < 0.3f;
    public bool BaseTowerInDanger => Array.Exists(buildings.baseTowers, IsOpen);
    public bool BaseInDanger => IsOpen(BaseBuidling);

    /// <summary>What is worth leaving another lane for, if anything is.</summary>
    public ObjectBuilding? Exposed =>
        BaseInDanger && Inhibitor.dead ? BaseBuidling
        : BaseTowerInDanger && Inhibitor.dead ? VulnerableBaseTower
        : InhibitorInDanger ? Inhibitor
        : TowerInDanger ? VulnerableTower : null;

    static bool IsOpen(ObjectBuilding building) => building is { invulnerable: false, dead: false };
}
