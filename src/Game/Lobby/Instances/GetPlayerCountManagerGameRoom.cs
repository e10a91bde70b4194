using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In the room: tells the lobby how many connections it holds.</summary>
public sealed class GetPlayerCountManagerGameRoom : ManagerBase
{
    [Message(Sender.Server)]
    void GetPlayerCountRequestRPC(int request, LinkPeer from) => from.GetPlayerCountResponseRPC(request, Network.Players.Count);
}
