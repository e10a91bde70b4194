using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>Refuses applications at once: a box without buttons waits for the answer.</summary>
public sealed class LobbyTournaments : LobbyPart
{
    [Message(Sender.Anyone)]
    void TournamentApplicationRequest(int id, RoomType type, LinkPeer from) => Lobby.For(from, _ => Refuse(from));

    [Message(Sender.Anyone)]
    void AcceptTournamentInvite(int id, bool accepts, LinkPeer from) => Lobby.For(from, _ => from.tournamentInviteCanceled(true, 0));

    [Message(Sender.Anyone)]
    void CancelTournamentApplication(int id, LinkPeer from) { }

    /// <summary>His client forgets a running ban with this answer, so it is told anew.</summary>
    [Message(Sender.Anyone)]
    void PlayerTournamentStatus(int id, LinkPeer from) => Lobby.For(from, player =>
    {
        from.PlayerTournamentStatus(false, "", 0);
        Lobby.Ask(Lobby.Backend.Account(player.Id), account =>
        {
            if (account?.banSeconds > 0)
                from.SetRemainigBanTime(account.banSeconds);
        });
    });

    static void Refuse(LinkPeer client)
    {
        client.tournamentApplicationSuccess(false);
        client.tournamentInviteCanceled(true, 0);
    }
}
