using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>What a broken program or an ill-meaning one may send.</summary>
[Provokes]
public class BadPacketTests : InWorld
{
    delegate void Sending(ReadOnlySpan<byte> message, double time);

    /// <summary>A message as it would never be written, from one who has been let in.</summary>
    static void SendRaw(byte[] message)
    {
        const BindingFlags any = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;
        var room = typeof(Network).GetProperty("Room", any)!.GetValue(null)!;
        var other = room.GetType().GetMethod("Find", any, [typeof(Player)])!.Invoke(room, [Network.IsServer ? new Player(1) : Player.Server])!;
        other.GetType().GetMethod("Send", any)!.CreateDelegate<Sending>(other)(message, Network.Time);
    }

    [Fact]
    public void Noise_disturbs_nobody()
    {
        var wire = new Wire();
        var (room, ann) = (wire.Add("room", Crate.Host), wire.Add("ann", Crate.Join));
        wire.Run(0.5);
        List<(int from, int to, byte[] datagram)> seen = [];
        wire.Passing = (from, to, datagram) => seen.Add((from, to, datagram));
        room.Do(() => Crate.Make(new(1)));
        for (var i = 0; i < 50; i++)
        {
            room.Do(() => Crate.First.View.Call("Note", To.Others, i));
            wire.Run(0.1);
            ann.Do(() => Crate.First.View.Call("Order", To.Server, i));
        }
        wire.Passing = null;

        var random = new Random(1);
        void Disturb(int count)
        {
            for (var i = 0; i < count; i++)
            {
                var (from, to, datagram) = seen[random.Next(seen.Count)];
                datagram = [.. datagram];
                switch (random.Next(4))
                {
                    case 0:
                        random.NextBytes(datagram = new byte[random.Next(1400)]);
                        break;
                    case 1:
                        datagram = datagram[..random.Next(datagram.Length)];
                        break;
                    case 2:
                        datagram[random.Next(datagram.Length)] ^= (byte)random.Next(1, 256);
                        break;
                    case 3: // an old one, perhaps from a stranger
                        from = random.Next(2) == 0 ? from : random.Next(60000, 65000);
                        break;
                }
                wire.Send(from, to, datagram);
                if (i % 500 == 0)
                    wire.Run(0.03);
            }
        }

        Disturb(20_000);
        var before = GC.GetTotalMemory(true);
        Disturb(100_000);
        wire.Run(5);
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 300_000);
        Assert.Empty(room.Logged.Concat(ann.Logged));
        AssertAlive(wire, room, ann);
    }

    [Fact]
    public void Whoever_is_let_in_can_break_nothing_either_and_is_put_out_in_the_end()
    {
        var wire = new Wire();
        var (room, ann) = (wire.Add("room", Crate.Host), wire.Add("ann", Crate.Join));
        wire.Run(0.5);
        var eve = wire.Add("eve", Crate.Join);
        wire.Run(0.5);
        room.Do(() => Crate.Make(new(1)));
        wire.Run(0.5);
        foreach (var peer in (Peer[])[eve, room])
        {
            for (var round = 0; round < 100 && peer.Ask(() => Network.IsConnected); round++)
            {
                peer.Do(() =>
                {
                    var random = new Random(round);
                    for (var i = 0; i < 100; i++)
                    {
                        // Half of them begin like a call to the crate.
                        var message = new byte[random.Next(1, 60)];
                        random.NextBytes(message);
                        if (i % 2 == 0 && message.Length > 4)
                            (message[0], message[1], message[2], message[3]) = (1, 0xE8, 7, (byte)random.Next(4));
                        else if (message[0] is 5 or 3)
                            continue; // the server may well say that something is gone, or that much is to come
                        SendRaw(message);
                    }
                });
                wire.Run(0.1);
            }
        }
        Assert.All(room.Logged.SkipLast(1).Concat(ann.Logged), line => Assert.StartsWith("Warning: Dropped", line));
        Assert.StartsWith("Warning: Put out", room.Logged[^1]);
        Assert.InRange(room.Logged.Count + ann.Logged.Count, 1, 100);
        Assert.Equal((false, 1), (eve.Ask(() => Network.IsConnected), room.Ask(() => Network.Players.Count)));
        AssertAlive(wire, room, ann);
    }

    [Fact]
    public void A_room_makes_nothing_under_an_id_that_is_taken_and_not_without_end()
    {
        var wire = new Wire();
        var (room, ann) = (wire.Add("room", Crate.Host), wire.Add("ann", Crate.Join));
        wire.Run(0.5);
        room.Do(() => Crate.Make(new(1)));
        wire.Run(0.5);
        var views = ann.Ask(() => NetworkView.All.Count);
        void Make(int id) => room.Do(() =>
        {
            const BindingFlags any = BindingFlags.Static | BindingFlags.NonPublic;
            var name = (int)typeof(Network).Assembly.GetType("Ruckus.Engine.Names")!.GetMethod("Of", any)!.Invoke(null, [Crate.Template.Name])!;
            byte[] head = [2, (byte)(id | 128), (byte)(id >> 7 | 128), (byte)(id >> 14), (byte)(name | 128), (byte)(name >> 7), 0];
            SendRaw([.. head, .. new byte[24], .. BitConverter.GetBytes(1f)]);
        });
        foreach (var id in (int[])[0, 1, 999, 1000, 70_000])
            Make(id);
        wire.Run(0.5);
        Assert.Equal(views, ann.Ask(() => NetworkView.All.Count));
        for (var id = 2000; id < 6000; id++)
            Make(id);
        wire.Run(3);
        Assert.Equal(3000, ann.Ask(() => NetworkView.All.Count));
        AssertAlive(wire, room, ann);
    }

    static void AssertAlive(Wire wire, Peer room, Peer ann)
    {
        room.Do(() => Crate.First.View.Call("Note", To.Owner, 1000));
        ann.Do(() => Crate.First.View.Call("Order", To.Server, 1001));
        wire.Run(1);
        Assert.Equal("note 1000", ann.Ask(() => Crate.Diary[^1]));
        Assert.Equal("order 1001 by player 1", room.Ask(() => Crate.Diary[^1]));
    }
}
