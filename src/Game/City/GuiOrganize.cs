using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The hub: a stack of panels over the town. What is opened hides the one below, and closing it shows that again.
/// Panels are made when they are first wanted, and stay.
/// </summary>
public sealed partial class GuiOrganize : Component
{
    readonly Stack<BasePanel> panelsStack = new();
    readonly HubCanvas canvas = new() { EyeDistance = 1400 };

    /// <summary>The hub while there is one; none during a match.</summary>
    public static GuiOrganize? instance => World.Only<GuiOrganize>();

    public required ITown Town { get; init; }

    /// <summary>Begins a match of this kind, or the search for one.</summary>
    public required Action<GameModeType> Play { get; init; }

    public MainMenu MainMenu { get; }
    public ChooseGamePanel ChooseGamePanel => Panel<ChooseGamePanel>();
    public HeroShopPanel HeroShopPanel => Panel<HeroShopPanel>();
    public ChooseLobbyPowersCards ChooseLobbyPowersCards => Panel<ChooseLobbyPowersCards>();
    public CityPanel CityPanel => Panel<CityPanel>();
    public RegistrationPanel RegistrationPanel => Panel<RegistrationPanel>();
    public JoinRoomPanelUI JoinRoomPanelUI => Panel<JoinRoomPanelUI>();
    public CreateGameUI CreateGameUI => Panel<CreateGameUI>();
    public CreateTwtichPlayRoom CreateTwtichPlayRoom => Panel<CreateTwtichPlayRoom>();
    public NotificationsCity NotificationsCity => Panel<NotificationsCity>();
    public DuoPanel DuoPanel => Panel<DuoPanel>();
    public FriendsInviteView FriendsInviteView => Panel<FriendsInviteView>();
    public SettingsPlatform SettingsPlatform => Panel<SettingsPlatform>();

    public GuiOrganize()
    {
        canvas.Put(MainMenu = new());
        canvas.Put(new MessageBox());
    }

    protected override void Created()
    {
        Localization.OnLocalize += MakeAnew;
        Run(Begin());
    }

    protected override void Destroyed()
    {
        Localization.OnLocalize -= MakeAnew;
        base.Destroyed();
    }

    /// <summary>The language has changed: pages are made again when they are next wanted, and the settings at once if he chose it there.</summary>
    void MakeAnew() => After(0, () =>
    {
        var isInSettings = canvas.Children.OfType<SettingsPlatform>().Any(page => page.IsActive);
        restartUI();
        foreach (var page in canvas.Children.OfType<HubPage>().ToArray())
            page.DestroyNow(); // or it would be found again
        if (isInSettings)
            SettingsPlatform.Open();
    });

    /// <summary>The page on top, in the form for the window as it is now.</summary>
    internal static void MakeAnew<T>(T page, Action<T>? open = null) where T : HubPage, new() => instance.OrNull()?.After(0, () =>
    {
        if (page == null || !page.IsActive)
            return;
        page.Close();
        var next = instance!.Panel<T>();
        open?.Invoke(next);
        next.showHide(true);
    });

    /// <summary>Whom the pages about one hero are about meanwhile; none on the square.</summary>
    internal GameVars.TypeOfHero? HeroLookedAt { get; set; }

    /// <summary>The town stands: what is opened from now on stays.</summary>
    internal bool HasBegun { get; private set; }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Steps(2);
        CloseAll(); // but not a question: whoever has lost his match is asked at once whether he wants to go back
        HasBegun = true;
        GameVars.gameState = GameVars.GameState.Lobby;
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
        Run(FollowDays());
        yield return Run(InitLoginStack());
    }

    /// <summary>Whoever is here at midnight has a new chest, new quests and another present. What was done yesterday is paid by the services.</summary>
    IEnumerator<Wait> FollowDays()
    {
        for (var (day, isNew) = (DailyQuestPanel.Day, false); ;)
        {
            yield return Wait.Seconds(1); // not until midnight at once: no second passes while the machine sleeps
            isNew = isNew && !(IsIdle && RetentionView.Open() is not null);
            if (DailyQuestPanel.Day == day)
                continue;
            (day, isNew) = (DailyQuestPanel.Day, true);
            LoginManager.Instance.OrNull()?.SoftLogin();
        }
    }

    /// <summary>Back to the main menu, whatever was open.</summary>
    public void restartUI()
    {
        MessageBox.TakeAllBack();
        CloseAll();
    }

    void CloseAll()
    {
        foreach (var panel in panelsStack)
            if (panel != null && panel != MainMenu)
                panel.SetActive(false);
        panelsStack.Clear();
        MainMenu.showHide(true);
        ShowDrawers();
    }

    /// <summary>To the automatic battle: by way of the adventure's map, where there is one.</summary>
    public void showAdventure()
    {
        if (GameVars.wAdventure && AccountUserLoginData.IfAny is { offlineMode: false, Record.adventure.quests.Length: > 0 })
            (Get<AdventureController>() ?? Object.Add<AdventureController>()).Init(_ => showInventory());
        else
            showInventory();
    }

    public static void showInventory() => Open<UnitInventoryPanel>();

    public static void AddToStack(BasePanel panel) => instance.OrNull()?.addToStack(panel);
    public static void RemoveFromStack(BasePanel panel) => instance.OrNull()?.removeFromStack(panel);

    /// <summary>Whoever opens a box isn't called away from it: a page that somebody else brings up meanwhile lies below, and is seen when the box is empty.</summary>
    internal bool HasToWait(HubPage page)
    {
        if (!panelsStack.TryPeek(out var top) || top is not BoxOpenPanel { IsActive: true })
            return false;
        panelsStack.Pop();
        if (!panelsStack.TryPeek(out var next) || next != page)
            panelsStack.Push(page);
        panelsStack.Push(top);
        return true;
    }

    void addToStack(BasePanel panel)
    {
        if (panelsStack.TryPeek(out var top))
        {
            if (top == panel)
                return;
            if (top != null)
                top.showHide(false);
        }
        panelsStack.Push(panel);
        ShowDrawers();
        // A sheet or an offer that leads to another page would lie over it.
        foreach (var over in canvas.Children.OfType<BasePanel>().Where(one => one is Sheet or SpecialOfferBanner).ToArray())
        {
            over.showHide(false);
            over.Destroy();
        }
        canvas.Children.OfType<UnitUnlockPanel>().FirstOrDefault()?.MakeWay();
    }

    void removeFromStack(BasePanel panel)
    {
        if (panelsStack.TryPeek(out var top) && top == panel)
            panelsStack.Pop();
        while (panelsStack.TryPeek(out var gone) && gone == null)
            panelsStack.Pop();
        if (panelsStack.TryPeek(out var next))
            next.showHide(true);
        ShowDrawers();
    }

    /// <summary>Shows a page of the town. Without a town, as in the gallery, nothing opens.</summary>
    public static T? Open<T>() where T : BasePanel, new()
    {
        var panel = instance.OrNull()?.Panel<T>();
        panel?.showHide(true);
        return panel;
    }

    /// <summary>A panel that isn't one of the hub's own, such as a box over it.</summary>
    public T Put<T>(T panel) where T : Element
    {
        if (panel is Drawer drawer)
        {
            drawer.Beside = panelsStack.TryPeek(out var top) ? top : null;
            drawer.DidClose += _ => MainMenu.Refresh(); // what was taken there waits here no more
            drawer.Leaves = MakeRoom;
            foreach (var other in canvas.Children.OfType<Drawer>())
                if (other.Beside == drawer.Beside)
                    other.Close();
        }
        canvas.Put(panel);
        MakeRoom();
        return panel;
    }

    /// <summary>The town's plates give way to a drawer beside them.</summary>
    void MakeRoom()
    {
        var open = canvas.Children.OfType<Drawer>().FirstOrDefault(drawer => drawer.Beside == MainMenu && !drawer.IsLeaving);
        MainMenu.IsAside = open is not null;
        MainMenu.PressedAside = open is { ClosesBeside: true } ? open.Close : null;
    }

    /// <summary>A drawer goes with the page beside which it was opened, and comes back with it.</summary>
    void ShowDrawers()
    {
        foreach (var drawer in canvas.Children.OfType<Drawer>().ToArray())
            if (drawer.Beside is { } page && (!panelsStack.Contains(page) || drawer.IsLeaving && page != panelsStack.Peek()))
                drawer.Destroy();
            else
                drawer.SetActive(drawer.Beside is null || drawer.Beside == panelsStack.Peek());
    }

    /// <summary>There is no such place yet.</summary>
    public static void ComingSoon(Element button)
    {
        button.Refuse();
        Hints.Tell(button, "comingSoon");
    }

    /// <summary>Any page or box of the town, made when it is first wanted. Nothing needs to be written here for a new one.</summary>
    public T Panel<T>() where T : BasePanel, new()
    {
        var known = canvas.Children.OfType<T>().FirstOrDefault(panel => panel.GetType() == typeof(T));
        if (known is HubPage { IsActive: false, IsOutgrown: true } && !panelsStack.Contains(known))
        {
            known.DestroyNow();
            known = null;
        }
        return known ?? canvas.Put(new T());
    }
}
