using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A box lies there, with something for one use. Then those come on whom it can be used.</summary>
public sealed class UsePowerUpFromFight : TutorialTask
{
    const int count = 4;
    const float health = 30, afterwards = 3;

    readonly List<ObjectActor> foes = [];

    // ---- set by the scene
    public Template minionForTutorial = null!, box = null!;
    public PowerupBox.PowerupType kind = PowerupBox.PowerupType.airStrike;

    /// <summary>Where the four stand. The box lies at the lesson's own place.</summary>
    public Transform victims = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.EnableMovement();
        myHeroInfo.ResetAttackTarget();
        SwitchAbilities(isOn: false);
        DropBox();
        ShowTip();
    }

    /// <summary>The box waits for the player. Those who have thrown it away get another one.</summary>
    void DropBox()
    {
        var powerUp = box.Make(Transform.Position, System.Numerics.Quaternion.Identity).Get<PowerupBox>()!;
        powerUp._forcedType = kind;
        powerUp.setForever(true);
        powerUp.OnUsed += OnPickedUp;
        PointTo(powerUp.Transform);
    }

    void OnPickedUp()
    {
        _groundArrow.Hide();
        Allow(myHeroInfo, ObjectActor.PowerUpSlot, isAllowed: true);
        Run(WatchForMiss());
        if (foes.Count > 0)
            return;
        uiTutorialControl.ForgetWords(); // they were about the box
        (UITutorialControl.GOLD_ENABLED, UITutorialControl.GOLD_PICKUP_ENABLED) = (true, false);
        for (var number = 0; number < count; number++)
            foes.Add(TrainingMinion.Make(this, minionForTutorial, TrainingMinion.DedicateMinionSpawnPosition(victims.Position, number), damage: 0,
                health * (number + 1), preMissionComplete));
        Teach(ObjectActor.PowerUpSlot, () => foes.TrueForAll(foe => foe is { dead: false }) ? victims : null, "tip_middle");
        uiTutorialControl.ShowMissionTip("UsePowerUpOnMinionsMission", UIMissionTip.Type.Info);
    }

    bool HasPowerUp => myHeroInfo.weapons[ObjectActor.PowerUpSlot].OrNull() is not null;

    /// <summary>Thrown beside them, it would be gone for good.</summary>
    IEnumerator<Wait> WatchForMiss()
    {
        yield return Wait.Until(() => HasPowerUp);
        yield return Wait.Until(() => !HasPowerUp);
        myHeroInfo.ResetAllTargetSetup(); // or the next one would go to the same place
        yield return Wait.Seconds(2 * afterwards);
        DropBox();
    }

    void preMissionComplete(ObjectActor fallen) => After(afterwards, MissionComplete);

    public override void MissionComplete()
    {
        SwitchAbilities(isOn: true);
        base.MissionComplete();
    }

    void SwitchAbilities(bool isOn)
    {
        (myHeroInfo.weapons[0]!.available, myHeroInfo.weapons[0]!.PermanentDisable) = (isOn, !isOn); // else S would lead him to them, and no further
        Controls?.AttackButton(1).Alpha = isOn ? 1 : notTaught;
        for (var slot = 1; slot < ObjectActor.PowerUpSlot; slot++)
            Allow(myHeroInfo, slot, isOn);
    }
}
