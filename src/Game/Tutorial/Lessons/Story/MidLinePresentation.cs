using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What stands in the middle lane, one building after the other. The lesson's place is where its player stands afterwards.</summary>
public sealed class MidLinePresentation : StoryTask
{
    const float looks = 2;

    /// <summary>The player in the middle, and his friends beside him.</summary>
    static readonly Vector3[] places = [default, new(-2.4f, 0, -0.6f), new(2, 0, -1.8f)];

    // ---- set by the scene
    public List<ObjectBuilding> enemyBuildings = [];

    protected override IEnumerator<Wait> Film()
    {
        var words = Run(Talk(heroTeacher, "IntroduceLine1", "IntroduceLine2"));
        foreach (var building in enemyBuildings)
            yield return Run(Show(building.Transform, looks));
        yield return words;
    }

    /// <summary>All three have come to the lane meanwhile.</summary>
    protected override void Begin()
    {
        heroTeacher.DisableHeroMovement();
        amy.DisableHeroMovement();
        foreach (var (hero, place) in ((HeroInfo[])[myHeroInfo, heroTeacher.Hero, amy.Hero]).Zip(places))
        {
            hero.Vkf.Agent?.Warp(Transform.Position + place);
            hero.moveToPosition(Transform.Position + place);
        }
        MissionComplete();
    }
}
