using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where bots may land, and the choice among them.</summary>
public sealed class GliderWayPoints : Component
{
    public enum Groups { Undefined, Attack, Defence, HomeBase, Park, Graveyard, Line, Tower }

    // ---- set by the arena
    public List<GliderWayPointInfo> waypoints = [];

    public static GliderWayPoints? instance => World.Only<GliderWayPoints>();

    public void SetWeightForGroupAndTeam(int weight, Groups group, GameVars.GameTeam team)
    {
        foreach (var point in waypoints)
            if (point.group == group && point.owner == team)
                point.weight = weight;
    }

    /// <summary>A way point of the most urgent ones; also says how long the flight may last.</summary>
    public GliderWayPointInfo? ChooseImportantWP(GameVars.GameTeam team, HangGlider glider)
    {
        if (GliderBotFlightController.instance is not { } flight)
            return null;
        if (flight.useDebugWayPoints)
            return waypoints.ElementAtOrDefault(flight.debugWayPoint);
        var unowned = waypoints.FindAll(point => point.owner is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB));
        if (team is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB))
            return Draw(unowned);

        var own = waypoints.FindAll(point => point.owner == team);
        // Every own place brings all attacked towers along: help is likelier than any other single place.
        var towers = (TowerAttackManager.instance?.AttackedTowers(team) ?? []).Select(tower => tower.Get<GliderWayPointInfo>()!).ToList();
        List<GliderWayPointInfo> all = [.. own, .. Enumerable.Repeat(towers, own.Count).SelectMany(list => list)];

        glider.SetTimeOutForBots(Chance.Range(flight.minFlightTime, flight.maxFlightTime));
        if (own.Find(point => point is { group: Groups.HomeBase, weight: > 200 }) is { } home)
        {
            glider.SetTimeOutForBots(Chance.Range(2f, 3f));
            return home;
        }
        return Draw(all.FindAll(point => point.weight is > 200 and <= 300)) ?? Draw(all.FindAll(point => point.weight is > 100 and <= 200))
            ?? Draw(all.FindAll(point => point.weight is >= 0 and <= 100)) ?? Draw(unowned);
    }

    static GliderWayPointInfo? Draw(List<GliderWayPointInfo> points) => points.Count == 0 ? null : Chance.Pick(points);
}
