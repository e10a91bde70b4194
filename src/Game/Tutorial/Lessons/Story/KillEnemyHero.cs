using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy hero is parked in the lane. Three fall upon him, and he leaves a box.</summary>
public sealed class KillEnemyHero : StoryTask
{
    const float looks = 3, afterwards = 1, weaker = 5;

    // ---- set by the scene
    public TutorialHeroInfoTeacher enemyHero = null!;

    /// <summary>Who comes this near starts the ambush.</summary>
    public MovementColliderDetecion colliderDetection = null!;
    public Template powerUp = null!;

    protected override IEnumerator<Wait> Film()
    {
        enemyHero.SetHeroActive(true);
        yield return Run(Show(enemyHero.Hero.Transform, looks));
        FaceEachOther();
        yield return Run(Say(heroTeacher, "ThatJackMess", "LetsAmbushHim"));
        yield return Run(Say(amy, "LetsRace"));
    }

    protected override void Begin()
    {
        enemyHero.SetHeroActive(true);
        var jack = enemyHero.Hero;
        jack.weapons[0]!.damage = 0;
        jack.OnDeath += _ => After(afterwards, MissionComplete);
        PointTo(jack.meshTransform);
        LeadTo(jack.meshTransform);
        heroTeacher.Arrived = HeroesAreClose;
        colliderDetection.TriggeredHero = HeroesAreClose;
    }

    void HeroesAreClose()
    {
        (colliderDetection.TriggeredHero, heroTeacher.Arrived) = (null, null);
        foreach (var friend in (TutorialHeroInfoTeacher[])[heroTeacher, amy])
        {
            friend.Hero.weapons[0]!.damage /= weaker; // the player is to have the last word
            friend.Fight(enemyHero.Hero);
        }
        enemyHero.Fight(heroTeacher.Hero);
    }

    public override void MissionComplete()
    {
        GetPowerUp.Drop(powerUp, enemyHero.Hero.meshTransform.Position with { Y = 0 });
        enemyHero.Leave();
        heroTeacher.DisableHeroMovement();
        amy.DisableHeroMovement();
        base.MissionComplete();
    }
}
