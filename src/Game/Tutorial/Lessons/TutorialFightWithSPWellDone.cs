namespace Ruckus.Game;

/// <summary>A word of praise.</summary>
public class TutorialFightWithSPWellDone : TutorialTask
{
    public override void ActivateTask()
    {
        StopHero();
        uiTutorialControl.DisableMovement();
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        MissionComplete();
    }
}
