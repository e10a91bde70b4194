using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first ability, on one who has no other fault than to stand there. The basic attack waits meanwhile.</summary>
public sealed class TutorialFightWithSP : TutorialTask
{
    const int slot = 1;
    const float health = 50, enough = 1000, afterwards = 1;

    HeroInfo minion = null!;

    // ---- set by the scene
    public Template minionForTutorial = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.EnableMovement();
        minion = TrainingMinion.Make(this, minionForTutorial, Transform.Position, damage: 2, health, _ =>
        {
            LessonLight.Instance.OrNull()?.Day();
            After(afterwards, MissionComplete);
        });
        minion.EnableColliders(false);
        myHeroInfo.ResetAllTargetSetup();
        myHeroInfo.sensor?.SetActive(false);
        gameManager.WeaponActivated += WeaponActivated;
        myHeroInfo.weapons[0]!.available = false;
        LessonLight.Instance.OrNull()?.Dim((myHeroInfo.meshTransform, 2.6f), (minion.meshTransform, 3.4f));
        ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        Teach(slot, () => minion is { dead: false } ? minion.meshTransform : null);
        PointTo(minion.meshTransform); // who has walked past him may have him behind the own panel
        ShowTip();
    }

    /// <summary>The victim can only be hit while the ability is in the hero's hand.</summary>
    void WeaponActivated(int activated)
    {
        var isChosen = activated == slot;
        minion.EnableColliders(isChosen);
        if (!isChosen)
            return;
        myHeroInfo.weapons[slot]!.damage = enough;
        myHeroInfo.WeaponFire = null;
    }

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        myHeroInfo.weapons[0]!.available = true;
        myHeroInfo.sensor?.SetActive(true);
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
