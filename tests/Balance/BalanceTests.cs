using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class BalanceTests : InWorld
{
    public override void Dispose()
    {
        base.Dispose();
        GameVars.initConfig(Documents.BuiltIn("config.json"));
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
    }

    /// <summary>What ./play check tells: whole documents that keep their promises, texts in every language, names that lead somewhere.</summary>
    [Fact]
    public void Data_and_code_fit_together()
    {
        Documents.Add();
        LoadVars.loadVars();
        Assert.Equal("", string.Join("\n", ICheck.All.Where(check => !check.IsHint).SelectMany(check => check.Run()).Take(20)));
    }

    /// <summary>Else a notice or a lesson's tip could lack its text without anybody noticing.</summary>
    [Theory, InlineData("You are friends now."), InlineData("You are a VIP of the clan now."), InlineData("tip_fly"), InlineData("tutorial_achievement")]
    public void A_text_is_followed_to_whoever_tells_it(string key) => Assert.Contains(Instruction.All.Index(), one =>
        one.Item.Text == key && TextFlow.TakerOf(Instruction.All, one.Index)?.IsDefined(typeof(TextKeyAttribute), false) is true);

    [Fact]
    public void A_pack_that_costs_more_than_its_parts_is_told()
    {
        static Json Read(string name) => Json.Parse(Documents.BuiltIn($"{name}.json").Replace("\"shopDeck1\": 30", "\"shopDeck1\": 31"));
        Assert.Equal("shopDeck1", Assert.Single(Bargains.All(Read), one => !one.Holds).Name);
    }

    [Theory]
    [InlineData("vars.json", "\"weapon1\"", "\"weapon7\"", "Heroes.butcher.weapon1: is missing")]
    [InlineData("vars.json", "\"attackspeed\": [7", "\"attackspeed\": [0, 0], \"x\": [7", "attackspeed: must be above 0 at level 1")]
    [InlineData("vars.json", "\"stunDuration\": [1, ", "\"stunDuration\": [0, ", "stunDuration.0: must be above 0")]
    [InlineData("vars.json", "\"minion2\"", "\"minion9\"", "minion9: is a name that nobody asks for")]
    [InlineData("vars.json", "\"joffrey\"", "\"butcher\"", "butcher: stands here for the second time")]
    [InlineData("config.json", "\"ban_time\": 300", "\"ban_time\": 300.5", "ban_time: \"ban_time\" is no whole number")]
    [InlineData("items.json", "\"category\": \"head\"", "\"category\": \"hat\"", "\"hat\" is no ItemType")]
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
    [InlineData("economy.json", "[4, 4, 2, 2, 5, 3, 6]", "[4, 4, 2, 2, 5, 3, 8]", "8 is no event")]
    [InlineData("heroes.json", "\"hard_currency\": 60", "\"hard_curency\": 60", "stands in no other row")]
    [InlineData("heroes.json", "\"hard_currency\": 60", "\"hard_currency\": \"6O\"", "is a number in the other rows")]
    [InlineData("economy.json", "\"hard\": 3,", "\"hard\": \"3\",", "is a text, and no number")]
    [InlineData("economy.json", "\"task_max\": 3", "\"task_max\": 4", "is 3 in the texts")]
    [InlineData("wave_formations.json", "\"typeOfCategory\": 36, \"skin\": 0", "\"typeOfCategory\": 36, \"skin\": 7", "has no skin 7")]
    [InlineData("autobattler.json", "\"typeOfCategory\": 41", "\"typeOfCategory\": 44", "neither a hero nor a plant")]
    [InlineData("economy.json", "\"odd_socks\", ", "\"odd_sock\", ", "is no card")]
    [InlineData("economy.json", "\"hero_kills\"", "\"hero_kill\"", "nothing counts for")]
    [InlineData("Passives.xml", "Params=\"220 -30\"", "Params=\"220\"", "has 1 Params; it takes 2")]
    [InlineData("Passives.xml", "Params=\"220\" ", "", "has 0 Params; it takes 1")]
    [InlineData("Passives.xml", "Name=\"Heal\"", "Name=\"Cure\"", "names no effect")]
    public void A_fault_is_told_with_its_place(string file, string sound, string faulty, string told)
    {
        var text = Documents.BuiltIn(file);
        var at = text.IndexOf(sound, StringComparison.Ordinal);
        List<string> problems = [];
        DocumentCheck.Run(file, text[..at] + faulty + text[(at + sound.Length)..], problems);
        var problem = Assert.Single(problems, problem => problem.Contains(told));
        // What is missing has no line of its own.
        if (!told.EndsWith("missing") && !told.StartsWith("Broken"))
            Assert.Contains($"{file}:{text[..at].Count(letter => letter == '\n') + 1}:", problem);
    }
}
