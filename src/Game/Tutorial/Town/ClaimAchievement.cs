using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The lessons themselves are the first thing that the player has achieved, and he takes what that brings.</summary>
public sealed class ClaimAchievement : TutorialTaskCity
{
    const string lessons = "tutorialscompleted";

    bool wasOpen;

    public ClaimAchievement() => mayorSays = "tutorial_achievement";

    static AchievementPanelUI List => Hub.Panel<AchievementPanelUI>();
    static Element? Proof => List.IsActive ? Named(List, $"claim {lessons}Description") : null;
    static bool HasClaim => AchievementList.Read().achievements.Find(one => one.achievemnt_id == lessons)?.HasClaim() == true;

    protected override Func<Element?> About => () => Proof;
    protected override bool IsDone => wasOpen ? MainMenu.IsOn : !HasClaim;

    protected override Element? Next
    {
        get
        {
            if (!HasClaim)
                return WayBack;
            if (List.IsActive)
            {
                wasOpen = true;
                return Proof;
            }
            return Hub.Panel<ContestsPage>() is { IsActive: true } contests ? Named(contests, "achievements") : FromMenu(() => MenuButton("contests"));
        }
    }
}
