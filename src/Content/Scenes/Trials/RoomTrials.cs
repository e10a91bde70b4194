using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The way into a room by its address.</summary>
static class RoomTrials
{
    public static void Direct()
    {
        var panel = new TrialPanel("direct") { Back = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 } };
        var client = new SceneObject("test client").Add<testNetworkClient>();
        var address = new InputField { Name = "address", Text = client.ipAddress };
        GameVars.hero4DEBUG = GameVars.TypeOfHero.butcher;
        panel.With(address).With("connect", () => Go(client.ConnectToServer)).With("come back", () => Go(client.ReconnectToServer))
            .With("watch", () => Go(client.SpectateServer));

        void Go(Action way)
        {
            client.ipAddress = address.Text.Split(':')[0];
            client.port = int.TryParse(address.Text.Split(':').ElementAtOrDefault(1), out var port) ? port : GameRoom.Port;
            way();
        }
    }
}
