using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's friends, those who are there first, and a search for more of them by a part of the name.</summary>
public sealed class FriendListUI : HubPage
{
    const int shortest = 3;

    readonly InputField search;
    readonly Awaited people;
    Routine? typing;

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
                            new InputField { Name = "find player", HintKey = "find_player", Grow = 1, Height = 50, Limit = 20 }.As(out search)
                        ],
                    },
                    new Awaited { Grow = 1 }.As(out people),
                ],
            },
        ];
        search.Changed = _ => Look();
        Add<Listener>();
    }

    [Page("Friend list")]
    static FriendListUI Example()
    {
        var page = new FriendListUI { IsActive = true };
        page.Show([new() { playerID = 7, name = "Nana Knuckles", avatar_id = "avatar_3", accountLevel = 12, leagueLevel = 5 }]);
        return page;
    }

    protected override void Refresh()
    {
        search.SetQuietly("");
        ClientNetworkManagerNew.Instance.OrNull()?.GetOnlinePlayers();
        if (FriendsManager.instance.OrNull() is { } friends)
            friends.readFriends(ShowFriends);
        else
            ShowFriends();
    }

    void ShowFriends()
    {
        if (this != null && search.Text.Length < shortest)
            Show([.. FriendsManager.Friends]);
    }

    void Show(GameFriend[] friends)
    {
        if (friends.Length == 0)
        {
            people.ShowNothing(new("toy_cop_skin_0", "friends_none"));
            return;
        }
        var list = new RecyclerList();
        list.SetupEelementSize(PersonRow.Tall + 8);
        list.Fill(friends.OrderBy(friend => PersonState.StateOf(friend.playerID)).ThenBy(friend => friend.name,
            StringComparer.CurrentCultureIgnoreCase).ToArray(),
            RowOf);
        people.Show(list);
    }

    internal static PersonRow RowOf(GameFriend friend) =>
        new(friend.avatar_id is "" or "null" ? "avatar_1" : friend.avatar_id, friend.accountLevel, friend.name,
            PersonState.Of(PersonState.StateOf(friend.playerID), friend.lastPlayed), rest: [new Image(Icons.Right) { Size = new(18), Tint = Theme.Soft }])
        {
            Clicked = () => PlayerInfoPanel.Open(friend),
        };

    /// <summary>Some time after the last letter, so that not each of them is asked for.</summary>
    void Look()
    {
        typing?.Stop();
        if (search.Text.Trim().Length < shortest)
        {
            ShowFriends();
            return;
        }
        typing = Transform.Run(FindSoon());
    }

    IEnumerator<Wait> FindSoon()
    {
        yield return Wait.RealSeconds(0.4f);
        Find();
    }

    void Find()
    {
        var name = search.Text.Trim();
        people.Wait();
        PHPCommunicator.SendRequestGET(APIServices.playersSearch, new() { [APIServices.kNickname] = name }, reply =>
        {
            if (this != null && search.Text.Trim() == name)
                ShowFound([.. Json.Parse(reply).Where(one => one["id"].Int != GameVars.playerID)]);
        }, (_, _) =>
        {
            if (this != null)
                people.Fail(Find);
        }, isQuiet: true);
    }

    void ShowFound(Json[] found)
    {
        if (found.Length == 0)
        {
            people.ShowNothing(new("toy_amy_skin_0", "search_nobody"));
            return;
        }
        people.Show(new Scroll { Content = new Column { Gap = 9, Padding = (2, 2, 20, 16), Align = Align.Stretch, Children = [.. found.Select(FoundRow)] } });
    }

    static PersonRow FoundRow(Json player)
    {
        var id = player["id"].Int;
        var add = new Button
        {
            Name = $"add {player["player_nickname"].Text}", Icon = Icons.Plus, Size = new(60, 48), Style = Theme.Positive.ForIcon,
            IsActive = !FriendsManager.checkIsAlredyFriend(id)
        };
        add.Clicked = () =>
        {
            FriendsManager.AddFriend(id);
            add.SetActive(false);
        };
        return new(player["avatar"].Text is { Length: > 0 } face and not "null" ? face : "avatar_1", 0, player["player_nickname"].Text,
            new Element { Height = 1 }, rest: [add])
        {
            Clicked = () => UserProfile.Open(id),
        };
    }

    /// <summary>Friends come and go while the page is open.</summary>
    sealed class Listener : ElementComponent
    {
        readonly PlayersOnlineManager? online = PlayersOnlineManager.Instance;

        protected override void Enabled()
        {
            if (online != null)
                online.OnReceivedPlayers += ((FriendListUI)Element).ShowFriends;
        }

        protected override void Disabled()
        {
            if (online != null)
                online.OnReceivedPlayers -= ((FriendListUI)Element).ShowFriends;
        }
    }
}
