using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows the named area a hero stands in, and reports towers under attack.</summary>
public sealed class HeroProxy : ActorProxy
{
    const int stepsBetweenChecks = 10;

    public string myArea = "";
    public AreaEnums area;
    public HeroInfo? hero;

    protected override void Started() => hero = Object.GetInParents<HeroInfo>();

    protected override void Step()
    {
        if (Clock.Steps % stepsBetweenChecks == 0 && hero is { gliderState: not HeroInfo.GliderState.flight })
            CheckArea();
    }

    public void CheckArea()
    {
        (myArea, area) = (AreaDetector.GetArea(Transform.Position), AreaDetector.GetArea2(Transform.Position));
        if (area != AreaEnums.Tower || hero!.buildingTargets.Count == 0 || hero.gameTeam is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB))
            return;
        var enemy = hero.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        TowerAttackManager.instance.OrNull()?.AddTowerToAtackedList(hero.buildingTargets[0], enemy);
    }
}
