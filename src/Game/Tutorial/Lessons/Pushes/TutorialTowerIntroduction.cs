using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A tower at full strength. It ends with a fall, and that is what it teaches.</summary>
public sealed class TutorialTowerIntroduction : TutorialTask
{
    const float waits = 0.5f, looks = 3, strong = 2000;

    // ---- set by the scene
    public TowerV2 _enemyTower = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        StopHero();
        (_enemyTower.invulnerable, _enemyTower.attackable) = (false, false);
        myHeroInfo.OnDeath += Fallen;
        Run(goToTower());
    }

    IEnumerator<Wait> goToTower()
    {
        yield return Wait.Seconds(waits);
        uiTutorialFilmEffect.SetFilmMode(_enemyTower.Transform);
        yield return Wait.Seconds(looks);
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        _enemyTower.weapons[0]!.damage = strong;
        uiTutorialFilmEffect.RemoveFilmMode();
        uiTutorialControl.EnableMovement();
        PointTo(_enemyTower.Transform);
        ShowTip();
        Run(LookBack());
    }

    /// <summary>The tower stays in the picture until the player does something.</summary>
    IEnumerator<Wait> LookBack()
    {
        const float step = 0.5f;
        var place = myHeroInfo.meshTransform.Position;
        var hasFired = false;
        myHeroInfo.WeaponFire = () => hasFired = true;
        yield return Wait.Until(() => hasFired || System.Numerics.Vector3.Distance(place, myHeroInfo.meshTransform.Position) > step);
        myHeroInfo.WeaponFire = null;
        uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
    }

    void Fallen(ObjectActor hero) => MissionComplete();

    public override void MissionComplete()
    {
        myHeroInfo.OnDeath -= Fallen;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

/// <summary>After the fall: it is read while one waits, and from then on every hit is mended at once.</summary>
public sealed class TutorialFirstDeath : TutorialTask
{
    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        if (!myHeroInfo.dead)
        {
            MissionComplete();
            return;
        }
        myHeroInfo.OnAlive += Back;

        void Back(ObjectActor hero)
        {
            myHeroInfo.OnAlive -= Back;
            MissionComplete();
        }
    }

    public override void MissionComplete()
    {
        uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        myHeroInfo.DamageRecieved += (_, _) => myHeroInfo.health = myHeroInfo.maxHealth;
        base.MissionComplete();
    }
}
