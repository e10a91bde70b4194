/*
 * Lists the achievements with the player's stars and the goal of the next level. showFunctionality
 * fills the grid at once from what can be read locally, then has an account that is not offline
 * load its achievements and fill the grid again. Both passes go through parseAchievement, which
 * reads the progress once and has RowOf build a row from it for each definition.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's list of achievements, on the second tab of their building. Rewards are taken in the newer one.</summary>
public sealed class AchievementPanel : ExtraPanel
{
    const float tall = 76;

    /// <summary>
    /// The grid reserves 84 for a row that is 76 high, which leaves 8 between rows.
    /// </summary>
    public AchievementPanel() : base("older achievements", CityConstructor.BuildingType.achievementBuilding) => Grid.SetupEelementSize(tall + 8);

    [Page("Older achievements")]
    static AchievementPanel Example()
    {
        AchievementPanelUI.TakeSample();
        var panel = new AchievementPanel { Dock = Dock.Centre };
        panel.initializePanel(panel.buildingType, 0, 0, 100, 2, 0, BuildingUI.CurrentBuildingStatus.built, () => { });
        panel.showHide(true);
        panel.ShowTab(isInfo: true);
        return panel;
    }

    public override void showFunctionality()
    {
        isFuncionalityAlredyShowen = true;
        parseAchievement();
        // Passing the same method as the callback makes the second pass replace the first. Without
        // an account, or with an offline one, the first pass stands.
        if (AccountUserLoginData.IfAny is { offlineMode: false } account)
            account.LoadAchievements(parseAchievement);
    }

    void parseAchievement()
    {
        // The account may answer after the panel has been destroyed, and there is no grid to fill
        // then.
        if (this == null)
            return;
        var list = AchievementList.Read();
        Grid.Fill(AchievementsManager.ReadAchievements(), definition => RowOf(definition, list));
    }

    static Row RowOf(AchievementDefinition definition, AchievementList list)
    {
        var (stars, levels) = (list.StarsOf(definition), definition.subgroupAchievements);
        // Guards levels[stars] below. With three levels, one star shows levels[1], the second
        // level's text, while three stars would index past the end and show the completed text
        // instead.
        var isCompleted = stars >= levels.Count;
        return new()
        {
            Height = tall, Padding = (12, 6), Gap = 8, Back = Theme.DarkCard, Children =
            [
                new Column
                {
                    Grow = 1, Gap = 2, Children =
                    [
                        new Label
                        {
                            Key = definition.name, Height = 24, Fits = true, Overflow = Overflow.Run,
                            Style = Theme.Body with { Weight = Weight.Black }
                        },
                        new Label
                        {
                            Key = isCompleted ? "adventure_completed" : levels[stars].descriptions, Values = [list.Find(definition)?.MaxProgress],
                            Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Small,
                        },
                    ],
                },
                new Stars(stars, levels.Count, ranks: 1, size: 18),
            ],
        };
    }
}
