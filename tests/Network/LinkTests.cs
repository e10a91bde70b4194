using System.Net;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A lobby, and those who talk to it by named messages.</summary>
public class LinkTests : InWorld
{
    static readonly List<string> Diary = [];

    sealed class Lobby
    {
        public static Link Link = null!;

        public static void Open()
        {
            Link = Link.Host(14285);
            Link.Approve = (peer, values) =>
            {
                peer.IsTrusted = values.Left > 0 && values.Read<string>() == "one-time key";
                return Answer.Accept();
            };
            Link.Listen(new Lobby());
        }

        [Message(Sender.Anyone)] void loadConfigRequest(LinkPeer from) => from.Send("loadConfigResponse", new string('x', 700_000));
        [Message(Sender.Anyone)] void loadListRequest(int which, LinkPeer from) => from.Send("loadConfigResponse", which + new string('x', 700_000));
        [Message(Sender.Anyone)] void chat(int tab, string text) => Link.Send("chat", tab, text);
        [Message(Sender.Anyone)] void chat(string text) => Link.Send("chat", 0, text);
        [Message(Sender.Trusted)] void InstanceReady(IPEndPoint room) => Diary.Add($"ready at {room}");
    }

    sealed class Client
    {
        public static Link Link = null!;

        public static void Join(params object?[] values)
        {
            Link = Link.Join("localhost", 14285, values);
            Link.Listen(new Client());
            Link.Failed += Diary.Add;
            Link.Ended += why => Diary.Add($"{why}");
        }

        [Message(Sender.Server)] void loadConfigResponse(string document) => Diary.Add($"{document.Length} letters");
        [Message(Sender.Server)] void chat(int tab, string text, LinkPeer from) => Diary.Add($"{tab} {text} from {from.Id}");
        [Message(Sender.Server)] void kicked(string[] reasons) => Diary.Add(reasons[1]);
    }

    [Fact]
    public void Messages_call_methods_by_name_in_both_directions()
    {
        var wire = new Wire { ChanceOfLoss = 0.1f, MinLatency = 20, MaxLatency = 60 };
        var lobby = wire.Add("lobby", Lobby.Open);
        var client = wire.Add("client", () => Client.Join());
        wire.Run(1);
        var room = wire.Add("room", () => Client.Join("one-time key"));
        var elsewhere = wire.Add("elsewhere", () => Link.Join("localhost", 1).Failed += Diary.Add);
        var nowhere = wire.Add("nowhere", () => Link.Join("localhost", 99999).Failed += Diary.Add);
        string Tell(Peer peer) => peer.Ask(() => string.Join(", ", Diary));
        wire.Run(2);

        client.Do(() =>
        {
            Client.Link.Send("loadConfigRequest");
            Client.Link.Send("chat", 2, "hello");
            Client.Link.Send("chat", "all");
            Client.Link.Send("InstanceReady", new IPEndPoint(IPAddress.Loopback, 1));
        });
        room.Do(() => Client.Link.Send("InstanceReady", new IPEndPoint(IPAddress.Loopback, 7199)));
        wire.Run(10);
        Assert.Equal("700000 letters, 2 hello from 0, 0 all from 0", Tell(client));
        Assert.Equal("2 hello from 0, 0 all from 0", Tell(room));
        Assert.Equal("ready at 127.0.0.1:7199", Tell(lobby));
        Assert.Contains("InstanceReady(IPEndPoint) is only for Trusted", Assert.Single(lobby.Logged));
        Assert.Equal(("The server doesn't answer.", "There is no server of that name."), (Tell(elsewhere), Tell(nowhere)));

        Assert.InRange(client.Ask(() => Client.Link.Peers[0].Ping), 40, 250);

        // The number of a peer is the second part of the second part of its text.
        Assert.Equal("2", room.Ask(() => Client.Link.Me!.ToString().Split(',')[1].Split(':')[1]));

        lobby.Do(() =>
        {
            var peer = Lobby.Link.Peers[0];
            peer.Send("kicked", new[] { "for", "good" });
            peer.Close();
        });
        wire.Run(1);
        Assert.EndsWith("good, Closed", Tell(client));
        Assert.Equal(1, lobby.Ask(() => Lobby.Link.Peers.Count));
    }

    /// <summary>The network is heard whenever something arrives, so somebody who sends all the time would be heard all the time.</summary>
    [Fact]
    public void Who_says_much_is_heard_so_often_in_a_step_and_not_whenever_he_speaks()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", Lobby.Open);
        var client = wire.Add("client", () => Client.Join("one-time key"));
        var other = wire.Add("other", () => Client.Join());
        wire.Run(1);
        other.Do(() =>
        {
            for (var i = 0; i < 100; i++)
                Client.Link.Send("chat", $"{i}");
        });
        for (var i = 0; i < 10; i++)
        {
            wire.Run(Clock.StepLength);
            lobby.Do(() =>
            {
                for (var i = 0; i < 20; i++)
                    Network.Step();
            });
        }
        wire.Run(Clock.StepLength);
        Assert.InRange(client.Ask(() => Diary.Count), 40, 55);

        // And long things as seldom as they are long.
        wire.Run(2);
        client.Do(() => Diary.Clear());
        other.Do(() =>
        {
            for (var i = 0; i < 10; i++)
                Client.Link.Send("chat", new string('x', 50_000));
        });
        wire.Run(2);
        Assert.InRange(client.Ask(() => Diary.Count), 4, 6);
        wire.Run(3);
        Assert.Equal(10, client.Ask(() => Diary.Count));
    }

    /// <summary>Each connection keeps the names that its client has told.</summary>
    [Fact]
    public void Nobody_fills_the_memory_with_names()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", Lobby.Open);
        var client = wire.Add("client", () => Client.Join());
        wire.Run(1);
        client.Do(() =>
        {
            for (var i = 0; i < 600; i++)
            {
                Client.Link.Send($"name {i}");
                for (var word = 0; word < 3; word++) // who says little else is put out
                    Client.Link.Send("chat", "understood");
            }
        });
        wire.Run(30);
        client.Do(() => Client.Link.Send("one more"));
        wire.Run(1);
        Assert.Contains("too many names", string.Join('\n', lobby.Logged));
    }

    /// <summary>Names that nobody listens to are logged.</summary>
    [Fact]
    public void Nobody_writes_lines_of_his_own_into_the_log()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", Lobby.Open);
        var client = wire.Add("client", () => Client.Join());
        wire.Run(1);
        client.Do(() => Client.Link.Send("hello\n2026-12-29 12:00 Error: Delete it\u001b[2J"));
        wire.Run(1);
        Assert.Contains("a name that isn't one", string.Join('\n', lobby.Logged));
        Assert.DoesNotContain("Delete it", string.Join('\n', lobby.Logged));
    }

    [Fact]
    public void Who_takes_nothing_of_what_he_asks_for_is_put_out()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", Lobby.Open);
        var eve = wire.Add("eve", () => Client.Join());
        wire.Run(1);
        wire.Passing = (from, _, datagram) => datagram[^1] ^= (byte)(from == 14285 ? 1 : 0); // as if she had never heard it
        for (var i = 0; i < 20; i++)
        {
            eve.Do(() => Client.Link.Send("loadConfigRequest"));
            wire.Run(0.1);
        }
        Assert.Equal(0, lobby.Ask(() => Lobby.Link.Peers.Count));
    }

    [Fact]
    public void Of_many_who_take_little_those_go_who_let_most_wait()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", Lobby.Open);
        var eves = Enumerable.Range(0, 10).Select(i => wire.Add($"eve {i}", () => Client.Join())).ToList();
        wire.Run(1);
        wire.Passing = (from, _, datagram) => datagram[^1] ^= (byte)(from == 14285 ? 1 : 0);
        for (var i = 0; i < 60; i++)
            eves[i % 10].Do(() => Client.Link.Send("loadListRequest", i));
        wire.Run(3);
        Assert.Equal(7, lobby.Ask(() => Lobby.Link.Peers.Count));
    }

    [Fact]
    public void A_document_that_waits_for_many_who_never_read_it_takes_the_memory_of_one()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", () =>
        {
            Lobby.Open();
            Lobby.Link.ForStrangers = (100, 100);
        });
        var eves = Enumerable.Range(0, 40).Select(i => wire.Add($"eve {i}", () => Client.Join())).ToList();
        wire.Run(1);
        wire.Passing = (from, _, datagram) => datagram[^1] ^= (byte)(from == 14285 ? 1 : 0);
        var before = GC.GetTotalMemory(true);
        eves.ForEach(eve => eve.Do(() => Client.Link.Send("loadConfigRequest")));
        wire.Run(1);
        Assert.Equal(40, lobby.Ask(() => Lobby.Link.Peers.Count));
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 8_000_000); // what earlier tests have left may go meanwhile
        wire.Run(11);
        Assert.Equal(0, lobby.Ask(() => Lobby.Link.Peers.Count));
    }

    [Fact]
    public void All_clients_of_a_machine_share_what_it_is_sent_and_each_gets_his_document()
    {
        var wire = new Wire { Elsewhere = { "ann" } };
        wire.Add("lobby", Lobby.Open);
        var ann = wire.Add("ann", () => Client.Join());
        var eves = Enumerable.Range(0, 20).Select(i => wire.Add($"eve {i}", () => Client.Join())).ToList();
        wire.Run(1);
        var sent = 0;
        wire.Passing = (from, _, datagram) => sent += from == 14285 ? datagram.Length : 0;
        eves.ForEach(eve => eve.Do(() => Client.Link.Send("loadConfigRequest")));
        wire.Run(1);
        Assert.InRange(sent, 7_000_000, 12_500_000); // 10 of them were saved up
        ann.Do(() => Client.Link.Send("loadConfigRequest"));
        wire.Run(1);
        Assert.Equal("700000 letters", ann.Ask(() => string.Join(", ", Diary)));
        wire.Run(2);
        Assert.All(eves, eve => Assert.Equal("700000 letters", eve.Ask(() => string.Join(", ", Diary))));
    }

    [Fact]
    public void Links_that_nobody_knows_fill_no_server_and_keep_nobody_out()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", () =>
        {
            Lobby.Open();
            Lobby.Link.ForStrangers = (3, 10);
            Lobby.Link.Joined += peer =>
            {
                if (Lobby.Link.Peers.Count == 1)
                    peer.Know();
            };
        });
        var eve = wire.Add("eve", () => Client.Join());
        wire.Run(1);
        eve.Do(() =>
        {
            for (var i = 0; i < 5; i++)
                Client.Join();
        });
        wire.Run(2);
        Assert.Equal(4, lobby.Ask(() => Lobby.Link.Peers.Count));
        eve.Do(() => Client.Join()); // the newest comes in, so nobody is kept out by those who only stay
        wire.Run(1);
        Assert.Equal(4, lobby.Ask(() => Lobby.Link.Peers.Count));
        wire.Run(10);
        Assert.Equal(1, lobby.Ask(() => Lobby.Link.Peers.Count));
        eve.Do(() => Client.Join());
        wire.Run(1);
        Assert.Equal(2, lobby.Ask(() => Lobby.Link.Peers.Count));
    }

    [Fact]
    public void A_full_server_puts_out_the_oldest_whom_it_doesnt_know_for_whoever_comes()
    {
        var wire = new Wire();
        var lobby = wire.Add("lobby", () =>
        {
            Lobby.Link = Link.Host(14285, limit: 3);
            Lobby.Link.ForStrangers = (100, 100);
            Lobby.Link.Listen(new Lobby());
        });
        Peer[] clients = [.. Enumerable.Range(1, 5).Select(name =>
        {
            var client = wire.Add($"{name}", () => Client.Join());
            wire.Run(1);
            if (name == 1)
                lobby.Do(() => Lobby.Link.Peers[0].Know());
            return client;
        })];
        Assert.Equal([true, false, false, true, true], clients.Select(one => one.Ask(() => Client.Link.IsConnected)));
        lobby.Do(() => Lobby.Link.Peers.ToList().ForEach(one => one.Know()));
        var late = wire.Add("late", () => Client.Join());
        wire.Run(1);
        Assert.Equal("The server is full.", late.Ask(() => string.Join(", ", Diary)));
    }

    [Fact]
    public void When_many_accounts_of_one_machine_fill_a_server_they_make_place_for_others()
    {
        var wire = new Wire { Elsewhere = { "ann", "bob", "carl" } };
        var lobby = wire.Add("lobby", () =>
        {
            Lobby.Link = Link.Host(14285, limit: 4);
            Lobby.Link.ForStrangers = (100, 100);
            Lobby.Link.Spares = peer => peer.Id == 4;
            Lobby.Link.Joined += peer => peer.Know();
        });
        void Come(string name, int times = 1)
        {
            wire.Add(name, () =>
            {
                for (var i = 0; i < times; i++)
                    Client.Join();
            });
            wire.Run(1);
        }
        int[] Present() => lobby.Ask(() => Lobby.Link.Peers.Select(peer => peer.Id).ToArray());

        Come("eve", 4);
        Come("ann");
        Assert.Equal([1, 2, 4, 5], Present());
        Come("mallory", 3); // from where Eve is
        Assert.Equal([1, 2, 4, 5], Present());
        Come("bob");
        Assert.Equal([1, 4, 5, 9], Present());
        Come("carl"); // now both places have as many
        Assert.Equal([1, 4, 5, 9], Present());
    }

    [Fact]
    public void What_many_say_while_nobody_hears_them_takes_only_so_much_memory()
    {
        var wire = new Wire { Elsewhere = { "ann" } };
        var lobby = wire.Add("lobby", () =>
        {
            Lobby.Open();
            Lobby.Link.Hears = _ => false;
        });
        wire.Add("ann", () => Client.Join());
        wire.Run(1);
        wire.Add("eve", () =>
        {
            for (var i = 0; i < 300; i++)
            {
                var link = Link.Join("localhost", 14285);
                link.Connected += _ => link.Send("chat", new string('x', 120_000));
            }
        });
        wire.Run(10);
        var present = lobby.Ask(() => Lobby.Link.Peers.Select(peer => peer.Id).ToArray());
        Assert.Equal(1, present[0]);
        Assert.InRange(present.Length, 200, 281); // 32 MB
    }

    [Theory]
    [InlineData("play.example", "play.example", 7)]
    [InlineData("play.example:15000", "play.example", 15000)]
    [InlineData("[2001:db8::1]:15000", "[2001:db8::1]", 15000)]
    [InlineData("[2001:db8::1]", "[2001:db8::1]", 7)]
    [InlineData("2001:db8::1", "2001:db8::1", 7)]
    public void A_host_may_bring_its_port_along(string written, string host, int port) => Assert.Equal((host, port), Link.Place(written, usualPort: 7));

    [Theory]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:2:ffff::7", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:102::1", false)]
    [InlineData("203.0.113.7", "::ffff:203.0.113.7", true)]
    [InlineData("203.0.113.7", "203.0.113.8", false)]
    public void Whoever_has_an_address_has_all_that_begin_like_it(string one, string other, bool isSame) =>
        Assert.Equal(isSame, Addresses.SubscriberOf(IPAddress.Parse(one)) == Addresses.SubscriberOf(IPAddress.Parse(other)));
}
