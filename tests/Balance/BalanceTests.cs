using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

[Collection(Together.Readers)]
public sealed partial class BalanceTests : InWorld
{
    public override void Dispose()
    {
        base.Dispose();
        GameVars.initConfig(Documents.BuiltIn("config.json"));
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
    }

    /// <summary>Prices and rewards may be tuned without anybody looking here: the ledger has its own.</summary>
    static string Read(string file) => Tight(Ledger.Document(file, alsoGone: true) is { } own ? Thing().Replace(own, "\n") : Documents.BuiltIn(file));

    /// <summary>Each thing begins a line, as in the documents.</summary>
    [GeneratedRegex("(?=\"\\w+\":{)|(?<=,)(?={)")]
    private static partial Regex Thing();

    static string Tight(string text) => text.Replace(": ", ":").Replace(", ", ",");

    /// <summary>Documents with something else in the place of what they say.</summary>
    static Func<string, Json> With(string sound, string other) => name => Json.Parse(Read($"{name}.json").Replace(Tight(sound), Tight(other)));

    [Fact]
    public void A_pack_that_costs_more_than_its_parts_is_told() =>
        Assert.Contains(Bargains.All(With("\"shopDeck1\": 30", "\"shopDeck1\": 40")), one => !one.Holds && one.Name == "shopDeck1");

    [Fact]
    public void A_shop_without_gliders_can_be_checked() => Assert.Empty(Bargains.All(With("\"gliders_hard\": [60, 90, 120]", "\"gliders_hard\": []")));

    /// <summary>An owner may sell all dresses for hero tiles.</summary>
    [Theory, InlineData("black_market_skin_tile"), InlineData("black_market_hero_tile"), InlineData("soft_currency")]
    public void A_shop_that_takes_less_can_be_checked(string currency) => Assert.NotEmpty(Bargains.All(name => name == "heroes" ? With(currency, "none")(name) : Json.Parse(Read($"{name}.json"))));

    [Fact]
    public void A_single_dress_may_cost_less_for_a_while()
    {
        List<string> problems = [];
        DocumentCheck.Run("heroes.json", $"{With("\"skinID\": 1, \"sale\": 0", "\"skinID\": 1, \"sale\": 30")("heroes")}", problems);
        Found.Nothing(problems);
    }

    [Fact]
    public void Hosts_and_operators_read_which_of_their_own_lines_are_wrong()
    {
        Assert.Equal(["config.txt:2: networkfps: must be 10 to 60, not 0", "config.txt:3: spectator: must be true or false, not 0",
            "config.txt:4: glyder: is a name that nobody asks for"],
            DocumentCheck.OwnConfiguration("config.txt", "{\"time_zone\": -5,\n\"networkfps\": 0,\n\"spectator\": 0,\n\"glyder\": false}"));
        Assert.Equal(["services.json:1: config.lobby_timeout: must be 2 to 60, not 0"],
            DocumentCheck.OwnConfiguration("services.json", "{\"config\": {\"lobby_timeout\": 0}}", "config"));
        Assert.Empty(DocumentCheck.OwnConfiguration("services.json", "", "config"));
        Assert.Equal(["services.json:1: banners.0.show_modes: is a name that nobody asks for", "services.json:1: banners.0.action: \"openn\" is none of open_url, close, force_close, stop",
            "services.json:1: banners.0.show_mode: \"always\" is none of allways, once, after, repeat, on_game_count"],
            DocumentCheck.OwnConfiguration("services.json", """{"banners": [{"id": "a", "action": "openn", "show_mode": "always", "show_modes": 1}]}""", "config"));
    }

    [Theory]
    [InlineData("vars.json", "\"weapon1\"", "\"weapon7\"", "Heroes.butcher.weapon1: is missing")]
    [InlineData("vars.json", "\"attackspeed\": [7", "\"attackspeed\": [0, 0], \"x\": [7", "attackspeed: must be above 0 at level 1")]
    [InlineData("vars.json", "\"stunDuration\": [1, ", "\"stunDuration\": [0, ", "stunDuration.0: must be above 0")]
    [InlineData("vars.json", "\"stunDuration\": [1, 1.2, 1.4, 1.6]", "\"stunDuration\": [1.6, 1.4, 1.2, 1]", "falls from 1.6 to 1.4")]
    [InlineData("vars.json", "\"maxHealPercent\": [0.06,", "\"maxHealPercent\": [6,", "must be 0.005 to 0.9")]
    [InlineData("vars.json", "\"soonerBy\": [0, 5, 10, 15]", "\"soonerBy\": [0, 5, 5, 15]", "is a level that changes nothing")]
    [InlineData("vars.json", "\"minion2\"", "\"minion9\"", "minion9: is a name that nobody asks for")]
    [InlineData("vars.json", "\"joffrey\"", "\"butcher\"", "butcher: stands here for the second time")]
    [InlineData("config.json", "\"ban_time\": 300", "\"ban_time\": 300.5", "ban_time: \"ban_time\" is no whole number")]
    [InlineData("items.json", "\"category\": \"head\"", "\"category\": \"hat\"", "\"hat\" is no ItemType")]
    [InlineData("items.json", "\"type\": \"support\"", "\"type\": \"tank\"", "support is missing")]
    [InlineData("items.json", "},", "}", "Broken JSON in line")]
    [InlineData("quests.json", "\"buyAPlant\"", "\"buyPlant\"", "\"buyPlant\" is no quest")]
    [InlineData("economy.json", "\"hot_pants\"", "\"hot_trousers\"", "is no card")]
    [InlineData("economy.json", "\"wins\": [1, 1, 2,", "\"wins\": [1, 2,", "needs 9 numbers")]
    [InlineData("economy.json", "\"common_dust\", 20", "\"common_dsut\", 20", "\"common_dsut\" is no currency")]
    [InlineData("economy.json", "\"heroDeck1\"", "\"heroDeck9\"", "\"heroDeck9\" is no DeckType")]
    [InlineData("economy.json", "\"hero_tile\", 5", "\"tiles\", 5", "\"tiles\" is no currency")]
    [InlineData("economy.json", "\"blackMarketHeroTiles\"", "\"heroTiles\"", "is nothing that a pack can hold")]
    [InlineData("sunday_smash_rewards.json", "\"rare_dust\"", "\"rareDust\"", "is a name that nobody asks for")]
    [InlineData("items.json", "\"level_up_price\": 20", "\"level_up_price\": -20", "is below 0")]
    [InlineData("items.json", "\"level_up_price\": 130", "\"level_up_price\": 13", "falls from 75 to 13")]
    [InlineData("heroes.json", "\"hard_currency\": 60", "\"hard_currency\": -60", "is below 0")]
    [InlineData("economy.json", "\"gold_rush_soft\": 20", "\"gold_rush_soft\": -20", "is below 0")]
    [InlineData("economy.json", "[5, 8, 12, 16,", "[5, 8, 120, 16,", "falls from 120 to 16")]
    [InlineData("economy.json", "\"weeks\": [[", "\"weeks\": [[99, ", "99 is no event")]
    [InlineData("heroes.json", "\"hard_currency\": 60", "\"hard_curency\": 60", "stands in no other row")]
    [InlineData("heroes.json", "\"hard_currency\": 60", "\"hard_currency\": \"6O\"", "is a number in the other rows")]
    [InlineData("economy.json", "\"hard\": 3,", "\"hard\": \"3\",", "is a text, and no number")]
    [InlineData("economy.json", "\"gold_rush_soft\"", "\"gold_rash_soft\"", "gold_rush_soft: is missing")]
    [InlineData("autobattler.json", "\"return_percent\": 100", "\"return_percent\": 50", "is all of it in the texts")]
    [InlineData("wave_formations.json", "\"typeOfCategory\": 36, \"skin\": 0", "\"typeOfCategory\": 36, \"skin\": 7", "has no skin 7")]
    [InlineData("wave_formations.json", "\"typeOfActor\": 1, \"role\": \"\", \"typeOfCategory\": 6", "\"typeOfActor\": 3, \"role\": \"\", \"typeOfCategory\": 30",
        "plant_catapult_trap can't be sent against a player")]
    [InlineData("wave_formations.json", "\"offset\": [0, 0]", "\"offset\": []", "needs 2 numbers")]
    [InlineData("autobattler.json", "\"typeOfCategory\": 41", "\"typeOfCategory\": 44", "neither a hero nor a plant")]
    [InlineData("economy.json", "\"odd_socks\", ", "\"odd_sock\", ", "is none of the first cards")]
    [InlineData("economy.json", "\"leaves_for_chosen\": \"hipster\"", "\"leaves_for_chosen\": \"thief\"", "is none of the first heroes")]
    [InlineData("economy.json", "\"hero_road\": [\"fisherman\"", "\"hero_road\": [\"grandma\"", "everybody has grandma")]
    [InlineData("economy.json", "\"tutorial_heroes\": [\"invalidos\"", "\"tutorial_heroes\": [\"grandma\"", "everybody has grandma")]
    [InlineData("economy.json", "\"bracket_soft\": [50, ", "\"bracket_soft\": [", "needs 4 numbers")]
    [InlineData("economy.json", "\"hero_kills\"", "\"hero_kill\"", "nothing counts for")]
    [InlineData("economy.json", "\"match\": [80, 30, 15]", "\"match\": [30, 80, 15]", "rises from 30 to 80")]
    [InlineData("economy.json", "\"goldBundle1\": [800, 40]", "\"goldBundle1\": [40, 800]", "gold_hard.goldBundle2.1: falls from 800")]
    [InlineData("economy.json", "\"80\": 1,", "\"80\": 10,", "falls from 10 to 5")]
    [InlineData("economy.json", "\"500\": 5", "\"50\": 5", "falls from 80 to 50")]
    [InlineData("economy.json", "\"free_packs_hours\": [4, 12]", "\"free_packs_hours\": [12, 4]", "falls from 12 to 4")]
    [InlineData("economy.json", "\"priceUnlock\": 60", "\"priceUnlock\": 600", "is more than all plants together cost")]
    [InlineData("economy.json", "\"upgradePrice\": [200, 600]", "\"upgradePrice\": [200]", "needs 2 numbers")]
    [InlineData("economy.json", "\"premiumPriceInHard\": 30", "\"premiumPriceInHard\": 0", "must be above 0")]
    [InlineData("economy.json", "36, 45, 60]", "36, 45, 600]", "leaps from 45 to 600")]
    [InlineData("economy.json", "\"shopDeck2\": 100", "\"shopDeck2\": 10", "falls from 30 to 10")]
    [InlineData("economy.json", "\"heroes\": [\"grandma\", \"butcher\"", "\"heroes\": [\"grandma\", \"grandma\"", "\"grandma\" stands above already")]
    [InlineData("economy.json", "\"name\": \"quest_kill_minions\", \"max\": 40, \"reward\": 40", "\"name\": \"quest_kill_minions\", \"max\": 40, \"reward\": 400", "is 400, and")]
    [InlineData("economy.json", "\"plant_sale_percent\": 50", "\"plant_sale_percent\": 500", "must be 0 to 100")]
    [InlineData("economy.json", "\"weeks\": [[", "\"weeks\": [[1, ", "needs 7 numbers")]
    [InlineData("economy.json", "\"weeks\": [", "\"weeks\": [[1, 1, 2, 2, 5, 3, 6], ", "needs 4 weeks, not 5")]
    [InlineData("heroes.json", "\"hero_ID\": \"joffrey\"", "\"hero_ID\": \"butcher\"", "\"butcher\" stands above already")]
    [InlineData("heroes.json", "\"hard_currency\": 190", "\"hard_currency\": 19", "falls from 120 to 19")]
    [InlineData("plants.json", "\"plantID\": 2", "\"plantID\": 1", "\"1\" stands above already")]
    [InlineData("leagues.json", "\"rare\": 19", "\"rare\": 9", "must make 100")]
    [InlineData("leagues.json", "\"leagues\": [", "\"leagues\": [{}, ", "needs 15 leagues")]
    [InlineData("league_decks.json", "\"commonCards\": 45", "\"commonCards\": 4", "shopDeck2.commonCards: falls from 20 to 4")]
    [InlineData("elixir.json", "[0, 51, 56,", "[0, 15, 56,", "falls from 50 to 15")]
    [InlineData("sunday_smash_rewards.json", "\"user_place_from\": 11", "\"user_place_from\": 12", "must be 11")]
    [InlineData("sunday_smash_rewards.json", "\"soft_currency\": 900", "\"soft_currency\": 9000", "rises from 1500 to 9000")]
    [InlineData("banners.json", "\"close\"", "\"clsoe\"", "\"clsoe\" is none of open_url, close")]
    [InlineData("config.json", "\"discord_url\": \"\"", "\"discord_url\": \"talk.example\"", "leads nowhere without https://")]
    [InlineData("economy.json", "\"gold_rush_soft\": 20", "\"gold_rush_soft\": 200", "must be 5 to 60")]
    [InlineData("config.json", "\"ban_time\": 300", "\"ban_time\": 5", "must be 60 to 1800")]
    [InlineData("config.json", "\"lobby_timeout\": 5", "\"lobby_timeout\": 0", "must be 2 to 60")]
    [InlineData("economy.json", "\"hard\": 3,", "\"hard\": 2.5,", "must be a whole number, not 2.5")]
    [InlineData("vars.json", "\"GOLD_FACTOR_FOR_BOT\": 1", "\"GOLD_FACTOR_FOR_BOT\": 0.5", "must be a whole number, not 0.5")]
    [InlineData("vars.json", "\"_duration\": 45", "\"_duration\": 45.5", "must be a whole number, not 45.5")]
    [InlineData("vars.json", "\"MINIONRESPAWNTIME\": 30", "\"MINIONRESPAWNTIME\": \"soon\"", "is no number: \"soon\"")]
    [InlineData("vars.json", "\"speed\": [", "\"speed\": [0, 0], \"x\": [", "speed: must be above 0 at level 1")]
    [InlineData("vars.json", "\"gliderSpeed\": 12", "\"gliderSpeed\": 1", "must be 3 to 100")]
    [InlineData("items.json", "\"valuePerLevel\": 25", "\"valuePerLevel\": 250", "is 250, and")]
    [InlineData("items.json", "\"valuePerLevel\": 52", "\"valuePerLevel\": 5", "to 5")]
    [InlineData("autobattler.json", "\"typeOfCategory\": 2,", "\"typeOfCategory\": 1,", "1 stands above already")]
    [InlineData("autobattler.json", "\"spawn\": [10, 10]", "\"spawn\": [10]", "needs 2 numbers")]
    [InlineData("autobattler.json", "\"start\": 100", "\"start\": 5", "doesn't suffice for the first hero")]
    [InlineData("Passives.xml", "Params=\"220 -30\"", "Params=\"220\"", "has 1 Params; it takes 2")]
    [InlineData("Passives.xml", "Params=\"220\" ", "", "has 0 Params; it takes 1")]
    [InlineData("Passives.xml", "Name=\"Heal\"", "Name=\"Cure\"", "names no effect")]
    [InlineData("Passives.xml", "Duration=\"1.5\"", "Duration=\"1,5\"", "'1,5'")]
    [InlineData("Passives.xml", "Params=\"-60\" Duration=\"3\"", "Params=\"-60\"", "needs a Duration")]
    [InlineData("Passives.xml", "Params=\"-260\" Duration=\"1.5\"", "Params=\"-260\"", "SlowActive: needs a Duration")]
    public void A_fault_is_told_with_its_place(string file, string sound, string faulty, string told)
    {
        var text = Read(file);
        (sound, faulty) = (Tight(sound), Tight(faulty));
        var at = text.IndexOf(sound, StringComparison.Ordinal);
        Assert.True(at >= 0, $"{file} says {sound} no longer. That is no fault: write into this row what stands there now.");
        List<string> problems = [];
        DocumentCheck.Run(file, text[..at] + faulty + text[(at + sound.Length)..], problems);
        var problem = problems.Find(problem => problem.Contains(told));
        Assert.True(problem is not null, $"""
            With {faulty} in place of {sound}, {file} should be told that it "{told}". It hears this:
            {string.Join('\n', problems)}
            If you have changed numbers beside it, that is no fault: write into this row what is told now.
            """);
        // What is missing has no line of its own.
        if (!told.EndsWith("missing") && !told.StartsWith("Broken"))
            Assert.Contains($"{file}:{text[..at].Count(letter => letter == '\n') + 1}:", problem);
    }
}
