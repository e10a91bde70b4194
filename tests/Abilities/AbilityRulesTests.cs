using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What happens when somebody dies, hides, comes late or stands in the way.</summary>
public class AbilityRulesTests : InWorld
{
    static readonly Vector3 aside = new(18, 0, -14);

    static HeroInfo Hero => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Victim => Dummy(2);
    static HeroInfo Dummy(int number) => GameVars.heroesList.Find(hero => hero.playerID == -number)!;

    /// <summary>A yard of its own for each story, so that it may take any end.</summary>
    static Peer Yard(string hero, bool other = false) => new Wire().Add("yard", () =>
    {
        Practice.OtherAbilities = other;
        TestMatch.InYard(Enum.Parse<GameVars.TypeOfHero>(hero));
        World.Run(6);
        foreach (var one in GameVars.heroesList)
            (one.maxHealth, one.health) = (50000, 50000);
        Put(Hero, default);
    });

    static void Put(HeroInfo hero, Vector3 place)
    {
        hero.Vkf.Agent!.Warp(place);
        hero.SetTargetPosition(place);
        (hero.autoAttack, hero.AttackTarget2) = (false, null);
    }

    static void Cast(int slot) => PracticeCast.Cast(Hero, slot, Victim);

    [Fact]
    public void A_token_serves_all_who_touch_it_and_the_last_one_ends_every_slow() => Assert.Equal("both hurt, free at once", Yard("bo_ban").Ask(() =>
    {
        Cast(2);
        World.Run(2.5);
        var firework = World.FindAll<Firework>()[0];
        Put(Hero, -aside);
        var token = firework.jinJangs[2].Transform.Position; // nobody was there when it fell
        Put(Dummy(1), token);
        World.Run(0.3);
        Put(Victim, token);
        World.Run(0.1);
        var both = Dummy(1).health < 50000 && Victim.health < 50000 ? "both hurt" : "one is spared";
        for (var at = 0; at < firework.jinJangs.Length && firework != null; at++)
        {
            Put(Dummy(3), firework.jinJangs[at].Transform.Position);
            World.Run(0.15);
        }
        return $"{both}, {(GameVars.heroesList.TrueForAll(hero => hero.Owed.Count == 0) ? "free at once" : "still slow")}";
    }));

    /// <summary>Also when he has fled and strikes nobody meanwhile.</summary>
    [Theory, InlineData("zedu", 1), InlineData("hipster", 2)]
    public void Who_has_pressed_twice_can_use_the_ability_again(string hero, int slot) => Assert.True(Yard(hero).Ask(() =>
    {
        Put(Hero, aside);
        Hero.ActivateWeapon(slot);
        World.Run(2);
        Hero.ActivateWeapon(slot);
        World.Run(16);
        return Hero.CanWeaponActivate(slot);
    }));

    [Theory, InlineData("amy"), InlineData("invalidos"), InlineData("zedu")]
    public void An_ability_is_heard_as_long_as_it_is_seen(string hero) => Assert.Equal("heard, not left behind", Yard(hero).Ask(() =>
    {
        SoundManager.Open(Soundbook.Clips);
        Cast(2);
        var (heard, left) = (false, false);
        for (var time = 0; time < 60; time++, World.Run(0.5))
        {
            heard |= Sounds().Any();
            left |= Sounds().Any(effect => !effect.Object.GetAll<Component>().Exists(part => part is Figure or GroundMark or Beam && part.IsRunning));
            if (time == 4)
                Hero.ActivateWeapon(2); // Amy stops early
        }
        return $"{(heard ? "heard" : "silent")}, {(left ? "left behind" : "not left behind")}";

        static IEnumerable<WeaponEffect> Sounds() =>
            Sound.Voices.Where(voice => voice.Loops).Select(voice => voice.Source.Object.GetInParents<WeaponEffect>()).OfType<WeaponEffect>();
    }));

    /// <summary>By who plays alone; also what needs no strike, which would bring the sound.</summary>
    [Theory, MemberData(nameof(AbilityTests.Heroes), MemberType = typeof(AbilityTests))]
    public void Each_ability_is_heard_once(string hero) => Assert.Equal("1 1", Yard(hero).Ask(() =>
    {
        SoundManager.Open(Soundbook.Clips);
        return $"{Heard(1, $"ability_{hero}_1").Count} {Heard(2, $"ability_{hero}_2").Count}";
    }));

    [Fact]
    public void Each_power_up_is_heard_and_its_hero_has_a_line_for_it() => Assert.Equal("", Yard("cop").Ask(() =>
    {
        SoundManager.Open(Soundbook.Clips);
        Hero.health = 100;
        List<string> silent = [];
        foreach (var power in Prefabs.Instance!.PowerUps.Select(template => Enum.Parse<PowerupBox.PowerupType>(template.Name)))
        {
            Hero.powerupReceived(power);
            var heard = Heard(ObjectActor.PowerUpSlot, "");
            if (!heard.Contains("voice_cop_powerup") || heard.TrueForAll(sound => sound.StartsWith("voice")))
                silent.Add($"{power}: {string.Join(", ", heard)}");
        }
        return string.Join("; ", silent);
    }));

    static List<string> Heard(int slot, string sound)
    {
        HashSet<Voice> heard = [];
        Hero.weapons[0]!.PermanentDisable = true;
        Put(Hero, Victim.meshTransform.Position - new Vector3(0, 0, 3));
        World.Run(5);
        var before = Sound.Voices.ToArray();
        Cast(slot);
        for (var time = 0; time < 40; time++, World.Run(0.1))
            heard.UnionWith(Sound.Voices.Where(voice => voice.Clip.Name.StartsWith(sound)));
        return [.. heard.Except(before).Select(voice => voice.Clip.Name)];
    }

    /// <summary>The cop's shock becomes another one as his tape ends.</summary>
    [Fact]
    public void What_an_ability_turns_into_leaves_another_one_in_hand() => Assert.True(Yard("cop").Ask(() =>
    {
        Hero.ActivateWeapon(2);
        World.Run(9);
        Hero.powerupReceived(PowerupBox.PowerupType.airStrike);
        World.Run(0.2);
        Hero.ActivateWeapon(4);
        var (inTape, form) = (Hero.currentWeapon, ((CompositeWeapon)Hero.weapons[1]!).activeWeaponIndex);
        World.Run(2);
        return inTape == Hero.weapons[4] && Hero.currentWeapon == inTape && ((CompositeWeapon)Hero.weapons[1]!).activeWeaponIndex != form;
    }));

    /// <summary>In his tape the shock is another ability.</summary>
    [Fact]
    public void Who_rises_in_his_tape_has_a_stronger_shock_outside() => Assert.Equal("as strong", Yard("cop").Ask(() =>
    {
        var shock = (CompositeWeapon)Hero.weapons[1]!;
        Hero.ActivateWeapon(2);
        World.Run(2);
        if (shock.activeWeaponIndex != 1)
            return "not in his tape";
        for (var level = Hero.level; level < 5; level++)
            Hero.ForceUpdateLevel(withEffect: false);
        World.Run(12);
        var told = shock.damage;
        shock.updateLevelCalc();
        return shock.activeWeaponIndex == 0 && told == shock.damage ? "as strong" : $"{told} of {shock.damage}";
    }));

    [Fact]
    public void An_ability_is_kept_when_its_victim_falls_before_the_hand_lets_go() => Assert.Equal("True, then False", Yard("ninja").Ask(() =>
    {
        Put(Victim, new(0, 0, 5));
        Cast(1);
        World.Run(0.2);
        Victim.hit(1e6f, Dummy(1), EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(1);
        var isKept = Hero.CanWeaponActivate(1);
        PracticeCast.Cast(Hero, 1, Dummy(1));
        World.Run(2);
        return $"{isKept}, then {Hero.CanWeaponActivate(1)}";
    }));

    [Fact]
    public void The_hook_brings_a_box_to_who_has_thrown_it() => Assert.True(Yard("fisherman").Ask(() =>
    {
        Utils.NetworkCreate(PowerUps.Box, new(0, 0, 8), Quaternion.Identity);
        Put(Dummy(1), aside);
        Put(Dummy(3), -aside);
        Put(Victim, new(0, 0, 13));
        World.Run(1.5);
        Cast(1);
        World.Run(3);
        return Hero.weapons[ObjectActor.PowerUpSlot] != null && Victim.health == 50000;
    }));

    [Fact]
    public void Who_dashes_at_the_last_moment_is_sheltered_as_long_as_others() => Assert.Equal("True, then False", Yard("hipster").Ask(() =>
    {
        Hero.weapons[2]!.weaponLevel = 4;
        Cast(2);
        World.Run(2.8);
        Hero.ActivateWeapon(2);
        World.Run(Hero.weapons[2]!.GetSpecialParameters("damageReductionDuration") - 0.2);
        var late = IsSheltered();
        World.Run(0.5);
        return $"{late}, then {IsSheltered()}";

        static bool IsSheltered() => Hero.GetTemporaryDamageReduction.Recalculate(100) < 100;
    }));

    /// <summary>Also when an owner has changed it.</summary>
    [Theory, InlineData("hipster", "numberOfEnemies", 8), InlineData("invalidos", "numberOfPosts", 9)]
    public void An_ability_does_as_many_things_as_its_document_says(string name, string number, int many)
    {
        var yard = new Wire().Add("yard", () =>
        {
            TestMatch.Prepare();
            var document = Json.Parse(GameVars.varsJSON!.ToString());
            document["Heroes"][name]["weapon2"]["specialParameters"][number] = Json.Array(many, many, many, many);
            GameVars.configVarsFromJSON(document.ToString());
            TestMatch.InYard(Enum.Parse<GameVars.TypeOfHero>(name));
            World.Run(6);
        });
        Assert.Equal(name == "hipster" ? many - 1 : many, yard.Ask(() =>
        {
            var foes = Enumerable.Range(20, 10).Select(id =>
            {
                var foe = Prefabs.Instance!.Heroes["grandma_skin_0"].Make(Hero.meshTransform.Position + new Vector3(id - 25, 0, 4)).Get<HeroInfo>()!;
                foe.setUp("grandma", Victim.gameTeam, id, foe.Transform.Position, isBot: true, id, GameVars.LobbyAbility.shield, rank: 1);
                return foe;
            }).ToList();
            World.Run(0.2);
            Hero.ActivateWeapon(2);
            World.Run(4);
            return name == "hipster" ? foes.Count(foe => foe.health < foe.maxHealth) : World.FindAll<JackMassSpot>().Count;
        }));
    }

    /// <summary>He doesn't run after the place where his catch was.</summary>
    [Fact]
    public void Who_hooks_somebody_far_away_waits_for_him_or_goes_where_he_is_sent() => Assert.Equal("True True", Yard("fisherman").Ask(() =>
    {
        return $"{Throw(null)} {Throw(new Vector3(-8, 0, 0))}";

        bool Throw(Vector3? sentTo)
        {
            Put(Hero, default);
            Put(Victim, new(0, 0, 14));
            Hero.weapons[1]!.RemoveCooldown();
            World.Run(0.2);
            Cast(1);
            World.Run(0.5);
            if (sentTo is { } place)
                Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, place, GameVars.ClickState.down);
            World.Run(4);
            return Vector3.Distance(Hero.meshTransform.Position, sentTo ?? default) < 1;
        }
    }));

    /// <summary>With a click on it, or by the key alone, whomever he fights, and goes on fighting.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_pigs_spell_on_a_candy_turns_all_who_stand_there(bool byKey) => Assert.Equal("True True False, True", Yard("foodini").Ask(() =>
    {
        Put(Victim, new(0, 0, 5));
        Put(Dummy(1), new(1, 0, 5));
        Put(Dummy(3), aside);
        Cast(2);
        World.Run(1.5);
        var candy = World.FindAll<FoodiniCandy>().Single(one => one.Object.IsActiveInScene).Transform;
        if (byKey)
            Hero.AttackActor(Dummy(3), 0);
        Hero.weaponActivateSmartcast(1, byKey);
        if (!byKey)
            Hero.SetActionForLeftClick(candy, candy.Position);
        World.Run(1);
        return string.Join(' ', ((int[])[1, 2, 3]).Select(number =>
            Dummy(number).IsDisabledAttack && Dummy(number).GetActorsInSynergy<PigMagic>().Contains(Dummy(number)))) // a pig sets no bomb down
            + $", {Hero.AttackTarget2 == Dummy(3).meshTransform == byKey}";
    }));

    [Fact]
    public void The_paper_plane_roots_whom_a_jar_holds() => Assert.Equal("rooted, three times as fast", Yard("joffrey").Ask(() =>
    {
        Put(Victim, new(0, 0, 5));
        Cast(2);
        World.Run(1.3);
        var speed = Hero.AttackSpeed.Value;
        Cast(1);
        World.Run(0.7);
        return $"{(Victim.IsRooted ? "rooted" : "free")}, {(MathF.Round(Hero.AttackSpeed.Value / speed) == 3 ? "three times as fast" : "as fast as ever")}";
    }));

    /// <summary>Also whoever it has landed on.</summary>
    [Fact]
    public void The_rubber_duck_pushes_everybody_away() => Assert.Equal("5 5", Yard("foodini", other: true).Ask(() =>
    {
        Hero.weapons[0]!.PermanentDisable = true;
        Vector3[] places = [new(2, 0, 6), new(0, 0, 6)];
        Put(Dummy(1), places[0]);
        Put(Victim, places[1]);
        Cast(2);
        World.Run(4);
        return string.Join(' ', places.Select((place, at) => $"{Vector3.Distance(place, Dummy(at + 1).meshTransform.Position):0}"));
    }));

    /// <summary>They stand so close that it touches all of them.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_jar_thrown_at_somebody_in_a_crowd_catches_him(int aimedAt) => Assert.Equal(aimedAt, Yard("joffrey").Ask(() =>
    {
        Hero.weapons[0]!.PermanentDisable = true;
        for (var number = 1; number <= 3; number++)
            Put(Dummy(number), new((number - 2) * 0.9f, 0, 5));
        World.Run(0.3);
        PracticeCast.Cast(Hero, 2, Dummy(aimedAt));
        World.Run(1.5);
        return -GameVars.heroesList.Single(hero => hero.health < 50000).playerID;
    }));

    [Fact]
    public void Who_dies_in_the_thiefs_sack_stays_where_he_is() => Assert.Equal((true, 0), Yard("thief", other: true).Ask(() =>
    {
        Put(Victim, new(0, 0, 2));
        Cast(1);
        World.Run(0.8);
        var (wasHidden, place) = (Victim.ghost, Victim.meshTransform.Position);
        Victim.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(1.5);
        return (wasHidden && Vector3.Distance(place, Victim.meshTransform.Position) < 1, World.FindAll<ThiefGrabEffect>().Count);
    }));

    /// <summary>With an enemy in reach all the time.</summary>
    [Fact]
    public void Who_throws_tar_on_her_way_walks_on() => Assert.Equal(-14, Yard("amy").Ask(() =>
    {
        Put(Victim, new(0, 0, 2));
        Hero.moveToPosition(new(0, 0, -14));
        World.Run(0.5);
        Hero.ActivateWeapon(1);
        Hero.AttackActorOnGround(Hero.meshTransform.Position + new Vector3(0, 0, -4));
        World.Run(6);
        return Hero.meshTransform.Position.Z;
    }), 1f);

    /// <summary>An octopus holds him on his way to his enemies, or somebody stuns him there.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_called_back_while_he_is_held_doesnt_run_on(bool isStunned) => Assert.Equal(-9, Yard("cop").Ask(() =>
    {
        Hero.moveToPosition(new(0, 0, 12));
        World.Run(0.4);
        var hold = isStunned ? Hero.Owed.Join(Hero.Owed.SwitchAgentOff(), Hero.Owed.Stun()) : Hero.Owed.Root();
        Hero.moveToPosition(new(0, 0, -10));
        World.Run(0.6);
        hold.Return();
        World.Run(6);
        return Hero.meshTransform.Position.Z;
    }), 1f);

    /// <summary>He casts on his way, and is called back in the middle of it: in a dash, or in a cast that doesn't stop him.</summary>
    [Theory]
    [InlineData("thief", 1, 19)]
    [InlineData("hipster", 1, 9)]
    [InlineData("butcher", 1, 9)]
    public void Who_is_sent_elsewhere_during_an_ability_goes_there(string hero, int slot, int steps) => Assert.Equal(-6, Yard(hero).Ask(() =>
    {
        AbilityTests.PutInPlace(Hero, default);
        for (var dummy = 0; dummy < 3; dummy++)
            AbilityTests.PutInPlace(AbilityTests.Dummies[dummy], new(dummy * 4 - 4, 0, 4));
        World.Run(0.3);
        Send(new(9, 0, -2));
        World.Run(0.1);
        PracticeCast.Cast(Hero, slot, AbilityTests.Dummies[1]);
        World.Run(steps / 30.0);
        Send(new(-6, 0, -9));
        World.Run(8);
        return Hero.meshTransform.Position.X;

        static void Send(Vector3 place) =>
            Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, place, GameVars.ClickState.down);
    }), 1.5f);

    /// <summary>His arm is up for a blow. Before it is down he takes something in hand that waits for a click, or races off.</summary>
    [Theory, InlineData("grandma"), InlineData("invalidos")]
    public void Who_flees_out_of_a_blow_gets_away_whatever_he_presses(string hero) => Assert.True(Yard(hero).Ask(() =>
    {
        Put(Hero, Victim.meshTransform.Position - new Vector3(0, 0, 2));
        Hero.AttackActor(Victim, 0);
        World.Run(0.1);
        var away = Hero.meshTransform.Position + new Vector3(8, 0, -4);
        Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, away, GameVars.ClickState.down);
        World.Run(0.1);
        GameManager.Instance!.weaponActivate(1);
        World.Run(4);
        return Hero.meshTransform.Position.X > away.X - 2;
    }));

    /// <summary>Between two blows a key has named the same foe once more. The belly flop that comes on the way isn't for him.</summary>
    [Fact]
    public void Who_leaves_a_foe_whom_a_key_has_named_does_not_leap_back_onto_him() => Assert.True(Yard("butcher").Ask(() =>
    {
        Put(Hero, Victim.meshTransform.Position - new Vector3(0, 0, 2));
        Hero.AttackActor(Victim, 0);
        World.Run(0.1);
        while (Hero.Vkf.InAttack)
            World.Step();
        Hero.AttackActor(Victim, 0);
        var away = Hero.meshTransform.Position + new Vector3(8, 0, -4);
        Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, away, GameVars.ClickState.down);
        GameManager.Instance!.weaponActivate(2);
        World.Run(4);
        return Hero.meshTransform.Position.X > away.X - 2;
    }));

    /// <summary>The donut flies further than the ninja strikes.</summary>
    [Fact]
    public void Nobody_runs_after_whom_he_has_cast_at() => Assert.Equal("hurt, stayed", Yard("ninja").Ask(() =>
    {
        Put(Victim, new(0, 0, 6));
        Cast(1);
        World.Run(2);
        var (place, health) = (Hero.meshTransform.Position, Victim.health);
        Put(Victim, new(0, 0, 12));
        World.Run(4);
        return $"{(health < 50000 ? "hurt" : "missed")}, {(Vector3.Distance(Hero.meshTransform.Position, place) < 1 ? "stayed" : "ran")}";
    }));

    [Theory, InlineData("ninja"), InlineData("grandma"), InlineData("fisherman")]
    public void Whom_he_is_sent_to_as_he_casts_at_somebody_else_he_attacks(string hero) => Assert.True(Yard(hero).Ask(() =>
    {
        Put(Victim, new(0, 0, 3));
        Put(Dummy(1), aside);
        Put(Dummy(3), new(7, 0, -8));
        Cast(1);
        World.Run(0.2);
        Hero.SetActionForRightClick(Dummy(3).meshTransform, Dummy(3).meshTransform.Position, GameVars.ClickState.down);
        World.Run(6);
        return Dummy(3).health < 50000;
    }));

    /// <summary>Somebody else stands nearer, to the side of the ray. It doesn't turn to where she was going, either.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_burning_glass_burns_whom_it_was_aimed_at(bool isOnHerWay) => Assert.Equal("True False", Yard("amy").Ask(() =>
    {
        Put(Victim, new(0, 0, 9));
        Put(Dummy(1), new(3.5f, 0, 0));
        Put(Dummy(3), aside);
        World.Run(0.2);
        if (isOnHerWay)
            Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(-9, 0, 0), GameVars.ClickState.down);
        Cast(2);
        World.Run(1.2);
        var before = Dummy(1).health; // she may have thrown something just before
        World.Run(2.6);
        return $"{Victim.health < 49900} {Dummy(1).health < before}";
    }));

    /// <summary>By a second press, or by changing places. Else the throw would pull her back, or let her hang in the air for good.</summary>
    [Theory, InlineData(1), InlineData(ObjectActor.PowerUpSlot)]
    public void Who_was_thrown_up_gets_away(int slot) => Assert.Equal("free at 6, 0", Yard("zedu").Ask(() =>
    {
        Vector3 goal = new(0, 0, 6);
        Hero.powerupReceived(PowerupBox.PowerupType.swapPlayer);
        Put(Hero, goal);
        Hero.ActivateWeapon(1);
        World.Run(1.6);
        Put(Hero, default);
        Put(Victim, goal);
        World.Run(0.2);
        new KnockUp(new() { PushForce = 7, PushSpeed = 50 }).Execute(default, Hero.meshTransform);
        World.Run(0.03);
        Cast(slot);
        World.Run(5);
        var place = Hero.meshTransform.Position;
        return $"{(Hero.IsDisabled ? "held" : "free")} at {place.Z:0}, {MathF.Abs(place.Y):0}";
    }));

    /// <summary>She looked elsewhere, and somebody far off stands right in the line.</summary>
    [Fact]
    public void A_click_close_by_aims_the_burning_glass_as_well() => Assert.True(Yard("amy").Ask(() =>
    {
        Put(Victim, new(0, 0, -16));
        Hero.meshTransform.Rotation = Turn.Heading(70);
        Hero.ActivateWeapon(2);
        Hero.AttackActorOnGround(new(0, 0, -2));
        World.Run(2);
        return Victim.health < 50000;
    }));

    /// <summary>Her tar, called for while the glass went up, would begin its strike and hold her.</summary>
    [Fact]
    public void Another_press_right_after_it_doesnt_keep_the_glass_from_turning() => Assert.Equal(1, Yard("amy").Ask(() =>
    {
        Hero.ActivateWeapon(2);
        Hero.AttackActorOnGround(new(0, 0, 6));
        World.Run(0.2);
        Hero.ActivateWeapon(1);
        Hero.AttackActorOnGround(new(0, 0, 5));
        World.Run(1);
        Hero.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(9, 0, 0), GameVars.ClickState.down);
        World.Run(1.5);
        return Hero.meshTransform.Forward.X;
    }), 0.05f);

    /// <summary>She presses again as soon as it is ready, and stops early each time.</summary>
    [Fact]
    public void The_glass_needs_longer_once_for_each_early_stop() => Assert.Equal("2 2 2, 1", Yard("amy").Ask(() =>
    {
        Put(Victim, new(0, 0, 9));
        var (glass, told) = (Hero.weapons[2]!, new List<string>());
        var usual = glass.cooldown;
        for (var use = 0; use < 3; use++)
        {
            Cast(2);
            World.Run(2);
            Hero.ActivateWeapon(2);
            World.Run(0.3);
            told.Add($"{glass.cooldown / usual:0.#}");
            for (var left = 30 * 40; left > 0 && glass.CurrentState != WeaponStateEnum.Ready; left--)
                World.Run(1 / 30.0);
        }
        World.Run(3);
        return $"{string.Join(' ', told)}, {glass.cooldown / usual:0.#}";
    }));

    /// <summary>A second press would end it long before.</summary>
    [Fact]
    public void A_bot_lets_the_glass_burn_to_its_end() => Assert.Equal((true, false), Yard("amy").Ask(() =>
    {
        Cast(2);
        World.Run(2);
        return (Hero.CanWeaponActivate(2), new BotAIInput(Hero).CanUseWeapon(WeaponType.Superattack2));
    }));

    /// <summary>He had a second lightning for nothing.</summary>
    [Fact]
    public void The_second_press_rushes_and_strikes_nobody() => Assert.Equal("100 at once, 0 later", Yard("hipster").Ask(() =>
    {
        (Hero.weapons[0]!.PermanentDisable, Hero.weapons[2]!.damage) = (true, 100);
        (Victim.magicResistance, Victim.healthRegenrationValue, Hero.magicPenetration) = (0, 0, 0);
        Cast(2);
        World.Run(2);
        var first = 50000 - Victim.health;
        Hero.ActivateWeapon(2);
        World.Run(4);
        return $"{first:0} at once, {50000 - first - Victim.health:0} later";
    }));

    /// <summary>As with most minions.</summary>
    [Fact]
    public void Who_strikes_a_marked_enemy_dead_is_healed_as_well() => Assert.Equal("dead, 50 more", Yard("hipster").Ask(() =>
    {
        (Hero.weapons[2]!.damage, Hero.health, Hero.healthRegenrationValue, Hero.lifeSteal) = (50, 1000, 0, 0);
        foreach (var number in (int[])[1, 3])
            Put(Dummy(number), aside);
        Put(Victim, new(0, 0, 2));
        Hero.weapons[0]!.PermanentDisable = true;
        Cast(2);
        World.Run(1.5);
        Victim.health = 1;
        Hero.weapons[0]!.PermanentDisable = false;
        Hero.AttackActor(Victim, 0);
        World.Run(1);
        return $"{(Victim.dead ? "dead" : "alive")}, {Hero.health - 1000:0} more";
    }));

    /// <summary>A creature that nobody has fought yet lies nearer than his enemy.</summary>
    [Fact]
    public void The_lightning_lets_creatures_sleep() => Assert.Equal("False True", Yard("hipster").Ask(() =>
    {
        Hero.weapons[0]!.PermanentDisable = true;
        Dummy(1).gameTeam = GameVars.GameTeam.TeamNeutral;
        Put(Dummy(1), new(0, 0, 3));
        Put(Victim, new(0, 0, 6));
        Put(Dummy(3), aside);
        Cast(2);
        World.Run(3);
        return $"{Dummy(1).health < 50000} {Victim.health < 50000}";
    }));

    /// <summary>A friend holds him, which is when one presses.</summary>
    [Theory, InlineData("thief", 1), InlineData("hipster", 2)]
    public void Who_is_stunned_is_an_easy_victim(string hero, int slot) => Assert.Equal("struck, close", Yard(hero).Ask(() =>
    {
        Put(Victim, new(0, 0, 6));
        foreach (var number in (int[])[1, 3])
            Put(Dummy(number), aside);
        Hero.weapons[0]!.PermanentDisable = true;
        if (slot == 2)
        {
            Cast(slot);
            World.Run(1.5);
        }
        Victim.Owed.Stun();
        Cast(slot);
        World.Run(2);
        return $"{(Victim.health < 50000 ? "struck" : "spared")}, {(Vector3.Distance(Hero.meshTransform.Position, Victim.meshTransform.Position) < 2.5f ? "close" : "far")}";
    }));

    /// <summary>Though that is what he strikes at the moment.</summary>
    [Fact]
    public void The_second_press_rushes_into_no_building() => Assert.Equal(6, Yard("hipster").Ask(() =>
    {
        Put(Victim, new(0, 0, 6));
        Put(Dummy(1), new(0, 0, -3));
        Put(Dummy(3), aside);
        Dummy(1).type = GameVars.TypeOfActor.building;
        Cast(2);
        World.Run(1.5);
        Hero.AttackTarget2 = Dummy(1).meshTransform;
        Hero.ActivateWeapon(2);
        World.Run(0.5);
        return Hero.meshTransform.Position.Z;
    }), 1f);

    /// <summary>From its very edge. He would come back through the hedge at once.</summary>
    [Theory, InlineData("butcher"), InlineData("chimney")]
    public void Nobody_leaps_out_of_the_town(string hero) => Assert.Equal(-68, new Wire().Add("town", () =>
    {
        TestMatch.Prepare();
        LocalMatch.Begin(Enum.Parse<GameVars.TypeOfHero>(hero));
        LocalMatch.FillWithBots();
        Scenes.Load(Arena3Lanes.Name);
        World.Run(12);
        AISession.GetInstance()!.PauseAllBOTS();
        Hero.TakeOffHere();
        World.Run(1);
        Hero.ReleaseFromGliderClicked();
        World.Run(2);
        Put(Hero, new(-68, 0, 9.4f));
        World.Run(0.3);
    }).Ask(() =>
    {
        var fired = false;
        Hero.weapons[2]!.WeaponFired += (_, _) => fired = true;
        Hero.ActivateWeapon(2);
        Hero.AttackActorOnGround(new(-74, 0, 9.4f));
        var farthest = 0f;
        for (var step = 0; step < 45; step++)
        {
            World.Run(1 / 30.0);
            farthest = MathF.Min(farthest, Hero.meshTransform.Position.X);
        }
        return fired ? farthest : 0;
    }), 1f);

    /// <summary>His arm is still going up for another ability, and an enemy stands near. He is sent at once, or aims for a while.</summary>
    [Theory, InlineData(0), InlineData(0.8f)]
    public void Who_leaps_in_a_hurry_gets_where_he_wants(float aims) => Assert.Equal(-6, Yard("butcher").Ask(() =>
    {
        Put(Victim, new(0, 0, 3));
        Cast(1);
        World.Run(0.1);
        Hero.ActivateWeapon(2);
        World.Run(aims);
        Hero.SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(0, 0, -6));
        World.Run(3);
        return Hero.meshTransform.Position.Z;
    }), 1f);

    /// <summary>His tape has turned that one into another, which his player still has when he asks for it.</summary>
    [Fact]
    public void The_cop_does_nothing_else_than_what_he_was_told() => Assert.Equal("0, 110", Yard("cop").Ask(() =>
    {
        Hero.ActivateWeapon(2);
        World.Run(0.1);
        Cast(1);
        World.Run(2.5);
        var unasked = Hero.GetCurrentShieldValue();
        Cast(1);
        World.Run(1);
        return $"{unasked:0}, {Hero.GetCurrentShieldValue():0}";
    }));

    /// <summary>On his way to whom he shall shock he comes through his tape, where he has another ability.</summary>
    [Fact]
    public void The_cops_order_outlives_his_tape() => Assert.Equal("had 1, used 0", Yard("cop").Ask(() =>
    {
        var (pair, told) = ((CompositeWeapon)Hero.weapons[1]!, "");
        Cast(2);
        World.Run(1);
        told += $"had {pair.activeWeaponIndex}";
        Put(Hero, new(0, 0, -12));
        Put(Victim, new(0, 0, 12));
        World.Run(0.5);
        pair.WeaponFired += (_, _) => told += $", used {pair.activeWeaponIndex}";
        Cast(1);
        World.Run(7);
        return told;
    }));

    /// <summary>She has just built one there. With the order in hand she would strike nobody until she may build the next.</summary>
    [Fact]
    public void Who_walks_to_where_she_cant_build_yet_defends_herself() => Assert.True(Yard("mimi").Ask(() =>
    {
        const int tower = 0, wall = 1;
        Cast(2);
        World.Run(1);
        Hero.ShowForm(2, tower);
        World.Run(0.2);
        Put(Hero, new(0, 0, -10));
        Cast(2);
        World.Run(0.5);
        Hero.ShowForm(2, wall);
        World.Run(1);
        Put(Victim, Hero.meshTransform.Position + new Vector3(1.5f, 0, 0));
        Victim.health = 50000;
        World.Run(4);
        return Victim.health < 50000;
    }));

    /// <summary>With the shield that every hero may have, and with a bomb of smoke.</summary>
    [Theory]
    [InlineData("grandma", 2, 3)]
    [InlineData("ninja", 1, 2)]
    public void What_is_used_on_the_way_to_an_ability_doesnt_replace_it(string hero, int ordered, int between) => Assert.True(Yard(hero).Ask(() =>
    {
        var fired = 0;
        Hero.weapons[ordered]!.WeaponFired += (_, _) => fired++;
        Put(Hero, new(0, 0, -10));
        Put(Victim, new(0, 0, 12));
        Cast(ordered);
        World.Run(0.4);
        Hero.ActivateWeapon(between);
        World.Run(7);
        return fired == 1;
    }));

    /// <summary>The first one is for a place, to which she may have to walk; the second one needs somebody.</summary>
    [Theory]
    [InlineData("grandma", 2, 0.1)]
    [InlineData("foodini", 2, 0.1)]
    [InlineData("grandma", 12, 4)]
    public void Whoever_takes_the_next_ability_in_hand_at_once_uses_both(string hero, float away, double aims) => Assert.Equal("2 1", Yard(hero).Ask(() =>
    {
        List<int> fired = [];
        foreach (var slot in (int[])[1, 2])
            Hero.weapons[slot]!.WeaponFired += (_, _) => fired.Add(slot);
        Put(Hero, Victim.meshTransform.Position - new Vector3(0, 0, away));
        foreach (var slot in (int[])[2, 1])
        {
            GameManager.Instance!.weaponActivate(slot);
            World.Run(slot == 1 ? aims : 0.1);
            Hero.SetActionForLeftClick(Victim.meshTransform, Victim.meshTransform.Position);
            World.Run(0.1);
        }
        World.Run(5);
        return string.Join(' ', fired);
    }));

    /// <summary>Somebody has turned her into a pig for a moment; the thief rolls there in his wheel.</summary>
    [Theory, InlineData("grandma", 2), InlineData("thief", 1)]
    public void Who_cant_strike_for_a_while_does_what_he_was_told_afterwards(string hero, int ordered) => Assert.True(Yard(hero).Ask(() =>
    {
        var fired = 0;
        Hero.weapons[ordered]!.WeaponFired += (_, _) => fired++;
        Put(Hero, new(0, 0, -10));
        Put(Victim, new(0, 0, 12));
        Cast(ordered);
        World.Run(0.4);
        if (hero == "thief")
            Hero.ActivateWeapon(2);
        else
            Hero.After(1, Hero.Owed.BlockAttack().Return);
        World.Run(8);
        return fired == 1;
    }));

    [Fact]
    public void A_catch_takes_nothing_out_of_the_fishermans_hand() => Assert.Equal("caught, octopus", Yard("fisherman").Ask(() =>
    {
        Put(Victim, new(0, 0, 14));
        Cast(1);
        World.Run(0.5);
        Hero.ActivateWeapon(2);
        World.Run(0.6);
        return $"{(Victim.IsDisabled ? "caught" : "free")}, {(Hero.currentWeapon == Hero.weapons[2] ? "octopus" : "nothing")}";
    }));

    [Theory]
    [InlineData("butcher", 2, 1)]
    [InlineData("chimney", 2, 1)]
    [InlineData("thief", 1, 2)]
    public void What_is_ordered_during_a_leap_is_used_after_it(string hero, int leap, int next) =>
        Assert.Equal("NotReady", Yard(hero).Ask(() =>
        {
            Put(Victim, new(0, 0, 4));
            Use(leap);
            World.Run(0.4);
            Use(next);
            World.Run(3);
            return $"{Hero.weapons[next]!.CurrentState}";
        }));

    [Fact]
    public void Who_is_stunned_as_his_leap_ends_has_nothing_in_hand() => Assert.Equal("Ready, 0 in hand", Yard("butcher").Ask(() =>
    {
        Put(Victim, new(0, 0, 4));
        Use(2);
        World.Run(0.4);
        GameManager.Instance!.weaponActivate(1);
        Hero.Owed.Stun();
        World.Run(2);
        return $"{Hero.weapons[1]!.CurrentState}, {Hero.currentWeapon!.GUIicon} in hand";
    }));

    /// <summary>As by key and mouse.</summary>
    static void Use(int slot)
    {
        GameManager.Instance!.weaponActivate(slot);
        World.Run(0.1);
        Hero.SetActionForLeftClick(Victim.meshTransform, Victim.meshTransform.Position);
    }

    /// <summary>He stops as far away as his shots reach.</summary>
    [Fact]
    public void After_the_jar_each_shot_hits_three_from_afar_too() => Assert.Equal("True True True", Yard("joffrey").Ask(() =>
    {
        foreach (var number in (int[])[1, 2, 3])
            Put(Dummy(number), new(number * 2 - 4, 0, 7.6f));
        Hero.weapons[0]!.FactroyWeaponHelper<TrippleAttackCountHelper>().AddTrippleAttack();
        Hero.AttackActor(Victim, 0);
        World.Run(2);
        return string.Join(' ', ((int[])[1, 2, 3]).Select(number => Dummy(number).health < 50000));
    }));

    /// <summary>Also while the jar lets him shoot at three.</summary>
    [Fact]
    public void Joffrey_slows_with_every_fourth_attack() => Assert.Equal("4 8", Yard("joffrey").Ask(() =>
    {
        var (attacks, slowed) = (0, "");
        for (var charge = 0; charge < 2; charge++)
            Hero.weapons[0]!.FactroyWeaponHelper<TrippleAttackCountHelper>().AddTrippleAttack();
        Victim.DamageRecieved += (_, _) => attacks++;
        Hero.AttackActor(Victim, 0);
        for (var last = Victim.Speed.Value; attacks < 9; last = Victim.Speed.Value)
        {
            World.Run(1 / 30.0);
            slowed += Victim.Speed.Value < last ? $"{attacks + 1} " : "";
        }
        return slowed.Trim();
    }));

    [Fact]
    public void A_hidden_hero_stays_hidden_when_his_disguise_ends() => Assert.Equal("0 True 0 True 1", Yard("thief").Ask(() =>
    {
        var companion = new SceneObject();
        companion.Add(new Figure());
        Victim.TakeAlong(companion);
        var (hidden, disguise) = (Victim.Owed.Hide(), Victim.Owed.Disguise());
        var seen = $"{Seen()} {!companion.Get<Figure>()!.IsOn}";
        disguise.Return();
        seen += $" {Seen()}";
        hidden.Return();
        return $"{seen} {companion.Get<Figure>()!.IsOn} {Seen()}";

        static int Seen() => Victim.mesh.GetAll<Figure>().Count(figure => figure.IsOn && figure.Object.Tag != Tags.VFX);
    }));

    /// <summary>The pig's spell, an octopus, and tar at his feet.</summary>
    [Fact]
    public void The_hipster_shakes_off_whatever_holds_him() => Assert.Equal("True True, False False", Yard("hipster").Ask(() =>
    {
        var (pig, rope) = (Hero.Owed.BlockAttack(), Hero.Owed.Grip(Hero.Owed.Root()));
        var before = $"{Hero.IsRooted} {Hero.CanWeaponBeActivated(1)}";
        Hero.ActivateWeapon(1);
        World.Run(0.6);
        pig.Return();
        World.Run(4);
        return $"{before}, {Hero.IsRooted} {!rope.IsReturned}";
    }));

    /// <summary>He doesn't stop for it.</summary>
    [Fact]
    public void The_hipster_runs_as_soon_as_he_has_shaken_himself() => Assert.InRange(Yard("hipster").Ask(() =>
    {
        Hero.WalkTo(new(0, 0, -25));
        World.Run(0.5);
        var start = Hero.meshTransform.Position;
        Hero.ActivateWeapon(1);
        World.Run(1);
        return Vector3.Distance(start, Hero.meshTransform.Position);
    }), 4.3f, 9);

    [Fact]
    public void Who_shakes_off_the_hook_on_the_way_is_free_when_he_arrives() => Assert.Equal((true, false, false), Yard("fisherman").Ask(() =>
    {
        Put(Victim, new(0, 0, -12));
        Cast(1);
        for (var step = 0; step < 90 && !Victim.IsStunned; step++)
            World.Turn();
        var isCaught = Victim.IsStunned;
        Victim.Owed.ShakeOff();
        for (var step = 0; step < 90 && Vector3.Distance(Victim.meshTransform.Position, Hero.meshTransform.Position) > 1.5f; step++)
            World.Turn();
        World.Run(0.3);
        return (isCaught, Victim.IsRooted, Victim.IsDisabled);
    }));

    /// <summary>With that in hand he would strike nobody.</summary>
    [Fact]
    public void A_dash_that_comes_too_late_doesnt_stay_in_the_chimney_sweeps_hand() => Assert.Equal((2, 0), Yard("chimney").Ask(() =>
    {
        Hero.ActivateWeapon(2);
        Hero.AttackActorOnGround(new(0, 0, -5));
        World.Run(3.5);
        Hero.ActivateWeapon(2);
        World.Run(0.1);
        var before = Hero.currentWeapon!.GUIicon;
        World.Run(1);
        return (before, Hero.currentWeapon!.GUIicon);
    }));

    /// <summary>Before he has bled.</summary>
    [Fact]
    public void Whom_the_scratch_itself_kills_leaves_the_chimney_sweep_ready() => Assert.Equal("dead, Ready Ready", Yard("chimney").Ask(() =>
    {
        Cast(2);
        World.Run(1);
        Victim.health = 1;
        Cast(1);
        World.Run(2);
        return $"{(Victim.dead ? "dead" : "alive")}, {Hero.weapons[1]!.CurrentState} {Hero.weapons[2]!.CurrentState}";
    }));

    /// <summary>It tells him that he may strike again at once.</summary>
    [Fact]
    public void The_chimney_sweep_glows_when_somebody_bleeds_to_death() => Assert.Equal((true, true, false), Yard("chimney").Ask(() =>
    {
        Cast(1);
        World.Run(1.5);
        Victim.health = 1;
        World.Run(0.6);
        var (hasFallen, glows) = (Victim.dead, Glows());
        World.Run(1.5);
        return (hasFallen, glows, Glows());
    }));

    [Fact]
    public void Mimi_glows_until_she_has_struck_her_strong_blows() => Assert.Equal((true, false), Yard("mimi").Ask(() =>
    {
        Hero.weapons[0]!.PermanentDisable = true;
        Cast(1);
        World.Run(90);
        var glows = Glows();
        Hero.weapons[0]!.PermanentDisable = false;
        Cast(0);
        World.Run(6);
        return (glows, Glows());
    }));

    static bool Glows() => Hero.visualEffects.Exists(effect => effect.Get<VisualEffect>()!.key == "VFX.Power");

    /// <summary>One and a half seconds. Nobody was near before.</summary>
    [Fact]
    public void The_hipsters_late_burst_still_slows_for_its_whole_time() => Assert.Equal(1.5f, Yard("hipster").Ask(() =>
    {
        foreach (var number in (int[])[1, 2, 3])
            Put(Dummy(number), aside);
        Hero.ActivateWeapon(1);
        World.Run(7.3);
        var (speed, slow) = (Victim.Speed.Value, 0);
        Put(Victim, new(0, 0, 2));
        Hero.AttackActor(Victim, 0);
        for (var step = 0; step < 90; step++)
        {
            World.Run(1 / 30.0);
            slow += Victim.Speed.Value < speed ? 1 : 0;
        }
        return slow / 30f;
    }), 0.1f);

    /// <summary>He has bought himself back before his spurt would have been over.</summary>
    [Fact]
    public void Who_dies_in_his_spurt_comes_back_as_fast_as_ever() => Assert.Equal(0, Yard("hipster").Ask(() =>
    {
        var speed = Hero.Speed.Value;
        Hero.ActivateWeapon(1);
        World.Run(1);
        Hero.hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(0.5);
        Hero.OnBuyBack();
        World.Run(5);
        return Hero.Speed.Value - speed;
    }), 0.1f);

    [Fact]
    public void A_late_third_blow_still_stuns_for_its_whole_time() => Assert.True(Yard("zedu", other: true).Ask(() =>
    {
        Cast(2);
        World.Run(0.7);
        Hero.AttackActor(Victim, 0);
        World.Run(0.6); // one blow, which is forgotten after two seconds
        Put(Hero, aside);
        World.Run(4.8); // the effect has a moment left
        for (var blow = 0; blow < 3; blow++)
            Victim.hit(10, Hero, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(0.7);
        return Victim.IsDisabled;
    }));

    /// <summary>And each gets a smaller part, so who stands apart has the least of it.</summary>
    [Fact]
    public void The_thrown_umbrellas_lightning_leaps_to_whoever_is_nearest() => Assert.Equal("2 3 1", Yard("hipster", other: true).Ask(() =>
    {
        foreach (var (dummy, far) in new[] { (2, 0), (3, 2), (1, 4.5f) })
            Put(Dummy(dummy), new(far, 0, 5));
        Cast(2);
        World.Run(4);
        return string.Join(' ', GameVars.heroesList.Where(one => one != Hero && one.health < 50000).OrderBy(one => one.health).Select(one => -one.playerID));
    }));

    /// <summary>The further down the chain, the less one suffers, and the shorter one is in it.</summary>
    [Fact]
    public void The_open_umbrella_takes_one_more_hero_with_each_strike() => Assert.Equal("300 100 33", Yard("hipster").Ask(() =>
    {
        Hero.AttachPower("umbrella");
        (Hero.weapons[2]!.damage, Hero.magicPenetration) = (100, 0);
        foreach (var one in GameVars.heroesList)
            (one.magicResistance, one.healthRegenrationValue) = (0, 0);
        Cast(3);
        World.Run(2.4);
        return string.Join(' ', GameVars.heroesList.Where(one => one != Hero).Select(one => MathF.Round(50000 - one.health)).OrderDescending());
    }));

    [Fact]
    public void A_cake_that_was_hidden_with_its_victim_is_seen_the_next_time() => Assert.Equal(0, Yard("grandma").Ask(() =>
    {
        var unseen = 0;
        for (var cake = 0; cake < 4; cake++)
        {
            Hero.weapons[1]!.RemoveCooldown();
            Put(Hero, default);
            Cast(1);
            World.Run(1.5);
            unseen += World.FindAll<CakeEffect>().Exists(one => one.cakeObject.GetAll<Figure>().Exists(figure => figure.IsOn)) ? 0 : 1;
            VisualEffectController.HideActor(Victim, visible: false);
            World.Run(7);
            VisualEffectController.HideActor(Victim, visible: true);
        }
        return unseen;
    }));

    [Fact]
    public void Nitro_goes_round_the_end_of_a_hedge() => Assert.InRange(Yard("invalidos").Ask(() =>
    {
        Put(Hero, new(-4.4f, 0, -6));
        Hero.meshTransform.Rotation = Turn.Heading(0);
        Cast(1);
        World.Run(1);
        return Hero.meshTransform.Position.Z;
    }), 6, 10);

    [Theory]
    [InlineData(-5, false, "stays")]
    [InlineData(-24, false, "walks on")]
    [InlineData(-5, true, "turns back")]
    public void Who_leaps_past_the_place_he_was_sent_to_doesnt_turn_back_unless_he_is_told_to(float sentTo, bool isToldAgain, string does) => Assert.Equal(does, Yard("invalidos").Ask(() =>
    {
        Hero.moveToPosition(new(0, 0, sentTo));
        World.Run(0.3);
        Hero.ActivateWeapon(1);
        World.Run(0.1);
        if (isToldAgain)
            Hero.moveToPosition(new(0, 0, sentTo));
        World.Run(0.6);
        var place = Hero.meshTransform.Position;
        World.Run(1);
        return Vector3.Distance(place, Hero.meshTransform.Position) < 0.5f ? "stays" : Hero.meshTransform.Position.Z < place.Z ? "walks on" : "turns back";
    }));

    [Fact]
    public void What_is_in_hand_shows_its_reach_again_after_a_stun() => Assert.Equal("True False True", Yard("butcher").Ask(() =>
    {
        List<bool> shown = [];
        Hero.weaponActivateSmartcast(2, smartcast: false);
        Look();
        var stun = Hero.Owed.Stun();
        Look();
        stun.Return();
        Look();
        return string.Join(' ', shown);

        void Look()
        {
            World.Run(0.2);
            shown.Add(Hero.RangeMarks!.Area.IsActiveInScene);
        }
    }));

    /// <summary>All three are on their way into the fight.</summary>
    [Theory, InlineData("butcher", 2), InlineData("chimney", 2), InlineData("zedu", 1)]
    public void Who_leaps_back_doesnt_run_off_again(string hero, int slot) => Assert.Equal(0, Yard(hero).Ask(() =>
    {
        var weapon = Hero.weapons[slot]!;
        if (!weapon.groundable)
            Hero.ActivateWeapon(slot);
        Hero.moveToPosition(new(0, 0, 14));
        World.Run(2);
        Hero.weaponActivateSmartcast(slot, smartcast: false);
        if (weapon.groundable)
            Hero.AttackActorOnGround(default);
        World.Run(1.2);
        var place = Hero.meshTransform.Position;
        World.Run(2);
        return Vector3.Distance(place, Hero.meshTransform.Position);
    }), 0.5f);

    [Theory, InlineData("butcher", 2), InlineData("chimney", 2)]
    public void Where_somebody_is_sent_during_his_leap_he_goes(string hero, int slot) => Assert.Equal("", Yard(hero).Ask(() =>
    {
        var (place, lost) = (new Vector3(5, 0, -10), "");
        for (var moment = 0.1; moment < 1.3; moment += 0.2)
        {
            Put(Victim, new(0, 0, 4));
            Put(Hero, new(0, 0, -4));
            Hero.weapons[slot]!.RemoveCooldown();
            World.Run(0.5);
            Cast(slot);
            World.Run(moment);
            Hero.moveToPosition(place);
            Hero.ActivateWeapon(1); // whatever he uses next
            World.Run(6);
            lost += Vector3.Distance(place, Hero.meshTransform.Position) < 2 ? "" : $"{moment:0.0} ";
            World.Run(14);
        }
        return lost;
    }));

    /// <summary>He pushes it out just as the cooldown begins.</summary>
    [Fact]
    public void No_press_saves_the_cooldown_of_the_spots() => Assert.False(Yard("invalidos").Ask(() =>
    {
        Hero.ActivateWeapon(2);
        World.Run(Hero.weapons[2]!.cooldown - 1);
        Hero.ActivateWeapon(2);
        World.Run(3);
        return Hero.CanWeaponActivate(2);
    }));

    /// <summary>Also the next time, when he has gone elsewhere.</summary>
    [Fact]
    public void Jacks_tomatoes_circle_as_far_out_and_as_high_as_each_other() => Assert.Equal("4 4", Yard("invalidos").Ask(() =>
    {
        return $"{Use(default)} {Use(aside)}";

        static int Use(Vector3 place)
        {
            Put(Hero, place);
            World.Run(1);
            Hero.ActivateWeapon(2);
            World.Run(2.5);
            var right = World.FindAll<JackMassSpot>().Count(spot => spot.Object.IsActive && Vector3.Distance(spot.Transform.Position, Hero.meshTransform.Position) is > 7 and < 7.2f);
            World.Run(30);
            return right;
        }
    }));

    /// <summary>It is the same ray again, and has pointed elsewhere the last time.</summary>
    [Fact]
    public void Amys_ray_points_where_she_looks_from_its_first_moment() => Assert.Equal(1, Yard("amy").Ask(() =>
    {
        Cast(2);
        World.Run(20);
        Put(Hero, aside);
        World.Run(0.2);
        Cast(2);
        while (World.FindAll<AmyMagnifyingGlass>() is not [{ ray.IsActiveInScene: true }])
            World.Run(1 / 30.0);
        return Vector3.Dot(World.FindAll<AmyMagnifyingGlass>()[0].ray.Transform.Forward, Hero.meshTransform.Forward);
    }), 0.01f);

    [Fact]
    public void Who_is_stuck_in_tar_changes_places_at_once() => Assert.Equal(0, Yard("amy").Ask(() =>
    {
        Put(Victim, new(0, 0, 7));
        Cast(1);
        while (!Victim.IsStunned)
            World.Run(0.1);
        Hero.powerupReceived(PowerupBox.PowerupType.swapPlayer);
        Cast(ObjectActor.PowerUpSlot);
        World.Run(0.4);
        return Victim.meshTransform.Position.Length();
    }), 0.1f);

    [Fact]
    public void The_ninjas_double_blow_waits_until_he_is_seen() => Assert.Equal("seen", Yard("ninja").Ask(() =>
    {
        Put(Victim, new(0, 0, 2));
        List<string> extra = [];
        Victim.DamageRecieved += (_, blow) =>
        {
            if (blow._DamageType == DamageType.Magic)
                extra.Add(Hero.invisible ? "hidden" : "seen");
        };
        Cast(2);
        World.Run(0.5);
        Hero.AttackActor(Victim, 0);
        World.Run(6);
        return string.Join(' ', extra);
    }));

    /// <summary>One at the far end of the ring that shows where he will land.</summary>
    [Fact]
    public void The_butchers_longest_jump_throws_all_in_its_ring() => Assert.Equal(2, Yard("butcher").Ask(() =>
    {
        HashSet<HeroInfo> thrown = [];
        var reach = Hero.weapons[2]!.range;
        Put(Hero, new(0, 0, -8));
        Put(Victim, new(0, 0, reach - 8));
        Put(Dummy(1), new(0, 0, reach - 1));
        Put(Dummy(3), aside);
        World.Run(0.2);
        Hero.ActivateWeapon(2);
        Hero.AttackActorOnGround(Victim.meshTransform.Position);
        for (var step = 0; step < 90; step++)
        {
            World.Run(1 / 30.0);
            thrown.UnionWith(GameVars.heroesList.Where(hero => hero.meshTransform.Position.Y > 3));
        }
        return thrown.Count;
    }));

    [Fact]
    public void A_butcher_killed_in_his_jump_throws_nobody() => Assert.InRange(Yard("butcher").Ask(() =>
    {
        Cast(2);
        var highest = 0f;
        while (Hero.meshTransform.Position.Z < 1)
            World.Run(1 / 30.0);
        Hero.hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        for (var step = 0; step < 60; step++)
        {
            World.Run(1 / 30.0);
            highest = MathF.Max(highest, Victim.meshTransform.Position.Y);
        }
        return Hero.dead ? highest : 100;
    }), -1, 0.5f);

    /// <summary>Two creatures between the lanes, whom nobody has fought yet.</summary>
    [Fact]
    public void The_thief_leaves_creatures_in_peace_but_for_the_one_he_was_sent_to() => Assert.Equal("True False", Yard("thief").Ask(() =>
    {
        Hero.weapons[0]!.PermanentDisable = true;
        foreach (var number in (int[])[1, 2])
        {
            Dummy(number).gameTeam = GameVars.GameTeam.TeamNeutral;
            Put(Dummy(number), new(number * 2 - 3, 0, 4));
        }
        Cast(1);
        World.Run(3);
        return $"{Victim.health < 50000} {Dummy(1).health < 50000}";
    }));

    /// <summary>His arm is already up.</summary>
    [Fact]
    public void Who_flashes_as_he_begins_to_dash_is_soon_free() => Assert.Equal("", Yard("thief").Ask(() =>
    {
        var held = "";
        for (var steps = 2; steps < 7; steps++)
        {
            Put(Hero, default);
            Put(Victim, new(0, 0, 2));
            Hero.AttachPower("flash");
            Hero.weapons[3]!.weaponLevel = 1;
            Hero.weapons[1]!.RemoveCooldown();
            World.Run(0.3);
            Cast(1);
            World.Run(steps / 30.0);
            Hero.ActivateWeapon(3);
            World.Run(3);
            held += Hero.IsDisabled ? $"{steps} " : "";
        }
        return held;
    }));

    /// <summary>His dash would lead him back to where he was caught.</summary>
    [Fact]
    public void Whom_a_trap_catches_as_he_begins_to_dash_flies_home_and_stays_there() => Assert.Equal(0, Yard("thief").Ask(() =>
    {
        Prefabs.Instance!.Plants["Catapult"].Make(default(Vector3)).Get<Plant>()!.SetOwner(Victim);
        World.Run(1.9);
        Cast(1);
        World.Run(4);
        return Vector3.Distance(Hero.meshTransform.Position, Hero.spawnPosition);
    }), 1f);

    [Fact]
    public void Recall_flash_regeneration_and_bang_do_what_they_say() =>
        Assert.Equal("stays, home, 10 ahead, on the ground, half of the half, stunned", Yard("butcher").Ask(() =>
    {
        Use("recall");
        World.Run(2);
        Hero.moveToPosition(new(0, 0, 1));
        World.Run(4);
        var ordered = Vector3.Distance(Hero.meshTransform.Position, Hero.spawnPosition) < 3 ? "is carried off" : "stays";
        Use("recall");
        World.Run(6);
        var recalled = Vector3.Distance(Hero.meshTransform.Position, Hero.spawnPosition) < 1 ? "home" : "elsewhere";
        Put(Hero, new(0, 0, -6));
        Hero.meshTransform.Rotation = Turn.Heading(0);
        Use("flash");
        World.Run(1);
        var flashed = $"{MathF.Round(Hero.meshTransform.Position.Z + 6)} ahead, {(MathF.Abs(Hero.meshTransform.Position.Y) < 0.3f ? "on the ground" : "below")}";
        Hero.health = 25000;
        Use("regeneration");
        World.Run(3);
        var healed = Hero.health is > 37000 and < 39500 ? "half of the half" : $"{Hero.health}";
        Put(Victim, Hero.meshTransform.Position + new Vector3(2, 0, 0));
        Use("stun");
        World.Run(1);
        return $"{ordered}, {recalled}, {flashed}, {healed}, {(Victim.IsDisabled ? "stunned" : "free")}";
    }));

    /// <summary>Over its edge again and again.</summary>
    [Fact]
    public void First_aid_heals_whoever_steps_out_and_in_no_more_than_who_stays()
    {
        Assert.Equal(Healed(steps: false), Healed(steps: true), 1f);

        static float Healed(bool steps) => Yard("cop").Ask(() =>
        {
            (Hero.health, Hero.healthRegenrationValue) = (1000, 0);
            Use("rangedHealth");
            for (var step = 0; step < 8; step++)
            {
                World.Run(0.5);
                Put(Hero, steps && step % 2 == 0 ? aside : default);
            }
            World.Run(8);
            return Hero.health;
        });
    }

    static void Use(string power)
    {
        Hero.AttachPower(power);
        Hero.weapons[3]!.weaponLevel = 1;
        World.Run(0.2);
        Cast(3);
    }
}
