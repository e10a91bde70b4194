/*
 * Answers the tournament messages of clients and rooms without keeping any tournament. A client
 * that applies or replies to an invite is turned down at once, and one that asks for its status
 * hears that it takes part in nothing. What rooms report is logged or dropped. Where a player is
 * needed, he comes from the connection, not from the id in the message.
 */
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>Refuses applications at once: a box without buttons waits for the answer.</summary>
public sealed class LobbyTournaments : LobbyPart
{
    [Message(Sender.Anyone)]
    void TournamentApplicationRequest(int id, RoomType type, LinkPeer from) => Lobby.For(from, _ => Refuse(from));

    /// <summary>
    /// Accepting and declining end alike: the answer isn't read, and the invite is cancelled with 0
    /// players.
    /// </summary>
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
            // For a null account the comparison is null > 0, which is false, so nothing more is
            // sent, just as with 0 seconds.
            if (account?.banSeconds > 0)
                from.SetRemainigBanTime(account.banSeconds);
        });
    });

    // ---- from rooms. None plays in a tournament, so these change nothing

    [Message(Sender.Trusted)]
    void sendTournamentRoomResults(string room, string winner, string loser, LinkPeer from) => Log.Info($"{winner} has won against {loser} in {room}.");

    [Message(Sender.Trusted)]
    void TournamentRoomResult(int room, int team, bool hasWon, LinkPeer from) => Ignore(room);

    [Message(Sender.Trusted)]
    void TournamentRoomResult_OnlyBots(int room, LinkPeer from) => Ignore(room);

    [Message(Sender.Trusted)]
    void SetPlayerTournomentResult(int player, bool hasWon, LinkPeer from) { }

    [Message(Sender.Trusted)]
    void PlayerLeftTournamentRoom(int player, LinkPeer from) { }

    static void Ignore(int room) => Log.Info($"No tournament has a room {room}.");

    static void Refuse(LinkPeer client)
    {
        client.tournamentApplicationSuccess(false);
        client.tournamentInviteCanceled(true, 0);
    }
}
