using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;

namespace Ruckus.Tests;

/// <summary>All pages of the town, found by themselves, with real services behind them.</summary>
public sealed partial class EveryPageTests(LocalServices services) : TownVisit(services), IClassFixture<LocalServices>
{
    /// <summary>Texts that may say 0 to who has reached the last level of everything.</summary>
    static readonly string[] counts = [];

    static IEnumerable<Type> Pages =>
        typeof(HubPage).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(HubPage)) && !type.IsAbstract && type.GetConstructor([]) is not null);

    /// <summary>A list that is added to, a listener that is there twice, a page that still shows yesterday.</summary>
    [Fact]
    public void Whoever_comes_to_a_page_again_sees_what_he_has_seen()
    {
        List<string> more = [];
        foreach (var type in Pages)
        {
            Begin();
            Build();
            PHPCommunicator.StandIn = (_, _) => null;
            var unanswered = Open(type, 5);
            if (unanswered.Below<Spinner>().Any(one => one.IsActiveInScene))
                more.Add($"{type.Name} waits for ever when nobody answers: whatever is awaited can fail, and another try is offered");
            unanswered.Close();
            PHPCommunicator.StandIn = null;
            TakeAll(type);
            Meet();
            PlayElsewhere();
            LogIn();
            var net = new SceneObject("net");
            net.Add(new FriendsManager()).readFriends();
            var online = net.Add(new PlayersOnlineManager());
            var begun = services.Backend.Now;
            Pass(begun.Date.AddDays(1).AddMinutes(-1) - begun);
            var visits = Enumerable.Range(0, 4).Select(visit =>
            {
                if (visit == 3)
                    unanswered.DestroyNow();
                var page = Open(type, visit == 1 ? 0.5f : 2);
                if (visit == 1)
                {
                    online.ReceivedOnlinePlayers([new() { playerID = friend!.Id, heroName = $"Player{friend.Id}", status = LobbyPlayerInfo.Status.Pregame }]);
                    Pass(TimeSpan.FromMinutes(2)); // his machine sleeps
                    World.Run(2);
                }
                var seen = string.Join(", ", page.Below<Label>().Where(label => label.IsActiveInScene && label.Above<Countdown>() is null).Select(label => label.Text.Split('\n')[0]));
                page.Close();
                World.Run(0.5);
                return seen;
            }).ToList();
            Pass(begun - services.Backend.Now);
            if (visits[3] != visits[2])
                more.Add($"{type.Name} shows {visits[2]}\nto who has been there before, and to who comes for the first time {visits[3]}\nPages are made once and stay: what its constructor fills in is as it was then. Refresh() comes each time");
            if (visits[2] != visits[1])
                more.Add($"{type.Name} shows {visits[1]}\nwhen a midnight has passed and a friend has come meanwhile, and the next time {visits[2]}\nIs there something twice? Or has the page to ask again when its time is over, as by new Countdown(seconds, Refresh), or as soon as it hears of people, as FriendListUI does?");
        }
        Found.Nothing(more);

        void Pass(TimeSpan time)
        {
            services.Pass(time);
            Clock.Utc = services.Backend.Now;
        }

        static HubPage Open(Type type, float seconds)
        {
            var page = (HubPage)typeof(GuiOrganize).GetMethod(nameof(GuiOrganize.Open))!.MakeGenericMethod(type).Invoke(null, null)!;
            World.Run(seconds);
            return page;
        }
    }

    /// <summary>What this page gives once a day he has had.</summary>
    void TakeAll(Type page)
    {
        var code = page.GetNestedTypes(BindingFlags.NonPublic).Append(page).SelectMany(Instruction.Of).Select(one => (one.Operand as ConstructorInfo)?.DeclaringType).ToHashSet();
        foreach (var request in ContractTests.Requests.Where(code.Contains).Select(ContractTests.NameOf).Where(name => name.StartsWith("POST") && AtOnceTests.FieldsOf(name) == ""))
            player.Send(request).Wait();
        services.Set(player, account => account.Today.Quests.ForEach(quest => quest.IsClaimed = true)).Wait(); // midnight would pay him
    }

    Player? friend, stranger;

    /// <summary>He has a friend, has asked somebody to be another one, and has a past.</summary>
    void Meet()
    {
        (friend, stranger) = (friend ?? services.NewPlayer().Result, stranger ?? services.NewPlayer().Result); // in no clan
        foreach (var (one, other) in new[] { (friend, player), (player, friend), (player, stranger) })
            one.Ask($"POST {AskForFriendship.Name}", (nameof(AskForFriendship.toUserID), other.Id)).Wait();
        services.Set(player, account => account.History = [.. new[] { "unfinished", "win", "lose" }.Select(status => new PastMatch { Status = status, Kills = status == "unfinished" ? 0 : 7 })]).Wait();
    }

    /// <summary>After it comes no next one.</summary>
    void Rise()
    {
        var items = Json.Parse(Documents.BuiltIn("items.json"))["items"].ToDictionary(item => item["itemID"].Text, item => item["rarity"].Text);
        services.Set(player, account =>
        {
            (account.League, account.TopLeague, account.LeaguePoints, account.Xp) = (LeagueUtils.Count, LeagueUtils.Count, 100_000, 100_000_000);
            foreach (var (id, card) in account.Cards)
                card.Level = items[id].ToLowerInvariant() switch { "common" => 10, "rare" => 8, _ => 6 };
            foreach (var one in account.Heroes.Values)
                one.Mastery = Json.Parse(Documents.BuiltIn("economy.json"))["mastery"]["maxLevel"].Int;
        }).Wait();
        LogIn();
        foreach (var page in World.Roots.OfType<HubCanvas>().SelectMany(canvas => canvas.Children.OfType<HubPage>()).ToArray())
            page.DestroyNow(); // they are made when he first comes there
    }

    /// <summary>What he can't pay isn't offered.</summary>
    void SpendAll() => services.Set(player, account => account.Purse.Clear()).Wait();

    /// <summary>His figures aren't those that the last page has shown.</summary>
    void PlayElsewhere() => services.Set(player, account => (account.LeaguePoints, account.Xp) = (account.LeaguePoints - 1, account.Xp + 1)).Wait();

    void OfferRewards() => services.Set(player, account => account.Today.Quests.ForEach(quest => quest.IsClaimed = false)).Wait();

    /// <summary>
    /// Whoever has everything and whoever has just come press what they see, in the town and on all pages. Whatever brings a list is pressed again with each
    /// of its first entries alone, and with so many that only scrolling leads to the last one. They read nothing that was meant for the program, what they
    /// press is what opens, the services grant what a page offers to each rank, and no more of it than that, and a page that stays says afterwards what it says
    /// to who opens it then. What they refuse leaves it as it was, and can be asked for again. Nothing goes wrong behind it.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Each_page_is_for_everybody(bool isRich)
    {
        const int alike = 8, entries = 3, many = 30, often = 12;
        const string clan = "Many", yes = "yes";
        var (deepest, since) = (isRich ? 3 : 2, Clock.Real);
        List<Player> members = [];
        List<(string Name, (string Name, object Value)[] Fields)> granted = []; // by the last press
        List<(Element Place, string Text)> offered = []; // before the services refuse
        var (refuses, refused) = (false, ""); // whether they do, and what they were asked for
        Dictionary<string, string> wrong = [], atOnce = [], afterQuestion = []; // the last two by what is asked of the services
        var (at, who, entry, hasMore, isAsked, hasDealt, hasDealtBefore) = ("", isRich ? "who has everything, and each switch of his settings turned round" : "a newcomer without money", -1, false, false, false, false);
        if (!isRich)
        {
            Begin(isRich: false);
            SpendAll();
            LogIn(keys: 0);
        }
        else
        {
            Meet();
            Settings.ChooseAll(-20);
            OfferRewards();
            LogIn(keys: 6); // with those of two quests the chest is full
        }
        Build();
        PHPCommunicator.StandIn = Answer;
        new SceneObject("friends").Add(new FriendsManager()).readFriends();
        CardsParamsCalculator.LoadEquippedItems();
        Log.Written += Hear;
        try
        {
            HashSet<(MethodInfo, string)> pressed = [];
            List<(Type? Page, string[] Buttons, int Entry)> lists = [];
            Queue<(Type? Page, string[] Buttons, int Entry)> cut = [], questions = [], ways = new(Pages.Prepend(null).Select(page => (page, Array.Empty<string>(), -1)));
            Walk(ways);
            if (isRich)
            {
                Walk(cut);
                OpenWithLongLists(lists);
                LogIn();
                Walk(questions); // what is asked about changes much
                var known = pressed.ToArray();
                foreach (var rank in Enum.GetValues<ClanMemberStatus>())
                {
                    who = $"{rank} of a clan";
                    pressed = [.. known];
                    questions.Enqueue((typeof(ClanPanelUI), [], -1));
                    Walk(questions, () => Join(rank));
                }
                who = "who has reached the last level of everything";
                Rise();
                foreach (var page in Pages.Prepend(null))
                {
                    Go((page, [], -1), "");
                    foreach (var label in Seen.OfType<Label>().Where(label => label is { Key: not null, Values: [var only] } && $"{only}" == "0" && label.Text.Contains('0') && !counts.Contains(label.Key)))
                        wrong.TryAdd($"he reads \"{label.Text}\". If that tells what is missing to the next level, show it only to those who have one; if it counts something else, {label.Key} stands in EveryPageTests.counts", at);
                    Leave();
                }
            }

            void Walk(Queue<(Type? Page, string[] Buttons, int Entry)> ways, Action? prepare = null)
            {
                while (ways.TryDequeue(out var way))
                {
                    entry = way.Entry;
                    prepare?.Invoke();
                    hasDealtBefore = hasDealt = false;
                    services.Pass(TimeSpan.FromSeconds(Clock.Real - since));
                    (Clock.Utc, since) = (services.Backend.Now, Clock.Real);
                    // What a newcomer presses second isn't refused: it shows him lists without entries.
                    Go(way, entry < 0 ? "" : $", entry {entry + 1} of each list alone", entry < 0 && (isRich || way.Buttons.Length < deepest) ? Refuse : null);
                    if (refused != "")
                        AskOnceMore(way);
                    if (entry < 0 && (hasMore || way.Buttons.Length == 0))
                        lists.Add(way);
                    if (isRich && hasMore && entry + 1 < entries)
                        cut.Enqueue(way with { Entry = entry + 1 });
                    if (entry < 0 && isAsked)
                        questions.Enqueue((way.Page, [.. way.Buttons, yes], -1));
                    if (entry < 0 && way.Buttons.Length < deepest && way.Buttons is not [.., yes])
                        foreach (var same in Buttons().GroupBy(one => (one.Clicked!.Method, Kind(one.Name))))
                            if (same.Key.Item2 != yes && pressed.Count(one => one.Item1 == same.Key.Method) < alike && pressed.Add(same.Key))
                                foreach (var name in new[] { same.First().Name, same.Last().Name }.Distinct())
                                    ways.Enqueue((way.Page, [.. way.Buttons, name], -1));
                    if (isRich && hasDealt && !hasDealtBefore && entry < 0 && way.Buttons.Length > 0)
                    {
                        OpenAnew(way);
                        Meet(); // he may have parted from his friend
                    }
                    Leave();
                }
            }
        }
        finally
        {
            Log.Written -= Hear;
            PHPCommunicator.StandIn = null;
        }
        foreach (var (deed, place) in atOnce)
            if (afterQuestion.TryGetValue(deed, out var other))
                wrong.TryAdd($"one press does what he is asked about first elsewhere ({other}): {deed}. Ask him here too whether he means it", place);
        Found.Nothing(wrong.Select(one => $"{one.Value}: {one.Key}"));

        void Go((Type? Page, string[] Buttons, int Entry) way, string how, Action? beforeLast = null)
        {
            at = $"{way.Page?.Name ?? "The town"}, {who}{how}";
            GuiOrganize.instance!.restartUI();
            Press("", () =>
            {
                if (way.Page is not null)
                    typeof(GuiOrganize).GetMethod(nameof(GuiOrganize.Open))!.MakeGenericMethod(way.Page).Invoke(null, null);
            }, isNew: way.Buttons.Length == 0);
            foreach (var (place, name) in way.Buttons.Index())
                if (Buttons().Where(one => one.Name == name).ToList() is [var first, ..] same && (name == yes ? same[^1] : first) is var button)
                {
                    at += $" > {name}";
                    if (place == way.Buttons.Length - 1)
                        beforeLast?.Invoke();
                    Press(name, button.Clicked!, isNew: place == way.Buttons.Length - 1);
                }
        }

        void Refuse() => (refuses, offered) = (true, Offered());

        // What the page said and offered before is there again, and now they grant it.
        void AskOnceMore((Type? Page, string[] Buttons, int Entry) way)
        {
            World.Run(2); // until all is at rest
            var (place, request, now) = (at, refused, Offered().ConvertAll(one => one.Text));
            // What has closed, such as a card, can be opened again.
            var gone = offered.Where(one => one.Place != null && one.Place.IsSeen && !now.Remove(one.Text)).Select(one => one.Text).ToList();
            Leave();
            Go(way, "");
            if (refused != "")
                gone.Add(way.Buttons[^1]);
            if (gone.Count > 0)
                wrong.TryAdd($"the services refuse {request}, and \"{string.Join("\", \"", gone.Distinct())}\" can't be seen or pressed any more all the same. Change it when the answer is there, or take it back with book or failed of the {nameof(Deal)}", place);
            refused = "";
        }

        // But for what tells of a refusal, and what changes by itself, as times do and figures that count.
        static List<(Element Place, string Text)> Offered() =>
        [
            .. Seen.OfType<Label>().Where(label => label.Text.Any(char.IsLetter) && !Time().IsMatch(label.Text) && !label.Text.EndsWith(" ago") && !Above(label).Any(one => one is HoverDescriptionSystem or MessageBox or SliderBanner or Countdown))
                .Select(label => (Above(label).Last(), label.Text)),
            .. Buttons().Where(one => one.Above<MessageBox>() is null).Select(one => (Above(one).Last(), one.Name)),
        ];

        // With itself, up to the page or card.
        static IEnumerable<Element> Above(Element one) => one.Parent is null or Canvas ? [one] : Above(one.Parent).Prepend(one);

        // In the same way, but for the last press.
        void OpenAnew((Type? Page, string[] Buttons, int Entry) way)
        {
            var (place, stays, ends, asked) = (at, Texts(), Ends(), granted.ToList());
            Leave();
            ReadAccount();
            hasDealt = false;
            Go(way with { Buttons = way.Buttons[..^1] }, "");
            var (anew, endsAnew) = (Texts(), Ends());
            var isSame = stays[""].SequenceEqual(anew[""]); // other words are another thing, which the press has led on to
            if (isSame && !hasDealt && !Buttons().Any(one => one.Name == way.Buttons[^1]))
                AskAgain(asked, place);
            PressAgain(way.Buttons[^1]);
            if (hasDealt || hasDealtBefore || !isSame)
                return;
            foreach (var (old, now) in ends.Zip(endsAnew).Where(one => Math.Abs(one.First.At - one.Second.At) > 60))
                wrong.TryAdd($"the page still counts down from {old.Text} then, and whoever logs in anew sees {now.Text}. Let the answer tell when it is over for the services", place);
            // Lists may be in another order.
            foreach (var (old, now) in stays.Where(one => one.Count() == anew[one.Key].Count()).SelectMany(one => one.Zip(anew[one.Key])).Where(one => one.First != one.Second))
                wrong.TryAdd($"the page still says \"{old}\" then, and whoever logs in anew reads \"{now}\" there. What a press can change is asked for again after it, not once when the page opens, or the answer tells it", place);
        }

        // As with a new log-in: what his program has only supposed is forgotten.
        void ReadAccount()
        {
            var login = new PlayerLoginData();
            Records.ReadOver(login.player_data, player.Record().Result);
            AccountUserLoginData.Instance.RefreshUserData(login, withEvent: false);
            World.Only<CityConstructor>()!.setConstructor(Records.Read<List<CityBuilding>>(player.LogIn().Result["city"]).Select(CityBuildingInfo.Read));
            GameVars.PHP_TOKEN = player.Token;
        }

        // As a program would that isn't ours: what the page no longer offers is refused, or changes nothing.
        void AskAgain(List<(string Name, (string Name, object Value)[] Fields)> asked, string place)
        {
            foreach (var (name, fields) in asked)
            {
                var before = Stored();
                Send(name, [.. fields.Select(field => field.Name == "deal" ? field with { Value = Guid.NewGuid() } : field)]).Wait();
                if (Ledger.Changes(before, Stored()).Take(5).ToList() is [_, ..] changes)
                    wrong.TryAdd($"the page doesn't offer this again, and whoever asks for it all the same is granted it: {(name == "" ? fields.First(field => field.Name == "RequestName").Value : name)} changes {string.Join(", ", changes)}. Let the services refuse it, or the page offer it as long as they grant it", place);
            }

            string Stored() => services.Read(async read => (await read.Account(player.Id)).Write()).Result;
        }

        // What comes so often a day is offered as often as it is granted, and no more.
        void PressAgain(string button)
        {
            (hasDealt, var hadDealt) = (true, hasDealt);
            for (var times = 1; times < often && hasDealt && button != yes && Buttons().FirstOrDefault(one => one.Name == button) is { } again; times++)
            {
                hasDealt = false;
                Press(button, again.Clicked!, isNew: false);
                World.Run(1);
            }
            hasDealt = hadDealt;
        }

        // When what is counted down there is over.
        static (double At, string Text)[] Ends() => [.. Seen.OfType<NumberLabel>().Where(label => Time().IsMatch(label.Text)).Select(label => (Clock.Real + label.Value, label.Text)).Order()];

        // Those without numbers, and all others by their place and what stands around their numbers.
        static ILookup<string, string> Texts()
        {
            World.Run(2); // until all is at rest
            return Seen.OfType<Label>().Where(label => label.Above<Countdown>() is null && !Time().IsMatch(label.Text)).OrderBy(label => label.Text, StringComparer.Ordinal)
                .ToLookup(label => label.Text.Any(char.IsDigit) ? $"{Place(label)} {string.Concat(label.Text.Where(letter => !char.IsDigit(letter)))}" : "", label => label.Text);

            static string Place(Element? one) => one is null ? "" : $"{Place(one.Parent)}/{one.Name}";
        }

        // With one of each rank beside him.
        void Join(ClanMemberStatus rank)
        {
            var ranks = Enum.GetValues<ClanMemberStatus>();
            if (members.Count == 0)
                members = [player, .. ranks.Select(_ => services.NewPlayer().Result)];
            services.Change(async change =>
            {
                foreach (var one in members)
                    (await change.Account(one.Id)).Clan = clan;
                (await change.Clan(clan))!.Members = [.. members.Zip([rank, .. ranks], (one, its) => new Member { Id = one.Id, Role = its })];
            }).Wait();
            AccountUserLoginData.Instance._clanID = clan;
        }

        void OpenWithLongLists(IEnumerable<(Type?, string[], int)> ways)
        {
            entry = many;
            ReadRecord();
            foreach (var way in ways)
                Look(way, "");
            player.Ask("POST clan/create", ("clanName", "Many")).Wait();
            ReadRecord();
            Look((typeof(ClanPanelUI), [], many), " in a clan"); // with its members

            void ReadRecord()
            {
                var login = new PlayerLoginData();
                Records.ReadOver(login.player_data, Cut(player.Record().Result));
                AccountUserLoginData.Instance.RefreshUserData(login, withEvent: false);
            }

            void Look((Type?, string[], int) way, string where)
            {
                Go(way, $"{where}, {many} entries in each list");
                if (Unreachable() is not null)
                    World.Run(1); // some things slide in
                if (Unreachable() is { } row)
                    wrong.TryAdd($"{row}. A list that can be long belongs into a {nameof(Scroll)} whose content is as high as all its rows", at);
                entry = -1;
                Leave();
                entry = many;
            }
        }

        static string? Unreachable() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).Where(label => label.IsActiveInScene && label.Text != "")
            .Select(label => (PanelTests.Fault(label) ?? (IsBeyond(label) ? "is further down than its list can be scrolled" : null)) is { } fault ? $"\"{label.Text.Split('\n')[0]}\" {fault}" : null)
            .FirstOrDefault(fault => fault is not null);

        static bool IsBeyond(Label label)
        {
            if (label.Above<Scroll>() is not { IsVertical: true, Content: var content })
                return false;
            var (corners, ends) = (new Vector2[4], new Vector2[4]);
            label.Corners(corners);
            content.Corners(ends);
            return corners.Min(corner => corner.Y) < ends.Min(end => end.Y) - 1 || corners.Max(corner => corner.Y) > ends.Max(end => end.Y) + 1;
        }

        void Hear(string message, string stack, LogKind kind)
        {
            if (kind != LogKind.Info && entry != many) // no real list has an entry twice
                wrong.TryAdd($"{message} {stack.Split('\n').FirstOrDefault(line => line.Contains("Ruckus."), "").Trim()}", at);
        }

        static IEnumerable<Element> Buttons() => Seen.Where(one => one is { Clicked: not null, Name: not ("" or "back" or "quit") } and not Control { IsReady: false });

        // "tile cop" and "tile ninja" do the same: the first and the last one of a list are enough.
        static string Kind(string name) => string.Join(' ', PressTests.Words(name).Where(word => !char.IsDigit(word[0]) && KindOf(word) is null));

        void Press(string button, Action press, bool isNew)
        {
            var before = isNew && button != "" ? Seen.ToHashSet() : [];
            hasMore = false;
            (hasDealtBefore, hasDealt) = (hasDealtBefore || hasDealt, false);
            granted.Clear();
            try
            {
                press();
            }
            catch (Exception error)
            {
                Hear($"{error.GetBaseException().GetType().Name}, {error.GetBaseException().Message}", error.GetBaseException().StackTrace ?? "", LogKind.Exception);
            }
            if (button != "" && granted is [var deed, ..] && deed.Fields.All(field => field.Name != Sum.Field || $"{field.Value}".StartsWith('0'))) // about money he is asked once
                (button == yes ? afterQuestion : atOnce).TryAdd($"{deed.Name} {string.Join(' ', deed.Fields.Where(field => field.Name is not ("deal" or Sum.Field)))}", at);
            World.Run(0.05);
            refuses = false;
            isAsked = isNew && button != "" && Seen.Any(one => one.Name == yes && !before.Contains(one));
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
            foreach (var left in World.Roots.OfType<HubCanvas>().SelectMany(canvas => canvas.Children).Where(one => one is MessageBoxRich or Drawer).ToArray())
                left.Destroy(); // the next way would meet it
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

        // Older requests have their name in a field.
        Task<(int Status, string Text)> Send(string name, (string, object)[] fields) =>
            name == "" ? services.Send("POST index2.php", player.Token, fields) : player.Send(name, fields);

        string? Answer(string request, Dictionary<string, object?> fields)
        {
            var given = fields.Select(field => (field.Key, field.Value ?? "")).ToArray();
            var name = fields.ContainsKey("RequestName") ? "" : services.Backend.RequestNames.First(known => known.EndsWith($" {request.TrimStart('/')}"));
            if (fields.ContainsKey("deal") || name.StartsWith("POST") || name == "" && !request.StartsWith("get"))
            {
                if (refuses && Seen.OfType<HubPage>().All(page => offered.Exists(one => one.Place == page))) // a page that has just opened asks for more than was pressed
                {
                    refused = request;
                    return null;
                }
                if (refused == request)
                    refused = "";
            }
            var (status, text) = Send(name, given).Result;
            if (status != 200 && !text.Contains("real money"))
                wrong.TryAdd($"the services refuse what he is offered here, {request}, by {text}. Let the page ask for the same as they do, and offer nothing else", at);
            if (status == 200 && (fields.ContainsKey("deal") || name.StartsWith("POST")))
            {
                hasDealt = true;
                granted.Add((name, given));
            }
            return status != 200 ? null : text.StartsWith('[') || text.StartsWith('{') ? $"{Cut(Json.Parse(text))}" : text;
        }

        Json Cut(Json value)
        {
            if (value.IsArray && entry == many && value.Count > 0 && value[0].IsObject)
            {
                var known = value.Select(Cut).ToList();
                return Json.Array([.. Enumerable.Range(0, Math.Max(many, known.Count)).Select(place => known[place % known.Count])]);
            }
            if (value.IsArray)
            {
                var isList = value.Count > 1 && value[0].IsObject;
                hasMore |= isList && value.Count > entry + 1;
                return Json.Array([.. (isList && entry is >= 0 and < many ? [value[entry % value.Count]] : value).Select(Cut)]);
            }
            if (value.Text.StartsWith("!#")) // an older list
                return FormText.Coded($"{Cut(Json.Parse(CityConstructor.Restored(value.Text)))}");
            foreach (var name in value.Keys.Where(name => entry != many || name != nameof(Shop_Items.subitems)).ToArray()) // an offer holds four things
                value[name] = Cut(value[name]);
            return value;
        }
    }

    [GeneratedRegex(@"\d:\d\d")]
    private static partial Regex Time();

    [GeneratedRegex(@"(?<=\w:? )-\d|-\d+ \w|\bnull\b|\bNaN\b|\{\d|∞|\$\$|System\.|[a-z]_[a-z]|Ruckus\.")]
    private static partial Regex NotForPlayers();
}
