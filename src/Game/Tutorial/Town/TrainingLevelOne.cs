using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first level begins by itself. Whoever has left it is invited by the mayor, and may find his way alone.</summary>
public sealed class TrainingLevelOne : TutorialTask
{
    /// <summary>The player who has begun it on this computer.</summary>
    public const string Begun = "training_begun";

    GuidPanel? offer;
    MessageBox.Message? question;

    public override void ActivateTask()
    {
        var player = AccountUserLoginData.Instance.Record.userID;
        if (Preferences.GetInt(Begun) != player)
        {
            Preferences.SetInt(Begun, player);
            TrainingPorgressPanel.Begin(1);
            return;
        }
        Invite();
    }

    void Invite() =>
        (question, offer) = (null, GuiOrganize.instance!.Put(new GuidPanel("training_invitation", "training_begin", () => TrainingPorgressPanel.Begin(1), Skip)));

    /// <summary>Asked first, for it ends all lessons. Whoever doesn't mean that is invited again.</summary>
    void Skip() => question = MessageBox.Show(MessageBox.Type.Answer, "", Localization.Localize("skip_tutorial_message"), skips =>
    {
        if (!skips)
            return;
        question = null;
        TutorialMainController.SkipAll();
    });

    protected override void Frame()
    {
        base.Frame();
        if (question is { IsOver: true })
            Invite();
        offer.OrNull()?.SetActive(!GuiOrganize.HasLeft);
    }
}
