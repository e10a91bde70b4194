using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>When weapons may fire again, and what their shots leave behind.</summary>
public class WeaponTests : TwoHeroes
{
    /// <summary>An ability with a ten-second cooldown in slot 1.</summary>
    Weapon Ability(WeaponActivationType activation = WeaponActivationType.Classic, bool hasRecharge = false)
    {
        var hand = new SceneObject();
        hand.SetActive(false);
        var weapon = hand.Add<Weapon>(new DirectWeapon { owner = attacker, ActivationType = activation, _parameters = new() { HasRecharge = hasRecharge } });
        weapon._info.Index = 1;
        hand.SetActive(true);
        weapon.SetCooldown(10, ignoreEffect: false);
        World.Run(0.1);
        return weapon;
    }

    static double SecondsUntilReady(Weapon weapon)
    {
        var since = Clock.Now;
        do
            World.Step();
        while (!weapon.CanActivate() && Clock.Now < since + 100);
        return Math.Round(Clock.Now - since, 1);
    }

    /// <summary>He would be told that he has no level to spend, with the plus signs before his eyes.</summary>
    [Fact]
    public void A_player_reads_why_an_ability_cant_be_raised()
    {
        var (ability, power) = (attacker.weapons[1]!, attacker.weapons[3]!);
        Assert.Equal((null, "power_from_level"), (ability.HindranceToUpgrade, power.HindranceToUpgrade));
        ability.incrementLevel();
        Assert.Equal("no_level_to_spend", ability.HindranceToUpgrade);
        for (var level = 0; level < 3; level++)
            attacker.ForceUpdateLevel(withEffect: false);
        Assert.Null(power.HindranceToUpgrade);
        ability.incrementLevel();
        Assert.Equal("other_abilities_first", ability.HindranceToUpgrade);
    }

    /// <summary>A player's program may hear of both in the same moment.</summary>
    [Fact]
    public void A_weapon_that_is_used_as_soon_as_it_is_ready_again_cools_down_again()
    {
        var weapon = Ability();
        weapon.Activate();
        World.Run(0.5);
        weapon.ResetCooldown();
        weapon.Activate();
        Assert.Equal(10, SecondsUntilReady(weapon));

        // And who falls into a manhole in the moment in which he uses it has it fresh, too.
        weapon.Activate();
        weapon.ResetCooldown();
        Assert.Equal(0, SecondsUntilReady(weapon));
    }

    [Fact]
    public void A_weapon_of_two_presses_waits_a_second_for_the_other()
    {
        var weapon = Ability(WeaponActivationType.OnButtonTrigger);
        weapon.Activate();
        Assert.Equal((1, true), (SecondsUntilReady(weapon), weapon.IsWeaponSecondaryActivation()));
        weapon.Activate();
        Assert.Equal((10, false), (SecondsUntilReady(weapon), weapon.IsWeaponSecondaryActivation()));

        weapon.Activate();
        World.Run(0.5);
        weapon.TriggerActivationForWeaponExpired();
        Assert.Equal((10, false), (SecondsUntilReady(weapon), weapon.IsWeaponSecondaryActivation()));
    }

    /// <summary>Whole seconds from the nearest number down to 1, at every use.</summary>
    [Theory]
    [InlineData(2.5f, "2 2 1 1 - - -")]
    [InlineData(3.5f, "4 4 3 3 2 2 1")]
    public void Its_button_counts_the_seconds_until_it_is_ready(float cooldown, string expected)
    {
        var weapon = Ability();
        weapon.SetCooldown(cooldown, ignoreEffect: false);
        var button = new AttackControl("Q", 60, Icons.Lock) { weapon = weapon };
        for (var use = 0; use < 2; use++)
        {
            weapon.Activate();
            World.Run(0.1);
            var shown = new List<string>();
            for (var look = 0; look < 7; look++)
            {
                button.Refresh();
                shown.Add(button.Children.OfType<NumberLabel>().First().Value is > 0 and var left ? left.ToString() : "-");
                World.Run(0.5);
            }
            Assert.Equal(expected, string.Join(' ', shown));
            World.Run(1);
        }
    }

    /// <summary>A returning player has another clock, and cooldowns that his hero's gear has shortened once.</summary>
    [Fact]
    public void A_restored_weapon_waits_as_long_as_the_saved_one()
    {
        attacker.cooldownReduction = 20;
        var saved = attacker.weapons[1]!; // of a pair
        var plain = victim.weapons[1]!;
        victim.cooldownReduction = 20;
        foreach (var weapon in (Weapon[])[saved, plain])
        {
            weapon.OnActivateWeapon();
            weapon.Activate();
            World.Run(2);
            var (state, left) = (weapon.GetState(), weapon.activationTime + weapon.cooldown - Clock.Time);
            weapon.RemoveCooldown();
            World.Run(20);
            weapon.RestoreState(state);
            Assert.Equal(left, weapon.activationTime + weapon.cooldown - Clock.Time, 0.1f);
            Assert.Equal(left, SecondsUntilReady(weapon), 0.2f);
        }

        // An effect had changed the saved one, and that one alone.
        var usual = plain.FullCooldown;
        plain.SetCooldown(2 * plain.CooldownWithoutEffect, ignoreEffect: false);
        plain.Activate();
        World.Run(0.1);
        var longer = plain.GetState();
        plain.SetCooldown(plain.CooldownWithoutEffect / 2, ignoreEffect: false);
        plain.RestoreState(longer);
        Assert.Equal(2 * usual, SecondsUntilReady(plain), 0.3f);
        Assert.Equal(usual, plain.FullCooldown, 0.01f);
    }

    [Fact]
    public void Charges_fire_in_a_row_and_come_back_one_by_one()
    {
        var weapon = Ability(hasRecharge: true);
        Fire();
        Assert.Equal((0.2, 1), (SecondsUntilReady(weapon), weapon.GetRechargeCount));
        Fire();
        World.Run(1);
        Assert.Equal((false, 0), (weapon.CanActivate(), weapon.GetRechargeCount));
        World.Run(19);
        Assert.Equal((true, 1), (weapon.CanActivate(), weapon.GetRechargeCount));
        World.Run(20);
        Assert.Equal(2, weapon.GetRechargeCount);

        void Fire()
        {
            weapon.OnWeaponFired(new(weapon, attacker, null));
            weapon.Activate();
        }
    }

    [Fact]
    public void Lobby_powers_work_for_five_seconds()
    {
        attacker.weaponActivate(3);
        World.Run(4.9);
        Assert.Equal(300, attacker.GetCurrentShieldValue());
        World.Run(0.3);
        Assert.Equal(0, attacker.GetCurrentShieldValue());

        var healer = Make(GameVars.TypeOfHero.grandma, GameVars.GameTeam.TeamB, 3, GameVars.LobbyAbility.rangedHealth);
        World.Run(0.2);
        healer.meshTransform.Jump(victim.meshTransform.Position + new Vector3(1, 0, 0));
        (victim.healthRegenrationValue, victim.health) = (0, 1000);
        healer.weaponActivate(3);
        World.Run(3);
        Assert.Equal(1253, victim.health); // by the power-up level of the healer's team, which is 1
    }

    [Fact]
    public void A_hero_comes_with_the_passives_of_its_kind()
    {
        Assert.Equal(["SilencePassive", "Heal"], attacker.Get<PassivesManager>()!.Passives.Select(passive => passive.Name));
        Assert.All(attacker.weapons[1..3], weapon => Assert.NotEmpty(weapon!.namePassive));
    }

    [Fact]
    public void A_passive_can_speed_a_hero_up_and_takes_it_back()
    {
        var usual = attacker.Speed.Value;
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "Speed", Params = [220], Duration = 2 });
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, null));
        Assert.Equal(usual + 220, attacker.Speed.Value);
        World.Run(2.1);
        Assert.Equal(usual, attacker.Speed.Value);
    }

    [Fact]
    public void What_a_passive_has_changed_stays_so_when_the_hero_rises_a_level()
    {
        victim.Armor.setValues();
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "Shroud", Params = [-60], Duration = 2 });
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        victim.ForceUpdateLevel(withEffect: false);
        Assert.Equal(victim.Armor.MaxValue - 60, victim.armor, 0.01f);
        World.Run(2.1);
        Assert.Equal(victim.Armor.MaxValue, victim.armor, 0.01f);
    }

    /// <summary>The third one may go to a lollipop, or to a tower.</summary>
    [Fact]
    public void What_every_third_use_does_waits_for_one_that_strikes_somebody()
    {
        var (hero, foe) = (victim, attacker); // the other one's own passive may silence, too
        hero.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "SilenceActive", Stack = 2, Duration = 1 });
        foreach (var struck in (ObjectActor?[])[foe, foe, null])
            hero.weapons[1]!.OnWeaponFired(new(hero.weapons[1]!, hero, struck));
        Assert.False(foe.IsSilenced);
        hero.weapons[1]!.OnWeaponFired(new(hero.weapons[1]!, hero, foe));
        Assert.True(foe.IsSilenced);
    }

    [Fact]
    public void Who_is_cursed_keeps_a_last_bit_of_health()
    {
        (victim.healthRegenrationValue, victim.health) = (0, 20);
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "Curse", Params = [-50, -30], Duration = 3 });
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        Assert.Equal(1, victim.health);
        World.Run(3.1);
        Assert.Equal(20, victim.health);
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        victim.hit(1000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(3.1);
        Assert.Equal((true, 0), (victim.dead, victim.health)); // and a dead one gets none back
    }

    /// <summary>Each takes back its own, whichever ends first.</summary>
    [Fact]
    public void A_hastened_hero_that_a_passive_slows_is_as_fast_as_before_in_the_end()
    {
        var usual = victim.Speed.Value;
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "SlowPassive", Params = [-260], Duration = 2 });
        var haste = victim.Owed.LendSpeed(400);
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        Assert.Equal(usual + 140, victim.Speed.Value);
        haste.Return();
        Assert.Equal(usual - 260, victim.Speed.Value);
        World.Run(2.1);
        Assert.Equal(usual, victim.Speed.Value);
    }

    /// <summary>A slow that ends doesn't let him go, and a haste that he begins then isn't lost.</summary>
    [Fact]
    public void Whom_a_passive_stuns_stands_still_and_is_as_fast_afterwards_as_what_began_meanwhile_makes_him()
    {
        var usual = victim.Speed.Value;
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = "StunPassive", Duration = 1 });
        new LentEffect(victim, victim.Speed, 220, 0.5f).Modify(); // by a passive of his own
        var slow = victim.Owed.ScaleSpeed(-0.5f);
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        slow.Return();
        var haste = victim.Owed.ScaleSpeed(0.5f);
        Assert.Equal(0, victim.Speed.Value, 1f);
        World.Run(0.6);
        Assert.Equal(0, victim.Speed.Value, 1f);
        World.Run(0.5);
        Assert.Equal(1.5f * usual, victim.Speed.Value, 1f);
        haste.Return();
        Assert.Equal(usual, victim.Speed.Value, 0.01f);
    }

    [Theory]
    [InlineData("SlowPassive"), InlineData("StunPassive"), InlineData("SilencePassive")]
    public void What_a_passive_holds_a_hero_with_can_be_shaken_off(string passive)
    {
        var usual = victim.Speed.Value;
        attacker.Get<PassivesManager>()!.CreateAndAddPassive(new() { Name = passive, Params = [-260], Duration = 2 });
        attacker.weapons[1]!.OnWeaponFired(new(attacker.weapons[1]!, attacker, victim));
        Assert.True(victim.IsSilenced || victim.Speed.Value < usual);
        for (var look = 0; look < 2; look++)
        {
            victim.DoDebuffForAllWeapons();
            Assert.Equal((false, usual, 0), (victim.IsSilenced, victim.Speed.Value, victim.Owed.Count));
            World.Run(2.1);
        }
    }

    /// <summary>A shot that nobody is left to feel still frees the weapon that waits for its end.</summary>
    [Fact]
    public void A_shot_at_somebody_who_dies_meanwhile_hits_nobody()
    {
        var thrower = Make(GameVars.TypeOfHero.grandma, GameVars.GameTeam.TeamA, 3);
        World.Run(0.2);
        var weapon = thrower.weapons[1]!;
        weapon._parameters.Has2Steps = true;
        weapon.setUpTarget(thrower, victim.meshTransform);
        weapon.InUse = true;
        weapon.fireWeapon();
        Assert.True(weapon.InUse);
        victim.hit(1e6f, null, default, 0, DamageType.True);
        World.Run(1);
        Assert.Equal((false, 0), (weapon.InUse, World.FindAll<CakeEffect>().Count));
    }

    /// <summary>It goes back to its pool, and others will use it.</summary>
    [Fact]
    public void What_ends_on_a_hidden_hero_isnt_hidden_for_good()
    {
        var power = Make(GameVars.TypeOfHero.ninja, GameVars.GameTeam.TeamA, 3, GameVars.LobbyAbility.reflectDamage).weapons[3]!;
        power.attack(power.owner, power.owner.meshTransform, 1);
        World.Run(0.2);
        var ring = World.Find<ReflectDamageEffect>()!.Get<GroundMark>()!;
        power.owner.showObject(false);
        Assert.False(ring.IsOn);
        World.Run(power.GetSpecialParameters("durationTime") + 1);
        Assert.True(ring.IsOn);
    }

    /// <summary>Outside of it the same button lays out the tape, which has a cooldown of its own.</summary>
    [Fact]
    public void What_the_cop_begins_when_his_tape_ends_lays_out_no_other_one()
    {
        attacker.isBot = false;
        attacker.weaponActivate(2);
        World.Run(3);
        attacker.weaponActivate(2);
        attacker.AttackActorOnGround(new(16, 0, 0));
        World.Run(0.1);
        Assert.True(attacker.Vkf.InAttack);
        World.Find<PolicemanYellowTape>()!.EndAfter(0);
        World.Run(1);
        Assert.DoesNotContain(World.FindAll<PolicemanYellowTape>(), tape => tape.Object.IsActiveInScene);
    }

    /// <summary>With a shorter cooldown two of them lie there for a while.</summary>
    [Fact]
    public void The_cop_has_his_other_abilities_until_he_has_left_the_last_tape()
    {
        var ability = (CompositeWeapon)attacker.weapons[2]!;
        var start = attacker.meshTransform.Position;
        foreach (var place in (float[])[0, 9])
        {
            Go(place);
            Assert.Equal(0, ability.activeWeaponIndex);
            ability.attack(attacker, attacker.meshTransform, 1);
        }
        Go(5);
        World.FindAll<PolicemanYellowTape>().MinBy(tape => Vector3.Distance(tape.Transform.Position, start))!.EndAfter(0);
        World.Run(0.5);
        Assert.Equal(1, ability.activeWeaponIndex);
        Go(20);
        Assert.Equal(0, ability.activeWeaponIndex);

        void Go(float aside)
        {
            attacker.Vkf.Agent!.Warp(start + new Vector3(0, 0, aside));
            attacker.SetTargetPosition(start + new Vector3(0, 0, aside));
            World.Run(0.5);
        }
    }
}
