using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Cards that a hero wears, once elixir has bought them in the match.</summary>
public class GearTests : TwoHeroes
{
    static string Wears(string type, int value, int level, int unlocked = 1) =>
        $$"""[{"items": [{"itemID": "hot_pants", "level": {{level}}, "rarity": "common", "attributes": [{"type": "{{type}}", "valuePerLevel": {{value}}, "unlockOnLevel": {{unlocked}}}]}]}]""";

    [Fact]
    public void A_better_card_is_worth_more()
    {
        float GainAt(int level, int unlocked = 1)
        {
            victim.ReceiveItems(Wears("armor", 100, level, unlocked), 0);
            victim.Armor.setValues();
            var before = victim.Armor.Value;
            victim.SetItemActive(victim.elixirManager!.GetItems[0]);
            return victim.Armor.Value - before;
        }

        Assert.Equal(1.9f * GainAt(1), GainAt(10), 0.1f);
        Assert.Equal(2, victim.rewardStats.boughtElixirItemList["legs"]);
        Assert.Equal(0, GainAt(4, unlocked: 5)); // as the card says
        Assert.Equal(GainAt(5), GainAt(5, unlocked: 5), 0.1f);
    }

    /// <summary>The cop has two abilities in each slot.</summary>
    [Fact]
    public void Spell_power_serves_both_forms_of_a_paired_ability()
    {
        var forms = ((CompositeWeapon)attacker.weapons[1]!).weapons;
        var before = forms.Select(form => form.damage).ToArray();
        attacker.ReceiveItems(Wears("spellpower", 11, 1), 0);
        attacker.SetItemActive(attacker.elixirManager!.GetItems[0]);
        Assert.All(forms.Zip(before), pair => Assert.True(pair.First.damage > pair.Second + 10));
    }

    [Fact]
    public void In_a_match_of_his_own_the_player_s_hero_has_what_he_wears_at_home()
    {
        AccountUserLoginData.Instance.offlineMode = false;
        CardsParamsCalculator.ParseOwnedItems("""
            [{"itemID": "odd_socks", "category": "boots", "rarity": "common", "level": 4, "quantity": 0, "attributes": [{"type": "attackspeed", "valuePerLevel": 35}]}]
            """);
        CardsParamsCalculator.ParseEuippedItems("""[{"hero_ID": "cop", "items": [{"itemID": "odd_socks"}]}]""");
        Assert.Equal([("odd_socks", 4)], Cards(GameVars.TypeOfHero.cop));
        Assert.Empty(Cards(GameVars.TypeOfHero.ninja)); // as in a room, where nobody lends him any
        CardsParamsCalculator.ParseOwnedItems("[]");
        CardsParamsCalculator.ParseEuippedItems("[]");

        (string, int)[] Cards(GameVars.TypeOfHero type)
        {
            var hero = Make(type, GameVars.GameTeam.TeamA, GameVars.playerID = 7, isBot: false);
            return [.. hero.elixirManager!.GetItems.Where(item => item.IsCard).Select(item => (item.Key, item.Level))];
        }
    }
}
