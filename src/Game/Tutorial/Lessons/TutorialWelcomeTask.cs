namespace Ruckus.Game;

/// <summary>The first steps: into the ring.</summary>
public class TutorialWelcomeTask : TutorialTask
{
    // ---- set by the scene
    public MovementColliderDetecion _movementColliderDetecion = null!;

    public override void ActivateTask()
    {
        UITutorialFilmEffect.SetupTutorialCamera();
        uiTutorialFilmEffect.SetCameraOffset(3, 3); // the way ahead fills the picture
        _movementColliderDetecion.TriggeredHero = MissionComplete;
        KeepHeroWell();
        ConstructElementOnUIClosed();
    }

    /// <summary>For the rest of the match: nobody fails his first lesson.</summary>
    protected void KeepHeroWell() => myHeroInfo.DamageRecieved += (_, _) => myHeroInfo.health = myHeroInfo.maxHealth;

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        _movementColliderDetecion.Object.SetActive(true);
        PointTo(_movementColliderDetecion.Transform);
        uiTutorialControl.ShowMissionTip(Localization.Localize(missionLanguageKey), UIMissionTip.Type.Info, byRightButton: !GameVars.PlayerUseJoystick);
    }

    public override void MissionComplete()
    {
        _movementColliderDetecion.TriggeredHero = null;
        uiTutorialControl.HideMissionTip();
        _groundArrow.Hide();
        StopHero();
        base.MissionComplete();
    }
}
