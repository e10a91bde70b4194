using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

// From a unit's record to somebody who stands on the field and fights by himself.
partial class ActorsDistribution
{
    const float radiusForHero = 5, radiusForMinion = 7, radiusForPlant = 2, modificatorRange = 3;

    /// <summary>A unit of level 1 to 4 plays as a hero of level 1, 4, 7 or 10.</summary>
    const int levelsOfUnit = 3;

    public static int HeroLevel(int unitLevel) => levelsOfUnit * unitLevel - 2;
    public static int ReverseHeroLevel(int heroLevel) => (heroLevel - 1) / levelsOfUnit + 1;

    // ---- where

    /// <summary>Where the player wants it, else somewhere on a circle around the middle.</summary>
    Vector3 calculatePosition(Vector3 point, float radius)
    {
        if (point != default)
            return point;
        var (sin, cos) = MathF.SinCos(Chance.Range(0, MathF.Tau));
        return battleLocation.Position + new Vector3(sin, 0, cos) * radius;
    }

    /// <summary>Nobody turns his back to those who come.</summary>
    Quaternion calculateRotation(Vector3 point)
    {
        var way = point - battleLocation.Position;
        return Turn.Heading(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));
    }

    static Vector3 calculatePosition(ScheduleUnit unit, Transform spawnPoint) =>
        spawnPoint.Position + spawnPoint.Right * unit.offset[0] + spawnPoint.Forward * unit.offset[1];

    // ---- heroes

    HeroInfo createHero(AutoBattlerUnit unit, PlayerInfo player, Vector3 point)
    {
        var place = calculatePosition(point, radiusForHero);
        return createHero(player, place, calculateRotation(place), unit.level);
    }

    static HeroInfo createHero(ScheduleUnit unit, PlayerInfo player, Transform spawnPoint) =>
        createHero(player, calculatePosition(unit, spawnPoint), spawnPoint.Rotation, unit.level);

    static HeroInfo createHero(PlayerInfo player, Vector3 place, Quaternion rotation, int level)
    {
        (player.spawnPosition, player.spawnRotation) = (place, Turn.ToEuler(rotation));
        var hero = Prefabs.Instance!.Heroes[$"{player.heroType}_skin_{player.skin}"].Make(place, rotation).Get<HeroInfo>()!;
        // He is no player's hero: all of them fight by themselves.
        hero.isBot = true;
        hero.setUp(player.heroName, player.gameTeam, player.playerID, place, isBot: true, player.playerID, player.lobyAbbility, rank: 1);
        hero.showHeroWithEffect();
        hero.spawnPosition = hero.UltimateSpawnPosition = place;
        hero.meshTransform.Rotation = rotation;
        hero.Add<AutoBattlerBot>();
        while (hero.level < Math.Min(HeroLevel(level), GameVars.MAXLEVEL))
            hero.ForceUpdateLevel(withEffect: false);
        hero.health = hero.maxHealth;
        updateHeroWeaponLevels(hero, level);
        AISession.ActivateAutoBattlerBot(enable: true, hero);
        hero.Vkf.activateAgent(true);
        Statistics.Instance.NewHeroAdded(hero);
        return hero;
    }

    /// <summary>One more ability with each level. A copy of a lower level takes none away.</summary>
    static void updateHeroWeaponLevels(HeroInfo hero, int unitLevel)
    {
        const int raised = 4;
        for (var slot = 1; slot <= 3; slot++)
            if (hero.weapons[slot] is { } weapon && weapon != null)
                weapon.weaponLevel = Math.Max(unitLevel > slot ? raised : 0, weapon.weaponLevel > 1 ? weapon.weaponLevel : 0);
    }

    /// <summary>Any hero who plays this role, or the butcher.</summary>
    public static TypeOfCategory GetHeroByRole(string role)
    {
        var able = GameVars.HeroesVars?.Heroes.Where(hero => hero.role == role).ToArray() ?? [];
        return able.Length > 0 && Enum.TryParse<TypeOfHero>(Chance.Pick(able).id, ignoreCase: true, out var hero)
            ? ConvertHeroToCategory(hero) : TypeOfCategory.butcher;
    }

    // ---- minions

    HeroInfo? createMinion(AutoBattlerUnit unit, GameTeam team, Vector3 point)
    {
        var place = calculatePosition(point, radiusForMinion);
        return spawnMinion(unit.typeOfCategory, team, place, calculateRotation(place), unit.level);
    }

    HeroInfo? createMinion(ScheduleUnit unit, GameTeam team, Transform spawnPoint)
    {
        var level = unit.preparation > 0 && modificator() >= unit.preparation ? unit.level + 1 : unit.level;
        return spawnMinion(unit.typeOfCategory, team, calculatePosition(unit, spawnPoint), spawnPoint.Rotation, level);
    }

    HeroInfo? spawnMinion(TypeOfCategory category, GameTeam team, Vector3 place, Quaternion rotation, int level)
    {
        if (selectMinionPrefab(category) is not { } template)
            return null;
        var minion = template.Make(place, rotation).Get<HeroInfo>()!;
        minion.setUp("", team, 0, place, isBot: false, 0, LobbyAbility.rangedHealth, rank: 1);
        minion.UpdateMinionRank(level);
        minion.health = minion.maxHealth;
        minion.staticTargets = [.. staticTargets];
        minion.setFirstTarget();
        minion.Vkf.activateAgent(true);
        return minion;
    }

    Template? selectMinionPrefab(TypeOfCategory category) => category switch
    {
        TypeOfCategory.minion1 => minionPrefabs[0],
        TypeOfCategory.minion2 => minionPrefabs[1],
        TypeOfCategory.minion3 => minionPrefabs[2],
        TypeOfCategory.miniBoss => minionPrefabs[3],
        _ => null,
    };

    /// <summary>How well the player has done lately, for enemies who prepare for it.</summary>
    static int modificator() => (int)MathF.Round(Math.Max(0, AccountUserLoginData.IfAny?.BalancePoints ?? 0) * modificatorRange);

    // ---- plants

    Plant? createPlant(AutoBattlerUnit unit, GameTeam team, Vector3 point)
    {
        var place = calculatePosition(point, radiusForPlant);
        return createPlant(unit.typeOfCategory, team, place, calculateRotation(place), unit.level);
    }

    static Plant? createPlant(ScheduleUnit unit, GameTeam team, Transform spawnPoint) =>
        createPlant(unit.typeOfCategory, team, calculatePosition(unit, spawnPoint), spawnPoint.Rotation, unit.level);

    static Plant? createPlant(TypeOfCategory category, GameTeam team, Vector3 place, Quaternion rotation, int level)
    {
        if (ConvertCategoryToPlant(category) is not (not PlantFactory.PlantType.none and var kind))
            return null;
        var plant = Prefabs.Instance!.Plants[kind.ToString()].Make(place, rotation).Get<Plant>()!;
        plant.Level.Value = level;
        plant.SetPlantTeam(team);
        return plant;
    }
}
