using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What grows for gold. The planter stands at 10, the enemy at 20.</summary>
public class PlantTests : TwoHeroes
{
    T Grow<T>(string kind, float at) where T : Plant
    {
        var plant = Prefabs.Instance!.Plants[kind].Make(new Vector3(at, 0, 0)).Get<T>()!;
        plant.SetOwner(attacker);
        return plant;
    }

    public PlantTests() => victim.healthRegenrationValue = attacker.healthRegenrationValue = 0;

    [Fact]
    public void Gold_buys_a_plant_at_the_hero_s_feet_and_the_next_one_is_dearer_and_better()
    {
        attacker.isBot = false;
        attacker._shop = new ShopActorServer(attacker);
        attacker.AddGold(1000);
        var offer = attacker._shop.items[0];
        var (price, gold) = (offer.Price, attacker._shop.goldInPot);
        attacker.requestForBuyItem(offer.PlantType);
        attacker.requestForBuyItem(offer.PlantType); // too soon
        var plant = Assert.Single(World.FindAll<Plant>());
        Assert.Equal((attacker.meshTransform.Position, attacker), (plant.Transform.Position, plant.GetHeroOwner()));
        Assert.Equal((gold - price, 2 * price, 2, 2), (attacker._shop.goldInPot, offer.Price, offer.Level, plant.level));
    }

    [Fact]
    public void A_match_of_one_s_own_offers_the_plants_that_were_chosen_at_home()
    {
        AccountUserLoginData.Instance.Record.plantShop = Records.Read<PlantShopBase>("""
            {"plants": [{"plantID": 3, "price": 40, "level": 2, "equipped": true, "position": 2}, {"plantID": 4, "price": 35, "level": 1, "equipped": false, "position": 1},
                        {"plantID": 5, "price": 30, "level": 4, "equipped": true, "position": 1}]}
            """);
        attacker.isBot = false;
        Assert.Equal([("Tank", 30, 4), ("Vulcano", 40, 2)], new ShopActorServer(attacker).items.Select(offer => (offer.Name, offer.Price, offer.Level)));
    }

    [Fact]
    public void An_offer_grows_on_for_who_has_come_back_to_the_match()
    {
        var (offer, seenAnew) = (new ShopItem(1, 30, 1), new ShopItem(1, 30, 1));
        offer.UpdatePriceAndLevelAfterSuccessBuy();
        offer.UpdatePriceAndLevelAfterSuccessBuy();
        seenAnew.RestoreState(offer.SaveState());
        foreach (var item in (ShopItem[])[offer, seenAnew])
        {
            item.UpdatePriceAndLevelAfterSuccessBuy();
            Assert.Equal((240, 4), (item.Price, item.Level));
        }
    }

    [Fact]
    public void A_level_that_was_paid_for_at_home_is_felt_with_every_purchase()
    {
        var (plain, raised) = (new ShopItem(1, 30, 1), new ShopItem(1, 30, 2));
        for (var purchase = 0; purchase < 4; purchase++)
        {
            plain.UpdatePriceAndLevelAfterSuccessBuy();
            raised.UpdatePriceAndLevelAfterSuccessBuy();
            Assert.Equal((purchase + 2, purchase + 3), (plain.Level, raised.Level));
        }
    }

    [Fact]
    public void The_blossom_shoots_at_enemies_until_its_time_is_over()
    {
        var plant = Grow<PlantRange>("Range", 15);
        World.Run(6);
        Assert.InRange(1000 - victim.health, 3 * plant.Damage.Value - 1, 6 * plant.Damage.Value + 1);
        World.Run(plant.Duration.Value - 6 + 0.9);
        Assert.False(plant.dead);
        World.Run(0.5);
        Assert.True(plant.dead);
        World.Run(2.5);
        Assert.True(plant == null);
    }

    [Fact]
    public void A_blossom_that_hardly_has_to_rest_shoots_all_the_same()
    {
        var plant = Grow<PlantRange>("Range", 15);
        plant.weapons[0]!.SetCooldown(0.2f, ignoreEffect: false);
        World.Run(3);
        Assert.InRange(1000 - victim.health, 4 * plant.Damage.Value - 1, 6 * plant.Damage.Value + 1);
    }

    [Fact]
    public void A_volcano_that_needs_no_rest_does_not_flood_the_ground()
    {
        Grow<PlantVulcano>("Vulcano", 15).Cooldown.Value = 0;
        World.Run(3);
        Assert.InRange(World.FindAll<PlantLava>().Count, 1, 7);
    }

    [Fact]
    public void The_heart_flower_heals_friends_and_who_leaves_a_little_longer()
    {
        var plant = Grow<PlantHeal>("Heal", 10);
        World.Run(2.5);
        Assert.Equal(1000 + 3 * plant.EffectOnObject.Value, attacker.health, 1f); // at once, and each second
        attacker.meshTransform.Jump(new(40, 0, 0));
        World.Run(0.1);
        var left = attacker.health;
        World.Run(3);
        Assert.True(attacker.health > left);
        Assert.Equal(1000, victim.health);
        Make(GameVars.TypeOfHero.cop, GameVars.GameTeam.TeamA, 1); // who is well, and there before him
        World.Run(0.5);
        (left, attacker.health) = (500, 500);
        attacker.meshTransform.Jump(new(10, 0, 0));
        World.Run(1.5);
        Assert.True(attacker.health > left, "Whoever comes after a friend who is well isn't healed: does the loop end at who needs nothing?");
    }

    /// <summary>A little more: whoever leaves is healed for a moment longer.</summary>
    [Fact]
    public void Who_steps_in_and_out_of_a_heart_flower_gets_no_more_than_who_stays()
    {
        var (stays, hops) = (Gain(1), Gain(3));
        Assert.True(hops < 1.5f * stays, $"In three seconds a heart flower heals who stays beside it by {stays:0}, and who steps over its edge and back by {hops:0}: what comes when he enters comes once, however often he does");

        float Gain(int often)
        {
            var plant = Grow<PlantHeal>("Heal", 10);
            attacker.health = 500;
            for (var time = 0; time < often; time++)
            {
                attacker.meshTransform.Jump(new(10, 0, 0));
                World.Run(3f / often - 0.2f);
                attacker.meshTransform.Jump(new(40, 0, 0));
                World.Run(0.2);
            }
            plant.Die();
            World.Run(5);
            return attacker.health - 500;
        }
    }

    /// <summary>Else it costs less than its price.</summary>
    [Fact]
    public void A_plant_that_has_done_its_work_gives_nothing_back()
    {
        attacker._shop = new ShopActorServer(attacker);
        Found.Nothing(from kind in Prefabs.Instance!.Plants.Select(one => one.Name).ToArray()
                      let back = Back(kind)
                      where back > 0
                      select $"{kind} has done its work on a foe, and its planter gets {back} gold for it: does Die pay him? Traps and bulbs end by that as well, whole, when they have struck");

        int Back(string kind)
        {
            victim.health = victim.maxHealth;
            victim.meshTransform.Jump(new(20, 0, 0));
            var (plant, gold) = (Grow<Plant>(kind, 19), attacker._shop!.goldInPot);
            for (var step = 0; step < 90 && !plant.dead; step++)
                World.Run(0.1);
            var back = attacker._shop.goldInPot - gold;
            plant.Die();
            World.Run(5);
            return back;
        }
    }

    [Fact]
    public void Who_dies_beside_one_heart_flower_is_healed_by_the_next()
    {
        Grow<PlantHeal>("Heal", 10);
        World.Run(1);
        attacker.hit(10000, victim, EffectTypes.Type.shotStrike, 0, DamageType.True);
        while (attacker.dead)
            World.Step();
        attacker.meshTransform.Jump(new(-60, 0, 0));
        Grow<PlantHeal>("Heal", -60);
        attacker.health = 100;
        World.Run(1);
        Assert.True(attacker.health > 100);
    }

    [Fact]
    public void An_enemy_hero_strikes_it_down()
    {
        var plant = Grow<PlantHeal>("Heal", 17);
        victim.AttackActor(plant, 0);
        World.Run(12);
        Assert.True(plant.dead);
    }

    [Fact]
    public void The_bulb_bursts_and_slows()
    {
        var (plant, speed) = (Grow<PlantDestroyer>("Destroyer", 17), victim.Speed.Value);
        var (foe, damage) = (Prefabs.Instance!.Plants["Tank"].Make(new Vector3(15, 0, 0)).Get<Plant>()!, plant.Damage.Value);
        foe.SetOwner(victim);
        var told = 0f;
        victim.OnStatus += (_, seconds, _) => told = MathF.Max(told, seconds);
        for (var step = 0; step < 80 && victim.health == 1000; step++)
            World.Run(0.1);
        Assert.InRange(told, 1, 4); // a clock tells how long he is slow
        Assert.Equal(1000 - damage, victim.health, 0.1f);
        Assert.True(victim.Speed.Value < speed);
        Assert.True(foe.dead);
        Assert.False(plant.IsAttackable()); // nobody strikes at what has burst
        World.Run(4);
        Assert.Equal(speed, victim.Speed.Value, 0.01f);
    }

    /// <summary>None of it is wasted on a plant that stands nearer, and what lies there burns to its end.</summary>
    [Fact]
    public void Lava_comes_down_on_the_enemy_and_burns_also_when_the_volcano_is_gone()
    {
        var volcano = Grow<PlantVulcano>("Vulcano", 15);
        Prefabs.Instance!.Plants["Tank"].Make(new Vector3(13, 0, 0)).Get<Plant>()!.SetOwner(victim);
        World.Run(4);
        Assert.True(victim.health < 1000 - 20);
        Assert.Equal(1000, attacker.health);
        volcano.Die();
        World.Run(2.2);
        var left = victim.health;
        World.Run(0.8);
        Assert.True(volcano == null && victim.health < left);
        Assert.Equal(attacker, victim.hitOwner);
    }

    [Fact]
    public void What_a_mode_plants_for_a_team_works_without_a_planter()
    {
        foreach (var (place, kind) in new[] { "Range", "Vulcano", "CatapultRange", "Destroyer" }.Index())
            Prefabs.Instance!.Plants[kind].Make(new Vector3(12, 0, place * 2 - 3)).Get<Plant>()!.SetPlantTeam(GameVars.GameTeam.TeamA);
        World.Run(5);
        Assert.InRange(victim.health, 0, 1000 - 200);
        Assert.Equal(1000, attacker.health);
    }

    [Fact]
    public void Pumpkins_fly_to_enemies_that_are_not_too_near()
    {
        var plant = Grow<PlantRangeCatapult>("CatapultRange", 12);
        World.Run(3);
        Assert.Equal(1000 - plant.Damage.Value, victim.health, 0.1f);
    }

    [Fact]
    public void Who_steps_on_the_trap_flies_home()
    {
        var home = victim.spawnPosition = new(-30, 0, 10);
        var (trap, another) = (Grow<PlantCatapultTrap>("Catapult", 25), Grow<PlantCatapultTrap>("Catapult", 25.5f));
        World.Run(2.2);
        Assert.False(trap.IsAttackable());
        victim.weaponActivate(2);
        victim.meshTransform.Jump(new(25, 0, 0));
        World.Run(3);
        Assert.Equal(0, victim.currentWeapon!.GUIicon); // he has laid down what he was about to use
        Assert.Equal(1000 - trap.Damage.Value, victim.health, 0.1f);
        Assert.Equal(home, victim.meshTransform.Position);
        Assert.True(victim.IsDisabled);
        World.Run(3);
        Assert.False(victim.IsDisabled);
        Assert.Equal((true, false), (trap.dead, another.dead)); // one is enough
    }

    [Fact]
    public void Who_is_finished_off_while_the_trap_holds_him_lies_where_he_fell()
    {
        victim.spawnPosition = new(-30, 0, 10);
        Grow<PlantCatapultTrap>("Catapult", 20);
        while (!victim.catapultActive)
            World.Step();
        World.Run(0.2);
        victim.hit(1e6f, attacker, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(2);
        Assert.Equal((20f, false), (MathF.Round(victim.meshTransform.Position.X), victim.catapultActive));
    }

    [Fact]
    public void Who_leaps_onto_the_trap_and_stands_there_flies_too()
    {
        var trap = Grow<PlantCatapultTrap>("Catapult", 35);
        World.Run(2.2);
        var leap = victim.Owed.SwitchAgentOff();
        victim.meshTransform.Jump(new(35, 0, 0));
        World.Run(0.3);
        Assert.Equal(1000, victim.health);
        leap.Return();
        World.Run(0.3);
        Assert.Equal(1000 - trap.Damage.Value, victim.health, 0.1f);
    }

    [Fact]
    public void Mimi_builds_a_wall_in_a_lane_and_a_tower_elsewhere()
    {
        var lane = new SceneObject();
        lane.Transform.Position = new(10, 0, -20);
        lane.Add(new BoxCollider { IsSensor = true, Size = new(14, 12, 10) });
        lane.Add(new RegionMapping { region = ArenaRegion.LaneMid_b });
        var mimi = Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamA, 1);
        World.Run(0.5);
        mimi.weapons[2]!.weaponLevel = 1;
        Assert.Equal("weapon_mimi_2_tower", mimi.weapons[2]!.weaponImage);
        var spot = new SceneObject();
        spot.Transform.Position = new(14, 0, 0);
        mimi.weapons[2]!.attack(mimi, spot.Transform, 1);
        World.Run(5);
        Assert.Single(World.FindAll<MimiTower>());
        Assert.True(victim.health < 1000);
        mimi.meshTransform.Jump(new(10, 0, -17));
        World.Run(0.5);
        Assert.Equal("weapon_mimi_2", mimi.weapons[2]!.weaponImage);

        // What she was to build far away she builds, though her way there leads into the lane.
        mimi.weapons[2]!.ResetCooldown();
        mimi.meshTransform.Jump(new(10, 0, -12));
        World.Run(0.5);
        mimi.weaponActivate(2);
        mimi.AttackActorOnGround(new(10, 0, -28));
        World.Run(4);
        Assert.Single(World.FindAll<MimmyWall>());
    }
}
