using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// In the room: tells the lobby how many play here. The first answer also says that players may come, so it waits for the arena.
/// </summary>
public sealed class GetPlayerCountManagerGameRoom : ManagerBase
{
    [Message(Sender.Server)]
    void GetPlayerCountRequestRPC(int request, LinkPeer from) => Run(Answer(request, from));

    static IEnumerator<Wait> Answer(int request, LinkPeer lobby)
    {
        yield return Wait.Until(() => GameRoom.Instance is { IsReady: true });
        lobby.GetPlayerCountResponseRPC(request, GameRoom.number_of_players_connected);
    }
}
