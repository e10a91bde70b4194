using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows where plants stand, so that none grows in another one, and bots don't set two beside each other.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    const float keepsFree = 7.5f, apart = 1.6f;

    readonly List<Plant> plants = [];

    public static PlantTerrainRangeSystem? instance => World.Only<PlantTerrainRangeSystem>();
    public bool Activate { get; set; }
    public void HideRangesAroundActiveObjects() => Activate = false;

    /// <summary>Where a hero's next plant grows: at his feet, or next to what stands there already. It doesn't betray what the enemy has hidden.</summary>
    public static Vector3 PlaceFor(HeroInfo hero)
    {
        const int ways = 6;
        var feet = (hero.IsHeroOnGlider ? hero.LandingPlaceBelow(hero.hangGlider!.Transform.Position) : hero.meshTransform.Position) with { Y = 0 };
        for (var (way, place) = (0, feet); way <= ways; place = feet + Vector3.Transform(new(0, 0, apart), Turn.Heading(way++ * 360f / ways)))
            if (IsFree(place))
                return place;
        return feet;

        bool IsFree(Vector3 place) => Walking.Nearest(place, 0.1f, out _) && instance?.plants.Exists(plant => !plant.dead
            && (!plant.invisible || plant.gameTeam == hero.gameTeam) && Vector3.Distance(plant.Transform.Position, place) < apart - 0.1f) is not true;
    }

    public void AddPlant(Plant plant)
    {
        if (plants.Contains(plant))
            return;
        plants.Add(plant);
        AISession.GetInstance()?.PlantsAreaMap.Occupy(new(plant.Transform.Position, keepsFree));
    }

    public void RemovePlant(Plant plant)
    {
        if (plants.Remove(plant))
            AISession.GetInstance()?.PlantsAreaMap.Free(plant.Transform.Position);
    }
}
