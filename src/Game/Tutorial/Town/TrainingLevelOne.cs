using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mayor invites the player to the first level. Whoever says no finds his way alone.</summary>
public sealed class TrainingLevelOne : TutorialTask
{
    public override void ActivateTask() => GuiOrganize.instance!.Put(new GuidPanel("training_invitation", "training_begin",
        () => TrainingPorgressPanel.Begin(1), TutorialMainController.SkipAll));
}
