using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;

namespace Ruckus.Tests;

/// <summary>Pages with real services: what stands on a button is what a press takes from the account.</summary>
public sealed partial class ShownPriceTests : InWorld, IClassFixture<LocalServices>
{
    const GameVars.TypeOfHero hero = GameVars.TypeOfHero.grandma;

    readonly LocalServices services;
    Player player = null!;

    public ShownPriceTests(LocalServices services)
    {
        this.services = services;
        if (services.Backend.Now.Day < 19)
            services.Pass(TimeSpan.FromDays(14)); // into the tournament's week
        Begin();
    }

    /// <summary>He stands in the town.</summary>
    /// <param name="isRich">He has some of everything.</param>
    void Begin(bool isRich = true)
    {
        World.Reset();
        Settings.PutBack();
        Http.IsPrompt = true;
        TestMatch.Prepare();
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        Clock.Utc = services.Backend.Now;
        player = services.NewPlayer().Result;
        if (isRich)
            Enrich(player);
        (GameVars.BASE_URL, GameVars.PHP_TOKEN, GameVars.playerID) = (services.Address, player.Token, player.Id);
        LogIn(isRich ? 100 : 0);
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    void Enrich(Player player) =>
        services.Set(player, account =>
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            (account.Hero($"{hero}").BonusPoints, account.Deeds["wins"], account.Plants[4], account.Games) = (1, 10, new() { Level = 2 }, 9);
            account.City.Clear();
            account.Plants.Remove(3);
            account.Bracket = null;
            var team = Json.Parse(account.Formation);
            team["units"] = Json.Array([.. team["units"].SkipLast(1)]); // a place is free
            account.Formation = $"{team}";
            account.Tournament.Heroes["butcher"] = account.Tournament.Heroes["cop"];
        }).Wait();

    void LogIn(int keys = 100, params int[] gliders)
    {
        services.Set(player, account =>
        {
            account.Keys = keys;
            account.Gliders.AddRange(gliders);
        }).Wait();
        var login = new PlayerLoginData();
        Records.ReadOver(login.player_data, player.Record().Result);
        AccountUserLoginData.Instance.offlineMode = false;
        AccountUserLoginData.Instance.RefreshUserData(login, withEvent: false);
        AccountUserLoginData.Instance.SetHeroData($"{player.Ask($"GET {AllHeroes.Name}").Result}");
        CardsParamsCalculator.ParseOwnedItems($"{player.Ask($"GET {OwnedCards.Name}").Result}");
    }

    void Build()
    {
        new SceneObject("city").Add(new CityConstructor()).setConstructor(player.LogIn().Result["city"].Select(CityBuildingInfo.Read));
        GameVars.PHP_TOKEN = player.Token;
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        World.Reset();
        base.Dispose();
    }

    static IEnumerable<Type> Pages =>
        typeof(HubPage).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(HubPage)) && !type.IsAbstract && type.GetConstructor([]) is not null);

    static IEnumerable<Element> Seen => World.Roots.OfType<Canvas>().SelectMany(Shown).Where(one => one.IsSeen);

    static IEnumerable<Element> Shown(Element one) => one.IsActive ? one.Children.SelectMany(Shown).Prepend(one) : [];

    /// <summary>Presses one after the other, and whatever asks whether he means it.</summary>
    /// <returns>The account, once the services have changed it, and the prices that stood on what was pressed last.</returns>
    (Json Record, List<int> Said) Press(params string[] buttons)
    {
        static string State(Json record) => $"{record["purse_count"]} {record["plantShop"]}";
        var refusal = "";
        Log.Written += (line, _, _) => refusal = line.Split($": {AnswerStatus.Refused}, ") is [_, var why] ? why : refusal;
        var before = State(player.Record().Result);
        List<int> said = [];
        foreach (var name in buttons.Append("yes"))
        {
            if (Seen.LastOrDefault(one => one.Name == name) is not { } button)
            {
                Assert.True(name == "yes", $"There is no {name} to be seen, but {string.Join(", ", Seen.OfType<Button>().Select(one => one.Name))}");
                break;
            }
            Assert.True(button is not PriceButton price || price.Style == Theme.Positive, $"{name} says that there is too little");
            if (name == buttons[^1] || name == "yes")
                said.AddRange(PriceOn(button));
            button.Clicked!();
            World.Run(0.6);
        }
        for (var i = 0; i < 3000; i++)
        {
            if (i % 20 == 0 && player.Record().Result is var record && State(record) != before)
                return (record, said);
            World.Turn();
        }
        throw new TimeoutException($"\"{buttons[^1]}\" says {string.Join(" and then ", said)}, and nothing was bought. {refusal}");
    }

    /// <summary>The last number on it: an older price stands before it, struck out.</summary>
    internal static IEnumerable<int> PriceOn(Element button) => [.. button.Below<Label>()
        .Select(label => int.TryParse(label.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : 0).Where(number => number > 0).TakeLast(1)];

    void Open(string page)
    {
        switch (page)
        {
            case "mastery": HeroMasteryPanel.OpenHeroMastery(hero, () => { }); break;
            case "gear points": GearPointsPanel.Open(hero); break;
            case "quests":
                new Canvas { Children = [new DailyQuestPanel(), new CurrencyPanelUI()] }.IsActive = true;
                break;
            case "achievements": GuiOrganize.Open<AchievementPanelUI>(); break;
            case "chest": new Canvas().Put(DailyQuestChestPanel.Make()); break;
            case "quest chest":
                var chests = new Canvas().Put(new CompletedQuestChestPanel());
                chests.Init(AccountUserLoginData.Instance.Record.adventure.Awards.quest, isChapter: false);
                chests.showHide(true);
                break;
            case "plants": GuiOrganize.Open<PlantShopPanel>(); break;
            case "gear": GuiOrganize.Open<ChooseItemsPanel>(); break;
            case "new hero": BuyHeroPopupPanel.Open(GameVars.TypeOfHero.foodini, 0, () => { }); break;
            case "new dress": BuyHeroPopupPanel.Open(hero, 1, () => { }); break;
            case "team": GuiOrganize.Open<UnitInventoryPanel>(); break;
            case "copy": UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.preparationPanel, GameVars.TypeOfCategory.grandma); break;
            case "tournament of joffrey" or "tournament of butcher":
                PrefManager.SetSelectedHero(Enum.Parse<GameVars.TypeOfHero>(page.Split(' ')[^1]));
                GuiOrganize.Open<TournamentPanel>();
                break;
            case "town":
                Build();
                GuiOrganize.Open<CityPanel>();
                break;
            default: ShopCardsPanel.ShowShop(Enum.Parse<ShopCardsItemModel.ShopItemType>(page)); break;
        }
        World.Run(1);
    }

    static readonly Currency forCopies = Json.Parse(Documents.BuiltIn("autobattler.json"))["unitsUnlockableCurrency"].Int == Currency.Hard.Id() ? Currency.Hard : Currency.Soft;

    /// <summary>
    /// Where money is spent: for what, on which page, what has to be pressed there, and what the price is worth in coins, more or less.
    /// <see cref="AtOnceTests"/> tells what is missing.
    /// </summary>
    internal static (Type Request, string Page, string[] Buttons, Currency Currency, int Coins)[] Places { get; } =
    [
        (typeof(BuyMastery), "mastery", ["buy star"], Currency.Hard, 240),
        (typeof(BuyGearPoint), "gear points", ["buy gear point"], Currency.RareDust, 600),
        (typeof(RenewQuests), "quests", ["renew"], Currency.Hard, 200),
        (typeof(OpenQuestChest), "chest", ["open premium"], Currency.Hard, 600),
        (typeof(OpenAdventureChest), "quest chest", ["premium"], Currency.Hard, 240),
        (typeof(UnlockAllPlants), "plants", ["unlock all plants"], Currency.Hard, 3600),
        (typeof(UpgradePlant), "plants", ["upgrade plant"], Currency.Soft, 200),
        (typeof(UnlockPlant), "plants", ["plant_vulcano", "unlock plant"], Currency.Hard, 1200),
        (typeof(BuyHero), "new hero", ["buy for hard"], Currency.Hard, 7200),
        (typeof(BuyHero), "new hero", ["buy for soft"], Currency.Soft, 8000),
        (typeof(BuyHero), "new hero", ["buy for blackMarketHeroTiles"], Currency.HeroTiles, 2400),
        (typeof(BuyHero), "new dress", ["buy for hard"], Currency.Hard, 3600),
        (typeof(BuyHero), "new dress", ["buy for blackMarketSkinTiles"], Currency.SkinTiles, 3600),
        (typeof(UpgradeCard), "gear", ["slot boots", "odd_socks", "upgrade"], Currency.Soft, 20),
        (typeof(BuyCard), "gear", ["slot boots", "odd_socks", "tell more", "one more"], Currency.CommonDust, 10),
        (typeof(BuyCard), "items", ["{card}", "buy {card}"], Currency.Soft, 100),
        (typeof(BuyPack), "deck", ["shopDeck1", "buy shopDeck1"], Currency.Hard, 600),
        (typeof(BuyGold), "soft", ["buy goldBundle1"], Currency.Hard, 800),
        (typeof(BuyGlider), "glider", ["buy 2"], Currency.Hard, 1800),
        (typeof(BuySpecialOffer), "combo", ["buy specialOffer"], Currency.Hard, 2400),
        (typeof(BuyBooster), "custom", ["buy booster"], Currency.Hard, 1600),
        (typeof(BuyCopy), "copy", ["add copy"], forCopies, 50),
        (typeof(SaveTeam), "team", ["place 6", "tile plant_range"], Currency.Soft, 180),
        (typeof(UpgradeBuilding), "town", ["mainBuilding", "raise"], Currency.Soft, 50),
        (typeof(FinishBuildingNow), "town", ["mainBuilding", "raise", "finish now"], Currency.Hard, 100),
        (typeof(EnterTournament), "tournament of joffrey", ["enter"], Currency.Hard, 300),
        (typeof(BuyTournamentBonus), "tournament of joffrey", ["All wins", "premium"], Currency.Hard, 1200),
        (typeof(BuyOffDefeat), "tournament of butcher", ["undo defeat"], Currency.Hard, 100),
    ];

    [Fact]
    public void A_page_says_what_the_services_take()
    {
        const int much = 5;
        var worth = Bargains.Coins(name => Json.Parse(Documents.BuiltIn($"{name}.json")));
        List<string> wrong = [];
        foreach (var (request, page, buttons, currency, usual) in Places)
        {
            Begin();
            // Nothing else is in his purse, but for what a house costs before it can be finished.
            AccountUserLoginData.Instance.TakePurse($"{new Json { ["purse"] = new Json
            {
                ["purse_count"] = 1_000_000, [Currency.Soft.InRecord()] = page == "town" ? 50_000 : 0, [currency.InRecord()] = 50_000,
            } }}");
            Open(page);
            var card = ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).First(offer => offer.itemType == ShopCardsItemModel.ShopItemType.items).itemID;
            var left = Purse(currency);
            try
            {
                Buy([.. buttons.Select(button => button.Replace("{card}", card))]);
                World.Run(2);
                if (Seen.LastOrDefault(one => one.Name == buttons[^1]) is PriceButton again && again.Style == Theme.Positive && PriceOn(again).Any())
                    Buy(buttons[^1]); // at another price, perhaps
            }
            catch (TimeoutException error)
            {
                wrong.Add($"{request.Name}, page \"{page}\": {error.Message}");
            }

            void Buy(params string[] pressed)
            {
                var (record, said) = Press(pressed);
                var taken = left - record[currency.InRecord()].Int;
                left -= taken;
                var coins = taken * worth[currency];
                if (coins > much * usual || usual > much * coins)
                    wrong.Add($"{request.Name}: {taken} {currency} are worth {coins:0} coins, and {usual} are usual. Is it another currency's price, or a digit too many? If you mean it, write it into its line in {nameof(Places)}");
                // Waiting makes it cheaper, second by second.
                if (said.Count == 0 || said.Any(price => request == typeof(FinishBuildingNow) ? price < taken : price != taken))
                    wrong.Add($"{request.Name}: the page \"{page}\" says {string.Join(" and then ", said)} {currency}, and {taken} are taken");
            }
        }
        Found.Nothing(wrong);
    }

    /// <summary>A list that is added to, a listener that is there twice.</summary>
    [Fact]
    public void Whoever_comes_to_a_page_again_sees_what_he_has_seen()
    {
        List<string> more = [];
        foreach (var type in Pages)
        {
            Begin();
            Build();
            var visits = Enumerable.Range(0, 3).Select(_ =>
            {
                var page = (HubPage)typeof(GuiOrganize).GetMethod(nameof(GuiOrganize.Open))!.MakeGenericMethod(type).Invoke(null, null)!;
                World.Run(2);
                var seen = string.Join(", ", page.Below<Label>().Where(label => label.IsActiveInScene && label.Above<Countdown>() is null).Select(label => label.Text.Split('\n')[0]));
                page.Close();
                World.Run(0.5);
                return seen;
            }).ToList();
            if (visits[2] != visits[1])
                more.Add($"{type.Name} shows {visits[1]}\nand the next time {visits[2]}");
        }
        Found.Nothing(more);
    }

    /// <summary>
    /// Whoever has everything and whoever has just come press what they see, in the town and on all pages. Whatever brings a list is pressed again with each
    /// of its first entries alone. They read nothing that was meant for the program, what they press is what opens, and nothing goes wrong behind the page.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Each_page_is_for_everybody(bool isRich)
    {
        const int alike = 8, entries = 3;
        var deepest = isRich ? 3 : 1;
        Dictionary<string, string> wrong = [];
        var (at, who, entry, hasMore) = ("", isRich ? "who has everything" : "a newcomer", -1, false);
        if (!isRich)
            Begin(isRich: false);
        else
        {
            var friend = services.NewPlayer().Result; // in no clan
            services.Set(friend, account => account.Friends.Add(player.Id)).Wait();
            services.Set(player, account =>
            {
                account.Friends.Add(friend.Id);
                account.History = [.. new[] { "unfinished", "win", "lose" }.Select(status => new PastMatch { Status = status, Kills = 7 })];
            }).Wait();
        }
        Build();
        PHPCommunicator.StandIn = Answer;
        new SceneObject("friends").Add(new FriendsManager()).readFriends();
        Log.Written += Hear;
        try
        {
            HashSet<(MethodInfo, string)> pressed = [];
            Queue<(Type? Page, string[] Buttons, int Entry)> ways = new(Pages.Prepend(null).Select(page => (page, Array.Empty<string>(), -1)));
            while (ways.TryDequeue(out var way))
            {
                entry = way.Entry;
                at = $"{way.Page?.Name ?? "The town"}, {who}{(entry < 0 ? "" : $", entry {entry + 1} of each list alone")}";
                GuiOrganize.instance!.restartUI();
                Press("", () =>
                {
                    if (way.Page is not null)
                        typeof(GuiOrganize).GetMethod(nameof(GuiOrganize.Open))!.MakeGenericMethod(way.Page).Invoke(null, null);
                }, isNew: way.Buttons.Length == 0);
                foreach (var (place, name) in way.Buttons.Index())
                    if (Buttons().FirstOrDefault(one => one.Name == name) is { } button)
                    {
                        at += $" > {name}";
                        Press(name, button.Clicked!, isNew: place == way.Buttons.Length - 1);
                    }
                if (isRich && hasMore && entry + 1 < entries)
                    ways.Enqueue(way with { Entry = entry + 1 });
                if (entry < 0 && way.Buttons.Length < deepest)
                    foreach (var same in Buttons().GroupBy(one => (one.Clicked!.Method, Kind(one.Name))))
                        if (pressed.Count(one => one.Item1 == same.Key.Method) < alike && pressed.Add(same.Key))
                            foreach (var name in new[] { same.First().Name, same.Last().Name }.Distinct())
                                ways.Enqueue((way.Page, [.. way.Buttons, name], -1));
                Leave();
            }
        }
        finally
        {
            Log.Written -= Hear;
            PHPCommunicator.StandIn = null;
        }
        Found.Nothing(wrong.Select(one => $"{one.Value}: {one.Key}"));

        void Hear(string message, string stack, LogKind kind)
        {
            if (kind != LogKind.Info)
                wrong.TryAdd($"{message} {stack.Split('\n')[0]}", at);
        }

        static IEnumerable<Element> Buttons() => Seen.Where(one => one is { Clicked: not null, Name: not ("" or "back" or "quit") } and not Control { IsReady: false });

        // "tile cop" and "tile ninja" do the same: the first and the last one of a list are enough.
        static string Kind(string name) => string.Join(' ', PressTests.Words(name).Where(word => !char.IsDigit(word[0]) && KindOf(word) is null));

        void Press(string button, Action press, bool isNew)
        {
            var before = isNew && button != "" ? Seen.ToHashSet() : [];
            hasMore = false;
            try
            {
                press();
            }
            catch (Exception error)
            {
                Hear($"{error.GetType().Name}, {error.Message}", error.StackTrace ?? "", LogKind.Exception);
            }
            World.Run(0.05);
            if (!isNew)
                return;
            var labels = Seen.OfType<Label>().ToList();
            foreach (var label in labels)
                if (NotForPlayers().IsMatch(label.Text) || label is { Key: not (null or "OK") } && label.Text == label.Key)
                    wrong.TryAdd($"he reads \"{label.Text}\"", at);
            var told = labels.Where(label => !before.Contains(label)).Select(label => label.Key?.Replace("hero_", "") ?? label.Text).Distinct().ToList();
            foreach (var wanted in PressTests.Words(button).Where(word => KindOf(word) is not null))
                if (told.Where(text => KindOf(text) == KindOf(wanted)).ToList() is [var other] && other != wanted)
                    wrong.TryAdd($"he has pressed {wanted}, and reads of {other}", at);
        }

        // Heroes, buildings, cards, plants, and people.
        static object? KindOf(string word) => word.StartsWith("Player") ? "people" : PressTests.Things.FirstOrDefault(kind => kind.Contains(word));

        // By Escape, or by what is offered there. Some things take a moment first.
        void Leave()
        {
            const int patience = 60;
            for (var times = 1; Pointers.Top(Canvas.Window / 2)?.Above<BasePanel>() is { } panel and not MainMenu; times++)
            {
                if (times == patience)
                {
                    wrong.TryAdd($"nothing leads away from {panel.GetType().Name}", at);
                    return;
                }
                if (times % 5 == 0)
                    new Script().Type(TextKey.Escape).Finish(); // he was writing
                if (times % 10 == 0)
                    Buttons().LastOrDefault(one => one.Above<BasePanel>() == panel && one.Above<CurrencyPanelUI>() is null)?.Clicked!();
                Input.Press(Key.Escape);
                World.Run(0.04);
                Input.Release(Key.Escape);
                World.Run(0.04);
            }
        }

        string? Answer(string request, Dictionary<string, object?> fields)
        {
            var given = fields.Select(field => (field.Key, field.Value ?? "")).ToArray();
            var (status, text) = (fields.ContainsKey("RequestName") ? services.Send("POST index2.php", player.Token, given)
                : player.Send(services.Backend.RequestNames.First(known => known.EndsWith($" {request.TrimStart('/')}")), given)).Result;
            return status != 200 ? null : text.StartsWith('[') || text.StartsWith('{') ? $"{Cut(Json.Parse(text))}" : text;
        }

        Json Cut(Json value)
        {
            if (value.IsArray)
            {
                var isList = value.Count > 1 && value[0].IsObject;
                hasMore |= isList && value.Count > entry + 1;
                return Json.Array([.. (isList && entry >= 0 ? [value[entry % value.Count]] : value).Select(Cut)]);
            }
            if (value.Text.StartsWith("!#")) // an older list
                return FormText.Coded($"{Cut(Json.Parse(CityConstructor.Restored(value.Text)))}");
            foreach (var name in value.Keys.ToArray())
                value[name] = Cut(value[name]);
            return value;
        }
    }

    [GeneratedRegex(@"\bnull\b|\bNaN\b|\{\d|∞|\$\$|System\.|[a-z]_[a-z]|Ruckus\.")]
    private static partial Regex NotForPlayers();

    /// <summary>The account has at once what it gets. The player sees that come coin by coin, and nothing else.</summary>
    [Theory]
    [InlineData("quests", "claim quest_play_match", Currency.Soft)]
    [InlineData("achievements", "claim winsDescription", Currency.Hard)]
    [InlineData("soft", "buy goldBundle1", Currency.Soft)]
    public void What_flies_into_the_purse_is_what_has_come(string page, string button, Currency currency)
    {
        LogIn(keys: 3);
        Open(page);
        var (account, money, type) = (AccountUserLoginData.Instance, Seen.OfType<CurrencyPanelUI>().Last(), UICoinHandler.TypeOf(currency));
        var before = account.Purse(type);
        Until(() => Seen.Any(one => one.Name == button));
        new Script().Click(button).Finish();
        Until(() => account.Purse(type) != before);
        Assert.Equal((before, true), (money.Shown(type), account.Purse(type) > before));
        Assert.All(UICoinHandler.Kept, other => Assert.True(other == type || money.Shown(other) >= account.Purse(other), $"{other} flies too"));
        World.Run(4);
        Assert.All(UICoinHandler.Kept, other => Assert.Equal(account.Purse(other), money.Shown(other)));
        Assert.Equal(Ask(new ReadPlayer())["dailyQuests"]["piggyBankCurrentKeys"].Int, account.dailyQuestData.piggyBankCurrentKeys);
    }

    /// <summary>The last ones are for sale beside it.</summary>
    [Fact]
    public void The_weeks_offer_holds_no_glider_that_was_just_bought()
    {
        LogIn(gliders: [1, 2, 3, 4, 5]);
        Until(() => Promised() == "8");
        ShopCardsPanel.ShowShop(ShopCardsItemModel.ShopItemType.glider);
        World.Run(1);
        new Script().Click("buy 8").Finish();
        Until(() => Promised() == "7");

        static string? Promised() => ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).SelectMany(offer => offer.subitems)
            .FirstOrDefault(part => part.itemType == ShopCardsItemModel.ShopItemType.glider)?.itemID;
    }

    /// <summary>One board counts places from 0, another from 1.</summary>
    [Fact]
    public void A_place_is_the_same_on_each_board()
    {
        GameVars.playerID = player.Id;
        var place = Ask(new ReadNeighbours())["position"].Text;
        Assert.Equal([place, place], new Func<HubPage?>[] { GuiOrganize.Open<ArenaLeaderboard>, GuiOrganize.Open<LeaderBoardUICommon> }.Select(open =>
        {
            var page = open()!;
            PersonRow? own = null;
            Until(() => (own = page.Below<PersonRow>().LastOrDefault(row => row.Back == Theme.Card)) is not null);
            return own!.Below<Label>().First().Text;
        }));
    }

    static void Until(Func<bool> done)
    {
        for (var i = 0; i < 20_000 && !done(); i++)
            World.Turn();
        Assert.True(done());
    }

    Json Ask(IRequest request) => player.Ask($"GET {request.Request}").Result;
    int Purse(Currency currency) => player.Record().Result[currency.InRecord()].Int;

    [Fact]
    public void A_plant_comes_along_in_the_place_where_it_was_put()
    {
        Open("plants");
        var plants = Press("plant_destroyer", "place of plant_health").Record["plantShop"]["plants"];
        Assert.Equal([0, 2], new[] { "plant_health", "plant_destroyer" }.Select(name => plants.Single(plant => plant["name"].Text == name)["position"].Int));
    }
}
