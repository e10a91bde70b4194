using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Abilities in a room, with a player who watches or casts.</summary>
public class AbilityRoomTests : InWorld
{
    const int port = 7301;
    const string hiddenFromFoes = "1 jar, ";

    readonly Wire wire = new() { MinLatency = 60, MaxLatency = 60 };
    Peer host = null!;

    (Peer room, Peer ann) Open(string hero, bool otherAbilities = false, bool hasPassives = true)
    {
        host = wire.Add("room", () => Prepare(() =>
        {
            if (!hasPassives)
            {
                GameVars.passivesVars = "<None><Passives/></None>";
                PassivesInfoUI.ReadPassiveString();
            }
            Rooms.Host(Practice.Name, port);
        }, otherAbilities));
        var ann = Join("ann", hero, otherAbilities);
        wire.Run(6);
        return (host, ann);
    }

    Peer Join(string name, string hero, bool otherAbilities)
    {
        var peer = wire.Add(name, () => Prepare(() => Rooms.Join("localhost", port, Enum.Parse<GameVars.TypeOfHero>(hero)), otherAbilities));
        wire.RunUntil(() => peer.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        host.Do(() => GameVars.heroesList.ForEach(one => one.GetAttackOnStay!.IsOn = false)); // they stand near each other
        return peer;
    }

    static void Prepare(Action start, bool otherAbilities)
    {
        Practice.OtherAbilities = otherAbilities;
        TestMatch.Prepare();
        start();
    }

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Anns => HeroOf(1);
    static HeroInfo Victim => HeroOf(-2);
    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;

    /// <summary>
    /// Ann casts both abilities, Bob stands on the other side. What shows up, and how often, is the same for both and in the room;
    /// and so is everybody afterwards.
    /// </summary>
    [Theory]
    [MemberData(nameof(Casters))]
    public void All_see_the_same_and_have_the_same_afterwards(string hero, bool other)
    {
        var (room, ann) = Open(hero, other);
        var bob = Join("bob", "hipster", other);
        Peer[] all = [room, ann, bob];
        foreach (var slot in (int[])[1, 2])
        {
            room.Do(PutInPlace);
            Array.ForEach(all, peer => peer.Do(() =>
            {
                GameVars.heroesList.ForEach(hero => hero.healthRegenrationValue = 0);
                Witness.Begin();
            }));
            wire.Run(0.5);
            ann.Do(() => Cast(slot, Victim));
            wire.Run(7);
            room.Do(() => (Anns.autoAttack, Anns.AttackTarget2) = (false, null));
            wire.RunUntil(() => room.Ask(IsOver), within: 20);
            wire.Run(1);

            var signs = ann.Ask(Witness.TellSigns);
            Assert.True(ann.Ask(Witness.Tell) + signs != "", $"Ability {slot} isn't seen.");
            Same("the one who uses it sees on heroes", signs, "his foe", bob.Ask(Witness.TellSigns));
            Same("the room shows", room.Ask(Witness.Tell), "the one who uses it sees", ann.Ask(Witness.Tell));
            Same("the room shows", room.Ask(Witness.Tell).Replace(hiddenFromFoes, ""), "his foe sees", bob.Ask(Witness.Tell));
            foreach (var peer in (Peer[])[ann, bob])
            {
                Same("the largest shields in the room are", room.Ask(Witness.TellShields), $"for {peer.Name} they are", peer.Ask(Witness.TellShields));
                Same("the heroes in the room are", room.Ask(TellAll), $"for {peer.Name} they are", peer.Ask(TellAll));
                foreach (var (there, here) in room.Ask(Places).Zip(peer.Ask(Places)))
                    Assert.True(Vector3.Distance(there, here) < 1, $"Ability {slot}: the room has somebody at {there}, {peer.Name} sees him at {here}.");
            }

            void Same(string here, string seen, string there, string other) => Assert.True(seen == other, $"Ability {slot} of {hero}: {here} \"{seen}\", and {there} \"{other}\"");
        }
        var errors = string.Concat(all.SelectMany(peer => peer.Logged).Where(line => line.StartsWith("Error")));
        Assert.True(errors == "", errors);
    }

    /// <summary>Where she is sent meanwhile, she only turns, and the ray with her. Whom she was attacking before is far away when it ends.</summary>
    [Fact]
    public void Amy_turns_her_ray_and_stays_where_she_is()
    {
        var (room, ann) = Open("amy");
        ann.Do(() => Mine.SetActionForRightClick(Victim.meshTransform, Victim.meshTransform.Position, GameVars.ClickState.down));
        wire.Run(1);
        ann.Do(() => Cast(2, Victim));
        wire.Run(1.5);
        var (from, aside) = room.Ask(() => (Anns.meshTransform.Position, Anns.meshTransform.Right));
        ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, from + 10 * aside, GameVars.ClickState.down));
        wire.Run(1.5);
        foreach (var peer in (Peer[])[room, ann])
            Assert.True(Vector3.Dot(peer.Ask(() => Anns.meshTransform.Forward), aside) > 0.95f, peer.Name);
        room.Do(() => Victim.Vkf.Agent!.Warp(new(12, 0, -12)));
        wire.Run(5);
        Assert.Equal(0, Vector3.Distance(from, room.Ask(() => Anns.meshTransform.Position)), 0.1f);
    }

    /// <summary>Believing that she is still stunned, her player's program would refuse to strike by key.</summary>
    [Fact]
    public void Who_is_stunned_while_her_ray_burns_can_fight_afterwards()
    {
        var (room, ann) = Open("amy");
        ann.Do(() => Cast(2, Victim));
        wire.Run(1.5);
        room.Do(() => Anns.After(1, Anns.Owed.Stun().Return));
        wire.Run(0.5);
        Assert.Equal("hero_stunned", ann.Ask(() => Hindrance.ToStriking(Mine)));
        wire.Run(5);
        Assert.Null(ann.Ask(() => Hindrance.ToStriking(Mine)));
    }

    /// <summary>The ray silences her, but she may let go of it.</summary>
    [Fact]
    public void The_button_of_Amys_ray_isnt_grey_while_it_burns()
    {
        wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port), otherAbilities: false));
        var ann = wire.Add("ann", () => Prepare(() =>
        {
            GameVars.wUI = true;
            Rooms.Join("localhost", port, GameVars.TypeOfHero.amy);
        }, otherAbilities: false));
        wire.Run(8);
        ann.Do(() => Cast(2, Victim));
        wire.Run(1.5);
        Assert.Equal((true, true, false), ann.Ask(() => (Mine.IsSilenced, IsGrey(1), IsGrey(2))));
    }

    static bool IsGrey(int slot) => InGameUtils.GetInGameGUI()!.Controls.Ability(slot).Below<Image>().First().IsGrey;

    /// <summary>The second time it is the same object. Passives come by chance, and stay away.</summary>
    [Theory]
    [MemberData(nameof(Abilities))]
    public void What_is_kept_ready_does_the_same_each_time(string hero, int slot)
    {
        var (room, ann) = Open(hero, hasPassives: false);
        Join("bob", "hipster", otherAbilities: false);
        List<(string What, string Value)[]> seen = [];
        for (var time = 0; time < 3; time++)
        {
            room.Do(() =>
            {
                PutInPlace();
                Anns.weapons[slot]!.ResetCooldown();
                Anns.weapons[0]!.PermanentDisable = true;
            });
            foreach (var peer in (Peer[])[room, ann])
                peer.Do(() =>
                {
                    GameVars.heroesList.ForEach(hero => hero.healthRegenrationValue = 0);
                    Witness.Begin();
                });
            wire.Run(0.5);
            ann.Do(() => Cast(slot, Victim));
            wire.Run(20);
            seen.Add([("the room shows", room.Ask(Witness.Tell)), ("she sees", ann.Ask(Witness.Tell)), ("she sees on heroes", ann.Ask(Witness.TellSigns)),
                ("the victim's health is afterwards", room.Ask(() => $"{Victim.health:0}")), ("effects on him that haven't ended:", room.Ask(() => $"{Victim.Owed.Count}"))]);
        }
        Found.Nothing(
            from time in (int[])[1, 2]
            from two in seen[0].Zip(seen[time])
            where two.First != two.Second
            select $"Use {time + 1} of the ability isn't as the first: {two.First.What} \"{two.Second.Value}\", and the first time \"{two.First.Value}\". It is the same object again: what does it remember that OnReused should clear?");
    }

    /// <summary>All but Mimi's hammer: what it has lent to her own one stays there until she strikes.</summary>
    public static IEnumerable<TheoryDataRow<string, int>> Abilities =>
        from hero in AbilityTests.Heroes
        from slot in (int[])[1, 2]
        where (hero.Data, slot) != ("mimi", 1)
        select new TheoryDataRow<string, int>(hero.Data, slot);

    public static IEnumerable<TheoryDataRow<string, bool>> Casters =>
    [
        .. AbilityTests.Heroes.Select(row => new TheoryDataRow<string, bool>(row.Data, false)),
        .. ((string[])["thief", "hipster", "chimney", "foodini", "zedu"]).Select(hero => new TheoryDataRow<string, bool>(hero, true)),
    ];

    static bool IsOver() => GameVars.heroesList.TrueForAll(hero => hero.Owed.Count == 0)
        && !World.FindAll<WeaponEffect>().Exists(effect => effect.owner == Anns && effect is not IDedicatedWeaponEffect { IsActivated: false });

    static void Cast(int slot, HeroInfo victim)
    {
        Mine.ActivateWeapon(slot);
        if (Mine.weapons[slot]!.groundable)
            Mine.AttackActorOnGround(victim.meshTransform.Position);
        else if (!Mine.weapons[slot]!.immediately)
            Mine.AttackActor(victim, slot);
    }

    /// <summary>Ann four units before the three dummies, Bob beside them.</summary>
    static void PutInPlace()
    {
        Put(HeroOf(1), new(0, 0, 0));
        Put(HeroOf(2), new(2, 0, 4));
        Put(Victim, new(0, 0, 4));
        foreach (var hero in GameVars.heroesList)
            (hero.maxHealth, hero.health) = (50000, 50000);

        static void Put(HeroInfo hero, Vector3 place)
        {
            hero.Vkf.Agent!.Warp(place);
            hero.SetTargetPosition(place);
            hero.ForceRepositionFromServer(place);
            hero.autoAttack = false;
        }
    }

    static Vector3[] Places() => [.. GameVars.heroesList.OrderBy(hero => hero.playerID).Select(hero => hero.meshTransform.Position)];

    static string TellAll() => string.Join("\n", GameVars.heroesList.OrderBy(hero => hero.playerID).Select(hero =>
        $"{hero.playerID}: health {hero.health:0}, shield {hero.GetCurrentShieldValue():0}, {(hero.invisible ? "hidden, " : "")}{(hero.freezed ? "frozen, " : "")}{(hero.IsDisabled ? "held, " : "")}"
        + $"figures {hero.mesh.GetAll<Figure>().Count(figure => figure.IsOn && figure.Object.Tag != Tags.VFX)}, owed {hero.Owed.Count}"));

    /// <summary>Her own hero rushes at once on Ann's screen, and ends where the room has it.</summary>
    [Theory]
    [InlineData("chimney", 2)]
    [InlineData("thief", 1)]
    [InlineData("butcher", 2)]
    public void Who_rushes_ends_at_the_same_place_for_all(string hero, int slot)
    {
        var (room, ann) = Open(hero);
        ann.Do(() =>
        {
            Mine.WalkTo(new(0, 0, 1.8f));
        });
        wire.Run(6);
        ann.Do(() =>
        {
            Mine.ActivateWeapon(slot);
            if (Mine.weapons[slot]!.groundable)
                Mine.AttackActorOnGround(Mine.meshTransform.Position + new Vector3(4, 0, 0));
            else
                Mine.AttackActor(Victim, slot);
        });
        wire.Run(6);
        Assert.NotEqual("Ready", room.Ask(() => Anns.weapons[slot]!.CurrentState.ToString()));
        var (there, here) = (room.Ask(() => Anns.meshTransform.Position), ann.Ask(() => Mine.meshTransform.Position));
        Assert.True(Vector3.Distance(there, here) < 1.5f, $"The room has her at {there}, she sees {here}.");
        Assert.Equal((false, 0), ann.Ask(() => (Mine.IsDisabled, Mine.Owed.Count)));
    }

    /// <summary>Flames, sparks and soot come from an effect that goes along with her.</summary>
    [Theory]
    [InlineData("invalidos", 1)]
    [InlineData("thief", 1)]
    [InlineData("chimney", 2)]
    public void Others_see_the_trace_of_a_dash(string hero, int slot)
    {
        var (room, ann) = Open(hero);
        var bob = Join("bob", "hipster", otherAbilities: false);
        room.Do(PutInPlace);
        wire.Run(0.5);
        ann.Do(() => Cast(slot, Victim));
        List<Vector3> seen = [];
        for (var time = 0; time < 40; time++, wire.Run(0.05))
            seen.AddRange(bob.Ask(() => World.FindAll<WeaponEffect>().Where(effect => effect.owner == Anns).Select(effect => effect.Transform.Position).ToArray()));
        Assert.True(seen.Exists(place => Vector3.Distance(place, seen[0]) > 2), $"It stays at {seen[0]}.");
        Assert.Equal(0, Vector3.Distance(seen[^1], bob.Ask(() => Anns.meshTransform.Position)), 0.5f);
    }

    /// <summary>They are the same ones again, and a burst would betray them.</summary>
    [Fact]
    public void Mines_that_have_burst_lie_still_the_next_time()
    {
        var (room, ann) = Open("butcher");
        Assert.Equal((1, 0), (Lay(default), Lay(new(15, 0, -12))));

        int Lay(Vector3 victim)
        {
            room.Do(() =>
            {
                Victim.Vkf.Agent!.Warp(victim);
                Anns.Vkf.Agent!.Warp(default);
                Anns.powerupReceived(PowerupBox.PowerupType.mines);
            });
            wire.Run(0.5);
            ann.Do(() => Mine.ActivateWeapon(ObjectActor.PowerUpSlot));
            wire.Run(0.5);
            var burst = ann.Ask(() => World.FindAll<SingleMineEffect>().Count(mine => mine.visualEffect.IsActiveInScene));
            wire.Run(2);
            return burst;
        }
    }

    /// <summary>Also with the butcher right below them, who pushes them aside.</summary>
    [Fact]
    public void Everybody_sees_how_high_the_butcher_throws_people()
    {
        var (room, ann) = Open("butcher");
        Join("bob", "hipster", otherAbilities: false);
        room.Do(PutInPlace);
        wire.Run(0.5);
        ann.Do(() => Cast(2, Victim));
        wire.Run(0.3);
        ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(-6, 0, -6), GameVars.ClickState.down));
        var highest = 0f;
        for (var step = 0; step < 45; step++)
        {
            wire.Run(1 / 30.0);
            highest = MathF.Max(highest, ann.Ask(() => Victim.meshTransform.Position.Y));
        }
        Assert.InRange(highest, 5, 8);
    }

    /// <summary>A friend throws him up as she goes for him. On the players' machines she mustn't try to get up there.</summary>
    [Fact]
    public void Whoever_shocks_somebody_in_the_air_is_seen_where_she_is()
    {
        var (room, ann) = Open("cop");
        Join("bob", "hipster", otherAbilities: false);
        for (var wait = 0.2; wait < 0.6; wait += 0.05)
        {
            room.Do(() =>
            {
                PutInPlace();
                Anns.weapons[1]!.ResetCooldown();
            });
            wire.Run(0.5);
            ann.Do(() => Cast(1, Victim));
            wire.Run(wait);
            room.Do(() => new KnockUp(new() { PushForce = 7, PushSpeed = 50 }).Execute(Victim.meshTransform.Position, Victim.meshTransform));
            wire.Run(1.5);
            ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(-3, 0, -8), GameVars.ClickState.down));
            wire.Run(1.5);
            var (there, here) = (room.Ask(() => Anns.meshTransform.Position), ann.Ask(() => Mine.meshTransform.Position));
            Assert.True(Vector3.Distance(there, here) < 1.5f, $"Thrown {wait:0.00} s after the order: the room has her at {there}, she sees {here}.");
            wire.Run(3);
        }
    }

    /// <summary>Also when he had begun a row of them, whose time is up in between.</summary>
    [Fact]
    public void Who_bleeds_to_death_leaves_the_chimney_sweep_his_dashes()
    {
        var (room, ann) = Open("chimney");
        Join("bob", "hipster", otherAbilities: false);
        room.Do(PutInPlace);
        wire.Run(0.5);
        ann.Do(() => Cast(2, Victim));
        wire.Run(1.5);
        ann.Do(() => Cast(1, Victim));
        wire.Run(1);
        room.Do(() => Victim.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True));
        wire.Run(6);
        foreach (var peer in (Peer[])[room, ann])
            Assert.Equal("Ready Ready", peer.Ask(() => $"{Anns.weapons[1]!.CurrentState} {Anns.weapons[2]!.CurrentState}"));
    }

    /// <summary>The room refuses it: the wheel keeps both his hands busy. Afterwards he would strike nobody by himself, and the next press would do nothing.</summary>
    [Fact]
    public void What_was_pressed_in_vain_isnt_kept_in_hand()
    {
        var (_, ann) = Open("thief");
        ann.Do(() => Cast(2, Victim));
        wire.Run(0.9);
        ann.Do(() => Mine.ActivateWeapon(3));
        wire.Run(1);
        Assert.Equal(0, ann.Ask(() => Mine.currentWeapon!.GUIicon));
    }

    /// <summary>She has used a power just before, and the room's word that it is over may come between her press and her click.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(ObjectActor.PowerUpSlot)]
    public void Who_uses_one_thing_right_after_another_has_to_click_only_once(int power)
    {
        var (room, ann) = Open("amy");
        for (var gap = 0.06; gap < 0.3; gap += 0.06)
        {
            room.Do(() =>
            {
                Anns.weapons[1]!.ResetCooldown();
                Anns.weapons[3]!.ResetCooldown();
                Anns.powerupReceived(PowerupBox.PowerupType.speedIncrease);
            });
            wire.Run(1);
            ann.Do(() => Mine.ActivateWeapon(power));
            wire.Run(gap);
            ann.Do(() => Mine.ActivateWeapon(1));
            wire.Run(0.1);
            ann.Do(() => Mine.SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(0, 0, 3)));
            wire.Run(2);
            Assert.Equal((gap, WeaponStateEnum.NotReady), (gap, room.Ask(() => Anns.weapons[1]!.CurrentState)));
        }
    }

    /// <summary>By the ability's own button, the second time as the room carries out the first. With the used ability in hand she would stand there idle.</summary>
    [Theory, InlineData("thief"), InlineData("grandma")]
    public void Who_taps_twice_has_her_own_weapon_in_hand_afterwards(string hero)
    {
        var (room, ann) = Open(hero);
        for (var gap = 0.2; gap < 0.5; gap += 0.03)
        {
            room.Do(() =>
            {
                Anns.weapons[1]!.ResetCooldown();
                Anns.Vkf.Agent!.Warp(new(0, 0, 2));
            });
            wire.Run(1);
            ann.Do(Tap);
            wire.Run(gap);
            ann.Do(Tap);
            wire.Run(2);
            Assert.Equal((gap, 0, 0), (gap, room.Ask(() => Anns.currentWeapon!.GUIicon), room.Ask(() => Anns.ActiveWeapon!.GUIicon)));
        }

        static void Tap()
        {
            if (!Mine.CanWeaponBeActivated(1))
                return;
            Mine.ActivateWeapon(1);
            Mine.AttackActor(Victim, 1);
        }
    }

    /// <summary>The room's answer to her first press comes after the second one.</summary>
    [Fact]
    public void Who_attacks_by_key_right_after_an_order_has_nothing_else_in_hand()
    {
        var (room, ann) = Open("grandma");
        room.Do(() => Victim.Vkf.Agent!.Warp(new(0, 0, 13)));
        wire.Run(1);
        ann.Do(() => Cast(1, Victim));
        wire.Run(0.06);
        ann.Do(() => Mine.AttackActor(HeroOf(-3), 0));
        wire.Run(1);
        Assert.Equal((0, 0), (room.Ask(() => Anns.currentWeapon!.GUIicon), ann.Ask(() => Mine.currentWeapon!.GUIicon)));
    }

    /// <summary>The room repeats where he has been sent when his player has something else in mind already.</summary>
    [Fact]
    public void Who_was_walking_a_moment_ago_keeps_the_ability_in_hand()
    {
        var (room, ann) = Open("foodini");
        Join("bob", "hipster", otherAbilities: false);
        ann.Do(() => Mine.ActivateWeapon(3)); // from the first press on she knows that the room listens
        for (var gap = 0.06; gap < 0.3; gap += 0.03)
        {
            room.Do(() =>
            {
                PutInPlace();
                Anns.weapons[1]!.ResetCooldown();
            });
            wire.Run(1);
            ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(2, 0, -2), GameVars.ClickState.down));
            wire.Run(gap);
            ann.Do(() => Mine.ActivateWeapon(1));
            wire.Run(0.12);
            ann.Do(() => Mine.SetActionForLeftClick(Victim.meshTransform, Victim.meshTransform.Position));
            wire.Run(3);
            Assert.Equal((gap, WeaponStateEnum.NotReady), (gap, room.Ask(() => Anns.weapons[1]!.CurrentState)));
        }
    }

    /// <summary>She stands too far away, and protects herself on the way.</summary>
    [Fact]
    public void Who_raises_a_shield_on_the_way_still_does_what_she_was_told()
    {
        var (room, ann) = Open("grandma");
        room.Do(() =>
        {
            Anns.Vkf.Agent!.Warp(new(0, 0, -10));
            Victim.Vkf.Agent!.Warp(new(0, 0, 12));
        });
        wire.Run(1);
        ann.Do(() => Cast(2, Victim));
        wire.Run(0.4);
        ann.Do(() => Mine.ActivateWeapon(3));
        wire.Run(0.5);
        Assert.Equal((2, 2), (room.Ask(() => Anns.currentWeapon!.GUIicon), ann.Ask(() => Mine.currentWeapon!.GUIicon)));
        wire.Run(5);
        Assert.Equal("NotReady NotReady", $"{room.Ask(() => Anns.weapons[2]!.CurrentState)} {ann.Ask(() => Mine.weapons[2]!.CurrentState)}");
        Assert.Equal((0, 0), (room.Ask(() => Anns.currentWeapon!.GUIicon), ann.Ask(() => Mine.currentWeapon!.GUIicon)));
    }

    /// <summary>By its key, the spell goes for his candy instead of the enemy whom he is striking, and only the room knows that.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_leaves_his_pigs_strikes_back_where_he_is_then(bool clicks)
    {
        var (room, ann) = Open("foodini");
        room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        room.Do(() =>
        {
            Anns.Vkf.Agent!.Warp(default);
            Victim.Vkf.Agent!.Warp(new(0, 0, 2));
        });
        wire.Run(0.5);
        ann.Do(() => Cast(2, Victim));
        wire.Run(2);
        ann.Do(() => Mine.SetActionForRightClick(HeroOf(-2).meshTransform, HeroOf(-2).meshTransform.Position, GameVars.ClickState.down));
        wire.Run(1);
        ann.Do(() =>
        {
            GameManager.Instance!.weaponActivate(1);
            var candy = World.FindAll<FoodiniCandy>().Single(one => one.Object.IsActiveInScene).Transform;
            if (clicks)
                Mine.SetActionForLeftClick(candy, candy.Position);
        });
        wire.RunUntil(() => room.Ask(() => Anns.weapons[1]!.CurrentState == WeaponStateEnum.NotReady), within: 3);
        ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(0, 0, -12), GameVars.ClickState.down));
        wire.Run(4);
        room.Do(() =>
        {
            Victim.Vkf.Agent!.Warp(Anns.meshTransform.Position + new Vector3(0, 0, 1.5f));
            Victim.health = Victim.maxHealth;
        });
        wire.Run(3);
        Assert.True(room.Ask(() => Victim.health < Victim.maxHealth));
    }

    /// <summary>
    /// Ann throws it just as the room says that the plane has flown and her hands are free. Somebody stands beside her, and the jar is meant
    /// for another one further away.
    /// </summary>
    [Fact]
    public void The_second_ability_follows_right_after_the_first()
    {
        var (room, ann) = Open("joffrey");
        room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        room.Do(() =>
        {
            Anns.Vkf.Agent!.Warp(default);
            Victim.Vkf.Agent!.Warp(new(0, 0, 3));
            HeroOf(-3).Vkf.Agent!.Warp(new(7, 0, -8));
        });
        wire.Run(1.5);
        ann.Do(() => Cast(1, Victim));
        wire.Run(0.45);
        ann.Do(() => Cast(2, HeroOf(-3)));
        wire.Run(4);
        Assert.Equal("NotReady", room.Ask(() => Anns.weapons[2]!.CurrentState.ToString()));
    }

    /// <summary>With the cake ready for him she wouldn't even strike back.</summary>
    [Fact]
    public void Whose_victim_dies_on_the_way_lays_the_ability_down()
    {
        var (room, ann) = Open("grandma");
        room.Do(() =>
        {
            Anns.Vkf.Agent!.Warp(new(0, 0, -10));
            Victim.Vkf.Agent!.Warp(new(0, 0, 12));
        });
        wire.Run(1);
        ann.Do(() => Cast(1, Victim));
        wire.Run(0.8);
        Assert.Equal(1, room.Ask(() => Anns.ActiveWeapon!.GUIicon));
        room.Do(() => Victim.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True));
        wire.Run(1);
        Assert.Equal((0, 0), (room.Ask(() => Anns.ActiveWeapon!.GUIicon), ann.Ask(() => Mine.currentWeapon!.GUIicon)));
    }

    /// <summary>The key stays down. What the room still answers to his steps isn't news.</summary>
    [Fact]
    public void Who_walks_by_key_can_use_an_ability()
    {
        var room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port), otherAbilities: false));
        var ann = wire.Add("ann", () => Prepare(() =>
        {
            (GameVars.wUI, Canvas.Window) = (true, new(1280, 720));
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop);
        }, otherAbilities: false));
        wire.Run(7);
        room.Do(() => Victim.Vkf.Agent!.Warp(Anns.meshTransform.Position + new Vector3(0, 0, 4)));
        wire.Run(1);
        ann.Do(() => Input.Press(Key.Right));
        wire.Run(0.3);
        ann.Do(() => Input.Press(ActionKeys.Abilities[0]));
        wire.Run(0.2);
        ann.Do(() => Input.Press((int)MouseButton.Left, Camera.Main!.ToScreen(Victim.meshTransform.Position)));
        wire.RunUntil(() => room.Ask(() => !Anns.CanWeaponActivate(1)), within: 3);
        ann.Do(Input.ReleaseAll);
    }

    [Fact]
    public void A_cake_that_kills_has_to_cool_down_on_grandmas_screen_too()
    {
        var (room, ann) = Open("grandma");
        room.Do(() => (Victim.health, Anns.weapons[0]!.damage) = (20, 0));
        ann.Do(() => Cast(1, Victim));
        wire.RunUntil(() => ann.Ask(() => Victim.dead), within: 8);
        wire.Run(0.5);
        Assert.Equal("NotReady", ann.Ask(() => Mine.weapons[1]!.CurrentState.ToString()));
    }

    /// <summary>Its blast is seen for a whole second when it kills, then doesn't hang in the air, and is seen by nobody when somebody knocks the cake off.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Everybody_sees_what_has_become_of_a_cake(bool isKnockedOff, int blasts)
    {
        var (room, ann) = Open("grandma");
        var bob = Join("bob", "hipster", otherAbilities: false);
        room.Do(() => (Victim.health, Anns.weapons[0]!.damage) = (20, 0));
        ann.Do(() => Cast(1, Victim));
        wire.RunUntil(() => room.Ask(() => World.FindAll<CakeEffect>().Count) == 1, within: 5);
        wire.Run(1);
        if (isKnockedOff)
            room.Do(() => Victim.KnockOffEffects());
        wire.Run(2.7);
        Assert.Equal((blasts, blasts), (Blasts(ann), Blasts(bob)));
        wire.Run(1);
        Assert.Equal((0, 0), (Blasts(ann), Blasts(bob)));

        static int Blasts(Peer peer) => peer.Ask(() => World.FindAll<CakeEffect>().Count(cake => cake.cakeExplosionEffect.IsActive));
    }

    /// <summary>She presses again just as the ring is complete, over a line that is slow now and then.</summary>
    [Fact]
    public void The_dirt_circles_as_far_out_for_her_as_for_the_room()
    {
        var shaky = new Wire { MinLatency = 20, MaxLatency = 140 };
        var room = shaky.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port), otherAbilities: false));
        var ann = shaky.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.invalidos), otherAbilities: false));
        shaky.Run(8);
        for (var use = 0; use < 8; use++)
        {
            room.Do(() => Anns.weapons[2]!.ResetCooldown());
            shaky.Run(0.5);
            ann.Do(() => Mine.ActivateWeapon(2));
            shaky.Run(1.76 + use * 0.015);
            ann.Do(() => Mine.ActivateWeapon(2));
            shaky.Run(4);
            Assert.Equal(room.Ask(Radius), ann.Ask(Radius));
            shaky.Run(10);
        }

        static float Radius() => MathF.Round((World.FindAll<JackMassSpot>()[0].Transform.LocalPosition with { Y = 0 }).Length());
    }
}
