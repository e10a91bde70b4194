using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;

namespace Ruckus.Tests;

/// <summary>The tournament's page with real services: what it shows after each press is what the account has.</summary>
public sealed class TournamentPageTests : InWorld, IClassFixture<LocalServices>
{
    const GameVars.TypeOfHero hero = GameVars.TypeOfHero.grandma;

    readonly LocalServices services;
    readonly Player player, other;
    readonly AccountUserLoginData account;

    public TournamentPageTests(LocalServices services)
    {
        this.services = services;
        Http.IsPrompt = true;
        Documents.Add();
        while (services.Backend.Now.DayOfWeek != DayOfWeek.Monday || (services.Backend.Now.Date - new DateTime(2024, 1, 1)).Days / 7 % 4 != 3)
            services.Pass(TimeSpan.FromDays(1));
        (player, other) = (services.NewPlayer().Result, services.NewPlayer().Result);
        services.Enrich(player, hard: 1000).Wait();
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = (services.Address, player.Token);
        account = AccountUserLoginData.Instance;
        PrefManager.SetSelectedHero(hero);
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        World.Reset();
        base.Dispose();
    }

    /// <summary>Of the hero and of the player, with what he can pay and what he has.</summary>
    static string Standing(TournamentBase known, int hard, int soft) => Records.Write(new object[]
    {
        known.CanPlay(hero), known.GetTournamentHero(hero)!.rewardStates, known.NextOf(hero)?.Step ?? 0, known.tournament_progress, hard, soft,
    }).ToString();

    async Task Play(bool isWon)
    {
        Json Entry(Player one, string team, bool hasWon) => new()
        {
            ["playerID"] = one.Id, ["team"] = team, ["status"] = hasWon ? "win" : "lose", ["hero"] = $"{hero}", ["kills"] = 5, ["is_tournament"] = "1",
        };
        var token = await services.Backend.KeepMatch(new()
        {
            ["instance"] = Guid.NewGuid().ToString("N"), ["key"] = "key", ["mode"] = 1,
                ["seats"] = Json.Array(new Json { ["player"] = player.Id }, new Json { ["player"] = other.Id }),
        });
        var (_, answer) = await services.Send("POST api/v1/server/match", token,
            ("battleHistories", Json.Array(Entry(player, "TeamA", isWon), Entry(other, "TeamB", !isWon))));
        var story = new GameOverInfo(Json.Parse(answer)["player_rewards"][0].ToString(), 0, 0).story!;
        Assert.Equal(($"{hero}", services.Figure(isWon ? "story/win" : "story/lose")), (story.hero, story.won));
    }

    /// <summary>The page as it comes up after a match.</summary>
    void Open()
    {
        World.Reset();
        var record = player.Record().Result;
        Records.ReadOver(AccountUserLoginData.Instance.Record, record);
        // The services have another day than this program.
        AccountUserLoginData.Instance.Record.events = new() { eventsList = [new() { eventID = 7, start_date = "2020-01-01", end_date = "2090-01-01" }] };
        (AccountUserLoginData.Instance.hard, AccountUserLoginData.Instance.Soft) = (record["hardCurrency"].Int, record["softCurrency"].Int);
        AccountUserLoginData.Instance.arenaGames = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        AccountUserLoginData.Instance.playerHeroList.heroes = [new() { hero_ID = $"{hero}", owned = true }];
        new Canvas().Put(new TournamentPanel()).showHide(true);
        World.Run(0.5);
    }

    static Button Seen(string name) => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()).First(one => one.Name == name && one.IsSeen);

    /// <summary>As it stands on the button.</summary>
    static int PriceOn(string button) => Seen(button).Below<Label>().Select(label => int.TryParse(label.Text, out var price) ? price : 0).Max();

    /// <summary>The price that stands on the page and in its question is the one that is paid.</summary>
    void Buy(string button)
    {
        var (before, price) = (player.Record().Result["hardCurrency"].Int, PriceOn(button));
        new Script().Click(button).Wait(0.5f).Finish();
        var asked = PriceOn("yes");
        Press("yes");
        var paid = before - player.Record().Result["hardCurrency"].Int;
        Assert.Equal((paid, paid), (price, asked));
    }

    /// <summary>Until the services have changed something, and both say the same.</summary>
    void Press(params string[] buttons)
    {
        var before = player.Record().Result["purse_count"].Int;
        foreach (var button in buttons)
            new Script().Click(button).Finish();
        var known = "";
        for (var i = 0; i < 3000; i++)
        {
            World.Turn();
            var record = player.Record().Result;
            var now = AccountUserLoginData.Instance;
            known = Standing(Records.Read<TournamentBase>(record["events_tournament"]), record["hardCurrency"].Int, record["softCurrency"].Int);
            if (record["purse_count"].Int > before && known == Standing(now.Record.events_tournament, now.hard, now.Soft))
                return;
        }
        var shown = AccountUserLoginData.Instance;
        Assert.Equal(known, Standing(shown.Record.events_tournament, shown.hard, shown.Soft));
        Assert.Fail($"{buttons[0]} has done nothing.");
    }

    [Fact]
    public async Task What_is_bought_and_taken_is_the_services_word()
    {
        Open();
        Buy("enter");
        await Play(isWon: true);
        await Play(isWon: true);
        await Play(isWon: false);
        Open();
        Press("prize 1");
        Buy("undo defeat");
        Press("All wins", "step 1");
        Buy("premium");
        Press("step 1 premium");
    }

    [Fact]
    public void Who_has_too_little_isnt_asked_whether_he_wants_to_pay()
    {
        Open();
        AccountUserLoginData.Instance.hard = 1;
        new Script().Click("enter").Wait(0.5f).Finish();
        Assert.DoesNotContain(World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()), one => one.Name == "yes" && one.IsSeen);
    }

    [Fact]
    public void Escape_answers_the_question_and_leaves_the_page_open()
    {
        Open();
        new Script().Click("enter").Wait(0.5f).Finish();
        Input.Press(Key.Escape);
        World.Run(0.1);
        Input.Release(Key.Escape);
        World.Run(0.5);
        Assert.DoesNotContain(World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()), one => one.Name == "yes" && one.IsSeen);
        Assert.True(Seen("enter").IsUsable);
    }

    /// <summary>The tournament begins on the day on which other heroes are free.</summary>
    [Fact]
    public void Last_weeks_free_hero_makes_room_for_one_who_can_be_played()
    {
        PrefManager.SetSelectedHero(GameVars.TypeOfHero.invalidos);
        Open();
        Buy("enter");
    }

    /// <summary>The town goes on telling of his reward, so there is a way to it.</summary>
    [Fact]
    public async Task Last_weeks_free_hero_still_has_what_he_has_won()
    {
        Open();
        Buy("enter");
        await Play(isWon: true);
        Open();
        AccountUserLoginData.Instance.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true }];
        var page = World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<TournamentPanel>()).Single();
        page.showHide(false);
        page.showHide(true);
        World.Run(0.5);
        new Script().Click("butcher").Click($"{hero}").Finish();
        Assert.Equal("butcher", PrefManager.GetSelectedHero()); // with whom he can go to the arena
        Assert.Equal(2, TournamentPanel.Claimable());
        Press("prize 1");
        Assert.Equal(1, TournamentPanel.Claimable());
    }
}
