using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The lessons themselves are the first thing that the player has achieved. He takes what that brings, and sees what else lies there.</summary>
public sealed class ClaimAchievement : TutorialTaskCity
{
    const string lessons = "tutorialscompleted";

    bool wasOpen;

    public ClaimAchievement() => mayorSays = "tutorial_achievement";

    static AchievementPanelUI List => Hub.Panel<AchievementPanelUI>();
    static AchievementDataClass? Lessons => AchievementList.Read().achievements.Find(one => one.achievemnt_id == lessons);
    static Element? Proof => List.IsActive ? Named(List, $"claim {lessons}Description") : null;

    protected override Func<Element?> About => () => Proof;
    protected override bool IsDone => Lessons is not { current_stars: 0 } entry || !entry.HasClaim() || wasOpen && MainMenu.IsOn;

    protected override Element? Next
    {
        get
        {
            wasOpen |= List.IsActive;
            return wasOpen ? Proof : Hub.Panel<ContestsPage>() is { IsActive: true } contests ? Named(contests, "achievements") : FromMenu(() => MenuButton("contests"));
        }
    }
}
