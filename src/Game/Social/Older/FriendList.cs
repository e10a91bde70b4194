using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Friends as the earlier town listed them. A press on one shows his review, and after it the list is there again.</summary>
public sealed class FriendList() : OlderPage("older friend list", "friends")
{
    [Page("Older friend list")]
    static FriendList Example()
    {
        var list = new FriendList { IsActive = true };
        list.ShowFriends([new() { ["isFriend"] = "true", ["nickName"] = "Nana Knuckles", ["clan"] = "null", ["playerID"] = "7" },
            new() { ["isFriend"] = "false", ["nickName"] = "Zed", ["clan"] = "Crumbs", ["playerID"] = "8" }]);
        return list;
    }

    protected override void Read() => PHPCommunicator.SendForm("friendList", new() { ["playerID"] = GameVars.playerID }, reply =>
    {
        if (ListOf(reply) is { } friends)
            ShowFriends(friends);
    });

    void ShowFriends(Dictionary<string, string>[] friends) =>
        Show(friends.Where(friend => friend["isFriend"] == "true").Select(RowOf), new("toy_cop_skin_0", "friends_none"));

    PersonRow RowOf(Dictionary<string, string> friend)
    {
        var (id, name) = (int.Parse(friend["playerID"]), friend["nickName"]);
        var clan = friend["clan"] == "null" ? Localization.Localize("no_clan") : friend["clan"];
        return new(FaceOf(friend["playerID"]), 0, name, new Label(clan) { HasTags = false, Style = Theme.Small }, rest:
        [
            new Button
            {
                Name = $"remove {name}", Icon = Icons.Bin, Size = new(54, 46), Style = Theme.Quiet.ForIcon, Clicked = () => removeFriend(id, name)
            }.Explained("end_friendship"),
        ]) { Clicked = () => showFrinedProfile(id) };
    }

    void showFrinedProfile(int player)
    {
        if (Parent is not { } around)
            return;
        showHide(false);
        var review = Over(around, new AccountReview());
        review.setOnCloseEvenet(() => showHide(true));
        review.showOtherProfile(player);
    }

    void removeFriend(int player, string name) =>
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("end_friendship"), string.Format(Localization.Localize("end_friendship_question"), name), yes =>
        {
            if (yes)
                PHPCommunicator.SendForm("removeFriend", new() { ["playerID"] = GameVars.playerID, ["removePlayerID"] = player }, reply =>
                {
                    if (reply != "" && ListOf(reply) is [{ } answer, ..] && answer.GetValueOrDefault("success") == "true")
                        Again();
                });
        });
}
