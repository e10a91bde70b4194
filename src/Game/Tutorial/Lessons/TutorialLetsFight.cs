using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The basic attack, on somebody who doesn't hit back.</summary>
public sealed class TutorialLetsFight : TutorialTask
{
    const float health = 50, afterwards = 2;

    // ---- set by the scene
    public Template minionForTutorial = null!;

    public override void ActivateTask()
    {
        UITutorialControl.GOLD_ENABLED = false;
        uiTutorialFilmEffect.SetCameraOffset(3, 3);
        ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode();
        uiTutorialControl.EnableMovement();
        var minion = TrainingMinion.Make(this, minionForTutorial, Transform.Position, damage: 0, health, _ =>
        {
            uiTutorialControl.Keys.Hide();
            After(afterwards, MissionComplete);
        }, isRooted: true);
        minion.sensor?.SetActive(true);
        ShowAttackButton(1);
        ShowTip();
    }

    public override void MissionComplete()
    {
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
