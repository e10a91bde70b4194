using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows where plants stand, so that none grows in another one, and bots don't set two beside each other.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    const float keepsFree = 7.5f, apart = 1.6f;

    /// <summary>Sizes of the zones that nothing may grow in, from one side to the other.</summary>
    const int _defaultRange = 10, _defaultRangeOffset = 5;

    readonly List<Plant> plants = [];
    readonly List<SceneObject> ranges = [];
    PlantPlaceRestrictionType shownFor;

    public static PlantTerrainRangeSystem? instance => World.Only<PlantTerrainRangeSystem>();
    public bool Activate { get; set; }

    /// <summary>Marks the zones around buildings, plants and manholes that a plant with this restriction has to keep out of.</summary>
    public void ShowRangesAroundActiveObjects(PlantPlaceRestrictionType restriction)
    {
        HideRangesAroundActiveObjects();
        (Activate, shownFor) = (true, restriction);
        if (restriction is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictStaticObject)
            foreach (var building in (ObjectBuilding[])[.. ArenaMap.GetTowersAndInhibitors(), ArenaMap.Singleton!.BaseA, ArenaMap.Singleton.BaseB])
                if (!building.dead)
                    ShowRange(building, 2 * (building.weapons.ElementAtOrDefault(0).OrNull()?.range ?? _defaultRange / 2f) + _defaultRangeOffset);
        if (restriction is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictPlant)
            plants.ForEach(plant => ShowRange(plant, _defaultRange + _defaultRangeOffset));
        if (restriction is PlantPlaceRestrictionType.RestrictAll or PlantPlaceRestrictionType.RestrictTeleport)
            foreach (var side in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
                if (ArenaMap.GetManhole(side) is { } manhole)
                    ShowRange(manhole, _defaultRangeOffset + _defaultRange / 3);
    }

    void ShowRange(Component around, float size)
    {
        var range = new SceneObject("no planting");
        range.Transform.Position = around.Transform.Position with { Y = 0 };
        range.Add(new GroundMark { Form = MarkForm.Disc, Reach = size / 2, Colour = 0xE04A36, Fill = 0.25f });
        ranges.Add(range);
    }

    public void HideRangesAroundActiveObjects()
    {
        Activate = false;
        ranges.ForEach(range => range.Destroy());
        ranges.Clear();
    }

    void Repaint()
    {
        if (ranges.Count > 0)
            ShowRangesAroundActiveObjects(shownFor);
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
        AISession.GetInstance()?.PlantsAreaMap.Occupy(new(plant.Transform.Position, keepsFree));
        Repaint();
    }

    public void RemovePlant(Plant plant)
    {
        if (!plants.Remove(plant))
            return;
        AISession.GetInstance()?.PlantsAreaMap.Free(plant.Transform.Position);
        Repaint();
    }
}
