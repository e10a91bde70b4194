using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows where plants stand, so that none grows in another one.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    const float keepsFree = 7.5f, apart = 1.6f;
    const float _defaultRange = 10, _defaultRangeOffset = 5, aroundTeleport = 8;

    readonly List<Plant> plants = [];
    readonly List<SceneObject> ranges = [];

    public static PlantTerrainRangeSystem? instance => World.Only<PlantTerrainRangeSystem>();
    public bool Activate { get; set; }

    /// <summary>The zones that the plant in the own hero's hands keeps out of. Plants may stand anywhere in a match, so no match shows them.</summary>
    public void ShowRangesAroundActiveObjects()
    {
        HideRangesAroundActiveObjects();
        Activate = true;
        if (GameVars.heroesList.Find(hero => hero.isMyHero())?.plantActivator.GetPlantFromActivator()?.Specimen.Get<Plant>() is not { placeRestrictionType: var kept })
            return;
        if (kept is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictStaticObject)
            foreach (var building in ArenaMap.GetTowersAndInhibitors())
                if (!building.dead)
                    Show(building.Transform, (building.weapons.ElementAtOrDefault(0).OrNull() is { } weapon ? 2 * weapon.range : _defaultRange) + _defaultRangeOffset);
        if (kept is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictPlant)
            foreach (var plant in plants)
                Show(plant.Transform, _defaultRange + _defaultRangeOffset);
        if (kept is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictTeleport)
            foreach (var manhole in ArenaMap.GetManholes())
                if (manhole != null)
                    Show(manhole.Transform, aroundTeleport);

        void Show(Transform around, float across)
        {
            var zone = new SceneObject("zone");
            zone.Transform.Position = around.Position with { Y = 0 };
            zone.Add(new GroundMark { Form = MarkForm.Disc, Reach = across / 2, Colour = 0xFF5A4C, Fill = 0.25f });
            ranges.Add(zone);
        }
    }

    public void HideRangesAroundActiveObjects()
    {
        ranges.ForEach(zone => zone.Destroy());
        ranges.Clear();
        Activate = false;
    }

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
        if (Activate)
            ShowRangesAroundActiveObjects();
        AISession.GetInstance()?.PlantsAreaMap.Occupy(new(plant.Transform.Position, keepsFree));
    }

    public void RemovePlant(Plant plant)
    {
        if (!plants.Remove(plant))
            return;
        AISession.GetInstance()?.PlantsAreaMap.Free(plant.Transform.Position);
        if (Activate)
            ShowRangesAroundActiveObjects();
    }
}
