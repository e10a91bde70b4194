/*
 * Sends Bob's orders so close together, or over such uneven delays, that the room's answers cross
 * them, and checks that both sides still agree. The base class supplies the wire, the room and the
 * players; Ann's hero has id 1 and Bob's id 2. A test acts in Bob's program, runs the wire for
 * less than or more than the 150 ms delay as the case needs, and then compares his view with the
 * room's. Mine and HeroOf give the copy that belongs to the peer asking.
 */
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Orders that follow each other faster than the room can answer.</summary>
public class OrdersInRoomTests() : InYardRoom(latency: 150)
{
    /// <summary>
    /// The offset counts from where his own program shows him at the moment of the click, which may
    /// differ from his place in the room.
    /// </summary>
    static void ClickFloor(Vector3 beside) =>
        Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, Mine.meshTransform.Position + beside, GameVars.ClickState.down);

    /// <summary>The room's answer to the first order comes after the second one. His program would show him standing there, while he runs.</summary>
    [Fact]
    public void Who_is_sent_somewhere_and_at_once_after_a_foe_is_seen_running_after_him()
    {
        bob.Do(() => ClickFloor(new(-3, 0, 0)));
        // One way takes 150 ms, so the first order is just arriving and its answer needs as long
        // again. The second order is given in between.
        wire.Run(0.15);
        bob.Do(() => Mine.SetActionForRightClick(HeroOf(1).meshTransform, HeroOf(1).meshTransform.Position, GameVars.ClickState.down));
        wire.Run(1.5);
        var (there, here) = (room.Ask(() => HeroOf(2).meshTransform.Position), bob.Ask(() => Mine.meshTransform.Position));
        Assert.True(Vector3.Distance(there, here) < 2, $"The room has him at {there}, he sees himself at {here}.");
    }

    /// <summary>Two ways were as long as each other, and his program has chosen the other one.</summary>
    [Fact]
    public void Who_goes_round_a_wall_on_the_other_side_than_in_the_room_is_soon_seen_where_he_is()
    {
        bob.Do(() => ClickFloor(new(-18, 0, 0)));
        wire.Run(0.6);
        // Moves him in his own program alone, so that the two sides disagree by 7 while he is
        // still walking.
        bob.Do(() => Mine.Vkf.Agent!.Warp(Mine.meshTransform.Position + new Vector3(0, 0, -7)));
        wire.Run(1);
        var (there, here) = (room.Ask(() => HeroOf(2).meshTransform.Position), bob.Ask(() => Mine.meshTransform.Position));
        Assert.True(Vector3.Distance(there, here) < 2, $"The room has him at {there}, he sees himself at {here}.");
        // Being in the right place is not enough: the correction must not have halted him either.
        Assert.Equal(ObjectActor.ObjectState.walk, bob.Ask(() => Mine.objectState));
    }

    /// <summary>He has let go of the stick, or has just landed, and clicks at once.</summary>
    [Fact]
    public void Who_has_just_stopped_goes_where_he_is_sent_next()
    {
        var start = bob.Ask(() => Mine.meshTransform.Position);
        bob.Do(() =>
        {
            Mine.usedGlider = true; // as everybody in a match
            Mine.ForceStop(Mine.meshTransform.Position, Mine.meshTransform.Rotation);
        });
        // Shorter than the delay, so the click is sent while the stop is still on its way.
        wire.Run(0.1);
        bob.Do(() => ClickFloor(new(-5, 0, 0)));
        wire.Run(3);
        Assert.Equal(start.X - 5, room.Ask(() => HeroOf(2).meshTransform.Position.X), 1f);
    }

    /// <summary>The last step of his keys and the word that he has let go may be on their way together. Or he is stunned just then.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_lets_go_of_the_keys_stays_there(bool isStunned)
    {
        for (var step = 0; step < 30; step++)
        {
            bob.Do(() => Steer(step));
            wire.Run(Clock.StepLength);
        }
        // No step of the wire follows unless he is stunned, so this last steering and the stop
        // below leave together.
        bob.Do(() => Steer(30));
        if (isStunned)
        {
            room.Do(() =>
            {
                var owed = HeroOf(2).Owed;
                // The stun begins at once and is returned after 1 second. He lets go after 0.5, so
                // the rest of it is still to run, and its end must not set him walking again.
                HeroOf(2).After(1, owed.Join(owed.SwitchAgentOff(), owed.Stun()).Return);
            });
            wire.Run(0.5);
        }
        bob.Do(() =>
        {
            Mine.ForceStop(Mine.meshTransform.Position, Mine.meshTransform.Rotation);
            Mine.ForgetWay();
        });
        var place = bob.Ask(() => Mine.meshTransform.Position);
        wire.Run(2);
        Assert.Equal(place.X, room.Ask(() => HeroOf(2).meshTransform.Position.X), 1f);

        static void Steer(int step)
        {
            // The goal is taken anew 3 ahead of him at each call, so he does not arrive while the
            // keys are held.
            var ahead = Mine.meshTransform.Position + new Vector3(-3, 0, 0);
            if (step > 0)
            {
                Mine.Steer(ahead);
                return;
            }
            Mine.WalkTo(ahead);
        }
    }

    /// <summary>On a shaky line the second order may be there first.</summary>
    [Fact]
    public void The_last_order_counts_also_if_it_has_overtaken_the_one_before()
    {
        var start = room.Ask(() => HeroOf(2).meshTransform.Position);
        Give(150, () => ClickFloor(new(-5, 0, 0)));
        Give(60, () => Mine.SetActionForRightClick(HeroOf(1).meshTransform, HeroOf(1).meshTransform.Position, GameVars.ClickState.down));
        wire.Run(1);
        // The target is the mesh, and the hero sits on its parent. A missing target yields null
        // and fails here too.
        Assert.Equal(1, room.Ask(() => HeroOf(2).AttackTarget2?.Parent?.Get<HeroInfo>()?.playerID));

        Give(150, () => Mine.SetActionForRightClick(HeroOf(1).meshTransform, HeroOf(1).meshTransform.Position, GameVars.ClickState.down));
        // Counted from start and not through ClickFloor, because he has been moving towards Ann
        // since then.
        Give(60, () => Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, start + new Vector3(-5, 0, 0), GameVars.ClickState.down));
        wire.Run(3);
        Assert.Equal(start.X - 5, room.Ask(() => HeroOf(2).meshTransform.Position.X), 1f);

        Give(150, () => Mine.SetActionForRightClick(HeroOf(1).meshTransform, HeroOf(1).meshTransform.Position, GameVars.ClickState.down));
        Give(60, () =>
        {
            // The third way to order a walk: the element fills the canvas, so the press at (5, 5)
            // lands on it and calls the minimap's move.
            new Canvas("map").Put(new Element { Dock = Dock.Fill, Pressed = _ => GameManager.Instance!.moveHeroFromMiniMap(start) });
            Input.Press((int)MouseButton.Right, new(5, 5));
        });
        wire.Run(1);
        Assert.True(room.Ask(() => HeroOf(2).AttackTarget2 is null));

        // Sets the delay of Bob's line for one order and runs a single step. An order sent at 150
        // ms and the next at 60 ms thus arrive in reverse, the later one almost 90 ms ahead.
        void Give(float latency, Action order)
        {
            bob.Do(() => (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (latency, latency));
            bob.Do(order);
            wire.Run(Clock.StepLength);
        }
    }

    /// <summary>He clicks and presses all the same.</summary>
    [Fact]
    public void Who_is_thrown_home_flies_and_has_nothing_in_hand_when_he_is_there()
    {
        room.Do(() =>
        {
            HeroOf(2).ForceRepositionFromServer(HeroOf(2).meshTransform.Position); // as after any earlier throw
            // Home is moved 90 away, so the flight is long enough to give orders in and to look
            // at.
            HeroOf(2).spawnPosition = HeroOf(2).meshTransform.Position + new Vector3(0, 0, -90);
            Utils.NetworkCreate(Prefabs.Instance!.Plants["Catapult"], HeroOf(2).meshTransform.Position, Quaternion.Identity,
                HeroOf(1).networkID)!.Get<Plant>()!.SetOwner(HeroOf(1));
        });
        wire.RunUntil(() => room.Ask(() => HeroOf(2).inTransition), within: 5);
        wire.Run(0.4);
        // Both orders come in the middle of the flight; neither may bring him down or leave weapon
        // 1 in his hand.
        bob.Do(() =>
        {
            ClickFloor(new(3, 0, 0));
            GameManager.Instance!.weaponActivate(1);
        });
        wire.RunUntil(() => room.Ask(() => HeroOf(2).meshTransform.Position.Y > 25), within: 3);
        // Gives the height reached in the room time to arrive at both players. They need to see
        // him above 5 and not at 25, as he is still moving.
        wire.Run(0.6);
        foreach (var peer in (Peer[])[ann, bob])
            Assert.True(peer.Ask(() => HeroOf(2).meshTransform.Position.Y) > 5, $"{peer.Name} sees him slide along the ground.");
        wire.Run(1);
        Assert.Equal((0, 0), (room.Ask(() => HeroOf(2).currentWeapon!.GUIicon), bob.Ask(() => Mine.currentWeapon!.GUIicon)));
    }
}
