using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where the own hero would come down now: gold, beating where it is good, and red where an enemy tower waits.</summary>
public sealed class LandingMark : Component
{
    const float size = 1.8f, beat = 0.35f, beatsPerSecond = 1.4f;

    // ---- set on the template
    public HeroInfo hero = null!;
    public GroundMark mark = null!;

    protected override void Created() => IsOn = Animation.IsSeen;

    protected override void LateStep()
    {
        // A player who leaves the match in the air has no arena below him any more.
        mark.IsOn = hero is { dead: false, IsHeroOnGlider: true } && hero.hangGlider != null && hero.isMyHero() && ArenaMap.Singleton != null;
        if (!mark.IsOn)
            return;
        var place = hero.LandingPlaceBelow(hero.hangGlider!.Transform.Position);
        var landing = LandingJudge.Judge(place, hero.gameTeam, hero.hangGlider.HasArrived);
        mark.Transform.Position = place;
        mark.Colour = landing == Landing.UnderFire ? SideColours.Foe : SideColours.Own;
        mark.Reach = size + (landing == Landing.Good ? beat * MathF.Abs(MathF.Sin((float)Clock.Now * beatsPerSecond * MathF.PI)) : 0);
    }
}
