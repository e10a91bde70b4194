/*
 * Plays out orders between a hosting room and one joined player, to measure when an order takes
 * effect and what the next one does to it. Open builds the wire with its delay and loss, and Begin
 * puts heroes, health and weapons back before a trial, so one connection serves a whole table.
 * Give issues an order in Ann's program, and IsDone looks for its effect in the room. HeldUp and
 * Becomes turn the two into one word per cell, which Check compares with the expected table. Mine,
 * Anns and HeroOf read the world of the peer in whose Do or Ask they run.
 */
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What holds an order up, and what becomes of it when the next one comes: the same over every line.</summary>
public sealed class OrderTests : InWorld
{
    /// <summary>
    /// near and other are player ids of foes. near stands beside Ann's start in every trial, other
    /// beside her or far off, as Begin is told.
    /// </summary>
    const int port = 7308, near = -1, other = -3;
    /// <summary>
    /// In seconds, equal to the longest delay in Lines, 125 ms. Begin adds it to its waits, so a
    /// slower line there needs a higher value here.
    /// </summary>
    const double slowest = 0.125;

    /// <summary>
    /// away is the goal of the order under test, elsewhere that of the earlier one in Becomes.
    /// </summary>
    static readonly Vector3 away = new(5, 0, 3), elsewhere = new(-4, 0, 5.5f);

    Wire wire = null!;
    Peer room = null!, ann = null!;

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Anns => HeroOf(1);
    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;

    void Open(float latency, float loss)
    {
        wire = new() { MinLatency = latency, MaxLatency = latency, ChanceOfLoss = loss };
        room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port)));
        ann = wire.Add("ann", () => Prepare(() =>
        {
            GameVars.wUI = true;
            Rooms.Join("localhost", port, GameVars.TypeOfHero.grandma);
        }));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 10);
        wire.Run(6);
        ann.Do(() => Canvas.Window = new(1280, 720));

        static void Prepare(Action start)
        {
            TestMatch.Prepare();
            start();
        }
    }

    /// <summary>Ann between two foes, with nothing in mind, and everything ready.</summary>
    void Begin(bool isFar = false)
    {
        // The button pressed by "held" stays down until here. The wait lets the release reach the
        // room before Ann is put back at the start.
        ann.Do(Input.ReleaseAll);
        wire.Run(0.1 + slowest);
        ann.Do(() => GameManager.Instance!.weaponActivate(0));
        ann.Do(() => Mine.AttackTarget2 = null);
        room.Do(() =>
        {
            Anns.checkForTeleportCancel();
            // Otherwise she might strike a foe beside her without an order, and IsDone would take
            // the lost health for a finished attack.
            Anns.GetAttackOnStay!.IsOn = false;
            Anns.DropEverything();
            Anns.elixirManager!.SetElixirAmmount(1000);
            // Ann stands at the origin, from which IsDone measures a walk. near is 2.83 away;
            // other is 2.97 away, or 16.97 if far.
            foreach (var (player, place) in (ReadOnlySpan<(int, Vector3)>)[(1, default), (near, new(-2, 0, -2)), (other, isFar ? new(12, 0, -12) : new(2.2f, 0, -2)), (-2, new(20, 0, -20))])
            {
                var hero = HeroOf(player);
                (hero.maxHealth, hero.health) = (50000, 50000);
                hero.Vkf.Agent!.Warp(place);
                hero.SetTargetPosition(place);
                hero.ForceRepositionFromServer(place);
            }
            // IsDone takes a weapon that is not ready for an ability carried out, so a cooldown
            // left from the trial before would count as success.
            foreach (var weapon in Anns.weapons.Where(weapon => weapon != null && weapon.GUIicon > 0))
                weapon!.ResetCooldown();
        });
        wire.Run(0.6 + slowest);
    }

    static void Click(Transform hit, Vector3 place) => Mine.SetActionForRightClick(hit, place, GameVars.ClickState.down);
    static void WalkTo(Vector3 place) => Click(new SceneObject { Tag = Tags.WALKABLE }.Transform, place);
    static void Attack(int foe) => Click(HeroOf(foe).meshTransform, HeroOf(foe).meshTransform.Position);

    /// <summary>
    /// Needs two separate clicks' worth of time: the weapon is taken in hand, one step passes, and
    /// then the foe is clicked.
    /// </summary>
    void Aim(int slot, int foe)
    {
        ann.Do(() => GameManager.Instance!.weaponActivate(slot));
        wire.Run(Clock.StepLength);
        ann.Do(() => Mine.SetActionForLeftClick(HeroOf(foe).meshTransform, HeroOf(foe).meshTransform.Position));
    }

    void Give(string order, int foe, Vector3 place)
    {
        switch (order)
        {
            // With the button still down from "held", a walk is a drag of the pointer and not a
            // fresh click.
            case "walk" when ann.Ask(() => Input.IsDown(MouseButton.Right)): ann.Do(() => Input.Move(0, Camera.Main!.ToScreen(place))); break;
            case "walk": ann.Do(() => WalkTo(place)); break;
            case "held":
                ann.Do(() =>
                {
                    Input.Move(0, Camera.Main!.ToScreen(place));
                    Input.Press((int)MouseButton.Right, Camera.Main!.ToScreen(place));
                });
                break;
            case "attack": ann.Do(() => Attack(foe)); break;
            // No foe is passed on, yet IsDone will look at the health of near. Begin sets near a
            // little closer to her than other.
            case "key": ann.Do(() => InGameUtils.GetInGameGUI()!.Controls.Attack(0)); break;
            case "ability": Aim(foe == near ? 1 : 2, foe); break;
            case "in hand": ann.Do(() => GameManager.Instance!.weaponActivate(2)); break;
            case "power": ann.Do(() => GameManager.Instance!.weaponActivate(3)); break;
            case "home": ann.Do(() => Mine.RequestBuyItem("recall")); break;
        }
    }

    /// <summary>
    /// Asks the room, as an order counts once it is carried out there. A walk is done when she is
    /// 0.6 nearer to the goal than the origin is: for away, below 5.23 instead of 5.83. Any loss
    /// from the 50000 health set by Begin is a hit.
    /// </summary>
    bool IsDone(string order, int foe, Vector3 place) => room.Ask(() => order switch
    {
        "walk" or "held" => Vector3.Distance(Anns.meshTransform.Position, place) < Vector3.Distance(default, place) - 0.6f,
        "attack" or "key" => HeroOf(foe).health < 50000,
        "ability" => Anns.weapons[foe == near ? 1 : 2]!.CurrentState == WeaponStateEnum.NotReady,
        "in hand" => Anns.currentWeapon is { GUIicon: 2 },
        "power" => Anns.weapons[3]!.CurrentState == WeaponStateEnum.NotReady,
        _ => Anns.isTeleporting,
    });

    /// <summary>
    /// Returns true just for "strikes", whose end HeldUp has to watch for instead of counting
    /// seconds.
    /// </summary>
    bool Hold(string state)
    {
        switch (state)
        {
            case "strikes":
                ann.Do(() => Attack(other));
                // Both sides must be in the strike, or the order could leave Ann's program before
                // the room is busy.
                wire.RunUntil(() => ann.Ask(() => Mine.Vkf.InAttack) && room.Ask(() => Anns.weapons[0]!.InUse), within: 3);
                break;
            case "goes home":
                ann.Do(() => Mine.RequestBuyItem("recall"));
                break;
            default:
                room.Do(() =>
                {
                    var owed = Anns.Owed;
                    var hold = state switch
                    {
                        "is carried" => owed.Join(owed.SwitchAgentOff(), owed.Disable()),
                        "is stunned" => owed.Join(owed.SwitchAgentOff(), owed.Stun()),
                        "is rooted" => owed.Root(),
                        "is disarmed" => owed.BlockAttack(),
                        _ => owed.Silence(),
                    };
                    // The hold has already been taken above; this schedules its return. HeldUp
                    // depends on the 2.2 seconds: it waits 0.9, gives the order and looks 1.2
                    // later, at about 2.1, shortly before the release.
                    Anns.Transform.After(2.2f, hold.Return);
                });
                break;
        }
        return state == "strikes";
    }

    string HeldUp(string state, string order)
    {
        Begin();
        var isStrike = Hold(state);
        if (!isStrike)
            wire.Run(0.9);
        Give(order, near, away);
        // Looks after each step while the weapon is in use, so an order done during the strike is
        // told from one done after it.
        if (isStrike)
            for (var isUp = true; isUp; wire.Run(Clock.StepLength))
            {
                if (IsDone(order, near, away))
                    return "at once";
                isUp = room.Ask(() => Anns.weapons[0]!.InUse);
            }
        else
            wire.Run(1.2);
        var during = IsDone(order, near, away);
        // For a timed hold this ends at about 4.5 seconds, leaving an order that was put off more
        // than two seconds after the release.
        wire.Run(during ? 0.6 : 2.4);
        return during ? "at once" : IsDone(order, near, away) ? "after" : "never";
    }

    string Becomes(string earlier, string later)
    {
        var isFar = earlier is "attack" or "ability"; // or it would be done before he can order anything else
        Begin(isFar);
        Give(earlier, isFar ? other : near, elsewhere);
        wire.Run(0.3);
        Give(later, near, away);
        wire.Run(0.4);
        // Noted soon after the later order; the other outcomes are read at the end, when a walk or
        // fight has had time to go on.
        var isPutAway = !IsDone("in hand", 0, default);
        // Neither table contains LOST, so a later order not done within 4 seconds fails the check
        // and shows in its own cell.
        for (var end = wire.Now + 4; !IsDone(later, near, away); wire.Run(Clock.StepLength))
            if (wire.Now > end)
                return "LOST";
        wire.Run(3.2);
        // A walk is measured along the direction of elsewhere: that goal itself gives 6.80 and
        // away about -0.51, so above 4 she has gone on with the first walk. Attack and ability are
        // looked up on other, while the later order is aimed at near, so their effects don't mix.
        var goesOn = earlier switch
        {
            "in hand" => !isPutAway,
            "walk" or "held" => room.Ask(() => Vector3.Dot(Anns.meshTransform.Position, Vector3.Normalize(elsewhere))) > 4,
            _ => IsDone(earlier, other, elsewhere),
        };
        return goesOn ? "goes on" : "ends";
    }

    /// <summary>Fills in the same table, and sees whether it has become another one.</summary>
    static void Check(string table, Func<string, string, string> cell)
    {
        var lines = table.Split('\n');
        var orders = Words(lines[0]);
        // Just the row and column names are read from the table; the cells are played out anew.
        // Comparing the whole text shows all differing cells in one failure. The widths 14 and 9
        // must match the spacing of the tables below.
        Assert.Equal(table, string.Join('\n', lines.Select((line, at) => at == 0 ? line
            : ($"{Words(line)[0],-14}" + string.Concat(orders.Select(order => $"{cell(Words(line)[0], order),-9}"))).TrimEnd())));

        // Splitting at two spaces keeps "at once" and "is carried" whole, so columns must stay at
        // least two spaces apart.
        static string[] Words(string line) => line.Split("  ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    /// <summary>Milliseconds one way, and the share of datagrams that is lost.</summary>
    public static readonly TheoryData<float, float> Lines = new() { { 5, 0 }, { 60, 0.05f }, { 125, 0 } };

    /// <summary>When it is done, if it comes while something keeps him from it. Of what is never done he is told at once.</summary>
    [Theory, MemberData(nameof(Lines))]
    public void An_order_is_held_up(float latency, float loss)
    {
        Open(latency, loss);
        Check("""
                          walk     attack   key      ability  home
            strikes       after    after    after    after    at once
            is carried    after    after    after    after    after
            is stunned    after    after    after    never    never
            is rooted     after    at once  at once  at once  at once
            is disarmed   at once  after    after    never    at once
            is silenced   at once  at once  at once  never    at once
            goes home     at once  at once  at once  at once  at once
            """, HeldUp);
    }

    /// <summary>The later one is always done.</summary>
    [Theory, MemberData(nameof(Lines))]
    public void What_the_later_order_does_to_the_earlier_one(float latency, float loss)
    {
        Open(latency, loss);
        Check("""
                          walk     key      ability  power    home
            walk          ends     ends     goes on  goes on  ends
            held          ends     goes on  goes on  goes on  ends
            attack        ends     ends     ends     goes on  ends
            ability       ends     ends     ends     goes on  ends
            in hand       ends     ends     ends     ends     ends
            """, Becomes);
    }

    /// <summary>From the moment when he is sent to a foe until his second blow.</summary>
    [Theory, MemberData(nameof(Lines))]
    public void One_call_stops_a_hero_in_any_moment_of_a_fight(float latency, float loss)
    {
        Open(latency, loss);
        // The moments run from 0.05 to 1.59 seconds after the order. In the first four the foe is
        // far off, so she is stopped while still on her way.
        for (var moment = 0; moment < 15; moment++)
        {
            Begin(isFar: moment < 4);
            Give("attack", other, default);
            wire.Run(0.05 + moment * 0.11);
            ann.Do(() => Mine.Stand());
            wire.Run(1.2); // a strike that has begun is brought to its end
            var (place, health) = room.Ask(() => (Anns.meshTransform.Position, HeroOf(other).health));
            wire.Run(2);
            // The moment is part of both tuples so that a failure names it. Health may rise
            // meanwhile, but a further blow would lower it.
            Assert.Equal((moment, 0, true, true), room.Ask(() =>
                (moment, MathF.Round(Vector3.Distance(place, Anns.meshTransform.Position), 1), HeroOf(other).health >= health, Anns.AttackTarget2 is null)));
            Assert.True(ann.Ask(() => Mine.AttackTarget2 is null));
        }
        Begin();
        Give("home", 0, default);
        wire.Run(0.6);
        Assert.True(IsDone("home", 0, default));
        ann.Do(() => Mine.Stand());
        wire.Run(0.3 + slowest);
        Assert.False(IsDone("home", 0, default));
    }

    /// <summary>Nobody has told her to fight there.</summary>
    [Fact]
    public void Who_strikes_back_and_is_pushed_away_doesnt_run_back()
    {
        Open(60, 0);
        Begin(isFar: true);
        room.Do(() => Anns.GetAttackOnStay!.IsOn = true);
        wire.RunUntil(() => IsDone("attack", near, default), within: 3);
        // She starts at the origin, so her distance from it afterwards is how far the push has
        // carried her. Running back to near would bring it below 8.
        room.Do(() => new PushBack(new() { PushForce = 9, PushSpeed = 40 }).Execute(HeroOf(near).meshTransform.Position, Anns.meshTransform));
        wire.Run(3);
        Assert.InRange(room.Ask(() => Anns.meshTransform.Position.Length()), 8, 10);
    }
}
