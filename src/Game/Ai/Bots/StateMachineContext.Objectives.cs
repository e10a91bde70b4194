using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flags, camps and what else is fought over between the lanes.</summary>
public sealed partial class StateMachineContext
{
    /// <summary>How far a bot looks for camps from where it is.</summary>
    const float nearbyCamp = 9;

    const int enough = 2;
    const float park = 25;

    // ---- flags: one bot at a time goes for each

    public Flag? TargetFlag { get; private set; }

    public Flag? GetUnraisedFlag()
    {
        if (TargetFlag is not null)
            return null;
        var (mine, theirs) = (ArenaMap.GetFlag(Input.GetTeam()), ArenaMap.GetFlag(Input.GetEnemyTeam()));
        return theirs is not null && actorProxy?.region == ArenaMap.GetPark(Input.GetEnemyTeam()) && IsForMe(theirs) ? theirs
            : mine is not null && IsForMe(mine) ? mine
            : mine?.gameTeamConquested == Input.GetTeam() && theirs is not null && IsForMe(theirs) ? theirs : null;

        bool IsForMe(Flag flag) => flag.IsUnlocked && (flag.typeOfAction != Flag.TypeOfAction.conquested || flag.gameTeamConquested == Input.GetEnemyTeam())
            && AISession.GetInstance()!.FlagsMap.IsFree(flag);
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

    /// <summary>The nearest creature that the bot would bring down, around it or anywhere. Two of a side are enough for a park.</summary>
    public HeroInfo? GetPrey(bool anywhere)
    {
        var (nearest, least) = ((HeroInfo?)null, anywhere ? float.MaxValue : nearbyCamp * nearbyCamp);
        foreach (var creature in ArenaMap.GetNpcManager()?.GetAllCreatures() ?? [])
            if (creature.Info is { } unit && unit.gameTeam != Input.GetTeam() && unit.IsAttackable()
                && Vector3.DistanceSquared(unit.meshTransform.Position, Input.Position) is var distance
                    && distance < least && InGameUtils.WillIWinTheFight(Hero, unit) && FriendsNearer(unit.meshTransform.Position, distance) < enough)
                (nearest, least) = (unit, distance);
        return nearest;

        int FriendsNearer(Vector3 place, float than) => GameVars.heroesList.Count(friend => friend != Hero && !friend.dead && friend.gameTeam == Input.GetTeam()
            && Vector3.DistanceSquared(friend.meshTransform.Position, place) is var away && away < than && away < park * park);
    }

    /// <summary>The camp that the team takes together.</summary>
    public NPCTeamCaptainContext TeamContext => AISession.GetInstance()!.GetTeamSharedContextManager(Input.GetTeam()).NPCTeam;

    // ---- the big boss

    public BigBossTeamSharedContext? BigBossContext => AISession.GetInstance()?.GetTeamSharedContextManager(Input.GetTeam()).BigBoss;

    // ---- where a bomb is carried

    public ObjectBuilding? GetNearestEnemyAttackableBuilding() =>
        BombActivator.GetAllBuildingActors(Input.GetTeam()).MinBy(building => Vector3.DistanceSquared(building.meshTransform.Position, Input.Position));
}
