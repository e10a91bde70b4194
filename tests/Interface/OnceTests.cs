using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Many people press twice, and some four times. Whatever they do happens once, and once more when they have looked at what has become of it.</summary>
public sealed class OnceTests : InWorld
{
    static readonly (int Times, double Apart)[] paces = [.. from times in new[] { 2, 3, 4 } from apart in new[] { 0.15, 0.3, 0.45 } select (times, apart)];

    readonly List<string> done = [];

    /// <summary>All answers come at once, so that each further press could buy the next one.</summary>
    void Open(string page)
    {
        Documents.Add();
        Ledger.Add();
        var gallery = new Gallery();
        gallery.Open(Gallery.Pages.First(one => one.Build.Method is { Name: "Example" } example && example.DeclaringType!.Name == page));
        PHPCommunicator.StandIn = (request, _) =>
        {
            done.Add(request);
            return Ledger.Answer(request) ?? "{}";
        };
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.playerID) = (false, 77);
        foreach (var currency in Currencies.All)
            account.AddCurrencyType(100_000, UICoinHandler.TypeOf(currency));
        account.item_points.currencyItemPoints = [.. Enumerable.Range(1, 9).Select(place => new ItemPointsBase.CurrencyItemPoint { heroID = "butcher", possition = place, price = 20 * place, currencyID = 4 })];
        foreach (var card in CardsParamsCalculator.GetCatalogue(CardsParamsCalculator.ItemType.weapons))
        {
            card.SetCardNumber(1000);
            card.GetItem().SetLevel(1);
        }
    }

    /// <summary>A house that is begun asks for gems where its price in gold was.</summary>
    void OpenTown()
    {
        var account = AccountUserLoginData.Instance;
        (account.Soft, account.hard) = (100_000, 1000);
        account.SetBuilding(CityBuildingInfo.Read(Records.Read<CityBuilding>("""
            {"type":"mainBuilding","current_level":1,"price":60,"upgrade_time":3000,"upgrade_time_left":0,"bonus":2,"upgrade_hard_pps":5,"status":"built","upgrade_requirements":[{"type":"no_requirements_needed"}]}
            """)));
        PHPCommunicator.StandIn = (request, _) =>
        {
            done.Add(request);
            return """[{"result":"success","building_type":"mainBuilding","type":"mainBuilding","current_level":"2","price":"60","upgrade_time":"3000","bonus":"2","upgrade_hard_pps":"5","status":"built","upgrade_requirements":"no_requirements_needed"}]""";
        };
        new SceneObject("city").Add(new CityConstructor());
        var page = new Canvas("hub").Put(new CityPanel());
        page.showHide(true);
        World.Run(1);
        page.Below<Element>().Single(sign => sign.Name == "mainBuilding").Clicked!();
    }

    void Ask()
    {
        new Canvas().Put(new MessageBox());
        foreach (var question in new[] { "first", "second", "third" })
            MessageBox.Show(MessageBox.Type.Answer, question, "", _ => done.Add(question));
    }

    void TakeOff()
    {
        var button = new Canvas().Put(new GliderButton());
        button.TakeOff(() =>
        {
            done.Add("takes off");
            button.Land(() => done.Add("lands"), null!);
        });
    }

    void Speak()
    {
        var mayor = new Canvas().Put(new CharacterGuide());
        mayor.SetupGuide(string.Join(' ', Enumerable.Repeat("He has much to say.", 40)), enableBackground: true, segmentedMessage: true);
        mayor.ShowGuide(0, 0, 0);
        var number = mayor.Below<Label>().Last();
        var last = number.Text;
        mayor.EachFrame(() =>
        {
            if (number.Text != last)
                done.Add(last = number.Text);
        });
    }

    [Theory]
    [InlineData(nameof(GearPointsPanel), "buy gear point")]
    [InlineData(nameof(HeroMasteryPanel), "buy star")]
    [InlineData(nameof(ItemInfoPanel), "upgrade card")]
    [InlineData("house", "raise")]
    [InlineData("questions", "yes")]
    [InlineData("questions", "no")]
    [InlineData("own base", "glider")]
    [InlineData("mayor", "guide")]
    public void Presses_in_a_hurry_are_one(string place, string button)
    {
        List<string> wrong = [];
        foreach (var (times, apart) in paces)
        {
            World.Reset();
            Settings.PutBack();
            (place switch { "house" => OpenTown, "questions" => Ask, "own base" => TakeOff, "mayor" => Speak, _ => (Action)(() => Open(place)) })();
            World.Run(1);
            done.Clear();
            new Script().MoveTo(button).Wait(1).Finish();
            Press(button, times, apart);
            if (World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<MessageBox>()).Any(box => box is MessageBoxRich { IsActive: true }))
                Press("yes", times, apart); // what costs gems or dust asks first
            var first = done.Count;
            World.Run(1);
            if (place == "house")
                new Script().Click("finish now").Await("yes").Click("yes").Wait(1).Finish();
            else
                new Script().Click(button).Wait(1).Finish();
            if ((first, done.Count) != (1, 2))
                wrong.Add($"\"{button}\", pressed {times} times {apart} s apart, has done {first} things in place of one, and pressed once more later {done.Count - first}: {string.Join(", ", done)}");
        }
        Found.Nothing(wrong);
    }

    /// <summary>"Ready" turns round with each press; "lock" comes to stand where "accept" was, and "land" where "take off" was.</summary>
    [Fact]
    public void Whoever_is_in_a_hurry_gets_into_his_match_with_his_friend()
    {
        using var land = new Land();
        var (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        ann.Do(() => PrefManager.SetSelectedHero(GameVars.TypeOfHero.butcher));
        land.Press(ann, "duo", "call somebody", $"call {bob.Ask(() => GameVars.heroName)}");
        land.Press(bob, "yes");
        land.Run(2);
        foreach (var (times, apart) in paces)
        {
            Press(land, ann, "ready", times, apart);
            Assert.Equal((times, apart, true), (times, apart, bob.Ask(() => ClientNetworkManagerNew.Instance!.Standing.isPartnerReady)));
            land.Press(ann, "ready");
            land.Run(2);
        }
        land.Press(ann, "leave duo");
    }

    [Fact]
    public void Whoever_is_in_a_hurry_chooses_his_hero_and_flies()
    {
        using var land = new Land();
        var ann = land.Welcome("ann", games: 0);
        land.Press(ann, "play", "casual");
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        land.Run(1);
        Press(land, ann, "accept", 4, 0.3);
        land.RunUntil(() => ann.Ask(() => Land.Sees("lock")));
        land.Run(3);
        Assert.True(ann.Ask(() => Land.Sees("lock") && GameVars.playerInfo is { isLockedIn: false }));
        Press(land, ann, "lock", 4, 0.3);
        land.RunUntil(() => Land.Fights(ann) && ann.Ask(() => Land.Sees("glider")));
        Press(land, ann, "glider", 4, 0.3);
        Assert.True(ann.Ask(() => GameManager.Instance!.playerHeroInfo!.IsHeroOnGlider));
    }

    [Fact]
    public void Who_starts_a_match_among_friends_in_a_hurry_is_there_when_it_begins()
    {
        using var land = new Land();
        var ann = land.Welcome("ann");
        land.Press(ann, "play", "custom", "rooms_open", "room name");
        ann.Do(() => new Script().Type("Evening"));
        land.Press(ann, "open room");
        land.RunUntil(() => ann.Ask(() => Land.Sees("start")));
        land.Run(1);
        Press(land, ann, "start", 4, 0.3);
        Press(land, ann, "yes", 4, 0.3);
        land.RunUntil(() => Land.Fights(ann));
        Assert.Equal(10, ann.Ask(() => GameVars.playersList.Count));
    }

    static void Press(Land land, Peer who, string name, int times, double apart)
    {
        var at = who.Ask(() => Find(name));
        for (var press = 0; press < times; press++)
        {
            who.Do(() => Input.Press(0, at));
            land.Run(0.05);
            who.Do(() => Input.Release(0, at));
            land.Run(apart - 0.05);
        }
        land.Run(0.5);
    }

    /// <summary>Its middle, in pixels.</summary>
    static Vector2 Find(string name) =>
        World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>()).First(one => one.Name == name && one.IsSeen) is var found
            ? found.ToScreen(found.Area.Centre) : default;

    /// <summary>As a hand does in a hurry, which doesn't look first.</summary>
    internal static void Press(string name, int times, double apart = 0.15)
    {
        var at = Find(name);
        for (var press = 0; press < times; press++)
        {
            Input.Press(0, at);
            World.Run(0.05);
            Input.Release(0, at);
            World.Run(apart - 0.05);
        }
        World.Run(0.5);
    }
}
