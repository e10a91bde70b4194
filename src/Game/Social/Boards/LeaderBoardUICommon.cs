using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players with most trophies: in the world, at home, among friends and in the clan. The player's own place stays at the foot.</summary>
public sealed class LeaderBoardUICommon : HubPage
{
    /// <summary>Seconds for which an answer is good enough.</summary>
    const double timeoutForCache = 30;

    static readonly (LeaderboardType Type, string Picture, string Key)[] shown =
    [
        (LeaderboardType.global, "toy_mainBuilding", "board_global"), (LeaderboardType.regional, "toy_flag", "board_regional"),
        (LeaderboardType.friends, "toy_cop_skin_0", "friends"), (LeaderboardType.clan, "toy_clanBuilding", "clan"),
    ];

    readonly Dictionary<LeaderboardType, (Board Board, double At, string Company)> cached = [];
    readonly Awaited board;
    readonly Image regionalFlag;
    LeaderboardType leaderboardType;
    string company = "";

    public LeaderBoardUICommon() : base("leaderboard", Quarter.People)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 20, Align = Align.Stretch,
                Children =
                [
                    new SideTabs([.. shown.Select(tab => (tab.Picture, tab.Key))])
                    {
                        Changed = number => Choose(shown[number].Type),
                    }.As(out var tabs),
                    new Awaited { Grow = 1 }.As(out board),
                ],
            },
        ];
        regionalFlag = tabs.Below<Image>().ElementAt(Array.FindIndex(shown, tab => tab.Type == LeaderboardType.regional));
        EachFrame(Follow);
    }

    /// <summary>Whom a board is about: another clan, country or friend makes another board of it.</summary>
    static string CompanyOf(LeaderboardType type) => type switch
    {
        LeaderboardType.regional => AccountUserLoginData.IfAny?.Record.country ?? "",
        LeaderboardType.friends => string.Join(' ', FriendsManager.Friends.Select(friend => friend.playerID).Order()),
        LeaderboardType.clan => AccountUserLoginData.IfAny?._clanID ?? "",
        _ => "",
    };

    /// <summary>A clan may take the player in while he reads that he is in none.</summary>
    void Follow()
    {
        if (Clock.Frames % 15 == 0 && CompanyOf(leaderboardType) != company)
            Choose(leaderboardType);
    }

    [Page("Best players")]
    static LeaderBoardUICommon Example()
    {
        var page = new LeaderBoardUICommon { IsActive = true };
        BoardRow Player(int place, string name) => new()
        {
            player_nickname = name, userID = place, league_points = 4200 - place * 61, avatar = $"avatar_{place}"
        };
        page.Show(new()
        {
            players = [.. Enumerable.Range(1, 12).Select(place => Player(place, $"Player {place}"))], player = [Player(30, "Nana Knuckles")], position = 1283,
        });
        return page;
    }

    protected override void Refresh()
    {
        if (AccountUserLoginData.IfAny?.country is { Length: > 0 } home && Pictures.Flag(home) is { } flag)
            regionalFlag.Sprite = flag;
        Choose(leaderboardType);
    }

    protected override void Refit() => Refresh();

    void Choose(LeaderboardType type)
    {
        leaderboardType = type;
        var asked = company = CompanyOf(type);
        var isKnown = cached.TryGetValue(type, out var known) && known.Company == asked;
        if (isKnown)
            Show(known.Board);
        else
            board.Wait();
        if (isKnown && Clock.Real - known.At <= timeoutForCache)
            return;
        PHPCommunicator.Read(new ReadBoard { leaderboardType = type }, told =>
        {
            if (this == null)
                return;
            cached[type] = (told, Clock.Real, asked);
            if (type == leaderboardType && !(isKnown && Records.Write(told).ToString() == Records.Write(known.Board).ToString()))
                Show(told, isKnown);
        }, (_, _) =>
        {
            if (this != null && type == leaderboardType && !isKnown)
                board.Fail(() => Choose(type));
        }, isQuiet: true);
    }

    /// <param name="isKnown">An older one stands there, and may be being read.</param>
    void Show(Board told, bool isKnown = false)
    {
        var players = told.players.Select(LeaderboardEntry.Of).ToArray();
        if (players.Length == 0 || leaderboardType == LeaderboardType.friends && players is [{ IsOwn: true }]
            || leaderboardType is LeaderboardType.clan or LeaderboardType.regional && CompanyOf(leaderboardType) == "")
        {
            board.ShowNothing(Nobody());
            return;
        }
        var isNarrow = HubCanvas.IsNarrow;
        var podium = new Podium(isNarrow ? 0.6f : 1, [.. players.Take(3).Select(player => (player.Avatar, player.Name, player.Score))]);
        foreach (var (place, button) in podium.Places.Index())
            button.Clicked = () => UserProfile.Open(players[place].PlayerId);
        var list = new RecyclerList { Name = "places", Grow = 1 };
        list.SetupEelementSize(PersonRow.Tall + 8);
        list.Fill(players.Index().Skip(3), entry => Row(entry.Item, entry.Index));
        var own = told.player is [var mine, ..] ? Row(LeaderboardEntry.Of(mine), told.position) : null;
        var places = new Column { Grow = 1, OwnAlign = Align.Stretch, Gap = 8, Children = own is null ? [list] : [list, own] };
        Element all = isNarrow ? new Column { Gap = 12, Children = [new Row { Along = Align.Centre, Children = [podium] }, places] }
            : new Row { Gap = 24, Align = Align.End, Children = [podium, places] };
        if (isKnown)
        {
            board.Renew(all);
            return;
        }
        board.Show(all);
        if (Array.FindLastIndex(players, player => player.IsOwn) - 3 is >= 3 and var mineAt)
            list.positionContentAt(mineAt);
        foreach (var (number, row) in list.Below<PersonRow>().Take(6).Index())
            row.RiseIn(number);
    }

    /// <summary>From his own place the player comes to those around him in his league.</summary>
    PersonRow Row(LeaderboardEntry player, int place)
    {
        var row = player.Row(place + 1);
        if (player.IsOwn && leaderboardType == LeaderboardType.global)
            row.Explained("board_around").Clicked = () => GuiOrganize.Open<ArenaLeaderboard>();
        return row;
    }

    EmptyNotice Nobody() => leaderboardType switch
    {
        LeaderboardType.clan => new("toy_clanBuilding", "board_no_clan", new Button
        {
            Name = "find clan", Key = "clan", MinSize = new(260, 60), Clicked = () => GuiOrganize.Open<ClanPanelUI>()
        }),
        LeaderboardType.regional => new("toy_flag", "board_no_country", new Button
        {
            Name = "choose country", Key = "choose", MinSize = new(260, 60), Clicked = () => GuiOrganize.Open<RegistrationPanel>()
        }),
        _ => new("toy_cop_skin_0", "board_no_friends", new Button
        {
            Name = "find friends", Key = "find_friends", MinSize = new(260, 60), Clicked = () => GuiOrganize.Open<FriendListUI>()
        }),
    };
}
