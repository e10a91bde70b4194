namespace Ruckus.Game;

/// <summary>Toy blocks: across a lane they become a wall, everywhere else a tower.</summary>
public sealed class MimiCompositeWeapon : CompositeWeapon
{
    const int tower = 0, wall = 1;

    public MimiCompositeWeapon() => activeWeaponIndex = wall;

    protected override void Started()
    {
        base.Started();
        if (owner.mesh.Get<HeroProxy>() is { } heroProxy)
            heroProxy.OnRegionChange += ChangeWeapon;
    }

    void ChangeWeapon(OnRegionChangeInfo place)
    {
        var form = IsHeroOnPositionForWall(place.Region) ? wall : tower;
        if (form != activeWeaponIndex)
            ChangeWeaponToIndex(form);
    }

    public static bool IsHeroOnPositionForWall(ArenaRegion region) => region is ArenaRegion.LaneBot_b or ArenaRegion.LaneBot_t or ArenaRegion.LaneMid_b
        or ArenaRegion.LaneMid_t or ArenaRegion.LaneTop_b or ArenaRegion.LaneTop_t or ArenaRegion.StreetOfHeroes;
}
