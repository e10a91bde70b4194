/*
 * Plays seeded random orders for one hero in a simulated room and then tests that he still attacks
 * and walks. Each of the five rounds resets three dummies, sends fourteen orders through Order or
 * Hold with short waits between them, and ends with the same two checks. Orders run on Ann's side
 * and holds on the room's, while the wire's simulated time carries them across. The rounds share
 * one hero, so what one round leaves behind meets the next.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Whatever a player presses, in whatever order and whatever befalls his hero meanwhile: afterwards the hero fights and obeys.</summary>
public class RandomPlayTests() : InYardRoom(latency: 60)
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_hero_is_free_after_any_orders(int seed)
    {
        room.Do(() => HeroOf(1).GetAttackOnStay!.IsOn = true);
        // The seed fixes the sequence, so a failing case can be repeated; story lists the orders
        // of the round that failed.
        var random = new Random(seed);
        for (var round = 0; round < 5; round++)
        {
            room.Do(() => Array.ForEach((int[])[-1, -2, -3], dummy => Put(dummy, new(dummy * 3 + 6, 0, -13 + dummy))));
            var story = "";
            for (var order = 0; order < 14; order++)
            {
                var (what, slot, dummy, place) = (random.Next(6), random.Next(1, 4), -random.Next(1, 4),
                    new Vector3(random.Next(-6, 7), 0, random.Next(-22, -9)));
                story += $"{what} {slot} {dummy} {place}, ";
                if (what == 0)
                    room.Do(() => Hold(slot));
                else
                    ann.Do(() => Order(what, slot, dummy, place));
                wire.Run(random.Next(1, 12) / 10.0);
            }
            Walk(new(0, 0, -15));
            wire.Run(6);
            room.Do(() =>
            {
                // Put sets health back to 50000, so a lower value four seconds later is damage
                // dealt in this check. The other two dummies go far away and leave only the one
                // standing 1.5 beside him.
                Array.ForEach((int[])[-1, -3], dummy => Put(dummy, new(-20, 0, -20 + dummy)));
                Put(-2, HeroOf(1).meshTransform.Position + new Vector3(1.5f, 0, 0));
            });
            wire.Run(4);
            Assert.True(room.Ask(() => HeroOf(-2).health) < 50000, $"He doesn't strike back after {story}");

            Walk(new(-6, 0, -15));
            wire.Run(5);
            // The goal is X = -6, so he may still be almost 2 short of it.
            Assert.True(room.Ask(() => HeroOf(1).meshTransform.Position.X) < -4, $"He doesn't walk after {story}");
        }
    }

    void Walk(Vector3 place)
    {
        ann.Do(() => GameManager.Instance!.weaponActivate(0));
        wire.Run(0.3);
        ann.Do(() => Order(1, 0, 0, place));
    }

    static void Put(int dummy, Vector3 place)
    {
        HeroOf(dummy).Vkf.Agent!.Warp(place);
        HeroOf(dummy).SetTargetPosition(place);
        (HeroOf(dummy).maxHealth, HeroOf(dummy).health) = (50000, 50000);
    }

    static void Order(int what, int slot, int dummy, Vector3 place)
    {
        var floor = new SceneObject { Tag = Tags.WALKABLE }.Transform;
        if (Mine.dead)
            return;
        if (what == 1)
            Mine.SetActionForRightClick(floor, place, GameVars.ClickState.down);
        else if (what == 2)
            Mine.SetActionForRightClick(HeroOf(dummy).meshTransform, HeroOf(dummy).meshTransform.Position, GameVars.ClickState.down);
        else if (what == 3)
            Mine.SetActionForLeftClick(floor, place);
        else
            GameManager.Instance!.weaponActivate(slot);
    }

    static void Hold(int how)
    {
        var owed = HeroOf(1).Owed;
        var hold = how == 1 ? owed.Join(owed.SwitchAgentOff(), owed.Stun()) : how == 2 ? owed.Root() : owed.BlockAttack();
        // A hold lasts 0.7 seconds while orders follow each other after 0.1 to 1.1, so some of
        // them arrive during it.
        HeroOf(1).Transform.After(0.7f, hold.Return);
    }
}
