using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a plant on offer would stand, and how far it would reach: at the hero's feet, as long as the player looks at the offer.</summary>
public sealed class PlantOutline : Component
{
    const float foot = 0.7f, above = 0.05f;

    HeroInfo hero = null!;

    public static PlantOutline Show(HeroInfo hero, ShopItem item)
    {
        var plant = Prefabs.Instance!.Plants[item.PlantType.ToString()].Specimen.Get<Plant>()!;
        var outline = new SceneObject("plant outline");
        outline.Add(new GroundMark { Reach = foot, Colour = SideColours.Friend, Fill = 0.45f, Line = 0.12f });
        if (new PlantUtils(plant.typeCategory.ToString(), item.GrowsAt).Range is { } range)
            outline.Add(new GroundMark { Form = MarkForm.Dashes, Reach = range.Value, Colour = SideColours.Friend, Line = 0.12f });
        return outline.Add(new PlantOutline { hero = hero });
    }

    protected override void Frame()
    {
        if (hero == null || hero.dead)
            Object.Destroy();
        else
            Transform.Position = PlantTerrainRangeSystem.PlaceFor(hero) with { Y = above };
    }
}
