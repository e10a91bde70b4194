using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The same as <see cref="GetPlayerCountManagerGameRoom"/> for a lobby that asks in the older words.</summary>
public sealed class GetPlayerCountManagerServer : ManagerBase
{
    [Message(Sender.Server)]
    void GetPlayerCountRequest(int request, LinkPeer from) => from.GetPlayerCountResponse(request, MatchRoom.number_of_players_connected);
}
