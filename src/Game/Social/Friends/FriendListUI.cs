using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's friends, and a search for more of them by a part of the name.</summary>
public sealed class FriendListUI : HubPage
{
    readonly InputField search;
    readonly Awaited people;
    readonly NameSearch looking;

    /// <summary>The friends, or those who were found instead.</summary>
    PeopleList? friends, strangers;
    GameFriend[] found = [];

    /// <summary>The player has no friends yet.</summary>
    bool isAlone;

    public FriendListUI() : base("friends", Quarter.People)
    {
        Body.Children =
        [
            new Column
            {
                Dock = Dock.Fill, Gap = 12, Align = Align.Stretch,
                Children =
                [
                    new Row
                    {
                        Back = Theme.DarkCard, Padding = (14, 8), Gap = 12,
                        Children =
                        [
                            new Image(Icons.Friends) { Size = new(34) },
                            new InputField { Name = "find player", HintKey = "find_player", Grow = 1, Height = 50, Limit = Limits.PlayerName.Most }.As(out search)
                        ],
                    },
                    new Awaited { Grow = 1 }.As(out people),
                ],
            },
        ];
        looking = new(this, Find);
        search.Changed = _ => Look();
        search.Submitted = _ => Search();
        WhileSeen(() => PlayersOnlineManager.Instance.OrNull()?.OnReceivedPlayers += ShowFriends,
            () => PlayersOnlineManager.Instance.OrNull()?.OnReceivedPlayers -= ShowFriends);
        WhileSeen(() => FriendsManager.instance.OrNull()?.OnFriendLoaded += Follow, () => FriendsManager.instance.OrNull()?.OnFriendLoaded -= Follow);
    }

    [Page("Friend list")]
    static FriendListUI Example()
    {
        var page = new FriendListUI { IsActive = true };
        page.Show(
        [
            new() { playerID = 7, name = "Nana Knuckles", avatar_id = "avatar_3", accountLevel = 12, leagueLevel = 5, leaguePoints = 530 },
            new() { playerID = 8, name = "Zed", avatar_id = "avatar_9", accountLevel = 4, leagueLevel = 2, leaguePoints = 90 },
        ]);
        return page;
    }

    protected override void Refresh()
    {
        search.SetQuietly("");
        search.Focus();
        people.Wait();
        if (FriendsManager.Friends.Count > 0)
            ShowFriends();
        ClientNetworkManagerNew.Instance.OrNull()?.GetOnlinePlayers();
        if (FriendsManager.instance.OrNull() is { } friends)
            friends.readFriends(ShowFriends, Fail);
        else
            ShowFriends();
    }

    void Fail()
    {
        if (this != null && FriendsManager.Friends.Count == 0)
            people.Fail(Refresh);
    }

    /// <summary>Shows the people anew: somebody who was asked may have said yes.</summary>
    void Follow()
    {
        if (strangers != null)
            ShowFound();
        else
            ShowFriends();
    }

    void ShowFriends()
    {
        if (this != null && search.Text.Trim() == "")
            Show(FriendsManager.Friends);
    }

    void Show(IEnumerable<GameFriend> all)
    {
        GameFriend[] shown = [.. all];
        if (friends == null || isAlone != (shown.Length == 0))
        {
            isAlone = shown.Length == 0;
            friends = new(new("toy_cop_skin_0", "friends_none"));
            people.Show(isAlone ? friends : new Company("grandma_skin_0", "friends_about", friends));
        }
        friends.Show(shown, (friend, place) => Line(friend).Striped(place % 2 == 0));
    }

    /// <summary>On this page a press opens the profile, and a friendship can be ended.</summary>
    static PersonRow Line(GameFriend friend)
    {
        var row = RowOf(friend, ClanOf(friend));
        row.Clicked = () => UserProfile.Open(friend.playerID);
        row.Put(new Button
        {
            Name = $"remove {friend.name}", Icon = Icons.Bin, Size = new(52, 46), Style = Theme.Quiet.ForIcon with { IconSize = 22 },
            Clicked = () => PlayerInfoPanel.AskToEnd(friend)
        }.Explained("end_friendship"));
        return row;
    }

    internal static PersonRow RowOf(GameFriend friend, params Element[] besides) =>
        new(FacePicture.Of(friend.avatar_id), friend.accountLevel, friend.name,
            new Row { Gap = 16, Children = [PersonState.Of(PersonState.StateOf(friend.playerID), friend.lastPlayed), .. besides] }, rest: [Standing(friend)])
        {
            Clicked = () => PlayerInfoPanel.Open(friend),
        };

    static Label ClanOf(GameFriend friend) => new(friend.clanName is "" or "null" or ClanInfo.None ? Localization.Localize("no_clan") : friend.clanName)
    {
        HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Small with { Size = 16 }
    };

    /// <summary>Trophies, and below them where the player comes from.</summary>
    static Column Standing(GameFriend friend) => new()
    {
        MinSize = new(48, 0), Gap = 4, Align = Align.End, Children =
        [
            new Row
            {
                Gap = 5, Children = [new Image(Icons.Trophy) { Size = new(22) }, new Label(Localization.Number(friend.leaguePoints)) { Style = Theme.Number with { Size = 17 } }]
            },
            new CountryFlag(friend.country, 28) { IsActive = friend.country != "" },
        ],
    };

    /// <summary>At once, or why not.</summary>
    void Search()
    {
        if (search.Text.Trim().Length >= Limits.ShortestSearch)
            looking.Begin(after: 0);
        else
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("find_friends"), string.Format(Localization.Localize("search_short"), Limits.ShortestSearch));
        search.Focus(); // another name may follow
    }

    void Look()
    {
        looking.Stop();
        people.Wait();
        if (search.Text.Trim().Length >= Limits.ShortestSearch)
            looking.Begin();
        else if (search.Text.Trim() != "")
            people.ShowNothing(new("toy_amy_skin_0", "search_short") { Values = [Limits.ShortestSearch] });
        else
            ShowFriends();
    }

    void Find()
    {
        var name = search.Text.Trim();
        people.Wait();
        PHPCommunicator.Read(new SearchPlayers { nickname = name }, players =>
        {
            if (this == null || search.Text.Trim() != name)
                return;
            found =
            [
                .. players.Where(one => one.id != GameVars.playerID)
                    .Select(one => new GameFriend { playerID = one.id, name = one.player_nickname, avatar_id = one.avatar })
            ];
            ShowFound();
        }, (_, _) =>
        {
            if (this != null && search.Text.Trim() == name)
                people.Fail(Find);
        }, isQuiet: true);
    }

    void ShowFound()
    {
        if (strangers == null)
            people.Show(strangers = new(new("toy_amy_skin_0", "search_nobody")));
        strangers.Show(found, (player, _) => FoundRow(player));
    }

    static PersonRow FoundRow(GameFriend player)
    {
        var id = player.playerID;
        var isKnown = FriendsManager.checkIsAlredyFriend(id);
        var asked = new Label
        {
            Key = FriendsManager.CheckIsAlredyInFriendsList(id) ? "friends" : "friend_asked", Style = Theme.Body with { Colour = Tones.Ready }, IsActive = isKnown
        };
        var add = new Button
        {
            Name = $"add {player.name}", Icon = Icons.Plus, Size = new(60, 48), Style = Theme.Positive.ForIcon, IsActive = !isKnown,
            Clicked = () => FriendsManager.AddFriend(id),
        };
        return new(FacePicture.Of(player.avatar_id), 0, player.name,
            new Element { Height = 1 }, rest: [asked, add])
        {
            Clicked = () => UserProfile.Open(id),
        };
    }
}
