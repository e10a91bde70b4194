using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Conditions that no machine uses at present. Whoever builds another one finds them here.</summary>
public sealed partial class Transitions
{
    const float half = 0.5f, bombInReach = 15, bombCatchDistance = 70, atCamp = 10;

    // ---- health

    public bool TransitionNearDeath() => Input.GetRelativeHealth() < half;
    public bool TransitionNearDeathAndNotPushing() =>
        TransitionNearDeath() && (context.TargetBuildingForPush is not { } building || Hero.AttackTarget2 != building.meshTransform);
    public bool TransitionNearDeathAndCanUseFountain() => context.GetClosestUsableFountain() is { } fountain && context.IsNearDeath()
        && !context.IsDangerousToVisitFountain(fountain);
    public bool TransitionAllyCloserToFountainNeedsHealing() => IsHurtAndFree && context.CloserAllyNeedsHealingFountain();
    public bool TransitionHealthy() => !context.ShouldHeal();
    public bool TransitionHaveTargetsOrHealthy() => !context.IsNearDeath() || context.HaveTargets();
    public bool TransitionBaseCloserThanTargetFountain() =>
        IsHurtAndFree && (context.TargetFountain is not { } fountain || DistanceTo(Input.GetBase()) < DistanceTo(fountain.Transform.Position));
    public bool TransitionUsableFountainCloserThanBaseAndEnemiesNotOnMyFountain() =>
        context.GetClosestUsableFountain() is { } fountain && DistanceTo(fountain.Transform.Position) < DistanceTo(Input.GetBase())
            && context.GetMyFountain() is { } mine && !HasEnemies(mine) && context.IsPathSafeFromTowers(fountain.Transform.Position);
    public bool TransitionTargetFountainNotUsable() =>
        !IsLavaActive && !Hero.IsActivatorPickedUp() && (context.TargetFountain is not { } fountain || !context.IsFountainUsable(fountain));
    public bool TransitionHaveTargetsOnFountain() => context.HaveTargets() && context.GetClosestFountain() is { } fountain
        && DistanceTo(fountain.Transform.Position) <= context.BotData.OnFountainThreshold;
    public bool TransitionShouldLongTeleport() => !context.HaveTargets() && context.IsNearDeath() && Input.CanUseWeapon(WeaponType.Lobbypower)
        && Input.GetWeaponTypeOfCategory(WeaponType.Lobbypower) == GameVars.TypeOfCategory.lobby_recall;
    public bool TransitionLongTeleportCanceled() => context.IsTeleporting && !Hero.isTeleporting;

    bool IsHurtAndFree => !IsLavaActive && !Hero.IsActivatorPickedUp() && context.IsNearDeath();

    // ---- enemies and lanes

    public bool TransitionHaveNoTargets2() => !IsLavaActive && !context.HaveTargets();
    public bool TransitionHaveTargetsAtSafePoint() => context.IsAtSafePoint() && context.HaveTargets();
    public bool TransitionCloseToWaveHaveTargets() => context.HaveTargets() && !context.IsTooFarFromTargetWave();
    public bool TransitionToSafePoint() => !(context.HaveTargets() && (context.IsAtFlagPlace() || context.IsAtFountainPlace()))
        && !context.IsNearBase(Input.GetTeam()) && (context.IsWaveDestroyed() || !context.AreMinionsPassedTheSafePoint()) && !context.IsAtSafePoint();
    public bool TransitionToSafePointAndNoNearDeathTargets() => !(context.HaveNearDeathTargets() && context.IsNearDeath()) && TransitionToSafePoint();
    public bool TransitionHasWaveToFollow() => context.GetWaveToFollow() is not null;
    public bool TransitionLavaDone() => !IsLavaActive;
    public bool TransitionTowerClear() => Input.GetClosestActor(TowerAttackManager.instance!.AttackedTowers(Input.GetTeam())) is not { } tower
        || DistanceTo(tower.meshTransform.Position) >= BotVariables.GetDistanceForTower(tower);
    public bool TransitionTowerSafe() => true;
    public bool TransitionArrivedAtTower() => context.IsInEnemyTowerRange && Hero.heroTargets.Count > 0;
    public bool TransitionAlwaysDo() => true;

    /// <summary>For who tries a machine by hand.</summary>
    public bool TransitionGoToHeal() => Engine.Input.WentDown(Key.H);
    public bool TransitionTest() => Engine.Input.IsDown(Key.T);

    // ---- bombs

    static BombActivator? First => ArenaMap.GetActivator();
    BombActivator? NearestBomb => ((BombActivator?[])[ArenaMap.GetActivator2(), First]).OfType<BombActivator>().MinBy(bomb => DistanceTo(bomb.Transform.Position));

    public bool TransitionNearDeathAndHaveBomb() => context.IsNearDeath() && Hero.IsActivatorPickedUp();
    public bool TransitionNearDeathAndDosntHaveBomb() => IsHurtAndFree;
    public bool TransitionBombPickedUp() => Hero.IsActivatorPickedUp();
    public bool TransitionBombIsTooFar() => NearestBomb is not { } bomb || DistanceTo(bomb.Transform.Position) >= bombCatchDistance;
    public bool TransitionSomeoneCatchBombBeforeActor() => !IsLavaActive && First is { IsEnabled: false };
    public bool TransitionBombIsNearAndNoHeroTargets() =>
        !(ActivatorTeamContext.NpcIsActive && context.Duty.IsHeroDedicatedToAttackNpcWithDetonator(Hero)) && !Hero.IsActivatorPickedUp()
        && NearestBomb is { IsPickedUp: false, IsEnabled: true } bomb && DistanceTo(bomb.Transform.Position) < bombInReach && !context.HaveHeroesMapped;
    public bool TransitionWaveDestroyedOrNullAndBombNear() => !IsLavaActive && !context.IsNearDeath() && context.IsWaveDestroyed()
        && NearestBomb is { } bomb && (bomb.IsPickedUp || bomb.IsEnabled && !context.HaveHeroesMapped);
    public bool TransitionStopProtectYourselfAndGoToTouchdown() => Hero.IsActivatorPickedUp();
    public bool TransitionStopProtectYourselfWithEnoughHealth() => !Hero.IsActivatorPickedUp() && !context.IsNearDeath()
        && First is { } bomb && DistanceTo(bomb.Transform.Position) < bombInReach;

    // ---- flags and camps

    static IEnumerable<HeroInfo> Creatures => (ArenaMap.GetNpcManager()?.GetAllCreatures() ?? []).Select(creature => creature.Info);

    public bool TransitionHaveTargetsOnFlag() => context.TargetFlag is { } flag
        && DistanceTo(flag.Transform.Position) <= context.BotData.OnFountainThreshold && context.HaveTargets();
    public bool TransitionNoNPCS() => !Creatures.Any(creature => creature.dead);
    public bool TransitionNpNPCSAndLava() => Creatures.All(creature => creature.dead);
    public bool ArrivedAtNPC() => prey is { } there && DistanceTo(there.meshTransform.Position) < atCamp;
    public bool TransitionSingleNPCAttackDone() =>
        !Hero.ActorsAround.Exists(actor => actor != null && actor.IsNpc() && actor.gameTeam != Input.GetTeam());

    public bool TransitionWaveDestroyedOrNullAndNPCArround()
    {
        if (IsLavaActive || context.IsNearDeath() || Hero.IsActivatorPickedUp() || Creatures.LastOrDefault() is not { } last)
            return false;
        prey = last;
        return context.IsWaveDestroyed();
    }

    public bool TransitionHeroIsDedicatedToNPCAttack() =>
        context.TeamContext.IsReadyForNPCTeamAttack(Hero) && !context.TeamContext.IsTeamAttackedBySomeHero(Hero);
    public bool TransitionAttackingNPCExpired() => !context.TeamContext.IsReadyForNPCTeamAttack(Hero);
    public bool TransitionAttackNPCWithTeam() => context.TeamContext.IsTeamGatheredToNPC() && !context.TeamContext.IsTeamAttackedBySomeHero(Hero);
    public bool TransitionAttackingNPCDone() => !context.TeamContext.IsReadyForNPCTeamAttack(Hero)
        && (context.TeamContext.LastCreatureAttacked?.Info.typeCategory != GameVars.TypeOfCategory.npc_park_2 || context.GetUnraisedFlag() is null);
    public bool TransitionSomeHeroFromTeamNeedProtection() => context.TeamContext.IsTeamAttackedBySomeHero(Hero);

    // ---- the boss

    public bool TransitionSomeoneEndangeredBigBoss() => context.BigBossContext?.GetMostDangerousActorWhoEndangeredBigBoss() is not null;
    public bool TransitionBigBossOrMyHeroNearDeath() => context.IsNearDeath() || context.BigBossContext is { IsBigBossNearDeath: true };

    // ---- gold and plants

    public bool TransitionPotFull() => Hero._shop is { pot.isPotFull: true } && Hero.plantActivator.GetPlantFromActivator() is null;

    public bool TransitionPotFullAndCanUsePlant()
    {
        if (!TransitionPotFull() || !AISession.GetInstance()!.PlantsAreaMap.IsFree(Input.Position) || Hero.heroTargets.Count < 2
            || Hero._shop!.items is not { Count: > 1 } items)
            return false;
        context.OccupyPlant(items[Chance.Range(0, items.Count - 1)].PlantType);
        return true;
    }

    public bool TransitionHasGoldAroundAndNoHeroTargets() => Hero.CoinsAround.Count > 0 && !context.HaveHeroesMapped;
    public bool TransitionNoGoldsAround() => Hero.CoinsAround.Count == 0;
}
