/*
 * Carries a player's public data between lobby and clients as a flat record of plain fields.
 * LobbyPlayer.Info fills a new one at each call, so whoever gets it may change it for a single
 * viewer, as the lobby's lists do with availableForSuggestion. The static writer and reader turn
 * it into a packet and back; they share no tags or lengths for the fields, only the order, so both
 * must change together.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player as the lobby tells others about him; also a bot of a match that the lobby has put together.</summary>
public sealed class LobbyPlayerInfo
{
    /// <summary>
    /// Numbers go by position, from undefined = 0 to InArena = 11: a member put in the middle would
    /// shift all that follow it.
    /// </summary>
    public enum Status { undefined, CreateRoom, SelectHero, Loading, InGame, Pregame, Aftergame, Tutorial, Search, Accept, GameOver, InArena }

    /// <summary>The number of his connection at the lobby, 0 for none.</summary>
    public int lobbyPeer;
    public string heroName = "unknown";
    public int ID = -1, playerID;
    public bool tournament, administrator;
    public int teamID = -1, tournamentRoomID = -1, tournamentStep, tournomentResult;
    public ulong m_SteamID;
    /// <summary>
    /// Empty instead of null, so that a record which sets only some of them, as LobbyPlayer.Info
    /// leaves out fullName, still has a string to write.
    /// </summary>
    public string country = "", avatar_id = "", clanName = "", fullName = "", lastPlayed = "";
    public Status status;
    public bool isBot, availableForSuggestion = true;
    public int numberOfFinishedGames, leagueLevel, leaguePoints;

    /// <summary>
    /// "ID" shows playerID and "team name" the number in teamID: an untouched record begins
    /// "name[unknown] peernull, ID: 0, team name: -1".
    /// </summary>
    public override string ToString() =>
        $"name[{heroName}] peer{(lobbyPeer == 0 ? "null" : lobbyPeer)}, ID: {playerID}, team name: {teamID}, tournament: {tournament}, status: {status}, "
        + $"country: {country}, clanName: {clanName}, avatar_id: {avatar_id}, bot: {isBot}";

    /// <summary>
    /// ID and tournomentResult aren't sent: after reading they have their defaults, -1 and 0.
    /// </summary>
    public static void WriteLobbyPlayerInfo(Packet packet, LobbyPlayerInfo player)
    {
        packet.Write(player.lobbyPeer);
        packet.Write(player.heroName);
        packet.Write(player.playerID);
        packet.Write(player.tournament);
        packet.Write(player.administrator);
        packet.Write(player.teamID);
        packet.Write(player.tournamentStep);
        packet.Write(player.status);
        packet.Write(player.fullName);
        packet.Write(player.tournamentRoomID);
        packet.Write(player.country);
        packet.Write(player.avatar_id);
        packet.Write(player.clanName);
        // Goes as a signed number, which the reader casts back to ulong.
        packet.Write((long)player.m_SteamID);
        packet.Write(player.isBot);
        packet.Write(player.numberOfFinishedGames);
        packet.Write(player.lastPlayed);
        packet.Write(player.leagueLevel);
        packet.Write(player.leaguePoints);
        packet.Write(player.availableForSuggestion);
    }

    /// <summary>Initialisers run in the order they are written, which is the order on the wire.</summary>
    public static LobbyPlayerInfo ReadLobbyPlayerInfo(Packet packet) => new()
    {
        lobbyPeer = packet.Read<int>(),
        heroName = packet.Read<string>(),
        playerID = packet.Read<int>(),
        tournament = packet.Read<bool>(),
        administrator = packet.Read<bool>(),
        teamID = packet.Read<int>(),
        tournamentStep = packet.Read<int>(),
        status = packet.Read<Status>(),
        fullName = packet.Read<string>(),
        tournamentRoomID = packet.Read<int>(),
        country = packet.Read<string>(),
        avatar_id = packet.Read<string>(),
        clanName = packet.Read<string>(),
        m_SteamID = (ulong)packet.Read<long>(),
        isBot = packet.Read<bool>(),
        numberOfFinishedGames = packet.Read<int>(),
        lastPlayed = packet.Read<string>(),
        leagueLevel = packet.Read<int>(),
        leaguePoints = packet.Read<int>(),
        availableForSuggestion = packet.Read<bool>(),
    };
}
