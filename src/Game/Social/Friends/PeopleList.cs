using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Players in rows. The lobby tells of changes every few seconds: whoever reads or presses there notices only those that can be seen.</summary>
public sealed class PeopleList : Element
{
    readonly RecyclerList list;
    readonly EmptyNotice nobody;
    string? shown;

    public PeopleList(EmptyNotice nobody)
    {
        Children = [new RecyclerList { Name = "people", Dock = Dock.Fill }.As(out list), nobody.As(out this.nobody)];
        list.SetupEelementSize(PersonRow.Tall + 8);
    }

    /// <param name="row">Makes the row of somebody, with his place in the list.</param>
    public void Show(IEnumerable<GameFriend> people, Func<GameFriend, int, Element> row)
    {
        GameFriend[] all = [.. people];
        var now = string.Join('\n', all.Select(one =>
            $"{one.playerID} {one.name} {one.avatar_id} {one.country} {one.clanName} {one.accountLevel} {one.leaguePoints} {PersonState.StateOf(one.playerID)} "
            + $"{FriendsManager.CheckIsAlredyInFriendsList(one.playerID)} {FriendsManager.checkIsAlredyFriend(one.playerID)}"));
        if (now == shown)
            return;
        shown = now;
        nobody.SetActive(all.Length == 0);
        list.SetActive(all.Length > 0);
        list.Fill(all.Index(), one => row(one.Item, one.Index));
    }
}
