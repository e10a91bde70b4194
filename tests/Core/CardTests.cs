using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;
using Cards = Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Tests;

public sealed class CardTests : InWorld
{
    const string levels = """[{"card_required": 1}, {"card_required": 2}, {"card_required": 4}, {"card_required": 10, "value_coefficient": 150}]""";

    public CardTests() => GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));

    public override void Dispose()
    {
        base.Dispose();
        Cards.itemsJson = null;
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
    }

    /// <summary>What a level asks for stands in the row after it, what it is worth in its own.</summary>
    [Fact]
    public void Levels_ask_for_the_row_after_theirs()
    {
        Cards.itemsJson = new() { ["levels"] = new() { ["common"] = Json.Parse(levels) } };
        Assert.Equal([2, 2, 4, 10, 0], Enumerable.Range(0, 5).Select(level => Cards.GetNextLevelRequirements(Cards.ItemRarity.common, level)));
        Assert.Equal((1.5f, 0f), (Cards.GetAtributeFactor(4, Cards.ItemRarity.common), Cards.GetAtributeFactor(5, Cards.ItemRarity.common)));
        Assert.Equal((true, false, true), (Cards.ReachedMaxCards(Cards.ItemRarity.common, 1, 16),
            Cards.ReachedMaxCards(Cards.ItemRarity.common, 1, 15), Cards.ReachedMaxCards(Cards.ItemRarity.common, 4, 0)));
        Assert.Equal((10, 99999, 0), (Cards.GetNextLevelCost(Cards.ItemRarity.undefined, 0),
            Cards.GetNextLevelCost(Cards.ItemRarity.undefined, 1), Cards.GetCardCostDust(Cards.ItemRarity.undefined, 0)));
    }

    [Fact]
    public void An_offline_player_owns_and_wears_cards()
    {
        Documents.Add();
        Cards.itemsJson = Json.Parse(Resources.Text("OFFLINE/items"));
        var loads = 0;
        Cards.LoadItems(() => loads++);
        var hero = GameVars.TypeOfHero.grandma;
        Assert.Equal(2, loads);
        Assert.Equal("hot_pants", Cards.GetEquippedItem(hero, Cards.ItemType.legs));
        Assert.Equal(6, Cards.GetEquippedSum(hero));
        Assert.Equal(1000 + 6 * 39, Cards.GetHeroGearScore(hero, true));
        Assert.Equal("hot_pants", Cards.GetEquippedItemForStatsType(hero, Stat.armor)!.GetItem().GetCardID());
        Assert.Equal(6, ItemJsonParse.ParseItemsFromJsonList(Cards.GetEquippedItemsString(hero)).Count);
        Assert.Equal("[]", Cards.GetEquippedItemsString(GameVars.TypeOfHero.cop));

        var more = new ItemCard();
        more.SetItem(Cards.GetCardObject("hot_pants")!.GetItem());
        more.SetCardNumber(5);
        Cards.addCard(more);
        Assert.Equal(8, Cards.GetCardObject("hot_pants")!.GetCardNumber());
    }

    [Fact]
    public void A_hero_is_marked_while_something_can_be_done_for_his_gear()
    {
        Documents.Add();
        Cards.itemsJson = Json.Parse(Resources.Text("OFFLINE/items"));
        Cards.LoadItems(() => { });
        Cards.GetAllOwnedItems().ForEach(card => card.SetCardNumber(0));
        var account = AccountUserLoginData.Instance;
        Assert.True(IsMarked(points: 7)); // he could carry more
        Assert.False(IsMarked(points: 6));
        Cards.GetCardObject("hot_pants")!.SetCardNumber(100);
        Assert.True(IsMarked(points: 6));
        Assert.False(UnitInventoryPanel.IsHeroReadyForUpgrade(GameVars.TypeOfHero.undefined));

        bool IsMarked(int points)
        {
            account.item_points.usersItemPointsAccount = points;
            return UnitInventoryPanel.IsHeroReadyForUpgrade(GameVars.TypeOfHero.grandma);
        }
    }

    [Fact]
    public void Mastery_brings_gear_points_only_where_there_is_a_table_for_it()
    {
        var points = new ItemPointsBase { usersItemPointsAccount = 6, UsersItemPointsHeroes = [new() { heroID = "grandma", itemPoints = 3 }] };
        Assert.Equal(6, points.GetTotalItemPointValue(GameVars.TypeOfHero.grandma));
        points.masterQuestItemPoints.Add(new() { levels = 1, points = 1 });
        Assert.Equal(9, points.GetTotalItemPointValue(GameVars.TypeOfHero.grandma));
    }

    [Theory]
    [InlineData("{}", 0)]
    [InlineData("[]", 0)]
    [InlineData("""[{"items": 5}]""", 0)]
    [InlineData("""[{"items": [{"itemID": null}, {"itemID": "hot_pants", "level": 2}, 7, {"itemID": "hat"}]}]""", 1)]
    public void A_reply_counts_up_to_its_first_fault(string reply, int items) => Assert.Equal(items, ItemJsonParse.ParseItemsFromJsonList(reply).Count);

    [Theory]
    [InlineData(1, "Deals $$damage$$ damage", 2, 3, false, "Deals 125 (+bonus_item_power) damage")]
    [InlineData(0, "Deals $$damage$$ damage", 0, 1, false, "Deals 64 damage")]
    [InlineData(1, "$$damage$$ or $$damage*2$$", 2, 3, true, "125<color=#ff0000> (+12.5)</color> or 250")]
    [InlineData(1, "$$damage$$", 1, 3, true, "112.5<color=#ff0000> (+12.5)</color>")]
    [InlineData(1, "$$cooldown*2$$ s, $5, $$stun$$", 1, 2, true, "14 s, $5, 1.5")]
    [InlineData(1, "$$cooldown$$ s", 1, 2, false, "7 s")]
    [InlineData(1, "All $$damage", 1, 1, true, "All ")]
    public void Descriptions_tell_the_balance(int weapon, string text, int heroLevel, int weaponLevel, bool inMatch, string told)
    {
        GameVars.configVarsFromJSON("""
            {"Heroes": {"cop": {"physicalpower": [60, 4], "spellpower": [40, 5],
                "weapon1": {"cooldown": 7, "scale": [1, 0.5], "specialParameters": {"stun": [1, 1.5]}}}}}
            """);
        told = told.Replace("bonus_item_power", Texts.Find("bonus_item_power")); // other tests may have opened the texts
        Assert.Equal(told, HeroToolTipsParser.Parse(GameVars.TypeOfHero.cop, weapon, text, heroLevel, weaponLevel, inMatch, 12.5f, 0));
    }
}
