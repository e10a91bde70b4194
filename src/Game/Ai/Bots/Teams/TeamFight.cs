using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Late in a match the bots of both sides fight together for one building at a time: whoever has more heroes left attacks, until he has fewer.
/// So both stand before one town hall at the end, and whoever has won that fight strikes back.
/// </summary>
public sealed class TeamFight
{
    /// <summary>So many more heroes begin a fight, and so many fewer end it.</summary>
    const int ahead = 1, behind = 2;

    /// <summary>In the end nobody waits for the others to fall.</summary>
    const float overdue = 16 * 60;

    double next;

    /// <summary>The building that is fought for, if any is.</summary>
    public ObjectBuilding? Goal
    {
        get
        {
            if (Clock.Now < next)
                return field;
            next = Clock.Now + 1;
            return field = Choose(field);
        }
    }

    static ObjectBuilding? Choose(ObjectBuilding? present)
    {
        if (GameStateController.Instance.OrNull()?.GetTime() is not { } time || time < BotVariables.pressOnAfter)
            return null;
        var lead = GameVars.heroesList.Sum(hero => hero.dead ? 0 : hero.gameTeam == GameVars.GameTeam.TeamA ? 1 : -1);
        if (present is not null && present.IsAttackable() && (present.gameTeam == GameVars.GameTeam.TeamA ? -lead : lead) > -behind)
            return present;
        if (Math.Abs(lead) < (time < overdue ? ahead : 0))
            return null;
        var defender = lead > 0 || lead == 0 && Chance.Value < 0.5f ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        var hall = ArenaMap.GetMainBase(defender)!;
        return hall.IsAttackable() ? hall : ArenaMap.GetTowersAndInhibitors()
            .Where(building => building.gameTeam == defender && building.IsAttackable())
            .MinBy(building => Vector3.Distance(building.meshTransform.Position, hall.meshTransform.Position));
    }
}
