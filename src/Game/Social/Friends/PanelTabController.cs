using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Beside the square: what there is to do today, which friends are there, and who else would come along.</summary>
public static class PanelTabController
{
    public enum PanelType { dailyQuest, friendsTab, suggestedTab }

    [Page("Friends beside the town")]
    static Element Example() => new() { Dock = Dock.Fill, Children = [Make(PanelType.friendsTab)] };

    public static void Open(PanelType first)
    {
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        GuiOrganize.instance.OrNull()?.Put(Make(first));
    }

    static Drawer Make(PanelType first) => new("today", (int)first, ("toy_mayor", "quests", () => new DailyQuestPanel()),
        ("toy_cop_skin_0", "friends", () => new FriendTabPanel()), ("toy_hipster_skin_0", "play_with", () => new SuggestTabPanel()));
}
