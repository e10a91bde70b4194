using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where the own hero would come down now: gold, and red where an enemy tower waits.</summary>
public sealed class LandingMark : Component
{
    // ---- set on the template
    public HeroInfo hero = null!;
    public GroundMark mark = null!;

    protected override void Created() => IsOn = Animation.IsSeen;

    protected override void LateStep()
    {
        mark.IsOn = hero is { dead: false, IsHeroOnGlider: true } && hero.hangGlider != null && hero.isMyHero();
        if (!mark.IsOn)
            return;
        var place = hero.hangGlider!.Transform.Position with { Y = 0 };
        mark.Transform.Position = place;
        mark.Colour = IsUnderFire(place) ? SideColours.Foe : SideColours.Own;
    }

    public static bool IsUnderFire(Vector3 place)
    {
        foreach (var tower in ArenaMap.GetTowers())
            if (!tower.dead && tower.gameTeam != GameVars.gameTeam && tower.weapons[0] is { } weapon
                && Vector3.DistanceSquared(tower.Transform.Position, place) < weapon.range * weapon.range)
                return true;
        return false;
    }
}
