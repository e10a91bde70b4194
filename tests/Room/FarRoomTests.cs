using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The room is far away, and every twentieth packet is lost.</summary>
public class FarRoomTests() : InYardRoom(latency: 140, more: 20, loss: 0.05f)
{
    static Vector3 Place(Peer peer, int player) =>
        player == 1 ? peer.Ask(() => HeroOf(1).meshTransform.Position) : peer.Ask(() => HeroOf(2).meshTransform.Position);

    [Fact]
    public void Others_walk_smoothly_and_the_own_hero_at_once()
    {
        var speed = bob.Ask(() => Mine.speed);
        var start = Place(bob, 2);
        Vector3[] corners = [start + new Vector3(0, 0, -6), start + new Vector3(5, 0, -6), start + new Vector3(5, 0, 0), start];
        var (own, others) = (new List<double>(), new List<double>());
        foreach (var corner in corners)
        {
            bob.Do(() =>
            {
                Mine.WalkTo(corner);
            });
            var (mine, seen) = (Place(bob, 2), Place(ann, 2));
            for (var step = 0; step < 60; step++)
            {
                wire.Run(Clock.StepLength);
                var (now, then) = (Place(bob, 2), Place(ann, 2));
                own.Add(Vector3.Distance(mine, now) / Clock.StepLength / speed);
                others.Add(Vector3.Distance(seen, then) / Clock.StepLength / speed);
                (mine, seen) = (now, then);
                if (step == 4)
                    Assert.True(own.TakeLast(5).Sum() > 0.5, "Bob waits for the room's answer.");
            }
        }
        Assert.InRange(own.Max(), 1, 1.6);
        Assert.InRange(others.Max(), 1, 1.6);
        Assert.InRange(Vector3.Distance(start, Place(ann, 2)), 0, 0.5f);
    }

    static MovementJoystick? stick;

    /// <summary>Bob's machine shows five pictures a second, and he pushes the stick here and there, often for a moment only.</summary>
    [Fact]
    public void Who_often_lets_go_of_the_stick_isnt_thrown_back()
    {
        var (speed, seen, furthest) = (bob.Ask(() => Mine.speed), Place(bob, 2), 0f);
        bob.Do(() => (stick = new()).Create(Mine));
        Key[] keys = [Key.Down, Key.Right, Key.Up, Key.Left];
        for (var push = 0; push < 40; push++)
        {
            var key = keys[push % 4];
            bob.Do(() => Input.Press(key));
            for (var picture = 0; picture < 2 + push / 4 % 4; picture++)
                Picture();
            bob.Do(() => Input.Release(key));
            Picture();
        }
        Assert.InRange(furthest, 0.05, speed * Clock.StepLength * 2);

        void Picture()
        {
            bob.Do(() => stick!.Refresh());
            for (var step = 0; step < 6; step++)
            {
                wire.Run(Clock.StepLength);
                var now = Place(bob, 2);
                (furthest, seen) = (MathF.Max(furthest, Vector3.Distance(seen, now)), now);
            }
        }
    }

    /// <summary>Meanwhile the room still repeats the steps that came before.</summary>
    [Fact]
    public void Who_turns_the_stick_or_lets_go_of_it_is_obeyed_at_once()
    {
        bob.Do(() => (stick = new()).Create(Mine));
        var ahead = Push(Key.Up, pictures: 20);
        var aside = Push(Key.Right, pictures: 6);
        Assert.InRange(Vector3.Dot(aside, Vector3.Normalize(ahead)) / aside.Length(), -0.3, 0.3);
        bob.Do(() => stick!.Refresh());
        var end = Place(bob, 2);
        wire.Run(0.3);
        Assert.InRange(Vector3.Distance(end, Place(bob, 2)), 0, 0.1f);

        Vector3 Push(Key key, int pictures)
        {
            var start = Place(bob, 2);
            bob.Do(() => Input.Press(key));
            for (; pictures > 0; pictures--)
            {
                bob.Do(() => stick!.Refresh());
                wire.Run(Clock.StepLength);
            }
            bob.Do(() => Input.Release(key));
            return Place(bob, 2) - start;
        }
    }

    [Fact]
    public void Of_two_quick_clicks_the_second_one_counts_at_once()
    {
        for (var round = 0; round < 3; round++)
        {
            Click(Place(bob, 2) + new Vector3(0, 0, -6));
            wire.Run(0.2);
            var turned = Place(bob, 2);
            Click(turned + new Vector3(round == 1 ? -6 : 6, 0, 0));
            wire.Run(0.6);
            Assert.Equal(turned.Z, Place(bob, 2).Z, 0.3f);
            wire.Run(1);
        }

        void Click(Vector3 place) => bob.Do(() =>
            Mine.SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, place, GameVars.ClickState.down));
    }

    /// <summary>Ann's program swings at once, but what it does to Bob is shown when the room has decided it.</summary>
    [Fact]
    public void Nobody_is_hurt_before_the_room_says_so()
    {
        ann.Do(() => Mine.AttackActor(HeroOf(2), 0));
        var (least, full) = (room.Ask(() => HeroOf(2).health), room.Ask(() => HeroOf(2).health));
        for (var step = 0; step < 300; step++)
        {
            wire.Run(Clock.StepLength);
            least = Math.Min(least, room.Ask(() => HeroOf(2).health));
            foreach (var peer in (Peer[])[ann, bob])
                Assert.True(peer.Ask(() => HeroOf(2).health) >= least - 0.1f);
        }
        Assert.True(ann.Ask(() => HeroOf(2).health) < full - 50);
    }
}
