using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// In the room: tells the lobby how many play here. The first answer also says that players may come, so it waits until they may.
/// </summary>
public sealed class GetPlayerCountManagerGameRoom : ManagerBase
{
    [Message(Sender.Server)]
    void GetPlayerCountRequestRPC(int request, LinkPeer from) => Run(Answer(request, from));

    static IEnumerator<Wait> Answer(int request, LinkPeer lobby)
    {
        yield return Wait.Until(() => MatchRoom.Here is { IsOpen: true });
        lobby.GetPlayerCountResponseRPC(request, MatchRoom.number_of_players_connected);
    }
}
