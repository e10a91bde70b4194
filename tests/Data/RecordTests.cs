/*
 * Checks how Records fills plain classes from JSON and XML and writes them back. Account and Card
 * are the shapes for JSON, Passives, Hero and Effect those for XML. Document offers values in
 * unfitting forms, and Written is what an Account makes of them.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class RecordTests
{
    public enum Colour { Red, Green, Blue }

    public sealed class Card
    {
        public string itemID = "";
        public int level;
    }

    /// <summary>
    /// The order of declaration is the order of writing, with the property factor in its place
    /// among the fields. Initial values stay where a document says nothing.
    /// </summary>
    public sealed class Account
    {
        public int gold = 5;
        public string? clan = "none";
        public string name = "you";
        public bool purchased;
        public float factor { get; init; } = 1.5f;
        public Colour colour;
        public Card best = new();
        public List<Card> cards = [];
        public int[] prices = [];
        public Dictionary<string, int> deeds = [];
        public Json? extra;
        /// <summary>
        /// Not public, so it is not written, although Document has a "secret".
        /// </summary>
        internal int secret = 1;
    }

    /// <summary>
    /// Unknown names such as "player" are passed over, and "GOLD" doesn't count as gold. For whole
    /// numbers 12.5 gives 12, 2.6 gives 3, and 1e12 stops at 2147483647.
    /// </summary>
    const string Document = """
        {"player": 1, "gold": 12.5, "clan": null, "name": 77, "purchased": 1, "factor": "2.5", "colour": "Blue", "best": {"level": 3},
         "cards": [{"itemID": "ring", "level": "2"}], "prices": [1, 2.6, 1e12],
         "deeds": {"won": "3", "lost": null}, "extra": {"b": 1, "a": [2]}, "secret": 9, "GOLD": 1}
        """;

    const string Written = """
        {"gold":12,"clan":null,"name":"77","purchased":true,"factor":2.5,"colour":2,"best":{"itemID":"","level":3},"cards":[{"itemID":"ring","level":2}],"prices":[1,3,2147483647],"deeds":{"won":3,"lost":0},"extra":{"b":1,"a":[2]}}
        """;

    [Fact]
    public void A_record_takes_what_it_can_and_is_written_in_its_own_order() =>
        Assert.Equal(Written, Records.Write(Records.Read<Account>(Document)).ToString());

    [Fact]
    public void Reading_over_a_record_leaves_what_is_absent()
    {
        var account = Records.Read<Account>(Document);
        var best = account.best;
        // The null leaves the name, which can't be null, at "77", and "x" is no list, so the three
        // prices stay. The empty list does clear the cards. The card in best is filled in place,
        // so its level 3 survives.
        Records.ReadOver(account, """{"gold": 1, "name": null, "best": {"itemID": "hat"}, "cards": [], "colour": 1, "prices": "x"}""");
        Assert.Same(best, account.best);
        Assert.Equal((1, "77", "hat", 3, 0, Colour.Green, 3, 2.5f),
            (account.gold, account.name, best.itemID, best.level, account.cards.Count,
            account.colour, account.prices.Length, account.factor));
    }

    [Fact]
    public void Lists_of_records_stand_alone_too()
    {
        Assert.Equal(4, Records.Read<List<Card>>("""[{"level": 1}, {"level": 4}]""")[1].level);
        Assert.Empty(Records.Read<Card[]>("[]"));
    }

    [InXml("Passives")]
    public sealed class Passives
    {
        [InXml("Hero")] public List<Hero> heroes = [];
    }

    public sealed class Hero
    {
        [InXml("Name")] public string HeroName { get; set; } = "";
        /// <summary>
        /// The path steps through the wrapping Effects element to each Effect in it.
        /// </summary>
        [InXml("Effects/Effect")] public List<Effect> Passives { get; set; } = [];
    }

    public sealed class Effect
    {
        public float[] Params = [];
        /// <summary>
        /// Stays null in the test, since the attribute there is spelt "chance" and case counts.
        /// </summary>
        public float[]? Chance;
        public float? Duration;
        public int? Stack;
        public Colour Kind;
        public string Description = "";
    }

    [Fact]
    public void Xml_fills_records_by_attributes_and_elements()
    {
        // Params are split at any run of blanks, even across a line break. Description comes from
        // a child element, the other values from attributes.
        const string xml = """
            <Passives>
              <Hero Name="cop"><Effects>
                <Effect Params="0.5  10
                  3" Duration="2.5" Kind="Green" chance="1"><Description>slows &amp; stuns</Description></Effect>
                <Effect Stack="2" />
              </Effects></Hero>
              <Hero Name="ninja" />
            </Passives>
            """;
        var read = Records.ReadXml<Passives>(xml);
        // The second pass checks what was written and read again, so WriteXml must lose nothing
        // that is compared here.
        foreach (var document in (Passives[])[read, Records.ReadXml<Passives>(Records.WriteXml(read))])
        {
            Assert.Equal(["cop", "ninja"], document.heroes.Select(hero => hero.HeroName));
            var (first, second) = (document.heroes[0].Passives[0], document.heroes[0].Passives[1]);
            Assert.Equal([0.5f, 10, 3], first.Params);
            Assert.Equal((2.5f, null, Colour.Green, "slows & stuns", null), (first.Duration, first.Stack, first.Kind, first.Description, first.Chance));
            Assert.Equal((null, 2), (second.Duration, second.Stack));
        }
        // The root element is Passives, which doesn't fit a Hero.
        Assert.Throws<FormatException>(() => Records.ReadXml<Hero>(xml));
    }
}
