using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The town hall knows the player's friends.</summary>
public sealed class MainBuildingPanel() : ExtraPanel("older town hall", CityConstructor.BuildingType.mainBuilding)
{
    readonly Label noFriends = new() { Key = "friends_none", Dock = Dock.Centre, Width = 300, Align = Align.Centre, IsActive = false };

    public override void showFunctionality()
    {
        if (FriendsManager.instance is { } friends)
            friends.readFriends(Fill);
        else
            Fill();
    }

    void Fill()
    {
        if (this == null)
            return;
        Grid.Fill(FriendsManager.Friends, friend => new PersonRow(friend.avatar_id is { Length: > 0 } face ? face : "avatar_1",
            friend.accountLevel, friend.name,
            PersonState.Of(FriendState.offline, friend.lastPlayed)));
        if (noFriends.Parent is null)
            Grid.Parent!.Put(noFriends);
        noFriends.SetActive(FriendsManager.Friends.Count == 0);
        isFuncionalityAlredyShowen = true;
    }
}
