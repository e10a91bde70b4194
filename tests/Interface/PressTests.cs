using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What each button on the gallery's pages asks of the services and the lobby, what it costs, and which page of the town it opens.
/// One that asks for its neighbour's thing is seen nowhere else.
/// </summary>
public sealed class PressTests : InWorld
{
    /// <summary>What buttons are called after, by kinds: who presses one of them doesn't want another.</summary>
    internal static readonly string[][] Things =
    [
        [.. GameVars.AllHeroes.Select(hero => $"{hero}")], Enum.GetNames<CityConstructor.BuildingType>(),
        [.. Json.Parse(Documents.BuiltIn("items.json"))["items"].Select(item => item["itemID"].Text)],
        [.. Json.Parse(Documents.BuiltIn("plants.json"))["plants"].Select(plant => plant["name"].Text)],
    ];

    internal static string[] Words(string text) => text.Split([' ', '=', '[', ']', ',', ':'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What has to be pressed one after the other until something is asked for, on whichever page it stands.</summary>
    static readonly string[][] ways = [["role of Zed", "Guest of honour", "save role"], [TownVisit.LaterPlants[0].Name, "unlock plant", $"place of {TownVisit.FirstPlants[0].Name}"]];

    [Fact]
    public void Each_button_asks_for_its_own_thing()
    {
        List<(string Page, string Line)> told = [];
        List<string> wrong = [];
        Player().Do(() =>
        {
            var hand = new Hand();
            foreach (var page in Gallery.Pages.Where(page => !page.Name.StartsWith("Old"))) // those are for developers
                told.AddRange(hand.PressAll(page).Select(line => (page.Name, line)));
            wrong.AddRange(hand.Wrong);
        });
        Found.Nothing(wrong);
        Ledger.Compare("Presses", told, nameof(PressTests), thing: line => line[..line.IndexOf(": ", StringComparison.Ordinal)], there: Gallery.Pages.Select(page => page.Name));
    }

    /// <summary>The own number and the other one's are both players': swapped, they would be sent as readily.</summary>
    [Fact]
    public void The_lobby_hears_who_wants_what_of_whom()
    {
        List<string> said = [];
        Player().Do(() =>
        {
            var (client, account) = (ClientNetworkManagerNew.Instance!, AccountUserLoginData.Instance);
            account.playerID = GameVars.playerID = 77;
            (account.account_level, account.leagueLevel, account.Record.league_level) = (12, 3, 4);
            Link.Saying += (_, message, values) => said.Add($"{message} {string.Join(' ', values.Select(Plain))}");
            client.SendPrivateChat(7, "hello");
            client.RequestPlayerToPlay(7);
            client.SendExtraInfo(7, ["77", "cop"]);
            client.SendRanekedGameRequestWithFriend(GameModeType.casual, new() { playerID = 7, leagueLevel = 6 });
            client.lobbyCommunicator.SendRankedGameRequest(GameRoomType.RoomType.liveArena, GameModeType.competitive);
            client.SendTournamentRequest();
            client.SendTournamentInviteAnswer(true);
        });
        Assert.Equal(
        [
            "sendPrivateChat 77 7 hello", "RequestPlayerToPlay 77 7", "ReceiveExtraInfo 7 [77 cop] True",
            "RankedGameRequestGrouped [77 7] 5 liveArena casual 12", "receivePlayerStatus 1 Search", "RankedGameRequest 77 3 liveArena competitive 12",
            "TournamentApplicationRequest 77 liveArena", "AcceptTournamentInvite 77 True",
        ], said);
    }

    /// <summary>His lobby is there, and says nothing.</summary>
    static Peer Player()
    {
        var wire = new Wire();
        var player = wire.Add("player", () =>
        {
            Documents.Add();
            Ledger.Add();
            Ledger.AddKeys();
            LoadVars.loadVars();
            PictureBook.Open();
            BitStreamCodecHelper.BitStreamCodecInit();
            Link.Host(Lobby.Port).Hears = _ => false;
            PHPCommunicator.StandIn = (_, _) => null;
            var client = ClientNetworkManagerNew.Make();
            (client.lobbyCommunicator.lobbyIP, client.lobbyCommunicator.customLobby) = ("localhost", true);
            client.connectToLobby();
            GameVars.allJsons = "{}"; // nothing is awaited from there
        });
        wire.Run(1);
        return player;
    }

    static string Plain(object? value) => value is Array list ? $"[{string.Join(' ', list.Cast<object>())}]" : value is "" ? "\"\"" : $"{value}";

    static string[] FiguresOf(string text) => [.. Regex.Matches(text, "[0-9]+").Select(one => one.Value)];

    /// <summary>One of the options of a list, and the figures that it names.</summary>
    sealed class Entry : Element
    {
        public Entry(DropDown list, int index) => (List, Index, Clicked) = (list, index, () => list.Selected = index);
        public DropDown List { get; }
        public int Index { get; }
        public string[] Figures => FiguresOf(List.Options[Index]);
    }

    /// <summary>Opens a page anew for each of its buttons, and notes what the press has caused.</summary>
    sealed class Hand
    {
        /// <summary>When so many buttons that do the same have asked for nothing, such as flags to choose from, their neighbours won't either.</summary>
        const int enough = 4;

        readonly GuiOrganize hub;
        readonly Canvas town;
        readonly Gallery gallery;
        readonly BasePanel square = new("square");
        readonly HashSet<SceneObject> lasting;
        readonly Action putBack;
        readonly List<string> asked = [];

        bool isPressing, hasDealt, isRefused, isInvented;

        /// <summary>What happens until the services say no.</summary>
        Action? refuse;
        string shown = "";

        /// <summary>What he had when the services had been asked, and hadn't answered yet.</summary>
        int[]? before;

        /// <summary>Buttons that say another price than they take.</summary>
        public List<string> Wrong { get; } = [];

        public Hand()
        {
            hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = mode => Note("play", [$"{mode}"]) });
            town = World.Roots.OfType<HubCanvas>().Single();
            town.Put(square);
            World.Run(0.5);
            gallery = new();
            AccountUserLoginData.IfAny?.Object.DestroyNow();
            putBack = Settings.Keep();
            lasting = [.. World.Roots, .. town.Children.Where(one => one is not HubPage), .. gallery.Children];
            PHPCommunicator.StandIn = Answer;
            Link.Saying += (_, message, values) => Note($"lobby {message}", values.Select(Plain));
        }

        /// <summary>Also those that come with the first press.</summary>
        public List<string> PressAll(Page page)
        {
            List<string> told = [];
            Dictionary<object, int> idle = [];
            Dictionary<object, string[]> deals = [];
            HashSet<string> asking = [];
            Open(page);
            var known = Buttons();
            foreach (var (name, button) in known.ToArray())
                if (IsWorthIt(button))
                {
                    Open(page);
                    Press(name, name);
                    foreach (var (next, further) in Buttons())
                        if (known.TryAdd(next, further) && IsWorthIt(further))
                        {
                            Open(page);
                            Click(Buttons()[name]);
                            Press(next, $"{name} > {next}");
                        }
                }
            foreach (var way in ways.Where(way => known.ContainsKey(way[0])))
            {
                Open(page);
                for (var last = 0; last < way.Length; last++)
                    Press(way[last], string.Join(" > ", way[..(last + 1)]));
            }
            foreach (var way in deals.Values)
                Refuse(page, way, asking);
            return told;

            static object Deed(Element button) => (object?)(button is Entry entry ? entry.List.Changed : (Delegate?)button.Clicked)?.Method ?? button.GetType();
            bool IsWorthIt(Element button) => idle.GetValueOrDefault(Deed(button)) < enough;

            void Press(string name, string way)
            {
                if (!Buttons().TryGetValue(name, out var button))
                    return;
                var (purse, says) = (Purse(), ShownPriceTests.PriceOn(button).ToArray());
                asked.Clear();
                before = null;
                isPressing = true;
                var question = Click(button);
                way += question is null ? "" : ", yes";
                isPressing = false;
                if (asked.Count == 0)
                    idle[Deed(button)] = idle.GetValueOrDefault(Deed(button)) + 1;
                else if (!town.Children.Any(one => one is HubPage { IsActive: true }))
                    asking.Add(name); // and stays here
                asked.AddRange(town.Children.Where(one => one is HubPage { IsActive: true }).Select(one => $"opens {one.Name}"));
                asked.AddRange((before ?? Purse()).Zip(purse, Currencies.All).Where(one => one.First != one.Second).Select(one => $"{one.First - one.Second} {one.Third}"));
                Wrong.AddRange((before ?? Purse()).Zip(purse, Currencies.All).Where(one => one.First < one.Second && !says.Contains(one.Second - one.First))
                    .Select(one => $"{page.Name}, {way}: the button says {(says.Length == 0 ? "no price" : string.Join(", ", says))}, and {one.Second - one.First} {one.Third} are taken. "
                        + "The price stands on the button itself, also if a question names it: a PriceButton has it"));
                if (asked.Count > 0)
                    told.Add($"{way}: {string.Join(" + ", asked)}{(question is null ? "" : $", asked \"{question}\"")}");
                Wrong.AddRange(Things.Select(kind => (Pressed: kind.Intersect(Words(way)), Asked: kind.Intersect(asked.SelectMany(Words))))
                    .Where(one => one.Pressed.Any() && one.Asked.Any() && !one.Pressed.Intersect(one.Asked).Any())
                    .Select(one => $"{page.Name}, {way}: whoever presses {string.Join(" and ", one.Pressed)} gets {string.Join(" and ", one.Asked)} ({string.Join(" + ", asked)})"));
                if (button is Entry { Figures: { Length: > 0 } figures } && asked.SelectMany(FiguresOf).ToArray() is { Length: > 0 } sent && !figures.Intersect(sent).Any())
                    Wrong.Add($"{page.Name}, {way}: whoever chooses {string.Join(", ", figures)} gets {string.Join(", ", sent)} ({string.Join(" + ", asked)}). A list counts its entries from 0: send what the entry says");
                if (before is not null && hasDealt)
                    deals.TryAdd(Deed(button), way.Replace(", yes", "").Split(" > "));
            }
        }

        /// <summary>
        /// What the services refuse leaves the page as it was. And whatever else he has pressed until they answered, nothing that has waited for them may go on as if
        /// they had agreed.
        /// </summary>
        void Refuse(Page page, string[] way, HashSet<string> asking)
        {
            var (follows, gone) = Press(_ => false);
            if (gone.Length > 0)
                Wrong.Add($"{page.Name}, {string.Join(" > ", way)}: the services refuse it, and \"{string.Join("\", \"", gone)}\" can't be seen or pressed any more all the same. Change it when the answer is there, or take it back with book or failed of the Deal");
            if (asking.All(name => name == way[^1]))
                return;
            var further = Press(name => name != way[^1] && asking.Contains(name)).Follows.Except(follows).ToList();
            if (further.Count > 0)
                Wrong.Add($"{page.Name}, {string.Join(" > ", way)}: until the services answer he presses other buttons. Then they refuse, and one of these goes on all the same: {string.Join(" + ", further)}. "
                    + "What waits for an answer is done when it was a yes, and forgotten when it wasn't");

            (string[] Follows, string[] Gone) Press(Predicate<string> isPressed)
            {
                Open(page);
                foreach (var name in way[..^1])
                    Click(Buttons()[name]);
                var (last, open, words) = (Buttons()[way[^1]], Array.Empty<Element>(), Words().ToArray());
                refuse = () =>
                {
                    foreach (var (name, other) in Buttons())
                        if (isPressed(name))
                            other.Clicked?.Invoke();
                    World.Run(0.3);
                    asked.Clear();
                    open = Pages();
                };
                isPressing = true;
                Click(last);
                World.Run(1); // until figures have counted back
                (isPressing, isRefused, refuse) = (false, false, null);
                asked.AddRange(Pages().Except(open).Select(one => $"opens {one.Name}"));
                var now = last.IsActiveInScene ? Words() : words;
                return ([.. asked], [.. words.Except(now)]);
            }

            // But for what tells of the refusal.
            IEnumerable<string> Words() => Buttons().Keys.Select(name => $"button {name}").Concat(gallery.Below<Label>().Where(label => label.IsActiveInScene && label.Above<HoverDescriptionSystem>() is null && label.Above<MessageBox>() is null
                && label.Above<CurrencyPanelUI>() is null && label.Above<Countdown>() is null).Select(label => label.Text));

            Element[] Pages() => [.. town.Children.Where(one => one is HubPage { IsActive: true })];
        }

        /// <summary>The first request is granted. What follows is asked for in vain, as in the gallery, and so are the older forms, each of which wants another answer.</summary>
        string? Answer(string request, Dictionary<string, object?> fields)
        {
            Note(request, fields.Where(field => field.Key is not ("deal" or Sum.Field or "RequestName")).Select(field => $"{field.Key}={Plain(field.Value)}"));
            if (refuse is not null)
            {
                if (!isRefused)
                {
                    isRefused = true;
                    refuse();
                }
                return null;
            }
            if (!isPressing || asked.Count > 1 || fields.ContainsKey("RequestName"))
                return null;
            (before, hasDealt) = (Purse(), fields.ContainsKey("deal"));
            var known = Ledger.Answer(request);
            isInvented = known is null;
            return known ?? "{}";
        }

        void Note(string what, IEnumerable<string> values)
        {
            if (isPressing && what != "lobby PingLobby")
                asked.Add(string.Join(' ', values.Prepend(what)));
        }

        static int[] Purse() => [.. Currencies.All.Select(currency => AccountUserLoginData.Instance.Purse(UICoinHandler.TypeOf(currency)))];

        /// <summary>Nothing is left of the last press, and the player can afford everything.</summary>
        void Open(Page page)
        {
            foreach (var left in World.Roots.Concat(town.Children).Concat(gallery.Children).Where(one => !lasting.Contains(one)).ToArray())
                left.DestroyNow();
            putBack();
            hub.restartUI();
            GuiOrganize.AddToStack(square); // in place of the main page, which asks for this and that whenever it comes up
            new SceneObject("buildings").Add(new CityConstructor());
            do
                World.Turn();
            while (Clock.Frames % 15 is 0 or > 8); // with every fifteenth some pages look around, and would see that nobody is there
            var client = ClientNetworkManagerNew.Instance!;
            client.init();
            Statistics.Instance.Invent(players: 2, hasDeeds: false); // whatever shows figures of a match has some of people who have done nothing
            if (client.lobbyCommunicator.Peer is null) // after a press on "quit"
            {
                client.connectToLobby();
                World.Run(0.5);
            }
            Clock.Utc = new(2026, 1, 19, 12, 0, 0, DateTimeKind.Utc);
            Chance.Seed(1);
            Preferences.Clear();
            var account = AccountUserLoginData.Instance;
            account.offlineMode = true;
            client.Friends.readFriends();
            account.offlineMode = false;
            (account.leagueLevel, account.avatar_id, account.role, GameVars.gameMode) = (6, "avatar_1", "admin", GameModeType.casual);
            account.playerID = GameVars.playerID = 77;
            if (page.Name == "Team")
                account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation")!;
            foreach (var currency in Currencies.All)
                account.AddCurrencyType(100_000, UICoinHandler.TypeOf(currency));
            gallery.Open(page);
            shown = page.Name;
            World.Run(0.1);
            if (gallery.Below<SpecialOfferBanner>().Any())
                World.Run(1); // before that it sells nothing
            foreach (var (index, field) in gallery.Below<InputField>().Where(field => field.IsActiveInScene && field.Text == "").ToArray().Index())
                field.SetQuietly($"word{index + 1}"); // or a search would begin
        }

        /// <summary>By their names, of which there may be several.</summary>
        Dictionary<string, Element> Buttons()
        {
            Dictionary<string, Element> buttons = [];
            var boxes = town.Children.Where(one => !lasting.Contains(one) && one is not HubPage); // pages have a turn of their own
            foreach (var button in boxes.Prepend(gallery).SelectMany(place => place.Below<Element>()).Where(one => one.Clicked is not null || one is Toggle))
                if (button.IsActiveInScene && button is not Control { IsReady: false } && button.Above<MessageBox>() is null && button.Above<CurrencyPanelUI>() is null)
                {
                    var name = button.Name != "" ? button.Name : button.Below<Label>().Select(label => label.Key ?? label.Text).FirstOrDefault(text => text != "") ?? "";
                    for (var count = 1; !buttons.TryAdd(count == 1 ? name : $"{name} {count}", button);)
                        count++;
                }
            foreach (var list in gallery.Below<DropDown>().Where(list => list is { IsActiveInScene: true, IsReady: true }))
                foreach (var entry in list.Options.Select((_, index) => new Entry(list, index)).Where(entry => entry.Figures.Length > 0 && entry.Index != list.Selected).Take(3))
                    buttons.TryAdd($"{list.Name} to \"{list.Options[entry.Index]}\"", entry);
            // What can be carried is let go on its neighbour.
            var carried = gallery.Below<Element>().Where(one => one is { IsActiveInScene: true, DragBegan: not null, Dropped: not null }).Take(2).ToArray();
            if (carried is [var first, var next])
                buttons[$"{first.Name} to {next.Name}"] = new() { Clicked = () => { first.DragBegan!(null!); next.Dropped!(null!); } };
            return buttons;
        }

        /// <summary>What he was asked then, which is answered with a yes.</summary>
        string? Click(Element button)
        {
            if (button is Toggle toggle)
                toggle.IsOn = !toggle.IsOn;
            isInvented = false;
            try
            {
                button.Clicked?.Invoke();
            }
            catch (Exception) when (isInvented)
            {
                asked.Clear(); // what the services answer isn't known yet: the next run tells
            }
            catch (Exception error)
            {
                Wrong.Add($"{shown}, {button.Name}: {error.GetType().Name}, {error.Message}{error.StackTrace?.Split('\n')[0]}");
            }
            var question = gallery.Below<MessageBox>().Concat(town.Below<MessageBox>()).FirstOrDefault(box => box.Below<Button>().Any(answer => answer is { Name: "yes", IsActiveInScene: true }));
            var said = question?.Below<Label>().Where(label => label.IsActiveInScene).MaxBy(label => label.Text.Length)?.Text.ReplaceLineEndings(" ");
            if (!isRefused) // else it is about another one
                question?.AnswerYES();
            World.Run(0.02);
            return said;
        }
    }
}
