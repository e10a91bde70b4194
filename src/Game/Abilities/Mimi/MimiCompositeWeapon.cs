using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Toy blocks: across a lane they become a wall, everywhere else a tower.</summary>
public sealed class MimiCompositeWeapon : CompositeWeapon
{
    const int tower = 0, wall = 1, stepsBetweenLooks = 5;

    List<RegionMapping> regions = [];
    int stepsToLook;

    public MimiCompositeWeapon() => activeWeaponIndex = wall;

    protected override bool SharesAim => true;

    protected override void Started()
    {
        base.Started();
        regions = World.FindAll<RegionMapping>();
    }

    /// <summary>Where she stands is the room's word, or her player would see one form and build the other.</summary>
    protected override void Step()
    {
        base.Step();
        if (!NetworkUtils.IsServerOrDebug || regions.Count == 0 || --stepsToLook > 0)
            return;
        stepsToLook = stepsBetweenLooks;
        var place = owner.meshTransform.Position;
        var form = regions.Exists(region => IsHeroOnPositionForWall(region.region) && region.Contains(place)) ? wall : tower;
        if (form != activeWeaponIndex)
            ((HeroInfo)owner).TellForm(GUIicon, form);
    }

    public static bool IsHeroOnPositionForWall(ArenaRegion region) => region is ArenaRegion.LaneBot_b or ArenaRegion.LaneBot_t or ArenaRegion.LaneMid_b
        or ArenaRegion.LaneMid_t or ArenaRegion.LaneTop_b or ArenaRegion.LaneTop_t or ArenaRegion.StreetOfHeroes;
}
