using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the lobby tells a room, most of it before its first player comes. Documents come in the words of <see cref="ToClient"/>.</summary>
public static class ToRoom
{
    extension(LinkPeer room)
    {
        public void ReceiveToken(string token) => room.Call([token]);
        public void GetPlayerCountRequestRPC(int request) => room.Call([request]);
        public void GetPlayerCountRequest(int request) => room.Call([request]);
        public void SetGameModeType(int people, GameModeType mode) => room.Call([people, mode]);
        public void SetGameAsCustom() => room.Call([]);
        public void SetNumberOfDuoPlayers(int teamA, int teamB) => room.Call([teamA, teamB]);
        public void ReceiveBOTPlayers(LobbyPlayerInfo[] bots) => room.Call([true, bots]);
        public void setTournamentInfo(int tournamentRoom) => room.Call([tournamentRoom]);
        public void setTwitchRoom(int twitchRoom, string streamer, string channel) => room.Call([twitchRoom, streamer, channel]);
        public void receiveLeagueStatus() => room.Call([]);
        public void forceShutdownRoom(bool withReport) => room.Call([withReport]);

        /// <summary>The player goes elsewhere. Tickets up to this number let him in no more.</summary>
        public void SeatGivenUp(int player, int number) => room.Call([player, number]);
    }
}

/// <summary>What the lobby asks of a starter of rooms.</summary>
public static class ToStarter
{
    extension(LinkPeer starter)
    {
        /// <param name="key">32 random bytes in hex: with it the room proves itself, and signs its tickets.</param>
        public void StartInstance(int request, GameRoomType.RoomType zone, string instance, string key) => starter.Call([request, zone, instance, key]);
        public void StopInstance(string instance) => starter.Call([instance]);
    }
}
