using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first level begins by itself. Whoever has left it is invited by the mayor, and may find his way alone.</summary>
public sealed class TrainingLevelOne : TutorialTask
{
    /// <summary>The player who has begun it on this computer.</summary>
    public const string Begun = "training_begun";

    GuidPanel? offer;

    public override void ActivateTask()
    {
        var player = AccountUserLoginData.Instance.Record.userID;
        if (Preferences.GetInt(Begun) != player)
        {
            Preferences.SetInt(Begun, player);
            TrainingPorgressPanel.Begin(1);
            return;
        }
        offer = GuiOrganize.instance!.Put(new GuidPanel("training_invitation", "training_begin", () => TrainingPorgressPanel.Begin(1), TutorialMainController.SkipAll));
    }

    protected override void Frame()
    {
        base.Frame();
        offer.OrNull()?.SetActive(!GuiOrganize.HasLeft);
    }
}
