using System.Numerics;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>One order, and the next one before the first is done, in a room that hears of both a little later.</summary>
public sealed class HurriedOrdersTests : InWorld
{
    const int port = 7306;

    static readonly Vector3 away = new(-4, 0, 5.5f);

    readonly Wire wire = new() { MinLatency = 60, MaxLatency = 60 };
    Peer room = null!, ann = null!;

    void Open(string hero)
    {
        room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port)));
        ann = wire.Add("ann", () => Prepare(() =>
        {
            GameVars.wUI = true;
            Rooms.Join("localhost", port, Enum.Parse<GameVars.TypeOfHero>(hero));
        }));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 10);
        wire.Run(6);

        static void Prepare(Action start)
        {
            TestMatch.Prepare();
            start();
        }
    }

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Anns => HeroOf(1);
    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;

    /// <summary>Ann between two foes, with nothing in mind, and everything ready.</summary>
    void Begin()
    {
        room.Do(() => Anns.GetAttackOnStay!.IsOn = false);
        ann.Do(() => Mine.AttackTarget2 = null);
        room.Do(() =>
        {
            Anns.DropEverything();
            foreach (var (player, place) in (ReadOnlySpan<(int, Vector3)>)[(1, default), (-1, new(-2, 0, -1.5f)), (-3, new(2, 0, -1.5f)), (-2, new(20, 0, -20))])
            {
                var hero = HeroOf(player);
                (hero.maxHealth, hero.health) = (50000, 50000);
                hero.Vkf.Agent!.Warp(place);
                hero.SetTargetPosition(place);
                hero.ForceRepositionFromServer(place);
            }
            foreach (var weapon in Anns.weapons.Where(weapon => weapon != null && weapon.GUIicon > 0))
                weapon!.ResetCooldown();
        });
        wire.Run(1);
    }

    static void Click(int foe) => Mine.SetActionForRightClick(HeroOf(foe).meshTransform, HeroOf(foe).meshTransform.Position, GameVars.ClickState.down);
    static void ClickFloor() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, away, GameVars.ClickState.down);

    float Way => room.Ask(() => Vector3.Distance(Anns.meshTransform.Position, away));

    /// <summary>No blow comes first that nobody has asked for, and no click is lost in the step in which a strike ends.</summary>
    [Fact]
    public void Who_is_sent_away_from_a_fight_goes()
    {
        Open("ninja");
        for (var gap = 0.45; gap < 0.75; gap += 0.1)
        {
            Begin();
            ann.Do(() =>
            {
                Mine.ActivateWeapon(1);
                Mine.AttackActor(HeroOf(-1), 1);
            });
            wire.Run(gap);
            var start = Way;
            ann.Do(ClickFloor);
            wire.Run(1.15 - gap);
            Assert.True(Way < start - 0.3f, $"After {gap:0.00} s she is still there.");
        }
        for (var step = 0; step < 8; step++)
        {
            Begin();
            ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
            wire.Run(0.4 + step * Clock.StepLength);
            ann.Do(ClickFloor);
            wire.Run(2.5);
            Assert.True(Way < 1, $"In step {step} her click was lost.");
        }
    }

    /// <summary>She leaves, reaches for an ability, and leaves after all, all during one strike. With the ability in hand she would let everybody beat her.</summary>
    [Fact]
    public void Who_thinks_better_of_an_ability_during_a_strike_has_free_hands()
    {
        Open("thief");
        ann.Do(() => GameManager.Instance!.weaponActivate(0));
        for (var moment = 0.2; moment < 0.6; moment += 0.1)
        {
            Begin();
            ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
            wire.Run(moment);
            ann.Do(ClickFloor);
            wire.Run(0.05);
            ann.Do(() => GameManager.Instance!.weaponActivate(1));
            wire.Run(0.05);
            ann.Do(ClickFloor);
            wire.Run(1);
            Assert.Equal((moment, 0, 0), (moment, room.Ask(() => Anns.currentWeapon!.GUIicon), ann.Ask(() => Mine.currentWeapon!.GUIicon)));
        }
    }

    /// <summary>Her mouse button is still down, and he stands too far away: she goes there first.</summary>
    [Fact]
    public void Who_goes_on_walking_can_use_an_ability_on_somebody_far_off()
    {
        Open("chimney");
        Begin();
        room.Do(() => HeroOf(-2).Vkf.Agent!.Warp(new(6, 0, -6)));
        wire.Run(0.5);
        ann.Do(() =>
        {
            Canvas.Window = new(1280, 720);
            Input.Press((int)MouseButton.Right, Camera.Main!.ToScreen(away));
        });
        wire.Run(0.5);
        ann.Do(() => GameManager.Instance!.weaponActivate(1));
        wire.Run(0.3);
        ann.Do(() => Mine.SetActionForLeftClick(HeroOf(-2).meshTransform, HeroOf(-2).meshTransform.Position));
        wire.RunUntil(() => room.Ask(() => !Anns.CanWeaponActivate(1)), within: 4);
        ann.Do(Input.ReleaseAll);
    }

    /// <summary>Not only when the room has heard of it: what it says of her until then is older than her order.</summary>
    [Fact]
    public void Who_is_sent_away_from_foes_is_seen_to_leave_at_once()
    {
        Open("butcher");
        foreach (var fights in (bool[])[true, false])
        {
            Begin();
            if (fights)
                ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
            wire.Run(0.8);
            room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
            ann.Do(ClickFloor);
            for (var (step, last) = (0, WaySeen()); step < 12; step++, last = WaySeen())
            {
                wire.Run(Clock.StepLength);
                Assert.True(step < 4 || WaySeen() < last - 0.05f, $"{(fights ? "Fighting" : "Idle")}, step {step}: she doesn't get on.");
            }
        }

        float WaySeen() => ann.Ask(() => Vector3.Distance(Mine.meshTransform.Position, away));
    }

    /// <summary>As soon as her arm is down again, and not on the way that she was going before.</summary>
    [Fact]
    public void Who_casts_on_her_way_and_is_sent_elsewhere_is_seen_to_turn_at_once()
    {
        Open("ninja");
        Begin();
        ann.Do(ClickFloor);
        wire.Run(0.5);
        ann.Do(() => Mine.ActivateWeapon(2));
        wire.RunUntil(() => ann.Ask(() => Mine.Vkf.InAttack), within: 1);
        ann.Do(() => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, -away, GameVars.ClickState.down));
        wire.RunUntil(() => ann.Ask(() => !Mine.Vkf.InAttack), within: 2);
        var start = WaySeen();
        wire.Run(0.2);
        Assert.InRange(WaySeen(), 0, start - 0.5f);

        float WaySeen() => ann.Ask(() => Vector3.Distance(Mine.meshTransform.Position, -away));
    }

    /// <summary>Else she would run to him whom she wants to leave.</summary>
    [Fact]
    public void Who_is_stunned_and_told_to_attack_and_then_to_go_goes()
    {
        Open("butcher");
        foreach (var isFar in (bool[])[false, true])
        {
            Begin();
            room.Do(() =>
            {
                if (isFar)
                    Array.ForEach((int[])[-1, -3], foe => HeroOf(foe).Vkf.Agent!.Warp(new(5, 0, -6 + foe)));
                var hold = Anns.Owed.Join(Anns.Owed.SwitchAgentOff(), Anns.Owed.Stun());
                Anns.Transform.After(1, hold.Return);
            });
            wire.Run(0.3);
            ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0));
            wire.Run(0.2);
            ann.Do(ClickFloor);
            wire.Run(3.5);
            Assert.True(Way < 1, $"She is {Way:0.0} away.");
        }
    }

    /// <summary>Struck, gone, and called back before the arm is ready: her legs are.</summary>
    [Fact]
    public void Who_is_called_back_to_a_foe_turns_at_once()
    {
        Open("amy");
        Begin();
        ann.Do(() => Click(-1));
        wire.Run(0.7);
        ann.Do(ClickFloor);
        wire.Run(0.3);
        ann.Do(() => Click(-3));
        wire.Run(0.15);
        var start = Way;
        wire.Run(0.4);
        Assert.True(Way > start - 0.1f, "She walks on.");
    }

    /// <summary>The click may have waited for a strike, and her program still sees her fight.</summary>
    [Fact]
    public void An_attack_key_counts_right_after_a_click()
    {
        Open("mimi");
        for (var moment = 0.15; moment < 0.7; moment += Clock.StepLength)
        {
            Begin();
            ann.Do(() => Click(-1));
            wire.Run(moment);
            ann.Do(ClickFloor);
            wire.Run(0.1);
            ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0));
            wire.Run(1);
            Assert.True(room.Ask(() => Anns.AttackTarget2 is not null), $"Not after {moment:0.00} s.");
        }
    }

    static int blows;

    /// <summary>Before her arm is ready for the next blow she goes, or lets go of the keys by which she walks.</summary>
    [Fact]
    public void Whom_the_attack_key_means_gets_a_blow_in_passing()
    {
        Open("ninja");
        ann.Do(() => Mine.usedGlider = true);
        room.Do(() => Anns.OnWeaponActivated += (_, isChosen) => blows += isChosen ? 0 : 1);
        Assert.Equal((0, 1, 0, 1), (Blows(false, false), Blows(true, false), Blows(false, true), Blows(true, true)));

        int Blows(bool isByKey, bool isSteered)
        {
            Begin();
            ann.Do(() => Click(-1));
            wire.RunUntil(() => room.Ask(() => Anns.Vkf.InAttack), within: 2);
            wire.RunUntil(() => room.Ask(() => !Anns.Vkf.InAttack), within: 2);
            if (isSteered)
                ann.Do(() => Input.Press(Key.Up));
            wire.Run(isSteered ? 0.2 : 0);
            room.Do(() => blows = 0);
            ann.Do(isByKey ? () => InGameUtils.GetInGameGUI()!.Controls.Attack(0) : () => Click(-1));
            wire.Run(0.04);
            ann.Do(isSteered ? () => Input.Release(Key.Up) : ClickFloor);
            wire.Run(2.5);
            return room.Ask(() => blows);
        }
    }

    /// <summary>
    /// In the same moment the room lets her strike the nearest one by herself. If her program went on believing that, an attack key for him
    /// would do nothing, and when her ability has flown she would stand there idle.
    /// </summary>
    [Fact]
    public void Her_program_knows_what_she_has_been_told_to_attack()
    {
        Open("joffrey");
        for (var moment = 0.0; moment < 0.15; moment += Clock.StepLength)
            foreach (var (clicks, throws) in (ReadOnlySpan<(bool, bool)>)[(true, false), (false, true), (true, true)])
            {
                Begin();
                room.Do(() =>
                {
                    Anns.ResetAttackTargetAndContinueAutoAttack();
                    Anns.Alert = true;
                });
                wire.Run(moment);
                if (clicks)
                    ann.Do(() => Click(-3));
                if (throws)
                {
                    ann.Do(() => GameManager.Instance!.weaponActivate(1));
                    wire.Run(Clock.StepLength);
                    ann.Do(() => Mine.SetActionForLeftClick(HeroOf(-3).meshTransform, HeroOf(-3).meshTransform.Position));
                    wire.Run(0.2);
                    room.Do(() => Array.ForEach((int[])[-1, -3], foe => HeroOf(foe).Vkf.Agent!.Warp(new(20, 0, 20 + foe))));
                }
                wire.Run(2);
                Assert.Equal((moment, clicks, throws, TargetOf(room)), (moment, clicks, throws, TargetOf(ann)));
            }

        static int TargetOf(Peer peer) => peer.Ask(() => Anns.AttackTarget2?.Parent?.Get<HeroInfo>()?.playerID ?? 0);
    }

    /// <summary>Not whom she strikes by herself, or whom only her ability was for.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whom_the_attack_key_means_she_follows(bool isAfterAbility)
    {
        Open("ninja");
        Begin();
        room.Do(() => HeroOf(-3).Vkf.Agent!.Warp(new(20, 0, 20)));
        if (isAfterAbility)
        {
            Send();
            ann.Do(() =>
            {
                Mine.ActivateWeapon(1);
                Mine.AttackActor(HeroOf(-1), 1);
            });
        }
        else
            room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        wire.Run(isAfterAbility ? 0.15 : 2);
        ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0));
        wire.Run(1);
        if (!isAfterAbility)
            Send();
        wire.Run(3);
        Assert.InRange(room.Ask(() => Vector3.Distance(Anns.meshTransform.Position, HeroOf(-1).meshTransform.Position)), 0, 5.5f);
        Assert.Equal(isAfterAbility, room.Ask(() => !Anns.CanWeaponActivate(1)));

        void Send()
        {
            room.Do(() => HeroOf(-1).Vkf.Agent!.Warp(new(0, 0, -7)));
            wire.Run(0.3);
        }
    }

    static OwedChanges.Entry? leap;

    /// <summary>For that moment nobody can strike him. She was told to attack him before it, or is told so in the middle. Who takes off gets away.</summary>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void Who_leaps_away_from_her_is_followed(bool isToldMeanwhile, bool takesOff)
    {
        Open("ninja");
        Begin();
        if (!isToldMeanwhile)
            ann.Do(() => Click(-1));
        wire.Run(0.5);
        room.Do(() =>
        {
            leap = HeroOf(-1).Owed.Protect();
            HeroOf(-1).SetHeroOnGlider(takesOff);
            HeroOf(-1).Vkf.Agent!.Warp(new(-2, 0, -12));
        });
        wire.Run(0.5);
        if (isToldMeanwhile)
            ann.Do(() => Click(-1));
        wire.Run(0.5);
        if (!takesOff)
            room.Do(() => leap!.Return());
        wire.Run(3);
        Assert.Equal(!takesOff, room.Ask(() => Vector3.Distance(Anns.meshTransform.Position, HeroOf(-1).meshTransform.Position)) < 5.5f);
    }

    /// <summary>Her program would go on believing that she attacks whom she has dashed to, and let everybody beat her.</summary>
    [Fact]
    public void Who_is_called_away_from_a_dash_isnt_thought_to_attack()
    {
        Open("hipster");
        for (var moment = 0.2; moment < 0.6; moment += Clock.StepLength)
        {
            Begin();
            ann.Do(() => GameManager.Instance!.weaponActivate(2));
            wire.Run(1.5);
            ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
            wire.Run(moment);
            ann.Do(() => GameManager.Instance!.weaponActivate(2));
            wire.Run(0.07);
            ann.Do(ClickFloor);
            wire.Run(3);
            Assert.Equal((moment, room.Ask(() => Anns.AttackTarget2 is null)), (moment, ann.Ask(() => Mine.AttackTarget2 is null)));
        }
    }

    /// <summary>Whether the leap has begun when the room hears of it, or is about to.</summary>
    [Fact]
    public void What_is_pressed_as_a_leap_begins_comes_after_it()
    {
        Open("butcher");
        for (var gap = 0.1; gap < 0.35; gap += Clock.StepLength)
        {
            Begin();
            ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
            wire.Run(1.2);
            ann.Do(() =>
            {
                Mine.ActivateWeapon(2);
                Mine.AttackActorOnGround(new(-2, 0, -1.5f));
            });
            wire.Run(gap);
            ann.Do(() => Mine.ActivateWeapon(1));
            wire.Run(1.5);
            Assert.Equal((gap, false), (gap, room.Ask(() => Anns.CanWeaponActivate(1))));
        }
    }

    [Fact]
    public void What_is_bought_in_the_middle_of_a_leap_is_there_after_it()
    {
        Open("butcher");
        Begin();
        room.Do(() =>
        {
            Anns.AddGold(100);
            Anns.elixirManager!.SetElixirAmmount(1000);
        });
        wire.Run(0.5);
        ann.Do(() =>
        {
            Mine.ActivateWeapon(2);
            Mine.AttackActorOnGround(new(-2, 0, -1.5f));
        });
        wire.RunUntil(() => ann.Ask(() => Mine.IsDisabled), within: 2);
        ann.Do(() =>
        {
            Input.Press(Key.D1);
            if (Mine.elixirManager!.GetItems.First(item => item.Key == "healing").CanBeActivated())
                Mine.RequestBuyItem("healing");
        });
        wire.Run(1);
        Assert.Equal((1, true), room.Ask(() => (World.FindAll<Plant>().Count, Anns.elixirManager!.currentElixir < 1000)));
    }

    [Fact]
    public void Who_calls_for_the_way_home_in_the_middle_of_a_leap_can_think_better_of_it_there()
    {
        Open("butcher");
        foreach (var thinks in (bool[])[false, true])
        {
            Begin();
            room.Do(() => Anns.elixirManager!.SetElixirAmmount(1000));
            ann.Do(() =>
            {
                Mine.ActivateWeapon(2);
                Mine.AttackActorOnGround(new(-2, 0, -1.5f));
            });
            wire.RunUntil(() => ann.Ask(() => Mine.IsDisabled), within: 2);
            ann.Do(() => Mine.RequestBuyItem("recall"));
            wire.Run(0.05);
            if (thinks)
                ann.Do(() => Click(-3));
            wire.Run(1.5);
            Assert.Equal(!thinks, room.Ask(() => Anns.isTeleporting));
        }
    }

    [Fact]
    public void Who_clicks_while_she_falls_from_her_glider_goes_there_when_she_is_down()
    {
        room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            GameVars.wMinions = false;
            Rooms.Host(Arena3Lanes.Name, port);
        });
        ann = wire.Add("ann", () =>
        {
            TestMatch.Prepare();
            GameVars.wUI = true;
            Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja);
        });
        wire.RunUntil(() => room.Ask(() => GameVars.playersReadyToPlay), within: 60);
        wire.Run(6);
        ann.Do(() => Mine.StartFlying());
        wire.Run(2.5);
        ann.Do(() => Mine.ReleaseFromGliderClicked());
        wire.Run(0.3);
        var goal = Vector3.Zero;
        ann.Do(() =>
        {
            goal = Mine.meshTransform.Position with { Y = 0 } + new Vector3(4, 0, 0);
            Mine.SetActionForGlider(GameVars.ClickState.down, new(Camera.Main!.ToScreen(goal), 0));
        });
        wire.Run(3);
        Assert.Equal(0, Vector3.Distance(goal, room.Ask(() => Anns.meshTransform.Position)), 1.5f);
        Found.Nothing(ann.Ask(() => typeof(HeroInfo).GetMethods().Where(method => method.GetCustomAttribute<RemoteAttribute>() is { From: From.Owner })
            .Select(method => method.Name).Where(SetsOff).ToArray()).SelectMany(order => Hesitates(order, goal)));
    }

    /// <summary>Whatever order sends her away from a fight, to any place of the arena: her player sees her go at once.</summary>
    IEnumerable<string> Hesitates(string order, Vector3 place)
    {
        room.Do(() =>
        {
            var foe = GameVars.heroesList.Find(hero => hero.gameTeam != Anns.gameTeam)!;
            GameVars.heroesList.ForEach(hero => hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)?.IsPaused = true);
            Anns.GetAttackOnStay!.IsOn = false;
            Anns.DropEverything();
            foreach (var (hero, spot) in new[] { (Anns, place), (foe, place + new Vector3(-2, 0, -1.5f)) })
            {
                (hero.maxHealth, hero.health) = (50000, 50000);
                hero.Vkf.Agent!.Warp(spot);
                hero.SetTargetPosition(spot);
                hero.ForceRepositionFromServer(spot);
            }
        });
        wire.Run(1);
        ann.Do(() => Mine.AttackActor(GameVars.heroesList.Find(hero => hero.gameTeam != Mine.gameTeam)!, 0));
        wire.RunUntil(() => room.Ask(() => Anns.Vkf.InAttack), within: 2);
        wire.RunUntil(() => room.Ask(() => !Anns.Vkf.InAttack) && ann.Ask(() => !Mine.Vkf.InAttack), within: 2);
        room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        ann.Do(() => SetsOff(order));
        wire.Run(4 * Clock.StepLength);
        for (var (step, last) = (4, Place()); step < 12; step++, last = Place())
        {
            wire.Run(Clock.StepLength);
            if (Vector3.Distance(Place(), last) > 0.05f)
                continue;
            yield return $"HeroInfo.{order} sends her away from a fight, and {step} steps later her player sees her stand still: until the room has heard of it, what that says of her place is older. After TellOrder comes lastOrderToWalk = lastOrder";
            yield break;
        }

        Vector3 Place() => ann.Ask(() => Mine.meshTransform.Position);
    }

    static bool SetsOff(string name)
    {
        var order = typeof(HeroInfo).GetMethod(name)!;
        Mine.Orders.Way = null;
        order.Invoke(Mine, [.. order.GetParameters().Select(value => value.ParameterType == typeof(Vector3) ? Mine.meshTransform.Position + new Vector3(4, 0, 4)
            : value.ParameterType.IsValueType ? Activator.CreateInstance(value.ParameterType) : "")]);
        return Mine.Orders.Way is { } way && Vector3.Distance(way.Where, Mine.meshTransform.Position) > 3;
    }

    /// <summary>What the room couldn't do, or has done otherwise, her program doesn't wait for: else she would let everybody beat her.</summary>
    [Fact]
    public void Who_has_given_an_order_that_came_to_nothing_still_strikes_back()
    {
        Open("fisherman");
        Begin();
        room.Do(() => Anns.weapons[1]!.activated = true); // she has used it just now
        ann.Do(() =>
        {
            Mine.ActivateWeapon(1);
            Mine.AttackActor(HeroOf(-3), 1);
        });
        wire.Run(1);
        room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        wire.Run(1);
        Assert.NotNull(room.Ask(() => Anns.AttackTarget2?.Object.Name));

        Begin();
        ann.Do(ClickFloor);
        wire.Run(0.4);
        ann.Do(() =>
        {
            Mine.ActivateWeapon(1);
            Mine.AttackActorOnGround(new(-2, 0, -1.5f));
        });
        wire.Run(5);
        Assert.Null(ann.Ask(() => Mine.AttackTarget2?.Object.Name));
    }

    /// <summary>Where her program has her and where the room does, that takes a while to be settled. It doesn't cost her the next order.</summary>
    [Fact]
    public void Who_lets_go_of_the_keys_and_clicks_at_once_is_heard()
    {
        Open("ninja");
        ann.Do(() => Mine.usedGlider = true); // as everybody in a match
        foreach (var isAtFoe in (bool[])[false, true])
            for (var steps = 1; steps < 7; steps += 2)
            {
                Begin();
                ann.Do(() => Input.Press(Key.Up));
                wire.Run(0.5);
                ann.Do(() => Input.Release(Key.Up));
                wire.Run(steps * Clock.StepLength);
                ann.Do(() =>
                {
                    if (isAtFoe)
                        Click(-1);
                    else
                        ClickFloor();
                });
                wire.Run(1.5);
                Assert.True(isAtFoe ? room.Ask(() => Anns.AttackTarget2 is not null) : Way < 1, $"{(isAtFoe ? "Foe" : "Floor")}, after {steps} steps.");
            }
    }

    /// <summary>Her program tells again that she has stopped until the room has her there, but not after the click.</summary>
    [Fact]
    public void Who_lets_go_of_the_keys_during_a_strike_and_clicks_is_heard()
    {
        Open("butcher");
        ann.Do(() => Mine.usedGlider = true);
        for (var moment = 0.2; moment < 0.7; moment += 0.1)
        {
            Begin();
            ann.Do(() => Input.Press(Key.Up));
            wire.Run(0.5);
            ann.Do(() => Mine.ActivateWeapon(1));
            wire.Run(moment);
            ann.Do(() => Input.Release(Key.Up));
            wire.Run(Clock.StepLength);
            ann.Do(ClickFloor);
            wire.Run(3);
            Assert.True(Way < 1, $"Not after {moment:0.0} s.");
        }
    }

    /// <summary>Her tape makes another ability of this one, which wants a place. She presses and clicks all the time, so that no answer of the room is up to date.</summary>
    [Fact]
    public void Who_presses_in_a_hurry_doesnt_lose_what_comes_next()
    {
        Open("cop");
        Begin();
        for (var press = 0; press < 40; press++)
        {
            ann.Do(() =>
            {
                if (Mine.currentWeapon is not { GUIicon: 2, immediately: false })
                    GameManager.Instance!.weaponActivate(2);
                if (Mine.currentWeapon is { GUIicon: 2, immediately: false })
                    Mine.SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, new(-2, 0, -1.5f));
            });
            wire.Run(0.1);
        }
        Assert.Equal((true, false), room.Ask(() => (Anns.weapons[2]!.groundable, Anns.CanWeaponActivate(2))));
    }

    /// <summary>She is in her wheel already, but her program hasn't heard of it when she presses.</summary>
    [Fact]
    public void What_the_room_refuses_is_answered()
    {
        Open("thief");
        Begin();
        ann.Do(() => GameManager.Instance!.weaponActivate(2));
        wire.Run(0.05);
        ann.Do(() => GameManager.Instance!.weaponActivate(3));
        Assert.Equal("", Answer());
        wire.Run(0.2);
        Assert.Equal(ann.Ask(() => Localization.Localize("not_now")), Answer());

        string Answer() => ann.Ask(() => TextCursorMessage.instance!.Text);
    }

    /// <summary>She runs from somebody, and lets go of the key only when she has asked for the way home. Then she thinks better of it.</summary>
    [Fact]
    public void Who_calls_for_the_way_home_while_she_runs_gets_it_and_can_still_turn_back()
    {
        Open("ninja");
        Begin();
        room.Do(() => Anns.elixirManager!.SetElixirAmmount(1000));
        ann.Do(() => Mine.AttackActor(HeroOf(-1), 0));
        wire.Run(1);
        ann.Do(() => Input.Press(Key.Up));
        wire.Run(0.4);
        ann.Do(() => Mine.RequestBuyItem("recall"));
        wire.Run(0.3);
        ann.Do(() => Input.Release(Key.Up));
        wire.Run(1);
        Assert.True(room.Ask(() => Anns.isTeleporting));
        ann.Do(ClickFloor);
        wire.Run(1);
        Assert.False(room.Ask(() => Anns.isTeleporting));

        foreach (var second in (double[])[0.05, 1])
        {
            Begin();
            ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0));
            wire.Run(1);
            ann.Do(() => Mine.RequestBuyItem("recall"));
            wire.Run(second);
            ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0));
            wire.Run(0.5);
            Assert.Equal((second, false, true), room.Ask(() => (second, Anns.isTeleporting, Anns.AttackTarget2 is not null)));
        }
    }
}
