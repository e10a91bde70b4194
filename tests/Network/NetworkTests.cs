/*
 * Runs one room and its clients in one process and checks what each of them gets to know. Do and
 * Ask run code with one peer's own state, so a static such as Crate.Diary, Events or Held is a
 * separate list for each peer. A test acts on one peer, lets time pass with Run or RunUntil, and
 * then asks the others, mostly for their diaries as text. Room sets up the usual three, while
 * tests that need their own handlers add their peers themselves.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A server and its clients, each with its own state, over one wire.</summary>
public class NetworkTests : InWorld
{
    /// <summary>
    /// Returns only when the server counts two players, so that tests can take ann for player 1 and
    /// bob for player 2. Without a given wire, the line has a steady 50 ms each way.
    /// </summary>
    static Wire Room(out Peer room, out Peer ann, out Peer bob, Wire? wire = null)
    {
        wire ??= new Wire { MinLatency = 50, MaxLatency = 50 };
        (room, ann, bob) = (wire.Add("room", Crate.Host), wire.Add("ann", Crate.Join), wire.Add("bob", Crate.Join));
        // A lambda can't capture an out parameter, so the wait below needs a local copy.
        var server = room;
        wire.RunUntil(() => server.Ask(() => Network.Players.Count) == 2);
        return wire;
    }

    static string Diary(Peer peer) => peer.Ask(() => string.Join(", ", Crate.Diary));

    [Fact]
    public void All_that_happens_arrives_complete_and_in_order_over_a_bad_line()
    {
        var wire = Room(out var room, out var ann, out _, new() { ChanceOfLoss = 0.2f, ChanceOfDuplicates = 0.1f, MinLatency = 100, MaxLatency = 200 });
        const int rounds = 2500;
        for (var round = 0; round < rounds; round++)
        {
            // Round 7, for instance, leaves "made 7", "note 7" and "note 7 0.5". Destroying leaves
            // no entry, so the wait below looks at World.Roots as well as at the count.
            room.Do(() =>
            {
                var view = Crate.Make(Player.Server, round).View;
                view.Call("Note", To.Others, round);
                view.Call("Note", To.Others, round, 0.5f);
                Network.Destroy(view);
            });
            if (round % 100 == 0)
                wire.Run(0.1);
        }
        wire.RunUntil(() => ann.Ask(() => Crate.Diary.Count == rounds * 3 && World.Roots.Count == 0));
        var expected = Enumerable.Range(0, rounds).SelectMany(i => (string[])[$"made {i}", $"note {i}", $"note {i} 0.5"]);
        Assert.Equal(expected, ann.Ask(() => Crate.Diary.ToArray()));
        Assert.Empty(ann.Logged);
    }

    [Theory]
    [InlineData(500, 500)]
    [InlineData(30, 300)]
    [InlineData(5, 80)]
    public void Calls_come_as_soon_as_the_line_allows_also_when_it_gets_slower(int before, int then)
    {
        var wire = Room(out var room, out var ann, out _, new() { MinLatency = before, MaxLatency = before });
        room.Do(() => Crate.Make(new(1)));
        var latest = 0;
        for (var step = 0; step < 30 * Clock.Rate; step++)
        {
            if (step == 10 * Clock.Rate)
                foreach (var peer in (Peer[])[room, ann])
                    peer.Do(() => NetworkSettings.MinLatency = NetworkSettings.MaxLatency = then);
            room.Do(() => Crate.First.View.Call("Note", To.Others, step));
            wire.Run(Clock.StepLength);
            // The first 3 s are for getting started and don't count. If the newest entry is "note
            // 412" in step 430, the lag is 18 steps.
            if (step > 3 * Clock.Rate)
                latest = Math.Max(latest, step - ann.Ask(() => int.Parse(Crate.Diary[^1].Split(' ')[1])));
        }
        // From 30 to 300 ms, for example, the lag may be 1.3 s at most: the new latency and one
        // second to spare. A queue that kept growing would go beyond it.
        Assert.InRange(latest * Clock.StepLength, 0, then / 1000.0 + 1);
    }

    [Fact, Provokes("on purpose")]
    public void A_listener_that_fails_keeps_nobody_else_from_hearing()
    {
        var wire = new Wire();
        // The failing handler has to be added first: an event raised in the plain way stops at the
        // first exception, and the second handler would never run.
        var room = wire.Add("room", () =>
        {
            Network.Joined += _ => throw new InvalidOperationException("on purpose");
            Network.Joined += player => Events.Add($"{player}");
            Crate.Host();
        });
        wire.Add("ann", Crate.Join);
        wire.Run(1);
        Assert.Equal("player 1", room.Ask(() => Events.Single()));
    }

    [Fact, Provokes("on purpose")]
    public void Calls_reach_those_they_are_for_and_only_from_those_who_may()
    {
        var wire = Room(out var room, out var ann, out var bob);
        room.Do(() =>
        {
            // Player 1, ann, owns this crate, which decides who gets a call To.Owner and whose
            // Order is taken.
            var view = Crate.Make(new(1)).View;
            view.Call("Greet", To.Others, "all", Vector3.UnitX, DayOfWeek.Monday, new[] { 1, 2 });
            view.Call("Note", To.Owner, (byte)1);
            view.Call("Note", new Player(2), 2);
            view.Call("Note", [new Player(1), new Player(2), new Player(99)], 3, 4); // an int where a fraction is taken
            view.Call("List", To.Others, new[] { "one", "value" });
            // The server's call to itself runs at once: the next line reads its entry before the
            // wire has run.
            view.Call("Order", To.Server, 5);
            Assert.EndsWith("order 5 by server", Crate.Diary[^1]);
        });
        wire.Run(0.5);
        Assert.Equal("made 0, all 1 Monday 2, note 1, note 3 4, one+value", Diary(ann));
        Assert.Equal("made 0, all 1 Monday 2, note 2, note 3 4, one+value", Diary(bob));
        Assert.Equal("made 0, order 5 by server", Diary(room));

        ann.Do(() => Crate.First.View.Call("Order", To.Server, 6));
        bob.Do(() => Crate.First.View.Call("Order", To.Server, 7));
        wire.Run(0.5);
        Assert.Equal("made 0, order 5 by server, order 6 by player 1", Diary(room));
        Assert.Contains("Order(int) on crate is only for Owner", Assert.Single(room.Logged));

        // Eight calls that can't succeed, then a good one. Among them are a NaN, a finite number
        // whose square overflows a float, a rotation of length zero and a day beyond 0 to 6. With
        // bob's order that makes nine log lines, and order 9 shows that ann is still heard.
        ann.Do(() =>
        {
            Crate.First.View.Call("Note", To.Server, 8);
            Crate.First.View.Call("Order", To.Server, "text");
            Crate.First.View.Call("Unknown", To.Server);
            Crate.First.View.Call("Greet", To.Server, "x", new Vector3(float.NaN, 0, 0), DayOfWeek.Monday, Array.Empty<int>());
            Crate.First.View.Call("Greet", To.Server, "x", new Vector3(0, 3e38f, 0), DayOfWeek.Monday, Array.Empty<int>());
            Crate.First.View.Call("Turn", To.Server, default(Quaternion));
            Crate.First.View.Call("Greet", To.Server, "x", Vector3.Zero, (DayOfWeek)9, Array.Empty<int>());
            Crate.First.View.Call("Fail", To.Server);
            Crate.First.View.Call("Order", To.Server, 9);
        });
        wire.Run(0.5);
        Assert.Equal(9, room.Logged.Count);
        Assert.EndsWith("order 9 by player 1", Diary(room));
    }

    [Fact]
    public void Late_joiners_learn_in_order_what_was_kept_and_may_put_it_off()
    {
        var wire = Room(out var room, out _, out _);
        room.Do(() =>
        {
            // Added after ann and bob have come, so it greets only late and loading. The first
            // crate must exist by the time it runs.
            Network.Joined += player => Crate.First.View.Call("Note", player, 100);
            var first = Crate.Make(new(1), 1);
            first.View.Call("Note", To.OthersKept, 1);
            first.View.Call("Note", To.Others, 2);
            first.View.Owner = new(2);
            var second = Crate.Make(new(1), 2);
            second.View.Call("Note", To.OthersKept, 3);
            // Takes back note 3 but not the crate itself: late still gets "made 2".
            Network.ForgetCalls(second.View);
            Network.Destroy(Crate.Make(new(1), 3).View);
            first.View.Call("Note", To.OthersKept, 4);
            Crate.Make(new(1), 4);
        });
        var late = wire.Add("late", Crate.Join);
        var loading = wire.Add("loading", () =>
        {
            // Subscribed before joining, or the kept calls could run with nobody there to hold
            // them. They stay in this peer's Held until the test runs them.
            Network.KeptCallsArrived += calls =>
            {
                foreach (var call in calls)
                    call.Hold();
                Held.AddRange(calls);
            };
            Crate.Join();
        });
        wire.Run(1);
        // Note 2 was not kept, note 3 was forgotten, crate 3 was already gone, and note 100 comes
        // last because kept calls go before what is sent on joining.
        Assert.Equal("made 1, note 1, made 2, note 4, made 4, note 100", Diary(late));
        Assert.Equal(2, late.Ask(() => Crate.First.View.Owner.Id));
        // Note 100 is missing too: it was for a crate that loading hasn't made yet.
        Assert.Equal("", Diary(loading));

        // Destroys crate 4 while its creation is still held on loading. Running that creation
        // later must not bring it back, so only 1 and 2 are made; the held notes are not run.
        room.Do(() => Network.Destroy(Crate.Last.View));
        wire.Run(0.5);
        loading.Do(() => Held.FindAll(call => call.IsCreation).ForEach(call => call.Run()));
        Assert.Equal("made 1, made 2", Diary(loading));

        // While paused, calls have to wait rather than get lost, and afterwards run in the order
        // they were made.
        loading.Do(() => Network.IsPaused = true);
        room.Do(() =>
        {
            Crate.Make(new(1), 5).View.Call("Note", To.Others, 5);
            Crate.First.View.Call("Note", To.Others, 6);
        });
        wire.Run(0.5);
        Assert.Equal("made 1, made 2", Diary(loading));
        loading.Do(() => Network.IsPaused = false);
        wire.Run(0.5);
        Assert.Equal("made 1, made 2, made 5, note 5, note 6", Diary(loading));
    }

    static readonly List<KeptCall> Held = [];

    [Fact]
    public void What_lies_in_a_scene_is_the_same_object_everywhere()
    {
        var wire = Room(out var room, out var ann, out _);
        var load = () =>
        {
            Scenes.Register("yard", () =>
            {
                for (var i = 0; i < 3; i++)
                    new SceneObject($"crate {i}") { IsActive = i != 1 }.Add(new NetworkView()).Object.Add(new Crate());
            });
            Scenes.Load("yard");
        };
        room.Do(load);
        // Ann alone has one more object with a view, which takes Id 1 and survives the loading.
        // Her crates must pair up with the room's all the same.
        ann.Do(() => new SceneObject("hub") { Survives = true }.Add(new NetworkView { Id = 1 }).Object.Add(new Crate()));
        ann.Do(load);
        wire.Run(0.1);
        room.Do(() =>
        {
            foreach (var crate in World.FindAll<Crate>(alsoInactive: true))
                crate.View.Call("Greet", To.Others, crate.Object.Name, default(Vector3), DayOfWeek.Monday, Array.Empty<int>());
        });
        wire.Run(0.5);
        Assert.Equal("crate 0: crate 0, crate 1: crate 1, crate 2: crate 2", ann.Ask(() => string.Join(", ", Crate.Greeted)));
    }

    [Fact]
    public void A_pool_may_supply_the_objects_and_take_them_back()
    {
        var wire = Room(out var room, out var ann, out _);
        ann.Do(() =>
        {
            // One and the same object serves both rounds. The pool supplies it inactive, so it
            // must have been switched on by the time the test looks at it.
            var pooled = new SceneObject("pooled") { IsActive = false };
            pooled.Add(new NetworkView());
            pooled.Add(new Crate());
            Network.UsePool("crate", () => pooled, item => item.IsActive = false);
        });
        for (var i = 1; i <= 2; i++)
        {
            room.Do(() => Crate.Make(new(1), i).View.Call("Note", To.Others, i));
            wire.Run(0.5);
            Assert.True(ann.Ask(() => Crate.First is { Object: { Name: "pooled", IsActive: true }, Transform.Position.X: 1, View.IsMine: true }));
            room.Do(() => Network.Destroy(Crate.First.View));
            wire.Run(0.5);
            // It must still be found: destroying gives a pooled object back instead of removing it
            // from the world.
            Assert.False(ann.Ask(() => World.FindObject("pooled")!.IsActive));
        }
        Assert.Equal("made 1, note 1, made 2, note 2", Diary(ann));
    }

    [Fact]
    public void States_stream_and_end_up_right_whatever_gets_lost()
    {
        var wire = Room(out var room, out var ann, out _, new() { ChanceOfLoss = 0.3f, MinLatency = 50, MaxLatency = 150 });
        room.Do(() =>
        {
            for (var i = 0; i < 70; i++)
                Crate.Make(Player.Server);
        });
        for (var round = 0; round < 300; round++)
        {
            room.Do(() =>
            {
                foreach (var crate in World.FindAll<Crate>())
                    if (Chance.Of(0.3f))
                        (crate.X, crate.Angle) = ((short)Chance.Range(-2, 3), Chance.Range(0, 3) * 90);
            });
            wire.Run(1.0 / 30);
        }
        var states = () => string.Join(' ', World.FindAll<Crate>().Select(crate => $"{crate.X}:{crate.Angle}"));
        var late = wire.Add("late", Crate.Join);
        // Nothing changes any more, so a last state that got lost must be made good without a new
        // change to carry it. The late joiner starts from nothing and gets 5 s.
        wire.RunUntil(() => ann.Ask(states) == room.Ask(states), within: 2);
        wire.RunUntil(() => late.Ask(states) == room.Ask(states), within: 5);
    }

    /// <summary>A room looks for calls more often than it steps.</summary>
    [Fact]
    public void States_go_once_a_step_however_often_the_network_is_looked_at()
    {
        var wire = Room(out var room, out _, out _);
        room.Do(() => Crate.Make(Player.Server));
        wire.Run(1);
        var sent = 0;
        wire.Passing = (from, _, _) => sent += from == 7199 ? 1 : 0;
        for (var step = 0; step < 30; step++)
        {
            wire.Run(1.0 / 30);
            // If each look sent something, these alone would make 30 * 5 * 2 = 300 datagrams. One
            // per step and player makes 60, and the limit of 64 leaves two steps to spare.
            for (var look = 0; look < 5; look++)
                room.Do(Network.Step);
        }
        Assert.InRange(sent, 2 * 30, 2 * 32); // for two players
    }

    [Fact]
    public void The_real_network_does_the_same()
    {
        var wire = new Wire { IsReal = true };
        // Port 0 lets the system pick a free one, so the number is known only after hosting.
        var room = wire.Add("room", () => Crate.Host(0));
        var port = room.Ask(() => Network.Port);
        var ann = wire.Add("ann", () => Crate.Join(port));
        wire.RunUntil(() => room.Ask(() => Network.Players.Count) == 1);
        room.Do(() => Crate.Make(new(1)).X = 7);
        wire.RunUntil(() => ann.Ask(() => World.Find<Crate>() is { X: 7 }));
        ann.Do(() =>
        {
            // Stop follows right after 500 calls, so it has to get them across before it ends the
            // connection; order 499 in the room's diary shows that it did.
            for (var i = 0; i < 500; i++)
                Crate.First.View.Call("Order", To.Server, i);
            Network.Stop();
        });
        wire.RunUntil(() => room.Ask(() => Network.Players.Count) == 0);
        Assert.Equal("order 499 by player 1", room.Ask(() => Crate.Diary[^1]));
        room.Do(() => Network.Stop());
    }

    [Fact]
    public void A_bad_line_made_on_purpose_holds_for_the_next_run()
    {
        var wire = new Wire();
        wire.Add("ann", () =>
        {
            (NetworkSettings.MaxBandwidth, NetworkSettings.HandshakeRetriesMaxCount) = (5000, 3);
            NetworkSettings.Save();
        });
        // The same name again, but now with Load: nothing here sets the two values, so they have
        // to come from what was saved.
        var later = wire.Add("ann", NetworkSettings.Load);
        Assert.Equal((5000, 3), later.Ask(() => ((int)NetworkSettings.MaxBandwidth, NetworkSettings.HandshakeRetriesMaxCount)));
    }

    [Fact]
    public void Peers_come_and_go()
    {
        var wire = new Wire { ChanceOfLoss = 0.2f, MinLatency = 50, MaxLatency = 50 };
        var room = wire.Add("room", () =>
        {
            // Whoever is turned away uses up a number too: ann is 1, eve 2, bob 3, cid 4 and so
            // dan 5.
            Network.Approve = (player, values) => values.Read<string>() == "open" ? Answer.Accept("Arena", player.Id) : Answer.Refuse("Wrong word.");
            Network.Joined += player => Events.Add($"{player} joined");
            Network.Left += player => Events.Add($"{player} left");
            Network.Host(7199, 2);
        });
        // Handlers come before Join so that no outcome is missed. The answer's values are read in
        // the order in which Accept got them.
        Peer Come(string word) => wire.Add(word, () =>
        {
            Network.Connected += values => Events.Add($"{values.Read<string>()} {values.Read<int>()}");
            Network.Failed += Events.Add;
            Network.Ended += why => Events.Add($"{why}");
            Network.TimeOut = 5;
            Network.Join("localhost", 7199, word);
        });
        string Tell(Peer peer) => peer.Ask(() => string.Join(", ", Events));

        var ann = Come("open");
        wire.Run(5);
        var eve = Come("close");
        wire.Run(5);
        // Nobody hosts on port 1, so this one fails for want of an answer; it is cid, below, who
        // finds both places taken.
        var (bob, full) = (Come("open"), wire.Add("none", () =>
        {
            Network.Failed += Events.Add;
            Network.Join("localhost", 1);
        }));
        wire.Run(10);
        var cid = Come("open");
        wire.Run(5);
        Assert.Equal("Arena 1", Tell(ann));
        Assert.Equal("Wrong word.", Tell(eve));
        Assert.Equal("Arena 3", Tell(bob));
        Assert.Equal("The server doesn't answer.", Tell(full));
        Assert.Equal("The server is full.", Tell(cid));
        Assert.InRange(ann.Ask(() => Network.Ping), 100, 170);

        // All clocks agree, and began with the room.
        foreach (var client in (Peer[])[ann, bob])
            Assert.Equal(room.Ask(() => Network.Time), client.Ask(() => Network.Time), 0.02);
        Assert.Equal(wire.Now, room.Ask(() => Network.Time), 0.05);

        // One is shown the door, one hears nothing more.
        room.Do(() => Network.Close(new(1)));
        // Bob is cut off and neither side is told. Each has to notice by its own time-out of 5 s,
        // which the room gets only now.
        bob.Do(() => NetworkSettings.ChanceOfLoss = 1);
        room.Do(() => Network.TimeOut = 5);
        wire.Run(10);
        Assert.Equal("Arena 1, Closed", Tell(ann));
        Assert.Equal("player 1 joined, player 3 joined, player 1 left, player 3 left", Tell(room));
        Assert.Equal("Arena 3, TimedOut", Tell(bob));

        var dan = Come("open");
        wire.Run(3);
        // The room counts as disconnected at once, while dan hears of it only after the wire has
        // run.
        room.Do(() => Network.Stop());
        Assert.False(room.Ask(() => Network.IsConnected));
        wire.Run(3);
        Assert.Equal("Arena 5, Closed", Tell(dan));
    }

    static readonly List<string> Events = [];
}
