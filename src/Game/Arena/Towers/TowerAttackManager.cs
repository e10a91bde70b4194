/*
 * Keeps a list of besieged towers and a flag for the main base for teams A and B, and mirrors both
 * in the weights of glider way points. Towers come in through AddTowerToAtackedList; every tenth
 * step, Step drops those no longer besieged and judges the bases anew. The queries only read this
 * state, so an answer may lag a few steps behind.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which towers and bases are under attack now; gliders fly there to help.</summary>
public sealed class TowerAttackManager : Component
{
    const int frameInterval = 10;
    const int weightUnderAttack = 300;

    readonly List<ObjectActor> towersA = [], towersB = [];
    bool baseAUnderAttack, baseBUnderAttack;

    public static TowerAttackManager? instance => World.Only<TowerAttackManager>();

    public void AddTowerToAtackedList(ObjectActor newTower, GameVars.GameTeam ownerTeam)
    {
        // A team other than A or B has no list, so its towers are ignored. One already listed is
        // left alone and keeps the weight it has.
        var list = ownerTeam == GameVars.GameTeam.TeamA ? towersA : ownerTeam == GameVars.GameTeam.TeamB ? towersB : null;
        if (list is null || newTower is not TowerV2 || list.Contains(newTower) || !newTower.IsAttackable())
            return;
        SetWeight(newTower, weightUnderAttack);
        list.Add(newTower);
    }

    public bool IsMyBaseUnderAttack(GameVars.GameTeam gameTeam) =>
        gameTeam == GameVars.GameTeam.TeamA ? baseAUnderAttack : gameTeam == GameVars.GameTeam.TeamB && baseBUnderAttack;

    public bool IsEnemyBaseUnderAttack(GameVars.GameTeam gameTeam) =>
        gameTeam == GameVars.GameTeam.TeamA ? baseBUnderAttack : gameTeam == GameVars.GameTeam.TeamB && baseAUnderAttack;

    /// <summary>
    /// Any team but A gets the list of B. It is the live list and not a copy, so it changes under
    /// whoever holds on to it.
    /// </summary>
    public IReadOnlyList<ObjectActor> AttackedTowers(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? towersA : towersB;

    protected override void Step()
    {
        if (Clock.Steps % frameInterval != 0)
            return;
        Forget(towersA);
        Forget(towersB);
        if (ArenaMap.Singleton == null)
            return;
        baseAUnderAttack = CheckBase(GameVars.GameTeam.TeamA);
        baseBUnderAttack = CheckBase(GameVars.GameTeam.TeamB);
    }

    static void Forget(List<ObjectActor> towers)
    {
        // Backwards, so that RemoveAt shifts only entries that have been looked at.
        for (var index = towers.Count - 1; index >= 0; index--)
        {
            var tower = towers[index];
            if (tower is TowerV2 { Besiegers: > 0 } && tower.IsAttackable())
                continue;
            SetWeight(tower, 0);
            towers.RemoveAt(index);
        }
    }

    static bool CheckBase(GameVars.GameTeam team)
    {
        var isUnderAttack = ArenaMap.GetMainBase(team) is { Besiegers: > 0 } or { IsStruck: true };
        // Written at each check, so the weight also falls back to 0 once the base is left in
        // peace.
        GliderWayPoints.instance?.SetWeightForGroupAndTeam(isUnderAttack ? weightUnderAttack : 0, GliderWayPoints.Groups.HomeBase, team);
        return isUnderAttack;
    }

    static void SetWeight(ObjectActor tower, int weight)
    {
        if (tower.Get<GliderWayPointInfo>() is { } point)
            point.weight = weight;
    }
}
