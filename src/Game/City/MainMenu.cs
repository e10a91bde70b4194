using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What lies over the square: who the player is, what is going on, the hero with all he wears, the team, and one button that stands out.</summary>
public sealed class MainMenu : BasePanel
{
    /// <summary>What can be opened from here.</summary>
    public enum MenuOptions { play, heroes, cards, shop, video, heroGear, heroPower, heroGlider, heroSkin, heroGrid, heroInfo, heroPlants, heroUnlock, COUNT }

    const float edge = 16, bar = 70;

    static readonly Surface foot = new() { Fill = 0x453E6A, FillBelow = 0x2C2745, Corner = 0, Shadow = 10, ShadowDrop = -4 };

    readonly AccountUserUI header;
    readonly MainMenuHeroController hero;
    readonly TeamShelf team;
    readonly QuickPlayBanner banner;
    readonly Column news;
    readonly Button friends, chat, notices;
    readonly ClanBanner week;
    readonly TodayCard today;
    readonly Element plates, beside, shop;
    readonly NotificationManager notificationManager;

    public MainMenu() : base("main menu")
    {
        Dock = Dock.Fill;
        PassesPointer = false;
        IsOn = false;
        Children =
        [
            new Element { Dock = Dock.Fill, Margin = (0, 0, Drawer.Wide, 0), PassesPointer = true }.As(out beside),
            new Element
            {
                Dock = Dock.Fill, Children =
                [
                    new Element
                    {
                        Dock = Dock.BottomStrip, Height = 190, PassesPointer = true,
                        Back = new() { Fill = Theme.Ground.With(0), FillBelow = Theme.Ground.With(0.45f), Corner = 0 }
                    },
                    new AccountUserUI { Dock = Dock.TopLeft, Position = new(edge, -12) }.As(out header),
                    new Column { Dock = Dock.TopLeft, Position = new(edge, -104), Gap = 24 }.As(out news),
                    new Column
                    {
                        Dock = Dock.TopRight, Position = new(-edge, -80), Width = 236, Gap = 14, Align = Align.Stretch,
                        Children = [new ClanBanner().As(out week), new TodayCard().As(out today), new Element { Height = ShopBanner.High }.As(out shop)],
                    },
                    new MainMenuHeroController { Dock = Dock.BottomCentre, Position = new(0, bar + 94) }.As(out hero),
                    new TeamShelf { Dock = Dock.BottomCentre, Position = new(0, bar + 12) }.As(out team),
                    Pages(),
                    new QuickPlayBanner { Dock = Dock.BottomRight, Position = new(-edge, 14) }.As(out banner),
                ],
            }.As(out plates),
            new Row
            {
                Dock = Dock.TopRight, Position = new(-edge, -12), Gap = 10, Children =
                [
                    new CurrencyPanelUI(withShop: true),
                    Small("friends", Icons.Friends, () => PanelTabController.Open(PanelTabController.PanelType.friendsTab)).As(out friends),
                    Small("chat", Icons.Chat, () => LobbyChatUI.instance.OrNull()?.ShowChat(), () => LobbyChatUI.instance.OrNull()?.Unread ?? 0).As(out chat),
                    Small("notices", Icons.Mail, () => Hub.NotificationsCity.showHide(true),
                        () => AccountUserLoginData.IfAny is { } account ? account.requestCount + account.notificationsCount : 0).As(out notices),
                    Small("settings", Icons.Gear, () => Hub.SettingsPlatform.Open()),
                ],
            },
        ];
        notificationManager = Add(new NotificationManager());
        Add<Refresher>();
    }

    /// <summary>A button beside the money.</summary>
    static Button Small(string key, Icon icon, Action clicked, Func<int>? news = null) => new Button
    {
        Name = key, Icon = icon, Style = Theme.Quiet.ForIcon with { IconSize = 24 }, Size = new(48, 46), Clicked = clicked,
        Children = news is null ? [] : [new CountedNotification { Count = news }],
    }.Explained(key);

    /// <summary>The bar at the window's foot, with the way to all pages.</summary>
    Row Pages() => new()
    {
        Dock = Dock.BottomStrip, Height = bar, Padding = (edge - 4, 0), Gap = 2, Back = foot, Children =
        [
            new Element
            {
                IsFree = true, Dock = Dock.TopStrip, Height = 2, PassesPointer = true, Back = new() { Fill = Colour.White.With(0.16f), Corner = 0 }
            },
            new ToyButton("toy_mainBuilding", "town", isBare: true)
            {
                Hint = () => CityConstructor.instance.OrNull()?.Next is null ? 0 : 1, Clicked = () => Hub.CityPanel.showHide(true)
            },
            Option("toy_stall1", "shop", MenuOptions.shop), Option("toy_cop_skin_0", "heroes", MenuOptions.heroes, HeroShopNotifications.Count),
            Option("toy_colander_of_command", "gear", MenuOptions.heroGear, ItemCategoryNotification.Count),
            Option("toy_plant_health", "plants", MenuOptions.heroPlants, PlantShopPanel.Count),
            new ToyButton("toy_clanBuilding", "clan", isBare: true) { Clicked = () => GuiOrganize.Open<ClanPanelUI>() },
            new ToyButton("toy_trophy", "contests", isBare: true) { News = ContestsPage.Count, Clicked = () => GuiOrganize.Open<ContestsPage>() },
        ],
    };

    [Page(IsWindow = true)]
    static MainMenu Example()
    {
        var menu = new MainMenu { IsOn = true };
        menu.Refresh();
        return menu;
    }

    static GuiOrganize Hub => GuiOrganize.instance!;

    public AccountUserUI AccountUserUI => header;
    public QuickPlayBanner QuickPlayBanner => banner;
    public MainMenuHeroController HeroController => hero;
    public ClanBanner EventBanner => week;
    public override bool isDisplayed => IsOn;

    /// <summary>The main page goes on living while it isn't seen, and neither opens nor closes for those who wait for a panel.</summary>
    public override void showHide(bool show)
    {
        IsOn = show;
        if (!show)
            return;
        GuiOrganize.AddToStack(this);
        Hub.HeroLookedAt = null;
        Hub.Town.IsSeen = true;
        Look();
        Refresh();
        RenewAchievements();
    }

    /// <summary>For a press on the town beside a drawer.</summary>
    internal Action? PressedAside
    {
        set
        {
            beside.Clicked = value;
            beside.PassesPointer = value is null;
        }
    }

    /// <summary>Beside a drawer only the town is left, and the hero in its middle.</summary>
    internal bool IsAside
    {
        private get;
        set
        {
            if (field == value)
                return;
            field = value;
            plates.PassesPointer = value; // what can't be seen can't be pressed
            foreach (var part in (Element[])[plates, .. Children.OfType<ArrowTutorialController>()])
                part.AlphaTo(value ? 0 : 1);
            if (IsOn)
                Look();
        }
    }

    void Look() => Hub.Town.Look(TownView.Hub, IsAside ? beside : null);

    /// <summary>Opens what an option stands for.</summary>
    public void MenuButtonSelected(MenuOptions option, Element button)
    {
        switch (option)
        {
            case MenuOptions.heroes or MenuOptions.heroGrid or MenuOptions.heroInfo:
                Hub.HeroShopPanel.showHide(true);
                break;
            case MenuOptions.shop:
                ShopCardsPanel.ShowShop();
                break;
            case MenuOptions.heroGear:
                GuiOrganize.Open<ChooseItemsPanel>();
                break;
            case MenuOptions.heroPlants:
                GuiOrganize.Open<PlantShopPanel>();
                break;
            case MenuOptions.heroUnlock:
                UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.preparationPanel, GameVars.ConvertHeroToCategory(HeroShopPanel.Shown));
                break;
            case MenuOptions.video:
                GuiOrganize.Open<TrainingPorgressPanel>();
                break;
        }
    }

    public void MenuOptionSelected(MenuOptions option)
    {
        if (option == MenuOptions.play)
            Hub.ChooseGamePanel.showHide(true);
        else if (option == MenuOptions.heroes)
            Hub.HeroShopPanel.showHide(true);
    }

    internal void Refresh()
    {
        AccountUserLoginData.IfAny?.ShowFaceOf(HeroShopPanel.Chosen);
        header.Refresh();
        if (GuiOrganize.instance.OrNull() is { HasGreeted: true })
            TellOfProgress();
        hero.setupHeroData();
        team.Refresh();
        banner.Refresh();
        foreach (var button in (Button[])[friends, chat, notices])
            button.SetActive(!AccountUserLoginData.IsOffline);
        week.Refresh();
        today.Refresh();
        news.Children = News();
        TellOfShop();
        notificationManager.notifications = [.. Below<NotificationUIImplementation>()];
        RefreshAllNotifications();
    }

    /// <summary>A new level, and the plant that it brings.</summary>
    void TellOfProgress()
    {
        if (header.ShowNewLevel() is { } congratulation)
            congratulation.DidClose += ShowPlant;
        else if (isDisplayed)
            UnitUnlockPanel.ShowUnlockUnitPanel();

        void ShowPlant(BasePanel panel)
        {
            panel.DidClose -= ShowPlant;
            UnitUnlockPanel.ShowUnlockUnitPanel();
        }
    }

    /// <summary>What is for sale, once the first matches are over.</summary>
    void TellOfShop()
    {
        var banners = AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true } account ? ShopBanner.Of(account) : null;
        shop.Children = banners is null ? [] : [banners];
        shop.SetActive(banners is not null);
    }

    /// <summary>A quest of the day has been paid, or there are others.</summary>
    internal void RefreshToday()
    {
        today.Refresh();
        RefreshAllNotifications();
    }

    /// <summary>All badges count anew.</summary>
    internal void RefreshAllNotifications() => notificationManager.RefreshAllNotifications(notificationManager.ShowAllNotifications);

    /// <summary>How often his purse had changed, and how many friends he had, when he was last here.</summary>
    (int, int)? known;

    /// <summary>Cards, heroes or friends have come since: he may have reached something.</summary>
    void RenewAchievements()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false } account)
            return;
        var (before, now) = (known, (account.PurseCount, FriendsManager.Friends.Count));
        known = now;
        if (before is not null && before != now)
            account.LoadAchievements(() =>
            {
                if (this != null)
                    RefreshAllNotifications();
            });
    }

    /// <summary>What waits for the player.</summary>
    static Element[] News() => AccountUserLoginData.IsOffline ? [] :
    [
        new FreePackBanner(), new DailyQuestBanner(), Offers(),
        new ToyButton("toy_mayor", "quests") { News = DailyQuestPanel.Claimable, Clicked = DailyQuestPanel.Open },
    ];

    /// <summary>The week's offer on its stage, or the shop when that is bought already.</summary>
    static ToyButton Offers() => new("toy_powerup_box_special", "offers")
    {
        Clicked = () =>
        {
            if (SpecialOfferBanner.Show() is null)
                ShopCardsPanel.ShowShop();
        },
    };

    ToyButton Option(string picture, string key, MenuOptions option, Func<int>? hint = null)
    {
        var button = new ToyButton(picture, key, isBare: true) { Hint = hint ?? (() => 0) };
        button.Clicked = () =>
        {
            MenuButtonSelected(option, button);
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, $"{option}");
        };
        return button;
    }

    /// <summary>The account may come, or change, while the menu is looked at.</summary>
    sealed class Refresher : ElementComponent
    {
        /// <summary>Cards come out of their box one after the other; badges wait for the last one.</summary>
        const float rest = 1;

        ClientNetworkManagerNew? network;

        protected override void Created()
        {
            base.Created();
            if ((network = ClientNetworkManagerNew.Instance.OrNull()) is not null)
                network.OnNotificationsChanged += Hear;
            CardsParamsCalculator.OnCardsRefreshed += CardCame;
            ShopCardsPresenter.OnCardsRefreshed += Refresh;
            if (AccountUserLoginData.IfAny is not { } account)
                return;
            account.OnLoginData += Refresh;
            account.OnLoginDataRefreshed += Refresh;
            account.OnHeroBought += HeroCame;
            account.OnHeroesTold += HeroesCame;
        }

        protected override void Destroyed()
        {
            if (network != null)
                network.OnNotificationsChanged -= Hear;
            CardsParamsCalculator.OnCardsRefreshed -= CardCame;
            ShopCardsPresenter.OnCardsRefreshed -= Refresh;
            if (AccountUserLoginData.IfAny is { } account)
            {
                account.OnLoginData -= Refresh;
                account.OnLoginDataRefreshed -= Refresh;
                account.OnHeroBought -= HeroCame;
                account.OnHeroesTold -= HeroesCame;
            }
            base.Destroyed();
        }

        void Refresh()
        {
            if (Element is MainMenu { IsOn: true } menu)
                menu.Refresh();
        }

        void Hear()
        {
            var menu = (MainMenu)Element;
            menu.RefreshAllNotifications();
            menu.RenewAchievements();
        }

        /// <summary>While something lies over the square, such as the page on which he was handed over.</summary>
        void HeroCame(GameVars.TypeOfHero hero)
        {
            if (Element is not MainMenu { IsOn: true } menu)
                return;
            menu.hero.setupHeroData();
            menu.TellOfShop();
        }

        /// <summary>At midnight others may be played for nothing.</summary>
        void HeroesCame()
        {
            if (Element is not MainMenu { IsOn: true } menu)
                return;
            menu.hero.setupHeroData();
            menu.banner.Refresh();
            menu.RefreshAllNotifications();
        }

        void CardCame(Icard card)
        {
            CancelCalls(CountCards);
            After(rest, CountCards);
        }

        void CountCards()
        {
            if (Element is MainMenu { IsOn: true })
                Hear();
        }
    }
}
