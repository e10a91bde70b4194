/*
 * Three peers play one match over a simulated wire: a room that hosts it, and ann and bob who
 * join. The constructor connects them, Enter puts the hero under test into the room, and Cast uses
 * its abilities from ann's side. Wait and Promised then read, inside a peer's Ask, how long that
 * peer believes the ability still needs. What the room says is the measure for the rest, and time
 * passes between steps only while the wire runs.
 */
using System.Numerics;
using System.Text;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>When an ability may be used again is one truth: the room's. Its player and everybody else know it too.</summary>
public class CooldownTests : InWorld
{
    /// <summary>
    /// Enter gives the number 77 to the hero it makes and Tried finds it by that number, so no
    /// other hero may bear it.
    /// </summary>
    const int port = 7302, tried = 77;

    readonly Wire wire = new() { MinLatency = 30, MaxLatency = 30 };
    readonly Peer room, ann, bob;

    public CooldownTests()
    {
        room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port)));
        ann = wire.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.butcher)));
        bob = wire.Add("bob", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.cop)));
        // Both must have their own hero before the next step, which switches off attacks only for
        // heroes already in the list.
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null)
            && bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        room.Do(() => GameVars.heroesList.ForEach(hero => hero.GetAttackOnStay!.IsOn = false));
        wire.Run(6);
    }

    static void Prepare(Action start)
    {
        TestMatch.Prepare();
        start();
    }

    /// <summary>
    /// Looked up anew at each call, in the list of whichever peer is asking, so a hero that was
    /// destroyed and made again is found.
    /// </summary>
    static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;
    static HeroInfo Tried => HeroOf(tried);
    static HeroInfo Victim => HeroOf(-2);

    [Fact]
    public void Every_ability_cools_down_alike_for_the_room_its_player_and_the_others()
    {
        var report = new StringBuilder();
        foreach (var hero in AbilityTests.Heroes.Select(row => row.Data))
        {
            room.Do(() => Enter(hero));
            wire.Run(0.5);
            foreach (var slot in (int[])[1, 2, 3])
            {
                room.Do(() => CountShots(slot));
                ann.Do(() =>
                {
                    button = new("E", 60, Icons.Lock) { weapon = Tried.weapons[slot] };
                    Cast(slot);
                });
                // Twenty looks, 0.3 s apart, follow the first 6 s: look 0 is reported as "after
                // 0.3" and look 19 as "after 6.0".
                for (var look = 0; look < 20; look++)
                {
                    wire.Run(0.3);
                    Compare($"after {0.3 * look + 0.3:0.0}");
                }
                // An ability that never fired would be ready everywhere, 0 against 0, and pass
                // every comparison, so it is reported by itself.
                if (room.Ask(() => shots) == 0)
                    report.AppendLine($"{hero}'s ability {slot} wasn't used.");
                wire.Run(room.Ask(() => WaitForItsEffect(slot)));
                Compare("when its effect is over");
                // Shortened and reset in the room alone: the others can know of it only through
                // the wire, which gets 0.3 s to tell them.
                room.Do(() => Tried.weapons[slot]!.DecreaseCooldown(2));
                wire.Run(0.3);
                Compare("shortened");
                room.Do(() => Tried.weapons[slot]!.ResetCooldown());
                wire.Run(0.3);
                Compare("reset");
                wire.Run(1.5);

                void Compare(string when)
                {
                    // The wire stands still during a comparison, so all the answers belong to the
                    // same moment.
                    var truth = room.Ask(() => Wait(slot));
                    foreach (var peer in (Peer[])[ann, bob])
                        if (peer.Ask(() => Wait(slot)) is var told && MathF.Abs(told - truth) > 0.25f)
                            report.AppendLine($"{hero}'s ability {slot}, {when}: ready in {truth:0.0} s in the room, and {peer.Name} sees it ready in {told:0.0} s.");
                    // The button shows whole seconds, so it may be off by 1 s on top of the 0.25 s
                    // allowed to a peer: 7 on the button passes for 6.2 in the room.
                    if (ann.Ask(Promised) is var promised && MathF.Abs(promised - truth) > 1.25f)
                        report.AppendLine($"{hero}'s ability {slot}, {when}: ready in {truth:0.0} s in the room, and its button promises it in {promised} s.");
                }
            }
            // The hero has to be gone before the next one enters, for both bear the same number.
            room.Do(() => Network.Destroy(Tried.View));
            wire.Run(0.5);
        }
        Assert.True(report.Length == 0, report.ToString());
    }

    /// <summary>It is raised while it cools down, and somebody comes only then.</summary>
    [Fact]
    public void Each_level_makes_the_chosen_power_ready_sooner_for_everybody()
    {
        room.Do(() =>
        {
            Enter("cop");
            for (var level = 0; level < 3; level++)
                Tried.ForceUpdateLevel(withEffect: false);
        });
        wire.Run(0.5);
        ann.Do(() => button = new("E", 60, Icons.Lock) { weapon = Tried.weapons[3] });
        ann.Do(() => Cast(3));
        wire.Run(2);
        var before = room.Ask(() => Wait(3));
        ann.Do(() => Tried.weapons[3]!.TryToIncrementLevel());
        wire.Run(1);
        var cleo = wire.Add("cleo", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja)));
        wire.Run(7);
        // The new level takes 4 s off the wait, and 1 + 7 s have passed since it was measured: 48
        // s before would leave 36 now.
        Assert.Equal(before - 4 - 8, room.Ask(() => Wait(3)), 0.2f);
        foreach (var peer in (Peer[])[ann, bob, cleo])
            Assert.Equal(46, peer.Ask(() => Tried.weapons[3]!.FullCooldown));
        foreach (var peer in (Peer[])[ann, bob])
            Assert.Equal(room.Ask(() => Wait(3)), peer.Ask(() => Wait(3)), 0.25f);
        Assert.Equal(room.Ask(() => Wait(3)), ann.Ask(Promised), 1f);
    }

    static void Enter(string hero)
    {
        (Victim.maxHealth, Victim.health) = (50000, 40000);
        Network.Create($"{hero}_skin_0", new(0, 0, 0), Turn.Heading(0), HeroOf(1).View.Owner, hero, GameVars.GameTeam.TeamA,
            tried, 0f, 0f, false, tried, GameVars.LobbyAbility.shield);
        Tried.Vkf.Agent!.Warp(Victim.meshTransform.Position - new Vector3(0, 0, 2.5f));
        Tried.GetAttackOnStay!.IsOn = false;
        Tried.weapons[3]!.weaponLevel = 1;
        (Tried.maxHealth, Tried.health) = (50000, 50000); // the tower won't have it strike there
    }

    /// <summary>As her buttons do.</summary>
    static void Cast(int slot)
    {
        // The slot is chosen first. An immediate ability needs no more than that; the others wait
        // for a target, either a spot on the ground or the victim.
        Tried.ActivateWeapon(slot);
        if (Tried.weapons[slot]!.immediately)
            return;
        if (Tried.weapons[slot]!.groundable)
            Tried.AttackActorOnGround(Victim.meshTransform.Position);
        else
            Tried.AttackActor(Victim, slot);
    }

    /// <summary>Whole seconds, on her button.</summary>
    static float Promised()
    {
        // The label is read only after a refresh, or it would still show the number of an earlier
        // look.
        button!.Refresh();
        return button.Children.OfType<NumberLabel>().First().Value;
    }

    static AttackControl? button;
    static int shots;

    static void CountShots(int slot)
    {
        shots = 0;
        Tried.weapons[slot]!.WeaponFired += (_, _) => shots++;
    }

    /// <summary>Some abilities cool down only after they have done their work.</summary>
    static float WaitForItsEffect(int slot) =>
        Tried.weapons[slot] is { IsCustomGoToCooldown: true, CooldownEnabled: false } weapon ? weapon.cooldown : 0;

    /// <summary>Seconds until the slot can be used again.</summary>
    static float Wait(int slot)
    {
        var weapon = Tried.weapons[slot]!;
        // A weapon used at 10 with a cooldown of 8 has 6 s left when the clock says 12. In any
        // state but NotReady the answer is 0.
        return weapon.CurrentState == WeaponStateEnum.NotReady ? weapon.activationTime + weapon.cooldown - Clock.Time : 0;
    }
}
