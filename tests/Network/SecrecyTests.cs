/*
 * Puts listeners, impostors and floods of strangers between a room and its clients and checks what
 * either side notices. Through wire.Passing a test can record, measure or alter datagrams on their
 * way, and wire.Send puts recorded ones back under a chosen sender port. Host and Join set up a
 * room that notes the word it is asked with and a client that notes the answer, both in Events, a
 * separate list for each peer.
 */
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>What those can do who read the line, and those who only know the address.</summary>
public class SecrecyTests : InWorld
{
    const int port = 7199;
    /// <summary>
    /// Fixed, so that two HostKeys made from it have the same public half.
    /// </summary>
    static readonly byte[] secret = [.. Enumerable.Range(1, 32).Select(i => (byte)i)];
    static readonly List<string> Events = [];

    readonly Wire wire = new();
    readonly List<(int from, int to, byte[] datagram)> seen = [];

    Peer Host() => wire.Add("room", () =>
    {
        // An entry shows that a greeting got as far as being asked about, so a repeated one that
        // was taken for new would add another.
        Network.Approve = (_, values) =>
        {
            Events.Add($"asked with {values.Read<string>()}");
            return Answer.Accept("welcome gift");
        };
        Crate.Host();
    });

    Peer Join(string word) => wire.Add("ann", () =>
    {
        Network.Connected += values => Events.Add(values.Read<string>());
        Network.Failed += Events.Add;
        Crate.Register();
        Network.Join("localhost", port, word);
    });

    static string Tell(Peer peer) => peer.Ask(() => string.Join(", ", Events));

    [Fact]
    public void Who_reads_the_whole_line_learns_nothing_and_can_repeat_nothing()
    {
        wire.Passing = (from, to, datagram) => seen.Add((from, to, datagram));
        var (room, ann) = (Host(), Join("log-in token"));
        wire.Run(1);
        room.Do(() => Crate.Make(new(1)));
        wire.Run(0.5);
        ann.Do(() => Crate.First.View.Call("Greet", To.Server, "private word", default(System.Numerics.Vector3), DayOfWeek.Monday, Array.Empty<int>()));
        wire.Run(0.5);
        Assert.Equal("welcome gift", Tell(ann));
        Assert.EndsWith("private word 0 Monday 0", room.Ask(() => Crate.Diary[^1]));
        foreach (var word in (string[])["log-in token", "welcome gift", "private word", "Greet", "crate"])
            Assert.DoesNotContain(seen, one => one.datagram.AsSpan().IndexOf(Encoding.UTF8.GetBytes(word)) >= 0);

        // Said again while she is there, and after she has left.
        wire.Passing = null;
        var all = seen.ToArray();
        for (var round = 0; round < 2; round++)
        {
            // Only what went to the server is sent again, under the port it first came from, so it
            // seems to be ann's.
            foreach (var (from, to, datagram) in all)
                if (to == port)
                    wire.Send(from, to, datagram);
            wire.Run(5);
            // Neither round may add anything to the one question and the two diary entries, "made
            // 0" and the greeting. The player count is 1 - 0 = 1 while ann is there and 1 - 1 = 0
            // after the Stop below.
            Assert.Equal("asked with log-in token", Tell(room));
            Assert.Equal(2, room.Ask(() => Crate.Diary.Count));
            Assert.Equal(1 - round, room.Ask(() => Network.Players.Count));
            ann.Do(() => Network.Stop());
            wire.Run(5);
        }
    }

    [Fact]
    public void Only_the_server_that_was_meant_is_believed()
    {
        var key = new HostKey(secret).Public.Text;
        var fake = new HostKey().Public.Text;
        Assert.NotEqual(key, fake);
        wire.Add("room", () => Network.Host(port, 9, new HostKey(secret)));
        var right = wire.Add("right", () =>
        {
            Network.Failed += Events.Add;
            Network.Join(new PublicKey(key), "localhost", port);
        });
        var wrong = wire.Add("wrong", () =>
        {
            Network.Failed += Events.Add;
            Network.Join(new PublicKey(fake), "localhost", port);
        });
        wire.Run(1);
        Assert.True(right.Ask(() => Network.IsConnected));
        Assert.Equal("Another server answers than the one that was expected.", Tell(wrong));

        // One in between says that he is the server, but hasn't its secret.
        wire.Add("thief", () => Network.Host(port + 1, 9));
        wire.Passing = (from, to, datagram) => seen.Add((from, to, datagram));
        var robbed = wire.Add("robbed", () => Network.Join(new PublicKey(key), "localhost", port + 1));
        var point = Convert.FromBase64String(key);
        // Writes the expected public key over the end of datagrams that begin with 12, so the
        // thief shows the right key without having its secret.
        wire.Passing = (_, to, datagram) =>
        {
            if (datagram[0] == 12)
                point.CopyTo(datagram, datagram.Length - point.Length);
        };
        wire.Run(10);
        Assert.False(robbed.Ask(() => Network.IsConnected));
    }

    [Fact]
    public void Who_comes_again_is_known_there_and_nowhere_else()
    {
        void Open(string name, int port) => wire.Add(name, () =>
        {
            // Sends back the text the client came with, so that the client can note what this
            // server was told about it.
            Network.Approve = (_, values) => Answer.Accept(values.Read<string>());
            Network.Host(port, 9);
        });
        Open("home", 7301);
        Open("elsewhere", 7302);
        var ann = wire.Add("ann", () => Network.Connected += answer => Crate.Diary.Add(answer.Read<string>()));
        // Home, elsewhere, home: the first and third name must agree and the second differ. The
        // handler was added once, before the loop, so a visit leaves one entry.
        foreach (var room in (int[])[7301, 7302, 7301])
        {
            ann.Do(() => Network.JoinByName("a secret", "localhost", room));
            wire.Run(1);
        }
        var names = ann.Ask(() => Crate.Diary.ToArray());
        Assert.Equal((3, names[0]), (names.Length, names[2]));
        Assert.NotEqual(names[0], names[1]);
    }

    [Fact]
    public void Strangers_get_no_more_than_they_send_and_keep_nobody_out()
    {
        wire.Passing = (from, to, datagram) => seen.Add((from, to, datagram));
        var (room, ann) = (Host(), Join("ann"));
        wire.Run(1);
        var greetings = seen.Where(one => one.to == port).Select(one => one.datagram).ToArray();
        Dictionary<int, int> balance = [];
        wire.Passing = (from, to, datagram) =>
        {
            // Bytes sent minus bytes received for each port. A stranger who sends 100 and gets 60
            // stands at 40; below zero, the room would have given more than it got.
            balance[from] = balance.GetValueOrDefault(from) + datagram.Length;
            balance[to] = balance.GetValueOrDefault(to) - datagram.Length;
        };
        var random = new Random(1);
        for (var step = 0; step < 300; step++)
        {
            // 300 times 333 makes 99,900 datagrams from up to 5000 ports, and the fixed seed picks
            // the same ports in each run.
            for (var i = 0; i < 333; i++)
                wire.Send(random.Next(60000, 65000), port, greetings[random.Next(greetings.Length)]);
            wire.Run(Clock.StepLength);
        }
        Assert.All(balance.Where(one => one.Key >= 60000), one => Assert.InRange(one.Value, 0, int.MaxValue));
        Assert.Empty(room.Logged);
        Assert.Equal("asked with ann", Tell(room));
        Join("bob");
        wire.Run(1);
        Assert.Equal(2, room.Ask(() => Network.Players.Count));
    }

    [Fact]
    public void Who_is_gone_gets_less_than_who_is_there_and_a_dead_room_is_noticed_soon()
    {
        var (room, ann) = (Host(), Join("ann"));
        wire.Run(1);
        room.Do(() =>
        {
            for (var i = 0; i < 70; i++)
                Crate.Make(Player.Server);
        });
        var bytes = 0;
        wire.Passing = (from, _, datagram) => bytes += from == port ? datagram.Length : 0;
        // Resets and returns the count that Passing adds to. Each 0.1 s it sets X on all crates
        // and makes one call, so there are both states and calls to send.
        int Play(double seconds)
        {
            bytes = 0;
            for (var left = seconds; left > 0; left -= 0.1)
            {
                room.Do(() =>
                {
                    foreach (var crate in World.FindAll<Crate>())
                        crate.X = (short)Chance.Range(-9, 9);
                    Crate.First.View.Call("Note", To.Others, 1);
                });
                wire.Run(0.1);
            }
            return bytes;
        }
        // The result is dropped: this gets the start, with 70 crates to create, out of the way
        // before anything is compared.
        Play(3);
        var there = Play(20);
        Assert.InRange(ann.Ask(() => Network.Silence), 0, 0.1f);
        ann.Do(() => NetworkSettings.ChanceOfLoss = 1);
        // Ann hears nothing now. The room must keep trying, hence at least 1, but send no more
        // than when she heard it.
        Assert.InRange(Play(20), 1, there);

        ann.Do(() => NetworkSettings.ChanceOfLoss = 0);
        wire.Run(2);
        Assert.InRange(ann.Ask(() => Network.Silence), 0, 0.1f);
        // Both are 70 if the 20 silent seconds have cost ann neither the connection nor a crate.
        Assert.Equal(room.Ask(() => Crate.Diary.Count(line => line == "made 0")), ann.Ask(() => World.FindAll<Crate>().Count));
        // Stopped at once, the room leaves ann nothing to go by but the silence, which must grow
        // with the 3 s that pass.
        room.Do(() => Network.Stop(atOnce: true));
        wire.Run(3);
        Assert.InRange(ann.Ask(() => Network.Silence), 2.8f, 3.1f);
    }
}
