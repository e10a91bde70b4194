using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The second ability again, on those who don't stand still.</summary>
public sealed class TutorialFightGroundableSPMovementTargets : TutorialTask
{
    const int slot = 2;
    const float health = 40, afterwards = 3, turns = 2.5f;

    // ---- set by the scene
    public Template minionForTutorial = null!;

    /// <summary>Each walks to and fro between two of them.</summary>
    public List<(Transform From, Transform To)> positions = [];

    public override void ActivateTask()
    {
        myHeroInfo.ResetAllTargetSetup();
        myHeroInfo.weapons[0]!.available = false;
        gameManager.WeaponActivated += WeaponActivated;
        foreach (var (number, (from, to)) in positions.Index())
        {
            var minion = TrainingMinion.Make(this, minionForTutorial, from.Position, damage: 0, health * (number + 1), _ => After(afterwards, MissionComplete));
            minion.Run(Patrol(minion, from, to));
        }
        ConstructElementOnUIClosed();
    }

    static IEnumerator<Wait> Patrol(HeroInfo minion, Transform from, Transform to)
    {
        yield return Wait.Steps(3);
        while (minion is { dead: false })
        {
            minion.moveToPosition(to.Position);
            (from, to) = (to, from);
            yield return Wait.Seconds(turns);
        }
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        Teach(slot);
        ShowTip();
    }

    void WeaponActivated(int activated)
    {
        myHeroInfo.weapons[0]!.available = true;
        uiTutorialControl.Keys.Hide();
    }

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        myHeroInfo.weapons[0]!.available = true;
        uiTutorialControl.Keys.Hide();
        uiTutorialControl.HideMissionTip();
        base.MissionComplete();
    }
}
