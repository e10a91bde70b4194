using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The header of the older pages. Its name, its counters and its purse hold what was last said to it, and follow no account.</summary>
public sealed class AccountUser : BasePanel
{
    const string noClan = "no_clan";

    readonly Label nickName, unreadRequests, unreadNotifications;
    readonly Wallet currencyPanel;
    int softCurrency = 1000, hardCurrency = 50, currentCountRequest, currentCountNotifications;
    float popularity;

    // ---- set with the header: the pages behind its buttons
    public BasePanel? userRequests, cityMissions, notificationsCity, friendList;

    /// <summary>What can be done with the building that was looked at last.</summary>
    public BasePanel? buildingOptions;

    public AccountUser() : base("older header")
    {
        PassesPointer = false;
        instance = this;
        Children =
        [
            new Row
            {
                Back = Theme.Plate, Padding = (14, 8), Gap = 10,
                Children =
                [
                    new Label(nickNameOfUser)
                    {
                        HasTags = false, Width = 150, Height = 30, Overflow = Overflow.Shorten,
                        Style = Theme.Body with { Weight = Weight.Black },
                    }.As(out nickName),
                    Shortcut("profile", Icons.Person, showMyProfile), Shortcut("requests", Icons.Mail, showUserRequests),
                    Counter(out unreadRequests),
                    Shortcut("missions", Icons.Home, showMissions), Shortcut("notices", Icons.Chat, showNotifications),
                    Counter(out unreadNotifications),
                    Shortcut("friends", Icons.Friends, showFriendList), Shortcut("options", Icons.Gear, testBuildingOptions),
                    new Wallet(("soft", softCurrency, null), ("hard", hardCurrency, null)).As(out currencyPanel),
                ],
            },
        ];
    }

    public static AccountUser? instance { get; private set; }
    public static string clanID { get; private set; } = noClan;
    public static string nickNameOfUser { get; private set; } = "";

    /// <summary>A button wants this page to be opened.</summary>
    public event Action<BasePanel>? panelClicked;

    public int Soft => softCurrency;
    public int Hard => hardCurrency;
    public float Popularity => popularity;

    static Button Shortcut(string name, Icon icon, Action clicked) => new()
    {
        Name = $"older {name}", Icon = icon, Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Size = new(46, 42),
        Clicked = clicked,
    };
    static Label Counter(out Label label) => label = new Label("0") { MinSize = new(26, 0), Align = Align.Centre, Style = Theme.Number };

    public void setUser(string nickName, int hard, int soft, string clan, int requestCount, int notificationsCount, float popularity)
    {
        nickNameOfUser = nickName;
        this.nickName.Text = nickName;
        clanID = clan;
        this.popularity = popularity;
        setCurrency(hard, soft);
        (currentCountRequest, currentCountNotifications) = (requestCount, notificationsCount);
        ShowCounters();
    }

    // ---- the purse
    public void setCurrency(int hard, int soft)
    {
        (hardCurrency, softCurrency) = (hard, soft);
        RefreshCurrency();
    }

    public void setHardCurrency(int hard) => setCurrency(hard, softCurrency);
    public void setSoftCurrency(int soft) => setCurrency(hardCurrency, soft);
    public void addHardCurrency(int hard) => setHardCurrency(hardCurrency + hard);
    public void addSoftCurrency(int soft) => setSoftCurrency(softCurrency + soft);
    public void RefreshCurrency() => (currencyPanel["soft"].Amount, currencyPanel["hard"].Amount) = (softCurrency, hardCurrency);

    // ---- the counters
    public void incrementUnreadRequests() => Count(ref currentCountRequest, 1);
    public void decrementUnreadRequests() => Count(ref currentCountRequest, -1);
    public void refreshUnreadRequests() => Count(ref currentCountRequest, -currentCountRequest);
    public void incrementUnreadNotifications() => Count(ref currentCountNotifications, 1);
    public void decrementUnreadNotifications() => Count(ref currentCountNotifications, -1);
    public void refreshUnreadNotifications() => Count(ref currentCountNotifications, -currentCountNotifications);

    void Count(ref int counter, int by)
    {
        counter += by;
        ShowCounters();
    }

    void ShowCounters() => (unreadRequests.Text, unreadNotifications.Text) = ($"{currentCountRequest}", $"{currentCountNotifications}");

    // ---- the buttons
    public void showMyProfile() => Canvas!.Put(new AccountReview()).showOtherProfile(GameVars.playerID);
    public void showUserRequests() => Open(userRequests);
    public void showMissions() => Open(cityMissions);
    public void showNotifications() => Open(notificationsCity);
    public void showFriendList() => Open(friendList);

    void Open(BasePanel? panel)
    {
        if (panel != null)
            panelClicked?.Invoke(panel);
        else
            Hints.Tell(this, "comingSoon");
    }

    public void testBuildingOptions() => buildingOptions?.showHide(true);
}
