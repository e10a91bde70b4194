using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>Clients read members by name, and what is missing there keeps an old value without a word.</summary>
public sealed partial class AnswerTests(LocalServices services) : IClassFixture<LocalServices>
{
    /// <summary>In these "userID" is who asks. Older programs say so, and nobody believes it.</summary>
    static readonly Type[] aboutHimself =
    [
        typeof(NextEnemy), typeof(OwnedCards), typeof(WornCards), typeof(ReadClan), typeof(ReadFriends), typeof(ReadNotices), typeof(AllHeroes), typeof(ReadPlayer), typeof(WeekOfRewards),
        typeof(Achievements), typeof(ReadSeat), typeof(ReadPlants), typeof(TodaysOffers), typeof(ReadCupResult),
    ];

    /// <summary>Whoever asks about others would read of himself each time, and wonder how much they have in common.</summary>
    [Fact]
    public async Task Who_asks_about_somebody_is_told_of_him()
    {
        Player[] people = [await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer()];
        foreach (var (index, one) in people.Index())
            await services.Set(one, account =>
            {
                foreach (var member in typeof(Account).GetProperties().Where(member => member.CanWrite && member.Name is not (nameof(Account.Clan) or nameof(Account.Version))))
                    if (member.PropertyType == typeof(string) && member.GetValue(account) is "")
                        member.SetValue(account, $"{member.Name} {"abc"[index]}");
                    else if (member.PropertyType == typeof(int) && member.GetValue(account) is 0)
                        member.SetValue(account, 1000 * (index + 1));
            });
        foreach (var type in ContractTests.Requests.Where(type => type.GetInterface(typeof(IRead<>).Name) is not null).Except(aboutHimself))
            foreach (var field in type.GetProperties().Where(field => field.CanWrite && (field.PropertyType == typeof(int) || field.PropertyType == typeof(int?)) && Person().IsMatch(field.Name)))
            {
                var (one, other) = (await Ask(people[1]), await Ask(people[2]));
                Assert.True(one != other, $"{type.Name} tells the same of everybody, whoever its {field.Name} is: is it what the asker's own account has? {one}");

                async Task<string> Ask(Player who) => Regex.Replace($"{await people[0].Ask(ContractTests.NameOf(type), (field.Name, who.Id))}", $@"\b({people[1].Id}|{people[2].Id})\b", "his number");
            }
    }

    /// <summary>On each day of the week he has played since the morning, and has had more of everything than a day allows.</summary>
    [Fact]
    public async Task Nobody_has_less_than_nothing_left_and_what_is_still_to_come_is_not_over()
    {
        const int often = 100;
        var player = await services.NewPlayer();
        HashSet<string> wrong = [];
        for (var day = 0; day < 7; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            await player.LogIn();
            await services.Set(player, account =>
            {
                foreach (var count in typeof(Today).GetProperties().Where(one => one.PropertyType == typeof(int)))
                    count.SetValue(account.Today, often);
            });
            var now = GameClock.Text(services.Backend.Now);
            foreach (var request in ContractTests.Requests.Where(type => type.GetInterface(typeof(IRead<>).Name) is not null).Select(ContractTests.NameOf))
                foreach (Match told in Figure().Matches((await player.Send(request)).Text))
                    if (told.Groups["less"].Success)
                        wrong.Add($"{request} says \"{told.Value} to who has had more than a day allows, and he reads of less than nothing: Math.Max(0, ...) leaves him none");
                    else if (AtOnceTests.Ahead().IsMatch(told.Groups["name"].Value) && !told.Groups["name"].Value.StartsWith("start") && string.CompareOrdinal(told.Groups["moment"].Value, now) <= 0)
                        wrong.Add($"On a {services.Backend.Now.DayOfWeek} {request} says \"{told.Value}, and that is over already: his clock stands at nothing all day");
        }
        Found.Nothing(wrong);
    }

    [GeneratedRegex("""(?<name>\w+)":"?(?:(?<!ID":"?)(?<less>-\d+)|(?<moment>\d{4}-\d\d-\d\d \d\d:\d\d:\d\d))""")]
    private static partial Regex Figure();

    /// <summary>What is remembered for many is right for each of them, and not for long: who tries it alone, or with friends from his own country, sees no fault.</summary>
    [Fact]
    public async Task Who_asks_after_others_is_told_what_he_would_be_told_as_the_first()
    {
        Player[] people = [await services.NewPlayer(), await services.NewPlayer()];
        foreach (var one in people)
            await one.Ask("POST clan/create", ("clanName", $"Clan {one.Id}"));
        List<string> faults = [];
        for (var round = 0; round < 2; round++)
        {
            foreach (var (index, one) in people.Index())
                await services.Set(one, account =>
                {
                    AtOnceTests.Enrich(account, services.Backend.Now);
                    AtOnceTests.Differ(account, 1 + index + round);
                });
            services.Pass(TimeSpan.FromMinutes(5));
            var (_, elsewhere) = await services.StartAnother(); // where nothing is remembered
            foreach (var (name, wanted) in services.Backend.RequestNames.Where(name => name.StartsWith("GET ") || name.Contains(" get"))
                .SelectMany(name => AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), ValueTuple.Create))
            {
                foreach (var one in people)
                    await Ask(one, services.Address);
                if (string.Join(", ", Ledger.Changes(await Ask(people[1], elsewhere), await Ask(people[1], services.Address))) is { Length: > 0 } changes)
                    faults.Add($"{name} {wanted} answers something else when others have asked before: {changes}. Is it remembered by all that it depends on, such as the player's country, league or clan, and for a minute at most?");

                async Task<string> Ask(Player one, string address) =>
                    (await one.SendAny(name, wanted.Replace("{clan}", $"Clan {one.Id}").Replace("{theirs}", $"Clan {people[0].Id}"), address)).Text;
            }
        }
        Found.Nothing(faults);
    }

    /// <summary>Alone, nobody sees whose turns he uses up.</summary>
    [Fact]
    public async Task Who_asks_too_often_keeps_nobody_else_from_asking()
    {
        const int often = 35;
        var (eager, other) = (await services.NewPlayer(), await services.NewPlayer());
        List<string> faults = [], limited = [];
        foreach (var name in ContractTests.Requests.Where(type => type != typeof(LogIn) && type.GetProperties().Any(field => field.CanWrite && field.PropertyType == typeof(string) && !field.Name.EndsWith("ID")))
            .Select(ContractTests.NameOf).Intersect(services.Backend.RequestNames))
        {
            var fields = AtOnceTests.FieldsOf(name).Split('|')[^1].Trim();
            if (!(await Task.WhenAll(Enumerable.Range(0, often).Select(_ => eager.SendAny(name, fields)))).Any(IsRefused))
                continue;
            limited.Add(name);
            if (IsRefused(await other.SendAny(name, fields)))
                faults.Add($"{name}: one player has asked for it {often} times in a minute, and now everybody is refused. An Allowance counts by whom it is asked, such as Take($\"{{account.Id}}\")");
        }
        Assert.NotEmpty(limited);
        Found.Nothing(faults);

        static bool IsRefused((int, string Text) answer) => answer.Text.Contains($"{Reason.TooOften}");
    }

    [GeneratedRegex("user|player|person|friend|member|who", RegexOptions.IgnoreCase)]
    private static partial Regex Person();

    const string experience = "player_id xp item_points account_level new_level from_points to_points";
    const string card = "itemType itemID quantity current_card_count rarity category level new";

    /// <summary>Log-ins, figures of how fluent it was, and what rooms alone may ask.</summary>
    static readonly Type[] elsewhere = [typeof(LogIn), typeof(SendFluency), typeof(ReportMatch), typeof(ReadDocuments), typeof(ReadSeat), typeof(ReadPlants)];

    [Fact]
    public void Every_request_that_both_sides_know_is_answered()
    {
        Found.Nothing(ContractTests.Requests.Except(elsewhere).Select(ContractTests.NameOf).Except(services.Backend.RequestNames).Select(name => $"the services have no answer to {name}"));
    }

    /// <summary>A member that the game reads, and that no answer has, would keep its first value for ever; one that it doesn't know has another name there.</summary>
    /// <param name="elsewhere">What only some answers tell.</param>
    [Theory]
    [InlineData("GET players/info", typeof(Player_Data), "token")]
    [InlineData("GET players/heroes", typeof(PlayerHeroList))]
    [InlineData("GET achievements", typeof(AchievementList))]
    [InlineData("GET players/rewards-list", typeof(RetentionModel))]
    [InlineData("GET matching", typeof(AutoBattlerPlayers), "player.")] // an enemy has no more than a name
    public async Task What_is_told_is_what_the_game_reads(string request, Type read, params string[] elsewhere)
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => AtOnceTests.Enrich(account, services.Backend.Now));
        Assert.DoesNotContain(Differences(read, await player.Ask(request), ""), one => !elsewhere.Any(one.StartsWith));
    }

    static IEnumerable<string> Differences(Type type, Json answer, string path)
    {
        var members = type.GetFields().Where(field => !field.IsInitOnly && !field.IsStatic).Select(field => (field.Name, Type: field.FieldType))
            .Concat(type.GetProperties().Where(property => property.SetMethod is { IsPublic: true, IsStatic: false }).Select(property => (property.Name, Type: property.PropertyType)))
            .ToDictionary(member => member.Name, member => member.Type);
        foreach (var name in answer.Keys.Where(name => !members.ContainsKey(name)))
            yield return $"{path}{name} isn't read";
        foreach (var (name, kind) in members.Where(member => answer.Has(member.Key) || type.GetField(member.Key)?.IsDefined(typeof(IfAnyAttribute), false) is not true))
            if (answer[name].IsMissing)
                yield return $"{path}{name} isn't told";
            else if ((kind.IsArray ? kind.GetElementType() : kind.IsGenericType ? kind.GenericTypeArguments[0] : kind) is { IsClass: true } inner && inner != typeof(string) && inner != typeof(Json))
                foreach (var difference in (answer[name].IsArray ? answer[name] : Json.Array(answer[name])).SelectMany(one => Differences(inner, one, $"{path}{name}.")))
                    yield return difference;
    }

    [Theory]
    [
        InlineData("GET players/info", "item_points", "usersItemPointsAccount usersItemPointsCurrencies UsersItemPointsHeroes currencyItemPoints masterQuestItemPoints")
    ]
    [InlineData("GET players/info", "item_points.currencyItemPoints.0", "id heroID currencyID price possition")]
    [InlineData("GET players/info", "master_quests.heroes.14.data",
        "hero currentLevel maxLevel currentXp rewardXP priceForPurchaseLevel priceTypeForPurchaseLevel newLevel rewardPower currentPower countCompletedQuests")]
    [InlineData("GET players/info", "master_quests.heroes.0.quests.0", "questID progress finalProgress isComplete")]
    [InlineData("GET players/info", "plantShop.plants.6", "id userID plantID name level equipped unlock position price priceUnlock upgradePrice")]
    [InlineData("GET players/info", "city.8", "type current_level price upgrade_time upgrade_time_left bonus brought upgrade_hard_pps status upgrade_requirements")]
    [InlineData("GET players/info", "dailyQuests", "newQuestsPriceInHard piggyBankCurrentKeys keysEach Quests Awards")]
    [InlineData("GET players/info", "dailyQuests.Quests.3", "id name progress max status reward")]
    [InlineData("GET players/info", "dailyQuests.Awards.1",
        "type uniqueItems soft hard commonCards rareCards epicCards blackMarketHeroTiles blackMarketSkinTiles piggyBankRequireKeys premiumPriceInHard gliderChance gliderReplacementInHard gliders")]
    [InlineData("GET players/info", "rewardsList.days.6", "day count name type")]
    [InlineData("GET players/info", "events.eventsList.2", "eventID start_date end_date start_day end_day figures")]
    [InlineData("GET players/info", "events.later.3", "eventID start_date end_date start_day end_day figures")]
    [InlineData("GET players/info", "events_tournament",
        "hero_rewards hero_progress hero_tournament_rewards tournament_progress hero_leaderboard_rewards leaderboard_progress leaderboard_rewards event_values")]
    [InlineData("GET players/info", "events_tournament.hero_progress.14",
        "id name type on_sale sale black_market_hero_tile soft_currency hard_currency active owned_for_tournament price_for_torunamenet price_type_for_tournament rewardStates progress")]
    [InlineData("GET players/info", "events_tournament.hero_rewards.74",
        "id eventID heroID from_placeI_in_the_league to_placeI_in_the_league qty max_qty rewardValue rewardType currencyID bonus")]
    [InlineData("GET players/info", "adventure", "id quests Awards checkAccountLevel")]
    [InlineData("GET players/info", "adventure.quests.24", "quest_id chapter checkpoint narrator progress progress_max status quest_rewards")]
    [InlineData("GET players/info", "adventure.checkAccountLevel", experience)]
    [InlineData("GET players/info", "formation.units.6", "typeOfActor typeOfCategory skin level quantity position price")]
    [InlineData("GET players/info", "shop.shop_items.0",
        "itemID type purchased date_select price currencyType value label_type label_content expires subitems")]
    [InlineData("GET players/heroes", "", "rotation heroes")]
    [
        InlineData("GET players/heroes", "heroes.14", "hero_ID sale hard_currency soft_currency black_market_hero_tile black_market_skin_tile owned maxGridCount storyQuest skins")
    ]
    [InlineData("GET players/heroes", "heroes.0.skins.0", "skinID sale hard_currency soft_currency black_market_hero_tile black_market_skin_tile owned")]
    [InlineData("POST players/tutorialProgress?tutorialProgress=1", "player_rewards.0.deck_info", "level cards requiredCards cards_won deck_type cards_list")]
    [InlineData("POST players/tutorialProgress?tutorialProgress=1", "player_rewards.0.deck_info.cards_list.0", card)]
    [InlineData("GET cards", "0", "itemID category rarity level quantity new attributes")]
    [InlineData("GET cards/get-items-equipped", "0", "userID hero_ID items")]
    [InlineData("GET cards/get-items-equipped", "0.items.0", "itemID level rarity attributes")]
    [InlineData("POST cards/upgrade?itemID=hot_pants", "", experience)]
    [InlineData("GET achievements", "achievements.11",
        "reward_id achievemnt_id max_stars current_stars current_progress current_max_progress rewardHard rewardXP claimed")]
    [InlineData("POST players/single?battleHistories=[]", "", "battle_statistic player_rewards")]
    [InlineData("POST decks/claimfree?freedeck=1", "0.items.0", card, "itemType itemID quantity")]
    [
        InlineData("GET players/profile", "", "userID nickname account_level account_xp ranking win_rate hero_own avatar_id league_level league_points clan_name clan_player_count clan_spins_completed points most_played achievements country_code")
    ]
    public async Task Answers_have_exactly_the_members_that_are_read(string request, string path, string members, string? orThese = null)
    {
        var player = await services.NewPlayer();
        if (request.StartsWith("GET cards") || request.StartsWith("POST cards"))
        {
            await player.Ask("POST players/tutorialProgress", ("tutorialProgress", 1));
            await player.Ask("POST cards/equip", ("heroID", "cop"), ("itemIDs", """["hot_pants"]"""), ("delete", 0));
        }
        var fields = request.Split('?').Skip(1).Select(field => (field.Split('=')[0], (object)field.Split('=')[1])).ToArray();
        var answer = request == "POST loginzqk" ? new Json { ["player_data"] = await player.LogIn() } : await player.Ask(request.Split('?')[0], fields);
        foreach (var step in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
            answer = int.TryParse(step, out var index) ? answer[Math.Min(index, answer.Count - 1)] : answer[step]; // some are fewer by now
        Assert.True(request.StartsWith("GET") || path != "" || answer.Remove("purse"));
        string[] Names(string names) => [.. names.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Order()];
        var read = answer.Keys.Order().ToArray();
        var known = orThese != null && read.Length == Names(orThese).Length ? Names(orThese) : Names(members);
        Found.Nothing(read.Except(known).Select(name => $"{request} tells {name}, which is new in {(path == "" ? "its answer" : path)}. If the game reads it, its name belongs into the list above this test")
            .Concat(known.Except(read).Select(name => $"{request} no longer tells {name} in {(path == "" ? "its answer" : path)}, and the game reads it")));
    }
}
