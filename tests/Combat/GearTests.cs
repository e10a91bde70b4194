/*
 * Each test writes its cards as JSON, hands them to a hero, switches them on with SetItemActive as
 * a purchase would, and compares the hero's numbers before and after. Wears and Card build that
 * JSON, while the last test goes through the player's owned and equipped lists instead. The heroes
 * and the world they stand in come from the base class.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Cards that a hero wears, once elixir has bought them in the match.</summary>
public class GearTests : TwoHeroes
{
    static string Wears(string type, int value, int level, int unlocked = 1) => $$"""[{"items": [{{Card(type, value, level, unlocked)}}]}]""";

    static string Card(string type, int value, int level, int unlocked = 1) =>
        $$"""{"itemID": "hot_pants", "level": {{level}}, "rarity": "common", "attributes": [{"type": "{{type}}", "valuePerLevel": {{value}}, "unlockOnLevel": {{unlocked}}}]}""";

    [Fact]
    public void A_better_card_is_worth_more()
    {
        // The value before is read once the card is received but not yet active, so the difference
        // is what activating it adds, even when the victim already wears cards from earlier calls.
        float GainAt(int level, int unlocked = 1)
        {
            victim.ReceiveItems(Wears("armor", 100, level, unlocked), 0);
            victim.Armor.setValues();
            var before = victim.Armor.Value;
            victim.SetItemActive(victim.elixirManager!.GetItems[0]);
            return victim.Armor.Value - before;
        }

        // Nine levels above the first are worth nine tenths more: 1 + 9 × 0.1 = 1.9.
        Assert.Equal(1.9f * GainAt(1), GainAt(10), 0.1f);
        // GainAt has bought two cards by now; another call above this line would change the count.
        Assert.Equal(2, victim.rewardStats.boughtElixirItemList["legs"]);
        Assert.Equal(0, GainAt(4, unlocked: 5)); // as the card says
        Assert.Equal(GainAt(5), GainAt(5, unlocked: 5), 0.1f);
    }

    /// <summary>Cards and whatever else elixir buys, with both of them beside him.</summary>
    [Fact]
    public void What_a_hero_buys_helps_no_enemy_and_harms_no_friend()
    {
        var friend = Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamA, 3);
        friend.meshTransform.Jump(attacker.meshTransform.Position + new System.Numerics.Vector3(2, 0, 0));
        victim.meshTransform.Jump(attacker.meshTransform.Position + new System.Numerics.Vector3(0, 0, 2));
        // Without regeneration, a change of health in the second after a purchase isn't mistaken
        // for the item's work.
        friend.healthRegenrationValue = victim.healthRegenrationValue = 0;
        friend.health = 500;
        World.Run(0.2);
        // The tags come from the hero's own attributes, so a new attribute is tried here without
        // another line.
        var bonuses = attacker.ActorAttributes.Select(own => own.Tag).Union(["physicalpower", "spellpower"]);
        attacker.ReceiveItems($$"""[{"items": [{{string.Join(',', bonuses.Select(bonus => Card(bonus, 100, 1)))}}]}]""", 0);
        var problems = new List<string>();
        foreach (var item in attacker.elixirManager!.GetItems)
        {
            // Taken anew before each purchase, so that whatever is found goes under the name of
            // the item just bought.
            var (sides, healths) = (new Sides(attacker, friend, victim), (friend.health, victim.health));
            attacker.SetItemActive(item);
            World.Run(1);
            var name = string.Join(' ', item.ItemAttributesCalculated.Select(effect => effect.Key).DefaultIfEmpty(item.Key));
            problems.AddRange(sides.Wrong(name));
            if (friend.health < healths.Item1 || victim.health > healths.Item2)
                problems.Add($"{name} hurts a friend, or heals an enemy");
        }
        Found.Nothing(problems);
    }

    /// <summary>The cop has two abilities in each slot.</summary>
    [Fact]
    public void Spell_power_serves_both_forms_of_a_paired_ability()
    {
        var forms = ((CompositeWeapon)attacker.weapons[1]!).weapons;
        // The array keeps the old numbers; a lazy query would read the damage only after the
        // purchase and compare it with itself.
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
        // This list names the card only by its ID, so the level 4 expected below has to come from
        // the owned cards.
        CardsParamsCalculator.ParseEuippedItems("""[{"hero_ID": "cop", "items": [{"itemID": "odd_socks"}]}]""");
        Assert.Equal([("odd_socks", 4)], Cards(GameVars.TypeOfHero.cop));
        Assert.Empty(Cards(GameVars.TypeOfHero.ninja)); // as in a room, where nobody lends him any
        CardsParamsCalculator.ParseOwnedItems("[]");
        CardsParamsCalculator.ParseEuippedItems("[]");

        (string, int)[] Cards(GameVars.TypeOfHero type)
        {
            // The player's number is set to 7 in the same call that gives it to the hero, which
            // makes this hero his own.
            var hero = Make(type, GameVars.GameTeam.TeamA, GameVars.playerID = 7, isBot: false);
            return [.. hero.elixirManager!.GetItems.Where(item => item.IsCard).Select(item => (item.Key, item.Level))];
        }
    }
}
