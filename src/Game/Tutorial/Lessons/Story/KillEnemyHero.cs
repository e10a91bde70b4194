using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy hero is parked in the lane. Three fall upon him, and he leaves a box.</summary>
public class KillEnemyHero : StoryTask
{
    const float looks = 3, afterwards = 1;
    const int blows = 5;

    // ---- set by the scene
    public TutorialHeroInfoTeacher enemyHero = null!;

    /// <summary>The player starts the ambush when he comes this near.</summary>
    public MovementColliderDetecion colliderDetection = null!;
    public Template powerUp = null!;

    /// <summary>The player is to have the last word.</summary>
    protected virtual float FriendsAreWeaker => 5;

    protected override IEnumerator<Wait> Film()
    {
        enemyHero.SetHeroActive(true);
        yield return Run(Show(enemyHero.Hero.Transform, looks, heroTeacher, "ThatJackMess"));
        FaceEachOther();
        yield return Run(Say(heroTeacher, "LetsAmbushHim"));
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
        colliderDetection.TriggeredHero = HeroesAreClose;
        jack.WaitFor(myHeroInfo, blows);
    }

    void HeroesAreClose()
    {
        colliderDetection.TriggeredHero = null;
        foreach (var friend in (TutorialHeroInfoTeacher[])[heroTeacher, amy])
        {
            friend.Hero.weapons[0]!.damage /= FriendsAreWeaker;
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

/// <summary>The same without a way to skip it, and with friends at full strength.</summary>
public sealed class GoKillHeroWithMInions : KillEnemyHero
{
    protected override bool CanBeSkipped => false;
    protected override float FriendsAreWeaker => 1;
}
