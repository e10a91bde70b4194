using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What stands on the square's plates, for a player who has come far.</summary>
public sealed class MainPageTests : InWorld
{
    readonly GuiOrganize hub;
    readonly AccountUserLoginData account;

    public MainPageTests()
    {
        TestMatch.Prepare();
        account = AccountUserLoginData.Instance;
        PHPCommunicator.StandIn = (_, _) => "";
        account.offlineMode = false;
        account.hard = 19950;
        account.item_points.usersItemPointsAccount = 1414;
        account.Record.master_quests = new()
        {
            heroes = [.. GameVars.AllHeroes.Select(hero => new HeroMasteryData { data = new() { hero = $"{hero}", currentLevel = 9, maxLevel = 9 } })],
        };
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    /// <summary>The longest name of each language, a hero who is there for a while, all stars, and long numbers.</summary>
    [Fact]
    public void The_heros_plate_has_room_for_all_of_them()
    {
        account.playerHeroList.rotation = [.. GameVars.AllHeroes.Select(hero => $"{hero}")];
        foreach (var language in GameVars.languageSelection.Values)
        {
            Localization.currentLanguage = language;
            World.Run(0.1);
            var hero = GameVars.AllHeroes.MaxBy(hero => Localization.Localize($"hero_{hero}").Length);
            PrefManager.SetSelectedHero(hero);
            foreach (var window in (Vector2[])[new(1280, 720), new(1024, 768), new(800, 600), new(2560, 1080)])
            {
                Canvas.Window = window;
                hub.MainMenu.showHide(true);
                World.Run(0.1);
                var plate = hub.MainMenu.HeroController.GetHeroName.Parent!;
                Element[] parts = [.. plate.Below<Element>().Where(part => part is Label or Image && part.IsActiveInScene)];
                Assert.True(parts.Length >= 9);
                foreach (var part in parts)
                {
                    Assert.True(Covers(plate, part), $"{language}, {window}: {part.Name} of {hero} leaves the plate");
                    Assert.DoesNotContain(parts, other => other != part && Overlap(Place(other), Place(part)));
                    if (part is Label label)
                        Assert.True(label.ShownSize > 14 && label.TextSize.Y < 1.7f * label.ShownSize && label.TextSize.X <= label.Area.Width + 1,
                            $"{language}, {window}: \"{label.Text}\" has {label.Area.Size} for {label.TextSize}");
                }
                foreach (var button in hub.MainMenu.QuickPlayBanner.Below<Button>().Where(button => button.IsSeen))
                    Assert.True(Place(button).X > Place(plate).Z, $"{language}, {window}: {Place(button)} lies on {Place(plate)}");
            }
        }
    }

    /// <summary>The operator says how many first matches there are.</summary>
    [Theory, InlineData(3), InlineData(5), InlineData(6), InlineData(40)]
    public void The_first_matches_have_room_however_many_there_are(int games)
    {
        (FakeCasualParams.NUMBER_OF_FORCED_CASUAL, account.arenaGames) = (games, games - 1);
        Localization.currentLanguage = "German";
        hub.MainMenu.showHide(true);
        World.Run(0.1);
        var row = hub.MainMenu.QuickPlayBanner.Below<Row>().First(one => one.Name == "finished games");
        Assert.All(row.Children, part => Assert.True(Covers(row, part)));
        Assert.True(row.Below<Label>().First().ShownSize > 12, $"{row.Below<Label>().First().ShownSize}");
    }

    /// <summary>The page was made for the window as it was when the player came.</summary>
    [Fact]
    public void Another_window_has_room_for_the_trophies_beside_the_purse()
    {
        AccountUserUI header = hub.MainMenu.AccountUserUI;
        var purse = hub.MainMenu.Below<CurrencyPanelUI>().First();
        var heroes = hub.HeroShopPanel;
        var rooms = hub.JoinRoomPanelUI;
        heroes.showHide(true);
        foreach (var window in (Vector2[])[new(1280, 720), new(1024, 768), new(1280, 720)])
        {
            Canvas.Window = window;
            World.Run(0.1);
            Assert.False(Overlap(Place(header), Place(purse)), $"{window}: {Place(header)}, {Place(purse)}");
            Assert.Same(heroes, hub.HeroShopPanel); // he is looking at it
        }
        Assert.Same(rooms, hub.JoinRoomPanelUI);
        rooms.Open(watches: false);
        Canvas.Window = new(1024, 768);
        World.Run(0.1);
        Assert.True(hub.JoinRoomPanelUI.isDisplayed && !rooms.isDisplayed); // it has another form there
    }

    [Theory, InlineData(1280, 720), InlineData(1024, 768)]
    public void The_operators_links_leave_room_to_choose_a_language(int wide, int tall)
    {
        Canvas.Window = new(wide, tall);
        Settings.Put(nameof(GameVars.DISCORD_URL), "https://talk.example/");
        Settings.Put(nameof(GameVars.FBGROUP_URL), "https://group.example/");
        hub.SettingsPlatform.Open();
        World.Run(0.1);
        Assert.InRange(hub.SettingsPlatform.Below<DropDown>().Single(one => one.Name == "language").Width, 120, 500);
    }

    /// <summary>What is pressed in a drawer or on another page isn't meant for it, and the press that leads there is too short to see it.</summary>
    [Fact]
    public void An_arrow_waits_until_the_player_has_seen_it()
    {
        PrefManager.SetActionFlag(PrefManager.kIsQuickplaySelected, true); // the town has none of its own to show
        foreach (var (there, back) in ((string, string)[])[("quests", "close"), ("heroes", "back")])
        {
            var isSeen = false;
            ArrowTutorialController.HideTutorialArrow(hub.MainMenu);
            ArrowTutorialController.Point(hub.MainMenu, hub.MainMenu.QuickPlayBanner);
            ArrowTutorialController.Point(hub.MainMenu, hub.MainMenu.HeroController.GetHeroStats, shown: () => isSeen = true);
            new Script().Click(there).Wait(2).Click(back).Finish();
            Assert.False(isSeen);
            World.Run(2);
            Assert.True(isSeen);
            new Script().Click(there).Wait(1).Click(back).Wait(1).Finish();
            Assert.Empty(hub.MainMenu.Below<ArrowTutorialController>());
        }
    }

    static Vector4 Place(Element part)
    {
        var (low, high) = (part.ToScreen(part.Area.Min), part.ToScreen(part.Area.Max));
        return new(low.X, low.Y, high.X, high.Y);
    }

    static bool Overlap(Vector4 one, Vector4 other) =>
        one.X < other.Z - 1 && other.X < one.Z - 1 && one.Y < other.W - 1 && other.Y < one.W - 1;

    static bool Covers(Element plate, Element part)
    {
        var (outer, inner) = (Place(plate), Place(part));
        return inner.X >= outer.X - 1 && inner.Y >= outer.Y - 1 && inner.Z <= outer.Z + 1 && inner.W <= outer.W + 1;
    }

    /// <summary>He is handed over on a page that lies over the square.</summary>
    [Fact]
    public void A_hero_who_has_just_become_the_players_own_is_no_guest_on_the_square()
    {
        account.SetHeroData("""{"rotation": ["ninja"], "heroes": [{"hero_ID": "ninja", "soft_currency": 800}]}""");
        PrefManager.SetSelectedHero(GameVars.TypeOfHero.ninja);
        hub.MainMenu.showHide(true);
        Assert.Contains(Icons.Gift, Signs());
        account.SetOwned(GameVars.TypeOfHero.ninja, 0, owned: true);
        Assert.DoesNotContain(Icons.Gift, Signs());
    }

    /// <summary>The heroes are told after the rest of the account.</summary>
    [Fact]
    public void Who_was_free_until_midnight_is_a_guest_no_longer()
    {
        account.SetHeroData("""{"rotation": ["ninja"], "heroes": [{"hero_ID": "ninja"}]}""");
        PrefManager.SetSelectedHero(GameVars.TypeOfHero.ninja);
        hub.MainMenu.showHide(true);
        PHPCommunicator.StandIn = (_, _) => """{"rotation": ["cop"], "heroes": [{"hero_ID": "ninja"}]}""";
        account.LoadHeroData(null);
        Assert.DoesNotContain(Icons.Gift, Signs());
        Assert.False(hub.MainMenu.QuickPlayBanner.GetModesButton.IsUsable);
    }

    IEnumerable<Sprite?> Signs() => hub.MainMenu.HeroController.GetHeroName.Below<Image>().Where(image => image.IsActive).Select(image => image.Sprite);

    [Fact]
    public void Who_looks_for_a_match_another_time_sees_all_of_them()
    {
        var rooms = hub.JoinRoomPanelUI;
        rooms.Open(watches: false);
        new Script().Click("doors").Wait(0.3f).Click("With a password").Click("room search").Type("evening").Finish();
        Assert.Equal((2, "evening"), Asked());
        rooms.Close();
        rooms.Open(watches: false);
        Assert.Equal((0, ""), Asked());

        (int, string) Asked() => (((DropDown)rooms.Below<DropDownList>().Single(list => list.Name == "doors")).Selected,
            rooms.Below<InputField>().Single(field => field.Name == "room search").Text);
    }

    /// <summary>On a good evening there are many.</summary>
    [Fact]
    public void Who_looks_for_his_friends_match_finds_it_among_all_others()
    {
        var (sizes, client) = (RoomListTests.Sizes, ClientNetworkManagerNew.Make());
        hub.JoinRoomPanelUI.Open(watches: false);
        client.lobbyCommunicator.ReceiveRooms([.. sizes.Select(_ => "10.0.0.1")], [.. sizes.Select((_, number) => 7000 + number)], [.. sizes.Select((_, number) => $"match {number}")],
            new bool[sizes.Length], [.. sizes.Select(size => size.Players)], [.. sizes.Select(size => size.Places)], [.. sizes.Select(_ => (int)GameModeType.custom)]);
        World.Run(0.1);
        var known = client.availableServers!;
        var shown = known.Count(room => hub.JoinRoomPanelUI.Below<Row>().Any(row => row.Name == room.serverName));
        Assert.True(shown == sizes.Length, $"{nameof(JoinRoomPanelUI)} shows {shown} of {sizes.Length} matches: whoever was told the name of another one never finds it");
    }

    [Fact]
    public void Money_is_written_in_the_players_language_at_once()
    {
        string Gems() => hub.MainMenu.Below<NumberLabel>().Single(label => label.Value == 19950).Text;
        World.Run(0.5);
        Assert.Equal("19,950", Gems());
        Localization.currentLanguage = GameVars.languageSelection.Values.First(language => $"{language}" == "German");
        World.Run(0.5);
        Assert.Equal("19.950", Gems());
    }
}
