using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>People who are there and could come along.</summary>
public sealed class FriendsInviteView : HubPage
{
    readonly RecyclerList people;
    readonly Company company;
    readonly EmptyNotice nobody;
    string? shown;

    public FriendsInviteView() : base("people_title", Quarter.People)
    {
        Body.Children =
        [
            new Company("mimi_skin_0", "people_about", new RecyclerList { Name = "people", Dock = Dock.Fill }.As(out people)).As(out company),
            new EmptyNotice("toy_postbox", "people_busy") { IsActive = false }.As(out nobody),
        ];
        people.SetupEelementSize(PersonRow.Tall + 9);
        EachFrame(Watch);
    }

    [Page("Who is there")]
    static FriendsInviteView Example()
    {
        var panel = Opened(new FriendsInviteView());
        panel.Fill(
        [
            new() { heroName = "Nana Knuckles", playerID = 7, avatar_id = "avatar_3", leaguePoints = 2310, status = LobbyPlayerInfo.Status.Pregame },
            new() { heroName = "донат_ниндзя", playerID = 8, avatar_id = "avatar_9", leaguePoints = 1984, status = LobbyPlayerInfo.Status.Pregame },
        ]);
        return panel;
    }

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();

    protected override void Refresh()
    {
        shown = null;
        Client?.GetOnlinePlayers();
        Client?.Friends.readFriends();
    }

    /// <summary>Players in town who are about as good and would like to be asked.</summary>
    static IEnumerable<LobbyPlayerInfo> Callable() => (Client?.Online.OnlinePlayers ?? [])
        .Where(player => player.playerID > 0 && AccountUserLoginData.IsLeagueLevelInRange(player.leagueLevel)
            && player.availableForSuggestion && player.status == LobbyPlayerInfo.Status.Pregame
            && player.numberOfFinishedGames >= FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO)
        .DistinctBy(player => player.playerID);

    static bool IsFriend(LobbyPlayerInfo player) => FriendsManager.CheckIsAlredyInFriendsList(player.playerID);

    void Update()
    {
        var all = Callable().ToArray();
        var now = string.Join(' ', all.Select(player => $"{player.playerID}{player.status}{FriendsManager.checkIsAlredyFriend(player.playerID)}{IsFriend(player)}"));
        if (now == shown)
            return;
        shown = now;
        Fill(all);
        nobody.SetActive(all.Length == 0);
    }

    /// <summary>Friends and others below a heading of their own, if there are any.</summary>
    void Fill(LobbyPlayerInfo[] all)
    {
        List<Func<Element>> rows = [];
        foreach (var part in all.OrderByDescending(IsFriend).Select((player, place) => (player, place)).GroupBy(one => IsFriend(one.player)))
        {
            rows.Add(() => Heading(part.Key ? "friends" : "play_with"));
            rows.AddRange(part.Select(one => (Func<Element>)(() => Line(one.player, one.place))));
        }
        people.Fill(rows, make => make());
        company.SetActive(all.Length > 0);
    }

    static Element Heading(string key) => new()
    {
        Height = PersonRow.Tall, Children = [new Label { Key = key, Dock = Dock.BottomLeft, Position = new(4, 2), Style = Theme.Heading with { Outline = 0.08f } }]
    };

    static PersonRow Line(LobbyPlayerInfo player, int place) =>
        new PersonRow(FacePicture.Of(player.avatar_id), 0, player.heroName, PersonRow.State("is_free", Tones.Ready), rest:
        [
            new Row
            {
                Width = 92, Gap = 6,
                Children = [new Image(Icons.Trophy) { Size = new(26) }, new Label(Localization.Number(player.leaguePoints)) { Style = Theme.Number with { Size = 19 } }]
            },
            new Label
            {
                Key = "friend_asked", Style = Theme.Body with { Colour = Tones.Ready },
                IsActive = FriendsManager.checkIsAlredyFriend(player.playerID) && !IsFriend(player),
            },
            new Button
            {
                Name = $"befriend {player.heroName}", Icon = Icons.Heart, Style = Theme.Quiet.ForIcon with { IconSize = 24 }, Size = new(52, 46),
                IsActive = !FriendsManager.checkIsAlredyFriend(player.playerID), Clicked = () => FriendsManager.AddFriend(player.playerID),
            }.Explained("add_friend"),
            new Button
            {
                Name = $"call {player.heroName}", Key = "call_friend", Style = Theme.Positive with { Text = Theme.Positive.Text with { Size = 18 } },
                Size = new(190, 48), Sound = SoundType.TEAM_BATTLE_SEND_CALL, Clicked = () => Client?.Duo.AddPlayerForDuo(new(player)),
            },
        ]).Striped(place % 2 == 0);

    /// <summary>People come and go.</summary>
    void Watch()
    {
        if (Clock.Frames % 15 == 0 && GuiOrganize.instance is not null)
            Update();
    }
}
