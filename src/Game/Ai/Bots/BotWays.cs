using static Ruckus.Game.BotState;

namespace Ruckus.Game;

/// <summary>
/// Every way from one state of a bot to another. Those of a state are tried from top to bottom, and the first that is open is taken.
/// </summary>
static class BotWays
{
    /// <summary>A way out of a state: where it leads, when it is open, and what is done on it.</summary>
    internal readonly record struct Way(BotState Target, Func<bool> Condition, Action? Action);

    static Way To(BotState target, Func<bool> condition, Action? action = null) => new(target, condition, action);

    internal static void Add(StateMachineBuilder<BotState> machine, Transitions when)
    {
        // Where his side needs him comes before what each would do by himself. Who carries a bomb or gets well isn't called away.
        foreach (var free in (ReadOnlySpan<BotState>)[Idle, SearchPowerup, RaiseFlag, DefendTower, AttackNPCSingle, BotState.Lane, Push, Attack, PersonalProtect, WalkToNearestNPC])
            From(free, To(Rally, when.TransitionIsWanted));
        From(SupportBigBoss, To(Rally, when.TransitionHallIsStruck));
        From(DeffendFromBigBoss, To(Rally, when.TransitionHallIsStruck));
        From(Rally,
            To(Dead, when.TransitionToDeath),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(FlightWithGlider, when.TransitionUnderGlider),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(Idle, when.TransitionIsNotWanted),
            To(UsePlant, when.TransitionCanUsePlant()));
        From(FlightWithGlider, To(Idle, when.TransitionOnStopGlide, when.Greet));
        From(Idle,
            To(Dead, when.TransitionToDeath),
            To(GoToHeal, when.TransitionLowHealth),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(Attack, when.TransitionHaveTargetsInLane),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNpcWithActivator, when.TransitionNpcWithActivatorSpawned),
            To(SearchPowerup, when.TransitionHasPowerupToPickup),
            To(BotState.Lane, when.TransitionLavaDoneAndWaveAwayFromBase),
            To(WalkToNearestNPC, when.TransitionFoundNPC));
        From(SearchPowerup,
            To(Dead, when.TransitionToDeath),
            To(GoToHeal, when.TransitionLowHealth),
            To(Idle, when.TransitionHasPickedPowerup),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNpcWithActivator, when.TransitionNpcWithActivatorSpawned),
            To(AttackNPCSingle, when.TransitionNPCInRange),
            To(TrappedByAreaRingTrap, when.TransitionHeroTrapped),
            To(SupportBigBoss, when.TransitionBigBossSpawnedForMyTeam),
            To(DeffendFromBigBoss, when.TransitionBigBossSpawnedForEnemyTeam),
            To(WalkToNearestNPC, when.TransitionFoundNPC));
        From(UsePlant,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionPlantUsed));
        From(GoToTouchdown,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionTouchdownFinished),
            To(TrappedByAreaRingTrap, when.TransitionHeroTrapped));
        From(ActivatorAssist,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionDosntHaveBomb));
        From(CatchActivatorFromGround,
            To(Dead, when.TransitionToDeath),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(Idle, when.TransitionNoBombNear));
        From(AttackNpcWithActivator,
            To(Dead, when.TransitionToDeath),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(TrappedByAreaRingTrap, when.TransitionHeroTrapped),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(Idle, when.TransitionNoBomberActivator));
        From(TrappedByAreaRingTrap,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionHeroTrappedFinished));
        From(GoToNPCWithTeam,
            To(Dead, when.TransitionToDeath),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower));
        From(AttackNPCWithTeam,
            To(Dead, when.TransitionToDeath),
            To(RaiseFlag, when.TransitionAttackingNPCDoneForFlagGuardian));
        From(SupportBigBoss,
            To(Dead, when.TransitionToDeath),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(Idle, when.TransitionBigBossDied));
        From(Dead, To(FlightWithGlider, when.TransitionFromDeath));
        From(RaiseFlag,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionHasRaisedFlag),
            To(Attack, when.TransitionHaveTargetsOutsideOfTheLane));
        From(DeffendFromBigBoss,
            To(Dead, when.TransitionToDeath),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(Idle, when.TransitionBigBossDied));
        From(DefendMainBase,
            To(Dead, when.TransitionToDeath),
            To(Attack, when.TransitionArrivedAtBase),
            To(Attack, when.TransitionHaveTargets),
            To(Idle, when.TransitionArrivedAtBaseANdNoEnemies));
        From(DefendTower,
            To(Dead, when.TransitionToDeath),
            To(DefendMainBase, when.TransitionDefendBase),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(BotState.Lane, when.TransitionAimedByTower),
            To(Attack, when.TransitionHaveTargets),
            To(BotState.Lane, when.TransitionHaveNoTargets));
        From(AttackNPCSingle,
            To(Dead, when.TransitionToDeath),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNpcWithActivator, when.TransitionNpcWithActivatorSpawned),
            To(Idle, when.TransitionNoNPCInRange));
        From(GoToHeal,
            To(Dead, when.TransitionToDeath),
            To(PersonalProtect, when.TransitionHeroUnderAttackWhileHealing),
            To(SearchPowerup, when.TransitionHealthFull),
            To(Idle, when.TransitionFountainExhaustedWhileTryingToWalk),
            To(Attack, when.TransitionHaveTargetsInLane));
        From(BotState.Lane,
            To(Dead, when.TransitionToDeath),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower),
            To(Push, when.TransitionSafeToLeaveLaneAndPush),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNpcWithActivator, when.TransitionNpcWithActivatorSpawned),
            To(Attack, when.TransitionHaveTargetsInLane),
            To(RaiseFlag, when.TransitionHasFlagToRaise),
            To(SearchPowerup, when.TransitionHasPowerupToPickup),
            To(UsePlant, when.TransitionCanUsePlant()),
            To(TrappedByAreaRingTrap, when.TransitionHeroTrapped),
            To(SupportBigBoss, when.TransitionBigBossSpawnedForMyTeam),
            To(DeffendFromBigBoss, when.TransitionBigBossSpawnedForEnemyTeam),
            To(WalkToNearestNPC, when.TransitionFoundNPCAndNoWave),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble));
        From(Push,
            To(Dead, when.TransitionToDeath),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower),
            To(BotState.Lane, when.TransitionFinishedPushingLane),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNPCSingle, when.TransitionAttackNPCSingle));
        From(Retreat, To(Dead, when.TransitionToDeath));
        From(Attack,
            To(Dead, when.TransitionToDeath),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble),
            To(BotState.Lane, when.TransitionAimedByTower),
            To(BotState.Lane, when.TransitionHaveNoTargets),
            To(BotState.Lane, when.TransitionReturnToLaneFromAttack),
            To(BotState.Lane, when.TransitionTooFarFromWaveAndNoNearDeathTargets),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(UsePlant, when.TransitionCanUsePlant()),
            To(TrappedByAreaRingTrap, when.TransitionHeroTrapped),
            To(SupportBigBoss, when.TransitionBigBossSpawnedForMyTeam),
            To(DeffendFromBigBoss, when.TransitionBigBossSpawnedForEnemyTeam));
        From(ProtectNPCTeam, To(Dead, when.TransitionToDeath));
        From(PersonalProtect,
            To(Dead, when.TransitionToDeath),
            To(Idle, when.TransitionStopProtectYourself));
        From(WalkToNearestNPC,
            To(Dead, when.TransitionToDeath),
            To(Attack, when.TransitionHaveTargetsInLane),
            To(PersonalProtect, when.TransitionHeroUnderAttackByOtherHero),
            To(DefendMainBase, when.TransitionDefendBase),
            To(DefendTower, when.TransitionDefendTower),
            To(GoToTouchdown, when.TransitionHasActivatorAtSelf),
            To(CatchActivatorFromGround, when.TransitionBombIsNear),
            To(AttackNpcWithActivator, when.TransitionNpcWithActivatorSpawned),
            To(AttackNPCSingle, when.TransitionNPCInRange),
            To(GoToHeal, when.TransitionCloserToDeath, when.Grumble));

        // Whichever way he leaves another lane, his own one is his again.
        void From(BotState source, params ReadOnlySpan<Way> ways) =>
            machine.WithWays(source, [.. ways.ToArray().Select(way => way.Target == Push ? way : way with { Action = way.Action + when.ReturnToLane })]);
    }

    internal static void AddLaning(StateMachineBuilder<BotState> machine, Transitions when)
    {
        machine.WithWays(SafePoint, To(FollowWave, when.TransitionLavaDoneAndWaveAwayFromBase));
        machine.WithWays(FollowWave, To(SafePoint, when.TransitionWaveDestroyedOrNull));
    }

    internal static void AddPushing(StateMachineBuilder<BotState> machine, Transitions when)
    {
        machine.WithWays(BotState.Lane,
            To(Attack, when.TransitionHaveTargetsInLane),
            To(Attack, when.TransitionStruckWithoutWave),
            To(Attack, when.TransitionDefendBase),
            To(PushTower, when.TransitionCanPushTowerWithAllies));
        machine.WithWays(Attack,
            To(BotState.Lane, when.TransitionHaveNoTargets),
            To(BotState.Lane, when.TransitionTooFarFromWaveAndNoNearDeathTargets),
            To(PushTower, when.TransitionCanPushTowerWithAllies));
        machine.WithWays(PushTower, To(BotState.Lane, when.TransitionNotEnoughAlliesForPush));
    }

    static void WithWays(this StateMachineBuilder<BotState> machine, BotState source, params ReadOnlySpan<Way> ways)
    {
        foreach (var (target, condition, action) in ways)
            machine.WithTransition((from, to) => new ContextTransition(from, to, condition, action), source, target);
    }
}
