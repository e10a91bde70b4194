using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where matches begin. With the first one, or without it, the player needs nobody any more.</summary>
public class TrainingFirstGame : TutorialTaskCity
{
    bool wasOpen;

    public TrainingFirstGame() => (mayorTitle, mayorSays) = ("gameMode_casual", "tutorial_first_match");

    protected override bool IsDone => wasOpen && !Hub.ChooseGamePanel.IsActive;

    protected override Element? Next
    {
        get
        {
            if (!Hub.ChooseGamePanel.IsActive)
                return FromMenu(() => MainMenu.QuickPlayBanner.GetModesButton);
            wasOpen = true;
            return Named(Hub.ChooseGamePanel, $"{GameModeType.casual}");
        }
    }
}

/// <summary>The same, as the last thing of all.</summary>
public sealed class TrainingLevelThree : TrainingFirstGame;
