using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The box has a use: the wave that stands there.</summary>
public sealed class UsePowerUp : TutorialTask
{
    const int blows = 5;
    const float between = 0.5f, left = 0.6f;

    bool isThrown;

    // ---- set by the scene
    public MinionCreation _minionCreationEnemyTeam = null!;
    public TutorialHeroInfoTeacher teacher = null!, amy = null!;

    List<HeroInfo> Wave => [.. (_minionCreationEnemyTeam.MinionWave.OrNull()?.GetMinions() ?? []).Where(minion => minion is { dead: false })];

    public override void ActivateTask()
    {
        ConstructElementOnUIClosed();
        if (Wave.Count == 0)
            After(0, MissionComplete);
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        StopHero();
        myHeroInfo.SetRooted(true, null, 0); // until the box's thing is in his hand
        if (myHeroInfo.weapons[ObjectActor.PowerUpSlot].OrNull() is null)
            myHeroInfo.powerupReceived(PowerupBox.PowerupType.airStrike);
        Teach(ObjectActor.PowerUpSlot, () => isThrown ? null : this.Among(Wave), "tip_middle");
        gameManager.WeaponActivated += WeaponActivated;
        myHeroInfo.OnPowerUpUsed += Thrown; // a tap on its button throws it at once
        LessonLight.Instance.OrNull()?.Dim((myHeroInfo.meshTransform, 2.6f), (Transform, 4.4f));
        PointTo(Transform);
        ShowTip();
    }

    void WeaponActivated(int slot) => myHeroInfo.SetRooted(slot != ObjectActor.PowerUpSlot, null, 0);

    void Thrown(Weapon weapon)
    {
        myHeroInfo.OnPowerUpUsed -= Thrown;
        isThrown = true;
        LessonLight.Instance.OrNull()?.Day();
        Run(WaitForDoDamage());
    }

    /// <summary>Wherever it went, it was meant for them.</summary>
    IEnumerator<Wait> WaitForDoDamage()
    {
        for (var blow = 0; blow < blows; blow++)
        {
            yield return Wait.Seconds(between);
            foreach (var minion in Wave)
            {
                minion.Softens = null;
                minion.hit(minion.maxHealth / blows, myHeroInfo, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
            }
        }
        MissionComplete();
    }

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        myHeroInfo.OnPowerUpUsed -= Thrown;
        myHeroInfo.SetRooted(false, null, 0);
        foreach (var minion in Wave)
            minion.hit(2 * minion.maxHealth, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        var health = left * myHeroInfo.maxHealth;
        myHeroInfo.health = teacher.Hero.health = amy.Hero.health = health;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

/// <summary>Praise for the power-up that was used.</summary>
public sealed class PowerUpUsedSuccesfully : TutorialFightWithSPWellDone;
