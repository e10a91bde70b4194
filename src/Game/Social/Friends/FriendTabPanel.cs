using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's friends, and the way to find more of them.</summary>
public sealed class FriendTabPanel() : PlayersTabPanel(new Button
{
    Name = "find friends", Key = "find_friends", Height = 48, Style = Theme.Cool, Clicked = () => GuiOrganize.Open<FriendListUI>()
})
{
    protected override IEnumerable<GameFriend> People() =>
        FriendsManager.Friends.OrderBy(friend => PersonState.Order(friend.playerID)).ThenByDescending(friend => friend.lastPlayed);

    protected override EmptyNotice Nobody() => Small(new("toy_cop_skin_0", "board_no_friends"));

    /// <summary>The drawer is narrow.</summary>
    internal static EmptyNotice Small(EmptyNotice notice)
    {
        notice.Below<Label>().First().Width = 330;
        return notice;
    }
}
