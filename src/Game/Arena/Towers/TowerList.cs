/*
 * Answers questions about the arena's towers from one list, filtered anew at each call, so a tower
 * that falls or changes sides counts at once.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All towers of the arena.</summary>
public sealed class TowerList : Component
{
    // ---- set by the arena
    public List<TowerV2> _towers = [];

    /// <summary>
    /// Hands out the list itself, so a caller's change is a change here; the team methods build new
    /// ones.
    /// </summary>
    public List<TowerV2> GetAllTowers() => _towers;
    public List<TowerV2> GetTowersTeamA() => Of(GameVars.GameTeam.TeamA);
    public List<TowerV2> GetTowersTeamB() => Of(GameVars.GameTeam.TeamB);
    /// <summary>
    /// The order of _towers decides which is first; null if none is open.
    /// </summary>
    public TowerV2? GetFirstLiveAndVulnerableTowerTeamA() => GetTowersTeamA().Find(IsOpen);
    public TowerV2? GetFirstLiveAndVulnerableTowerTeamB() => GetTowersTeamB().Find(IsOpen);

    List<TowerV2> Of(GameVars.GameTeam team) => _towers.FindAll(tower => tower.gameTeam == team);
    static bool IsOpen(TowerV2 tower) => tower is { dead: false, invulnerable: false };
}
