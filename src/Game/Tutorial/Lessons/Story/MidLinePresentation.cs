using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What stands in the middle lane, one building after the other.</summary>
public sealed class MidLinePresentation : StoryTask
{
    const float looks = 3;

    // ---- set by the scene
    public List<ObjectBuilding> enemyBuildings = [];

    protected override IEnumerator<Wait> Film()
    {
        yield return Run(Say(heroTeacher, "IntroduceLine1", "IntroduceLine2"));
        foreach (var building in enemyBuildings)
            yield return Run(Show(building.Transform, looks));
    }

    protected override void Begin() => MissionComplete();
}
