using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a bot knows of its own hero and of what is around it. Each question is answered when it is asked.</summary>
public sealed class BotAIInput(HeroInfo info)
{
    /// <summary>Filled anew for each decision.</summary>
    readonly List<ObjectActor> targets = [];
    readonly TargetMap map = new();

    public HeroInfo GetInfo() => info;
    public Transform GetMesh() => info.meshTransform;
    public Vector3 Position => info.meshTransform.Position;
    public GameVars.GameTeam GetTeam() => info.gameTeam;
    public GameVars.GameTeam GetEnemyTeam() => GetTeam() == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
    public float GetRelativeHealth() => info.health / info.maxHealth;

    // ---- enemies

    public List<ObjectActor> GetAllTargets()
    {
        targets.Clear();
        foreach (var list in (ReadOnlySpan<List<ObjectActor>>)[info.heroTargets, info.buildingTargets, info.plantTargets, info.minionTargets])
            foreach (var actor in list)
                if (actor != null && actor.IsAttackable())
                    targets.Add(actor);
        return targets;
    }

    public TargetMap MapTargets(float nearDeathTreshold)
    {
        map.Clear();
        Sort(info.heroTargets, TargetType.Hero, TargetType.NearDeathHero);
        Sort(info.minionTargets, TargetType.Minion, TargetType.NearDeathMinion);
        Sort(info.buildingTargets, TargetType.Building, TargetType.NearDeathBuilding);
        foreach (var actor in info.ActorsAround)
        {
            if (actor == null || actor.gameTeam == GetTeam() || !actor.IsAttackable())
                continue;
            if (actor.IsPlant())
                map.Add(actor, TargetType.All, TargetType.Plant);
            if (actor.IsMinionOrHeroOrNpcOrMini() || actor.IsDetonator())
                map.Add(actor, TargetType.SPAttackable);
            if (actor.IsHeroOrNpcOrBigBossOrDetonator())
                map.Add(actor, TargetType.HeroNPCBigBossDetonator);
        }
        return map;

        void Sort(List<ObjectActor> actors, TargetType kind, TargetType nearDeath)
        {
            foreach (var actor in actors)
            {
                if (actor == null || !actor.IsAttackable())
                    continue;
                map.Add(actor, TargetType.All, kind);
                if (actor.health < nearDeathTreshold * actor.maxHealth)
                    map.Add(actor, nearDeath);
            }
        }
    }

    public ObjectActor? GetClosestActor(IEnumerable<ObjectActor> actors) => ActorUtils.GetClosestActor(info, actors);

    /// <summary>
    /// Where most of the largest group of enemies, or of friends, stand together; nothing when none of it is so near.
    /// The middle of a group that fights in two lanes is bare ground.
    /// </summary>
    public Vector3? GetCenterOfTheLargestGroup(bool enemies, float within)
    {
        const float together = 4;
        var largest = AISession.GetInstance()!.Manager.ScanTeam(enemies ? GetEnemyTeam() : GetTeam(), scanMinions: true, scanHeroes: true)
            .MaxBy(group => group.Actors.Count)?.Actors ?? [];
        var group = largest.Where(actor => actor != null && actor.IsAttackable()).Select(actor => actor.meshTransform.Position).ToArray();
        var inReach = Array.FindAll(group, place => Vector3.Distance(place, Position) <= within);
        return inReach.Length == 0 ? null : inReach.MaxBy(place => group.Count(other => Vector3.Distance(place, other) < together));
    }

    // ---- weapons

    Weapon WeaponIn(WeaponType type) =>
        SlotOf(type) ?? throw new InvalidOperationException("Weapon doesn't exist!");

    Weapon? SlotOf(WeaponType type) => AIUtil.WeaponTypeToInt(type) is var slot && slot < info.weapons.Length ? info.weapons[slot].OrNull() : null;

    public bool IsActorInWeaponRange(ObjectActor actor, WeaponType type) =>
        Vector3.Distance(actor.meshTransform.Position, Position) < GetWeaponRange(type);

    /// <summary>Never the basic attack. A silenced or stunned bot can't, like any player. Who holds a ray lets it burn to its end.</summary>
    public bool CanUseWeapon(WeaponType type) =>
        GameVars.wSuperAttack && info.TurnsInPlace is null && SlotOf(type) is { available: true, activated: false } weapon && weapon.CanActivate()
        && (type == WeaponType.Powerup || type is WeaponType.Superattack1 or WeaponType.Superattack2 or WeaponType.Lobbypower && weapon.weaponLevel > 0)
        && (weapon.IgnoreDisabled || !info.IsSilenced && !info.IsDisabled && !info.IsDisabledAttack);

    public bool IsWeaponUpdatePointAvailable() => info.UnusedWeaponLevels > 0;
    public bool CanLevelUpWeapon(WeaponType type) => SlotOf(type) is { IsUpgradeAvailable: true };
    public GameVars.TypeOfCategory GetWeaponTypeOfCategory(WeaponType type) => WeaponIn(type).typeCategory;
    public float GetWeaponRange(WeaponType type) => WeaponIn(type).range;

    // ---- places

    /// <summary>Behind the outermost tower that still stands.</summary>
    public Vector3 GetSafePoint(Lane lane, bool allied)
    {
        var team = allied ? GetTeam() : GetEnemyTeam();
        ArenaMap.Singleton!.SetSafePoint(lane, team, -1);
        return ArenaMap.GetSafePoint(lane, team)!.Position;
    }

    public Vector3 GetBase() => info.spawnPosition;
    public float GetDistanceFromMainBase() => Vector3.Distance(Position, GetBase());
    public MinionWaveProxy? GetWaveToFollow(Lane lane) => ArenaMap.GetMinionWave(lane, GetTeam());
    public bool AreMinionsPassTheSafePoint(Lane lane) => ArenaMap.AreMinionsPassTheSafePoint(lane, GetTeam());
    public List<HealthFountain> GetFountains() => ArenaMap.GetFountains();
}
