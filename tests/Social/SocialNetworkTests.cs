using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The older pages for a social network, which the game ships without.</summary>
public sealed class SocialNetworkTests : InWorld, ISocialNetwork
{
    int logins;

    bool ISocialNetwork.IsLoggedIn => false;
    void ISocialNetwork.Init(Action done) => done();
    void ISocialNetwork.LogIn(string[] permissions, Action<string?> done) => logins++;
    void ISocialNetwork.Query(string query, Action<string> done) { }
    void ISocialNetwork.GetPicture(string user, int width, int height, Action<Sprite> done) { }
    void ISocialNetwork.Share(FeedPost post) { }

    [Fact]
    public void Friends_are_shown_by_the_page_and_sorted_by_who_plays()
    {
        var before = FBUtil.Network;
        FBUtil.Network = this;
        try
        {
            var screen = new FacebookConnect();
            Assert.Equal(2, logins);
            var friends = Enumerable.Range(0, 9).Select(slot => $$"""{"id":"{{slot}}","first_name":"F{{slot}}"}""");
            screen.APICallback($$"""{"first_name":"Vera","friends":{"data":[{{string.Join(',', friends)}}] } }""");
            screen.setNextFriend(5, 8);
            screen.setNextFriend(8, 8);
            Assert.Equal(["6", "7", "8", "4", "5"], screen.facebookFriendListRankings.Select(label => label.Text));
            Assert.Equal(["5", "6", "7", "3", "4"], screen.facebookInividualInvite.Select(invite => invite.friendID));
            screen.ScoresCallback("""{"data":[{"user":{"id":"7","name":"F7"},"score":9},{"user":{"id":"3","name":"F3"},"score":5}]}""");
            screen.sortFriends();
            Assert.Equal(("7", "F7", "3"), (screen._friendsIDs[0], screen._friendsNames[0], screen._friendsIDs[7]));
        }
        finally
        {
            FBUtil.Network = before;
            FacebookConnect.myName = "";
            FacebookConnect.scores.Clear();
        }
    }

    [Fact]
    public void A_group_is_joined_once()
    {
        FacebookGroup.myGroups.Clear();
        FacebookGroup.joinGroup("5");
        FacebookGroup.joinGroup("5");
        Assert.Equal([new("5", "unknown")], FacebookGroup.myGroups);
        FacebookGroup.myGroups.Clear();
    }
}
