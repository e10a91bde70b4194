using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A player who presses whatever he sees. Wherever that leads, the way back brings him to the page as he has left it.</summary>
public sealed class WayBackToPagesTests : InWorld
{
    const int walks = 12, presses = 9;

    readonly GuiOrganize hub;

    public WayBackToPagesTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (_, _) => "";
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.arenaGames, account.Soft, account.hard) = (false, 9, 90000, 900);
        account.shopJson = Resources.Text("itemsShopOffline") ?? "";
        account.Record.plantShop = Records.Read<PlantShopBase>(Documents.BuiltIn("plants.json"));
        CardsParamsCalculator.ParseOwnedItems(Resources.Text("itemsOwnedOffline") ?? "[]");
        account.SetHeroData("""{"heroes":[{"hero_ID":"ninja","owned":true},{"hero_ID":"cop","owned":true},{"hero_ID":"grandma","owned":true}]}""");
        new SceneObject("city").Add(new CityConstructor());
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    HubPage? Page => hub.MainMenu.Canvas!.Children.OfType<HubPage>().FirstOrDefault(page => page.IsSeen);

    [Fact]
    public void The_way_back_leads_to_the_page_as_it_was()
    {
        Action[] doors =
        [
            hub.SettingsPlatform.Open, LeaguePanel.ShowLeaguePanel, () => ShopCardsPanel.ShowShop(), () => hub.JoinRoomPanelUI.Open(watches: false),
            () => AdventurePanel.Open(GameVars.TypeOfHero.cop), Open<HeroShopPanel>, Open<ChooseItemsPanel>, Open<PlantShopPanel>, Open<ChooseLobbyPowersCards>,
            Open<GliderRecycleList>, Open<LobbyPowersPanel>, Open<SuperPowersPanel>, Open<CityPanel>, Open<ContestsPage>, Open<TournamentPanel>,
            Open<LeaderBoardUICommon>, Open<ChooseGamePanel>, Open<UnitInventoryPanel>,
        ];
        HashSet<string> ways = [], lost = [];
        for (var walk = 0; walk < walks * doors.Length; walk++)
        {
            hub.restartUI();
            doors[walk % doors.Length]();
            World.Run(1);
            Clear();
            for (var press = 0; press < presses && Page is { } page; press++)
            {
                var before = Look(page);
                if (Buttons(page) is not { Length: > 0 } buttons)
                    break;
                Chance.Pick(buttons).Clicked!();
                World.Run(0.8);
                Clear();
                if (Page is not { } next || next == page)
                    continue;
                next.Close();
                World.Run(0.8);
                ways.Add($"{page.Name} > {next.Name}");
                if (Page != page || Look(page) != before)
                    lost.Add($"{page.Name} > {next.Name}:\n{before}\n---\n{(Page == page ? Look(page) : Page?.Name)}");
            }
        }
        Assert.True(ways.Count > 10, string.Join('\n', ways));
        Found.Nothing(lost);

        static void Open<T>() where T : BasePanel, new() => GuiOrganize.Open<T>();
    }

    [Fact]
    public void Who_is_called_away_from_a_letter_goes_on_where_he_was()
    {
        GuiOrganize.Open<Feedback>();
        World.Run(0.5);
        new Script().Click("answer1").Type("bombs").Finish();
        GuiOrganize.Open<DuoPanel>();
        World.Run(1);
        Assert.IsType<DuoPanel>(Page).Close();
        World.Run(1);
        var written = Assert.IsType<Feedback>(Page).Below<InputField>().First();
        Assert.Equal("bombs", written.Text);
        new Script().Click("back").Finish();
        Assert.Equal("", written.Text);
    }

    /// <summary>But those that leave the page for good.</summary>
    static Button[] Buttons(HubPage page) =>
    [
        .. page.Below<Button>().Where(button => button.IsSeen && button is { IsReady: true, Clicked: not null } && button.Parent?.Name != "hero pages" && button.Name is not ("back" or "quit")
            && Pointers.Top(button.ToScreen(button.Area.Centre))?.Above<Button>() == button)
    ];

    /// <summary>Boxes, sheets and drawers lie over the page, and are closed.</summary>
    void Clear()
    {
        MessageBox.TakeAllBack();
        foreach (var over in hub.MainMenu.Canvas!.Children.OfType<Pane>().Where(one => one is MessageBoxRich or not (HubPage or MainMenu or MessageBox)).ToArray())
            over.DestroyNow();
    }

    /// <summary>What can be read and chosen there. Lists may come anew.</summary>
    static string Look(HubPage page) => string.Join('\n',
        [
            .. page.Below<Label>().Where(label => label.IsActiveInScene && label.Above<Scroll>() is null && label.Above<Countdown>() is null).Select(label => label.Text),
            .. page.Below<Button>().Where(button => button.IsActiveInScene).Select(button => $"{button.Name} {button.Back?.Fill} {button.Back?.EdgeWidth}"),
        ]);
}
