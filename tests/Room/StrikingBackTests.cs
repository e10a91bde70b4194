/*
 * Checks that heroes in a room keep fighting, or keep fleeing, without a new order from their
 * player. Tests set the scene with Place, give orders in the room or through a client, let the
 * wire run, and then read the outcome from the peer concerned. Health starts at 5000, so a result
 * between 1 and 4900 means that the hero has lost at least 100 and still lives.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What heroes do by themselves in a room is what they do where one plays alone.</summary>
public class StrikingBackTests() : InYardRoom(latency: 50)
{
    /// <summary>
    /// Moves the hero in the room and makes the new place his target too, so that no older target
    /// draws him away. It also refills his health, so a later check counts only the damage since
    /// the last call.
    /// </summary>
    void Place(int player, Vector3 place) => room.Do(() =>
    {
        var hero = HeroOf(player);
        hero.Vkf.Agent!.Warp(place);
        hero.SetTargetPosition(place);
        hero.ForceRepositionFromServer(place);
        (hero.maxHealth, hero.health) = (5000, 5000);
    });

    /// <summary>An attack key sends nobody to a fight that he doesn't see.</summary>
    [Fact]
    public void A_player_s_own_machine_sees_as_far_as_the_room()
    {
        // The heroes stand at X -6 and 6, then at -13 and 13. Only agreement between room and
        // client is asked for, whichever answer the room gives.
        foreach (var away in (float[])[12, 26])
        {
            Place(1, new(-away / 2, 0, -8));
            Place(2, new(away / 2, 0, -8));
            wire.Run(1);
            Assert.Equal(room.Ask(() => HeroOf(1).ActorsAround.Contains(HeroOf(2))), ann.Ask(() => Mine.Nearby.Contains(HeroOf(2))));
        }
    }

    /// <summary>Also after the first one is dead, and without running after anybody.</summary>
    [Fact]
    public void An_idle_hero_fights_one_after_the_other_of_those_whom_he_reaches()
    {
        Place(1, new(0, 0, -20));
        Place(2, new(0, 0, -18.5f));
        room.Do(() => HeroOf(1).GetAttackOnStay!.IsOn = true);
        wire.Run(4);
        Assert.InRange(room.Ask(() => HeroOf(2).health), 1, 4900);

        Place(2, new(12, 0, -20));
        wire.Run(3);
        // Bob is at X 12 by now, so a hero who had run after him would have left this range.
        Assert.InRange(room.Ask(() => HeroOf(1).meshTransform.Position.X), -2, 3);

        Place(2, new(0, 0, -18.5f));
        wire.Run(2);
        room.Do(() => HeroOf(2).hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        // Measured from where the first hero stands at this moment, so the new opponent is 1.5
        // away even if he has shifted during the fight.
        Place(-2, room.Ask(() => HeroOf(1).meshTransform.Position) + new Vector3(1.5f, 0, 0));
        wire.Run(4);
        Assert.InRange(room.Ask(() => HeroOf(-2).health), 1, 4900);
    }

    /// <summary>Ann leaps on her way, with Bob at her heels.</summary>
    [Fact]
    public void Who_flees_with_an_ability_flees_on()
    {
        Place(1, new(0, 0, -3));
        Place(2, new(0, 0, -1.5f));
        room.Do(() => HeroOf(1).GetAttackOnStay!.IsOn = true);
        wire.Run(0.5);
        ann.Do(() => Mine.View.Call(nameof(HeroInfo.moveToPosition), To.Server, new Vector3(0, 0, -25)));
        wire.Run(0.5);
        ann.Do(() => Mine.ActivateWeapon(2));
        wire.Run(0.2);
        ann.Do(() => Mine.AttackActorOnGround(Mine.meshTransform.Position + new Vector3(0, 0, -7)));
        wire.Run(6);
        // Her order was to go to Z -25. Had she stopped to strike at Bob, or stayed where the leap
        // ended, she would fall short of it.
        Assert.InRange(room.Ask(() => HeroOf(1).meshTransform.Position.Z), -26, -23);
        Assert.InRange(ann.Ask(() => HeroOf(1).meshTransform.Position.Z), -26, -23);
    }

    /// <summary>A strike, a leap to where he stands, and a shield.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_an_ability_he_fights_on(int slot)
    {
        Place(1, new(0, 0, -20));
        Place(2, new(0, 0, -18.5f));
        room.Do(() => HeroOf(1).GetAttackOnStay!.IsOn = true);
        ann.Do(() => Mine.ActivateWeapon(slot));
        wire.Run(0.2);
        if (slot == 2)
            ann.Do(() => Mine.AttackActorOnGround(Mine.meshTransform.Position));
        wire.Run(3);
        // Refilled three seconds after the ability, so its own damage up to here doesn't count and
        // the loss must come from later blows.
        room.Do(() => HeroOf(2).health = 5000);
        wire.Run(3);
        Assert.InRange(room.Ask(() => HeroOf(2).health), 1, 4900);
    }

    /// <summary>Bob's blow ends it, and Ann had let go of him for it.</summary>
    [Fact]
    public void Whose_way_home_is_cut_short_strikes_back()
    {
        Place(1, new(0, 0, -20));
        Place(2, new(0, 0, -18.5f));
        foreach (var peer in (Peer[])[room, ann, bob])
            peer.Do(() => HeroOf(1).AttachPower("recall"));
        room.Do(() => HeroOf(1).GetAttackOnStay!.IsOn = true);
        ann.Do(() => Mine.AttackActor(HeroOf(2), 0));
        wire.Run(2);
        ann.Do(() => Mine.ActivateWeapon(3));
        wire.Run(2);
        // Makes sure that the blow below interrupts a recall under way; without it the test could
        // pass on an ordinary fight.
        Assert.True(room.Ask(() => HeroOf(1).isTeleporting));
        room.Do(() =>
        {
            HeroOf(1).hit(10, HeroOf(2), EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            HeroOf(2).health = 5000;
        });
        wire.Run(4);
        Assert.InRange(room.Ask(() => HeroOf(2).health), 1, 4900);
    }
}
