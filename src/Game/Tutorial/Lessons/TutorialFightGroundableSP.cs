using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The second ability is thrown at a place on the ground, and four stand there.</summary>
public sealed class TutorialFightGroundableSP : TutorialTask
{
    const int slot = 2, count = 4;
    const float health = 25, enough = 300, afterwards = 1;

    readonly List<ObjectActor> minions = [];

    // ---- set by the scene
    public Template minionForTutorial = null!;

    public override void ActivateTask()
    {
        for (var number = 0; number < count; number++)
        {
            minions.Add(TrainingMinion.Make(this, minionForTutorial, TrainingMinion.DedicateMinionSpawnPosition(Vector3.Zero, number),
                damage: 0, health * (number + 1), preMissionComplete, isRooted: true));
        }
        myHeroInfo.ResetAllTargetSetup();
        gameManager.WeaponActivated += WeaponActivated;
        myHeroInfo.weapons[0]!.available = myHeroInfo.weapons[1]!.available = false;
        LessonLight.Instance.OrNull()?.Dim((myHeroInfo.meshTransform, 2.6f), (Transform, 4.4f));
        ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        Teach(slot, () => this.Among(minions), "tip_middle");
        PointTo(Transform); // for those who have gone elsewhere
        ShowTip();
    }

    void WeaponActivated(int activated)
    {
        myHeroInfo.weapons[0]!.available = true;
        myHeroInfo.weapons[slot]!.damage = enough;
    }

    void preMissionComplete(ObjectActor fallen)
    {
        minions.Remove(fallen);
        LessonLight.Instance.OrNull()?.Day();
        if (minions.Count == 0)
            After(afterwards, MissionComplete);
    }

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        myHeroInfo.weapons[0]!.available = myHeroInfo.weapons[1]!.available = true;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
