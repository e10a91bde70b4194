using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Home again: a look at the square, before something comes that is to be opened.</summary>
public sealed class TutorialCardsWelcome : TutorialTask
{
    const float looks = 3;

    Pane? rest;

    public override void ActivateTask()
    {
        rest = GuiOrganize.instance!.Put(new Pane("rest") { Dock = Dock.Fill, Order = Theme.OverAll - 4, CatchesPointer = true });
        After(looks, MissionComplete);
    }

    protected override void Destroyed()
    {
        if (rest is { IsDestroyed: false })
            rest.Destroy();
        base.Destroyed();
    }

    public override void MissionComplete()
    {
        rest?.Destroy();
        base.MissionComplete();
    }
}

/// <summary>The first level's present. It is over when the player has taken everything out.</summary>
public sealed class TutorialAnimationShowCards : TutorialTask
{
    BasePanel? box;

    public override void ActivateTask()
    {
        box = TutorialMainController.OpenBox();
        Run(Watch());
    }

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(() => box == null || !box.isDisplayed);
        MissionComplete();
    }
}
