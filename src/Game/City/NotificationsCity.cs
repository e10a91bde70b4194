using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the game and others have told the player, and on a second tab who asks him for something. What comes while it is open joins the
/// others; every row that is there stays until it is opened again.
/// </summary>
public sealed class NotificationsCity : HubPage
{
    const string nothing = "no_requests", ownNotice = "-1";

    /// <summary>Requests that have their row, and where in it they are answered.</summary>
    readonly Dictionary<string, (InfoRequest Request, Row Answer)> known = [];
    readonly Column asking, grid;
    readonly Scroll infoPanel, requestPanel;
    readonly Spinner loading;
    readonly Tabs tabs;
    readonly NewsBadge infoNotif = new() { Dock = Dock.TopLeft, Position = new(-6, 8) }, friendsNotif = new();
    readonly Company company;
    readonly Awaited none;

    /// <summary>He has come from his clan, to see who would like to join it.</summary>
    bool isForClan;

    /// <summary>Both answers are there, or he has chosen a tab: it stays.</summary>
    bool isSettled;
    bool hasNews, hasAsked;

    /// <summary>Nobody has answered: there may be something all the same.</summary>
    bool hasFailed;

    public NotificationsCity() : base("notices", Quarter.People)
    {
        Body.Children =
        [
            new Company("amy_skin_0", "notices_told", new Column
            {
                Gap = 12, Align = Align.Stretch, Children =
                [
                    new Element
                    {
                        Height = 52, Children =
                        [
                            new Tabs { Dock = Dock.Fill, HasKeys = true, Options = ["notices_news", "notices_requests"], Changed = _ => Choose() }.As(out tabs),
                            infoNotif, friendsNotif,
                        ],
                    },
                    new Element
                    {
                        Grow = 1, Children =
                        [
                            Rows(out grid).As(out infoPanel), Rows(out asking).As(out requestPanel),
                            new Spinner { Dock = Dock.Centre, Size = new(70) }.As(out loading), new Awaited { Dock = Dock.Fill }.As(out none),
                        ],
                    },
                ],
            }).As(out company),
        ];
        WhileSeen(() =>
        {
            Client?.OnNotificationsChanged += Read;
            Client?.OnAnswerRefused += AskAnew;
        }, () =>
        {
            Client?.OnNotificationsChanged -= Read;
            Client?.OnAnswerRefused -= AskAnew;
        });
    }

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();

    static Scroll Rows(out Column rows) => new()
    {
        Dock = Dock.Fill, Content = new Column { Gap = 9, Padding = (2, 2, 20, 24), Align = Align.Stretch }.As(out rows)
    };

    [Page]
    static NotificationsCity Example()
    {
        var panel = new NotificationsCity { IsActive = true };
        panel.ShowRequests([new() { description = "Nana Knuckles", requestID = "12" }, new() { description = "Zed", requestID = "13" }]);
        panel.constructAllParameters("""[{"title":"The bridge is open","descriptions":"Come and see it.","playerID":"-1","marked":"false"},{"title":"Pia","descriptions":"says hello","playerID":"7","marked":"true"},"""
            + """{"title":"eventbanner_6_title","descriptions":"your_place","playerID":"-1","marked":"true","place":"4","prize":"softCurrency 900 hardCurrency 25 common_dust 80"}]""");
        return panel;
    }

    /// <summary>Who would like to join the player's clan.</summary>
    public void ShowClanRequests()
    {
        showHide(true);
        isForClan = true;
        tabs.SetQuietly(1);
        Choose();
    }

    protected override void Refresh()
    {
        isForClan = isSettled = hasNews = hasAsked = false;
        tabs.SetQuietly(0);
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "Info");
        grid.Clear();
        asking.Clear();
        known.Clear();
        infoNotif.Count = friendsNotif.Count = 0;
        loading.SetActive(true);
        ShowTab();
        Read();
    }

    void Choose()
    {
        isSettled = true;
        ShowTab();
    }

    /// <summary>Whoever has come for a request alone finds it open.</summary>
    void Settle()
    {
        ShowTab();
        if (isSettled || loading.IsActive || !hasAsked)
            return;
        isSettled = true;
        if (hasNews || friendsNotif.Count == 0)
            return;
        tabs.SetQuietly(1);
        ShowTab();
    }

    /// <summary>What is looked at has no mark any more.</summary>
    void ShowTab()
    {
        var isInfo = tabs.Selected == 0;
        infoPanel.SetActive(isInfo);
        requestPanel.SetActive(!isInfo);
        (isInfo ? infoNotif : friendsNotif).Count = 0;
        company.Says = isInfo ? "notices_told" : isForClan || known.Values.Any(one => one.Request.IsForClan) ? "notices_clan" : "notices_about";
        foreach (var rows in (Column[])[grid, asking])
            foreach (var (place, row) in rows.Children.Index())
                row.Back = place % 2 == 0 ? Theme.DarkCard : null;
        var isEmpty = !loading.IsActive && (isInfo ? grid : asking).Children.Count == 0;
        if (isEmpty && hasFailed)
            none.Fail(TryAgain);
        else
            none.Children = isEmpty ? [new EmptyNotice("toy_postbox", isInfo ? "notices_none" : isForClan ? "notices_clan_none" : "notices_asked")] : [];
    }

    /// <summary>What was answered in vain can be answered again.</summary>
    void AskAnew()
    {
        asking.Clear();
        known.Clear();
        friendsNotif.Count = 0;
        Read();
    }

    void TryAgain()
    {
        loading.SetActive(true);
        ShowTab();
        Read();
    }

    void Fail(string answer, long status)
    {
        if (this == null)
            return;
        hasFailed = true;
        loading.SetActive(false);
        Settle();
    }

    void Read()
    {
        hasFailed = false;
        if (AccountUserLoginData.IfAny is { } account)
            account.notificationsCount = 0;
        AccountUser.instance.OrNull()?.refreshUnreadNotifications();
        if (AccountUserLoginData.IsOffline)
        {
            ShowRequests(JsonHelper.FromJsonList<InfoRequest>(Resources.Text("infoRequestOffline") ?? "[]"));
            constructAllParameters($"{Json.Parse(Resources.Text("infoOffline") ?? "[]")}"); // without blanks, as the services write it
            return;
        }
        PHPCommunicator.Read(new OpenRequests(), ShowRequests, Fail, isQuiet: true);
        PHPCommunicator.Send(new ReadOwnNotices(), constructAllParameters, Fail, isQuiet: true);
    }

    void ShowRequests(IEnumerable<InfoRequest> requests)
    {
        if (this == null)
            return;
        var open = requests.Where(request => request.requestID != "").ToArray(); // others are remarks of the services
        if (known.Count == 0 && AccountUserLoginData.IfAny is { } account)
            account.requestCount = open.Length;
        foreach (var (request, answer) in known.Values.Where(one => one.Answer.Below<Button>().Any()))
        {
            var isFriend = !request.IsForClan && FriendsManager.checkIsAlredyFriend(request.userID);
            if (!isFriend && Array.Exists(open, one => one.requestID == request.requestID))
                continue;
            answer.Children = isFriend ? [Answered(true)] : []; // settled elsewhere
            friendsNotif.Count = Math.Max(0, friendsNotif.Count - 1);
        }
        foreach (var request in open.Where(request => !known.ContainsKey(request.requestID)))
        {
            asking.Put(Request(request, out var answer));
            known[request.requestID] = (request, answer);
            friendsNotif.Count++;
        }
        hasAsked = true;
        Settle();
    }

    /// <summary>A request with its two buttons. The answer stands in their place afterwards.</summary>
    static Row Request(InfoRequest request, out Row answer)
    {
        var place = answer = new() { Height = 48, Gap = 16 };
        answer.Children = [Answer("accept", Icons.Check, Theme.Positive, true), Answer("decline", Icons.Close, Theme.Quiet, false)];
        return new()
        {
            Name = $"request of {request.description}", Back = Theme.DarkCard, Padding = (18, 12), Gap = 16, Clicked = () => UserProfile.Open(request.userID), Children =
            [
                new Image(request.IsForClan ? Icons.Home : Icons.Heart) { Size = new(34) },
                new Column
                {
                    Grow = 1, Gap = 2, Align = Align.Stretch,
                    Children =
                    [
                        new Label(request.IsForClan ? request.description : Localization.Localize("friend_request_title"))
                        {
                            HasTags = false, Style = Theme.Body with { Size = 20, Weight = Weight.Black }
                        },
                        new Label(request.IsForClan ? Localization.Localize("clan_request_title")
                            : $"{Localization.Localize("friend_request_text_1")} {request.description} {Localization.Localize("friend_request_text_2")}")
                        {
                            HasTags = false, Style = Theme.Body with { Size = 17 }
                        },
                    ],
                },
                answer,
            ],
        };

        Button Answer(string name, Icon icon, ButtonStyle style, bool isYes) => new()
        {
            Name = $"{name} {request.description}", Icon = icon, Style = style.ForIcon with { IconSize = 24 }, Size = new(60, 48),
            Clicked = () =>
            {
                place.Children = [Answered(isYes)];
                Client?.AnswerRequest(request, isYes);
            },
        };
    }

    static Label Answered(bool isYes) =>
        new() { Key = isYes ? "friend_accepted" : "friend_rejected", Style = Theme.Body with { Colour = isYes ? Tones.Ready : Theme.Soft } };

    /// <summary>An answer that is no list of notices tells of none.</summary>
    void constructAllParameters(string reply)
    {
        if (this == null)
            return;
        loading.SetActive(false);
        try
        {
            var notices = reply == nothing ? [] : CityConstructor.parseJSON(reply).OfType<Dictionary<string, string>>().ToArray();
            // What was shown before counts as read; the newest stand first.
            foreach (var (place, notice) in notices.Where(notice => grid.Children.Count == 0 || !bool.Parse(notice["marked"])).ToArray().Index())
            {
                grid.Put(addNotifications(notice), place);
                infoNotif.Count += bool.Parse(notice["marked"]) ? 0 : 1;
            }
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException)
        {
            Log.Error($"These are no notices: {reply}");
        }
        hasNews = infoNotif.Count > 0;
        Settle();
    }

    static Element addNotifications(Dictionary<string, string> notice)
    {
        var isOwn = notice["playerID"] == ownNotice;
        return new Row
        {
            Back = Theme.DarkCard, Padding = (18, 12), Gap = 16,
            Children =
            [
                new Image(isOwn ? Icons.Home : Icons.Mail) { Size = new(34) },
                new Column
                {
                    Grow = 1, Gap = 2, Align = Align.Stretch,
                    Children = [new Label(isOwn ? Localization.Localize(notice["title"]) : notice["title"]) { HasTags = false,
                        Style = Theme.Body with { Size = 20, Weight = Weight.Black } },
                        new Label(string.Format(Localization.Localize(notice["descriptions"]), notice.GetValueOrDefault("place")))
                        {
                            HasTags = false, Style = Theme.Body with { Size = 17 }
                        },
                        .. notice.GetValueOrDefault("prize") is { Length: > 0 } prize ? (Element[])[Prize(prize)] : []],
                },
                new Image(Icons.Star) { Size = new(26), IsActive = isOwn || !bool.Parse(notice["marked"]) },
            ],
        };
    }

    /// <summary>Names of currencies, each with so much of it.</summary>
    static Row Prize(string prize) => new()
    {
        Gap = 14, Children =
        [
            .. prize.Split(' ').Chunk(2).Select(sum => new Row
            {
                Gap = 4, Children =
                [
                    new Image(Pictures.Find(Currencies.Of(sum[0]).Picture())) { Size = new(26) },
                    new Label(Localization.Number(int.Parse(sum[1]))) { Style = Theme.Number with { Size = 17 } },
                ],
            }),
        ],
    };
}
