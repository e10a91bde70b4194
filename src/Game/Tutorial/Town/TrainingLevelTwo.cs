/*
 * Leads the player by way of the game modes to the training page, and is done once that page is
 * active.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where there is more to learn.</summary>
public sealed class TrainingLevelTwo : TutorialTaskCity
{
    public TrainingLevelTwo() => mayorSays = "tutorial_more_training";

    protected override bool IsDone => Hub.Panel<TrainingPorgressPanel>().IsActive;
    /// <summary>
    /// Whether the panel of modes is open decides which button is pointed at.
    /// </summary>
    protected override Element? Next => Hub.ChooseGamePanel.IsActive
        ? Named(Hub.ChooseGamePanel, $"{GameModeType.training}") : FromMenu(() => MainMenu.QuickPlayBanner.GetModesButton);
}
