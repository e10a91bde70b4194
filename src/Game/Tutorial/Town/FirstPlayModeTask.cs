using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one button that everything else is for.</summary>
public sealed class FirstPlayModeTask : TutorialTaskCity
{
    public FirstPlayModeTask() => mayorSays = "tutorial_golden_button";

    protected override bool IsDone => !Hub.MainMenu.isDisplayed;
    protected override Element? Next => FromMenu(() => MainMenu.QuickPlayBanner.GetPlayButton);
}
