using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bombs, flags, camps, traps and the boss.</summary>
public sealed partial class Transitions
{
    /// <summary>Seven of ten bots go for camps whenever they have time.</summary>
    readonly bool likesCamps = Chance.Range(0, 101) < BotVariables.attackNPCprobability;

    /// <summary>The last creature that he thought of.</summary>
    ObjectActor? prey;

    // ---- bombs

    public bool TransitionHasActivatorAtSelf() => Hero.IsActivatorPickedUp();
    public bool TransitionTouchdownFinished() => !Hero.IsActivatorPickedUp();
    public bool TransitionDosntHaveBomb() => !Hero.IsActivatorPickedUp();
    public bool TransitionBombIsNear() => !Hero.IsActivatorPickedUp() && ActivatorTeamContext.GetNearestActivator(Hero) is not null;
    public bool TransitionNoBombNear() => ActivatorTeamContext.GetNearestActivator(Hero) is null;
    public bool TransitionNpcWithActivatorSpawned() => !Hero.IsActivatorPickedUp() && ActivatorTeamContext.NpcIsActive
        && ActivatorTeamContext.IsNearActivator(Hero, BotVariables.bomberAttackDistance);
    public bool TransitionNoBomberActivator() => !ActivatorTeamContext.NpcIsActive;

    // ---- flags

    /// <summary>Not past the guards of the other team.</summary>
    public bool TransitionHasFlagToRaise() => context.GetUnraisedFlag() is { } flag
        && !(ArenaMap.GetNpcGrooveGuardianFromSide(flag.GetTeamSide) is { IsMinionGrooveReleased: true } guardian && guardian.GetGrooveTeam != Input.GetTeam());

    /// <summary>Or nobody can any more: both flags close when the big boss comes.</summary>
    public bool TransitionHasRaisedFlag() =>
        context.TargetFlag is not { IsUnlocked: true } flag || flag.typeOfAction == Flag.TypeOfAction.conquested
            && flag.gameTeamConquested == Input.GetTeam();

    // ---- camps

    public bool TransitionFoundNPC() => context.GetCampCreatures().Any();
    public bool TransitionFoundNPCAndNoWave() => context.IsWaveDestroyed() && TransitionFoundNPC();
    public bool TransitionNPCInRange() => context.GetCampCreatureAround() is not null;
    public bool TransitionNoNPCInRange() => !TransitionNPCInRange();

    /// <summary>The nearest that he would beat has to be in sight.</summary>
    public bool TransitionAttackNPCSingle()
    {
        prey = Input.GetClosestActor(context.GetCampCreatures().Where(creature => InGameUtils.WillIWinTheFight(Hero, creature))) ?? prey;
        return likesCamps && prey is { } creature && Hero.ActorsAround.Contains(creature) && creature.IsAttackable();
    }

    /// <summary>A bot that has cleared the camp beside a flag raises it too.</summary>
    public bool TransitionAttackingNPCDoneForFlagGuardian() => !context.TeamContext.IsReadyForNPCTeamAttack(Hero)
        && context.TeamContext.LastCreatureAttacked?.Info.typeCategory == GameVars.TypeOfCategory.npc_park_2 && context.GetUnraisedFlag() is not null;

    // ---- the boss

    public bool TransitionBigBossSpawnedForMyTeam() => IsBossMine(true);
    public bool TransitionBigBossSpawnedForEnemyTeam() => IsBossMine(false);
    public bool TransitionBigBossDied() => context.BigBossContext?.Boss is null;

    bool IsBossMine(bool mine) => !context.IsNearDeath() && context.BigBossContext is { Boss: { } boss, IsBigBossNearDeath: false } bosses
        && boss.gameTeam == Input.GetTeam() == mine && bosses.IsHeroDedicatedToAttack(Hero);

    // ---- traps

    public bool TransitionHeroTrapped() => context.MyBotTrapContext.IsHeroTrapped;
    public bool TransitionHeroTrappedFinished() => !context.MyBotTrapContext.IsHeroTrapped;
}
