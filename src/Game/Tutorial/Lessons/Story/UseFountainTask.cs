using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>After the fight everybody is a little dented. The fountain mends that.</summary>
public sealed class UseFountainTask : StoryTask
{
    const float hurt = 0.5f, rests = 2;

    // ---- set by the scene
    public MovementColliderDetecion collisionDetector = null!;

    protected override IEnumerator<Wait> Film()
    {
        yield return Run(Say(amy, "WeHaveDoneIt"));
        yield return Run(Say(heroTeacher, "LetsHeal"));
    }

    protected override void Begin()
    {
        myHeroInfo.health = Math.Min(myHeroInfo.health, myHeroInfo.maxHealth * hurt);
        LeadTo(collisionDetector.Transform);
        PointTo(collisionDetector.Transform);
        collisionDetector.TriggeredHero = () =>
        {
            collisionDetector.TriggeredHero = null;
            StopHero(); // or he would vanish behind it
            After(rests, MissionComplete);
        };
    }
}
