using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>After the fight everybody is a little dented. The fountain mends that.</summary>
public sealed class UseFountainTask : StoryTask
{
    const float hurt = 0.5f, rests = 2;

    bool hasArrived;

    // ---- set by the scene
    public MovementColliderDetecion collisionDetector = null!;

    protected override string Reminder => "LetsHeal";

    protected override IEnumerator<Wait> Film()
    {
        Dent();
        yield return Run(Say(amy, "WeHaveDoneIt"));
        yield return Run(Say(heroTeacher, "LetsHeal"));
    }

    void Dent() => myHeroInfo.health = Math.Min(myHeroInfo.health, myHeroInfo.maxHealth * hurt);

    /// <summary>A shot on the way would make him well again, as in all lessons.</summary>
    IEnumerator<Wait> StayDented()
    {
        for (; !hasArrived; )
        {
            Dent();
            yield return Wait.Steps(1);
        }
    }

    /// <summary>The rest of the dents, for the next lesson doesn't wait.</summary>
    void Mend()
    {
        foreach (var hero in (HeroInfo[])[myHeroInfo, heroTeacher.Hero, amy.Hero])
            hero.health = hero.maxHealth;
        MissionComplete();
    }

    protected override void Begin()
    {
        Run(StayDented());
        ShareHealth();
        LeadTo(collisionDetector.Transform);
        PointTo(collisionDetector.Transform);
        collisionDetector.TriggeredHero = () =>
        {
            collisionDetector.TriggeredHero = null;
            hasArrived = true;
            StopHero(); // or he would vanish behind it
            After(rests, Mend);
        };
    }
}
