using Ruckus.Engine;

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
        uiTutorialControl.ShowMissionTip(missionLanguageKey, UIMissionTip.Type.Info, byRightButton: true);
        if (HeroControls.NeedsStick)
            ExplainStick();
    }

    /// <summary>A card first, then a hand that strokes the stick until the player takes it.</summary>
    void ExplainStick()
    {
        const float far = 120;
        if (gameManager.GetInGameGUI.OrNull()?.Controls is not { } controls)
            return;
        var card = uiTutorialControl.Showcase.Build(Localization.Localize("help_glide_stick"), Localization.Localize("help_stick"), Joystick.Picture());
        card.OnFinished += Stroke;
        card.Show();

        void Stroke()
        {
            card.OnFinished -= Stroke;
            if (!Object.IsActiveInScene)
                return;
            _conversationBox.Repeat(); // the card lay over the mayor's words
            uiTutorialControl.Hand.Show(() => controls.StickOnScreen(default), () => controls.StickOnScreen(new(0, far)));
            controls.OnMoveJoystick += Taken;
        }

        void Taken(System.Numerics.Vector2 push)
        {
            controls.OnMoveJoystick -= Taken;
            uiTutorialControl.Hand.Hide();
        }
    }

    public override void MissionComplete()
    {
        _movementColliderDetecion.TriggeredHero = null;
        uiTutorialControl.TickMissionTip();
        uiTutorialControl.Hand.Hide();
        StopHero();
        base.MissionComplete();
    }
}
