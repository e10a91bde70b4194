namespace Ruckus.Game;

/// <summary>Builds the machine that steers a bot. It is the same for all heroes but for the way they attack.</summary>
public static class StateMachineUtil
{
    /// <summary>Nothing for a hero that doesn't exist.</summary>
    public static BehaviourHSM? Create(GameVars.TypeOfHero hero, StateMachineContext context)
    {
        if (hero is GameVars.TypeOfHero.undefined || !Enum.IsDefined(hero))
            return null;
        var when = new Transitions(context);
        var machine = new BehaviourHSM(context);
        var builder = new StateMachineBuilder<BotState>(machine)
            .WithInitialState(BotState.FlightWithGlider, new StateUseGlider(context))
            .AndState(BotState.Idle, new StateIdle(context))
            .AndState(BotState.SearchPowerup, new StateSearchForPowerUp(context))
            .AndState(BotState.UsePlant, new StateUsePlant(context))
            .AndState(BotState.GoToTouchdown, new StateGoToTouchdown(context))
            .AndState(BotState.ActivatorAssist, new StateActivatorPass(context))
            .AndState(BotState.CatchActivatorFromGround, new StateCatchActivatorFromGround(context))
            .AndState(BotState.AttackNpcWithActivator, new StateAttackNpcWithActivator(context))
            .AndState(BotState.TrappedByAreaRingTrap, new StateTrappedByAreaTrap(context))
            .AndState(BotState.GoToNPCWithTeam, new StateGoToNpcWithTeam(context))
            .AndState(BotState.AttackNPCWithTeam, new StateAttackNpcWithTeam(context))
            .AndState(BotState.SupportBigBoss, new StateFollowBigBoss(context))
            .AndState(BotState.Dead, new StateDead(context))
            .AndState(BotState.RaiseFlag, new StateRaiseFlag(context))
            .AndState(BotState.DeffendFromBigBoss, new StateDeffendFromBigBoss(context))
            .AndState(BotState.DefendMainBase, new StateDefendMainBase(context))
            .AndState(BotState.DefendTower, new StateDefendTower(context))
            .AndState(BotState.AttackNPCSingle, new StateAttackNPCSingle(context))
            .AndState(BotState.WalkToNearestNPC, new StateWalkToNearestNPC(context))
            .AndState(BotState.GoToHeal, new StateGoToHeal(context))
            .AndState(BotState.Rally, new StateRally(context, AttackOf(hero, context)))
            .AndSubmachine(Laning(context, when), BotState.Lane)
            .AndSubmachine(Pushing(hero, context, when), BotState.Push)
            .AndSubmachine(Only(BotState.Idle, new StateIdle(context)), BotState.Retreat)
            .AndSubmachine(Only(BotState.Attack, AttackOf(hero, context)), BotState.Attack)
            .AndSubmachine(Only(BotState.Attack, AttackOf(hero, context)), BotState.ProtectNPCTeam)
            .AndSubmachine(Only(BotState.Attack, AttackOf(hero, context)), BotState.PersonalProtect);
        BotWays.Add(builder, when);
        builder.Build();
        return machine;
    }

    /// <summary>For a battle without lanes: into the middle, and at whoever is there. The fallen stay down.</summary>
    public static BehaviourHSM? CreateAutoBattler(GameVars.TypeOfHero hero, StateMachineContext context)
    {
        if (hero is GameVars.TypeOfHero.undefined || !Enum.IsDefined(hero))
            return null;
        var when = new Transitions(context);
        var machine = new BehaviourHSM(context);
        new StateMachineBuilder<BotState>(machine)
            .WithInitialState(BotState.Idle, new StateDead(context))
            .AndState(BotState.Attack, AttackOf(hero, context))
            .AndState(BotState.Dead, new StateDead(context))
            .AndState(BotState.GotoBattleCentralPoint, new StateGotoBattleCentralPoint(context))
            .WithTransition(when.TransitionToDeath, BotState.Idle, BotState.Dead)
            .WithTransition(when.TransitionHaveTargets, BotState.Idle, BotState.Attack)
            .WithTransition(when.TransitionHaveNoTargets, BotState.Idle, BotState.GotoBattleCentralPoint)
            .WithTransition(when.TransitionToDeath, BotState.Attack, BotState.Dead)
            .WithTransition(when.TransitionHaveNoTargets, BotState.Attack, BotState.Idle)
            .WithTransition(when.TransitionToDeath, BotState.GotoBattleCentralPoint, BotState.Dead)
            .WithTransition(when.TransitionHaveTargets, BotState.GotoBattleCentralPoint, BotState.Attack)
            .Build();
        return machine;
    }

    public static StateAttack AttackOf(GameVars.TypeOfHero hero, StateMachineContext context) => hero switch
    {
        GameVars.TypeOfHero.thief => new StateAttackThief(context),
        GameVars.TypeOfHero.zedu => new StateAttackZedu(context),
        _ => new StateAttack(context),
    };

    static HSM_IStateMachine Laning(StateMachineContext context, Transitions when)
    {
        var builder = new StateMachineBuilder<BotState>(new GenericSubMachine())
            .WithInitialState(BotState.SafePoint, new StateGoToSafePoint(context))
            .AndState(BotState.FollowWave, new StateFollowWave(context))
            .AndState(BotState.RandomWalk, new StateRandomWalk(context));
        BotWays.AddLaning(builder, when);
        return builder.Build();
    }

    static HSM_IStateMachine Pushing(GameVars.TypeOfHero hero, StateMachineContext context, Transitions when)
    {
        var builder = new StateMachineBuilder<BotState>(new GenericSubMachine())
            .WithInitialState(BotState.Attack, AttackOf(hero, context))
            .AndState(BotState.PushTower, new StatePushTower(context))
            .AndSubmachine(Laning(context, when), BotState.Lane)
            .AndSubmachine(Only(BotState.Idle, new StateIdle(context)), BotState.Retreat);
        BotWays.AddPushing(builder, when);
        return builder.Build();
    }

    static HSM_IStateMachine Only(BotState id, HSM_State state) =>
        new StateMachineBuilder<BotState>(new GenericSubMachine()).WithInitialState(id, state).Build();
}
