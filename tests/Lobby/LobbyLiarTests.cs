using System.Net;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>One end of the lobby's link lies. The other one goes on.</summary>
[Provokes]
public class LobbyLiarTests : InWorld
{
    [Fact]
    public void Whatever_a_client_tells_the_lobby_harms_nobody()
    {
        var town = new Town();
        var (eve, ann) = (town.Client(1), town.Client(2));
        town.Run(1);
        eve.Do(() => ClientEnd.Goes = false);
        for (var step = 0; step < 200; step++)
        {
            eve.Do(() => LinkLies.Tell(ClientEnd.Lobby, Sender.Anyone, times: 5));
            town.Run(Clock.StepLength);
        }
        Assert.All(town.Services.Logged, line => Assert.Matches("^(Info|Warning: Dropped)", line));
        Assert.InRange(town.Services.Logged.Count, 3, 200); // she was heard, but can't fill a disk
        ann.Do(() => ClientEnd.Search());
        town.RunUntil(() => Town.Told(ann).EndsWith("in the room"));
    }

    static Link link = null!;

    /// <summary>On his way into the city. This is what the backend answers, whatever he asks for.</summary>
    static (Peer lobby, Peer ann) Meet(Wire wire, string? answer)
    {
        var lobby = wire.Add("lobby", () =>
        {
            BitStreamCodecHelper.BitStreamCodecInit();
            link = Link.Host(Lobby.Port);
        });
        var ann = wire.Add("ann", () =>
        {
            Documents.Add();
            Localization.Open();
            Scenes.Register("a city", () => { });
            Scenes.Register(GameVars.SCENE_GAME, () => { });
            GameVars.SCENE_PREGAME = "a city";
            PHPCommunicator.StandIn = (_, _) => answer;
            var client = ClientNetworkManagerNew.Make();
            (client.lobbyCommunicator.lobbyIP, client.lobbyCommunicator.customLobby) = ("localhost", true);
            client.connectToLobby();
        });
        wire.Run(1);
        return (lobby, ann);
    }

    static bool IsInCity(Peer ann) => ann.Ask(() => Scenes.Current == "a city" && ClientNetworkManagerNew.Instance!.HasArrived);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_the_lobby_tells_a_player_he_gets_into_the_city(bool saysAll)
    {
        var wire = new Wire();
        var (lobby, ann) = Meet(wire, answer: null);
        lobby.Do(() =>
        {
            link.Peers[0].loadConfigResponse("{}");
            link.Peers[0].loadAllJsonsResponse("{\"vars\":");
        });
        for (var step = 0; step < 100; step++)
        {
            lobby.Do(() =>
            {
                if (saysAll && link.IsConnected)
                    LinkLies.Tell(link.Peers[0], Sender.Server, times: 10);
            });
            wire.Run(Clock.StepLength);
        }
        lobby.Do(() => link.Close(0));
        if (saysAll)
            ann.Do(() => ClientNetworkManagerNew.Instance!.LoadPreGame());
        wire.Run(1);
        wire.RunUntil(() => IsInCity(ann));
        ann.Logged.Clear();
        wire.Run(2);
        Assert.True(IsInCity(ann));
        Assert.DoesNotContain(ann.Logged, line => line.StartsWith("Exception"));
    }

    /// <summary>The lobby offers it whenever its line stands again. Then he says no, or the match is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_back_to_a_match_is_offered_once_and_as_long_as_there_is_one(bool isOver)
    {
        var wire = new Wire();
        var (lobby, ann) = Meet(wire, answer: null);
        lobby.Do(() =>
        {
            link.Peers[0].loadConfigResponse("{}");
            link.Peers[0].loadAllJsonsResponse("{}");
        });
        wire.RunUntil(() => IsInCity(ann), within: 70);
        ann.Do(() =>
        {
            GameVars.wReconnect = true;
            new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        });
        IPEndPoint room = new(IPAddress.Loopback, 9);
        for (var times = 0; times < 2; times++)
            lobby.Do(() =>
            {
                link.Peers[0].SeatTicket(room, "ticket", "");
                link.Peers[0].ReconnectWithRoom(room);
            });
        wire.Run(1);
        Assert.True(ann.Ask(() => MessageBox.IsAsking));
        if (isOver)
            lobby.Do(() => link.Peers[0].SeatTicket(room, "", ""));
        else
            ann.Do(() => MessageBox.instance!.AnswerNO());
        wire.Run(1);
        Assert.Equal((false, isOver), ann.Ask(() => (MessageBox.IsAsking, MessageBox.message == Localization.Localize("return_late"))));
    }

    [Fact]
    public void A_backend_that_nobody_understands_is_as_good_as_none()
    {
        var wire = new Wire();
        var (lobby, ann) = Meet(wire, answer: "{\"player_data\":{\"userID\":1}}");
        lobby.Do(() =>
        {
            link.Peers[0].loadConfigResponse("{\"base_url\":\"http://localhost/\"}");
            link.Peers[0].loadAllJsonsResponse("{}");
        });
        wire.RunUntil(() => IsInCity(ann), within: 70);
    }
}
