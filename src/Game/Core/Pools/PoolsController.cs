using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Builds the pools of a match, a second after it began.</summary>
public sealed class PoolsController : Component
{
    static PoolsController? controller;

    static readonly (string id, int size, int maxSize)[] standardEffects =
    [
        (PoolIDs.EFFECT_DEFAULT_RANGEMINIONEFFECT, 20, 40),
        (PoolIDs.EFFECT_DEFAULT_TOWER, 5, 10),
        (PoolIDs.EFFECT_POWERUP_AIRSTRIKE, 2, 5),
        (PoolIDs.EFFECT_POWERUP_INVISIBILITY, 2, 5),
        (PoolIDs.EFFECT_POWERUP_MINES, 2, 5),
        (PoolIDs.EFFECT_POWERUP_SLOW, 2, 5),
        (PoolIDs.EFFECT_POWERUP_SWAP, 2, 5),
        (PoolIDs.EFFECT_POWERUP_SPEEDINCREASE, 2, 5),
        (PoolIDs.EFFECT_POWERUP_AREAHEALTHREGENERATION, 2, 5),
        (PoolIDs.EFFECT_LOBBY_HEALTHREGENERATION, 2, 5),
        (PoolIDs.EFFECT_LOBBY_QUICKTELEPORT, 2, 5),
        (PoolIDs.EFFECT_LOBBY_LONGTELEPORT, 2, 5),
        (PoolIDs.EFFECT_LOBBY_SHIELD, 2, 5),
        (PoolIDs.EFFECT_LOBBY_REFLECTDAMAGE, 2, 5),
        (PoolIDs.EFFECT_PLANT_RANGE, 2, 5),
    ];

    static readonly (string id, int size, int maxSize)[] standardProjectiles =
    [
        (PoolIDs.PROJECTILE_TOWER, 10, 20),
        (PoolIDs.PROJECTILE_MINIONRANGE_DEFAULT, 20, 40),
        (PoolIDs.PROJECTILE_MINION_RANGET1, 20, 40),
        (PoolIDs.PROJECTILE_MINION_RANGET2, 20, 40),
        (PoolIDs.PROJECTILE_POWERUP_AIRSTRIKE, 2, 5),
        (PoolIDs.PROJECTILE_POWERUP_SLOW, 2, 5),
        (PoolIDs.PROJECTILE_POWERUP_SWAP, 2, 5),
        (PoolIDs.PROJECTILE_POWERUP_HEAL, 2, 5),
        (PoolIDs.PROJECTILE_LOBBY_QUICKTELEPORT, 2, 5),
        (PoolIDs.PROJECTILE_LOBBY_LONGTELEPORT, 2, 5),
        (PoolIDs.PROJECTILE_LOBBY_SHIELD, 2, 5),
        (PoolIDs.PROJECTILE_LOBBY_REFLECTDAMAGE, 2, 5),
        (PoolIDs.PROJECTILE_RANGE_PLANT, 6, 10),
    ];

    /// <summary>Called once when a match begins. Once a scene: the controller is used up.</summary>
    public static void CreatePool()
    {
        if (controller == null)
        {
            Log.Warning("THERE IS NO POOL INSTANCE!!!");
            return;
        }
        controller.After(1, controller.CreateEffectsPool);
        controller.After(1, controller.CreateStandardProjectiles);
        controller = null;
    }

    protected override void Created()
    {
        base.Created();
        controller = this;
    }

    void CreateEffectsPool()
    {
        CreateEffectsPoolInDepedentOfHero();
        foreach (var (id, size, maxSize) in standardEffects)
            InstantiateElement(new(id, PoolHeroType.WeaponEffect, size, maxSize), 1);
    }

    /// <summary>What the heroes of this match need. A pool that several list grows with their number.</summary>
    static void CreateEffectsPoolInDepedentOfHero()
    {
        var listed = GameVars.heroesList.Where(hero => hero.poolHero != null).SelectMany(hero => hero.poolHero!.PoolElements);
        foreach (var same in listed.GroupBy(element => element.PoolID))
            InstantiateElement(same.First(), same.Count());
    }

    void CreateStandardProjectiles()
    {
        foreach (var (id, size, maxSize) in standardProjectiles)
            InstantiateElement(new(id, PoolHeroType.Projectile, size, maxSize), 1);
    }

    static void InstantiateElement(PoolHeroElement element, int countOfHeroBySameTeam)
    {
        if (Prefabs.Instance is not { } prefabs)
            return;
        if (GameObjectPoolManager.Instance.Has(element.PoolID))
        {
            // One list too many must not keep the later pools from being built.
            Log.Warning($"The pool {element.PoolID} stands already.");
            return;
        }
        var templates = element.PoolType == PoolHeroType.WeaponEffect ? prefabs.WeaponEffects : prefabs.WeaponProjectiles;
        if (!templates.Has(element.PoolID))
            return;
        GameObjectPoolManager.Instance.CreatePool(element.PoolID, templates[element.PoolID],
            countOfHeroBySameTeam * element.Size, countOfHeroBySameTeam * element.MaxSize);
    }
}
