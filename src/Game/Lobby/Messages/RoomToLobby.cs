using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What rooms and starters tell the lobby. It believes a room only about its own instance.</summary>
public static class RoomToLobby
{
    extension(LinkPeer lobby)
    {
        public void InstanceReady(string instance, int port) => lobby.Call([instance, port, 0]);
        public void GetToken() => lobby.Call([]);
        public void GetPlayerCountResponseRPC(int request, int players) => lobby.Call([request, players]);
        public void GetPlayerCountResponse(int request, int players) => lobby.Call([request, players]);
        public void setNumberOfPlayersByID(string instance, int connected) => lobby.Call([instance, connected]);

        /// <summary>The match begins with those who are there.</summary>
        public void AdmissionHasEnded() => lobby.Call([]);
        public void lockSeverInstanceById(string instance) => lobby.Call([instance]);
        public void lockSeverInstance(IPEndPoint room) => lobby.Call([room]);
        public void allPlayersEnteredArenaByID(string instance) => lobby.Call([instance]);
        public void allPlayersEnteredArena(IPEndPoint room) => lobby.Call([room]);

        /// <summary>The players who are there.</summary>
        /// <param name="change">A member of <see cref="SeatChange"/> by its name.</param>
        public void SeatChanged(int player, string change) => lobby.Call([player, change]);

        /// <summary>He plays for the tournament, and his hero's way there ends if he is defeated.</summary>
        public void HeroStaked(int player, string hero) => lobby.Call([player, hero]);

        /// <summary>That side is losing; 0 for none.</summary>
        public void IsBehind(int team) => lobby.Call([team]);

        /// <param name="rewards">The "player_rewards" of the backend's answer, as text.</param>
        public void SetPlayerCards(string rewards) => lobby.Call([rewards, true]);
        public void CheckForPlayerReconnection(int player) => lobby.Call([player]);
        public void TournamentRoomResult(int room, int team, bool hasWon) => lobby.Call([room, team, hasWon]);
        public void TournamentRoomResult_OnlyBots(int room) => lobby.Call([room]);
        public void SetPlayerTournomentResult(int player, bool hasWon) => lobby.Call([player, hasWon]);
        public void PlayerLeftTournamentRoom(int player) => lobby.Call([player]);
        public void sendTournamentRoomResults(string room, string winner, string loser) => lobby.Call([room, winner, loser]);
        public void gameRoomDisconnected() => lobby.Call([]);

        // ---- starters
        public void RoomsOffered(int free) => lobby.Call([free]);

        /// <param name="address">Empty: as the lobby sees the starter.</param>
        public void Shoalgate_OnInstanceStarted(int request, string instance, string address, int port) => lobby.Call([request, instance, address, port]);
        public void Shoalgate_OnInstanceStopped(string instance) => lobby.Call([instance]);
        public void Shoalgate_OnError(int request, string error) => lobby.Call([request, error]);
    }
}

/// <summary>What a room tells of a player's seat.</summary>
public enum SeatChange
{
    taken,
    dropped,

    /// <summary>The player's ticket wasn't good, or there was no place.</summary>
    refused,

    /// <summary>By choice, before the report.</summary>
    left,
    kicked,
}
