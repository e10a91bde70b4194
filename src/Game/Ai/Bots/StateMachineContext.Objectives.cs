using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flags, camps and what else is fought over between the lanes.</summary>
public sealed partial class StateMachineContext
{
    // ---- flags: one bot at a time goes for each

    public Flag? TargetFlag { get; private set; }

    public Flag? GetUnraisedFlag()
    {
        if (TargetFlag is not null)
            return null;
        var (mine, theirs) = (ArenaMap.GetFlag(Input.GetTeam()), ArenaMap.GetFlag(Input.GetEnemyTeam()));
        return theirs is not null && actorProxy?.region == ArenaMap.GetPark(Input.GetEnemyTeam()) && IsForMe(theirs) ? theirs
            : mine is not null && IsForMe(mine) ? mine : null;

        bool IsForMe(Flag flag) => flag.IsUnlocked && (flag.typeOfAction != Flag.TypeOfAction.conquested || flag.gameTeamConquested == Input.GetEnemyTeam())
            && AISession.GetInstance()!.FlagsMap.IsFree(flag);
    }

    /// <summary>
    /// Two flags bring the big boss. Who holds one, and has felled no more towers than the others, sends for the second if a bot is near it.
    /// </summary>
    public Vector3? SecondFlag
    {
        get
        {
            const float near = 60;
            var team = Input.GetTeam();
            if (ArenaMap.GetFlag(team)?.gameTeamConquested != team || ArenaMap.GetFlag(Input.GetEnemyTeam()) is not { IsUnlocked: true } other
                || other.gameTeamConquested == team || GameStateController.Instance.OrNull() is not { Score: var (a, b) } || (team == GameVars.GameTeam.TeamA ? a - b : b - a) > 0)
                return null;
            var place = other.Transform.Position;
            return Vector3.Distance(place, Input.Position) < near && GameVars.heroesList.Where(hero => hero.isBot && !hero.dead && hero.gameTeam == team)
                .MinBy(hero => Vector3.Distance(hero.meshTransform.Position, place)) == Hero ? place : null;
        }
    }

    public void OccupyFlag()
    {
        TargetFlag = GetUnraisedFlag();
        if (TargetFlag is { } flag)
            AISession.GetInstance()!.FlagsMap.Occupy(flag);
    }

    public void FreeFlag()
    {
        if (TargetFlag is { } flag)
            AISession.GetInstance()?.FlagsMap.Free(flag);
        TargetFlag = null;
    }

    // ---- camps

    bool IsCampCreature(ObjectActor? actor) => actor != null && actor.IsNpc() && actor.IsAttackable() && actor.gameTeam != Input.GetTeam();

    public IEnumerable<HeroInfo> GetCampCreatures() =>
        (ArenaMap.GetNpcManager()?.GetAllCreatures() ?? []).Select(creature => creature.Info).Where(IsCampCreature);

    /// <summary>The first that he sees.</summary>
    public HeroInfo? GetCampCreatureAround() => Hero.ActorsAround.Find(IsCampCreature) as HeroInfo;

    public bool IsInPark => actorProxy?.area == AreaEnums.Park;

    /// <summary>The camp that the team takes together.</summary>
    public NPCTeamCaptainContext TeamContext => Side.NPCTeam;

    // ---- the big boss

    public BigBossTeamSharedContext? BigBossContext => AISession.GetInstance()?.GetTeamSharedContextManager(Input.GetTeam()).BigBoss;

    // ---- where a bomb is carried

    /// <summary>None once the match is cleared away, where the map goes before its heroes do.</summary>
    public ObjectBuilding? GetNearestEnemyAttackableBuilding() => ArenaMap.Singleton is null ? null :
        BombActivator.GetAllBuildingActors(Input.GetTeam()).MinBy(building => Vector3.Distance(building.meshTransform.Position, Input.Position));
}
