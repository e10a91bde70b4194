using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>When a bot turns from one thing to another, and what it does on the way.</summary>
public sealed partial class Transitions(StateMachineContext context)
{
    const float fountainNearlyDry = 100;

    BotAIInput Input => context.Input;
    HeroInfo Hero => Input.GetInfo();
    GameVars.GameTeam Enemy => Input.GetEnemyTeam();
    static bool IsLavaActive => AISession.GetInstance()!.Manager.IsLAvaActive();

    // ---- life and flight

    public bool TransitionToDeath() => Hero.dead;
    public bool TransitionFromDeath() => !Hero.dead;

    public bool TransitionUnderGlider() => Hero.IsUnderGlider;

    public bool TransitionOnStopGlide() => !Hero.IsUnderGlider;

    /// <summary>A bot in ten says hello when it has landed.</summary>
    public void Greet()
    {
        if (Chance.Range(0, 101) <= 9)
            context.Output.SendMessageToAll(BotChatBridge.ChatType.Hello, Chance.Range(1, 6));
    }

    // ---- health

    public bool TransitionLowHealth() =>
        !Hero.IsActivatorPickedUp() && !((context.AmIOnEnemyTeritory() || IsLavaActive) && HasEnemies(context.GetClosestFountain())) && context.IsNearDeath();

    public bool TransitionCloserToDeath() => !Hero.IsActivatorPickedUp() && context.IsNearDeath() && !InGameUtils.WillIWinTheFight(Hero)
        && context.GetClosestFountain() is var fountain && !(context.AmIOnEnemyTeritory() && (fountain is null || !context.CanFountainHealMe(fountain)))
        && !(IsLavaActive && HasEnemies(fountain));

    /// <summary>Now and then a bot that turns back is angry or sad about it.</summary>
    public void Grumble()
    {
        if (Chance.Range(0, 101) <= 14)
            context.Output.SendMessageToAll(Chance.Range(0, 101) < 50 ? BotChatBridge.ChatType.Angry : BotChatBridge.ChatType.Sad, Chance.Range(1, 3));
    }

    public bool TransitionHealthFull() =>
        Hero.health >= Hero.maxHealth || context.HealthFountain is { currentEnergy: <= fountainNearlyDry } fountain && fountain.Holds(Hero);

    public bool TransitionFountainExhaustedWhileTryingToWalk() =>
        context.HealthFountain is { } fountain && (context.AmIOnEnemyTeritory() || IsLavaActive ? !context.CanFountainHealMe(fountain) : HasEnemies(fountain));

    public bool TransitionHeroUnderAttackWhileHealing() =>
        context.HealthFountain is { } fountain && fountain.Holds(Hero) && GameVars.heroesList.Exists(foe => foe.attackTarget == Hero && foe.IsAttackable());

    bool HasEnemies(HealthFountain? fountain) => fountain is not null && fountain.AreThereHeroesOfTeam(Enemy);

    // ---- enemies

    public bool TransitionHaveTargets() => context.HaveTargets();
    public bool TransitionHaveNoTargets() => !context.HaveTargets();

    /// <summary>Away from its wave a bot fights only at its safe point.</summary>
    public bool TransitionHaveTargetsInLane() =>
        context.HaveTargets() && (!context.IsWaveDestroyed() && !context.IsTooFarFromTargetWave() || context.IsAtSafePoint());

    /// <summary>Minions too can kill who has lost his wave.</summary>
    public bool TransitionStruckWithoutWave() => context.IsWaveDestroyed() && context.IsStruck;

    public bool TransitionHaveTargetsOutsideOfTheLane() => context.HaveTargets() && (context.IsAtFountainPlace() || context.IsAtFlagPlace());
    public bool TransitionAimedByTower() => context.IsAimedByTower();
    public bool TransitionHeroUnderAttackByOtherHero() => context.HaveHeroTargets() && !context.IsNearDeath() && !context.IsAimedByTower();

    public bool TransitionStopProtectYourself() =>
        Hero.IsActivatorPickedUp() || !context.HaveHeroTargets() || Hero.attackTarget is { dead: true } || context.IsNearDeath() || context.IsAimedByTower();

    float DistanceTo(Vector3 place) => Vector3.Distance(Input.Position, place);
}
