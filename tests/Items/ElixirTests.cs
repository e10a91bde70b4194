using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What rising in a match pays, and what it buys.</summary>
public class ElixirTests : TwoHeroes
{
    const string vars = """
        {"account_level": [{"level": 1, "elixir": [0, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15], "extra": 20}],
         "cost": {"common": 100, "healing": 70, "respawn": 200, "recall": 60, "paraglyder": 80}}
        """;

    /// <summary>Three players with four epic cards and two rare ones: a bot has one epic, and none of the others.</summary>
    [Fact]
    public void Bots_wear_as_many_cards_of_each_rarity_as_people_do_on_average()
    {
        var cards = BotItemDedicatedController.ForBots([Worn("epic", "rare", "epic"), "{}", Worn("epic", "epic", "rare")]);
        Assert.Equal([("epic 0", 1)], ItemJsonParse.ParseItemsFromJsonList(cards).Select(card => (card.Key, card.Level)));

        static string Worn(params string[] rarities) => Json.Array(new Json
        {
            ["items"] = Json.Array([.. rarities.Select((rarity, at) => new Json { ["itemID"] = $"{rarity} {at}", ["level"] = 1, ["attributes"] = Json.Array([]), ["rarity"] = rarity })]),
        }).ToString();
    }

    [Fact]
    public void Each_level_pays_once_and_past_the_last_one_each_thousand_does()
    {
        var builder = new ElixirBuilderByXP(Json.Parse(vars));
        var forTwo = (int)(ActorAttributeUtil.RequiredExperienceForNextLevel(3) + ActorAttributeUtil.RequiredExperienceForNextLevel(4)) + 1;
        Assert.Equal(7 + 8, builder.AddElixirByParam(1, 3, forTwo));
        Assert.Equal((100, int.MaxValue), (builder.CardCost("common"), builder.CardCost("legendary")));
        Assert.Equal([0, 40, 0, 20], from xp in (int[])[999, 2500, 2500, 3000] select builder.AddElixirByParam(1, 12, xp));
    }

    [Fact]
    public void A_level_takes_its_cost_once_and_the_rest_counts_on()
    {
        GameVars.hero_levels = true;
        attacker.updateExpirience(Cost(1));
        Assert.Equal((2, 0), (attacker.level, attacker.XP));
        attacker.updateExpirience(Cost(2) + Cost(3) + Cost(4) - 1);
        Assert.Equal((4, Cost(4) - 1), (attacker.level, attacker.XP));

        static int Cost(int level) => (int)MathF.Ceiling(ActorAttributeUtil.RequiredExperienceForNextLevel(level));
    }

    [Fact]
    public void Two_levels_at_once_pay_no_more_than_one_after_the_other()
    {
        GameVars.playersList.Add(new() { playerID = 1 });
        GameVars.hero_levels = true;
        GameVars.ElixirJson = vars;
        attacker.ReceiveItems("{}", 0);
        attacker.updateExpirience(3000);
        Assert.True(attacker.level > 2);
        Assert.Equal(Enumerable.Range(1, attacker.level - 1).Sum(level => level + 4), attacker.elixirManager!.currentElixir);
    }

    [Fact]
    public void Ointment_heals_210_unless_somebody_strikes()
    {
        var shop = victim.elixirManager!;
        shop.SetElixirAmmount(140);
        victim.healthRegenrationValue = 0;
        shop.BuyItemByID("healing");
        World.Run(3);
        Assert.Equal(1210, victim.health);

        shop.BuyItemByID("healing");
        World.Run(0.45);
        victim.hit(1, attacker, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(3);
        Assert.Equal(1210 + 50 - 1, victim.health);

        shop.BuyItemByID("healing"); // nothing is left to pay it with
        Assert.Equal(0, shop.currentElixir);
    }

    /// <summary>As the gear page adds them up.</summary>
    [Fact]
    public void A_card_gives_all_that_stands_on_it_also_twice_the_same()
    {
        var own = ArmourWith(0);
        Assert.Equal(own + 11, ArmourWith(4, 6), 0.01f);

        float ArmourWith(params float[] bonuses)
        {
            new AttributeItemServer("card", 1, "common", [.. bonuses.Select(bonus => new ItemAttributeEffect("armor", bonus))]).Action(attacker);
            return attacker.armor;
        }
    }

    [Fact]
    public void Nobody_is_bought_back_while_he_lives()
    {
        var shop = victim.elixirManager!;
        shop.SetElixirAmmount(200);
        shop.BuyItemByID("respawn");
        Assert.Equal(200, shop.currentElixir);
    }

    [Fact]
    public void It_brings_a_fallen_hero_back_and_takes_a_living_one_home()
    {
        var (shop, home) = (victim.elixirManager!, victim.spawnPosition);
        shop.SetElixirAmmount(260);
        victim.hit(9999, attacker, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(1);
        Assert.True(victim.dead);
        shop.BuyItemByID("respawn");
        World.Run(1);
        Assert.Equal((false, 60), (victim.dead, shop.currentElixir));

        victim.meshTransform.Jump(home + new Vector3(8, 0, 0));
        World.Run(3);
        shop.BuyItemByID("recall");
        World.Run(4.5);
        Assert.True(Vector3.Distance(victim.meshTransform.Position, home) > 7);
        World.Run(1);
        Assert.True(Vector3.Distance(victim.meshTransform.Position, home) < 1);
    }

    /// <summary>Or he would strike nobody there by himself, and the next press would use it.</summary>
    [Fact]
    public void Who_goes_home_lays_down_what_he_was_about_to_use()
    {
        victim.isBot = false;
        victim.elixirManager!.SetElixirAmmount(100);
        World.Run(3);
        victim.weaponActivate(2);
        victim.AttackActorOnGround(victim.meshTransform.Position + new Vector3(0, 0, 30));
        World.Run(0.5);
        Assert.Equal(2, victim.currentWeapon!.GUIicon);
        victim.elixirManager.BuyItemByID("recall");
        World.Run(6);
        Assert.Equal((0, 0), (victim.currentWeapon!.GUIicon, victim.ActiveWeapon!.GUIicon));
    }

    /// <summary>His next blow would come from the sky, or from home at somebody in the middle of the arena.</summary>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void Who_is_carried_off_with_his_arm_up_strikes_nobody(int slot)
    {
        victim.meshTransform.Jump(attacker.meshTransform.Position + new Vector3(2, 0, 0));
        World.Run(0.2);
        victim.weaponActivate(slot);
        if (slot == 0)
            victim.AttackActor(attacker, 0);
        else
            victim.AttackActorOnGround(attacker.meshTransform.Position);
        World.Run(0.1);
        Assert.True(victim.Vkf.InAttack);
        var fired = 0;
        victim.weapons[slot]!.WeaponFired += (_, _) => fired++;
        victim.DropEverything();
        victim.GetAttackOnStay?.IsOn = false;
        World.Run(2);
        Assert.Equal((0, false), (fired, victim.Vkf.InAttack));
    }
}
