using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What one bot knows and intends. Its conditions and states ask here; answers that many of them want are kept
/// for the length of one decision.
/// </summary>
public sealed partial class StateMachineContext
{
    TargetMap? mappedTargets;
    List<ObjectActor>? allTargets;
    Vector3? mySafePoint;
    bool? tooFarFromTargetWave, atSafePoint, minionsPassedSafePoint;
    MinionWaveProxy? targetWave;

    public StateMachineContext(BotAIInput input, BotAIOutput output, Lane lane, BotData botData, BotDifficultyLevelData difficultyData)
    {
        Input = input;
        Output = output;
        BotData = botData;
        DifficultyData = difficultyData;
        InitialLane = CurrentLane = lane;
        actorProxy = input.GetMesh().Get<HeroProxy>();
        var (one, other) = AIUtil.FindOtherLanes(lane);
        MyLaneContext = new(lane, input.GetTeam());
        MyBotTrapContext = new(Hero.TrapManager);
        (EnemyLaneContext1, EnemyLaneContext2) = (new(one, input.GetEnemyTeam()), new(other, input.GetEnemyTeam()));
    }

    public BotAIInput Input { get; }
    public BotAIOutput Output { get; }
    public BotData BotData { get; }
    public BotDifficultyLevelData DifficultyData { get; }
    public LaneTeamContext MyLaneContext { get; }
    public LaneTeamContext EnemyLaneContext1 { get; }
    public LaneTeamContext EnemyLaneContext2 { get; }
    public TrapContext MyBotTrapContext { get; }

    /// <summary>The bot's own lane, and the one where it is busy now.</summary>
    public Lane InitialLane { get; }
    public Lane CurrentLane
    {
        get;
        set => (field, mySafePoint, atSafePoint, minionsPassedSafePoint) = (value, null, null, null);
    }

    /// <summary>The enemy building for which the bot has left its lane.</summary>
    public ObjectBuilding? TargetBuildingForPush { get; set; }

    /// <summary>The walk that the bot is on, if any.</summary>
    public StateWalking? Walk { get; set; }

    /// <summary>Where the bot's team gathers to defend its town hall.</summary>
    public Vector3 ReturnPoint => Input.GetTeam() == GameVars.GameTeam.TeamA ? BotVariables.baseAReturnPoint : BotVariables.baseBReturnPoint;

    HeroInfo Hero => Input.GetInfo();

    /// <summary>Before each decision.</summary>
    public void Reset()
    {
        mappedTargets = null;
        allTargets = null;
        mySafePoint = null;
        tooFarFromTargetWave = null;
        atSafePoint = null;
        minionsPassedSafePoint = null;
    }

    // ---- the bot itself

    public bool IsNearDeath() => Input.GetRelativeHealth() < BotData.NearDeathThreshold;
    public bool ShouldHeal() => Input.GetRelativeHealth() < BotData.HealingThreshold;
    public bool AmIFacingTarget(Vector3 position) => AngleTo(position) < 20;
    public bool IsTargetBehindMe(Vector3 position) => AngleTo(position) > 160;

    float AngleTo(Vector3 position)
    {
        var way = (position - Input.Position) with { Y = 0 };
        return way == Vector3.Zero ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(way), Input.GetMesh().Forward), -1, 1)));
    }

    // ---- enemies and friends

    public TargetMap MapTargets() => mappedTargets ??= Input.MapTargets(BotData.NearDeathThreshold);
    public List<ObjectActor> GetAllTargets() => allTargets ??= Input.GetAllTargets();
    public bool HaveTargets() => GetAllTargets().Count > 0;
    public bool HaveHeroTargets() => GetAllTargets().Exists(actor => actor.IsHero());
    public bool HaveNearDeathTargets() => GetAllTargets().Exists(actor => actor.health < BotData.NearDeathThreshold * actor.maxHealth);

    public bool IsStruck => GetAllTargets().Exists(foe => foe.attackTarget == Hero);

    /// <summary>A hero who strikes the bot, maybe out of a thicket.</summary>
    public HeroInfo? Hunter => GameVars.heroesList.Find(foe => foe is { dead: false, objectState: ObjectActor.ObjectState.strike } && foe.attackTarget == Hero);

    /// <summary>While no hero fights him openly, he goes to whoever shoots at him out of a thicket, unless a tower guards the way.</summary>
    /// <returns>Whether he does.</returns>
    public bool GoesToHidden()
    {
        if (HaveHeroTargets() || Hunter is not { IsHiddenInThicket: true } hidden || !IsPathSafeFromTowers(hidden.meshTransform.Position))
            return false;
        Output.WalkToPoint(hidden.meshTransform.Position);
        return true;
    }

    public int GetNumberOfHeroesAroundByTeam(GameVars.GameTeam team)
    {
        var count = 0;
        foreach (var actor in Hero.ActorsAround)
            if (actor != null && actor.IsHero() && actor.gameTeam == team)
                count++;
        return count;
    }

    // ---- the wave

    /// <summary>The nearest one of any lane, and that one until it is gone.</summary>
    public MinionWaveProxy? GetWaveToFollow()
    {
        if (targetWave != null)
            return targetWave;
        targetWave = null;
        var least = float.MaxValue;
        foreach (var lane in (ReadOnlySpan<Lane>)[Lane.Mid, Lane.Bot, Lane.Top])
            if (Input.GetWaveToFollow(lane) is { } wave && Vector3.Distance(wave.Transform.Position, Input.Position) is var distance && distance < least)
                (targetWave, least) = (wave, distance);
        return targetWave;
    }

    public bool IsWaveDestroyed() => GetWaveToFollow() is not { } wave || wave.minionCount < BotData.WaveDestroyedThreshold;

    public bool IsTooFarFromTargetWave() => tooFarFromTargetWave ??=
        targetWave != null && Vector3.Distance(targetWave.Transform.Position, Input.Position) > BotData.TargetWaveDistance;

    public bool AreMinionsPassedTheSafePoint() => minionsPassedSafePoint ??= Input.AreMinionsPassTheSafePoint(CurrentLane);

    public Vector3 GetMySafePoint() => mySafePoint ??= Input.GetSafePoint(CurrentLane, allied: true);

    /// <summary>The enemy's town hall, if it stands open before the bot. Whoever fells it has won.</summary>
    public ObjectActor? OpenHall => GetAllTargets().Find(actor => actor is MainBase);

    /// <summary>Where his side needs the bot: at their own town hall, at the enemy's, where a player has called him, or at the building that both sides fight for.</summary>
    public Vector3? WantedAt => Side.Guard.PlaceFor(Hero) ?? OpenHall?.meshTransform.Position ?? Side.Call.PlaceFor(Hero)
        ?? AISession.GetInstance()!.Fight.Goal?.meshTransform.Position;

    public bool IsCalledHome => Side.Guard.PlaceFor(Hero) is not null;

    /// <summary>What the bots of his team plan together.</summary>
    TeamSharedContextManager Side => AISession.GetInstance()!.GetTeamSharedContextManager(Input.GetTeam());

    public bool IsAtSafePoint() => atSafePoint ??= Vector3.Distance(GetMySafePoint(), Input.Position) < BotData.TargetWaveDistance;

    /// <summary>Where the weapon reaches most enemies at once.</summary>
    public BotTarget? GetLargestGroupCenterInWeaponRange(WeaponType type) =>
        Input.GetCenterOfTheLargestGroup(enemies: true, Input.GetWeaponRange(type)) is { } centre ? new(centre) : null;

    // ---- what the difficulty lets the bot do

    public bool ShouldMiss() => Chance.Value > DifficultyData.Accuracy;
    public bool ShouldUseSuperWeapon() => Chance.Value < DifficultyData.SuperWeaponsUsageProbability;

    /// <summary>Who has died meanwhile isn't struck any more.</summary>
    public void UseWeapon(WeaponType type, BotTarget target)
    {
        if (target.IsGround)
            UseWeaponOnGround(type, target.TargetPosition);
        else if (target.TargetActor is { dead: false } actor)
            UseWeaponOnTarget(type, actor.meshTransform);
    }

    public void UsePowerupOnTheWay()
    {
        if (Input.CanUseWeapon(WeaponType.Powerup) && PowerupUse.OnTheWay(this) is { } target)
            UseWeapon(WeaponType.Powerup, target);
    }

    /// <summary>A miss does nothing, and whoever doesn't want an ability now strikes in the plain way.</summary>
    public void UseWeaponOnTarget(WeaponType type, Transform target)
    {
        if (ShouldMiss())
            return;
        if (type is WeaponType.DefaultWeapon or WeaponType.undefined || !ShouldUseSuperWeapon())
            type = WeaponType.DefaultWeapon;
        Output.UseWeaponOnTarget(type, target);
    }

    /// <summary>A miss falls beside the place.</summary>
    public void UseWeaponOnGround(WeaponType type, Vector3 position)
    {
        if (type == WeaponType.undefined || type != WeaponType.DefaultWeapon && !ShouldUseSuperWeapon())
            return;
        if (ShouldMiss())
            position = AIUtil.GetRandomWalkPoint(position, DifficultyData.MinMissValue, DifficultyData.MaxMissValue);
        Output.UseWeaponOnGround(type, position);
    }

    public void WalkToRandomizedPoint(Vector3 position) => Output.WalkToRandomizedPoint(position, BotData.WalkVariationMin, BotData.WalkVariationMax);
}
